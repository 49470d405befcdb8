/*
 * Makes a 2D context on a new host canvas and fills the gaps that the engine would meet. Members
 * are added to the context object itself, and the last three only if the host has none. Without
 * `getTransform`, the context's transform methods are wrapped so that a matrix kept beside it
 * follows their calls.
 */
import type { CanvasContextMaker } from '#engine/host/canvasContext';
import { roundRect } from '../library';
import { host } from './host';
import { acceptPaths } from './paths';

type Context = CanvasRenderingContext2D;

/** Creates a canvas that accepts recorded paths, and adds methods that older contexts lack. */
export const createHostCanvas: CanvasContextMaker = (width, height) => {
  const canvas = host.createCanvas();
  canvas.width = width;
  canvas.height = height;
  // Some hosts accept only bytes as textures, so every painted canvas is also read.
  const c = canvas.getContext('2d', { willReadFrequently: true } as object) as Context;
  if (!c.canvas) Object.assign(c, { canvas });
  acceptPaths(c);
  // Recorded paths also call this on the context when they are traced.
  if (!c.roundRect) c.roundRect = roundRect;
  if (!c.getTransform) followTransform(c);
  return c;
};

type Matrix = readonly [a: number, b: number, c: number, d: number, e: number, f: number];

/**
 * Must run before the context is first transformed, since tracking starts from the identity
 * matrix.
 */
function followTransform(context: Context): void {
  let now: Matrix = [1, 0, 0, 1, 0, 0];
  const before: Matrix[] = [];
  // Multiplies on the right, so the newest change applies to points first. After `translate(10,
  // 0)` and `scale(2, 2)`, `now` is [2, 0, 0, 2, 10, 0], and x = 3 lands at 16.
  const add = ([a, b, c, d, e, f]: Matrix): void => {
    const [A, B, C, D, E, F] = now;
    now = [A * a + C * b, B * a + D * b, A * c + C * d, B * c + D * d, A * e + C * f + E, B * e + D * f + F];
  };
  const changes = {
    save: () => void before.push(now),
    // Without a matching `save`, the matrix stays as it is.
    restore: () => void (now = before.pop() ?? now),
    translate: (x: number, y: number) => add([1, 0, 0, 1, x, y]),
    scale: (x: number, y: number) => add([x, 0, 0, y, 0, 0]),
    rotate: (angle: number) => add([Math.cos(angle), Math.sin(angle), -Math.sin(angle), Math.cos(angle), 0, 0]),
    transform: (...matrix: Matrix) => add(matrix),
    setTransform: (...matrix: Matrix) => void (now = matrix),
  };
  for (const [name, follow] of Object.entries(changes) as [keyof typeof changes, (...args: number[]) => void][]) {
    const own = context[name] as (...args: number[]) => void;
    Object.assign(context, {
      [name](...args: number[]) {
        own.apply(context, args);
        follow(...args);
      },
    });
  }
  context.getTransform = () => {
    const [a, b, c, d, e, f] = now;
    return { a, b, c, d, e, f } as DOMMatrix;
  };
}
