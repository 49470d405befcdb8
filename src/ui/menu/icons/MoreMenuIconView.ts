import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import { ConstMenuIconView } from './ConstMenuIconView';

/** The button that opens the right list's panel. `RightMenuIconListView` handles its clicks. */
export class MoreMenuIconView extends ConstMenuIconView {
  override onLoad(): void {
    RedDotModule.Instance.bindingWithRedDotItemView(RedDotEnum.RED_DOT_TYPE_MORE_TAB, this.redDotItemView);
  }
}
