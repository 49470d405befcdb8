import { director } from '../director';
import type { SpriteFrame } from '../picture';
import type { TiledRecord } from './tiledRecord';

/** The least height of a picture that can hide a hero, in pixels. */
const MIN_HEIGHT = 110;
/** The height of a hero's chest, in pixels. A picture that covers it hides the hero. */
const CHEST_HEIGHT = 45;
/** The share of a picture's half width that can hide a hero. The sides are mostly air. */
const SOLID_WIDTH = 0.8;
/** The share of a picture's height that can hide a hero. The top is a ridge, sails or smoke. */
const SOLID_HEIGHT = 0.85;
/**
 * The most that both shares may add up to. Upper corners are mostly air, so a hero who stands high behind a picture is only hidden near its
 * middle.
 */
const MAX_SHARE_SUM = 1.35;
/** The opacity of a picture that hides a hero. */
const CLEAR_OPACITY = 0.3;
/** Seconds in which the opacity could change from 0 to 1. */
const FADE_SECONDS = 0.3;
/**
 * Pixels within a tile's picture over which it turns clear. Tiles have no state, so their opacity depends on the hero's place, not on time.
 */
const SOFT_EDGE = 24;
/** Pixels beyond a picture's edge at which the picture still covers a hero's shoulders. */
const SHOULDER_MARGIN = 12;
/** The farthest that a tile's picture reaches from the middle of its lower edge, in pixels. */
const TILE_REACH = 260;

/** The boxes of everything upright on a tile's picture: left, bottom, right and top, one after the other. */
const uprightBoxes = new WeakMap<SpriteFrame, readonly number[]>();

function uprightBoxesOf(frame: SpriteFrame): readonly number[] {
  let boxes = uprightBoxes.get(frame);
  if (boxes) return boxes;
  const upright = frame.quads?.().filter(({ ground, light, alpha = 1 }) => !ground && !light && alpha > 0.5) ?? [];
  boxes = upright.flatMap(({ corners: [x, y, , , acrossX, acrossY] }) => [
    Math.min(x, acrossX),
    Math.min(y, acrossY),
    Math.max(x, acrossX),
    Math.max(y, acrossY),
  ]);
  uprightBoxes.set(frame, boxes);
  return boxes;
}

/** Makes pictures see-through that stand before a watched record, such as a hero. */
export class CoverFader {
  /** Whether a picture is fading in or out. */
  isChanging = false;
  private step = 0;
  private time = 0;
  private readonly watched: TiledRecord[] = [];

  updateWatched(seen: readonly TiledRecord[]): void {
    let count = 0;
    for (let i = 0; i < seen.length; i++) if (seen[i].isWatched) this.watched[count++] = seen[i];
    this.watched.length = count;
  }

  /** Advances the fading. Called before the layer is drawn. */
  begin(): void {
    this.isChanging = false;
    this.step = (director.time - this.time) / FADE_SECONDS;
    this.time = director.time;
  }

  /** The opacity of a record, from 0 to 1. */
  opacityOf(record: TiledRecord): number {
    if (!record.isCover || record.up < MIN_HEIGHT) return 1;
    const targetOpacity = this.hidesSomebody(record) ? CLEAR_OPACITY : 1;
    if (record.opacity === targetOpacity) return targetOpacity;
    this.isChanging = true;
    record.opacity += Math.min(this.step, Math.max(-this.step, targetOpacity - record.opacity));
    return record.opacity;
  }

  /** The opacity of a tile's picture in a row. (x, y) is the middle of the picture's lower edge. */
  tileOpacity(frame: SpriteFrame, x: number, y: number, row: number): number {
    let depth = 0;
    for (let i = 0; i < this.watched.length; i++) {
      const hero = this.watched[i];
      const atX = hero.x - x;
      const atY = hero.y + CHEST_HEIGHT - y;
      if (hero.row < 0 || hero.row >= row || Math.abs(atX) > TILE_REACH || atY > TILE_REACH) continue;
      const boxes = uprightBoxesOf(frame);
      for (let k = 0; k < boxes.length; k += 4)
        depth = Math.max(depth, Math.min(atX - boxes[k], boxes[k + 2] - atX, atY - boxes[k + 1], boxes[k + 3] - atY) + SHOULDER_MARGIN);
    }
    return 1 - (1 - CLEAR_OPACITY) * Math.min(1, depth / SOFT_EDGE);
  }

  private hidesSomebody({ x, y, left, right, up }: TiledRecord): boolean {
    for (let i = 0; i < this.watched.length; i++) {
      const hero = this.watched[i];
      if (hero.y <= y) continue;
      const aside = hero.x < x ? (x - hero.x) / left : (hero.x - x) / right;
      const height = (hero.y + CHEST_HEIGHT - y) / up;
      if (aside < SOLID_WIDTH && height < SOLID_HEIGHT && aside + height < MAX_SHARE_SUM) return true;
    }
    return false;
  }
}
