/*
 * Builds the reward tab for defeating the boss as a single list that fills its parent. Each row
 * from tier() has a title and a reward strip at the left and the claim states at the right. The
 * row script receives all the states and the list goes to the tab's view.
 */
import { languages } from '#framework/text/languages';
import { button, buttonParts } from '#kit/buttons';
import { rewardStrip } from '#kit/items';
import { list } from '#kit/lists';
import { attach, column, edges, node, row, stack } from '#kit/node';
import { label, sprite } from '#kit/show';
import { gap } from '#kit/theme';
import type { GuildBossStruckDownRewardInfoData } from '#modes/guild/boss/data/rewards';
import { GuildBossKillRewardItemView, GuildBossKillRewardView } from '#modes/guild/boss/rewards/GuildBossKillRewardView';

function tier(): GuildBossKillRewardItemView {
  const titleLabel = label('', { look: 'bold' });
  const rewards = rewardStrip({ size: 76, room: 432 });
  const canReceiveBtn = button('take', '领取', { small: true });
  // buttonParts gives the caption along with the button. The caption starts empty and reaches the
  // script as yellowBtnLabel, while the claim button above has a fixed text.
  const notArrive = buttonParts('main', '', { small: true });
  // No button, despite its name: it marks a claimed reward.
  const hadReceiveBtn = column({}, [sprite('check', 44), label(languages.common_btn_cliamed, { colour: 'good', size: 'small' })]);
  // The three states lie on top of each other and all start visible, so picking one is left to the
  // row script. The fixed width of 120 keeps the rewards from shifting when the state changes.
  const root = row({ h: 136, bg: 'card', pad: [0, 18] }, [
    column({ grow: 1, gap: gap.s, align: 'start' }, [titleLabel, rewards]),
    stack({ w: 120 }, [canReceiveBtn, notArrive, hadReceiveBtn]),
  ]);
  const buttons = { canReceiveBtn, notArriveBtn: notArrive.button, yellowBtnLabel: notArrive.caption, hadReceiveBtn };
  return attach(root, GuildBossKillRewardItemView, { titleLabel, rewards, ...buttons });
}

export default () => {
  const listView = list<GuildBossStruckDownRewardInfoData>(tier, { pin: edges, gap: gap.s });
  // Node and list are both pinned to the edges, so the tab takes its size from the panel it is put
  // into.
  return attach(node({ pin: edges }, [listView]), GuildBossKillRewardView, { listView });
};
