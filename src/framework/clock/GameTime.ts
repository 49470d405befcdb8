import { director, type System, SystemPriority } from '#engine/director';
import { EventManager } from '../bus/EventManager';
import { EventEnum } from '../lists/EventEnum';
import { ServerTimeData } from './ServerTimeData';
import { TimerQueue } from './TimerQueue';

/** Seconds between two ticks. */
const UPDATE_INTERVAL = 1;

/** The game's one clock: kept equal to the server's, moved on by ticks of a second in between. Timers run on frame time alone. */
class GameClock implements System {
  readonly name = 'GameTime';
  readonly priority = SystemPriority.High;
  readonly keepsTime = true;
  /** The map switcher has paused the whole game: the time away is applied when that ends. */
  isGamePaused = false;
  serverTimeData = new ServerTimeData(0);
  private readonly timers = new TimerQueue();
  private gameTime = 0;
  private serverGameTime = 0;
  private sinceTick = 0;
  private hiddenSince: number | null = null;
  /** When a reply last told the time, by the device's clock: up to then the game's is right, also in the background. */
  toldAt = 0;

  /** Spelt like that of the other singletons. */
  get Instance(): this {
    return this;
  }

  /** Before any timer is added. */
  init(): void {
    this.timers.clear();
    this.gameTime = this.serverGameTime = Date.now();
    this.serverTimeData = new ServerTimeData(this.gameTime);
    this.sinceTick = 0;
    this.hiddenSince = null;
    director.addSystem(this);
  }
  /** The game is entered. The clock ticks from `init` on. */
  onGameStart(): void {
    this.serverTimeData.beginGame();
  }

  update(dt: number): void {
    this.sinceTick += dt;
    try {
      // One tick a frame at most: after a long frame the clock catches up over the next ones.
      if (this.sinceTick > UPDATE_INTERVAL) this.tick();
    } finally {
      // A listener that fails must not cost the timers their frame.
      this.timers.advance(dt);
    }
  }
  private tick(): void {
    this.sinceTick -= UPDATE_INTERVAL;
    this.gameTime += UPDATE_INTERVAL * 1000;
    this.announce(EventEnum.UPDATE_GAME_SECOND);
    this.serverTimeData.updateSecond();
  }

  /** Whole seconds since 1970, by the server's clock. */
  getGameTime(): number {
    return Math.floor(this.gameTime / 1000);
  }
  getGameTimeMS(): number {
    return this.gameTime;
  }
  /** As the server last told it. The game's own clock may be up to a second ahead of it. */
  getServerTimeMS(): number {
    return this.serverGameTime;
  }
  /** Shared by all callers, and set anew by every call. */
  getGameTimeDate(): Date {
    return this.serverTimeData.getGameTimeDate();
  }

  setGameTime(ms: number): void {
    this.gameTime = ms;
  }
  /** A reply told the server's time. */
  setServerGameTime(ms: number, extra = 0): void {
    this.toldAt = Date.now();
    this.gameTime = this.serverGameTime = ms + extra;
    this.serverTimeData.changeTotalSecond(ms + extra);
  }
  /** A heartbeat was answered: the next tick comes a full second later. */
  syncHeartBeatGameTime(_ms: number, _latency = 0): void {
    this.sinceTick = 0;
  }

  onApplicationPause(): void {
    this.hiddenSince ??= Date.now();
  }
  /** Moves the clock on by the time away (ms) and gives it; null when there is none to apply. */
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
  /** `count` calls, for ever by default. */
  loopCall(func: () => void, seconds: number, count = -1): number {
    return this.timers.add(func, seconds, count);
  }
  /** Always null, to be written back: `this.timer = stopTimer(this.timer)`. */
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
