/*
 * Draws one rectangle over the node's bounds through a `Graphics` on the same node. A new colour,
 * a reshape and enabling all lead to `draw`, while disabling clears the shape.
 */
import { Component } from '#engine/component';
import { Graphics } from '#engine/widgets/graphics';
import { nameClass } from '#framework/base/classNames';

/** Fills its node with a colour. */
export class ColorLayer extends Component {
  private _color = 0xffffffff;
  private graphics: Graphics | null = null;

  /** Colour as 0xRRGGBBAA. */
  get color(): number {
    return this._color;
  }
  set color(rgba: number) {
    this._color = rgba;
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
    const { node, graphics, _color: rgba } = this;
    // For 0xff000080 the fill is 0xff0000 and the alpha 128 / 255, about 0.5. The unsigned shift
    // keeps colours from 0x80000000 upwards positive.
    const look = { fill: rgba >>> 8, alpha: (rgba & 0xff) / 255 };
    if (this.isRunning) graphics?.clear().rect(node.left, node.bottom, node.width, node.height, look);
  }
}
nameClass('pn.ColorLayer', ColorLayer);
