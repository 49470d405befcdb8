import { codeOf } from '#art/land/ground/outline';
import type { Point, Shape } from './shapes';

/** How many tiles beyond its zone a shape still counts. The limit keeps a large map quick to draw up. */
export const FAR = 12;

export interface Size {
  width: number;
  height: number;
}

/** The depth of a shape at every corner of every tile. */
export class Field {
  readonly size: Size;
  readonly depths: Float32Array;
  private readonly stride: number;

  constructor(size: Size) {
    this.size = size;
    this.stride = size.width + 1;
    this.depths = new Float32Array(this.stride * (size.height + 1)).fill(-FAR);
  }

  /** Fills a field. `index` is the corner's index, the same in every field of that size. */
  static of(size: Size, depthAt: (index: number, x: number, y: number) => number): Field {
    const field = new Field(size);
    for (let y = 0, index = 0; y <= size.height; y++)
      for (let x = 0; x <= size.width; x++, index++) field.depths[index] = depthAt(index, x, y);
    return field;
  }

  /** Adds shapes. Their coordinates start at `origin`, and they end at `extent`. */
  add(shapes: readonly Shape[] | undefined, [left, top]: Point, extent: Point, grow = 0): this {
    const right = Math.min(this.size.width, left + extent[0] + FAR / 2);
    const bottom = Math.min(this.size.height, top + extent[1] + FAR / 2);
    for (const shape of shapes ?? [])
      for (let y = Math.max(0, top - FAR / 2); y <= bottom; y++)
        for (let x = Math.max(0, left - FAR / 2); x <= right; x++) {
          const index = x + y * this.stride;
          this.depths[index] = Math.max(this.depths[index], shape(x - left, y - top) + grow);
        }
    return this;
  }

  /** The depth at any spot. Beyond the map, that of the nearest edge. */
  at(x: number, y: number): number {
    const { depths, stride, size } = this;
    const u = Math.max(0, Math.min(size.width - 0.001, x));
    const v = Math.max(0, Math.min(size.height - 0.001, y));
    const index = Math.floor(u) + Math.floor(v) * stride;
    const upper = depths[index] + (depths[index + 1] - depths[index]) * (u % 1);
    const lower = depths[index + stride] + (depths[index + stride + 1] - depths[index + stride]) * (u % 1);
    return upper + (lower - upper) * (v % 1);
  }

  /** The code of the part of a tile that the shape covers, or with `sign` -1 of the part that it leaves free. */
  code(x: number, y: number, sign = 1): string {
    const { depths, stride } = this;
    const index = x + y * stride;
    return codeOf(sign * depths[index], sign * depths[index + 1], sign * depths[index + stride + 1], sign * depths[index + stride]);
  }
}
