/*
 * Turns the server's description of a floor into placed units, unit counts and drops ready to be
 * handed out. The constructor places the units and indexes their attributes first, because the
 * counts and the sharing of loot read both. popDropLoots then uses up the prepared drops, one
 * monster at a time. Building an instance also registers the floor's loot ranges with the dungeon
 * centre module.
 */
import { UnitObjectPointPrefix } from '#battle/units/core/UnitConst';
import type { BaseMapManager } from '#map/BaseMapManager';
import { byUnitID, type Placements, placeOnMap } from '#modes/core/placements';
import { DungeonCenterModule } from '#modes/dungeons/DungeonCenterModule';
import { pb } from '#protocol/pb';
import { isOneOfAKind, sharesOf } from '../loot';

const { MONSTER_UNIT_TYPE_NORMAL, MONSTER_UNIT_TYPE_BOSS } = pb.MONSTER_UNIT_TYPE;

/** The loot of one monster, with an entry for each loot range. Ranges that drop nothing leave gaps. */
type MonsterDrops = (pb.Loot | undefined)[];

/** The layout of a floor: the placed units, the numbers of monsters and bosses, and the drops of each monster. */
export class DungeonConfigManager {
  readonly monsterCount: number;
  readonly bossCount: number;
  readonly monsters: Placements;
  readonly materials: Placements;
  readonly monsterAttrs: ReadonlyMap<number, pb.MonsterAttributeRow>;
  readonly materialAttrs: ReadonlyMap<number, pb.MaterialAttributeRow>;

  /**
   * By monster ID, one slot for each placed monster of that kind.
   */
  private readonly remainingDrops = new Map<number, MonsterDrops[]>();
  private readonly previews = new Map<number, pb.Reward>();

  constructor(map: BaseMapManager, floor: pb.DungeonFloorInfo) {
    this.monsters = placeOnMap(map, floor.MonsterArea, UnitObjectPointPrefix.Monster);
    this.materials = placeOnMap(map, floor.MaterialArea, UnitObjectPointPrefix.Material);
    this.monsterAttrs = byUnitID(floor.MonsterAttr);
    this.materialAttrs = byUnitID(floor.MaterialAttr);
    this.monsterCount = this.count(id => this.monsterAttrs.get(id)?.UnitType === MONSTER_UNIT_TYPE_NORMAL);
    this.bossCount = this.count(id => this.monsterAttrs.get(id)?.UnitType === MONSTER_UNIT_TYPE_BOSS);
    for (const entry of floor.DungeonLoots) this.assignDrops(entry);
  }

  /**
   * Removes what it returns, so call it once per kill. Gives undefined for a kind without loot, or
   * when all its slots are used up.
   */
  popDropLoots(unitID: number): MonsterDrops | undefined {
    return this.remainingDrops.get(unitID)?.pop();
  }

  getPreviewReward(propID: number): pb.Reward | undefined {
    return this.previews.get(propID);
  }

  private count(counts: (unitID: number) => boolean): number {
    // Adds up Count and not the entries, so two entries of 3 and 2 make 5.
    return [...this.monsters.values()].flat().reduce((sum, { UnitID, Count }) => (counts(UnitID) ? sum + Count : sum), 0);
  }

  private assignDrops({ MonsterID, LootDropRanges }: pb.DungeonLoot): void {
    const placed = this.count(id => id === MonsterID);
    // A kind that is not on the map gets no slots, and sharesOf would otherwise divide by zero.
    if (!placed) return;
    const slots = this.remainingDrops.get(MonsterID) ?? Array.from({ length: placed }, (): MonsterDrops => []);
    this.remainingDrops.set(MonsterID, slots);
    for (const [position, range] of LootDropRanges.entries()) {
      const { Loot: loot, PreviewReward } = range;
      if (!loot) continue;
      // An amount of 2 among 5 monsters gives slots 0 and 1 one each and leaves a gap at this
      // position in the other three. Slots are popped from the end, so those two are the last to
      // drop.
      for (const [slot, Value] of sharesOf(loot.Value, placed).entries())
        slots[slot][position] = Value ? new pb.Loot({ ...loot, Value }) : undefined;
      DungeonCenterModule.Instance.initLootPropMap(range);
      // Previews are kept only for equipment and runes, and are looked up by prop ID.
      if (PreviewReward && isOneOfAKind(loot.PropType)) this.previews.set(loot.PropID, PreviewReward);
    }
  }
}
