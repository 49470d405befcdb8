/** Identity of records that stand for no item of the player's. */
export const SpecialPID = { COST: -1, LOOT: -2 } as const;
