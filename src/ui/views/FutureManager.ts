import { Singleton } from '#framework/base/Singleton';
import { EventManager } from '#framework/bus/EventManager';
import { delayCall } from '#framework/clock/GameTime';
import { EventEnum } from '#framework/lists/EventEnum';

export interface Future {
  /** The lowest runs first. */
  priority: number;
  // biome-ignore lint/suspicious/noExplicitAny: the action knows its own parameters
  action: (params?: any) => void;
  params?: unknown;
  /** Asked when it is the entry's turn. While it says no, all entries wait. */
  predicate?: () => boolean;
}

/** Seconds from a close to the next entry. A view that the close itself opens comes first. */
const afterClose = 0.1;

/** Views that the game shows by itself wait here for their turn: one after each close, so that they don't land on top of others. */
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
  popFuture(): void {
    const [first] = this.futureList;
    if (!first || first.predicate?.() === false) return;
    this.futureList.shift();
    if (first.params) first.action(first.params);
    else first.action();
  }
}
