import { screen } from '#engine/screen';
import { GameMapManager } from '#map/GameMapManager';
import { pointAtButton } from '#map/manager/guidance';
import type { MenuIDEnum } from '#ui/lists/MenuIDEnum';
import { MenuViewManager } from '#ui/menu/MenuViewManager';

/** Points an arrow at a menu entry until the player taps it or walks on. Returns false if the entry isn't visible. */
export function pointAtMenu(menuID: MenuIDEnum): boolean {
  const entry = MenuViewManager.Instance.getMenuViewCtrlWithPageEnum()?.getMenuIconView(menuID)?.node;
  if (!entry?.activeInHierarchy) return false;
  const { x, y } = entry.worldPosition;
  GameMapManager.Instance.pauseMapView();
  void pointAtButton({ x: x - screen.width / 2, y: y - screen.height / 2 }, () => GameMapManager.Instance.resumeMapView());
  return true;
}
