import { Component } from '#engine/component';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { ViewForms } from '../lists/ViewForms';
import { ViewLayer } from '../lists/ViewLayer';

/** In a view that covers the screen: the top bar stays above it, with its buttons off as long as the view exists. */
export class FullScreenTopInfo extends Component {
  /** A view that was kept comes back above the top bar. */
  override onEnable(): void {
    this.tell(ViewLayer.Popup, true);
  }
  override onDestroy(): void {
    this.tell(ViewForms.TopView?.layer, false);
  }
  private tell(viewLayer: ViewLayer | undefined, isCovered: boolean): void {
    const bus: EventManager | null = EventManager.Instance;
    bus?.emit(EventEnum.SET_VIEW_LAYER, { viewForms: ViewForms.TopView, viewLayer });
    bus?.emit(EventEnum.SET_TOPVIEW_PURCHASE_DISENABLE, isCovered);
  }
}
