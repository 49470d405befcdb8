/*
 * Puts the group purchase on the menu: setting up the icon binds its red dot, and a press is
 * reported before the view opens. The dot is the one that `ActivityGroupBuyPackModule` sets and
 * clears, so the icon needs no listener of its own.
 */
import { ActivityMenuIconView } from '#activities/core/ActivityMenuIconView';
import { AnalyticsService } from '#platform/analytics/AnalyticsService';
import { TRIGGER_TIME_TYPE, USER_ACTION_TYPE } from '#platform/analytics/AnalyticsServiceEnum';
import { pb } from '#protocol/pb';
import { ViewForms } from '#ui/lists/ViewForms';
import type { MenuItemData } from '#ui/menu/MenuItemData';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import { GameUIManager } from '#ui/views/GameUIManager';

const REPORTED_PAGE = 55;

export class GroupBuyPackMenuIconView extends ActivityMenuIconView {
  override onInit(item: MenuItemData): void {
    super.onInit(item);
    RedDotModule.Instance.bindingWithRedDotItemView(pb.RED_DOT_TYPE.RED_DOT_TYPE_GROUP_GIFT_PACK, this.redDotItemView);
  }
  override onBtnClicked(): void {
    AnalyticsService.Instance.onUserBehaviorReport(
      0,
      REPORTED_PAGE,
      USER_ACTION_TYPE.USER_ACTION_TYPE_5,
      TRIGGER_TIME_TYPE.TRIGGER_TIME_TYPE_1,
    );
    // Not awaited, since nothing here depends on the opened view.
    void GameUIManager.Instance.showView(ViewForms.GroupBuyPackView);
  }
}
