/*
 * Builds one-off ground effects for any element out of a few shared parts: rings, thrown bits,
 * cracks, clouds and rising motes. Each entry takes an element and returns a puppet whose pieces
 * compute their pose from t, the share of the clip that has passed, so nothing is kept between
 * frames. Lengths and hits are given in frames, however, so a change to one must be checked
 * against the shares. Pieces marked with onPlane hang on the piece named plane, which therefore
 * has to be in the same list. Negative y is up.
 */
import type { Draw } from '#art/brush/brush';
import { chance } from '#art/brush/chance';
import { mix } from '#art/brush/colours';
import { starPoints } from '#art/brush/pen';
import { polygon, soft } from '#art/brush/shapes';
import type { Piece } from '../puppet';
import {
  around,
  billows,
  type EffectShape,
  easeOut,
  effect,
  envelope,
  flat,
  glow,
  layered,
  layeredLine,
  onPlane,
  plane,
  sized,
  slant,
  solid,
  span,
  swarm,
  tongue,
} from './effect';
import type { Element } from './elements';

/** Effects that happen once on the ground. Their origin lies on it, and they reach about 100 from there. */

const hoop =
  (e: Element, radius: number, width: number): Draw =>
  brush => {
    // The widest line goes first, so that the narrower ones leave its dark colour showing on both
    // sides.
    brush.ring(0, 0, radius, e.deep, width);
    brush.ring(0, 0, radius, e.colour, width * 0.7);
    brush.ring(0, 0, radius, e.bright, width * 0.28);
  };

/** Two rings that run outwards over the ground. */
function shock(e: Element, from: number, to = 1): Piece[] {
  // Both rings share one drawing of radius 100, so a size of 1 reaches 100 from the origin.
  const draw = hoop(e, 100, 11);
  return [
    glow(100, e.colour, t => ({ a: 0.7 * envelope(t, from, from, from + 0.1, to) }), onPlane),
    ...[0, 0.12].map((late, i) =>
      flat(
        draw,
        t => {
          // The second ring sets out after 12% of the time: from 0.25 to 0.6 it starts at 0.292.
          // Both end together.
          const age = span(t, from + late * (to - from), to);
          // Before its start a ring has age 0, which would give a visible ring at 15% size, so
          // alpha is forced to 0 until then. The second ring reaches only 0.7 of the first one's
          // size.
          return { ...sized((0.15 + 0.85 * easeOut(age)) * (1 - i * 0.3)), a: t < from + late * (to - from) ? 0 : 1 - span(age, 0.45, 1) };
        },
        onPlane,
      ),
    ),
  ];
}

/** Bits that are thrown up and, if they are heavy, come down again. */
const fountain = (e: Element, count: number, from: number, height = 90, to = 1, size = 0.85): Piece[] =>
  swarm(count, e.mote, (t, { turn, a, b }) => {
    // Age stops at 1, where the size has shrunk to 0, so bits vanish by themselves at the end;
    // before the start, alpha hides them.
    const age = span(t, from, to);
    const { x, y } = around(turn, (35 + 65 * a) * easeOut(age), slant);
    // Heavy bits follow a parabola that is 0 at both ends and 1 at half their age: with height 90
    // and b = 1 they are 67.5 up at age 0.25 and 90 at 0.5. Light bits climb quickly, slow down
    // and stay up.
    const up = height * (0.5 + b * 0.5) * (e.heavy ? 4 * age * (1 - age) : easeOut(age));
    return {
      x,
      y: y - up,
      r: e.heavy ? 300 * age * (a - 0.5) : 0,
      a: Number(t >= from),
      ...sized(size * (0.7 + b * 0.6) * (1 - age ** 3)),
    };
  });

const cracks =
  (e: Element): Draw =>
  brush => {
    const random = chance(3);
    brush.glow(0, 0, 64, '#2a1a12', 0.55);
    for (let i = 0; i < 8; i++) {
      // Each point strays on its own by up to 0.035 of a turn, which makes the crack jagged.
      // Object.values depends on around returning x before y.
      const points = [8, 34, 58, 70 + random() * 24].flatMap(radius => Object.values(around(i / 8 + (random() - 0.5) * 0.07, radius)));
      brush.line(points, '#2a1a12', 6, true);
      // Six numbers are three points, so the coloured core ends at radius 58 and the tip stays
      // dark.
      brush.line(points.slice(0, 6), e.colour, 2.4, true);
    }
  };

function explosion(e: Element, from: number): Piece[] {
  // Later moments hang on this age or on from, so the same explosion fits a whole clip or, in
  // meteor, the last 74% of one.
  const age = (t: number) => span(t, from, 1);
  return [
    flat(
      brush => brush.glow(0, 0, 76, '#2a1a12', 0.6),
      t => ({ a: envelope(t, from, from, 0.8, 1) }),
      onPlane,
    ),
    ...shock(e, from, from + (1 - from) * 0.7),
    ...billows(e, 9, (t, { turn, a, b }) => {
      // Balls drift out to between 24 and 54. They swell during the first fifth of their age and
      // begin to shrink at different moments, between 0.3 and 0.5, so the cloud breaks up
      // unevenly.
      const { x, y } = around(turn, (24 + 30 * a) * easeOut(age(t)), 0.7);
      return {
        x,
        y: y - 26 - 46 * b * age(t),
        ...sized((0.8 + 0.5 * b) * Math.min(easeOut(span(age(t), 0, 0.2)), 1 - span(age(t), 0.3 + a * 0.2, 0.85))),
      };
    }),
    flat(
      brush => layered(brush, e, k => polygon(starPoints(9, 80 * k ** 0.5, 34 * k))),
      t => ({ y: -30, ...sized(envelope(age(t), 0, 0.08, 0.12, 0.32)) }),
    ),
    glow(110, e.colour, t => ({ y: -30, a: envelope(t, from, from, from, from + 0.4) * 0.8 })),
    ...fountain(e, 10, from, 120),
  ];
}

const spike =
  (e: Element): Draw =>
  brush => {
    // The foot lies around the origin and the tip at -72, so stretching sy pushes the spike out of
    // the ground.
    const outline = polygon([-14, 2, -12, -34, 2, -72, 13, -28, 14, 2, 0, 7]);
    brush.fill(outline, e.colour, { shade: 0 });
    brush.mark(polygon([2, -72, 13, -28, 14, 2, 0, 7, 3, -26]), mix(e.colour, e.deep, 0.6));
    brush.mark(polygon([-9, -8, -8, -33, 0, -58, -3, -28]), e.bright, 0.85);
  };

/** A bolt from the sky to the origin. */
function lightning(e: Element, seed: number): Draw {
  const random = chance(seed);
  // The points are fixed here, outside the drawing function, so repeated drawing gives the same
  // bolt. It climbs from the origin to y -320 in steps of 40 and changes sides at each step.
  const points = Array.from({ length: 9 }, (_, i) => [i ? (i % 2 ? 1 : -1) * (8 + random() * 20) : 0, -i * 40]).flat();
  return brush => {
    // The branch leaves the trunk at its fourth point, index 3, which is at y -120 and on the
    // right, and runs down and outwards. The trunk is drawn afterwards and covers the joint.
    layeredLine(
      brush,
      e,
      [points[6], points[7], points[6] + 36, points[7] + 30, points[6] + 30, points[7] + 54, points[6] + 54, points[7] + 84],
      7,
    );
    layeredLine(brush, e, points, 17);
  };
}

export const runes =
  (e: Element): Draw =>
  brush => {
    hoop(e, 94, 7)(brush);
    hoop(e, 72, 4)(brush);
    // Two squares, an eighth of a turn apart, make an eight-pointed star on the inner ring. The
    // fifth point repeats the first and closes each square.
    for (const start of [0, 1 / 8])
      layeredLine(
        brush,
        e,
        [0, 1, 2, 3, 4].flatMap(i => Object.values(around(start + i / 4, 72))),
        4,
      );
    // Radius 83 is midway between the rings of 72 and 94.
    for (let i = 0; i < 12; i++) brush.at(0, 0, i * 30, 1, () => brush.at(0, -83, 0, 0.55, () => e.mote(brush)));
  };

const column =
  (e: Element): Draw =>
  brush => {
    for (const [width, colour, alpha] of [
      [44, e.colour, 0.3],
      [32, e.colour, 0.5],
      [16, e.bright, 0.7],
    ] as const)
      brush.mark(
        soft([-width, 0, -width, 0, -width * 0.8, -200, 0, -330, 0, -330, width * 0.8, -200, width, 0, width, 0, 0, width * 0.45]),
        colour,
        alpha,
      );
  };

const rising = (e: Element, count: number, height: number): Piece[] =>
  swarm(count, e.mote, (t, { i, turn, a }) => {
    // Multiplying by 0.618 and keeping the fraction scatters the starts without a random number:
    // indices 0 to 3 start at 0, 0.247, 0.094 and 0.342. A start stays below 0.4 and a life lasts
    // 0.6, so each bit is gone before the clip ends.
    const late = ((i * 0.618) % 1) * 0.4;
    const age = span(t, late, 0.6 + late);
    return { x: (turn - 0.45) * 90, y: -a * 20 - height * age, ...sized(1.1 * envelope(age, 0, 0.2, 0.6, 1)) };
  });

export const blasts = {
  ring: e => effect({ frames: 32, hit: 4, size: 220, pieces: () => [plane, ...shock(e, 0), ...fountain(e, 12, 0, 40, 1, 0.55)] }),
  quake: e =>
    effect({
      frames: 44,
      hit: 2,
      size: 220,
      pieces: () => [
        plane,
        flat(cracks(e), t => ({ ...sized(0.5 + 0.5 * span(t, 0, 0.1)), a: envelope(t, 0, 0, 0.7, 1) }), onPlane),
        ...shock(e, 0, 0.6),
        ...fountain(e, 12, 0),
      ],
    }),
  /** Three quakes, a third of a second apart. */
  tremors: e =>
    effect({
      frames: 84,
      hit: 2,
      size: 220,
      // The starts are 21 frames apart, a quarter of 84. The last fountain runs from 0.5 to
      // exactly 1, so a later start or a longer life would be cut off. The cracks keep widening
      // until 0.55, just after the third shock begins.
      pieces: () => [
        plane,
        flat(cracks(e), t => ({ ...sized(0.5 + 0.5 * span(t, 0, 0.55)), a: envelope(t, 0, 0, 0.8, 1) }), onPlane),
        ...[0, 0.25, 0.5].flatMap((from, i) => [...shock(e, from, from + 0.35), ...fountain(e, 7 + i, from, 70, from + 0.5)]),
      ],
    }),
  blast: e => effect({ frames: 40, hit: 2, size: 240, pieces: () => [plane, ...explosion(e, 0)] }),
  /** Falls from the upper right, and bursts. */
  meteor: e =>
    effect({
      frames: 54,
      hit: 14,
      size: 240,
      // The fall ends at 0.26 of 54 frames, which is frame 14, the hit; the explosion starts at
      // the same share. The flame is turned by 28 degrees because that is the slant of the path
      // from (170, -320) to the origin, so its tail trails along the way it came.
      pieces: () => [
        plane,
        flat(
          brush => brush.at(0, 0, 28, 1, () => layered(brush, e, k => tongue(32 * k, 150 * k))),
          t => ({ x: 170 * (1 - span(t, 0, 0.26)), y: -320 * (1 - span(t, 0, 0.26)), a: envelope(t, 0, 0.06, 0.26, 0.27) }),
        ),
        ...explosion(e, 0.26),
      ],
    }),
  spikes: e =>
    effect({
      frames: 48,
      hit: 6,
      size: 220,
      pieces: () => {
        const draw = spike(e);
        const places = [
          [-30, -30, 0.8],
          [34, -28, 0.9],
          [-68, -4, 0.8],
          [70, 0, 0.75],
          [0, -4, 1.5],
          [-38, 22, 1],
          [40, 26, 0.95],
          [0, 40, 0.65],
        ];
        return [
          plane,
          ...shock(e, 0, 0.6),
          ...places.map(([x, y, size], layer) => {
            // Spikes come up from the middle outwards: the one at (0, -4) starts at 0.008, the one
            // at (70, 0) at 0.14.
            const from = Math.hypot(x, y) / 500;
            // Width is there at once and only height grows, so the spike rises instead of
            // swelling. The turn leans it away from the middle, by about 25 degrees at x 70.
            // Spreading solid replaces the flat kind that flat sets.
            return flat(
              draw,
              t => ({ sx: size * envelope(t, from, from, 0.8, 0.95), sy: size * easeOut(envelope(t, from, from + 0.12, 0.7, 0.95)) }),
              {
                ...solid,
                x,
                y,
                turn: x * 0.36,
                layer,
              },
            );
          }),
          ...fountain(e, 8, 0.05),
        ];
      },
    }),
  bolt: e =>
    effect({
      frames: 30,
      hit: 4,
      size: 200,
      // The face changes every 4 of the 30 frames, which makes the bolt flicker between two
      // shapes. It narrows from 0.4 on and is cut off at 0.72, when it is under a tenth of its
      // width.
      pieces: () => [
        plane,
        ...shock(e, 0.1),
        flat(lightning(e, 1), t => ({ face: Math.floor(t * 7.5) % 2 ? 'other' : '', sx: 1 - span(t, 0.4, 0.75), a: Number(t < 0.72) }), {
          faces: { other: lightning(e, 2) },
        }),
        glow(80, e.bright, t => ({ y: -16, a: 0.8 * envelope(t, 0, 0.1, 0.15, 0.6) })),
        ...fountain(e, 7, 0.1, 70),
      ],
    }),
  pillar: e =>
    effect({
      frames: 44,
      hit: 8,
      size: 200,
      // Only the width opens and closes, so the column keeps its full height throughout.
      pieces: () => [
        plane,
        ...shock(e, 0.1),
        flat(column(e), t => ({ sx: 0.7 * easeOut(envelope(t, 0, 0.18, 0.45, 0.9)) })),
        glow(70, e.colour, t => ({ y: -70, sy: 2, a: 0.7 * envelope(t, 0, 0.15, 0.4, 0.9) })),
        ...rising(e, 8, 170),
      ],
    }),
  /** A circle of signs on the ground below a caster. */
  circle: e =>
    effect({
      frames: 50,
      size: 200,
      pieces: () => [
        plane,
        glow(100, e.colour, t => ({ a: 0.6 * envelope(t, 0, 0.2, 0.7, 1) }), onPlane),
        flat(runes(e), t => ({ r: 100 * t, ...sized(easeOut(span(t, 0, 0.3))), a: envelope(t, 0, 0.1, 0.75, 1) }), onPlane),
      ],
    }),
  /** Light around a body, in which bits of the element rise. */
  blessing: e =>
    effect({
      frames: 48,
      hit: 6,
      size: 140,
      pieces: () => [
        plane,
        flat(hoop(e, 46, 7), t => ({ ...sized(0.4 + 0.7 * easeOut(t)), a: envelope(t, 0, 0.1, 0.6, 1) }), onPlane),
        glow(48, e.colour, t => ({ y: -44, sy: 1.5, a: 0.6 * envelope(t, 0, 0.2, 0.5, 1) })),
        ...rising(e, 6, 90),
      ],
    }),
  /** A soft light on a healed body. */
  balm: e =>
    effect({
      frames: 40,
      hit: 6,
      size: 140,
      pieces: () => [
        plane,
        glow(52, e.colour, t => ({ a: 0.7 * envelope(t, 0, 0.2, 0.5, 1) }), onPlane),
        glow(50, e.bright, t => ({ y: -46, sy: 1.4, a: 0.6 * envelope(t, 0, 0.25, 0.45, 1) })),
      ],
    }),
  cloud: e =>
    effect({
      frames: 44,
      hit: 4,
      size: 180,
      // No piece here lies on the plane, so the plane is left out.
      pieces: () => [
        ...billows(e, 8, (t, { turn, a, b }) => {
          const { x, y } = around(turn, (26 + 26 * a) * easeOut(t), 0.6);
          return { x, y: y - 28 - 30 * b * t, ...sized((0.6 + 0.4 * b) * easeOut(envelope(t, 0, 0.25, 0.4 + a * 0.2, 1))) };
        }),
        ...rising(e, 5, 80),
      ],
    }),
} satisfies Record<string, EffectShape>;
