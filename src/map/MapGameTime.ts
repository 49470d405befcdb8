import { director, type System, SystemPriority } from '#engine/director';
import { EventManager } from '#framework/bus/EventManager';
import { TimerQueue } from '#framework/clock/TimerQueue';
import { EventEnum } from '#framework/lists/EventEnum';

/** Map time: milliseconds for which maps have run since the start of the program. */
export let MapRunningTime = 0;

/** The clock for battles. It stops while the map is paused. */
class MapClock implements System {
  readonly name = 'MapGameTime';
  readonly priority = SystemPriority.High;
  private readonly timers = new TimerQueue();
  private isRunning = true;

  /** Supports `MapGameTime.Instance`, like the singletons. */
  get Instance(): this {
    return this;
  }
  get timerCount(): number {
    return this.timers.size;
  }

  /** Starts the clock and removes all timers. */
  init(): void {
    this.timers.clear();
    this.isRunning = true;
    director.addSystem(this);
    EventManager.Instance.on(EventEnum.MAP_RESUME, this.onResume, this);
    EventManager.Instance.on(EventEnum.MAP_PAUSE, this.onPause, this);
  }
  private onResume(): void {
    this.isRunning = true;
  }
  private onPause(): void {
    this.isRunning = false;
  }

  update(dt: number): void {
    if (!this.isRunning) return;
    MapRunningTime += 1000 * dt;
    this.timers.advance(dt);
  }

  mapDelayCall(func: () => void, seconds = 0): number {
    return this.timers.add(func, seconds, 0);
  }
  /** Calls `func` every `seconds`, `loop` times; −1 for no limit. At most one call per frame. */
  mapLoopCall(func: () => void, seconds = 0, loop = -1): number {
    return this.timers.add(func, seconds, loop);
  }
  /** Stops the timer. Always returns null, for `this.timer = stopMapTimer(this.timer)`. */
  stopMapTimer(index: number | null | undefined): null {
    if (index) TimerQueue.stop(index);
    return null;
  }
}

export const MapGameTime = new MapClock();

export const mapDelayCall = (func: () => void, seconds?: number): number => MapGameTime.mapDelayCall(func, seconds);
export const mapLoopCall = (func: () => void, seconds?: number, loop?: number): number => MapGameTime.mapLoopCall(func, seconds, loop);
export const stopMapTimer = (index: number | null | undefined): null => MapGameTime.stopMapTimer(index);
