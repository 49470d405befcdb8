import { findService } from '#framework/services';
import { pb } from '#protocol/pb';
import { type ConfirmOptions, ConfirmPopupView } from './ConfirmPopupView';

declare module '../lists/ViewFacade' {
  interface Views {
    NetworkConfirmPopupView: NetworkConfirmPopupView;
  }
}
/** A confirm pop-up about connection problems. It pauses the world map. */
export class NetworkConfirmPopupView extends ConfirmPopupView {
  /** True if this pop-up has paused the map. */
  private _isPauseMap = false;

  override onShow(options: ConfirmOptions = {}): void {
    super.onShow(options);
    // Not available before the game is entered.
    const map = findService('GameMapManager');
    if (!map?.checkCurrentMapType(pb.MAP_TYPE.MAP_TYPE_WORLD) || map.isMapPaused()) return;
    map.pauseMapView();
    this._isPauseMap = true;
  }
  override onClose(): void {
    super.onClose();
    if (!this._isPauseMap) return;
    this._isPauseMap = false;
    findService('GameMapManager')?.resumeMapView();
  }
}
