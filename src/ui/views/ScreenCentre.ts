import { Component } from '#engine/component';
import { screen } from '#engine/screen';

/** Keeps a camera on the middle of the screen, whatever its size. */
export class ScreenCentre extends Component {
  override onEnable(): void {
    screen.on('resize', this.follow, this);
    this.follow();
  }
  override onDisable(): void {
    screen.off('resize', this.follow, this);
  }
  private follow(): void {
    this.node.setWorldPosition(screen.width / 2, screen.height / 2);
  }
}
