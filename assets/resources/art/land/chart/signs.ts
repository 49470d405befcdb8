/*
 * Supplies the geometry and the signs from which a chart is put together. `winding` turns a few
 * spots into a dense line, `crossings` finds where two such lines meet, and `bridge` takes one of
 * these meetings and spans it along the first line. Mountains and the compass stand apart from
 * this and need only a place.
 */
import { chance } from '#art/brush/chance';
import { INK } from '#art/brush/colours';
import { circle, ellipse, polygon } from '#art/brush/pen';
import type { Ctx } from '#engine/picture';

/** What is drawn on charts: lines that wind, and signs for what lies too far off for a picture of its own. */

export type Spot = readonly [x: number, y: number];

const stepsBetween = 14;

/** The points of a smooth line through all spots. */
export function winding(spots: readonly Spot[]): Spot[] {
  // Needs at least one spot. Each further spot adds 14 points, so three spots give 29.
  const points = [spots[0]];
  for (let i = 1; i < spots.length; i++) {
    // At either end the missing neighbour is replaced by the end spot itself.
    const before = spots[i - 2] ?? spots[i - 1];
    const from = spots[i - 1];
    const to = spots[i];
    const after = spots[i + 1] ?? spots[i];
    // Starts at 1, since the stretch before has already added the point at 0.
    for (let step = 1; step <= stepsBetween; step++) {
      const t = step / stepsBetween;
      const s = 1 - t;
      const at = (k: 0 | 1): number => {
        // Handles of a cubic Bézier curve. On both sides of a spot they are equal and opposite, so
        // stretches join without a kink. For 0, 10, 20, 30 the middle stretch gets 14 and 16.
        const lead = from[k] + (to[k] - before[k]) / 5;
        const trail = to[k] + (from[k] - after[k]) / 5;
        return s ** 3 * from[k] + 3 * s * s * t * lead + 3 * s * t * t * trail + t ** 3 * to[k];
      };
      points.push([at(0), at(1)]);
    }
  }
  return points;
}

export interface Crossing {
  readonly spot: Spot;
  /** The angle of the first line, in radians. */
  readonly turn: number;
}
export function crossings(way: readonly Spot[], water: readonly Spot[]): Crossing[] {
  const found: Crossing[] = [];
  for (let i = 1; i < way.length; i++)
    for (let k = 1; k < water.length; k++) {
      const [ax, ay] = way[i - 1];
      const [bx, by] = way[i];
      const [cx, cy] = water[k - 1];
      const [dx, dy] = water[k];
      // Zero for parallel pieces; the divisions then give NaN or an infinity, which fails the test
      // below.
      const slant = (bx - ax) * (dy - cy) - (by - ay) * (dx - cx);
      const along = ((cx - ax) * (dy - cy) - (cy - ay) * (dx - cx)) / slant;
      const across = ((cx - ax) * (by - ay) - (cy - ay) * (bx - ax)) / slant;
      // Leaving out 1 keeps a meeting at a joint from counting for both pieces. A way from 0, 0 to
      // 10, 0 and water from 5, -5 to 5, 5 give 0.5 twice, hence the spot 5, 0.
      if (along >= 0 && along < 1 && across >= 0 && across < 1)
        found.push({ spot: [ax + along * (bx - ax), ay + along * (by - ay)], turn: Math.atan2(by - ay, bx - ax) });
    }
  return found;
}

/** Draws an arched bridge of planks. */
export function bridge(c: Ctx, { spot: [x, y], turn }: Crossing, length: number): void {
  const half = 15;
  const arch = 12;
  const cos = Math.cos(turn);
  const sin = Math.sin(turn);
  // `share` runs from 0 to 1 along the bridge, `side` is -1 or 1 across it. The arch lifts the
  // middle by 12 and the ends by nothing.
  const at = (share: number, side: number, height = 0): Spot => [
    x + (share - 0.5) * length * cos - side * half * sin,
    y + (share - 0.5) * length * sin + side * half * cos - arch * Math.sin(Math.PI * share) - height,
  ];
  const shares = Array.from({ length: 9 }, (_, i) => i / 8);
  const rail = (side: number, height: number): void => {
    for (const [colour, width] of [
      [INK, 9],
      ['#e0a860', 4],
    ] as const) {
      c.beginPath();
      for (const share of shares) c.lineTo(...at(share, side, height));
      c.strokeStyle = colour;
      c.lineWidth = width;
      c.stroke();
    }
  };
  ellipse(c, x, y + 10, length * 0.42, 12, { fill: '#12305050' });
  // Goes along one side and back along the other, so the outline doesn't cross itself.
  const deck = [...shares.map(share => at(share, -1)), ...shares.toReversed().map(share => at(share, 1))];
  polygon(c, deck.flat(), { fill: '#b87c40', line: INK, width: 6 });
  c.beginPath();
  for (const share of shares.slice(1, -1)) {
    c.moveTo(...at(share, -1));
    c.lineTo(...at(share, 1));
  }
  c.strokeStyle = '#7c4c24';
  c.lineWidth = 2.5;
  c.stroke();
  // The rail farther up the picture is painted first. Which side that is flips when the way runs
  // leftwards; a cosine of 0 counts as 1.
  const isBehind = Math.sign(cos) || 1;
  rail(-isBehind, 5);
  rail(isBehind, 5);
}

/** The colours of mountains: the light side, the dark side, and what lies on the summit. */
const rocks = {
  snow: ['#a4b4c8', '#6c7c9c', '#ffffff'],
  lava: ['#946c68', '#5c4450', '#ffa040'],
  sand: ['#e8b470', '#b87c4c', '#fcdc98'],
} as const;
export type Rock = keyof typeof rocks;

/** Draws a mountain whose foot is the spot. */
export function mountain(c: Ctx, rock: Rock, [x, y]: Spot, size: number): void {
  const [light, dark, summit] = rocks[rock];
  // The seed comes from the place, so a mountain keeps its shape whenever it is redrawn there.
  const random = chance(Math.round(x + 7 * y));
  const lean = 16 * random() - 8;
  c.save();
  c.translate(x, y);
  c.scale((random() < 0.5 ? -1 : 1) * size, size);
  ellipse(c, 0, 0, 74, 13, { fill: '#1c482c40' });
  const outline = [-70, 0, -48, -32, -36, -36, lean - 12, -92, lean, -100, lean + 10, -92, 30, -52, 42, -46, 70, 0];
  polygon(c, outline, { fill: light });
  // Shares the summit and right slope with the outline, `lean` included; changed points must match
  // in all shapes.
  polygon(c, [lean, -100, lean + 10, -92, 30, -52, 42, -46, 70, 0, 6, 0, 18, -22, 2, -40, 12, -62], { fill: dark });
  polygon(c, [lean, -100, lean - 12, -92, -23, -64, -12, -70, -4, -58, 6, -70, 14, -60, 24, -64, lean + 10, -92], { fill: summit });
  polygon(c, outline, { line: INK, width: 5 });
  c.restore();
}

export function compass(c: Ctx, x: number, y: number): void {
  c.save();
  c.translate(x, y);
  c.scale(0.85, 0.85);
  circle(c, 0, 0, 34, { fill: '#16335c90', line: '#f0dca4', width: 3 });
  // The short diagonal points come first, so the long ones cover their roots.
  for (const [tips, length, fill] of [
    [45, 24, '#8cb4d8'],
    [0, 44, '#f0dca4'],
  ] as const)
    for (let i = 0; i < 4; i++) {
      c.save();
      c.rotate(((tips + 90 * i) * Math.PI) / 180);
      polygon(c, [-8, -8, 0, -length, 0, 0], { fill });
      // Only the unturned long point, which points up, gets a red half.
      polygon(c, [8, -8, 0, -length, 0, 0], { fill: !tips && !i ? '#e04838' : '#b08c4c' });
      c.restore();
    }
  c.restore();
}
