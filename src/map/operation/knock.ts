import { nodeToScreen } from '#engine/input/touch';
import { services } from '#framework/services';
import { languages } from '#framework/text/languages';
import { pb } from '#protocol/pb';
import { areaOf } from '#ui/helpers/areaOf';
import { tell } from '#ui/helpers/tell';
import { releaseClickBlocker } from '#ui/popups/clickBlocker';
import { type FunctionUnit, isFunctionUnit } from '../unitKinds';

const { MAP_TYPE_GUILD } = pb.MAP_TYPE;
const { FUNCTION_UNIT_TYPE_BUILDING, FUNCTION_UNIT_TYPE_MISTY } = pb.FUNCTION_UNIT_TYPE;
/**
 * How far from the middle of its picture a building can be tapped, as a share of width and height. Beyond, and in the corners, lies the
 * ground.
 */
const BODY = 0.38;
/** The red sign over a building that has something new, in pixels from its foot. */
const SIGN = { left: -35, right: 35, bottom: 11, top: 81 };

function isOn(unit: FunctionUnit, x: number, y: number): boolean {
  const sign = unit.node.child('Bubble');
  const { left, right, bottom, top } = areaOf(sign ?? unit.node, SIGN);
  if (sign?.active && x > left && x < right && y > bottom && y < top) return true;
  if (!unit.spriteConfig) return false;
  const { x: middleX, y: middleY, w, h } = unit.spriteConfig;
  const middle = nodeToScreen(unit.node, middleX, middleY);
  const corner = nodeToScreen(unit.node, middleX + w, middleY + h);
  return Math.hypot((x - middle.x) / (corner.x - middle.x), (y - middle.y) / (corner.y - middle.y)) < BODY;
}

/** Whether the unit offers no button yet, but will when the team comes near. */
function isAway(unit: FunctionUnit): boolean {
  if (unit.getUnitController().isShowingBtn || !(unit.Unlock || unit.canShowUnlock())) return false;
  const { UnitType, MistyAreaID } = unit;
  // A mist hides all but its own lamp.
  if (!MistyAreaID || UnitType === FUNCTION_UNIT_TYPE_MISTY) return true;
  return !!services.GameMapManager.CurMapManager?.isFunctionUnlock(FUNCTION_UNIT_TYPE_MISTY, MistyAreaID);
}

/**
 * Handles a tap on the map. On an open unit it does what the unit's button does. In a town the team needn't stand near the building, as
 * with the shortcuts.
 */
export function knockAt(x: number, y: number): void {
  const { GameMapManager: maps, TeamModule: team, NoviceModule: novice } = services;
  const map = maps.CurMapManager;
  if (!map || novice.isPlayingNovice()) return;
  const isInTown = team.getIsInTown() || maps.checkCurrentMapType(MAP_TYPE_GUILD);
  const isOpen = (unit: FunctionUnit): boolean =>
    unit.Unlock && (map.MapButtonView?.hasButton(unit) || (isInTown && unit.UnitType === FUNCTION_UNIT_TYPE_BUILDING));
  const units = map.MapView?.getUnitList().filter(isFunctionUnit) ?? [];
  // Of two units under the finger, the one in front comes first.
  const there = units.filter(unit => unit.isLoad() && isOn(unit, x, y)).sort((a, b) => a.node.y - b.node.y);
  const open = there.find(isOpen);
  // The map may be paused while the story points at a shortcut. This tap ends that, too.
  if (open) releaseClickBlocker();
  if (maps.isMapPaused()) return;
  if (open) void open.unitButtonOnClick();
  else if (there.some(isAway)) tell(languages.function_away_tip);
}
