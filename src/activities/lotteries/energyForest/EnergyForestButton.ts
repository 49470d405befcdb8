/*
 * Plays a sound and a clip on touch, and runs its click handle only when the touch ends normally.
 */
import { ClipAnimation } from '#engine/animation/clipAnimation';
import { Component } from '#engine/component';
import { NodeEvent } from '#engine/node';
import { Handle } from '#framework/async/Handle';
import { sound } from '../common/effects';

/** A button that plays the clips "Pressed" and "Click" of its node. */
export class EnergyForestButton extends Component {
  readonly onClickHandle = new Handle();

  override onLoad(): void {
    const clips = this.node.need(ClipAnimation);
    this.node.on(NodeEvent.TouchStart, () => {
      sound('COMMON_BUTTON_CLICK');
      clips.play('Pressed');
    });
    // Takes back the pressed look without running the handle, so a cancelled touch doesn't count
    // as a click.
    this.node.on(NodeEvent.TouchCancel, () => clips.play('Click'));
    this.node.on(NodeEvent.TouchEnd, () => {
      clips.play('Click');
      this.onClickHandle.excute();
    });
  }
}
