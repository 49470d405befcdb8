/*
 * Runs the two sign-in activities, coin and hero, from one factory that differs only in its table,
 * page numbers, badge and data class. A detail request fills the shared `data`, and the day
 * states, the badge check and the claim all read it. `curProgress` counts the days reached and
 * `hasClaimProgress` the days already paid out, so the gap between them is what a claim takes.
 * Views hear of changes through two events, one after a fetch and one after a claim.
 */
import { enterActivityModule } from '#activities/core/activityModules';
import { BaseActivityModule } from '#activities/core/BaseActivityModule';
import { isLive } from '#activities/core/entrances';
import { EventManager } from '#framework/bus/EventManager';
import { ConfigModule, type ConfigRow } from '#framework/config/ConfigModule';
import { EventEnum } from '#framework/lists/EventEnum';
import { RewardManager } from '#items/rewards/RewardManager';
import { pb } from '#protocol/pb';
import { HelpID } from '#ui/lists/HelpID';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import { SignActivityData, SignActivityHeroData, SignActivityState } from './SignActivityData';

const { ACTIVITY_TYPE, AVAILABLE_TYPE, RED_DOT_TYPE } = pb;

export type SignRow = ConfigRow<'SignActCoin' | 'SignActHero'>;

interface ConfigInfo {
  readonly table: 'SignActCoin' | 'SignActHero';
  readonly page_id: number;
  readonly scene_id: number;
  /** The badge. Only the server lights it. */
  readonly redDot: pb.RED_DOT_TYPE;
  readonly help_id: HelpID;
}

/** Creates the base class for a sign-in that counts days with a login. A single claim takes the rewards of all counted days. */
function SignActivityModule<T>(configInfo: ConfigInfo, Data: typeof SignActivityData) {
  abstract class SignActivityModule extends BaseActivityModule<T>() {
    readonly configInfo = configInfo;
    readonly data = new Data();

    override get Data(): SignActivityData {
      return this.data;
    }
    override get dots(): readonly number[] {
      return [configInfo.redDot];
    }
    override async onCrossDay(): Promise<void> {
      if (isLive(this.data.activityType)) await this.getActivityDetail();
    }
    /** The table's rows for the current round. */
    GetSignItemList(): SignRow[] {
      return ConfigModule.getConfigAry(configInfo.table)?.filter(row => row.Round === this.data.round) ?? [];
    }
    GetPath(): string {
      return `Activity/Sign/Textures/${this.data.activityType}/`;
    }
    /**
     * Claimed days come first, then claimable ones, then days not yet reached. With
     * `hasClaimProgress` 2 and `curProgress` 4, days 1 and 2 are complete, 3 and 4 are claimable
     * and 5 is unavailable.
     */
    getState(day: number): pb.AVAILABLE_TYPE {
      if (day <= this.data.hasClaimProgress) return AVAILABLE_TYPE.AVAILABLE_TYPE_COMPLETE;
      return day > this.data.curProgress ? AVAILABLE_TYPE.AVAILABLE_TYPE_UNABLE : AVAILABLE_TYPE.AVAILABLE_TYPE_ABLE;
    }
    /**
     * A zero-based list position for the latest counted day: progress 4 gives 3, and progress 0
     * stays at 0 instead of -1.
     */
    getCanClaimIndex(): number {
      return Math.max(0, this.data.curProgress - 1);
    }
    /**
     * Only clears the badge, once nothing is left to claim. While the two counts differ, the badge
     * is left as it is.
     */
    redCheck(): void {
      if (this.data.curProgress === this.data.hasClaimProgress) RedDotModule.Instance.cleanRedDot(configInfo.redDot);
    }

    override getActivityDetailReq(): Promise<pb.GetSignRewardActInfoRsp | null> {
      return this.sendReq(new pb.GetSignRewardActInfoReq({ ActivityID: this.data.activityID }));
    }
    override async getActivityDetail(): Promise<void> {
      const reply = await this.getActivityDetailReq();
      if (!this.isValidRsp(reply)) return;
      // The reply has to be stored before the rows are counted, because `GetSignItemList` filters
      // by `data.round`.
      this.data.initData(reply);
      this.data.maxProgress = this.GetSignItemList().length;
      // A round without rows rejects here, so the state update, the badge check and the event are
      // skipped.
      if (!this.data.maxProgress) throw new Error(`${configInfo.table} has no round ${this.data.round}`);
      this.data.updateState();
      this.redCheck();
      EventManager.Instance.emit(EventEnum.SIGN_ACTIVITY_DATA_FRESH);
    }
    /**
     * Returns undefined without a request unless the state is `CAN_SIGN`, and also when no reply
     * comes. In both cases the counts stay unchanged.
     */
    async getSignRewardActRewardReq(): Promise<pb.SignRewardActRewardRsp | undefined> {
      if (this.data.state !== SignActivityState.CAN_SIGN) return undefined;
      const reply = await this.ask(new pb.SignRewardActRewardReq({ ActivityID: this.data.activityID }));
      if (!reply) return undefined;
      RewardManager.Instance.onProcessRewards(reply.Rewards);
      // Closes the gap locally, without a new fetch: with 2 claimed of 4, it becomes 4 and
      // `getState` reports days 3 and 4 as complete. It has to precede `updateState` and
      // `redCheck`.
      this.data.hasClaimProgress = this.data.curProgress;
      this.data.updateState();
      this.redCheck();
      EventManager.Instance.emit(EventEnum.SIGN_ACTIVITY_HAS_CLAIM);
      return reply;
    }
  }
  return SignActivityModule;
}
export type LoginSignIn = InstanceType<ReturnType<typeof SignActivityModule<unknown>>>;

export class SignActivityCoinModule extends SignActivityModule<SignActivityCoinModule>(
  { table: 'SignActCoin', page_id: 43, scene_id: 135, redDot: RED_DOT_TYPE.RED_DOT_TYPE_SIGN_REWARD_ACT_COIN, help_id: HelpID.SIGN_COIN },
  SignActivityData,
) {}
export class SignActivityHeroModule extends SignActivityModule<SignActivityHeroModule>(
  { table: 'SignActHero', page_id: 42, scene_id: 134, redDot: RED_DOT_TYPE.RED_DOT_TYPE_SIGN_REWARD_ACT_HERO, help_id: HelpID.SIGN_HERO },
  SignActivityHeroData,
) {}
enterActivityModule(ACTIVITY_TYPE.ACTIVITY_TYPE_SIGN_COIN, SignActivityCoinModule);
enterActivityModule(ACTIVITY_TYPE.ACTIVITY_TYPE_SIGN_HERO, SignActivityHeroModule);

/**
 * Any type other than the hero sign-in gets the coin module.
 */
export const loginSignInOf = (type: pb.ACTIVITY_TYPE): LoginSignIn =>
  (type === ACTIVITY_TYPE.ACTIVITY_TYPE_SIGN_HERO ? SignActivityHeroModule : SignActivityCoinModule).Instance;
