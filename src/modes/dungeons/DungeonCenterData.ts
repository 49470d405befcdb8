/*
 * Holds the summon portal's state and the tables of summon and scroll dungeons, and answers which
 * dungeons are open or completed. The tables are loaded once by loadDungeonConfig, while replies
 * arrive through setSummonPortalBuildingInfo, which stores the progress by difficulty and then
 * announces the update. Both new progress and a changed scroll count lead to checkRedDot, which
 * decides whether the portal's red dot is lit.
 */
import { BaseData } from '#framework/base/BaseData';
import { EventManager } from '#framework/bus/EventManager';
import { ConfigModule, type ConfigRow } from '#framework/config/ConfigModule';
import { ConfigTables } from '#framework/lists/ConfigTables';
import { EventEnum } from '#framework/lists/EventEnum';
import { PropModule } from '#items/props/PropModule';
import type { BasePropData } from '#items/records/BasePropData';
import { pb } from '#protocol/pb';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { RedDotModule } from '#ui/redDot/RedDotModule';

declare module '#framework/bus/Events' {
  interface Events {
    /**
     * The empty list means that the event carries no values; listeners read the new state from the
     * data object.
     */
    [EventEnum.SUMMON_PORTAL_DATA_UPDATE]: [];
  }
}

export type SummonRow = ConfigRow<'SummonDungeonList'>;
export type ScrollRow = ConfigRow<'ScrollDungeonList'>;
export type DungeonRow = SummonRow | ScrollRow;
export type Difficulty = pb.DUNGEON_DIFFICULTY_TYPE;

/**
 * A row without a level range counts as level 0 at both ends.
 */
const lowest = (row: SummonRow): number => row.DungeonLevelRange?.Min ?? 0;
const highest = (row: SummonRow): number => row.DungeonLevelRange?.Max ?? 0;

/** The index of the highest dungeon that can be played in a difficulty; -1 when none is open. */
export function highestOpenDungeon(dungeons: readonly SummonRow[], unlock: pb.UnlockDungeonItem | undefined): number {
  if (!unlock || unlock.MaxDungeonLevel <= 0) return -1;
  // Relies on the rows being sorted by level. A dungeon counts as passed only when its highest
  // level is.
  const passed = dungeons.findLastIndex(dungeon => highest(dungeon) <= unlock.MaxPassLevel);
  // With nothing passed yet, the first dungeon is the one to play.
  if (unlock.MaxPassLevel <= 0 || passed < 0) return 0;
  const next = dungeons[passed + 1];
  // Take dungeons of levels 1-10, 11-20 and 21-30 with level 20 passed, so passed is 1. If
  // MaxDungeonLevel is 25, the third is open and the result is 2; if it is 20, the result stays 1.
  return next && unlock.MaxDungeonLevel >= lowest(next) ? passed + 1 : passed;
}

/** The summon portal, and the tables of both kinds of dungeon. */
export class DungeonCenterData extends BaseData {
  buildingID = 0;
  /** 0 until the first reply. */
  buildingLevel = 0;
  /** 0 while no upgrade runs. */
  levelUpEndTime = 0;
  summonBuildingCfgMap: ReadonlyMap<number, ConfigRow<'SummonPortalBuilding'>> = new Map();
  scrollDungeonCfgs: readonly ScrollRow[] = [];

  /** Sorted by level, from the lowest up. */
  private summonDungeonCfgs: readonly SummonRow[] = [];
  /**
   * Filled from replies only. A difficulty without an entry has no open dungeon.
   */
  private readonly unlocks = new Map<Difficulty, pb.UnlockDungeonItem>();

  loadDungeonConfig(): void {
    const tables = ConfigModule.Instance;
    const levels = tables.getConfigAry(ConfigTables.SummonPortalBuilding) ?? [];
    // Taken from the first row, so the table is expected to describe a single building. An empty
    // table leaves 0.
    this.buildingID = levels[0]?.BuildingID ?? 0;
    this.summonBuildingCfgMap = new Map(levels.map(row => [row.Level, row]));
    // Sorted into a new array, which leaves the config table's own order alone. The search in
    // highestOpenDungeon depends on this order.
    this.summonDungeonCfgs = (tables.getConfigAry(ConfigTables.SummonDungeonList) ?? []).toSorted((a, b) => lowest(a) - lowest(b));
    this.scrollDungeonCfgs = tables.getConfigAry(ConfigTables.ScrollDungeonList) ?? [];
    EventManager.Instance.on(EventEnum.PROP_COUNT_CHANGED, this.onPropCountChanged, this);
  }

  setSummonPortalBuildingInfo(info: pb.SummonPortalBuildingInfo | null | undefined): void {
    if (!info) return;
    this.buildingLevel = info.BuildingLevel;
    this.levelUpEndTime = info.LevelUpEndTime;
    // Entries are merged in, so a difficulty that the reply doesn't mention keeps its earlier
    // progress.
    for (const item of info.UnlockDungeonItems) this.unlocks.set(item.DungeonDifficulty, item);
    if (info.UnlockDungeonItems.length) this.checkRedDot();
    // Emitted last, so that listeners find all fields already updated.
    EventManager.Instance.emit(EventEnum.SUMMON_PORTAL_DATA_UPDATE);
  }

  /** The index of the highest dungeon that is open in a difficulty; -1 if none is. */
  getUnlockedSummonDungeonIndex(difficulty: Difficulty): number {
    return highestOpenDungeon(this.dungeonsOf(difficulty), this.unlocks.get(difficulty));
  }

  getSweepInfo(difficulty: Difficulty): pb.DungeonSweepInfo | undefined {
    return this.unlocks.get(difficulty)?.SweepInfo ?? undefined;
  }

  isSummonDungeonCompleted(dungeonID: number): boolean {
    const row = this.getSummonDungeonListByID(dungeonID);
    const unlock = row && this.unlocks.get(row.DungeonDifficulty);
    // The whole range must be passed: with levels 11-20, a MaxPassLevel of 19 isn't enough. An
    // unknown dungeon or difficulty gives false.
    return !!unlock && unlock.MaxPassLevel >= highest(row);
  }

  getSummonDungeonCfgCount(difficulty: Difficulty): number {
    return this.dungeonsOf(difficulty).length;
  }

  /** Returns one row of the table `SummonDungeonList`. Within a difficulty, the rows are sorted by level. */
  getSummonDungeonList(difficulty: Difficulty, index: number): SummonRow | undefined {
    return this.dungeonsOf(difficulty)[index];
  }

  /** Returns one row of the table `SummonDungeonList`. */
  getSummonDungeonListByID(dungeonID: number): SummonRow | undefined {
    return this.summonDungeonCfgs.find(row => row.DungeonID === dungeonID);
  }

  /**
   * Handed to some() as a bare function in checkRedDot, so it must not use this.
   */
  hasScroll({ PropID }: ScrollRow): boolean {
    return PropModule.Instance.getConsumePropCount(PropID) > 0;
  }

  private dungeonsOf(difficulty: Difficulty): SummonRow[] {
    return this.summonDungeonCfgs.filter(row => row.DungeonDifficulty === difficulty);
  }

  private onPropCountChanged(prop: BasePropData): void {
    if (prop.getPropType() === pb.PROP_TYPE.PROP_TYPE_CONSUME_DUNGEON_SCROLL) this.checkRedDot();
  }

  private checkRedDot(): void {
    // Lit by any scroll in stock, or by any difficulty with an unlocked level still to pass. The
    // count is only ever 1 or 0, not the number of things waiting.
    const isWaiting =
      this.scrollDungeonCfgs.some(this.hasScroll) || [...this.unlocks.values()].some(one => one.MaxPassLevel < one.MaxDungeonLevel);
    RedDotModule.Instance.setRedDotCount(RedDotEnum.RED_DOT_TYPE_SUMMON_PORTAL, isWaiting ? 1 : 0);
  }
}
