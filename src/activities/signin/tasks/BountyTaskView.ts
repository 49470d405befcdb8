/*
 * Opens the new-server task board as a view of its own and leaves the board itself to the
 * `DayTasksPage` inside. `onShow` connects the module's refresh event to the page, reports the
 * visit and starts loading; `onClose` reverses the setup and then tells the opener.
 */
import type { Part } from '#engine/parts';
import { EventEnum } from '#framework/lists/EventEnum';
import { AnalyticsService } from '#platform/analytics/AnalyticsService';
import { pb } from '#protocol/pb';
import { liftTopBar } from '#ui/helpers/liftTopBar';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { BountyTaskModule } from './BountyTaskModule';
import type { DayTasksPage } from './DayTasksPage';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    BountyTaskView: BountyTaskView;
  }
}

export const BOUNTY_PAGE = 23;

export class BountyTaskView extends BaseUIComponent {
  page!: Part<DayTasksPage>;
  private closeCallback: (() => void) | undefined;
  private lowerTopBar: (() => void) | undefined;

  override onShow(closeCallback?: () => void): void {
    const module = BountyTaskModule.Instance;
    this.closeCallback = closeCallback;
    this.lowerTopBar = liftTopBar(this);
    this.addEvent(EventEnum.REFRESH_NEW_SRV_ACT_TASK_VIEW, () => this.page.redraw());
    // Read before the page loads, because loading the board updates this badge. The report thus
    // has the badge as the player found it.
    const isLit = RedDotModule.Instance.getRedDotCount(module.getMainRedEnum()) > 0;
    AnalyticsService.Instance.onShowActivityReport(pb.ACTIVITY_TYPE.ACTIVITY_TYPE_NEW_SERVER_TASK, BOUNTY_PAGE, isLit);
    void this.page.open(module);
  }
  override onClose(): void {
    this.offEvent();
    this.lowerTopBar?.();
    this.closeCallback?.();
  }
}
