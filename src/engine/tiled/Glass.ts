import { director } from '../director';
import type { SpriteFrame } from '../picture';
import type { TiledRecord } from './tiledRecord';

/** The height from which something can hide somebody. */
const TALL = 110;
/** The height of somebody's chest, up to which he has to be visible. */
const CHEST = 45;
/** The share of a picture's half width that hides somebody: its sides are mostly air. */
const SOLID = 0.8;
/** The share of its height that does: its top is a ridge, sails or smoke. */
const RIDGE = 0.85;
/**
 * The most that both shares may be together. Upper corners are mostly air, too: the higher somebody stands behind a picture, the nearer to
 * its middle he has to be to be hidden.
 */
const CORNER = 1.35;
/** The opacity of what hides somebody. */
const CLEAR = 0.3;
/** Seconds from solid to clear. */
const FADE = 0.3;
/** Pixels within a tile's picture over which it turns clear. Tiles have no memory, so their opacity follows the place and not the time. */
const SOFT = 24;
/** Pixels beyond a picture's edge at which it still covers somebody's shoulders. */
const SHOULDERS = 12;
/** The farthest that a tile's picture reaches from the middle of its lower edge, in pixels. */
const TILE_REACH = 260;

/** The boxes of all that stands on a tile: left, bottom, right and top, one after the other. */
const standing = new WeakMap<SpriteFrame, readonly number[]>();

function standingOn(frame: SpriteFrame): readonly number[] {
  let boxes = standing.get(frame);
  if (boxes) return boxes;
  const upright = frame.quads?.().filter(({ ground, light, alpha = 1 }) => !ground && !light && alpha > 0.5) ?? [];
  boxes = upright.flatMap(({ corners: [x, y, , , acrossX, acrossY] }) => [
    Math.min(x, acrossX),
    Math.min(y, acrossY),
    Math.max(x, acrossX),
    Math.max(y, acrossY),
  ]);
  standing.set(frame, boxes);
  return boxes;
}

/** Makes things see-through that stand before somebody who must stay in sight. */
export class Glass {
  /** Whether something is on its way from clear to solid, or back. */
  isChanging = false;
  private step = 0;
  private time = 0;
  private readonly watched: TiledRecord[] = [];

  look(seen: readonly TiledRecord[]): void {
    let count = 0;
    for (let i = 0; i < seen.length; i++) if (seen[i].isWatched) this.watched[count++] = seen[i];
    this.watched.length = count;
  }

  /** Called before the layer is drawn. */
  begin(): void {
    this.isChanging = false;
    this.step = (director.time - this.time) / FADE;
    this.time = director.time;
  }

  /** The opacity of a record, from 0 to 1. */
  solidity(record: TiledRecord): number {
    if (!record.isCover || record.up < TALL) return 1;
    const goal = this.hidesSomebody(record) ? CLEAR : 1;
    if (record.solidity === goal) return goal;
    this.isChanging = true;
    record.solidity += Math.min(this.step, Math.max(-this.step, goal - record.solidity));
    return record.solidity;
  }

  /** The opacity of what stands on a tile of a row; x and y are the middle of its lower edge. */
  tileSolidity(frame: SpriteFrame, x: number, y: number, row: number): number {
    let depth = 0;
    for (let i = 0; i < this.watched.length; i++) {
      const one = this.watched[i];
      const atX = one.x - x;
      const atY = one.y + CHEST - y;
      if (one.row < 0 || one.row >= row || Math.abs(atX) > TILE_REACH || atY > TILE_REACH) continue;
      const boxes = standingOn(frame);
      for (let k = 0; k < boxes.length; k += 4)
        depth = Math.max(depth, Math.min(atX - boxes[k], boxes[k + 2] - atX, atY - boxes[k + 1], boxes[k + 3] - atY) + SHOULDERS);
    }
    return 1 - (1 - CLEAR) * Math.min(1, depth / SOFT);
  }

  private hidesSomebody({ x, y, left, right, up }: TiledRecord): boolean {
    for (let i = 0; i < this.watched.length; i++) {
      const one = this.watched[i];
      if (one.y <= y) continue;
      const aside = one.x < x ? (x - one.x) / left : (one.x - x) / right;
      const height = (one.y + CHEST - y) / up;
      if (aside < SOLID && height < RIDGE && aside + height < CORNER) return true;
    }
    return false;
  }
}
