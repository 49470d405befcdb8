/*
 * Connects the menu icon of the piggy bank to its badge and its page. The icon shows the parent
 * dot, and a click reports the visit, opens the view and clears the dots.
 */
import { ActivityMenuIconView } from '#activities/core/ActivityMenuIconView';
import { AnalyticsService } from '#platform/analytics/AnalyticsService';
import { pb } from '#protocol/pb';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import type { MenuItemData } from '#ui/menu/MenuItemData';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';

export const PIGGY_BANK_PAGE = 56;

export class PiggyBankMenuIconView extends ActivityMenuIconView {
  override onInit(item: MenuItemData): void {
    super.onInit(item);
    RedDotModule.Instance.bindingWithRedDotItemView(RedDotEnum.RED_DOT_TYPE_PIGGY_BANK, this.redDotItemView);
  }
  override onBtnClicked(): void {
    AnalyticsService.Instance.onClickActivityReport(pb.ACTIVITY_TYPE.ACTIVITY_TYPE_PIGGY_BANK, PIGGY_BANK_PAGE, 0);
    void GameViewCtrl.Instance.showPiggyBankView();
    // `PiggyBankModule` lights only this child dot, while the icon is bound to the parent, so both
    // are cleared.
    RedDotModule.Instance.cleanRedDot(RedDotEnum.RED_DOT_TYPE_PIGGY_BANK_DAY);
    RedDotModule.Instance.cleanRedDot(RedDotEnum.RED_DOT_TYPE_PIGGY_BANK);
  }
}
