import type { Point } from '#engine/node';
import { currentMap } from './currentMap';

const TRIES = 5;

/** A random share of the range: 0.2 to 1.2, to either side. */
function share(): number {
  const side = Math.random() - 0.5;
  return 2 * side + (side > 0 ? 0.2 : -0.2);
}

/** Milliseconds between two strolls. */
export const strollPause = (): number => 2000 + 8000 * Math.random();

/** A free place around the centre; nothing when a few tries found none. */
export function strollGoal(centre: Readonly<Point>, range: number): Point | undefined {
  for (let i = 0; i < TRIES; i++) {
    const goal = { x: centre.x + share() * range, y: centre.y + share() * range };
    if (!currentMap().checkBlockAtLocalPos(goal)) return goal;
  }
  return undefined;
}
