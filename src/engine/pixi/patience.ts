/** A page may put a clock of its own in its place. */
const now = performance.now.bind(performance);

/** What nobody shows yet, what is new on screen and comes as soon as it is whole, and what would leave a hole in what is shown already. */
export type Urgency = 'ahead' | 'soon' | 'now';

/** Milliseconds since the frame's beginning until which each is painted: a frame has 16, and slow devices take several times as long for all else. */
const limits: Readonly<Record<Urgency, number>> = { ahead: 5, soon: 5, now: 6 };
/** Milliseconds of painting after which a frame paints nothing ahead. */
const mostAhead = 2.5;
/** Milliseconds of painting that are granted also in a frame that was long already. */
const granted: Readonly<Record<Exclude<Urgency, 'ahead'>, number>> = { soon: 0.5, now: 2 };

/** Milliseconds that something waits until frames take more and more time for it: a slow device would show a view too late. */
const calm = 150;
/** A frame that takes longer than this allows is felt more than a little more waiting. */
const mostStretch = 3;

/** Tells how much painting a frame still bears. */
export class Patience {
  /** So many pieces were put off in this frame. */
  postponed = 0;
  private began = now();
  private isBegun = false;
  private spent = 0;
  private isHurried = false;
  private waitingSince = Number.POSITIVE_INFINITY;
  /** By so much the limits are stretched. */
  private stretch = 1;

  /** To be called first thing in a frame; without it only drawing counts. */
  begin(): void {
    this.began = now();
    this.isBegun = true;
  }
  nextPicture(): void {
    if (!this.isBegun) this.began = now();
    this.isBegun = false;
    this.spent = 0;
    if (!this.postponed) this.waitingSince = Number.POSITIVE_INFINITY;
    this.postponed = 0;
    this.stretch = this.isHurried ? Number.POSITIVE_INFINITY : Math.min(mostStretch, Math.max(1, (now() - this.waitingSince) / calm));
    this.isHurried = false;
  }
  /** Nothing waits in the next picture: what was shown is gone, or it is looked at closely. */
  hurry(): void {
    this.isHurried = true;
  }

  get isEndless(): boolean {
    return this.stretch === Number.POSITIVE_INFINITY;
  }

  /** `next`: the milliseconds that it will probably take. */
  allows(urgency: Urgency, next = 0): boolean {
    const taken = now() - this.began + next;
    // Nobody waits for it, however long the frame may take.
    if (urgency === 'ahead') return this.spent < mostAhead && taken < limits.ahead;
    // Until a new view is whole, nobody sees any of it; what is missing in a map may come bit by bit.
    const stretch = urgency === 'soon' ? this.stretch ** 2 : this.stretch;
    return this.spent < granted[urgency] || taken < limits[urgency] * stretch;
  }
  postpone(): void {
    this.postponed++;
    this.waitingSince = Math.min(this.waitingSince, now());
  }
  /** Gives the milliseconds that it took. */
  spend(work: () => void): number {
    const start = now();
    work();
    const taken = now() - start;
    this.spent += taken;
    return taken;
  }
}
