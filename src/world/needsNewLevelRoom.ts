import { services } from '#framework/services';
import type { TeamUpgradeView } from '#heroes/team/teamLevel/TeamUpgradeView';
import { ViewForms } from '#ui/lists/ViewForms';
import { GameUIManager } from '#ui/views/GameUIManager';
import { DoublePage } from '#ui/views/PageWidth';

/** Whether the message about a new team level is still visible. Its view stays open for longer. */
const isNewLevelInSight = (): boolean =>
  !!(GameUIManager.Instance.getUIComponent(ViewForms.TeamUpgradeView) as TeamUpgradeView | undefined)?.isInSight;
/**
 * Whether other views must hide until the message about a new team level has disappeared. They can stay on wide screens, where there is
 * room for both, and during lessons, which may point at them.
 */
export const needsNewLevelRoom = (): boolean => isNewLevelInSight() && !DoublePage.isOpen && !services.NoviceModule.isPlayingNovice();
