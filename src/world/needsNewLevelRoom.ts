import { services } from '#framework/services';
import type { TeamUpgradeView } from '#heroes/team/teamLevel/TeamUpgradeView';
import { ViewForms } from '#ui/lists/ViewForms';
import { GameUIManager } from '#ui/views/GameUIManager';
import { DoublePage } from '#ui/views/PageWidth';

/** Whether the crest of a new level can still be read. Its view stays open for longer. */
const isNewLevelInSight = (): boolean =>
  !!(GameUIManager.Instance.getUIComponent(ViewForms.TeamUpgradeView) as TeamUpgradeView | undefined)?.isInSight;
/**
 * Whether the views below a new level have to go until it has been read. They stay if there is room beside it, or if a lesson may point at
 * them.
 */
export const needsNewLevelRoom = (): boolean => isNewLevelInSight() && !DoublePage.isOpen && !services.NoviceModule.isPlayingNovice();
