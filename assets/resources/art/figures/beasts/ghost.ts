/*
 * Builds a ghost as a list of pieces, each placed relative to the piece its `on` names, with y
 * growing downwards. `ghost` keeps the two colours in its drawing callbacks, and `moods` hands the
 * face its mood. Face and shroud share one piece, so they move as one. The eye colour also feeds
 * the glow and the tint at the hem.
 */
import type { Brush } from '#art/brush/brush';
import { mix } from '#art/brush/colours';
import { oval, soft } from '#art/brush/shapes';
import { type Mood, moods, type Piece, shadow } from '../puppet';

const shroud = soft([
  -2, -32, 17, -26, 24, -8, 25, 12, 36, 30, 36, 30, 22, 27, 16, 36, 16, 36, 7, 27, -2, 35, -2, 35, -9, 25, -19, 30, -19, 30, -22, 8, -22,
  -10, -17, -26,
]);

function drawShroud(brush: Brush, cloth: string, eyes: string, mood: Mood): void {
  const dark = mix(cloth, '#120a2c', 0.88);
  brush.fill(soft([4, -30, 4, -30, 18, -40, 32, -34, 32, -34, 22, -30, 18, -20]), cloth, { shade: 2 });
  brush.fill(shroud, cloth, { shade: 7 });
  // The oval's centre at y 38 lies below the hem, so the clip leaves only its upper part, from
  // about y 20.
  brush.inside(shroud, () => brush.mark(oval(6, 38, 36, 18), eyes, 0.35));
  brush.mark(soft([-5, -24, 8, -19, 12, -6, 6, 5, -6, 8, -17, 3, -18, -12]), dark);
  // `side` mirrors each eye about its own x: the high corners land at x -15 and 7, so both eyes
  // slant down towards the middle.
  for (const [x, side] of [
    [-11, 1],
    [3, -1],
  ]) {
    if (mood === 'hurt' || mood === 'blink') brush.line([x - 3, -9, x + 3, -9], eyes, 2);
    else brush.mark(soft([x - 4 * side, -14, x - 4 * side, -14, x + 4 * side, -9, x, -5, x - 4 * side, -8]), eyes);
  }
  if (mood === 'shout') brush.mark(oval(-4, 1, 3.5, 4.5), eyes);
}

/** A ghost that flaps its sleeves as a bat does its wings. */
export function ghost(cloth: string, eyes: string): Piece[] {
  // A width scale of -1 flips the outline to the left, so one shape serves both sleeves.
  const sleeve = (side: number) => (brush: Brush) =>
    brush.at(0, 0, 0, [side, 1], () =>
      brush.fill(soft([-2, -6, 12, -6, 24, 0, 24, 0, 18, 3, 21, 9, 21, 9, 13, 8, 12, 14, 12, 14, -2, 8]), cloth, { shade: 3 }),
    );
  return [
    shadow(20),
    { name: 'root' },
    { name: 'body', on: 'root', y: -52 },
    { name: 'light', on: 'body', kind: 'light', layer: 0, draw: brush => brush.glow(0, 4, 52, eyes, 0.4) },
    { name: 'farWing', on: 'body', x: -16, y: 6, draw: sleeve(-1) },
    { name: 'brow', on: 'body', x: -2, y: -26, layer: 1 },
    { name: 'head', on: 'body', ...moods((brush, mood) => drawShroud(brush, cloth, eyes, mood)) },
    { name: 'nearWing', on: 'body', x: 15, y: 8, layer: 2, draw: sleeve(1) },
  ];
}
