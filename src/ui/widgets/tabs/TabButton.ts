import { type Node, NodeEvent } from '#engine/node';
import type { Part } from '#engine/parts';
import type { SpriteFrame } from '#engine/picture';
import type { Button } from '#engine/widgets/button';
import type { Label } from '#engine/widgets/label';
import { Sprite } from '#engine/widgets/sprite';
import { BaseComponent } from '#framework/base/BaseComponent';
import type { TabGroup } from './TabGroup';

type TabCallback = ((index: number) => void) | null;

/** A tab of a `TabGroup`. */
export class TabButton extends BaseComponent {
  button!: Part<Button>;
  /** Shown while the tab is selected. */
  selectedImage?: Part<Node>;
  btnText?: Part<Label>;
  /** A second label with the same text, styled for the selected state. */
  selectedText?: Part<Label>;
  /** The look that isn't in use: that of a heading, or the normal one while the tab is a heading. `setHeading` swaps them. */
  otherLook?: Part<{ frame: SpriteFrame | null; colour: number }>;
  /** The sprite of `selectedImage`, for tabs whose picture `setSelectedTexture` changes. */
  selectImg?: Part<Sprite>;
  normalImg?: Part<Sprite>;

  tabGroup: TabGroup | null = null;
  index = -1;
  /** True if a tap doesn't select the tab, but only calls `onlyCall`. */
  onlyCallBack = false;
  private onlyCall: TabCallback = null;
  private isHeading = false;

  override onLoad(): void {
    this.button.onClick(this.clicked, this);
  }
  init(group: TabGroup, index: number): void {
    this.tabGroup = group;
    this.index = index;
    this.activeSelectedImage(false);
  }

  activieButtonInteractable(on: boolean): void {
    this.button.interactable = on;
  }
  activeSelectedImage(on: boolean): void {
    if (this.selectedImage) this.selectedImage.active = on;
  }
  /** Lets the tab look like a heading, which suits the only visible tab of a group. */
  setHeading(isHeading: boolean): void {
    const { otherLook: other, selectedText } = this;
    const background = this.selectedImage?.getComponent(Sprite);
    if (!other || !background || !selectedText || isHeading === this.isHeading) return;
    this.isHeading = isHeading;
    [background.frame, other.frame] = [other.frame, background.frame];
    [selectedText.colour, other.colour] = [other.colour, selectedText.colour];
  }
  /** Sets whether the tab can be selected. If not, a tap only calls `callback`. */
  changeStatus(interactable: boolean, callback: TabCallback): void {
    this.onlyCallBack = !interactable;
    this.onlyCall = interactable ? null : callback;
  }

  setButton(button: Button): void {
    this.button.node.off(NodeEvent.Click, this.clicked, this);
    this.button = button;
    button.onClick(this.clicked, this);
  }
  setSelectImg(image: Node): void {
    this.selectedImage = image;
  }
  setBtnText(text: string): void {
    for (const label of [this.btnText, this.selectedText]) if (label) label.string = text;
  }
  getBtnText(): Label | undefined {
    return this.btnText;
  }
  setNodeActive(on: boolean): void {
    this.node.active = on;
  }
  setSelectedTexture(path: string): void {
    if (this.selectImg) void this.setSpriteFrame(this.selectImg, path);
  }
  setNormalTexture(path: string): void {
    if (this.normalImg) void this.setSpriteFrame(this.normalImg, path);
  }

  private clicked(): void {
    if (this.onlyCallBack) this.onlyCall?.(this.index);
    else if (this.tabGroup) this.tabGroup.SelectedIndex = this.index;
  }
}
