import { dungeonFloors, dungeonMonsterLevel, dungeonVein } from '#content/dungeons/dungeons';
import { guardStrength } from '#content/formulas';
import type { WorldMonster } from '#content/world';
import type { ConfigRow } from '#framework/config/ConfigModule';
import { isEquipment, isRune } from '#framework/util/propKinds';
import type { Plain } from '#protocol/message';
import { pb } from '#protocol/pb';
import { luckOf } from '../equipment/Armoury';
import { designFor } from '../equipment/drops';
import { itemTypeAt, positionOf, previewOf } from '../equipment/pieces';
import type { Player } from '../Player';
import { kindFor, runePreview } from '../runes/runes';
import { row } from '../tables';
import { modeMonster, placement, withMinions } from './monsters';

type Loot = Plain<pb.Loot>;
export type AnyDungeon = ConfigRow<'SummonDungeonList'> | ConfigRow<'ScrollDungeonList'>;

const { PROP_ID, MONSTER_UNIT_TYPE } = pb;
const RANDOM_LOOT_CHANCE = 0.4;
/** How far monsters wander. All of a floor's monsters must be killed, so they stay within the team's sight. */
const StrollRange = 40;
/** Loot from the normal monsters, divided equally among all floors. */
const spreadItems: readonly (number | undefined)[] = [PROP_ID.PROP_ID_COIN, PROP_ID.PROP_ID_MEAT];
/**
 * Loot that monsters don't drop: experience is given at the end, and the ore comes from the vein. All other loot comes from the leaders.
 */
export const undroppedItems: readonly (number | undefined)[] = [PROP_ID.PROP_ID_EXP, PROP_ID.PROP_ID_COLOR_MINE];

/** The player's latest run in either kind of dungeon. A lost run is never completed. */
export class DungeonRun {
  number = 0;
  token = '';
  floor = 0;
  /** Respawns on the current floor. */
  respawns = 0;
  /** The run's rewards. They are drawn at the start, so that the drops match them. */
  loots: Loot[] = [];
  /** The rewards that were given; null until the run is completed. */
  reward: Plain<pb.Reward> | null = null;
}

export const levelOf = (dungeon: AnyDungeon): number =>
  'DungeonLevel' in dungeon ? dungeon.DungeonLevel : (dungeon.DungeonLevelRange?.Max ?? 1);

export function drawLoots(player: Player, dungeon: AnyDungeon): Loot[] {
  const random = luckOf(player, 'dungeon', ++player.part(DungeonRun).number);
  return [...dungeon.CertainLoot, ...dungeon.RandomLoot.filter(() => random() < RANDOM_LOOT_CHANCE)].map(loot => {
    if (isRune(loot.PropType)) return { ...loot, PropID: kindFor(loot, random).PropID };
    if (!isEquipment(loot.PropType)) return { ...loot };
    const design = designFor(player, loot, random);
    return { ...loot, PropID: design.PropID, PropType: itemTypeAt(positionOf(design)) };
  });
}

function rangeOf(player: Player, Loot: Loot): Plain<pb.DungeonLootRange> {
  if (isRune(Loot.PropType ?? 0)) return { Loot, PreviewReward: { RunePropInfos: [runePreview(kindFor(Loot, Math.random))] } };
  if (!isEquipment(Loot.PropType ?? 0)) return { Loot };
  // The client reads `Count` as the owner of owned pieces, but as a count for drops.
  return { Loot, PreviewReward: { EquipmentPropInfos: [{ ...previewOf(designFor(player, Loot, Math.random)), Count: 1 }] } };
}

export function floorInfo(player: Player, dungeon: AnyDungeon): Plain<pb.DungeonFloorInfo> {
  const { floor, loots } = player.part(DungeonRun);
  const { map, packs, leader } = dungeonFloors[floor - 1];
  const level = dungeonMonsterLevel(levelOf(dungeon), dungeon.DungeonDifficulty);
  const guard = (monster: WorldMonster, own = {}) => {
    const { attack: Atk, hp: Hp } = guardStrength(level, monster.rank);
    return modeMonster(monster, level, { Atk, Hp, ...own });
  };
  const shares = loots
    .filter(loot => spreadItems.includes(loot.PropID))
    .map(loot => ({ ...loot, Value: Math.floor((loot.Value ?? 0) / dungeonFloors.length) }));
  const bonusLoots = loots
    .filter(loot => !spreadItems.includes(loot.PropID) && !undroppedItems.includes(loot.PropID))
    .filter((_, i) => i % dungeonFloors.length === floor - 1);
  return {
    FloorIndex: floor,
    MapID: map.id,
    MapStartPointID: 1,
    MapEndPointID: 2,
    MonsterArea: [placement(packs[0], 1, 4), placement(packs[1], 2, 3), placement(packs[1], 3, 3), placement(leader, 4)],
    MonsterAttr: withMinions(
      [...packs.map(monster => guard(monster, { StrollRange })), guard(leader, { UnitType: MONSTER_UNIT_TYPE.MONSTER_UNIT_TYPE_BOSS })],
      level,
    ),
    ...(floor === dungeonVein.floor && {
      MaterialArea: [placement(dungeonVein.material, 1)],
      MaterialAttr: [row('MaterialAttribute', { UnitID: dungeonVein.material.id })],
    }),
    DungeonLoots: [
      ...shares.map((share, i) => ({ MonsterID: packs[i].id, LootDropRanges: [{ Loot: share }] })),
      { MonsterID: leader.id, LootDropRanges: bonusLoots.map(loot => rangeOf(player, loot)) },
    ],
  };
}
