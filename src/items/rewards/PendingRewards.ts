import { Component } from '#engine/component';
import { RewardManager, type Rewards, releaseLimitPackages } from './RewardManager';
import type { RewardOptions } from './RewardOptions';

/**
 * Rewards that the server has granted and an animation will reveal. The module owns them, so that they aren't lost when the view closes.
 * The module calls `keep` after the reply. The view calls `showIn(this)` when it loads, and `book()` when the animation reveals the rewards
 * and again at its end.
 */
export class PendingRewards {
  private kept: { rewards: Rewards; options: RewardOptions } | null = null;
  private readonly stages = new Set<Stage>();

  get isWaiting(): boolean {
    return this.kept !== null;
  }

  /**
   * Keeps the rewards of a draw, and books those of the previous one. If no view is open to reveal the new ones, they are booked at once.
   */
  keep(rewards: Rewards, options: RewardOptions = {}): void {
    this.book();
    this.kept = { rewards, options };
    this.bookIfUnseen();
  }
  /** Lets rewards wait while this view is visible. When it is hidden, they are booked. */
  showIn(view: Component): void {
    const stage = view.node.addComponent(Stage);
    this.stages.add(stage);
    stage.left = () => this.bookIfUnseen();
    stage.ended = () => this.stages.delete(stage);
  }

  /**
   * Books the kept rewards; does nothing if there are none. `more` overrides the options of `keep`. Returns true if a display opens. If
   * none does, `closeCallback` is called at once.
   */
  book(more: RewardOptions = {}): boolean {
    const { kept } = this;
    if (!kept) return false;
    this.kept = null;
    const closeCallback = (): void => {
      kept.options.closeCallback?.();
      more.closeCallback?.();
    };
    if (RewardManager.Instance.onProcessRewards(kept.rewards, { ...kept.options, ...more, closeCallback })) return true;
    closeCallback();
    releaseLimitPackages();
    return false;
  }

  private bookIfUnseen(): void {
    if (![...this.stages].some(stage => stage.node.activeInHierarchy)) this.book();
  }
}

class Stage extends Component {
  left?: () => void;
  ended?: () => void;

  override onDisable(): void {
    this.left?.();
  }
  override onDestroy(): void {
    this.ended?.();
  }
}
