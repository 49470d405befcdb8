import type { HeroData } from '#heroes/team/HeroData';
import { BossBattleData } from '#modes/boss/BossBattleData';
import { FightClock } from '#modes/boss/FightClock';
import { fightersOf } from '#modes/core/fightersOf';
import type { pb } from '#protocol/pb';
import type { GuildBossLevelData } from './GuildBossLevelData';

interface Round {
  readonly heroes: readonly HeroData[];
  readonly clock: FightClock;
}

/** A member's fight against the guild's boss. Each line-up fights one round, with its own time limit. */
export class GuildBossBattleData extends BossBattleData {
  MapToken = '';
  CurrentLevelData: GuildBossLevelData | undefined;
  RoundIndex = 0;
  private rounds: readonly Round[] = [];

  init(info: pb.GuildBossFightInfo, level: GuildBossLevelData): void {
    this.initFight(info);
    this.MapToken = info.MapToken;
    this.CurrentLevelData = level;
    this.RoundIndex = 0;
    this.rounds = info.HeroInfos.toSorted((a, b) => a.LineupIndex - b.LineupIndex).map(({ HeroInfos, BattleTime }) => ({
      heroes: fightersOf(HeroInfos),
      clock: new FightClock(BattleTime),
    }));
    this.skipEmptyRounds();
  }

  get clock(): FightClock {
    return this.rounds[this.RoundIndex]?.clock ?? new FightClock();
  }
  /** The number of rounds whose line-up has a hero. */
  get HasHeroRoundCount(): number {
    return this.rounds.filter(({ heroes }) => heroes.length).length;
  }
  /** Seconds spent in all finished rounds. */
  get TotalPassTime(): number {
    return this.rounds.reduce((sum, { clock }) => sum + clock.passed, 0);
  }

  getCurRoundHeroDataList(): readonly HeroData[] {
    return this.rounds[this.RoundIndex]?.heroes ?? [];
  }

  /** True if no later line-up has a hero. */
  isFinishedAllRound(): boolean {
    return !this.rounds.slice(this.RoundIndex + 1).some(({ heroes }) => heroes.length);
  }
  increaseRound(): void {
    this.RoundIndex++;
    this.skipEmptyRounds();
  }
  /** Skips line-ups without heroes. */
  private skipEmptyRounds(): void {
    while (!this.getCurRoundHeroDataList().length && !this.isFinishedAllRound()) this.RoundIndex++;
  }
}
