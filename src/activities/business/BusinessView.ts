import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Sprite } from '#engine/widgets/sprite';
import { EventEnum } from '#framework/lists/EventEnum';
import { languages } from '#framework/text/languages';
import { AnalyticsService } from '#platform/analytics/AnalyticsService';
import type { pb } from '#protocol/pb';
import { liftTopBar } from '#ui/helpers/liftTopBar';
import { PageHost } from '#ui/helpers/PageHost';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import type { RedDotItemView } from '#ui/widgets/redDots/RedDotItemView';
import type { TabGroup } from '#ui/widgets/tabs/TabGroup';
import { isLive } from '../core/entrances';
import { ActivityModule } from '../live/ActivityModule';
import { BusinessPage } from './BusinessPage';

/** The kinds of pages, in the order of their tabs. */
export const pageKinds = ['fund', 'task', 'pack'] as const;

/** A tab of a `BusinessView`, with its page. */
export interface BusinessTab {
  readonly activityType: pb.ACTIVITY_TYPE;
  readonly btnLangKey: string;
  readonly redDotEnum: number;
  /** The page id for reporting clicks on the tab. It also serves for reporting the page itself, unless `shownPageID` is set. */
  readonly reportPageID: number;
  readonly shownPageID?: number;
  /** Whether to leave out the report that the player has seen an offer. */
  readonly sellsNothing?: boolean;
  readonly prefabPath: string;
  readonly bgPath: string;
  readonly selectedPath: string;
}

/** The contents of a `BusinessView`. */
export interface Business {
  readonly tabs: readonly BusinessTab[];
  /** The set of currencies in the top bar. */
  readonly currency: string;
  /** Types of tasks that are done in the view below this window. For these, the task's button closes the window. */
  readonly tasksInViewBelow: readonly pb.TASK_TYPE[];
}

/** The window with an event's fund, tasks and packs. */
export abstract class BusinessView extends BaseUIComponent {
  tabGroup!: Part<TabGroup>;
  panelParent!: Part<Node>;
  bgSprite!: Part<Sprite>;
  fundRedItemView!: Part<RedDotItemView>;
  taskRedItemView!: Part<RedDotItemView>;
  packRedItemView!: Part<RedDotItemView>;
  private business: Business | undefined;

  override onLoad(): void {
    // After the login, activities are announced one by one, so tabs may be added later.
    this.addEvent(EventEnum.ACTIVITY_ONLINE, this.showTabs);
  }
  setTabGroupIndex(index: number): void {
    this.tabGroup.SelectedIndex = index;
  }
  turnTo(kind: (typeof pageKinds)[number]): void {
    this.setTabGroupIndex(pageKinds.indexOf(kind));
  }
  /** Whether the task is done in the view that this one covers. */
  belongsToViewBelow(task: pb.TASK_TYPE): boolean {
    return this.business?.tasksInViewBelow.includes(task) ?? false;
  }

  /** Opens the page at this index. With -1, opens the first page whose activity is live. */
  protected open(business: Business, index: number): void {
    const { tabs, currency } = (this.business = business);
    liftTopBar(this, { currency });
    const dots = [this.fundRedItemView, this.taskRedItemView, this.packRedItemView];
    for (const [at, tab] of tabs.entries()) {
      const button = this.tabGroup.buttons[at];
      button.setBtnText(languages[tab.btnLangKey]);
      button.setSelectedTexture(tab.selectedPath);
      RedDotModule.Instance.bindingWithRedDotItemView(tab.redDotEnum, dots[at]);
    }
    this.showTabs();
    new PageHost<BusinessTab>(this, {
      container: this.panelParent,
      sourceOf: tab => tab.prefabPath,
      onChoose: tab => this.onTabChosen(tab),
      onShow: (page, tab) => page.need(BusinessPage).appear(tab, this),
    }).useTabs(this.tabGroup, tabs);
    this.setTabGroupIndex(index === -1 ? tabs.findIndex(tab => isLive(tab.activityType)) : index);
  }
  private showTabs(): void {
    for (const [at, { activityType }] of this.business?.tabs.entries() ?? [])
      this.tabGroup.buttons[at].setNodeActive(this.hasTab(activityType));
  }
  protected hasTab(type: pb.ACTIVITY_TYPE): boolean {
    return ActivityModule.Instance.Data.getActivityInfoByActivityType(type) !== null;
  }

  private onTabChosen({ activityType, reportPageID, bgPath }: BusinessTab): void {
    void this.setSpriteFrame(this.bgSprite, bgPath);
    AnalyticsService.Instance.onClickActivityReport(activityType, reportPageID, 0);
    AnalyticsService.Instance.onUserClickActivityPayReport(activityType);
  }
}
