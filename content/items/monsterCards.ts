import type { WorldMonster } from '../world';

/** Item id of a monster's card: the mark of the kind, then the monster's id. */
export const cardOf = (monster: WorldMonster) => Number(`9${monster.id}`);
