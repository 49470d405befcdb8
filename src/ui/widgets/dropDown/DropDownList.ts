import { Component } from '#engine/component';
import { type Node, NodeEvent } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { makeRow, type RowTemplate } from '#engine/widgets/listRow';
import { Handle } from '#framework/async/Handle';
import { GridViewCell } from '../lists/GridViewCell';
import { DropDownListCell } from './DropDownListCell';
import { DropDownListInstance } from './DropDownListInstance';

/** A drop-down list. While it is open, `DropDownListInit` moves it above all views. */
export class DropDownList<T = unknown> extends Component {
  /** Contains the entries. Visible while the list is open. */
  contentNode!: Part<Node>;
  /** The header that shows the selected entry. */
  curNode!: Part<Node>;
  titleLabel!: Part<Label>;
  /** Template of a cell. It needs a `GridViewCell` to show an entry. */
  itemPb!: Part<RowTemplate>;
  itemParentNode!: Part<Node>;

  dataList: readonly T[] = [];
  curSelectIndex = -1;
  /** Parent of the list while it is closed. */
  originalParentNode: Node | null = null;
  /** Called with (index, entry) whenever the selection changes. */
  readonly onSelectEvent = new Handle();
  /** Called with (index, entry) when the player selects another entry. */
  readonly onPlayerSelectHandle = new Handle();
  /** Called with true when the list opens, and with false when it closes. */
  readonly onToggleFlagEvent = new Handle();
  private readonly _nodeList: Node[] = [];
  private _isOpen = false;

  override onLoad(): void {
    this.originalParentNode = this.node.parent;
    this.contentNode.active = false;
    this.curNode.on(NodeEvent.Click, this.toggleContent, this);
  }
  override onDestroy(): void {
    this.onPlayerSelectHandle.clearAllCallBack();
    this.onSelectEvent.clearAllCallBack();
    this._nodeList.length = 0;
  }

  setTitle(text: string): void {
    this.titleLabel.string = text;
  }
  /** Replaces the entries. The selected index stays the same. */
  loadData(entries: readonly T[]): void {
    this.dataList = entries;
    entries.forEach((entry, i) => {
      this._nodeList[i] ??= this.itemParentNode.add(makeRow(this.itemPb));
      this.fill(this._nodeList[i], entry, i);
    });
    for (const [i, node] of this._nodeList.entries()) node.active = i < entries.length;
  }
  private fill(node: Node, entry: T, index: number): void {
    const cell = node.getOrAdd(DropDownListCell);
    cell._index = index;
    cell.onSelectHandle.setCallBack(this, this.pick);
    const content = node.getComponent(GridViewCell);
    if (!content) return;
    content.totalDataCount = this.dataList.length;
    content.onRefresh(entry, index);
  }

  get selectIndex(): number {
    return this.curSelectIndex;
  }
  /** Selects an entry. An invalid index selects the first one. */
  set selectIndex(index: number | null | undefined) {
    const next = index != null && index in this.dataList ? index : 0;
    if (next === this.curSelectIndex) return;
    this.curSelectIndex = next;
    this.onSelectEvent.excute(next, this.dataList[next]);
  }
  get selectData(): T | null {
    return this.dataList[this.curSelectIndex] ?? null;
  }
  set selectData(entry: T) {
    this.selectIndex = this.dataList.indexOf(entry);
  }

  get isOpen(): boolean {
    return this._isOpen;
  }
  set isOpen(open: boolean) {
    if (open === this._isOpen) return;
    this._isOpen = open;
    this.contentNode.active = open;
    DropDownListInstance.Instance.onToggleDDLHandle.excute(this);
    this.onToggleFlagEvent.excute(open);
  }
  toggleContent(): void {
    this.isOpen = !this._isOpen;
  }

  private pick(index: number): void {
    const changed = index !== this.curSelectIndex;
    this.selectIndex = index;
    this.toggleContent();
    if (changed) this.onPlayerSelectHandle.excute(this.curSelectIndex, this.selectData);
  }
}
