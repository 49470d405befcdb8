import type { Points, Shape } from './shapes';

export interface Look {
  /** Width of the inner line. */
  line?: number;
  /** How deep the shade reaches. */
  shade?: number;
  /** How wide the lit edge is. */
  glint?: number;
}

/**
 * The strokes that figures are drawn with. Every shape gets the same light from the upper left, the same shade below and the same ink, so
 * that figures fit together. A drawing can be measured without a canvas.
 */
export interface Brush {
  /** A solid thing: outline, lit edge, body colour, shade. */
  fill(shape: Shape, colour: string, look?: Look): void;
  /** A mark on an existing shape. Marks have no outline and don't count for the drawing's size. */
  mark(shape: Shape, colour: string, alpha?: number): void;
  /** Marks that stay inside a shape. */
  inside(shape: Shape, draw: () => void): void;
  /** A line through the points. Three points make a curve unless the line is `straight`. */
  line(points: Points, colour: string, width: number, straight?: boolean): void;
  /** The shadow on the ground around a foot. */
  ground(x: number, y: number, radius: number): void;
  /** Light without ink, soft at the edge. */
  glow(x: number, y: number, radius: number, colour: string, alpha?: number): void;
  /** A thin circle of light. */
  ring(x: number, y: number, radius: number, colour: string, width: number): void;
  /**
   * Draws details that only a large picture has room for, such as fingers, seams and strands. They lie on shapes that are there already.
   */
  fine(draw: () => void): void;
  /** Enlarges the drawing's box for marks that have no shape below them. */
  reach(x: number, y: number, radius: number): void;
  /** Moves, turns (in degrees) and scales what `draw` draws. */
  at(x: number, y: number, turn: number, scale: number | readonly [number, number], draw: () => void): void;
}

export type Draw = (brush: Brush) => void;
