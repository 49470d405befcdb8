/*
 * Builds the full-screen view of automatic recruitment: a banner, a grid of rewards over empty
 * slots, a band that tells the state, and a hint. The signs for running, stopped and out of coins
 * share the band and start hidden, so the view decides which one shows. Two click areas cover the
 * screen, one behind the window and one in front of it.
 */
import type { Node } from '#engine/node';
import { languages } from '#framework/text/languages';
import { PubAutoRecruitDisplayPropItemView } from '#heroes/recruit/auto/PubAutoRecruitDisplayPropItemView';
import { ITEMS_IN_ROW, PubAutoRecruitDisplayView } from '#heroes/recruit/auto/PubAutoRecruitDisplayView';
import type { BasePropData } from '#items/records/BasePropData';
import { clickable } from '#kit/buttons';
import { itemView } from '#kit/items';
import { grid, withSlots } from '#kit/lists';
import { attach, column, edges, node, shield, stack } from '#kit/node';
import { backdrop, banner } from '#kit/scenes';
import { label, sprite } from '#kit/show';
import { gap } from '#kit/theme';
import { appearClip, pulse } from '#resources/Common/shows/entrance';
import { largeWindow, view } from '#resources/Common/view';

/**
 * Used both inside a cell and for the places in the grid that have no item yet, so the two look
 * alike.
 */
const slot = (): Node => sprite('slotNight', 106).node;
/** An item that flies in over its empty slot. */
function rewardCell(): PubAutoRecruitDisplayPropItemView {
  // At 108 the item is slightly larger than its slot of 106 and covers it completely.
  const propItem = itemView({ size: 108 });
  return attach(stack({ w: 116, h: 116 }, [slot(), propItem]), PubAutoRecruitDisplayPropItemView, { propItem });
}
/**
 * With the transition off, a press on the whole screen gives no visible reaction.
 */
function wholeScreen(hidden: boolean) {
  const area = clickable(node({ pin: edges, hidden }), 1);
  area.transition = 'none';
  return area;
}

export default () => {
  // The column count comes from the view's module, so the layout and the view's own reckoning of
  // rows can't drift apart.
  const listView = grid<BasePropData>(rewardCell, { columns: ITEMS_IN_ROW, w: 620, h: 510, gap: gap.m, cellGap: gap.s });
  const sign = (text: string) => label(text, { look: 'gold', size: 44, hidden: true });
  const running = sign('自动招募中……');
  const stopReasonLabel = sign('自动招募已停止');
  const coinNoEnough = sign('金币不足，招募停止');
  appearClip(running, 'AutoRecruitingLabel_appear', [running]);
  // The animation of the text above, despite its name.
  const autoRecruitLabel = pulse(running, 'AutoRecruitingLabel_idle');
  // Made transparent instead of hidden, so the hint keeps its place in the column and the body
  // doesn't shift when it fades in.
  const tipLabel = label('点击屏幕停止', { look: 'rim', colour: 'sky', opacity: 0 });
  const pieces = [
    banner('recruit', { w: 668, title: languages.pub_recruit_auto_mode, subtitle: '掌柜正在替你物色人选' }),
    stack({ bg: 'popup', pad: 24 }, [withSlots(listView, 116, slot)]),
    stack({ w: 668, h: 84, bg: 'band' }, [running, stopReasonLabel, coinNoEnough]),
  ];
  // The hint stays out of the animated pieces, so the entrance clip doesn't touch its opacity.
  const body = column({ gap: gap.l }, [...pieces, tipLabel]);
  // This area lies under the window and starts hidden, while the next lies over everything and
  // takes taps from the start, even those on the list.
  const closeArea = wholeScreen(true);
  const fullScreenBtn = wholeScreen(false);
  const root = shield(node({ pin: edges }, [backdrop('recruit'), closeArea, largeWindow(body), fullScreenBtn]));
  const parts = { listView, stopReasonLabel, coinNoEnough: coinNoEnough.node, autoRecruitLabel, tipLabel, closeArea, fullScreenBtn };
  return view({ root }, PubAutoRecruitDisplayView, {
    ...parts,
    bgAnim: appearClip(body, 'PubAutoRecruitDisplayView_appear', pieces, { step: 0.05 }),
  });
};
