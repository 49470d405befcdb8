import type { Touch } from '#engine/input/touch';
import { ViewForms } from '../lists/ViewForms';
import { GameUIManager } from '../views/GameUIManager';
import { BlockClickTransitionView } from './BlockClickTransitionView';

function openBlocker(): BlockClickTransitionView | undefined {
  const blocker = GameUIManager.Instance.getUIComponent(ViewForms.BlockClickTransitionView);
  return blocker instanceof BlockClickTransitionView ? blocker : undefined;
}
/** Ends the camera preview as a touch of the blocker does. Called when a building's shortcut or the "back home" entry is tapped. */
export function releaseClickBlocker(): void {
  openBlocker()?.onBlockSpriteClick();
}
/** Ends a camera preview by a touch that didn't hit the blocker itself. */
export function endPreviewBy(finger: Touch): void {
  openBlocker()?.onTouch(finger);
}
