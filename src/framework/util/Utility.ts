import type { ClipState } from '#engine/animation/clipAnimation';
import * as texts from '../text/utilityTexts';
import * as looks from './looks';
import * as utf8 from './utf8';
import * as waits from './waits';

/** Number of stars in a hero's tier. */
export const StarMax = 5;

interface Point {
  x: number;
  y: number;
}

/** General helpers, collected from several files. */
export const Utility = {
  ...texts,
  ...looks,
  ...utf8,
  ...waits,

  FUNCTION: 'function',
  empty: '',

  /** A random whole number from `min` to `max`, both included. */
  rand(min: number, max: number): number {
    return min === max ? min : Math.floor(Math.random() * (max - min + 1) + min);
  },
  /** A random number with exactly `digits` digits. */
  GenerateRadnomNumber(digits = 9): number {
    return digits <= 0 ? 0 : Utility.rand(10 ** (digits - 1), 10 ** digits - 1);
  },

  /** The device's time in Unix seconds. For the game's time use `GameTime`. */
  getTime(): number {
    return Math.floor(Date.now() / 1000);
  },

  bezierCurve(t: number, p0: Point, p1: Point, p2: Point, out: Point): void {
    const rest = 1 - t;
    out.x = rest * rest * p0.x + 2 * t * rest * p1.x + t * t * p2.x;
    out.y = rest * rest * p0.y + 2 * t * rest * p1.y + t * t * p2.y;
  },

  /** Time (seconds) of the clip's first event that calls `functionName`; 0 if there is none. */
  getAnimationEventFrame(animation: ClipState | null | undefined, functionName: string): number {
    return animation?.clip.events.find(({ func }) => func === functionName)?.time ?? 0;
  },

  getSharedItems<T>(a: readonly T[], b: readonly T[]): T[] {
    return a.filter(item => b.includes(item));
  },

  /** Compares version numbers: "1.10" is later than "1.9", and "2" equals "2.0.0". Positive if `a` is later. */
  compareVersion(a: string, b: string): number {
    const left = a.split('.');
    const right = b.split('.');
    for (let i = 0; i < Math.max(left.length, right.length); i++) {
      const difference = Number.parseInt(left[i] || '0', 10) - Number.parseInt(right[i] || '0', 10);
      if (difference) return difference;
    }
    return 0;
  },

  /** Splits a hero's star count into tier and stars within the tier. */
  getStarInfo(star: number): [tier: number, stars: number] {
    const tier = Math.ceil(star / StarMax);
    return star === 0 ? [0, 0] : [tier, star - (tier - 1) * StarMax];
  },

  isFunction(x: unknown): boolean {
    return typeof x === Utility.FUNCTION;
  },
  isNullOrEmpty(text: unknown): boolean {
    return !text;
  },
};
