/*
 * Shows one entry as a tab and turns a tap into a call of `clickHandle` or, if the entry is
 * locked, into its toast. A tap doesn't change the tab's own look. The owner does that through
 * `select`, after deciding whether the selection changes.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Button } from '#engine/widgets/button';
import type { Label } from '#engine/widgets/label';
import { BaseComponent } from '#framework/base/BaseComponent';
import { services } from '#framework/services';

export interface InnerTabEntry {
  content: string;
  lock?: boolean;
  /** Toast shown when the locked tab is tapped. */
  lockTips?: string;
}

/** A tab of a `CommonInnerTab`. */
export class CommonInnerTabItem extends BaseComponent {
  btn!: Part<Button>;
  contentLabel!: Part<Label>;
  lockNode!: Part<Node>;
  /** Nodes of the unselected and the selected state. */
  nodeList!: Part<readonly [Node, Node]>;
  clickHandle: ((index: number) => void) | null = null;
  private _dataItem: InnerTabEntry | null = null;
  private _dataIndex = 0;

  get dataItem(): InnerTabEntry | null {
    return this._dataItem;
  }
  override onLoad(): void {
    this.btn.onClick(this.clicked, this);
  }
  select(on: boolean): void {
    this.nodeList[0].active = !on;
    this.nodeList[1].active = on;
  }
  fresh(entry: InnerTabEntry, index: number): void {
    this._dataItem = entry;
    this._dataIndex = index;
    this.contentLabel.string = entry.content;
    // An entry without `lock` counts as unlocked.
    this.lockNode.active = entry.lock ?? false;
  }
  private clicked(): void {
    const entry = this._dataItem;
    // The lock is read from the entry at each tap, whereas the icon is only updated by `fresh`.
    // Changing `lock` on the same entry therefore affects taps at once, but not the icon.
    if (!entry?.lock) this.clickHandle?.(this._dataIndex);
    else if (entry.lockTips) void services.GameViewCtrl.showToast(entry.lockTips);
  }
}
