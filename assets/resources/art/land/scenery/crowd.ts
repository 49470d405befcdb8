import type { Brush, Draw } from '#art/brush/brush';
import { chance, pick } from '#art/brush/chance';
import { mix } from '#art/brush/colours';
import { limb, oval, polygon, soft } from '#art/brush/shapes';
import { building, paint } from '../landmarks/mason';

/** The people who watch fights: five kinds, seen from the belt up. 0, 0 is where one sits. */

interface Onlooker {
  /** Painted behind the head. */
  back?: (brush: Brush, hair: string) => void;
  /** Painted over the brow. */
  front(brush: Brush, hair: string): void;
  hair: readonly string[];
  clothes: readonly string[];
  /** Degrees of the arms, from 0 for hanging down to 180 for straight up. */
  arms: readonly [left: number, right: number];
  /** What the right hand holds. */
  holds?: (brush: Brush, colour: string) => void;
  size?: number;
}

const fringe = soft([-11.5, -27, -11, -38, 0, -42, 11, -38, 11.5, -27, 11.5, -27, 6, -33, -3, -32, -11.5, -27]);
const pennant = (brush: Brush, colour: string): void => {
  brush.fill(limb(0, 2, 0, -24, 1.3), '#8a5a34', { shade: 0 });
  brush.fill(polygon([1, -25, 19, -19, 1, -12]), colour, { shade: 1.5 });
};

const people: readonly Onlooker[] = [
  // A lad with both fists in the air.
  {
    front: (brush, hair) => brush.fill(fringe, hair, { shade: 2 }),
    hair: ['#6a4028', '#2e2430', '#c8642c'],
    clothes: [paint.red, paint.blue],
    arms: [150, 150],
  },
  // A girl with long hair, who waves.
  {
    back: (brush, hair) => brush.fill(soft([-14, -34, 0, -43, 14, -34, 16, -8, 16, -8, 0, -4, -16, -8, -16, -8]), hair, { shade: 3 }),
    front: (brush, hair) =>
      brush.fill(soft([-11.5, -26, -9, -39, 2, -41, 11, -37, 11.5, -26, 11.5, -26, 4, -35, -5, -35]), hair, { shade: 2 }),
    hair: ['#f0c050', '#8c4c2c', '#e07848'],
    clothes: [paint.purple, '#f08ca0'],
    arms: [28, 158],
  },
  // A grandfather.
  {
    front: (brush, hair) => {
      brush.fill(soft([-10, -25, -10, -25, -4, -22, 4, -22, 10, -25, 10, -25, 9, -11, 0, -6, -9, -11]), hair, { shade: 2 });
      for (const side of [-1, 1]) brush.fill(oval(side * 11, -30, 3, 4.5), hair, { shade: 1 });
    },
    hair: ['#f0ece4', '#c8c4c8'],
    clothes: ['#7c8ca8', '#a8744c'],
    arms: [24, 24],
  },
  // A farmer with a pennant.
  {
    front: brush => {
      brush.fill(oval(0, -35, 18, 5.5), '#f0cc70', { shade: 2 });
      brush.fill(soft([-9, -36, -8, -46, 8, -46, 9, -36]), '#f8dc88', { shade: 2 });
      brush.line([-8.5, -38, 0, -36.5, 8.5, -38], '#c8483c', 2.6);
    },
    hair: ['#6a4028'],
    clothes: [paint.green, '#d89040'],
    arms: [30, 140],
    holds: pennant,
  },
  // A child, who can't sit still.
  {
    back: (brush, hair) => {
      for (const side of [-1, 1]) brush.fill(oval(side * 13, -34, 5.5, 6.5), hair, { shade: 2 });
    },
    front: (brush, hair) => brush.fill(fringe, hair, { shade: 2 }),
    hair: ['#e8a048', '#4c3428'],
    clothes: [paint.gold, '#58c0c8'],
    arms: [140, 164],
    size: 0.82,
  },
];

function sitter(brush: Brush, one: Onlooker, jumps: boolean, random: () => number): void {
  /** Dulls an onlooker's colour, so that the crowd doesn't distract from the fight. */
  const dull = (colour: string): string => mix(colour, '#a87c54', 0.22);
  const skin = dull(pick(['#fcd8b4', '#f0bc8c', '#c88c60'], random));
  const hair = dull(pick([...one.hair], random));
  const cloth = dull(pick([...one.clothes], random));
  if (jumps) for (const side of [-1, 1]) brush.fill(limb(side * 4, -2, side * 6, 9, 3.4, 3), '#6c5040', { shade: 1 });
  one.back?.(brush, hair);
  for (const [side, angle] of [
    [-1, one.arms[0]],
    [1, one.arms[1]],
  ]) {
    const turn = ((jumps ? Math.max(angle, 146) : angle) * Math.PI) / 180;
    const [x, y] = [side * (8 + Math.sin(turn) * 12), -15 + Math.cos(turn) * 17];
    brush.fill(limb(side * 8, -15, x, y, 3.6, 3), cloth, { shade: 1 });
    brush.fill(oval(x, y, 3.4), skin, { shade: 1 });
    if (side > 0 && one.holds) brush.at(x, y, 10, 1, () => one.holds!(brush, dull(pick([paint.red, paint.blue], random))));
  }
  brush.fill(soft([-9, -19, 9, -19, 12, 2, 12, 2, -12, 2, -12, 2]), cloth, { shade: 3 });
  brush.fill(oval(0, -28, 11, 10.5), skin, { shade: 2.5 });
  for (const side of [-4.2, 4.2]) brush.mark(oval(side, -28, 1.5, 2.3), paint.dark);
  if (jumps || one.arms[1] > 90) brush.mark(oval(0, -22.4, 3, 2.4), '#7a2f28');
  else brush.line([-2.5, -22.6, 0, -21.4, 2.5, -22.6], '#7a2f28', 1.3);
  one.front(brush, hair);
}

/** The people on each bench, as indices of `people`. Anyone who waves a pennant sits where nobody hides it. */
const benches = [
  { sit: [1, 2, 3], jumps: 0 },
  { sit: [0, 4, 1], jumps: 1 },
  { sit: [4, 2, 0], jumps: 2 },
];

/** Three people on a bench, one of whom has jumped up. */
export const onlookers = (seed: number): Draw =>
  building((mason, brush) => {
    const random = chance(seed);
    const { sit, jumps } = benches[seed % benches.length];
    brush.reach(0, -24, 42);
    mason.plane(
      [
        [-48, -12],
        [48, -12],
        [48, 6],
        [-48, 6],
      ],
      '#c49a68',
    );
    for (const [i, kind] of sit.entries()) {
      const one = people[kind];
      const rise = 5 * random() + (i === jumps ? 14 : 0);
      brush.at(32 * (i - 1), -6 - rise, 0, 0.94 * (one.size ?? 1), () => sitter(brush, one, i === jumps, random));
    }
  });
