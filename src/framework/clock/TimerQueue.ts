import { Logger } from '../log/Logger';

/** A timer. The records are pooled, so that steady periodic work allocates nothing. */
interface TimerFunc {
  /** The number by which the timer is stopped. It is never used twice. */
  index: number;
  queue: TimerQueue;
  /** The place in the heap. */
  place: number;
  /** When the timer is due, in grains. */
  due: number;
  /** Among timers due together, the one with the higher order goes first. */
  order: number;
  duration: number;
  /** The number of calls to come. 0 and 1 are both one call, a negative number means for ever. */
  loop: number;
  func: () => void;
}

const logger = new Logger('Timer');
const live = new Map<number, TimerFunc>();
const idle: TimerFunc[] = [];
const nothing = (): void => {};
let indices = 0;
let orders = 0;

/**
 * The precision of times. They are compared in whole grains: frames that should add up to half a second come out a hair above or below it,
 * and a timer must neither wait for another frame then nor change places with one that is due together with it.
 */
const grainsPerUnit = 1e5;
const grains = (time: number): number => Math.round(time * grainsPerUnit);

/**
 * Timers on one clock, in whatever unit the clock counts. They lie in a heap: while nothing is due, any number of them costs one
 * comparison a frame. Among timers due together the one added last goes first.
 */
export class TimerQueue {
  private readonly heap: TimerFunc[] = [];
  private now = 0;

  /** Stops a timer, whichever queue it is in. A timer that has gone is no fault. */
  static stop(index: number): void {
    const timer = live.get(index);
    if (timer) timer.queue.free(timer);
  }

  static isRunning(index: number): boolean {
    return live.has(index);
  }

  /** The number of timers in all queues. */
  static get running(): number {
    return live.size;
  }

  get size(): number {
    return this.heap.length;
  }

  /** Adds a timer. `loop` is the number of calls, negative for ever. Returns the index by which it is stopped. */
  add(func: () => void, duration: number, loop: number): number {
    const timer = idle.pop() ?? ({} as TimerFunc);
    timer.index = ++indices;
    timer.queue = this;
    timer.place = this.heap.length;
    timer.duration = duration || 0;
    timer.due = grains(this.now + timer.duration);
    timer.order = ++orders;
    timer.loop = loop;
    timer.func = func;
    this.heap.push(timer);
    this.rise(timer);
    live.set(timer.index, timer);
    return timer.index;
  }

  /** Moves the clock on and calls every timer that is due, also those that a call adds without delay. */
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
    // Set up again or freed before the call, which may stop or add timers.
    if (timer.loop !== 0 && --timer.loop !== 0) {
      // A timer without a period runs once a frame.
      timer.due = Math.max(grains(this.now + timer.duration), grains(this.now) + 1);
      timer.order = ++orders;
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
      this.put(last, timer.place);
      this.rise(last);
      this.sink(last);
    }
    live.delete(timer.index);
    timer.func = nothing;
    idle.push(timer);
  }

  private put(timer: TimerFunc, place: number): void {
    this.heap[place] = timer;
    timer.place = place;
  }

  private rise(timer: TimerFunc): void {
    while (timer.place > 0) {
      const { place } = timer;
      const above = this.heap[(place - 1) >> 1];
      if (!isBefore(timer, above)) return;
      this.put(timer, above.place);
      this.put(above, place);
    }
  }

  private sink(timer: TimerFunc): void {
    for (;;) {
      const { place } = timer;
      const left = this.heap[place * 2 + 1];
      const right = this.heap[place * 2 + 2];
      const first = right && isBefore(right, left) ? right : left;
      if (!first || !isBefore(first, timer)) return;
      this.put(timer, first.place);
      this.put(first, place);
    }
  }
}

const isBefore = (a: TimerFunc, b: TimerFunc): boolean => a.due < b.due || (a.due === b.due && a.order > b.order);
