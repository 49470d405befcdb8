import { DirectorEvent, director, type System, SystemPriority } from '#engine/director';
import { Singleton } from '../base/Singleton';
import { Logger } from '../log/Logger';
import { TimeHolder } from './TimeHolder';

/** Kinds of calls. `MAX` is no kind, but their number. */
export const TIME_TYPE = { SECOND: 0, MAX: 1 } as const;
export type TIME_TYPE = (typeof TIME_TYPE)[keyof typeof TIME_TYPE];

export interface TimeUser {
  /** Called about once a second, with the seconds since the last call. */
  uniUpdate(seconds: number): void;
}

interface Ticker {
  /** Seconds between two calls. */
  readonly period: number;
  /** The list is replaced, never changed, so that users can register and unregister during the loop. */
  users: readonly TimeUser[];
  elapsed: number;
}

const logger = new Logger('TimeManager');

/** Calls its users about once a second with the seconds since the last call. Time in the background counts as well. */
export class TimeManager extends Singleton<TimeManager>() implements System {
  readonly name = 'TimeManager';
  readonly priority = SystemPriority.Medium;
  private readonly tickers: readonly Ticker[] = [{ period: 1, users: [], elapsed: 0 }];
  private hiddenAt = 0;
  private timestampAtHide = 0;

  constructor() {
    super();
    director.on(DirectorEvent.Hide, this.onHide, this);
    director.on(DirectorEvent.Show, this.onShow, this);
    director.addSystem(this);
  }

  register(user: TimeUser | null, kind: TIME_TYPE): void {
    const ticker = this.tickers[kind];
    if (user && !ticker.users.includes(user)) ticker.users = [...ticker.users, user];
  }
  unregister(user: TimeUser | null, kind: TIME_TYPE): void {
    const ticker = this.tickers[kind];
    ticker.users = ticker.users.filter(u => u !== user);
  }

  update(dt: number): void {
    this.tick(dt);
    if (TimeHolder.Instance.curTimestamp) TimeHolder.Instance.curTimestamp += 1000 * dt;
  }

  private tick(dt: number): void {
    for (let i = 0; i < this.tickers.length; i++) {
      const ticker = this.tickers[i];
      if (!ticker.users.length) continue;
      ticker.elapsed += dt;
      if (ticker.elapsed < ticker.period) continue;
      const elapsed = ticker.elapsed;
      ticker.elapsed = 0;
      for (const user of ticker.users) callUser(user, elapsed);
    }
  }

  private onHide(): void {
    logger.info('game hide to background');
    this.hiddenAt = Date.now();
    this.timestampAtHide = TimeHolder.Instance.curTimestamp;
  }
  private onShow(): void {
    // The player may have set the device's clock back meanwhile.
    const away = Math.max(0, Date.now() - this.hiddenAt);
    logger.info('game back to foreground. pass time(sec):', Math.floor(away / 1000));
    this.tick(away / 1000);
    TimeHolder.Instance.curTimestamp = (this.timestampAtHide > 0 ? this.timestampAtHide : this.hiddenAt) + away;
  }
}

function callUser(user: TimeUser, seconds: number): void {
  try {
    user.uniUpdate(seconds);
  } catch (e) {
    logger.error('user.uniUpdate exception. e:', e);
  }
}
