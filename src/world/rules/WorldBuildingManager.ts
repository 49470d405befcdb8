import type { pb } from '#protocol/pb';

/** The levels of the world's buildings, by unit id. A building with a level is unlocked. */
export class WorldBuildingManager {
  private readonly levels = new Map<number, number>();

  onInitWithBuildingInfoList(info: pb.BuildInfo | null | undefined): void {
    for (const { UnitID, BuildingLevel } of info?.FunctionBuildingItemInfos ?? []) this.levels.set(UnitID, BuildingLevel);
  }
  getBuildingLevel(unitID: number): number | undefined {
    return this.levels.get(unitID);
  }
  isBuildingUnlock(unitID: number): boolean {
    return !!this.levels.get(unitID);
  }
  setBuildingLevel(unitID: number, level: number): void {
    if (unitID && level) this.levels.set(unitID, level);
  }
}
