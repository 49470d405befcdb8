import { FitsScreen } from '../views/FitsScreen';
import { DoublePage } from '../views/PageWidth';

/** Darkens the map behind the top bar. On a wide page it is hidden, since it would lie on the title between the bar's ends. */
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
