/*
 * Builds a slime from one piece that holds both jelly and face, plus a topping on its head.
 * `moods` runs `drawJelly` with the mood, which changes eyes and mouth, while the topping stays
 * the same. Half-clear highlights make the body look like jelly.
 */
import type { Brush } from '#art/brush/brush';
import { mix } from '#art/brush/colours';
import { oval, polygon, soft } from '#art/brush/shapes';
import { type Mood, moods, type Piece, shadow } from '../puppet';
import { eye, ink } from './face';

const hull = soft([-29, -3, -31, -14, -22, -31, -6, -41, 8, -40, 24, -28, 31, -12, 28, -2, 10, 2, -12, 2]);

function drawJelly(brush: Brush, colour: string, mood: Mood): void {
  brush.fill(hull, colour, { shade: 7, glint: 1.6 });
  // The pale oval at the foot reaches down to y 12, well below the hull, so it needs the clip.
  brush.inside(hull, () => {
    brush.mark(oval(0, 3, 30, 9), mix(colour, '#ffffff', 0.35), 0.6);
    brush.mark(oval(15, -24, 4), '#fff', 0.35);
    brush.mark(oval(20, -15, 2.4), '#fff', 0.3);
  });
  brush.mark(oval(-12, -31, 8, 4, -0.5), '#fff', 0.75);
  brush.mark(oval(-21, -22, 2.6, 3.4, 0.4), '#fff', 0.6);
  eye(brush, -15, -16, 3.6, '#fff2a8', mood);
  eye(brush, 3, -16, 4, '#fff2a8', mood, -1);
  brush.mark(oval(-20, -8.5, 3.4, 2), '#e2566a', 0.4);
  brush.mark(oval(10, -8.5, 3.8, 2), '#e2566a', 0.4);
  if (mood === 'shout') {
    brush.mark(oval(-6, -7, 5.5, 4.6), '#5a1a2a');
    brush.mark(oval(-6, -4.6, 3.4, 2), '#f28a8a');
  } else {
    // A hurt mouth has its middle at y -9, above its ends at -6, and so turns down. Otherwise the
    // middle drops to -5.4, below the ends at -9, and it smiles.
    brush.line(mood === 'hurt' ? [-10, -6, -6, -9, -2, -6] : [-11, -9, -6, -5.4, -1, -9], ink, 2);
  }
}

function drawCrown(brush: Brush): void {
  brush.fill(polygon([-13, 2, -15, -14, -7, -6, 0, -18, 7, -6, 15, -14, 13, 2]), '#f6bf3a', { shade: 2.5 });
  // Each gem sits one unit above a point of the crown, such as y -19 over the peak at -18; move
  // them together.
  for (const [x, y] of [
    [-15, -15],
    [0, -19],
    [15, -15],
  ])
    brush.fill(oval(x, y, 2.4), '#ff6a5a', { shade: 1 });
}

function drawSprout(brush: Brush): void {
  brush.line([0, 2, 0, -6, 3, -10], '#3f7a2c', 3);
  brush.fill(soft([2, -9, 2, -9, 10, -17, 20, -14, 20, -14, 13, -6]), '#7ccf4a', { shade: 2 });
  brush.fill(soft([2, -9, 2, -9, -5, -16, -13, -14, -13, -14, -8, -7]), '#7ccf4a', { shade: 2 });
}

/** A slime with a sprout on its head, or with a crown if it leads others. */
export function slime(colour: string, { crown = false } = {}): Piece[] {
  // Both toppings are named `crown` and hang on `body`, so whatever moves that piece by name works
  // for either.
  return [
    shadow(30),
    { name: 'root' },
    { name: 'body', on: 'root', ...moods((brush, mood) => drawJelly(brush, colour, mood)) },
    crown
      ? { name: 'crown', on: 'body', x: 2, y: -39, turn: 6, layer: 1, draw: drawCrown }
      : { name: 'crown', on: 'body', x: 2, y: -40, layer: 0, draw: drawSprout },
  ];
}
