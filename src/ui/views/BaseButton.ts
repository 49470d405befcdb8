import { director } from '#engine/director';
import type { NodeTouchEvent, Touch } from '#engine/input/touch';
import { NodeEvent } from '#engine/node';
import { Button } from '#engine/widgets/button';
import { AudioManager } from '#framework/audio/AudioManager';
import { nameClass } from '#framework/base/classNames';
import { EventManager } from '#framework/bus/EventManager';
import { timeSince } from '#framework/clock/timeSince';
import { AudioNames } from '#framework/lists/AudioNames';
import { EventEnum } from '#framework/lists/EventEnum';
import { Logger } from '#framework/log/Logger';
import { type Area, areaOf, emptyArea } from '../helpers/areaOf';

const logger = new Logger('BaseButton');

/** Maximum time (ms) and distance (pixels) between the two taps of a double tap. */
const DOUBLE_TAP = { time: 350, reach: 60 } as const;
/** Milliseconds after a click during which toasts don't cover the button. */
const RECENT_CLICK_TIME = 3000;
/** The last click on a button with a cool-down: position, time, scene, and the button's screen area. */
const lastClick = { x: 0, y: 0, at: 0, scene: director.scene, area: emptyArea() };

/** The screen area of the last clicked button, or an empty list if the click isn't recent. */
export const recentClickAreas = (): readonly Readonly<Area>[] => (timeSince(lastClick.at) < RECENT_CLICK_TIME ? [lastClick.area] : []);

/** Whether a tap is the second one of a double tap. */
export const isDoubleTap = ({ startX: x, startY: y }: Touch, now: number): boolean =>
  lastClick.scene === director.scene &&
  timeSince(lastClick.at, now) < DOUBLE_TAP.time &&
  Math.hypot(x - lastClick.x, y - lastClick.y) < DOUBLE_TAP.reach;

/** The game's button. It plays a sound, shrinks while pressed, and ignores further clicks during its cool-down. */
export class BaseButton extends Button {
  /** Disables the press animation. */
  isCloseAnim = false;
  /** Whether a cool-down follows each click. */
  isCD = true;
  /** Duration of the cool-down, in milliseconds. */
  cdTime = 500;
  /** Device time of the last click, in milliseconds. Stays 0 without a cool-down. */
  lastClickTime = 0;

  addClick(callback: (button: Button) => void, target?: unknown): void {
    this.onClick(callback, target);
  }

  override onLoad(): void {
    if (this.isCloseAnim) this.transition = 'none';
  }
  override onDestroy(): void {
    this.node.off(NodeEvent.Click);
  }

  protected override onPress(event: NodeTouchEvent): void {
    AudioManager.Instance.playSoundWithPath(AudioNames.COMMON_BUTTON_CLICK);
    super.onPress(event);
  }
  protected override onRelease(event: NodeTouchEvent): void {
    if (!this.isCD) {
      super.onRelease(event);
      return;
    }
    const now = Date.now();
    const { touch } = event;
    // Ignores the second tap of a double tap if the first hit another button. This one has probably just appeared under the finger, and may
    // spend something.
    const isMeantForAnother = this.lastClickTime !== lastClick.at && isDoubleTap(touch, now);
    if (isMeantForAnother || timeSince(this.lastClickTime, now) < this.cdTime) this.pressed = false;
    else {
      this.lastClickTime = now;
      Object.assign(lastClick, { x: touch.startX, y: touch.startY, at: now, scene: director.scene });
      areaOf(this.node, undefined, lastClick.area);
    }
    super.onRelease(event);
    this.emitTouchEnded();
  }
  /** Notifies listeners that a touch on a button with a cool-down has ended. Hosts allow some requests only within a user gesture. */
  private emitTouchEnded(): void {
    try {
      EventManager.Instance.emit(EventEnum.BUTTON_TOUCH_ENDED);
    } catch (error) {
      logger.error(error);
    }
  }
}
nameClass('BaseButton', BaseButton);
