import { mix } from '#art/brush/colours';
import { soft } from '#art/brush/shapes';
import type { DrawLook } from './look';

/** What grows on the head; the hanging part of long hair is a piece of its own. */
export const hair = {
  none: () => {},
  short: (brush, look) =>
    brush.fill(
      soft([
        -22, -19, -22, -19, -23, -32, -13, -44, 2, -47, 17, -43, 25, -30, 24, -14, 18, -6, 18, -6, 14, -14, 13, -22, 13, -22, 4, -26, 1,
        -31, 1, -31, -4, -26, -9, -25, -9, -25, -10, -30, -10, -30, -16, -25,
      ]),
      look.hairColour!,
    ),
  spiky: (brush, look) =>
    brush.fill(
      soft([
        -23, -18, -23, -18, -27, -33, -27, -33, -19, -38, -20, -49, -20, -49, -6, -46, 2, -55, 2, -55, 9, -46, 20, -49, 20, -49, 22, -39,
        31, -34, 31, -34, 25, -26, 28, -15, 28, -15, 20, -14, 17, -6, 17, -6, 12, -20, 12, -20, 3, -24, -1, -31, -1, -31, -6, -24, -12, -23,
        -12, -23, -14, -30, -14, -30, -19, -24,
      ]),
      look.hairColour!,
    ),
  tail(brush, look) {
    hair.short(brush, look);
    brush.line([2, -45, 13, -42, 20, -32], mix(look.hairColour!, '#2a1430', 0.45), 1.3);
  },
  long(brush, look) {
    brush.fill(
      soft([
        -22, -9, -22, -9, -26, -26, -18, -42, -2, -48, 16, -44, 26, -30, 26, -10, 24, 4, 24, 4, 14, 0, 14, 0, 16, -14, 12, -25, 12, -25, 4,
        -29, -1, -38, -1, -38, -6, -29, -16, -22, -19, -15,
      ]),
      look.hairColour!,
      { shade: 4 },
    );
    const strand = mix(look.hairColour!, '#2a1430', 0.45);
    brush.line([1, -45, 13, -42, 20, -27], strand, 1.3);
    brush.line([-5, -45, -17, -38, -20.5, -25], strand, 1.3);
    brush.line([20, -20, 21, -9, 19, 0], strand, 1.3);
    brush.line([6, -44.5, 15, -41, 19, -36], mix(look.hairColour!, '#ffffff', 0.65), 2.4);
  },
} satisfies Record<string, DrawLook>;
