/** Where a rectangle lies on a sheet, in pixels. */
export interface Place {
  readonly x: number;
  readonly y: number;
  readonly width: number;
  readonly height: number;
}

interface Shelf {
  y: number;
  height: number;
  /** The number of rectangles on the shelf. */
  used: number;
  /** The free stretches, from left to right. */
  gaps: { from: number; to: number }[];
}

/** Rounds small heights up a little, so that shelves are shared and found again after a release. */
const shelfHeight = (height: number): number => {
  const step = height <= 64 ? 4 : height <= 256 ? 16 : 64;
  return Math.ceil(height / step) * step;
};

/** Allocates rectangles on a square sheet, and frees them again. Those of similar height share a shelf. */
export class Shelves {
  private readonly shelves: Shelf[];

  readonly size: number;

  constructor(size: number) {
    this.size = size;
    this.shelves = [{ y: 0, height: size, used: 0, gaps: [{ from: 0, to: size }] }];
  }

  get rows(): readonly { readonly y: number; readonly height: number }[] {
    return this.shelves;
  }
  /** Whether a shelf in use suits a rectangle of that height. Much lower ones would waste the shelf. */
  suits(shelf: number, height: number): boolean {
    return shelf >= height && shelf <= shelfHeight(height) * 1.3;
  }

  take(width: number, height: number): Place | null {
    const shelf = this.find(width, height) ?? this.open(height);
    const gap = shelf?.gaps.find(g => g.to - g.from >= width);
    if (!shelf || !gap) return null;
    const x = gap.from;
    gap.from += width;
    if (gap.from === gap.to) shelf.gaps.splice(shelf.gaps.indexOf(gap), 1);
    shelf.used++;
    return { x, y: shelf.y, width, height };
  }

  give({ x, y, width }: Place): void {
    const index = this.shelves.findIndex(s => s.y === y);
    const shelf = this.shelves[index];
    shelf.used--;
    if (shelf.used) {
      freeStretch(shelf.gaps, x, x + width);
      return;
    }
    shelf.gaps = [{ from: 0, to: this.size }];
    this.joinEmpty(index);
  }

  /** The lowest shelf in use that has room and isn't much too high. */
  private find(width: number, height: number): Shelf | undefined {
    let best: Shelf | undefined;
    for (const s of this.shelves) {
      if (!s.used || !this.suits(s.height, height) || (best && best.height <= s.height)) continue;
      if (s.gaps.some(g => g.to - g.from >= width)) best = s;
    }
    return best;
  }

  private open(height: number): Shelf | undefined {
    const index = this.shelves.findIndex(s => !s.used && s.height >= height);
    if (index < 0) return undefined;
    const shelf = this.shelves[index];
    const wanted = Math.min(shelf.height, shelfHeight(height));
    if (wanted < shelf.height) {
      const rest = { y: shelf.y + wanted, height: shelf.height - wanted, used: 0, gaps: [{ from: 0, to: this.size }] };
      this.shelves.splice(index + 1, 0, rest);
      shelf.height = wanted;
    }
    return shelf;
  }

  private joinEmpty(index: number): void {
    const below = this.shelves[index + 1];
    if (below && !below.used) {
      this.shelves[index].height += below.height;
      this.shelves.splice(index + 1, 1);
    }
    const above = this.shelves[index - 1];
    if (above && !above.used) {
      above.height += this.shelves[index].height;
      this.shelves.splice(index, 1);
    }
  }
}

function freeStretch(gaps: Shelf['gaps'], from: number, to: number): void {
  let i = gaps.findIndex(g => g.from >= to);
  if (i < 0) i = gaps.length;
  const before = gaps[i - 1];
  const after = gaps[i];
  if (before?.to === from) {
    before.to = to;
    if (after?.from !== to) return;
    before.to = after.to;
    gaps.splice(i, 1);
  } else if (after?.from === to) after.from = from;
  else gaps.splice(i, 0, { from, to });
}
