import { services } from '#framework/services';
import { languages } from '#framework/text/languages';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import type { BasePropData } from '../records/BasePropData';

/** Whether the team's level allows it. If not, a toast says so. */
export function mayUse(item: BasePropData): boolean {
  if (services.TeamModule.Data.TeamLevel.Value >= item.getTeamLevel()) return true;
  void GameViewCtrl.Instance.showToast(languages.common_tip_level_not_enough);
  return false;
}
