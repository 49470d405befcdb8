import type { Ctx } from '#engine/picture';

/** Larger than any shape. */
const everywhere = 2000;

/** Paints what a shape leaves bare when it is moved by (x, y), under a clip to that shape: its lit edges and its dark ones. */
export function edgesOf(c: Ctx, path: Path2D): (x: number, y: number, colour: string) => void {
  const outside = new Path2D();
  outside.rect(-everywhere, -everywhere, 2 * everywhere, 2 * everywhere);
  outside.addPath(path);
  return (x, y, colour) => {
    c.fillStyle = colour;
    c.translate(x, y);
    c.fill(outside, 'evenodd');
    c.translate(-x, -y);
  };
}
