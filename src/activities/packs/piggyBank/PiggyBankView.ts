/*
 * Shows the piggy bank and runs its main button, which buys the bank while it is unpaid and claims
 * it afterwards. `ask` draws the stored state, fetches through the module and draws again. A
 * payment doesn't wait for a fetch: `markPaid` sets `IsPaid` in the shared data and redraws, which
 * turns the price into a claim label. A claim goes to the module, whose refresh event leads back
 * to `ask`.
 */
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { ProgressBar } from '#engine/widgets/progressBar';
import type { Sprite } from '#engine/widgets/sprite';
import { GameTime } from '#framework/clock/GameTime';
import { EventEnum } from '#framework/lists/EventEnum';
import { ResourceConst } from '#framework/lists/ResourceConst';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { fraction } from '#framework/util/fraction';
import { setBtnNodeGray } from '#framework/util/looks';
import { Utility } from '#framework/util/Utility';
import { AnalyticsService } from '#platform/analytics/AnalyticsService';
import { pb } from '#protocol/pb';
import type { Delivery } from '#shop/purchase/delivery';
import type { PriceTag } from '#shop/purchase/PriceTag';
import { sellGoods } from '#shop/purchase/sellGoods';
import { askPlayer } from '#ui/helpers/askPlayer';
import { liftTopBar } from '#ui/helpers/liftTopBar';
import { onePress } from '#ui/helpers/onePress';
import type { BaseButton } from '#ui/views/BaseButton';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import type { CommonChestIcon } from '#ui/widgets/props/CommonChestIcon';
import { PIGGY_BANK_PAGE } from './PiggyBankMenuIconView';
import { PiggyBankModule } from './PiggyBankModule';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    PiggyBankView: PiggyBankView;
  }
}

const { ACTIVITY_TYPE_PIGGY_BANK: activityType } = pb.ACTIVITY_TYPE;
/**
 * `showAmount` puts the `PropID` of the loot in the placeholder, so an id of 3 gives
 * `System/Currency/3`.
 */
const CURRENCY_PATH = 'System/Currency/{0}';

export class PiggyBankView extends BaseUIComponent {
  buyBtn!: Part<BaseButton>;
  priceTxt!: Part<PriceTag>;
  helpBtn!: Part<BaseButton>;
  rewardTxt!: Part<Label>;
  timeTxt!: Part<Label>;
  bar!: Part<ProgressBar>;
  progressTxt!: Part<Label>;
  costTxt!: Part<Label>;
  costimg!: Part<Sprite>;
  earnTxt!: Part<Label>;
  earnimg!: Part<Sprite>;
  totalCostTxt!: Part<Label>;
  costIcon!: Part<Sprite>;
  chestNode!: Part<CommonChestIcon>;
  /**
   * The module's own object, not a copy. A flag set here by `markPaid` is therefore still there
   * when the view is opened again.
   */
  private readonly data = PiggyBankModule.Instance.Data;
  /**
   * Shared by the button and the chest. `IsPaid` is read at the press, not when the handler is
   * made, so the action changes as soon as the payment is noted.
   */
  private readonly onBuyHandle = onePress(() => (this.data.bank.IsPaid ? this.claim() : this.buy()));

  override onShow(): void {
    this.buyBtn.addClick(this.onBuyHandle);
    this.helpBtn.addClick(() =>
      GameViewCtrl.Instance.showCommonHelpView(null, languages.piggy_bank_help_title, languages.piggy_bank_help_desc),
    );
    this.addEvent(EventEnum.PIGGY_BANK_REFRESH_VIEW, this.ask);
    // Sets `IsPaid` again at the delivery, since a reply from before the payment may have reset it. For payments by voucher, this is the
    // only notice.
    this.addEvent(EventEnum.DELIVERY_COMPLETE, ({ PurchaseID }: Delivery) => this.markPaid(PurchaseID));
    this.addEvent(EventEnum.UPDATE_GAME_SECOND, this.showTimeLeft);
    liftTopBar(this, { hideMenu: true });
  }

  /** Shows the last known state, then fetches the current one. */
  override async ask(): Promise<void> {
    this.fill();
    await PiggyBankModule.Instance.getActivityDetail();
    // The player may have closed the view during the request. Then there are no widgets left to
    // fill, and no visit is reported.
    if (!this.isValid) return;
    this.fill();
    AnalyticsService.Instance.onShowActivityReport(activityType, PIGGY_BANK_PAGE, 0);
  }
  private fill(): void {
    const { bank, isUsedUp, chestStatus, savings } = this.data;
    this.rewardTxt.string = String(bank.TargetProgress);
    // Sets the time at once, so the label doesn't have to wait for the next tick of the second
    // event.
    this.showTimeLeft();
    this.bar.progress = fraction(bank.CurProgress, bank.TargetProgress, 1);
    this.progressTxt.string = `${bank.CurProgress}/${bank.TargetProgress}`;
    this.showAmount(bank.EachCost, this.costTxt, this.costimg, CURRENCY_PATH);
    this.showAmount(bank.StoreLoot, this.earnTxt, this.earnimg, CURRENCY_PATH);
    this.showAmount(bank.TotalCost, this.totalCostTxt, this.costIcon, ResourceConst.CURRENCY_RESOURCE_ICON_PATH);
    // Tests the same flag as `onBuyHandle`, so the label always names what a press will do.
    if (bank.IsPaid) this.priceTxt.showText(languages.common_claim_reward);
    else this.priceTxt.show(this.data.getShopData());
    setBtnNodeGray(this.buyBtn, isUsedUp);
    // Passes the button's handler, so a tap on the chest buys or claims as well. A used up bank
    // passes null in place of its savings.
    this.chestNode.updateItem(chestStatus, this.onBuyHandle, undefined, isUsedUp ? null : [savings], true, bank.TargetProgress);
  }
  private showAmount(loot: pb.Loot | null, text: Label, icon: Sprite, path: string): void {
    // A missing loot leaves the label and the icon with their previous content.
    if (!loot) return;
    text.string = String(loot.Value);
    void this.setSpriteFrame(icon, Formatter.formatText(path, loot.PropID));
  }
  private showTimeLeft(): void {
    // The clock can pass the end while the view is open. With an end of 1000 and a time of 1005
    // the difference is -5, and 0 is shown.
    const seconds = Math.max(0, this.data.endTime - GameTime.getGameTime());
    this.timeTxt.string = Formatter.formatText(languages.common_leave_time, Utility.formatTime_day(seconds));
  }

  private async claim(): Promise<void> {
    // A full bank is claimed without a question. Otherwise the player has to confirm first, and no
    // request is sent if he declines.
    if (this.data.isFull || (await confirmEarlyClaim())) await PiggyBankModule.Instance.getReward();
  }
  private async buy(): Promise<void> {
    const goods = this.data.getShopData();
    // A failed or cancelled payment calls back with a false value and changes nothing. The
    // delivery event may report the same purchase too, which is harmless, since `markPaid` only
    // sets the flag to true again.
    await sellGoods(goods, { activityType, callback: isPaid => isPaid && this.markPaid(goods?.PuchaseID) });
  }
  private markPaid(purchaseID: number | undefined): void {
    const { bank } = this.data;
    // The delivery event is sent for other goods too, so only the purchase that belongs to this
    // bank counts.
    if (bank.PurchaseID !== purchaseID) return;
    bank.IsPaid = true;
    // The flag is set even if the view has been closed, because the data outlives it. Only the
    // redraw needs the widgets.
    if (this.isValid) this.fill();
  }
}

async function confirmEarlyClaim(): Promise<boolean> {
  const choice = await askPlayer({
    title: languages.common_tip,
    content: languages.piggy_bank_get_reward_confirm,
    okTxt: languages.common_confirm,
    cancelTxt: languages.common_cancel,
  });
  // Any other answer than the confirm button counts as a refusal.
  return choice === 'ok';
}
