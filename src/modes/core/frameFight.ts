import { screen } from '#engine/screen';
import type { BaseMapManager } from '#map/core/BaseMapManager';
import { MapCover } from '#ui/helpers/MapCover';
import { FitsScreen } from '#ui/views/FitsScreen';

/** Pixels of the map from the team up to its enemies' numbers. */
const REACH = 450;
/** From somebody's middle to the edge of his ring. */
const BODY = 66;
/** The team's place from the top, as a share of the screen: the stick lies below it. */
const FOOT = 0.6;

/** Goes with the map's view. The camera follows the team, so that a fight under way is framed as it was at its beginning. */
class FightFrame extends FitsScreen {
  map!: BaseMapManager;
  /** From the team to the middle of the fight. */
  aside = 0;
  /** From there to the outermost fighter. */
  half = 0;

  protected fit(): void {
    const team = this.map.getTeamUnit()?.getRealPosition();
    if (!team) return;
    const times = Math.max(1, Math.min(screen.width > screen.height ? 4 / 3 : 1.2, screen.width / 2 / this.half));
    const foot = Math.max(screen.height * FOOT, MapCover.topHeight + REACH * times);
    const { GameMapCamera: camera } = this.map;
    camera.enlarge(times);
    camera.moveToPos(team.x + this.aside, team.y + (foot - screen.height / 2) / times);
  }
}

/**
 * Shows the only fight of a map larger, and between the display at the top and the stick, on whatever shape the screen takes. The next map
 * finds the camera as it was.
 */
export function frameFight(map: BaseMapManager): void {
  const [view, team] = [map.MapView, map.getTeamUnit()?.getRealPosition()];
  if (!view || !team) return;
  const units = view.getUnitList().filter(unit => unit.isBattleUnit());
  // A boss never leaves his place, and is broad: the middle lies between him and the team.
  const boss = units.find(unit => unit.isBoss());
  const aside = boss ? (boss.getRealPosition().x - team.x) / 2 : 0;
  const half = Math.max(...units.map(unit => Math.abs(unit.getRealPosition().x - team.x - aside) + BODY));
  view.node.getComponent(FightFrame)?.destroy();
  view.node.addComponent(FightFrame, { map, aside, half });
}
