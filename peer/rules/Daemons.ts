import { daemonID, daemons } from '#content/growth/daemons';
import { heroes } from '#content/world';
import type { Player } from '../Player';

/** What heroes wear. Daemons that nobody wears are counted like any item. */
export class WornDaemons {
  readonly byHero = new Map<number, number>();

  constructor({ isSettled }: Player) {
    if (isSettled) this.byHero.set(heroes.rogue.id, daemonID(daemons.duskBat, 3));
  }

  of(heroID: number): number {
    return this.byHero.get(heroID) ?? 0;
  }
  /** 0 takes it off. */
  put(heroID: number, id: number): void {
    if (id) this.byHero.set(heroID, id);
    else this.byHero.delete(heroID);
  }
}

/** The player's luck with eggs. */
export class Altar {
  level = 1;
  /** Of a level above the first. */
  endTime = 0;
  points: number;
  draws = 0;

  constructor({ isSettled }: Player) {
    this.points = isSettled ? 920 : 0;
  }
}
