import { GameNetService } from '#net/GameNetService';
import { pb } from '#protocol/pb';
import { addOnce, entryOf } from '../lists';
import { idsFrom } from '../MapConst';

const GROUP_SIZE = 32;

/** Which of a map's mists, teleports, fallen heroes and their like the player has opened. */
export class BaseFunctionManager {
  protected mapType: pb.MAP_TYPE = pb.MAP_TYPE.MAP_TYPE_INIT;
  protected mapID = 0;
  protected unlocked = new Map<pb.FUNCTION_UNIT_TYPE, number[]>();
  /** Requests that the server hasn't granted yet. It may have carried them out, so the same request is sent again and no new one. */
  private readonly pending = new Map<string, pb.ExploreFunctionUnitReq>();
  /** Keys of the requests that got no answer: their price may be paid already. */
  private readonly unheard = new Set<string>();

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
  /** Takes over what is unlocked of the types in the list. Other types keep what they have. */
  onInitWithFunctionInfoList(infos: readonly pb.FunctionUnitInfo[] | null | undefined): void {
    for (const { FunctionType, UnitIDGroups } of infos ?? []) {
      const ids = BaseFunctionManager.convertFunctionUnitID(FunctionType, UnitIDGroups);
      if (ids) this.unlocked.set(FunctionType, ids);
      else this.unlocked.delete(FunctionType);
    }
  }

  /** Without an id: whether any unit of the type is unlocked. */
  isFunctionUnlock(type: pb.FUNCTION_UNIT_TYPE, unitID?: number): boolean {
    const ids = this.unlocked.get(type);
    return !!ids && (unitID ? ids.includes(unitID) : ids.length > 0);
  }
  getFunctionData(type: pb.FUNCTION_UNIT_TYPE): readonly number[] | undefined {
    return this.unlocked.get(type);
  }
  setFunctionUnlock(type: pb.FUNCTION_UNIT_TYPE, unitID: number): void {
    addOnce(
      entryOf(this.unlocked, type, () => []),
      unitID,
    );
  }

  /** The map is part of the key, since another map uses the same ids. */
  private keyOf(type: pb.FUNCTION_UNIT_TYPE, unitID: number): string {
    return [this.mapType, this.mapID, type, unitID].join();
  }
  isUnlockUnheard(type: pb.FUNCTION_UNIT_TYPE, unitID: number): boolean {
    return this.unheard.has(this.keyOf(type, unitID));
  }
  /** Sends once. On success the caller takes the rewards and calls `setFunctionUnlock`. */
  async sendUnlockFunctionReq(type: pb.FUNCTION_UNIT_TYPE, unitID: number): Promise<pb.ExploreFunctionUnitRsp | null> {
    const key = this.keyOf(type, unitID);
    const { mapID: MapID, mapType: MapType } = this;
    const request = entryOf(this.pending, key, () => new pb.ExploreFunctionUnitReq({ FunctionType: type, UnitID: unitID, MapID, MapType }));
    const reply = await GameNetService.Instance.sendReq(request);
    if (reply) this.unheard.delete(key);
    else this.unheard.add(key);
    if (reply?.Head?.Code === 0 && this.pending.get(key) === request) this.pending.delete(key);
    return reply;
  }

  clearFunctionData(): void {
    this.unlocked = new Map();
  }
}
