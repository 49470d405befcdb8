/*
 * A menu icon that opens the subscriptions' window. Its red dot is bound on load, and
 * SubscriptionModule raises that dot at game start if the player has never entered the window. A
 * click clears the dot, opens the window without waiting for it, and reports the action to
 * analytics.
 */
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { ConstMenuIconView } from '#ui/menu/icons/ConstMenuIconView';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import { AnalyticsService } from '../analytics/AnalyticsService';
import { TRIGGER_TIME_TYPE, USER_ACTION_TYPE } from '../analytics/AnalyticsServiceEnum';

const reportScene = 111;
const reportPage = 1;

export class SubscriptionMenuIconView extends ConstMenuIconView {
  override onLoad(): void {
    RedDotModule.Instance.bindingWithRedDotItemView(RedDotEnum.RED_DOT_TYPE_SUBSCRIPTION_MENU_ICON, this.redDotItemView);
  }
  override onBtnClicked(): void {
    RedDotModule.Instance.setRedDotCount(RedDotEnum.RED_DOT_TYPE_SUBSCRIPTION_MENU_ICON, 0);
    void GameViewCtrl.Instance.showSubscriptionPopupView();
    const { USER_ACTION_TYPE_2 } = USER_ACTION_TYPE;
    AnalyticsService.Instance.onUserBehaviorReport(reportScene, reportPage, USER_ACTION_TYPE_2, TRIGGER_TIME_TYPE.TRIGGER_TIME_TYPE_1);
  }
}
