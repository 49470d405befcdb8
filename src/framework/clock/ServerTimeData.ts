import { EventManager } from '../bus/EventManager';
import { EventEnum } from '../lists/EventEnum';

declare module '#framework/bus/Events' {
  interface Events {
    [EventEnum.SERVER_TIME_ON_CROSS_DAY]: [];
    [EventEnum.SERVER_TIME_ON_CROSS_HOUR]: [];
  }
}

/** The game's calendar. Emits events when an hour or a day begins. */
export class ServerTimeData {
  private readonly gameTimeDate = new Date(0);
  /** The time in milliseconds. */
  private time: number;
  private lastHour: number | null = null;
  /** Midnight (ms) that began the last announced day, or the day on which the game was entered. */
  private knownDay: number | null = null;

  constructor(ms: number) {
    this.time = Math.floor(ms);
  }

  /** Sets the time, in milliseconds. */
  changeTotalSecond(ms: number): void {
    this.time = Math.floor(ms);
  }

  /** Advances the calendar by a second, and announces a new hour or day. */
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

  /** Called when the game is entered. Its data is of the current day, so that day isn't announced. */
  beginGame(): void {
    this.knownDay = this.today();
  }
  /** Announces a new day if the clock has jumped over its beginning. */
  announceMissedDay(): void {
    if (this.knownDay !== null) this.announceDay();
  }
  /** Announces each day once, even if a reply sets the clock back across midnight. */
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

  /** The time as a date. All callers get the same object and may change it, since each call sets it anew. */
  getGameTimeDate(): Date {
    this.gameTimeDate.setTime(this.time);
    return this.gameTimeDate;
  }
}
