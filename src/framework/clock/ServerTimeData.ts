import { EventManager } from '../bus/EventManager';
import { EventEnum } from '../lists/EventEnum';

declare module '#framework/bus/Events' {
  interface Events {
    [EventEnum.SERVER_TIME_ON_CROSS_DAY]: [];
    [EventEnum.SERVER_TIME_ON_CROSS_HOUR]: [];
  }
}

/** The calendar beside the game clock. It announces that an hour or a day has begun. */
export class ServerTimeData {
  private readonly gameTimeDate = new Date(0);
  /** The time in milliseconds. */
  private time: number;
  private lastHour: number | null = null;
  /** The midnight before the last day that was announced, or before the entry into the game. */
  private knownDay: number | null = null;

  constructor(ms: number) {
    this.time = Math.floor(ms);
  }

  changeTotalSecond(ms: number): void {
    this.time = Math.floor(ms);
  }

  /** Called at each tick. It sees a day begin only if the hour reads 0. */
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

  /** Called when the game is entered, whose data is of this day. */
  beginGame(): void {
    this.knownDay = this.today();
  }
  /** Called when the clock has leapt, perhaps over the tick that would have seen the day begin. */
  announceMissedDay(): void {
    if (this.knownDay !== null) this.announceDay();
  }
  /** Announces each date once, even if a reply sets the clock back over midnight. */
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

  /** The time as a date. All callers share the object and may change it, since the next call sets it anew. */
  getGameTimeDate(): Date {
    this.gameTimeDate.setTime(this.time);
    return this.gameTimeDate;
  }
}
