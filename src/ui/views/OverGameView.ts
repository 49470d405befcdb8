import { liftTopBar } from '../helpers/liftTopBar';
import { BaseUIComponent } from './BaseUIComponent';

/** Base of pop-ups over the main screen: the top bar stays above them, its purchases off, and the menu goes. */
export class OverGameView extends BaseUIComponent {
  override onShow(..._args: unknown[]): unknown {
    liftTopBar(this, { hideMenu: true });
    return undefined;
  }
}
