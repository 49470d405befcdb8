import { Component } from '#engine/component';
import { liftTopBar } from '../helpers/liftTopBar';

/** In a view that covers the screen: the top bar stays above it, with its buttons off, as long as the view is shown. */
export class FullScreenTopInfo extends Component {
  override onEnable(): void {
    liftTopBar(this);
  }
}
