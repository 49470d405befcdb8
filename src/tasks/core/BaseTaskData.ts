import { BaseData, BaseDataProperty } from '#framework/base/BaseData';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { findService } from '#framework/services';
import { pb } from '#protocol/pb';

declare module '#framework/bus/Events' {
  interface Events {
    [EventEnum.BlueOreChange]: [];
  }
}

const { TASK_TYPE: T, MONSTER_UNIT_TYPE: Monster, FUNCTION_UNIT_TYPE: Unit, PROP_ID } = pb;

/** Columns shared by all task tables. */
export interface TaskRow {
  readonly TaskID: number;
  readonly TaskType: pb.TASK_TYPE;
  readonly TaskParams: readonly number[];
  readonly TargetValue: number;
}

/** The properties of a defeated unit that tasks check. */
export interface DefeatedUnit {
  readonly UnitID: number;
  readonly UnitType: number | undefined;
  isMonster(): boolean;
  isSummonMonster(): boolean;
}

const unitToUnlock = new Map<pb.TASK_TYPE, pb.FUNCTION_UNIT_TYPE>([
  [T.TASK_TYPE_HELP_HERO, Unit.FUNCTION_UNIT_TYPE_DEATH_HERO],
  [T.TASK_TYPE_CLEAN_MISTY, Unit.FUNCTION_UNIT_TYPE_MISTY],
  [T.TASK_TYPE_BUILD_TELEPORTATION, Unit.FUNCTION_UNIT_TYPE_TELEPORTATION],
  [T.TASK_TYPE_UNLOCK_TELEPORTATION_CIRCLE, Unit.FUNCTION_UNIT_TYPE_TELEPORTATION_CIRCLE],
]);

/** A task with the progress counted by the client. Rewards depend on the server's own count. */
export class BaseTaskData extends BaseData {
  readonly CurProgress = new BaseDataProperty(0);
  TaskID = 0;
  TaskType: pb.TASK_TYPE = T.TASK_TYPE_INIT;
  TaskParams: readonly number[] = [];
  TargetProgress = 0;
  /** The table's target value, for texts and conditions. */
  TaskValue = 0;
  /** Resource id of the monster to kill, for its icon. */
  TaskResID: string | null = null;
  isFinish = false;

  get IsTasking(): boolean {
    return this.TaskID !== 0;
  }

  /** Starts the task of a table row. Without a row, the record is emptied. */
  loadTaskConfig(row: TaskRow | null | undefined, progress = 0): void {
    if (!row) {
      this.TaskID = 0;
      this.CurProgress.Value = 0;
      return;
    }
    this.takeRow(row);
    this.isFinish = false;
    if (progress) this.setProgress(progress);
    else this.CurProgress.Value = 0;
  }
  protected takeRow(row: TaskRow): void {
    this.TaskID = row.TaskID;
    this.TaskType = row.TaskType;
    this.TaskParams = row.TaskParams;
    this.TargetProgress = this.TaskValue = row.TargetValue;
    const isHunt = row.TaskType === T.TASK_TYPE_KILL_APPOINTED_MONSTER;
    const monster = isHunt ? findService('UnitConfigManager')?.getMonsterAttrConfig(row.TaskParams[0]) : undefined;
    this.TaskResID = monster ? String(monster.ResID) : null;
  }

  /** Sets whether the task is finished, without calling `onTaskFinish`. */
  setFinish(isFinish: boolean): void {
    this.isFinish = isFinish;
    if (isFinish) this.CurProgress.Value = this.TargetProgress;
  }
  /** Sets the progress. 0 means "unknown" and is ignored. */
  setProgress(value: number | undefined): void {
    if (value) this.applyProgress(value);
  }
  addProgress(delta: number): void {
    this.applyProgress(this.CurProgress.Value + delta);
  }
  /** Called when the progress reaches the target. */
  onTaskFinish(): void {}

  /** Whether the id is among the task's parameters. Without parameters every id counts. */
  isTargetUnit(id: number): boolean {
    return this.TaskParams.length === 0 || this.TaskParams.includes(id);
  }

  /** Adds progress made before the task began. */
  checkTaskStatus(): void {
    if (this.isFinish) return;
    const [id] = this.TaskParams;
    const team = findService('TeamModule')?.Data;
    if (this.TaskType === T.TASK_TYPE_OWN_PROP_COUNT) this.setProgress(findService('PropModule')?.getConsumePropCount(id));
    else if (this.TaskType === T.TASK_TYPE_OWN_HERO_COUNT) this.setProgress(team?.OwnHeroAry.length);
    else if (this.TaskType === T.TASK_TYPE_TEAM_LEVEL) this.setProgress(team?.TeamLevel.Value);
    else if (this.isUnlockedOnMap(id)) this.addProgress(1);
  }

  onPropChange(propID: number, delta: number): void {
    if (delta <= 0) return;
    switch (this.TaskType) {
      case T.TASK_TYPE_OWN_PROP_COUNT:
        if (this.TaskParams.includes(propID)) this.addProgress(delta);
        break;
      case T.TASK_TYPE_GATHER_WOOD_MATERIAL:
        if (propID === PROP_ID.PROP_ID_WOOD) this.addProgress(delta);
        break;
      case T.TASK_TYPE_GATHER_MINE_MATERIAL:
        if (propID !== PROP_ID.PROP_ID_MINE) break;
        EventManager.Instance.emit(EventEnum.BlueOreChange);
        this.addProgress(delta);
    }
  }
  updateKillUnitTask(unit: DefeatedUnit): void {
    if (this.countsKillOf(unit) && unit.isMonster() && !unit.isSummonMonster()) this.addProgress(1);
  }
  /** Adds 1 to the progress if the task is of this type and the id is one of its targets. */
  updateSingleTask(type: pb.TASK_TYPE, id = 0): void {
    this.updateSpecifyTask(type, id, 1);
  }
  /** Adds `amount` to the progress if the task is of this type and the id is one of its targets. */
  updateSpecifyTask(type: pb.TASK_TYPE, id: number, amount: number): void {
    if (this.TaskType === type && this.isTargetUnit(id)) this.addProgress(amount);
  }

  private applyProgress(value: number): void {
    // An emptied record still has the type of its last task.
    if (this.isFinish || !this.IsTasking) return;
    const isReached = value >= this.TargetProgress;
    this.isFinish = isReached;
    this.CurProgress.Value = Math.min(value, this.TargetProgress);
    if (isReached) this.onTaskFinish();
  }

  private countsKillOf(unit: DefeatedUnit): boolean {
    switch (this.TaskType) {
      case T.TASK_TYPE_KILL_MONSTER:
        return true;
      case T.TASK_TYPE_KILL_NORMAL_MONSTER:
        return unit.UnitType === Monster.MONSTER_UNIT_TYPE_NORMAL;
      case T.TASK_TYPE_KILL_ELITE_MONSTER:
        return unit.UnitType === Monster.MONSTER_UNIT_TYPE_ELITE;
      case T.TASK_TYPE_KILL_BOSS_MONSTER:
        return unit.UnitType === Monster.MONSTER_UNIT_TYPE_BOSS;
      case T.TASK_TYPE_KILL_APPOINTED_MONSTER:
        return this.isTargetUnit(unit.UnitID);
      default:
        return false;
    }
  }

  private isUnlockedOnMap(unitID: number): boolean {
    const world = findService('GameMapManager')?.WorldMapManager;
    if (!world) return false;
    if (this.TaskType === T.TASK_TYPE_UNLOCK_BUILDING) return world.isBuildingUnlock(unitID);
    const kind = unitToUnlock.get(this.TaskType);
    return kind !== undefined && world.isFunctionUnlock(kind, unitID);
  }
}
