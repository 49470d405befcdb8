import { buildings, teleports } from '#content/world';
import type { Point } from '#engine/node';
import { pb } from '#protocol/pb';
import type { Visitor } from '#tests/play/Visitor';
import type { FunctionUnit } from '#world/functions/FunctionUnit';

/** Helpers that reach things on the world map without the long walks. */

const MOST_AREAS = 16;

export function worldOf(game: Visitor) {
  const map = game.client.services.GameMapManager.WorldMapManager!;
  return { map, view: map.MapView! };
}

/** Puts the team at a point. The monsters that are loaded then are sent away, unless they are wanted. */
export async function jumpTo(game: Visitor, x: number, y: number, withMonsters = false): Promise<void> {
  const { map, view } = worldOf(game);
  await game.finish(new Promise<void>(done => map.teleportToLocalPos(x, y, false, done)));
  if (!withMonsters) for (const unit of view.getUnitList().filter(one => one.isMonster() || one.isMaterial())) map.removeUnitAtAll(unit);
  await game.run(1);
  map.triggerFunctionUnitButton();
  await game.run(0.5);
}

/** Moves a portal before the ranch, and puts the team between their buttons. */
export async function jumpBetweenButtons(game: Visitor): Promise<void> {
  const { view } = worldOf(game);
  const { x, y } = placeOfUnit(game, pb.FUNCTION_UNIT_TYPE.FUNCTION_UNIT_TYPE_BUILDING, buildings.ranch.id);
  const left = x - 20;
  const below = y - 276;
  await jumpTo(game, left, below);
  const portal = view
    .getUnitList()
    .find(({ UnitID, UnitType }) => UnitID === teleports.fields.id && UnitType === pb.FUNCTION_UNIT_TYPE.FUNCTION_UNIT_TYPE_TELEPORTATION)!;
  const { x: aside, y: sunk } = portal.node.child('Sprite')!;
  portal.node.setPosition(left - aside, below - sunk + 50);
  await jumpTo(game, left, below);
}

export function placeOfUnit(game: Visitor, type: pb.FUNCTION_UNIT_TYPE, id: number): Point {
  const { map, view } = worldOf(game);
  const objects = Array.from({ length: MOST_AREAS }, (_, i) => map.getImageLayerObjects(map.MapID, i + 1) ?? []).flat();
  const object = objects.find(({ unitType, unitID }) => unitType === type && unitID === id);
  if (!object) throw new Error(`map ${map.MapID} has no function unit ${id} of type ${type}`);
  return view.tiledObjectToLocalPos(object);
}

/** Puts the team before a function unit. */
export async function visit(game: Visitor, type: pb.FUNCTION_UNIT_TYPE, id: number): Promise<FunctionUnit> {
  const { view } = worldOf(game);
  const { x, y } = placeOfUnit(game, type, id);
  await jumpTo(game, x, y - 130);
  const { FunctionUnit } = await import('#world/functions/FunctionUnit');
  const units = view.getUnitList().filter(unit => unit instanceof FunctionUnit);
  return units.find(({ UnitType, UnitID }) => UnitType === type && UnitID === id)!;
}

export function buttonOf(game: Visitor, unit: FunctionUnit) {
  // Chests share their unit ids, so only the index tells them apart.
  const item = worldOf(game).map.MapButtonView?.['entries'].get(unit.IndexID)?.item;
  return item?.node.activeInHierarchy ? item.button : undefined;
}
export async function tapUnit(game: Visitor, unit: FunctionUnit): Promise<void> {
  await game.until(() => buttonOf(game, unit), `the button of unit ${unit.UnitID}`, 5);
  await game.tap(buttonOf(game, unit)!);
}

/** True if any hero on the map that is played cheers. */
export const isCheering = (game: Visitor): boolean =>
  !!game.client.services.GameMapManager.CurMapManager?.getAllHeroUnitList().some(hero =>
    hero.getUnitController()['figure'].clips?.currName?.includes('_Cheer_'),
  );

/** Puts the team on the quay before the town, where a player wakes up. */
export async function enterTown(game: Visitor): Promise<void> {
  const { x, y } = worldOf(game).view.getTeleportPosWithUnitID(teleports.home.id)!;
  await jumpTo(game, x, y);
}
