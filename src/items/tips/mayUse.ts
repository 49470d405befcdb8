import { services } from '#framework/services';
import { languages } from '#framework/text/languages';
import { tell } from '#ui/helpers/tell';
import type { BasePropData } from '../records/BasePropData';

/** Whether the team's level is high enough to use the item. If not, a toast names the required level. */
export function mayUse(item: BasePropData): boolean {
  const level = item.getTeamLevel();
  if (services.TeamModule.Data.TeamLevel.Value >= level) return true;
  tell(languages.common_tip_level_not_enough, level);
  return false;
}
