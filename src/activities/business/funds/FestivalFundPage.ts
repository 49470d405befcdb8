/*
 * Shows the fund of a festival by filling in what `FundPage` leaves open: the module, the score,
 * the fetch and the purchase window. The module is looked up by activity type, so it can be used
 * only after the page has been set up.
 */
import type { Fund } from '#activities/packs/funds/FundActivityModule';
import { FundInstance } from '#activities/packs/funds/FundInstance';
import { funds } from '#activities/packs/funds/FundModules';
import { EventEnum } from '#framework/lists/EventEnum';
import { ViewForms } from '#ui/lists/ViewForms';
import { GameUIManager } from '#ui/views/GameUIManager';
import { FundPage, type Score } from './FundPage';

export class FestivalFundPage extends FundPage {
  protected get module(): Fund {
    return funds.of(this.activityType);
  }
  protected get score(): Score | undefined {
    // Without an item there is no score, and the redraw hides the counter.
    const PropID = FundInstance.Instance.fundInfo[this.activityType].param;
    return PropID ? { PropID, text: this.module.Data.getCurProgressStr() } : undefined;
  }

  override onLoad(): void {
    super.onLoad();
    this.addEvent(EventEnum.FUND_PAY_COMPLETE_REFRESH, this.onActivityChanged);
    this.addEvent(EventEnum.FUND_GET_REWARD_REFRESH, this.onActivityChanged);
    this.addEvent(EventEnum.FUND_CLAIMED_FINISH, this.onActivityChanged);
  }
  protected async fetch(): Promise<boolean> {
    await this.module.getActivityDetail();
    // An empty list counts as a failure, so selecting the tab again repeats the request.
    return this.module.Data.getItemDatas().length > 0;
  }
  protected showPayView(): unknown {
    return GameUIManager.Instance.showView(ViewForms.FundPayView, this.activityType);
  }
}
