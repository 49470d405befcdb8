import { EventManager } from '../bus/EventManager';
import { EventEnum } from '../lists/EventEnum';

declare module '#framework/bus/Events' {
  interface Events {
    [EventEnum.SERVER_TIME_ON_CROSS_DAY]: [];
    [EventEnum.SERVER_TIME_ON_CROSS_HOUR]: [];
  }
}

/** The calendar beside the game clock: announces that an hour or a day has begun. */
export class ServerTimeData {
  private readonly gameTimeDate = new Date(0);
  /** Milliseconds. */
  private time: number;
  private lastHour: number | null = null;
  /** The midnight that began the last day that was announced, or that on which the game was entered. */
  private knownDay: number | null = null;

  constructor(ms: number) {
    this.time = Math.floor(ms);
  }

  changeTotalSecond(ms: number): void {
    this.time = Math.floor(ms);
  }

  /** A tick sees a day begin only if its hour reads 0. */
  updateSecond(): void {
    this.time += 1000;
    const hour = this.getGameTimeDate().getHours();
    const last = this.lastHour;
    this.lastHour = hour;
    if (last === null || last === hour) return;
    if (hour === 0) this.announceDay();
    const bus: EventManager | null = EventManager.Instance;
    bus?.emit(EventEnum.SERVER_TIME_ON_CROSS_HOUR);
  }

  /** The game is entered: what it holds is of this day. */
  beginGame(): void {
    this.knownDay = this.today();
  }
  /** The clock has leapt, perhaps over the tick that would have seen the day begin. */
  announceMissedDay(): void {
    if (this.knownDay !== null) this.announceDay();
  }
  /** Each date once, also where a reply sets the clock back over midnight. */
  private announceDay(): void {
    const today = this.today();
    if (this.knownDay !== null && today <= this.knownDay) return;
    this.knownDay = today;
    const bus: EventManager | null = EventManager.Instance;
    bus?.emit(EventEnum.SERVER_TIME_ON_CROSS_DAY);
  }
  private today(): number {
    return this.getGameTimeDate().setHours(0, 0, 0, 0);
  }

  /** One date for all callers. They may change it: the next call sets it anew. */
  getGameTimeDate(): Date {
    this.gameTimeDate.setTime(this.time);
    return this.gameTimeDate;
  }
}
