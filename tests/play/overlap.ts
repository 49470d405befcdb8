/*
 * Areas that only touch at an edge don't overlap.
 */
import type { Area } from '#ui/helpers/areaOf';

export const overlap = (one: Readonly<Area>, other: Readonly<Area>): boolean =>
  one.left < other.right && one.right > other.left && one.bottom < other.top && one.top > other.bottom;
