/*
 * Paints what the far hand holds, with the grip at 0, 0 and the front to the left. The entries
 * share one signature, so the figure can pick one by the name in the look and call it with brush
 * and look. The bow is split up: its stave is shared by the resting and the drawn picture, and the
 * drawn string is exported by itself so that the figure can put it on another layer.
 */
import type { Brush, Draw } from '#art/brush/brush';
import { box, limb, oval, polygon, soft } from '#art/brush/shapes';
import { type DrawLook, gold, leather, white, wood } from './look';
import { studs } from './studs';

/** The wood of a bow; its string is at rest or drawn. */
function stave(brush: Brush): void {
  // The grip is at the height of 0, where the arrow crosses it, and the tips lie at x 10, on the
  // side of the string.
  brush.fill(soft([10, -31, 10, -31, 1, -25, -6, -12, -5, 0, -6, 12, 1, 25, 10, 31, 10, 31, 5, 22, -1, 11, 0, 0, -1, -11, 5, -22]), wood, {
    shade: 1.8,
  });
  brush.fill(limb(-3, -5, -3, 5, 3.2), gold, { shade: 1.4 });
  brush.fine(() => {
    for (const y of [-4, -1.4, 1.2, 3.8]) brush.line([-6, y, 0, y + 1], '#8a5216', 0.6, true);
    // The sign mirrors each stroke, so both halves of the bow come from one set of numbers: the
    // highlight from -11 to -25 is repeated from 11 to 25.
    for (const side of [-1, 1]) {
      brush.line([-3.6, side * 11, -2, side * 18, 4, side * 25], '#e0b070', 0.8);
      brush.line([-4.4, side * 9, 0.4, side * 10], gold, 1.2, true);
      brush.line([2, side * 23.6, 5, side * 21], gold, 1.2, true);
    }
  });
}

/** The string of a drawn bow. */
export const bowString: Draw = brush => brush.line([9, -27, 27, 0, 9, 27], '#f7efdc', 1.3, true);

/** What the far hand holds. */
export const offhand = {
  // This picture has no string, which is a piece of its own. The stave comes last, so the arrow
  // passes behind it.
  drawn(brush) {
    brush.fill(limb(27, 0, -16, 0, 1.3), '#caa06a', { shade: 0, line: 1 });
    brush.fill(polygon([-15, -4, -24, 0, -15, 4]), '#dfe8f2', { shade: 0, line: 1 });
    brush.fill(polygon([20, 0, 24, -4.5, 31, -4.5, 27, 0, 31, 4.5, 24, 4.5]), '#e2493b', { shade: 0, line: 1 });
    stave(brush);
  },
  bow(brush) {
    brush.line([9, -29, 9, 29], '#f7efdc', 1.3);
    stave(brush);
  },
  flame(brush, look) {
    // At a scale of 0.8 the tip at -33 ends up 26.4 above the hand. The look's magic colours the
    // outer flame only; the core keeps its yellow and white.
    brush.at(0, 0, 0, 0.8, () => {
      brush.fill(
        soft([-9, -3, -11, -12, -7, -18, -5, -26, -5, -26, 0, -21, 3, -33, 3, -33, 9, -22, 12, -12, 9, -3, 0, 1]),
        look.magic ?? '#ff8a2c',
        { shade: 2.5 },
      );
      brush.mark(soft([-5, -3, -6, -10, -2, -14, 0, -20, 0, -20, 5, -13, 6, -6, 0, 0]), '#ffd95a');
      brush.mark(oval(0, -4.5, 3, 3.6), '#fff8dc');
    });
  },
  shield(brush, look) {
    brush.fill(soft([-15, -17, -15, -17, 0, -21, 15, -17, 15, -17, 15, 3, 9, 15, 0, 22, 0, 22, -9, 15, -15, 3]), gold, { shade: 4 });
    // The field is the same shape made smaller. At the sides it leaves 15 - 10.5 = 4.5 of gold as
    // a rim, on which the studs are set.
    const field = soft([-10.5, -13, -10.5, -13, 0, -16, 10.5, -13, 10.5, -13, 10.5, 2, 6, 11, 0, 16, 0, 16, -6, 11, -10.5, 2]);
    brush.fill(field, look.cloth, { shade: 3 });
    // The bars of the cross are longer than the field, so they reach its edge at any point and are
    // cut off there.
    brush.inside(field, () => {
      brush.mark(box(-2.2, -20, 4.4, 40, 0), white);
      brush.mark(box(-14, -5, 28, 4.4, 0), white);
    });
    brush.fill(oval(0, -3, 4.2), gold, { shade: 1.4 });
    brush.fine(() => {
      studs(brush, '#fff3c0', 0.9, [-12.6, -15, 0, -18.4, 12.6, -15, -12.8, 2, 12.8, 2, -7.6, 13.4, 7.6, 13.4, 0, 19]);
      brush.mark(oval(-1.3, -4.4, 1.2), '#fff8d0');
      brush.line([-8, -12, -6, -9], '#ffffff', 0.9, true);
      brush.line([5, 4, 8, 1], '#1c1040', 0.6, true);
      brush.line([-12, -12, -12.4, -4, -11.6, 2], '#fff3c0', 0.8);
    });
  },
  buckler(brush) {
    brush.fill(oval(0, 0, 13), wood, { shade: 3.5 });
    for (const x of [-5, 0, 5]) brush.line([x, -10, x, 10], '#5d3a1e', 1);
    brush.fill(oval(0, 0, 4.2), '#8f97a5', { shade: 1.5 });
    brush.fine(() => {
      brush.ring(0, 0, 10.8, '#c9a070', 0.7);
      // The step 0.785 is an eighth of a full turn in radians, which spaces eight nails evenly.
      // For i = 2 the nail is at about 11, 0.
      for (let i = 0; i < 8; i++) brush.mark(oval(Math.sin(i * 0.785) * 11, Math.cos(i * 0.785) * 11, 0.9), '#d8dfea');
      brush.mark(oval(-1.2, -1.4, 1.3), '#ffffff', 0.8);
      brush.line([5, -8, 8, -5], '#3a2210', 0.7, true);
    });
  },
  book(brush) {
    brush.fill(polygon([-13, -8, 0, -5, 0, 8, -13, 5]), white, { shade: 2 });
    brush.fill(polygon([0, -5, 13, -8, 13, 5, 0, 8]), white, { shade: 2 });
    for (const y of [-3, 0, 3]) {
      brush.line([-10.5, y - 1.5, -3, y + 0.2], '#b8a27c', 1);
      brush.line([3, y + 0.2, 10.5, y - 1.5], '#b8a27c', 1);
    }
    brush.line([-13, 6, 0, 9, 13, 6], leather, 2.8);
    brush.fine(() => {
      // These fine lines run 1.6 above the broad ones, so the two sets of writing do not cover
      // each other.
      for (const y of [-4.6, -1.6, 1.4]) {
        brush.line([-10.5, y - 1.4, -4, y + 0.3], '#c8a878', 0.5);
        brush.line([4, y + 0.3, 10.5, y - 1.4], '#c8a878', 0.5);
      }
      brush.mark(polygon([-11, -5.4, -8, -4.8, -8, -2, -11, -2.6]), '#c23b3b');
      brush.line([0, -4.6, 0, 7.6], '#8a6a48', 0.9, true);
      brush.line([2, 8, 3, 12, 2, 15], '#c23b3b', 1.2);
    });
  },
} satisfies Record<string, DrawLook>;
