import { screen } from '#engine/screen';
import { FitsScreen } from './FitsScreen';

/** Keeps a camera centred on the screen. */
export class ScreenCentre extends FitsScreen {
  protected fit(): void {
    this.node.setWorldPosition(screen.width / 2, screen.height / 2);
  }
}
