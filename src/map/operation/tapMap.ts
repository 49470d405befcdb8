import { nodeToScreen } from '#engine/input/touch';
import { Button } from '#engine/widgets/button';
import { services } from '#framework/services';
import { languages } from '#framework/text/languages';
import { pb } from '#protocol/pb';
import { areaOf } from '#ui/helpers/areaOf';
import { tell } from '#ui/helpers/tell';
import { releaseClickBlocker } from '#ui/popups/clickBlocker';
import { type FunctionUnit, isFunctionUnit } from '../unitKinds';

const { MAP_TYPE_GUILD } = pb.MAP_TYPE;
const { FUNCTION_UNIT_TYPE_BUILDING, FUNCTION_UNIT_TYPE_MISTY } = pb.FUNCTION_UNIT_TYPE;
/** Radius of the area in which a building can be tapped, as a share of its picture's width and height. */
const TAP_RADIUS = 0.38;
/** Area of the red sign that announces something new in a building, in pixels relative to its node. */
const SIGN_AREA = { left: -35, right: 35, bottom: 11, top: 81 };

/** Whether a point on the screen is on the unit's picture or on its sign. */
function isHit(unit: FunctionUnit, x: number, y: number): boolean {
  const sign = unit.node.child('Bubble');
  const { left, right, bottom, top } = areaOf(sign ?? unit.node, SIGN_AREA);
  if (sign?.active && x > left && x < right && y > bottom && y < top) return true;
  if (!unit.spriteConfig) return false;
  const { x: middleX, y: middleY, w, h } = unit.spriteConfig;
  const middle = nodeToScreen(unit.node, middleX, middleY);
  const corner = nodeToScreen(unit.node, middleX + w, middleY + h);
  return Math.hypot((x - middle.x) / (corner.x - middle.x), (y - middle.y) / (corner.y - middle.y)) < TAP_RADIUS;
}

/** True if the unit will have a button when the team is nearer. */
function isTooFar(unit: FunctionUnit): boolean {
  if (unit.getUnitController().isShowingBtn || !(unit.Unlock || unit.canShowUnlock())) return false;
  const { UnitType, MistyAreaID } = unit;
  // In mist, only the lamp that clears it can be reached.
  if (!MistyAreaID || UnitType === FUNCTION_UNIT_TYPE_MISTY) return true;
  return !!services.GameMapManager.CurMapManager?.isFunctionUnlock(FUNCTION_UNIT_TYPE_MISTY, MistyAreaID);
}

/** Handles a tap on the map. A tap on a unit works like its button. In towns this works from any distance. */
export function tapMapAt(x: number, y: number): void {
  const { GameMapManager: maps, TeamModule: team, NoviceModule: novice } = services;
  const map = maps.CurMapManager;
  if (!map || novice.isPlayingNovice()) return;
  const isInTown = team.getIsInTown() || maps.checkCurrentMapType(MAP_TYPE_GUILD);
  const isOpen = (unit: FunctionUnit): boolean =>
    unit.Unlock && (map.MapButtonView?.hasButton(unit) || (isInTown && unit.UnitType === FUNCTION_UNIT_TYPE_BUILDING));
  const units = map.MapView?.getUnitList().filter(isFunctionUnit) ?? [];
  // If units overlap, the one in front comes first.
  const unitsHere = units.filter(unit => unit.isLoad() && isHit(unit, x, y)).sort((a, b) => a.node.y - b.node.y);
  const open = unitsHere.find(isOpen);
  // The map may be paused because the story points at a shortcut. The tap also ends that.
  if (open) releaseClickBlocker();
  if (maps.isMapPaused()) return;
  if (open) {
    Button.clickedAt = Date.now();
    void open.unitButtonOnClick();
  } else if (unitsHere.some(isTooFar)) tell(languages.function_away_tip);
}
