interface Call {
  // biome-ignore lint/suspicious/noExplicitAny: each call brings its own arguments
  readonly callback: (...args: any[]) => unknown;
  readonly target: unknown;
  readonly args: readonly unknown[];
}

/** Calls that run once, in order. A call that is added by another runs in the same round. */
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

  /** Settles when its turn in the queue comes. */
  wait(): Promise<void> {
    return new Promise(resolve => this.add(resolve));
  }

  /** Runs all calls. One that fails is reported, and the others go on. */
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
