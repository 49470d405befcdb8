/*
 * Sends the wish wheel's requests and passes the replies on as events. An info reply is stored
 * before it is announced, so listeners can read `Data` at once. A draw runs through
 * `requestLottery`, which picks the stopping slot and gives listeners the reply along with a
 * callback for the end of the animation. The replies for the leader list, the ranking and likes
 * aren't stored here and reach the views only through their events.
 */
import { festivals } from '#activities/collection/festivals';
import { enterActivityModule } from '#activities/core/activityModules';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import type { BasePropData } from '#items/records/BasePropData';
import { RewardManager } from '#items/rewards/RewardManager';
import type { RewardOptions } from '#items/rewards/RewardOptions';
import { pb } from '#protocol/pb';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { ViewForms } from '#ui/lists/ViewForms';
import { GameUIManager } from '#ui/views/GameUIManager';
import { BaseLotteryModule, type Finish, linkDots } from '../common/BaseLotteryModule';
import { ActivityQiXiData } from './ActivityQiXiData';
import { ActivityQiXiHelpTool } from './ActivityQiXiHelpTool';

declare module '#framework/bus/Events' {
  interface Events {
    [EventEnum.QIXI_DATA_FRESH]: [reply: pb.GetWishLotteryInfoRsp];
    /** Sent after a successful draw. `pointer` is the slot at which the wheel stops, from 1. */
    [EventEnum.QIXI_LOTTERY_FRESH]: [reply: pb.WishLotteryPlayRsp, pointer: number, finish: Finish];
    /**
     * Sent when a draw returns null. The wheel view then closes the mask that it opened before the
     * request.
     */
    [EventEnum.QIXI_LOTTERY_ERROR]: [];
    [EventEnum.QIXI_LEADER_DATA_FRESH]: [reply: pb.GetWishLotteryRoundsInfoRsp];
    [EventEnum.QIXI_RANK_DATA_FRESH]: [reply: pb.GetWishLotteryLuckRankRsp];
    /**
     * The request is sent along because like buttons compare its role, round and date with their
     * own entry.
     */
    [EventEnum.QIXI_LIKE_FRESH]: [reply: pb.WishLotteryLikeRsp, request: pb.WishLotteryLikeReq];
  }
}

/** A wheel with several rounds a day. The luckiest player of each round is its leader. */
export class ActivityQiXiModule extends BaseLotteryModule<ActivityQiXiModule>() {
  /** Leaders of finished rounds who haven't been announced to the player yet. */
  readonly infoList: pb.WishLotteryRankItem[] = [];
  /**
   * Lives in the module so that the choice outlasts the view: the effect reads it on load and
   * writes it whenever the toggle changes.
   */
  isSkip = false;
  private readonly data = new ActivityQiXiData();

  override get Data(): ActivityQiXiData {
    return this.data;
  }
  override get dots(): readonly number[] {
    return [RedDotEnum.RED_DOT_TYPE_QIXI_LOTTERY];
  }
  protected override get roundEnd(): number {
    return this.data.roundEndTime;
  }
  override onLoginSuccess(): void {
    const { qiXi } = festivals;
    linkDots(qiXi, [RedDotEnum.RED_DOT_TYPE_QIXI_LOTTERY], [qiXi.dots.sign, qiXi.dots.holiday]);
  }
  override onActivityStart(): void {
    // The tables are filtered by this ID, so it must already be in the data at this point.
    ActivityQiXiHelpTool.Init(this.data.activityID);
  }

  getLotteryCost(isTen: boolean): BasePropData | null {
    return ActivityQiXiHelpTool.GetLotteryCost(this.data.curRound, isTen);
  }

  async requestActivityDetailInfo(): Promise<pb.GetWishLotteryInfoRsp | null> {
    const reply = await this.sendReq(new pb.GetWishLotteryInfoReq({ ActivityID: this.data.activityID }));
    // An invalid reply still goes back to the caller, but it is neither stored nor announced, and
    // the previous data stays in place.
    if (!this.isValidRsp(reply)) return reply;
    this.data.initData(reply);
    // Appending keeps the entries of earlier replies that are still waiting in the list.
    this.infoList.push(...reply.TopOneList);
    EventManager.Instance.emit(EventEnum.QIXI_DATA_FRESH, reply);
    return reply;
  }
  async requestLottery(IsTenPlay: boolean): Promise<void> {
    const reply = await this.draw(new pb.WishLotteryPlayReq({ ActivityID: this.data.activityID, IsTenPlay }));
    // Only null is announced as an error. Another empty result ends the method without an event.
    if (reply === null) EventManager.Instance.emit(EventEnum.QIXI_LOTTERY_ERROR);
    if (!reply) return;
    const lucky = ActivityQiXiHelpTool.GetLuckyIndex(this.data.curRound);
    // The lucky slot takes precedence over the other hits. With lucky slot 5, the hits 2, 5, 7
    // stop the wheel at 5, while 2, 7 stop it at 2. A reply without hits falls back to slot 1.
    const pointer = reply.WheelIndexs.includes(lucky) ? lucky : (reply.WheelIndexs[0] ?? 1);
    // Stored before the event, so listeners already read the new score.
    this.data.luckyValue = reply.LuckyScore;
    EventManager.Instance.emit(EventEnum.QIXI_LOTTERY_FRESH, reply, pointer, this.keep(reply.Rewards, this.displayOf(reply)));
  }
  /** The options for showing a draw's rewards. If the player has become the leader, another window shows them. */
  private displayOf({ IsTopOne, Rewards }: pb.WishLotteryPlayRsp): RewardOptions {
    const prize = ActivityQiXiHelpTool.GetLuckyReward(this.data.curRound);
    // ID and count together mark the lucky prize among the rewards. Both are 0 if the round has no
    // lucky reward.
    const luckyId = prize?.getPropID() ?? 0;
    const luckyCount = prize?.getPropCount() ?? 0;
    if (!IsTopOne) return { luckyId, luckyCount };
    // The arguments after the view's name follow the parameters of its `onShow`, in the same
    // order.
    const celebrate = () => GameUIManager.Instance.showView(ViewForms.ActivityQiXiRankTopOneChangeView, Rewards, luckyId, luckyCount);
    return { banDisplayView: true, closeCallback: celebrate };
  }

  async requestLeaderInfo(): Promise<void> {
    const reply = await this.ask(new pb.GetWishLotteryRoundsInfoReq({ ActivityID: this.data.activityID }));
    if (reply) EventManager.Instance.emit(EventEnum.QIXI_LEADER_DATA_FRESH, reply);
  }
  async requestRank(): Promise<void> {
    const reply = await this.ask(new pb.GetWishLotteryLuckRankReq({ ActivityID: this.data.activityID }));
    if (reply) EventManager.Instance.emit(EventEnum.QIXI_RANK_DATA_FRESH, reply);
  }
  async requestWishLotteryLike({ User, Round, Date: date }: pb.WishLotteryRankItem): Promise<void> {
    // Role, round and date together identify the liked entry. `User` is optional in an entry,
    // hence the guarded access.
    const request = new pb.WishLotteryLikeReq({ ActivityID: this.data.activityID, RoleID: User?.RoleID, Round, Date: date });
    const reply = await this.ask(request);
    if (!reply) return;
    RewardManager.Instance.onProcessRewards(reply.Rewards);
    EventManager.Instance.emit(EventEnum.QIXI_LIKE_FRESH, reply, request);
  }
}
enterActivityModule(pb.ACTIVITY_TYPE.ACTIVITY_TYPE_QIXI_LOTTERY, ActivityQiXiModule);
