/*
 * Shows the community's icon with its red dot, and opens the community when clicked. Its
 * visibility follows `COMMUNITY_MENU_ICON_FRESH` and, without open tabs, the VIP check.
 */
import { EventEnum } from '#framework/lists/EventEnum';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { ConstMenuIconView } from '#ui/menu/icons/ConstMenuIconView';
import type { MenuItemData } from '#ui/menu/MenuItemData';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import { CommunityModule } from './CommunityModule';

export class CommunityMenuIconView extends ConstMenuIconView {
  override onInit(item: MenuItemData): void {
    super.onInit(item);
    RedDotModule.Instance.bindingWithRedDotItemView(RedDotEnum.RED_DOT_TYPE_COMMUNITY_MENU_ICON, this.redDotItemView);
    this.addEvent(EventEnum.COMMUNITY_MENU_ICON_FRESH, this.setSelfActive);
    const { openTabs } = CommunityModule.Instance;
    // With no other tab, the icon is only of use to VIP players, so their status decides.
    // Otherwise the visibility isn't changed here.
    if (!openTabs.length) void CommunityModule.Instance.isVIPActive().then(isVip => this.setSelfActive(isVip));
  }
  override onBtnClicked(): void {
    // Clears only this one dot. The VIP and game club tabs have their own dots under the icon's.
    RedDotModule.Instance.setRedDotCount(RedDotEnum.RED_DOT_TYPE_ACTIVITY_COMMUNITY, 0);
    void GameViewCtrl.Instance.showCommunityView();
  }
}
