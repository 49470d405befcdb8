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

/** Milliseconds after which an answer is long in coming, and after a press for which what is asked is asked for the player. */
const patience = 2000;
const soon = 1000;

/** They say so themselves. */
const tellers = ['UILoading', 'NetworkConfirmPopupView'] as const;

/** Turns while the answer to a press is out. It covers nothing and takes no touch: the player may go on with something else. */
export class Hourglass extends SingletonComponent<Hourglass>('Hourglass') {
  /** Its places: in the top bar, on pages that cover that, and on maps that have none. */
  inTopBar?: Part<Node>;
  onPage?: Part<Node>;
  onMap?: Part<Node>;
  private readonly late = new Set<Promise<unknown>>();
  /** Where it turns. */
  private place?: Node;

  /** To be called when the request is made: what nobody pressed for is none of the player's business. */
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
