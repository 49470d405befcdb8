import type { Component } from '#engine/component';
import type { Node } from '#engine/node';
import { whileShown } from '#framework/base/whileShown';
import { ViewLayer } from '../lists/ViewLayer';
import { GameViewCtrl } from '../views/GameViewCtrl';
import { ModalManager } from '../views/ModalManager';
import { untilLate } from './untilLate';

/**
 * Ways to block input. "modal" puts an invisible background above everything, "popup" one on the pop-up layer, below windows that open
 * later. "mask" shows the mask view. A node is activated while it blocks.
 */
export type InputBlock = 'modal' | 'popup' | 'mask' | Node;

const holds = new Map<InputBlock, { count: number; lift: () => void }>();

function block(by: InputBlock): () => void {
  if (by === 'modal' || by === 'popup') {
    const modal = ModalManager.Instance.show(by === 'popup' ? ViewLayer.Popup : ViewLayer.Top);
    return () => ModalManager.Instance?.hide(modal);
  }
  if (by === 'mask') {
    void GameViewCtrl.Instance.showMask();
    return () => void GameViewCtrl.Instance.hideMask();
  }
  by.active = true;
  return () => {
    if (by.isValid) by.active = false;
  };
}

/**
 * Blocks input until the returned function is called or the owner is hidden. If several callers block by the same means, the last one ends
 * the block.
 */
export function holdInput(owner: Component, by: InputBlock = 'modal'): () => void {
  const hold = holds.get(by) ?? { count: 0, lift: block(by) };
  holds.set(by, hold);
  hold.count++;
  return whileShown(owner, () => {
    if (--hold.count > 0) return;
    holds.delete(by);
    hold.lift();
  });
}

/** Blocks input during asynchronous work, but no longer than until a reply is late. */
export async function holdingInput<T>(owner: Component, work: () => Promise<T>, by?: InputBlock): Promise<T> {
  return untilLate(holdInput(owner, by), work);
}
