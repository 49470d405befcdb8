/** Runs an iterator step by step, so that long work can be spread over frames. */
export class IteratorItem<T> {
  private readonly steps: Iterator<T, T | undefined>;
  private callback: ((value: T | undefined) => void) | null = null;
  private errorCallback: ((error: unknown) => void) | null = null;

  constructor(steps: Iterator<T, T | undefined>) {
    this.steps = steps;
  }

  /** Sets the callback for every truthy value that is yielded, and for the return value. */
  onCompleted(callback: (value: T | undefined) => void): void {
    this.callback = callback;
  }
  /** Sets the callback for an error, which also ends the iteration. Without a callback, `next` throws the error. */
  onFailed(callback: (error: unknown) => void): void {
    this.errorCallback = callback;
  }
  next(): IteratorResult<T, T | undefined> {
    let step: IteratorResult<T, T | undefined>;
    try {
      step = this.steps.next();
    } catch (error) {
      if (!this.errorCallback) throw error;
      this.errorCallback(error);
      return { done: true, value: undefined };
    }
    if (step.done || step.value) this.callback?.(step.value);
    return step;
  }
  finish(): void {
    while (!this.next().done);
  }
}
