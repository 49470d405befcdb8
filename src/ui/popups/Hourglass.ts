import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import { Button } from '#engine/widgets/button';
import { SingletonComponent } from '#framework/base/SingletonComponent';
import { timeSince } from '#framework/clock/timeSince';
import { provide } from '#framework/services';
import { ViewForms } from '../lists/ViewForms';
import { GameUIManager } from '../views/GameUIManager';

declare module '#framework/services' {
  interface Services {
    Hourglass: Hourglass;
  }
}

/** Milliseconds after which a reply counts as late. */
const lateAfter = 2000;
/** Milliseconds after a click during which requests are attributed to it. */
const clickWindow = 1000;

/** Views that already tell the player to wait. */
const waitingViews = ['UILoading', 'NetworkConfirmPopupView'] as const;

/** Shows a turning hourglass while the reply to a player's action is late. It doesn't block input. */
export class Hourglass extends SingletonComponent<Hourglass>('Hourglass') {
  inTopBar?: Part<Node>;
  /** Shown if a page covers the top bar. */
  onPage?: Part<Node>;
  /** Shown on maps without a top bar. */
  onMap?: Part<Node>;
  private readonly late = new Set<Promise<unknown>>();
  /** The hourglass that is visible now. */
  private visibleHourglass?: Node;

  /** Watches a request's reply. Call this when the request is sent: requests that don't follow shortly after a click are ignored. */
  follow(answer: Promise<unknown>): void {
    if (Math.min(timeSince(Button.clickedAt), timeSince(GameUIManager.Instance.clickedAt)) > clickWindow) return;
    const timer = setTimeout(() => this.late.add(answer), lateAfter);
    const end = (): void => {
      clearTimeout(timer);
      this.late.delete(answer);
    };
    answer.then(end, end);
  }

  override update(): void {
    const hourglass = this.late.size ? this.findHourglass() : undefined;
    if (hourglass === this.visibleHourglass) return;
    if (this.visibleHourglass) this.visibleHourglass.active = false;
    if (hourglass) hourglass.active = true;
    this.visibleHourglass = hourglass;
  }
  private findHourglass(): Node | undefined {
    const views = GameUIManager.Instance;
    if (waitingViews.some(form => views.isViewShowing(ViewForms[form]))) return undefined;
    if (views.isTopBarInSight()) return this.inTopBar;
    return views.isViewShowing(ViewForms.TopView) ? this.onPage : this.onMap;
  }
}
provide('Hourglass', () => Hourglass.Instance);
