import { blessings } from '#content/growth/blessings';
import type { Player } from '../Player';

/** The goddess's blessings that the player has activated. Their fragments are counted like any item. */
export class Blessings {
  /** Levels by the blessing's id. */
  readonly levels = new Map<number, number>();
  /** The blessing that the goddess bears, or 0. */
  borne = 0;
  summons = 0;

  constructor({ isSettled }: Player) {
    if (!isSettled) return;
    this.levels.set(blessings.dew.id, 4).set(blessings.hearth.id, 2).set(blessings.lantern.id, 2);
    this.borne = blessings.lantern.id;
  }

  levelOf(id: number): number {
    return this.levels.get(id) ?? 0;
  }
}
