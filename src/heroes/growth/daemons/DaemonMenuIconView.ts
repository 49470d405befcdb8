/*
 * Menu icon that opens the daemon wear view when the player presses it.
 */
import { ConstMenuIconView } from '#ui/menu/icons/ConstMenuIconView';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';

export class DaemonMenuIconView extends ConstMenuIconView {
  override onBtnClicked(): unknown {
    return GameViewCtrl.Instance.showDaemonWearView();
  }
}
