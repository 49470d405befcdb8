import { daemonID, daemons } from '#content/growth/daemons';
import { heroes } from '#content/world';
import type { Player } from '../Player';

/** The daemons that heroes wear. Those that nobody wears are counted like any item. */
export class WornDaemons {
  readonly byHero = new Map<number, number>();

  constructor({ isSettled }: Player) {
    if (isSettled) this.byHero.set(heroes.rogue.id, daemonID(daemons.duskBat, 3));
  }

  of(heroID: number): number {
    return this.byHero.get(heroID) ?? 0;
  }
  /** Gives the hero a daemon; 0 takes it off. */
  put(heroID: number, id: number): void {
    if (id) this.byHero.set(heroID, id);
    else this.byHero.delete(heroID);
  }
}

/** The altar at which the player summons daemons. */
export class Altar {
  level = 1;
  /** When a level above the first is lost again, in seconds. */
  endTime = 0;
  points: number;
  draws = 0;

  constructor({ isSettled }: Player) {
    this.points = isSettled ? 920 : 0;
  }
}
