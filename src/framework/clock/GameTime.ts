import { director, type System, SystemPriority } from '#engine/director';
import { EventManager } from '../bus/EventManager';
import { EventEnum } from '../lists/EventEnum';
import { ServerTimeData } from './ServerTimeData';
import { TimerQueue } from './TimerQueue';

/** Seconds between two ticks. */
const UPDATE_INTERVAL = 1;

/** The game clock. It is set by server replies, and advances in steps of one second between them. Its timers count frame time. */
class GameClock implements System {
  readonly name = 'GameTime';
  readonly priority = SystemPriority.High;
  readonly keepsTime = true;
  /** True while `GameMapManager` has paused the whole game. Time in the background is then applied after the pause. */
  isGamePaused = false;
  serverTimeData = new ServerTimeData(0);
  private readonly timers = new TimerQueue();
  private gameTime = 0;
  private serverGameTime = 0;
  private sinceTick = 0;
  private hiddenSince: number | null = null;
  /** Device time (ms) at which a reply last set the clock. Only background time after it has to be added. */
  private syncedAt = 0;

  /** Returns the clock, so that it can be read like the singletons. */
  get Instance(): this {
    return this;
  }

  /** Resets the clock and starts ticking. Removes all timers. */
  init(): void {
    this.timers.clear();
    this.gameTime = this.serverGameTime = Date.now();
    this.serverTimeData = new ServerTimeData(this.gameTime);
    this.sinceTick = 0;
    this.hiddenSince = null;
    director.addSystem(this);
  }
  /** Called when the game is entered. */
  onGameStart(): void {
    this.serverTimeData.beginGame();
  }

  update(dt: number): void {
    this.sinceTick += dt;
    try {
      // One tick a frame at most. After a long frame, the clock catches up over the next frames.
      if (this.sinceTick > UPDATE_INTERVAL) this.tick();
    } finally {
      // In `finally`, so that timers also run if a tick's listener throws.
      this.timers.advance(dt);
    }
  }
  private tick(): void {
    this.sinceTick -= UPDATE_INTERVAL;
    this.gameTime += UPDATE_INTERVAL * 1000;
    this.announce(EventEnum.UPDATE_GAME_SECOND);
    this.serverTimeData.updateSecond();
  }

  /** The game's time in Unix seconds. */
  getGameTime(): number {
    return Math.floor(this.gameTime / 1000);
  }
  getGameTimeMS(): number {
    return this.gameTime;
  }
  /** Whether the server may have reached this time (Unix seconds). Between replies, the game's clock can be a second behind. */
  mayHavePassed(time: number): boolean {
    return this.getGameTime() >= time - 2;
  }
  /** The server's time (ms) in the last reply. It doesn't advance between replies. */
  getServerTimeMS(): number {
    return this.serverGameTime;
  }
  /** The game's time as a date. All callers get the same object, which each call updates. */
  getGameTimeDate(): Date {
    return this.serverTimeData.getGameTimeDate();
  }

  setGameTime(ms: number): void {
    this.gameTime = ms;
  }
  /** Sets the clock to the server's time in a reply. */
  setServerGameTime(ms: number, extra = 0): void {
    this.syncedAt = Date.now();
    this.gameTime = this.serverGameTime = ms + extra;
    this.serverTimeData.changeTotalSecond(ms + extra);
  }
  /** Called on each heartbeat reply. The next tick follows a full second later. */
  syncHeartBeatGameTime(_ms: number, _latency = 0): void {
    this.sinceTick = 0;
  }

  onApplicationPause(): void {
    this.hiddenSince ??= Date.now();
  }
  /** Adds the time spent in the background to the clock. Returns that time in milliseconds, or null if there is none to add now. */
  onApplicationResume(): number | null {
    if (this.hiddenSince === null || this.isGamePaused) return null;
    const now = Date.now();
    // Not negative, even if the player has set the device's clock back.
    const away = Math.max(0, now - this.hiddenSince);
    const missed = Math.max(0, now - Math.max(this.hiddenSince, this.syncedAt));
    this.hiddenSince = null;
    this.gameTime += missed;
    this.serverGameTime += missed;
    this.serverTimeData.changeTotalSecond(this.serverGameTime);
    this.announce(EventEnum.RESET_GAME_TIME);
    this.serverTimeData.announceMissedDay();
    return away;
  }

  /** Calls a function once, after `seconds`. Returns the index for `stopTimer`. */
  delayCall(func: () => void, seconds: number): number {
    return this.timers.add(func, seconds, 0);
  }
  /** Calls a function every `seconds`, `count` times; -1 for ever. Returns the index for `stopTimer`. */
  loopCall(func: () => void, seconds: number, count = -1): number {
    return this.timers.add(func, seconds, count);
  }
  /** Stops a timer. Returns null for use as `this.timer = stopTimer(this.timer)`. */
  stopTimer(index: number | null | undefined): null {
    if (index) TimerQueue.stop(index);
    return null;
  }

  private announce(event: number): void {
    const bus: EventManager | null = EventManager.Instance;
    bus?.emit(event, this.getGameTime());
  }
}

export const GameTime = new GameClock();

export const delayCall = (func: () => void, seconds: number): number => GameTime.delayCall(func, seconds);
export const loopCall = (func: () => void, seconds: number, count?: number): number => GameTime.loopCall(func, seconds, count);
export const stopTimer = (index: number | null | undefined): null => GameTime.stopTimer(index);
