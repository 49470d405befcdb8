import type { Brush } from '#art/brush/brush';
import { oval } from '#art/brush/shapes';

/** Rivets, freckles, pearls: a dot at each x, y. */
export function studs(brush: Brush, colour: string, radius: number, places: readonly number[]): void {
  for (let i = 0; i < places.length; i += 2) brush.mark(oval(places[i], places[i + 1], radius), colour);
}
