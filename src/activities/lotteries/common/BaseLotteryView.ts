import type { Part } from '#engine/parts';
import { TimeFormatType } from '#framework/text/CommonConst';
import { languages } from '#framework/text/languages';
import { PropModule } from '#items/props/PropModule';
import { PackQuickModule } from '#items/quickPack/PackQuickModule';
import type { BasePropData } from '#items/records/BasePropData';
import type { PendingRewards } from '#items/rewards/PendingRewards';
import { holdInput } from '#ui/helpers/holdInput';
import { liftTopBar, type TopBarOptions } from '#ui/helpers/liftTopBar';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import type { CDTimerView } from '#ui/widgets/CDTimerView';
import type { Finish } from './BaseLotteryModule';

/** The base of the lotteries' screens. */
export abstract class BaseLotteryView extends BaseUIComponent {
  timerView!: Part<CDTimerView>;
  protected abstract readonly module: { requestActivityDetailInfo(): Promise<unknown> };
  private releaseInput: (() => void) | null = null;

  /** Fetches the lottery's state. Most modules then send an event, by which the view updates. */
  override ask(): Promise<unknown> {
    return this.module.requestActivityDetailInfo();
  }

  /** Shows the top bar, and lets rewards wait for this view from now on. Called once, when the view loads. */
  protected setUp(pending: PendingRewards, bar: TopBarOptions): void {
    pending.showIn(this);
    liftTopBar(this, bar);
  }

  /** Blocks touches on the current windows. Windows that open later aren't blocked. */
  protected openMask(): void {
    this.closeMask();
    this.releaseInput = holdInput(this, 'popup');
  }
  protected closeMask(): void {
    this.releaseInput?.();
    this.releaseInput = null;
  }

  /** Shows the rewards, and resolves when the player has closed them. Never resolves if this view was closed by then. */
  protected reveal(finish: Finish): Promise<void> {
    return new Promise(resolve => finish(() => this.isRunning && resolve()));
  }

  protected closeAt(endTime: number): void {
    this.timerView.init(endTime, TimeFormatType.AUTO_THIRD, languages.common_leave_time, undefined, () => this.close());
  }
}

/** Whether the player can pay. If not, a toast says so, and a pack with the missing item is offered. */
export function canPayOrOffer(cost: BasePropData, activityID: number): boolean {
  if (PropModule.Instance.isEnough(cost.getPropID(), cost.getPropCount(), true, false)) return true;
  void PackQuickModule.Instance.showPackQuickView(activityID);
  return false;
}
