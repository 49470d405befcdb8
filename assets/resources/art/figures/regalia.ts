/*
 * Gives bosses their own crowns, manes, hoods and fires, as drawings and as extra pieces for a
 * figure. Small makers such as `flame`, `shard` and `fan` build the drawings, and the `regalia`
 * table at the end gathers them by boss. `withMore` then weaves the extra pieces into a figure's
 * list, while `brow` and `back` are left for the figure's builder to use. In the drawings the
 * order of strokes matters, since later ones cover earlier ones.
 */
import type { Draw } from '../brush/brush';
import { starPoints } from '../brush/pen';
import { box, oval, polygon, soft } from '../brush/shapes';
import { tongue, wave } from './effects/effect';
import type { Member } from './member';
import type { Piece } from './puppet';

/** Pieces that only one boss has, by which he is known from afar. */
export interface Regalia {
  /** Worn in place of horns. */
  readonly brow?: Draw;
  /** Worn in place of armour. */
  readonly back?: Draw;
  /** Further pieces, each put before the piece of that name. */
  readonly more?: readonly (readonly [before: string, piece: Piece])[];
}

/**
 * Additions for the same piece keep their order and come directly before it. One whose `before`
 * matches no piece is left out without an error. An added piece without a layer takes that of the
 * piece now before it, so its place in the list matters.
 */
export const withMore = (pieces: readonly Piece[], { more = [] }: Regalia): Piece[] =>
  pieces.flatMap(piece => [...more.filter(([before]) => before === piece.name).map(([, added]) => added), piece]);

/** Adds the further pieces to a figure that keeps its own brow and back. */
export const withRegalia = (member: Member, regalia: Regalia): Member => ({ ...member, pieces: () => withMore(member.pieces(), regalia) });

/**
 * Three tongues, each smaller and brighter than the last, so the widest must come first. At 25 by
 * 74 the pale core is 8.5 by 34.
 */
const flame =
  (width: number, height: number): Draw =>
  brush => {
    brush.fill(tongue(width, height), '#f0561c', { shade: 0, glint: 0 });
    brush.mark(tongue(width * 0.66, height * 0.74), '#ffab2c');
    brush.mark(tongue(width * 0.34, height * 0.46), '#fff0a0');
  };
/** Tongues of fire in a row; each flickers in its own time. */
const fire = (on: string, before: string, places: readonly (readonly number[])[]): [string, Piece][] =>
  places.map(([x, y, turn, size], i) => [
    before,
    {
      name: `fire${on}${i}`,
      on,
      x,
      y,
      turn,
      draw: flame(25 * size, 74 * size),
      // Neighbours get different numbers so that they don't move together: the first has 2 and 0
      // for its height, the second 3 and 0.37.
      move: t => ({ sy: 1 + 0.16 * wave(t, 2 + (i % 2), i * 0.37), sx: 1 + 0.08 * wave(t, 3, i * 0.21) }),
    },
  ]);

const ice = '#8fdcff';
/**
 * The point is at `-length` and the foot at 4, a little below the origin, so that it sinks into
 * what it grows from.
 */
const shard =
  (width: number, length: number): Draw =>
  brush => {
    brush.fill(polygon([-width, 4, -width * 0.8, -length * 0.6, 0, -length, width * 0.8, -length * 0.55, width, 4]), ice, { shade: 0 });
    brush.mark(polygon([0, 4, 0, -length, width * 0.8, -length * 0.55, width, 4]), '#3f7fd0', 0.6);
    brush.mark(polygon([-width * 0.6, 0, -width * 0.5, -length * 0.55, -1, -length * 0.8, -width * 0.2, 0]), '#ffffff', 0.8);
  };
/**
 * Each place is x, y, turn, width and length. Later places lie over earlier ones.
 */
const fan = (draw: (width: number, length: number) => Draw, places: readonly (readonly number[])[]): Draw => {
  return brush => {
    for (const [x, y, turn, width, length] of places) brush.at(x, y, turn, 1, () => draw(width, length)(brush));
  };
};

/** A mountain on the shoulder that runs over. */
const volcano: Draw = brush => {
  const cone = polygon([-25, 10, -16, -10, -9, -27, 8, -28, 17, -9, 27, 9, 8, 15, -10, 15]);
  // The flame comes before the cone, which hides its foot.
  brush.at(0, -24, 8, 1, () => flame(9, 30)(brush));
  brush.fill(cone, '#4a3a44', { shade: 5 });
  brush.inside(cone, () => {
    // Each stream is painted three times, from wide and dark to narrow and bright. In the reverse
    // order the red would bury the glow.
    for (const [width, colour] of [
      [7, '#c8321a'],
      [4.4, '#ff8a1e'],
      [1.8, '#fff0a0'],
    ] as const) {
      brush.line([-3, -28, -7, -12, -3, -2, -9, 14], colour, width, true);
      brush.line([4, -28, 9, -12, 7, 2], colour, width * 0.8, true);
    }
  });
  // The rim comes last and covers the upper ends of the streams at -28.
  brush.fill(soft([-11, -27, -5, -30, 5, -31, 10, -28, 5, -24, -5, -24]), '#ffb02e', { shade: 1.5 });
};
const moltenCrown: Draw = brush => {
  // The turn grows with the distance from the middle, so the flames spread: -13 leans by -11.7
  // degrees and 13 by 11.7. The ring painted afterwards covers their feet.
  for (const [x, height] of [
    [-13, 21],
    [-5, 28],
    [5, 30],
    [13, 22],
  ])
    brush.at(x, -4, x * 0.9, 1, () => flame(5.4, height)(brush));
  const ring = soft([-21, -1, -21, -1, -19, -9, 0, -12, 19, -9, 20, 0, 20, 0, 0, -4]);
  brush.fill(ring, '#3a2c34', { shade: 2.5 });
  for (const x of [-12, 0, 12]) brush.mark(polygon([x, -10, x + 3, -6.5, x, -3, x - 3, -6.5]), '#ffb02e');
};

/** Antlers of ice. */
const antlers: Draw = brush => {
  for (const side of [-1, 1])
    brush.at(side * 9, -1, side * 16, [side, 1], () => {
      // The long beam is last in the list, so it covers the feet of the three tines.
      for (const [x, y, turn, width, length] of [
        [6, -23, 62, 2.8, 17],
        [1, -15, -48, 2.6, 14],
        [3, -30, 8, 3, 22],
        [0, 2, 4, 4.4, 36],
      ])
        brush.at(x, y, turn, 1, () => shard(width, length)(brush));
    });
};
const iceMane = fan(shard, [
  [14, -14, 34, 5, 24],
  [19, -4, 62, 5.4, 27],
  [18, 7, 92, 5, 20],
  [12, 14, 124, 4.6, 17],
  [4, 16, 154, 4.4, 14],
]);

/** Standing stones in a circle of light. */
const monoliths: Draw = brush => {
  brush.ring(0, 0, 66, '#d88a10', 6);
  brush.ring(0, 0, 66, '#fff3b0', 2.6);
  // Seven stones stand 31 degrees apart, from -93 to 93, which leaves the lower part of the circle
  // open. Their outline is drawn 56 to 92 above the centre, so turning the frame is enough to
  // place them, and the ring at 66 passes behind them.
  for (let i = -3; i <= 3; i++)
    brush.at(0, 0, i * 31, 1, () => {
      const stone = polygon([-9, -56, -10, -84, -4, -92, 6, -91, 10, -82, 9, -56]);
      brush.fill(stone, '#cdb27c', { shade: 3.5 });
      brush.line([0, -85, -4, -78, 4, -72, 0, -64], '#3fd8c8', 3, true);
      brush.line([0, -85, -4, -78, 4, -72, 0, -64], '#e4fffa', 1.2, true);
    });
};
const sunCrown: Draw = brush => {
  brush.at(0, -18, 0, 1, () => brush.fill(polygon(starPoints(10, 19, 11)), '#f0b93c', { shade: 2.5 }));
  brush.fill(oval(0, -18, 7.5), '#5ff0e0', { shade: 2 });
  brush.mark(oval(-2.4, -20.6, 2.2), '#ffffff', 0.9);
  brush.fill(box(-20, -8, 40, 7, 2), '#d8962c', { shade: 2 });
};

/** A cobra's hood with eyes on it. */
const hood: Draw = brush => {
  const frill = soft([
    -16, 34, -16, 34, 14, 40, 52, 30, 70, 2, 70, 2, 57, -4, 66, -32, 66, -32, 46, -28, 42, -56, 42, -56, 22, -42, 4, -54, -10, -24,
  ]);
  brush.fill(frill, '#7fb83a', { shade: 8 });
  brush.inside(frill, () => {
    // The ribs end in the three points of the frill, so these numbers must change together with
    // its outline.
    for (const [x, y] of [
      [70, 2],
      [66, -32],
      [42, -56],
    ])
      brush.line([0, 4, x * 0.6, y * 0.5, x, y], '#3a5a1c', 4.5);
  });
  for (const [x, y, size] of [
    [40, 12, 9],
    [38, -16, 8],
  ]) {
    // Three ovals make an eye. With size 9 the pupil is 2.88 wide and 5.94 high, an upright slit
    // in an iris that is broader than high.
    brush.mark(oval(x, y, size * 1.3, size), '#2a1438');
    brush.mark(oval(x, y, size, size * 0.74), '#c05af0');
    brush.mark(oval(x, y, size * 0.32, size * 0.66), '#fff0a0');
  }
};
const drip = (i: number): Piece => ({
  name: `drip${i}`,
  on: 'skull',
  x: -52 + i * 20,
  y: 16,
  kind: 'flat',
  draw: brush => {
    brush.mark(soft([0, -9, 0, -9, 5, 3, 0, 8, -5, 3]), '#5a8a14');
    brush.mark(soft([0, -6, 0, -6, 3.4, 3, 0, 6, -3.4, 3]), '#b8f03c');
  },
  move: t => {
    // The age runs from 0 to 1 and starts again; the second drop is 0.45 ahead, so at 0.7 its age
    // is 0.15. The square makes the fall speed up: 18.5 down at half its age, 74 at the end. It
    // fades over the last quarter, which hides the jump back to the top.
    const age = (t + i * 0.45) % 1;
    return { y: 74 * age * age, a: Math.min(1, 4 * (1 - age)), sy: 1 + age * 0.4 };
  },
});

/**
 * Turns near 180 degrees make the shards hang down.
 */
const icicles = fan(shard, [
  [-34, 20, 190, 5, 26],
  [-20, 22, 184, 6, 38],
  [-5, 22, 176, 6, 32],
  [8, 18, 166, 5, 24],
]);
const iceCrest = fan(shard, [
  [22, 10, 98, 8, 44],
  [24, -4, 72, 9, 58],
  [18, -16, 46, 9, 62],
  [6, -22, 20, 8, 50],
]);

/**
 * `on` names the piece that an addition moves with, and the name before it only sets its place in
 * the list. The fires hang on three different pieces yet all go before `neck`. Their names contain
 * the piece they hang on, because each call of `fire` counts from 0 again.
 */
export const regalia = {
  stoneKing: { brow: moltenCrown, back: brush => brush.at(4, -2, -14, 1.3, () => volcano(brush)) },
  wolfLord: { brow: antlers, more: [['brow', { name: 'mane', on: 'neck', layer: 1, draw: iceMane }]] },
  titan: { brow: sunCrown, more: [['crystal', { name: 'stones', on: 'body', x: 2, y: -34, size: 0.8, layer: 0, draw: monoliths }]] },
  fireDragon: {
    more: [
      ...fire('neck2', 'neck', [
        [34, 20, 78, 1.15],
        [32, -8, 66, 1.25],
      ]),
      ...fire('neck3', 'neck', [
        [28, -6, 62, 1.2],
        [24, -32, 48, 1.15],
      ]),
      ...fire('skull', 'neck', [
        [22, -12, 62, 1.25],
        [10, -24, 34, 1.3],
      ]),
    ],
  },
  frostDragon: {
    more: [
      ['neck', { name: 'crest', on: 'skull', size: 1.75, draw: iceCrest }],
      ['jaw', { name: 'beard', on: 'skull', size: 1.5, draw: icicles }],
    ],
  },
  venomDragon: {
    more: [
      ['neck', { name: 'hood', on: 'skull', size: 1.75, draw: hood }],
      ['muzzle', drip(0)],
      ['muzzle', drip(1)],
    ],
  },
} satisfies Record<string, Regalia>;
