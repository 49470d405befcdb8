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

  constructor(ms: number) {
    this.time = Math.floor(ms);
  }

  changeTotalSecond(ms: number): void {
    this.time = Math.floor(ms);
  }

  /** A day is seen to begin only at a tick whose hour reads 0. */
  updateSecond(): void {
    this.time += 1000;
    const hour = this.getGameTimeDate().getHours();
    const last = this.lastHour;
    this.lastHour = hour;
    if (last === null || last === hour) return;
    const bus: EventManager | null = EventManager.Instance;
    if (hour === 0) bus?.emit(EventEnum.SERVER_TIME_ON_CROSS_DAY);
    bus?.emit(EventEnum.SERVER_TIME_ON_CROSS_HOUR);
  }

  /** One date for all callers. They may change it: the next call sets it anew. */
  getGameTimeDate(): Date {
    this.gameTimeDate.setTime(this.time);
    return this.gameTimeDate;
  }
}
