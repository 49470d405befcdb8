import { ActivityMenuIconView } from '#activities/core/ActivityMenuIconView';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { GameTime } from '#framework/clock/GameTime';
import { EventEnum } from '#framework/lists/EventEnum';
import { Utility } from '#framework/util/Utility';
import type { MenuItemData } from '#ui/menu/MenuItemData';
import { PlatformUtility } from '../hosts/PlatformUtility';

/** Seconds after which the icon hides the time. The recording continues. */
const maxShownSeconds = 300;
const none = -1;

/** Starts and stops a screen recording, and shows its length. The recording continues if the icon is destroyed. */
export class RecorderMenuIconView extends ActivityMenuIconView {
  txt!: Part<Label>;
  /** An animation that points at the icon when a task asks for a recording. */
  spine!: Part<Node>;
  private timer = none;

  override onInit(item: MenuItemData): void {
    super.onInit(item);
    this.txt.string = '';
    if (PlatformUtility.isRecord) this.startCounter();
    this.addEvent(EventEnum.GUIDE_TO_SCREEN_RECORDING, () => {
      this.spine.active = true;
    });
  }
  override onBtnClicked(): void {
    this.spine.active = false;
    const onStop = (): void => this.onStopped();
    if (PlatformUtility.isRecord) PlatformUtility.stopRecord(onStop);
    else PlatformUtility.startRecord(() => this.onStarted(), onStop);
  }
  override onDetach(): void {
    this.stopTimer();
    super.onDetach();
  }

  private onStarted(): void {
    PlatformUtility.isRecord = true;
    if (this.isValid) this.startCounter();
  }
  private onStopped(): void {
    PlatformUtility.isRecord = false;
    PlatformUtility.recordTime = 0;
    if (this.isValid) this.stopCounter();
  }

  private startCounter(): void {
    this.stopTimer();
    this.showTime();
    this.timer = GameTime.loopCall(() => this.tick(), 1);
  }
  private tick(): void {
    // The recording may have stopped while another icon was listening.
    if (PlatformUtility.isRecord) this.showTime();
    if (!PlatformUtility.isRecord || PlatformUtility.recordTime >= maxShownSeconds) this.stopCounter();
  }
  private showTime(): void {
    this.txt.string = Utility.formatTime_minute(PlatformUtility.recordTime++);
  }
  private stopCounter(): void {
    this.stopTimer();
    this.txt.string = '';
  }
  private stopTimer(): void {
    GameTime.stopTimer(this.timer);
    this.timer = none;
  }
}
