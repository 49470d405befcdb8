import type { Area } from '../helpers/areaOf';

const APART = 10;

/**
 * How far to move an area up (or down, if negative) so that it covers none of `others`. Returns 0 if a screen of height `high` has no room.
 * Areas that fill the whole height are ignored, such as buttons that close a page from anywhere.
 */
export function wayClear({ left, right, bottom, top }: Readonly<Area>, others: readonly Readonly<Area>[], high: number): number {
  const inLine = others.filter(other => other.left < right && other.right > left && (other.bottom > APART || other.top < high - APART));
  const isClear = (way: number): boolean =>
    bottom + way >= 0 && top + way <= high && !inLine.some(other => other.bottom < top + way && other.top > bottom + way);
  const ways = [0, ...inLine.flatMap(other => [other.bottom - APART - top, other.top + APART - bottom])];
  return ways.filter(isClear).sort((a, b) => Math.abs(a) - Math.abs(b))[0] ?? 0;
}
