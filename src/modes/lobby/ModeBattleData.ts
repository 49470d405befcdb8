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

/** What every mode knows of the fight that is under way, or was the last. One record serves all fights. */
export class ModeBattleData<Level extends ModeLevel = ModeLevel> {
  mapID = 0;
  mapToken = '';
  mapStartPointID = 0;
  currentLevelData: Level | undefined;
  startHeroDataList: readonly HeroData[] = [];
  currentStruckBossCount = 0;
  currentStruckMonsterCount = 0;
  /** Game seconds; 0 before the start, and before the end. */
  startBattleTime = 0;
  endBattleTime = 0;

  /** To what a new record of its class holds. */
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

  /** The first end holds: a completion that has to be sent again doesn't lengthen the fight. */
  finishBattle(): void {
    this.endBattleTime ||= GameTime.getGameTime();
  }

  /** Until the end, or until now while there is none. */
  getBattlePassTime(): number {
    return this.startBattleTime && Math.max(0, (this.endBattleTime || GameTime.getGameTime()) - this.startBattleTime);
  }
}
