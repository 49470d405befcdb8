/*
 * Holds the team's level, the limits from its table row, and the state of the breaks that raise
 * the highest level. `initLevel` fills the level state from the server's team info; later,
 * `syncTeamLevel` moves the level and `setLevelBreakIndex` the number of breaks, and each
 * refreshes the limits that follow from it. The tasks of the coming break are rebuilt as a list by
 * `parseTaskInfo` and then completed singly through `setTaskCompleted`.
 */
import { BaseData, BaseDataProperty } from '#framework/base/BaseData';
import { EventManager } from '#framework/bus/EventManager';
import { ConfigModule, type ConfigRow } from '#framework/config/ConfigModule';
import { EventEnum } from '#framework/lists/EventEnum';
import { Logger } from '#framework/log/Logger';
import { PropMaxModule } from '#items/props/PropMaxModule';
import { PropModule } from '#items/props/PropModule';
import { AnalyticsService } from '#platform/analytics/AnalyticsService';
import { pb } from '#protocol/pb';
import { TeamConfigManager } from './TeamConfigManager';
import { TeamLevelBreakTaskItemData } from './TeamLevelBreakTaskItemData';

declare module '#framework/bus/Events' {
  interface Events {
    [EventEnum.TEAM_LEVEL_BREAK_TASK_STATUS_CHANGED]: [];
  }
}

const logger = new Logger('TeamData');

/** The team's level with the limits that depend on it, and the breaks that raise its maximum. */
export class TeamLevelData extends BaseData {
  readonly TeamLevel = new BaseDataProperty(0);
  teamConst: ConfigRow<'TeamConst'> = new pb.TeamConstRow();
  /** The highest team level before the next break. */
  MaxTeamLevel = 0;
  /** The most experience that the team can store before the next break. */
  MaxTeamExp = 0;
  /**
   * Seeded by `initLevel`, then overwritten with the bag's count in the `TeamExp` getter. Read it
   * through that getter, or the value may be stale.
   */
  private readonly exp = new BaseDataProperty(0);
  private lastLevel = 0;
  private levelRow: ConfigRow<'TeamLevel'> = new pb.TeamLevelRow();
  private breakIndex = 0;
  private breakTasks: TeamLevelBreakTaskItemData[] = [];

  protected initLevel({ Level, Exp, BreakIndex }: pb.RichTeamInfo): void {
    this.lastLevel = Level;
    this.exp.Value = Exp;
    this.setLevelBreakIndex(BreakIndex);
    this.initNextTeamLevel(Level);
    this.initTeamConst();
    // Assigned last, so that code which reacts to the level finds the limits and constants already
    // in place.
    this.TeamLevel.Value = Level;
  }
  initTeamConst(): void {
    // Takes the table's first row. If there is none, the present value stays, which at first is a
    // blank row.
    this.teamConst = ConfigModule.getConfigAry('TeamConst')?.[0] ?? this.teamConst;
  }
  /** Applies the limits of a team level. */
  initNextTeamLevel(level: number): void {
    const row = TeamConfigManager.Instance.getTeamLevelConfig(level);
    // A level without a row leaves the former row and limits in force.
    if (!row) return;
    this.levelRow = row;
    PropMaxModule.Instance.updateMax(row.MaxMeat, row.MaxWood, row.MaxMine);
  }
  syncTeamLevel(level: number): void {
    if (level === this.TeamLevel.Value) return;
    // Must be saved before `TeamLevel` changes, as the test for a rise compares with it. Going
    // from 10 to 12 stores 10 and emits the event once, with 12; going from 12 to 10 is reported
    // to analytics but emits nothing.
    this.lastLevel = this.TeamLevel.Value;
    this.initNextTeamLevel(level);
    this.TeamLevel.Value = level;
    AnalyticsService.Instance.onTeamLevelReport(String(level));
    if (level > this.lastLevel) EventManager.Instance.emit(EventEnum.TEAM_LEVEL_CHANGED, level);
  }

  /** The team's level before the last change. */
  getLastTeamLevel(): number {
    return this.lastLevel;
  }
  /** The team's experience. It is an item in the bag, so each read updates the property. */
  get TeamExp(): BaseDataProperty<number> {
    this.exp.Value = PropModule.Instance.getConsumePropCount(pb.PROP_ID.PROP_ID_EXP);
    return this.exp;
  }
  /** Experience needed for the next level. */
  get NextTeamLevelExp(): number {
    return this.levelRow.Exp;
  }
  get MaxHeroLevel(): number {
    return this.levelRow.MaxHeroLevel;
  }
  get MaxMeat(): number {
    return this.levelRow.MaxMeat;
  }
  get MaxWood(): number {
    return this.levelRow.MaxWood;
  }
  get MaxMine(): number {
    return this.levelRow.MaxMine;
  }
  get IsCounterattackUnlocked(): boolean {
    return this.TeamLevel.Value >= this.teamConst.CounterattackUnlockTeamLevel;
  }
  isCanLevelUp(): boolean {
    // Enough experience is not sufficient when a break is due at the maximum. If the next break
    // starts at 20 and `MaxTeamLevel` is 20, a team at 20 with the experience gets false, while
    // one at 19 with the experience gets true.
    return this.hasExpForNext() && !(this.isAbleToShowLevelBreak() && this.TeamLevel.Value === this.MaxTeamLevel);
  }
  /** The next team level that raises the heroes' level limit; undefined if there is none. */
  getNextCanUpgradeTeamLevel(): number | undefined {
    const tables = TeamConfigManager.Instance;
    const last = tables.getTeamMaxHeroLevelConfig(this.MaxHeroLevel);
    // If the row found for the current hero limit is that of level 14, this looks up level 15. A
    // miss in either lookup gives undefined.
    return last && tables.getTeamLevelConfig(last.Level + 1)?.Level;
  }
  private hasExpForNext(): boolean {
    return this.TeamExp.Value >= this.NextTeamLevelExp;
  }

  // --- breaks

  /** Number of breaks that the team has made. */
  getLevelBreakIndex(): number {
    return this.breakIndex;
  }
  setLevelBreakIndex(index: number): void {
    this.breakIndex = index;
    this.calcMaxTeamInfo();
  }
  calcMaxTeamInfo(): void {
    this.MaxTeamLevel = TeamConfigManager.Instance.getTeamMaxLevel(this.breakIndex);
    // The experience limit is looked up by the maximum level, so that level has to be computed
    // first. A missing entry becomes 0, which is passed on as the limit too.
    this.MaxTeamExp = TeamConfigManager.Instance.getTeamMaxExp(this.MaxTeamLevel) ?? 0;
    PropMaxModule.Instance.updateMaxTeamExp(this.MaxTeamExp);
  }
  /** Whether the next break is due. */
  isAbleToShowLevelBreak(): boolean {
    // The break after those already made. Without a row or range for it, the threshold is Infinity
    // and no break is due. With a `Min` of 20, level 19 is not due, level 20 is due once the
    // experience for the next level is there, and level 21 is due regardless.
    const from = this.getTeamLevelBreakConfig(this.breakIndex + 1)?.BreakRange?.Min ?? Infinity;
    const level = this.TeamLevel.Value;
    return level > from || (level === from && this.hasExpForNext());
  }
  /**
   * Without an argument, this gives the row of the last break made. For the coming one, pass the
   * number of breaks plus 1.
   */
  getTeamLevelBreakConfig(index = this.breakIndex): ConfigRow<'TeamLevelBreak'> | undefined {
    return TeamConfigManager.Instance.getTeamLevelBreakConfig(index);
  }
  getTeamLevelBreakTaskConfig(index: number): ReadonlyMap<number, ConfigRow<'TeamLevelBreakTask'>> | undefined {
    return TeamConfigManager.Instance.getTeamLevelBreakTaskConfig(index);
  }

  parseTaskInfo({ BreakInfo }: Pick<pb.GetTeamLevelBreakInfoRsp, 'BreakInfo'>): void {
    this.clearTaskItemDataList();
    if (!BreakInfo) return;
    // The tasks belong to the break after those made: a `BreakIndex` of 2 selects the rows of
    // break 3. The number comes from the response, and `breakIndex` is not updated here.
    const rows = this.getTeamLevelBreakTaskConfig(BreakInfo.BreakIndex + 1);
    for (const info of BreakInfo.TaskInfos) {
      const row = rows?.get(info.TaskID)?.BreakTask;
      if (!row) {
        logger.error(`task ${info.TaskID} has no row in TeamLevelBreakTask`);
        continue;
      }
      const task = new TeamLevelBreakTaskItemData();
      task.parse(info, row);
      this.breakTasks.push(task);
    }
  }
  clearTaskItemDataList(): void {
    this.breakTasks = [];
  }
  /**
   * Hands out the list itself, not a copy. Clearing assigns a new array, so a list fetched earlier
   * keeps its old tasks.
   */
  getTeamLevelBreakTaskItemDataList(): TeamLevelBreakTaskItemData[] {
    return this.breakTasks;
  }
  getTeamLevelBreakTaskItemData(taskID: number): TeamLevelBreakTaskItemData | undefined {
    return this.breakTasks.find(task => task.TaskID === taskID);
  }
  /** Marks a task as completed, after its reward has been claimed. */
  setTaskCompleted(taskID: number): void {
    const task = this.getTeamLevelBreakTaskItemData(taskID);
    if (!task) return;
    // The status decides `canClaim` and the finished flag decides `isAllTaskCompleted`. Both are
    // set before the event, so that listeners read a consistent task.
    task.setStatus(pb.AVAILABLE_TYPE.AVAILABLE_TYPE_COMPLETE);
    task.setFinish(true);
    EventManager.Instance.emit(EventEnum.TEAM_LEVEL_BREAK_TASK_STATUS_CHANGED);
  }
  /**
   * Also true for an empty list, thus before any tasks have been parsed or after a clear.
   */
  isAllTaskCompleted(): boolean {
    return this.breakTasks.every(task => task.isFinish);
  }
  hasUnClaimedRewardTask(): boolean {
    return this.breakTasks.some(task => task.canClaim());
  }
}
