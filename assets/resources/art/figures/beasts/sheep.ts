import type { Brush } from '../../brush/brush';
import { mix } from '../../brush/colours';
import { soft } from '../../brush/shapes';
import { moods, type Piece, shadow } from '../puppet';
import { eye } from './face';

export function sheep(wool: string, face: string): Piece[] {
  const fleece = (x: number, y: number, rx: number, ry: number, n: number) =>
    soft([
      ...Array.from({ length: n * 2 }, (_, i) => {
        const a = (i / n) * Math.PI,
          k = i % 2 ? 0.9 : 1.07;
        return [x + Math.sin(a) * rx * k, y - Math.cos(a) * ry * k];
      }).flat(),
    ]);
  const leg = (brush: Brush) => brush.fill(soft([-4, -6, 4, -6, 4, 8, 5, 17, -6, 17, -4, 8]), face, { shade: 2 }),
    curls = (brush: Brush, ps: number[][]) => {
      for (const [x, y] of ps) brush.line([x - 4.5, y, x, y - 4.5, x + 4.5, y], mix(wool, '#5a4a6a', 0.35), 1.6);
    };
  return [
    shadow(32, 0),
    { name: 'root' },
    { name: 'body', on: 'root', y: -30 },
    { name: 'tail', on: 'body', x: 26, y: -4, layer: 0, draw: brush => brush.fill(fleece(3, 0, 8, 7, 5), wool, { shade: 2.5 }) },
    { name: 'farLeg', on: 'root', x: -14, y: -17, draw: leg },
    { name: 'farLeg2', on: 'root', x: 13, y: -17, draw: leg },
    { name: 'nearLeg', on: 'root', x: -7, y: -16, draw: leg },
    { name: 'nearLeg2', on: 'root', x: 19, y: -16, draw: leg },
    {
      name: 'trunk',
      on: 'body',
      draw: brush => {
        brush.fill(fleece(2, 0, 28, 20, 10), wool, { shade: 6 });
        curls(brush, [
          [-8, -6],
          [6, -9],
          [14, 2],
          [0, 5],
          [-12, 7],
        ]);
      },
    },
    { name: 'neck', on: 'body', x: -22, y: -8 },
    {
      name: 'head',
      on: 'neck',
      layer: 1,
      ...moods((brush, mood) => {
        for (const s of [-1, 1]) brush.fill(soft([s * 8 - 2, -8, s * 20 - 2, -12, s * 24 - 2, -5, s * 12 - 2, -2]), face, { shade: 2 });
        brush.fill(soft([-11, -12, 8, -13, 10, 0, 4, 12, -6, 13, -13, 2]), face, { shade: 3 });
        brush.fill(fleece(-1, -15, 12.5, 8, 6), wool, { shade: 2.5 });
        eye(brush, -8, -2, 2.7, '#ffe9a8', mood);
        eye(brush, 3.5, -2, 2.9, '#ffe9a8', mood, -1);
        brush.line([-5.5, 8, -3.5, 9.4, -1, 8], '#f3d3c4', 1.5);
      }),
    },
  ];
}
