import { director } from '../director';
import type { TiledRecord } from './tiledRecord';

/** What lies lower than this hides nobody. */
const TALL = 110;
/** Up to here somebody is looked for: his chest. */
const CHEST = 45;
/** The sides of a picture's box are mostly air. */
const SOLID = 0.8;
/** Opacity of what hides somebody. */
const CLEAR = 0.3;
/** Seconds from solid to gone. */
const FADE = 0.3;

/** Whoever must stay in sight is seen through what stands before him. */
export class Glass {
  /** Some are on their way from clear to solid, or back. */
  isChanging = false;
  private step = 0;
  private time = 0;
  private readonly watched: TiledRecord[] = [];

  look(seen: readonly TiledRecord[]): void {
    let count = 0;
    for (let i = 0; i < seen.length; i++) if (seen[i].isWatched) this.watched[count++] = seen[i];
    this.watched.length = count;
  }

  /** Before a drawing. */
  begin(): void {
    this.isChanging = false;
    this.step = (director.time - this.time) / FADE;
    this.time = director.time;
  }

  /** How much of it shows, from 0 to 1. */
  solidity(record: TiledRecord): number {
    if (!record.isCover || record.up < TALL) return 1;
    const goal = this.hidesSomebody(record) ? CLEAR : 1;
    if (record.solidity === goal) return goal;
    this.isChanging = true;
    record.solidity += Math.min(this.step, Math.max(-this.step, goal - record.solidity));
    return record.solidity;
  }

  private hidesSomebody({ x, y, left, right, up }: TiledRecord): boolean {
    for (let i = 0; i < this.watched.length; i++) {
      const one = this.watched[i];
      if (one.y > y && one.y + CHEST < y + up && one.x > x - left * SOLID && one.x < x + right * SOLID) return true;
    }
    return false;
  }
}
