import { director } from '../director';
import { Emitter } from '../emitter';
import { type Node, NodeEvent } from '../node';
import { Button } from './button';
import { type ListOwner, type ListRow, RowEvent, rowOf, SelectEvent } from './listRow';
import type { Cell } from './rowPool';
import { RowScroller } from './rowScroller';

/** The position of a row after scrolling: 0 at the head of the window, 1 at its end. `auto` scrolls only as far as needed. */
export type Placement = 'auto' | number;

/**
 * The game's list. The caller owns the shown array, and calls `updateData` after changing it in place. Rows implement `ListRow`, and the
 * view that owns the list implements `ListOwner`.
 */
export class ListView<T = unknown> extends RowScroller<T> {
  /** Whether a tap on a row selects it. */
  selectable = false;
  /** Carries events between rows and owner, such as 'ITEM_UPDATE'. */
  readonly notifier = new Emitter();
  /** The view that owns the list. It may implement `ListOwner`. */
  parentView: unknown = null;
  /** Free for the owner's use. */
  dataEx: unknown = null;
  private selected = -1;
  /** A scroll that was requested while the list was hidden. It runs when the list is shown. */
  private pendingScroll: (() => void) | null = null;

  // --- data

  setDataSource(data: readonly T[] | null): void {
    if (data !== this.data) {
      this.selected = -1;
      this.lines.clear();
    }
    this.data = data ?? [];
    this.rebuild();
  }
  /** `setDataSource` and `scrollTo` in one call, without binding the first rows in between. */
  setDataSourceAt(data: readonly T[], index: number, placement: Placement = 0): void {
    this.isJumping = true;
    this.setDataSource(data);
    this.scrollTo(index, 0, placement);
    this.isJumping = false;
    this.layOut();
    // Once more, since the rows have their real heights now.
    this.scrollTo(index, 0, placement);
  }
  get DataSource(): readonly T[] {
    return this.data;
  }
  get numItems(): number {
    return this.data.length;
  }
  getDataByIndex(index: number): T | undefined {
    return this.data[index];
  }
  /** Reads the array again and binds the shown rows. */
  updateData(): void {
    this.rebuild();
  }
  /** Same as `updateData`. */
  updateAll(): void {
    this.updateData();
  }
  updateItem(index: number): void {
    const cell = this.cells.get(index);
    if (cell) this.bind(cell);
    this.layOut();
  }
  /** Inserts entries into the array. The rows in sight stay in place. */
  insert(index: number, ...entries: T[]): void {
    (this.data as T[]).splice(index, 0, ...entries);
    this.moved(index, entries.length);
  }
  append(...entries: T[]): void {
    this.insert(this.data.length, ...entries);
  }
  remove(index: number, count = 1): void {
    (this.data as T[]).splice(index, count);
    this.moved(index, -count);
  }

  // --- rows

  setParentView(view: unknown): void {
    this.parentView = view;
  }
  getParentView<V = unknown>(): V {
    return this.parentView as V;
  }
  /** The component of the row that shows an entry, or null when none does. */
  getItemByListId<R extends ListRow<T> = ListRow<T>>(index: number): R | null {
    const node = this.getNode(index);
    return node && (rowOf(node) as R | null);
  }
  getNode(index: number): Node | null {
    return this.cells.get(index)?.node ?? null;
  }
  /** The components of the shown rows, in the order of their entries. */
  get shownItems(): ListRow<T>[] {
    const shown = [...this.cells.values()].sort((a, b) => a.index - b.index);
    return shown.map(c => rowOf(c.node) as ListRow<T>).filter(r => r !== null);
  }

  // --- selection

  /** Index of the selected entry; −1 for none. */
  get selectedId(): number {
    return this.selected;
  }
  /** Selects an entry and tells the owner; -1 selects nothing. */
  set selectedId(index: number) {
    if (index === this.selected) return;
    const previous = this.selected;
    this.selected = index;
    this.getItemByListId(previous)?.onSelectItem?.(false);
    const cell = this.getItemByListId(index);
    cell?.onSelectItem?.(true);
    if (index < 0) return;
    (this.parentView as ListOwner | null)?.onSelectItemHandle?.(cell as ListRow | null, index, previous);
    this.node.emit(SelectEvent, index, previous);
  }

  // --- scrolling

  override onEnable(): void {
    super.onEnable();
    const scroll = this.pendingScroll;
    this.pendingScroll = null;
    scroll?.();
  }
  /** Scrolls to an entry. The index is clamped to the data. A hidden list scrolls when it is shown. */
  scrollTo(index: number, seconds = 0, placement: Placement = 0): void {
    if (!this.isRunning) this.pendingScroll = () => this.scrollTo(index, seconds, placement);
    if (!this.data.length || !this.isRunning) return;
    const at = Math.min(this.data.length - 1, Math.max(0, index));
    const target = this.targetOffset(at, placement);
    if (seconds > 0) {
      this.axis.glide(target, seconds);
      return;
    }
    // Rows that are bound on arrival may have other heights than were guessed.
    for (let tries = 0; tries < 8 && (tries === 0 || Math.abs(target() - this.axis.offset) > 0.01); tries++) {
      this.axis.jump(target());
      this.apply();
    }
  }
  private targetOffset(index: number, placement: Placement): () => number {
    const { lines, axis } = this;
    const line = Math.floor(index / this.perLine);
    if (placement === 'auto') {
      if (lines.startOf(line) - this.padStart < axis.offset) placement = 0;
      else if (lines.endOf(line) + this.padEnd > axis.offset + this.windowLength) placement = 1;
      else return () => axis.offset;
    }
    const share = placement;
    return () => {
      // Entries may go while the list glides.
      const at = Math.min(line, lines.count - 1);
      if (at < 0) return 0;
      const room = this.windowLength - this.padStart - this.padEnd - lines.sizeOf(at);
      return axis.clamp(lines.startOf(at) - this.padStart - room * share);
    };
  }

  // --- binding

  protected override bindRow(node: Node, index: number, data: T): void {
    // A row that fails must not stop the others.
    try {
      for (const component of node.components) {
        const row = component as ListRow<T>;
        if (!row.onBindItem && !row.onSelectItem) continue;
        row.list = this;
        row.listId = index;
        row.onBindItem?.(index, data);
        row.onSelectItem?.(index === this.selected);
      }
      node.emit(RowEvent.Visible, index, data, this);
    } catch (error) {
      director.report(error);
    }
  }
  protected override rowMade(cell: Cell): void {
    if (!this.selectable) return;
    const { node } = cell;
    if (!node.getComponent(Button)) node.addComponent(Button, { transition: 'none' });
    node.on(NodeEvent.Click, () => {
      this.selectedId = cell.index;
    });
  }
  protected override moved(index: number, by: number): void {
    if (this.selected >= index) this.selected = this.selected < index - by ? -1 : this.selected + by;
    super.moved(index, by);
  }
}
