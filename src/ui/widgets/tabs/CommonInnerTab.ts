/*
 * Fills two tab items from a list of entries and keeps at most one of them selected. Loading gives
 * each item its entry and a handler. A tap on an unlocked item comes back through that handler to
 * `selectCur`, which switches the looks and then tells the owner. Loading itself selects no tab.
 */
import type { Part } from '#engine/parts';
import { BaseComponent } from '#framework/base/BaseComponent';
import { nameClass } from '#framework/base/classNames';
import type { CommonInnerTabItem, InnerTabEntry } from './CommonInnerTabItem';

const TAB_COUNT = 2;

/** A strip of two tabs. Hidden if there are fewer entries. */
export class CommonInnerTab<E extends InnerTabEntry = InnerTabEntry> extends BaseComponent {
  tabItemList!: Part<CommonInnerTabItem[]>;
  onClickHandle: ((entry: E, index: number) => void) | null = null;
  private _dataList: readonly E[] | null = null;
  private _curSelectIndex = 0;

  loadData(list: readonly E[]): void {
    if (list.length > TAB_COUNT) {
      this.logger.warn(`there is room for ${TAB_COUNT} tabs, not for ${list.length}`);
      list = list.slice(0, TAB_COUNT);
    } else this.node.active = list.length === TAB_COUNT;
    // Compared by identity, so a new array resets the selection even if its entries are equal.
    if (list !== this._dataList) this.reset();
    this._dataList = list;
    list.forEach((entry, i) => {
      const item = this.tabItemList[i];
      item.clickHandle = index => this.selectCur(index);
      item.select(false);
      item.fresh(entry, i);
    });
  }
  /** Selects a tab, unless it is locked. */
  selectCur(index: number): void {
    const entry = this._dataList?.[index];
    // After a reset the stored index is -1, which equals no tab's index, so tab 0 can be selected
    // too.
    if (!entry || entry.lock || index === this._curSelectIndex) return;
    this.tabItemList.forEach((item, i) => {
      item.select(i === index);
    });
    // Stored before the callback runs, so a nested call for the same tab returns early.
    this._curSelectIndex = index;
    this.onClickHandle?.(entry, index);
  }
  /** Resets the selection, so that selecting any tab calls `onClickHandle`. */
  reset(): void {
    this._curSelectIndex = -1;
  }
  override onDestroy(): void {
    super.onDestroy();
    this.onClickHandle = this._dataList = null;
  }
}
nameClass('CommonInnerTab', CommonInnerTab);
