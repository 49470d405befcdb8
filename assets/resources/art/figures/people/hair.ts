/*
 * Paints hair as a filled outline with strands clipped into it. The entries of hair choose outline
 * and strand paths for each style, and tress does the filling before it hands over to strands;
 * only long hair fills by itself, to slip broader strokes in between. The same tress serves
 * beards, so it knows nothing about heads. Styles that paint anything need look.hairColour.
 */
import type { Brush } from '#art/brush/brush';
import { mix } from '#art/brush/colours';
import { type Points, type Shape, soft } from '#art/brush/shapes';
import type { DrawLook } from './look';

/** Strands that follow the fall of the hair, dark and light by turns. */
export function strands(brush: Brush, shape: Shape, colour: string, ways: readonly Points[]): void {
  // Both tones derive from the base colour, so the strands suit any hair without colours of their
  // own.
  const dark = mix(colour, '#2a1430', 0.26);
  const light = mix(colour, '#fff8e8', 0.36);
  brush.fine(() =>
    brush.inside(shape, () => {
      // Even strands are dark and 0.7 wide, odd ones light and 0.9 wide. The companion is moved by
      // 1.2 in x, at even positions, and by 1.5 in y, at odd ones: a start of 0, -47 becomes 1.2,
      // -45.5.
      for (const [i, way] of ways.entries()) {
        brush.line(way, i % 2 ? light : dark, i % 2 ? 0.9 : 0.7);
        // A finer strand in the other tone runs beside each one.
        brush.line(
          way.map((value, at) => value + (at % 2 ? 1.5 : 1.2)),
          i % 2 ? dark : light,
          0.4,
        );
      }
    }),
  );
}

/** A lock of hair, beard or feathers. */
export function tress(brush: Brush, shape: Shape, colour: string, ways: readonly Points[], shade?: number): void {
  // Without a shade no options are passed at all, which leaves the shading to the brush.
  brush.fill(shape, colour, shade === undefined ? undefined : { shade });
  strands(brush, shape, colour, ways);
}

/** Strands from the crown down to the brow and the nape. */
const crown: readonly Points[] = [
  [0, -47, -13, -41, -19, -27],
  [1, -47, -9, -41, -13, -27],
  [1, -47, -4, -40, -7, -27],
  [2, -47, 1, -38, 4, -25],
  [3, -47, 9, -38, 10, -22],
  [4, -47, 15, -38, 15, -18],
  [5, -47, 20, -38, 19, -12],
  [6, -47, 25, -36, 23, -16],
];

/** What grows on the head; the hanging part of long hair is a piece of its own. */
export const hair = {
  none: () => {},
  short(brush, look) {
    const shape = soft([
      -22, -19, -22, -19, -23, -32, -13, -44, 2, -47, 17, -43, 25, -30, 24, -14, 18, -6, 18, -6, 14, -14, 13, -22, 13, -22, 4, -26, 1, -31,
      1, -31, -4, -26, -9, -25, -9, -25, -10, -30, -10, -30, -16, -25,
    ]);
    tress(brush, shape, look.hairColour!, crown);
  },
  // The tips reach y -55 and x 31, beyond the crown strands, so this style brings paths that
  // follow its spikes.
  spiky(brush, look) {
    const shape = soft([
      -23, -18, -23, -18, -27, -33, -27, -33, -19, -38, -20, -49, -20, -49, -6, -46, 2, -55, 2, -55, 9, -46, 20, -49, 20, -49, 22, -39, 31,
      -34, 31, -34, 25, -26, 28, -15, 28, -15, 20, -14, 17, -6, 17, -6, 12, -20, 12, -20, 3, -24, -1, -31, -1, -31, -6, -24, -12, -23, -12,
      -23, -14, -30, -14, -30, -19, -24,
    ]);
    tress(brush, shape, look.hairColour!, [
      [-26, -32, -17, -33, -14, -25],
      [-19, -47, -13, -40, -9, -26],
      [-16, -45, -8, -41, -5, -27],
      [1, -53, 1, -42, -2, -32],
      [3, -51, 6, -40, 5, -25],
      [18, -47, 13, -40, 11, -24],
      [20, -45, 18, -36, 15, -18],
      [29, -33, 21, -30, 18, -16],
      [27, -17, 21, -22, 18, -10],
    ]);
  },
  // Short hair with one stroke swept towards the back of the head.
  tail(brush, look) {
    hair.short(brush, look);
    brush.line([2, -45, 13, -42, 20, -32], mix(look.hairColour!, '#2a1430', 0.45), 1.3);
  },
  long(brush, look) {
    const shape = soft([
      -22, -9, -22, -9, -26, -26, -18, -42, -2, -48, 16, -44, 26, -30, 26, -10, 24, 4, 24, 4, 14, 0, 14, 0, 16, -14, 12, -25, 12, -25, 4,
      -29, -1, -38, -1, -38, -6, -29, -16, -22, -19, -15,
    ]);
    // Filled directly instead of through tress, because the partings and the shine must lie over
    // the fill but under the fine strands.
    brush.fill(shape, look.hairColour!, { shade: 4 });
    const strand = mix(look.hairColour!, '#2a1430', 0.45);
    brush.line([1, -45, 13, -42, 20, -27], strand, 1.3);
    brush.line([-5, -45, -17, -38, -20.5, -25], strand, 1.3);
    brush.line([20, -20, 21, -9, 19, 0], strand, 1.3);
    // The shine is a plain stroke, so it shows in small pictures too.
    brush.line([6, -44.5, 15, -41, 19, -36], mix(look.hairColour!, '#ffffff', 0.65), 2.4);
    strands(brush, shape, look.hairColour!, [
      [-1, -46, -15, -40, -21, -14],
      [-1, -46, -11, -39, -17, -22],
      [-1, -46, -5, -38, -9, -28],
      [0, -46, 6, -38, 9, -27],
      [1, -46, 13, -36, 15, -22],
      [2, -46, 19, -35, 18, -2],
      [3, -46, 24, -36, 22, 2],
      [5, -46, 28, -36, 24.5, -2],
    ]);
  },
} satisfies Record<string, DrawLook>;
