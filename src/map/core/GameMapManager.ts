import { Camera } from '#engine/canvas';
import type { Node } from '#engine/node';
import { Singleton } from '#framework/base/Singleton';
import { provide, services } from '#framework/services';
import type { WorldSynchronisation } from '#net/worldSync';
import type { pb } from '#protocol/pb';

declare module '#framework/services' {
  interface Services {
    GameMapManager: GameMapManager;
  }
}

/** The unit that carries the player's heroes. */
export interface TeamUnit {
  readonly node: Node;
  /** After so many milliseconds. */
  showPlaceName(delay: number): void;
}
export interface MapView {
  getHeroUnitList(): readonly object[];
  resume(): void;
  addNode(node: Node, isLower?: boolean): void;
  removeNode(node: Node): void;
  addLabelUnit(node: Node): void;
  removeLabelUnit(node: Node): void;
}
/** What other rooms ask of the map that is shown. */
export interface MapManager {
  readonly MapID: number;
  readonly MapType: pb.MAP_TYPE;
  readonly MapView: MapView;
  readonly GameMapCanvas: Node;
  getTeamUnit(): TeamUnit | null;
  /** Decides anew which building offers its button to the heroes. */
  triggerFunctionUnitButton(): void;
  /** Shows a place, then comes back. */
  cameraMoveToLocalPos(position: { x: number; y: number }, areaID: number, done?: () => void): void;
}
export interface WorldMapManager extends MapManager {
  load(): Promise<void>;
  getWorldSyncManager(): WorldSynchronisation;
  isFunctionUnlock(type: pb.FUNCTION_UNIT_TYPE, unitID?: number): boolean;
  getTileObjectByName(name: string): { areaID?: number } | undefined;
  getTileObjectPosByName(name: string): { x: number; y: number } | undefined;
  isBuildingUnlock(unitID: number): boolean;
  isBuildingTypeUnlock(type: pb.FUNCTION_BUILDING_TYPE): boolean;
}
/** Where maps are shown. */
export interface MapStage {
  readonly ground: Node;
  readonly camera: Camera;
}

let makeWorldMap: ((stage: MapStage, info: pb.UserGameInfo) => WorldMapManager) | undefined;
/** The world map's room stands later, and enters itself here when it is loaded. */
export function registerWorldMap(make: NonNullable<typeof makeWorldMap>): void {
  makeWorldMap = make;
}

/** Stand-in until there are maps to switch between: the world map is shown all the time. */
export class GameMapManager extends Singleton<GameMapManager>() {
  CurMapManager: MapManager | null = null;
  WorldMapManager: WorldMapManager | null = null;
  private stage: MapStage | null = null;

  get CurMapView(): MapView | null {
    return this.CurMapManager?.MapView ?? null;
  }

  /** `root` holds the canvas and the camera of all maps. */
  async onLoginSuccess(info: pb.UserGameInfo, root: Node): Promise<void> {
    services.UnitConfigManager.onInitUnitConfig();
    const scene = root.find('GameScene')!;
    const camera = scene.find('GameMapCamera')!.getComponent(Camera)!;
    this.stage = { ground: scene.find('GameMapCanvas/MapGround')!, camera };
    this.WorldMapManager = makeWorldMap?.(this.stage, info) ?? null;
  }
  async onInitGame(): Promise<void> {
    await this.WorldMapManager?.load();
    this.CurMapManager = this.WorldMapManager;
  }

  checkCurrentMapType(type: pb.MAP_TYPE): boolean {
    return this.CurMapManager?.MapType === type;
  }
  getMapCamera(): Camera | null {
    return this.stage?.camera ?? null;
  }
  getCurTeamUnit(): object | null {
    return this.CurMapManager?.getTeamUnit() ?? null;
  }
  isMapPaused(): boolean {
    return false;
  }
  pauseMapView(): void {}
  resumeMapView(): void {}
}
provide('GameMapManager', () => GameMapManager.Instance);
