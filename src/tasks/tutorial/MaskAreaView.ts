import { easings } from '#engine/animation/easing';
import type { Node, Point } from '#engine/node';
import type { Part } from '#engine/parts';
import { screen } from '#engine/screen';
import type { Button } from '#engine/widgets/button';
import { BaseComponent } from '#framework/base/BaseComponent';

interface Size {
  readonly width: number;
  readonly height: number;
}
/** The middle of a hole, in the world, and its size. */
type Hole = Readonly<Point> & Size;

/** How much wider and higher a hole is than its target. */
const MARGIN = 34;
const MOVE_SECONDS = 0.5;
/** How much larger the rim gets when a tap has missed the hole, as a share of its size. */
const SWELLING = 0.3;
/** Seconds until the rim has its own size again. */
const SWELL_SECONDS = 0.35;
/** The width of the darkness beside the hole: more than any screen is wide. */
const FAR = 4000;

function holeOver(node: Node, margin: number): Hole {
  // The parent's scale counts, since pages and windows are larger on wide screens. The node's own is only that of its pulse.
  const scale = node.parent?.worldScaleX ?? 1;
  return {
    ...node.toWorld(node.left + node.width / 2, node.bottom + node.height / 2),
    width: scale * node.width + margin,
    height: scale * node.height + margin,
  };
}

/** Moves the ends of a stretch to the borders between the device's pixels. The hole's edges then meet the darkness without a seam. */
function onWholePixels(zero: number, middle: number, length: number): [middle: number, length: number] {
  const pixels = screen.scale * screen.pixelRatio;
  const [low, high] = [-0.5, 0.5].map(side => Math.round((zero + middle + side * length) * pixels) / pixels);
  return [(low + high) / 2 - zero, high - low];
}

/** Darkens the screen but for a hole, in which a finger asks for a tap. The hole stays over a target that moves. */
export class MaskAreaView extends BaseComponent {
  /** The hole, with the darkness around it. */
  maskNode!: Part<Node>;
  /** The dark parts above, below, left and right of the hole. They are placed by hand: a layout would round their edges apart. */
  darkness!: Part<Node[]>;
  /** The hole's corners, and its rim as the last. */
  holeNodes!: Part<Node[]>;
  maskButton!: Part<Button>;
  fingerSpineNode!: Part<Node>;
  /** Called after a tap in the hole, which takes taps once it has arrived. */
  CallbackFunc: (() => void) | null = null;
  /** Called when the target is destroyed before it was tapped. */
  onTargetLost: (() => void) | null = null;

  private goal: (() => Hole | undefined) | null = null;
  /** Where the hole sets out from, in the mask's own space. */
  private from: Hole = { x: 0, y: 0, width: 0, height: 0 };
  private moved = 0;
  private hasFinger = true;
  /** How swollen the rim is, from 1 down to 0. */
  private swelling = 0;

  override onLoad(): void {
    this.maskButton.onClick(this.onMaskButtonAction, this);
  }

  showWithNode(node: Node, isAnimated = true): void {
    this.follow(() => (node.isValid ? holeOver(node, MARGIN) : undefined), isAnimated);
  }
  /** Shows the hole over a button of the map. With a position it lies there, without a margin. */
  showWithMapBtnNode(node: Node, position?: Readonly<Point>, isAnimated = true): void {
    if (position) this.showPosAndSize(position, node, isAnimated);
    else this.showWithNode(node, isAnimated);
  }
  showPosAndSize({ x, y }: Readonly<Point>, { width, height }: Size, isAnimated = true): void {
    this.follow(() => ({ x, y, width, height }), isAnimated);
  }
  showNodeWithoutFinger(node: Node): void {
    this.showWithNode(node, false);
    this.hasFinger = false;
  }
  showNodePosAndSize(position: Readonly<Point>, size: Size): void {
    this.showPosAndSize(position, size, false);
    this.hasFinger = false;
  }
  hide(): void {
    this.goal = null;
    this.maskNode.active = this.maskButton.node.active = this.fingerSpineNode.active = false;
  }

  /** Lets the rim swell, as an answer to a tap into the darkness. */
  beckon(): void {
    if (this.goal) this.swelling = 1;
  }

  /** Sends the hole to a target. It closes in from the whole screen, which draws the eye. */
  private follow(goal: () => Hole | undefined, isAnimated: boolean): void {
    this.hide();
    this.goal = goal;
    this.hasFinger = true;
    this.from = { x: 0, y: 0, width: this.node.width + MARGIN, height: this.node.height + MARGIN };
    this.moved = isAnimated ? 0 : 1;
  }
  override lateUpdate(dt: number): void {
    if (!this.goal) return;
    const hole = this.goal();
    if (!hole) {
      this.hide();
      this.onTargetLost?.();
      return;
    }
    this.moved = Math.min(1, this.moved + dt / MOVE_SECONDS);
    const to = { ...hole, ...this.onScreen(hole) };
    const ratio = easings.quadOut(this.moved);
    const now = (key: keyof Hole): number => this.from[key] + (to[key] - this.from[key]) * ratio;
    const zero = this.node.toWorld(0, 0);
    const [x, width] = onWholePixels(zero.x, now('x'), now('width'));
    const [y, height] = onWholePixels(zero.y, now('y'), now('height'));
    this.maskNode.active = this.maskButton.node.active = true;
    this.maskNode.setPosition(x, y);
    this.maskButton.node.setPosition(x, y);
    for (const node of [this.maskButton.node, ...this.holeNodes]) node.setSize(width, height);
    this.swelling = Math.max(0, this.swelling - dt / SWELL_SECONDS);
    this.holeNodes.at(-1)?.setScale(1 + SWELLING * this.swelling);
    const [above, below, left, right] = this.darkness;
    const [, far] = onWholePixels(0, 0, FAR);
    for (const node of [left, right]) node.setSize(far, height);
    for (const node of [above, below]) node.setSize(2 * far + width, far);
    above.y = (height + far) / 2;
    right.x = (width + far) / 2;
    below.y = -above.y;
    left.x = -right.x;
    this.maskButton.interactable = this.moved === 1;
    this.fingerSpineNode.active = this.hasFinger && this.moved === 1;
    this.fingerSpineNode.setPosition(to.x, to.y);
    // Mirrored so that the hand reaches in from the screen's middle.
    this.fingerSpineNode.setScale(to.x > this.node.width / 4 ? -1 : 1, to.y < -this.node.height / 3 ? -1 : 1);
  }
  /** Keeps the middle of the hole on the screen. A hole that no finger can reach would lock the game. */
  private onScreen(world: Readonly<Point>): Point {
    const { x, y } = this.node.toLocal(world.x, world.y);
    const within = (value: number, length: number): number => Math.max(MARGIN - length / 2, Math.min(length / 2 - MARGIN, value));
    return { x: within(x, this.node.width), y: within(y, this.node.height) };
  }

  onMaskButtonAction(): void {
    this.hide();
    this.CallbackFunc?.();
  }
}
