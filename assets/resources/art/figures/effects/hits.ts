/** Flashes where a blow lands, and the traces of blades. Their origin is the middle of a body. */
import type { Draw } from '#art/brush/brush';
import { starPoints } from '#art/brush/pen';
import { limb, oval, polygon, soft } from '#art/brush/shapes';
import type { Piece } from '../puppet';
import { around, type EffectShape, easeOut, effect, envelope, flat, glow, layered, sickle, sized, span, swarm } from './effect';
import type { Element } from './elements';

/** Bits that fly off in all directions, from the moment `from` (0 to 1). */
const spray = (e: Element, count: number, reach: number, from: number, size = 1): Piece[] =>
  swarm(count, e.mote, (t, { turn, a, b }) => {
    // Age counts anew from the moment `from`, so late bits still travel their whole way in the
    // time that is left. With a reach of 50 and b at 0.5, a bit ends 50 * 0.825 = 41.25 from the
    // middle; a heavy one has then sunk by 25, while a light one has risen by 7.5.
    const age = span(t, from, 1);
    const { x, y } = around(turn + a * 0.1, reach * easeOut(age) * (0.65 + b * 0.35));
    const drift = (e.heavy ? 0.5 : -0.15) * reach * age * age;
    // At age 0 a bit has its full size, so alpha must hide it until its start, or it would wait in
    // the middle. At age 1 its size is 0.
    return { x, y: y + drift, r: (a - 0.5) * 120 * age, a: t < from ? 0 : 1, ...sized(size * (0.6 + a * 0.5) * (1 - age ** 2)) };
  });

/**
 * Only the middle of the curve depends on k, so the layers differ in thickness but share their
 * tips. With thick 13 and k 1 the curve is pulled to -13 above and to 5.85 below.
 */
const blade =
  (e: Element, length: number, thick: number): Draw =>
  brush =>
    layered(brush, e, k => soft([-length, 4, -length, 4, 0, -thick * k, length, 4, length, 4, 0, thick * k * 0.45]));

/** A cut that opens quickly and thins away. */
const gash = (draw: Draw, from: number, place: Partial<Piece>): Piece =>
  flat(
    draw,
    t => ({ sx: 0.2 + easeOut(span(t, from, from + 0.3)), sy: 1.3 * (1 - span(t, from + 0.3, from + 0.75)), a: Number(t >= from) }),
    place,
  );

const flash = (e: Element, radius: number): Piece => glow(radius, e.colour, t => ({ a: 0.6 * (1 - span(t, 0, 0.6)) }));

/** One jaw, its teeth pointing down. */
const fangs =
  (e: Element): Draw =>
  brush => {
    const teeth = [-34, 12, -26, 30, -19, 5, -12, 17, -6, 2, 0, 15, 6, 2, 12, 17, 19, 5, 26, 30, 34, 12, 24, -3, 0, -9, -24, -3];
    // The first point is repeated to close the outline. The white goes on top and leaves just the
    // outer part of this line.
    brush.line([...teeth, -34, 12], e.deep, 5, true);
    brush.mark(polygon(teeth), '#ffffff');
    brush.line([-32, 9, 0, -20, 32, 9], e.colour, 4);
  };

/**
 * None of these clips loops, and Figure holds the last frame of such a clip. So each piece must
 * have shrunk to nothing or faded out by t = 1.
 */
export const hits = {
  hit: e =>
    effect({
      frames: 20,
      size: 100,
      pieces: () => [
        flash(e, 42),
        flat(
          brush => layered(brush, e, k => polygon(starPoints(7, 34 * k, 11 * k, 0.17))),
          t => ({ ...sized(0.55 + 0.55 * easeOut(span(t, 0, 0.25)) - 0.9 * span(t, 0.35, 0.7)), r: 20 * t, a: Number(t < 0.7) }),
        ),
        ...spray(e, 6, 54, 0, 0.8),
      ],
    }),
  slash: e =>
    effect({ frames: 18, size: 120, pieces: () => [flash(e, 36), gash(blade(e, 52, 13), 0, { turn: -32 }), ...spray(e, 4, 46, 0.1, 0.7)] }),
  cross: e =>
    effect({
      frames: 28,
      size: 170,
      pieces: () => {
        // Figure keeps pictures by draw function, and each call of blade makes a new one; both
        // cuts therefore take the same.
        const draw = blade(e, 76, 17);
        // 222 is 42 plus half a turn, so the second cut crosses the first with its bulge on the
        // other side. A gash is gone 0.75 after its start, here at 0.93; a start after 0.25 would
        // leave it visible at the end.
        return [flash(e, 64), gash(draw, 0, { turn: -42 }), gash(draw, 0.18, { turn: 222 }), ...spray(e, 9, 84, 0.22)];
      },
    }),
  claw: e =>
    effect({
      frames: 20,
      size: 110,
      pieces: () => {
        const draw = blade(e, 36, 8);
        // The three cuts start at 0, 0.06 and 0.12, from left to right.
        return [...[-1, 0, 1].map(i => gash(draw, 0.06 * (i + 1), { x: i * 15, y: i * 5, turn: -62 })), ...spray(e, 3, 40, 0.15, 0.7)];
      },
    }),
  bite: e =>
    effect({
      frames: 22,
      size: 110,
      // Side -1 is the upper jaw, which closes from y -40 to -20; side 1 is the same drawing
      // turned over by sy -1, from 40 to 20. They meet at t = 0.2, when the bits start to fly.
      pieces: () => [
        flash(e, 38),
        ...[-1, 1].map(side =>
          flat(fangs(e), t => ({ x: side * 3, y: side * (40 - 20 * span(t, 0, 0.2)), sy: -side, a: envelope(t, 0, 0, 0.55, 0.85) })),
        ),
        ...spray(e, 5, 50, 0.2, 0.8),
      ],
    }),
  /** A burst of drops. */
  splash: e =>
    effect({
      frames: 22,
      size: 100,
      pieces: () => [
        flat(
          brush => {
            for (let i = 0; i < 7; i++)
              brush.at(0, 0, i * 53, i % 2 ? 1 : 0.75, () => layered(brush, e, k => limb(0, 0, 0, -30, 3 * k, 8 * k)));
            layered(brush, e, k => oval(0, 0, 17 * k));
          },
          t => ({ ...sized(0.4 + 0.7 * easeOut(span(t, 0, 0.4))), a: envelope(t, 0, 0, 0.35, 0.7) }),
        ),
        ...spray(e, 6, 52, 0.1, 0.8),
      ],
    }),
  /** A wide cut in front of somebody who faces left. */
  sweep: e =>
    effect({
      frames: 22,
      size: 300,
      // The tilt draws nothing. It flattens the sickles after they have turned, so they swing
      // along an ellipse and keep its slope.
      pieces: () => [
        { name: 'tilt', turn: 6, move: () => ({ sy: 0.62 }) },
        ...[0, 1].map(i =>
          flat(
            brush => layered(brush, e, k => sickle(140 - i * 38 - (1 - k) * 8, 190, (48 - i * 28) * k)),
            t => ({ r: 75 - 120 * easeOut(t), ...sized(0.75 + 0.3 * easeOut(t)), a: envelope(t, 0, 0, 0.45, 0.95 - i * 0.2) }),
            { on: 'tilt' },
          ),
        ),
        ...swarm(7, e.mote, (t, { turn, a }) => ({
          ...around(0.32 + turn * 0.42, 100 + 70 * easeOut(t), 0.62),
          ...sized((0.6 + a * 0.5) * envelope(t, 0.1, 0.3, 0.5, 1)),
        })),
      ],
    }),
  /** A stab that goes through, to the left. */
  pierce: e =>
    effect({
      frames: 20,
      size: 400,
      pieces: () => [
        flat(
          brush =>
            layered(brush, e, k =>
              polygon([0, -5 * k, -150, -20 * k, -140, -34 * k, -170 - 50 * k, 0, -140, 34 * k, -150, 20 * k, 0, 5 * k]),
            ),
          t => ({ x: -30 - 30 * t, sx: 0.3 + 0.7 * easeOut(span(t, 0, 0.35)), sy: 1 - span(t, 0.35, 1) }),
        ),
        ...swarm(8, e.mote, (t, { turn, a, b }) => ({
          x: -50 - 190 * turn - 40 * t,
          y: (a - 0.5) * 90 * easeOut(t),
          ...sized((0.6 + b * 0.5) * envelope(t, 0.1, 0.3, 0.5, 1)),
        })),
      ],
    }),
  /** Bits of what is being gathered, in front of somebody who faces left. */
  chips: e =>
    effect({
      frames: 28,
      size: 160,
      // Bits are thrown up and fall: with a at 0.5, y is -175t + 210t², which is highest at about
      // -36 near t = 0.42 and ends at 35.
      pieces: () => [
        { name: 'spot', x: -56 },
        flat(
          brush => brush.mark(polygon(starPoints(6, 24, 7)), '#fffbe0'),
          t => ({ ...sized(1 - span(t, 0, 0.3)) }),
          { on: 'spot' },
        ),
        ...swarm(
          6,
          e.mote,
          (t, { turn, a }) => ({
            x: (turn - 0.45) * 110 * t,
            y: -(130 + a * 90) * t + 210 * t * t,
            r: 400 * t * (a - 0.5),
            ...sized(0.7 * (1 - t ** 4)),
          }),
          { on: 'spot' },
        ),
      ],
    }),
} satisfies Record<string, EffectShape>;
