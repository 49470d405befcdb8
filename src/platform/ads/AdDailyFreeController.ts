import type { Part } from '#engine/parts';
import { BaseComponent } from '#framework/base/BaseComponent';
import { pb } from '#protocol/pb';
import type { BaseButton } from '#ui/views/BaseButton';
import type { AdInstance } from './AdInstance';
import { claimVideoReward } from './claimVideoReward';
import { AdManager } from './RewardedVideos';

export const ADDailyFreeMode = {
  /** The controller claims the reward itself. */
  BONUS_DIRECT: 0,
  /** The owner claims the reward, in its callback. */
  DO_SOMETHING: 1,
} as const;
export type ADDailyFreeMode = (typeof ADDailyFreeMode)[keyof typeof ADDailyFreeMode];

/** A button that rewards the player for watching a video. It is visible only while a video is available. */
export class AdDailyFreeController extends BaseComponent {
  adBtn!: Part<BaseButton>;
  mode: ADDailyFreeMode = ADDailyFreeMode.DO_SOMETHING;
  /** The scene that the video belongs to. Set it before the component is enabled. */
  adScene: pb.AD_SCENE = pb.AD_SCENE.AD_SCENE_NONE;
  /** Runs after the video, or after the reward was shown. */
  callback: (() => void) | null = null;
  /** Runs after a click. It can cancel the video by setting `result` to false, at once or when its promise resolves. */
  preCheck: ((check: { result: boolean }) => void | Promise<void>) | null = null;

  override onLoad(): void {
    this.adBtn.addClick(() => this.onPressed(), this);
  }
  override onEnable(): void {
    this.checkCanWatchAd();
  }

  checkCanWatchAd(): void {
    this.adBtn.node.active = this.instance?.tryOffer() || this.hasNoAdPrivilege();
  }
  /** Updates the limits from a reply, for owners that claim the reward themselves. */
  updateAdInfo(info: pb.AdInfo | null | undefined): void {
    this.instance?.updateAdInfo(info);
    this.checkCanWatchAd();
  }
  /** True if the player has the privilege to skip videos, and the limits allow another reward. */
  hasNoAdPrivilege(): boolean {
    return !!this.instance?.canSkipVideo();
  }

  async handleWatchAd(): Promise<void> {
    if (await this.instance?.watch()) await this.handleClaimAdReward();
  }
  async handleClaimAdReward(): Promise<void> {
    if (this.mode === ADDailyFreeMode.DO_SOMETHING) {
      this.callback?.();
      return;
    }
    const hasReply = await claimVideoReward(this.adScene, () => this.callback?.());
    if (hasReply && this.isValid) this.checkCanWatchAd();
  }

  private async onPressed(): Promise<void> {
    const check = { result: true };
    const question = this.preCheck?.(check);
    // Await only if necessary, since hosts start videos only within the player's gesture.
    if (question) await question;
    if (!check.result || !this.isValid) return;
    // Hidden until the new limits arrive, so that a second click can't start another video.
    this.adBtn.node.active = false;
    void (this.hasNoAdPrivilege() ? this.handleClaimAdReward() : this.handleWatchAd());
  }
  /** Looked up for each use, since the instances are replaced every day. */
  private get instance(): AdInstance | undefined {
    return AdManager.Instance.getAdInstance(this.adScene);
  }
}
