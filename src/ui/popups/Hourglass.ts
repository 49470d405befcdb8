import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import { Button } from '#engine/widgets/button';
import { SingletonComponent } from '#framework/base/SingletonComponent';
import { provide } from '#framework/services';
import { ViewForms } from '../lists/ViewForms';
import { GameUIManager } from '../views/GameUIManager';

declare module '#framework/services' {
  interface Services {
    Hourglass: Hourglass;
  }
}

/** Milliseconds after which an answer counts as late. */
const patience = 2000;
/** Milliseconds after a press in which a request counts as the player's own. */
const soon = 1000;

/** Views that tell the player themselves that an answer is awaited. */
const tellers = ['UILoading', 'NetworkConfirmPopupView'] as const;

/**
 * An hourglass that turns while an answer to a press is late. It covers nothing and takes no touch: the player may go on with something
 * else.
 */
export class Hourglass extends SingletonComponent<Hourglass>('Hourglass') {
  inTopBar?: Part<Node>;
  /** Shown on pages that cover the top bar. */
  onPage?: Part<Node>;
  /** Shown on maps without a top bar. */
  onMap?: Part<Node>;
  private readonly late = new Set<Promise<unknown>>();
  /** The place where the hourglass turns now. */
  private place?: Node;

  /** Watches an answer. To be called when the request is made: only one that follows a press shortly is the player's business. */
  follow(answer: Promise<unknown>): void {
    if (Date.now() - Math.max(Button.clickedAt, GameUIManager.Instance.clickedAt) > soon) return;
    const timer = setTimeout(() => this.late.add(answer), patience);
    const end = (): void => {
      clearTimeout(timer);
      this.late.delete(answer);
    };
    answer.then(end, end);
  }

  override update(): void {
    const place = this.late.size ? this.findPlace() : undefined;
    if (place === this.place) return;
    if (this.place) this.place.active = false;
    if (place) place.active = true;
    this.place = place;
  }
  private findPlace(): Node | undefined {
    const views = GameUIManager.Instance;
    if (tellers.some(form => views.isViewShowing(ViewForms[form]))) return undefined;
    if (views.isTopBarInSight()) return this.inTopBar;
    return views.isViewShowing(ViewForms.TopView) ? this.onPage : this.onMap;
  }
}
provide('Hourglass', () => Hourglass.Instance);
