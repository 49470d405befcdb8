import { BaseFunctionManager } from '#map/areas/BaseFunctionManager';
import { pb } from '#protocol/pb';
import { TeleportModule } from '../teleport/TeleportModule';

/**
 * The unlocked units of the current world map. Remembers those of earlier visits, in case the server doesn't reply when the team returns.
 */
export class WorldFunctionManager extends BaseFunctionManager {
  private readonly earlierVisits = new Map<number, typeof this.unlocked>();

  override setFunctionUnlock(type: pb.FUNCTION_UNIT_TYPE, unitID: number): void {
    super.setFunctionUnlock(type, unitID);
    if (type !== pb.FUNCTION_UNIT_TYPE.FUNCTION_UNIT_TYPE_TELEPORTATION) return;
    const teleport = TeleportModule.Instance.teleportDataMap.get(this.mapID)?.get(unitID);
    if (teleport) teleport.Unlock = true;
  }
  override clearFunctionData(): void {
    this.earlierVisits.set(this.mapID, this.unlocked);
    super.clearFunctionData();
  }
  recall(mapID: number): void {
    this.unlocked = this.earlierVisits.get(mapID) ?? new Map();
  }
}
