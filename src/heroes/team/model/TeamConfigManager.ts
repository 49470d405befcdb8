import { Singleton } from '#framework/base/Singleton';
import { ConfigModule, type ConfigRow } from '#framework/config/ConfigModule';
import { rowsBy } from './rowsBy';

type LevelRow = ConfigRow<'TeamLevel'>;
type TaskRow = ConfigRow<'TeamLevelBreakTask'>;

/** The tables of team levels, and of the breaks: tasks that must be done before the level can rise further. */
export class TeamConfigManager extends Singleton<TeamConfigManager>() {
  private readonly teamLevelConfigMap = new Map<number, LevelRow>();
  /** By hero level limit: the highest team level with that limit. */
  private readonly teamLevelMaxTeamConfigMap = new Map<number, LevelRow>();
  private readonly teamLevelBreakConfigMap = new Map<number, ConfigRow<'TeamLevelBreak'>>();
  private readonly teamLevelBreakTaskConfigMap = new Map<number, ReadonlyMap<number, TaskRow>>();

  initConfigs(): void {
    for (const row of ConfigModule.getConfigAry('TeamLevel') ?? []) {
      this.teamLevelConfigMap.set(row.Level, row);
      if (row.Level > (this.getTeamMaxHeroLevelConfig(row.MaxHeroLevel)?.Level ?? -1))
        this.teamLevelMaxTeamConfigMap.set(row.MaxHeroLevel, row);
    }
    for (const row of ConfigModule.getConfigAry('TeamLevelBreak') ?? []) this.teamLevelBreakConfigMap.set(row.BreakIndex, row);
    for (const [index, rows] of rowsBy('TeamLevelBreakTask', row => row.BreakIndex))
      this.teamLevelBreakTaskConfigMap.set(index, new Map(rows.map(row => [row.BreakTask?.TaskID ?? 0, row])));
  }

  getTeamLevelConfig(level: number): LevelRow | undefined {
    return this.teamLevelConfigMap.get(level);
  }
  /** The highest team level whose hero level limit is `heroLevel`. */
  getTeamMaxHeroLevelConfig(heroLevel: number): LevelRow | undefined {
    return this.teamLevelMaxTeamConfigMap.get(heroLevel);
  }
  /** The highest team level; 100 before the tables are loaded. */
  getTeamLevelConfigMaxLevel(): number {
    return this.teamLevelConfigMap.size || 100;
  }
  /** The highest team level that can be reached after a number of breaks. */
  getTeamMaxLevel(breakIndex: number): number {
    const last = this.getTeamLevelConfigMaxLevel();
    if (breakIndex > 0) return this.getTeamLevelBreakConfig(breakIndex)?.BreakRange?.Max || last;
    return Math.min(this.getTeamLevelBreakConfig(1)?.BreakRange?.Min || last, last);
  }
  /** The experience needed to rise from `level` to the next. */
  getTeamMaxExp(level: number): number | undefined {
    return this.getTeamLevelConfig(level)?.Exp;
  }
  getTeamLevelBreakConfig(breakIndex: number): ConfigRow<'TeamLevelBreak'> | undefined {
    return this.teamLevelBreakConfigMap.get(breakIndex);
  }
  /** The tasks of a break, by task id. */
  getTeamLevelBreakTaskConfig(breakIndex: number): ReadonlyMap<number, TaskRow> | undefined {
    return this.teamLevelBreakTaskConfigMap.get(breakIndex);
  }
}
