// biome-ignore lint/suspicious/noExplicitAny: callbacks take what their owner hands over
export type HandleCallback = (...args: any[]) => unknown;

interface Pair {
  readonly target: unknown;
  readonly callback: HandleCallback;
  removed: boolean;
}

/** A chain of callbacks, called in order until one returns a truthy value. */
export class Handle {
  /** If false, `excute` calls nothing. */
  needExcute = true;
  private pairs: Pair[] = [];
  private running = false;

  get empty(): boolean {
    return this.pairs.length === 0;
  }

  addCallBack(target: unknown, callback: HandleCallback): void {
    if (!this.pairs.some(p => matches(p, target, callback))) this.pairs.push({ target, callback, removed: false });
  }
  setCallBack(target: unknown, callback: HandleCallback): void {
    this.clearAllCallBack();
    this.addCallBack(target, callback);
  }
  removeCallBack(target: unknown, callback: HandleCallback): void {
    const pair = this.pairs.find(p => matches(p, target, callback));
    if (pair) pair.removed = true;
    this.sweep();
  }
  /** Removes a target's callbacks. Without a target it removes all at once, which also stops a running `excute`. */
  clearAllCallBack(target: unknown = null): void {
    if (target === null) this.pairs = [];
    for (const pair of this.pairs) if (pair.target === target) pair.removed = true;
    this.sweep();
  }

  /** Calls the callbacks, and returns the first truthy result. Callbacks added meanwhile are called too. */
  excute(...args: unknown[]): unknown {
    if (!this.needExcute) return undefined;
    const isOutermostCall = !this.running;
    this.running = true;
    try {
      for (let i = 0; i < this.pairs.length; i++) {
        const pair = this.pairs[i];
        const answer = pair.removed ? undefined : pair.callback.apply(pair.target, args);
        if (answer) return answer;
      }
    } finally {
      if (isOutermostCall) {
        this.running = false;
        this.sweep();
      }
    }
    return undefined;
  }

  /** Drops removed pairs. Waits until `excute` has ended, since that iterates by index. */
  private sweep(): void {
    if (!this.running) this.pairs = this.pairs.filter(p => !p.removed);
  }
}

const matches = (p: Pair, target: unknown, callback: HandleCallback): boolean => p.target === target && p.callback === callback;
