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
/** Centre of the hole in world coordinates, and its size. */
type Hole = Readonly<Point> & Size;

/** How much larger the hole is than its target, in pixels. */
const MARGIN = 34;
const MOVE_SECONDS = 0.5;
/** How much the rim grows after a tap beside the hole, as a fraction of its size. */
const SWELL_SIZE = 0.3;
/** Seconds until the rim is back to its size. */
const SWELL_SECONDS = 0.35;
/** Width of the dark areas beside the hole. Larger than any screen. */
const DARKNESS_WIDTH = 4000;

function holeOver(node: Node, margin: number): Hole {
  // Includes the parent's scale, since views are enlarged on wide screens. The node's own scale is left out: it only pulsates.
  const scale = node.parent?.worldScaleX ?? 1;
  return {
    ...node.toWorld(node.left + node.width / 2, node.bottom + node.height / 2),
    width: scale * node.width + margin,
    height: scale * node.height + margin,
  };
}

/** Rounds both ends of a segment to device pixels, so that no seam shows between hole and dark areas. */
function onWholePixels(zero: number, middle: number, length: number): [middle: number, length: number] {
  const pixels = screen.scale * screen.pixelRatio;
  const [low, high] = [-0.5, 0.5].map(side => Math.round((zero + middle + side * length) * pixels) / pixels);
  return [(low + high) / 2 - zero, high - low];
}

/** Darkens the screen except for a hole, at which a finger points. The hole follows its target. */
export class MaskAreaView extends BaseComponent {
  /** Parent of the hole's frame and the dark areas. */
  maskNode!: Part<Node>;
  /**
   * The dark areas above, below, left and right of the hole. They are placed by code, since a layout would round their edges differently.
   */
  darkness!: Part<Node[]>;
  /** The corners of the hole, followed by its rim. */
  holeNodes!: Part<Node[]>;
  maskButton!: Part<Button>;
  fingerSpineNode!: Part<Node>;
  /** Called after a tap in the hole. The hole accepts taps once its animation has ended. */
  CallbackFunc: (() => void) | null = null;
  /** Called if the target is destroyed before it was tapped. */
  onTargetLost: (() => void) | null = null;

  private findHole: (() => Hole | undefined) | null = null;
  /** Position and size of the hole at the start of its animation, in local coordinates. */
  private from: Hole = { x: 0, y: 0, width: 0, height: 0 };
  private moveProgress = 0;
  private hasFinger = true;
  /** How far the rim is enlarged, from 1 down to 0. */
  private swelling = 0;

  override onLoad(): void {
    this.maskButton.onClick(this.onMaskButtonAction, this);
  }

  showWithNode(node: Node, isAnimated = true): void {
    this.follow(() => (node.isValid ? holeOver(node, MARGIN) : undefined), isAnimated);
  }
  /** Shows the hole over a map button. While there is a position, it is used instead of the button's, without a margin. */
  showWithMapBtnNode(node: Node, findPosition: () => Readonly<Point> | undefined, isAnimated = true): void {
    const { width, height } = node;
    this.follow(() => {
      const position = findPosition();
      if (position) return { x: position.x, y: position.y, width, height };
      return node.isValid ? holeOver(node, MARGIN) : undefined;
    }, isAnimated);
  }
  showPosAndSize({ x, y }: Readonly<Point>, { width, height }: Size, isAnimated = true): void {
    this.follow(() => ({ x, y, width, height }), isAnimated);
  }
  showNodeWithoutFinger(node: Node): void {
    this.showWithNode(node, false);
    this.hasFinger = false;
  }
  /** As `showPosAndSize`, but without finger and animation. */
  showNodePosAndSize(position: Readonly<Point>, size: Size): void {
    this.showPosAndSize(position, size, false);
    this.hasFinger = false;
  }
  hide(): void {
    this.findHole = null;
    this.maskNode.active = this.maskButton.node.active = this.fingerSpineNode.active = false;
  }

  /** Enlarges the rim briefly, in response to a tap beside the hole. */
  pulseRim(): void {
    if (this.findHole) this.swelling = 1;
  }

  /** Moves the hole to a target. If animated, it shrinks from the size of the screen. */
  private follow(findHole: () => Hole | undefined, isAnimated: boolean): void {
    this.hide();
    this.findHole = findHole;
    this.hasFinger = true;
    this.from = { x: 0, y: 0, width: this.node.width + MARGIN, height: this.node.height + MARGIN };
    this.moveProgress = isAnimated ? 0 : 1;
  }
  override lateUpdate(dt: number): void {
    if (!this.findHole) return;
    const hole = this.findHole();
    if (!hole) {
      this.hide();
      this.onTargetLost?.();
      return;
    }
    this.moveProgress = Math.min(1, this.moveProgress + dt / MOVE_SECONDS);
    const to = { ...hole, ...this.onScreen(hole) };
    const ratio = easings.quadOut(this.moveProgress);
    const interpolate = (key: keyof Hole): number => this.from[key] + (to[key] - this.from[key]) * ratio;
    const zero = this.node.toWorld(0, 0);
    const [x, width] = onWholePixels(zero.x, interpolate('x'), interpolate('width'));
    const [y, height] = onWholePixels(zero.y, interpolate('y'), interpolate('height'));
    this.maskNode.active = this.maskButton.node.active = true;
    this.maskNode.setPosition(x, y);
    this.maskButton.node.setPosition(x, y);
    for (const node of [this.maskButton.node, ...this.holeNodes]) node.setSize(width, height);
    this.swelling = Math.max(0, this.swelling - dt / SWELL_SECONDS);
    this.holeNodes.at(-1)?.setScale(1 + SWELL_SIZE * this.swelling);
    const [above, below, left, right] = this.darkness;
    const [, far] = onWholePixels(0, 0, DARKNESS_WIDTH);
    for (const node of [left, right]) node.setSize(far, height);
    for (const node of [above, below]) node.setSize(2 * far + width, far);
    above.y = (height + far) / 2;
    right.x = (width + far) / 2;
    below.y = -above.y;
    left.x = -right.x;
    this.maskButton.interactable = this.moveProgress === 1;
    this.fingerSpineNode.active = this.hasFinger && this.moveProgress === 1;
    this.fingerSpineNode.setPosition(to.x, to.y);
    // Mirrored so that the hand stays on the screen.
    this.fingerSpineNode.setScale(to.x > this.node.width / 4 ? -1 : 1, to.y < -this.node.height / 3 ? -1 : 1);
  }
  /** Keeps the hole's centre on the screen. If it were out of reach, the game would be stuck. */
  private onScreen(world: Readonly<Point>): Point {
    const { x, y } = this.node.toLocal(world.x, world.y);
    const clamp = (value: number, length: number): number => Math.max(MARGIN - length / 2, Math.min(length / 2 - MARGIN, value));
    return { x: clamp(x, this.node.width), y: clamp(y, this.node.height) };
  }

  onMaskButtonAction(): void {
    this.hide();
    this.CallbackFunc?.();
  }
}
