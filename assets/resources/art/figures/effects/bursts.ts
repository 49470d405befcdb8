/*
 * Makes short flares from named pieces and keyframe tracks, where a track finds its piece by the
 * name before the dot. Small factories take the colours and return a puppet, so the table at the
 * end needs only one line for each variant. Rows of alike pieces are numbered, and their tracks
 * and pieces come from the same index, so the two lists must stay in step. Offsets in the x and y
 * tracks are added to the place a piece is given. All puppets are made when the module loads, but
 * their pieces only when asked for.
 */
import type { Brush, Draw } from '#art/brush/brush';
import { mix } from '#art/brush/colours';
import { starPoints } from '#art/brush/pen';
import { limb, oval, polygon, soft } from '#art/brush/shapes';
import type { Keys, Piece, Puppet } from '../puppet';
import { effect } from './effect';

/** What flares up for a moment: where blows land, where somebody is healed or beaten. */

/** Tracks for a row of alike pieces, named by a letter and their number. */
function each(count: number, tracks: (i: number, name: string) => Record<string, Keys>, letter = 'p'): Record<string, Keys> {
  // The records are merged into one, and a repeated key would silently replace the earlier one.
  // That is why a second row in the same effect needs another letter, as the stars of the puff do
  // with s.
  return Object.assign({}, ...Array.from({ length: count }, (_, i) => tracks(i, letter + i)));
}

/**
 * The order of arguments differs from starPoints, which takes the number of tips first.
 */
const star = (outer: number, inner: number, tips: number) => polygon(starPoints(tips, outer, inner, 0.17));

const hit = (colour: string): Puppet =>
  effect({
    frames: 18,
    size: 84,
    tracks: {
      'burst.sx burst.sy': [0, 0.3, 5, 1.08, 12, 0.86],
      'burst.r': [0, -20, 12, 10],
      'burst.a': [0, 1, 7, 1, 13, 0],
      'halo.a': [0, 1, 14, 0],
      'sparks.sx sparks.sy': [0, 0.4, 18, 1.25],
      'sparks.a': [0, 1, 8, 1, 18, 0],
    },
    pieces: () => [
      { name: 'halo', kind: 'light', draw: brush => brush.glow(0, 0, 34, colour, 0.9) },
      {
        name: 'burst',
        kind: 'flat',
        // Three stars are stacked from large to small, from the effect's colour to near white, so
        // the colour remains as a rim.
        draw: brush => {
          brush.reach(0, 0, 38);
          brush.mark(star(37, 11, 8), colour, 0.95);
          brush.mark(star(31, 10, 8), mix(colour, '#fff3a0', 0.7));
          brush.mark(star(22, 8, 8), '#fffdf0');
        },
      },
      {
        name: 'sparks',
        kind: 'flat',
        draw: brush => {
          brush.reach(0, 0, 42);
          // Seven sparks at steps of 51 degrees cover 357 degrees, almost an even circle. Each is
          // a short stroke between 28 and 39 from the middle, which leaves room for the burst.
          for (let i = 0; i < 7; i++)
            brush.at(0, 0, i * 51 + 20, 1, () => brush.mark(limb(0, -28, 0, -39, 2.6, 0.8), i % 2 ? '#fff3a0' : '#ffffff'));
        },
      },
    ],
  });

/** A cut across the target. */
const slash = (colour: string): Puppet =>
  effect({
    frames: 16,
    size: 104,
    tracks: {
      'cut.sx': [0, 0.1, 5, 1.05, 16, 1.2],
      'cut.sy': [0, 1.4, 5, 1, 16, 0.1],
      'cut.a': [0, 1, 10, 1, 16, 0],
      'light.a': [0, 1, 14, 0],
    },
    pieces: () => [
      {
        name: 'cut',
        kind: 'flat',
        // The white streak lies inside the coloured one. The tracks stretch the cut along its
        // length while its height falls to a tenth, so it closes into a thin line.
        draw: brush => {
          brush.reach(0, 0, 52);
          brush.mark(soft([-46, 18, -46, 18, -14, -7, 46, -26, 46, -26, 8, 5]), colour, 0.8);
          brush.mark(soft([-42, 16, -42, 16, -12, -3, 42, -23, 42, -23, 6, 1]), '#ffffff');
        },
      },
      { name: 'light', kind: 'light', draw: brush => brush.at(0, 0, -24, [1, 0.25], () => brush.glow(0, 0, 50, colour)) },
    ],
  });

const plus: Draw = brush =>
  brush.fill(polygon([-3, -9, 3, -9, 3, -3, 9, -3, 9, 3, 3, 3, 3, 9, -3, 9, -3, 3, -9, 3, -9, -3, -3, -3]), '#7de05a', { shade: 2 });
const rune =
  (colour: string): Draw =>
  brush =>
    brush.fill(polygon([0, -10, 6, 0, 0, 10, -6, 0]), colour, { shade: 2 });

/** A circle on the ground with light above it, in which signs rise. */
const blessing = (colour: string, sign: Draw): Puppet => {
  // Resting places of the signs. Each sign starts 4 frames after the one before, so the fourth
  // starts at frame 12 and is fully visible at 20. The start has to stay ahead of the fixed key at
  // 34: an eighth sign would be fully visible only at 36, and its keys would be out of order.
  const signs = [
    [-20, 30],
    [16, 12],
    [-4, -4],
    [24, 38],
  ] as const;
  return effect({
    frames: 48,
    size: 92,
    tracks: {
      'ring.sx ring.sy': [0, 0.3, 12, 1, 48, 1.1],
      'ring.a': [0, 0, 8, 1, 34, 1, 48, 0],
      'beam.a': [0, 0, 10, 0.9, 30, 0.7, 46, 0],
      ...each(signs.length, (i, name) => ({
        [`${name}.y`]: [i * 4, 8, 48, -44 - i * 5],
        [`${name}.a`]: [i * 4, 0, i * 4 + 8, 1, 34, 1, 46, 0],
        [`${name}.sx ${name}.sy`]: [i * 4, 0.3, i * 4 + 9, 1.1, 46, 0.7],
      })),
    },
    pieces: () => [
      {
        name: 'ring',
        y: 42,
        kind: 'light',
        // The squash to 0.42 of the height lays glow and ring down as a circle on the ground.
        draw: brush =>
          brush.at(0, 0, 0, [1, 0.42], () => {
            brush.glow(0, 0, 46, colour, 0.9);
            brush.ring(0, 0, 32, mix(colour, '#ffffff', 0.7), 4);
          }),
      },
      { name: 'beam', kind: 'light', draw: brush => brush.at(0, 4, 0, [0.62, 1.15], () => brush.glow(0, 0, 54, colour, 0.9)) },
      ...signs.map(([x, y], i): Piece => ({ name: `p${i}`, x, y, layer: 0, draw: sign })),
    ],
  });
};

/**
 * Each row is x, y and radius. The tracks use the same x and y to send a ball away from the
 * middle.
 */
const puffs = [
  [-16, 18, 13],
  [15, 16, 14],
  [0, 3, 15],
  [-8, -8, 9],
  [12, -6, 10],
  [0, 20, 12],
];
const cloud =
  (radius: number, colour: string): Draw =>
  brush =>
    brush.fill(oval(0, 0, radius), colour, { shade: radius * 0.28, glint: 1.4, line: 0 });

/** What is left of the beaten. */
const puff: Puppet = effect({
  frames: 36,
  size: 96,
  tracks: {
    'flash.a': [0, 1, 10, 0],
    ...each(puffs.length, (i, name) => {
      // The balls start drawn together and then spread: for x -16 the offsets 11.2, -5.6 and -17.6
      // put the ball at -4.8, -21.6 and -33.6. Vertically they gather around 16 and end 14 higher.
      // They shrink to nothing at frame 32, 29 or 26, depending on the index, so the cloud does
      // not vanish at once.
      const [x, y] = puffs[i];
      return {
        [`${name}.x`]: [0, -x * 0.7, 12, x * 0.35, 36, x * 1.1],
        [`${name}.y`]: [0, (16 - y) * 0.6, 12, 0, 36, (y - 16) * 0.5 - 14],
        [`${name}.sx ${name}.sy`]: [0, 0.35, 8, 1.15, 18, 0.9, 32 - (i % 3) * 3, 0],
      };
    }),
    ...each(
      3,
      (i, name) => ({
        [`${name}.x`]: [0, 0, 26, [-38, 34, 6][i]],
        [`${name}.y`]: [0, 8, 26, [-10, -18, -36][i]],
        [`${name}.r`]: [0, 0, 30, 140],
        [`${name}.sx ${name}.sy`]: [0, 0.4, 8, 1.2, 28, 0],
      }),
      's',
    ),
  },
  pieces: () => [
    { name: 'flash', kind: 'light', draw: brush => brush.glow(0, 8, 44, '#ffffff', 0.9) },
    ...puffs.map(([x, y, radius], i): Piece => ({ name: `p${i}`, x, y, layer: 0, draw: cloud(radius, i % 2 ? '#e9e2f4' : '#fffaf0') })),
    ...[0, 1, 2].map((i): Piece => ({ name: `s${i}`, layer: 1, draw: brush => brush.fill(star(8, 3.4, 4), '#ffd95a', { shade: 0 }) })),
  ],
});

/** Chips of what is being gathered. */
const chips = (chunk: string, leaf: string): Puppet => {
  // Where each chip is flung. The first drifts to x -40.8, rises to y -14 at frame 11 and drops to
  // 22 by frame 30. Its turn depends on the index, from 300 down to -150, so chips spin at
  // different speeds and in both directions.
  const ways = [
    [-34, -6],
    [-22, -26],
    [4, -34],
    [24, -24],
    [36, -2],
    [-8, -14],
  ];
  const chunkShape = polygon([-5, -3, 4, -4.5, 5.5, 2, -3, 4]);
  const leafShape = soft([-6, 0, 0, -3.6, 7, 0, 0, 3.6]);
  return effect({
    frames: 32,
    size: 90,
    tracks: each(ways.length, (i, name) => ({
      [`${name}.x`]: [0, 0, 32, ways[i][0] * 1.2],
      [`${name}.y`]: [0, 0, 11, ways[i][1] - 8, 30, 22],
      [`${name}.r`]: [0, 0, 32, 300 - i * 90],
      [`${name}.a`]: [0, 1, 24, 1, 32, 0],
    })),
    pieces: () =>
      ways.map((_, i) => ({
        name: `p${i}`,
        layer: 0,
        // Odd chips are leaves and even ones chunks, so six ways give three of each.
        draw: brush => brush.fill(i % 2 ? leafShape : chunkShape, i % 2 ? leaf : chunk, { shade: 1.6 }),
      })),
  });
};

/**
 * The three outlines share the mouth near x 0 and run to the left, reaching -226, -196 and -150.
 * Because the mouth is at the origin, scaling jet.sx makes the flame grow out of it instead of
 * from its middle.
 */
const jetFlames = soft([
  0, -5, 0, -5, -40, -15, -84, -26, -128, -30, -158, -50, -158, -50, -160, -28, -206, -34, -206, -34, -184, -10, -226, 4, -226, 4, -184, 14,
  -204, 40, -204, 40, -160, 30, -150, 52, -150, 52, -124, 32, -80, 27, -38, 15, 0, 6, 0, 6,
]);
const jetHeart = soft([
  -4, -3, -4, -3, -44, -9, -92, -17, -134, -19, -172, -22, -172, -22, -164, -6, -196, 2, -196, 2, -164, 13, -170, 26, -170, 26, -132, 21,
  -88, 17, -42, 9, -4, 4, -4, 4,
]);
const jetCore = soft([-8, -1, -8, -1, -50, -4, -100, -8, -150, 0, -150, 0, -100, 9, -50, 5, -8, 2, -8, 2]);

/** What a dragon breathes: grows out of the mouth at the box's middle, licks to the left and tears off. */
const breath = (colour: string, heart: string): Puppet => {
  // Drawn from the outside in, since each layer covers part of the one before.
  const jet = (brush: Brush) => {
    brush.fill(jetFlames, colour, { shade: 0, glint: 0 });
    brush.mark(jetHeart, heart);
    brush.mark(jetCore, mix(heart, '#ffffff', 0.7));
  };
  // Expands to 0, '', 4, 'other', 8, '' and so on up to 44, a change every 4 frames until the
  // clip's end at 48. The other face is the same jet turned upside down; its uneven outline makes
  // that look like moving fire.
  const flicker = [0, 8, 16, 24, 32, 40].flatMap(frame => [frame, '', frame + 4, 'other']);
  return effect({
    frames: 48,
    size: 240,
    tracks: {
      'halo.a': [0, 0, 8, 1, 36, 1, 48, 0],
      'jet.face': flicker,
      'jet.sx': [0, 0.1, 9, 1.06, 18, 0.96, 28, 1.04, 38, 1, 48, 0.8],
      'jet.sy': [0, 0.5, 9, 1, 20, 1.1, 30, 0.94, 38, 1, 48, 0.1],
      'jet.x': [0, 0, 36, 0, 48, -60],
    },
    pieces: () => [
      { name: 'halo', kind: 'light', draw: brush => brush.at(-110, 0, 0, [1, 0.5], () => brush.glow(0, 0, 150, colour, 0.5)) },
      { name: 'jet', layer: 0, draw: jet, faces: { other: brush => brush.at(0, 0, 0, [1, -1], () => jet(brush)) } },
    ],
  });
};

export const bursts = {
  hit: hit('#ff8a2c'),
  hitFrost: hit('#4fb4ee'),
  hitPoison: hit('#7cc43a'),
  hitStorm: hit('#a06bf2'),
  slash: slash('#6fc4ff'),
  slashRed: slash('#ff7a5a'),
  heal: blessing('#4fd65a', plus),
  bless: blessing('#ffc53a', rune('#ffd95a')),
  empower: blessing('#ff6a3c', rune('#ff8a5a')),
  ward: blessing('#4fa5f0', rune('#8fd0ff')),
  puff,
  splinters: chips('#a5703c', '#5fae4a'),
  shards: chips('#9a978f', '#ffd95a'),
  breathFire: breath('#ee5022', '#ff9d2c'),
  breathFrost: breath('#3f8fd8', '#8fdcf7'),
  breathVenom: breath('#5f9a22', '#c4dc3c'),
} satisfies Record<string, Puppet>;
