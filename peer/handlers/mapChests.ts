import { goods } from '#content/items/items';
import { chests } from '#content/map/looks';
import type { Plain } from '#protocol/message';
import { pb } from '#protocol/pb';
import type { Handlers } from '../Handlers';
import type { Player } from '../Player';
import { ensure } from '../refuse';
import { teamLevelOf } from '../rules/itemUse';
import { row, rows } from '../tables';
import { drawNumber } from '../world/luck';
import { adInfo, takeVideo } from './platform';
import { privilegesOf } from './privileges';

const { PROP_ID, ERR_CODE, TASK_TYPE } = pb;
const SCENE = pb.AD_SCENE.AD_SCENE_FUNCTION_CHEST_DOUBLE;
const CHESTS_A_DAY = 20;
/** Seconds from opening a place's chest until the next one appears. */
export const CHEST_PAUSE = 180;

interface Chest {
  ChestID: number;
  SourceID: number;
  UnitID: number;
  Loots: Plain<pb.Loot>[];
}

class MapChests {
  lastID = 0;
  /** Unopened chests. The key is "map place" for a place's chest, and the monster's id for a monster's. */
  readonly standing = new Map<string, Chest>();
  /** When the next chest appears (Unix seconds), by "map place". */
  readonly nextTimes = new Map<string, number>();
  /** Ids of monsters that were killed and whose chest hasn't been opened. */
  readonly slain = new Set<number>();
}

const { plainChest, fineChest, richChest, monsterChest } = chests;
const placeChestKinds = [plainChest, plainChest, plainChest, fineChest, fineChest, richChest];

/** Returns a chest's contents. Better chests contain more kinds of items. */
function lootsOf(unitID: number, teamLevel: number): Plain<pb.Loot>[] {
  const all = [
    [PROP_ID.PROP_ID_COIN, 40 + 10 * teamLevel],
    [PROP_ID.PROP_ID_MEAT, 10 + 4 * teamLevel],
    [goods.hourglass.id, 1],
    [PROP_ID.PROP_ID_GEM, 20],
  ];
  const count = unitID === plainChest.id ? 2 : unitID === fineChest.id ? 3 : 4;
  return all.slice(0, count).map(([PropID, Value]) => ({ PropType: row('PropList', { PropID }).PropType, PropID, Value }));
}

/** Returns the unopened chest of a place or monster, and creates it if there is none. */
function chestAt(player: Player, key: string, SourceID: number, unitID?: number): Chest {
  const own = player.part(MapChests);
  let chest = own.standing.get(key);
  if (!chest) {
    const ChestID = ++own.lastID;
    const UnitID = unitID ?? placeChestKinds[drawNumber(player, 'chest', ChestID) % placeChestKinds.length].id;
    own.standing.set(key, (chest = { ChestID, SourceID, UnitID, Loots: lootsOf(UnitID, teamLevelOf(player)) }));
  }
  return chest;
}

const openedToday = (player: Player) => player.counter('map chests', 'day');
function countsOf(player: Player) {
  const extras = privilegesOf(player).filter(
    ({ PrivilegeType }) => PrivilegeType === pb.PRIVILEGE_TYPE.PRIVILEGE_TYPE_FUNCTION_CHEST_EXTRA_NUM,
  );
  return { ChestMaxCount: extras.reduce((sum, { Value = 0 }) => sum + Value, CHESTS_A_DAY), ClaimedChestCount: openedToday(player).value };
}

/** Opens a chest. The codes in its reply don't undo the request, since the client uses the rest of the reply as well. */
function openChest(player: Player, key: string, isAD: boolean): Plain<pb.OpenMonsterChestRsp> {
  const { standing } = player.part(MapChests);
  const chest = standing.get(key);
  if (!chest) return { Head: { Code: ERR_CODE.ERR_CODE_CHEST_ClAIMED }, FunctionChestInfo: countsOf(player) };
  openedToday(player).take(countsOf(player).ChestMaxCount);
  standing.delete(key);
  const isDoubled = isAD && takeVideo(player, SCENE);
  return {
    Head: { Code: isAD && !isDoubled ? ERR_CODE.ERR_CODE_AD_REWARD_NOT_CONDITION : 0 },
    Rewards: [player.give(chest.Loots)],
    ADRewards: isDoubled ? [player.give(chest.Loots)] : [],
    AdInfo: adInfo(player, SCENE),
    FunctionChestInfo: countsOf(player),
  };
}
const keyOf = (player: Player, chestID: number): string =>
  [...player.part(MapChests).standing].find(([, chest]) => chest.ChestID === chestID)?.[0] ?? '';

export default (handlers: Handlers): void => {
  handlers.onDeed(({ type, id }, player) => {
    if (type === TASK_TYPE.TASK_TYPE_KILL_APPOINTED_MONSTER && dropsChest(id)) player.part(MapChests).slain.add(id);
  });
  handlers.on(pb.GetFunctionChestInfoReq, (_, { player }) => ({ FunctionChestInfo: countsOf(player) }));

  handlers.on(pb.GetFunctionChestUnitInfoReq, ({ WorldID, AreaID }, { player }) => {
    const isField = rows('MapPlace').some(
      ({ MapID, PlaceID, PlaceType }) => MapID === WorldID && PlaceID === AreaID && PlaceType === pb.MAP_PLACE_TYPE.MAP_PLACE_TYPE_FIELD,
    );
    // No chests for new players, who are still in the tutorial.
    if (!isField || teamLevelOf(player) < 2 || !openedToday(player).left(countsOf(player).ChestMaxCount)) return {};
    const key = `${WorldID} ${AreaID}`;
    const NextFreshTime = player.part(MapChests).nextTimes.get(key) ?? 0;
    return NextFreshTime > player.now ? { NextFreshTime } : { ChestUnitInfo: chestAt(player, key, AreaID) };
  });
  handlers.on(pb.OpenFunctionChestUnitReq, ({ ChestID, IsAD }, { player }) => {
    const key = keyOf(player, ChestID);
    const NextFreshTime = player.now + CHEST_PAUSE;
    ensure(!key || key.includes(' '));
    if (key) player.part(MapChests).nextTimes.set(key, NextFreshTime);
    return { ...openChest(player, key, IsAD), NextFreshTime };
  });

  // Don't check the kill here, since the client may not have reported it yet. Opening the chest requires it.
  handlers.on(pb.GetMonsterChestInfoReq, ({ MonsterID }, { player }) => {
    ensure(dropsChest(MonsterID));
    return { MonsterChestUnitInfo: chestAt(player, `${MonsterID}`, MonsterID, monsterChest.id) };
  });
  handlers.on(pb.OpenMonsterChestReq, ({ MonsterID, ChestID, IsAD }, { player }) => {
    const key = keyOf(player, ChestID);
    ensure(!key || (key === `${MonsterID}` && player.part(MapChests).slain.delete(MonsterID)));
    return openChest(player, key, IsAD);
  });
};

const dropsChest = (monsterID: number): boolean =>
  rows('MonsterAttribute').some(
    ({ UnitID, Loot }) => UnitID === monsterID && Loot.some(({ PropType }) => PropType === pb.PROP_TYPE.PROP_TYPE_MAP_UNIT_CHEST),
  );
