/*
 * Draws the page of the saving activity and the rows of its day list. The page fetches through
 * `DailySavingModule` and fills itself from the module's data, after its own fetch and on each
 * refresh event. A row shows one day, and the day's state decides which buttons and marks are
 * visible. A claim goes from the row to the module, whose refresh event then redraws the whole
 * list.
 */
import type { ActivityCenterPage } from '#activities/centre/ActivityCenterMainView';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { ListRow } from '#engine/widgets/listRow';
import { BaseComponent } from '#framework/base/BaseComponent';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { TimeFormatType } from '#framework/text/CommonConst';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import type { RewardStrip } from '#items/widget/RewardStrip';
import { pb } from '#protocol/pb';
import { isOverseas } from '#settings/runtime';
import { TaskJumpUtils } from '#tasks/TaskJumpUtils';
import { onePress } from '#ui/helpers/onePress';
import type { BaseButton } from '#ui/views/BaseButton';
import type { CDTimerView } from '#ui/widgets/CDTimerView';
import type { CommonListView } from '#ui/widgets/lists/CommonListView';
import type { DailySavingItemData } from './DailySavingData';
import { DailySavingModule } from './DailySavingModule';

const { AVAILABLE_TYPE_INIT, AVAILABLE_TYPE_UNABLE, AVAILABLE_TYPE_ABLE, AVAILABLE_TYPE_COMPLETE } = pb.AVAILABLE_TYPE;

export class DailySavingMainView extends BaseComponent implements ActivityCenterPage {
  listView!: Part<CommonListView<DailySavingItemData>>;
  cdTimerView!: Part<CDTimerView>;
  payDaysLabel!: Part<Label>;
  dailyPaymentLabel!: Part<Label>;
  /** Contains the daily amount. Hidden in overseas builds, since it is labelled in yuan. */
  amountNode!: Part<Node>;
  /**
   * Makes the first `show` fetch in any case, whatever `needsFetch` says.
   */
  private hasAsked = false;

  override onLoad(): void {
    this.amountNode.active = !isOverseas();
    // Covers the changes that don't start on this page's own fetch, namely claims and deliveries.
    this.addEvent(EventEnum.DAILY_SAVING_REFRESH, this.fill);
  }
  async show(type: pb.ACTIVITY_TYPE): Promise<void> {
    const { Data } = DailySavingModule.Instance;
    // Coming back to the page neither restarts the timer nor sends a request, unless the rows are
    // due for a fetch.
    if (this.hasAsked && !Data.days.needsFetch) return;
    this.hasAsked = true;
    this.cdTimerView.init(Data.closeTime, TimeFormatType.AUTO_THIRD, null, Data.scheduleID, scheduleID =>
      EventManager.Instance.emit(EventEnum.ACTIVITY_CENTER_DISABLE_ITEM, type, scheduleID),
    );
    await this.ask();
  }
  override async ask(): Promise<void> {
    await DailySavingModule.Instance.getActivityDetail();
    // The page may have been destroyed while the request was running.
    if (this.isValid) this.fill();
  }

  private fill(): void {
    const { currentPayDays, dailyPayment, itemDatas } = DailySavingModule.Instance.Data;
    // The total is the number of config rows, so three paid days out of seven rows give the values
    // 3 and 7.
    this.payDaysLabel.string = Formatter.formatText(languages.activity_pay_day, currentPayDays, itemDatas.length);
    this.dailyPaymentLabel.string = String(dailyPayment);
    this.listView.setDataSource(itemDatas);
  }
}

/**
 * Overseas amounts are in US cents, so 499 becomes `US$4.99`. Otherwise the amount is in yuan and
 * is printed without a unit.
 */
const money = (amount: number): string => (isOverseas() ? `US$${amount / 100}` : String(amount));

export class DailySavingItemView extends BaseComponent implements ListRow<DailySavingItemData> {
  titleLabel!: Part<Label>;
  rewards!: Part<RewardStrip>;
  progressLabel!: Part<Label>;
  claimBtn!: Part<BaseButton>;
  goPayBtn!: Part<BaseButton>;
  lockNode!: Part<Node>;
  claimedNode!: Part<Node>;
  /**
   * The day bound last. The click handler is added once and reads this field at the press, so
   * binding the row to another day needs no new handler.
   */
  private day = 0;

  override onLoad(): void {
    this.claimBtn.addClick(onePress(() => DailySavingModule.Instance.getClaimReward(this.day)));
    this.goPayBtn.addClick(() => TaskJumpUtils.startJump(pb.TASK_TYPE.TASK_TYPE_PURCHASE_AMOUNT));
  }
  onBindItem(_index: number, { day, loots, payAmount, availableType: state }: DailySavingItemData): void {
    // Must be set on each bind, or the claim button would ask for the day shown before.
    this.day = day;
    this.titleLabel.string = Formatter.formatText(languages.daily_saving_total_day, day);
    this.rewards.show(loots);
    this.progressLabel.string = `${money(payAmount)}/${money(DailySavingModule.Instance.Data.dailyPayment)}`;
    // Sets every node on each bind, so nothing is left over from an earlier day. A claimable day,
    // for example, shows its progress and the claim button, while the lock, the pay button and the
    // claimed mark are hidden.
    this.progressLabel.node.active = state === AVAILABLE_TYPE_UNABLE || state === AVAILABLE_TYPE_ABLE;
    this.lockNode.active = state === AVAILABLE_TYPE_INIT;
    this.goPayBtn.node.active = state === AVAILABLE_TYPE_UNABLE;
    this.claimBtn.node.active = state === AVAILABLE_TYPE_ABLE;
    this.claimedNode.active = state === AVAILABLE_TYPE_COMPLETE;
  }
}
