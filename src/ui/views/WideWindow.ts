import { Component } from '#engine/component';
import { fixSize } from '#engine/layout/flex';
import { screen } from '#engine/screen';

/** What a list's rows can fill without tearing apart what belongs together. */
export const WIDEST = 1040;
const margin = 44;

/** A window that is mostly a list: on a wide screen it is wider than on a phone. */
export class WideWindow extends Component {
  private least = 0;

  override onLoad(): void {
    this.least = this.node.width;
  }
  override onEnable(): void {
    screen.on('resize', this.fit, this);
    this.fit();
  }
  override onDisable(): void {
    screen.off('resize', this.fit, this);
  }
  private fit(): void {
    fixSize(this.node, Math.max(this.least, Math.min(WIDEST, screen.width - margin)));
  }
}
