/*
 * Menu icons that open the entry views and keep the red dot in step. The sidebar icon binds its
 * dot to the total, and the icon for the host's list inherits that binding but opens another view.
 * A click on either clears only the daily dot, so a claim dot is left alone. The desktop icon has
 * no such dot.
 */
import { ActivityMenuIconView } from '#activities/core/ActivityMenuIconView';
import { StorageKey } from '#framework/lists/StorageKey';
import { Utils } from '#framework/util/Utils';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import type { MenuItemData } from '#ui/menu/MenuItemData';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import { AnalyticsService } from '../analytics/AnalyticsService';
import { PAGE_TYPE, SCENE_TYPE, TRIGGER_TIME_TYPE, USER_ACTION_TYPE } from '../analytics/AnalyticsServiceEnum';
import { AddToMyMiniGameState } from './AddToMyMiniGameActivityData';
import { AddToMyMiniGameModule } from './AddToMyMiniGameModule';

const setDailyDot = (count: number): void =>
  RedDotModule.Instance.setRedDotCount(RedDotEnum.RED_DOT_TYPE_ADD_TO_MY_MINIGAME_DAILY_FRESH, count);

export class SideBarMenuIconView extends ActivityMenuIconView {
  override onInit(item: MenuItemData): void {
    super.onInit(item);
    RedDotModule.Instance.bindingWithRedDotItemView(RedDotEnum.RED_DOT_TYPE_ADD_TO_MY_MINIGAME, this.redDotItemView);
  }
  override onBtnClicked(): void {
    setDailyDot(0);
    void GameViewCtrl.Instance.showAddToSideBarView();
  }
}

export class AddToMyMiniGameMenuIconView extends SideBarMenuIconView {
  /** Lights the red dot once a day. */
  override onEnable(): void {
    super.onEnable();
    // The daily reminder is only for players in state NONE.
    if (AddToMyMiniGameModule.Instance.Data.status !== AddToMyMiniGameState.NONE) return;
    // Reads the time that saveFreshTime stores when the view is first opened in a run.
    if (Utils.isTodayPassedByKey(StorageKey.ADD_TO_MINI_GAME_POPUP_TIME, false)) setDailyDot(1);
  }
  /**
   * Does not call super, which would open the sidebar view as well.
   */
  override onBtnClicked(): void {
    const { USER_ACTION_TYPE_2 } = USER_ACTION_TYPE;
    const { TRIGGER_TIME_TYPE_0, TRIGGER_TIME_TYPE_1 } = TRIGGER_TIME_TYPE;
    AnalyticsService.Instance.onUserBehaviorReport(
      SCENE_TYPE.SCENE_TYPE_23,
      PAGE_TYPE.PAGE_TYPE_22,
      USER_ACTION_TYPE_2,
      TRIGGER_TIME_TYPE_0,
    );
    // One click makes two reports: USER_ACTION_TYPE_2 with trigger type 0 above, then
    // USER_ACTION_TYPE_5 with type 1 from the view's onShow.
    void GameViewCtrl.Instance.showAddToMiniGameView({ triggerType: TRIGGER_TIME_TYPE_1 });
    setDailyDot(0);
  }
}

export class AddToDesktopMenuIconView extends ActivityMenuIconView {
  override onBtnClicked(): void {
    void GameViewCtrl.Instance.showAddToDesktopView();
  }
}
