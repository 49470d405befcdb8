import type { Channel } from './channel';
import type { Easing } from './easing';

/** State that a tween shares with its steps. */
export interface Run {
  /** True once a callback has stopped or restarted the tween. `advance` then has to return at once. */
  isInterrupted: boolean;
}

/** One step of a tween. It can be begun any number of times, and allocates nothing once made. */
export interface Step {
  begin(): void;
  /** Moves on by `dt` seconds. Returns the seconds left over when the step has ended, else `goesOn`. */
  advance(dt: number, run: Run): number;
}
export const goesOn = -1;
/** The rounding error that summed frame times may have, in seconds. */
const timeTolerance = 1e-9;

/** Does nothing for some seconds. */
export class Wait implements Step {
  private readonly duration: number;
  private time = 0;

  constructor(duration: number) {
    this.duration = duration;
  }
  begin(): void {
    this.time = 0;
  }
  advance(dt: number): number {
    if (dt <= 0 && this.duration > 0) return goesOn;
    this.time += dt;
    return this.time >= this.duration - timeTolerance ? Math.max(0, this.time - this.duration) : goesOn;
  }
}

/** Moves values of the target to their goals. */
export class Change implements Step {
  private readonly target: { readonly isValid?: boolean };
  private readonly duration: number;
  private readonly channels: readonly Channel[];
  private readonly ease: Easing;
  private readonly onStep: ((ratio: number) => void) | undefined;
  private time = 0;

  constructor(target: object, duration: number, channels: readonly Channel[], ease: Easing, onStep?: (ratio: number) => void) {
    this.target = target;
    this.duration = duration;
    this.channels = channels;
    this.ease = ease;
    this.onStep = onStep;
  }
  begin(): void {
    this.time = 0;
    for (const channel of this.channels) channel.begin();
  }
  advance(dt: number): number {
    if (dt <= 0 && this.duration > 0) return goesOn;
    this.time += dt;
    const ended = this.time >= this.duration - timeTolerance;
    if (this.target.isValid !== false) {
      const ratio = ended ? 1 : this.ease(this.time / this.duration);
      for (const channel of this.channels) channel.write(ratio);
      this.onStep?.(ratio);
    }
    return ended ? Math.max(0, this.time - this.duration) : goesOn;
  }
}

export class Call implements Step {
  private readonly callback: () => void;

  constructor(callback: () => void) {
    this.callback = callback;
  }
  begin(): void {}
  advance(dt: number): number {
    this.callback();
    return dt;
  }
}

export class Sequence implements Step {
  readonly steps: Step[] = [];
  private at = 0;

  begin(): void {
    this.at = 0;
    this.steps[0]?.begin();
  }
  advance(dt: number, run: Run): number {
    while (this.at < this.steps.length) {
      dt = this.steps[this.at].advance(dt, run);
      if (dt < 0 || run.isInterrupted) return goesOn;
      this.at++;
      if (this.at < this.steps.length) this.steps[this.at].begin();
    }
    return dt;
  }
}

/** Runs steps side by side, and ends with the last of them. */
export class Parallel implements Step {
  private readonly steps: readonly Step[];
  private readonly ended: boolean[];

  constructor(steps: readonly Step[]) {
    this.steps = steps;
    this.ended = steps.map(() => false);
  }
  begin(): void {
    this.ended.fill(false);
    for (const step of this.steps) step.begin();
  }
  advance(dt: number, run: Run): number {
    let minLeft = dt;
    let running = false;
    for (let i = 0; i < this.steps.length; i++) {
      if (this.ended[i]) continue;
      const left = this.steps[i].advance(dt, run);
      if (run.isInterrupted) return goesOn;
      if (left < 0) running = true;
      else {
        this.ended[i] = true;
        if (left < minLeft) minLeft = left;
      }
    }
    return running ? goesOn : minLeft;
  }
}

export class Repeat implements Step {
  private readonly body: Step;
  private readonly times: number;
  private finishedTimes = 0;

  constructor(body: Step, times: number) {
    this.body = body;
    this.times = times;
  }
  begin(): void {
    this.finishedTimes = 0;
    this.body.begin();
  }
  advance(dt: number, run: Run): number {
    for (;;) {
      const left = this.body.advance(dt, run);
      if (left < 0 || run.isInterrupted) return goesOn;
      if (++this.finishedTimes >= this.times) return left;
      this.body.begin();
      // A body that takes no time runs once a frame. Else the loop would never end.
      if (left >= dt) return goesOn;
      dt = left;
    }
  }
}
