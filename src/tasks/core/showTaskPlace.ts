import { services } from '#framework/services';
import { ViewLayer } from '#ui/lists/ViewLayer';
import { GameUIManager } from '#ui/views/GameUIManager';

/**
 * Closes all pop-ups and moves the camera to the place of a task. If the place is on another map, the player is only told where, and it
 * returns false.
 */
export async function showTaskPlace(mapID: number, placeID: number, pointID: number): Promise<boolean> {
  const maps = services.GameMapManager;
  const isOnThisMap = maps.WorldMapManager?.MapID === mapID;
  if (isOnThisMap) await GameUIManager.Instance.closeAllView(ViewLayer.Popup);
  maps.previewTaskPoint(mapID, placeID, pointID);
  return isOnThisMap;
}
