import type { Brush } from '#art/brush/brush';
import { oval, polygon } from '#art/brush/shapes';
import type { Mood } from '../puppet';

export const ink = '#2b1410';
export const white = '#fffdf4';

/** A round eye with a bright iris, pressed shut when hurt. `side` is -1 for the farther eye, which is pressed the other way. */
export function eye(brush: Brush, x: number, y: number, radius: number, iris: string, mood: Mood, side = 1): void {
  if (mood === 'blink') {
    brush.line([x - radius, y, x, y + radius * 0.7, x + radius, y], ink, radius * 0.5);
  } else if (mood === 'hurt') {
    brush.line([x - radius * side, y - radius * 0.8, x + radius * side, y], ink, radius * 0.55);
    brush.line([x + radius * side, y, x - radius * side, y + radius * 0.8], ink, radius * 0.55);
  } else {
    brush.mark(oval(x, y, radius, radius * 1.35), ink);
    brush.mark(oval(x, y + radius * 0.45, radius * 0.68, radius * 0.7), iris);
    brush.mark(oval(x - radius * 0.3, y - radius * 0.5, radius * 0.42), '#fff');
  }
}

export function tooth(brush: Brush, x: number, y: number, width: number, length: number): void {
  brush.fill(polygon([x - width, y, x, y + length, x + width, y]), white, { shade: 0, glint: 0, line: 1 });
}
