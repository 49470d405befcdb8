import { islandSlimeStrength, killLoot, modeLevels, monsterStrength, respawnSeconds, speeds } from '#content/formulas';
import { monsterSkills } from '#content/skills/kits';
import type { Row } from '#content/table';
import { monsters, type Rank, type WorldMonster } from '#content/world';
import { pb } from '#protocol/pb';
import { goods } from '../items/items';
import { effects } from './looks/effects';
import { lootOf } from './loot';

type MonsterRow = Row<'MonsterAttribute'>;
const { MONSTER_UNIT_TYPE_NORMAL, MONSTER_UNIT_TYPE_ELITE, MONSTER_UNIT_TYPE_BOSS } = pb.MONSTER_UNIT_TYPE;

/**
 * The columns that monsters of a rank share. Ranges are in pixels, delays in milliseconds. Plain monsters see less far than heroes, so that
 * the player picks the fights.
 */
const rankColumns: Record<Rank, MonsterRow> = {
  normal: {
    UnitType: MONSTER_UNIT_TYPE_NORMAL,
    SearchRange: 260,
    EnmityRange: 460,
    ActiveRange: 700,
    StrollRange: 110,
    DeathDisappearDelay: 1500,
  },
  elite: {
    UnitType: MONSTER_UNIT_TYPE_ELITE,
    SearchRange: 300,
    EnmityRange: 520,
    ActiveRange: 800,
    StrollRange: 80,
    DeathDisappearDelay: 2500,
  },
  boss: { UnitType: MONSTER_UNIT_TYPE_BOSS, SearchRange: 360, EnmityRange: 640, ActiveRange: 900, StrollRange: 60 },
  guildBoss: { UnitType: MONSTER_UNIT_TYPE_BOSS, SearchRange: 900, EnmityRange: 3000, ActiveRange: 3000, DisableMove: true },
};

const islandColumns = (drops = {}): MonsterRow => ({ Loot: lootOf(drops) });
/**
 * The columns that famed monsters share. The server keeps the time of their return, which a countdown shows. Their bodies vanish soon, to
 * make room for the gravestone.
 */
const famedColumns = (rank: Rank): MonsterRow => ({
  IsSrvRefresh: true,
  IsShowReviveTime: true,
  RespawnCD: respawnSeconds(rank, true),
  DeathDisappearDelay: 900,
});
const chest = { PropType: goods.monsterChest.type, PropID: goods.monsterChest.id };
const lairColumns = (AuraResID = 0): MonsterRow => ({ ...rankColumns.guildBoss, RespawnCD: -1, Loot: [], AuraResID });

/**
 * Each monster's level in the open world, and its own columns. Monsters of the island give no experience, since team level 2 would end the
 * tutorial.
 */
const kinds: Record<keyof typeof monsters, [level: number, own?: MonsterRow]> = {
  islandSlime: [1, { ...islandColumns({ meat: 1 }), Atk: islandSlimeStrength.attack, Hp: islandSlimeStrength.hp }],
  chaser: [12, { ...islandColumns(), Mspd: speeds.chaser, RespawnCD: -1 }],
  villageSlime: [1, islandColumns({ coin: 2 })],
  villageWolf: [1, islandColumns({ coin: 2 })],
  villageGoblin: [1, islandColumns({ coin: 2 })],
  slime: [2],
  wolf: [3],
  goblin: [5],
  bat: [7],
  skeleton: [9],
  golem: [11],
  redWolf: [15],
  snowWolf: [16],
  frostBat: [17],
  iceGolem: [18],
  wanderer: [5, { IsSrvRefresh: true, RefreshConditionGroupID: 1, RespawnCD: -1, Loot: lootOf({ coin: 60 }) }],
  chief: [7, famedColumns('elite')],
  slimeKing: [9, famedColumns('elite')],
  captain: [13, { ...famedColumns('elite'), AuraResID: effects.darkAura.id }],
  // Weak enough to be beaten by a team that was raised only as far as the story asks.
  stoneKing: [6, { ...famedColumns('boss'), AuraResID: effects.fireAura.id }],
  wolfLord: [18, { ...famedColumns('boss'), AuraResID: effects.frostAura.id }],
  elderTree: [7],
  spiderQueen: [13],
  demonLord: [18, { AuraResID: effects.fireAura.id }],
  fireDragon: [modeLevels.dragonNest, lairColumns()],
  frostDragon: [modeLevels.dragonNest, lairColumns()],
  venomDragon: [modeLevels.dragonNest, lairColumns()],
  guildBoss: [modeLevels.guildBoss, lairColumns(effects.fireAura.id)],
};
const kindsByID = new Map(Object.entries(monsters).map(([name, { id }]) => [id as number, kinds[name as keyof typeof monsters]]));

/** A monster's row, for the open world or with another level for a battle mode. */
export function monsterRow({ id, resId, rank }: WorldMonster, otherLevel?: number): MonsterRow {
  const [ownLevel, own] = kindsByID.get(id) ?? [1];
  const level = otherLevel ?? ownLevel;
  const { attack, hp } = monsterStrength(level, rank);
  return {
    UnitID: id,
    ResID: resId,
    Atk: attack,
    Hp: hp,
    Aspd: 100,
    Mspd: speeds.monster,
    RespawnCD: respawnSeconds(rank),
    Loot: [...lootOf(killLoot(level, rank)), ...(own?.IsShowReviveTime && !otherLevel ? [chest] : [])],
    ...monsterSkills(id),
    ...rankColumns[rank],
    ...own,
  };
}
