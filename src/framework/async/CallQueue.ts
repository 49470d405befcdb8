interface Call {
  // biome-ignore lint/suspicious/noExplicitAny: each call brings its own arguments
  readonly callback: (...args: any[]) => unknown;
  readonly target: unknown;
  readonly args: readonly unknown[];
}

/** A queue of calls that each run once, in order. Calls added while the queue runs are run as well. */
export class CallQueue {
  private readonly calls: Call[] = [];
  private next = 0;
  private readonly report: (error: unknown) => void;

  constructor(report: (error: unknown) => void) {
    this.report = report;
  }

  add(callback: Call['callback'], target: unknown = null, args: readonly unknown[] = none): void {
    this.calls.push({ callback, target, args });
  }

  /** Resolves when the queue runs and reaches this entry. */
  wait(): Promise<void> {
    return new Promise(resolve => this.add(resolve));
  }

  /** Runs all queued calls. An error is reported, and the next call runs. */
  run(): void {
    while (this.next < this.calls.length) {
      const { callback, target, args } = this.calls[this.next++];
      try {
        callback.apply(target, args as unknown[]);
      } catch (error) {
        this.report(error);
      }
    }
    if (this.next === 0) return;
    this.next = 0;
    this.calls.length = 0;
  }
}

const none: readonly unknown[] = [];
