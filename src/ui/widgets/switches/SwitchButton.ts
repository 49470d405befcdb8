import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Button } from '#engine/widgets/button';
import { BaseComponent } from '#framework/base/BaseComponent';

/** An on/off switch. The callback runs on taps, not when code sets `isCheck`. */
export class SwitchButton extends BaseComponent {
  /** Shown while the switch is on. */
  check!: Part<Node>;
  /** The knob. Its x is `dotOffsetX` while the switch is on, else the negative value. */
  dot!: Part<Node>;
  btn!: Part<Button>;
  dotOffsetX = 36;
  /** Whether the whole switch moves as well, to `onPos` or `offPos`. */
  changeSelfPos = false;
  onPos = { x: 84, y: 0 };
  offPos = { x: 64, y: 0 };
  private _isCheck = true;
  private callback: ((on: boolean) => void) | null = null;

  override onLoad(): void {
    this.show();
    this.btn.onClick(this.clicked, this);
  }
  get isCheck(): boolean {
    return this._isCheck;
  }
  set isCheck(on: boolean) {
    this._isCheck = on;
    this.show();
  }
  setSwitchButtonClick(callback: ((on: boolean) => void) | null): void {
    this.callback = callback;
  }

  private clicked(): void {
    this.isCheck = !this._isCheck;
    this.callback?.(this._isCheck);
  }
  private show(): void {
    const on = this._isCheck;
    this.check.active = on;
    this.dot.x = on ? this.dotOffsetX : -this.dotOffsetX;
    if (!this.changeSelfPos) return;
    const { x, y } = on ? this.onPos : this.offPos;
    this.node.setPosition(x, y);
  }
}
