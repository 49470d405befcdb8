import { blessings } from '#content/growth/blessings';
import type { Player } from '../Player';

/** The goddess's blessings that the player has activated. Blessing fragments are ordinary items. */
export class Blessings {
  /** Levels by blessing id. */
  readonly levels = new Map<number, number>();
  /** Id of the blessing that the goddess wears; 0 for none. */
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
