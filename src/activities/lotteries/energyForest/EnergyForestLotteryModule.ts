/*
 * Sends the requests of the energy forest lottery, writes the replies into one data object and
 * announces the results as events for the views. A draw takes the longest path: it notes the floor
 * before sending, brings the data up to date after the reply, and then emits an outcome that the
 * view can animate. Requests without a usable reply end early, leaving the data as it was and
 * emitting nothing.
 */
import { enterActivityModule } from '#activities/core/activityModules';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { PropModule } from '#items/props/PropModule';
import type { BasePropData } from '#items/records/BasePropData';
import { RewardManager } from '#items/rewards/RewardManager';
import type { BottomLine } from '#items/rewards/RewardOptions';
import { pb } from '#protocol/pb';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import { BaseLotteryModule, type Finish } from '../common/BaseLotteryModule';
import { EnergyForestLotteryData } from './EnergyForestLotteryData';

/**
 * Describes one draw against the floor on which it began. When it is emitted, the module's data
 * already holds the state after the draw.
 */
export interface ForestOutcome {
  /** The index of the floor on which the draw took place. */
  readonly levelIndex: number;
  readonly isNewRound: boolean;
  /**
   * Positions in the RewardInfos of that floor, as sent by the server.
   */
  readonly selectIndexList: readonly number[];
  /** The index of the reward on which the light stops. */
  readonly targetIndex: number;
  readonly isBigReward: boolean;
  /**
   * Handed to the view so that the loot is revealed after the animation.
   */
  readonly call: Finish;
}

declare module '#framework/bus/Events' {
  interface Events {
    [EventEnum.ENERGY_FOREST_LOTTERY_DATA_FRESH]: [];
    [EventEnum.ENERGY_FOREST_LOTTERY_FINISH]: [outcome: ForestOutcome];
    [EventEnum.ENERGY_FOREST_STAGE_CLAIM_FINISH]: [];
    [EventEnum.ENERGY_FOREST_DRAWED_FRESH]: [records: readonly pb.EnergyForestReward[]];
  }
}

/**
 * Chooses the reward on which the light stops: the first drawn grand reward, otherwise the last drawn reward. On the top floor, which has
 * no list of rewards, any draw wins the grand reward.
 */
function targetOf(rewards: readonly pb.EnergyForestReward[], drawn: readonly number[]) {
  // With drawn indexes 4, 1, 3 and a grand reward at 1, the light stops on 1; without a grand one
  // it stops on 3. Index 0 is a valid hit, so the next line tests for undefined and not for a
  // falsy value.
  const grand = rewards.length ? drawn.find(index => rewards[index]?.IsGrand) : 0;
  return { targetIndex: grand ?? drawn.at(-1) ?? 0, isBigReward: grand !== undefined };
}

/**
 * Uses only the first returned loot. If nothing was returned, the result is undefined and there is
 * no line to show.
 */
function refundLine({ ReturnLoots: [refund], LotteryCount }: pb.EnergyForestLotteryRsp): BottomLine | undefined {
  const desc = Formatter.formatText(languages.energy_forest_lottery_return_loot_tips, LotteryCount);
  return refund && { desc, propID: refund.PropID, iconNum: refund.Value, fly: true };
}

/** A lottery in which the player climbs a tree, up to a grand reward of his choice. */
export class EnergyForestLotteryModule extends BaseLotteryModule<EnergyForestLotteryModule>() {
  skipAnim = false;
  private readonly data = new EnergyForestLotteryData();

  override get Data(): EnergyForestLotteryData {
    return this.data;
  }

  override get dots(): readonly number[] {
    return [RedDotEnum.RED_DOT_TYPE_ACTIVITY_ENERGY_FOREST_LOTTERY];
  }

  getCost(isTen: boolean): BasePropData | null {
    return isTen ? this.data.tenCost : this.data.singleCost;
  }
  checkCostIsEnough(isTen: boolean): boolean {
    // A free draw covers a single draw only; ten draws are always checked against their price.
    if (!isTen && this.data.hasFreeTimes) return true;
    const cost = this.getCost(isTen);
    // Owning exactly the price is enough. A cost that is still null counts as not affordable.
    return !!cost && PropModule.Instance.getConsumePropCount(cost.getPropID()) >= cost.getPropCount();
  }
  checkRedDot(): void {
    const { hasFreeTimes, stageRewardInfos } = this.data;
    const isLit = hasFreeTimes || stageRewardInfos.some(stage => stage.Status === pb.AVAILABLE_TYPE.AVAILABLE_TYPE_ABLE);
    RedDotModule.Instance.setRedDotCount(RedDotEnum.RED_DOT_TYPE_ACTIVITY_ENERGY_FOREST_LOTTERY, Number(isLit));
  }

  async requestActivityDetailInfo(): Promise<void> {
    const reply = await this.ask(new pb.GetEnergyForestLotteryInfoReq());
    if (!reply?.LotteryInfo) return;
    this.data.initData(reply.LotteryInfo);
    EventManager.Instance.emit(EventEnum.ENERGY_FOREST_LOTTERY_DATA_FRESH);
  }
  async requestLottery(IsTenDraw: boolean): Promise<void> {
    const { data } = this;
    // Levels count from 1 and indexes from 0. Both this and the rewards are read before the
    // request, because the reply moves the level on and may replace the floors, while its indexes
    // refer to the old floor.
    const levelIndex = data.curLevel - 1;
    const rewards = data.levelInfos[levelIndex]?.RewardInfos ?? [];
    const reply = await this.draw(new pb.EnergyForestLotteryReq({ IsTenDraw }));
    if (!reply) return;
    const { RoundInfo, Indexs } = reply;
    // Must be compared before updateProgress stores the new round, or it would always be false.
    const isNewRound = !!RoundInfo?.CurRoundInfo && RoundInfo.CurRoundInfo.CurRound !== data.curRound;
    if (RoundInfo && isNewRound) {
      // Counts the win here, as this method takes no candidates from the reply. The view relies on
      // the count when it checks whether the chosen reward is used up.
      if (data.grandReward) data.grandReward.DrawnTimes++;
      data.updateLevelInfos(RoundInfo);
    }
    if (RoundInfo) data.updateProgress(RoundInfo);
    const call = this.keep(reply.Rewards, { displayBottomConfig: refundLine(reply) });
    this.checkRedDot();
    // Emitted last, so listeners find the data and the red dot already up to date.
    EventManager.Instance.emit(EventEnum.ENERGY_FOREST_LOTTERY_FINISH, {
      levelIndex,
      isNewRound,
      selectIndexList: Indexs,
      call,
      ...targetOf(rewards, Indexs),
    });
  }
  async requestFreeInfo(): Promise<void> {
    const reply = await this.ask(new pb.EnergyForestLotteryFreeRefreshReq());
    if (!reply) return;
    this.data.updateFreeInfo(reply);
    this.checkRedDot();
  }
  /**
   * Sends the marked index. The choice itself changes only with the reply, which also resets the
   * mark to the confirmed index.
   */
  async requestSelectCustom(): Promise<void> {
    const reply = await this.ask(new pb.ChooseEnergyForestGrandRewardReq({ Index: this.data.selectCustomIndex }));
    if (reply) this.data.setGrandRewardIndex(reply.GrandRewardInfo);
  }
  async requestClaimStageReward(StageID: number): Promise<void> {
    const reply = await this.move(new pb.GetEnergyForestStageRewardReq({ StageID }));
    if (!reply) return;
    // Replaces the whole list, including any states that the view has worked out in the meantime.
    // The red dot reads this list, so it is checked afterwards.
    this.data.stageRewardInfos = reply.StageRewardInfos;
    RewardManager.Instance.onProcessRewards(reply.Rewards);
    this.checkRedDot();
    EventManager.Instance.emit(EventEnum.ENERGY_FOREST_STAGE_CLAIM_FINISH);
  }
  /**
   * The records are passed on with the event and not stored, so a window has to be listening
   * before the reply arrives.
   */
  async requestDrawedReward(): Promise<void> {
    const reply = await this.ask(new pb.GetEnergyForestDrawedRewardInfoReq());
    if (reply) EventManager.Instance.emit(EventEnum.ENERGY_FOREST_DRAWED_FRESH, reply.RewardInfos);
  }
}
enterActivityModule(pb.ACTIVITY_TYPE.ACTIVITY_TYPE_ENERGY_FOREST_LOTTERY, EnergyForestLotteryModule);
