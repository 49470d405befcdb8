import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { RowTemplate } from '#engine/widgets/listRow';
import type { ScrollView } from '#engine/widgets/scrollView';
import { BaseComponent } from '#framework/base/BaseComponent';
import { ReusedRows } from '#ui/helpers/ReusedRows';
import { TabPageButton, type TabPageEntry } from './TabPageButton';

/** A row or column of tabs created at run time. It scrolls if there are too many. */
export class TabStrip extends BaseComponent {
  container!: Part<Node>;
  template!: Part<RowTemplate>;
  scroll?: Part<ScrollView>;
  /** Maximum number of tabs without scrolling. */
  maxStillTabs = 4;
  private rows: ReusedRows<TabPageButton> | undefined;

  get buttons(): readonly TabPageButton[] {
    return this.rows?.shown ?? [];
  }
  setEntries(entries: readonly TabPageEntry[]): void {
    this.rows ??= new ReusedRows(this.container, this.template, TabPageButton);
    this.rows.fill(entries, (button, entry, i) => button.setData(i, entry));
    if (this.scroll) this.scroll.draggable = entries.length > this.maxStillTabs;
  }
  /** Marks a tab as selected without calling back. */
  mark(index: number): void {
    this.buttons.forEach((button, i) => {
      button.setStatus(i === index);
    });
  }
}
