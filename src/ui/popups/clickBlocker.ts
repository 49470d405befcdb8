import { ViewForms } from '../lists/ViewForms';
import { GameUIManager } from '../views/GameUIManager';
import { BlockClickTransitionView } from './BlockClickTransitionView';

/** The story may be pointing at one of the town's buttons, and waits until one is pressed or the player walks on. */
export function releaseClickBlocker(): void {
  const blocker = GameUIManager.Instance.getUIComponent(ViewForms.BlockClickTransitionView);
  if (blocker instanceof BlockClickTransitionView) blocker.onBlockSpriteClick();
}
