import type { Brush, Draw } from '#art/brush/brush';
import { mix } from '#art/brush/colours';
import { limb, oval, soft } from '#art/brush/shapes';
import { type Piece, shadow } from '../puppet';

/** What heroes cut down. Crowns are three pieces that sway and fall one after the other: `low`, `mid` and `top`. */

const bark = '#8a5a34';

function drawStump(brush: Brush): void {
  brush.fill(soft([-7, -12, 7, -12, 8, -2, 12, 3, 0, 4, -11, 3, -8, -2]), bark, { shade: 3 });
  brush.fill(oval(0, -12, 7, 2.8), '#e3bd85', { shade: 0, line: 1 });
  brush.line([-3, -12, 0, -11.2, 3, -12], '#a5743f', 1);
}

function drawTrunk(brush: Brush): void {
  brush.fill(limb(0, 0, 0, -22, 6, 5), bark, { shade: 3 });
  brush.line([-2, -2, -1.4, -12], '#5d3a20', 1.2);
}

const foliageMarks = (brush: Brush, leaf: string, places: readonly (readonly [x: number, y: number])[]) => {
  for (const [x, y] of places) brush.line([x - 4, y - 3, x, y + 1, x + 4, y - 3], mix(leaf, '#0f2a20', 0.38), 1.6);
};

/** Points of a conifer's tier as shares of its half width and its height; the last number is a fixed droop. */
const tierShape = [
  [0, -1],
  [0, -1],
  [0.42, -0.42],
  [1, 0, -3],
  [1, 0, -3],
  [0.55, 0, 5],
  [0.2, 0, 3],
  [-0.1, 0, 7],
  [-0.5, 0, 3],
  [-1, 0, -3],
  [-1, 0, -3],
  [-0.42, -0.42],
];

const tier =
  (leaf: string, width: number, height: number): Draw =>
  brush => {
    brush.fill(soft(tierShape.flatMap(([x, y, droop = 0]) => [x * width, y * height + droop])), leaf, { shade: 6, glint: 1.4 });
    foliageMarks(
      brush,
      leaf,
      [
        [-0.42, -0.16],
        [-0.05, -0.3],
        [0.3, -0.12],
        [-0.12, -0.04],
      ].map(([x, y]) => [x * width, y * height]),
    );
  };

const standing = (radius: number): Piece[] => [
  shadow(radius, 4),
  { name: 'stump', layer: 0, draw: drawStump },
  { name: 'trunk', y: -12, draw: drawTrunk },
];

export function conifer(leaf: string): Piece[] {
  return [
    ...standing(32),
    { name: 'low', on: 'trunk', y: -13, layer: 0, draw: tier(leaf, 35, 46) },
    { name: 'mid', on: 'low', y: -24, layer: 1, draw: tier(leaf, 28, 40) },
    { name: 'top', on: 'mid', y: -21, layer: 2, draw: tier(leaf, 20, 36) },
  ];
}

/** A round crown of three clouds. */
export function broadleaf(leaf: string, fruit?: string): Piece[] {
  const cloud =
    (points: readonly number[], marks: readonly (readonly [number, number])[]): Draw =>
    brush => {
      brush.fill(soft(points), leaf, { shade: 7, glint: 1.4 });
      foliageMarks(brush, leaf, marks);
      if (fruit) for (const [x, y] of marks) brush.fill(oval(x + 9, y + 4, 3.2), fruit, { shade: 1, line: 1 });
    };
  const low = cloud(
    [-42, -4, -40, -20, -26, -30, -4, -30, 22, -32, 38, -24, 43, -8, 32, 6, 12, 3, -8, 8, -30, 6],
    [
      [-26, -8],
      [2, -4],
      [26, -12],
    ],
  );
  const mid = cloud(
    [-34, -2, -35, -18, -20, -29, 2, -30, 24, -28, 35, -14, 30, 0, 12, 5, -12, 3, -24, 5],
    [
      [-20, -10],
      [4, -8],
      [20, -14],
    ],
  );
  const top = cloud(
    [-24, 0, -26, -12, -14, -24, 4, -26, 20, -20, 25, -6, 18, 4, 2, 3, -14, 5],
    [
      [-8, -10],
      [8, -8],
    ],
  );
  // One layer for all three: the crown has a single outline.
  return [
    ...standing(36),
    { name: 'low', on: 'trunk', y: -18, layer: 0, draw: low },
    { name: 'mid', on: 'low', x: -5, y: -19, draw: mid },
    { name: 'top', on: 'mid', x: 8, y: -18, draw: top },
  ];
}
