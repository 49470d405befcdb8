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

/** The screen of a game of chance. Whatever it holds, it lets go when it leaves. */
export abstract class BaseLotteryView extends BaseUIComponent {
  timerView!: Part<CDTimerView>;
  protected abstract readonly module: { requestActivityDetailInfo(): Promise<void> };
  private liftMask: (() => void) | null = null;

  /** Reads the game. Most modules announce by an event that it has been read. */
  override ask(): Promise<void> {
    return this.module.requestActivityDetailInfo();
  }

  /** Called at load. From then on the rewards of draws wait for this view, and the top bar stands over it. */
  protected present(pending: PendingRewards, bar: TopBarOptions): void {
    pending.showIn(this);
    liftTopBar(this, bar);
  }

  /** Blocks touches on all that is open now, but not on windows that open later. */
  protected openMask(): void {
    this.closeMask();
    this.liftMask = holdInput(this, 'popup');
  }
  protected closeMask(): void {
    this.liftMask?.();
    this.liftMask = null;
  }

  /** Settles when the player has seen the rewards; never if the view has gone by then. */
  protected reveal(finish: Finish): Promise<void> {
    return new Promise(resolve => finish(() => this.isRunning && resolve()));
  }

  protected closeAt(endTime: number): void {
    this.timerView.init(endTime, TimeFormatType.AUTO_THIRD, languages.common_leave_time, undefined, () => this.close());
  }
}

/** Whether the player can pay. If not, he is told so and offered a pack of what he lacks. */
export function canPayOrOffer(cost: BasePropData, activityID: number): boolean {
  if (PropModule.Instance.isEnough(cost.getPropID(), cost.getPropCount(), true, false)) return true;
  void PackQuickModule.Instance.showPackQuickView(activityID);
  return false;
}
