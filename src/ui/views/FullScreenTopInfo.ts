import { Component } from '#engine/component';
import { liftTopBar } from '../helpers/liftTopBar';

/** Keeps the top bar above a view that covers the screen, with the bar's buttons off, as long as the view is shown. */
export class FullScreenTopInfo extends Component {
  override onEnable(): void {
    liftTopBar(this);
  }
}
