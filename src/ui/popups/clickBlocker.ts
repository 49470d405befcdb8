import type { Touch } from '#engine/input/touch';
import { ViewForms } from '../lists/ViewForms';
import { GameUIManager } from '../views/GameUIManager';
import { BlockClickTransitionView } from './BlockClickTransitionView';

function openBlocker(): BlockClickTransitionView | undefined {
  const blocker = GameUIManager.Instance.getUIComponent(ViewForms.BlockClickTransitionView);
  return blocker instanceof BlockClickTransitionView ? blocker : undefined;
}
/** The story may be pointing at one of the town's buttons, and waits until one is pressed or the player walks on. */
export function releaseClickBlocker(): void {
  openBlocker()?.onBlockSpriteClick();
}
/** The finger ends a look of the camera as one that lies on the blocker does. */
export function endLookBy(finger: Touch): void {
  openBlocker()?.feel(finger);
}
