import { services } from '#framework/services';
import { ViewLayer } from '#ui/lists/ViewLayer';
import { GameUIManager } from '#ui/views/GameUIManager';

/** Clears the screen and shows where a task is done. For a place on another map it only tells the player where that is, and gives false. */
export async function showTaskPlace(mapID: number, placeID: number, pointID: number): Promise<boolean> {
  const maps = services.GameMapManager;
  const isOnThisMap = maps.WorldMapManager?.MapID === mapID;
  if (isOnThisMap) await GameUIManager.Instance.closeAllView(ViewLayer.Popup);
  maps.previewTaskPoint(mapID, placeID, pointID);
  return isOnThisMap;
}
