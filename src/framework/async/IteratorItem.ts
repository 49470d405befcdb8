/** Does the steps of a sequence one at a time, so that long work can be spread over frames. */
export class IteratorItem<T> {
  private readonly steps: Iterator<T, T | undefined>;
  private callback: ((value: T | undefined) => void) | null = null;
  private failure: ((error: unknown) => void) | null = null;

  constructor(steps: Iterator<T, T | undefined>) {
    this.steps = steps;
  }

  /** Calls back with the last step's value, and with every truthy value that a step yields. */
  onCompleted(callback: (value: T | undefined) => void): void {
    this.callback = callback;
  }
  /** Calls back when a step fails, which is then the last one. Without a callback the failure is thrown. */
  onFailed(callback: (error: unknown) => void): void {
    this.failure = callback;
  }
  next(): IteratorResult<T, T | undefined> {
    let step: IteratorResult<T, T | undefined>;
    try {
      step = this.steps.next();
    } catch (error) {
      if (!this.failure) throw error;
      this.failure(error);
      return { done: true, value: undefined };
    }
    if (step.done || step.value) this.callback?.(step.value);
    return step;
  }
  finish(): void {
    while (!this.next().done);
  }
}
