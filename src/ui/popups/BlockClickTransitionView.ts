import { type Tween, tween } from '#engine/animation/tween';
import { type Node, NodeEvent } from '#engine/node';
import type { Part } from '#engine/parts';
import { BaseButton } from '../views/BaseButton';
import { BaseUIComponent } from '../views/BaseUIComponent';

declare module '../lists/ViewFacade' {
  interface Views {
    BlockClickTransitionView: BlockClickTransitionView;
  }
}
type Callback = (view: BlockClickTransitionView) => void;

/** Blocks the screen but for one place, at which an arrow points. The child "blockSprite" takes the click. */
export class BlockClickTransitionView extends BaseUIComponent {
  arrowNode!: Part<Node>;
  private block!: BaseButton;
  private arrowAnimation: Tween<Node> | null = null;
  private callback: Callback | undefined;

  override onLoad(): void {
    const sprite = this.node.child('blockSprite');
    if (!sprite) throw new Error('the view has no child "blockSprite"');
    this.block = sprite.need(BaseButton);
    sprite.on(NodeEvent.Click, this.onBlockSpriteClick, this);
  }
  override onShow(callback?: Callback): void {
    this.callback = callback;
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
  setBlockIneractable(on: boolean): void {
    this.block.interactable = on;
  }
  setBlockButtonActive(on: boolean): void {
    this.block.node.active = on;
  }
  /** Also for code that ends the guidance by another road. */
  onBlockSpriteClick(): void {
    this.callback?.(this);
    this.closeArrow();
  }
}
