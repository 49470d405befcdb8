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

/** A page of a `BusinessView`. It fetches its data when it is first shown. If that fails, it tries again the next time. */
export abstract class BusinessPage extends BaseComponent {
  cdTimerView!: Part<CDTimerView>;
  protected activityType!: pb.ACTIVITY_TYPE;
  protected parentView!: BusinessView;
  /** The page's id in analytics. */
  protected reportPageType = 0;

  protected abstract get module(): { readonly Data: BaseActivityData };
  /** Fetches the page's data. False if that fails. */
  protected abstract fetch(): Promise<boolean>;
  protected abstract redraw(): void;
  protected abstract goToDefaultPosition(): void;

  /** Adds event listeners. Called once, as soon as `activityType` is set. */
  protected listen(): void {}

  private state: 'new' | 'asked' | 'failed' = 'new';

  /** Called whenever the player selects the page's tab. */
  appear(tab: BusinessTab, parentView: BusinessView): void {
    if (this.state === 'new') this.setUp(tab, parentView);
    if (this.state === 'asked') this.goToDefaultPosition();
    else void this.ask().then(() => this.isValid && this.goToDefaultPosition());
  }

  /** Redraws the page even if the player has left it, so that it is up to date when he returns. */
  override async ask(): Promise<void> {
    this.state = 'asked';
    if (!(await this.fetch())) this.state = 'failed';
    if (this.isValid) this.redraw();
  }
  protected readonly onActivityChanged = (type: number): void => {
    if (type === this.activityType) this.redraw();
  };
  /** Whether the activity has ended. If so, a toast says it. */
  protected isOver(): boolean {
    const isOver = this.module.Data.isComplete();
    if (isOver) tell(languages.activity_end);
    return isOver;
  }

  private setUp({ activityType, reportPageID, shownPageID = reportPageID, sellsNothing }: BusinessTab, parentView: BusinessView): void {
    this.activityType = activityType;
    this.parentView = parentView;
    this.reportPageType = shownPageID;
    AnalyticsService.Instance.onShowActivityReport(activityType, shownPageID, 0, 1);
    if (!sellsNothing) AnalyticsService.Instance.onShowActivityPayReport(activityType);
    this.cdTimerView.init(this.module.Data.closeTime, TimeFormatType.AUTO_THIRD);
    this.listen();
  }
}
