import type { WorldMonster } from '../world';

/** A card bears its monster's id: the handbook finds both by one number. */
export const cardOf = (monster: WorldMonster) => monster.id;
