import { UnitConfigManager } from '#battle/units/core/UnitConfigManager';
import { UnitStartPoint } from '#battle/units/core/UnitConst';
import type { Node, Point } from '#engine/node';
import { screen } from '#engine/screen';
import { AudioManager } from '#framework/audio/AudioManager';
import { EventManager } from '#framework/bus/EventManager';
import { GameTime } from '#framework/clock/GameTime';
import type { ConfigRow } from '#framework/config/ConfigModule';
import { AudioNames } from '#framework/lists/AudioNames';
import { EventEnum } from '#framework/lists/EventEnum';
import { MainConst } from '#framework/lists/MainConst';
import { services } from '#framework/services';
import type { BasePropData } from '#items/records/BasePropData';
import { type AreaRelationMap, WorldAreaRelationMap } from '#map/areas/AreaConst';
import type { BasePlaceData } from '#map/areas/BasePlaceData';
import type { AreaUnitConfig } from '#map/areas/BaseUnitSaveData';
import { BaseMapManager } from '#map/BaseMapManager';
import type { BaseUnit, BattleResult, GatherResult, HeroData, MaterialUnit, MonsterUnit } from '#map/contracts';
import { keepFightInSight } from '#map/keepFightInSight';
import { keepHeroesInSight } from '#map/keepHeroesInSight';
import { HOME_MAP } from '#map/MapConst';
import { mapLoopCall, stopMapTimer } from '#map/MapGameTime';
import { registerWorldMap } from '#map/mapModes';
import type { MapObject } from '#map/tiles/MapObject';
import { pb } from '#protocol/pb';
import { NOVICE_TASK_ID, QUAY_PLACE_ID } from '#tasks/core/NoviceConfig';
import { TaskCenterModule } from '#tasks/core/TaskCenterModule';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import { MapAreaInfoReqTimingType } from './areas/MapAreaInfoReqTimingType';
import { ServerUnits } from './areas/ServerUnits';
import { WorldAreaManager } from './areas/WorldAreaManager';
import { WorldConfigManager } from './areas/WorldConfigManager';
import { HeroBubbleManager } from './bubbles/HeroBubbleManager';
import { celebrate } from './celebrate';
import { FunctionChestUnit } from './functionChests/FunctionChestUnit';
import { addServerLoot } from './rules/addServerLoot';
import { WorldBuildingManager } from './rules/WorldBuildingManager';
import { WorldFunctionManager } from './rules/WorldFunctionManager';
import { WorldMapPrivilegeManager } from './rules/WorldMapPrivilegeManager';
import { WorldSoftCtrlManager } from './rules/WorldSoftCtrlManager';
import { type StruckDownRecords, WorldSyncManager } from './sync/WorldSyncManager';
import { TeleportModule } from './teleport/TeleportModule';
import { WorldMapView } from './WorldMapView';

/** Seconds of map time between two regular requests for the areas' units. */
const AREA_CHECK_INTERVAL = 60;
/** Map pixels from a hero's middle to the edge of the screen that must stay free: the width of a phone's menu plus the hero. */
const MENU_MARGIN = 150;
/** How far above the team the camera looks at the quay, as a share of the screen's height. The stick covers what lies below the team. */
const QUAY_CAMERA_RISE = { upright: 0.22, wide: 0.29 };
/** How far above the team the camera looks in the town, as a share of the screen's height. The shortcuts cover what lies below the team. */
const TOWN_CAMERA_RISE = { upright: 0.18, wide: 0.13 };
/** Monsters that haunt the village until its mist is cleared. */
export const VILLAGE_MONSTERS: readonly number[] = [
  MainConst.VILLAGE_MONSTER_1_UNITID,
  MainConst.VILLAGE_MONSTER_2_UNITID,
  MainConst.VILLAGE_MONSTER_3_UNITID,
];

/** For each hidden monster of the tutorial, its former position by index id. */
export type NovicePositions = Map<number, readonly [x: number, y: number]>;

/** The manager of all world maps. Created at login and reused; its view, units and areas exist only while a world map is shown. */
export class WorldMapManager extends BaseMapManager {
  /** The start point that was chosen last. */
  static Currentpoint = '';

  /** False on the way back from the guild's town, where the same music plays. */
  NeedChangeBGM = true;
  declare protected _mapView: WorldMapView | null;
  protected override readonly _areaManager: WorldAreaManager = new WorldAreaManager(this);
  protected override readonly _functionManager = new WorldFunctionManager();
  protected override readonly _syncManager = new WorldSyncManager();
  private readonly config = new WorldConfigManager();
  private readonly buildings = new WorldBuildingManager();
  private readonly limits = new WorldSoftCtrlManager();
  private readonly privileges = new WorldMapPrivilegeManager();
  private readonly serverUnits: ServerUnits = new ServerUnits(this, this._areaManager);
  private onShown: (() => void) | null = null;
  /** The map to which the stored start position belongs. */
  private leftMapID = 0;
  private areaTimer: number | null = null;

  override get MapView(): WorldMapView | null {
    return this._mapView;
  }
  getWorldSyncManager(): WorldSyncManager {
    return this._syncManager;
  }

  // --- state from the server

  onInitWorldInfo(info: pb.WorldInfo | null | undefined): void {
    this._mapID = info?.CurrentMapID || this._mapID || 1;
    this.onInitFunctionData(info?.FunctionUnitInfos);
  }
  /** Restores the unlocked units of the map from an earlier visit. Used in place of `onInitWorldInfo` if the server doesn't reply. */
  restoreWorldInfo(mapID: number): void {
    this._functionManager.recall(mapID);
  }
  onInitBuildingInfo(info: pb.BuildInfo | null | undefined): void {
    this.buildings.onInitWithBuildingInfoList(info);
  }
  onInitWorldSoftCtrl(info: pb.WorldSoftCtrlInfo | null | undefined): void {
    this.limits.onInitWithSoftCtrlInfo(info);
  }
  updateSoftCtrlInfo(info: pb.WorldSoftCtrlInfo | null | undefined): void {
    this.limits.updateSoftCtrlInfo(info);
  }
  onCompleteWorldSync(_ok: boolean, _records: StruckDownRecords): void {}

  // --- a visit

  getAreaRelationMap(): AreaRelationMap {
    return WorldAreaRelationMap;
  }
  /** Whether the village's mist is cleared. */
  get isVillageFree(): boolean {
    return this.isFunctionUnlock(pb.FUNCTION_UNIT_TYPE.FUNCTION_UNIT_TYPE_MISTY, MainConst.VILLAGE_MISTY_UNITID);
  }
  /** Moves the camera up when the team has just arrived at home, so that the town is visible. */
  override get cameraRise(): number {
    const { PlaceType } = this.getMapPlaceData(this.MapPlaceID) ?? {};
    const isOnQuay = this._mapID === HOME_MAP && this.MapPlaceID === QUAY_PLACE_ID;
    const isInTown = PlaceType === pb.MAP_PLACE_TYPE.MAP_PLACE_TYPE_VILLAGE || (isOnQuay && this.isVillageFree);
    if (!isInTown || !this._mapView?.hasJustArrived) return 0;
    const { upright, wide } = isOnQuay ? QUAY_CAMERA_RISE : TOWN_CAMERA_RISE;
    return ((screen.width < screen.height ? upright : wide) * screen.height) / this.GameMapCamera.ratioToUI;
  }
  getStartPoint(): string {
    if (this._startPoint) return this._startPoint;
    const hasVillage = services.MainTaskModule.getCurMainTaskID() !== NOVICE_TASK_ID && this.isVillageFree;
    WorldMapManager.Currentpoint =
      !hasVillage && services.NoviceModule.checkIsNovice() ? UnitStartPoint.NovicePoint : UnitStartPoint.VillageCenter;
    return WorldMapManager.Currentpoint;
  }
  override onInitData(mapID: number, startPoint?: string | null, teleportUnitID = 0, startPos?: Readonly<Point> | null): void {
    // The stored position is only valid on the map that the team left, and if no other start is given.
    if (mapID !== this.leftMapID || startPoint || teleportUnitID) this._startPos = null;
    super.onInitData(mapID, startPoint, teleportUnitID, startPos);
  }
  protected initMapComponent(node: Node): WorldMapView {
    return node.addComponent(WorldMapView);
  }
  protected override onCompleteInitMapView(): void {
    this.config.onInitWorldUnitConfig(this._mapID, this);
    this._syncManager.setMapManager(this);
  }
  protected override onInitEventListener(): void {
    super.onInitEventListener();
    this.listen(EventEnum.PRIVILEGE_CHANGE, this.tryExecuteUpdateHeroBuffPrivilege);
    this.listen(EventEnum.GATHER_SPECIAL_MATERIAL_DONE, this.onGaterSpecialMaterialDone);
  }
  protected override onCompleteLoadNewMap(): void {
    keepHeroesInSight(this, MENU_MARGIN);
    keepFightInSight(this, 4 / 3);
    this.tryExecuteHeroBuffPrivilege();
    this.tryReqMapAreaInfo(MapAreaInfoReqTimingType.LOAD_NEW_MAP);
    this.areaTimer = mapLoopCall(() => this.tryReqMapAreaInfo(MapAreaInfoReqTimingType.REGULAR_CHECK), AREA_CHECK_INTERVAL);
  }
  /** Sets a callback for the next time that a world map becomes visible. It is called once. */
  setCompletedShowCallback(callback: () => void): void {
    this.onShown = callback;
  }
  override async onCompleteShowMap(): Promise<void> {
    const { onShown } = this;
    this.onShown = null;
    onShown?.();
    void TeleportModule.Instance.initFunctionInfos();
  }
  override onStartPlaying(): void {
    if (this.NeedChangeBGM) void AudioManager.Instance.playMusicWithPath(AudioNames.SCENE_HOME_BGM);
    this.onMapPlaceChanged(this.getMapPlaceData(this.MapPlaceID));
    this._startPos = null;
    this._syncManager.requestDueLevel();
  }
  override onMapPlaceChanged(place: BasePlaceData | undefined): void {
    void this._mapView?.onMapPlaceChanged(place);
  }
  override unLoadMap(nextType: pb.MAP_TYPE): void {
    const team = nextType === pb.MAP_TYPE.MAP_TYPE_WORLD ? undefined : this.getTeamUnit()?.getBlockCenter();
    this._startPos = team ? { x: team.x, y: team.y } : null;
    this.leftMapID = this._mapID;
    this.areaTimer = stopMapTimer(this.areaTimer);
    super.unLoadMap(nextType);
  }
  protected override clearData(): void {
    super.clearData();
    this.config.clearUnitData();
  }

  // --- defeat

  override onTeamDefeated(): void {
    this._mapView?.pause();
    this.forceEndOperationTouch();
    void GameViewCtrl.Instance.showTeamDefeatView();
    services.TeamModule.reportTeamDefeat();
    EventManager.Instance.emit(EventEnum.BATTLE_TEAM_DEFEATED);
  }
  override teamDefeatBack(): void {
    this._mapView?.resume();
    this.onRespawnTeamUnit();
    const home = this.getStartPos();
    HeroBubbleManager.Instance.hideAllBubble();
    if (home) this.teleportToLocalPos(home.x, home.y, true, () => HeroBubbleManager.Instance.onTeamDefeatBack());
  }

  // --- rows

  getWorldMonsterUnitConfig(mapID: number, areaID: number): readonly AreaUnitConfig[] | undefined {
    const rows = this.config.getWorldMonsterUnitConfig(mapID, areaID);
    // Clearing the mist only removes the monsters from the current visit. They must not return at the next login.
    return this.isVillageFree ? rows?.filter(({ UnitID }) => !VILLAGE_MONSTERS.includes(UnitID)) : rows;
  }
  getWorldMaterialUnitConfig(mapID: number, areaID: number): readonly AreaUnitConfig[] | undefined {
    return this.config.getWorldMaterialUnitConfig(mapID, areaID);
  }
  override getMonsterAttrConfig(unitID: number): ConfigRow<'MonsterAttribute'> | undefined {
    return UnitConfigManager.Instance.getMonsterAttrConfig(unitID);
  }
  override getMaterialAttrConfig(unitID: number): ConfigRow<'MaterialAttribute'> | undefined {
    return UnitConfigManager.Instance.getMaterialAttrConfig(unitID);
  }
  override getInfoDisplayAttrConfig(type: pb.INFO_DISPLAY_UNIT_TYPE): ConfigRow<'InfoDisplayAttribute'> | undefined {
    return UnitConfigManager.Instance.getInfoDisplayAttrConfig(type);
  }
  override getFunctionAttrConfig(type: pb.FUNCTION_UNIT_TYPE, unitID: number): ConfigRow<'FunctionUnit'> | undefined {
    return UnitConfigManager.Instance.getFunctionAttrConfig(type, unitID, this._mapID);
  }

  // --- buildings

  getBuildingLevel(unitID: number): number | undefined {
    return this.buildings.getBuildingLevel(unitID);
  }
  override isBuildingUnlock(unitID: number): boolean {
    return this.buildings.isBuildingUnlock(unitID);
  }
  override setBuildingLevel(unitID: number, level: number): void {
    this.buildings.setBuildingLevel(unitID, level);
  }
  isBuildingTypeUnlock(type: pb.FUNCTION_BUILDING_TYPE): boolean {
    return this.isBuildingUnlock(UnitConfigManager.Instance.getFunctionBuildingConfigByType(type)?.UnitID ?? 0);
  }

  // --- privileges and limits

  override tryExecutePrivilegeBonus(prop: BasePropData): number {
    return this.privileges.getPrivilegeBonus(prop);
  }
  tryExecuteHeroBuffPrivilege(): void {
    this.privileges.tryExecuteHeroBuffPrivilege(this.getAllHeroUnitList());
  }
  tryExecuteUpdateHeroBuffPrivilege(types: readonly pb.PRIVILEGE_TYPE[]): void {
    if (types.includes(pb.PRIVILEGE_TYPE.PRIVILEGE_TYPE_WORLD_BUFF))
      this.privileges.tryExecuteUpdateHeroBuffPrivilege(this.getAllHeroUnitList());
  }
  override onHeroUnitEnterTeam(data: HeroData): void {
    super.onHeroUnitEnterTeam(data);
    const hero = this.getHeroUnit(data.UnitID);
    if (hero) this.privileges.tryExecuteUpdateHeroBuffPrivilege([hero]);
  }
  override getSoftCtrlPropAvailableCount(prop: BasePropData, wanted: number): number {
    return this.limits.getPropAvailableCount(prop, wanted);
  }
  override updateSoftCtrlPropAvailableCount(granted: number, prop: BasePropData): void {
    this.limits.updatePropAvailableCount(granted, prop);
  }

  // --- units and loot from the server

  tryReqMapAreaInfo(timing: MapAreaInfoReqTimingType): void {
    this._areaManager.tryReqMapAreaInfo(timing);
  }
  refreshRandomUnit(areaID: number): void {
    this.serverUnits.refreshRandomUnit(areaID);
  }
  tryRemoveExpiredRandomUnit(areaIDs: readonly number[]): void {
    this.serverUnits.tryRemoveExpiredRandomUnit(areaIDs);
  }
  refreshReviveTimerUnit(...timer: Parameters<ServerUnits['refreshReviveTimerUnit']>): void {
    this.serverUnits.refreshReviveTimerUnit(...timer);
  }
  onStruckDownUnit({ AreaID, UnitID, Category }: BaseUnit, count: number): void {
    this._areaManager.onStruckDownUnit(AreaID, UnitID, Category, count);
  }

  override checkMonsterRandomLoot({ IsStruckDown, TargetUnit: unit }: BattleResult): void {
    if (!IsStruckDown || !unit?.isMonster() || unit.isSummonMonster()) return;
    if (unit.isServerControlled()) this._areaManager.getAreaData(unit.AreaID)?.removeRandomUnitByIndex(unit.IndexID);
    this.takeServerLoot(unit, unit.Guid);
  }
  override checkMaterialRandomLoot({ IsStruckDown, TargetUnit: unit }: GatherResult): void {
    if (IsStruckDown && unit?.isMaterial()) this.takeServerLoot(unit, unit.guid);
  }
  private takeServerLoot(unit: MonsterUnit | MaterialUnit, guid: number): void {
    if (unit.isServerControlled()) {
      if (unit.isExpired()) return;
      this.serverUnits.markRemoved(unit.Category, unit.UnitID, guid);
    }
    // This kill hasn't been counted yet.
    const killIndex = this._syncManager.getStruckCount(unit) + 1;
    addServerLoot(unit, this._areaManager.getSrvCtrlUnitLootData(unit.Category, unit.UnitID, killIndex));
  }
  onGaterSpecialMaterialDone(indexID: number, areaID: number, unitID: number, guid: number): void {
    this.serverUnits.markRemoved(pb.UNIT_CATEGORY.UNIT_CATEGORY_MATERIAL, unitID, guid);
    this._areaManager.getAreaData(areaID)?.removeRandomUnitByIndex(indexID);
  }

  /** Handles the death of a monster: updates the tasks, and for a famous one lets the heroes cheer and starts the revive timer. */
  override onReceiveBattleResult(result: BattleResult): void {
    super.onReceiveBattleResult(result);
    const unit = result.TargetUnit;
    if (!result.IsStruckDown || !unit?.isMonster() || unit.isSummonMonster()) return;
    const row = unit.isChief() ? this.getMonsterAttrConfig(unit.UnitID) : undefined;
    const isFamous = !!row?.IsSrvRefresh && !!row.IsShowReviveTime;
    // The heroes must start to cheer first, since a feature that the kill unlocks waits for the end of it.
    if (isFamous) celebrate(this, unit.UnitID);
    // Only kills on world maps count for tasks, as on the server.
    TaskCenterModule.Instance.updateKillUnitTask(unit);
    if (!isFamous) return;
    const now = GameTime.getGameTime();
    const death = { AreaID: unit.AreaID, PointID: unit.AreaPointID, DeathTime: [now] };
    if (unit.isServerControlled()) this.tryReqMapAreaInfo(MapAreaInfoReqTimingType.KILL_RANDOM_BOSS);
    else this.refreshReviveTimerUnit(unit.UnitID, [death], now + unit.getRespawnCD(), false);
  }

  // --- chests

  /** Adds a chest at a point of the map. The point's `unitID` determines the kind of chest. */
  addFunctionChestUnit(chestID: number, point: MapObject): void {
    const record = this.serverUnits.areaOf(point.areaID)?.addFunctionChest(chestID, point);
    if (record) this.serverUnits.spawn(record, ['unit is null, chestID:', chestID, 'tmxObject:', point], popUp);
  }
  async addMonsterChestUnit(UnitID: number, monster: BaseUnit): Promise<BaseUnit | undefined> {
    const { AreaID } = monster;
    const { x, y } = monster.getRealPosition();
    const record = this.serverUnits.areaOf(AreaID)?.addMonsterChest(monster.UnitID, { UnitID, AreaID, AreaPointID: 0 }, x, y);
    return record && this.serverUnits.spawn(record, ['unit is null, unitID:', UnitID, 'monsterID:', monster.UnitID], popUp);
  }
  removeFunctionChestUnit(chest: BaseUnit): void {
    this._areaManager.getAreaData(chest.AreaID)?.removeFunctionChest(chest);
  }
  isChestExist(chestID: number): boolean {
    return this._areaManager.isChestExist(chestID);
  }
  /** Returns -1 for both if there is no such chest. */
  getChestAndMonsterIDByIndex(indexID: number): [chestID: number, monsterUnitID: number] {
    const record = this._areaManager.getUnitSavedDataByIndex(indexID);
    return [record?.ChestID ?? -1, record?.FormMonsterUnitID ?? -1];
  }
  getChestPosByIndex(indexID: number): Readonly<Point> | undefined {
    return this._areaManager.getUnitSavedDataByIndex(indexID)?.Pos;
  }

  // --- the tutorial's monsters

  onHideNoviceMonster(unitID: number, pointID: number, markCollision: boolean, positions: NovicePositions): void {
    if (markCollision) this.onUpdateNoviceMonsterCollision(unitID, pointID);
    for (const unit of this._mapView?.getMonsterUnitWithNoviceCfg(unitID, pointID) ?? []) {
      const { x, y } = unit.getRealPosition();
      positions.set(unit.IndexID, [x, y]);
      unit.setActive(false);
    }
  }
  onShowNoviceMonster(unitID: number, pointID: number, markCollision: boolean, positions: NovicePositions): void {
    for (const unit of this._mapView?.getMonsterUnitWithNoviceCfg(unitID, pointID) ?? []) {
      if (unit.isDeathState()) continue;
      this._mapView?.forceLoadUnit(unit);
      const at = positions.get(unit.IndexID);
      if (at) unit.setPosition(...at);
      unit.setActive(true);
      unit.startTransitionInAnimation();
    }
    if (markCollision) this.onUpdateNoviceMonsterCollision(unitID, pointID);
  }
  onUpdateNoviceMonsterCollision(unitID: number, pointID: number): void {
    for (const { Collision } of this._mapView?.getMonsterUnitWithNoviceCfg(unitID, pointID) ?? []) if (Collision) Collision.dirty = true;
  }
}
registerWorldMap(WorldMapManager);

function popUp(unit: BaseUnit): void {
  if (unit instanceof FunctionChestUnit) unit.playAppearAnimation();
}
