/*
 * Shows the menu icon for inviting friends, with a badge fed by two red dots. One belongs to the
 * invite activity and is updated by the rewards board; the other stays lit until the icon is first
 * tapped. onLoad links both to the icon's dot and decides from storage whether to light the
 * second. A tap opens the board and puts that one out.
 */
import { StorageManager } from '#framework/storage/StorageManager';
import { AnalyticsService } from '#platform/analytics/AnalyticsService';
import { pb } from '#protocol/pb';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { ConstMenuIconView } from '#ui/menu/icons/ConstMenuIconView';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';

const { ACTIVITY_TYPE_INVITE_FRIENDS: TYPE } = pb.ACTIVITY_TYPE;
const { RED_DOT_TYPE_ACTIVITY_INVITE_MENU_ICON: iconDot, RED_DOT_TYPE_ACTIVITY_INVITE_FIRST_SHOW: untappedDot } = RedDotEnum;
/** Stored per device, not per player. */
const tappedKey = 'InviteMenuIconViewClicked';

export class InviteMenuIconView extends ConstMenuIconView {
  override onLoad(): void {
    const dots = RedDotModule.Instance;
    dots.registerWithChild(iconDot, RedDotEnum.RED_DOT_TYPE_ACTIVITY_INVITE);
    dots.registerWithChild(iconDot, untappedDot);
    dots.bindingWithRedDotItemView(iconDot, this.redDotItemView);
    if (!StorageManager.Instance.getBoolean(tappedKey)) dots.setRedDotCount(untappedDot, 1);
    AnalyticsService.Instance.onTriggerActivityReport(TYPE, 1);
    AnalyticsService.Instance.onTriggerActivityPayReport(TYPE);
  }
  override onBtnClicked(): void {
    void GameViewCtrl.Instance.showInviteRewardsBoardView();
    RedDotModule.Instance.setRedDotCount(untappedDot, 0);
    // Without this flag, onLoad would light the dot again the next time the icon loads.
    StorageManager.Instance.setBoolean(tappedKey, true);
    AnalyticsService.Instance.onClickActivityReport(TYPE, 1, 0);
    AnalyticsService.Instance.onUserClickActivityPayReport(TYPE);
  }
}
