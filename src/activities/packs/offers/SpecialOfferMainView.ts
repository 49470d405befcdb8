/*
 * Shows the daily and the weekly offers as two tabs over one list. `select` marks a tab as
 * selected, loads its packs if necessary and then has `list` put the countdown, the title and the
 * offers on the page. While a tab loads, `selected` is already the new tab and `listed` still the
 * old one. Payments, refreshes and `ask` follow `listed`, because those are the offers the player
 * sees.
 */
import type { MultiPackModuleBase } from '#activities/common/MultiPackModule';
import type { Offer } from '#activities/common/Offer';
import type { OfferPage } from '#activities/common/OfferCell';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { EventEnum } from '#framework/lists/EventEnum';
import { TimeFormatType } from '#framework/text/CommonConst';
import { languages } from '#framework/text/languages';
import { AnalyticsService } from '#platform/analytics/AnalyticsService';
import { TRIGGER_TIME_TYPE } from '#platform/analytics/AnalyticsServiceEnum';
import { pb } from '#protocol/pb';
import { StorePage } from '#shop/store/StorePage';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import type { CDTimerView } from '#ui/widgets/CDTimerView';
import type { CommonListView } from '#ui/widgets/lists/CommonListView';
import type { RedDotItemView } from '#ui/widgets/redDots/RedDotItemView';
import type { TabGroup } from '#ui/widgets/tabs/TabGroup';
import { SpecialOfferGiftDayModule, SpecialOfferGiftWeekModule } from './SpecialOfferGiftModules';

const shopPageID = 12;

interface Tab {
  readonly type: pb.ACTIVITY_TYPE;
  readonly module: MultiPackModuleBase;
  /**
   * Becomes true when the first request has returned, even if no packs came with it; `needsFetch`
   * covers that case.
   */
  hasLoaded: boolean;
}

/** The shop page with daily and weekly packs. */
export class SpecialOfferMainView extends StorePage implements OfferPage {
  listView!: Part<CommonListView<Offer>>;
  tittleName!: Part<Label>;
  tabGroup!: Part<TabGroup>;
  dayRedDot!: Part<RedDotItemView>;
  weekRedDot!: Part<RedDotItemView>;
  timerView!: Part<CDTimerView>;

  private readonly tabs: readonly Tab[] = [
    { type: pb.ACTIVITY_TYPE.ACTIVITY_TYPE_DAILY_PROMOTION_PACK, module: SpecialOfferGiftDayModule.Instance, hasLoaded: false },
    { type: pb.ACTIVITY_TYPE.ACTIVITY_TYPE_WEEKLY_PROMOTION_PACK, module: SpecialOfferGiftWeekModule.Instance, hasLoaded: false },
  ];
  private selected: Tab | undefined;
  /** The tab whose packs are shown. After a change of `selected`, this is still the old tab until the new packs are loaded. */
  private listed: Tab | undefined;

  override onLoad(): void {
    this.tabGroup.onChanged = index => void this.select(index, TRIGGER_TIME_TYPE.TRIGGER_TIME_TYPE_1);
    RedDotModule.Instance.bindingWithRedDotItemView(RedDotEnum.RED_DOT_TYPE_SPECIAL_OFFER_DAY_TAB, this.dayRedDot);
    RedDotModule.Instance.bindingWithRedDotItemView(RedDotEnum.RED_DOT_TYPE_SPECIAL_OFFER_WEEK_TAB, this.weekRedDot);
    this.addEvent(EventEnum.SPECIAL_OFFER_GIFT_PAY_COMPLETE_REFRESH, this.reFreshListView);
    // Shows the new offers when the activity starts again at midnight.
    this.addEvent(EventEnum.ACTIVITY_ONLINE, type => {
      // Goes through `list`, not just `reFreshListView`, so that the countdown takes the new
      // closing time as well.
      if (this.listed && type === this.listed.type) this.list(this.listed);
    });
    this.listView.setParentView(this);
  }
  override show(type: pb.STORE_FIRST_TYPE): void {
    super.show(type);
    // Opens on the daily tab. If that tab is still selected and needs no fetch, `select` returns
    // early and the page keeps its content.
    void this.select(0, TRIGGER_TIME_TYPE.TRIGGER_TIME_TYPE_2);
  }
  override async ask(): Promise<void> {
    const { listed } = this;
    await listed?.module.getActivityDetail();
    // If another tab was listed during the wait, this answer is out of date and must not replace
    // it.
    if (this.isValid && listed && listed === this.listed) this.list(listed);
  }
  reFreshListView(): void {
    this.listView.setDataSource(this.listed?.module.offers.sorted);
  }
  async paySingleItem(offer: Offer): Promise<void> {
    await this.listed?.module.paySingleItemData(offer);
  }

  private async select(index: number, trigger: number): Promise<void> {
    const tab = this.tabs[index];
    // Selecting the open tab again does nothing, unless its packs couldn't be loaded.
    if (!tab || (tab === this.selected && !tab.module.offers.needsFetch)) return;
    const { type, module } = tab;
    const analytics = AnalyticsService.Instance;
    analytics.onClickActivityReport(type, shopPageID, 0);
    analytics.onUserClickActivityPayReport(type);
    // Must be set before `SelectedIndex`. Should that call `onChanged`, the nested `select` finds
    // the tab already selected and returns, as long as no fetch is needed.
    this.selected = tab;
    this.tabGroup.SelectedIndex = index;
    if (!tab.hasLoaded || module.offers.needsFetch) await module.getActivityDetail();
    tab.hasLoaded = true;
    // Drops an answer that was overtaken. If the player taps the weekly tab while the daily one
    // loads, the daily packs are neither listed nor reported as shown when they arrive.
    if (!this.isValid || tab !== this.selected) return;
    this.list(tab);
    analytics.onShowActivityReport(type, shopPageID, 0, trigger);
    analytics.onShowActivityPayReport(type);
  }
  private list(tab: Tab): void {
    this.listed = tab;
    this.timerView.init(tab.module.Data.closeTime, TimeFormatType.AUTO_THIRD);
    // The key is built from the activity type, so a further tab needs a text of its own.
    this.tittleName.string = languages[`activity_tittle_${tab.type}`];
    this.reFreshListView();
  }
}
