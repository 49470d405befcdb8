import { daemonID, daemons } from '#content/growth/daemons';
import { heroes } from '#content/world';
import type { Player } from '../Player';

/** Daemons worn by heroes, by hero id. Unworn ones are in the player's stock. */
export class WornDaemons {
  readonly byHero = new Map<number, number>();

  constructor({ isSettled }: Player) {
    if (isSettled) this.byHero.set(heroes.rogue.id, daemonID(daemons.duskBat, 3));
  }

  of(heroID: number): number {
    return this.byHero.get(heroID) ?? 0;
  }
  /** Sets the daemon that a hero wears; 0 removes it. */
  wear(heroID: number, id: number): void {
    if (id) this.byHero.set(heroID, id);
    else this.byHero.delete(heroID);
  }
}

/** The altar at which the player summons daemons. */
export class Altar {
  level = 1;
  /** Time (Unix seconds) at which the altar falls back to level 1. */
  endTime = 0;
  points: number;
  draws = 0;

  constructor({ isSettled }: Player) {
    this.points = isSettled ? 920 : 0;
  }
}
