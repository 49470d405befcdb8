/*
 * Turns an element into puppets, most of which repeat one clip. An entry of the table takes the
 * colours and the mote of the element, paints still pictures with brush callbacks and moves them
 * by functions of t, the share of the clip that has passed. Nothing is remembered from frame to
 * frame: a place follows from t and the fixed values of a bit, which lets Figure store the frames
 * it has built. Where a clip loops, its end has to look like its start, or the picture jumps.
 */
import type { Draw } from '#art/brush/brush';
import { chance } from '#art/brush/chance';
import { mix } from '#art/brush/colours';
import { starPoints } from '#art/brush/pen';
import { box, oval, polygon, type Shape, soft } from '#art/brush/shapes';
import type { Piece, Puppet } from '../puppet';
import { runes } from './blasts';
import {
  around,
  cycle,
  type EffectShape,
  effect,
  envelope,
  flat,
  glow,
  layered,
  onPlane,
  plane,
  sickle,
  sized,
  slant,
  solid,
  span,
  swarm,
  tongue,
  wave,
} from './effect';
import type { Element } from './elements';

/** Effects that go on until they are taken away: zones on the ground, which reach 100 from their origin, and the marks of buffs. */

const looping = (frames: number, size: number, pieces: () => readonly Piece[]): Puppet => effect({ frames, loop: true, size, pieces });

function puddle(radius: number): Shape {
  // The generator is made anew in each call, because Figure runs a drawing once to measure it and
  // again to paint it, and the outline has to be the same both times.
  const random = chance(7);
  // Odd points lie 0.09 further out than even ones, which makes the waves of the edge.
  // Object.values relies on around giving x before y and nothing else.
  return soft(
    Array.from({ length: 20 }, (_, i) => Object.values(around(i / 20, radius * (0.88 + (i % 2) * 0.09 + random() * 0.07)))).flat(),
  );
}

/** The place of one of `count` things that are spread evenly over a zone. */
const spot = (i: number, count: number, radius: number) => around(i * 0.382, radius * Math.sqrt((i + 0.5) / count), slant);

const zone = (e: Element): Piece =>
  flat(
    brush => {
      brush.mark(oval(0, 0, 100), e.deep, 0.28);
      brush.ring(0, 0, 98, e.colour, 4);
      // The narrow bright ring comes last, since the wider one has the same radius and would cover
      // it.
      brush.ring(0, 0, 98, e.bright, 1.5);
    },
    t => ({ a: 0.85 + 0.15 * wave(t) }),
    onPlane,
  );

/** Blades that circle at the height of a waist, `turns` times in a clip. */
function blades(e: Element, turns: number, alpha: (t: number) => number): Piece[] {
  // Each level is an undrawn parent that flattens and fades its two blades. The flattening must
  // stay on the parent: it then acts on blades that have already turned, and they run along an
  // ellipse. The levels lie at y -8, -22 and -36, with alphas of 0.85, 0.65 and 0.45 before
  // `alpha` is applied.
  const levels = [0, 1, 2].flatMap(level => {
    const draw: Draw = brush => layered(brush, e, k => sickle(100 - level * 14 - (1 - k) * 5, 130, (26 - level * 6) * k));
    const on = `level${level}`;
    return [
      { name: on, y: -8 - level * 14, move: (t: number) => ({ sy: slant * 0.85, a: alpha(t) * (0.85 - level * 0.2) }) },
      ...[0, 180].map(turn => flat(draw, t => ({ r: -360 * turns * t + level * 70 }), { on, turn })),
    ];
  });
  // Here angles count in whole turns, while r counts in degrees; both use `turns`, so the bits
  // keep pace with the blades. In a loop `turns` must be whole, or the bits would jump at the
  // seam.
  const bits = swarm(6, e.mote, (t, { turn, a }) => {
    const { x, y } = around(turn - turns * t, 104, slant);
    return { x, y: y - 50 * a, ...sized(0.7 * alpha(t)) };
  });
  return [...levels, ...bits];
}

/** A sign that bobs beside a head; above it stand the bar and the numbers. */
const sign =
  (draw: (e: Element) => Draw, x = 12): EffectShape =>
  e =>
    looping(40, 60, () => [flat(draw(e), t => ({ y: 14 + 3 * wave(t) }), { ...solid, x })]);

/**
 * The factor is applied to the odd entries, which are the y values. With 1 the upper tip is at -8
 * - 5 = -13, and since y grows downwards the sign points up; with -1 the tip is at 13 and it
 * points down.
 */
const chevrons =
  (down: number) =>
  (e: Element): Draw =>
  brush => {
    for (const y of [-5, 6])
      brush.fill(polygon([0, -8, 11, 2, 11, 8, 0, -1, -11, 8, -11, 2].map((v, i) => (i % 2 ? (v + y) * down : v))), e.colour, {
        shade: 1.5,
      });
  };

/**
 * A loop may end on another angle than it began with if the picture looks the same there. The
 * stars of `stun` have five points, 72 degrees apart, and turn by 144; the star of `orb` has
 * eight, 45 degrees apart, and turns by 90.
 */
export const lasting = {
  pool: e =>
    looping(48, 220, () => [
      plane,
      flat(
        brush => {
          brush.mark(puddle(100), e.deep, 0.75);
          brush.mark(puddle(88), mix(e.deep, e.colour, 0.6), 0.75);
          brush.glow(0, 0, 76, e.colour, 0.8);
        },
        t => sized(1 + 0.015 * wave(t)),
        onPlane,
      ),
      ...swarm(
        5,
        brush => brush.ring(0, 0, 20, e.bright, 2.5),
        (t, { i, a }) => {
          const age = cycle(t, a);
          const { x, y } = spot(i, 5, 66);
          // A ring starts with no size and ends with no alpha, so its return to age 0 is not seen.
          // It does not lie on the plane and has to be flattened by slant here.
          return { x, y, sx: age, sy: age * slant, a: 1 - age };
        },
      ),
      ...swarm(14, e.mote, (t, { i, a, b }) => {
        const age = cycle(t, a);
        const { x, y } = spot(i, 14, 88);
        // The envelope takes the size to 0 at both ends of the age, which hides the jump from the
        // top back to the surface.
        return { x, y: y - age * 22, ...sized((0.8 + b * 0.7) * envelope(age, 0, 0.3, 0.55, 1)) };
      }),
    ]),
  rain: e =>
    looping(40, 220, () => [
      plane,
      zone(e),
      ...swarm(
        14,
        brush => brush.ring(0, 0, 16, e.bright, 3),
        (t, { i, a }) => {
          // A ring begins to spread at age 0.55, when the drop with the same index reaches the
          // same spot. This needs the same `a` for both, so the two swarms must keep equal counts
          // and the same timing.
          const age = span(cycle(t, a), 0.55, 1);
          return { ...spot(i, 14, 86), sx: age, sy: age * slant, a: 1 - age };
        },
      ),
      ...swarm(14, e.mote, (t, { i, a }) => {
        const age = cycle(t, a);
        const { x, y } = spot(i, 14, 86);
        // The height falls from 190 to 0 by age 0.55; halfway, at 0.275, the drop is 95 up and
        // 23.75 to the right of its spot.
        const high = 190 * (1 - span(age, 0, 0.55));
        // The tilt of 14 degrees follows the path, which goes 0.25 sideways for each unit down:
        // the arc tangent of 0.25 is about 14 degrees.
        return { x: x + high * 0.25, y: y - high - 10, r: 14, sy: 1.6, a: envelope(age, 0, 0.1, 0.55, 0.6) };
      }),
    ]),
  whirl: e => looping(20, 220, () => blades(e, 1, () => 1)),
  /** A whirl that comes to an end. */
  cyclone: e => effect({ frames: 90, size: 220, pieces: () => blades(e, 5.5, t => envelope(t, 0, 0.06, 0.88, 1)) }),
  /** A ball that hovers over its shadow. */
  orb: e =>
    looping(32, 200, () => [
      plane,
      zone(e),
      glow(80, e.colour, t => ({ y: -60, a: 0.6 + 0.15 * wave(t) })),
      flat(
        brush => layered(brush, e, k => polygon(starPoints(8, 52 * k, 32 * k))),
        t => ({ y: -60 + 6 * wave(t), r: 90 * t }),
      ),
      ...swarm(6, e.mote, (t, { turn }) => ({ x: around(turn + t / 3, 72).x, y: around(turn + t / 3, 72, 0.4).y - 60, ...sized(1.2) })),
    ]),
  // The runes turn by 90 degrees in a clip, so their picture must look the same after a quarter
  // turn.
  aura: e =>
    looping(72, 200, () => [
      plane,
      glow(100, e.colour, t => ({ a: 0.45 + 0.15 * wave(t) }), onPlane),
      flat(runes(e), t => ({ r: 90 * t, a: 0.85 }), onPlane),
    ]),

  /** Lies around the feet, and bits of it drift up. */
  haze: e =>
    looping(80, 200, () => [
      plane,
      glow(100, e.colour, t => ({ a: 0.55 + 0.15 * wave(t) }), onPlane),
      ...swarm(9, e.mote, (t, { turn, a }) => {
        const age = cycle(t, a);
        const { x, y } = around(turn, 86, slant * 0.8);
        return { x, y: y - 26 * age, ...sized(0.6 * envelope(age, 0, 0.3, 0.6, 1)) };
      }),
    ]),

  /** Bits of the element about a body: it burns, bleeds, heals. */
  motes: e =>
    looping(44, 100, () => [
      glow(34, e.colour, t => ({ sy: 1.3, a: 0.22 + 0.08 * wave(t) })),
      ...swarm(5, e.mote, (t, { i, turn, a }) => {
        // Steps of 0.4 spread five bits evenly: 0, 0.4, 0.8, 1.2 and 1.6 are 0, 0.4, 0.8, 0.2 and
        // 0.6 of a round.
        const age = cycle(t, i * 0.4);
        // Heavy bits fall ever faster, from -14 to 36. Others rise steadily by 52, with a at 0.5
        // from 18 to -34.
        return {
          x: (turn - 0.4) * 58,
          y: e.heavy ? -14 + 50 * age * age : 26 - a * 16 - 52 * age,
          ...sized(0.9 * envelope(age, 0, 0.2, 0.6, 1)),
        };
      }),
    ]),
  /** Two tongues at the feet: the face stays free. */
  flames: e =>
    looping(36, 100, () =>
      [-1, 1].map(side =>
        flat(
          brush => layered(brush, e, k => tongue(13 * k, 34 * k)),
          t => ({ sx: side * (0.95 + 0.1 * wave(t, 2)), sy: 1 + 0.18 * wave(t, 3, side / 4) }),
          { x: 24 * side, y: 4 },
        ),
      ),
    ),
  /** A glow about somebody who gets better. */
  warmth: e => looping(60, 100, () => [glow(42, e.colour, t => ({ sy: 1.3, a: 0.4 + 0.2 * wave(t) }))]),
  dome: e =>
    looping(48, 130, () => [
      flat(
        brush => {
          brush.mark(oval(0, 0, 58), e.colour, 0.16);
          // The added 70 is a hexadecimal alpha, 112 of 255 or about 0.44. It works only if the
          // colour is written as # and six digits.
          brush.ring(0, 0, 54, `${e.colour}70`, 8);
          brush.ring(0, 0, 58, e.deep, 3.5);
          brush.ring(0, 0, 57, e.bright, 2);
          brush.at(0, 0, 48, 1, () => brush.mark(sickle(49, 56, 8), '#ffffff', 0.85));
        },
        t => ({ y: -8, sx: 1 + 0.025 * wave(t), sy: 1.06 - 0.025 * wave(t) }),
      ),
      ...swarm(3, e.mote, (t, { turn }) => ({ ...around(turn + t / 3, 58, 0.3), ...sized(0.65), a: 0.5 + 0.5 * wave(turn + t / 3) })),
    ]),
  /** Locked in a crystal. */
  prison: e =>
    looping(48, 130, () => [
      flat(brush => {
        const points = [-40, 42, -46, -8, -28, -52, 4, -68, 34, -46, 46, 2, 38, 42, 0, 50];
        brush.mark(polygon(points), e.colour, 0.45);
        // Five of these points are corners of the outline, and only 14, -4 lies inside. Move them
        // together, or the dark facet leaves the crystal.
        brush.mark(polygon([4, -68, 34, -46, 46, 2, 38, 42, 0, 50, 14, -4]), e.deep, 0.25);
        brush.mark(polygon([-38, -6, -24, -46, -10, -54, -30, 20]), e.bright, 0.6);
        brush.line([...points, -40, 42], e.deep, 4, true);
        brush.line([...points, -40, 42], e.bright, 1.6, true);
      }),
      ...swarm(
        2,
        brush => brush.mark(polygon(starPoints(4, 12, 2.5)), '#ffffff'),
        (t, { i }) => ({ x: i * 56 - 26, y: i * 40 - 44, ...sized(Math.max(0, wave(t, 1, i / 2))) }),
      ),
    ]),
  /** Stars that circle a head. */
  stun: e =>
    looping(36, 80, () => [
      flat(brush => brush.at(0, 4, 0, [1, 0.32], () => brush.ring(0, 0, 28, `${e.bright}c0`, 4))),
      ...swarm(
        3,
        brush => brush.fill(polygon(starPoints(5, 10, 5)), e.colour, { shade: 1.5 }),
        (t, { turn }) => ({ ...around(turn + t, 28, 0.32), r: 144 * t, ...sized(0.85 + 0.2 * wave(turn + t)) }),
        solid,
      ),
    ]),
  up: sign(chevrons(1), -40),
  down: sign(chevrons(-1), 40),
  mute: sign(e => brush => {
    // The tail comes first, and the bubble then covers its root: the box reaches down to y 10, so
    // only the tip at 17 sticks out.
    brush.fill(polygon([-8, 6, -11, 17, 2, 8]), '#fffdf4', { shade: 0 });
    brush.fill(box(-17, -13, 34, 23, 9), '#fffdf4', { shade: 2 });
    // The two strokes cross at y -1.5, halfway between the box's edges at -13 and 10.
    for (const side of [-1, 1]) brush.line([-6, -1.5 - 6 * side, 6, -1.5 + 6 * side], e.colour, 4);
  }),
  /** Something big is coming. */
  alert: e =>
    effect({
      frames: 56,
      size: 80,
      pieces: () => [
        flat(
          brush => {
            // The mark stands just above its origin, with the dot ending at -0.5, so it rocks and
            // grows from its foot.
            brush.fill(polygon([-9, -48, 9, -48, 4, -16, -4, -16]), e.colour, { shade: 2.5 });
            brush.fill(oval(0, -6, 5.5), e.colour, { shade: 2 });
          },
          t => ({ x: -58, y: 16, r: 8 * wave(t, 4), ...sized(1.2 * envelope(t, 0, 0.1, 0.88, 1)) }),
          solid,
        ),
      ],
    }),
} satisfies Record<string, EffectShape>;
