/*
 * Shows both cards and keeps them up to date. Opening the page and the refresh event lead to the
 * same ask, which loads the details through MouthlyCardModule and hands each item view its card.
 * The visit is reported to analytics after that, since the report says whether there is a
 * discount.
 */
import type { WelfareCenterPage } from '#activities/centre/WelfareCenterMainView';
import type { ClipAnimation } from '#engine/animation/clipAnimation';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import { BaseComponent } from '#framework/base/BaseComponent';
import { EventEnum } from '#framework/lists/EventEnum';
import { AnalyticsService } from '#platform/analytics/AnalyticsService';
import { TRIGGER_TIME_TYPE, USER_ACTION_TYPE } from '#platform/analytics/AnalyticsServiceEnum';
import { pb } from '#protocol/pb';
import { playEntrance } from '#ui/helpers/animationWaits';
import { HelpID } from '#ui/lists/HelpID';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import { MonthCardDiscountModule } from './MonthCardDiscountModule';
import type { MouthlyCardItemView } from './MouthlyCardItemView';
import { MouthlyCardModule } from './MouthlyCardModule';

/** The codes under which analytics counts visits of this page. */
const analyticsPage = { scene: 1003, page: 4 };

/**
 * Looks at the monthly card only; a discount on the super card alone leaves this false.
 */
const isDiscounted = (): boolean => !!MouthlyCardModule.Instance.Data.getMouthlyCardItemData()?.discountCardData;

/** The welfare centre's page with the monthly card and the super card. */
export class MouthlyCardMainView extends BaseComponent implements WelfareCenterPage {
  mouthlyCardItemView!: Part<MouthlyCardItemView>;
  superCardItemView!: Part<MouthlyCardItemView>;
  animation!: Part<ClipAnimation>;
  helpBtnNode!: Part<Node>;

  override onLoad(): void {
    this.addButtonEvent(this.helpBtnNode, () =>
      GameViewCtrl.Instance.showCommonHelpView(isDiscounted() ? HelpID.MONTH_CARD_DISCOUNT : HelpID.MONTH_CARD),
    );
    this.addEvent(EventEnum.MOUTHLY_CARD_PAY_COMPLETE_REFRESH, this.ask);
  }
  async show(): Promise<void> {
    // Not awaited, so the request goes out while the animation plays.
    void playEntrance(this.animation, 'MouthlyCardMainView');
    RedDotModule.Instance.cleanRedDot(pb.RED_DOT_TYPE.RED_DOT_TYPE_DISCOUNT_MONTH_CARD);
    // Must finish before the report below: isDiscounted reads the data loaded here, and before the
    // first reply there is no card, which would be reported as 0.
    await this.ask();
    const discount = MonthCardDiscountModule.Instance;
    const action = USER_ACTION_TYPE.USER_ACTION_TYPE_5;
    const trigger = TRIGGER_TIME_TYPE.TRIGGER_TIME_TYPE_1;
    // A set flag skips just one report: it is cleared below in either case, so the next visit
    // counts again.
    if (!discount.fromNewService)
      AnalyticsService.Instance.onUserBehaviorReport(analyticsPage.scene, analyticsPage.page, action, trigger, Number(isDiscounted()));
    discount.fromNewService = false;
  }
  override async ask(): Promise<void> {
    const module = MouthlyCardModule.Instance;
    await module.getActivityDetail();
    // The page may have been destroyed during the request, and its item views must not be touched
    // then.
    if (!this.isValid) return;
    this.mouthlyCardItemView.init(module.Data.getMouthlyCardItemData());
    this.superCardItemView.init(module.Data.getSuperCardItemData());
  }
}
