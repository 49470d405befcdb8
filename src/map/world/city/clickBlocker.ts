import { ViewForms } from '#ui/lists/ViewForms';
import { BlockClickTransitionView } from '#ui/popups/BlockClickTransitionView';
import { GameUIManager } from '#ui/views/GameUIManager';

/** The story may be pointing at one of the town's buttons, and waits until one is pressed. */
export function releaseClickBlocker(): void {
  const blocker = GameUIManager.Instance.getUIComponent(ViewForms.BlockClickTransitionView);
  if (blocker instanceof BlockClickTransitionView) blocker.onBlockSpriteClick();
}
