import { director } from '#engine/director';
import type { NodeTouchEvent, Touch } from '#engine/input/touch';
import { NodeEvent } from '#engine/node';
import { Button } from '#engine/widgets/button';
import { AudioManager } from '#framework/audio/AudioManager';
import { nameClass } from '#framework/base/classNames';
import { EventManager } from '#framework/bus/EventManager';
import { AudioNames } from '#framework/lists/AudioNames';
import { EventEnum } from '#framework/lists/EventEnum';
import { Logger } from '#framework/log/Logger';
import { type Area, areaOf, nowhere } from '../helpers/areaOf';

const logger = new Logger('BaseButton');

/** Milliseconds and design units within which two taps are a double one. */
const DOUBLE_TAP = { time: 350, reach: 60 } as const;
/** Milliseconds after a click in which the player still looks at the button. */
const STILL_LOOKS_THERE = 3000;
/** Where and when any of these buttons was last clicked, and what it covered then. */
const last = { x: 0, y: 0, at: 0, scene: director.scene, area: nowhere() };

/** The area of the button that a player has just pressed, and may want to press again. */
export const justPressed = (): readonly Readonly<Area>[] => (Date.now() - last.at < STILL_LOOKS_THERE ? [last.area] : []);

/** Whether this tap is the second after a click. */
export const isDoubleTap = ({ startX: x, startY: y }: Touch, now: number): boolean =>
  last.scene === director.scene && Math.abs(now - last.at) < DOUBLE_TAP.time && Math.hypot(x - last.x, y - last.y) < DOUBLE_TAP.reach;

/** The button of all views: it clicks audibly, shrinks while pressed, and takes no second click within its cool-down. */
export class BaseButton extends Button {
  /** If true, the button doesn't shrink while pressed. */
  isCloseAnim = false;
  isCD = true;
  /** The length of the cool-down, in milliseconds. */
  cdTime = 500;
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
    // A double tap is meant for the first button, not for one that has come up in its place since: that one may cost the player something.
    const isForAnother = this.lastClickTime !== last.at && isDoubleTap(touch, now);
    if (isForAnother || now - this.lastClickTime < this.cdTime) this.pressed = false;
    else {
      this.lastClickTime = now;
      Object.assign(last, { x: touch.startX, y: touch.startY, at: now, scene: director.scene });
      areaOf(this.node, undefined, last.area);
    }
    super.onRelease(event);
    this.tellReleased();
  }
  /** Tells listeners that a finger was lifted. Hosts allow some requests only within a player's gesture. */
  private tellReleased(): void {
    try {
      EventManager.Instance.emit(EventEnum.BUTTON_TOUCH_ENDED);
    } catch (error) {
      logger.error(error);
    }
  }
}
nameClass('BaseButton', BaseButton);
