import { createCanvasContext } from '#engine/host/canvasContext';
import type { Ctx, Drawing, Quad } from '#engine/picture';
import { isOnCanvas } from '../brush/onCanvas';
import type { Box } from '../brush/ruler';

type Corner = readonly [x: number, y: number];

/** Paints a triangle out of a drawing so that its corners `from` lie on `to`. The corner with the right angle is the second. */
function paintTriangle(c: Ctx, quad: Quad, from: readonly [Corner, Corner, Corner], to: readonly [Corner, Corner, Corner]): void {
  const [[x0, y0], [x1, y1], [x2, y2]] = from;
  const [a, b, d] = to;
  // One leg of the triangle is level, the other upright.
  const [level, upright] =
    y0 === y1
      ? ([
          [a, x0 - x1],
          [d, y2 - y1],
        ] as const)
      : ([
          [d, x2 - x1],
          [a, y0 - y1],
        ] as const);
  const slope = ([point, length]: readonly [Corner, number]) => [(point[0] - b[0]) / length, (point[1] - b[1]) / length];
  c.save();
  c.transform(...(slope(level) as [number, number]), ...(slope(upright) as [number, number]), b[0], b[1]);
  c.translate(-x1, -y1);
  c.beginPath();
  // The clip is a little larger than the triangle, or seams would show.
  const [middleX, middleY] = [(x0 + x1 + x2) / 3, (y0 + y1 + y2) / 3];
  for (const [x, y] of from) c.lineTo(x + Math.sign(x - middleX), y + Math.sign(y - middleY));
  c.clip();
  quad.drawing.draw(c, quad.drawing.width, quad.drawing.height);
  c.restore();
}

function paintWhole(c: Ctx, { drawing, corners }: Quad): void {
  const [x, y, rightX, rightY, , , lowX, lowY] = corners;
  const { width, height } = drawing;
  c.transform((rightX - x) / width, (y - rightY) / width, (lowX - x) / height, (y - lowY) / height, x, -y);
  drawing.draw(c, width, height);
}

/** The number of uses from which a drawing is painted once and then copied, such as the strips of a bent neck or the trees of a wood. */
const minUsesForStamp = 8;
/**
 * Pixels of a copy for each pixel on the canvas. Copies don't align with the canvas's pixels, and would look blurred without extra detail.
 */
const stampDetail = 2;

function stampOf(drawing: Drawing, scale: number): Drawing {
  const [width, height] = [drawing.width, drawing.height].map(side => Math.max(1, Math.ceil(side * scale * stampDetail)));
  const c = createCanvasContext(width, height);
  c.scale(width / drawing.width, height / drawing.height);
  drawing.draw(c, drawing.width, drawing.height);
  return { ...drawing, draw: (on, wide, high) => on.drawImage(c.canvas, 0, 0, wide, high) };
}

function withStamps(c: Ctx, quads: readonly Quad[]): Quad[] {
  const uses = new Map<Drawing, Quad[]>();
  for (const quad of quads) uses.set(quad.drawing, [...(uses.get(quad.drawing) ?? []), quad]);
  const { a, b } = c.getTransform();
  const stamps = new Map<Drawing, Drawing>();
  for (const [drawing, all] of uses) {
    if (all.length < minUsesForStamp || drawing.bleed) continue;
    const widest = Math.max(...all.map(({ corners: [x, y, rightX, rightY] }) => Math.hypot(rightX - x, rightY - y)));
    stamps.set(drawing, stampOf(drawing, (Math.hypot(a, b) * widest) / drawing.width));
  }
  return quads.map(quad => ({ ...quad, drawing: stamps.get(quad.drawing) ?? quad.drawing }));
}

/** Paints quads straight onto a canvas, for pictures that don't move. The canvas's origin is the sprite's, y grows downwards. */
export function paintQuads(c: Ctx, quads: readonly Quad[]): void {
  const matrix = c.getTransform();
  for (const quad of withStamps(c, quads)) {
    const { drawing, corners, cut, alpha = 1, light } = quad;
    const box = boxOf(quad);
    if (!isOnCanvas(c, box, 2 + ((drawing.bleed ?? 0) * (box.right - box.left)) / drawing.width, matrix)) continue;
    c.save();
    c.globalAlpha = alpha;
    if (light) c.globalCompositeOperation = 'lighter';
    if (cut) {
      const [left, top, right, bottom] = [cut[0] * drawing.width, cut[1] * drawing.height, cut[2] * drawing.width, cut[3] * drawing.height];
      const [upperLeft, upperRight, lowerRight, lowerLeft] = [0, 2, 4, 6].map((at): Corner => [corners[at], -corners[at + 1]]);
      paintTriangle(
        c,
        quad,
        [
          [left, top],
          [right, top],
          [right, bottom],
        ],
        [upperLeft, upperRight, lowerRight],
      );
      paintTriangle(
        c,
        quad,
        [
          [left, top],
          [left, bottom],
          [right, bottom],
        ],
        [upperLeft, lowerLeft, lowerRight],
      );
    } else paintWhole(c, quad);
    c.restore();
  }
}

/** The quads of solid things. Light fades, and has no edge to measure. */
export const solid = (quads: readonly Quad[]): readonly Quad[] => quads.filter(({ light }) => !light);

/** The box around quads, y down. */
export function boundsOf(quads: readonly Quad[]): Box {
  const boxes = quads.map(boxOf);
  return {
    left: Math.min(...boxes.map(({ left }) => left)),
    top: Math.min(...boxes.map(({ top }) => top)),
    right: Math.max(...boxes.map(({ right }) => right)),
    bottom: Math.max(...boxes.map(({ bottom }) => bottom)),
  };
}
const boxOf = ({ corners: [x0, y0, x1, y1, x2, y2, x3, y3] }: Quad): Box => ({
  left: Math.min(x0, x1, x2, x3),
  top: -Math.max(y0, y1, y2, y3),
  right: Math.max(x0, x1, x2, x3),
  bottom: -Math.min(y0, y1, y2, y3),
});
