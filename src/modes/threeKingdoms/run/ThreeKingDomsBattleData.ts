import { ConfigModule } from '#framework/config/ConfigModule';
import { fraction } from '#framework/util/fraction';
import { RunData } from '#modes/lobby/run/RunData';
import { pb } from '#protocol/pb';
import type { ThreeKingDomsLevelData } from '../ThreeKingDomsLevelData';
import { ThreeKingdomsBuffItemData } from './buffs';

export const MonsterWarningLevel = { NORMAL: 0, MIDDLE: 1, HIGH: 2 } as const;
export type MonsterWarningLevel = (typeof MonsterWarningLevel)[keyof typeof MonsterWarningLevel];

/** The number of rounds in a block. Rounds are fetched and shown in blocks. */
export const BLOCK_SIZE = 5;

export interface Round {
  readonly info: pb.ThreeKingdomsRoundInfo;
  /** The seconds of the run at which waves arrive, ascending and without repeats. */
  readonly bornTimes: readonly number[];
  readonly hasBoss: boolean;
}

/** The data of one run on the battlefield. The map advances its clock, `currentGameTime`. */
export class ThreeKingDomsBattleData extends RunData<ThreeKingDomsLevelData> {
  /** 0 before the first round. */
  currentRound = 0;
  totalRound = 0;
  /** Seconds since the run's start, without pauses. */
  currentGameTime = 0;
  aliveMonsterCount = 0;
  /** Seconds that the game may stay in the background. */
  pauseTime = 0;
  overLimit = new pb.OverLimitInfo();
  /** The chosen buffs, in the order in which their groups were first chosen. */
  readonly currentBuffDatas: ThreeKingdomsBuffItemData[] = [];
  private readonly rounds = new Map<number, Round>();
  /** The second up to which `takeDueWaves` has returned the current round's waves. */
  private lastTakenSecond = -1;

  init(info: pb.ThreeKingdomsBattleInfo, level: ThreeKingDomsLevelData): void {
    this.begin(info, level);
    this.totalRound = info.TotalRound;
    this.updateMonsterRoundInfo(info.MonsterRoundInfo);
    this.pauseTime = ConfigModule.getConfigObj('ThreeKingdomsConst')?.PauseTime ?? 0;
    const row = ConfigModule.getConfigAry('ThreeKingdomsOverLimit')?.find(({ LevelIndex }) => LevelIndex === level.levelIndex);
    this.overLimit = row?.OverLimitInfo ?? level.overLimitData;
  }

  // --- rounds

  updateMonsterRoundInfo(infos: readonly pb.ThreeKingdomsRoundInfo[]): void {
    for (const info of infos) {
      const bornTimes = [...new Set(info.MonsterArea.map(wave => wave.MonsterBornTime))].sort((a, b) => a - b);
      const hasBoss = info.MonsterAttr.some(({ UnitType }) => UnitType === pb.MONSTER_UNIT_TYPE.MONSTER_UNIT_TYPE_BOSS);
      this.rounds.set(info.Round, { info, bornTimes, hasBoss });
    }
  }

  /** The current round; undefined until the server has sent it. */
  get round(): Round | undefined {
    return this.rounds.get(this.currentRound);
  }

  get nextRound(): Round | undefined {
    return this.isLastRound ? undefined : this.rounds.get(this.currentRound + 1);
  }

  get isLastRound(): boolean {
    return this.currentRound >= this.totalRound;
  }

  beginNextRound(): void {
    this.currentRound++;
    this.lastTakenSecond = -1;
  }

  /** Returns the current round's waves that are due. Each wave is returned once. */
  takeDueWaves(): pb.UnitAreaConfig[] {
    const after = this.lastTakenSecond;
    const until = this.currentGameTime;
    this.lastTakenSecond = until;
    const due = this.round?.info.MonsterArea.filter(({ MonsterBornTime }) => MonsterBornTime > after && MonsterBornTime <= until);
    return due?.flatMap(({ UnitArea }) => UnitArea ?? []) ?? [];
  }

  /** The rounds of the block that contains the next round. After the last round, those of the last block. */
  private blockRounds(): number[] {
    const block = Math.max(0, Math.floor(Math.min(this.currentRound, this.totalRound - 1) / BLOCK_SIZE));
    return Array.from({ length: BLOCK_SIZE }, (_, i) => block * BLOCK_SIZE + i + 1);
  }

  missingRounds(): number[] {
    return this.isLastRound ? [] : this.blockRounds().filter(round => round <= this.totalRound && !this.rounds.has(round));
  }

  isRoundExistBoss(round: number): boolean {
    return this.rounds.get(round)?.hasBoss ?? false;
  }
  getRoundBossAry(): boolean[] {
    return this.blockRounds().map(round => this.isRoundExistBoss(round));
  }

  /** The progress within the block, from 0 to 1. Each round has a fifth, which fills until the round begins. */
  getProgress(): number {
    if (this.isLastRound) return 1;
    const from = this.round?.bornTimes[0] ?? 0;
    const to = this.nextRound?.bornTimes[0];
    const approach = to === undefined ? 0 : fraction(this.currentGameTime - from, to - from, 0);
    return ((this.currentRound % BLOCK_SIZE) + approach) / BLOCK_SIZE;
  }

  // --- monsters

  countKill(isBoss: boolean): void {
    if (isBoss) this.currentStruckBossCount++;
    else this.currentStruckMonsterCount++;
    this.aliveMonsterCount--;
  }

  getMonsterOverWarningLevel(): MonsterWarningLevel {
    if (this.aliveMonsterCount >= this.overLimit.OverLimitCountHigh) return MonsterWarningLevel.HIGH;
    return this.aliveMonsterCount >= this.overLimit.OverLimitCountMid ? MonsterWarningLevel.MIDDLE : MonsterWarningLevel.NORMAL;
  }

  // --- buffs

  isNewBuff(group: number): boolean {
    return !this.currentBuffDatas.some(({ groupID }) => groupID === group);
  }

  /**
   * Adds a chosen buff. It replaces a lower level of the same group; a new group needs a free place. Returns undefined if the buff isn't
   * added.
   */
  chooseCurrentBuffData(item: pb.ThreeKingdomsBuffItem | null): ThreeKingdomsBuffItemData | undefined {
    if (!item || !this.currentLevelData) return undefined;
    const held = this.currentBuffDatas;
    const place = held.findIndex(({ groupID }) => groupID === item.GroupID);
    if (place < 0 ? held.length >= this.currentLevelData.maxBuffCount : held[place].buffLevel >= item.BuffLevel) return undefined;
    return (held[place < 0 ? held.length : place] = new ThreeKingdomsBuffItemData(item));
  }
}
