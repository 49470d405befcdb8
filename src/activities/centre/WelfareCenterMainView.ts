/*
 * Shows the running activities of the welfare centre as a list of buttons, with a page for the one
 * that is chosen. WelfareCenterModule supplies the types, prefab paths and badge ids, and the
 * overrides of the HubView methods add the reports and the closing of the view. A click event and
 * the click reports go out when an entry is chosen, while the show reports wait until its page is
 * displayed. Pages leave the list through WELFARE_CENTER_DISABLE_ITEM, and ACTIVITY_ONLINE builds
 * the list again.
 */
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { languages } from '#framework/text/languages';
import { AnalyticsService } from '#platform/analytics/AnalyticsService';
import { pb } from '#protocol/pb';
import { liftTopBar } from '#ui/helpers/liftTopBar';
import { tell } from '#ui/helpers/tell';
import { HubButton } from '#ui/widgets/hub/HubButton';
import { HubView } from '#ui/widgets/hub/HubView';
import { isLive } from '../core/entrances';
import { WelfareCenterModule } from './WelfareCenterModule';

type Type = pb.ACTIVITY_TYPE;

declare module '#ui/lists/ViewFacade' {
  interface Views {
    WelfareCenterMainView: WelfareCenterMainView;
  }
}
declare module '#framework/bus/Events' {
  interface Events {
    [EventEnum.WELFARE_CENTER_ACTIVITY_CLICK]: [type: Type];
    /** Sent by a page whose activity has ended. */
    [EventEnum.WELFARE_CENTER_DISABLE_ITEM]: [type: Type, scheduleID?: number];
  }
}

/** Implemented by the component on a page's root node. */
export interface WelfareCenterPage {
  show(type: Type): unknown;
  dispose(): void;
}

const PAGE_ID = 10;
const trigger = { click: 1, automatic: 2 };

export class WelfareCenterItemView extends HubButton {
  init(type: Type): void {
    this.showTopic(`Activity/${type}`);
    // A type without a badge, such as the month card, is bound to id 0.
    this.bindRedDots([WelfareCenterModule.Instance.getRedDotType(type) ?? 0]);
  }
}

export class WelfareCenterMainView extends HubView<Type, WelfareCenterPage> {
  protected override readonly itemClickEvent = EventEnum.WELFARE_CENTER_ITEM_CLICK;
  /**
   * Tells the show report how the page came up. It starts as automatic (2), and showPage switches
   * it to click (1) after its first report, so if three pages are shown in a row, they report 2,
   * 1, 1.
   */
  private chosenBy = trigger.automatic;

  override onShow(wanted?: Type | null): void {
    liftTopBar(this, { currency: 'PurpleGem' });
    this.addEvent(EventEnum.WELFARE_CENTER_DISABLE_ITEM, type => this.removeEntry(type));
    this.addEvent(EventEnum.ACTIVITY_ONLINE, this.showEntries);
    // Comes before openOn, so that the buttons exist when an entry is selected.
    this.showEntries();
    this.openOn(wanted, 'last');
  }
  private showEntries(): void {
    // The module's list holds running and idle activities alike, so it is filtered anew on each
    // call.
    const types = WelfareCenterModule.Instance.getActivityTypes().filter(isLive);
    this.makeButtons(types, WelfareCenterItemView, (button, type) => button.init(type));
  }
  override onClose(): void {
    this.offEvent();
    // Goes through all the pages held in the map, not just the visible one, so that hidden pages
    // are disposed of too.
    for (const node of this.pages.pages.values()) this.pageOn(node).dispose();
  }

  protected getViewPath(type: Type): string {
    return WelfareCenterModule.Instance.getActivityViewPath(type) ?? '';
  }
  protected override onChosen(type: Type): void {
    EventManager.Instance.emit(EventEnum.WELFARE_CENTER_ACTIVITY_CLICK, type);
    AnalyticsService.Instance.onClickActivityReport(type, PAGE_ID, 0);
    AnalyticsService.Instance.onUserClickActivityPayReport(type);
  }
  protected showPage(page: WelfareCenterPage, type: Type): void {
    page.show(type);
    // The month card is left out of this report but still sends the pay report below.
    if (type !== pb.ACTIVITY_TYPE.ACTIVITY_TYPE_MONTH_CARD) AnalyticsService.Instance.onShowActivityReport(type, PAGE_ID, 0, this.chosenBy);
    AnalyticsService.Instance.onShowActivityPayReport(type);
    this.chosenBy = trigger.click;
  }
  protected override onLastEntryGone(): void {
    tell(languages.activity_without);
    this.close();
  }
}
