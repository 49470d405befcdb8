import { Singleton } from '#framework/base/Singleton';
import { ConfigModule, type ConfigRow } from '#framework/config/ConfigModule';
import { rowsBy } from './rowsBy';

type LevelRow = ConfigRow<'TeamLevel'>;
type TaskRow = ConfigRow<'TeamLevelBreakTask'>;

/** The tables of the team's levels and breaks. */
export class TeamConfigManager extends Singleton<TeamConfigManager>() {
  private readonly teamLevelConfigMap = new Map<number, LevelRow>();
  /** The last team level at which a given limit on the heroes' level applies, by that limit. */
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
  /** The last team level at which heroes are limited to `heroLevel`. */
  getTeamMaxHeroLevelConfig(heroLevel: number): LevelRow | undefined {
    return this.teamLevelMaxTeamConfigMap.get(heroLevel);
  }
  getTeamLevelConfigMaxLevel(): number {
    return this.teamLevelConfigMap.size || 100;
  }
  /** The highest team level that can be reached after a number of breaks. */
  getTeamMaxLevel(breakIndex: number): number {
    const last = this.getTeamLevelConfigMaxLevel();
    if (breakIndex > 0) return this.getTeamLevelBreakConfig(breakIndex)?.BreakRange?.Max || last;
    return Math.min(this.getTeamLevelBreakConfig(1)?.BreakRange?.Min || last, last);
  }
  /** The experience that a team level requires for the next one. */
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
