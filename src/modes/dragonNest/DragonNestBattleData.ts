import type { HeroData } from '#heroes/team/HeroData';
import { BossBattleData } from '#modes/boss/BossBattleData';
import { FightClock } from '#modes/boss/FightClock';
import { fightersOf } from '#modes/core/fightersOf';
import type { pb } from '#protocol/pb';
import type { DragonNestLevelData } from './DragonNestLevelData';

/** The fight that is going on, or the last one. */
export class DragonNestBattleData extends BossBattleData {
  clock = new FightClock();
  startHeroDataList: readonly HeroData[] = [];
  private level: DragonNestLevelData | undefined;

  init(info: pb.DragonNestBattleInfo, level: DragonNestLevelData): this {
    this.initFight(info);
    this.level = level;
    this.startHeroDataList = fightersOf(info.SelfHeroInfos);
    this.clock = new FightClock(info.BattleTime);
    return this;
  }
  reset(): void {
    Object.assign(this, new DragonNestBattleData());
  }

  get mapID(): number {
    return this.MapID;
  }
  /** Empty, since the server sends no token for this mode. */
  getMapToken(): string {
    return '';
  }
  getCurrentLevelData(): DragonNestLevelData | undefined {
    return this.level;
  }
  getCurrentLevelIndex(): number {
    return this.level?.levelIndex ?? 0;
  }
  /** The fight's duration in seconds; 0 until it has ended. */
  getBattlePassTime(): number {
    return this.clock.passed;
  }
  isWin(): boolean {
    return this.struckBossCount > 0;
  }
}
