import { UnitConfigManager } from '#battle/units/core/UnitConfigManager';
import { BaseData } from '#framework/base/BaseData';
import type { ConfigRow } from '#framework/config/ConfigModule';
import { ResourceConst } from '#framework/lists/ResourceConst';
import { BaseFunctionManager } from '#map/areas/BaseFunctionManager';
import { entryOf } from '#map/lists';
import { BaseModule } from '#net/BaseModule';
import { pb } from '#protocol/pb';

const { FUNCTION_UNIT_TYPE_TELEPORTATION: TELEPORT, FUNCTION_UNIT_TYPE_TELEPORTATION_CIRCLE: CIRCLE } = pb.FUNCTION_UNIT_TYPE;

/** A teleport that the list offers. */
export class TeleportData extends BaseData {
  readonly MapID: number;
  readonly UnitID: number;
  /** The recommended power. */
  readonly PowerValue: number;
  readonly PlaceSetID: number;
  readonly BgSpritePath: string;
  Unlock = false;
  private isOpener = false;

  constructor({ MapID, UnitID, PowerValue, PlaceSetID }: ConfigRow<'FunctionTeleportation'>) {
    super();
    this.MapID = MapID;
    this.UnitID = UnitID;
    this.PowerValue = PowerValue;
    this.PlaceSetID = PlaceSetID;
    this.BgSpritePath = `${ResourceConst.TELEPORT_VIEW_PATH}${MapID}/fog_map_${String(UnitID).padStart(2, '0')}`;
  }

  /** Sets the teleport from which the list was opened. */
  setCurrentID(unitID: number, mapID: number): void {
    this.isOpener = unitID !== 0 && unitID === this.UnitID && mapID === this.MapID;
  }
  /** True for the teleport from which the list was opened. */
  isCurrent(): boolean {
    return this.isOpener;
  }
}

/** The teleports and circles of all world maps, with their state. */
export class TeleportModule extends BaseModule<TeleportModule>() {
  /** The teleports of all world maps, by map and unit id. */
  readonly teleportDataMap = new Map<number, ReadonlyMap<number, TeleportData>>();
  /** The unit ids of the unlocked circles, by map. */
  private readonly circles = new Map<number, Set<number>>();

  onLoginSuccess(): void {
    for (const [mapID, rows] of UnitConfigManager.Instance.functionTeleportMap)
      this.teleportDataMap.set(mapID, new Map([...rows].map(([unitID, row]) => [unitID, new TeleportData(row)])));
    void this.initFunctionInfos();
  }
  /** Fetches which teleports and circles are open. Teleports are never locked again. */
  async initFunctionInfos(): Promise<void> {
    const reply = await this.ask(new pb.GetExploreFunctionInfoReq({ FunctionUnitTypes: [TELEPORT, CIRCLE] }));
    if (!reply) return;
    this.circles.clear();
    for (const { CurrentMapID: mapID, FunctionUnitInfos: infos } of reply.WordInfos) {
      const openOf = (type: pb.FUNCTION_UNIT_TYPE) =>
        infos.flatMap(info => (info.FunctionType === type && BaseFunctionManager.convertFunctionUnitID(type, info.UnitIDGroups)) || []);
      // A map may come in several records.
      const circles = entryOf(this.circles, mapID, () => new Set());
      for (const unitID of openOf(CIRCLE)) circles.add(unitID);
      for (const unitID of openOf(TELEPORT)) {
        const teleport = this.teleportDataMap.get(mapID)?.get(unitID);
        if (teleport) teleport.Unlock = true;
      }
    }
  }
  isTeleportationCircleUnlock(mapID: number, unitID: number): boolean {
    return this.circles.get(mapID)?.has(unitID) ?? false;
  }
}
