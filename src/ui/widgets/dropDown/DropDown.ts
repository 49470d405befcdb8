import { fixSize } from '#engine/layout/flex';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { ListView } from '#engine/widgets/listView';
import { BaseComponent } from '#framework/base/BaseComponent';
import type { BaseButton } from '#ui/views/BaseButton';

export interface DropDownEntry {
  key: string;
  name: string;
  /** Whether the row is marked as selected. */
  select?: boolean;
  /** Set by `setDropDown`. */
  index?: number;
}
export interface DropDownOptions<C = unknown> {
  dataList: DropDownEntry[];
  /** Has no effect: the button always shows the selected entry. */
  isButtonRefreshText?: boolean;
  context?: C;
  /** Has no effect: the list always opens at its own place. */
  isUp?: boolean;
  onClickCallback?: (index: number, entry: DropDownEntry, context: C) => void;
  stateChangeCallback?: (open: boolean) => void;
}

/** A simple drop-down for developer panels. Its rows are `DropDownListItem`s. */
export class DropDown extends BaseComponent {
  btnDropDown!: Part<BaseButton>;
  btnText!: Part<Label>;
  listCtrl!: Part<ListView<DropDownEntry>>;
  /** Visible while the drop-down is open. */
  listNode!: Part<Node>;
  rowHeight = 42;
  stateChangeCallback: ((open: boolean) => void) | null = null;
  /** Called after the callback of the options. */
  onCurSelectHandle: ((index: number, entry: DropDownEntry) => void) | null = null;
  private _dataList: DropDownEntry[] = [];
  private _isOpen = false;
  private _clickCallback: ((entry: DropDownEntry) => void) | null = null;

  override onLoad(): void {
    this.btnDropDown.onClick(this.toggle, this);
    this.listCtrl.setParentView(this);
  }
  setDropDown<C>(options: DropDownOptions<C> | null | undefined): void {
    if (!options?.dataList?.length) return;
    const { dataList, onClickCallback, context } = options;
    this._dataList = dataList;
    dataList.forEach((entry, i) => {
      entry.index = i;
    });
    this._isOpen = false;
    this.stateChangeCallback = options.stateChangeCallback ?? null;
    this.listCtrl.virtual = false;
    fixSize(this.listCtrl.node, undefined, this.rowHeight * dataList.length + this.listCtrl.gap * (dataList.length - 1));
    this.refreshList();
    if (onClickCallback) this._clickCallback = entry => onClickCallback(entry.index!, entry, context as C);
    this.listNode.active = false;
  }
  refreshList(): void {
    this.listCtrl.setDataSource(this._dataList);
  }
  hide(): void {
    this._isOpen = this.listNode.active = false;
  }
  /** Called when a row is tapped. */
  pick(entry: DropDownEntry): void {
    if (!this._clickCallback) return;
    this._clickCallback(entry);
    this.onCurSelectHandle?.(entry.index!, entry);
    this.btnText.string = entry.name;
    this.refreshList();
    this.hide();
  }

  private toggle(): void {
    this._isOpen = !this._isOpen;
    this.stateChangeCallback?.(this._isOpen);
    this.listNode.active = this._isOpen;
  }
}
