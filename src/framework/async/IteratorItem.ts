/** Does the steps of a sequence one at a time, so that long work can be spread over frames. */
export class IteratorItem<T> {
  private readonly steps: Iterator<T, T | undefined>;
  private callback: ((value: T | undefined) => void) | null = null;

  constructor(steps: Iterator<T, T | undefined>) {
    this.steps = steps;
  }

  /** Hears of the last step, and of every one that yields a truthy value. */
  onCompleted(callback: (value: T | undefined) => void): void {
    this.callback = callback;
  }
  next(): IteratorResult<T, T | undefined> {
    const step = this.steps.next();
    if (step.done || step.value) this.callback?.(step.value);
    return step;
  }
  finish(): void {
    while (!this.next().done);
  }
}
