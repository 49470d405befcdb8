/*
 * Counts down to a given end time, then swaps the title and the countdown for a button that leads
 * to the peak arena. `onShow` starts the timer, whose end calls `onTimeEnd`; the button opens the
 * arena and closes this view. The caller's callback is kept from `onShow` until `onClose`.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import { type Toggle, ToggleEvent } from '#engine/widgets/toggle';
import { GameTime } from '#framework/clock/GameTime';
import { StorageKey } from '#framework/lists/StorageKey';
import { StorageManager } from '#framework/storage/StorageManager';
import { TimeFormatType } from '#framework/text/CommonConst';
import { pb } from '#protocol/pb';
import type { BaseButton } from '#ui/views/BaseButton';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import type { CDTimerView } from '#ui/widgets/CDTimerView';

/**
 * Merges the view's type into the shared `Views` interface under the view's name.
 */
declare module '#ui/lists/ViewFacade' {
  interface Views {
    PeakArenaPreviewView: PeakArenaPreviewView;
  }
}

/** Announces a season, and leads to it once its fights begin. */
export class PeakArenaPreviewView extends BaseUIComponent {
  timer!: Part<CDTimerView>;
  tittleNode!: Part<Node>;
  jumpBtn!: Part<BaseButton>;
  /** Keeps the announcement away for the rest of the day. */
  toggle!: Part<Toggle>;
  private closeCallback: (() => void) | undefined;

  override onLoad(): void {
    this.jumpBtn.addClick(() => {
      void GameViewCtrl.Instance.showArenaMainView(pb.ARENA_TYPE.ARENA_TYPE_PEAK);
      this.close();
    });
    this.toggle.node.on(ToggleEvent, () => {
      const storage = StorageManager.Instance;
      const key = StorageKey.PEAK_ARENA_DAILY_SHOW_PREVIEW;
      // Stores the moment of the tick instead of a plain flag. Clearing the toggle removes the
      // entry, so a missing entry stands for no tick.
      if (this.toggle.isOn) storage.setNumberWithUID(key, GameTime.getGameTimeMS());
      else storage.removeWithUID(key);
    });
  }

  override onShow(_status: pb.PEAK_ARENA_STATUS_TYPE, endTime: number, closeCallback?: () => void): void {
    this.closeCallback = closeCallback;
    if (endTime > GameTime.getGameTime()) this.timer.init(endTime, TimeFormatType.HHMMSS, null, undefined, () => this.onTimeEnd());
  }

  override onClose(): void {
    this.closeCallback?.();
    // Dropped after its call, so that closing again without a new `onShow` can't run it twice.
    this.closeCallback = undefined;
  }

  private onTimeEnd(): void {
    this.tittleNode.active = this.timer.node.active = false;
    this.jumpBtn.node.active = true;
  }
}
