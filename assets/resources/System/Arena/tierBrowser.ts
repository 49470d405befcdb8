/*
 * Builds the popup that shows the rewards by rank: tabs over a list of tiers, and below it a strip
 * about the player's own result. The layout leaves the names of the tabs, the tiers and the choice
 * of strip open, and returns the parts through which they are set.
 */
import { Sprite } from '#engine/widgets/sprite';
import { languages } from '#framework/text/languages';
import { popup, tabbed } from '#kit/frames';
import { rewardStrip } from '#kit/items';
import { list } from '#kit/lists';
import { attach, column, free, row, space, stack } from '#kit/node';
import { label, sprite } from '#kit/show';
import { tabs } from '#kit/tabs';
import { gap } from '#kit/theme';
import type { BaseRankRewardData } from '#modes/arena/rewards/BaseRankRewardData';
import { CommonRankRewardItem } from '#modes/arena/rewards/CommonRankRewardItem';
import { at } from '#resources/Common/shows/show';

const RANK_WIDTH = 132;
/** The height of a row. Six rows show whole. */
const tierHeight = 92;

/**
 * Shared by the tiers and the player's own strip, so that rewards look the same in both.
 */
const loots = () => rewardStrip({ size: 75, scrollAbove: 5 });

function tier(): CommonRankRewardItem {
  const line = () => label('', { look: 'place', size: 28 });
  const rankIcon = sprite(null, 56, 64);
  const rankLeftNum = line();
  const rankRightNum = line();
  const rewards = loots();
  // Shares its place with `rankIcon`, so a tier shows either a picture or numbers. The box is
  // free, with the second number set 15 pixels lower, so the labels are not lined up by a row or
  // column.
  const rankNumContent = free({ w: RANK_WIDTH, h: 64 }, [rankLeftNum, at(0, -15, rankRightNum)]);
  const root = row({ h: tierHeight, bg: 'card', pad: [0, 14, 0, 6] }, [
    stack({ w: RANK_WIDTH }, [rankIcon, rankNumContent]),
    space(),
    rewards,
  ]);
  // `rankBg` is the root's own sprite, which exists because the row has a `bg`. Without that
  // background `need` would have nothing to find.
  return attach(root, CommonRankRewardItem, { rankBg: root.need(Sprite), rankIcon, rankNumContent, rankLeftNum, rankRightNum, rewards });
}

const notice = (text: string) => stack({ h: 108, bg: 'well', hidden: true }, [label(text, { look: 'rim', colour: 'sky' })]);

/** The frame and the parts of a `TierBrowser`. */
export function tierBrowser() {
  const strip = tabs(['', '', '']);
  // The three tabs have no names yet and start switched off. They have to be named and activated
  // before they can be used.
  for (const { root } of strip.tabs) root.active = false;
  // Counts one gap for each of the six rows: 6 × 92 = 552 pixels plus six times `gap.s`.
  const listView = list<BaseRankRewardData>(tier, { h: 6 * (tierHeight + gap.s), gap: gap.s });
  const tip = label('', { wrap: true, align: 'center', size: 'small', colour: 'soft' });
  const activeRankText = label('', { look: 'place', size: 34 });
  const activeRewards = loots();
  // This strip and the two notices are alternatives. All are 108 high and hidden at first, so the
  // popup keeps its height whichever one is shown.
  const activeContent = row({ h: 108, bg: 'cardOwn', pad: [0, 28, 0, 20], hidden: true }, [
    column({ w: RANK_WIDTH }, [label('我的排名', { look: 'bold', size: 'small', colour: 'good' }), activeRankText]),
    space(),
    activeRewards,
  ]);
  const notPlayContent = notice('尚未参与，暂无排名奖励');
  const notArriveContent = notice('当前排名没有奖励，继续加油');
  const frame = popup(languages.common_reward_name, { theme: 'ranks', motto: '排名奖励' }, [
    tabbed(strip, {}, [listView, tip]),
    activeContent,
    notPlayContent,
    notArriveContent,
  ]);
  const own = { activeContent, activeRankText, activeRewards, notPlayContent, notArriveContent };
  return { frame, parts: { listView, tabGroup: strip.group, tip, ...own } };
}
