/*
 * Builds the pieces of a boar that faces left. The closures share its colours and draw around
 * their own joint at 0, 0, and the list then hangs them on one another. The legs hang on the root
 * and not on the body, so moving the body does not carry them along. Only the head is drawn by
 * mood.
 */
import type { Brush } from '#art/brush/brush';
import { mix } from '#art/brush/colours';
import { oval, polygon, soft } from '#art/brush/shapes';
import { type Mood, moods, type Piece, shadow } from '../puppet';
import { eye, ink, white } from './face';

/** A stout, bristly beast with tusks. It moves with the clips of the hounds. */
export function boar(fur: string, snout: string): Piece[] {
  const dark = mix(fur, ink, 0.45);
  // All four legs use this drawing. The sole is at 18, so far legs placed at -17 stand at 1 and
  // near ones at -16 stand at 2, a little lower in the picture.
  const leg = (brush: Brush) => {
    brush.fill(soft([-6, -6, 6, -6, 5, 8, 5, 17, 5, 17, -7, 17, -7, 17, -5, 8]), fur, { shade: 2.4 });
    brush.fill(soft([-7, 13, -7, 13, 5, 13, 5, 13, 5.5, 18, 5.5, 18, -8, 18, -8, 18]), '#3a2a2e', { shade: 1 });
  };
  const barrel = soft([-28, -6, -22, -18, -4, -22, 14, -19, 27, -10, 29, 4, 20, 13, 0, 15, -20, 12, -28, 4]);
  const trunk = (brush: Brush) => {
    // The bristles come first so that the barrel covers their base. Their tips are given twice and
    // stay sharp; the valleys are round.
    brush.fill(soft([-20, -14, -20, -14, -16, -27, -16, -27, -10, -22, -4, -30, -4, -30, 2, -22, 9, -27, 9, -27, 12, -14, 12, -14]), dark, {
      shade: 2,
    });
    brush.fill(barrel, fur, { shade: 6 });
    // Each pair is the middle of a small V of fur: 4, -8 gives a line from 1, -11 over 4, -7 to 7,
    // -11.
    for (const [x, y] of [
      [4, -8],
      [14, -4],
      [8, 3],
    ])
      brush.line([x - 3, y - 3, x, y + 1, x + 3, y - 3], dark, 1.4);
  };
  const head = (brush: Brush, mood: Mood) => {
    // The ear goes before the skull, which hides its lower end.
    brush.fill(soft([2, -12, 2, -12, 4, -27, 4, -27, 14, -14, 14, -14]), fur, { shade: 2 });
    brush.fill(soft([-10, -17, 4, -18, 15, -8, 15, 6, 4, 13, -12, 12, -26, 9, -28, -2, -20, -8]), fur, { shade: 4.5 });
    brush.fill(oval(-26, 3, 5, 7.4), snout, { shade: 2 });
    for (const y of [0.5, 5.5]) brush.mark(oval(-27.2, y, 1.5, 1.8), dark);
    brush.fill(polygon([-17, 9, -24, -2, -12, 6]), white, { shade: 0, line: 1.2 });
    eye(brush, -8, -5, 2.9, '#ffcf3c', mood);
    brush.line([-14, -10, -8, -11.5, -3, -9], dark, 2.2);
    if (mood === 'shout') brush.mark(oval(-13, 10, 5, 3), '#5a1a1a');
  };
  // The head reaches right to 15, which is -7 on the body after the neck's -22, while the barrel
  // begins at -28. This overlap keeps the joint covered when the head turns.
  return [
    shadow(34, 0),
    { name: 'root' },
    { name: 'body', on: 'root', y: -27 },
    {
      name: 'tail',
      on: 'body',
      x: 27,
      y: -6,
      layer: 0,
      draw: brush => brush.fill(soft([-2, -3, 7, -8, 10, -2, 14, -9, 14, -9, 13, 3, 5, 2, -1, 4]), dark, { shade: 1.5 }),
    },
    { name: 'farLeg', on: 'root', x: -17, y: -17, draw: leg },
    { name: 'farLeg2', on: 'root', x: 13, y: -17, draw: leg },
    { name: 'trunk', on: 'body', draw: trunk },
    { name: 'nearLeg', on: 'root', x: -9, y: -16, draw: leg },
    { name: 'nearLeg2', on: 'root', x: 20, y: -16, draw: leg },
    { name: 'neck', on: 'body', x: -22, y: -2 },
    { name: 'head', on: 'neck', layer: 1, ...moods(head) },
  ];
}
