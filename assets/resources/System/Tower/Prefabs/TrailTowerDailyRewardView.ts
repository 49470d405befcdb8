/*
 * Builds the popup of daily rewards by floor: a list of rows above, the player's own row below.
 * The same rewardRow makes both kinds, so they share one layout and one item view. At the bottom,
 * a note takes the place of the own row for a player without a passed floor.
 */
import { languages } from '#framework/text/languages';
import { heading, popup, sheet } from '#kit/frames';
import { rewardStrip } from '#kit/items';
import { list } from '#kit/lists';
import { attach, type Box, row, space, stack } from '#kit/node';
import { label, sprite } from '#kit/show';
import { gap } from '#kit/theme';
import type { TrialTowerDailyRewardItemData } from '#modes/towers/data/TrialTowerDailyRewardData';
import { TrialTowerDailyRewardItem, TrialTowerDailyRewardView } from '#modes/towers/popups/TrialTowerDailyRewardView';
import { view } from '#resources/Common/view';

function rewardRow(box: Box = {}): TrialTowerDailyRewardItem {
  const floorRanageName = label('', { look: 'bold', size: 26 });
  const rewards = rewardStrip({ size: 72, gap: 10, scrollAbove: 4 });
  // The box is spread last so that a caller can override the defaults: the own row replaces 'card'
  // with 'cardOwn' and keeps the height of 100.
  const root = row({ h: 100, bg: 'card', pad: [0, 18], gap: gap.m, ...box }, [
    sprite('icon/white-tower/silver', 48),
    floorRanageName,
    space(),
    rewards,
  ]);
  return attach(root, TrialTowerDailyRewardItem, { floorRanageName, rewards });
}

export default () => {
  // The wrapper keeps the box at its default, whatever arguments the list may call its factory
  // with.
  const listView = list<TrialTowerDailyRewardItemData>(() => rewardRow(), { grow: 1, gap: 8 });
  const ownStage = rewardRow({ bg: 'cardOwn', hidden: true });
  const notPassNode = stack({ bg: 'well', hidden: true }, [label(languages.trial_tower_not_cross_tip, { colour: 'dim' })]);
  const frame = popup('每日奖励', { h: 1060, theme: 'tower', motto: '登高有赏' }, [
    sheet({}, [listView]),
    heading('我的奖励', { colour: 'gold' }),
    stack({ h: 100, align: 'stretch' }, [ownStage, notPassNode]),
    label(languages.trial_tower_daily_reward_tip, { colour: 'sky', size: 22 }),
  ]);
  return view(frame, TrialTowerDailyRewardView, { listView, ownStage, notPassNode });
};
