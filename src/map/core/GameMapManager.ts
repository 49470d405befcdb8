import type { Camera } from '../../engine/canvas';
import { Singleton } from '../../framework/base/Singleton';
import { provide } from '../../framework/services';
import type { pb } from '../../protocol/pb';

declare module '../../framework/services' {
  interface Services {
    GameMapManager: GameMapManager;
  }
}

/** What other rooms ask of the map that is shown. */
export interface MapManager {
  readonly MapID: number;
  readonly MapType: pb.MAP_TYPE;
  /** Shows a place, then comes back. */
  cameraMoveToLocalPos(position: { x: number; y: number }, areaID: number, done?: () => void): void;
}
export interface WorldMapManager extends MapManager {
  isBuildingUnlock(unitID: number): boolean;
  isBuildingTypeUnlock(type: pb.FUNCTION_BUILDING_TYPE): boolean;
}

/** Stand-in until there are maps: none is shown. */
export class GameMapManager extends Singleton<GameMapManager>() {
  readonly CurMapManager: MapManager | null = null;
  readonly WorldMapManager: WorldMapManager | null = null;

  checkCurrentMapType(type: pb.MAP_TYPE): boolean {
    return this.CurMapManager?.MapType === type;
  }
  getMapCamera(): Camera | null {
    return null;
  }
  getCurTeamUnit(): object | null {
    return null;
  }
  isMapPaused(): boolean {
    return false;
  }
  pauseMapView(): void {}
  resumeMapView(): void {}
}
provide('GameMapManager', () => GameMapManager.Instance);
