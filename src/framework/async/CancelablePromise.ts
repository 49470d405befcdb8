export const PENDING = 'pending';
export const FULFILLED = 'fulfilled';
export const REJECTED = 'rejected';
export const CANCELLED = 'cancelled';
export type PromiseStatus = typeof PENDING | typeof FULFILLED | typeof REJECTED | typeof CANCELLED;

/**
 * Passes a promise's value to a callback, unless cancelled before. This keeps a late icon off a list item that has been reused meanwhile.
 */
export class CancelablePromise<T> {
  promiseStatus: PromiseStatus = PENDING;
  completeFunc: ((value: T) => void) | null;
  private timer: ReturnType<typeof setTimeout> | undefined;

  /** Cancels itself after `timeOut` milliseconds; 0 for never. */
  constructor(promise: Promise<T>, completeFunc: (value: T) => void, timeOut = 0) {
    this.completeFunc = completeFunc;
    if (timeOut > 0) this.timer = setTimeout(() => this.cancel(), timeOut);
    promise.then(
      value => {
        const complete = this.completeFunc;
        if (this.settle(FULFILLED)) complete?.(value);
      },
      () => this.settle(REJECTED),
    );
  }

  cancel(): void {
    this.settle(CANCELLED);
    this.promiseStatus = CANCELLED;
  }

  private settle(status: PromiseStatus): boolean {
    if (this.promiseStatus !== PENDING) return false;
    this.promiseStatus = status;
    this.completeFunc = null;
    clearTimeout(this.timer);
    return true;
  }
}
