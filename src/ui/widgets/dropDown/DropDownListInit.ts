import { Component } from '#engine/component';
import { Pin } from '#engine/layout/pin';
import { type Node, NodeEvent } from '#engine/node';
import { enlarge } from '#ui/views/enlarge';
import type { DropDownList } from './DropDownList';
import { DropDownListInstance } from './DropDownListInstance';

/** Moves an open drop-down list above all views, and closes it when the player touches anything else. */
export class DropDownListInit extends Component {
  ddl: DropDownList | null = null;
  /** Covers the screen below the list. */
  private _clickNode!: Node;

  override onLoad(): void {
    this._clickNode = this.node.child('DDLClick')!;
    this._clickNode.active = false;
    this._clickNode.on(NodeEvent.TouchStart, this.closeList, this, true);
    DropDownListInstance.Instance.onToggleDDLHandle.setCallBack(this, this.toggled);
  }
  override onDestroy(): void {
    DropDownListInstance.Instance.onToggleDDLHandle.removeCallBack(this, this.toggled);
  }
  /** Closes the list if its view was closed. */
  override update(): void {
    const { ddl } = this;
    if (!ddl || ddl.originalParentNode?.activeInHierarchy) return;
    this.closeList();
    if (!ddl.originalParentNode?.isValid) ddl.node.destroy();
  }

  private toggled(list: DropDownList): void {
    this.ddl = list;
    this._clickNode.active = list.isOpen;
    if (list.isOpen) {
      list.node.getComponent(Pin)?.destroy();
      move(list.node, this.node);
    } else if (list.originalParentNode?.isValid) move(list.node, list.originalParentNode);
  }
  private closeList(): void {
    const { ddl } = this;
    if (ddl?.isValid) ddl.isOpen = false;
    this.ddl = null;
    this._clickNode.active = false;
  }
}

/** Moves a node to another parent, on top of its children. Position and size on the screen stay the same. */
function move(node: Node, parent: Node): void {
  const { x, y } = node.worldPosition;
  enlarge(node, node.worldScaleX / parent.worldScaleX);
  parent.add(node);
  node.setWorldPosition(x, y);
}
