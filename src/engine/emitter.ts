// biome-ignore lint/suspicious/noExplicitAny: listeners take what their event carries
export type Listener = (...args: any[]) => void;

interface Entry {
  readonly callback: Listener;
  readonly target: unknown;
  once: boolean;
  removed: boolean;
}

/**
 * Calls listeners synchronously, in the order of subscription. `target` is their `this`, and part of the key for their removal. Listeners
 * may be added and removed during a call: a removed one is skipped, an added one is called from the next event on.
 */
export class Emitter {
  private readonly lists = new Map<unknown, Entry[]>();

  /** Subscribes a listener. The same (type, callback, target) again is kept once. */
  on(type: unknown, callback: Listener, target?: unknown, once = false): void {
    const list = this.lists.get(type);
    const known = list?.find(e => e.callback === callback && e.target === target);
    if (known) known.once &&= once;
    // Lists are copied on change, so that an `emit` under way can go on with its own.
    else this.lists.set(type, [...(list ?? []), { callback, target, once, removed: false }]);
  }

  once(type: unknown, callback: Listener, target?: unknown): void {
    this.on(type, callback, target, true);
  }

  off(type: unknown, callback?: Listener, target?: unknown): void {
    this.drop(type, e => callback === undefined || (e.callback === callback && e.target === target));
  }

  /** Removes the listeners that were added by `once`. */
  offOnce(type: unknown): void {
    this.drop(type, e => e.once);
  }

  offTarget(target: unknown): void {
    for (const type of [...this.lists.keys()]) this.drop(type, e => e.target === target);
  }

  has(type: unknown): boolean {
    return this.lists.has(type);
  }

  hears(type: unknown, callback: Listener, target?: unknown): boolean {
    return this.lists.get(type)?.some(e => e.callback === callback && e.target === target) ?? false;
  }

  get size(): number {
    let n = 0;
    for (const list of this.lists.values()) n += list.length;
    return n;
  }

  emit(type: unknown, a?: unknown, b?: unknown, c?: unknown, d?: unknown, e?: unknown): void {
    const list = this.lists.get(type);
    if (!list) return;
    for (let i = 0; i < list.length; i++) {
      const entry = list[i];
      if (entry.removed) continue;
      if (entry.once) this.off(type, entry.callback, entry.target);
      this.deliver(entry.callback, entry.target, a, b, c, d, e);
    }
  }
  protected deliver(callback: Listener, target: unknown, a: unknown, b: unknown, c: unknown, d: unknown, e: unknown): void {
    callback.call(target, a, b, c, d, e);
  }

  clear(): void {
    for (const type of [...this.lists.keys()]) this.drop(type, () => true);
  }

  private drop(type: unknown, gone: (e: Entry) => boolean): void {
    const list = this.lists.get(type);
    if (!list) return;
    const left = list.filter(e => !(e.removed ||= gone(e)));
    if (left.length) this.lists.set(type, left);
    else this.lists.delete(type);
  }
}
