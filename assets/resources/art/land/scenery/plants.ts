/*
 * Makes the painting functions for trees, bushes, leaves, toadstools and a stump, around 0, 0 at
 * the foot with negative y going up. Calling a factory such as `broadleaf` paints nothing yet: it
 * returns a Draw that keeps the colours and sizes. A Draw that varies its shapes makes its
 * generator anew from the same seed on each call, so no random state carries over between
 * paintings. Within one painting the generator is shared and passed down to `foliage` and
 * `billow`, so one more random number early on shifts the shapes that come after it. Later strokes
 * cover earlier ones.
 */
import type { Brush, Draw } from '#art/brush/brush';
import { chance } from '#art/brush/chance';
import { lightness, mix } from '#art/brush/colours';
import { limb, oval, polygon, Shape, soft } from '#art/brush/shapes';
import { shade } from '../prop';

/** Trees and plants without a function. The trees that heroes cut down are figures. */

const bark = '#7d5232';
/**
 * Goes towards a dark blue-green instead of black. The last number of each clump in `crowns` is
 * passed as the share, so 0 stands for a clump in full light.
 */
const deep = (leaf: string, share = 0.36) => mix(leaf, '#10303c', share);
/** Green leaves turn yellow in the light, blossoms and snow white. */
const sunny = (leaf: string, share = 0.3) => (lightness(leaf) > 0.7 ? mix(leaf, '#ffffff', share * 1.6) : mix(leaf, '#f4ffa0', share));

/** An oval of round bulges: foliage, clouds. */
export function billow(x: number, y: number, rx: number, ry: number, count: number, random: () => number): Shape {
  // With random numbers from 0 to 1, a start moves by at most half a step, so the angles keep
  // rising and bulges can't fold over each other. Of 10 bulges, the third starts between 72 and 90
  // degrees.
  const angles = Array.from({ length: count }, (_, i) => ((i + random() * 0.5) / count) * Math.PI * 2);
  const at = (angle: number, reach: number) => [x + Math.cos(angle) * rx * reach, y + Math.sin(angle) * ry * reach] as const;
  // A bulge reaches at most 0.25 * 0.88 + 0.75 * 1.12 = 1.06 of the radii, so a box of 1.08 holds
  // the whole outline. Raise it along with the 1.12 below.
  return new Shape(x - rx * 1.08, y - ry * 1.08, x + rx * 1.08, y + ry * 1.08, path => {
    path.moveTo(...at(angles[0], 0.88));
    angles.forEach((from, i) => {
      // The last bulge has no next angle and ends at the first one plus a full turn, which closes
      // the ring without a jump.
      const to = angles[i + 1] ?? angles[0] + Math.PI * 2;
      // Ends at 0.88 and handles at 1.12 make the outline swell between two angles and dip at
      // them.
      path.bezierCurveTo(...at(from + (to - from) * 0.12, 1.12), ...at(to - (to - from) * 0.12, 1.12), ...at(to, 0.88));
    });
    path.closePath();
  });
}

/**
 * Layers three billows, each smaller and further up and to the left, so that the light seems to
 * come from there. All shapes are worked out before the first stroke, and they use up the caller's
 * random numbers: for an rx of 42 that is 11 + 10 + 7 for the bulges and 12 for six leaves, 40 in
 * all.
 */
export function foliage(brush: Brush, x: number, y: number, rx: number, ry: number, leaf: string, random: () => number): void {
  const whole = billow(x, y, rx, ry, Math.round(6 + rx / 9), random);
  const body = billow(x - rx * 0.1, y - ry * 0.24, rx * 0.94, ry * 0.84, 10, random);
  const lit = billow(x - rx * 0.26, y - ry * 0.5, rx * 0.58, ry * 0.44, 7, random);
  const leaves = Array.from({ length: Math.round(rx / 7) }, () => [x + (random() - 0.5) * rx * 1.4, y + (random() - 0.5) * ry * 0.9]);
  // The two lighter layers do the shading, so the fill's own shade and glint are off.
  brush.fill(whole, deep(leaf, 0.3), { shade: 0, glint: 0, line: 1.4 });
  // The body, the light and the loose leaves may stick out of the outline, so they are clipped to
  // it.
  brush.inside(whole, () => {
    brush.mark(body, leaf);
    brush.mark(lit, sunny(leaf));
    leaves.forEach(([leafX, leafY], i) => {
      brush.mark(oval(leafX, leafY, 4.4, 2.5, -0.5), i % 2 ? deep(leaf, 0.24) : sunny(leaf, 0.42));
    });
  });
}

/**
 * `half` is half the width of the upper trunk; the roots spread to twice that. The flare starts 14
 * above the ground, so `height` has to be more than that. The stump, with 20, is the lowest here.
 */
function trunk(brush: Brush, half: number, height: number, colour = bark): void {
  const foot = [half * 2, 3, half * 2, 3, half * 0.6, 3, 0, 7, 0, 7, -half * 0.7, 3, -half * 2, 2, -half * 2, 2];
  brush.fill(soft([-half, -height, -half, -height, half, -height, half, -height, half, -14, ...foot, -half, -14]), colour, { shade: 5 });
  brush.line([-half * 0.3, -4, -half * 0.1, -height * 0.5], mix(colour, '#25130f', 0.45), 1.5);
}

/** Clumps of leaves, the back ones first: place, size, and how deep in the shade they are. */
const crowns = {
  round: [
    [-30, -74, 42, 34, 0.12],
    [32, -78, 42, 35, 0.2],
    [0, -120, 56, 46, 0],
  ],
  spreading: [
    [-56, -86, 36, 24, 0.14],
    [56, -92, 38, 26, 0.22],
    [0, -108, 68, 36, 0.06],
    [-14, -132, 42, 25, 0],
  ],
  slender: [
    [5, -70, 34, 27, 0.2],
    [-5, -108, 37, 36, 0.1],
    [2, -154, 29, 39, 0],
  ],
  lopsided: [
    [44, -66, 27, 20, 0.22],
    [-26, -92, 44, 36, 0.14],
    [16, -130, 46, 38, 0],
  ],
} satisfies Record<string, readonly (readonly [x: number, y: number, rx: number, ry: number, shade: number])[]>;

interface Broadleaf {
  crown?: keyof typeof crowns;
  fruit?: string;
  bark?: string;
}
/**
 * Paints the shadow, trunk, clumps and fruit in that order. Fruit takes its random numbers last,
 * so adding it leaves the foliage of a seed as it was.
 */
export const broadleaf =
  (leaf: string, seed: number, { crown = 'round', fruit, bark: colour }: Broadleaf = {}): Draw =>
  brush => {
    const random = chance(seed);
    // Shifts things by up to 5 to either side.
    const off = () => (random() - 0.5) * 10;
    shade(brush, 10, 0, crown === 'slender' ? 50 : 66);
    // The outer clumps of this crown sit 56 to the side, so two limbs lead out to them. They start
    // inside the trunk, which is painted afterwards and covers the joint.
    if (crown === 'spreading') for (const side of [-1, 1]) brush.fill(limb(0, -40, side * 42, -84, 8, 5), bark, { shade: 3 });
    trunk(brush, crown === 'slender' ? 8 : 11, 62, colour);
    for (const [x, y, rx, ry, depth] of crowns[crown]) foliage(brush, x + off(), y, rx, ry, deep(leaf, depth), random);
    if (!fruit) return;
    // Three rows at about -72, -98 and -124, running from -46 to 44. The fifth fruit, for example,
    // hangs at 14 and about -98. These places suit the round crown; other crowns may leave fruit
    // in the air.
    for (let i = 0; i < 7; i++) brush.fill(oval(i * 15 - 46, -72 - (i % 3) * 26 + off(), 5), fruit, { shade: 1.5, line: 1 });
  };

/** A willow, whose leaves hang down to the water. */
export const willow =
  (leaf: string, seed: number): Draw =>
  brush => {
    const random = chance(seed);
    shade(brush, 10, 0, 68);
    trunk(brush, 12, 70);
    // The darker row comes first, with 8 strands that hang 20 lower. The 7 lighter ones stand half
    // a step aside and cover its gaps.
    for (const [row, tone] of [deep(leaf, 0.24), deep(leaf, 0.1)].entries())
      for (let i = 0; i < 8 - row; i++) {
        const x = (i - (7 - row) / 2) * 17;
        // Outer strands hang a little lower: at x = -59.5 in the back row, the end lies between
        // about -49 and -27.
        const foot = -34 - row * 20 - random() * 22 + Math.abs(x) * 0.12;
        brush.fill(soft([x - 10, -112, x + 10, -112, x * 1.12 + 9, foot - 22, x * 1.12, foot, x * 1.12 - 9, foot - 22]), tone, {
          shade: 2,
          line: 1,
        });
      }
    // Comes last so that the crown lies over the tops of the strands, which begin at -112.
    foliage(brush, 0, -120, 62, 36, leaf, random);
  };

export const conifer =
  (leaf: string, seed: number, snow?: string): Draw =>
  brush => {
    const random = chance(seed);
    shade(brush, 10, 0, 56);
    trunk(brush, 8, 36);
    // Tiers go from the lowest to the highest, each narrower and overlapping the tip of the one
    // below: the first peaks at -96, while the second has its hem at about -65.
    for (let tier = 0; tier < 4; tier++) {
      const half = 58 - tier * 12;
      const y = -30 - tier * 35;
      const high = 66 - tier * 4;
      // Nine points from right to left, sagging by up to 11 in the middle. Odd points are lifted
      // by 7 to 11, which makes the zigzag. The direction matters, since the polygons go down the
      // right flank and come back up the left.
      const hem = (reach: number, at: number) =>
        Array.from({ length: 9 }, (_, i) => [
          reach * (1 - i / 4),
          at + Math.sin((i / 8) * Math.PI) * 11 - (i % 2) * (7 + random() * 4),
        ]).flat();
      const skirt = polygon([0, y - high, half * 0.42, y - high * 0.42, ...hem(half, y), -half * 0.42, y - high * 0.42]);
      // Wider than the skirt at this height and 4 taller, so that the clipping below leaves no
      // bare edge beside the snow or light.
      const cap = polygon([0, y - high - 4, ...hem(half * 0.92, y - high * 0.27)]);
      brush.fill(skirt, mix(deep(leaf, 0.16), leaf, tier / 3), { shade: 0, glint: 2 });
      brush.inside(skirt, () => {
        brush.mark(cap, snow ?? sunny(leaf, 0.16));
        brush.mark(polygon([0, y - high, half * 0.22, y + 14, half + 4, y + 14, half, y - high]), snow ? '#3c5c9c' : '#0c2440', 0.24);
      });
    }
  };

export const bareTree =
  (colour: string, seed: number, glow?: string): Draw =>
  brush => {
    const random = chance(seed);
    // An angle of 0 points straight up. Thickness falls by 0.6 at each fork, 10, 6, 3.6, 2.16, and
    // the last is too thin to fork, so a tree has 1 + 2 + 4 + 8 = 15 boughs.
    const bough = (x: number, y: number, angle: number, length: number, thick: number): void => {
      const [endX, endY] = [x + Math.sin(angle) * length, y - Math.cos(angle) * length];
      if (thick > 2.6)
        for (const side of [-1, 1])
          bough(endX, endY, angle + side * (0.35 + random() * 0.5), length * (0.6 + random() * 0.25), thick * 0.6);
      // Painted after its branches, so that the thicker bough covers their joints.
      brush.fill(limb(x, y, endX, endY, thick, thick * 0.62), colour, { shade: thick * 0.5, line: 0, glint: 0.6 });
    };
    shade(brush, 8, 0, 42);
    bough(0, -20, (random() - 0.5) * 0.3, 46, 10);
    trunk(brush, 9.5, 24, colour);
    if (glow) brush.line([-2, -4, 2, -18, -2, -32, 1, -46], glow, 2.4, true);
  };

export const palm =
  (lean: number): Draw =>
  brush => {
    shade(brush, lean + 6, 0, 52);
    // The square bends the trunk more towards the top: with a lean of 26, half the height is only
    // 6.5 to the side.
    const at = (share: number) => [lean * share * share, -128 * share] as const;
    for (let i = 0; i < 7; i++) brush.fill(limb(...at(i / 7), ...at((i + 0.9) / 7), 8.5 - i * 0.4, 9.5 - i * 0.5), '#b08250', { shade: 4 });
    for (const [turn, size, leaf] of [
      [-70, 0.8, '#3f9448'],
      [-28, 1, '#3f9448'],
      [22, 0.95, '#58b04a'],
    ] as const)
      for (const side of [1, -1])
        brush.at(...at(1), turn * side, [size * side, size], () => {
          // The points near y = 0 cut the notches into the underside of the frond.
          const hem = [78, 20, 78, 20, 60, 10, 56, 2, 56, 2, 50, 10, 50, 10, 36, 8, 32, 0, 32, 0, 26, 9, 26, 9];
          brush.fill(soft([0, 0, 0, 0, 26, -17, 58, -10, ...hem]), leaf, { shade: 4 });
          brush.line([4, -1, 40, -16, 72, 14], sunny(leaf, 0.45), 1.6);
        });
    for (const x of [-7, 7]) brush.fill(oval(lean + x, -121, 7.5), '#6f4a26');
  };

export const shrub =
  (leaf: string, seed: number, berry?: string): Draw =>
  brush => {
    const random = chance(seed);
    shade(brush, 4, 0, 44);
    foliage(brush, 18, -16, 24, 19, deep(leaf, 0.14), random);
    foliage(brush, -8, -21, 31, 25, leaf, random);
    if (berry) for (let i = 0; i < 5; i++) brush.fill(oval(i * 12 - 26, -12 - random() * 22, 3.6), berry, { shade: 1, line: 1 });
  };

/** Long leaves from one root; with heads they are reeds or corn. */
export const stalks =
  (leaf: string, height: number, count: number, head?: string): Draw =>
  brush => {
    // The height doubles as the seed, so plants of equal height sway alike.
    const random = chance(height);
    for (let i = 0; i < count; i++) {
      const x = (i - (count - 1) / 2) * 7;
      const high = height * (0.7 + random() * 0.3);
      // Bare leaves fan out further than stems with heads: from x = 14 a leaf ends at 28 to 32, a
      // stem at 17.5 to 21.5.
      const tip = x * (head ? 1.25 : 2) + random() * 4;
      const look = { shade: 1.5, line: 0.8, glint: 0.6 };
      brush.fill(
        soft([x - 3.5, 2, x - 3.5, 2, x - 2, -high * 0.5, tip, -high, tip, -high, x + 3, -high * 0.45, x + 3.5, 2, x + 3.5, 2]),
        leaf,
        look,
      );
      if (head) brush.fill(limb(tip * 0.95, -high * 0.8, tip, -high - 4, 4, 2.8), head, look);
    }
  };

export const toadstools =
  (cap: string, size: number, glow = false): Draw =>
  brush => {
    shade(brush, 2, 0, 26 * size);
    if (glow) brush.glow(0, -18 * size, 38 * size, cap, 0.4);
    for (const [x, y, part] of [
      [-4, -2, 1.15],
      [14, 2, 0.7],
      [-19, 4, 0.5],
    ])
      brush.at(x * size, y * size, x * 0.6, part * size, () => {
        const line = 1.3 / size;
        brush.fill(limb(0, -2, 0, -16, 4.4, 3.2), '#f0e2cc', { shade: 1.6, line });
        brush.fill(soft([-16, -14, -16, -14, -11, -25, 0, -30, 11, -25, 16, -14, 16, -14, 0, -11]), cap, { shade: 3, line });
        for (const [dotX, dotY, radius] of [
          [-7, -20, 2.6],
          [2, -25, 2],
          [8, -17, 2],
        ])
          brush.mark(oval(dotX, dotY, radius, radius * 0.75), '#fff8ea');
      });
  };

export const stump: Draw = brush => {
  shade(brush, 3, 1, 28);
  trunk(brush, 13, 20);
  brush.fill(oval(0, -20, 13.5, 7), '#e3bd85', { shade: 0 });
  brush.line([-6, -21, 0, -15, 6, -21], '#a5743f', 1.2);
};
