import { nameComponent } from '../../../framework/base/classNames';
import { RedDotEnum } from '../../lists/RedDotEnum';
import { RedDotModule } from '../../redDot/RedDotModule';
import { ConstMenuIconView } from './ConstMenuIconView';

/** The button of the right list, which sees to its clicks. */
export class MoreMenuIconView extends ConstMenuIconView {
  override onLoad(): void {
    RedDotModule.Instance.bindingWithRedDotItemView(RedDotEnum.RED_DOT_TYPE_MORE_TAB, this.redDotItemView);
  }
}
nameComponent('MoreMenuIconView', MoreMenuIconView);
