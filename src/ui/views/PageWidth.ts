import { Component } from '#engine/component';
import { pin } from '#engine/layout/pin';
import { screen } from '#engine/screen';

/** Keeps a page that covers the screen from growing wider than the eye can follow: what is left over stays free on both sides. */
export class PageWidth extends Component {
  most = 960;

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
