/*
 * Draws the forest game's tree, the bough and the fruit that stands for a reward. The tree and the
 * bough are measured from the middle of their foot, with negative y upwards, while the fruit is
 * measured from its upper left corner.
 */
import { INK, mix } from '#art/brush/colours';
import { circle, down, ellipse } from '#art/brush/pen';
import { limb, oval, soft } from '#art/brush/shapes';
import { standing } from '#art/land/solid';
import type { Drawing } from '#engine/picture';
import { type Quality, quality, shade } from '#kit/theme';

/** The forest's game: a tree with rewards for fruit. */

const bark = '#94602f';

export const tree = standing(690, 740, b => {
  b.fill(soft([-150, 0, -150, 0, -76, -50, -58, -300, -64, -600, 64, -600, 54, -300, 78, -50, 156, 0, 156, 0]), bark, { shade: 22 });
  for (const [x, y] of [
    [-30, -60],
    [18, -170],
    [-22, -300],
    [24, -420],
  ])
    b.line([x, y, x + 8, y - 50, x - 2, y - 104], mix(bark, INK, 0.4), 3);
  // Painted in this order, the dark outer leaves lie behind and the brightest cluster in the
  // middle comes last. That one also hides the trunk's flat top at y = -600.
  const leaves = [
    [-250, -590, 74, '#2c8440'],
    [250, -590, 74, '#2c8440'],
    [-170, -646, 84, '#3c9c48'],
    [170, -646, 84, '#3c9c48'],
    [-130, -572, 66, '#4cb050'],
    [130, -572, 66, '#4cb050'],
    [-70, -664, 74, '#5cc058'],
    [70, -664, 74, '#5cc058'],
    [0, -610, 88, '#6ccc60'],
  ] as const;
  for (const [x, y, radius, colour] of leaves) b.fill(oval(x, y, radius * 1.15, radius * 0.86), colour, { shade: 14 });
  for (const [x, y] of [
    [-262, -600],
    [-186, -668],
    [-140, -566],
    [150, -580],
    [196, -664],
    [268, -584],
  ])
    b.glow(x, y, 16, '#f8ffb0', 0.9);
});

export const bough = (width: number): Drawing =>
  standing(width, 40, b => {
    // Each end leaves 24 for the leaves; a bough 620 wide reaches 286 to either side.
    const half = width / 2 - 24;
    b.fill(limb(-half, -16, half, -16, 13), mix(bark, '#ffffff', 0.12), { shade: 6 });
    // Multiplying both the offset and the turn by the side mirrors the three leaves.
    for (const side of [-1, 1])
      for (const [dx, y, turn] of [
        [2, -30, -0.9],
        [12, -16, 0],
        [-16, -6, 0.7],
      ])
        b.fill(oval(side * (half + dx), y, 17, 8, side * turn), '#6ccc50', { shade: 3 });
  });

export const fruit = (grade: Quality): Drawing => ({
  width: 100,
  height: 100,
  bleed: 6,
  draw(c) {
    circle(c, 50, 51, 47, { fill: down(c, shade[quality[grade].shade], 4, 98), line: INK, width: 3.5 });
    circle(c, 50, 51, 41, { line: '#ffffff70', width: 2.5 });
    // The move and the turn apply to both ellipses below. The leaf at (30, 1) therefore lands near
    // (52, 3), on top of the fruit, and sticks out into the bleed.
    c.translate(28, 22);
    c.rotate(-0.7);
    ellipse(c, 0, 0, 13, 5.5, { fill: '#ffffff90' });
    ellipse(c, 30, 1, 12, 6, { fill: '#6ccc50', line: INK });
  },
});
