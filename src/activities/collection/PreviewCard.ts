import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import { BaseComponent } from '#framework/base/BaseComponent';
import { GameTime } from '#framework/clock/GameTime';
import { TimeFormatType } from '#framework/text/CommonConst';
import type { BaseButton } from '#ui/views/BaseButton';
import type { CDTimerView } from '#ui/widgets/CDTimerView';
import type { BaseActivityData } from '../core/BaseActivityData';

/** Announces a festival, and shows a lock until it begins. */
export class PreviewCard extends BaseComponent {
  timeView!: Part<CDTimerView>;
  jumpBtn!: Part<BaseButton>;
  lock!: Part<Node>;
  unlock!: Part<Node>;

  /** Counts down to the start of `member`. Without a member, or after its start, the card is unlocked. */
  show(member: BaseActivityData | undefined, jump: () => unknown): void {
    this.jumpBtn.addClick(jump);
    const start = member?.starTime ?? 0;
    const isUpcoming = start > GameTime.getGameTime();
    this.showLock(isUpcoming);
    if (isUpcoming) this.timeView.init(start, TimeFormatType.HHMMSS, null, undefined, () => this.showLock(false));
  }

  private showLock(isLocked: boolean): void {
    this.lock.active = isLocked;
    this.unlock.active = !isLocked;
  }
}
