/*
 * Ties the icon's red dot to the mail count on load, and opens the mail view on a tap without
 * waiting for it.
 */
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import { ConstMenuIconView } from './ConstMenuIconView';

export class EmailMenuIconView extends ConstMenuIconView {
  override onLoad(): void {
    RedDotModule.Instance.bindingWithRedDotItemView(RedDotEnum.RED_DOT_TYPE_MAIL, this.redDotItemView);
  }
  override onBtnClicked(): void {
    void GameViewCtrl.Instance.showMailView();
  }
}
