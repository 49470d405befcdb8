/*
 * Reports clicks on a cell through `onSelectHandle`, adding a button if the node has none.
 */
import { Component } from '#engine/component';
import { Button } from '#engine/widgets/button';
import { Handle } from '#framework/async/Handle';

/** Makes a cell of a drop-down list clickable. */
export class DropDownListCell extends Component {
  readonly onSelectHandle = new Handle();
  _index = 0;

  override onLoad(): void {
    const button = this.node.getComponent(Button) ?? this.node.addComponent(Button, { transition: 'none' });
    // `_index` is read at the click, so a refilled cell reports its new index.
    button.onClick(() => this.onSelectHandle.excute(this._index), this);
  }
}
