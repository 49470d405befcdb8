// biome-ignore lint/suspicious/noExplicitAny: callbacks take what their owner hands over
export type HandleCallback = (...args: any[]) => unknown;

interface Pair {
  readonly target: unknown;
  readonly callback: HandleCallback;
  removed: boolean;
}

/** Callbacks that are called in turn until one answers. */
export class Handle {
  /** While it is false, nobody is called. */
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
  /** Removes the callbacks of a target. Without a target all go at once, and a call under way ends. */
  clearAllCallBack(target: unknown = null): void {
    if (target === null) this.pairs = [];
    for (const pair of this.pairs) if (pair.target === target) pair.removed = true;
    this.sweep();
  }

  /** Returns the first truthy answer. Callbacks that are added on the way are called as well. */
  excute(...args: unknown[]): unknown {
    if (!this.needExcute) return undefined;
    const outer = !this.running;
    this.running = true;
    try {
      for (let i = 0; i < this.pairs.length; i++) {
        const pair = this.pairs[i];
        const answer = pair.removed ? undefined : pair.callback.apply(pair.target, args);
        if (answer) return answer;
      }
    } finally {
      if (outer) {
        this.running = false;
        this.sweep();
      }
    }
    return undefined;
  }

  /** Drops the removed pairs. That has to wait for the end of a call, which goes by their places. */
  private sweep(): void {
    if (!this.running) this.pairs = this.pairs.filter(p => !p.removed);
  }
}

const matches = (p: Pair, target: unknown, callback: HandleCallback): boolean => p.target === target && p.callback === callback;
