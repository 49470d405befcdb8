/*
 * Lays out a square field with the team's start in its middle and a numbered monster point, a road
 * and a camp at each gate. The gates come from the battlefield plan as offsets from the middle, so
 * moving one there moves its point, road and camp together. Points count from 1 in the order of
 * the gates, as a wave's gate number does.
 */
import { mapOf } from '#content/map/mapOf';
import { blob, disc, type Point, road } from '#content/map/plan/shapes';
import { point, stands, turned } from '#content/map/plan/things';
import { room } from '#content/map/room';
import { gates } from '../battlefield';

/**
 * In tiles. The middle is at 8.5, and the longest reach of a road is 5.3 * 1.2 = 6.36 from it, so
 * about 2 tiles stay free at the edge.
 */
const size = 17;
const middle = [size / 2, size / 2] as const;
const from = ([x, y]: Point, u: number, v: number): Point => [x + u, y + v];
const around = (...offsets: readonly Point[]): Point[] => offsets.map(([u, v]) => from(middle, u, v));

/**
 * Dresses a gate by its side of the field: both offsets positive gives tents and flags alone, one
 * positive adds stakes, none adds a palisade.
 */
function camp([u, v]: Point) {
  const gate = from(middle, u, v);
  // The unit vector from the middle through the gate. For [-2.7, -5.3] it is about [-0.45, -0.89].
  // A gate on the middle itself would divide by zero.
  const [outU, outV] = [u / Math.hypot(u, v), v / Math.hypot(u, v)];
  // Turns camp coordinates into map ones: `out` runs away from the middle, `along` at a right
  // angle to it.
  const behind = (along: number, out: number): Point => from(gate, outU * out - outV * along, outV * out + outU * along);
  const things = [...stands('redTent', behind(-1.3, 1.6), behind(1.3, 1.6)), ...stands('redFlag', behind(-1.2, 0), behind(1.2, 0))];
  if (u > 0 && v > 0) return things;
  if (u > 0 || v > 0) return [...things, ...stands('stakes', behind(2.2, 0.2), behind(-2.2, 0.2))];
  // Only the camps up the screen have a wall whose front one sees.
  const wall = u > v ? stands : turned;
  // The ends follow the map's axes, not the gate's slant: [-2.7, -5.3] gets them along x, [-5.3,
  // -2.7] along y.
  const ends = u > v ? [from(gate, -1.6, -0.4), from(gate, 1.6, -0.4)] : [from(gate, -0.4, -1.6), from(gate, -0.4, 1.6)];
  return [...things, ...wall('palisade', ...ends)];
}

/** A trampled field between the enemy's camps; in its middle the team holds its standards. */
export default mapOf(
  room(
    [size, size],
    'highland',
    [
      point('DungeonPoint1', middle),
      ...gates.map(([u, v], i) => point(`monster${i + 1}`, from(middle, u, v), 1.8)),
      ...stands('redMedallion', middle),
      ...stands('standard', ...around([-2.6, 0], [0, -2.6])),
      ...stands('brazier', ...around([2.6, 0], [0, 2.6])),
      ...stands('stores', ...around([-4.3, 0.5], [0.5, -4.3])),
      ...stands('redArms', ...around([3.2, -0.9], [-1.6, 3.1], [-3.9, -0.6])),
      ...stands('blueArms', ...around([0.9, 3.3], [3.7, 1.3], [-0.7, -3.8])),
      ...gates.flatMap(camp),
    ],
    {
      scatter: 0.15,
      roads: gates.map(([u, v]) => road(middle, from(middle, u * 1.2, v * 1.2))),
      paint: [
        ['dirt', blob(...middle, 5)],
        ['cobbles', disc(...middle, 2.2)],
      ],
    },
  ),
);
