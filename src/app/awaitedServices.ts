/**
 * Stand-ins for what the launch prepares in rooms that are still to be built, under their final names. Each goes when the real one comes;
 * the launch then imports that.
 */

/** Maps and battle units. */
export const BattlePoolMgr = { initPool(): void {} };
export const GameMapSyncPoolMgr = { initPool(): void {} };
export const WorldPoolMgr = { initPool(): void {} };
export const BattleSettlement = { initWithConfig(): void {} };
