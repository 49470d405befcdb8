import { nodeToScreen, screenToNode, touchInput } from '#engine/input/touch';
import type { Node, Point } from '#engine/node';
import type { Part } from '#engine/parts';
import { BaseUIComponent } from '../views/BaseUIComponent';
import type { CommonTipItem } from './CommonTipItem';

declare module '../lists/ViewFacade' {
  interface Views {
    CommonTipView: CommonTipView;
    TotalTipView: CommonTipView;
  }
}
export interface TipOptions {
  tittle?: string;
  desc?: string;
  /** The tapped node, beside which the tip is shown. */
  clickNode?: Node | null;
  /** Offset from the tapped node. */
  velocity?: Point;
  /** Whether the tip appears without a tap. The next touch closes it, and still reaches the view below. */
  isAutomatic?: boolean;
}

/** Shows an explanation in a bubble that points towards the middle of the screen. */
export class CommonTipView extends BaseUIComponent {
  /** Parent of the bubbles. */
  content!: Part<Node>;
  tipLeftTop!: Part<CommonTipItem>;
  tipLeftDown!: Part<CommonTipItem>;
  tipRightTop!: Part<CommonTipItem>;
  tipRightDown!: Part<CommonTipItem>;
  /** Offset of the bubble from the tapped node, in pixels. */
  private verticalVelocity: Point = { x: 0, y: 50 };
  /** Pixels from the screen's left quarter up to which a bubble extends to the right. */
  private readonly singleWidth = 275;

  override onShow(options?: TipOptions): void {
    if (!options) return;
    const { tittle, desc, clickNode, velocity, isAutomatic } = options;
    if (isAutomatic) {
      if (this.modalNode) this.modalNode.active = false;
      touchInput.on('begin', this.close, this);
    }
    if (velocity) this.verticalVelocity = velocity;
    const tapped = clickNode ? nodeToScreen(clickNode, 0, 0) : null;
    const position = tapped ? screenToNode(this.content, tapped.x, tapped.y) : { x: 0, y: 0 };
    const corner = screenToNode(this.content, 0, 0);
    const isLeft = position.x < corner.x / 2 + this.singleWidth;
    const isLow = position.y < corner.y / 2;
    const bubble = isLeft ? (isLow ? this.tipLeftDown : this.tipLeftTop) : isLow ? this.tipRightDown : this.tipRightTop;
    const side = isLow ? 1 : -1;
    bubble.node.active = true;
    bubble.showItem(tittle, desc);
    bubble.node.setPosition(position.x + side * this.verticalVelocity.x, position.y + side * this.verticalVelocity.y);
  }
  override onClose(): void {
    touchInput.offTarget(this);
  }
}
