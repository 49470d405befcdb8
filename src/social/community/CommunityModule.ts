/*
 * Decides which community tabs are available, and keeps the red dots and the menu icon up to date.
 * Login passes the player's data to `vip` and subscribes to deliveries and activity events, which
 * then trigger the later checks. The VIP tab is handled apart from `openTabs`, because its state
 * comes from a promise while the others can be read at once. The icon learns of a change through
 * `COMMUNITY_MENU_ICON_FRESH`.
 */
import { enterActivityModule } from '#activities/core/activityModules';
import { BaseActivityData } from '#activities/core/BaseActivityData';
import { BaseActivityModule } from '#activities/core/BaseActivityModule';
import { EventManager } from '#framework/bus/EventManager';
import { ConfigModule } from '#framework/config/ConfigModule';
import { EventEnum } from '#framework/lists/EventEnum';
import { StorageKey } from '#framework/lists/StorageKey';
import { Logger } from '#framework/log/Logger';
import { services } from '#framework/services';
import { StorageManager } from '#framework/storage/StorageManager';
import { waitSeconds } from '#framework/util/waits';
import { CorvelSDK } from '#platform/hosts/CorvelSDK';
import { pb } from '#protocol/pb';
import { GamePlatform } from '#settings/GamePlatform';
import { thisBuild } from '#settings/thisBuild';
import { RedDotEnum as Dot } from '#ui/lists/RedDotEnum';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import { GameClubModule } from '../gameClub/GameClubModule';
import { VipService } from './VipService';

/**
 * Types the event's only argument, which the menu icon passes straight to `setSelfActive`.
 */
declare module '#framework/bus/Events' {
  interface Events {
    [EventEnum.COMMUNITY_MENU_ICON_FRESH]: [isVisible: boolean];
  }
}

/**
 * These are ids, not positions: the display order is set in `openTabs`.
 */
export const CommunityTab = { GameClub: 0, Group: 1, Account: 2, Vip: 3, Welfare: 4 } as const;

const { ACTIVITY_TYPE_COMMUNITY } = pb.ACTIVITY_TYPE;
const logger = new Logger('CommunityModule');
/** Seconds to wait for the SDK's reply. Without a reply, the service counts as switched off. */
const SDK_TIMEOUT = 3;

/**
 * Returns the reason why the welfare tab is unavailable, or undefined if nothing stands in its
 * way. Callers therefore have to negate the result to learn whether the tab is open.
 */
export function welfareObstacle(): string | undefined {
  if (!GamePlatform.isTapTapPlatform()) return 'is not taptap platform';
  const activity = services.ActivityModule.Data.getActivityInfoByActivityType(pb.ACTIVITY_TYPE.ACTIVITY_TYPE_TAPTAP_COMMENT);
  return activity ? undefined : 'ACTIVITY_TYPE_TAPTAP_COMMENT offline';
}

function askVipSwitch(): Promise<boolean> {
  return new Promise(answer => {
    // A promise settles only once, so a reply after the timeout is still logged but no longer
    // changes the answer.
    const timeout = setTimeout(() => answer(false), SDK_TIMEOUT * 1000);
    const settle = (isOn: boolean, ...note: unknown[]): void => {
      logger.info(...note);
      clearTimeout(timeout);
      answer(isOn);
    };
    // A failure is answered with false instead of a rejection, so callers can't tell it from a
    // service that is switched off.
    CorvelSDK.getVipStatus({
      success: result => settle(result, '_getVIPStatus success result: ', result),
      fail: (code, message) => settle(false, '_getVIPStatus fail: ', code, message),
    });
  });
}

/**
 * The players' community, with its red dots and the VIP service for players who have paid much. `onLoginSuccess` is called twice for each
 * login.
 */
export class CommunityModule extends BaseActivityModule<CommunityModule>() {
  readonly vip = new VipService({
    activity: ACTIVITY_TYPE_COMMUNITY,
    popupKey: StorageKey.COMMUNITY_VIP_SERVICE_POPUP_TIME,
    tabKey: StorageKey.COMMUNITY_VIP_SERVICE_TAB_CLICK_TIME,
    wait: waitSeconds,
    isSwitchedOn: askVipSwitch,
    // Wrapped in a function, so the view controller is looked up when the tab is opened and not
    // when this module is created.
    openTab: () => GameViewCtrl.Instance.showCommunityView(CommunityTab.Vip),
  });
  private readonly data = new BaseActivityData();

  override get Data(): BaseActivityData {
    return this.data;
  }
  get qqgroupNumber(): string {
    return ConfigModule.getConfigObj('ClientConstConfig')?.QQGroupNum ?? '';
  }
  get qqQRCodeUrl(): string {
    return ConfigModule.getConfigObj('ClientConstConfig')?.QQQrCodeUrl ?? '';
  }
  get VipQRCodeUrl(): string {
    return ConfigModule.getConfigObj('ClientConstConfig')?.VipQrCodeUrl ?? '';
  }

  /** The tabs that are available on this platform and have content, in display order. Doesn't include the VIP tab, see `isVIPActive`. */
  get openTabs(): readonly number[] {
    const P = GamePlatform;
    // Either the number or the QR code is enough. Both getters return an empty string if the
    // configuration is missing.
    const hasGroup = !!(this.qqgroupNumber || this.qqQRCodeUrl);
    const tabs: readonly (readonly [tab: number, isOpen: boolean])[] = [
      [CommunityTab.Welfare, !welfareObstacle()],
      [CommunityTab.GameClub, P.isWXPlatform()],
      [CommunityTab.Group, hasGroup && !P.isQQPlatform() && !P.isByteDancePlatform() && !P.isAppTTPlatform() && !P.isTapTapPlatform()],
      [CommunityTab.Account, !!thisBuild.officialAccount && !P.isByteDancePlatform()],
    ];
    // Tests `isOpen` and not the id, since the game club's id is 0. On TapTap, with the activity
    // online and an official account, the result is [4, 2]: the welfare tab comes first despite
    // its higher id.
    return tabs.flatMap(([tab, isOpen]) => (isOpen ? tab : []));
  }

  override onLoginSuccess(info: pb.UserGameInfo): void {
    super.onLoginSuccess(info);
    const payments = info.RichUserInfo?.UserPaymentInfo;
    if (payments) logger.info('UserPaymentInfo: ', JSON.stringify(payments));
    this.vip.onLogin(info);
    EventManager.Instance.on(EventEnum.DELIVERY_COMPLETE, this.onDelivery, this);
    EventManager.Instance.on(EventEnum.ACTIVITY_ONLINE, this.onActivityOnline, this);
    // Puts the three dots under the menu icon's dot, which is the one that the icon binds to.
    for (const dot of [Dot.RED_DOT_TYPE_ACTIVITY_COMMUNITY, Dot.RED_DOT_TYPE_COMMUNITY_VIP_TAB, Dot.RED_DOT_TYPE_COMMUNITY_GAME_CLUB_TAB])
      RedDotModule.Instance.registerWithChild(Dot.RED_DOT_TYPE_COMMUNITY_MENU_ICON, dot);
  }

  isVIPActive(): Promise<boolean> {
    return this.vip.isActive();
  }
  /** Whether there is a game club. Only WeChat has one. */
  async isGameClubActive(): Promise<boolean> {
    return GamePlatform.isWXPlatform();
  }
  /**
   * Sets the VIP tab's dot, and then the community's own dot once the game club's tasks have been
   * fetched. Both counts are 0 or 1, made from a boolean.
   */
  override async redDotCheck(): Promise<void> {
    const dots = RedDotModule.Instance;
    const isVip = await this.isVIPActive();
    dots.setRedDotCount(Dot.RED_DOT_TYPE_COMMUNITY_VIP_TAB, Number(isVip && this.vip.remindsOfTab));
    await GameClubModule.Instance.fetchTasksFromServer();
    // Read after both waits, so a value that was stored in the meantime counts. Once the flag is
    // set, this dot stays at 0 even if there are tabs to show.
    const wasOpened = StorageManager.Instance.getBooleanWithUID(StorageKey.COMMUNITY_MENU_ICON_CLICKED);
    const hasAnything = isVip || this.openTabs.length > 0;
    dots.setRedDotCount(Dot.RED_DOT_TYPE_ACTIVITY_COMMUNITY, Number(hasAnything && !wasOpened));
  }
  /** Shows the icon to VIP players even if no other tab is available, as on ByteDance. */
  iconVisibleCheck(): void {
    // Emits only true, so this check can show the icon but never hides it. It reads `isReachedVip`
    // directly and doesn't wait for `isVIPActive`.
    if (!this.openTabs.length && this.vip.isReachedVip) EventManager.Instance.emit(EventEnum.COMMUNITY_MENU_ICON_FRESH, true);
  }

  private onActivityOnline(type: pb.ACTIVITY_TYPE): void {
    if (type !== ACTIVITY_TYPE_COMMUNITY) return;
    void this.vip.checkPopup();
    // Not awaited, so the icon's check below runs before the red dots are settled.
    void this.redDotCheck();
    this.iconVisibleCheck();
  }
  private onDelivery(delivery: { PayAmount?: number }): void {
    // `vip` has to take in the payment first, because the check after it reads `isReachedVip`, and
    // this very payment may have changed that.
    this.vip.onDelivery(delivery);
    this.iconVisibleCheck();
  }
}
// Runs when this file is imported, so the activity type has no module until something imports it.
enterActivityModule(ACTIVITY_TYPE_COMMUNITY, CommunityModule);
