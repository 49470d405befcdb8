import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import { ConstMenuIconView } from './ConstMenuIconView';

/** The button of the right list, which sees to its clicks. */
export class MoreMenuIconView extends ConstMenuIconView {
  override onLoad(): void {
    RedDotModule.Instance.bindingWithRedDotItemView(RedDotEnum.RED_DOT_TYPE_MORE_TAB, this.redDotItemView);
  }
}
