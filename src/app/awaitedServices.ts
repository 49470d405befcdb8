/**
 * Stand-ins for what the launch prepares in rooms that are still to be built, under their final names. Each goes when the real one comes;
 * the launch then imports that.
 */

/** Maps and battle units. */
export const MapGameTime = { init(): void {} };
export const UnitPoolManager = { async createCacheNode(): Promise<void> {} };
export const unitTables = { async initUnitPrefabConst(): Promise<void> {}, async initUnitAnimationConst(): Promise<void> {} };
export const unitAnimations = { async AnimRecordInit(): Promise<void> {} };
export const BattlePoolMgr = { initPool(): void {} };
export const GameMapSyncPoolMgr = { initPool(): void {} };
export const WorldPoolMgr = { initPool(): void {} };
export const BattleSettlement = { initWithConfig(): void {} };
