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

/** The fight that is going on, or the last one, as far as it is alike in every mode. One record serves all fights. */
export class ModeBattleData<Level extends ModeLevel = ModeLevel> {
  mapID = 0;
  mapToken = '';
  mapStartPointID = 0;
  currentLevelData: Level | undefined;
  startHeroDataList: readonly HeroData[] = [];
  currentStruckBossCount = 0;
  currentStruckMonsterCount = 0;
  /** When the fight started, by the game's clock; 0 before that. */
  startBattleTime = 0;
  /** When the fight ended, by the game's clock; 0 before that. */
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

  /** Ends the fight. Only the first call counts, so that a completion which has to be sent again doesn't lengthen the fight. */
  finishBattle(): void {
    this.endBattleTime ||= GameTime.getGameTime();
  }

  /** Seconds from the start to the end, or until now while the fight goes on. */
  getBattlePassTime(): number {
    return this.startBattleTime && Math.max(0, (this.endBattleTime || GameTime.getGameTime()) - this.startBattleTime);
  }
}
