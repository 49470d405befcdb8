import { FitsScreen } from '../views/FitsScreen';
import { DoublePage } from '../views/PageWidth';

/** Darkens the map behind the top bar. Hidden if the bar is above a wide page, where it would cover the title. */
export class TopBarShade extends FitsScreen {
  private isLifted = false;

  lift(isLifted: boolean): void {
    this.isLifted = isLifted;
    this.fit();
  }
  protected fit(): void {
    this.node.opacity = this.isLifted && DoublePage.isOpen ? 0 : 255;
  }
}
