/*
 * Turns reports of game events into progress of the module's current tasks. Each report method
 * picks a task type and passes it to one of a few counting methods, which either set a value or
 * add to it. These go through `records`, and each record decides whether the report concerns it,
 * caps the progress at its target and ignores reports once finished. Subclasses with several tasks
 * override `records` and inherit the rest.
 */
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { Logger } from '#framework/log/Logger';
import { BaseModule } from '#net/BaseModule';
import { pb } from '#protocol/pb';
import { BaseTaskData, type DefeatedUnit } from './BaseTaskData';

const T = pb.TASK_TYPE;
const logger = new Logger('BaseTaskModule');

/** Creates a base class for a module with one current task: `class MainTaskModule extends BaseTaskModule<MainTaskModule>() {}`. */
export function BaseTaskModule<Self>() {
  // The class is created inside a function because a base class expression can't use the class's
  // own type parameters. Each call returns a separate class.
  abstract class BaseTaskModule extends BaseModule<Self>() {
    /** The current task. Subclasses may use a more specific record. */
    readonly data: BaseTaskData = new BaseTaskData();
    /**
     * Reused by `records`, so that reading it doesn't allocate.
     */
    private readonly currentRecord: BaseTaskData[] = [];

    /**
     * The type `this['data']` gives callers the more specific record that a subclass declares.
     */
    get Data(): this['data'] {
      return this.data;
    }
    /** The tasks that count progress. Read at every kill and pick-up, so the list must not be created anew each time. */
    protected get records(): readonly BaseTaskData[] {
      // Filled on each read, not in the constructor: a subclass's own `data` is assigned only
      // after this class's fields.
      this.currentRecord[0] = this.data;
      return this.currentRecord;
    }

    onLoginSuccess(_info: pb.UserGameInfo): unknown {
      return undefined;
    }
    onGameStart(): unknown {
      return undefined;
    }
    /** Listens to progress that isn't reported through `TaskCenterModule`: items, team level and purchases. Called once, at login. */
    onInit(): void {
      const events = EventManager.Instance;
      // A subclass that overrides `onInit` must call this one, or these three kinds of progress
      // aren't counted.
      events.on(EventEnum.PROP_COUNT_CHANGED_TASK, this.onPropChange, this);
      events.on(EventEnum.TEAM_LEVEL_CHANGED, this.onTeamLevel, this);
      events.on(EventEnum.DELIVERY_COMPLETE, this.onDelivery, this);
    }
    private onTeamLevel(level: number): void {
      this.updateTaskProgress(T.TASK_TYPE_TEAM_LEVEL, level);
    }
    private onDelivery({ PayAmount }: { readonly PayAmount?: unknown }): void {
      // The payload is untyped, so an amount such as the string '5' is logged and leaves the
      // progress as it was.
      if (typeof PayAmount === 'number') this.updateTaskProgress(T.TASK_TYPE_PURCHASE_TOTAL_AMOUNT, PayAmount);
      else logger.error(`PayAmount is not a number: ${PayAmount}`);
    }

    // --- counting

    updateTaskProgress(type: pb.TASK_TYPE, value: number): void {
      // Replaces the progress; 0 is ignored by the record. Reaching the target calls the record's
      // `onTaskFinish` within this loop.
      for (const record of this.records) if (record.TaskType === type) record.setProgress(value);
    }
    addTaskProgress(type: pb.TASK_TYPE, delta: number): void {
      // Adds without checking ids. At 3 of 5, a delta of 4 gives 5 and finishes the task.
      for (const record of this.records) if (record.TaskType === type) record.addProgress(delta);
    }
    updateSpecifyTaskProgress(type: pb.TASK_TYPE, id: number, amount: number): void {
      for (const record of this.records) record.updateSpecifyTask(type, id, amount);
    }
    /**
     * The default id 0 is for reports without a target. It matches tasks that have no parameters,
     * but not one that lists other ids.
     */
    updateSingleTask(type: pb.TASK_TYPE, id = 0): void {
      for (const record of this.records) record.updateSingleTask(type, id);
    }
    updateKillUnitTask(unit: DefeatedUnit): void {
      for (const record of this.records) record.updateKillUnitTask(unit);
    }
    onPropChange(prop: { getPropID(): number }, delta: number): void {
      const propID = prop.getPropID();
      // Records skip deltas of 0 or less, so spending items doesn't lower the progress.
      for (const record of this.records) record.onPropChange(propID, delta);
    }

    // --- reports from `TaskCenterModule`

    updatePubRecruit(heroID: number): void {
      this.updateSingleTask(T.TASK_TYPE_PUB_RECRUIT_HERO, heroID);
    }
    updateGetHeroClipCount(heroID: number, count: number): void {
      this.updateSpecifyTaskProgress(T.TASK_TYPE_HERO_CHIP_COUNT, heroID, count);
    }
    updateUpgradeHero(_hero: pb.BriefHeroInfo): void {
      this.updateSingleTask(T.TASK_TYPE_UPGRADE_HERO_TIMES);
    }
    /**
     * Counts nothing here; a subclass can override it.
     */
    updateUpgradeHeroAwake(_hero: pb.BriefHeroInfo): void {}
    updateUpgradeHeroStar(hero: pb.BriefHeroInfo): void {
      this.updateTaskProgress(T.TASK_TYPE_HERO_STAR, hero.Star);
    }
    updateUpgradeTrainingProgress(index: number, isAdvanced: boolean): void {
      this.updateTaskProgress(isAdvanced ? T.TASK_TYPE_UPGRADE_TRAINING_ADVANCED : T.TASK_TYPE_UPGRADE_TRAINING_NORMAL, index);
    }
    updateUpgradeTraining(index: number, isAdvanced: boolean): void {
      this.updateSingleTask(T.TASK_TYPE_UPGRADE_TEAM_TRAINING);
      // One upgrade serves two kinds of task: the line above counts upgrades, this one sets the
      // index reached.
      this.updateUpgradeTrainingProgress(index, isAdvanced);
    }
    updateNewHero(): void {
      // Adds to the number of heroes that `checkTaskStatus` sets for a task begun with heroes
      // already owned.
      this.updateSingleTask(T.TASK_TYPE_OWN_HERO_COUNT);
    }
    updateDaemonDraw(): void {
      this.updateSingleTask(T.TASK_TYPE_DAEMON_DRAW_TIMES);
    }
    updateDeployDaemon(): void {
      this.updateSingleTask(T.TASK_TYPE_EQUIP_DAEMON_COUNT);
    }
    updateArenaTimes(): void {
      this.updateSingleTask(T.TASK_TYPE_ARENA_JOIN_TIMES);
    }
    updateTrialTimes(): void {
      this.updateSingleTask(T.TASK_TYPE_CHALLENGE_TRIAL_TOWER);
    }
    updateDungeonTimes(): void {
      this.updateSingleTask(T.TASK_TYPE_CHALLENGE_DUNGEON);
    }
    unlockTeleportationCircle(unitID: number): void {
      // The unit's id is passed on, so a task that lists units counts only those.
      this.updateSingleTask(T.TASK_TYPE_UNLOCK_TELEPORTATION_CIRCLE, unitID);
    }
    upgradeGoddessTimes(): void {
      this.updateSingleTask(T.TASK_TYPE_GODDESS_UPGRADE_TIMES);
    }
    updateEquipRuneCount(): void {
      this.updateSingleTask(T.TASK_TYPE_EQUIP_RUNE_COUNT);
    }
    updateGoddessBlessingSummon(): void {
      this.updateSingleTask(T.TASK_TYPE_GODDESS_BLESSING_SUMMON);
    }
    updateHelpHero(unitID: number): void {
      this.updateSingleTask(T.TASK_TYPE_HELP_HERO, unitID);
    }
    updateCleanMisty(unitID: number): void {
      this.updateSingleTask(T.TASK_TYPE_CLEAN_MISTY, unitID);
    }
    updateBuildTelePortation(unitID: number): void {
      this.updateSingleTask(T.TASK_TYPE_BUILD_TELEPORTATION, unitID);
    }
    updateLeaveIsland(unitID: number): void {
      this.updateSingleTask(T.TASK_TYPE_LEAVE_NEWBIE_MAP, unitID);
    }
    updateUnlockBuilding(unitID: number): void {
      this.updateSingleTask(T.TASK_TYPE_UNLOCK_BUILDING, unitID);
    }
    updateTeamDefeat(): void {
      this.updateSingleTask(T.TASK_TYPE_TEAM_ACE);
    }
    updateEquipGridRefineTimes(): void {
      this.updateSingleTask(T.TASK_TYPE_EQUIP_REFINE_TIMES);
    }
    updateMainTask(taskID: number): void {
      // The task's id itself is the progress: with a target of 1005, id 1004 leaves the task open,
      // and 1005 or a higher id finishes it.
      this.updateTaskProgress(T.TASK_TYPE_FINISH_MAINTASK, taskID);
    }
    updateEnchantEquipTimes(): void {
      this.updateSingleTask(T.TASK_TYPE_ENCHANT_EQUIP_COUNT);
    }
    updateDismantleEquipNum(count: number): void {
      // One report can cover several items, so the whole count is added instead of 1.
      this.addTaskProgress(T.TASK_TYPE_DISMANTLE_EQUIP_NUM, count);
    }
  }
  return BaseTaskModule;
}

/** The type of any task module. */
export type TaskModule = InstanceType<ReturnType<typeof BaseTaskModule<unknown>>>;
