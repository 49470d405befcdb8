/*
 * Presents the exchange stores behind one button, with their goods, remaining time and the
 * player's stock of the payment item. Selecting a tab changes the current store and currency and
 * requests the goods. The reply comes back as an event, on which the list and the countdown are
 * filled from the store's data. Purchases go to the current store, so the list and the store have
 * to change together.
 */
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { Sprite } from '#engine/widgets/sprite';
import { EventEnum } from '#framework/lists/EventEnum';
import { services } from '#framework/services';
import { TimeFormatType } from '#framework/text/CommonConst';
import { PropModule } from '#items/props/PropModule';
import { AnalyticsService } from '#platform/analytics/AnalyticsService';
import { TRIGGER_TIME_TYPE, USER_ACTION_TYPE } from '#platform/analytics/AnalyticsServiceEnum';
import type { pb } from '#protocol/pb';
import type { BaseButton } from '#ui/views/BaseButton';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import type { CommonInnerTab } from '#ui/widgets/tabs/CommonInnerTab';
import { ExchangePage } from './ExchangePage';
import { ExchangeShopHelpTool, type StoreTab } from './ExchangeShopHelpTool';
import type { ExchangeStore } from './ExchangeShopModule';
import { ExchangeShopsInit } from './ExchangeShopModules';
import { exchangeStores, skinOf } from './exchangeStores';
import type { ShopExchangeData } from './ShopExchangeData';

/**
 * Any further open stores get no tab.
 */
const MAX_TABS = 2;

/** The exchange page: a tab for each open store that its black market button leads to. */
export class ExchangeShopView extends ExchangePage {
  title!: Part<Label>;
  innerTab!: Part<CommonInnerTab>;
  itemIconSp!: Part<Sprite>;
  itemIconBtn!: Part<BaseButton>;
  itemCountLabel!: Part<Label>;
  bg2!: Part<Sprite>;
  bg3!: Part<Sprite>;
  private store: ExchangeStore | undefined;
  /**
   * The item that the current store takes as payment. At 0, a click on the icon does nothing.
   */
  private currency = 0;

  override onLoad(): void {
    super.onLoad();
    this.itemIconBtn.addClick(() => {
      if (this.currency) void GameViewCtrl.Instance.showPropNormalTipView({ propId: this.currency, propNode: this.itemIconSp.node });
    });
  }
  override show(firstType: number, wanted?: pb.BLACK_MARKET_SECOND_TYPE): void {
    super.show(firstType);
    // Subscribed before a tab is selected, so that the reply to the request finds a listener. hide
    // removes the listeners again.
    this.addEvent(EventEnum.EXCHANGE_SHOP_DATA_FRESH, () => this.showGoods());
    this.addEvent(EventEnum.PROP_COUNT_CHANGED, () => this.showOwned());
    const tabs = ExchangeShopHelpTool.GetSecondTypesInfoByFirstType(firstType).slice(0, MAX_TABS);
    this.listView.node.active = tabs.length > 0;
    // The handler reads this call's tabs, so it is replaced each time the page is shown.
    this.innerTab.onClickHandle = (_, index) => this.openStore(tabs[index]);
    this.innerTab.loadData(tabs);
    // findIndex gives -1 if the wanted store is missing, closed or beyond the tab limit, and
    // Math.max turns that into the first tab. With three open stores and the third one wanted, the
    // result is 0.
    this.innerTab.selectCur(
      Math.max(
        0,
        tabs.findIndex(({ data }) => data === wanted),
      ),
    );
  }
  override hide(): void {
    this.offEvent();
    this.leftTimeTxt.stopTime();
    super.hide();
  }

  protected exchange(goods: ShopExchangeData, count: number, isAd: boolean): Promise<void> | undefined {
    return this.store?.exchangeGoods(goods, count, isAd);
  }

  private openStore({ content, data: secondType }: StoreTab): void {
    const store = ExchangeShopsInit.getActivityModuleByStoreSecondType(secondType);
    // Replace the former store's goods at once, or a click could buy them from the new store.
    if (store !== this.store) this.listView.setDataSource(store?.Data.goods);
    // Has to precede ask, which sends its request through this field.
    this.store = store;
    void this.ask();
    this.leftTimeTxt.node.active = false;
    this.title.string = content;
    this.currency = ExchangeShopHelpTool.GetExchangeShopItemId(secondType);
    // Changing tabs changes the currency but not any item count, so no event would update the
    // label.
    this.showOwned();
    void this.setSpriteFrame(this.itemIconSp, services.PropPathManager.getPropPathById(this.currency) ?? '');
    void this.setSpriteFrame(this.bg2, `${skinOf(secondType)}/BG_02`);
    void this.setSpriteFrame(this.bg3, `${skinOf(secondType)}/BG_03`);
    // A store without an entry is reported with page 0.
    const page = exchangeStores.get(secondType)?.pageId ?? 0;
    AnalyticsService.Instance.onUserBehaviorReport(0, page, USER_ACTION_TYPE.USER_ACTION_TYPE_2, TRIGGER_TIME_TYPE.TRIGGER_TIME_TYPE_1);
  }
  override ask(): unknown {
    return this.store?.requestExchangeStoreInfo();
  }
  private showGoods(): void {
    // The event's second type isn't looked at. A late reply for the former tab just redraws the
    // current store from its own data.
    if (!this.store) return;
    const { goods, endTime } = this.store.Data;
    this.listView.setDataSource(goods);
    this.leftTimeTxt.init(endTime, TimeFormatType.AUTO_THIRD);
  }
  private showOwned(): void {
    this.itemCountLabel.string = String(PropModule.Instance.getConsumePropCount(this.currency));
  }
}
