import { EventModeData } from '#modes/lobby/EventModeModule';
import type { pb } from '#protocol/pb';
import { ThreeKingDomsBattleData } from './run/ThreeKingDomsBattleData';
import { ThreeKingDomsLevelData } from './ThreeKingDomsLevelData';

export class ThreeKingDomsActivityData extends EventModeData {
  /** The level that the player fights next. */
  readonly currentLevelData = new ThreeKingDomsLevelData();
  readonly currentBattleData = new ThreeKingDomsBattleData();
  /** True when no more runs can be started. */
  isClose = false;
  currentHistoryMaxScore = 0;
  /** 0 if the player isn't ranked. */
  currentRank = 0;
  /** True if the last level has been passed, as of the last request for the lobby. */
  isCrossedMaxLevel = false;
  /** The number of tickets that the player has spent. */
  historyAttackPropCount = 0;
  /** If not 0, the lobby marks the mode as a test. */
  testTag = 0;

  /** True if the next fight repeats the last level. */
  get isRepeating(): boolean {
    return this.isCrossedMaxLevel && this.currentLevelData.isRepeatFight;
  }

  initData(info: pb.ThreeKingdomsActivityInfo | null): void {
    if (!info) return;
    this.currentLevelData.init(info.CurLevelInfo);
    this.setTeam(info.AttackHeroUnitIDs, info.CurrentPowerValue);
    this.isClose = info.IsClose;
    this.currentHistoryMaxScore = info.HighestScore;
    this.currentRank = info.CurrentRankIndex;
    this.isCrossedMaxLevel = info.IsMax > 0;
    this.historyAttackPropCount = info.TotalChallengeTicket;
  }

  takeResult({ LevelInfo, HighestScore, CurrentRankIndex }: pb.CompleteThreeKingdomsRsp): void {
    this.currentLevelData.init(LevelInfo);
    this.currentHistoryMaxScore = Math.max(this.currentHistoryMaxScore, HighestScore);
    this.currentRank = CurrentRankIndex;
  }
}
