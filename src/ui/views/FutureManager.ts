import { Singleton } from '#framework/base/Singleton';
import { EventManager } from '#framework/bus/EventManager';
import { delayCall } from '#framework/clock/GameTime';
import { EventEnum } from '#framework/lists/EventEnum';

export interface Future {
  /** Sort order, the lowest first. */
  priority: number;
  // biome-ignore lint/suspicious/noExplicitAny: the action knows its own parameters
  action: (params?: any) => void;
  params?: unknown;
  /** Whether the action may run now. While it returns false, all later entries wait as well. */
  predicate?: () => boolean;
}

/** Seconds between the closing of a view and the next entry, so that views opened by the closing come first. */
const afterClose = 0.1;

/** A queue of views that the game opens by itself. One is opened each time a view closes, so that they don't overlap. */
export class FutureManager extends Singleton<FutureManager>() {
  private readonly futureList: Future[] = [];

  /** Called once, when the game is entered. */
  init(): void {
    EventManager.Instance.on(EventEnum.UI_CLOSE, () => delayCall(() => this.popFuture(), afterClose), this);
  }
  addFuture(entry: Future): void {
    this.futureList.push(entry);
    this.futureList.sort((a, b) => a.priority - b.priority);
  }
  /** Runs the first action, if its predicate allows that. */
  popFuture(): void {
    const [first] = this.futureList;
    if (!first || first.predicate?.() === false) return;
    this.futureList.shift();
    if (first.params) first.action(first.params);
    else first.action();
  }
}
