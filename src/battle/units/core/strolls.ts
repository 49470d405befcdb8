import type { Point } from '#engine/node';
import { currentMap } from './currentMap';

const TRIES = 5;

/** Returns a random share of the range, from 0.2 to 1.2, with a random sign. */
function randomShare(): number {
  const side = Math.random() - 0.5;
  return 2 * side + (side > 0 ? 0.2 : -0.2);
}

/** Returns the random pause between two strolls, in milliseconds. */
export const strollPause = (): number => 2000 + 8000 * Math.random();

/** Returns a free point near the centre, or undefined if several random points were blocked. */
export function strollGoal(centre: Readonly<Point>, range: number): Point | undefined {
  for (let i = 0; i < TRIES; i++) {
    const goal = { x: centre.x + randomShare() * range, y: centre.y + randomShare() * range };
    if (!currentMap().checkBlockAtLocalPos(goal)) return goal;
  }
  return undefined;
}
