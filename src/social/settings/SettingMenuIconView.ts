/*
 * A menu icon that opens the settings window, with no gift code filled in.
 */
import { ConstMenuIconView } from '#ui/menu/icons/ConstMenuIconView';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';

export class SettingMenuIconView extends ConstMenuIconView {
  override onBtnClicked(): void {
    void GameViewCtrl.Instance.showSettingPanelView();
  }
}
