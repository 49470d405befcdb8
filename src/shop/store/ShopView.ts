/*
 * Builds the shop's tab buttons from the types that ShopModule currently offers and opens one
 * tab's page. Choosing a tab swaps the background and reports the click, and displaying its page
 * reports that it was shown. ShopModule supplies the page path and activity type behind each tab,
 * while the base class handles the back button and the removal of event listeners.
 */
import type { Part } from '#engine/parts';
import type { Sprite } from '#engine/widgets/sprite';
import { EventEnum } from '#framework/lists/EventEnum';
import { AnalyticsService } from '#platform/analytics/AnalyticsService';
import { TRIGGER_TIME_TYPE, USER_ACTION_TYPE } from '#platform/analytics/AnalyticsServiceEnum';
import { pb } from '#protocol/pb';
import { VipModule } from '#social/vip/VipModule';
import { liftTopBar } from '#ui/helpers/liftTopBar';
import { HubButton } from '#ui/widgets/hub/HubButton';
import type { IShopSubView } from './IShopSubView';
import { ShopModule } from './ShopModule';
import { StoreHubView } from './StoreHubView';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    ShopView: ShopView;
  }
}

type Tab = pb.STORE_FIRST_TYPE;

const customSelect = { scene: 1018, page: 47 };

export class ShopBottomBtnItem extends HubButton {
  init(type: Tab): void {
    this.showTopic(`Shop/${type}`);
    this.bindRedDots(ShopModule.Instance.getRedDotFirstType(type));
  }
}

/** The shop: gems and packs that cost money. */
export class ShopView extends StoreHubView<Tab, IShopSubView> {
  bgSprite!: Part<Sprite>;
  protected readonly pageID = 12;

  /** The layer and currency parameters are unused, since the top bar restores itself. */
  override onShow(
    wanted?: Tab | null,
    _layer?: unknown,
    _lastCurrency?: unknown,
    closeCallback?: ((param: unknown) => void) | null,
    param?: unknown,
  ): void {
    // Binds `param` now, as the base calls the stored callback without arguments. Each opening
    // assigns a new closure, so a caller without a callback doesn't leave the previous caller's in
    // place.
    this.closeCallBack = () => closeCallback?.(param);
    liftTopBar(this, { currency: 'PurpleGem' });
    this.addEvent(EventEnum.ACTIVITY_ONLINE, this.showTabs);
    this.showTabs();
    this.openOn(wanted, 'last');
  }
  /**
   * Runs on opening and again on each ACTIVITY_ONLINE event, so the buttons follow the module's
   * current list rather than the one at opening.
   */
  private showTabs(): void {
    this.makeButtons(ShopModule.Instance.getShowShopTypes(), ShopBottomBtnItem, (button, type) => button.init(type));
  }

  protected getViewPath(type: Tab): string {
    return ShopModule.Instance.getViewPath(type) ?? '';
  }
  protected getActivityType(type: Tab): pb.ACTIVITY_TYPE {
    return ShopModule.Instance.getActivityType(type);
  }
  protected override onChosen(type: Tab): void {
    super.onChosen(type);
    void this.setSpriteFrame(this.bgSprite, `Common/Textures/UI/CommonBg/${type}`);
    // The other tabs are finished here. Code meant for every tab has to stay above this return.
    if (type !== pb.STORE_FIRST_TYPE.STORE_FIRST_TYPE_CUSTOM_SELECT) return;
    const action = USER_ACTION_TYPE.USER_ACTION_TYPE_2;
    const trigger = TRIGGER_TIME_TYPE.TRIGGER_TIME_TYPE_1;
    const vipLevel = VipModule.Instance.Data.getVipLevel();
    AnalyticsService.Instance.onUserBehaviorReport(customSelect.scene, customSelect.page, action, trigger, 0, 0, 0, 0, vipLevel);
  }
  protected showPage(page: IShopSubView, type: Tab): void {
    page.show(type);
    this.reportShown(type);
  }
}
