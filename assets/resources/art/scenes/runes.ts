import type { Drawing } from '#engine/picture';
import { type Shade, shade } from '#kit/theme';
import { INK } from '../brush/colours';
import { circle, down, gem, polygon, radial, starPoints, stroke } from '../brush/pen';
import { scalable } from '../brush/scalable';

/** Runes and what they are set into. All is drawn around 0, 0. */

type Ctx = Parameters<Drawing['draw']>[0];

/** The outlines of runes by type: triangle, trapezium, diamond. */
const outlines = [
  [-7, -42, 7, -42, 46, 29, 39, 41, -39, 41, -46, 29],
  [-22, -35, 22, -35, 29, -29, 45, 27, 38, 37, -38, 37, -45, 27, -29, -29],
  [-6, -45, 6, -45, 45, -6, 45, 6, 6, 45, -6, 45, -45, 6, -45, -6],
] as const;
const outlineOf = (type: number): readonly number[] => outlines[(type + outlines.length - 1) % outlines.length];

/** An outline that is shrunk towards the place of the rune's sign, which lies low in a triangle. */
const inset = (type: number, share: number): number[] =>
  outlineOf(type).map((value, i) => value * share + (i % 2 && outlineOf(type) === outlines[0] ? 13 * (1 - share) : 0));

const centred = (side: number, draw: (c: Ctx) => void): Drawing =>
  scalable({
    width: side,
    height: side,
    draw(c) {
      c.translate(side / 2, side / 2);
      draw(c);
    },
  });

/** A cut stone with a dark face for its sign. */
export const runeStone = (type: number, tones: Shade): Drawing =>
  centred(96, c => {
    const outer = outlineOf(type);
    const face = inset(type, 0.72);
    polygon(c, outer, { fill: down(c, tones, -45, 45) });
    for (let i = 0; i < outer.length; i += 2) {
      const j = (i + 2) % outer.length;
      const light = -(face[i] + face[j] + face[i + 1] + face[j + 1]) / 130;
      const fill = light > 0 ? `rgba(255, 255, 255, ${light})` : `rgba(24, 8, 48, ${-0.6 * light})`;
      polygon(c, [outer[i], outer[i + 1], outer[j], outer[j + 1], face[j], face[j + 1], face[i], face[i + 1]], { fill });
    }
    polygon(c, face, { fill: shade[tones][1] });
    polygon(c, face, { fill: radial(c, 0, 6, 40, ['#10082a80', '#10082ac8']), line: '#ffffffb0', width: 1.6 });
    polygon(c, outer, { line: INK, width: 3.5 });
  });

/** The hollow that takes a rune stone. */
export const runeSocket = (type: number): Drawing =>
  centred(104, c => {
    polygon(c, outlineOf(type), { line: INK, width: 11 });
    polygon(c, outlineOf(type), { line: down(c, 'gold', -48, 48), width: 7 });
    polygon(c, inset(type, 0.97), { fill: down(c, ['#0a1024', '#22365c'], -44, 44), line: INK, width: 2 });
  });

/** Signs round a ring, each a stem with two twigs. */
function script(c: Ctx, radius: number, count: number, size: number, colour: string): void {
  for (let i = 0; i < count; i++) {
    c.rotate((2 * Math.PI) / count);
    const a = ((i * 5) % 3) - 1;
    const b = ((i * 7) % 4) / 1.5 - 1;
    stroke(c, [0, -radius - size, 0, -radius + size], colour, size / 4);
    stroke(c, [-0.6 * size * b, -radius + a * size, 0, -radius - size * 0.3, 0.7 * size, -radius + b * size], colour, size / 4);
  }
}

function rim(c: Ctx, radius: number, width: number, metal: Shade): void {
  circle(c, 0, 0, radius, { line: INK, width: width + 4 });
  circle(c, 0, 0, radius, { line: down(c, metal, -radius, radius), width });
}

/** The disc under three sockets. Lit, it glows in its tone. */
export const runePlate = (tone: string, isLit: boolean): Drawing =>
  centred(310, c => {
    const line = isLit ? '#fff6cf' : `${tone}70`;
    circle(c, 0, 0, 148, { fill: '#16233f' });
    circle(c, 0, 0, 148, { fill: radial(c, 0, 0, 150, isLit ? ['#fff6cf', tone, `${tone}70`] : [`${tone}60`, `${tone}20`]) });
    for (const radius of [118, 86]) circle(c, 0, 0, radius, { line, width: 2 });
    polygon(c, starPoints(3, 86, 43), { line, width: isLit ? 5 : 3 });
    script(c, 131, 30, 7, line);
    rim(c, 148, 8, isLit ? 'gold' : 'steel');
  });

/** The wheel that bears the three plates. */
export const runeWheel: Drawing = centred(640, c => {
  circle(c, 0, 0, 308, { fill: radial(c, 0, 0, 310, ['#3f5f93f0', '#1b2d50f0', '#101a34f0']) });
  for (const radius of [266, 180, 100]) circle(c, 0, 0, radius, { line: '#ffd76a70', width: 2 });
  polygon(c, starPoints(3, 266, 133, Math.PI), { line: '#ffd76a70', width: 2.5 });
  script(c, 284, 48, 10, '#8fe6ffb0');
  rim(c, 308, 12, 'gold');
  const places = starPoints(3, 306, 306, Math.PI);
  for (let i = 0; i < places.length; i += 4) gem(c, places[i], places[i + 1], 8, 'blue');
});

/** The seal in the middle of the wheel, in the colours of the quality that the page has reached. */
export const runeSeal = (tones: Shade): Drawing =>
  centred(96, c => {
    polygon(c, starPoints(8, 46, 36), { fill: down(c, 'gold', -46, 46), line: INK, width: 3 });
    circle(c, 0, 0, 30, { fill: down(c, tones, -30, 30), line: INK, width: 3 });
    polygon(c, starPoints(4, 23, 8), { fill: '#ffffffe0' });
  });
