import { Component } from '#engine/component';
import { RewardManager, type Rewards, releaseLimitPackages } from './RewardManager';
import type { RewardOptions } from './RewardOptions';

/**
 * Rewards that the server has granted and that an animation is to reveal. They belong to the module, so that none is lost with a view:
 * the module says `keep` at the reply, the view `showIn(this)` when it loads and `book()` at the animation's moment and again at its end.
 */
export class PendingRewards {
  private kept: { rewards: Rewards; options: RewardOptions } | null = null;
  private readonly stages = new Set<Stage>();

  get isWaiting(): boolean {
    return this.kept !== null;
  }

  /** Keeps the rewards of a draw. Those of the draw before are booked first. Without a view on screen to reveal them, so are these. */
  keep(rewards: Rewards, options: RewardOptions = {}): void {
    this.book();
    this.kept = { rewards, options };
    this.bookIfUnseen();
  }
  /** Rewards wait while this view or page is on screen, and are booked when it goes. */
  showIn(view: Component): void {
    const stage = view.node.addComponent(Stage);
    this.stages.add(stage);
    stage.left = () => this.bookIfUnseen();
    stage.ended = () => this.stages.delete(stage);
  }

  /**
   * Books what was kept, once for each `keep`. These options win over those of `keep`. True when a display opens. When none does,
   * `closeCallback` is called at once, so that whatever waits for it goes on.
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
