/*
 * Builds a sheep whose body, cap of wool and tail come from one cloud-shaped outline, `fleece`, at
 * different sizes. `sheep` keeps the wool and skin colours in its callbacks and shares one leg
 * among four pieces. Only the eyes change with the mood.
 */
import type { Brush } from '#art/brush/brush';
import { mix } from '#art/brush/colours';
import { type Shape, soft } from '#art/brush/shapes';
import { type Mood, moods, type Piece, shadow } from '../puppet';
import { eye } from './face';

/** An outline like a cloud's, with `bulges` bulges. */
function fleece(x: number, y: number, rx: number, ry: number, bulges: number): Shape {
  const points: number[] = [];
  // Two points per bulge go once around the ellipse, clockwise from the top, by turns outside it
  // at 1.07 and inside it at 0.9. With `ry` 20 around y 0, the first point is at y -21.4.
  for (let i = 0; i < bulges * 2; i++) {
    const angle = (i / bulges) * Math.PI;
    const reach = i % 2 ? 0.9 : 1.07;
    points.push(x + Math.sin(angle) * rx * reach, y - Math.cos(angle) * ry * reach);
  }
  return soft(points);
}

const curls = [
  [-8, -6],
  [6, -9],
  [14, 2],
  [0, 5],
  [-12, 7],
];

function drawTrunk(brush: Brush, wool: string): void {
  brush.fill(fleece(2, 0, 28, 20, 10), wool, { shade: 6 });
  for (const [x, y] of curls) brush.line([x - 4.5, y, x, y - 4.5, x + 4.5, y], mix(wool, '#5a4a6a', 0.35), 1.6);
}

function drawHead(brush: Brush, wool: string, skin: string, mood: Mood): void {
  for (const side of [-1, 1]) {
    // The -2 stands outside the mirroring, so the ears are even around x -2 and not 0.
    brush.fill(soft([side * 8 - 2, -8, side * 20 - 2, -12, side * 24 - 2, -5, side * 12 - 2, -2]), skin, { shade: 2 });
  }
  brush.fill(soft([-11, -12, 8, -13, 10, 0, 4, 12, -6, 13, -13, 2]), skin, { shade: 3 });
  // The cap goes over the top of the face and the roots of the ears, so it must follow both.
  brush.fill(fleece(-1, -15, 12.5, 8, 6), wool, { shade: 2.5 });
  eye(brush, -8, -2, 2.7, '#ffe9a8', mood);
  // The -1 turns the hurt mark round, so that the two eyes mirror each other.
  eye(brush, 3.5, -2, 2.9, '#ffe9a8', mood, -1);
  brush.line([-5.5, 8, -3.5, 9.4, -1, 8], '#f3d3c4', 1.5);
}

/** A sheep, which moves with the clips of the hounds. */
export function sheep(wool: string, skin: string): Piece[] {
  const leg = (brush: Brush) => brush.fill(soft([-4, -6, 4, -6, 4, 8, 5, 17, -6, 17, -4, 8]), skin, { shade: 2 });
  // The leg's outline ends at y 17, so the far feet reach y 0 and the near ones y 1.
  return [
    shadow(32, 0),
    { name: 'root' },
    { name: 'body', on: 'root', y: -30 },
    { name: 'tail', on: 'body', x: 26, y: -4, layer: 0, draw: brush => brush.fill(fleece(3, 0, 8, 7, 5), wool, { shade: 2.5 }) },
    { name: 'farLeg', on: 'root', x: -14, y: -17, draw: leg },
    { name: 'farLeg2', on: 'root', x: 13, y: -17, draw: leg },
    { name: 'nearLeg', on: 'root', x: -7, y: -16, draw: leg },
    { name: 'nearLeg2', on: 'root', x: 19, y: -16, draw: leg },
    { name: 'trunk', on: 'body', draw: brush => drawTrunk(brush, wool) },
    { name: 'neck', on: 'body', x: -22, y: -8 },
    { name: 'head', on: 'neck', layer: 1, ...moods((brush, mood) => drawHead(brush, wool, skin, mood)) },
  ];
}
