/*
 * Shows the fans group's icon in the menu with its red dot, and hides it when there is neither a
 * task nor a VIP tab to show.
 */
import { ActivityMenuIconView } from '#activities/core/ActivityMenuIconView';
import { EventEnum } from '#framework/lists/EventEnum';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import type { MenuItemData } from '#ui/menu/MenuItemData';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import { FansGroupModule } from './FansGroupModule';

export class FansGroupMenuIconView extends ActivityMenuIconView {
  override onInit(item: MenuItemData): void {
    super.onInit(item);
    RedDotModule.Instance.bindingWithRedDotItemView(RedDotEnum.RED_DOT_TYPE_FANS_GROUP, this.redDotItemView);
    // The event's boolean goes straight to setSelfActive, so an emitted false hides the icon.
    this.addEvent(EventEnum.FANS_GROUP_MENU_ICON_FRESH, this.setSelfActive);
    if (!FansGroupModule.Instance.hasAnything) this.setSelfActive(false);
  }
  override onBtnClicked(): void {
    void GameViewCtrl.Instance.showFansGroupView();
    // Clears only the daily dot; those for rewards and the VIP tab depend on their own conditions.
    RedDotModule.Instance.cleanRedDot(RedDotEnum.RED_DOT_TYPE_FANS_GROUP_DAILY);
  }
}
