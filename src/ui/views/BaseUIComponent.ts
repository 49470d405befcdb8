import type { Clip } from '#engine/animation/clip';
import type { ClipAnimation } from '#engine/animation/clipAnimation';
import { type Node, NodeEvent } from '#engine/node';
import { screen } from '#engine/screen';
import { Button } from '#engine/widgets/button';
import { AudioManager } from '#framework/audio/AudioManager';
import { BaseComponent } from '#framework/base/BaseComponent';
import { AudioNames } from '#framework/lists/AudioNames';
import type { ViewForm } from '../lists/ViewForms';
import { playerOf, playToEnd } from './viewClips';

const viewFlags = ['destroyOnHide', 'showAudio', 'hideAudio', 'clickEmptyEnabled', 'androidBackEnabled'] as const;

/**
 * Base of every view. A view overrides `onShow`, which gets what its caller handed over, and where needed `onClose`. In `ask` it asks the
 * server for what it shows. The same view may be shown many times. Its five flags come from its form in `content/`, unless the prefab sets
 * them.
 */
export class BaseUIComponent extends BaseComponent {
  destroyOnHide?: boolean;
  showAudio?: boolean;
  hideAudio?: boolean;
  clickEmptyEnabled?: boolean;
  androidBackEnabled?: boolean;
  /** 0xRRGGBBAA. Without alpha the background stays in place, unseen. */
  modalColor = 0x000000a6;
  /** True for a view that stands beside something. On a screen of another shape that is elsewhere, so the view closes. */
  isBeside = false;
  openAnimation: Clip | null = null;
  closeAnimation: Clip | null = null;

  /** Who opened the view. Null for a part of another view, which is shown and hidden by that. */
  manager: { closeView(form: ViewForm): Promise<void> } | null = null;
  protected viewForm!: ViewForm;
  protected modalNode: Node | null = null;
  protected animation: ClipAnimation | null = null;
  private isReady = false;

  onShow(..._args: unknown[]): unknown {
    return undefined;
  }
  onClose(): void {}
  onClickModal(): void {
    if (this.clickEmptyEnabled) this.close();
  }
  close(): void {
    void this.manager?.closeView(this.viewForm);
  }
  getViewForm(): ViewForm {
    return this.viewForm;
  }
  getModalNode(): Node | null {
    return this.modalNode;
  }

  // --- called by the view manager

  /** Opens the view, and settles when it has come in. */
  async onUIOpen(form: ViewForm, modalNode: Node | null, ...args: unknown[]): Promise<void> {
    this.setViewForm(form);
    this.init();
    this.initModal(modalNode);
    if (this.isBeside) screen.on('resize', this.close, this);
    // Not awaited: a view may go on loading while it comes in.
    const shown = [this.onShow(...args), this.ask()];
    if (form.showAudio) AudioManager.Instance.playSoundWithPath(AudioNames.COMMON_POPUP_SHOW);
    if (this.openAnimation) await this.playAnimation(this.openAnimation);
    else if (this.closeAnimation) this.animation?.rewind(this.closeAnimation.name);
    await Promise.all(shown);
  }
  /** Closes the view, and settles when it has gone out. */
  async onUIClose(): Promise<void> {
    this.modalNode?.off(NodeEvent.Click);
    screen.off('resize', this.close, this);
    this.onClose();
    if (this.viewForm.hideAudio) AudioManager.Instance.playSoundWithPath(AudioNames.COMMON_POPUP_HIDE);
    await this.playAnimation(this.closeAnimation);
  }
  /** Cleans up before the node goes. The engine then runs `onDestroy` once more. */
  onUIDestroy(): void {
    this.onDestroy();
  }

  /** Joins the flags of prefab and table. The prefab's win, and are written into the form for whoever reads it later. */
  setViewForm(form: ViewForm): void {
    this.viewForm = form;
    for (const flag of viewFlags) form[flag] = this[flag] ??= form[flag];
  }
  override start(): void {
    this.init();
  }
  init(): void {
    if (this.isReady) return;
    this.isReady = true;
    this.initAnimation();
  }
  initAnimation(): void {
    this.animation = playerOf(this.node, this.openAnimation, this.closeAnimation);
  }
  initModal(modalNode: Node | null): void {
    this.modalNode = modalNode;
    if (!modalNode) return;
    if (this.clickEmptyEnabled) modalNode.on(NodeEvent.Click, this.onClickModal, this);
    // A finger that came down while the view was loading doesn't close it.
    const button = modalNode.getComponent(Button);
    if (button) button.pressed = false;
    const background = modalNode.child('bg');
    if (background) background.active = (this.modalColor & 0xff) > 0;
  }

  /** Plays a clip, and settles when it ends or is cut short. */
  playAnimation(clip: Clip | null): Promise<void> {
    return playToEnd(this.animation, clip);
  }
  /** Cuts a clip short. Whoever waits for its end goes on. */
  stopAnimation(): void {
    this.animation?.stop();
  }
  override onDestroy(): void {
    super.onDestroy();
    screen.off('resize', this.close, this);
    this.stopAnimation();
  }
}
