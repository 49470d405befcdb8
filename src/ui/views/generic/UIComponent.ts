import type { Clip } from '../../../engine/animation/clip';
import { ClipAnimation, ClipAnimationEvent } from '../../../engine/animation/clipAnimation';
import { Component } from '../../../engine/component';
import { Node } from '../../../engine/node';
import { Button } from '../../../engine/widgets/button';
import { Graphics } from '../../../engine/widgets/graphics';
import { nameComponent } from '../../../framework/base/classNames';

/** Beyond every screen. */
const beyond = 99999;

/** Base of the views that `UIManager` opens by name. */
export class UIComponent extends Component {
  destroyAfterClose = true;
  isModal = true;
  /** 0xRRGGBBAA */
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
    for (const clip of [this.openAnimation, this.closeAnimation]) {
      if (!clip) continue;
      this.animation ??= this.node.getOrAdd(ClipAnimation);
      this.animation.addClip(clip);
    }
  }
  initModal(): void {
    if (!this.isModal || this.node.child('Modal')) return;
    const modal = this.node.add(new Node('Modal'), 0);
    modal.setSize(beyond, beyond);
    modal.addComponent(Button, { transition: 'none' });
    const [fill, alpha] = [this.modalColor >>> 8, (this.modalColor & 0xff) / 255];
    modal.addComponent(Graphics).rect(-beyond / 2, -beyond / 2, beyond, beyond, { fill, alpha });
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
    const { animation } = this;
    if (!clip || !animation) return Promise.resolve();
    animation.play(clip.name);
    return new Promise(resolve => {
      animation.offTarget(this);
      animation.once(ClipAnimationEvent.Finished, () => resolve(), this);
      animation.once(ClipAnimationEvent.Stop, () => resolve(), this);
    });
  }
}
nameComponent('pn.UIComponent', UIComponent);
