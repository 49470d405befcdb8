import { Component } from '#engine/component';
import { screen } from '#engine/screen';

/** Fits its node to the screen, and again whenever that has another size. */
export abstract class FitsScreen extends Component {
  protected abstract fit(): void;

  override onEnable(): void {
    screen.on('resize', this.fit, this);
    this.fit();
  }
  override onDisable(): void {
    screen.off('resize', this.fit, this);
  }
}
