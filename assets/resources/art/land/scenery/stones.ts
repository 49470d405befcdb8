/*
 * Paints stones, crystals, graves and bones around 0, 0 on the ground. `stone` makes one faceted
 * rock from a seed, and `boulders`, `spires` and `menhir` group several of them, passing different
 * seeds so that neighbours don't look alike. `crystals` does the same with `shard`, which has a
 * fixed shape and varies by turn and size. Groups are painted from back to front, so the order of
 * the calls decides what covers what.
 */
import type { Brush, Draw } from '#art/brush/brush';
import { chance } from '#art/brush/chance';
import { mix } from '#art/brush/colours';
import { limb, oval, polygon, soft } from '#art/brush/shapes';
import { shade } from '../prop';
import { billow } from './plants';

/** One faceted stone on x, y; `cap` is the moss or snow on it. */
export function stone(brush: Brush, x: number, y: number, half: number, height: number, colour: string, seed: number, cap?: string): void {
  const random = chance(seed);
  // Takes shares of the half width and the height, and shifts each point by up to 0.08 and 0.05 of
  // them. On the menhir, 38 by 170, that is about 3 sideways and 8.5 up or down.
  const at = (across: number, up: number) => [x + (across + (random() - 0.5) * 0.16) * half, y - (up + (random() - 0.5) * 0.1) * height];
  // Each call of `at` takes new random numbers, so the corners are kept: outline and facets must
  // share the same points, or gaps would open between them.
  const left = at(-0.92, 0.52);
  const shoulder = at(-0.5, 0.92);
  const peak = at(0.2, 1);
  const back = at(0.72, 0.74);
  const right = at(0.95, 0.36);
  // The inner corner where the dark and the bright facet meet.
  const knot = at(0.14, 0.6);
  const toe = [x + half * 0.2, y + half * 0.32];
  const whole = polygon([
    x - half,
    y,
    ...left,
    ...shoulder,
    ...peak,
    ...back,
    ...right,
    x + half,
    y,
    ...toe,
    x - half * 0.55,
    y + half * 0.24,
  ]);
  // Worked out even without a cap, since it uses up random numbers: this way the crack below stays
  // the same whether a stone has moss or not.
  const moss = billow(x - half * 0.15, y - height * 0.98, half * 0.95, height * 0.3, 9, random);
  brush.fill(whole, colour, { shade: 0, glint: 1.6 });
  // The moss reaches above the peak and is clipped to the stone here.
  brush.inside(whole, () => {
    brush.mark(polygon([...knot, ...back, ...right, x + half, y, ...toe]), '#241640', 0.32);
    brush.mark(polygon([...left, ...shoulder, ...peak, ...back, ...knot]), '#fff8e0', 0.3);
    brush.line([...at(-0.5, 0.42), ...at(-0.36, 0.24), ...at(-0.46, 0.06)], mix(colour, '#241630', 0.45), 1.4, true);
    if (cap) brush.mark(moss, cap);
  });
}

export const boulders =
  (colour: string, size: number, seed: number, cap?: string): Draw =>
  brush => {
    shade(brush, size * 0.2, size * 0.08, size * 1.45);
    stone(brush, 0, 0, size, size * 1.35, colour, seed, cap);
    // An odd seed puts the small stone on the right, an even one on the left. For a size of 19 and
    // seed 1 it lies at 16.2, 4.2 and is about 10 high.
    stone(brush, size * (seed % 2 ? 0.85 : -0.85), size * 0.22, size * 0.48, size * 0.55, colour, seed + 1);
  };

export const spires =
  (colour: string, height: number, seed: number): Draw =>
  brush => {
    // Three stones of falling height: 128 gives 128, 74 and 46. The lower ones stand further
    // forward, so they don't vanish behind the tall one.
    shade(brush, 6, 2, 54);
    stone(brush, 0, -4, 27, height, colour, seed);
    stone(brush, 27, 4, 19, height * 0.58, colour, seed + 1);
    stone(brush, -24, 7, 17, height * 0.36, colour, seed + 2);
  };

export function shard(brush: Brush, x: number, y: number, turn: number, size: number, colour: string): void {
  brush.at(x, y, turn, size, () => {
    // Divided by the size, so that the outline stays equally thick on large and small shards.
    brush.fill(polygon([-7, 0, -11, -38, 0, -54, 11, -38, 7, 0, 0, 3]), colour, { shade: 0, glint: 0, line: 1.2 / size });
    brush.mark(polygon([2, 2, 3, -36, 0, -53, 10.5, -38, 6.5, 0]), '#2a1460', 0.3);
    brush.mark(polygon([-9.5, -38, 0, -52, -3, -36, -4, -10]), '#ffffff', 0.6);
  });
}

export const crystals =
  (colour: string, size: number): Draw =>
  brush => {
    // Comes first, so that the light lies behind the shards.
    brush.glow(0, -22 * size, 56 * size, colour, 0.42);
    for (const [x, y, turn, part] of [
      [0, -2, 4, 1.1],
      [-11, 2, -30, 0.72],
      [12, 3, 33, 0.8],
      [-1, 8, -8, 0.42],
    ])
      shard(brush, x * size, y * size, turn, part * size, colour);
  };

export const menhir =
  (rune: string): Draw =>
  brush => {
    shade(brush, 10, 2, 52);
    stone(brush, 0, 0, 38, 170, '#a5a49c', 4);
    stone(brush, 30, 10, 16, 20, '#a5a49c', 2, '#7fae4c');
    // The glow goes between stone and rune, which keeps the strokes of the rune crisp.
    brush.glow(-6, -78, 34, rune, 0.5);
    brush.line([-8, -108, -8, -52], rune, 3.4);
    brush.line([-8, -104, 4, -92, -8, -80, 4, -62], rune, 3.4, true);
  };

export const tombstone =
  (cross: boolean): Draw =>
  brush => {
    shade(brush, 5, 3, 34);
    brush.fill(oval(-6, 5, 27, 12, -0.3), '#6a5c54', { shade: 4 });
    // The lean and the outline depend on the kind; the lines of writing are left to the rounded
    // stone, as the cross has no room for them.
    brush.at(4, 0, cross ? -7 : 4, 1, () => {
      const outline = cross
        ? polygon([-7, 0, -7, -40, -21, -40, -21, -54, -7, -54, -7, -70, 7, -70, 7, -54, 21, -54, 21, -40, 7, -40, 7, 0])
        : soft([-19, 0, -19, 0, -19, -34, -11, -50, 11, -50, 19, -34, 19, 0, 19, 0]);
      brush.fill(outline, '#aab0b8', { shade: 6 });
      if (!cross) for (const y of [-34, -26, -18]) brush.line([-10, y, 7, y], '#6a7080', 2.4);
    });
  };

export const bones: Draw = brush => {
  const ivory = '#efe6cf';
  brush.fill(limb(4, 4, 32, -4, 3), ivory, { shade: 1.5 });
  for (const y of [-7, -1]) brush.fill(oval(33, y, 4), ivory, { shade: 1.5 });
  brush.fill(soft([-24, -8, -20, -21, -6, -23, 2, -12, -3, -3, -5, 4, -17, 4, -18, -2]), ivory, { shade: 3 });
  for (const x of [-16, -6]) brush.mark(oval(x, -10, 3.4, 4), '#3a2a30');
};

/** The ribs of something very large. */
export const ribs: Draw = brush => {
  // The four pairs below go from back to front and shrink by 0.13 each, from full size to 0.61. A
  // negative width mirrors the left rib of a pair.
  shade(brush, 0, 0, 110, 0.4);
  for (let i = 0; i < 4; i++)
    for (const side of [1, -1])
      brush.at(i * 38 - 60 + side * 26, i * 20 - 30 - side * 14, 0, [side * (1 - i * 0.13), 1 - i * 0.13], () =>
        brush.fill(soft([0, 0, 0, 0, 14, -50, 0, -96, -24, -122, -24, -122, 14, -102, 32, -52, 18, 2, 18, 2]), '#eadfc4', { shade: 5 }),
      );
};
