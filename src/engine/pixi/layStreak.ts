import { premultiplied } from './colours';
import type { Quads } from './quads';
import { Spot } from './sheets';

const length = 64;
const breadth = 16;

/** The picture of a trail: bright at the left, gone at the right, and soft along its sides. */
const trail = new Spot('picture', length, breadth, c => {
  const along = c.createLinearGradient(0, 0, length, 0);
  along.addColorStop(0, '#ffffff50');
  along.addColorStop(1, '#ffffff00');
  c.fillStyle = along;
  for (let inset = 0; inset < breadth / 2; inset += 2) c.fillRect(0, inset, length, breadth - 2 * inset);
});

/** The share of its width that a trail has at its end. */
const endWidthRatio = 0.25;

/** Lays a trail through the points, with one quad between each two. */
export function layStreak(quads: Quads, points: Float32Array, count: number, width: number, rgb: number): void {
  const last = count - 1;
  quads.reset(Math.max(0, last), true, true);
  if (last < 1) return;
  const { corners } = quads;
  const colour = premultiplied(rgb, 1);
  for (let i = 0; i <= last; i++) {
    const before = 2 * Math.max(0, i - 1);
    const after = 2 * Math.min(last, i + 1);
    const dx = points[after] - points[before];
    const dy = points[after + 1] - points[before + 1];
    const half = (width * (1 - ((1 - endWidthRatio) * i) / last)) / (2 * Math.sqrt(dx * dx + dy * dy) || 1);
    const x = points[2 * i];
    const y = points[2 * i + 1];
    if (i > 0) putEdge(corners, (i - 1) * 8 + 2, (i - 1) * 8 + 4, x, y, -dy * half, dx * half);
    if (i === last) return;
    putEdge(corners, i * 8, i * 8 + 6, x, y, -dy * half, dx * half);
    quads.spots[i] = trail;
    quads.colours![quads.count++] = colour;
    quads.part(i / last, 0, (i + 1) / last, 1);
  }
}

function putEdge(corners: Float32Array, upper: number, lower: number, x: number, y: number, outX: number, outY: number): void {
  corners[upper] = x + outX;
  corners[upper + 1] = y + outY;
  corners[lower] = x - outX;
  corners[lower + 1] = y - outY;
}
