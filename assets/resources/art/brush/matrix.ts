/** Where the axes and the origin go: a, b, c, d, e, f as on a canvas. */
export type Matrix = readonly [a: number, b: number, c: number, d: number, e: number, f: number];

export const identity: Matrix = [1, 0, 0, 1, 0, 0];

/** The matrix of something that is moved, turned (in degrees) and scaled within `parent`. */
export function within([a, b, c, d, e, f]: Matrix, x: number, y: number, turn: number, scaleX: number, scaleY: number): Matrix {
  const angle = (turn * Math.PI) / 180;
  const [sin, cos] = [Math.sin(angle), Math.cos(angle)];
  return [
    (a * cos + c * sin) * scaleX,
    (b * cos + d * sin) * scaleX,
    (c * cos - a * sin) * scaleY,
    (d * cos - b * sin) * scaleY,
    a * x + c * y + e,
    b * x + d * y + f,
  ];
}

export const apply = (m: Matrix, x: number, y: number) => [m[0] * x + m[2] * y + m[4], m[1] * x + m[3] * y + m[5]] as const;
