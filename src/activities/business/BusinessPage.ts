import type { Part } from '#engine/parts';
import { BaseComponent } from '#framework/base/BaseComponent';
import { TimeFormatType } from '#framework/text/CommonConst';
import { languages } from '#framework/text/languages';
import { AnalyticsService } from '#platform/analytics/AnalyticsService';
import type { pb } from '#protocol/pb';
import { tell } from '#ui/helpers/tell';
import type { CDTimerView } from '#ui/widgets/CDTimerView';
import type { BaseActivityData } from '../core/BaseActivityData';
import type { BusinessTab, BusinessView } from './BusinessView';

/** A page of a `BusinessView`. It asks the server when it is first shown, and again when it is shown after that failed. */
export abstract class BusinessPage extends BaseComponent {
  cdTimerView!: Part<CDTimerView>;
  protected activityType!: pb.ACTIVITY_TYPE;
  protected parentView!: BusinessView;
  protected reportPageType = 0;

  protected abstract get module(): { readonly Data: BaseActivityData };
  /** Tells whether a good reply came. */
  protected abstract fetch(): Promise<boolean>;
  protected abstract redraw(): void;
  protected abstract goToDefaultPosition(): void;

  /** Called once, as soon as the page knows its activity. */
  protected listen(): void {}

  private state: 'new' | 'asked' | 'failed' = 'new';

  /** Called each time that the page's tab is chosen. */
  appear(tab: BusinessTab, parentView: BusinessView): void {
    if (this.state === 'new') this.introduce(tab, parentView);
    if (this.state === 'asked') this.goToDefaultPosition();
    else void this.ask().then(() => this.isValid && this.goToDefaultPosition());
  }

  /** Draws the page also after the player has left it, so that it is ready when he comes back. */
  override async ask(): Promise<void> {
    this.state = 'asked';
    if (!(await this.fetch())) this.state = 'failed';
    if (this.isValid) this.redraw();
  }
  protected readonly onActivityChanged = (type: number): void => {
    if (type === this.activityType) this.redraw();
  };
  /** Whether the activity is over. If so, the player is told. */
  protected isOver(): boolean {
    const isOver = this.module.Data.isComplete();
    if (isOver) tell(languages.activity_end);
    return isOver;
  }

  private introduce({ activityType, reportPageID, shownPageID = reportPageID, sellsNothing }: BusinessTab, parentView: BusinessView): void {
    this.activityType = activityType;
    this.parentView = parentView;
    this.reportPageType = shownPageID;
    AnalyticsService.Instance.onShowActivityReport(activityType, shownPageID, 0, 1);
    if (!sellsNothing) AnalyticsService.Instance.onShowActivityPayReport(activityType);
    this.cdTimerView.init(this.module.Data.closeTime, TimeFormatType.AUTO_THIRD);
    this.listen();
  }
}
