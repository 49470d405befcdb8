import { Component } from '#engine/component';
import { Pin } from '#engine/layout/pin';
import { screen } from '#engine/screen';

/** Scales down a column in the upper right corner if it would reach into the area at the bottom of the screen. */
export class FitAbove extends Component {
  /** Height of the area at the bottom that must stay free. */
  reservedHeight = 0;
  private pinned!: Pin;

  override onLoad(): void {
    this.pinned = this.node.need(Pin);
    this.node.setAnchor(1, 1);
  }
  override lateUpdate(): void {
    const availableHeight = screen.height - (this.pinned.edges.top ?? 0) - this.reservedHeight;
    this.node.scale = this.node.height > availableHeight ? availableHeight / this.node.height : 1;
  }
}
