/*
 * Turns still pictures into the looping parts of a building. Each maker takes a place with a
 * picture or colour and returns a function from the share of the loop to the quads for that
 * moment. Nothing is remembered between calls except pictures cached by colour. Movement comes
 * from how a picture is put (offset, turn, size, alpha), while flags and flames also step through
 * painted frames. A motion has to look the same at 1 as at 0, or the loop jumps.
 */
import type { Brush } from '#art/brush/brush';
import { mix } from '#art/brush/colours';
import { starPoints } from '#art/brush/pen';
import { limb, oval, polygon, soft } from '#art/brush/shapes';
import type { Quad } from '#engine/picture';
import { forms, haze } from '../ground/marks';
import { flatProp, type Placing, type Prop, prop, put } from '../prop';
import type { Place } from './mason';

/** A moving part of a building. `turn` is the share of the loop that has passed, from 0 to 1. */
export type Motion = (turn: number) => Quad[];

/**
 * One sine cycle per loop: 0 at the start, 1 at a quarter, -1 at three quarters, then back to 0
 * without a jump.
 */
const wave = (turn: number) => Math.sin(turn * Math.PI * 2);

/** Caches the result of `make` for each colour. */
function byColour<T>(make: (colour: string) => T): (colour: string) => T {
  const made = new Map<string, T>();
  return colour => made.get(colour) ?? made.set(colour, make(colour)).get(colour)!;
}

export const still =
  (picture: Prop, [x, y]: Place, placing?: Placing): Motion =>
  () => [put(picture, x, y, placing)];

/** Rotates a picture by `degrees` in a loop. Rotated by that angle, the picture must look the same. */
export const spinning =
  (picture: Prop, [x, y]: Place, degrees: number, placing?: Placing): Motion =>
  turn => [put(picture, x, y, { ...placing, turn: turn * degrees })];

export const swinging =
  (picture: Prop, [x, y]: Place, degrees: number): Motion =>
  turn => [put(picture, x, y, { turn: wave(turn) * degrees })];

export const floating =
  (picture: Prop, [x, y]: Place, reach = 6): Motion =>
  turn => [put(picture, x, y + wave(turn) * reach)];

const light = byColour(colour => haze(colour, 50, ['c0', '70', '28', '00']));
/**
 * The light is made for 50 and scaled, so radius 90 gives size 1.8; both 50s must change together.
 * Alpha swings between 0.4 and 0.8.
 */
export const glowing =
  (colour: string, [x, y]: Place, radius: number, squash = 1.66): Motion =>
  turn => [put(light(colour), x, y, { size: radius / 50, squash, light: true, alpha: 0.6 + wave(turn) * 0.2 })];

/**
 * Spaces the ages evenly: three items at turn 0 have ages 0, 1/3 and 2/3. Age wraps from 1 to 0,
 * so `place` has to hide an item at the end of its life.
 */
const rising = (count: number, turn: number, place: (age: number, index: number) => Quad) =>
  Array.from({ length: count }, (_, i) => place((turn + i / count) % 1, i));

const puff = flatProp(brush => {
  for (const [x, y, radius] of [
    [7, 2, 10],
    [-8, 3, 9],
    [0, -4, 12],
  ])
    brush.fill(oval(x, y, radius), '#f4f0f4', { shade: 3, line: 0 });
});
/**
 * Drift grows with the square of age, 6.5 at half life and 26 at the end, which bends the column.
 * Alpha holds at 0.9 until half life, then falls to 0.
 */
export const smoking =
  ([x, y]: Place): Motion =>
  turn =>
    rising(3, turn, age =>
      put(puff, x + age * age * 26, y - 8 - age * 62, { size: 0.5 + age * 0.8, alpha: Math.min(0.9, 1.8 - age * 1.8) }),
    );

const spark = byColour(colour =>
  flatProp(brush => {
    brush.glow(0, 0, 12, colour, 0.8);
    brush.mark(polygon(starPoints(4, 9, 2.4)), '#ffffff');
  }),
);
export const sparkling =
  (colour: string, [x, y]: Place, spread: number, height = 80): Motion =>
  turn =>
    rising(5, turn, (age, i) =>
      put(spark(colour), x + Math.sin(i * 2.4) * spread, y - age * height, { size: Math.sin(age * Math.PI) * 1.1 }),
    );

/** The size at which flags are painted: that of the largest one on the map. */
const flagSize = 1.7;
/**
 * Six frames of one ripple. Its strength grows with `i`, from 0 at the pole to 5.4 at the free
 * end, so the cloth stays attached. `lower` is reversed so that the outline runs out along the top
 * and back below.
 */
const cloths = byColour(colour =>
  forms(6, (_, moment) => {
    const edge = (y: number) => forms(4, (_, i) => [2 + i * 14, y * (1 - i * 0.14) + wave(moment / 6 - i * 0.28) * i * 1.8 - 46]);
    const upper = edge(-12);
    const lower = edge(12).reverse();
    const draw = (brush: Brush) => {
      brush.fill(soft([upper[0], ...upper, upper[3], lower[0], ...lower, lower[3]].flat()), colour, { shade: 4, line: 0.8 });
      brush.fill(limb(0, 0, 0, -60, 2), '#8a5a34', { shade: 0, line: 0.8 });
      brush.fill(oval(0, -63, 4), '#f4c040', { shade: 1, line: 0.8 });
    };
    return prop(brush => brush.at(0, 0, 0, flagSize, () => draw(brush)), 1.1);
  }),
);
/**
 * Plays the six frames twice per loop. The 0.01 stops a product that rounds to just under a whole
 * number from showing the frame before.
 */
export const flying =
  (colour: string, [x, y]: Place, size = 1): Motion =>
  turn => [put(cloths(colour)[Math.floor(turn * 12 + 0.01) % 6], x, y, { size: size / flagSize })];

const tongues = byColour(colour =>
  forms(4, (_, moment) =>
    prop(brush => {
      const lean = wave(moment / 4) * 5;
      const high = wave(moment / 4 + 0.3) * 4;
      const side = [-10, -24 - high, -9 - lean, -33 - high, -9 - lean, -33 - high, -3, -28];
      brush.fill(soft([-12, -3, -15, -14, ...side, 3 + lean, -48 + high, 3 + lean, -48 + high, 11, -28, 15, -14, 11, -3, 0, 1]), colour, {
        shade: 0,
        line: 0,
      });
      brush.mark(soft([-8, -4, -8, -14, lean * 0.6, -31, lean * 0.6, -31, 9, -14, 8, -4, 0, -1]), mix(colour, '#fff27a', 0.7));
      brush.mark(oval(0, -7, 4.4, 6), '#fffbe8');
    }, 0),
  ),
);
/**
 * The flame's four frames play three times per loop and the glow pulses twice; both are whole
 * numbers, so the loop closes.
 */
export const burning =
  ([x, y]: Place, size = 1, colour = '#f8682a'): Motion =>
  turn => [
    ...glowing(colour, [x, y - 16 * size], 52 * size)(turn * 2),
    put(tongues(colour)[Math.floor(turn * 12 + 0.01) % 4], x, y, { size }),
  ];

/** A whirl with three arms. */
export const whirl = byColour(colour =>
  flatProp(brush => {
    brush.fill(oval(0, 0, 50), mix(colour, '#1c0c40', 0.45), { shade: 0, line: 0, glint: 0 });
    brush.glow(0, 0, 50, colour);
    // Six strokes stand 60 degrees apart, but thin pale ones alternate with wide darker ones, so
    // the picture repeats only after 120 degrees. Spin it by a multiple of that.
    for (let arm = 0; arm < 6; arm++)
      brush.at(0, 0, arm * 60, 1, () =>
        brush.line([4, 0, 34, -12, 30, 34], mix(colour, '#ffffff', arm % 2 ? 0.25 : 0.7), arm % 2 ? 6 : 3.4),
      );
    brush.glow(0, 0, 24, '#ffffff');
  }),
);

/** A magic circle, seen from above; the same after each sixth of a turn. */
export const sigil = byColour(colour =>
  flatProp(brush => {
    const bright = mix(colour, '#ffffff', 0.6);
    brush.glow(0, 0, 80, colour, 0.75);
    for (const radius of [70, 54]) brush.ring(0, 0, radius, bright, 3);
    for (let i = 0; i < 6; i++)
      brush.at(0, 0, i * 60, 1, () => {
        brush.line([0, -54, 30, -24, 0, -12], bright, 2.6);
        brush.mark(polygon([0, -68, 5, -62, 0, -56, -5, -62]), '#ffffff');
        brush.line([26, -56, 36, -51], bright, 3);
      });
  }),
);
