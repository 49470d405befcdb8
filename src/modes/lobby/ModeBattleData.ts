import { GameTime } from '#framework/clock/GameTime';
import type { HeroData } from '#heroes/team/HeroData';
import { fightersOf } from '#modes/core/fightersOf';
import type { pb } from '#protocol/pb';
import type { ModeLevel } from './ModeLevel';

export interface BattleInfo {
  readonly MapID: number;
  readonly MapToken?: string;
  readonly MapStartPointID: number;
  readonly SelfHeroInfos: readonly pb.RichHeroInfo[];
}

/** The current or last fight of a mode. The same record is reused for every fight. */
export class ModeBattleData<Level extends ModeLevel = ModeLevel> {
  mapID = 0;
  mapToken = '';
  mapStartPointID = 0;
  currentLevelData: Level | undefined;
  startHeroDataList: readonly HeroData[] = [];
  /** Bosses killed in this fight. */
  currentStruckBossCount = 0;
  currentStruckMonsterCount = 0;
  /** Game time at which the fight started; 0 before that. */
  startBattleTime = 0;
  /** Game time at which the fight ended; 0 before that. */
  endBattleTime = 0;

  /** Sets all fields to those of a new record. */
  reset(): void {
    Object.assign(this, new (this.constructor as new () => this)());
  }

  protected begin(info: BattleInfo, level: Level | undefined): void {
    this.reset();
    this.mapID = info.MapID;
    this.mapToken = info.MapToken ?? '';
    this.mapStartPointID = info.MapStartPointID;
    this.currentLevelData = level;
    this.startHeroDataList = fightersOf(info.SelfHeroInfos);
  }

  getCurrentLevelData(): Level | undefined {
    return this.currentLevelData;
  }

  /** 0 after a reset. */
  getCurrentLevelIndex(): number {
    return this.currentLevelData?.levelIndex ?? 0;
  }

  getMapToken(): string {
    return this.mapToken;
  }

  startBattle(): void {
    this.startBattleTime = GameTime.getGameTime();
  }

  /** Ends the fight. Only the first call counts, so that a repeated report has the same duration. */
  finishBattle(): void {
    this.endBattleTime ||= GameTime.getGameTime();
  }

  /** Seconds from the start to the end, or until now while the fight goes on. */
  getBattlePassTime(): number {
    return this.startBattleTime && Math.max(0, (this.endBattleTime || GameTime.getGameTime()) - this.startBattleTime);
  }
}
