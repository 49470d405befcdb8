import type { TeamUpgradeView } from '#heroes/team/teamLevel/TeamUpgradeView';
import { ViewForms } from '#ui/lists/ViewForms';
import { GameUIManager } from '#ui/views/GameUIManager';

/** Its view stays open for longer than its crest is to be read. */
export const isNewLevelInSight = (): boolean =>
  !!(GameUIManager.Instance.getUIComponent(ViewForms.TeamUpgradeView) as TeamUpgradeView | undefined)?.isInSight;
