import { nodeToScreen, screenToNode } from '#engine/input/touch';
import { settleAround } from '#engine/layout/layout';
import { type Node, NodeEvent, type Point } from '#engine/node';
import type { Part } from '#engine/parts';
import { BaseComponent } from '#framework/base/BaseComponent';

/** The bubble's corner that has the arrow. With "leftTop", the bubble lies below its target and extends to the right. */
export type Corner = `${'left' | 'right'}${'Top' | 'Down'}`;

export interface BubbleDisplay {
  /** The node that was tapped. */
  sourceNode?: Node | null;
  /** The least distance between the bubble and the upper and lower edge of the screen. */
  paddingHeight?: number;
  /** Additional distance between the tapped node and the bubble. */
  bubbleNodeOffsetHeight?: number;
}

/** The arrow's distance from the nearer side of the bubble, as a share of the bubble's width. */
export const ARROW_SHARE = 0.198789;
/** The distance from the middle of a small target to the arrow. */
export const TIP_DISTANCE = 50;
const GAP = 8;
const MARGIN = 8;
/** The arrow's least distance from the bubble's sides, because of the round corners. */
const ARROW_INSET = 26;
/** How far the arrow overlaps the bubble, to hide the outline between them. */
const ARROW_OVERLAP = 3;

/** Places a bubble beside the tapped node, and keeps it on the screen when its size changes. */
export class PropBubbleViewAutoFit extends BaseComponent {
  /** The node that fills the screen and contains bubble and arrow. */
  convertTransform!: Part<Node>;
  bubbleNode!: Part<Node>;
  /** Points up, and is flipped to point down. */
  arrowNode!: Part<Node>;

  corner: Corner | null = null;
  /** The position to which the arrow points. */
  readonly point: Point = { x: 0, y: 0 };
  private parameter: BubbleDisplay = {};

  override onLoad(): void {
    for (const node of [this.bubbleNode, this.convertTransform]) node.on(NodeEvent.SizeChanged, this.place, this);
  }

  display(parameter: BubbleDisplay): void {
    this.parameter = parameter;
    this.autoFit();
  }
  /** Opens the bubble towards the middle of the screen. */
  autoFit(): void {
    const { sourceNode, bubbleNodeOffsetHeight = 0 } = this.parameter;
    this.arrowNode.active = false;
    if (!sourceNode?.isValid) return;
    const { x, y } = this.locate(sourceNode);
    const gap = this.halfHeight(sourceNode) + GAP + bubbleNodeOffsetHeight;
    this.pointAt(x, y > 0 ? y - gap : y + gap, `${x > 0 ? 'right' : 'left'}${y > 0 ? 'Top' : 'Down'}`);
  }
  /**
   * Opens the bubble at the corner that `rule` returns. `rule` gets the target's position and the screen's upper right corner, both
   * relative to the screen's middle.
   */
  displayBy(node: Node | null | undefined, rule: (at: Point, edge: Point) => Corner): void {
    const at = this.locate(node);
    const corner = rule(at, { x: this.convertTransform.width / 2, y: this.convertTransform.height / 2 });
    const distance = Math.max(TIP_DISTANCE, node?.isValid ? this.halfHeight(node) : 0);
    this.pointAt(at.x, at.y + (corner.endsWith('Top') ? -distance : distance), corner);
  }

  /** The node's middle, relative to the screen's middle. */
  private locate(node: Node | null | undefined): Point {
    settleAround(this.convertTransform.parent ?? this.convertTransform);
    if (!node?.isValid) return { x: 0, y: 0 };
    const { x, y } = nodeToScreen(node, node.left + node.width / 2, node.bottom + node.height / 2);
    return screenToNode(this.convertTransform, x, y);
  }
  private halfHeight(node: Node): number {
    return ((node.height / 2) * node.worldScaleX) / this.convertTransform.worldScaleX;
  }
  private pointAt(x: number, y: number, corner: Corner): void {
    Object.assign(this.point, { x, y });
    this.corner = corner;
    this.place();
  }

  private place(): void {
    const { corner, point, bubbleNode: bubble, arrowNode: arrow, convertTransform: screenArea } = this;
    if (!corner) return;
    const side = corner.endsWith('Top') ? -1 : 1;
    const reach = arrow.height - ARROW_OVERLAP;
    const wantedX = point.x + (corner.startsWith('left') ? 1 : -1) * (0.5 - ARROW_SHARE) * bubble.width;
    const wantedY = point.y + side * (reach + bubble.height / 2);
    const x = within(wantedX, (screenArea.width - bubble.width) / 2 - MARGIN);
    const y = within(wantedY, (screenArea.height - bubble.height) / 2 - Math.max(MARGIN, this.parameter.paddingHeight ?? 0));
    bubble.setPosition(Math.round(x), Math.round(y));
    // Hides the arrow if the bubble had to move over its place.
    arrow.active = Math.abs(y - wantedY) < reach;
    arrow.scaleY = -side;
    const arrowBase = bubble.y - side * (bubble.height / 2 - ARROW_OVERLAP);
    arrow.setPosition(x + within(point.x - x, bubble.width / 2 - ARROW_INSET), arrowBase - (side * arrow.height) / 2);
  }
}

const within = (value: number, reach: number): number => (reach > 0 ? Math.max(-reach, Math.min(reach, value)) : 0);
