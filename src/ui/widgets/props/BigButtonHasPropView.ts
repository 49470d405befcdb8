/*
 * Sets the look of a button that carries a price: every setter forwards its value to one or two
 * parts, and nothing is remembered here, so callers set each aspect themselves.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { Sprite } from '#engine/widgets/sprite';
import { BaseComponent } from '#framework/base/BaseComponent';
import { setLabelGray, setSpriteGray } from '#framework/util/looks';
import { WHITE_COLOR } from '../looks/ColorConst';

/** The large button of small pop-ups, with its price. */
export class BigButtonHasPropView extends BaseComponent {
  bg!: Part<Sprite>;
  icon!: Part<Sprite>;
  propNumTxt!: Part<Label>;
  btnTxt?: Part<Label>;
  /** Parent of the price's icon and number. */
  propNode!: Part<Node>;

  setPropNum(count: number): void {
    this.propNumTxt.string = String(count);
  }
  setPropNumRed(red: boolean): void {
    this.propNumTxt.colour = red ? 0xff0000 : WHITE_COLOR;
  }
  setBtnGray(gray: boolean): void {
    setSpriteGray(this.bg, gray);
    // `btnTxt` is optional and is handed over unchecked here, whereas `setBtnTxt` skips a missing
    // label itself.
    setLabelGray(this.btnTxt, gray);
  }
  setPropActive(on: boolean): void {
    this.propNode.active = on;
  }
  setBtnTxt(text: string): void {
    if (this.btnTxt) this.btnTxt.string = text;
  }
  setPropIcon(path: string): void {
    // The result isn't awaited, so the caller can't tell from the return when the icon has
    // changed.
    void this.setSpriteFrame(this.icon, path);
  }
}
