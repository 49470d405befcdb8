import type { Brush, Draw } from '#art/brush/brush';
import { chance } from '#art/brush/chance';
import { mix } from '#art/brush/colours';
import { limb, oval, polygon, soft } from '#art/brush/shapes';
import { foliage } from '#art/land/scenery/plants';
import { type Piece, shadow } from '../puppet';

/** Trees that heroes cut down. Crowns are three pieces that sway and fall one after the other: `low`, `mid` and `top`. */

const bark = '#8a5a34';

function drawStump(brush: Brush): void {
  brush.fill(soft([-7, -12, 7, -12, 8, -2, 12, 3, 0, 4, -11, 3, -8, -2]), bark, { shade: 3 });
  brush.fill(oval(0, -12, 7, 2.8), '#e3bd85', { shade: 0, line: 1 });
  brush.line([-3, -12, 0, -11.2, 3, -12], '#a5743f', 1);
}

function drawTrunk(brush: Brush): void {
  brush.fill(limb(0, 0, 0, -22, 6, 5), bark, { shade: 3 });
  brush.line([-2, -2, -1.4, -12], '#5d3a20', 1.2);
  // A notch marks trees that can be cut down.
  brush.mark(polygon([-6, -5, 1, -1, -6, 2]), '#f4d8a0');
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
    (rx: number, ry: number, tone: string): Draw =>
    brush => {
      // The scale matches the leaves to those of the woods around the tree.
      brush.at(0, -12, 0, 1 / 1.6, () => foliage(brush, 0, 0, rx, ry, tone, chance(rx)));
      if (fruit) for (const x of [-0.3, 0.25]) brush.fill(oval(x * rx, x * 14 - 9, 2.8), fruit, { shade: 1, line: 0.8 });
    };
  // One layer for all three: the crown has a single outline.
  return [
    ...standing(36),
    { name: 'low', on: 'trunk', y: -22, layer: 0, draw: cloud(64, 32, mix(leaf, '#1c5040', 0.18)) },
    { name: 'mid', on: 'low', x: -4, y: -17, draw: cloud(54, 32, leaf) },
    { name: 'top', on: 'mid', x: 7, y: -17, draw: cloud(38, 27, mix(leaf, '#f4ffa0', 0.12)) },
  ];
}
