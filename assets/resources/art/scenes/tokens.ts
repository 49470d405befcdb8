/*
 * Paints small symbols from a few shaded fills, with marks and lines on top. The origin is the
 * middle of the foot and y is negative upwards, so a symbol lies roughly between -34 and 34 across
 * and between -68 and 0 in height. Later shapes cover earlier ones, so the order of calls is the
 * order of depth. When the module loads, `token` turns each painter into a Drawing with the common
 * square.
 */
import type { Drawing } from '#engine/picture';
import type { Draw } from '../brush/brush';
import { mix } from '../brush/colours';
import { starPoints } from '../brush/pen';
import { box, limb, oval, polygon, soft } from '../brush/shapes';
import { standing } from '../land/solid';
import { sword } from './emblems';
import { jewel } from './props';

/** Things that stand only on buttons and are no items. All fit a square of 68. */

const gold = '#f6c040';
const paper = '#f8ecc8';
const red = '#e04838';
const blue = '#4890e0';

const sun: Draw = b =>
  b.at(0, -33, 0, 1, () => {
    b.fill(polygon(starPoints(12, 33, 23)), '#f08c28', { shade: 2 });
    b.fill(oval(0, 0, 20), '#ffd44c', { shade: 5 });
  });

const flame: Draw = b => {
  // A point given twice makes a sharp corner in the soft outline, here the tip at (2, -66). The
  // single points stay round.
  b.fill(soft([2, -66, 2, -66, 12, -44, 26, -34, 22, -8, 0, 0, -22, -8, -26, -32, -14, -46, -10, -36]), '#e8502c', { shade: 3 });
  b.mark(soft([2, -44, 2, -44, 16, -22, 10, -5, -10, -5, -15, -20, -6, -30]), '#ffb02c');
  b.mark(soft([0, -24, 0, -24, 7, -10, 0, -4, -7, -10]), '#fff2a0');
};

const crown: Draw = b => {
  b.fill(polygon([-27, -14, -33, -48, -15, -33, 0, -60, 15, -33, 33, -48, 27, -14]), gold, { shade: 4 });
  // The factor 0.94 draws the outer balls in from x = 33 to about 31, so that they stick out less
  // at the sides.
  for (const [x, y] of [
    [-33, -50],
    [0, -62],
    [33, -50],
  ])
    b.fill(oval(x * 0.94, y, 4.5), '#fff0b0', { shade: 1 });
  // The band comes after the spikes, since it hides their lower edge at -14.
  b.fill(box(-28, -16, 56, 13, 3), mix(gold, '#b05c14', 0.35), { shade: 2 });
  jewel(b, 0, -24, 9, red);
};

const priceTag: Draw = b =>
  b.at(0, -32, -38, 1, () => {
    b.fill(polygon([-33, 0, -18, -20, 31, -20, 31, 20, -18, 20]), red, { shade: 4 });
    b.fill(oval(-19, 0, 5), paper, { shade: 1 });
    // The turn of 38 cancels the tag's -38, so the percent sign stands upright on the slanting
    // tag.
    b.at(8, 0, 38, 1, () => {
      b.line([-8, 11, 8, -11], '#fff6d8', 4.5, true);
      for (const side of [-1, 1]) b.mark(oval(side * 8, side * 7, 5), '#fff6d8');
    });
  });

const balloons: Draw = b => {
  for (const [x, y, colour] of [
    [-18, -40, blue],
    [18, -42, gold],
    [0, -48, red],
  ] as const) {
    // The string starts at y + 16, inside the balloon's lower edge at y + 17, and is painted first
    // so that the balloon covers its end. Dividing x by 3 gathers the strings: from -18 to -6 and
    // then to 0, where all three meet.
    b.line([x, y + 16, x / 3, -14, 0, 0], '#fff0d0', 2);
    b.fill(oval(x, y, 14, 17), colour, { shade: 4 });
    b.mark(oval(x - 5, y - 7, 3, 5, 0.4), '#ffffff', 0.7);
  }
};

const calendar: Draw = b => {
  b.fill(box(-27, -56, 54, 54, 5), paper, { shade: 3 });
  b.fill(box(-27, -56, 54, 17, 5), red, { shade: 1 });
  // The rings run from -63 to -51 and so straddle the page's upper edge at -56.
  for (const x of [-14, 14]) b.fill(limb(x, -63, x, -51, 2.6), '#c4ccd8', { shade: 1 });
  for (const x of [-15, 0, 15]) for (const y of [-29, -15]) b.mark(box(x - 5, y - 5, 10, 10, 2), '#d8bc88');
  b.line([-9, -22, -2, -13, 14, -32], '#3c9c44', 6, true);
};

const hearts: Draw = b => {
  // The doubled points are the heart's two corners, the tip at -4 and the notch at -46.
  const heart = soft([0, -4, 0, -4, -27, -34, -20, -56, 0, -46, 0, -46, 20, -56, 27, -34]);
  b.fill(heart, '#f0507c', { shade: 5 });
  b.mark(oval(-13, -43, 5, 7, 0.6), '#ffffff', 0.6);
};

const card: Draw = b =>
  b.at(0, -32, -12, 1, () => {
    b.fill(box(-31, -21, 62, 42, 5), gold, { shade: 4 });
    b.mark(box(-31, -12, 62, 8), '#8c4c14', 0.75);
    b.at(17, 9, 0, 1, () => b.mark(polygon(starPoints(5, 9, 4)), '#fffbe0'));
    b.mark(box(-23, 6, 22, 5, 2), '#fff0b0');
  });

const swords: Draw = b => {
  // The inner shift puts the point 68 above the sword's foot on the pivot, so both swords turn
  // about that point and cross there. Without it they would turn about their feet.
  for (const turn of [45, -45]) b.at(0, -34, turn, 0.52, () => b.at(0, 68, 0, 1, () => sword(false)(b)));
};

const helm: Draw = b => {
  const steel = '#b8c4d4';
  b.fill(soft([-2, -52, 6, -68, 24, -66, 32, -46, 22, -52, 12, -50]), red, { shade: 3 });
  b.fill(soft([-24, -4, -24, -4, -27, -34, -16, -54, 0, -58, 16, -54, 27, -34, 24, -4, 24, -4, 0, 0]), steel, { shade: 6 });
  b.fill(polygon([-28, -36, 28, -36, 25, -20, 5, -16, 0, -8, -5, -16, -25, -20]), mix(steel, '#ffffff', 0.35), { shade: 2 });
  // The slits mirror each other: the left one spans -21 to -5, the right one 5 to 21.
  for (const side of [-1, 1]) b.mark(box(side * 13 - 8, -31, 16, 5, 2), '#22203c');
};

const orb: Draw = b => {
  // The stand reaches up to -15 but the ball down to -10, so the ball, painted later, sits in it.
  b.fill(polygon([-20, -2, -14, -15, 14, -15, 20, -2]), gold, { shade: 3 });
  b.fill(oval(0, -36, 26), '#a458e0', { shade: 6 });
  b.mark(oval(-9, -46, 7, 10, 0.6), '#ffffff', 0.55);
  b.at(6, -31, 0, 1, () => b.mark(polygon(starPoints(4, 13, 4)), '#ffe6ff'));
};

const hourglass: Draw = b => {
  b.fill(polygon([-17, -57, 17, -57, 3, -32, 17, -7, -17, -7, -3, -32]), '#dcf0f8', { shade: 2 });
  // The sand begins at -46, well below the glass's top at -57, so the upper half looks partly run
  // out.
  b.mark(polygon([-10, -46, 10, -46, 1, -33, 14, -8, -14, -8, -1, -33]), gold);
  // The bars come last and cover the glass's ends at -57 and -7.
  for (const y of [-61, -5]) b.fill(limb(-20, y, 20, y, 4.5), '#a86c3c', { shade: 2 });
};

const letter: Draw = b => {
  b.fill(box(-31, -54, 62, 44, 4), paper, { shade: 3 });
  b.line([-29, -51, 0, -27, 29, -51], '#a88458', 2.5, true);
  // The seal hides the point of the flap, which is only a line that bends at -27.
  b.fill(oval(0, -26, 8), red, { shade: 2 });
};

const backpack: Draw = b => {
  const leather = '#b4743c';
  // The side pockets reach in to 17, behind the body, which must be painted after them to hide
  // their inner edges.
  for (const side of [-1, 1]) b.fill(box(side * 24 - 7, -34, 14, 28, 5), mix(leather, '#4c2810', 0.25), { shade: 2 });
  b.fill(soft([-22, -2, -22, -2, -24, -44, -12, -60, 12, -60, 24, -44, 22, -2, 22, -2]), leather, { shade: 6 });
  b.fill(soft([-23, -34, -23, -34, -20, -54, 0, -62, 20, -54, 23, -34, 23, -34, 0, -26]), mix(leather, '#ffe0a0', 0.3), { shade: 3 });
  b.fill(box(-6, -34, 12, 14, 3), gold, { shade: 2 });
};

const screen: Draw = b => {
  b.fill(box(-31, -58, 62, 46, 7), '#3a3f5c', { shade: 5 });
  b.mark(box(-25, -52, 50, 34, 3), '#58b4f0');
  b.mark(polygon([-8, -48, 13, -35, -8, -22]), '#ffffff');
  b.fill(limb(-17, -6, 17, -6, 4), '#3a3f5c', { shade: 2 });
};

const token = (draw: Draw): Drawing => standing(68, 68, draw);

export const tokens = {
  sun: token(sun),
  flame: token(flame),
  crown: token(crown),
  priceTag: token(priceTag),
  balloons: token(balloons),
  calendar: token(calendar),
  hearts: token(hearts),
  card: token(card),
  swords: token(swords),
  helm: token(helm),
  orb: token(orb),
  hourglass: token(hourglass),
  letter: token(letter),
  backpack: token(backpack),
  screen: token(screen),
};
