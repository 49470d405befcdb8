/*
 * Gives the owner of a small pop-up setters for its parts, and keeps no state of its own. Nothing
 * here links the parts, so the owner decides which of them are visible together.
 */
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { RichText } from '#engine/widgets/richText';
import type { Sprite } from '#engine/widgets/sprite';
import { BaseComponent } from '#framework/base/BaseComponent';
import type { BaseButton } from '../views/BaseButton';
import type { BigButtonHasPropView } from '../widgets/props/BigButtonHasPropView';

/** The content of a small pop-up: title, text, and a button or a "done" mark. */
export class SmallPopupView extends BaseComponent {
  title!: Part<Label>;
  desc!: Part<Label>;
  richText!: Part<RichText>;
  finishImg!: Part<Sprite>;
  btn!: Part<BaseButton>;
  bigButtonView!: Part<BigButtonHasPropView>;

  setTitle(text: string): void {
    this.title.string = text;
  }
  setDesc(text: string): void {
    this.desc.string = text;
  }
  setRichDesc(text: string): void {
    this.richText.string = text;
  }
  /**
   * Hands out the widget itself, so the caller fills it directly.
   */
  getBtnView(): BigButtonHasPropView {
    return this.bigButtonView;
  }
  getBtn(): BaseButton {
    return this.btn;
  }
  /**
   * Doesn't touch the "done" mark: to swap one for the other, also call `setFinishImgShow`.
   */
  setBtnShow(on: boolean): void {
    this.btn.node.active = on;
  }
  setFinishImgShow(on: boolean): void {
    this.finishImg.node.active = on;
  }
  /**
   * Changes only the component's `enabled` flag. The node stays active, unlike with
   * `setBtnShow(false)`.
   */
  setBtnEnable(on: boolean): void {
    this.btn.enabled = on;
  }
}
