import { type Tween, tween } from '#engine/animation/tween';
import { hearsTouches } from '#engine/input/hitTest';
import { type NodeTouchEvent, strayOf, type Touch, touchInput } from '#engine/input/touch';
import { type Node, NodeEvent } from '#engine/node';
import type { Part } from '#engine/parts';
import { AudioManager } from '#framework/audio/AudioManager';
import { AudioNames } from '#framework/lists/AudioNames';
import { BaseButton } from '../views/BaseButton';
import { BaseUIComponent } from '../views/BaseUIComponent';

declare module '../lists/ViewFacade' {
  interface Views {
    BlockClickTransitionView: BlockClickTransitionView;
  }
}
type Callback = (view: BlockClickTransitionView) => void;

/** Callbacks for input once the camera has shown the place, while it is still moving back. */
interface InputHandlers {
  /** Called when the player drags. The touch has been released, so that the map's stick can use it. */
  readonly onDrag: () => void;
  /** Called when the player taps a button that the view covers. */
  readonly onTap: (button: BaseButton) => void;
}

/** Distance in pixels from which a touch counts as a drag instead of a tap. */
const DRAG_DISTANCE = 20;

/**
 * Blocks the screen while the camera shows a place on the map, optionally with an arrow. Touching the child "blockSprite" ends this at
 * once, without waiting for the release, so that a drag can steer the team.
 */
export class BlockClickTransitionView extends BaseUIComponent {
  arrowNode!: Part<Node>;
  private block!: BaseButton;
  private arrowAnimation: Tween<Node> | null = null;
  private callback: Callback | undefined;
  private finger: Touch | null = null;
  private inputHandlers: InputHandlers | null = null;

  override onLoad(): void {
    const sprite = this.node.child('blockSprite');
    if (!sprite) throw new Error('the view has no child "blockSprite"');
    this.block = sprite.need(BaseButton);
    sprite.on(NodeEvent.Click, this.onBlockSpriteClick, this);
    sprite.on(NodeEvent.TouchStart, ({ touch }: NodeTouchEvent) => this.onTouch(touch));
    sprite.on(NodeEvent.TouchMove, ({ touch }: NodeTouchEvent) => this.passDrag(touch));
    sprite.on(NodeEvent.TouchEnd, ({ touch }: NodeTouchEvent) => this.passTap(touch));
    for (const end of [NodeEvent.TouchEnd, NodeEvent.TouchCancel])
      sprite.on(end, ({ touch }: NodeTouchEvent) => touch === this.finger && this.onTouch(null));
  }
  override onShow(callback?: Callback): void {
    this.callback = callback;
    this.finger = this.inputHandlers = null;
  }
  /**
   * Passes on drags and taps from now on. Called once the place has been shown, so that the player needn't wait for the camera's return.
   */
  passInputTo(handlers: InputHandlers): void {
    this.inputHandlers = handlers;
    if (this.finger) this.passDrag(this.finger);
  }
  private passDrag(finger: Touch): void {
    if (!this.inputHandlers || strayOf(finger) < DRAG_DISTANCE) return;
    touchInput.release(finger);
    this.inputHandlers.onDrag();
  }
  private passTap(finger: Touch): void {
    if (!this.inputHandlers || strayOf(finger) >= DRAG_DISTANCE) return;
    const { node: block } = this.block;
    const covered = touchInput.findTarget(finger.x, finger.y, node => node !== block && hearsTouches(node));
    const button = covered?.getComponent(BaseButton);
    if (button?.interactable) this.inputHandlers.onTap(button);
  }
  onTouch(finger: Touch | null): void {
    this.finger = finger;
    if (!finger || !this.block.interactable) return;
    AudioManager.Instance.playSoundWithPath(AudioNames.COMMON_BUTTON_CLICK);
    this.block.click();
  }

  showArrow(x = 0, y = 0): void {
    const arrow = this.arrowNode;
    arrow.setPosition(x, y);
    arrow.active = true;
    this.arrowAnimation?.stop();
    this.arrowAnimation = tween(arrow).by(0.2, { y: 20 }).by(0.2, { y: -40 }).by(0.2, { y: 20 }).repeatForever().start();
  }
  closeArrow(): void {
    this.setBlockIneractable(false);
    this.arrowNode.active = false;
    this.arrowAnimation?.stop();
    this.arrowAnimation = null;
  }
  /** Sets whether a touch ends the preview. A finger that is already down ends it at once. */
  setBlockIneractable(on: boolean): void {
    this.block.interactable = on;
    this.onTouch(this.finger);
  }
  /** Sets whether the screen is blocked. */
  setBlockButtonActive(on: boolean): void {
    this.block.node.active = on;
  }
  /** Ends the camera's preview. Also called by code. */
  onBlockSpriteClick(): void {
    const { callback } = this;
    this.callback = undefined;
    callback?.(this);
    this.closeArrow();
  }
}
