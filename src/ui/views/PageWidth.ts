import { Component } from '#engine/component';
import { pin } from '#engine/layout/pin';
import { designSize, screen } from '#engine/screen';

/** Keeps a page that covers the screen as wide as its cards and grids were laid out for: what is left over stays free on both sides. */
export class PageWidth extends Component {
  most: number = designSize.width;

  override onEnable(): void {
    screen.on('resize', this.fit, this);
    this.fit();
  }
  override onDisable(): void {
    screen.off('resize', this.fit, this);
  }
  private fit(): void {
    const side = Math.max(0, (screen.width - this.most) / 2);
    pin(this.node, { left: side, right: side });
  }
}
