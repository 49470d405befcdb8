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

/** Milliseconds of waiting from which a frame paints until `hasty`: still within what it has. */
const calm = 100;
const hasty = 9;
/** And from which it paints longer and longer, up to `longest`: a slow device would show a view too late. */
const eager = 300;
const longest: Readonly<Record<Exclude<Urgency, 'ahead'>, number>> = { soon: 45, now: 18 };
/** What one frame adds to a wait at most. What held the page up is over, and its next frame needn't be long too. */
const longestStep = 100;

/** Milliseconds after a page's opening between which a slow device paints all of it at once. Before them its rows aren't there. */
const pageFrom = 150;
const pageUntil = 1200;

/** What may be put off from frame to frame. */
export interface Waiting {
  /** The last picture that put it off, and for how many milliseconds it has waited. */
  putOffIn: number;
  waited: number;
}

/** Tells how much painting a frame still bears. */
export class Patience {
  /** So many pieces were put off in this frame. */
  postponed = 0;
  private began = now();
  private isBegun = false;
  /** Milliseconds of painting in this frame. */
  spent = 0;
  /** A page would fill up bit by bit for too long. */
  isSlow = false;
  /** Milliseconds since the last page opened. Long frames count as short ones: much of it may come after them. */
  private pageAge = Number.POSITIVE_INFINITY;
  private isHurried = false;
  private picture = 0;
  private pictureBegan = now();
  private step = 0;
  /** Milliseconds for which something has waited by now, at most. */
  private readonly waits = { soon: 0, now: 0 };
  /** Milliseconds since the frame's beginning until which each is painted in this one. */
  private readonly until = { soon: 0, now: 0 };

  /** To be called first thing in a frame; without it only drawing counts. */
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
  /** Nothing waits in the next picture: what was shown is gone, or it is looked at closely. */
  hurry(): void {
    this.isHurried = true;
  }

  /** On a slow device all of it is there after one long frame. */
  openPage(): void {
    if (this.isSlow) this.pageAge = 0;
  }
  private get isPageDue(): boolean {
    return this.pageAge >= pageFrom && this.pageAge < pageUntil;
  }

  get isEndless(): boolean {
    return this.until.now === Number.POSITIVE_INFINITY;
  }

  /** `next`: the milliseconds that it will probably take. */
  allows(urgency: Urgency, next = 0): boolean {
    const taken = now() - this.began + next;
    // Nobody waits for it, however long the frame may take.
    if (urgency === 'ahead') return this.spent < mostAhead && taken < limits.ahead;
    const until = this.until[urgency];
    // Half of a longer time is for painting, whatever all else in the frame takes.
    return this.spent < (until > limits[urgency] ? until / 2 : granted[urgency]) || taken < until;
  }
  postpone(what: Waiting, urgency: 'soon' | 'now'): void {
    this.postponed++;
    if (what.putOffIn < this.picture - 1) what.waited = 0;
    else if (what.putOffIn < this.picture) what.waited += this.step;
    what.putOffIn = this.picture;
    this.waits[urgency] = Math.max(this.waits[urgency], what.waited);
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
