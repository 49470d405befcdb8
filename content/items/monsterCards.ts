import type { WorldMonster } from '../world';

/** A card's item id is its monster's id, since the handbook finds both by one number. */
export const cardIDOf = (monster: WorldMonster) => monster.id;
