/*
 * Draws a fund's reward ladder with its buy button and the counter of the collected item, and
 * handles buying and claiming. Subclasses supply the module, the score and the purchase window.
 * The data stays in the module: each redraw reads the ladder, the price and the score anew, so
 * after a change it is enough to call `redraw`.
 */
import type { Ladder, Rung } from '#activities/common/Ladder';
import type { LadderPage } from '#activities/common/LadderRow';
import type { BaseActivityData } from '#activities/core/BaseActivityData';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { languages } from '#framework/text/languages';
import type { PropItemView } from '#items/widget/PropItemView';
import { AnalyticsService } from '#platform/analytics/AnalyticsService';
import type { PriceTag } from '#shop/purchase/PriceTag';
import type { ShopPayData } from '#shop/purchase/ShopPayData';
import { tell } from '#ui/helpers/tell';
import type { BaseButton } from '#ui/views/BaseButton';
import type { CommonListView } from '#ui/widgets/lists/CommonListView';
import { BusinessPage } from '../BusinessPage';

interface ShownFund {
  readonly Data: BaseActivityData & { readonly ladder: Ladder };
  readonly ShopData: ShopPayData | null;
  /** False once the fund can no longer be bought. Undefined for funds that are sold until the activity closes. */
  readonly isForSale?: boolean;
  oneKeyGetReward(): Promise<unknown>;
}
export interface Score {
  readonly PropID: number;
  readonly text: string;
}

/** An event's fund: a ladder of rewards, climbed by collecting an item. */
export abstract class FundPage extends BusinessPage implements LadderPage {
  listView!: Part<CommonListView<Rung>>;
  payGetRewardBtn!: Part<BaseButton>;
  payGetRewardBtnText!: Part<PriceTag>;
  consumeContent!: Part<Node>;
  consumeIcon!: Part<PropItemView>;
  consumeCount!: Part<Label>;

  protected abstract override get module(): ShownFund;
  protected abstract get score(): Score | undefined;
  protected abstract showPayView(): unknown;

  override onLoad(): void {
    this.listView.setParentView(this);
    this.payGetRewardBtn.addClick(() => this.onPayGetRewardBtnClick());
  }
  async onOneKeyGetRewardBtnClick(): Promise<void> {
    if (this.isOver()) return;
    await this.module.oneKeyGetReward();
    // The page may be gone by the time the request returns.
    if (this.isValid) this.redraw();
  }

  protected redraw(): void {
    const { score, module } = this;
    this.listView.setDataSource(module.Data.ladder.rungs);
    this.payGetRewardBtn.node.active = !module.Data.ladder.isPay;
    this.payGetRewardBtnText.show(module.ShopData);
    // Only some funds have a score. The counter is switched on or off at every redraw, before the
    // early return, so that it never keeps an old state.
    this.consumeContent.active = !!score;
    if (!score) return;
    this.consumeIcon.show({ PropID: score.PropID, Value: 0 }, { disableQuailtBg: true, disableCountNum: true });
    this.consumeCount.string = score.text;
  }
  protected goToDefaultPosition(): void {
    // When the player returns to a page that has its data, `appear` calls only this method, so the
    // rows are brought up to date here before scrolling.
    this.redraw();
    // A negative index, such as -1, becomes 0, the top of the list.
    this.listView.scrollTo(Math.max(0, this.module.Data.ladder.scrollIndex));
  }

  private onPayGetRewardBtnClick(): void {
    if (this.isOver()) return;
    // Compared with false, because undefined means that the fund is still sold. A plain negation
    // would block those funds.
    if (this.module.isForSale === false) {
      tell(languages.activity_end);
      return;
    }
    AnalyticsService.Instance.onClickActivityReport(this.activityType, this.reportPageType, 0);
    AnalyticsService.Instance.onUserClickActivityPayReport(this.activityType);
    this.showPayView();
  }
}
