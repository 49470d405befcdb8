import type { Part } from '#engine/parts';
import { BaseComponent } from '#framework/base/BaseComponent';
import { pb } from '#protocol/pb';
import type { BaseButton } from '#ui/views/BaseButton';
import type { AdInstance } from './AdInstance';
import { AdManager } from './AdManager';
import { claimVideoReward } from './claimVideoReward';

export const ADDailyFreeMode = {
  /** The controller claims the reward itself. */
  BONUS_DIRECT: 0,
  /** The owner claims the reward, in its callback. */
  DO_SOMETHING: 1,
} as const;
export type ADDailyFreeMode = (typeof ADDailyFreeMode)[keyof typeof ADDailyFreeMode];

/** A button that gives something for a watched video, shown only while one can be had. */
export class AdDailyFreeController extends BaseComponent {
  adBtn!: Part<BaseButton>;
  mode: ADDailyFreeMode = ADDailyFreeMode.DO_SOMETHING;
  /** The scene whose video is offered. Set it before the component is enabled. */
  adScene: pb.AD_SCENE = pb.AD_SCENE.AD_SCENE_NONE;
  /** Called after the video, or after the reward was shown. */
  callback: (() => void) | null = null;
  /** May refuse a press by setting `result` to false. If it asks the player, it settles with his answer. */
  preCheck: ((check: { result: boolean }) => void | Promise<void>) | null = null;

  override onLoad(): void {
    this.adBtn.addClick(() => this.onPressed(), this);
  }
  override onEnable(): void {
    this.checkCanWatchAd();
  }

  checkCanWatchAd(): void {
    this.adBtn.node.active = this.instance?.offer() || this.hasNoAdPrivilege();
  }
  /** Takes the new limits from an owner that claims the reward itself. */
  updateAdInfo(info: pb.AdInfo | null | undefined): void {
    this.instance?.updateAdInfo(info);
    this.checkCanWatchAd();
  }
  hasNoAdPrivilege(): boolean {
    return !!this.instance?.isSpared();
  }

  async handleWatchAd(): Promise<void> {
    if (await this.instance?.watch()) await this.handleClaimAdReward();
  }
  async handleClaimAdReward(): Promise<void> {
    if (this.mode === ADDailyFreeMode.DO_SOMETHING) {
      this.callback?.();
      return;
    }
    const isHeard = await claimVideoReward(this.adScene, () => this.callback?.());
    if (isHeard && this.isValid) this.checkCanWatchAd();
  }

  private async onPressed(): Promise<void> {
    const check = { result: true };
    const question = this.preCheck?.(check);
    // Without a question the video starts within the player's gesture.
    if (question) await question;
    if (!check.result || !this.isValid) return;
    // The button comes back with the next limits, so that no second video starts beside the first.
    this.adBtn.node.active = false;
    void (this.hasNoAdPrivilege() ? this.handleClaimAdReward() : this.handleWatchAd());
  }
  /** Asked for each time: a new day brings new instances. */
  private get instance(): AdInstance | undefined {
    return AdManager.Instance.getAdInstance(this.adScene);
  }
}
