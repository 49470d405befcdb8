/*
 * Builds the popup with an opponent's details: who they are, the team they defend with, and the
 * button to fight. The named parts are made first, then placed in the frame, and finally given to
 * `PeakArenaTargetDetailView` together with the hero slots.
 */
import { languages } from '#framework/text/languages';
import { button, costLine } from '#kit/buttons';
import { heading, popup, sheet } from '#kit/frames';
import { attach, column, row, space, stack, wrap } from '#kit/node';
import { headIcon, heroIcon } from '#kit/portraits';
import { label, sprite } from '#kit/show';
import { gap } from '#kit/theme';
import { PEAK_ARENA_TARGET_DETAIL_MAX_COUNT } from '#modes/arena/ArenaConst';
import { PeakArenaTargetDetailItem, PeakArenaTargetDetailView } from '#modes/arena/peak/PeakArenaTargetDetailView';
import { view } from '#resources/Common/view';
import { POWER_SIGN, signed } from '../pieces';

function slot(): PeakArenaTargetDetailItem {
  const icon = heroIcon({ scale: 0.9 });
  // The empty picture comes first in the stack, so a shown hero icon is drawn over it.
  const emptyNode = sprite('slot', 94).node;
  // Stars are switched off for these small icons. The check is needed because an icon may have no
  // star list.
  if (icon.starListView) icon.starListView.node.active = false;
  return attach(stack({ w: 104, h: 104 }, [emptyNode, icon]), PeakArenaTargetDetailItem, { heroIcon: icon, emptyNode });
}

export default () => {
  // Calls `slot` once per place, so each has its own nodes. The view gets a fixed number of slots,
  // and a smaller team leaves some empty.
  const slots = Array.from({ length: PEAK_ARENA_TARGET_DETAIL_MAX_COUNT }, slot);
  // `freeNode`, `costItem` and `usedUpNode` share one stack above the button and would overlap.
  // Only one of them should be visible at a time, and the layout itself does not choose.
  const parts = {
    headIcon: headIcon({ w: 112 }),
    rankText: label('', { look: 'gold', size: 40 }),
    userName: label('', { look: 'rim', size: 30, w: 240, align: 'left' }),
    serverName: label('', { look: 'rim', size: 22, colour: 'sky' }),
    powerText: label('', { look: 'count', size: 30, colour: 'gold' }),
    fightBtn: button('main', languages.common_fight_tittle, { w: 260, h: 82, icon: 'icon/crossed-swords/silver' }),
    freeNode: label('本次挑战免费', { look: 'rim', colour: 'lime' }).node,
    costItem: costLine({ size: 40 }),
    usedUpNode: label('今日购买次数已用完', { look: 'rim', colour: 'rose' }).node,
  };
  const frame = popup('对手详情', {}, [
    row({ h: 164, bg: 'well', pad: [0, 24], gap: gap.l }, [
      parts.headIcon,
      column({ gap: gap.xs, align: 'start' }, [parts.userName, parts.serverName, signed(POWER_SIGN, parts.powerText, 32)]),
      space(),
      parts.rankText,
    ]),
    sheet({}, [heading(languages.common_def_select_team_name), wrap({ columns: 5, gap: 10 }, slots)]),
    column({ gap: gap.xs }, [stack({ h: 42 }, [parts.freeNode, parts.costItem, parts.usedUpNode]), parts.fightBtn]),
  ]);
  return view(frame, PeakArenaTargetDetailView, { ...parts, slots });
};
