import { BaseFunctionManager } from '#map/areas/BaseFunctionManager';
import { pb } from '#protocol/pb';
import { TeleportModule } from '../teleport/TeleportModule';

/** Remembers what was open on each world map, for a return at which the server doesn't answer. */
export class WorldFunctionManager extends BaseFunctionManager {
  private readonly ofEarlierVisits = new Map<number, typeof this.unlocked>();

  override setFunctionUnlock(type: pb.FUNCTION_UNIT_TYPE, unitID: number): void {
    super.setFunctionUnlock(type, unitID);
    if (type !== pb.FUNCTION_UNIT_TYPE.FUNCTION_UNIT_TYPE_TELEPORTATION) return;
    const teleport = TeleportModule.Instance.teleportDataMap.get(this.mapID)?.get(unitID);
    if (teleport) teleport.Unlock = true;
  }
  override clearFunctionData(): void {
    this.ofEarlierVisits.set(this.mapID, this.unlocked);
    super.clearFunctionData();
  }
  recall(mapID: number): void {
    this.unlocked = this.ofEarlierVisits.get(mapID) ?? new Map();
  }
}
