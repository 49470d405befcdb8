/*
 * Makes the rows for dungeons opened by summoning or by scroll, and for the portal whose level
 * limits the former. Both kinds of dungeon get their power, loot and respawn rules from `dungeon`,
 * and then add their own ids, levels and entry costs. The lists for difficulties, gates and
 * scrolls are matched by index, so they must keep the same order: normal, elite, nightmare.
 */
import { monsterRow } from '#content/battle/monsters';
import { dungeonFloors, dungeonMonsterLevel, modeBuffs, powerAgainst, scrollDungeons } from '#content/dungeons/dungeons';
import { gathering, killLoot } from '#content/formulas';
import { goods } from '#content/items/items';
import { item } from '#content/items/loots';
import { runeQualities } from '#content/runes/runes';
import { itemsIn, table } from '#content/table';
import { buildings } from '#content/world';
import { pb } from '#protocol/pb';
import { anyPiece } from '../dungeons';

const { PROP_ID, PROP_TYPE: T, DUNGEON_DIFFICULTY_TYPE: Difficulty } = pb;
/**
 * The values count from 1 to 3, and sums below rely on that: ids, loot qualities and summon stone
 * costs are calculated from them.
 */
const difficulties = [
  Difficulty.DUNGEON_DIFFICULTY_TYPE_NORMAL,
  Difficulty.DUNGEON_DIFFICULTY_TYPE_ELITE,
  Difficulty.DUNGEON_DIFFICULTY_TYPE_NIGHTMARE,
];
/** The highest level of each band. */
const tops = [1, 3, 6, 9, 12, 15, 20, 25];
/** The dungeon that opens each difficulty. Elite opens with the second normal band, nightmare with the third elite one. */
const gates = [0, 102, 203];

/** The rune in a dungeon's loot. Its type depends on level and difficulty. */
const runeOf = (level: number, difficulty: number) => ({
  PropType: [T.PROP_TYPE_ATTRIBUTE_RUNE_SPECIAL_DMG, T.PROP_TYPE_ATTRIBUTE_RUNE_BASE_ATTR, T.PROP_TYPE_ATTRIBUTE_RUNE_SPECIAL_ATTR][
    (level + difficulty - 1) % 3
  ],
  PropQuality: runeQualities[difficulty],
  Value: 1,
});

/**
 * The part of a row that both kinds of dungeon share. `extra` is the one random loot that differs:
 * summoned dungeons offer the scroll of their own difficulty, scroll dungeons offer red ore.
 */
function dungeon(level: number, DungeonDifficulty: pb.DUNGEON_DIFFICULTY_TYPE, extra: ReturnType<typeof item>) {
  // Power and kill loot both follow the monsters' level, not the dungeon's, so elite and nightmare
  // pay more at the same dungeon level.
  const monsterLevel = dungeonMonsterLevel(level, DungeonDifficulty);
  const kill = killLoot(monsterLevel);
  // The certain piece has quality 3, 4 or 5 by difficulty, and the random one is a grade better. A
  // nightmare dungeon thus gives a piece of quality 5 and may give one of 6.
  return {
    DungeonDifficulty,
    PowerValue: powerAgainst(monsterLevel),
    CertainLoot: [
      anyPiece(2 + DungeonDifficulty),
      item(PROP_ID.PROP_ID_COIN, 30 * kill.coin),
      item(PROP_ID.PROP_ID_MEAT, 30 * kill.meat),
      item(PROP_ID.PROP_ID_EXP, 15 * kill.exp),
      item(PROP_ID.PROP_ID_COLOR_MINE, gathering.pieces),
    ],
    RandomLoot: [
      anyPiece(3 + DungeonDifficulty),
      extra,
      runeOf(level, DungeonDifficulty),
      item(PROP_ID.PROP_ID_EXCLUSIVE_CHEST_COIN, 30 * DungeonDifficulty),
    ],
    RespawnConfig: {
      Cost: [item(PROP_ID.PROP_ID_GEM, 10)],
      IncreaseValue: 10,
      RespawnCD: 20,
      RespawnBuffID: modeBuffs.respawn,
      RespawnTimes: 3,
    },
  };
}

/**
 * A range of dungeon levels, not of bands. The portal's limits below all appear in `tops`, so that
 * an upgrade opens whole bands.
 */
const upTo = (Max: number) => ({ Min: 1, Max });
const refs = {
  ...itemsIn('CertainLoot', 'RandomLoot'),
  'RespawnConfig.RespawnBuffID': 'UnitBuffList.BuffID',
} as const;

/**
 * A summoned dungeon's id joins difficulty and band: the second normal band is 102 and covers
 * levels 2 to 3. The first band has no predecessor, so its range starts at 0 + 1. Only first bands
 * have a gate, and those ids must change in `gates` if `tops` shifts. In the portal's rows,
 * `upgrades` counts from 0, which makes level 1 free and instant, while level 4 needs team level
 * 49, 5400 seconds, 900 wood and 18000 coins.
 */
export default [
  table(
    'SummonDungeonList',
    difficulties.flatMap((difficulty, i) =>
      tops.map((Max, band) => ({
        ...dungeon(Max, difficulty, item(scrollDungeons[i].scroll.id, 1)),
        DungeonID: 100 * difficulty + band + 1,
        DungeonLevelRange: { Min: (tops[band - 1] ?? 0) + 1, Max },
        Cost: [item(goods.summonStone.id, difficulty)],
        CompleteDungeonID: band ? 0 : gates[i],
        IsAutoTeleport: true,
      })),
    ),
    { unique: 'DungeonID', refs: { ...refs, CompleteDungeonID: 'SummonDungeonList.DungeonID' } },
  ),
  table(
    'ScrollDungeonList',
    scrollDungeons.map(({ scroll, level }, i) => ({
      ...dungeon(level, difficulties[i], item(PROP_ID.PROP_ID_RED_MINE, 10 * (i + 1))),
      DungeonID: i + 1,
      PropID: scroll.id,
      DungeonLevel: level,
      IsUseMapTeleportPoint: i > 0,
    })),
    { unique: 'DungeonID', refs: { ...refs, PropID: 'PropList.PropID' }, texts: { DungeonID: 'scroll_dungeon_name_' } },
  ),
  table(
    'SummonPortalBuilding',
    [
      [6, 3, 1],
      [12, 9, 6],
      [20, 15, 12],
      [25, 25, 25],
    ].map(([normal, elite, nightmare], upgrades) => ({
      BuildingID: buildings.summonPortal.id,
      Level: upgrades + 1,
      TeamLevel: 1 + 16 * upgrades,
      UpgradeTime: 1800 * upgrades,
      UnlockNormalLvRange: upTo(normal),
      UnlockEliteLvRange: upTo(elite),
      UnlockNightmareLvRange: upTo(nightmare),
      UpgradeCost: upgrades ? [item(PROP_ID.PROP_ID_WOOD, 300 * upgrades), item(PROP_ID.PROP_ID_COIN, 2000 * upgrades ** 2)] : [],
    })),
  ),
  // Used by the developers' check of skills only. In the game, a floor's monsters come with the floor.
  table(
    'SummonDungeonMonsterAttr',
    dungeonFloors
      .flatMap(({ packs, leader }) => [...packs, leader])
      .map(monster => monsterRow(monster, 1))
      .map(({ UnitID, SkillIDs, PassiveSkillIDs, DisableBeSurround }) => ({ UnitID, SkillIDs, PassiveSkillIDs, DisableBeSurround })),
  ),
  table('ElementTowerConst', [{ PreTrialTowerFloor: 11 }]),
];
