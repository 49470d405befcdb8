import type { Draw } from '../brush/brush';
import { INK, mix } from '../brush/colours';
import { starPoints } from '../brush/pen';
import { box, limb, oval, polygon, soft } from '../brush/shapes';
import { jewel } from './props';

/** Crests for a mode's victory: a shield, and ornaments that spread at its right side from a root at -50, -22. */

const gold = '#f6c040';
const bronze = '#c4843c';
const steel = '#c8d4e4';
const paper = '#fff0c8';

// --- arena

const leaf = soft([0, 0, 0, 0, 9, -9, 26, -7, 26, -7, 20, 5, 8, 6]);
/** A branch of laurel. */
const laurel: Draw = b => {
  const places = [
    [-44, -14, -4],
    [-24, -17, -14],
    [-3, -25, -30],
    [13, -39, -48],
    [23, -57, -66],
  ];
  b.line([-56, -10, 6, -20, 26, -78], mix('#5c8c2c', INK, 0.3), 4);
  for (const [x, y, turn] of places)
    for (const side of [-1, 1]) b.at(x, y, turn + side * 38, 1.12, () => b.fill(leaf, side < 0 ? '#a4d048' : '#7cb43c', { shade: 3 }));
  b.at(25, -70, -80, 1.05, () => b.fill(leaf, '#b8dc58', { shade: 3 }));
  for (const [x, y] of [
    [-12, -8],
    [16, -23],
  ])
    b.fill(oval(x, y, 4.5), gold, { shade: 2 });
};
/** A fighter's round shield, with the winner's cup. */
const buckler: Draw = b => {
  b.fill(oval(0, -47, 44), bronze, { shade: 5 });
  for (let i = 0; i < 8; i++)
    b.fill(oval(39 * Math.cos((i * Math.PI) / 4 + 0.39), -47 + 39 * Math.sin((i * Math.PI) / 4 + 0.39), 3), gold, { shade: 1 });
  b.fill(oval(0, -47, 34), '#d8442c', { shade: 7 });
  for (const side of [-1, 1]) b.line([side * 14, -64, side * 28, -60, side * 11, -46], gold, 4.5);
  b.fill(soft([-17, -69, -17, -69, 17, -69, 17, -69, 14, -46, 0, -40, -14, -46]), gold, { shade: 4 });
  b.fill(limb(0, -42, 0, -32, 4), gold, { shade: 2 });
  b.fill(box(-13, -33, 26, 8, 3), gold, { shade: 2 });
  b.mark(polygon(starPoints(5, 8, 3.6).map((at, i) => (i % 2 ? at - 56 : at))), paper);
};

// --- tower

const feathers =
  (colour: string): Draw =>
  b => {
    for (const [length, turn] of [
      [54, 16],
      [70, -6],
      [86, -28],
      [96, -50],
    ])
      b.at(-50, -20, turn, 1, () =>
        b.fill(polygon([0, -8, length * 0.72, -13, length, -4, length * 0.84, 8, 0, 8]), mix(colour, '#ffffff', turn < -20 ? 0.15 : 0), {
          shade: 4,
        }),
      );
    b.fill(oval(-48, -22, 12), gold, { shade: 3 });
  };
/** A tower with a lit gate. */
const keep: Draw = b => {
  b.fill(polygon([-30, 0, -25, -66, 25, -66, 30, 0]), '#7c94c0', { shade: 8 });
  b.fill(
    polygon([-35, -60, -35, -88, -21, -88, -21, -79, -8, -79, -8, -88, 8, -88, 8, -79, 21, -79, 21, -88, 35, -88, 35, -60]),
    '#94acd4',
    { shade: 5 },
  );
  for (const [x, y] of [
    [-20, -50],
    [10, -52],
    [-24, -16],
    [15, -20],
  ])
    b.line([x, y, x + 9, y], mix('#7c94c0', INK, 0.45), 2, true);
  b.fill(soft([-14, 0, -14, 0, -14, -26, 0, -42, 14, -26, 14, 0, 14, 0]), '#ffc848', { shade: 0 });
  b.mark(soft([-7, -1, -7, -1, -7, -20, 0, -30, 7, -20, 7, -1, 7, -1]), '#fff4b8');
  b.fill(box(-39, -64, 78, 7, 3), gold, { shade: 2 });
};

// --- dungeon

const batWing: Draw = b => {
  const skin = soft([
    -54, -20, -54, -20, -28, -62, -4, -90, -4, -90, 34, -82, 58, -58, 58, -58, 38, -54, 34, -36, 34, -36, 12, -38, 4, -18, 4, -18, -20, -22,
    -34, -6, -34, -6, -46, -8,
  ]);
  b.fill(skin, '#8a54c8', { shade: 7 });
  for (const tip of [
    [56, -58],
    [33, -37],
    [3, -19],
  ])
    b.line([-4, -86, (tip[0] - 4) / 2 + 5, (tip[1] - 86) / 2 - 4, tip[0], tip[1]], '#5c2c94', 3.4);
  b.fill(limb(-50, -18, -5, -84, 6, 4), '#6c3ca8', { shade: 2 });
  b.fill(polygon([-10, -84, -4, -98, 2, -84]), paper, { shade: 1 });
};
/** A door of iron, and the lock that was forced. */
const vault: Draw = b => {
  b.fill(soft([-38, 0, -38, 0, -40, -52, 0, -96, 40, -52, 38, 0, 38, 0]), gold, { shade: 4 });
  b.fill(soft([-30, -7, -30, -7, -32, -50, 0, -86, 32, -50, 30, -7, 30, -7]), '#5c4488', { shade: 8 });
  for (const y of [-58, -20]) b.fill(box(-31, y, 62, 8, 2), steel, { shade: 2 });
  for (const [x, y] of [
    [-24, -54],
    [24, -54],
    [-24, -16],
    [24, -16],
  ])
    b.mark(oval(x, y, 2.2), INK, 0.7);
  b.fill(oval(0, -37, 17), gold, { shade: 4 });
  b.mark(oval(0, -42, 5.4), INK);
  b.mark(polygon([-3.4, -41, 3.4, -41, 6, -27, -6, -27]), INK);
};

// --- temple

const flames: Draw = b => {
  b.fill(
    soft([
      -56, -8, -52, -36, -34, -56, -34, -56, -28, -42, -14, -62, 2, -92, 2, -92, 6, -66, 18, -60, 34, -76, 34, -76, 32, -52, 42, -44, 58,
      -48, 58, -48, 44, -22, 10, -6, -26, -2,
    ]),
    '#e8502c',
    { shade: 6 },
  );
  b.mark(
    soft([-46, -12, -40, -30, -22, -38, -4, -66, -4, -66, 0, -46, 14, -42, 26, -54, 26, -54, 24, -34, 38, -34, 18, -14, -20, -8]),
    '#ffac30',
  );
  b.mark(soft([-38, -14, -24, -26, -8, -40, -8, -40, -2, -28, 14, -28, 4, -16, -18, -11]), '#fff0a0');
};
/** The front of a temple, with an eye that watches. */
const pediment: Draw = b => {
  b.fill(box(-38, -12, 76, 12, 2), gold, { shade: 3 });
  b.fill(box(-31, -54, 62, 43, 1), '#3c2458', { shade: 4 });
  for (const x of [-27, 0, 27]) {
    b.fill(box(x - 6.5, -54, 13, 43, 2), '#f0e0c4', { shade: 3 });
    b.line([x, -50, x, -15], '#c4a884', 2, true);
  }
  b.fill(polygon([-46, -52, 0, -96, 46, -52]), gold, { shade: 5 });
  b.fill(polygon([-30, -57, 0, -86, 30, -57]), '#c03c5c', { shade: 3 });
  b.fill(soft([-13, -66, 0, -76, 13, -66, 0, -58]), paper, { shade: 0 });
  b.mark(oval(0, -66.5, 5), '#38b4c8');
  b.mark(oval(0, -66.5, 2.2), INK);
};

// --- battlefield

const banner: Draw = b => {
  b.fill(limb(-52, -6, -22, -92, 3.4), '#8c5430', { shade: 1 });
  b.fill(
    soft([-25, -88, -25, -88, 0, -96, 24, -80, 58, -88, 58, -88, 40, -64, 50, -42, 50, -42, 18, -34, -6, -46, -40, -42, -40, -42]),
    '#3c9c6c',
    { shade: 6 },
  );
  b.line([-36, -48, -4, -53, 18, -42, 44, -48], gold, 4, true);
  b.fill(oval(10, -66, 10), gold, { shade: 3 });
  b.fill(polygon([-27, -88, -20, -104, -14, -88]), steel, { shade: 2 });
};
/** A general's breastplate. */
const cuirass: Draw = b => {
  const plate = polygon([-40, -78, -20, -94, 20, -94, 40, -78, 34, -26, 0, 0, -34, -26]);
  b.fill(plate, bronze, { shade: 5 });
  b.at(0, -9, 0, 0.82, () => b.fill(plate, '#2c7c5c', { shade: 8 }));
  for (const side of [-1, 1])
    b.at(0, -46, side * 42, 1, () => {
      b.fill(limb(0, -30, 0, 30, 2.6), '#8c5430', { shade: 1 });
      b.fill(polygon([-6, -24, 0, -40, 6, -24]), steel, { shade: 2 });
      b.fill(oval(0, -21, 4.5, 3), '#e04838', { shade: 1 });
    });
  jewel(b, 0, -46, 11, '#f8b838');
};

export const crestPieces = {
  laurel,
  buckler,
  blueWing: feathers('#68a8f0'),
  keep,
  batWing,
  vault,
  flames,
  pediment,
  banner,
  cuirass,
} as const satisfies Record<string, Draw>;
