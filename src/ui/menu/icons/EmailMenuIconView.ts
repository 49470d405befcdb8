import { nameComponent } from '../../../framework/base/classNames';
import { openOrTell } from '../../jump/openOrTell';
import { RedDotEnum } from '../../lists/RedDotEnum';
import { RedDotModule } from '../../redDot/RedDotModule';
import { GameViewCtrl } from '../../views/GameViewCtrl';
import { ConstMenuIconView } from './ConstMenuIconView';

export class EmailMenuIconView extends ConstMenuIconView {
  override onLoad(): void {
    RedDotModule.Instance.bindingWithRedDotItemView(RedDotEnum.RED_DOT_TYPE_MAIL, this.redDotItemView);
  }
  override onBtnClicked(): void {
    void openOrTell(GameViewCtrl.Instance.showMailView());
  }
}
nameComponent('EmailMenuIconView', EmailMenuIconView);
