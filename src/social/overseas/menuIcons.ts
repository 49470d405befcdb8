/*
 * Provides the menu icons for the communities, the official site and the VIP service. The first
 * two bind a red dot in onInit and update it in onEnable. The community icon also starts the daily
 * popup, while the site's dot depends on the time stored at a click.
 */
import { ActivityMenuIconView } from '#activities/core/ActivityMenuIconView';
import { StorageKey } from '#framework/lists/StorageKey';
import { Utils } from '#framework/util/Utils';
import { PAGE_TYPE, SCENE_TYPE } from '#platform/analytics/AnalyticsServiceEnum';
import { CorvelSDK } from '#platform/hosts/CorvelSDK';
import { isOverseas } from '#settings/runtime';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import type { MenuItemData } from '#ui/menu/MenuItemData';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import { reportVisit } from '../community/reportVisit';
import { FAN_PAGE, NativeCommunityModule } from './NativeCommunityModule';
import { NativeSiteUrlModule } from './NativeSiteUrlModule';

const { RED_DOT_TYPE_NATIVE_COMMUNITY_MENU_ICON: communityDot, RED_DOT_TYPE_NATIVE_SITE_URL_MENU_ICON: siteDot } = RedDotEnum;

export class NativeCommunityMenuIconView extends ActivityMenuIconView {
  override onInit(item: MenuItemData): void {
    super.onInit(item);
    RedDotModule.Instance.bindingWithRedDotItemView(communityDot, this.redDotItemView);
  }
  override onEnable(): void {
    if (!isOverseas()) return;
    const module = NativeCommunityModule.Instance;
    // Called at each enabling; checkPopup returns at once if a popup is pending or today's opening
    // is already stored.
    void module.checkPopup();
    // The check has to wait for the rewards: with none fetched, nothing counts as received and all
    // the dots would light up.
    void module.getActivityDetail().then(() => module.redDotCheck());
  }
  override onBtnClicked(): void {
    reportVisit(SCENE_TYPE.SCENE_TYPE_22, PAGE_TYPE.PAGE_TYPE_48, 'tapped', 'byPlayer');
    // Without the second argument, the window doesn't report this opening as an automatic one.
    void GameViewCtrl.Instance.showNativeCommunityView(FAN_PAGE);
  }
}

export class NativeSiteUrlMenuIconView extends ActivityMenuIconView {
  override onInit(item: MenuItemData): void {
    super.onInit(item);
    RedDotModule.Instance.bindingWithRedDotItemView(siteDot, this.redDotItemView);
  }
  override onEnable(): void {
    // If the stored time is from today, the dot isn't set and no showing is reported.
    if (!Utils.isTodayPassedByKey(StorageKey.NATIVE_SITE_URL_POPUP_TIME, false)) return;
    RedDotModule.Instance.setRedDotCount(siteDot, 1);
    reportVisit(SCENE_TYPE.SCENE_TYPE_33, PAGE_TYPE.PAGE_TYPE_54, 'shown', 'byItself');
  }
  override onBtnClicked(): void {
    reportVisit(SCENE_TYPE.SCENE_TYPE_33, PAGE_TYPE.PAGE_TYPE_54, 'tapped', 'byPlayer');
    CorvelSDK.goToSite();
    // onEnable only sets the dot, so the click has to clear it.
    RedDotModule.Instance.cleanRedDot(siteDot);
    NativeSiteUrlModule.Instance.saveFreshTime();
  }
}

export class NativeVipMenuIconView extends ActivityMenuIconView {
  override onBtnClicked(): void {
    void GameViewCtrl.Instance.showNativeVipView();
  }
}
