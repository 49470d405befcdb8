/*
 * Builds the pieces of a bat: two wings hung on a body, and a ball for head and torso that changes
 * with the mood. `bat` places the joints, and its closures pass the colours on to the drawing
 * helpers. These paint from back to front, so that later fills cover the roots of earlier ones.
 */
import type { Brush } from '#art/brush/brush';
import { mix } from '#art/brush/colours';
import { oval, polygon, soft } from '#art/brush/shapes';
import { type Mood, moods, type Piece, shadow } from '../puppet';
import { eye, ink, tooth } from './face';

/**
 * The shoulder is at 0, 0 and the wing spreads to the right. Points given twice, such as 48, -18
 * and 44, 6, make sharp tips, with soft scallops between them.
 */
const membrane = soft([
  0, -5, 0, -5, 14, -22, 34, -28, 48, -18, 48, -18, 43, -6, 44, 6, 44, 6, 34, 0, 27, 5, 25, 12, 25, 12, 16, 5, 8, 6, 2, 9, 2, 9,
]);
const bones = [
  [2, -3, 16, -16, 34, -26],
  [34, -26, 40, -10, 43, 5],
  [34, -26, 30, -8, 25, 11],
];

function drawWing(brush: Brush, fur: string, skin: string): void {
  brush.fill(membrane, skin, { shade: 4 });
  // Two passes keep the dark edges from crossing the light cores where the bones meet at 34, -26.
  // Width 4.2 under 2 leaves 1.1 of dark on each side.
  for (const bone of bones) brush.line(bone, mix(fur, ink, 0.5), 4.2);
  for (const bone of bones) brush.line(bone, mix(fur, '#ffffff', 0.12), 2);
}

/** Draws head and body, which are one ball. */
function drawBall(brush: Brush, fur: string, mood: Mood): void {
  for (const side of [-1, 1]) {
    brush.at(side * 11.5, -15, side * 20, 1, () => {
      brush.fill(soft([-8, 6, -8, 6, -5, -15, -1, -20, -1, -20, 8, 5, 8, 5]), fur, { shade: 2.5 });
      brush.mark(polygon([-3, 3, -1, -12, 4, 3]), '#e08ab0');
    });
    const foot = side * 6;
    brush.fill(soft([foot - 3.5, 16, foot + 3, 16, foot + 3.5, 23, foot, 25, foot - 4, 23]), fur, { shade: 1.5 });
  }
  // Comes after the ears and feet to hide where they begin.
  brush.fill(soft([-1, -21, 14, -17, 21, -3, 17, 13, 7, 20, 1, 18, -6, 20, -17, 12, -20, -3, -14, -17]), fur, { shade: 6 });
  brush.mark(soft([-13, 8, -4, 3, 6, 8, 4, 17, -4, 17, -10, 15]), mix(fur, '#ffe2d0', 0.45));
  eye(brush, -10, -4, 4.2, '#ffd23c', mood);
  eye(brush, 6, -4, 4.8, '#ffd23c', mood, -1);
  if (mood === '') {
    brush.line([-16, -11.5, -6, -8], ink, 2.4);
    brush.line([12, -12, 1, -8], ink, 2.4);
  }
  const shouts = mood === 'shout';
  if (shouts) brush.mark(oval(-2, 8, 6, 5.5), '#5a1530');
  else brush.line([-8, 5.5, -2, 8, 4, 5.5], ink, 1.6);
  // The open mouth begins at 8 - 5.5 = 2.5, so the teeth start just below that, at 3.5; at 6.2
  // they hang from the closed line.
  for (const x of [-5.5, 1.5]) tooth(brush, x, shouts ? 3.5 : 6.2, 1.9, 5);
}

export function bat(fur: string, skin: string): Piece[] {
  // One drawing serves both wings. The far one is flipped by an x scale of -0.86, which brings the
  // tip from 48 to about -41.
  const wing = (brush: Brush) => drawWing(brush, fur, skin);
  return [
    shadow(18),
    { name: 'root' },
    { name: 'body', on: 'root', y: -58 },
    { name: 'farWing', on: 'body', x: -9, y: -3, layer: 0, draw: brush => brush.at(0, 0, 0, [-0.86, 0.95], () => wing(brush)) },
    { name: 'nearWing', on: 'body', x: 11, y: -3, draw: wing },
    { name: 'brow', on: 'body', y: -14, layer: 1 },
    { name: 'head', on: 'body', ...moods((brush, mood) => drawBall(brush, fur, mood)) },
  ];
}
