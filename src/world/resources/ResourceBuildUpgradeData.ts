/*
 * Holds the last state that the server reported for one resource building and derives the rest
 * from it and the game clock. `setResourceBuildInfo` is the entry point: it replaces the state,
 * restarts both timers and updates the red dot. From then on, the interval announces changes of
 * the store and the timeout announces the end of an upgrade. Listeners get little more than the
 * building's id and read the values from this object.
 */
import { EventManager } from '#framework/bus/EventManager';
import { GameTime } from '#framework/clock/GameTime';
import type { ConfigRow } from '#framework/config/ConfigModule';
import { EventEnum } from '#framework/lists/EventEnum';
import { services } from '#framework/services';
import { PropModule } from '#items/props/PropModule';
import type { pb } from '#protocol/pb';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import { storedAt } from './production';

/**
 * Adds the argument lists of the two events to the bus's type, so that `emit` and its listeners
 * are checked against them.
 */
declare module '#framework/bus/Events' {
  interface Events {
    [EventEnum.RESOURCE_BUILDING_OUTPUT_CHANGED]: [buildingID: number, stored: number, limit: number];
    [EventEnum.RESOURCE_BUILDING_UPGRADE_STATE_CHANGED]: [buildingID: number];
  }
}

export type LevelRow = ConfigRow<'ResourceBuilding'>;

/** The red dot of each building, by unit id. */
export const ResourceBuildingRedDotType: ReadonlyMap<number, number> = new Map([
  [4000006, RedDotEnum.RED_DOT_TYPE_GOLD_MINE],
  [4000007, RedDotEnum.RED_DOT_TYPE_LOGGING_CAMP],
  [4000008, RedDotEnum.RED_DOT_TYPE_MINE],
]);

/** The state of a resource building. Its timers run in real time, even while the map is paused. */
export class ResourceBuildUpgradeData {
  readonly buildingID: number;
  /** The table's rows, by level. */
  readonly configs: ReadonlyMap<number, LevelRow>;
  readonly maxLevel: number;
  /** 0 until the first reply. */
  level = 0;
  /** Game time at which the store is full. */
  outputMaxTime = 0;
  /** Game time at which the upgrade ends; 0 if the last reply reported no upgrade. */
  levelUpEndTime = 0;
  /**
   * The amount last announced, so that a tick without a change sends no event.
   */
  private lastOutputCount = 0;
  private outputTimer: ReturnType<typeof setInterval> | undefined;
  private upgradeTimer: ReturnType<typeof setTimeout> | undefined;

  constructor(buildingID: number, rows: readonly LevelRow[]) {
    this.buildingID = buildingID;
    this.configs = new Map(rows.map(row => [row.Level, row]));
    // Needs at least one row: `Math.max` without arguments gives -Infinity.
    this.maxLevel = Math.max(...this.configs.keys());
  }

  get current(): LevelRow | undefined {
    return this.configs.get(this.level);
  }
  get next(): LevelRow | undefined {
    return this.configs.get(this.level + 1);
  }
  /** Seconds until the upgrade ends. */
  get upgradeSecondsLeft(): number {
    // Also 0 when there is no upgrade, so check `levelUpEndTime` to tell the two apart. With an
    // end at 1000, this gives 60 at time 940 and 0 at 1010.
    return Math.max(0, this.levelUpEndTime - GameTime.getGameTime());
  }
  getOutputPropID(): number {
    return this.current?.OutputPropID ?? 0;
  }
  /**
   * Computed from the time at which the store is full, not counted up, so it stays right however
   * late or seldom the timer ticks. Without a row for the level, both numbers are 0.
   */
  getOutputCount(): [stored: number, limit: number] {
    const row = this.current;
    return row ? [storedAt(GameTime.getGameTime(), this.outputMaxTime, row), row.OutputLimit] : [0, 0];
  }

  setResourceBuildInfo(info: pb.ResourceBuildingInfo | null): void {
    if (!info) return;
    // Must be read before the new state overwrites it, or the change of state below would go
    // unnoticed.
    const wasUpgrading = this.levelUpEndTime > 0;
    this.level = info.Level;
    this.outputMaxTime = info.OutputMaxTime;
    this.levelUpEndTime = info.LevelUpEndTime;
    // Makes the next tick announce the store again, unless it is empty.
    this.lastOutputCount = 0;
    this.updateRedDot();

    // Each reply may bring another level with another rate, so the old interval has to go;
    // otherwise both would run.
    clearInterval(this.outputTimer);
    const row = this.current;
    // One tick per produced item: 5 items in 60 seconds give 1000 * 60 / 5 = 12000 ms. The check
    // also prevents a division by zero.
    if (row?.OutputNum) this.outputTimer = setInterval(() => this.announceStore(), (1000 * row.OutputTime) / row.OutputNum);

    const isUpgrading = this.levelUpEndTime > 0;
    const emitState = () => EventManager.Instance.emit(EventEnum.RESOURCE_BUILDING_UPGRADE_STATE_CHANGED, this.buildingID);
    // A reply that only moves the end of a running upgrade sends no event, but the timeout below
    // is still set anew.
    if (isUpgrading !== wasUpgrading) emitState();
    clearTimeout(this.upgradeTimer);
    // One second late, so that the upgrade has ended on the server, too.
    if (isUpgrading) this.upgradeTimer = setTimeout(emitState, 1000 * (this.upgradeSecondsLeft + 1));
  }
  private announceStore(): void {
    const [stored, limit] = this.getOutputCount();
    if (stored !== this.lastOutputCount) {
      this.lastOutputCount = stored;
      EventManager.Instance.emit(EventEnum.RESOURCE_BUILDING_OUTPUT_CHANGED, this.buildingID, stored, limit);
    }
    // Done on each tick, even if the store hasn't changed.
    this.updateRedDot();
  }

  updateRedDot(): void {
    const redDot = ResourceBuildingRedDotType.get(this.buildingID);
    // Before the first reply, the dot is left as it is. Afterwards it is 1 if there is something
    // to claim or an upgrade can be started, else 0.
    if (redDot && this.level > 0) RedDotModule.Instance.setRedDotCount(redDot, this.getOutputCount()[0] > 0 || this.canUpgrade() ? 1 : 0);
  }
  /**
   * Also false at the highest level, where there is no next row. Callers that must tell the two
   * cases apart have to look at `next`.
   */
  get hasTeamLevelForNext(): boolean {
    return !!this.next && services.TeamModule.Data.TeamLevel.Value >= this.next.TeamLevel;
  }
  private canUpgrade(): boolean {
    return this.levelUpEndTime <= 0 && this.hasTeamLevelForNext && PropModule.Instance.isCostsEnough(this.next?.UpgradeCost);
  }
}
