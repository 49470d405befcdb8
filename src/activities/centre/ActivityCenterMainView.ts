/*
 * Shows the activity centre: a row of buttons, one for each running activity, and the page of the
 * chosen one. The module supplies the entries, and the entry objects themselves serve as keys to
 * the buttons, so a changed badge flag can be read from them later. Opening waits for the entries
 * before it picks a page, and the list is built again when an activity comes online. When a page
 * reports that its activity has ended, its data and its button go, and the hub closes after the
 * last one.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import { EventEnum } from '#framework/lists/EventEnum';
import { languages } from '#framework/text/languages';
import { AnalyticsService } from '#platform/analytics/AnalyticsService';
import type { pb } from '#protocol/pb';
import { liftTopBar } from '#ui/helpers/liftTopBar';
import { tell } from '#ui/helpers/tell';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import { HubButton } from '#ui/widgets/hub/HubButton';
import { HubView } from '#ui/widgets/hub/HubView';
import { ActivityModule } from '../live/ActivityModule';
import type { ActivityCenterItemData as Entry } from './ActivityCenterItemData';
import { ActivityCenterModule } from './ActivityCenterModule';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    ActivityCenterMainView: ActivityCenterMainView;
  }
}
declare module '#framework/bus/Events' {
  interface Events {
    /** Sent by a page whose activity has ended. */
    [EventEnum.ACTIVITY_CENTER_DISABLE_ITEM]: [type: pb.ACTIVITY_TYPE, scheduleID?: number];
  }
}

/** Implemented by the component on a page's root node. */
export interface ActivityCenterPage {
  show(type: pb.ACTIVITY_TYPE, scheduleID: number, hub: ActivityCenterMainView): unknown;
}

const PAGE_ID = 11;

/**
 * Recharge entries have no badge id of their own and depend on the flag, while the entries with
 * fixed pages start with the flag off and depend on the count.
 */
const hasBadge = ({ forceShowRedDot, redDot }: Entry): boolean => forceShowRedDot || RedDotModule.Instance.getRedDotCount(redDot) > 0;

export class ActivityCenterItemView extends HubButton {
  initWithItemData(entry: Entry): void {
    this.showPictures(entry.iconPath, entry.namePath);
    this.redDotItemView.showRedDot(hasBadge(entry));
    this.bindRedDots([entry.redDot]);
  }
}

export class ActivityCenterMainView extends HubView<Entry, ActivityCenterPage> {
  /** An invisible layer that blocks touches while a page waits for the server. */
  emptyRaycast!: Part<Node>;
  protected override readonly ignoresClicksWhileLoading = false;
  protected override readonly itemClickEvent = EventEnum.ACTIVITY_CENTER_ITEM_CLICK;
  private closeCallback: (() => void) | null | undefined;

  override async onShow(scheduleID?: number | null, closeCallback?: (() => void) | null, forceRefresh = false): Promise<void> {
    this.closeCallback = closeCallback;
    liftTopBar(this);
    this.addEvent(EventEnum.ACTIVITY_CENTER_DISABLE_ITEM, (_type, ended) => this.onActivityEnded(ended));
    if (!(await this.showEntries(forceRefresh))) return;
    this.openOn(this.entryOf(scheduleID), 'last');
    // Added after the first page is opened, so that an activity coming online during the first
    // request doesn't build the buttons a second time.
    this.addEvent(EventEnum.ACTIVITY_ONLINE, () => this.showEntries());
  }
  /** Scrolls to the button of the opened page. The buttons are arranged from right to left. */
  protected override showOpenedOn(entry: Entry): void {
    const entries = [...this.buttons.keys()];
    // With five entries the first gives 1, the right end, and the last gives 0, the left end.
    this.multBtnParent.scrollToFraction(1 - entries.indexOf(entry) / (entries.length - 1));
  }
  private async showEntries(forceRefresh = false): Promise<boolean> {
    const centre = ActivityCenterModule.Instance;
    // Taken before the wait, so that a cancellation during the request is noticed afterwards and
    // no buttons are made.
    const token = this.getCancelToken();
    const entries = (await centre.getShowItemDatas(forceRefresh)).filter(entry => centre.isShown(entry));
    if (token.isCancellationRequested) return false;
    this.makeButtons(entries, ActivityCenterItemView, (button, entry) => button.initWithItemData(entry));
    return true;
  }
  override onClose(): void {
    // The listeners are added on each showing, so they are removed here and don't add up.
    this.offEvent();
    this.closeCallback?.();
  }

  /** Blocks or allows touches. Pages use it while they wait for the server. */
  activeMask(on: boolean): void {
    if (this.isValid) this.emptyRaycast.active = on;
  }
  updateBottomRedDot(scheduleID: number): void {
    const entry = this.entryOf(scheduleID);
    // Just draws the badge again. The module's updateRedDot has to change the entry's flag first
    // for a new state to appear.
    if (entry && this.isValid) this.buttons.get(entry)?.redDotItemView.showRedDot(hasBadge(entry));
  }

  protected getViewPath({ viewPath }: Entry): string {
    return viewPath;
  }
  protected override onChosen(entry: Entry): void {
    AnalyticsService.Instance.onClickActivityReport(entry.activityType, PAGE_ID, hasBadge(entry));
  }
  protected showPage(page: ActivityCenterPage, entry: Entry): void {
    AnalyticsService.Instance.onShowActivityReport(entry.activityType, PAGE_ID, hasBadge(entry));
    page.show(entry.activityType, entry.scheduleID, this);
  }
  protected override onLastEntryGone(): void {
    tell(languages.activity_without);
    this.close();
  }

  private entryOf(scheduleID: number | null | undefined): Entry | undefined {
    return [...this.buttons.keys()].find(entry => entry.scheduleID === scheduleID);
  }
  private onActivityEnded(scheduleID: number | undefined): void {
    // Without a schedule id it isn't known which entry has ended, since a type can have several.
    if (!scheduleID) return;
    const entry = this.entryOf(scheduleID);
    // Done even if no button shows the activity, so that its data doesn't outlast it.
    ActivityModule.Instance.removeActivityData(scheduleID);
    if (entry) this.removeEntry(entry);
  }
}
