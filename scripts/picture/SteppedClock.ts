/**
 * Keeps timers in a table and calls them, earliest first, as `advance` moves the elapsed time up
 * to them. Constructing a clock replaces the globals at once. Dates are the start plus the elapsed
 * time, while timers and `performance.now` count elapsed time alone, so `set` changes the date
 * without firing or delaying a timer.
 */
interface Timer {
  readonly id: number;
  due: number;
  readonly period: number | null;
  readonly call: () => void;
}

/** Replaces a page's dates and timers. Time passes only through `advance`, however busy the machine is. */
export class SteppedClock {
  private elapsed = 0;
  private start: number;
  private ids = 0;
  private readonly timers = new Map<number, Timer>();

  constructor(start: number) {
    this.start = start;
    const now = (): number => Math.floor(this.start + this.elapsed);
    const add =
      (repeats: boolean) =>
      (call: (...args: unknown[]) => void, delay = 0, ...args: unknown[]): number => {
        // At least 1, since an interval of 0 would stay due and `advance` would never end.
        const wait = Math.max(1, delay || 0);
        const id = ++this.ids;
        this.timers.set(id, { id, due: this.elapsed + wait, period: repeats ? wait : null, call: () => call(...args) });
        return id;
      };
    const clear = (id: number): boolean => this.timers.delete(id);
    const date = new Proxy(Date, { construct: (real, args) => Reflect.construct(real, args.length ? args : [now()]) });
    Object.assign(globalThis, { Date: date, setTimeout: add(false), setInterval: add(true), clearTimeout: clear, clearInterval: clear });
    Date.now = now;
    performance.now = () => this.elapsed;
  }

  set(time: number): void {
    this.start = time - this.elapsed;
  }
  advance(milliseconds: number): void {
    const end = this.elapsed + milliseconds;
    for (let timer = this.first(end); timer; timer = this.first(end)) {
      // Time stands at the timer's moment during its call, so a timer added there counts from it
      // and may still fire in this advance.
      this.elapsed = timer.due;
      if (timer.period === null) this.timers.delete(timer.id);
      else timer.due += timer.period;
      try {
        timer.call();
      } catch (error) {
        reportError(error);
      }
    }
    this.elapsed = end;
  }
  private first(by: number): Timer | undefined {
    let first: Timer | undefined;
    for (const timer of this.timers.values()) if (timer.due <= by && (!first || timer.due < first.due)) first = timer;
    return first;
  }
}
