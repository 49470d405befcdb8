import { Utility } from '#framework/util/Utility';
import type { BasePlaceData } from '#map/areas/BasePlaceData';
import type { BaseUnit } from '#map/contracts';
import type { MapObject } from '#map/tiles/MapObject';
import { pb } from '#protocol/pb';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import { FunctionChestModule } from './functionChests/FunctionChestModule';
import { FunctionChestUnit } from './functionChests/FunctionChestUnit';
import type { WorldMapManager } from './WorldMapManager';
import type { WorldMapView } from './WorldMapView';

const { FUNCTION_UNIT_TYPE_CHEST } = pb.FUNCTION_UNIT_TYPE;
/** Milliseconds after which the arrow appears again. */
const ARROW_INTERVAL = 8000;
/** Seconds before the hint, and again between the hint and the arrow. */
const HINT_DELAY = 2;

/** Places the daily chests on the map, and shows the player the way to them. Each view of a world map has its own. */
export class ChestGuide {
  /** Chests by the unit id of the monster that dropped them, one for each. */
  readonly monsterChests = new Map<number, BaseUnit>();
  /** Ids of the chests for which a hint has been shown. */
  readonly hinted = new Set<number>();
  /** The chests of places, by chest id. */
  private readonly areaChests = new Map<number, BaseUnit>();
  /** Areas with free points for a chest that weren't loaded when it was placed. */
  private readonly areasToRetry = new Set<number>();
  private nearest: BaseUnit | undefined;
  private check: Promise<void> | null = null;
  private arrowTimer: ReturnType<typeof setInterval> | undefined;
  private readonly map: WorldMapManager;
  private readonly view: WorldMapView;
  private readonly pointsByPlace: ReadonlyMap<number, readonly MapObject[]>;

  constructor(map: WorldMapManager, view: WorldMapView, pointsByPlace: ReadonlyMap<number, readonly MapObject[]>) {
    this.map = map;
    this.view = view;
    this.pointsByPlace = pointsByPlace;
  }

  private get hasChestHere(): boolean {
    return this.view.isValid && FunctionChestModule.Instance.hasAreaChest(this.map.MapID, this.map.MapPlaceID);
  }

  async onPlaceChanged(place: BasePlaceData | undefined): Promise<void> {
    if (place?.isSafePlace()) {
      this.hideArrow();
      this.nearest = undefined;
    }
    if (!this.hasChestHere) await FunctionChestModule.Instance.requestAreaChest(this.map.MapID, this.map.MapPlaceID);
    if (!this.hasChestHere) return;
    while (this.check) await this.check;
    this.hideArrow();
    await this.tryShowChest();
  }
  onAreaEntered(areaID: number): void {
    if (this.areasToRetry.has(areaID) && this.hasChestHere) void this.tryShowChest();
  }
  async tryShowChest(): Promise<void> {
    if (this.arrowTimer || this.check || !this.view.isValid) return;
    this.check = this.placeAndPoint().finally(() => {
      this.check = null;
    });
    await this.check;
  }

  private async placeAndPoint(): Promise<void> {
    this.placeChest();
    if (!this.areaChests.size || !(await this.pause())) return;
    this.findNearest();
    const chestID = [...this.areaChests].find(([, unit]) => unit === this.nearest)?.[0];
    if (!chestID) return;
    if (!this.hinted.has(chestID)) {
      this.hinted.add(chestID);
      void GameViewCtrl.Instance.showMapHintView();
      if (!(await this.pause())) return;
    }
    this.startArrow();
  }
  /** Waits `HINT_DELAY` seconds. Returns false if the map has been left by then. */
  private async pause(): Promise<boolean> {
    await Utility.waitSeconds(HINT_DELAY);
    return this.view.isValid;
  }

  private placeChest(): void {
    const { map, areasToRetry } = this;
    const module = FunctionChestModule.Instance;
    areasToRetry.clear();
    const chest = module.Data.mapAreaChestMap.get(map.MapID)?.get(map.MapPlaceID);
    if (!chest || chest.chestID <= 0 || this.areaChests.has(chest.chestID) || map.isChestExist(chest.chestID)) return;
    const points = this.pointsByPlace.get(map.MapPlaceID);
    if (!points) this.view.logger.warn('no chest point in area:', map.MapPlaceID);
    const free = points?.filter(({ pointID = '' }) => !module.isChestPointUsed(map.MapID, pointID)) ?? [];
    const loaded = free.filter(({ areaID }) => map.isAreaShowing(areaID));
    if (!loaded.length) {
      for (const { areaID } of free) areasToRetry.add(areaID);
      return;
    }
    const point = loaded[Utility.rand(0, loaded.length - 1)];
    map.addFunctionChestUnit(chest.chestID, { ...point, unitID: chest.unitID, unitType: FUNCTION_UNIT_TYPE_CHEST });
    module.addUsedChestPointID(map.MapID, point.pointID ?? '');
  }

  // --- chests on the map

  track(unit: BaseUnit): void {
    if (!(unit instanceof FunctionChestUnit)) return;
    const [chestID, monsterID] = this.map.getChestAndMonsterIDByIndex(unit.IndexID);
    if (chestID > 0 && !this.areaChests.has(chestID)) {
      this.areaChests.set(chestID, unit);
      if (!this.check && !this.nearest) this.findNearest();
    } else if (monsterID > 0 && !this.monsterChests.has(monsterID)) this.monsterChests.set(monsterID, unit);
  }
  untrack(unit: BaseUnit): void {
    if (!(unit instanceof FunctionChestUnit)) return;
    for (const chests of [this.areaChests, this.monsterChests]) for (const [id, chest] of chests) if (chest === unit) chests.delete(id);
    if (unit !== this.nearest) return;
    this.hideArrow();
    this.nearest = undefined;
  }
  /** Sets `nearest` to the nearest chest in the team's place. */
  private findNearest(): void {
    const { map, view } = this;
    const team = view.getTeamUnitPos();
    let least = Number.POSITIVE_INFINITY;
    this.nearest = undefined;
    for (const chest of this.areaChests.values()) {
      const at = map.getChestPosByIndex(chest.IndexID);
      if (!at || !team) continue;
      const { x, y } = view.tilePosFromLocalPos(at);
      const distance = Math.hypot(at.x - team.x, at.y - team.y);
      if (distance >= least || view.getMapPlaceIDWithTilePos(x, y) !== map.MapPlaceID) continue;
      least = distance;
      this.nearest = chest;
    }
    if (!this.nearest) view.logger.info("can't find nearest chest!");
  }

  // --- the arrow

  /** Shows the arrow while the nearest chest is off screen. */
  update(): void {
    if (!this.nearest || this.check) return;
    const isSeen = this.nearest.isInScreen();
    if (isSeen && this.arrowTimer) this.hideArrow();
    else if (!isSeen && !this.arrowTimer) this.startArrow();
  }
  private startArrow(): void {
    this.hideArrow();
    if (!this.nearest) return;
    this.arrowTimer = setInterval(() => this.showArrow(), ARROW_INTERVAL);
    this.showArrow();
  }
  private showArrow(): void {
    const angle = this.view.angleTo(this.nearest && this.map.getChestPosByIndex(this.nearest.IndexID));
    if (angle === undefined) this.view.logger.warn('find wrong chest id:', this.nearest?.IndexID);
    else this.map.MapElementView?.showChestArrow(angle);
  }
  hideArrow(): void {
    clearInterval(this.arrowTimer);
    this.arrowTimer = undefined;
    if (this.map.MapElementView?.isValid) this.map.MapElementView.hideChestArrow();
  }
}
