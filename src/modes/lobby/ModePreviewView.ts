/*
 * Covers the time before and just after a timed mode starts. Each opening compares the start time
 * with the game clock and shows either the locked or the unlocked node. While the start lies
 * ahead, the countdown's end swaps the two, so the player needn't reopen the view.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import { GameTime } from '#framework/clock/GameTime';
import { TimeFormatType } from '#framework/text/CommonConst';
import type { BaseButton } from '#ui/views/BaseButton';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import type { CDTimerView } from '#ui/widgets/CDTimerView';
import type { AnyEventModeModule } from './EventModeModule';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    HavocTemplePlayPreviewView: ModePreviewView;
    ThreeKingDomsPlayPreviewView: ModePreviewView;
  }
}

/** Announces a timed mode with a countdown. Once the mode has started, a button leads to it. */
export abstract class ModePreviewView extends BaseUIComponent {
  timeView!: Part<CDTimerView>;
  jumpBtn!: Part<BaseButton>;
  lock!: Part<Node>;
  unlock!: Part<Node>;

  protected abstract readonly module: AnyEventModeModule;
  private closeCallback: (() => void) | undefined;

  override onLoad(): void {
    this.module.markSeenToday();
    this.jumpBtn.addClick(() => {
      // The method's name is built from the mode's, as in `showHavocTemplePlayMainView`, so
      // renaming a mode or its main view breaks this call.
      void GameViewCtrl.Instance[`show${this.module.mode.name}PlayMainView`]();
      this.close();
    });
  }

  override onShow(closeCallback?: () => void): void {
    this.closeCallback = closeCallback;
    const { starTime } = this.module.Data;
    // A start time equal to the current time counts as started.
    const isUpcoming = starTime > GameTime.getGameTime();
    this.showLocked(isUpcoming);
    if (isUpcoming) this.timeView.init(starTime, TimeFormatType.HHMMSS, null, undefined, () => this.showLocked(false));
  }

  override onClose(): void {
    this.closeCallback?.();
    // Dropped after the call, so that one opening's callback can't run for a later close.
    this.closeCallback = undefined;
  }

  private showLocked(isLocked: boolean): void {
    this.lock.active = isLocked;
    this.unlock.active = !isLocked;
  }
}
