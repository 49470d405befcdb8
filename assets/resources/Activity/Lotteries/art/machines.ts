/*
 * Draws the parts of a capsule machine and of a tower as vector pictures. Round parts are painted
 * around their own centre, while the pedestal and the tower's roof are built upwards from the
 * middle of their foot, so their y values are negative. Storeys are plain drawings with y running
 * down from the top. Painting order matters throughout, since later shapes cover the edges of
 * earlier ones.
 */
import { INK, mix } from '#art/brush/colours';
import { circle, clipped, down, ellipse, finish, polygon, radial, roundBox, starPoints, stroke, within } from '#art/brush/pen';
import { box, limb, oval, polygon as shape, soft } from '#art/brush/shapes';
import { standing } from '#art/land/solid';
import { jewel } from '#art/scenes/props';
import type { Drawing } from '#engine/picture';
import { round } from './wheels';

/** The capsule machine and the tower. */

const gold = '#f6c040';

export const capsule = (colour: string): Drawing =>
  round(60, c => {
    circle(c, 0, 0, 57, { fill: down(c, ['#ffffff', '#f4ecdc', '#c8b8b0'], -10, 57) });
    // The clip keeps the square colour block and the band inside the ball. The colour ends at y =
    // 2, and the band from -5 to 7 hides that seam.
    clipped(c, () => {
      roundBox(c, -60, -60, 120, 62, 0, { fill: down(c, [mix(colour, '#ffffff', 0.45), colour, mix(colour, INK, 0.25)], -57, 2) });
      roundBox(c, -62, -5, 124, 12, 0, { fill: down(c, 'gold', -5, 7), line: INK, width: 2.5 });
      // The points are a flat list of x and y in turn, so even entries move by 16 and odd ones by
      // -30, which puts the star at the upper right of the ball.
      polygon(
        c,
        starPoints(5, 13, 6).map((value, i) => value + (i % 2 ? -30 : 16)),
        { fill: '#ffffffc0' },
      );
    });
    // The outline comes after the clipped painting, which would otherwise cover its inner half.
    circle(c, 0, 0, 57, { line: INK, width: 4 });
    // Turning the canvas by -0.7 radians carries the highlight from (0, -41) to about (-26, -31),
    // at the upper left.
    c.rotate(-0.7);
    ellipse(c, 0, -41, 16, 6, { fill: '#ffffffb0' });
  });

export const globe = round(236, c => {
  circle(c, 0, 0, 233, { fill: down(c, 'gold', -233, 233), line: INK, width: 4 });
  circle(c, 0, 0, 219, { fill: radial(c, 0, 30, 240, ['#a468e8', '#5c34a8', '#241450']), line: INK, width: 4 });
  polygon(c, starPoints(6, 205, 118), { line: '#f0d0ff38', width: 3 });
  for (const radius of [205, 58]) circle(c, 0, 0, radius, { line: '#f0d0ff48', width: 3 });
  polygon(c, starPoints(4, 44, 12), { fill: '#fff0c4c0' });
});
/** The shine on the machine's glass, over the capsules. */
export const glass = round(
  236,
  c => {
    // Angles run clockwise from the right, so the arc from 3.5 to 4.2 and the short dab after it
    // lie at the upper left. The thinner arc from 0.4 to 1 answers them at the lower right.
    c.lineCap = 'round';
    for (const [from, to, width] of [
      [3.5, 4.2, 18],
      [4.36, 4.44, 18],
      [0.4, 1, 8],
    ]) {
      c.beginPath();
      c.arc(0, 0, 194, from, to);
      finish(c, { line: '#ffffff60', width });
    }
  },
  true,
);

export const pedestal = standing(420, 190, b => {
  b.fill(soft([-130, -186, -130, -186, 130, -186, 130, -186, 126, -100, 170, -36, 170, -36, -170, -36, -170, -36, -126, -100]), '#7c44c0', {
    shade: 14,
  });
  b.fill(box(-204, -44, 408, 42, 14), gold, { shade: 7 });
  // The upper radii are half the width, 46 of 92 here and 35 of 70 in the opening below, so both
  // end in a half-round arch.
  b.fill(box(-46, -112, 92, 70, [46, 46, 2, 2]), gold, { shade: 4 });
  b.fill(box(-35, -101, 70, 58, [35, 35, 1, 1]), '#241450', { shade: 0 });
  // Multiples of 50 leave no remainder and become red: -150, 0 and 150. The jewels at -76 and 76
  // are blue.
  for (const x of [-150, -76, 0, 76, 150]) jewel(b, x, -24, 12, x % 50 ? '#58c4f4' : '#f04868');
});

/** A white ball, to be tinted. */
export const orb = round(40, c => {
  circle(c, 0, 0, 38, { fill: radial(c, -10, -12, 56, ['#ffffff', '#e8e8e8', '#8c8c8c']) });
});

export const storey = (colours: readonly string[]): Drawing => ({
  width: 620,
  height: 132,
  draw(c, width, height) {
    // The wall starts 4 above the picture and ends 4 below it, so its outline shows only at the
    // sides and storeys can be stacked without a line between them.
    roundBox(c, 14, -4, width - 28, height + 8, 0, { fill: down(c, colours, 0, height), line: INK, width: 4 });
    clipped(c, () => {
      // Rows are 30 high with bricks 74 wide, and odd rows shift by 37, half a brick. The beam
      // from y = 114 to the bottom covers the end of the fourth row.
      for (let line = 0; line < 4; line++) {
        const y = line * 30;
        stroke(c, [0, y, width, y], '#20100c30', 2);
        for (let x = (line % 2) * 37; x < width; x += 74) stroke(c, [x, y, x, y + 30], '#20100c30', 2);
      }
    });
    c.translate(0, height - 18);
    within(c, width, 18, 1.5, 5, { fill: down(c, 'wood', 0, 18), line: INK, width: 3 });
  },
});

export const towerTop = standing(680, 214, b => {
  for (const side of [-1, 1]) {
    b.fill(limb(side * 300, -130, side * 300, -206, 3), '#a86c3c');
    b.fill(shape([side * 303, -206, side * 340, -192, side * 303, -176]), '#f04848', { shade: 3 });
  }
  b.fill(box(-296, -140, 592, 130, 2), '#8c2c3c', { shade: 14 });
  b.fill(soft([0, -212, 0, -212, 120, -172, 326, -142, 326, -142, -326, -142, -326, -142, -120, -172]), '#e04434', { shade: 8 });
  // Each stripe runs from near the ridge to the eaves and fans out: for x = 220 it starts at 13
  // and ends between 194 and 246.
  for (const x of [-220, -110, 0, 110, 220]) b.mark(shape([x * 0.06, -204, x + 26, -144, x - 26, -144]), '#fff0d4', 0.85);
  // The remainder keeps the sign of x, so gold needs two tests: 20 to the right of the middle and
  // -60 to the left. That keeps the colours alternating across it: -60 gold, -20 red, 20 gold, 60
  // red.
  for (let x = -300; x <= 300; x += 40) b.fill(oval(x, -141, 20, 12), x % 80 === 20 || x % 80 === -60 ? gold : '#e04434', { shade: 3 });
  b.fill(box(-322, -20, 644, 20, 6), gold, { shade: 5 });
});
