/*
 * Connects the fans group to the activity system and decides whether its VIP tab and menu icon
 * have anything to show. Login data and deliveries feed the VipService, which may open the tab by
 * itself; the tasks are left to FansGroupTaskModule, to which the request for details is
 * forwarded. The red dot and the icon's visibility are derived from both when asked.
 */
import { enterActivityModule } from '#activities/core/activityModules';
import { BaseActivityData } from '#activities/core/BaseActivityData';
import { BaseActivityModule } from '#activities/core/BaseActivityModule';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { StorageKey } from '#framework/lists/StorageKey';
import { pb } from '#protocol/pb';
import { RedDotEnum as Dot } from '#ui/lists/RedDotEnum';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import { VipService } from '../community/VipService';
import { waitInGameTime } from '../community/waitForRewardDisplay';
import { FansGroupTaskModule } from './FansGroupTaskModule';

declare module '#framework/bus/Events' {
  interface Events {
    [EventEnum.FANS_GROUP_MENU_ICON_FRESH]: [isVisible: boolean];
  }
}

/**
 * Indices into the window's CommunityTabs, so they must match the order of its buttons and panels.
 */
export const FansGroupTab = { Tasks: 0, Vip: 1 } as const;

const { ACTIVITY_TYPE_TT_FANS_GROUP } = pb.ACTIVITY_TYPE;

/** The activity for ByteDance's fans group. */
export class FansGroupModule extends BaseActivityModule<FansGroupModule>() {
  /**
   * No isSwitchedOn is given, so the service's isActive falls back to true and equals isOffered.
   * That is why isVIPActive below can answer synchronously.
   */
  readonly vip = new VipService({
    activity: ACTIVITY_TYPE_TT_FANS_GROUP,
    popupKey: StorageKey.FANS_GROUP_VIP_SERVICE_POPUP_TIME,
    tabKey: StorageKey.FANS_GROUP_VIP_SERVICE_TAB_CLICK_TIME,
    wait: waitInGameTime,
    openTab: () => GameViewCtrl.Instance.showFansGroupView(FansGroupTab.Vip),
  });
  private readonly data = new BaseActivityData();

  override get Data(): BaseActivityData {
    return this.data;
  }
  override onLoginSuccess(info: pb.UserGameInfo): void {
    super.onLoginSuccess(info);
    this.vip.onLogin(info);
    // A delivery can lift the total payment over the threshold, so onDelivery also checks whether
    // the tab should open by itself. The last argument keeps the service as the method's `this`.
    EventManager.Instance.on(EventEnum.DELIVERY_COMPLETE, this.vip.onDelivery, this.vip);
    EventManager.Instance.on(EventEnum.ACTIVITY_ONLINE, this.onActivityOnline, this);
    RedDotModule.Instance.registerWithChild(Dot.RED_DOT_TYPE_FANS_GROUP, Dot.RED_DOT_TYPE_FANS_GROUP_VIP_TAB);
  }
  override getActivityDetail(): Promise<void> {
    return FansGroupTaskModule.Instance.getFansGroupTaskInfo();
  }
  /**
   * The count is 1 if the player qualifies and a reminder is due, otherwise 0, which also removes
   * an earlier dot.
   */
  override redDotCheck(): void {
    RedDotModule.Instance.setRedDotCount(Dot.RED_DOT_TYPE_FANS_GROUP_VIP_TAB, Number(this.isVIPActive() && this.vip.remindsOfTab));
  }

  isVIPActive(): boolean {
    return this.vip.isOffered;
  }
  /** Whether there is a task or a reward to show. If not, the icon is hidden. */
  get hasAnything(): boolean {
    // getAllReward is also true for an empty task list, so until tasks have arrived only the VIP
    // tab counts.
    return !FansGroupTaskModule.Instance.getAllReward() || this.isVIPActive();
  }

  private onActivityOnline(type: pb.ACTIVITY_TYPE): void {
    // The event carries the type of whichever activity came online, so others are ignored.
    if (type !== ACTIVITY_TYPE_TT_FANS_GROUP) return;
    void this.vip.checkPopup();
    this.redDotCheck();
  }
}
// Runs when this module is imported; the activity is registered as a side effect of that import.
enterActivityModule(ACTIVITY_TYPE_TT_FANS_GROUP, FansGroupModule);
