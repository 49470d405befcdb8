/*
 * Builds the puppets of things in flight, with x as the axis of flight: tips lie at negative x,
 * tails and wakes at positive x. All entries but `beam` and `breath` go through shot, which gives
 * them a looping clip and a box of 64; those two call effect themselves, as they need larger
 * boxes. Pictures are fixed when a puppet is made, and what changes later comes from the moves
 * alone.
 */
import type { Draw } from '#art/brush/brush';
import { chance } from '#art/brush/chance';
import { starPoints } from '#art/brush/pen';
import { limb, oval, polygon, soft } from '#art/brush/shapes';
import type { Piece } from '../puppet';
import {
  billows,
  cycle,
  type EffectShape,
  effect,
  envelope,
  flat,
  glow,
  layered,
  layeredLine,
  sickle,
  sized,
  solid,
  swarm,
  tongue,
  wave,
} from './effect';
import type { Element } from './elements';

/** Effects that fly. All point to the left and play in a loop. */

const shot =
  (pieces: (e: Element) => readonly Piece[], frames = 16): EffectShape =>
  e =>
    effect({ frames, loop: true, size: 64, pieces: () => pieces(e) });

const streak = (e: Element, length: number, width: number): Piece =>
  flat(brush => {
    brush.mark(soft([0, -width, length, 0, length, 0, 0, width, -width, 0]), e.colour, 0.55);
    // The bright core is 0.4 as wide and 0.7 as long as the streak: for 70 by 4 that is 49 by 1.6.
    brush.mark(soft([0, -width * 0.4, length * 0.7, 0, length * 0.7, 0, 0, width * 0.4]), e.bright, 0.85);
  });
/** Bits that a projectile leaves behind. */
const wake = (e: Element, count: number, length: number): Piece[] =>
  swarm(count, e.mote, (t, { turn, a }) => {
    const age = cycle(t, turn);
    // A bit appears at its full size of 0.75 just behind the origin, spreads as it falls back and
    // has no size at age 1, so its return is not seen.
    return { x: 10 + length * age, y: (a - 0.5) * 34 * age, ...sized(0.75 * (1 - age)) };
  });
/**
 * One whole turn in a clip joins the end to the start. The number of frames sets the speed: 20 for
 * the stone, 12 for the faster dagger.
 */
const spinning = (draw: Draw): Piece => flat(draw, t => ({ r: -360 * t }), solid);

const arrow: Draw = brush => {
  brush.fill(limb(-14, 0, 20, 0, 1.5), '#caa06a', { shade: 0 });
  // The head and the feathers are painted after the shaft because they cover its ends, at -14 and
  // 20.
  brush.fill(polygon([-12, -4.6, -25, 0, -12, 4.6]), '#e8eff7', { shade: 1.4, line: 1 });
  brush.fill(polygon([12, 0, 17, -5.5, 27, -5.5, 22, 0, 27, 5.5, 17, 5.5]), '#e2493b', { shade: 1.4, line: 1 });
};

const shard =
  (e: Element): Draw =>
  brush => {
    brush.fill(polygon([-28, 0, -6, -7, 16, -4, 20, 0, 16, 4, -6, 7]), e.colour, { shade: 0 });
    // The lower half repeats the body's points below the axis, so a change to the body has to be
    // made here too.
    brush.mark(polygon([-28, 0, -6, 0, 20, 0, 16, 4, -6, 7]), e.deep, 0.5);
    brush.mark(polygon([-20, -1.5, -6, -5, 4, -3.6, -6, -1.5]), e.bright, 0.8);
  };

const stone: Draw = brush => {
  brush.fill(polygon([-10, -3, -5, -10, 5, -9, 10, -2, 7, 8, -3, 10, -9, 5]), '#9a978f', { shade: 4 });
  brush.mark(polygon([-9, -3, -5, -9, 2, -8, -3, -2]), '#fff', 0.3);
};

const dagger: Draw = brush => {
  brush.fill(polygon([-22, 0, -12, -4, 6, -3.4, 6, 3.4, -12, 4]), '#dfe8f2', { shade: 0 });
  brush.mark(polygon([-22, 0, 6, 0, 6, 3.4, -12, 4]), '#8fa3bd');
  brush.fill(limb(8, 0, 17, 0, 2.6), '#3d2c4c', { shade: 1 });
};

function zigzag(e: Element, seed: number): Draw {
  const random = chance(seed);
  // The 15 points run from -200 to 200 in steps of about 28.6. Both ends lie on the axis, as i %
  // 14 is 0 there; between them the sides alternate. They are chosen before the drawing is
  // returned, so measuring and painting see the same line.
  const points = Array.from({ length: 15 }, (_, i) => [-200 + (i * 400) / 14, i % 14 ? (i % 2 ? 1 : -1) * (3 + random() * 13) : 0]).flat();
  return brush => layeredLine(brush, e, points, 13);
}

/**
 * Two frames are enough for `arrow`, since none of its pieces moves.
 */
export const projectiles = {
  arrow: shot(e => [streak(e, 70, 4), flat(arrow, undefined, solid)], 2),
  /** An arrow in a cone of power. */
  lance: shot(e => [
    glow(46, e.colour, () => ({ sx: 1.6, a: 0.6 })),
    streak(e, 150, 15),
    flat(
      brush => layered(brush, e, k => polygon([-28 - 26 * k, 0, 14, -24 * k, -6, 0, 14, 24 * k])),
      t => ({ sy: 1 + 0.12 * wave(t, 2) }),
    ),
    flat(arrow, () => sized(1.3), solid),
    ...wake(e, 5, 120),
  ]),
  shard: shot(e => [streak(e, 64, 6), ...wake(e, 3, 60), flat(shard(e), undefined, solid)]),
  stone: shot(e => [...wake(e, 3, 40), spinning(stone)], 20),
  dagger: shot(
    e => [
      flat(
        brush => layered(brush, e, k => sickle(30, 220, 12 * k)),
        t => ({ r: 60 - 360 * t }),
      ),
      spinning(dagger),
    ],
    12,
  ),
  /** A ball with a tail that licks up and down. */
  ball: shot(e => [
    glow(38, e.colour, t => ({ a: 0.6, ...sized(1 + 0.08 * wave(t)) })),
    ...wake(e, 4, 70),
    flat(
      brush => brush.at(-14, 0, 90, 1, () => layered(brush, e, k => tongue(17 * k, 20 + 44 * k))),
      t => ({ sx: 1 + 0.08 * wave(t, 2), sy: t < 0.5 ? 1 : -1 }),
    ),
  ]),
  star: shot(e => [
    glow(34, e.colour, () => ({ a: 0.7 })),
    streak(e, 60, 8),
    ...wake(e, 4, 64),
    flat(
      brush => layered(brush, e, k => polygon(starPoints(4, 12 + 13 * k, 9 * k))),
      t => ({ r: -90 * t }),
    ),
  ]),
  crescent: shot(e => [
    glow(36, e.colour, () => ({ a: 0.6 })),
    ...wake(e, 4, 70),
    flat(
      brush => layered(brush, e, k => sickle(24 + 3 * k, 210, 4 + 14 * k)),
      () => ({ x: 10 }),
    ),
  ]),
  blob: shot(e => [
    ...wake(e, 4, 46),
    flat(
      brush => layered(brush, e, k => oval((k - 1) * 7, (k - 1) * 7, 14 * k)),
      t => ({ sx: 1.1 + 0.15 * wave(t), sy: 0.95 - 0.15 * wave(t) }),
    ),
  ]),
  /** A beam as long as its box, which is stretched to the target. */
  beam: e => ({
    ...effect({
      frames: 8,
      loop: true,
      size: 64,
      // Two zigzags, each also turned over, give four looks of two frames each: at t = 0.25 the
      // first flips, at 0.5 the second takes over. The empty face has no entry in `faces`, so
      // Figure falls back to the piece's own drawing. The zigzag is 400 long and must match the
      // width set below.
      pieces: () => [
        glow(40, e.colour, () => ({ sx: 5.4, a: 0.7 })),
        flat(zigzag(e, 1), t => ({ face: t < 0.5 ? '' : 'other', sy: t % 0.5 < 0.25 ? 1 : -1 }), { faces: { other: zigzag(e, 2) } }),
      ],
    }),
    width: 400,
  }),
  /** Pours out of its origin and reaches 300 from there. */
  breath: e =>
    effect({
      frames: 20,
      loop: true,
      size: 120,
      pieces: () => [
        glow(60, e.colour, () => ({ x: -160, sx: 3.2, sy: 1.3, a: 0.5 })),
        ...billows(e, 30, (t, { turn, a }) => {
          const age = cycle(t, turn);
          // A cloud widens and grows on its way: at age 0.5 it is at x -150, at most 19 off the
          // axis with a from 0 to 1, and 0.8 in size. The envelope shrinks it away before it
          // starts again.
          return { x: -300 * age, y: (a - 0.5) * 76 * age, ...sized((0.25 + 1.1 * age) * envelope(age, 0, 0, 0.8, 1)) };
        }),
        flat(
          brush => brush.at(0, 0, -90, 1, () => brush.mark(tongue(10, 190), e.bright)),
          t => ({ sy: t % 0.5 < 0.25 ? 1 : -1 }),
        ),
        ...swarm(8, e.mote, (t, { turn, a }) => ({ x: -330 * cycle(t, turn), y: (a - 0.5) * 150 * cycle(t, turn) })),
      ],
    }),
} satisfies Record<string, EffectShape>;
