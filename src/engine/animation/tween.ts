import { director, SystemPriority } from '../director';
import { channelsTo, type Goals } from './channel';
import { type Easing, type EasingName, easings } from './easing';
import { Call, Change, Parallel, Repeat, type Run, Sequence, type Step, Wait } from './tweenSteps';

type NumbersOf<T> = { [K in keyof T as T[K] extends number ? K : never]?: number };

export interface TweenOptions<T> {
  easing?: EasingName | Easing;
  /** Called after each write, with the eased ratio. */
  onStep?: (ratio: number, target: T) => void;
}

/** A tween of any target, used as a part of another. */
interface Steps {
  readonly root: Step;
}

/**
 * Changes numbers of a target over time, on engine time: `tween(node).to(0.3, { x: 100 }, 'sineOut').call(done).start()`.
 * Prepared once, it can be started as often as needed. It ends by itself when its target is destroyed.
 */
export class Tween<T extends object = object> implements Run {
  readonly target: T;
  /** @internal */
  isInterrupted = false;
  /** @internal True while the tween is in the list of running tweens. */
  isListed = false;
  /** @internal */
  root: Step & { steps: Step[] } = new Sequence();
  private running = false;
  private isAdvancing = false;
  private startAgain = false;

  constructor(target: T) {
    this.target = target;
  }

  to(seconds: number, goals: NumbersOf<T>, options?: EasingName | TweenOptions<T>): this {
    return this.change(seconds, goals, false, options);
  }
  /** Like `to`, but adds the numbers to the values that the target has when the step begins. */
  by(seconds: number, goals: NumbersOf<T>, options?: EasingName | TweenOptions<T>): this {
    return this.change(seconds, goals, true, options);
  }
  delay(seconds: number): this {
    return this.add(new Wait(seconds));
  }
  call(callback: (target: T) => void): this {
    return this.add(
      new Call(() => {
        if (isAlive(this.target)) callback(this.target);
      }),
    );
  }
  /** Runs tweens side by side, also of other targets. The step ends with the last of them. */
  parallel(...tweens: Steps[]): this {
    return this.add(new Parallel(tweens.map(t => t.root)));
  }
  sequence(...tweens: Steps[]): this {
    for (const t of tweens) this.add(t.root);
    return this;
  }
  /** Repeats the given tween, or all steps so far. */
  repeat(times: number, what?: Steps): this {
    if (what) return this.add(new Repeat(what.root, times));
    const body = this.root;
    this.root = new Sequence();
    return this.add(new Repeat(body, times));
  }
  repeatForever(what?: Steps): this {
    return this.repeat(Number.POSITIVE_INFINITY, what);
  }

  get isRunning(): boolean {
    return this.running;
  }
  /** Starts the tween from its beginning, also when it is running. The first change comes with the next frame. */
  start(): this {
    this.running = true;
    if (this.isAdvancing) {
      this.isInterrupted = this.startAgain = true;
      return this;
    }
    this.isInterrupted = false;
    this.root.begin();
    if (!this.isListed) {
      this.isListed = true;
      tweens.push(this as unknown as Tween);
    }
    return this;
  }
  /** Stops the tween where it is. Steps and calls that would have followed are dropped. */
  stop(): void {
    this.running = this.startAgain = false;
    this.isInterrupted = true;
  }

  /** @internal Returns whether the tween goes on. */
  advance(dt: number): boolean {
    if (!this.running || !isAlive(this.target)) return (this.running = false);
    this.isAdvancing = true;
    try {
      const left = this.root.advance(dt, this);
      if (!this.isInterrupted && left >= 0) this.running = false;
    } catch (error) {
      this.running = this.startAgain = false;
      throw error;
    } finally {
      this.isAdvancing = false;
    }
    if (this.startAgain) {
      this.startAgain = this.isInterrupted = false;
      this.root.begin();
    }
    return this.running;
  }

  private change(seconds: number, goals: NumbersOf<T>, relative: boolean, options: EasingName | TweenOptions<T> = {}): this {
    const { easing = 'linear', onStep } = typeof options === 'string' ? { easing: options } : options;
    const ease = typeof easing === 'string' ? easings[easing] : easing;
    const channels = channelsTo(this.target, goals as Goals, relative);
    return this.add(new Change(this.target, seconds, channels, ease, onStep && (ratio => onStep(ratio, this.target))));
  }
  private add(step: Step): this {
    this.root.steps.push(step);
    return this;
  }
}

/** Plain objects have no `isValid`, and count as alive. */
const isAlive = (target: { isValid?: boolean }): boolean => target.isValid !== false;

export function tween<T extends object>(target: T): Tween<T> {
  return new Tween(target);
}

/** Stops all tweens of the target. */
export function stopTweens(target: object): void {
  for (const t of tweens) if (t.target === target) t.stop();
}

/** The running tweens, in the order in which they were started. */
const tweens: Tween[] = [];

function advanceAll(dt: number): void {
  const count = tweens.length;
  let kept = 0;
  for (let i = 0; i < count; i++) {
    const t = tweens[i];
    let goesOn = false;
    try {
      goesOn = t.advance(dt);
    } catch (error) {
      director.report(error);
    }
    if (goesOn) tweens[kept++] = t;
    else t.isListed = false;
  }
  // Tweens that were started meanwhile move up behind the others.
  for (let i = count; i < tweens.length; i++) tweens[kept++] = tweens[i];
  tweens.length = kept;
}

director.addSystem({ name: 'Tweens', priority: SystemPriority.Motion, update: advanceAll });
