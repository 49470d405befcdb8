/*
 * Holds what the store views have in common: closing with a callback, reacting to deliveries and
 * ended items, and reporting clicks and displays to analytics. Subclasses supply the page id and
 * map a tab to its activity type. The click is reported in onChosen, so overrides must call super,
 * whereas a subclass has to call reportShown itself when it displays a page.
 */
import type { Part } from '#engine/parts';
import { EventEnum } from '#framework/lists/EventEnum';
import { services } from '#framework/services';
import { AnalyticsService } from '#platform/analytics/AnalyticsService';
import type { pb } from '#protocol/pb';
import type { BaseButton } from '#ui/views/BaseButton';
import { HubView } from '#ui/widgets/hub/HubView';

interface HubPage {
  /**
   * `never[]` lets page types declare their own parameters, so calling this with the right
   * arguments is left to the subclass.
   */
  show(...args: never[]): unknown;
  hide(): void;
  reFreshListView(): unknown;
}

/** Base of the shop and the black market. */
export abstract class StoreHubView<Type extends number, Page extends HubPage> extends HubView<Type, Page> {
  backBtn!: Part<BaseButton>;
  /** Called when the player presses the back button. */
  protected closeCallBack: (() => void) | null | undefined;
  /** The page's id in analytics. */
  protected abstract readonly pageID: number;
  protected abstract getActivityType(type: Type): pb.ACTIVITY_TYPE;

  override onLoad(): void {
    this.backBtn.addClick(() => {
      this.close();
      this.closeCallBack?.();
    });
    this.addEvent(EventEnum.DELIVERY_COMPLETE, () => this.currentPage?.reFreshListView());
    this.addEvent(EventEnum.SHOP_DISABLE_ITEM, (ended, scheduleID) => {
      if (scheduleID) services.ActivityModule.removeActivityData(scheduleID);
      // Compares with the existing buttons, so an ended type without a button removes nothing.
      for (const type of this.buttons.keys()) if (type === ended) this.removeEntry(type);
    });
  }
  override onClose(): void {
    this.offEvent();
  }

  protected override onChosen(type: Type): void {
    AnalyticsService.Instance.onClickActivityReport(this.getActivityType(type), this.pageID, 0);
    AnalyticsService.Instance.onUserClickActivityPayReport(this.getActivityType(type));
  }
  protected reportShown(type: Type): void {
    AnalyticsService.Instance.onShowActivityReport(this.getActivityType(type), this.pageID, 0, 1);
    AnalyticsService.Instance.onShowActivityPayReport(this.getActivityType(type));
  }
  protected override hidePage(page: Page): void {
    page.hide();
  }
}
