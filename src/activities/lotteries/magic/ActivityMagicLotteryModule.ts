/*
 * Holds the state of a lottery in which each draw takes capsules out of a limited set, and sends
 * the requests for loading, replacing and drawing. A reply is first written into the shared data
 * object and then announced by an event, so that listeners find the new set in the data. When a
 * replacement or a draw yields null, an error event is sent instead and the data stays as it was.
 * The view supplies two callbacks, which are attached to the rewards of a draw and run when the
 * player closes them.
 */
import { festivals } from '#activities/collection/festivals';
import { enterActivityModule } from '#activities/core/activityModules';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { services } from '#framework/services';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { PropModule } from '#items/props/PropModule';
import type { BasePropData } from '#items/records/BasePropData';
import { RewardManager } from '#items/rewards/RewardManager';
import type { RewardOptions } from '#items/rewards/RewardOptions';
import { pb } from '#protocol/pb';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import { BaseLotteryModule, type Finish, linkDots } from '../common/BaseLotteryModule';
import { ActivityMagicLotteryData } from './ActivityMagicLotteryData';
import { ActivityMagicLotteryHelpTool } from './ActivityMagicLotteryHelpTool';

declare module '#framework/bus/Events' {
  interface Events {
    [EventEnum.MAGIC_LOTTERY_DATA_FRESH]: [];
    [EventEnum.MAGIC_LOTTERY_RANDOM_FINISH]: [];
    /**
     * The listener has to call `finish` once it has played the draw. Until then the rewards are
     * held back.
     */
    [EventEnum.MAGIC_LOTTERY_LOTTERY_FINISH]: [reply: pb.MagicCapsuleLotteryRsp, finish: Finish];
    [EventEnum.MAGIC_LOTTERY_ERROR]: [];
  }
}

const { RED_DOT_TYPE_MAGIC_LOTTERY: ownDot } = pb.RED_DOT_TYPE;

export const isRed = ({ Quality }: pb.MagicCapsuleInfo): boolean => Quality === pb.MAGIC_EGG_QUALITY.MAGIC_EGG_RED;

/** A lottery with a set of capsules. Each draw costs more than the last. The player can also replace the whole set. */
export class ActivityMagicLotteryModule extends BaseLotteryModule<ActivityMagicLotteryModule>() {
  /** Set by the view. Called after the last red capsule was drawn and the player has closed its rewards. */
  closeCallBack: (() => void) | null = null;
  /** Set by the view. Called after a draw that ended the set, when the player has closed the rewards. */
  autoCloseCallBack: (() => void) | null = null;
  private readonly data = new ActivityMagicLotteryData();

  override get Data(): ActivityMagicLotteryData {
    return this.data;
  }
  override get dots(): readonly number[] {
    return [ownDot];
  }
  override onLoginSuccess(): void {
    linkDots(festivals.magicLottery, [ownDot]);
  }

  protected override get roundEnd(): number {
    return this.data.nextFreshTime;
  }
  /**
   * Looked up in the config on each access, so the result follows the current activity ID.
   */
  get settings() {
    return ActivityMagicLotteryHelpTool.settingsOf(this.data.activityID);
  }
  get lotteryCost(): BasePropData | null {
    const left = this.data.curCapsuleInfoList.length;
    // The number of the next draw follows from the capsules that are left: with 7 of 10 left, 10 -
    // 7 + 1 = 4, so the fourth price applies. With `isAllDraw`, prices from the fourth on are
    // added up. An empty set gives 1, the first draw of a new set.
    return ActivityMagicLotteryHelpTool.GetLotteryCost(left ? this.settings.maxCount - left + 1 : 1, this.data.isAllDraw);
  }
  get isFull(): boolean {
    return this.data.curCapsuleInfoList.length === this.settings.maxCount;
  }
  /** True if the player's VIP level allows drawing all capsules at once. */
  get vipFit(): boolean {
    return services.VipModule.Data.getVipLevel() >= this.settings.vipLevel;
  }
  checkLotteryItemIsEnough(): boolean {
    const cost = this.lotteryCost;
    // A missing price counts as not enough, so no draw is requested without a known cost.
    return !!cost && PropModule.Instance.getConsumePropCount(cost.getPropID()) >= cost.getPropCount();
  }
  checkHasRareBonus(): boolean {
    return this.data.curCapsuleInfoList.some(isRed);
  }
  /** True if the draw took the last red capsule of the set. */
  checkIsLastRedEgg(drawn: readonly pb.MagicCapsuleInfo[], left: readonly pb.MagicCapsuleInfo[]): boolean {
    // Looks only at the first drawn capsule, which is enough because `requestLottery` asks this
    // for single draws only. If `left` is already a new set with a red capsule in it, the result
    // is false.
    return drawn.length > 0 && isRed(drawn[0]) && !left.some(isRed);
  }
  /** Clears the badge if the player can't pay for a draw. Only the server lights it. */
  checkRedDot(): void {
    if (!this.checkLotteryItemIsEnough()) RedDotModule.Instance.cleanRedDot(ownDot);
  }

  async requestActivityDetailInfo(): Promise<pb.GetMagicCapsuleInfoRsp | null> {
    const reply = await this.sendReq(new pb.GetMagicCapsuleInfoReq({ ActivityID: this.data.activityID }));
    // An invalid reply goes back to the caller, but neither changes the data nor triggers an
    // event.
    if (!this.isValidRsp(reply)) return reply;
    this.data.freshCapsuleInfo(reply);
    this.checkRedDot();
    EventManager.Instance.emit(EventEnum.MAGIC_LOTTERY_DATA_FRESH);
    return reply;
  }
  /** Replaces the set of capsules. */
  async requestFresh(IsAD = false): Promise<pb.RefreshMagicCapsuleInfoRsp | undefined> {
    const reply = await this.move(new pb.RefreshMagicCapsuleInfoReq({ ActivityID: this.data.activityID, IsAD }));
    if (reply === null) EventManager.Instance.emit(EventEnum.MAGIC_LOTTERY_ERROR);
    if (!reply) return undefined;
    // Has to come before the event, because the view deals the capsules from the data and not from
    // the reply.
    this.data.freshCapsuleInfo(reply);
    RewardManager.Instance.onProcessRewards(reply.Rewards);
    EventManager.Instance.emit(EventEnum.MAGIC_LOTTERY_RANDOM_FINISH);
    return reply;
  }
  async requestLottery(): Promise<void> {
    // Both values are taken before the request. The player could switch the toggle while waiting,
    // and `lotteryFinish` replaces the list whose length is needed for the text below.
    const { isAllDraw: IsAllDraw, curCapsuleInfoList: before } = this.data;
    // Also read in advance: after the reply fewer capsules are left, and the getter would give the
    // price of the next draw.
    const cost = this.lotteryCost;
    const reply = await this.draw(new pb.MagicCapsuleLotteryReq({ IsAllDraw }));
    if (reply === null) EventManager.Instance.emit(EventEnum.MAGIC_LOTTERY_ERROR);
    if (!reply) return;
    const { GetMagicCapsuleInfos: drawn, LeftMagicCapsuleInfos: left } = reply;
    this.data.lotteryFinish(left, reply.NextRefreshFree);

    const options: RewardOptions = {};
    if (IsAllDraw) {
      const desc = Formatter.formatText(languages.magic_lottery_all_draw_reward_tips, before.length);
      options.displayBottomConfig = { desc, propID: cost?.getPropID(), iconNum: cost?.getPropCount() };
    }
    // The last red capsule takes precedence over a full set, so the player is asked first. The
    // arrow functions look up the callback only when the rewards are closed. If the view has gone
    // by then, it is null and nothing happens.
    if (!IsAllDraw && this.checkIsLastRedEgg(drawn, left)) options.closeCallback = () => this.closeCallBack?.();
    else if (IsAllDraw || this.isFull) options.closeCallback = () => this.autoCloseCallBack?.();
    EventManager.Instance.emit(EventEnum.MAGIC_LOTTERY_LOTTERY_FINISH, reply, this.keep(reply.Rewards, options));
    this.checkRedDot();
  }
}
enterActivityModule(pb.ACTIVITY_TYPE.ACTIVITY_TYPE_MAGIC_LOTTERY, ActivityMagicLotteryModule);
