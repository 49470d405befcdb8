import { Logger } from '../log/Logger';

/** A timer. Finished ones are reused, so that periodic work allocates nothing. */
interface TimerFunc {
  /** Number by which the timer is stopped. Never reused. */
  index: number;
  queue: TimerQueue;
  /** Index in the heap. */
  heapIndex: number;
  /** Due time in grains, see `grainsPerUnit`. */
  due: number;
  /** Breaks ties: of timers due at the same time, the one with the highest order fires first. */
  order: number;
  duration: number;
  /** Remaining calls; negative for ever. 0 counts as 1. */
  loop: number;
  func: () => void;
}

const logger = new Logger('Timer');
const live = new Map<number, TimerFunc>();
const idle: TimerFunc[] = [];
const noop = (): void => {};
let lastIndex = 0;
let lastOrder = 0;

/**
 * Precision of due times. Frame times that should add up to half a second end slightly above or below it. Rounding keeps a timer from
 * firing a frame late, or before one that is due at the same time.
 */
const grainsPerUnit = 1e5;
const grains = (time: number): number => Math.round(time * grainsPerUnit);

/**
 * Timers on one clock, in any unit of time. They are kept in a heap, so a frame in which none is due costs one comparison. Of timers due at
 * the same time, the one added last fires first.
 */
export class TimerQueue {
  private readonly heap: TimerFunc[] = [];
  private now = 0;

  /** Stops a timer of any queue. Does nothing if the timer has already ended. */
  static stop(index: number): void {
    const timer = live.get(index);
    if (timer) timer.queue.free(timer);
  }

  static isRunning(index: number): boolean {
    return live.has(index);
  }

  /** Number of timers in all queues. */
  static get running(): number {
    return live.size;
  }

  get size(): number {
    return this.heap.length;
  }

  /** Adds a timer. `loop` is the number of calls, negative for ever. Returns the index for `stop`. */
  add(func: () => void, duration: number, loop: number): number {
    const timer = idle.pop() ?? ({} as TimerFunc);
    timer.index = ++lastIndex;
    timer.queue = this;
    timer.heapIndex = this.heap.length;
    timer.duration = duration || 0;
    timer.due = grains(this.now + timer.duration);
    timer.order = ++lastOrder;
    timer.loop = loop;
    timer.func = func;
    this.heap.push(timer);
    this.rise(timer);
    live.set(timer.index, timer);
    return timer.index;
  }

  /** Advances the clock and calls all timers that are due, including those that a callback adds with no delay. */
  advance(dt: number): void {
    this.now += dt;
    const now = grains(this.now);
    while (this.heap.length > 0 && this.heap[0].due <= now) this.fire(this.heap[0]);
  }

  clear(): void {
    while (this.heap.length) this.free(this.heap[this.heap.length - 1]);
  }

  private fire(timer: TimerFunc): void {
    const { func, index } = timer;
    // Rescheduled or removed before the callback, since that may stop or add timers.
    if (timer.loop !== 0 && --timer.loop !== 0) {
      // With a duration of 0, a timer fires once a frame.
      timer.due = Math.max(grains(this.now + timer.duration), grains(this.now) + 1);
      timer.order = ++lastOrder;
      this.sink(timer);
    } else this.free(timer);
    try {
      func();
    } catch (error) {
      logger.error(error);
      TimerQueue.stop(index);
    }
  }

  private free(timer: TimerFunc): void {
    const last = this.heap.pop()!;
    if (last !== timer) {
      this.put(last, timer.heapIndex);
      this.rise(last);
      this.sink(last);
    }
    live.delete(timer.index);
    timer.func = noop;
    idle.push(timer);
  }

  private put(timer: TimerFunc, heapIndex: number): void {
    this.heap[heapIndex] = timer;
    timer.heapIndex = heapIndex;
  }

  private rise(timer: TimerFunc): void {
    while (timer.heapIndex > 0) {
      const { heapIndex } = timer;
      const above = this.heap[(heapIndex - 1) >> 1];
      if (!isBefore(timer, above)) return;
      this.put(timer, above.heapIndex);
      this.put(above, heapIndex);
    }
  }

  private sink(timer: TimerFunc): void {
    for (;;) {
      const { heapIndex } = timer;
      const left = this.heap[heapIndex * 2 + 1];
      const right = this.heap[heapIndex * 2 + 2];
      const first = right && isBefore(right, left) ? right : left;
      if (!first || !isBefore(first, timer)) return;
      this.put(timer, first.heapIndex);
      this.put(first, heapIndex);
    }
  }
}

const isBefore = (a: TimerFunc, b: TimerFunc): boolean => a.due < b.due || (a.due === b.due && a.order > b.order);
