import { Component } from '#engine/component';
import { Pin } from '#engine/layout/pin';
import { screen } from '#engine/screen';

/** Shrinks a column that is pinned to the upper right corner, when it would reach down into what stands at the foot of the screen. */
export class FitAbove extends Component {
  /** The height at the foot of the screen that the column leaves free. */
  keptFree = 0;
  private pinned!: Pin;

  override onLoad(): void {
    this.pinned = this.node.need(Pin);
    this.node.setAnchor(1, 1);
  }
  override lateUpdate(): void {
    const room = screen.height - (this.pinned.edges.top ?? 0) - this.keptFree;
    this.node.scale = this.node.height > room ? room / this.node.height : 1;
  }
}
