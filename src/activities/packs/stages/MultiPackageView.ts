/*
 * Shows the packs that are still on sale, a page for each, and the menu icon that opens their
 * window. Both views send no requests but read the data that MultiPackageModule holds. The window
 * takes a new `activityList` when it is shown and after each MULTI_PACKAGE_CLAIM_ALL_FINISH event,
 * and `onPage` then updates the side badges and reports the page. The icon works out its countdown
 * anew on each UPDATE_GAME_SECOND event while it is enabled.
 */
import type { ArrowPager } from '#activities/common/ArrowPager';
import { ActivityMenuIconView } from '#activities/core/ActivityMenuIconView';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import { GameTime } from '#framework/clock/GameTime';
import { EventEnum } from '#framework/lists/EventEnum';
import { AnalyticsService } from '#platform/analytics/AnalyticsService';
import { PAGE_TYPE, SCENE_TYPE, TRIGGER_TIME_TYPE, USER_ACTION_TYPE } from '#platform/analytics/AnalyticsServiceEnum';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { ViewForms } from '#ui/lists/ViewForms';
import type { MenuItemData } from '#ui/menu/MenuItemData';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { GameUIManager } from '#ui/views/GameUIManager';
import type { MultiPackageActivityItem } from './MultiPackageActivityItem';
import { MultiPackageHelpTool } from './MultiPackageHelpTool';
import { MultiPackageModule } from './MultiPackageModule';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    MultiPackageView: MultiPackageView;
  }
}

/** The window of packs with several stages, with a page for each pack. */
export class MultiPackageView extends BaseUIComponent {
  pager!: Part<ArrowPager<MultiPackageActivityItem>>;
  /** Visible if a page to the left has a free stage. */
  leftRedNode!: Part<Node>;
  /** Visible if a page to the right has a free stage. */
  rightRedNode!: Part<Node>;

  override onLoad(): void {
    MultiPackageModule.Instance.pending.showIn(this);
  }
  override onShow(): void {
    // Set before `fill` passes the packs to the pager, so that even a page shown at once reaches
    // `onPage`.
    this.pager.onPage = (page, packs) => this.onPage(page, packs);
    this.addEvent(EventEnum.MULTI_PACKAGE_CLAIM_ALL_FINISH, this.fill);
    this.fill();
  }

  /**
   * Packs that expired or have no stages left drop out here. The pager never gets an empty list,
   * because `onPage` reads `packs[page]` without a check.
   */
  private fill(): void {
    const packs = MultiPackageModule.Instance.Data.activityList;
    if (packs.length) this.pager.show(packs);
    else this.close();
  }
  private onPage(page: number, packs: readonly MultiPackageActivityItem[]): void {
    // The open page counts for neither side. With five packs and page 2, the left badge looks at
    // indexes 0 and 1, the right one at 3 and 4.
    this.leftRedNode.active = packs.slice(0, page).some(pack => pack.checkHasBonus);
    this.rightRedNode.active = packs.slice(page + 1).some(pack => pack.checkHasBonus);
    const scene = SCENE_TYPE.SCENE_TYPE_MULITI_STAGE_PACK;
    const pageId = PAGE_TYPE.PAGE_TYPE_MULTI_STAGE;
    const action = USER_ACTION_TYPE.USER_ACTION_TYPE_5;
    const time = TRIGGER_TIME_TYPE.TRIGGER_TIME_TYPE_2;
    AnalyticsService.Instance.onUserBehaviorReport(scene, pageId, action, time, 0, 0, 0, packs[page].curStage?.PurchaseID);
  }
}

/** The menu icon, with the time until the next pack ends. */
export class MultiPackageMenuIconView extends ActivityMenuIconView {
  override onInit(item: MenuItemData): void {
    super.onInit(item);
    RedDotModule.Instance.bindingWithRedDotItemView(RedDotEnum.RED_DOT_TYPE_MULTI_PACKAGE, this.redDotItemView);
    // Fills in the time at once instead of waiting for the next second's event.
    this.showTime();
  }
  override onEnable(): void {
    this.addEvent(EventEnum.UPDATE_GAME_SECOND, this.showTime);
  }
  override onDisable(): void {
    this.offEvent();
  }
  override onBtnClicked(): unknown {
    return GameUIManager.Instance.showView(ViewForms.MultiPackageView);
  }

  private showTime(): void {
    // Without a future end time, the default of 0 makes the difference negative and `Math.max`
    // turns it into 0. With an end at 5000 and the clock at 4940, 60 is left.
    const { minEndTime = 0 } = MultiPackageModule.Instance.Data;
    const left = Math.max(0, minEndTime - GameTime.getGameTime());
    if (this.timePlate) this.timePlate.active = true;
    if (this.timeTxt) this.timeTxt.string = MultiPackageHelpTool.TimeDisplay(left);
  }
}
