import { Component } from '#engine/component';
import { liftTopBar } from '../helpers/liftTopBar';

/** Keeps the top bar above a full-screen view, with the bar's buttons disabled. */
export class FullScreenTopInfo extends Component {
  override onEnable(): void {
    liftTopBar(this);
  }
}
