/*
 * Paints the weapons of the figures, one function for each key of `weapons`. Each takes the brush
 * and paints from back to front, so guards, bosses and fittings come after the shafts and blades
 * whose ends they cover. Nothing is returned or remembered between calls. Heights grow downwards,
 * so what points up has negative y. Some functions also read the look, to take a colour from its
 * wearer. The entries of `staves` are spread in last and would replace one of the same name here.
 */
import type { Brush } from '#art/brush/brush';
import { box, limb, oval, polygon, soft } from '#art/brush/shapes';
import { type DrawLook, gold, leather, wood } from './look';
import { staves } from './staves';

/** A blade, dark on the right and bright on the left; `guard` and `tip` are heights. */
function blade(brush: Brush, width: number, guard: number, tip: number, colour = '#dfe8f2'): void {
  // The blade is widest a little below its tip. For the sword, with width 4.6 and tip -45, the
  // shoulder lies at -38.56 and is 5.15 from the middle, against 4.6 at the guard.
  const shoulder = tip + width * 1.4;
  const outline = polygon([-width, guard, -width * 1.12, shoulder, 0, tip, width * 1.12, shoulder, width, guard]);
  brush.fill(outline, colour, { shade: 0, glint: 0 });
  // The dark half is drawn out to twice the width, far past the edge, so it needs the outline to
  // cut it to shape.
  brush.inside(outline, () => {
    brush.mark(polygon([0, guard, 0, tip, width * 2, tip, width * 2, guard]), '#8fa3bd');
    brush.mark(polygon([0, guard, 0, tip, -width * 0.45, tip + width, -width * 0.45, guard]), '#ffffff', 0.85);
  });
}

/** The grain of a wooden shaft. */
function grain(brush: Brush, from: number, to: number): void {
  // `from` is the lower end and so the larger number. For the axe, 15 and -18, the dark line runs
  // the whole way and bends at -1.5, while the light one stops short at 10 and -15.
  brush.fine(() => {
    brush.line([0.9, from, 1.3, (from + to) / 2, 0.8, to], '#5d3a1e', 0.5);
    brush.line([-0.9, from - 5, -0.6, (from + to) / 2, -1, to + 3], '#d8a868', 0.5);
  });
}

/** What the near hand holds. The grip is 0, 0, and the blade or head points up. */
export const weapons = {
  sword(brush) {
    blade(brush, 4.6, -8, -45);
    // The blade ends at -8, and the guard spans -12 to -5.5, so it has to come after the blade to
    // hide that end. The grip starts at -6 and overlaps the guard in turn.
    brush.fill(soft([-11, -12, -11, -12, 0, -9.5, 11, -12, 11, -12, 10, -6, 0, -5.5, -10, -6]), gold, { shade: 1.6 });
    brush.fill(box(-2.4, -6, 4.8, 12, 2), leather, { shade: 1.2, glint: 0 });
    brush.fill(oval(0, 7.5, 3.2), gold, { shade: 1.2 });
    brush.fine(() => {
      brush.line([0, -13, 0, -36], '#6f86a8', 0.9, true);
      for (const y of [-16, -21, -26]) brush.mark(polygon([0, y - 1.8, 1.3, y, 0, y + 1.8, -1.3, y]), '#3d6fc4');
      for (const y of [-3.6, -1.2, 1.2, 3.6]) brush.line([-2.4, y, 2.4, y + 1], '#4a2a14', 0.6, true);
      brush.mark(oval(0, -9, 1.7), '#c8342c');
      brush.mark(oval(-0.5, -9.6, 0.6), '#ffffff');
      brush.mark(oval(-0.9, 6.6, 0.9), '#fff8d0');
    });
  },
  rusty(brush) {
    blade(brush, 4, -7, -36, '#c9bfae');
    // The dark wedge begins at x -5, just outside the blade's left edge, so it looks like a notch
    // broken out of the metal.
    brush.mark(polygon([-5, -22, -1, -20, -5, -17]), '#2a1a12');
    brush.mark(oval(1, -14, 2, 3), '#a5683a', 0.7);
    brush.fill(box(-8, -9, 16, 4, 1.5), '#7d6a52', { shade: 1.2 });
    brush.fill(box(-2.2, -6, 4.4, 11, 2), leather, { shade: 1.2, glint: 0 });
  },
  dagger(brush) {
    blade(brush, 3.7, -5, -28);
    brush.fill(box(-7, -8, 14, 4, 2), gold, { shade: 1.2 });
    brush.fill(box(-2.2, -5, 4.4, 9, 2), '#3d2c4c', { shade: 1.2, glint: 0 });
    brush.fine(() => {
      brush.line([0, -9, 0, -21], '#6f86a8', 0.8, true);
      for (const y of [-3, -0.8, 1.4]) brush.line([-2.2, y, 2.2, y + 1], '#a58ac8', 0.5, true);
      brush.mark(oval(0, -6, 1.2), '#c07af0');
    });
  },
  axe(brush) {
    brush.fill(limb(0, 16, 0, -36, 2.6), wood, { shade: 1.6 });
    brush.mark(box(-2.6, -4, 5.2, 8, 1), leather);
    // One head serves both sides: the frame sits at height -28 and is mirrored for side -1. Both
    // heads start 2 from the middle, and the gold boss painted later covers the gap between them.
    for (const side of [-1, 1])
      brush.at(0, -28, 0, [side, 1], () => {
        brush.fill(soft([2, -6, 2, -6, 9, -9, 17, -16, 17, -16, 22, 0, 17, 15, 17, 15, 9, 7, 2, 5, 2, 5]), '#aab6c6', {
          shade: side > 0 ? 4 : 2,
        });
        brush.line([17.4, -14, 21.4, 0, 17.4, 13], '#f4f9ff', 2);
      });
    brush.fill(oval(0, -28, 4.6), gold, { shade: 1.5 });
    grain(brush, 15, -18);
    brush.fine(() => {
      // These lines are drawn outside the mirrored frame, so x is multiplied by the side and the
      // heights count from the grip. A change to the head's shape must be carried over with 28
      // subtracted from its heights.
      for (const side of [-1, 1]) {
        brush.line([side * 8, -34, side * 12, -28, side * 8, -23], '#6f7c90', 0.9);
        brush.line([side * 11, -37.6, side * 15.6, -28, side * 11, -19.4], '#c8342c', 0.9);
        brush.line([side * 13.6, -30, side * 16, -28, side * 13.6, -26], '#6f7c90', 0.6, true);
      }
      brush.mark(oval(0, -28, 2), '#c8342c');
      brush.mark(oval(-0.7, -28.8, 0.7), '#ffffff');
      for (const y of [-2.6, 0, 2.6]) brush.line([-2.6, y, 2.6, y + 1.4], '#d8a868', 0.6, true);
    });
  },
  spear(brush, look) {
    brush.fill(limb(0, 30, 0, -44, 2.3), wood, { shade: 1.4 });
    // The frame moves the blade up by 34, so it reaches from -38 to -64. The shaft ends at -44,
    // hidden behind the wider blade, and the collar then covers the joint.
    brush.at(0, -34, 0, 1, () => blade(brush, 5.4, -4, -30));
    brush.fill(soft([-6, -40, 0, -36, 6, -40, 5, -33, 0, -30, -5, -33]), look.trim, { shade: 1.4 });
    grain(brush, 28, -26);
  },
  hammer(brush) {
    brush.fill(limb(0, 14, 0, -30, 2.6), wood, { shade: 1.6 });
    brush.fill(box(-16, -44, 32, 19, 4), '#9aa7b8', { shade: 4 });
    // The band spans -46 to -23 and the head -44 to -25, so it stands out by 2 above and below and
    // looks wrapped around it.
    brush.fill(box(-5, -46, 10, 23, 2), gold, { shade: 2 });
    brush.mark(box(-13, -41, 6, 2.6, 1), '#fff', 0.6);
    grain(brush, 12, -20);
    brush.fine(() => {
      for (const x of [-13, 13]) for (const y of [-40.6, -28.4]) brush.mark(oval(x, y, 0.9), '#5a667c');
      brush.line([8, -39, 11, -35, 9, -31], '#6f7c90', 0.7, true);
      brush.line([-12, -33, -9, -31], '#6f7c90', 0.7, true);
      for (const y of [-42, -37, -32, -27]) brush.line([-5, y, 5, y], '#b07a1c', 0.6, true);
    });
  },
  hatchet(brush) {
    brush.fill(limb(0, 10, 0, -28, 2.3), wood, { shade: 1.4 });
    // Unlike the axe, this has a single head to the left, and the pale stroke after it follows its
    // cutting edge.
    brush.fill(soft([2, -28, 2, -28, -8, -30, -17, -36, -17, -36, -19, -24, -15, -13, -15, -13, -7, -19, 2, -19, 2, -19]), '#aab6c6', {
      shade: 2.5,
    });
    brush.line([-17.2, -34, -19, -24, -15.6, -15], '#f4f9ff', 2);
  },
  pick(brush) {
    brush.fill(limb(0, 10, 0, -30, 2.3), wood, { shade: 1.4 });
    brush.fill(soft([-24, -18, -24, -18, -14, -30, 0, -34, 14, -30, 22, -20, 22, -20, 11, -25, 0, -27, -12, -24]), '#9aa7b8', { shade: 2 });
    brush.fill(box(-4, -35, 8, 9, 2), leather, { shade: 1.5 });
  },
  club(brush) {
    brush.fill(soft([-2.6, 8, 2.6, 8, 4, -10, 9, -26, 7, -38, 0, -41, -7, -38, -9, -26, -4, -10]), wood, { shade: 3.5 });
    // Each pair is the middle of a spike near its base. For -7, -24 the base runs from -9.6 to
    // -4.4 at height -22 and the point is at -28.5.
    for (const [x, y] of [
      [-7, -24],
      [7, -31],
      [-3, -34],
      [4, -18],
    ])
      brush.fill(polygon([x - 2.6, y + 2, x, y - 4.5, x + 2.6, y + 2]), '#f0e6d0', { shade: 0, line: 1 });
  },
  /** A broad curved blade on a long shaft, out of a dragon's mouth. */
  glaive(brush, look) {
    brush.fill(limb(0, 32, 0, -34, 2.5), '#5a1a16', { shade: 1.4 });
    // The same outline is filled once and then used twice as a boundary, so colour and markings
    // follow if its shape changes.
    const edge = soft([-4, -34, -4, -34, -13, -48, -11, -66, 4, -82, 4, -82, 3, -64, 9, -58, 9, -58, 4, -53, 4, -34, 4, -34]);
    brush.fill(edge, '#ffe9c0', { shade: 0 });
    // The coloured shape lies further right than the outline and leaves a pale strip along the
    // left as the cutting edge. A look without `magic` gets gold.
    brush.inside(edge, () => brush.mark(soft([-3, -30, -6, -50, -3, -68, 14, -80, 14, -30]), look.magic ?? gold));
    brush.fill(polygon([-9, -40, -3, -35, 3, -35, 9, -42, 6, -29, 0, -25, -6, -29]), gold, { shade: 1.8 });
    brush.fine(() => {
      brush.inside(edge, () => {
        brush.line([-5, -38, -8, -54, 0, -74], '#fff8d8', 1.6);
        brush.line([-1, -38, -3, -54, 2, -70], '#c8341c', 0.9);
        for (const [x, y] of [
          [0, -44],
          [-1, -51],
          [0, -58],
        ])
          brush.line([x - 1, y, x + 2.6, y - 2.4, x + 4, y - 6], '#ffd95a', 1);
      });
      brush.mark(oval(-3, -32, 1.2), '#fff3c0');
      brush.mark(oval(3, -32, 1.2), '#c8341c');
      // The windings start at -20 and the last is at 28, ending at 30, just short of the shaft's
      // end at 32.
      for (let y = -20; y < 30; y += 3.2) brush.line([-2.5, y, 2.5, y + 2], '#a83a2c', 0.6, true);
    });
  },
  cleaver(brush) {
    brush.fill(box(-2.6, -10, 5.2, 18, 2), leather, { shade: 1.2 });
    brush.fill(polygon([4, -8, -13, -10, -15, -26, -11, -29, -16, -33, -17, -52, 6, -46]), '#aab6c6', { shade: 4 });
    // The bright edge is drawn in two strokes because the outline has a nick between them, around
    // height -29.
    brush.line([-11, -12, -13, -25], '#f4f9ff', 2);
    brush.line([-14, -35, -15, -49], '#f4f9ff', 2);
    brush.mark(oval(-1, -40, 2.4), '#2a1a12');
  },
  trident(brush, look) {
    brush.fill(limb(0, 28, 0, -38, 2.2), '#3a2a3a', { shade: 1.2 });
    // One polygon makes all three prongs, with the middle point at -68 and the outer ones at -60.
    // Its base covers the shaft's upper end at -38.
    brush.fill(polygon([-12, -60, -7, -42, -2.5, -42, 0, -68, 2.5, -42, 7, -42, 12, -60, 12, -39, 0, -33, -12, -39]), look.trim, {
      shade: 1.8,
    });
  },
  ...staves,
} satisfies Record<string, DrawLook>;
