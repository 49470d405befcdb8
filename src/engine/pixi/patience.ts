/** Read once, since a page may replace its clock. */
const now = performance.now.bind(performance);

/**
 * How urgent a picture is. `ahead`: nobody shows it yet. `soon`: it is new on screen and waits until all of it is there. `now`: without it
 * there would be a hole in what is already shown.
 */
export type Urgency = 'ahead' | 'soon' | 'now';

/**
 * Milliseconds since the frame's beginning until which each kind is painted. A frame has 16, and slow devices take several times as long
 * for everything else.
 */
const limits: Readonly<Record<Urgency, number>> = { ahead: 5, soon: 5, now: 6 };
/** Milliseconds of painting after which a frame paints nothing ahead. */
const mostAhead = 2.5;
/** Milliseconds of painting that are granted also in a frame that was long already. */
const granted: Readonly<Record<Exclude<Urgency, 'ahead'>, number>> = { soon: 0.5, now: 2 };

/** Milliseconds of waiting from which a frame paints until `hasty`, which still fits into it. */
const calm = 100;
const hasty = 9;
/** Milliseconds of waiting from which it paints longer and longer, up to `longest`: a slow device would show a view too late. */
const eager = 300;
const longest: Readonly<Record<Exclude<Urgency, 'ahead'>, number>> = { soon: 45, now: 18 };
/** The most milliseconds that one frame adds to a wait. What made it long is over, and the next frame needn't be long too. */
const longestStep = 100;

/** Milliseconds after a page's opening between which a slow device paints all of it at once. Its rows aren't there earlier. */
const pageFrom = 150;
const pageUntil = 1200;

/** Something whose painting can be put off from frame to frame. */
export interface Waiting {
  /** The last picture that put it off, and the milliseconds that it has waited. */
  putOffIn: number;
  waited: number;
}

/** Tells how much painting a frame still has time for. */
export class Patience {
  /** The number of pieces that were put off in this frame. */
  postponed = 0;
  private began = now();
  private isBegun = false;
  /** Milliseconds of painting in this frame. */
  spent = 0;
  /** Whether the device is so slow that a page would fill up bit by bit for too long. */
  isSlow = false;
  /** Milliseconds since the last page opened. Long frames count as short ones, since much of the page may come after them. */
  private pageAge = Number.POSITIVE_INFINITY;
  private isHurried = false;
  private picture = 0;
  private pictureBegan = now();
  private step = 0;
  /** The longest time that something of each kind has waited, in milliseconds. */
  private readonly waits = { soon: 0, now: 0 };
  /** Milliseconds since this frame's beginning until which each kind is painted. */
  private readonly until = { soon: 0, now: 0 };

  /** Has to be called first in a frame. Without it only the time of drawing counts. */
  begin(): void {
    this.began = now();
    this.isBegun = true;
  }
  nextPicture(): void {
    if (!this.isBegun) this.began = now();
    this.isBegun = false;
    this.spent = 0;
    this.postponed = 0;
    this.picture++;
    const time = now();
    this.step = Math.min(longestStep, time - this.pictureBegan);
    this.pictureBegan = time;
    this.pageAge += this.step;
    this.until.soon = this.limit('soon');
    this.until.now = this.limit('now');
    this.isHurried = false;
  }
  private limit(urgency: 'soon' | 'now'): number {
    const waited = this.waits[urgency];
    this.waits[urgency] = 0;
    if (this.isHurried || this.isPageDue) return Number.POSITIVE_INFINITY;
    return waited < calm ? limits[urgency] : Math.min(longest[urgency], hasty * Math.max(1, waited / eager) ** 2);
  }
  /** Lets the next picture be painted as a whole, since nothing is shown that could stutter, or the player waits for it. */
  hurry(): void {
    this.isHurried = true;
  }

  /** Lets a slow device paint a new page as a whole, in one long frame. */
  openPage(): void {
    if (this.isSlow) this.pageAge = 0;
  }
  private get isPageDue(): boolean {
    return this.pageAge >= pageFrom && this.pageAge < pageUntil;
  }

  get isEndless(): boolean {
    return this.until.now === Number.POSITIVE_INFINITY;
  }

  /** Whether there is time to paint. `next` is how many milliseconds it will probably take. */
  allows(urgency: Urgency, next = 0): boolean {
    const taken = now() - this.began + next;
    // Nobody waits for it, however long the frame may take.
    if (urgency === 'ahead') return this.spent < mostAhead && taken < limits.ahead;
    const until = this.until[urgency];
    // Where a frame may take longer, half of that time is for painting, whatever the rest of the frame takes.
    return this.spent < (until > limits[urgency] ? until / 2 : granted[urgency]) || taken < until;
  }
  postpone(what: Waiting, urgency: 'soon' | 'now'): void {
    this.postponed++;
    if (what.putOffIn < this.picture - 1) what.waited = 0;
    else if (what.putOffIn < this.picture) what.waited += this.step;
    what.putOffIn = this.picture;
    this.waits[urgency] = Math.max(this.waits[urgency], what.waited);
  }
  /** Does the work, and returns the milliseconds that it took. */
  spend(work: () => void): number {
    const start = now();
    work();
    const taken = now() - start;
    this.spent += taken;
    return taken;
  }
}
