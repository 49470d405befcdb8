/*
 * Keeps which map units a player has opened, and at what level the buildings stand. The
 * constructor fills both collections, `add` extends them together, and the other methods only read
 * them. On the way to the client, `infosOf` gathers the open ids of each type through `idsOf`, and
 * `groupsOf` packs them into bit masks.
 */
import { maps, teleports } from '#content/world';
import type { Plain } from '#protocol/message';
import { pb } from '#protocol/pb';
import type { Player } from '../Player';
import { rows } from '../tables';

const { TASK_TYPE, FUNCTION_UNIT_TYPE: Type } = pb;
const GROUP_SIZE = 32;

/** The type of map unit that each task type asks players to open. These tasks always mean the first map. */
export const unitTypeByTask = new Map<pb.TASK_TYPE, pb.FUNCTION_UNIT_TYPE>([
  [TASK_TYPE.TASK_TYPE_CLEAN_MISTY, Type.FUNCTION_UNIT_TYPE_MISTY],
  [TASK_TYPE.TASK_TYPE_BUILD_TELEPORTATION, Type.FUNCTION_UNIT_TYPE_TELEPORTATION],
  [TASK_TYPE.TASK_TYPE_UNLOCK_TELEPORTATION_CIRCLE, Type.FUNCTION_UNIT_TYPE_TELEPORTATION_CIRCLE],
  [TASK_TYPE.TASK_TYPE_UNLOCK_BUILDING, Type.FUNCTION_UNIT_TYPE_BUILDING],
  [TASK_TYPE.TASK_TYPE_HELP_HERO, Type.FUNCTION_UNIT_TYPE_DEATH_HERO],
]);

/** Map units and buildings that a player has unlocked. */
export class Explored {
  readonly open: { MapID: number; FunctionType: pb.FUNCTION_UNIT_TYPE; UnitID: number }[];
  /** Levels by the building's unit id. */
  readonly buildingLevels: Map<number, number>;

  constructor({ isSettled }: Player) {
    const finds: readonly number[] = [Type.FUNCTION_UNIT_TYPE_CHEST, Type.FUNCTION_UNIT_TYPE_SPECIAL_MATERIAL];
    const all = rows('FunctionUnit').filter(({ FunctionType }) => !finds.includes(FunctionType));
    const home = { MapID: maps.homeland.id, FunctionType: Type.FUNCTION_UNIT_TYPE_TELEPORTATION, UnitID: teleports.home.id };
    // A settled player starts with every unit in the table except chests and special materials,
    // any other player with only the home teleport. The rows are reduced to the three fields that
    // `add` also stores.
    this.open = isSettled ? all.map(({ MapID, FunctionType, UnitID }) => ({ MapID, FunctionType, UnitID })) : [home];
    const buildings = this.open.filter(({ FunctionType }) => FunctionType === Type.FUNCTION_UNIT_TYPE_BUILDING);
    this.buildingLevels = new Map(buildings.map(({ UnitID }) => [UnitID, 1]));
  }

  idsOf(mapID: number, type: pb.FUNCTION_UNIT_TYPE): number[] {
    return this.open.filter(({ MapID, FunctionType }) => MapID === mapID && FunctionType === type).map(({ UnitID }) => UnitID);
  }
  /**
   * Doesn't look for duplicates: a second call for the same building lists it twice and sets its
   * level back to 1.
   */
  add(MapID: number, FunctionType: pb.FUNCTION_UNIT_TYPE, UnitID: number): void {
    this.open.push({ MapID, FunctionType, UnitID });
    if (FunctionType === Type.FUNCTION_UNIT_TYPE_BUILDING) this.buildingLevels.set(UnitID, 1);
  }
  /**
   * Types without open units are left out, so a map where nothing is open gives an empty list.
   */
  infosOf(mapID: number, types: readonly pb.FUNCTION_UNIT_TYPE[] = Object.values(Type)): Plain<pb.FunctionUnitInfo>[] {
    return types
      .map(FunctionType => ({ FunctionType, UnitIDGroups: groupsOf(this.idsOf(mapID, FunctionType)) }))
      .filter(({ UnitIDGroups }) => UnitIDGroups.length);
  }
}

/** Encodes unit ids for the protocol: one bit for each id, in groups of 32. */
export function groupsOf(unitIDs: readonly number[]): Plain<pb.FunctionUnitGroup>[] {
  const bits = new Map<number, number>();
  for (const id of unitIDs) {
    // Ids and groups both count from 1: id 32 is the last bit of group 1, id 33 the first bit of
    // group 2.
    const group = Math.ceil(id / GROUP_SIZE);
    // Id 5 sets bit 4, which is 16. Shifting into bit 31 gives a negative number, so `>>> 0` makes
    // the mask unsigned again; without it, a full group would be -1 and never equal 0xffffffff
    // below.
    bits.set(group, ((bits.get(group) ?? 0) | (1 << ((id - 1) % GROUP_SIZE))) >>> 0);
  }
  return [...bits].map(([GroupID, UnitIDBit]) => (UnitIDBit === 0xffffffff ? { GroupID, AllClear: true } : { GroupID, UnitIDBit }));
}

export const isBuilt = (player: Player, building: { id: number }): boolean => player.part(Explored).buildingLevels.has(building.id);
