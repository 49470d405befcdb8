import { director, type System, SystemPriority } from '#engine/director';
import { EventManager } from '../bus/EventManager';
import { EventEnum } from '../lists/EventEnum';
import { ServerTimeData } from './ServerTimeData';
import { TimerQueue } from './TimerQueue';

/** Seconds between two ticks. */
const UPDATE_INTERVAL = 1;

/** The game's one clock. It follows the server's, and moves on by ticks of a second in between. Its timers run on frame time alone. */
class GameClock implements System {
  readonly name = 'GameTime';
  readonly priority = SystemPriority.High;
  readonly keepsTime = true;
  /** True while the map switcher has paused the whole game. The time away is applied when that ends. */
  isGamePaused = false;
  serverTimeData = new ServerTimeData(0);
  private readonly timers = new TimerQueue();
  private gameTime = 0;
  private serverGameTime = 0;
  private sinceTick = 0;
  private hiddenSince: number | null = null;
  /** When a reply last told the server's time, by the device's clock. Until then the game's time is right, also in the background. */
  toldAt = 0;

  /** The clock itself: `Instance` is there because other singletons are read this way. */
  get Instance(): this {
    return this;
  }

  /** Has to be called before any timer is added. */
  init(): void {
    this.timers.clear();
    this.gameTime = this.serverGameTime = Date.now();
    this.serverTimeData = new ServerTimeData(this.gameTime);
    this.sinceTick = 0;
    this.hiddenSince = null;
    director.addSystem(this);
  }
  /** Called when the game is entered. The clock already ticks from `init` on. */
  onGameStart(): void {
    this.serverTimeData.beginGame();
  }

  update(dt: number): void {
    this.sinceTick += dt;
    try {
      // One tick a frame at most: after a long frame the clock catches up over the next ones.
      if (this.sinceTick > UPDATE_INTERVAL) this.tick();
    } finally {
      // Guarded, so that a listener that fails doesn't cost the timers their frame.
      this.timers.advance(dt);
    }
  }
  private tick(): void {
    this.sinceTick -= UPDATE_INTERVAL;
    this.gameTime += UPDATE_INTERVAL * 1000;
    this.announce(EventEnum.UPDATE_GAME_SECOND);
    this.serverTimeData.updateSecond();
  }

  /** Seconds since 1970 as a whole number, by the server's clock. */
  getGameTime(): number {
    return Math.floor(this.gameTime / 1000);
  }
  getGameTimeMS(): number {
    return this.gameTime;
  }
  /** The server's time as it was last told. The game's own clock may be up to a second ahead of it. */
  getServerTimeMS(): number {
    return this.serverGameTime;
  }
  /** The game's time as a date. All callers share the object, and every call sets it anew. */
  getGameTimeDate(): Date {
    return this.serverTimeData.getGameTimeDate();
  }

  setGameTime(ms: number): void {
    this.gameTime = ms;
  }
  /** Called when a reply told the server's time. */
  setServerGameTime(ms: number, extra = 0): void {
    this.toldAt = Date.now();
    this.gameTime = this.serverGameTime = ms + extra;
    this.serverTimeData.changeTotalSecond(ms + extra);
  }
  /** Called when a heartbeat was answered. The next tick comes a full second later. */
  syncHeartBeatGameTime(_ms: number, _latency = 0): void {
    this.sinceTick = 0;
  }

  onApplicationPause(): void {
    this.hiddenSince ??= Date.now();
  }
  /** Moves the clock on by the time away and returns it in milliseconds; null when there is none to apply. */
  onApplicationResume(): number | null {
    if (this.hiddenSince === null || this.isGamePaused) return null;
    const now = Date.now();
    const away = now - this.hiddenSince;
    const untold = now - Math.max(this.hiddenSince, this.toldAt);
    this.hiddenSince = null;
    this.gameTime += untold;
    this.serverGameTime += untold;
    this.serverTimeData.changeTotalSecond(this.serverGameTime);
    this.announce(EventEnum.RESET_GAME_TIME);
    this.serverTimeData.announceMissedDay();
    return away;
  }

  delayCall(func: () => void, seconds: number): number {
    return this.timers.add(func, seconds, 0);
  }
  /** Calls a function every `seconds`, `count` times or for ever. Returns the timer's index. */
  loopCall(func: () => void, seconds: number, count = -1): number {
    return this.timers.add(func, seconds, count);
  }
  /** Always returns null, to be written back: `this.timer = stopTimer(this.timer)`. */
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
