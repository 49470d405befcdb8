/*
 * Shows the daily picks, sells them singly or all together, and fetches the next ones after they
 * expire. Each `show` calls `ask`, which waits for the packs, starts the countdown, fills in the
 * prices and the hero, and then reveals the items one by one. The end of the countdown schedules
 * `ask` again, so the page renews itself until `hide` stops it. `shownCount` limits every refresh,
 * so a purchase during the reveal doesn't bring up later items early.
 */
import type { Offer } from '#activities/common/Offer';
import { OfferCell, type OfferPage } from '#activities/common/OfferCell';
import { director } from '#engine/director';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { RowTemplate } from '#engine/widgets/listRow';
import type { Sprite } from '#engine/widgets/sprite';
import { EventEnum } from '#framework/lists/EventEnum';
import { TimeFormatType } from '#framework/text/CommonConst';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { isHeroClip } from '#framework/util/propKinds';
import type { pb } from '#protocol/pb';
import type { PriceTag } from '#shop/purchase/PriceTag';
import { PurchaseConfigManager } from '#shop/purchase/PurchaseConfigManager';
import type { TTDiamondItem } from '#shop/purchase/TTDiamondItem';
import { StorePage } from '#shop/store/StorePage';
import { onePress } from '#ui/helpers/onePress';
import { ReusedRows } from '#ui/helpers/ReusedRows';
import type { BaseButton } from '#ui/views/BaseButton';
import type { CDTimerView } from '#ui/widgets/CDTimerView';
import { DailyPicksModule } from './DailyPicksModule';

/** Seconds between two items. */
const ITEM_DELAY = 0.04;
/** Seconds to wait after the packs have expired before the next ones are fetched. */
const REFETCH_DELAY = 3;

export class DailyPickMainView extends StorePage implements OfferPage {
  listView!: Part<Node>;
  itemPrefab!: Part<RowTemplate>;
  oneKeyBuy!: Part<BaseButton>;
  oneKeyTipNode!: Part<Node>;
  oneKeyTipPrice!: Part<PriceTag>;
  originPrice!: Part<Label>;
  originDiamondItem!: Part<TTDiamondItem>;
  cdTimer!: Part<CDTimerView>;
  /** The hero of the day, on the banner. */
  hero!: Part<Sprite>;

  private readonly module = DailyPicksModule.Instance;
  private items: ReusedRows<OfferCell> | undefined;
  /** The number of items that are already shown. */
  private shownCount = 0;
  /**
   * Kept in a field because `unschedule` needs the same function that was scheduled. A new arrow
   * function in `hide` would cancel nothing.
   */
  private readonly showAgain = () => void this.ask();

  override onLoad(): void {
    this.oneKeyBuy.addClick(onePress(() => this.module.payOneKeyBuy()));
    this.addEvent(EventEnum.DAILY_PICKS_PAY_COMPLETE_REFRESH, this.reFreshListView);
  }
  override show(type: pb.STORE_FIRST_TYPE): void {
    super.show(type);
    void this.ask();
  }
  override hide(): void {
    this.unschedule(this.showAgain);
    this.cdTimer.stopTime();
    super.hide();
  }
  paySingleItem(offer: Offer): Promise<void> {
    return this.module.paySingleItemData(offer);
  }
  reFreshListView(): void {
    const { offers, buyAll, alreadyBuySingle } = this.module;
    this.items ??= new ReusedRows<OfferCell>(this.listView, this.itemPrefab, OfferCell);
    this.items.fill(offers.sorted.slice(0, this.shownCount), (item, offer) => item.showOffer(offer, this));
    // The button and its tip appear together, and only while a joint offer exists and no single
    // pack was bought.
    this.oneKeyTipNode.active = this.oneKeyBuy.node.active = !!buyAll && !alreadyBuySingle;
  }

  override async ask(): Promise<void> {
    await this.module.getActivityDetail();
    // The page may have been destroyed or switched off during the fetch. Going on would start a
    // countdown again that `hide` has already stopped.
    if (!this.isValid || !this.node.active) return;
    const askAgain = () => this.scheduleOnce(this.showAgain, REFETCH_DELAY);
    this.cdTimer.init(this.module.Data.closeTime, TimeFormatType.AUTO_THIRD, null, undefined, askAgain);
    this.showBuyAllPrices();
    this.showHero();
    this.showNextItem();
  }
  private showHero(): void {
    // Takes the first hero clip in the order of the rows. Without one, the banner keeps its
    // picture.
    const clip = this.module.offers.rows.flatMap(({ propDatas }) => propDatas).find(record => isHeroClip(record.getPropType()));
    if (clip) void this.setSpriteFrame(this.hero, `System/Pub/Textures/heros/${clip.getHeroUnitID()}`);
  }
  /** Shows the next item. If frames take long, several items may be due at once. */
  private showNextItem(began = director.time): void {
    // `began` is the time of the first call and is handed on from call to call. After 0.1 seconds,
    // 0.1 / 0.04 is 2.5, so 1 + 2 = 3 items are due.
    const due = 1 + Math.floor((director.time - began) / ITEM_DELAY);
    // Grows by at least one per call, so the reveal ends in any case. It isn't reset, so a later
    // `ask` starts with the items already shown; a value beyond the number of packs does no harm
    // to `slice`.
    this.shownCount = Math.max(this.shownCount + 1, due);
    this.reFreshListView();
    if (this.shownCount < this.module.offers.rows.length) this.scheduleOnce(() => this.showNextItem(began), ITEM_DELAY);
  }
  private showBuyAllPrices(): void {
    // The old prices stay in place then, but `reFreshListView` hides the button and the tip.
    if (!this.module.buyAll) return;
    const { payData, originPrice } = this.module.buyAll;
    const inDiamonds = PurchaseConfigManager.Instance.isUseTTDiamondPurchase();
    this.oneKeyTipPrice.show(payData);
    this.originPrice.string = Formatter.formatText(languages.shop_orign_price, originPrice);
    // The original price appears either as text or in the diamond item, never in both.
    this.originPrice.node.active = !inDiamonds;
    this.originDiamondItem.node.active = inDiamonds;
    if (!inDiamonds) return;
    this.originDiamondItem.setData(payData);
    this.originDiamondItem.setNumText(originPrice);
  }
}
