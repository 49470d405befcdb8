/*
 * Draws the scenery of a river board: treasure boxes, a lily pad, ripples, a framed pond and a
 * dragon boat. The boxes borrow the chest parts of a shared emblem, while the rest is painted from
 * shapes. The pond and the ripples use y running down from the top; the pad and the boat stand on
 * their base with negative y. Pieces that overlap are painted from back to front.
 */
import type { Draw } from '#art/brush/brush';
import { INK, mix } from '#art/brush/colours';
import { clipped, down, ellipse, roundBox, stroke, within } from '#art/brush/pen';
import { box, limb, oval, polygon, soft } from '#art/brush/shapes';
import { standing } from '#art/land/solid';
import type { Ctx, Drawing } from '#engine/picture';
import { emblemFrame } from '#resources/Common/shows/show';

/** The box board: a raft on the river, behind a dragon boat. */

export const BOX_GRADE = 3;
const red = '#d8402c';
const gold = '#f6c040';
const green = '#38a860';

/**
 * Paints one chest part with its upper left corner at (x, y), which is also the point it turns
 * about. Saving and restoring the canvas keeps one part's move and turn from adding to the next.
 * If the frame has no drawing, nothing is painted.
 */
function paintPart(c: Ctx, name: 'chestBody' | 'chestLid', x: number, y: number, turn = 0): void {
  const { drawing, width, height } = emblemFrame(name, BOX_GRADE);
  c.save();
  c.translate(x, y);
  c.rotate(turn);
  drawing?.draw(c, width, height);
  c.restore();
}
/** A box made of the same parts as the chest that bursts open in its place. */
export const treasureBox = (isOpen: boolean): Drawing => ({
  width: 102,
  height: 90,
  bleed: 22,
  draw(c) {
    // An open lid tilts up to the right and reaches past the picture's edge, where the bleed
    // leaves room. The dark opening spans y = 35 to 53, and the body, painted last from y = 40,
    // covers its front.
    if (isOpen) {
      paintPart(c, 'chestLid', -8, 0, -0.22);
      ellipse(c, 51, 44, 45, 9, { fill: '#1c1428', line: INK });
    } else paintPart(c, 'chestLid', 0, 5);
    paintPart(c, 'chestBody', 0, 40);
  },
});

export const lilyPad = standing(140, 56, b => {
  b.fill(soft([0, -54, 50, -48, 69, -28, 52, -6, 18, -1, 18, -1, 4, -20, 4, -20, -6, 0, -6, 0, -50, -7, -69, -28, -50, -48]), '#4cb858', {
    shade: 7,
  });
  // Veins start at the middle and rise higher the nearer they are to it: 4 for x = 52, but 16 for
  // x = 28.
  for (const x of [-52, -28, 28, 52]) b.line([0, -28, x, -28 - (60 - Math.abs(x)) / 2], '#2c8440', 1.6, true);
});

export const ripples: Drawing = {
  width: 120,
  height: 48,
  draw(c) {
    for (const size of [1, 0.62, 0.26]) ellipse(c, 60, 24, 57 * size, 21 * size, { line: '#d8f8ff48', width: 2.5 });
  },
};

/** Water in a frame of bamboo. */
export const pond: Drawing = {
  width: 680,
  height: 640,
  bleed: 8,
  draw(c, width, height) {
    within(c, width, height, 14, 18, { fill: down(c, ['#2ca4b0', '#14607c'], 0, height) });
    clipped(c, () => {
      // Multiplying by fixed numbers and wrapping at the edges scatters the waves without
      // randomness, so each drawing looks the same. Wave 4, for example, lies at (108, 452).
      for (let i = 0; i < 46; i++) {
        const [x, y] = [(i * 197) % width, (i * 113) % height];
        stroke(c, [x, y, x + 12, y - 4, x + 24, y, x + 36, y - 4], '#c8f4ff26', 3);
      }
    });
    // Draws a pole lying along the x axis from the origin, so the caller only has to move and turn
    // the canvas. The joints stop 40 before the far end.
    const pole = (length: number): void => {
      roundBox(c, 0, -12, length, 24, 10, { fill: down(c, ['#d4ec8c', '#84b444', '#4c7c2c'], -12, 12), line: INK, width: 3 });
      for (let x = 84; x < length - 40; x += 102) stroke(c, [x, -10, x + 2, 0, x, 10], '#3c6424', 3);
    };
    // The third value is 1 for an upright pole and 0 for a level one. It serves both as the factor
    // of the quarter turn and as the choice of length. The level poles come last and cross over
    // the upright ones.
    for (const [x, y, isUpright] of [
      [22, 0, 1],
      [width - 22, 0, 1],
      [0, 22, 0],
      [0, height - 22, 0],
    ]) {
      c.save();
      c.translate(x, y);
      c.rotate((isUpright * Math.PI) / 2);
      pole(isUpright ? height : width);
      c.restore();
    }
    // Two crossed straps bind each corner. The ink is 10 wide and the red on it 6, which leaves an
    // outline of 2 on either side.
    for (const x of [22, width - 22])
      for (const y of [22, height - 22])
        for (const side of [-1, 1])
          for (const [colour, thick] of [
            [INK, 10],
            [red, 6],
          ] as const)
            stroke(c, [x - 12, y - 12 * side, x + 12, y + 12 * side], colour, thick);
  },
};

/**
 * The boat faces left. Tail, neck and head come before the hull and the gold rail, which cover the
 * places where they join.
 */
const boat: Draw = b => {
  b.fill(soft([168, -44, 200, -70, 196, -108, 224, -128, 224, -128, 218, -100, 236, -104, 236, -104, 226, -60, 186, -14]), green, {
    shade: 5,
  });
  for (const [x, y] of [
    [-168, -122],
    [-156, -100],
    [-154, -78],
  ])
    b.fill(polygon([x - 12, y - 6, x + 22, y - 8, x - 4, y + 16]), red, { shade: 2 });
  b.fill(soft([-190, -14, -204, -56, -200, -104, -168, -116, -166, -76, -146, -44]), green, { shade: 6 });
  for (const x of [-186, -172]) b.fill(limb(x, -126, x + 18, -150, 5, 2), gold, { shade: 1 });
  b.fill(soft([-196, -92, -226, -84, -228, -94, -196, -108]), mix(green, '#ffffff', 0.3), { shade: 2 });
  b.fill(soft([-168, -120, -190, -136, -210, -122, -236, -122, -236, -104, -206, -102, -176, -94]), green, { shade: 4 });
  b.fill(oval(-194, -120, 7), '#ffffff', { shade: 0 });
  // The pupil sits 2 further left than the white of the eye, so the dragon looks ahead.
  b.mark(oval(-196, -120, 3.4), INK);
  b.mark(oval(-228, -116, 2), INK);
  const hull = soft([-200, -62, -200, -62, 0, -56, 204, -62, 204, -62, 172, -6, 0, 0, -168, -6]);
  b.fill(hull, red, { shade: 8 });
  // The scales are clipped to the hull, since the rows run past its slanting ends. Rings are 24
  // apart, and the lower row is shifted by 12 so that it falls between those above.
  b.inside(hull, () => {
    for (let x = -200; x < 220; x += 24) for (const y of [-14, -32]) b.ring(x + (y === -14 ? 12 : 0), y - 6, 12, '#f8905c', 1.6);
  });
  b.fill(soft([-204, -68, -204, -68, 0, -62, 208, -68, 208, -68, 204, -56, 204, -56, 0, -50, -200, -56, -200, -56]), gold, { shade: 3 });
  b.fill(limb(130, -64, 130, -144, 2.5), '#a86c3c');
  b.fill(polygon([133, -144, 180, -128, 133, -108]), gold, { shade: 3 });
  b.fill(box(-132, -98, 44, 34, 12), red, { shade: 4 });
  b.fill(oval(-110, -97, 21, 6), '#f8ecc8', { shade: 0 });
};
export const dragonBoat = standing(476, 154, boat);
