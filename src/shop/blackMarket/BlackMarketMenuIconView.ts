/*
 * Connects the black market's menu icon to its red dot and opens the daily page on a click. The
 * click is first recorded in `BlackMarketModule`, which then checks the daily dot again.
 */
import { reportOffersAt } from '#activities/core/entrances';
import { pb } from '#protocol/pb';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { ConstMenuIconView } from '#ui/menu/icons/ConstMenuIconView';
import type { MenuItemData } from '#ui/menu/MenuItemData';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import { BlackMarketModule } from './BlackMarketModule';

export class BlackMarketMenuIconView extends ConstMenuIconView {
  override onInit(item: MenuItemData): void {
    super.onInit(item);
    // `BlackMarketModule` registers the dots of its pages as children of this one.
    RedDotModule.Instance.bindingWithRedDotItemView(RedDotEnum.RED_DOT_TYPE_BLACK_MARKET_ICON, this.redDotItemView);
    reportOffersAt(pb.ACT_ENTER_TYPE.ACT_ENTER_TYPE_BLACK_MARKET);
  }
  override onBtnClicked(): void {
    BlackMarketModule.Instance.setBlackMarketIconClicked();
    void GameViewCtrl.Instance.showBlackMarketView({ showType: pb.BLACK_MARKET_FIRST_TYPE.BLACK_MARKET_FIRST_TYPE_DAILY });
  }
}
