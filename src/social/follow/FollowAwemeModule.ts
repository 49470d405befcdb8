/*
 * Keeps the state of the follow reward, which has two sources: the server knows the rewards and
 * whether they were claimed, and the platform knows whether the player follows the account. The
 * server's details are stored first, then the platform is asked, and its answer may raise the
 * reward dot. A claim goes to the server and, once accepted, hides the activity.
 */
import { enterActivityModule } from '#activities/core/activityModules';
import { BaseActivityData } from '#activities/core/BaseActivityData';
import { BaseActivityModule } from '#activities/core/BaseActivityModule';
import { StorageKey } from '#framework/lists/StorageKey';
import { RewardManager } from '#items/rewards/RewardManager';
import { PlatformUtility } from '#platform/hosts/PlatformUtility';
import { markToday } from '#platform/today';
import { pb } from '#protocol/pb';
import { GamePlatform } from '#settings/GamePlatform';
import { RedDotEnum as Dot } from '#ui/lists/RedDotEnum';
import { RedDotModule } from '#ui/redDot/RedDotModule';

export class FollowAwemeActivityData extends BaseActivityData {
  isRewardClaimed = false;
  rewards: readonly pb.Loot[] = [];
  /** Whether the player follows the account, as last reported by the platform. */
  isFollow = false;

  /**
   * Needs both sources: following with an unclaimed reward gives true, while a claim makes it
   * false even if the player still follows.
   */
  get isClaimable(): boolean {
    return this.isFollow && !this.isRewardClaimed;
  }
  /** Sets whether the reward has been claimed. The activity is hidden after that. */
  setClaimed(isClaimed: boolean): void {
    this.isRewardClaimed = isClaimed;
    this.isShowAble = !isClaimed;
  }
}

/** The reward for following the game's account on ByteDance. Other platforms don't report whether a player follows it. */
export class FollowAwemeModule extends BaseActivityModule<FollowAwemeModule>() {
  private readonly data = new FollowAwemeActivityData();

  override get Data(): FollowAwemeActivityData {
    return this.data;
  }
  override onLoginSuccess(): void {
    for (const dot of [Dot.RED_DOT_TYPE_FOLLOW_AWEME_DAILY, Dot.RED_DOT_TYPE_FOLLOW_AWEME_REWARD])
      RedDotModule.Instance.registerWithChild(Dot.RED_DOT_TYPE_FOLLOW_AWEME, dot);
  }
  override async getActivityDetail(): Promise<void> {
    const reply = await this.ask(new pb.GetFollowMPActInfoReq());
    // Without a reply, the rewards and the claim flag keep their former values.
    if (!reply) return;
    this.data.rewards = reply.Rewards;
    // Has to be set before the dots are checked, since isClaimable would otherwise use the old
    // flag.
    this.data.setClaimed(reply.IsRewardClaimed);
    this.reddotCheck();
  }

  reddotCheck(): void {
    if (!markToday(StorageKey.FOLLOW_AWEME_TIMESTAMP)) RedDotModule.Instance.setRedDotCount(Dot.RED_DOT_TYPE_FOLLOW_AWEME_DAILY, 1);
    this.askHost();
  }
  /**
   * Answers through a callback, so isFollow can be outdated until then. The caller's callback runs
   * last and finds the new value. A negative answer updates isFollow but leaves an existing dot
   * alone.
   */
  askHost(onAnswer?: () => void): void {
    PlatformUtility.checkFollowAwemeState(answer => {
      this.data.isFollow = !!answer;
      if (this.data.isClaimable) RedDotModule.Instance.setRedDotCount(Dot.RED_DOT_TYPE_FOLLOW_AWEME_REWARD, 1);
      onAnswer?.();
    });
  }
  async getReward(): Promise<void> {
    if (!GamePlatform.isByteDancePlatform()) return;
    const reply = await this.ask(new pb.FollowMPActRewardReq());
    if (!reply) return;
    // Set only after the server has accepted the claim, and before the rewards are processed, so
    // code running from there on finds the activity claimed.
    this.data.setClaimed(true);
    RewardManager.Instance.onProcessRewards(reply.Rewards);
  }
}
// Registers the module for its activity type as a side effect of importing it.
enterActivityModule(pb.ACTIVITY_TYPE.ACTIVITY_TYPE_FOLLOW_MP, FollowAwemeModule);
