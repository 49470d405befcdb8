/*
 * Makes the picture of an item from the name of a shape, a colour and an optional sign. `ware`
 * looks the shape up in `shapes`, calls the entry with the colour to get a painter, and sets that
 * painter in a square of 68. When the result is drawn, the sign goes on top in a second step with
 * its own coordinates. Some shapes are painted here, while others reuse things from the props,
 * moved and scaled to fit the square.
 */
import type { Ctx, Drawing } from '#engine/picture';
import type { Draw } from '../brush/brush';
import { mix } from '../brush/colours';
import { starPoints } from '../brush/pen';
import { box, limb, oval, polygon, soft } from '../brush/shapes';
import { icon } from '../icons/icon';
import type { IconName } from '../icons/names';
import { standing } from '../land/solid';
import { book, coin, crystal, egg, jewel, potion, scroll, ticket } from './props';

/** Pictures of items. The shape shows the kind; colour and sign show the feature that uses the item. */

const side = 68;

/**
 * The two lower logs come first, so that the upper one rests on them.
 */
const logs: Draw = b => {
  for (const [x, y] of [
    [-17, -15],
    [5, -13],
    [-6, -33],
  ]) {
    b.fill(limb(x, y, x + 17, y - 12, 11), '#9c6034', { shade: 4 });
    // The cut end has the same radius, 11, as the log and the same centre as its near end, so it
    // caps the log exactly.
    b.fill(oval(x, y, 11), '#f0cc8c', { shade: 1 });
    for (const radius of [2.5, 6.5]) b.ring(x, y, radius, '#b47c44', 1.2);
  }
};

const meat: Draw = b =>
  b.at(0, -32, -38, 1, () => {
    // The bone is one bar through the whole piece. The meat, painted after it, covers the middle
    // from -20 to 20 and leaves the ends bare.
    b.fill(limb(-27, 0, 27, 0, 4), '#fff4dc', { shade: 1.5 });
    for (const x of [-29, 29]) for (const y of [-4.5, 4.5]) b.fill(oval(x, y, 5.5), '#fff4dc', { shade: 1.5 });
    b.fill(box(-20, -18, 40, 36, 15), '#d4583c', { shade: 6 });
    for (const x of [-8, 1, 10]) b.line([x, -11, x - 3, -2], '#8c2c1c', 2, true);
  });

const star =
  (colour: string): Draw =>
  b =>
    b.at(0, -31, 0, 1, () => {
      b.fill(polygon(starPoints(5, 32, 17)), colour, { shade: 4 });
      b.mark(polygon(starPoints(5, 19, 10)), '#ffffff', 0.4);
    });

const medal =
  (colour: string): Draw =>
  b => {
    for (const sign of [-1, 1])
      b.fill(polygon([sign * 22, -63, sign * 6, -63, -sign * 8, -36, sign * 8, -36]), sign < 0 ? '#d44040' : '#3c78d0', { shade: 1 });
    coin(b, 0, -24, 21, colour);
  };

const stone =
  (colour: string): Draw =>
  b => {
    b.fill(polygon([0, -63, 24, -50, 27, -20, 0, -3, -27, -20, -24, -50]), colour, { shade: 5 });
    // The left facets get a stronger white than the middle, so light seems to fall from the left.
    b.mark(polygon([0, -63, -24, -50, -27, -20, -17, -25, -15, -44, 0, -52]), '#ffffff', 0.45);
    b.mark(polygon([0, -52, 15, -44, 17, -25, 0, -14, -17, -25, -15, -44]), '#ffffff', 0.2);
  };

const key =
  (colour: string): Draw =>
  b =>
    b.at(0, -33, 40, 1, () => {
      // The shaft starts at -8, under the ring, whose lower edge is at -4, so no gap shows between
      // them.
      b.fill(polygon([-3.5, -8, 3.5, -8, 3.5, 16, 14, 16, 14, 22, 8, 22, 8, 27, 14, 27, 14, 33, -3.5, 33]), '#f6c040', { shade: 1.5 });
      b.fill(oval(0, -19, 15), '#f6c040');
      b.fill(oval(0, -19, 8), colour, { shade: 2 });
    });

const fang =
  (colour: string): Draw =>
  b => {
    b.fill(soft([-14, -58, -14, -58, 18, -52, 18, -52, 12, -22, -18, -4, -18, -4, -8, -28]), colour, { shade: 5 });
    // The golden band lies over the fang's upper edge and hides it.
    b.fill(limb(-14, -56, 18, -50, 5), '#f6c040', { shade: 1.5 });
  };

const scale =
  (colour: string): Draw =>
  b => {
    b.fill(soft([-24, -56, 0, -62, 24, -56, 22, -26, 0, -3, 0, -3, -22, -26]), colour, { shade: 6 });
    for (const y of [-46, -34]) b.line([-15, y, 0, y + 22, 15, y], mix(colour, '#ffffff', 0.5), 2);
  };

const handLamp: Draw = b => {
  b.fill(soft([-10, -50, 0, -65, 10, -50, 0, -59]), '#7c8798', { shade: 0 });
  b.fill(box(-15, -44, 30, 36, 7), '#ffdc6c', { shade: 0 });
  // The glow must follow the glass, to brighten it, and precede the roof and foot, which would
  // otherwise be lit too.
  b.glow(0, -25, 15, '#ffffff');
  b.fill(polygon([-19, -42, -9, -53, 9, -53, 19, -42]), '#b4743c', { shade: 2 });
  b.fill(box(-18, -11, 36, 8, 3), '#b4743c', { shade: 2 });
};

/** A lotus that floats, with a light in it. */
const lantern =
  (colour: string): Draw =>
  b => {
    // The petals go from back to front in three tints: 25% white behind, the plain colour at the
    // sides and 45% white in front. The back ones lean outwards by 1.5 times their x, so x = 19
    // gives a turn of 28.5.
    b.glow(0, -34, 32, '#ffd070', 0.8);
    for (const [x, size] of [
      [-19, 0.8],
      [19, 0.8],
      [0, 1],
    ])
      b.at(x, -6, x * 1.5, size, () =>
        b.fill(soft([0, 0, 0, 0, -15, -20, 0, -46, 0, -46, 15, -20]), mix(colour, '#ffffff', 0.25), { shade: 4 }),
      );
    for (const side of [-1, 1])
      b.fill(soft([0, -2, 0, -2, side * 8, -22, side * 32, -30, side * 32, -30, side * 26, -8]), colour, { shade: 4 });
    b.fill(soft([0, -2, 0, -2, -13, -14, 0, -32, 0, -32, 13, -14]), mix(colour, '#ffffff', 0.45), { shade: 3 });
    b.at(0, -38, 0, 1, () => b.fill(soft([0, -22, 0, -22, 8, -4, 0, 4, -8, -4]), '#ffc840', { shade: 2 }));
  };

/**
 * Every entry takes a colour and returns a painter, so that `ware` can call them all alike.
 */
const shapes = {
  coin:
    (colour: string): Draw =>
    b =>
      coin(b, -1, -34, 28, colour),
  jewel:
    (colour: string): Draw =>
    b =>
      jewel(b, 0, -35, 30, colour),
  ticket:
    (colour: string): Draw =>
    b =>
      b.at(0, -7, 0, 0.94, () => ticket(colour)(b)),
  // The shift and scale fit the prop to the square. A point 70 above the egg's foot lands at 2 +
  // 70 × 0.88 = 63.6.
  egg:
    (colour: string): Draw =>
    b =>
      b.at(0, -2, 0, 0.88, () => egg(colour)(b)),
  ore:
    (colour: string): Draw =>
    b =>
      b.at(0, -3, 0, 0.96, () => crystal(colour)(b)),
  book:
    (colour: string): Draw =>
    b =>
      b.at(0, -4, 0, 1, () => book(colour)(b)),
  scroll:
    (colour: string): Draw =>
    b =>
      b.at(0, -3, 0, 1, () => scroll(colour)(b)),
  potion:
    (colour: string): Draw =>
    b =>
      b.at(0, -1, 0, 1.02, () => potion(colour)(b)),
  // These three have fixed colours and ignore the one that is passed.
  logs: () => logs,
  meat: () => meat,
  handLamp: () => handLamp,
  lantern,
  star,
  medal,
  stone,
  key,
  fang,
  scale,
};
export type WareShape = keyof typeof shapes;

/**
 * Expects the origin at the square's upper left corner. An inside sign of 30 is moved by (68 - 30)
 * / 2 = 19 both ways. That shift stays on the context, so this has to be the last step of a
 * drawing.
 */
function paintSign(c: Ctx, sign: IconName, isInside: boolean): void {
  const size = isInside ? 30 : 32;
  // A sign inside a thing lies in its middle, others at the upper left, since counts stand at the lower right.
  if (isInside) c.translate((side - size) / 2, (side - size) / 2);
  icon(sign, 'card').draw(c, size, size);
}

export function ware(shape: WareShape, colour = '#f6c040', sign?: IconName): Drawing {
  const { draw } = standing(side, side, shapes[shape](colour));
  return {
    width: side,
    height: side,
    bleed: 3,
    draw(c) {
      // The restore undoes whatever the shape's painting did to the context, so that the sign is
      // placed from the square's corner and not from the shape's origin.
      c.save();
      draw(c, side, side);
      c.restore();
      // Only a stone carries its sign in the middle; a new shape gets the corner unless it is
      // added here.
      if (sign) paintSign(c, sign, shape === 'stone');
    },
  };
}
