import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { ViewForms } from '#ui/lists/ViewForms';
import { ViewLayer } from '#ui/lists/ViewLayer';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';

/** Base of pop-ups over the main screen: the top bar stays above them, its purchases off, and the menu goes. */
export class OverGameView extends BaseUIComponent {
  override onShow(..._args: unknown[]): unknown {
    frame(ViewLayer.Popup, true);
    return undefined;
  }
  override onClose(): void {
    frame(ViewForms.TopView?.layer, false);
  }
}

function frame(viewLayer: ViewLayer | undefined, isOpen: boolean): void {
  const bus = EventManager.Instance;
  bus.emit(EventEnum.SET_VIEW_LAYER, { viewForms: ViewForms.TopView, viewLayer });
  bus.emit(EventEnum.SET_TOPVIEW_PURCHASE_DISENABLE, isOpen);
  bus.emit(isOpen ? EventEnum.HIDE_MENU_VIEW : EventEnum.SHOW_MENU_VIEW);
}
