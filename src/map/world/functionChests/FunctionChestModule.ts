/*
 * Answers questions about chests from an empty table and fixed values: points count as unused, yet
 * the chests count as run out. Requests resolve without filling the table.
 */
import { provide } from '#framework/services';
import { BaseModule } from '#net/BaseModule';

declare module '#framework/services' {
  interface Services {
    FunctionChestModule: FunctionChestModule;
  }
}

/** Stand-in until chests stand on the world map: no place has one. */
export class FunctionChestModule extends BaseModule<FunctionChestModule>() {
  /** By map, then by place. */
  readonly Data = { mapAreaChestMap: new Map<number, Map<number, { chestID: number; unitID: number }>>() };

  hasAreaChest(mapID: number, placeID: number): boolean {
    // An unknown map gives false, just like a known map without this place.
    return this.Data.mapAreaChestMap.get(mapID)?.has(placeID) ?? false;
  }
  async requestAreaChest(_mapID: number, _placeID: number): Promise<void> {}
  isChestPointUsed(_mapID: number, _pointID: string): boolean {
    return false;
  }
  addUsedChestPointID(_mapID: number, _pointID: string): void {}
  isChestRunOut(): boolean {
    return true;
  }
}
provide('FunctionChestModule', () => FunctionChestModule.Instance);
