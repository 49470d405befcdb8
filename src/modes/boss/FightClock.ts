import { GameTime } from '#framework/clock/GameTime';

/** Measures a fight or a round in seconds of game time. It keeps running while the map is paused. */
export class FightClock {
  private readonly limit: number;
  private startedAt = 0;
  private finishedAt = 0;

  constructor(limit = 0) {
    this.limit = limit;
  }

  start(): void {
    this.startedAt = GameTime.getGameTime();
  }
  /** Stops the clock. Only the first call counts. */
  finish(): void {
    this.finishedAt ||= GameTime.getGameTime();
  }

  /** Seconds from start to finish, at most the limit; 0 until the clock has been stopped. */
  get passed(): number {
    return this.startedAt && this.finishedAt && Math.min(this.finishedAt - this.startedAt, this.limit);
  }
  /** Seconds that are left, below 0 once the limit is passed. */
  get left(): number {
    if (!this.startedAt) return this.limit;
    return this.finishedAt ? this.limit - this.passed : this.limit + this.startedAt - GameTime.getGameTime();
  }
}
