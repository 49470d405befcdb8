import { Component } from '#engine/component';
import { screen } from '#engine/screen';

/** Base class of components that adapt their node to the screen. `fit` is called at the start and after each resize. */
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
