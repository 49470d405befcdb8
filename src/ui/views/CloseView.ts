/*
 * Listens for clicks on its own node from loading on; a click while `viewNode` is unset does
 * nothing.
 */
import { NodeEvent } from '#engine/node';
import type { Part } from '#engine/parts';
import { BaseComponent } from '#framework/base/BaseComponent';
import type { BaseUIComponent } from './BaseUIComponent';

/** Makes its button close a view. */
export class CloseView extends BaseComponent {
  viewNode!: Part<BaseUIComponent>;

  override onLoad(): void {
    this.node.on(NodeEvent.Click, () => this.viewNode?.close(), this);
  }
}
