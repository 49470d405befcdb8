import { screen } from '#engine/screen';
import type { BaseMapManager } from '#map/core/BaseMapManager';

/** Pixels of the map from the team up to its enemies' numbers, and of the screen down to where a mode's display ends. */
const [REACH, DISPLAY] = [480, 200];
/** From somebody's middle to the edge of his ring. */
const BODY = 66;
/** The team's place from the top, as a share of the screen: the stick lies below it. */
const FOOT = 0.6;

/** Shows the only fight of a map larger, and between the display at the top and the stick. The next map finds the camera as it was. */
export function frameFight(map: BaseMapManager): void {
  const team = map.getTeamUnit()?.getRealPosition();
  if (!team) return;
  const units = map.MapView?.getUnitList().filter(unit => unit.isBattleUnit()) ?? [];
  // A boss never leaves his place, and is broad: the middle lies between him and the team.
  const boss = units.find(unit => unit.isBoss());
  const middle = boss ? (boss.getRealPosition().x + team.x) / 2 : team.x;
  const half = Math.max(...units.map(unit => Math.abs(unit.getRealPosition().x - middle) + BODY));
  const times = Math.max(1, Math.min(screen.width > screen.height ? 4 / 3 : 1.2, screen.width / 2 / half));
  const foot = Math.max(screen.height * FOOT, DISPLAY + REACH * times);
  map.GameMapCamera.enlarge(times);
  map.GameMapCamera.moveToPos(middle, team.y + (foot - screen.height / 2) / times);
}
