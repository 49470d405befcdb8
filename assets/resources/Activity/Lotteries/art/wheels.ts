import { INK } from '#art/brush/colours';
import { circle, down, finish, type Paint, polygon, radial, starPoints } from '#art/brush/pen';
import type { Ctx, Drawing } from '#engine/picture';

/** The wish wheel and the turntable. */

/** The radius of a wheel's face, within the rim. */
export const RADIUS = 270;
export const RIM = 40;

export const round = (radius: number, draw: (c: Ctx) => void, coarse = false): Drawing => ({
  width: 2 * radius,
  height: 2 * radius,
  coarse,
  draw(c) {
    c.translate(radius, radius);
    draw(c);
  },
});

function slice(c: Ctx, degrees: number, paint: Paint): void {
  const half = (degrees * Math.PI) / 360;
  c.beginPath();
  c.moveTo(0, 0);
  c.arc(0, 0, RADIUS, -half, half);
  c.closePath();
  finish(c, paint);
}

/** A sector of a wheel's face, with its tip at the middle of its left edge. */
export function sector(degrees: number, colours: readonly string[], line = '#7c4420'): Drawing {
  const height = 2 * RADIUS * Math.sin((degrees * Math.PI) / 360);
  return {
    width: RADIUS,
    height,
    bleed: 3,
    draw(c) {
      c.translate(0, height / 2);
      slice(c, degrees, { fill: radial(c, 0, 0, RADIUS, colours), line, width: 3 });
    },
  };
}

export const rim = (colours: readonly string[]): Drawing =>
  round(RADIUS + RIM, c => {
    const outer = RADIUS + RIM - 2;
    circle(c, 0, 0, outer, { fill: down(c, 'gold', -outer, outer), line: INK, width: 4 });
    circle(c, 0, 0, RADIUS + RIM / 2 - 1, { line: down(c, colours, -outer, outer), width: RIM - 16 });
    circle(c, 0, 0, RADIUS, { fill: colours.at(-1), line: INK, width: 5 });
  });

export const hub = (colours: readonly string[]): Drawing =>
  round(60, c => {
    polygon(c, starPoints(12, 58, 50), { fill: down(c, 'gold', -58, 58), line: INK, width: 2.5 });
    circle(c, 0, 0, 43, { fill: down(c, colours, -43, 43), line: INK, width: 2.5 });
  });

/** The blurred face of a wheel that spins fast. */
export const blur = round(
  RADIUS,
  c => {
    circle(c, 0, 0, RADIUS, { fill: radial(c, 0, 0, RADIUS, ['#fff6e000', '#fff0d890', '#ffd8b0d8', '#fff0d8b0']) });
    c.lineCap = 'round';
    for (let i = 0; i < 22; i++) {
      c.beginPath();
      c.arc(0, 0, 90 + ((i * 53) % 170), i * 2.4, i * 2.4 + 1.5);
      finish(c, { line: ['#ffffffc0', '#f0884c90', '#b464f080'][i % 3], width: 9 });
    }
  },
  true,
);

/** An arrow that points to the right from the middle of its left edge. */
export const arrow = (colours: readonly string[]): Drawing => ({
  width: 140,
  height: 44,
  bleed: 3,
  draw(c) {
    polygon(c, [0, 12, 92, 16, 86, 2, 138, 22, 86, 42, 92, 28, 0, 32], { fill: down(c, colours, 2, 42), line: INK, width: 3 });
    polygon(c, [96, 10, 128, 22, 98, 21], { fill: '#ffffff90' });
  },
});
