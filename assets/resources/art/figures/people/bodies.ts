import type { Brush } from '#art/brush/brush';
import { mix } from '#art/brush/colours';
import { box, limb, oval, polygon, soft } from '#art/brush/shapes';
import { type DrawLook, gold, leather, steel } from './look';

const belt = (brush: Brush, y: number, reach: number) => {
  brush.fill(box(-reach, y, 2 * reach, 5, 2), leather, { shade: 1.5, glint: 0.6 });
  brush.fill(box(-6, y - 1, 7.5, 7, 1.5), gold, { shade: 1.2, glint: 0.8 });
};

const rib = (reach: number, y: number) =>
  soft([-reach, y - 1, 3 - reach, y - 3, 0, y - 2, reach - 2, y - 3, reach, y, reach - 3, y + 1.8, 0, y + 1.4, 3 - reach, y + 2]);

/** Trunks: 0, 0 is between the hips, the neck at -25. */
export const bodies = {
  plate(brush, look) {
    brush.fill(soft([-13, -4, -13, -4, -16, 8, -16, 8, -4, 6, 4, 8, 17, 7, 17, 7, 13, -4, 13, -4]), look.cloth);
    brush.line([0, -1, 0, 6], mix(look.cloth, '#000', 0.35), 1.2);
    brush.fill(soft([-11, -25, 11, -25, 16, -14, 13, -2, -13, -2, -16, -13]), steel, { shade: 4.5 });
    brush.line([-4, -24, -6, -13, -3, -3], '#6f7c90', 1.3);
    brush.fill(polygon([-5, -19, -1, -14, -5, -9, -9, -14]), gold, { shade: 1, line: 1.1 });
    belt(brush, -4, 13);
  },
  tunic(brush, look) {
    brush.fill(soft([-12, -6, -12, -6, -17, 9, -17, 9, 0, 11, 17, 8, 17, 8, 13, -6, 13, -6]), look.cloth, { shade: 4 });
    brush.fill(soft([-10, -25, 11, -25, 14, -14, 13, -3, -12, -3, -14, -14]), look.cloth, { shade: 4 });
    brush.line([-10, -23, 2, -14, 12, -5], leather, 4.2);
    brush.line([-10, -23, 2, -14, 12, -5], mix(leather, '#fff', 0.3), 1.2);
    brush.mark(oval(2, -14, 2.2), gold);
    belt(brush, -5, 13);
  },
  robe(brush, look) {
    const gown = soft([-10, -25, 11, -25, 14, -12, 20, 16, 20, 16, 2, 18.5, -19, 16, -19, 16, -13, -12]);
    brush.fill(gown, look.cloth, { shade: 5.5 });
    brush.inside(gown, () => {
      brush.line([-22, 14, 0, 17.5, 22, 14], look.trim, 5);
      brush.line([-22, 10.5, 0, 14, 22, 10.5], mix(look.trim, '#3a1a10', 0.5), 1);
      brush.line([-4, -24, -8, -4, -8, 18], look.trim, 4.5);
      brush.line([7, -2, 10, 14], mix(look.cloth, '#1c1040', 0.4), 1.4);
    });
    belt(brush, -6, 13);
  },
  fur(brush, look) {
    brush.fill(soft([-13, -4, -13, -4, -17, 9, -9, 7, -9, 7, -3, 11, 3, 7, 3, 7, 10, 10, 18, 7, 18, 7, 14, -4, 14, -4]), look.cloth, {
      shade: 3,
    });
    brush.fill(soft([-12, -25, 12, -25, 17, -15, 14, -3, -13, -3, -17, -15]), look.skin, { shade: 4.5 });
    brush.line([-9, -12, -5, -10, -1, -12], mix(look.skin, '#5a2010', 0.45), 1.4);
    brush.line([-4, -7, -4, -4], mix(look.skin, '#5a2010', 0.45), 1.4);
    brush.line([12, -22, 2, -14, -12, -7], leather, 5);
    brush.fill(
      soft([-18, -21, -12, -28, 0, -25, 12, -29, 20, -21, 20, -21, 15, -18, 11, -20, 6, -16, 0, -20, -5, -16, -10, -20, -14, -17]),
      look.trim,
      { shade: 2.5 },
    );
    belt(brush, -5, 14);
  },
  bones(brush, look) {
    brush.fill(limb(0, -22, 0, 0, 2.4), look.skin, { shade: 1.5 });
    for (const [y, reach] of [
      [-20, 12],
      [-14.5, 12.5],
      [-9, 10.5],
    ])
      brush.fill(rib(reach, y), look.skin, {
        shade: 1.6,
      });
    brush.fill(soft([-10, -2, 0, -4, 10, -2, 8, 5, 3, 4, 0, 7, -3, 4, -8, 5]), look.cloth, { shade: 2 });
  },
} satisfies Record<string, DrawLook>;
