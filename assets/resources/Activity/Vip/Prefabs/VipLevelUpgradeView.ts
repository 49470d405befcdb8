/*
 * Builds the window that celebrates a new VIP level: a crown over its rays, a ribbon, and a panel
 * with the old and new level and the privileges gained. Labels start empty and are filled by
 * `VipLevelUpgradeView`, which also gets the appear clip.
 */
import { ribbon } from '#kit/frames';
import { list } from '#kit/lists';
import { attach, column, edges, node, row, stack } from '#kit/node';
import { label, rich, sprite } from '#kit/show';
import { gap } from '#kit/theme';
import { closeLine, darkBackdrop, prizeGlow } from '#kit/triumphs';
import { appearClip } from '#resources/Common/shows/entrance';
import { largeWindow, view } from '#resources/Common/view';
import { VipUpgradePrivilegeItemView } from '#social/vip/privilegeViews';
import { VipLevelUpgradeView } from '#social/vip/VipLevelUpgradeView';

function privilegeRow(): VipUpgradePrivilegeItemView {
  const desc = rich('', { look: 'bold', size: 28 });
  const bg = node({ bg: 'veil', pin: edges });
  return attach(row({ h: 52, pad: [0, 24], gap: gap.m }, [bg, sprite('star', 26), desc]), VipUpgradePrivilegeItemView, { desc, bg });
}

export default () => {
  const oldLevelLabel = label('', { look: 'title', size: 48 });
  const newLevelLabel = label('', { look: 'gold', size: 96 });
  const subtitle = label('', { look: 'rim', colour: 'gold', size: 28 });
  const listView = list<string>(privilegeRow, { w: 540, h: 270 });
  // Neither this text nor the list starts hidden, so the choice between them is left to the view,
  // which gets both.
  const emptyNode = label('继续提升等级，解锁更多特权', { colour: 'sky', h: 60 }).node;
  // The rays, at 560, are larger than this box of 320 by 230. They spill over its edges, while the
  // column reserves only the box.
  const crown = stack({ w: 320, h: 230 }, [
    prizeGlow(),
    sprite('rays', 560, 560, { tint: 'gold', pin: {} }),
    sprite('icon/crown/gold', 250),
  ]);
  const title = ribbon(label('VIP升级', { look: 'title', size: 44 }), { w: 480, h: 88 });
  const levels = row({ gap: gap.l }, [oldLevelLabel, sprite('arrowRight', 52), newLevelLabel]);
  const panel = column({ w: 600, bg: 'popup', pad: [24, 24, 28, 24], gap: gap.m }, [levels, subtitle, listView, emptyNode]);
  const body = column({ gap: gap.s }, [darkBackdrop(), crown, title, panel, closeLine()]);
  // The clip is given just these three nodes; the backdrop and the closing line stay out of it.
  const appear = appearClip(body, 'VipLevelUpgradeView_appear', [crown, title, panel]);
  return view({ root: largeWindow(body) }, VipLevelUpgradeView, { oldLevelLabel, newLevelLabel, subtitle, listView, emptyNode, appear });
};
