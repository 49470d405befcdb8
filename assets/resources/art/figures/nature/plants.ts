/*
 * Draws small plants as pieces for the puppet. Each exported function returns its pieces with one
 * called `plant`, whose `draw` paints the whole clump from a table of places, so a plant moves as
 * one body. Shapes are painted from back to front.
 */
import type { Brush } from '#art/brush/brush';
import { mix } from '#art/brush/colours';
import { limb, oval, soft } from '#art/brush/shapes';
import { type Piece, shadow } from '../puppet';

export function bush(leaf: string, berry?: string): Piece[] {
  const draw = (brush: Brush) => {
    brush.fill(soft([-26, 2, -30, -10, -20, -20, -12, -18, -6, -29, 8, -28, 14, -20, 24, -19, 29, -7, 24, 3, 0, 5]), leaf, { shade: 6 });
    // Small V-shaped strokes suggest leaves. They are mixed from the leaf colour, so they suit any
    // bush.
    for (const [x, y] of [
      [-15, -10],
      [-2, -19],
      [3, -6],
      [15, -11],
    ]) {
      brush.line([x - 5, y - 3, x, y + 2, x + 5, y - 3], mix(leaf, '#0f2a20', 0.38), 1.6);
    }
    // Berries come last, on top of the leaf strokes. Without a colour the bush stays bare.
    if (berry)
      for (const [x, y] of [
        [-20, -4],
        [-7, -11],
        [9, -18],
        [19, -4],
        [4, 0],
      ])
        brush.fill(oval(x, y, 2.8), berry, { shade: 1, line: 1 });
  };
  return [shadow(28, 2), { name: 'plant', layer: 0, draw }];
}

function flower(brush: Brush, x: number, y: number, colour: string): void {
  brush.line([x, y + 8, x + 1, y], '#4b8a3a', 1.8);
  brush.line([x - 4, y + 8, x - 1, y + 4], '#4b8a3a', 1.8);
  // The first ring is the darker and larger one. It reaches 2.6 + 2.3 = 4.9 from the centre, the
  // coloured one 2.4 + 1.7 = 4.1, so a rim of 0.8 stays visible as an outline.
  for (const [reach, radius, petal] of [
    [2.6, 2.3, mix(colour, '#4b3524', 0.5)],
    [2.4, 1.7, colour],
  ] as const) {
    // Steps of 0.4π give five petals, at about 0, 1.26, 2.51, 3.77 and 5.03. The limit lies below
    // 2π, so no sixth petal falls on the first.
    for (let angle = 0; angle < 6; angle += Math.PI * 0.4)
      brush.mark(oval(x + Math.sin(angle) * reach, y - Math.cos(angle) * reach, radius), petal);
  }
  brush.mark(oval(x, y, 1.3), '#f2a82c');
}

export function flowers(colours: readonly [string, string, string]): Piece[] {
  const draw = (brush: Brush) => {
    brush.reach(0, -4, 24);
    // The third number picks one of the three colours, so it has to stay within 0 to 2.
    for (const [x, y, i] of [
      [-14, -2, 0],
      [-3, -8, 1],
      [8, -1, 2],
      [15, -9, 0],
      [-8, 5, 2],
    ])
      flower(brush, x, y, colours[i]);
  };
  return [{ name: 'plant', kind: 'flat', draw }];
}

export function mushrooms(cap: string): Piece[] {
  const draw = (brush: Brush) => {
    for (const [x, y, size] of [
      [10, -2, 0.75],
      [-6, 0, 1.1],
      [-20, 2, 0.6],
    ]) {
      brush.at(x, y, 0, size, () => {
        // The stem goes first, since the cap hides its upper end: the stem ends at -10, the cap's
        // rim lies between -9 and -7.
        brush.fill(limb(0, 0, 0, -10, 4, 3.2), '#f4e6cc', { shade: 1.6 });
        brush.fill(soft([-13, -9, -13, -9, -10, -19, 0, -24, 10, -19, 13, -9, 13, -9, 0, -7]), cap, { shade: 3 });
        for (const [dotX, dotY, radius] of [
          [-5, -15, 2],
          [3, -19, 1.7],
          [6, -12, 1.5],
        ])
          brush.mark(oval(dotX, dotY, radius), '#fff8ea');
      });
    }
  };
  return [shadow(20, 0), { name: 'plant', layer: 0, draw }];
}

/** Ripe corn. */
export function wheat(): Piece[] {
  const draw = (brush: Brush) => {
    for (const [x, lean] of [
      [-18, -8],
      [-10, -3],
      [-2, 2],
      [6, -2],
      [14, 5],
      [20, 9],
    ]) {
      brush.at(x, 2, lean, 1, () => {
        // The same line twice, wide and dark, then narrow and bright: (3.6 - 1.8) / 2 = 0.9 of the
        // dark one shows on either side.
        brush.line([0, 0, 0, -26], '#a5742a', 3.6);
        brush.line([0, 0, 0, -26], '#e0b24a', 1.8);
        brush.fill(soft([-3.6, -22, -3.2, -34, 0, -40, 3.2, -34, 3.6, -22, 0, -19]), '#f2c34a', { shade: 1.5, line: 1 });
      });
    }
  };
  return [shadow(26, 2), { name: 'plant', layer: 0, draw }];
}
