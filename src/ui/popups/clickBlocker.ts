import type { Touch } from '#engine/input/touch';
import { ViewForms } from '../lists/ViewForms';
import { GameUIManager } from '../views/GameUIManager';
import { BlockClickTransitionView } from './BlockClickTransitionView';

function openBlocker(): BlockClickTransitionView | undefined {
  const blocker = GameUIManager.Instance.getUIComponent(ViewForms.BlockClickTransitionView);
  return blocker instanceof BlockClickTransitionView ? blocker : undefined;
}
/** Ends a story's pointing at one of the town's buttons. Called when one is pressed, or when the player walks on. */
export function releaseClickBlocker(): void {
  openBlocker()?.onBlockSpriteClick();
}
/** Ends the camera's look at a place by a finger that lies on something else, as one on the blocker does. */
export function endLookBy(finger: Touch): void {
  openBlocker()?.feel(finger);
}
