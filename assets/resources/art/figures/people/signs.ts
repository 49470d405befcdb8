/*
 * Paints small marks on a face, one of which a look can choose by name. The entries share the
 * signature of the other drawings and use fixed places in the head's own space. Some take their
 * colour from the look, so that they match its skin, cloth or magic.
 */
import { mix } from '#art/brush/colours';
import { oval, polygon } from '#art/brush/shapes';
import type { DrawLook } from './look';
import { studs } from './studs';

/** Distinguishing marks of a face, drawn on the skin below the eyes. */
export const signs = {
  freckles(brush) {
    // The list holds pairs of x and y: three freckles on each cheek.
    studs(brush, '#a5602e', 0.8, [-18, -9.5, -15, -8, -17, -6.5, 3, -8.5, 6.5, -9, 5, -6]);
  },
  plaster(brush) {
    brush.line([3, -6, 10, -9.5], '#fff6e0', 4);
    brush.line([6, -7.5, 7, -8], '#e0c8a0', 3);
  },
  soot(brush, look) {
    brush.mark(oval(7, -11, 5, 2, -0.4), '#3a2a2a', 0.3);
    // The reddened cheek is mixed from the look's own skin, so it suits any skin colour.
    brush.mark(oval(-7.5, -11, 3.6, 2.8), mix(look.skin, '#d8503a', 0.4));
  },
  scar(brush) {
    brush.line([4, -25, 6, -16, 3, -7], '#b8584a', 1.6);
    brush.line([2, -10, 6.5, -9], '#b8584a', 1.2);
  },
  warPaint(brush) {
    brush.mark(polygon([-21, -20.5, 14, -21.5, 9, -17, 14, -12.5, -21, -12]), '#b3261e', 0.8);
  },
  stripes(brush, look) {
    for (const y of [-10, -7]) brush.line([4, y, 11, y - 1.5], look.cloth, 1.5);
  },
  mole: brush => brush.mark(oval(5, -9.5, 0.9), '#5a2a20'),
  tear: (brush, look) => brush.mark(polygon([3.5, -10.5, 5.4, -7.4, 3.5, -4.4, 1.6, -7.4]), look.magic ?? '#7fdcff'),
  scales(brush, look) {
    for (const [x, y] of [
      [7, -11],
      [11, -13],
      [10, -7.5],
    ])
      brush.mark(polygon([x - 2, y - 1.6, x + 2, y - 1.6, x, y + 2]), look.cloth, 0.85);
  },
} satisfies Record<string, DrawLook>;
