/*
 * Builds the popup that rewards adding the game to the player's mini programs, with a page of
 * steps that can cover it. The button's caption and the reward row start empty and are left to
 * AddToMyMiniGameView, which also receives the prefab for the reward cells.
 */
import { theme } from '#art/scenes/themes';
import type { Node } from '#engine/node';
import { buttonParts, clickable } from '#kit/buttons';
import { popup, sheet } from '#kit/frames';
import { column, edges, row, shield } from '#kit/node';
import { label, sprite } from '#kit/show';
import { AddToMyMiniGameView } from '#platform/entries/AddToMyMiniGameView';
import { view } from '#resources/Common/view';
import { rewardItem, rewardRow } from '../rewardItem';

/** Instructions that lie over the window until they are tapped. */
function guide(): Node {
  const step = (number: string, text: string) =>
    row({ gap: 14 }, [label(number, { look: 'count', size: 34, colour: 'gold' }), label(text, { colour: 'cream' })]);
  // Pinned to all edges and hidden at first, it covers the window once shown.
  const root = column({ name: 'guide', bg: 'popup', pin: edges, gap: 26, justify: 'center', hidden: true }, [
    sprite('arrowUp', 72),
    step('1', '点击屏幕右上角的“…”'),
    step('2', '选择“添加到我的小程序”'),
    step('3', '从“我的小程序”进入游戏领取奖励'),
  ]);
  // The whole overlay takes the tap, not a separate button.
  clickable(root, 1);
  return shield(root);
}

export default () => {
  // The fixed height matches the 92-wide reward cells and keeps the row open while it is still
  // empty.
  const rewards = row({ h: 92, gap: 14, justify: 'center' });
  const goButton = buttonParts('main', '');
  const hint = label('添加到“我的小程序”，下次进入更方便。', { wrap: true, align: 'center' });
  // It must stay the last child of the popup to lie above the page and the button.
  const maskNode = guide();
  const page = sheet({ pad: [24, 20], gap: 18 }, [hint, rewardRow('收藏奖励', rewards)]);
  const frame = popup('添加小程序', { w: 620, theme: theme('forest', '#58c8a4', 'archer', 'gems', 'gifts'), motto: '收藏有礼' }, [
    page,
    row({ justify: 'center' }, [goButton]),
    maskNode,
  ]);
  // The same node is passed twice, since the overlay that is shown is also the surface that closes
  // it.
  return view(frame, AddToMyMiniGameView, {
    statusLabel: goButton.caption,
    goToButton: goButton.button,
    closeMaskNode: maskNode,
    maskNode,
    itemPb: rewardItem,
    itemParentNode: rewards,
  });
};
