/*
 * Shows the menu icon for following the account, bound to the parent red dot; a tap opens the
 * window and clears the daily dot, while the reward dot beneath the same parent is left alone.
 */
import { ActivityMenuIconView } from '#activities/core/ActivityMenuIconView';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import type { MenuItemData } from '#ui/menu/MenuItemData';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';

export class FollowAwemeMenuIconView extends ActivityMenuIconView {
  override onInit(item: MenuItemData): void {
    super.onInit(item);
    RedDotModule.Instance.bindingWithRedDotItemView(RedDotEnum.RED_DOT_TYPE_FOLLOW_AWEME, this.redDotItemView);
  }
  override onBtnClicked(): void {
    void GameViewCtrl.Instance.showFollowAwemeView();
    RedDotModule.Instance.cleanRedDot(RedDotEnum.RED_DOT_TYPE_FOLLOW_AWEME_DAILY);
  }
}
