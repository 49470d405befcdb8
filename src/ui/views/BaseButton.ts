import type { NodeTouchEvent } from '#engine/input/touch';
import { NodeEvent } from '#engine/node';
import { Button } from '#engine/widgets/button';
import { AudioManager } from '#framework/audio/AudioManager';
import { nameClass } from '#framework/base/classNames';
import { EventManager } from '#framework/bus/EventManager';
import { AudioNames } from '#framework/lists/AudioNames';
import { EventEnum } from '#framework/lists/EventEnum';
import { Logger } from '#framework/log/Logger';

const logger = new Logger('BaseButton');

/** The button of all views: it clicks audibly, shrinks while pressed, and takes no second click within its cool-down. */
export class BaseButton extends Button {
  /** On: it doesn't shrink. */
  isCloseAnim = false;
  isCD = true;
  /** Milliseconds. */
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
    if (now - this.lastClickTime < this.cdTime) this.pressed = false;
    else this.lastClickTime = now;
    super.onRelease(event);
    this.tellReleased();
  }
  /** Hosts allow some requests only within a player's gesture. */
  private tellReleased(): void {
    try {
      EventManager.Instance.emit(EventEnum.BUTTON_TOUCH_ENDED);
    } catch (error) {
      logger.error(error);
    }
  }
}
nameClass('BaseButton', BaseButton);
