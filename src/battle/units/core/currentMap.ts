import type { BaseMapManager } from '#map/BaseMapManager';
import type { BaseMapView } from '#map/BaseMapView';
import { GameMapManager } from '#map/GameMapManager';

/** Returns the current map, which must exist. Callbacks that may run between two maps should use `GameMapManager` instead. */
export function currentMap(): BaseMapManager {
  const map = GameMapManager.Instance.CurMapManager;
  if (!map) throw new Error('a unit acts, but there is no map');
  return map;
}

export function currentView(): BaseMapView {
  const view = GameMapManager.Instance.CurMapView;
  if (!view) throw new Error('a unit acts, but no map is shown');
  return view;
}
