import { Component } from '../../../engine/component';
import { Graphics } from '../../../engine/widgets/graphics';
import { nameComponent } from '../../../framework/base/classNames';

/** Fills its node's box with one colour. */
export class ColorLayer extends Component {
  private _color = 0xffffff;
  private graphics: Graphics | null = null;

  get color(): number {
    return this._color;
  }
  set color(rgb: number) {
    this._color = rgb;
    this.draw();
  }
  override onEnable(): void {
    this.graphics = this.node.getOrAdd(Graphics);
    this.graphics.enabled = true;
    this.draw();
  }
  override onDisable(): void {
    this.graphics!.clear();
    this.graphics!.enabled = false;
  }
  override onReshape(): void {
    this.draw();
  }
  private draw(): void {
    const { node, graphics } = this;
    if (this.isRunning) graphics?.clear().rect(node.left, node.bottom, node.width, node.height, { fill: this._color });
  }
}
nameComponent('pn.ColorLayer', ColorLayer);
