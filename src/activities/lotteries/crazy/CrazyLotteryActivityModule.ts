import { festivals } from '#activities/collection/festivals';
import { enterActivityModule } from '#activities/core/activityModules';
import { BaseActivityData } from '#activities/core/BaseActivityData';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { RewardManager } from '#items/rewards/RewardManager';
import { pb } from '#protocol/pb';
import { BaseLotteryModule, linkDots } from '../common/BaseLotteryModule';
import { CrazyLotteryInfoData } from './CrazyLotteryInfoData';

declare module '#framework/bus/Events' {
  interface Events {
    /** Sent when the player has closed the rewards of a claim. */
    [EventEnum.CRAZY_LOTTERY_GET_REWARD_END]: [];
  }
}

export class CrazyLotteryActivityData extends BaseActivityData {
  IsSkipAnim = false;
  private info: CrazyLotteryInfoData | undefined;

  /** The player's progress in the tower. A new activity starts with new progress. */
  get CrazyLotteryInfo(): CrazyLotteryInfoData {
    if (this.info?.ActivityID !== this.activityID) this.info = new CrazyLotteryInfoData(this.activityID);
    return this.info;
  }
  initMsg({ RoundInfo, RewardedIndexs }: pb.GetCrazyLotteryInfoRsp): void {
    this.CrazyLotteryInfo.initWithRoundInfo(RoundInfo);
    this.CrazyLotteryInfo.initRewardIndexs(RewardedIndexs);
  }
}

/** A lottery in which the player climbs a tower by drawn numbers, and claims rewards of the floor where he stops. */
export class CrazyLotteryActivityModule extends BaseLotteryModule<CrazyLotteryActivityModule>() {
  private readonly data = new CrazyLotteryActivityData();

  override get Data(): CrazyLotteryActivityData {
    return this.data;
  }
  override onLoginSuccess(): void {
    linkDots(festivals.crazyLottery, []);
  }
  override async getActivityDetail(): Promise<void> {
    const reply = await this.getActivityDetailReq();
    if (reply) this.data.initMsg(reply);
  }
  requestActivityDetailInfo(): Promise<void> {
    return this.getActivityDetail();
  }
  override getActivityDetailReq(): Promise<pb.GetCrazyLotteryInfoRsp | undefined> {
    return this.ask(new pb.GetCrazyLotteryInfoReq());
  }

  /** Draws a number. Resolves to the floors that the player rises or falls, or to 0 if the request failed. */
  async onCrazyLotteryPlayReq(ActivityID: number, IsFreePlay: boolean): Promise<number> {
    const reply = await this.draw(new pb.CrazyLotteryPlayReq({ ActivityID, IsFreePlay }));
    if (!reply) return 0;
    this.data.CrazyLotteryInfo.initWithRoundInfo(reply.RoundInfo);
    RewardManager.Instance.onProcessRewards(reply.CostRewards, { banDisplayView: true });
    return reply.DeltaFloor;
  }
  async onCrazyLotteryRewardReq(ActivityID: number, RewardIndexs: readonly number[]): Promise<void> {
    const { round } = this.data.CrazyLotteryInfo;
    const announce = () => EventManager.Instance.emit(EventEnum.CRAZY_LOTTERY_GET_REWARD_END);
    const reply = await this.move(new pb.CrazyLotteryRewardReq({ ActivityID, RewardIndexs: [...RewardIndexs] }));
    if (!reply) {
      // A new round means that the claim succeeded, though its reply was lost.
      if (round !== this.data.CrazyLotteryInfo.round) announce();
      return;
    }
    this.data.initMsg(reply);
    const show = this.keep(reply.Rewards, { closeCallback: announce });
    show();
  }
}
enterActivityModule(pb.ACTIVITY_TYPE.ACTIVITY_TYPE_CRAZY_LOTTERY, CrazyLotteryActivityModule);
