import { services } from '#framework/services';
import { languages } from '#framework/text/languages';
import { tell } from '#ui/helpers/tell';
import type { BasePropData } from '../records/BasePropData';

/** Whether the team's level allows the item's use. If not, a toast says which level does. */
export function mayUse(item: BasePropData): boolean {
  const level = item.getTeamLevel();
  if (services.TeamModule.Data.TeamLevel.Value >= level) return true;
  tell(languages.common_tip_level_not_enough, level);
  return false;
}
