/** The clock as it is at load, since a page may replace it later. */
const now = performance.now.bind(performance);

/**
 * How urgent a picture is. `ahead`: not shown yet. `soon`: part of a view that is new on screen and waits until all of it is painted.
 * `now`: part of a view that is already shown, and would have a hole.
 */
export type Urgency = 'ahead' | 'soon' | 'now';

/**
 * Milliseconds from a frame's start until which pictures of each urgency are painted. A frame has 16, and slow devices need several times
 * as long for everything else.
 */
const limits: Readonly<Record<Urgency, number>> = { ahead: 5, soon: 5, now: 6 };
/** Milliseconds of painting in one frame after which nothing is painted ahead. */
const maxAheadMs = 2.5;
/** Milliseconds of painting that every frame may spend, even if it is already late. */
const minPaintMs: Readonly<Record<Exclude<Urgency, 'ahead'>, number>> = { soon: 0.5, now: 2 };

/** Milliseconds of waiting after which the limit rises to `hurriedLimit`, which still fits into a frame. */
const hurryAfter = 100;
const hurriedLimit = 9;
/**
 * Milliseconds of waiting after which the limit rises further, up to `rushedLimits`. Otherwise a slow device would show a view too late.
 */
const rushAfter = 300;
const rushedLimits: Readonly<Record<Exclude<Urgency, 'ahead'>, number>> = { soon: 45, now: 18 };
/** The most milliseconds that one frame adds to a wait. After one long frame, the next is probably short. */
const longestStep = 100;

/** The age of a page, in milliseconds, from which a slow device paints all of it at once. Its rows don't exist earlier. */
const pageFrom = 150;
const pageUntil = 1200;

/** Something whose painting can be put off from frame to frame. */
export interface Waiting {
  /** The last drawing pass that postponed it. */
  postponedIn: number;
  /** Milliseconds that it has waited so far. */
  waited: number;
}

/** Tells how much painting a frame still has time for. */
export class PaintBudget {
  /** The number of pieces that were put off in this frame. */
  postponed = 0;
  private frameStart = now();
  private isBegun = false;
  /** Milliseconds of painting in this frame. */
  spent = 0;
  /** Whether the device is so slow that a page would fill up bit by bit for too long. */
  isSlow = false;
  /** Milliseconds since the last page opened. A long frame adds at most `longestStep`, since much of the page may be built after it. */
  private pageAge = Number.POSITIVE_INFINITY;
  private isHurried = false;
  private pass = 0;
  private pictureStart = now();
  private frameTime = 0;
  /** The longest time that something of each kind has waited, in milliseconds. */
  private readonly longestWaits = { soon: 0, now: 0 };
  /** Milliseconds since this frame's beginning until which each kind is painted. */
  private readonly deadlines = { soon: 0, now: 0 };

  /** Marks the frame's start, before all other work. Without this call only the time of drawing counts. */
  begin(): void {
    this.frameStart = now();
    this.isBegun = true;
  }
  nextPicture(): void {
    if (!this.isBegun) this.frameStart = now();
    this.isBegun = false;
    this.spent = 0;
    this.postponed = 0;
    this.pass++;
    const time = now();
    this.frameTime = Math.min(longestStep, time - this.pictureStart);
    this.pictureStart = time;
    this.pageAge += this.frameTime;
    this.deadlines.soon = this.limit('soon');
    this.deadlines.now = this.limit('now');
    this.isHurried = false;
  }
  private limit(urgency: 'soon' | 'now'): number {
    const waited = this.longestWaits[urgency];
    this.longestWaits[urgency] = 0;
    if (this.isHurried || this.isPageDue) return Number.POSITIVE_INFINITY;
    return waited < hurryAfter ? limits[urgency] : Math.min(rushedLimits[urgency], hurriedLimit * Math.max(1, waited / rushAfter) ** 2);
  }
  /** Lifts the time limit for the next frame, because nothing is shown that could stutter, or because the player is waiting. */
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
    return this.deadlines.now === Number.POSITIVE_INFINITY;
  }

  /** Whether there is time to paint. `next` is how many milliseconds it will probably take. */
  allows(urgency: Urgency, next = 0): boolean {
    const taken = now() - this.frameStart + next;
    // Painting ahead never makes a frame longer.
    if (urgency === 'ahead') return this.spent < maxAheadMs && taken < limits.ahead;
    const deadline = this.deadlines[urgency];
    // Half of a raised limit is reserved for painting, however long the rest of the frame takes.
    return this.spent < (deadline > limits[urgency] ? deadline / 2 : minPaintMs[urgency]) || taken < deadline;
  }
  postpone(what: Waiting, urgency: 'soon' | 'now'): void {
    this.postponed++;
    if (what.postponedIn < this.pass - 1) what.waited = 0;
    else if (what.postponedIn < this.pass) what.waited += this.frameTime;
    what.postponedIn = this.pass;
    this.longestWaits[urgency] = Math.max(this.longestWaits[urgency], what.waited);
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
