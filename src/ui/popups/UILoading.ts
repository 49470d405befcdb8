import type { SkeletonPlayer } from '#engine/animation/skeletonPlayer';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { languages } from '#framework/text/languages';
import { BaseUIComponent } from '../views/BaseUIComponent';
import { GameViewCtrl } from '../views/GameViewCtrl';

declare module '../lists/ViewFacade' {
  interface Views {
    UILoading: UILoading;
  }
}

/** Loading overlay, which blocks the screen while the game waits for the server. */
export class UILoading extends BaseUIComponent {
  /** Whether the overlay is shown, or will be after its delay. */
  static isShowLoading = false;
  private static timeoutId: ReturnType<typeof setTimeout> | undefined;

  loadingSpine?: Part<SkeletonPlayer>;
  tips!: Part<Label>;

  override onLoad(): void {
    this.tips.string = languages.common_loading_tips;
  }
  override onShow(): void {
    this.loadingSpine?.setAnimation(0, 'Idle', true);
  }
  override onClose(): void {
    UILoading.isShowLoading = false;
    clearTimeout(UILoading.timeoutId);
  }

  /** Shows the overlay after `delay` milliseconds, so that it doesn't flash up for quick replies. */
  static showLoading(delay = 0): void {
    if (UILoading.isShowLoading) return;
    UILoading.isShowLoading = true;
    UILoading.timeoutId = setTimeout(() => {
      if (UILoading.isShowLoading) void GameViewCtrl.Instance.showLoading();
    }, delay);
  }
  static hideLoading(): void {
    UILoading.isShowLoading = false;
    clearTimeout(UILoading.timeoutId);
    void GameViewCtrl.Instance.hideLoading();
  }
}
