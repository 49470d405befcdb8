/*
 * Builds a coiled snake with a raised hood. Coils and tail hang on `root`, the hood is the piece
 * `body`, and the head follows `neck` at the top of the hood. The head also gets the mood, which
 * changes mouth and eye. Scales and belly markings are clipped to the outline beneath them.
 */
import type { Brush } from '#art/brush/brush';
import { mix } from '#art/brush/colours';
import { box, limb, oval, soft } from '#art/brush/shapes';
import { type Mood, moods, type Piece, shadow } from '../puppet';
import { eye, ink, tooth } from './face';

interface Scales {
  readonly hide: string;
  readonly belly: string;
}

function drawCoils(brush: Brush, { hide, belly }: Scales): void {
  // The wide lower coil comes first, so the narrower one rests on top of it.
  for (const coil of [box(-30, -17, 64, 19, 10), box(-23, -30, 50, 18, 9)]) {
    brush.fill(coil, hide, { shade: 4 });
    brush.inside(coil, () => {
      brush.mark(box(-40, coil.bottom - 4.5, 80, 6), belly);
      // The stripes start 11 in from the left edge and repeat after 14: a coil from x -30 to 34
      // gets them at -19, -5, 9 and 23.
      for (let x = coil.left + 11; x < coil.right; x += 14)
        brush.line([x, coil.top, x + 4, coil.top + 6, x, coil.top + 11], mix(hide, ink, 0.5), 3);
    });
  }
}

function drawNeck(brush: Brush, { hide, belly }: Scales): void {
  const hood = soft([-8, 2, -9, -14, -19, -30, -16, -46, 2, -52, 20, -44, 21, -28, 10, -14, 9, 2]);
  brush.fill(hood, hide, { shade: 5 });
  brush.inside(hood, () => {
    brush.mark(limb(-3, 4, -3, -44, 6, 8), belly);
    // Draws five lines, at y -2, -9, -16, -23 and -30; the next would be at -37 and ends the loop.
    for (let y = -2; y > -36; y -= 7) brush.line([-9, y, -3, y + 2, 3, y], mix(belly, ink, 0.4), 1.2);
    brush.mark(oval(13, -33, 3.5, 6), mix(hide, ink, 0.55));
  });
}

function drawHead(brush: Brush, { hide }: Scales, mood: Mood): void {
  // Mouth or tongue and the fangs come before the skull, which hides their roots. The tongue shows
  // in the moods other than a shout.
  if (mood === 'shout') brush.fill(soft([6, 0, -2, 14, -18, 17, -21, 12, -18, 2]), '#8a1f2c', { shade: 2 });
  else brush.line([-22, 3, -30, 6, -34, 3], '#e2394b', 1.8);
  brush.reach(-30, 4, 6);
  for (const x of [-17, -8]) tooth(brush, x, 4, 2, 8);
  brush.fill(soft([13, -4, 6, -15, -8, -14, -22, -7, -24, 2, -12, 6, 6, 7]), hide, { shade: 3.5 });
  eye(brush, -5, -5, 3.4, '#ffd23c', mood);
  brush.line([-12, -9, 1, -12], ink, 2.2);
  brush.mark(oval(-19, -3, 1.1), ink);
}

export function serpent(hide: string, belly: string): Piece[] {
  const scales = { hide, belly };
  return [
    shadow(36),
    { name: 'root' },
    {
      name: 'tail',
      on: 'root',
      x: 28,
      y: -9,
      layer: 0,
      draw: brush => brush.fill(soft([-4, -6, 8, -10, 11, -22, 18, -32, 18, -32, 19, -14, 12, 3, -2, 7]), hide, { shade: 3 }),
    },
    { name: 'trunk', on: 'root', draw: brush => drawCoils(brush, scales) },
    { name: 'body', on: 'root', x: -4, y: -22, layer: 1, draw: brush => drawNeck(brush, scales) },
    { name: 'back', on: 'body', x: 14, y: -20, turn: 70 },
    { name: 'neck', on: 'body', x: -3, y: -42, layer: 2 },
    { name: 'brow', on: 'neck', x: 0, y: -10 },
    { name: 'head', on: 'neck', ...moods((brush, mood) => drawHead(brush, scales, mood)) },
  ];
}
