import type { BaseMapManager } from '#map/BaseMapManager';
import { frameFight } from './frameFight';

/** Arranges the heroes for a duel in an arc, so that each is visible, and frames the fight. */
export function formUp(map: BaseMapManager): void {
  const team = map.getTeamUnit();
  if (!team) return;
  const { x, y } = team.getRealPosition();
  const heroes = map.getAllHeroUnitList();
  for (const [i, hero] of heroes.entries()) {
    const aside = i - (heroes.length - 1) / 2;
    const place = { x: x + 76 * aside, y: y - 60 + 12 * aside ** 2 };
    if (hero.getUnitController().stepper.isNoBlockPoint(place)) hero.teleportToLocalPos(place.x, place.y);
  }
  frameFight(map);
}
