import { services } from '#framework/services';
import type { TeamUpgradeView } from '#heroes/team/teamLevel/TeamUpgradeView';
import { ViewForms } from '#ui/lists/ViewForms';
import { GameUIManager } from '#ui/views/GameUIManager';
import { DoublePage } from '#ui/views/PageWidth';

/** Its view stays open for longer than its crest is to be read. */
const isNewLevelInSight = (): boolean =>
  !!(GameUIManager.Instance.getUIComponent(ViewForms.TeamUpgradeView) as TeamUpgradeView | undefined)?.isInSight;
/** Whether what lies below it has to go until it has been read: not where there is room beside it, nor while a lesson may point there. */
export const needsNewLevelRoom = (): boolean => isNewLevelInSight() && !DoublePage.isOpen && !services.NoviceModule.isPlayingNovice();
