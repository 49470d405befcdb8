import type { Ctx } from '#engine/picture';

/** Half the side of a square that is larger than any shape. */
const everywhere = 2000;

/**
 * Returns a function that paints one edge of a shape: the part that the shape no longer covers when it is moved by (x, y). The canvas must
 * be clipped to the shape.
 */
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
