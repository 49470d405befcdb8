import type { Area } from '../helpers/areaOf';

const GAP = 10;

/**
 * How far to move an area up (or down, if negative) so that it covers none of `others`. Returns 0 if the screen has no room. Areas
 * that fill the whole height are ignored, such as buttons that close a page from anywhere.
 */
export function clearOffset({ left, right, bottom, top }: Readonly<Area>, others: readonly Readonly<Area>[], screenHeight: number): number {
  const obstacles = others.filter(
    other => other.left < right && other.right > left && (other.bottom > GAP || other.top < screenHeight - GAP),
  );
  const isClear = (offset: number): boolean =>
    bottom + offset >= 0 &&
    top + offset <= screenHeight &&
    !obstacles.some(other => other.bottom < top + offset && other.top > bottom + offset);
  const offsets = [0, ...obstacles.flatMap(other => [other.bottom - GAP - top, other.top + GAP - bottom])];
  return offsets.filter(isClear).sort((a, b) => Math.abs(a) - Math.abs(b))[0] ?? 0;
}
