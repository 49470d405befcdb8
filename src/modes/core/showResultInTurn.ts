import type { BaseMapManager } from '#map/BaseMapManager';
import { ViewLayer } from '#ui/lists/ViewLayer';
import { FutureManager } from '#ui/views/FutureManager';
import { GameUIManager } from '#ui/views/GameUIManager';

/** Shows a run's result, after the open view if there is one. Does nothing if the map has been left by then. */
export function showResultInTurn(map: BaseMapManager, show: () => unknown): void {
  const views = GameUIManager.Instance;
  const action = (): unknown => map.MapView && show();
  const predicate = (): boolean =>
    !views.isTopOnLayer(ViewLayer.Popup, 'PubNewHeroView') && !views.isTopOnLayer(ViewLayer.Popup, 'LimitPackagePopup');
  if (views.hasShowingView()) FutureManager.Instance.addFuture({ priority: 1, action, predicate });
  else action();
}
