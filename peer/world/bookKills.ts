import { isEquipment, isRune } from '#framework/util/propKinds';
import type { Plain } from '#protocol/message';
import { pb } from '#protocol/pb';
import type { Player } from '../Player';
import { ensure } from '../refuse';
import { Inventory } from '../rules/Inventory';
import { countPotionShare } from '../rules/PotionBuffs';
import { raiseTeam } from '../rules/raiseTeam';
import { limitToStorage } from '../rules/storage';
import { takeDrops } from './dropLimits';
import { Hunt, isMonster, rowOf } from './Hunt';
import { bonusLoots, droppedGear } from './luck';

const { TASK_TYPE, MONSTER_UNIT_TYPE } = pb;
const { PROP_ID_EXP } = pb.PROP_ID;
const INVALID = pb.ERR_CODE.ERR_CODE_SYNC_WORLD_DATA_INVALID_TO_CLEAR;
/** Greatest factor by which privileges and potions can raise a kill's loot. */
const MOST_BONUS = 10;
/** Greatest number of kills of a unit in one report that drop equipment or runes. An elite can't be killed more often in that time. */
const MOST_PIECES = 20;

const deedOfRank = new Map<number, pb.TASK_TYPE>([
  [MONSTER_UNIT_TYPE.MONSTER_UNIT_TYPE_NORMAL, TASK_TYPE.TASK_TYPE_KILL_NORMAL_MONSTER],
  [MONSTER_UNIT_TYPE.MONSTER_UNIT_TYPE_ELITE, TASK_TYPE.TASK_TYPE_KILL_ELITE_MONSTER],
  [MONSTER_UNIT_TYPE.MONSTER_UNIT_TYPE_BOSS, TASK_TYPE.TASK_TYPE_KILL_BOSS_MONSTER],
]);

/**
 * Processes reported kills, skipping those of earlier reports: after a lost reply, the client sends the same kills again, together with new
 * ones. The reply lists all reported drops, since the client treats them all as unconfirmed.
 */
export function bookKills(player: Player, records: readonly pb.SyncStruckDownInfo[]): Plain<pb.Reward> {
  const given = limitToStorage(player, player.give(records.flatMap(record => bookUnit(player, record))));
  countPotionShare(player, given);
  const reported = new Map<number, number>();
  for (const { PropID, PropType, Count } of records.flatMap(({ SyncPropInfos }) => SyncPropInfos))
    if (PropType < pb.PROP_TYPE.PROP_TYPE_ATTRIBUTE_EQUIPMENT) reported.set(PropID, (reported.get(PropID) ?? 0) + Count);
  for (const { PropID = 0, DeltaCount = 0 } of given.PropInfos ?? []) if (PropID && !reported.has(PropID)) reported.set(PropID, DeltaCount);
  raiseTeam(player);
  // The reply always contains the experience, since this or an earlier report, whose reply was lost, may have used it up for a level.
  if (!reported.has(PROP_ID_EXP)) reported.set(PROP_ID_EXP, 0);
  const inventory = player.part(Inventory);
  return { ...given, PropInfos: [...reported].map(([PropID, DeltaCount]) => ({ PropID, DeltaCount, Count: inventory.count(PropID) })) };
}

/** Processes the kills of one unit. Returns the drops that weren't reported before. */
function bookUnit(player: Player, record: pb.SyncStruckDownInfo): Plain<pb.Loot>[] {
  const { UnitID, UnitCategory, StruckCount, StruckDownIndex: upTo } = record;
  // Reported equipment and runes are ignored. The server uses those that it drew for the kill.
  const SyncPropInfos = record.SyncPropInfos.filter(({ PropType }) => !isEquipment(PropType) && !isRune(PropType));
  const row = rowOf(UnitCategory, UnitID);
  ensure(row && StruckCount > 0 && upTo >= StruckCount, INVALID);
  const possible = [...row.Loot, ...bonusLoots.map(({ loot }) => loot)];
  for (const { PropID, Count } of SyncPropInfos) {
    const perKill = possible.reduce((sum, loot) => sum + (loot.PropID === PropID ? (loot.Value ?? 0) : 0), 0);
    ensure(Count >= 0 && Count <= perKill * StruckCount * MOST_BONUS, INVALID);
  }

  const hunt = player.part(Hunt);
  const after = upTo - StruckCount;
  const earlier = hunt.booked.get(UnitID);
  const amount = upTo - Math.max(after, earlier?.upTo ?? 0);
  if (amount <= 0) return [];
  const known = earlier?.after === after ? earlier.drops : undefined;
  hunt.booked.set(UnitID, { after, upTo, drops: new Map(SyncPropInfos.map(({ PropID, Count }) => [PropID, Count])) });

  const deeds = isMonster(UnitCategory)
    ? [TASK_TYPE.TASK_TYPE_KILL_MONSTER, TASK_TYPE.TASK_TYPE_KILL_APPOINTED_MONSTER, deedOfRank.get(row.UnitType)]
    : [TASK_TYPE.TASK_TYPE_GATHER_MATERIAL];
  for (const deed of deeds) if (deed) player.did(deed, { id: UnitID, amount });
  if (row.IsSrvRefresh) noteDeath(player, record, row.RespawnCD);
  const kills = Array.from({ length: row.IsSrvRefresh ? Math.min(amount, MOST_PIECES) : 0 }, (_, i) => upTo - i);
  const pieces = kills.flatMap(kill => droppedGear(player, UnitID, kill)).map(({ Loot }) => Loot);
  const counted = SyncPropInfos.map(({ PropID, PropType, Count }) => ({
    PropID,
    PropType,
    Value: takeDrops(player, PropID, Math.max(0, Count - (known?.get(PropID) ?? 0))),
  })).filter(({ Value }) => Value);
  return [...counted, ...pieces];
}

function noteDeath(player: Player, { UnitID, RichStruckDownInfos }: pb.SyncStruckDownInfo, respawnCD: number): void {
  const hunt = player.part(Hunt);
  const places = RichStruckDownInfos.map(({ AreaID, PointID, DeathTime }) => ({
    AreaID,
    PointID,
    DeathTime: [Math.min(player.now, DeathTime.at(-1) ?? player.now)],
  }));
  if (places.length) hunt.deaths.set(UnitID, { respawnTime: Math.max(...places.map(({ DeathTime }) => DeathTime[0])) + respawnCD, places });
  for (const guid of RichStruckDownInfos.flatMap(({ GUIDs }) => GUIDs)) hunt.taken.add(guid);
}
