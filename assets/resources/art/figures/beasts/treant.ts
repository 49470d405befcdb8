/*
 * Builds a walking tree whose pieces bear the golem's names, so a name can differ from what it
 * shows: the leaves are `crystal`. `treant` paints trunk and roots in closures of its own and
 * leaves arms, face and leaves to the other painters. The face is a piece apart, laid on the bark,
 * and the only one that takes a mood.
 */
import type { Brush } from '#art/brush/brush';
import { mix } from '#art/brush/colours';
import { limb, oval, polygon, soft } from '#art/brush/shapes';
import { type Mood, moods, type Piece, shadow } from '../puppet';
import { ink } from './face';

function drawLeaves(brush: Brush, leaf: string): void {
  const tufts = [
    [-24, 4, 19],
    [26, 6, 20],
    [-8, -14, 22],
    [16, -12, 19],
    [2, 6, 20],
  ];
  // The first two tufts are mixed a quarter towards a dark green and lie behind the other three,
  // which gives the leaves depth.
  for (const [i, [x, y, radius]] of tufts.entries())
    brush.fill(oval(x, y, radius, radius * 0.82), mix(leaf, '#1c4020', i < 2 ? 0.25 : 0), { shade: 5, line: 0.8 });
  for (const [x, y] of [
    [-14, -18],
    [12, -16],
    [-26, 2],
    [6, 4],
  ])
    brush.line([x - 4, y, x, y + 4, x + 4, y], mix(leaf, '#fff7b0', 0.5), 1.6);
}

function drawArm(brush: Brush, bark: string, leaf: string): void {
  // The twigs start at y 30, inside the end of the arm, and come first so that the arm hides the
  // joint. The middle one ends at y 45, the outer ones at 42.
  for (const x of [-10, 0, 10]) brush.fill(limb(0, 30, x, 45 - Math.abs(x) * 0.3, 4, 1.6), bark, { shade: 1.5 });
  brush.fill(limb(0, 0, 0, 30, 8, 7), bark, { shade: 4 });
  brush.line([-2, 6, 1, 16, -2, 26], mix(bark, ink, 0.5), 1.3);
  brush.fill(soft([5, 10, 5, 10, 12, 0, 22, 0, 22, 0, 16, 10]), leaf, { shade: 1.5 });
}

function drawFace(brush: Brush, bark: string, eyes: string, mood: Mood): void {
  const hollow = mix(bark, ink, 0.85);
  for (const [x, side] of [
    [-7, 1],
    [12, -1],
  ]) {
    if (mood === 'hurt' || mood === 'blink') brush.line([x - 5, 16, x + 5, 16], hollow, 3);
    else {
      // `side` mirrors the hollow, which puts the high outer corners at x -14 and 19.
      brush.mark(polygon([x - 7 * side, 9, x + 6 * side, 14, x + 4 * side, 21, x - 6 * side, 20]), hollow);
      brush.mark(oval(x, 16.5, 2.8), eyes);
    }
  }
  // `gape` moves only the lower edge of the mouth: its middle corner is at y 35 when closed and at
  // 44 in a shout.
  const gape = mood === 'shout' ? 15 : 6;
  brush.mark(polygon([-10, 31, -5, 28, -1, 32, 4, 28, 8, 32, 14, 29, 12, 31 + gape, 3, 29 + gape, -7, 32 + gape]), hollow);
  brush.fill(limb(2, 21, -5, 25, 3.5, 2.5), bark, { shade: 1.5 });
  brush.reach(2, 28, 22);
}

/** A treant. It is built like a golem, since both use the same clips. */
export function treant(bark: string, leaf: string, eyes: string): Piece[] {
  const arm = (brush: Brush) => drawArm(brush, bark, leaf);
  const root = (brush: Brush) =>
    brush.fill(soft([-9, -6, 9, -6, 9, 8, 16, 19, 16, 19, 4, 16, -2, 20, -2, 20, -7, 15, -18, 19, -18, 19, -9, 7]), bark, { shade: 3.5 });
  const trunk = (brush: Brush) => {
    brush.fill(soft([-26, -62, -26, -62, 26, -62, 26, -62, 23, -30, 27, 6, 27, 6, 0, 10, -26, 6, -26, 6, -23, -30]), bark, { shade: 8 });
    // The crack at x -16 starts at y -8, under the closed mouth, while the two on the right start
    // at -50, beside the face.
    for (const x of [-16, 10, 18]) brush.line([x, x < 0 ? -8 : -50, x + 3, -14, x, 4], mix(bark, ink, 0.5), 1.5);
  };
  // The face hangs on `body` and not on `neck`, so a turn of the neck does not pull it off the
  // bark. `brow` hangs on `crystal`, which stands after it in the list, so the order of the list
  // is not the order of parents.
  return [
    shadow(38),
    { name: 'root' },
    { name: 'body', on: 'root', y: -24 },
    { name: 'neck', on: 'body', x: -8, y: -52 },
    { name: 'farArm', on: 'body', x: -26, y: -38, turn: 22, layer: 0, draw: arm },
    { name: 'farLeg', on: 'root', x: -13, y: -19, draw: root },
    { name: 'nearLeg', on: 'root', x: 15, y: -19, draw: root },
    { name: 'trunk', on: 'body', draw: trunk },
    { name: 'head', on: 'body', x: -9, y: -54, ...moods((brush, mood) => drawFace(brush, bark, eyes, mood)) },
    { name: 'brow', on: 'crystal', y: -24, layer: 1 },
    { name: 'crystal', on: 'body', y: -72, draw: brush => drawLeaves(brush, leaf) },
    { name: 'nearArm', on: 'body', x: 27, y: -36, turn: -20, layer: 2, draw: arm },
    { name: 'back', on: 'nearArm', layer: 3 },
  ];
}
