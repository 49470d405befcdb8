/*
 * Builds a spider from a belly, a head and eight legs, four of them on the far side in a darker
 * shell colour. One drawing serves the eight legs, and a single number sets the reach and slant of
 * each. The legs hang on `root`, while belly and head follow `body`, which can therefore sink
 * between standing feet.
 */
import type { Brush } from '#art/brush/brush';
import { mix } from '#art/brush/colours';
import { limb, oval, polygon, soft } from '#art/brush/shapes';
import { studs } from '../people/studs';
import { type Mood, moods, type Piece, shadow } from '../puppet';
import { eye, white } from './face';

function drawBelly(brush: Brush, shell: string, sign: string): void {
  const belly = oval(20, -10, 26, 22, -0.35);
  brush.fill(belly, shell, { shade: 7 });
  brush.inside(belly, () => {
    brush.mark(polygon([8, -28, 26, -32, 20, -17, 34, -6, 16, 0, 17, -15]), sign);
    brush.line([38, -30, 44, -14, 38, 6], sign, 3);
  });
  brush.mark(oval(6, -20, 4, 7, 0.7), '#fff', 0.3);
}

function drawHead(brush: Brush, shell: string, sign: string, mood: Mood): void {
  // A shout turns the two fangs by 30 in opposite directions, since `side` flips both the turn and
  // the outline.
  const open = mood === 'shout' ? 30 : 0;
  for (const [x, side] of [
    [-14, 1],
    [0, -1],
  ])
    brush.at(x, 9, side * open, [side, 1], () => brush.fill(soft([-4, 0, 4, 0, 3, 7, 4, 14, 4, 14, -3, 9]), white, { shade: 1.5 }));
  brush.fill(oval(-4, -2, 19, 16), mix(shell, '#ffffff', 0.1), { shade: 4.5 });
  eye(brush, -14, -1, 3.8, sign, mood);
  eye(brush, -1, -1, 4.4, sign, mood, -1);
  studs(brush, sign, 1.9, [-15, -11, -7, -13, 2, -12, 9, -6]);
}

/** Draws a leg up to its knee and down to the ground. It points to the left when `out` is negative. */
function drawLeg(brush: Brush, shell: string, sign: string, out: number): void {
  // With `out` at -38 the knee is at -22.8, -13 and the foot at -38, 21. The mark on the knee
  // comes last, to cover the joint.
  brush.fill(limb(0, 0, out * 0.6, -13, 3.6, 3.2), shell, { shade: 1.5 });
  brush.fill(limb(out * 0.6, -13, out, 21, 3.4, 1.2), shell, { shade: 1.5 });
  brush.mark(oval(out * 0.6, -13, 2.4), sign);
}

export function spider(shell: string, sign: string): Piece[] {
  // The names count up from 0, as in `far0` to `far3`, so the order of `outs` decides which leg a
  // name means. A quarter of `out` also shifts the hip: for -38 it is at x -9.5, which puts the
  // foot at -47.5.
  const legs = (side: string, y: number, colour: string, outs: readonly number[]): Piece[] =>
    outs.map((out, i) => ({ name: `${side}${i}`, on: 'root', x: out * 0.25, y, draw: brush => drawLeg(brush, colour, sign, out) }));
  return [
    shadow(42, 2),
    { name: 'root' },
    { name: 'body', on: 'root', y: -26, layer: 0 },
    ...legs('far', -27, mix(shell, '#1c1040', 0.3), [-38, -22, 24, 42]),
    { name: 'belly', on: 'body', layer: 1, draw: brush => drawBelly(brush, shell, sign) },
    { name: 'back', on: 'belly', x: 22, y: -30, turn: 10 },
    { name: 'neck', on: 'body', x: -10, layer: 2 },
    ...legs('near', -19, shell, [-34, -14, 16, 36]),
    { name: 'brow', on: 'neck', x: -4, y: -13, layer: 3 },
    { name: 'head', on: 'neck', ...moods((brush, mood) => drawHead(brush, shell, sign, mood)) },
  ];
}
