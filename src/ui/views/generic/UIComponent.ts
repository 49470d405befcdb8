/*
 * Gives a view its modal background and its opening and closing animations. Setup runs once, from
 * `start` or from the first `onUIOpen`, whichever comes first, and reads the clips and the modal
 * settings, so these must be set before. Opening and closing then resolve when their clip has
 * ended.
 */
import type { Clip } from '#engine/animation/clip';
import type { ClipAnimation } from '#engine/animation/clipAnimation';
import { Component } from '#engine/component';
import { Node } from '#engine/node';
import { Button } from '#engine/widgets/button';
import { nameClass } from '#framework/base/classNames';
import { ColorLayer } from '#ui/widgets/looks/ColorLayer';
import { playerOf, playToEnd } from '../viewClips';

/** Size of the modal background, larger than any screen. */
const modalSize = 99999;

/** Base class of the views that `UIManager` opens. */
export class UIComponent extends Component {
  /**
   * If false, `UIManager.close` only deactivates the node, and the next `open` shows the same view
   * again.
   */
  destroyAfterClose = true;
  isModal = true;
  /** Colour as 0xRRGGBBAA. */
  modalColor = 0;
  openAnimation: Clip | null = null;
  closeAnimation: Clip | null = null;
  private animation: ClipAnimation | null = null;
  private isReady = false;

  override start(): void {
    this.init();
  }
  init(): void {
    if (this.isReady) return;
    this.isReady = true;
    this.initAnimation();
    this.initModal();
  }
  initAnimation(): void {
    this.animation = playerOf(this.node, this.openAnimation, this.closeAnimation);
  }
  initModal(): void {
    // A child named "Modal" that the node already has is kept.
    if (!this.isModal || this.node.child('Modal')) return;
    // Index 0 puts it before the view's other children, so that it lies behind them.
    const modal = this.node.add(new Node('Modal'), 0);
    modal.setSize(modalSize, modalSize);
    modal.addComponent(Button, { transition: 'none' });
    modal.addComponent(ColorLayer, { color: this.modalColor });
  }

  async onUIOpen(): Promise<this> {
    this.init();
    await this.playAnimation(this.openAnimation);
    return this;
  }
  async onUIClose(): Promise<this> {
    await this.playAnimation(this.closeAnimation);
    return this;
  }
  playAnimation(clip: Clip | null): Promise<void> {
    return playToEnd(this.animation, clip);
  }
}
nameClass('pn.UIComponent', UIComponent);
