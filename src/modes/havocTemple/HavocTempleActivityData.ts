/*
 * Holds the state of the Havoc Temple mode: its levels, the current run and the highest open
 * level. Server messages are copied in through the `init` methods, `initData` and
 * `updateLevelData`; between them, `countKill` advances the run locally. The lobby's choice of
 * level combines both sides, comparing the run's level and boss count with `maxLevelIndex`.
 */
import { languages } from '#framework/text/languages';
import { EventModeData } from '#modes/lobby/EventModeModule';
import { ModeLevel } from '#modes/lobby/ModeLevel';
import { RunData } from '#modes/lobby/run/RunData';
import { UpHeroData } from '#modes/lobby/UpHeroData';
import type { pb } from '#protocol/pb';

export class HavocTempleLevelData extends ModeLevel {
  bossTotalCount = 0;
  monsterTotalCount = 0;
  loots: readonly pb.Loot[] = [];

  init(info: pb.HavocTempleLevelInfo): void {
    this.fill(
      info,
      info.HavocUpHeroInfos.map(hero => new UpHeroData(hero, languages.havoc_temple_up_hero_desc)),
    );
    this.bossTotalCount = info.BossTotalCount;
    this.monsterTotalCount = info.MonsterTotalCount;
    this.loots = info.Loots;
  }
}

export class HavocTempleBattleData extends RunData<HavocTempleLevelData> {
  monsterArea: readonly pb.UnitAreaConfig[] = [];
  monsterAttr: readonly pb.MonsterAttributeRow[] = [];
  mistConfigs: readonly pb.HavocTempleMist[] = [];
  bossTotalCount = 0;
  monsterTotalCount = 0;

  /**
   * The totals are passed in separately because they are not read from `info`. They have to be set
   * before kills are counted, as `countKill` uses them as its limits.
   */
  init(info: pb.HavocTempleBattleInfo, bossTotal: number, monsterTotal: number, level: HavocTempleLevelData | undefined): void {
    this.begin(info, level);
    this.monsterArea = info.MonsterArea;
    this.monsterAttr = info.MonsterAttr;
    this.mistConfigs = info.Mists;
    this.bossTotalCount = bossTotal;
    this.monsterTotalCount = monsterTotal;
  }

  /** Counts a kill. Neither count passes its total. */
  countKill(isBoss: boolean): void {
    // With 3 bosses in total, a count of 2 becomes 3, and a further call leaves it at 3.
    if (isBoss) this.currentStruckBossCount = Math.min(this.bossTotalCount, this.currentStruckBossCount + 1);
    else this.currentStruckMonsterCount = Math.min(this.monsterTotalCount, this.currentStruckMonsterCount + 1);
  }

  areAllBossKilled(): boolean {
    // A run with a boss total of 0 counts as done from the start.
    return this.currentStruckBossCount >= this.bossTotalCount;
  }
}

export class HavocTempleActivityData extends EventModeData {
  readonly currentBattleData = new HavocTempleBattleData();
  /** The highest open level; those below it are cleared. */
  maxLevelIndex = 0;
  private readonly levelDataMap = new Map<number, HavocTempleLevelData>();

  initData(info: pb.HavocTempleActivityInfo | null): void {
    if (!info) return;
    this.setTeam(info.AttackHeroUnitIDs, info.CurrentPowerValue);
    // Without level info the old index stays. Unlike `setMaxLevelIndex`, this takes the server's
    // value even if it is lower.
    this.maxLevelIndex = this.updateLevelData(info.MaxLevelInfo)?.levelIndex ?? this.maxLevelIndex;
  }

  /** Raises the highest open level. A lower index has no effect. */
  setMaxLevelIndex(index: number): void {
    this.maxLevelIndex = Math.max(this.maxLevelIndex, index);
  }

  /** Whether the level is cleared. */
  isCrossedLevel(index: number): boolean {
    // With level 5 as the highest open one, 4 is cleared and 5 is not.
    return index < this.maxLevelIndex;
  }

  getLevelDataWithIndex(index: number): HavocTempleLevelData | undefined {
    return this.levelDataMap.get(index);
  }

  updateLevelData(info: pb.HavocTempleLevelInfo | null): HavocTempleLevelData | undefined {
    if (!info) return undefined;
    // A known level is refilled rather than replaced, so references to it that others hold see the
    // new data.
    const level = this.levelDataMap.get(info.LevelIndex) ?? new HavocTempleLevelData();
    this.levelDataMap.set(info.LevelIndex, level);
    level.init(info);
    return level;
  }

  /**
   * The level that the lobby shows first: the last one fought. If winning it has opened the next level, or if it isn't open any more, the
   * highest open level.
   */
  getLobbyLevelIndex(): number {
    const fought = this.currentBattleData.getCurrentLevelIndex();
    // If level 4 was fought, all its bosses are dead and 5 is the highest open level, the win may
    // have opened 5, so 5 is shown.
    const hasOpenedNext = this.currentBattleData.areAllBossKilled() && fought === this.maxLevelIndex - 1;
    // With 5 as the highest, a finished replay of level 3 still shows 3. An index of 0 counts as
    // no fight and leads to 5.
    return fought && fought <= this.maxLevelIndex && !hasOpenedNext ? fought : this.maxLevelIndex;
  }
}
