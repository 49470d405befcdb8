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
 * Base class of all views. `onShow` receives the caller's arguments, and `ask` requests data from the server. Both are called each time the
 * view is shown. The five flags come from the view's form in `content/`, unless the prefab sets them.
 */
export class BaseUIComponent extends BaseComponent {
  destroyOnHide?: boolean;
  showAudio?: boolean;
  hideAudio?: boolean;
  clickEmptyEnabled?: boolean;
  androidBackEnabled?: boolean;
  /** Colour as 0xRRGGBBAA. With an alpha of 0, the background is invisible, but still blocks input. */
  modalColor = 0x000000a6;
  /** Whether the view stands beside another node. It closes if the screen is resized, since that node moves. */
  isBeside = false;
  openAnimation: Clip | null = null;
  closeAnimation: Clip | null = null;

  /** The manager that opened the view. Null for components within another view. */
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

  /** Opens the view. Resolves when the opening animation and `onShow` have finished. */
  async onUIOpen(form: ViewForm, modalNode: Node | null, ...args: unknown[]): Promise<void> {
    this.setViewForm(form);
    this.init();
    this.initModal(modalNode);
    if (this.isBeside) screen.on('resize', this.close, this);
    // Not awaited yet, so that the view can load during its animation.
    const shown = [this.onShow(...args), this.ask()];
    if (form.showAudio) AudioManager.Instance.playSoundWithPath(AudioNames.COMMON_POPUP_SHOW);
    if (this.openAnimation) await this.playAnimation(this.openAnimation);
    else if (this.closeAnimation) this.animation?.rewind(this.closeAnimation.name);
    await Promise.all(shown);
  }
  /** Closes the view. Resolves when the closing animation has finished. */
  async onUIClose(): Promise<void> {
    this.modalNode?.off(NodeEvent.Click);
    screen.off('resize', this.close, this);
    this.onClose();
    if (this.viewForm.hideAudio) AudioManager.Instance.playSoundWithPath(AudioNames.COMMON_POPUP_HIDE);
    await this.playAnimation(this.closeAnimation);
  }
  /** Cleans up before the node is destroyed. The engine then calls `onDestroy` again. */
  onUIDestroy(): void {
    this.onDestroy();
  }

  /** Combines the flags of prefab and form. The prefab's values take precedence, and are written into the form as well. */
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
    // Otherwise a touch that began before the view was loaded would close it.
    const button = modalNode.getComponent(Button);
    if (button) button.pressed = false;
    const background = modalNode.child('bg');
    if (background) background.active = (this.modalColor & 0xff) > 0;
  }

  /** Plays a clip. Resolves when it ends or is stopped. */
  playAnimation(clip: Clip | null): Promise<void> {
    return playToEnd(this.animation, clip);
  }
  /** Stops the clip, which resolves the promise of `playAnimation`. */
  stopAnimation(): void {
    this.animation?.stop();
  }
  override onDestroy(): void {
    super.onDestroy();
    screen.off('resize', this.close, this);
    this.stopAnimation();
  }
}
