import { type Tween, tween } from '#engine/animation/tween';
import { keyInput } from '#engine/input/keys';
import { type NodeTouchEvent, screenToNode, strayOf, type Touch, touchInput } from '#engine/input/touch';
import { type Node, NodeEvent, type Point } from '#engine/node';
import type { Part } from '#engine/parts';
import { BaseComponent } from '#framework/base/BaseComponent';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { services } from '#framework/services';
import { releaseClickBlocker } from '#ui/popups/clickBlocker';
import { noteSteering } from '#ui/views/timeToRead';
import type { EyesOnMap } from './EyesOnMap';
import { tapMapAt } from './tapMap';

/** Pixels that a finger must move before it steers. */
const DEAD_ZONE = 5;
/** Maximum duration and movement (in pixels) of a touch that counts as a tap. */
const TAP_LIMITS = { seconds: 0.35, stray: 20 };
/** Opacity of the stick while it isn't held. */
const IDLE_OPACITY = 100;

const keys: Readonly<Record<string, readonly [axis: 'x' | 'y', way: number] | undefined>> = {
  KeyW: ['y', 1],
  ArrowUp: ['y', 1],
  KeyS: ['y', -1],
  ArrowDown: ['y', -1],
  KeyA: ['x', -1],
  ArrowLeft: ['x', -1],
  KeyD: ['x', 1],
  ArrowRight: ['x', 1],
};

/** Steers the team with a stick, which appears where the player touches the screen, or with keys. */
export class OperationView extends BaseComponent {
  /** The stick. Its idle position is the parent's origin. */
  joyStick!: Part<Node>;
  /** The stick's knob. */
  joyStickInner!: Part<Node>;
  /** Parent of the stick. Only its opacity changes, since the stick must also work while it is hidden. */
  joyStickOpacity!: Part<Node>;
  eyes!: Part<EyesOnMap>;
  /** Id of the finger that holds the stick. */
  private finger: number | null = null;
  /** A second finger, which takes over when the first is lifted. */
  private nextFinger: Touch | null = null;
  /** Seconds since the stick was first touched. A second finger continues the count. */
  private heldFor = 0;
  private isTouching = false;
  private isMenuShown = true;
  private readonly keyDirection: Point = { x: 0, y: 0 };
  private hint: Tween<Node> | null = null;

  private get radius(): number {
    return (this.joyStick.width - this.joyStickInner.width) / 2;
  }

  override onLoad(): void {
    this.joyStick.opacity = IDLE_OPACITY;
    this.addEvent(EventEnum.SHOW_MENU_VIEW, this.onShowMenuHandle);
    this.addEvent(EventEnum.HIDE_MENU_VIEW, this.onHideMenuHandle);
    this.addEvent(EventEnum.SET_OPERATION_VIEW_VISIBLE, this.onSetVisiableHandle);
    this.addEvent(EventEnum.MAP_RESUME, this.resumeSteering);
    this.node.on(NodeEvent.TouchStart, this.onTouchStart, this);
    this.node.on(NodeEvent.TouchMove, this.onTouchMove, this);
    this.node.on(NodeEvent.TouchEnd, this.onTouchEnd, this);
    this.node.on(NodeEvent.TouchCancel, this.onTouchEnd, this);
    this.node.on(NodeEvent.TouchEnd, this.onTap, this);
  }
  override onEnable(): void {
    keyInput.on('key-down', this.onKeyDown, this);
    keyInput.on('key-up', this.onKeyUp, this);
  }
  /** Releases the stick and all keys, since their release wouldn't be noticed while the view is disabled. */
  override onDisable(): void {
    super.onDisable();
    keyInput.offTarget(this);
    this.releaseStick();
  }
  setActive(active: boolean): void {
    this.node.active = active;
  }
  /** Takes over a finger that was put down while the view was disabled, for example during a preview. */
  override update(dt: number): void {
    this.heldFor += dt;
    touchInput.assignUnused(this.node);
  }

  // --- keys

  private onKeyDown(code: string): void {
    if (keys[code]) releaseClickBlocker();
    this.onKey(code, true);
  }
  private onKeyUp(code: string): void {
    this.onKey(code, false);
  }
  private onKey(code: string, isDown: boolean): void {
    const key = keys[code];
    if (!key) return;
    const { keyDirection: direction } = this;
    direction[key[0]] = isDown ? key[1] : 0;
    if (direction.x || direction.y) steer(direction);
    else services.GameMapManager.CurMapManager?.onJoyStickStop();
  }

  // --- touch

  private onTouchStart({ touch }: NodeTouchEvent): void {
    if (this.finger !== null) {
      this.nextFinger = touch;
      return;
    }
    // A finger that has already moved was put down elsewhere. It can steer, but not tap.
    this.heldFor = strayOf(touch) ? TAP_LIMITS.seconds : 0;
    this.grabStick(touch);
  }
  private grabStick({ id, startX, startY }: Touch): void {
    this.stopJoyNovice();
    this.finger = id;
    this.joyStick.opacity = 255;
    // The stick appears at the start of the touch, which may be far from the finger's current position.
    const { x, y } = screenToNode(this.joyStick.parent ?? this.node, startX, startY);
    this.joyStick.setPosition(x, y);
  }
  private onTouchMove({ touch }: NodeTouchEvent): void {
    if (touch.id === this.finger) this.moveKnob(touch);
  }
  private moveKnob({ x, y }: Touch): void {
    const offset = screenToNode(this.joyStick, x, y);
    const length = Math.hypot(offset.x, offset.y);
    if (!this.isTouching && length >= DEAD_ZONE) this.setHeld(true);
    if (!this.isTouching || !length) return;
    const scale = Math.min(1, this.radius / length);
    this.joyStickInner.setPosition(offset.x * scale, offset.y * scale);
    steer(offset);
  }
  private onTouchEnd({ touch }: NodeTouchEvent): void {
    const { nextFinger: next } = this;
    if (touch === next) this.nextFinger = null;
    if (touch.id !== this.finger) return;
    this.forceEndTouch();
    if (!next) return;
    this.grabStick(next);
    this.moveKnob(next);
  }
  private onTap({ touch }: NodeTouchEvent): void {
    if (this.finger === null && this.heldFor < TAP_LIMITS.seconds && strayOf(touch) < TAP_LIMITS.stray) tapMapAt(touch.x, touch.y);
  }
  /** Stops steering, as if the finger had been lifted. */
  forceEndTouch(): void {
    this.releaseStick();
    services.GameMapManager.CurMapManager?.onJoyStickStop();
    EventManager.Instance.emit(EventEnum.HIDE_HERO_BUBBLE_EVENT);
  }
  private setHeld(isHeld: boolean): void {
    if (isHeld) releaseClickBlocker();
    this.isTouching = isHeld;
    noteSteering(isHeld);
    this.eyes.steer(isHeld);
  }
  private releaseStick(): void {
    this.finger = this.nextFinger = null;
    if (this.isTouching) this.setHeld(false);
    this.keyDirection.x = this.keyDirection.y = 0;
    this.joyStick.setPosition(0, 0);
    this.joyStick.opacity = IDLE_OPACITY;
    this.joyStickInner.setPosition(0, 0);
  }

  /** Continues to steer after a pause, if the stick or a key is still held. */
  private resumeSteering(): void {
    if (this.isTouching) steer(this.joyStickInner.position);
    else if (this.keyDirection.x || this.keyDirection.y) steer(this.keyDirection);
  }

  // --- look

  onShowMenuHandle(): void {
    if (this.isMenuShown || !services.SettingPanelModule.Data.isJoystickOn) return;
    this.isMenuShown = true;
    this.onSetVisiableHandle(true);
  }
  onHideMenuHandle(): void {
    if (!this.isMenuShown) return;
    this.isMenuShown = false;
    this.onSetVisiableHandle(false);
  }
  /** Shows or hides the stick. It works even while it is hidden. */
  onSetVisiableHandle(visible: boolean): void {
    this.joyStickOpacity.opacity = visible ? 255 : 0;
  }

  /** Repeatedly moves the stick's knob in a direction, until the player touches the screen. */
  startJoyNovice({ x, y }: Readonly<Point>): void {
    this.stopJoyNovice();
    const angle = Math.atan2(y, x);
    this.joyStick.opacity = 255;
    this.hint = tween(this.joyStickInner)
      .to(1, { x: Math.cos(angle) * this.radius, y: Math.sin(angle) * this.radius })
      .delay(1)
      .call(knob => knob.setPosition(0, 0))
      .repeatForever()
      .start();
  }
  stopJoyNovice(): void {
    this.hint?.stop();
    this.hint = null;
    if (this.finger === null) this.joyStick.opacity = IDLE_OPACITY;
    this.joyStickInner.setPosition(0, 0);
  }
}

/** Moves the team in the direction in which the knob is pulled. */
function steer({ x, y }: Readonly<Point>): void {
  const length = Math.hypot(x, y);
  // The tutorial may have centred the knob while it is held.
  if (!length) return;
  services.GameMapManager.CurMapManager?.onJoyStickMove({ x: x / length, y: y / length });
}
