import type { Part } from '#engine/parts';
import { BaseComponent } from '#framework/base/BaseComponent';
import { findService, services } from '#framework/services';
import { languages } from '#framework/text/languages';
import { pb } from '#protocol/pb';
import type { BaseButton } from '#ui/views/BaseButton';
import { AnalyticsService } from '../analytics/AnalyticsService';
import { ADVERT_STEP_TYPE } from '../analytics/AnalyticsServiceEnum';
import type { AdInstance } from './AdInstance';
import { AdManager } from './AdManager';

export const ADDailyFreeMode = {
  /** The controller claims the reward itself. */
  BONUS_DIRECT: 0,
  /** The owner does, in its callback. */
  DO_SOMETHING: 1,
} as const;
export type ADDailyFreeMode = (typeof ADDailyFreeMode)[keyof typeof ADDailyFreeMode];

const { ERR_NONE, ERR_CODE_AD_REWARD_NOT_CONDITION } = pb.ERR_CODE;
const isAnswered = (code: number | undefined): boolean => code === ERR_NONE || code === ERR_CODE_AD_REWARD_NOT_CONDITION;

/** A button that gives something for a watched video, shown only while one can be had. */
export class AdDailyFreeController extends BaseComponent {
  adBtn!: Part<BaseButton>;
  mode: ADDailyFreeMode = ADDailyFreeMode.DO_SOMETHING;
  /** Set before the component is enabled. */
  adScene: pb.AD_SCENE = pb.AD_SCENE.AD_SCENE_NONE;
  /** After the video, or after the reward was shown. */
  callback: (() => void) | null = null;
  /** Sets `result` to false to refuse the press. One that asks the player settles with his answer. */
  preCheck: ((check: { result: boolean }) => void | Promise<void>) | null = null;
  private instance: AdInstance | undefined;

  override onLoad(): void {
    this.adBtn.addClick(() => this.onPressed(), this);
  }
  override onEnable(): void {
    this.instance ??= AdManager.Instance.getAdInstance(this.adScene);
    this.checkCanWatchAd();
  }

  checkCanWatchAd(): void {
    const canWatch = !!this.instance?.canWatchAd();
    this.adBtn.node.active = canWatch || this.hasNoAdPrivilege();
    if (canWatch) this.report(ADVERT_STEP_TYPE.ADVERT_STEP_TYPE_1);
  }
  /** Owners that claim the reward themselves hand over what their reply tells. */
  updateAdInfo(info: pb.AdInfo | null | undefined): void {
    this.instance?.updateAdInfo(info);
    this.checkCanWatchAd();
  }
  hasNoAdPrivilege(): boolean {
    const isFree = findService('PrivilegeModule')?.tryActivePrivilege(pb.PRIVILEGE_TYPE.PRIVILEGE_TYPE_NO_AD);
    return !!isFree && !!this.instance?.isMeetAdCondition();
  }

  async handleWatchAd(): Promise<void> {
    this.report(ADVERT_STEP_TYPE.ADVERT_STEP_TYPE_2);
    if (!(await this.instance?.play())) return;
    this.report(ADVERT_STEP_TYPE.ADVERT_STEP_TYPE_4);
    await this.handleClaimAdReward();
  }
  async handleClaimAdReward(): Promise<void> {
    if (this.mode === ADDailyFreeMode.DO_SOMETHING) {
      this.callback?.();
      return;
    }
    const reply = await AdManager.Instance.requestAdReward(this.adScene);
    if (!reply || !isAnswered(reply.Head?.Code)) return;
    this.updateAdInfo(reply.AdInfo);
    services.RewardManager.onProcessRewards(reply.Reward, {
      title: languages.function_chest_ad_reward_title,
      closeCallback: () => this.callback?.(),
    });
  }

  private async onPressed(): Promise<void> {
    const check = { result: true };
    const question = this.preCheck?.(check);
    // Without a question the video starts within the player's gesture.
    if (question) await question;
    if (!check.result || !this.isValid) return;
    // Comes back with the next limits, so that no second video starts beside the first.
    this.adBtn.node.active = false;
    void (this.hasNoAdPrivilege() ? this.handleClaimAdReward() : this.handleWatchAd());
  }
  private report(step: number): void {
    AnalyticsService.Instance.onAdvertReport(this.instance?.getReportSceneType() ?? 0, step);
  }
}
