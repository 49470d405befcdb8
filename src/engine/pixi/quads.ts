import type { Spot } from './sheets';

/** A view's own quads, in drawing order. */
export class Quads {
  count = 0;
  /** x and y of each quad's corners: upper left, upper right, lower right, lower left; y up. */
  corners = new Float32Array(8);
  readonly spots: Spot[] = [];
  /** The corners' positions on the picture, right and down, from 0 to 1. If null, each quad shows its whole picture. */
  parts: Float32Array | null = null;
  /** The colours, premultiplied, as AABBGGRR; alpha 0 adds light. If null, all are white. */
  colours: Int32Array | null = null;
  /** The number of quads at the beginning that lie on the ground and take no flash. */
  ground = 0;
  /** True for one whole picture in an upright box. */
  isPlain = false;
  /**
   * How quads are moved to whole pixels: each for itself, as letters are, or all by their common edges, as the slices of a picture. Slices
   * run from the lower left to the upper right.
   */
  crisp: 'each' | 'together' | null = null;

  /** Makes room for new quads, which overwrite the old ones. */
  reset(count: number, withParts: boolean, withColours: boolean): void {
    if (this.corners.length < count * 8) this.corners = new Float32Array(count * 8);
    if (!withParts) this.parts = null;
    else if (!this.parts || this.parts.length < count * 8) this.parts = new Float32Array(count * 8);
    if (!withColours) this.colours = null;
    else if (!this.colours || this.colours.length < count) this.colours = new Int32Array(count);
    this.spots.length = 0;
    this.count = 0;
    this.ground = 0;
    this.crisp = null;
    this.isPlain = false;
  }

  /** Adds an upright picture, and returns its index. */
  box(spot: Spot, left: number, bottom: number, right: number, top: number): number {
    const i = this.count++;
    const c = this.corners;
    const at = i * 8;
    this.spots[i] = spot;
    c[at] = c[at + 6] = left;
    c[at + 1] = c[at + 3] = top;
    c[at + 2] = c[at + 4] = right;
    c[at + 5] = c[at + 7] = bottom;
    return i;
  }

  /** Shows only a part of the picture in the last box. */
  part(left: number, top: number, right: number, bottom: number): void {
    const p = this.parts!;
    const at = (this.count - 1) * 8;
    p[at] = p[at + 6] = left;
    p[at + 1] = p[at + 3] = top;
    p[at + 2] = p[at + 4] = right;
    p[at + 5] = p[at + 7] = bottom;
  }
}
