/*
 * Builds the shop pages that list a module's packs. `show` starts a fetch if one is due, `ask`
 * waits for it and hands the sorted offers to the list, and payments go on to the module. Timed
 * pages also count down to the end of their activity. After a purchase the module's event lists
 * the offers again without another fetch.
 */
import type { MultiPackModuleBase } from '#activities/common/MultiPackModule';
import type { Offer } from '#activities/common/Offer';
import type { OfferPage } from '#activities/common/OfferCell';
import type { Part } from '#engine/parts';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { TimeFormatType } from '#framework/text/CommonConst';
import type { pb } from '#protocol/pb';
import { StorePage } from '#shop/store/StorePage';
import type { CDTimerView } from '#ui/widgets/CDTimerView';
import type { CommonListView } from '#ui/widgets/lists/CommonListView';
import { HotSalePackageActivityModule } from './HotSalePackageActivityModule';
import { NewbieGiftModule } from './NewbieGiftModule';

/** A shop page with the packs of a module. It fetches them once, and again only after a failure. */
export abstract class PackTabView extends StorePage implements OfferPage {
  listView!: Part<CommonListView<Offer>>;
  protected abstract readonly module: MultiPackModuleBase;
  private isFilled = false;

  override show(type: pb.STORE_FIRST_TYPE): void {
    super.show(type);
    if (!this.isFilled || this.module.offers.needsFetch) void this.fill(type);
  }
  reFreshListView(): void {
    this.listView.setParentView(this);
    this.listView.setDataSource(this.module.offers.sorted);
  }
  paySingleItem(offer: Offer): Promise<void> {
    return this.module.paySingleItemData(offer);
  }

  protected fill(_type: pb.STORE_FIRST_TYPE): Promise<void> {
    // Set when the fetch starts, not when it succeeds. Showing the page again in the meantime
    // therefore starts no second fetch, unless `needsFetch` demands one.
    this.isFilled = true;
    return this.ask();
  }
  override async ask(): Promise<void> {
    await this.module.fetchPacks();
    // The page may have been destroyed during the fetch, and its list must not be touched then.
    if (this.isValid) this.reFreshListView();
  }
}

/** A page that is removed from the shop when the activity ends. */
abstract class TimedPackTabView extends PackTabView {
  timerView!: Part<CDTimerView>;
  /**
   * Names the field of the activity's data that the countdown runs to.
   */
  protected abstract readonly lastsUntil: 'endTime' | 'closeTime';

  protected override fill(type: pb.STORE_FIRST_TYPE): Promise<void> {
    const { Data } = this.module;
    // `scheduleID` is read when the countdown ends, not when it starts. Together with the store
    // type it tells listeners which page has to go.
    const leave = () => EventManager.Instance.emit(EventEnum.SHOP_DISABLE_ITEM, type, Data.scheduleID);
    // Starts before the fetch, with the time that `Data` already holds.
    this.timerView.init(Data[this.lastsUntil], TimeFormatType.AUTO_THIRD, null, undefined, leave);
    return super.fill(type);
  }
}

export class HotSalePackageMainView extends TimedPackTabView {
  protected readonly module = HotSalePackageActivityModule.Instance;
  protected readonly lastsUntil = 'endTime';

  override onLoad(): void {
    this.addEvent(EventEnum.HOT_SALE_PAY_COMPLETE_REFRESH, this.reFreshListView);
  }
}

export class NewbieMainView extends TimedPackTabView {
  protected readonly module = NewbieGiftModule.Instance;
  protected readonly lastsUntil = 'closeTime';

  override onLoad(): void {
    this.addEvent(EventEnum.NEWBIE_GIFT_PAY_COMPLETE_REFRESH, this.reFreshListView);
  }
}
