/*
 * Offers a draw of daemons, shows its price and carries it out on a press. `setData` picks tickets
 * or their substitute by what the player owns, then stores that choice as the offer. A press
 * checks the stored costs again and either calls the draw callback or points the player to ways of
 * getting the missing prop. The button and its price lines share one rounding helper for
 * discounts.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { RowTemplate } from '#engine/widgets/listRow';
import type { Sprite } from '#engine/widgets/sprite';
import { BaseComponent } from '#framework/base/BaseComponent';
import { PNComponent } from '#framework/base/PNComponent';
import { ResourceConst } from '#framework/lists/ResourceConst';
import { services } from '#framework/services';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { CommonGetWayModule } from '#items/getWays/CommonGetWayModule';
import { PropModule } from '#items/props/PropModule';
import { PropUtils } from '#items/records/PropUtils';
import { pb } from '#protocol/pb';
import { ReusedRows } from '#ui/helpers/ReusedRows';
import { tell } from '#ui/helpers/tell';
import type { BaseButton } from '#ui/views/BaseButton';
import type { DaemonDrawCostData } from './DaemonDrawData';

export const DRAW_DISCOUNT = pb.PRIVILEGE_TYPE.PRIVILEGE_TYPE_DEAMON_BATCH_RECRUIT_REDUCE;

/** Draws daemons. Resolves when the animation is over and the rewards have been shown. */
export type DrawCallback = (count: number, isTicket: boolean) => Promise<void>;

/**
 * Only a draw of exactly ten asks for the privilege. Without a discount the result is falsy and
 * becomes 1, the full price.
 */
const discountRate = (count: number): number => (count === 10 && services.PrivilegeModule.tryActivePrivilege(DRAW_DISCOUNT)) || 1;
/** The discounted price, rounded to four decimals, so that a floating-point error doesn't change the number of tickets. */
const discounted = (total: number, rate: number): number => Math.round(total * rate * 10_000) / 10_000;

/**
 * Each cost must be covered on its own. An empty list counts as affordable.
 */
const isAffordable = (costs: readonly pb.Cost[], count: number): boolean =>
  costs.every(
    ({ PropID, Value }) => PropModule.Instance.getConsumePropCount(PropID) >= Math.floor(discounted(Value * count, discountRate(count))),
  );

/** A button that draws a number of eggs. It costs tickets or, if there are too few, their substitute. */
export class DaemonDrawButton extends BaseComponent {
  btn!: Part<BaseButton>;
  btnTxt!: Part<Label>;
  discountNode!: Part<Node>;
  discountLabel!: Part<Label>;
  container!: Part<Node>;
  costItem!: Part<RowTemplate>;
  private lines: ReusedRows<DaemonDrawCostItem> | undefined;
  /**
   * What the last `setData` offered. Undefined before that, and a press then does nothing.
   */
  private offer: { count: number; costs: readonly pb.Cost[]; isTicket: boolean; draw: DrawCallback } | undefined;

  override onLoad(): void {
    this.btn.addClick(() => void this.onClick());
  }
  setData({ DrawNum: count, SummonCost, SummonInsteadCost }: DaemonDrawCostData, draw: DrawCallback): void {
    const rate = discountRate(count);
    // Decided here and not on the press: if the number of tickets changes, `setData` must run
    // again to switch between tickets and substitute.
    const isTicket = isAffordable(SummonCost, count);
    const costs = isTicket ? SummonCost : SummonInsteadCost;
    this.offer = { count, costs, isTicket, draw };
    this.btnTxt.string = Formatter.formatText(languages.daemon_draw_summon_times, count);
    this.discountNode.active = rate < 1;
    // The discount is expressed in tenths of the price: a rate of 0.8 is shown as 8.
    this.discountLabel.string = Formatter.formatText(languages.shop_discount_desc, discounted(10, rate));
    this.lines ??= new ReusedRows(this.container, this.costItem, DaemonDrawCostItem);
    this.lines.fill(costs, (line, cost) => line.setData(cost, count, rate));
  }

  private async onClick(): Promise<void> {
    if (!this.offer) return;
    const { count, costs, isTicket, draw } = this.offer;
    // Checks again, because the player may have spent props since the offer was made.
    if (isAffordable(costs, count)) return draw(count, isTicket);
    // There is a first cost here, since an empty list would have passed the check above.
    const [{ PropID }] = costs;
    tell(languages.common_tip_prop_not_enough, PropUtils.getPropName(PropID));
    CommonGetWayModule.Instance.showGetWayView(pb.PROP_TYPE.PROP_TYPE_CONSUME, PropID);
    // Runs after the message and the view of ways to get the prop, so neither waits for it.
    await services.ActivityModule.triggerActivity(
      pb.ACTIVITY_TYPE.ACTIVITY_TYPE_LIMIT_PACKAGE,
      pb.ACT_MANUAL_TRIGGER_EVENT.ACT_MANUAL_RECRUITEMENT_DAEMON_RESOURCE_NOT_ENOUGH,
    );
  }
}

/**
 * One line of the price, with the prop's icon. Either the plain label is visible, or the reduced
 * price together with the original one.
 */
export class DaemonDrawCostItem extends PNComponent {
  icon!: Part<Sprite>;
  /** The price. Visible only without a discount. */
  costNumNoDiscount!: Part<Label>;
  costNumWithDiscount!: Part<Label>;
  /** The price before the discount, crossed out. */
  costNumOriginal!: Part<Label>;
  scale = 1;

  /**
   * With a value of 2, a count of 10 and a rate of 0.9, the original label reads X20 and the
   * reduced one X18. With a rate of 1, only the plain X20 is visible.
   */
  setData({ PropID, Value }: pb.Cost, count: number, rate: number): void {
    const total = Value * count;
    const isDiscounted = rate < 1;
    this.costNumNoDiscount.node.active = !isDiscounted;
    this.costNumWithDiscount.node.active = this.costNumOriginal.node.active = isDiscounted;
    this.costNumNoDiscount.string = this.costNumOriginal.string = `X${total}`;
    this.costNumWithDiscount.string = `X${Math.ceil(discounted(total, rate))}`;
    this.icon.node.scale = this.scale;
    void this.setSpriteFrame(this.icon, Formatter.formatText(ResourceConst.CURRENCY_RESOURCE_ICON_PATH, PropID));
  }
}
