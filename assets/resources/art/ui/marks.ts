/*
 * Paints signs, arrows, locks, light effects, lines and fades. Signs are described in a square of
 * 100 units and scaled by `sign`, so that their factories deal in fixed coordinates. Most signs
 * are painted twice, first wide in ink and then narrower in colour, which gives them a rim. The
 * light effects and fades use gradients whose alpha runs out to zero, and set their own sizes.
 */
import type { Ctx, Drawing } from '#engine/picture';
import type { Shade } from '#kit/theme';
import { INK } from '../brush/colours';
import { circle, down, finish, polygon, radial, roundBox, starPoints, stroke } from '../brush/pen';

/** A sign that is painted in a square of 100 and shown at any size. */
const sign = (paint: (c: Ctx) => void, size = 32): Drawing => ({
  width: size,
  height: size,
  bleed: 2,
  draw(c, width, height) {
    // Line widths scale along with the points: at a size of 32, a stroke of 18 units comes out
    // 5.76 wide.
    c.scale(width / 100, height / 100);
    paint(c);
  },
});

/** Thick strokes with an ink rim. */
const strokes = (body: Shade, lines: readonly (readonly number[])[], width = 18) =>
  sign(c => {
    // All ink comes before all colour, so where lines cross, the rim of one does not cut the
    // other. The extra 15 shows as 7.5 units on each side.
    for (const line of lines) stroke(c, line, INK, width + 15);
    for (const line of lines) stroke(c, line, down(c, body, 10, 90), width);
  });

/** Points for a stroke, clockwise between two angles in degrees. */
function arc(x: number, y: number, radius: number, from: number, to: number): number[] {
  const steps = 18;
  // Eighteen steps make 19 points, both ends included. Angles may pass 360: the question mark goes
  // from 170 to 420, which is 250 degrees over the top and down the right side, to end near (59.8,
  // 47.9).
  const angles = Array.from({ length: steps + 1 }, (_, i) => ((from + ((to - from) * i) / steps) * Math.PI) / 180);
  return angles.flatMap(angle => [x + radius * Math.cos(angle), y + radius * Math.sin(angle)]);
}

const shape = (body: Shade, points: readonly number[]) =>
  sign(c => {
    // The line is centred on the edge, so 8 of its 16 units stay visible around the body painted
    // next.
    polygon(c, points, { fill: INK, line: INK, width: 16 });
    polygon(c, points, { fill: down(c, body, 5, 95) });
  });

const arrow = (body: Shade, turn: number) =>
  sign(c => {
    c.translate(50, 50);
    // The points describe an arrow to the right around the origin. As y grows downwards, a turn of
    // 90 takes the tip from (30, 0) to (0, 30), which points down. The gradient turns with it.
    c.rotate((turn * Math.PI) / 180);
    const points = [-8, -36, 30, 0, -8, 36, -24, 20, -4, 0, -24, -20];
    polygon(c, points, { fill: INK, line: INK, width: 16 });
    polygon(c, points, { fill: down(c, body, -40, 40) });
  });

const lock = (body: Shade) =>
  sign(c => {
    for (const [colour, width] of [
      [INK, 25],
      ['#dfe6ee', 11],
    ] as const) {
      c.beginPath();
      c.moveTo(30, 52);
      c.lineTo(30, 32);
      // From the angle pi to 0, clockwise by default, the arc passes over the top at y 12. The
      // legs end at 52, behind the body that starts at 44 and is painted later.
      c.arc(50, 32, 20, Math.PI, 0);
      c.lineTo(70, 52);
      finish(c, { line: colour, width });
    }
    roundBox(c, 14, 44, 72, 50, 12, { fill: down(c, body, 40, 98), line: INK, width: 7 });
    roundBox(c, 21, 50, 58, 7, 4, { fill: '#ffffff70' });
    circle(c, 50, 67, 8, { fill: INK });
    stroke(c, [50, 68, 50, 80], INK, 7);
  }, 40);

/** Light that spreads from behind a prize, and fades; turns slowly. White, to be tinted. */
const rays: Drawing = {
  width: 320,
  height: 320,
  draw(c, width) {
    c.translate(width / 2, width / 2);
    // Made after the shift of the origin, one gradient serves all beams. It is fully clear from
    // half the width outwards, so the far ends of the beams, at the full width, never show.
    const light = radial(c, 0, 0, width / 2, ['#fffdf470', '#fffdf440', '#fffdf418', '#fffdf400']);
    for (let i = 0; i < 12; i++) {
      // The turns add up: twelve steps of 30 degrees make one full circle.
      c.rotate(Math.PI / 6);
      // Beams lie over each other, so that none has a hard edge.
      for (const share of [1, 0.72, 0.44]) {
        // Even beams are nearly twice as broad as odd ones. At a width of 320 the broadest reaches
        // 48 to each side at its far end, and the narrower shares lie within it, so the light
        // gathers along the axis.
        const spread = share * (i % 2 ? 0.08 : 0.15);
        polygon(c, [0, 0, -width * spread, -width, width * spread, -width], { fill: light });
      }
    }
  },
};

const glow: Drawing = {
  width: 128,
  height: 128,
  draw(c, width) {
    c.fillStyle = radial(c, width / 2, width / 2, width / 2, ['#ffffff', '#ffffff90', '#ffffff30', '#ffffff00']);
    c.fillRect(0, 0, width, width);
  },
};

/** A line that thins out towards both ends. */
const line = (colour: string): Drawing => ({
  width: 96,
  height: 6,
  inset: [2, 40, 2, 40],
  draw(c, width, height) {
    const fade = c.createLinearGradient(0, 0, width, 0);
    // The colour must have six hex digits for the alpha to be appended. At a width of 96 it is
    // solid from 38.4 to 57.6, which contains the middle part from 40 to 56 between the insets, so
    // stretching that part leaves the fading ends alone.
    for (const [at, alpha] of [
      [0, '00'],
      [0.4, 'ff'],
      [0.6, 'ff'],
      [1, '00'],
    ] as const)
      fade.addColorStop(at, colour + alpha);
    c.fillStyle = fade;
    c.fillRect(0, height / 2 - 1, width, 2);
  },
});

const fade = (colours: readonly string[]): Drawing => ({
  width: 8,
  height: 128,
  inset: [1, 3, 1, 3],
  draw(c, width, height) {
    // The fades keep one colour and vary only its alpha, so no other tint appears on the way.
    c.fillStyle = down(c, colours, 0, height);
    c.fillRect(0, 0, width, height);
  },
});

/** A white area, to be tinted. */
const plain: Drawing = {
  width: 8,
  height: 8,
  inset: [3, 3, 3, 3],
  draw(c, width, height) {
    c.fillStyle = '#fff';
    c.fillRect(0, 0, width, height);
  },
};

/**
 * Dots, as in `more` and `info`, are given as strokes 0.1 long, because canvas drops a line
 * without length.
 */
export const marks = {
  check: strokes('buttonGreen', [[20, 52, 42, 74, 80, 26]]),
  cross: strokes('buttonRed', [
    [26, 26, 74, 74],
    [74, 26, 26, 74],
  ]),
  close: strokes('card', [
    [26, 26, 74, 74],
    [74, 26, 26, 74],
  ]),
  plus: strokes(
    'buttonGreen',
    [
      [50, 22, 50, 78],
      [22, 50, 78, 50],
    ],
    20,
  ),
  minus: strokes('buttonGold', [[22, 50, 78, 50]], 20),
  more: strokes(
    'card',
    [
      [24, 50, 24.1, 50],
      [50, 50, 50.1, 50],
      [76, 50, 76.1, 50],
    ],
    14,
  ),
  question: strokes(
    'card',
    [
      [...arc(50, 31, 19.5, 170, 420), 50, 58],
      [50, 85, 50.1, 85],
    ],
    14,
  ),
  info: strokes(
    'card',
    [
      [50, 15, 50.1, 15],
      [50, 44, 50, 85],
    ],
    16,
  ),
  magnifier: strokes('card', [arc(41, 41, 26, 0, 360), [62, 62, 85, 85]], 12),
  arrowRight: arrow('gold', 0),
  arrowDown: arrow('gold', 90),
  arrowLeft: arrow('gold', 180),
  arrowUp: arrow('gold', 270),
  rise: shape('buttonGreen', [50, 10, 88, 50, 66, 50, 66, 88, 34, 88, 34, 50, 12, 50]),
  fall: shape('buttonRed', [50, 90, 88, 50, 66, 50, 66, 12, 34, 12, 34, 50, 12, 50]),
  lock: lock('gold'),
  lockGrey: lock('silver'),
  spark: sign(c => {
    c.translate(50, 50);
    polygon(c, starPoints(4, 48, 11), { fill: '#fffbe0' });
  }),
  rays,
  glow,
  line: line('#b07f45'),
  lineLight: line('#e8d8b0'),
  fadeDown: fade(['#0b1226e6', '#0b122600']),
  fadeRight: {
    width: 64,
    height: 8,
    inset: [3, 1, 3, 1],
    draw(c, width, height) {
      // Written out because `fade` only runs from top to bottom, while this one runs from left to
      // right.
      const shadow = c.createLinearGradient(0, 0, width, 0);
      shadow.addColorStop(0, '#0b122600');
      shadow.addColorStop(1, '#0b1226f0');
      c.fillStyle = shadow;
      c.fillRect(0, 0, width, height);
    },
  },
  fadeUp: fade(['#0b122600', '#0b1226e6']),
  plain,
} satisfies Record<string, Drawing>;
