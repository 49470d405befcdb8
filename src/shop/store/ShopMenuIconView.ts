/*
 * Puts the shop's icon in the menu: it binds the shop's red dot, reports the offers behind the
 * icon, and opens the shop on a click.
 */
import { reportOffersAt } from '#activities/core/entrances';
import { PlayerUtils } from '#player/PlayerUtils';
import { pb } from '#protocol/pb';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { ConstMenuIconView } from '#ui/menu/icons/ConstMenuIconView';
import type { MenuItemData } from '#ui/menu/MenuItemData';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';

export class ShopMenuIconView extends ConstMenuIconView {
  override onInit(item: MenuItemData): void {
    super.onInit(item);
    RedDotModule.Instance.bindingWithRedDotItemView(RedDotEnum.RED_DOT_TYPE_SHOP_ICON, this.redDotItemView);
    reportOffersAt(pb.ACT_ENTER_TYPE.ACT_ENTER_TYPE_SHOP);
  }
  override onBtnClicked(): void {
    // `buyGem` makes the same check again, since it can be reached without this icon.
    if (!PlayerUtils.isJumpPayClose(true)) void GameViewCtrl.Instance.showShopView();
  }
}
