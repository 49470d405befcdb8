import { liftTopBar } from '../helpers/liftTopBar';
import { BaseUIComponent } from './BaseUIComponent';

/** Base class of pop-ups over the main screen. They keep the top bar above them with its buttons disabled, and hide the menu. */
export class OverGameView extends BaseUIComponent {
  override onShow(..._args: unknown[]): unknown {
    liftTopBar(this, { hideMenu: true });
    return undefined;
  }
}
