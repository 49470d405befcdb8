import type { Plain } from '#protocol/message';
import { pb } from '#protocol/pb';
import type { Player } from '../Player';
import { ensure } from '../refuse';

type Levels = readonly (readonly [free: readonly pb.Loot[], paid: readonly pb.Loot[]])[];

/** Progress on a reward ladder with a free and a paid track: `player.part(Climb, ScheduleID)`. Levels start at 1. */
export class Climb {
  isPay = false;
  free = 0;
  paid = 0;

  hasDue(reached: number): boolean {
    return this.free < reached || (this.isPay && this.paid < reached);
  }
  /** Gives all rewards that are due on both tracks. Refuses the request if there are none. */
  claim(player: Player, levels: Levels, reached: number): Plain<pb.Reward> {
    ensure(this.hasDue(reached), pb.ERR_CODE.ERR_CODE_ALREADY_CLAIMED);
    return player.give(this.take(levels, reached));
  }
  /** Marks all due rewards as claimed and returns them, without giving them to the player. */
  take(levels: Levels, reached: number): pb.Loot[] {
    const loots = levels.slice(this.free, reached).flatMap(([free]) => free);
    this.free = Math.max(this.free, reached);
    if (this.isPay) {
      loots.push(...levels.slice(this.paid, reached).flatMap(([, paid]) => paid));
      this.paid = Math.max(this.paid, reached);
    }
    return loots;
  }
}
