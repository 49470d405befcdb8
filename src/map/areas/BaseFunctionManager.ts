import { GameNetService } from '#net/GameNetService';
import { pb } from '#protocol/pb';
import { addOnce, entryOf } from '../lists';
import { idsFrom } from '../MapConst';

const GROUP_SIZE = 32;

/** Stores which function units of a map, such as mists and teleports, the player has unlocked. */
export class BaseFunctionManager {
  protected mapType: pb.MAP_TYPE = pb.MAP_TYPE.MAP_TYPE_INIT;
  protected mapID = 0;
  protected unlocked = new Map<pb.FUNCTION_UNIT_TYPE, number[]>();
  /** Requests without a successful reply. The server may have processed them, so a new attempt sends the same request again. */
  private readonly pending = new Map<string, pb.ExploreFunctionUnitReq>();
  /** Keys of requests without any reply. The player may already have paid for them. */
  private readonly unanswered = new Set<string>();

  /** Returns the ids of unlocked units, which the server sends as groups of 32 bits. */
  static convertFunctionUnitID(
    type: pb.FUNCTION_UNIT_TYPE | undefined,
    groups: readonly pb.FunctionUnitGroup[] | null | undefined,
  ): number[] | undefined {
    if (!type || !groups) return undefined;
    return groups.flatMap(({ GroupID, AllClear, UnitIDBit }) =>
      idsFrom(GROUP_SIZE * (GroupID - 1) + 1, GROUP_SIZE * GroupID).filter((_, bit) => AllClear || (UnitIDBit >>> bit) & 1),
    );
  }

  onInit(mapType: pb.MAP_TYPE, mapID: number): void {
    if (!(mapType > 0 && mapID > 0)) return;
    this.mapType = mapType;
    this.mapID = mapID;
  }
  /** Replaces the unlocked units of all types in the list. Other types stay unchanged. */
  onInitWithFunctionInfoList(infos: readonly pb.FunctionUnitInfo[] | null | undefined): void {
    for (const { FunctionType, UnitIDGroups } of infos ?? []) {
      const ids = BaseFunctionManager.convertFunctionUnitID(FunctionType, UnitIDGroups);
      if (ids) this.unlocked.set(FunctionType, ids);
      else this.unlocked.delete(FunctionType);
    }
  }

  /** True if the unit is unlocked. Without `unitID`, true if any unit of the type is. */
  isFunctionUnlock(type: pb.FUNCTION_UNIT_TYPE, unitID?: number): boolean {
    const ids = this.unlocked.get(type);
    return !!ids && (unitID ? ids.includes(unitID) : ids.length > 0);
  }
  /** Returns the ids of the unlocked units of a type. */
  getFunctionData(type: pb.FUNCTION_UNIT_TYPE): readonly number[] | undefined {
    return this.unlocked.get(type);
  }
  setFunctionUnlock(type: pb.FUNCTION_UNIT_TYPE, unitID: number): void {
    addOnce(
      entryOf(this.unlocked, type, () => []),
      unitID,
    );
  }

  /** Returns the key of a request. It includes the map, since unit ids are only unique within one. */
  private keyOf(type: pb.FUNCTION_UNIT_TYPE, unitID: number): string {
    return [this.mapType, this.mapID, type, unitID].join();
  }
  isUnlockUnanswered(type: pb.FUNCTION_UNIT_TYPE, unitID: number): boolean {
    return this.unanswered.has(this.keyOf(type, unitID));
  }
  /**
   * Requests the unlocking of a unit, without retries. After a successful reply the caller must take the rewards and call
   * `setFunctionUnlock`.
   */
  async sendUnlockFunctionReq(type: pb.FUNCTION_UNIT_TYPE, unitID: number): Promise<pb.ExploreFunctionUnitRsp | null> {
    const key = this.keyOf(type, unitID);
    const { mapID: MapID, mapType: MapType } = this;
    const request = entryOf(this.pending, key, () => new pb.ExploreFunctionUnitReq({ FunctionType: type, UnitID: unitID, MapID, MapType }));
    const reply = await GameNetService.Instance.sendReq(request);
    if (reply) this.unanswered.delete(key);
    else this.unanswered.add(key);
    if (reply?.Head?.Code === 0 && this.pending.get(key) === request) this.pending.delete(key);
    return reply;
  }

  clearFunctionData(): void {
    this.unlocked = new Map();
  }
}
