import type { Area } from '../helpers/areaOf';

const APART = 10;

/**
 * How far up, or down below 0, something has to go to hide none of `others`. It stays where a screen so `high` has no room. What fills the
 * whole height, as a button does that closes a page from anywhere, doesn't count.
 */
export function wayClear({ left, right, bottom, top }: Readonly<Area>, others: readonly Readonly<Area>[], high: number): number {
  const inLine = others.filter(other => other.left < right && other.right > left && (other.bottom > APART || other.top < high - APART));
  const isClear = (way: number): boolean =>
    bottom + way >= 0 && top + way <= high && !inLine.some(other => other.bottom < top + way && other.top > bottom + way);
  const ways = [0, ...inLine.flatMap(other => [other.bottom - APART - top, other.top + APART - bottom])];
  return ways.filter(isClear).sort((a, b) => Math.abs(a) - Math.abs(b))[0] ?? 0;
}
