import { BaseActivityData } from '#activities/core/BaseActivityData';
import { EventManager } from '#framework/bus/EventManager';
import { GameTime } from '#framework/clock/GameTime';
import { EventEnum } from '#framework/lists/EventEnum';
import type { BasePropData } from '#items/records/BasePropData';
import type { pb } from '#protocol/pb';
import { firstOf } from '../common/loots';

declare module '#framework/bus/Events' {
  interface Events {
    [EventEnum.ENERGY_FOREST_LOTTERY_ROUND_CHANGE]: [];
    [EventEnum.ENERGY_FOREST_LOTTERY_LEVEL_CHANGE]: [former: number];
    [EventEnum.ENERGY_FOREST_LOTTERY_FREE_INFO_CHANGE]: [];
    [EventEnum.ENERGY_FOREST_LOTTERY_CUSTOM_SELECT_FINISH]: [];
    [EventEnum.ENERGY_FOREST_CUSTOM_SELECT_INDEX]: [index: number];
  }
}

type FreeInfo = Pick<pb.EnergyForestPrices, 'FreeTimes' | 'FreeRefreshTime'>;

export class EnergyForestLotteryData extends BaseActivityData {
  tenCost: BasePropData | null = null;
  singleCost: BasePropData | null = null;
  stageRewardInfos: readonly pb.EnergyForestStage[] = [];
  /** The floors from the lowest to the highest. The last one belongs to the grand reward. */
  levelInfos: readonly pb.EnergyForestLevel[] = [];
  grandRewardList: readonly pb.EnergyForestCandidate[] = [];
  /** The index of the chosen grand reward; -1 for none. */
  grandRewardIndex = -1;
  /** The time of the next free draw; -1 if there is none. */
  nextFreeTime = 0;
  hasFreeTimes = false;
  /** True once the last round is over. */
  isMaxRound = false;
  private round = 1;
  private level = 1;
  private marked = -1;

  get curRound(): number {
    return this.round;
  }
  set curRound(round: number) {
    if (round === this.round) return;
    this.round = round;
    EventManager.Instance.emit(EventEnum.ENERGY_FOREST_LOTTERY_ROUND_CHANGE);
  }
  /** The current floor, from 1. */
  get curLevel(): number {
    return this.level;
  }
  set curLevel(level: number) {
    const former = this.level;
    this.level = level;
    if (level !== former) EventManager.Instance.emit(EventEnum.ENERGY_FOREST_LOTTERY_LEVEL_CHANGE, former);
  }
  /** The index of the grand reward that is marked in the selection window but not confirmed yet; -1 for none. */
  get selectCustomIndex(): number {
    return this.marked;
  }
  set selectCustomIndex(index: number) {
    this.marked = index;
    EventManager.Instance.emit(EventEnum.ENERGY_FOREST_CUSTOM_SELECT_INDEX, index);
  }
  get grandReward(): pb.EnergyForestCandidate | undefined {
    return this.grandRewardList[this.grandRewardIndex];
  }

  initData({ RoundInfo, StageRewardInfos, GrandRewardInfo }: pb.EnergyForestLotteryInfo): void {
    this.stageRewardInfos = StageRewardInfos;
    if (RoundInfo) {
      this.updateLevelInfos(RoundInfo);
      this.updateProgress(RoundInfo);
    }
    this.setGrandRewardIndex(GrandRewardInfo);
  }
  /** Updates the data that only changes with a new round. */
  updateLevelInfos({ LevelInfos, CurRoundInfo }: pb.EnergyForestRoundInfo): void {
    this.levelInfos = LevelInfos.toSorted((a, b) => a.Level - b.Level);
    this.isMaxRound = !!CurRoundInfo?.IsMax;
  }
  /** Updates the data that changes with each draw. */
  updateProgress({ CurRoundInfo, ConsumeInfo }: pb.EnergyForestRoundInfo): void {
    if (CurRoundInfo) {
      this.curRound = CurRoundInfo.CurRound;
      this.curLevel = CurRoundInfo.CurLevel;
    }
    if (ConsumeInfo) this.updateConsumeInfo(ConsumeInfo);
  }
  updateConsumeInfo(prices: pb.EnergyForestPrices): void {
    this.tenCost = firstOf(prices.TenDrawCost);
    this.singleCost = firstOf(prices.SingleDrawCost);
    this.applyFreeInfo(prices);
  }
  updateFreeInfo(info: FreeInfo): void {
    this.applyFreeInfo(info);
    EventManager.Instance.emit(EventEnum.ENERGY_FOREST_LOTTERY_FREE_INFO_CHANGE);
  }
  /** Updates the grand rewards and the choice. Without an `info`, only the choice is cleared. */
  setGrandRewardIndex(info: pb.EnergyForestGrandRewardInfo | null | undefined): void {
    if (info) this.grandRewardList = info.GrandReward;
    this.selectCustomIndex = this.grandRewardIndex = info?.ChooseIndex ?? -1;
    EventManager.Instance.emit(EventEnum.ENERGY_FOREST_LOTTERY_CUSTOM_SELECT_FINISH);
  }

  private applyFreeInfo({ FreeTimes, FreeRefreshTime }: FreeInfo): void {
    this.hasFreeTimes = FreeTimes > 0;
    this.nextFreeTime = !this.hasFreeTimes && FreeRefreshTime < GameTime.getGameTime() ? -1 : FreeRefreshTime;
  }
}

export const isUsedUp = ({ DrawnTimes, TotalDrawnTimes }: pb.EnergyForestCandidate): boolean => DrawnTimes >= TotalDrawnTimes;
