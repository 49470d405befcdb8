import { services } from '#framework/services';
import { pb } from '#protocol/pb';
import { areaOf } from '#ui/helpers/areaOf';
import { releaseClickBlocker } from '#ui/popups/clickBlocker';
import { type FunctionUnit, isFunctionUnit } from '../unitKinds';

const { MAP_TYPE_GUILD } = pb.MAP_TYPE;
const { FUNCTION_UNIT_TYPE_BUILDING } = pb.FUNCTION_UNIT_TYPE;
/** Of the width and height of a building's picture, to each side of its middle: the rest is air. */
const BODY = 0.4;

/** A tap on something open is one on its button. In a town the team needn't stand before a building: the shortcuts don't ask for that either. */
export function knockAt(x: number, y: number): void {
  const { GameMapManager: maps, TeamModule: team, NoviceModule: novice } = services;
  const map = maps.CurMapManager;
  if (!map || novice.isPlayingNovice()) return;
  const isInTown = team.getIsInTown() || maps.checkCurrentMapType(MAP_TYPE_GUILD);
  const isHit = (unit: FunctionUnit): boolean => {
    if (!unit.Unlock || !unit.isLoad() || !unit.spriteConfig) return false;
    const { x: middleX, y: middleY, w, h } = unit.spriteConfig;
    const { left, right, bottom, top } = areaOf(unit.node, {
      left: middleX - BODY * w,
      right: middleX + BODY * w,
      bottom: middleY - BODY * h,
      top: middleY + BODY * h,
    });
    if (x < left || x > right || y < bottom || y > top) return false;
    return map.MapButtonView?.hasButton(unit) || (isInTown && unit.UnitType === FUNCTION_UNIT_TYPE_BUILDING);
  };
  // Of two, the one in front.
  const hits = map.MapView?.getUnitList().filter(isFunctionUnit).filter(isHit) ?? [];
  const hit = hits.sort((a, b) => a.node.y - b.node.y)[0];
  // While the story points at a shortcut, the map waits for this tap, too.
  if (hit) releaseClickBlocker();
  if (!maps.isMapPaused()) void hit?.unitButtonOnClick();
}
