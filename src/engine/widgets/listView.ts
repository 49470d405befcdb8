import { director } from '../director';
import { Emitter } from '../emitter';
import { Layout } from '../layout/layout';
import { type Node, NodeEvent } from '../node';
import { Button } from './button';
import { LineSizes } from './lineSizes';
import { type ListOwner, type ListRow, RowEvent, type RowTemplate, rowOf, SelectEvent } from './listRow';
import { type Cell, RowPool } from './rowPool';
import { ScrollView } from './scrollView';

/** As far as needed, or where the row comes to lie: 0 at the head of the window, 1 at its end. */
export type Placement = 'auto' | number;

/**
 * Shows an array as rows, as columns with `horizontal`, as a grid with `columns`. Only what is in sight has nodes, unless `virtual`
 * is off. Rows are bound at once, and may set their own height while they are. The array stays the caller's own: after changes in
 * place `updateData` shows them.
 */
export class ListView<T = unknown> extends ScrollView {
  /** Tells which template an entry takes. */
  chooseTemplate: ((data: T, index: number) => number) | null = null;
  /** Cells beside each other; 0: as many as there is room for. */
  columns = 1;
  gap = 0;
  /** Between cells of one line; `gap` when absent. */
  cellGap: number | undefined;
  padStart = 0;
  padEnd = 0;
  virtual = true;
  /** A tap on a row selects it. */
  selectable = false;
  /** For rows and owner to talk over, as with 'ITEM_UPDATE'. */
  readonly notifier = new Emitter();
  parentView: unknown = null;
  /** Free for the owner. */
  dataEx: unknown = null;

  private data: readonly T[] = [];
  private readonly lines = new LineSizes();
  private readonly cells = new Map<number, Cell>();
  private readonly pool = new RowPool(this);
  private perLine = 1;
  private cellBreadth = 0;
  private shownBreadth = 0;
  private selected = -1;
  private stale = false;
  private busy = false;

  // --- data

  setDataSource(data: readonly T[] | null): void {
    if (data !== this.data) {
      this.selected = -1;
      this.lines.clear();
    }
    this.data = data ?? [];
    this.rebuild();
  }
  get dataSource(): readonly T[] {
    return this.data;
  }
  get numItems(): number {
    return this.data.length;
  }
  getDataByIndex(index: number): T | undefined {
    return this.data[index];
  }
  /** Reads the array anew and binds what is shown. */
  updateData(): void {
    this.rebuild();
  }
  updateItem(index: number): void {
    const cell = this.cells.get(index);
    if (cell) this.bind(cell);
    this.layOut();
  }
  /** Puts entries into the array; what the player looks at stays in place. */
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

  get templates(): readonly RowTemplate[] {
    return this.pool.templates;
  }
  /** To be set before the first data. */
  set templates(templates: readonly RowTemplate[]) {
    this.pool.templates = templates;
  }

  setParentView(view: unknown): void {
    this.parentView = view;
  }
  getParentView<V = unknown>(): V {
    return this.parentView as V;
  }
  /** The component of the row that shows an entry, or null when it isn't in sight. */
  getItem<R extends ListRow<T> = ListRow<T>>(index: number): R | null {
    const node = this.getNode(index);
    return node && (rowOf(node) as R | null);
  }
  getNode(index: number): Node | null {
    return this.cells.get(index)?.node ?? null;
  }
  /** In order of their positions. */
  get shownItems(): ListRow<T>[] {
    const shown = [...this.cells.values()].sort((a, b) => a.index - b.index);
    return shown.map(c => rowOf(c.node) as ListRow<T>).filter(r => r !== null);
  }

  // --- selection

  get selectedId(): number {
    return this.selected;
  }
  /** Also tells the owner; -1 selects nothing. */
  set selectedId(index: number) {
    if (index === this.selected) return;
    const previous = this.selected;
    this.selected = index;
    this.getItem(previous)?.onSelectItem?.(false);
    const cell = this.getItem(index);
    cell?.onSelectItem?.(true);
    if (index < 0) return;
    (this.parentView as ListOwner | null)?.onSelectItemHandle?.(cell as ListRow | null, index, previous);
    this.node.emit(SelectEvent, index, previous);
  }

  // --- scrolling

  /** An index before the first or past the last entry means that one. */
  scrollTo(index: number, seconds = 0, placement: Placement = 0): void {
    if (!this.data.length || !this.isRunning) return;
    const at = Math.min(this.data.length - 1, Math.max(0, index));
    const target = this.aim(at, placement);
    if (seconds > 0) {
      this.axis.glide(target, seconds);
      return;
    }
    // Rows bound on arrival may have other heights than was guessed.
    for (let tries = 0; tries < 8 && (tries === 0 || Math.abs(target() - this.axis.offset) > 0.01); tries++) {
      this.axis.jump(target());
      this.apply();
    }
  }
  private aim(index: number, placement: Placement): () => number {
    const { lines, axis } = this;
    const line = Math.floor(index / this.perLine);
    if (placement === 'auto') {
      if (lines.startOf(line) - this.padStart < axis.offset) placement = 0;
      else if (lines.endOf(line) + this.padEnd > axis.offset + this.windowLength) placement = 1;
      else return () => axis.offset;
    }
    const share = placement;
    return () => {
      // Entries may go while it glides.
      const at = Math.min(line, lines.count - 1);
      if (at < 0) return 0;
      const room = this.windowLength - this.padStart - this.padEnd - lines.sizeOf(at);
      return axis.clamp(lines.startOf(at) - this.padStart - room * share);
    };
  }
  private get axis() {
    return this.horizontal ? this.axisX : this.axisY;
  }
  private get windowLength(): number {
    return this.horizontal ? this.window.width : this.window.height;
  }
  /** @internal */
  get breadth(): number {
    return this.horizontal ? this.window.height : this.window.width;
  }

  // --- binding

  override onLoad(): void {
    if (this.horizontal) this.vertical = false;
    super.onLoad();
  }
  override onEnable(): void {
    super.onEnable();
    if (this.stale) this.rebuild();
  }
  override update(dt: number): void {
    if (this.stale) this.rebuild();
    super.update(dt);
  }
  protected override resized(): void {
    super.resized();
    if (this.busy || !this.data.length) return;
    if (this.breadth === this.shownBreadth) this.layOut();
    else this.rebuild();
  }
  protected override scrolled(): void {
    if (!this.busy && this.fill()) this.layOut();
  }

  private rebuild(): void {
    // What a row asks for while it is bound waits for the next frame.
    this.stale = !this.isRunning || this.busy;
    if (this.stale) return;
    this.measure();
    const { lines, data, cells } = this;
    this.shownBreadth = this.breadth;
    lines.gap = this.gap;
    lines.before = this.padStart;
    lines.after = this.padEnd;
    this.findColumns();
    lines.resize(Math.ceil(data.length / this.perLine), this.guess);
    for (const cell of cells.values()) if (cell.index >= data.length || cell.template !== this.templateOf(cell.index)) this.recycle(cell);
    // Rows that stay are bound anew, where they are.
    for (const cell of cells.values()) {
      this.pool.stretch(cell);
      this.bind(cell);
    }
    this.layOut();
  }
  /** Entries came or went at a position. */
  private moved(index: number, by: number): void {
    if (!this.isRunning || this.busy || this.columns !== 1 || !this.cells.size) {
      this.rebuild();
      return;
    }
    const { lines, axis, cells } = this;
    const before = lines.total;
    const isAhead = index < lines.count && lines.startOf(index) < axis.offset;
    lines.splice(index, Math.max(0, -by), Math.max(0, by), this.guess);
    if (isAhead) axis.shift(lines.total - before);
    if (this.selected >= index) this.selected = this.selected < index - by ? -1 : this.selected + by;
    const later = [...cells.values()].filter(c => c.index >= index);
    for (const cell of later) if (cell.index < index - by) this.recycle(cell);
    for (const cell of later) cells.delete(cell.index);
    const kept = later.filter(c => c.index >= index - by);
    for (const cell of kept) cells.set((cell.index += by), cell);
    for (const cell of kept) this.bind(cell);
    this.layOut();
  }

  private templateOf(index: number): number {
    return this.chooseTemplate ? this.chooseTemplate(this.data[index], index) : 0;
  }
  private readonly guess = (line: number): number => this.pool.lengthOf(this.templateOf(line * this.perLine));
  private findColumns(): void {
    this.perLine = this.columns || 1;
    if (this.columns === 1 || !this.data.length) return;
    const sample = this.pool.take(this.templateOf(0));
    this.cellBreadth = this.horizontal ? sample.node.height : sample.node.width;
    this.pool.giveBack(sample);
    const gap = this.cellGap ?? this.gap;
    if (!this.columns) this.perLine = Math.max(1, Math.floor((this.breadth + gap + 0.5) / (this.cellBreadth + gap)));
  }
  /** @internal */
  onMade(cell: Cell): void {
    const { node } = cell;
    node.on(NodeEvent.SizeChanged, () => {
      if (this.busy || this.cells.get(cell.index) !== cell) return;
      this.measureLine(Math.floor(cell.index / this.perLine));
      this.layOut();
    });
    if (!this.selectable) return;
    if (!node.getComponent(Button)) node.addComponent(Button, { transition: 'none' });
    node.on(NodeEvent.Click, () => {
      this.selectedId = cell.index;
    });
  }
  private recycle(cell: Cell): void {
    this.cells.delete(cell.index);
    cell.node.emit(RowEvent.Hidden, cell.index, this.data[cell.index], this);
    this.pool.giveBack(cell);
  }

  private bind({ node, index }: Cell): void {
    const data = this.data[index];
    const outer = this.busy;
    this.busy = true;
    for (const component of node.components) {
      const row = component as ListRow<T>;
      if (!row.onBindItem && !row.onSelectItem) continue;
      row.list = this;
      row.listId = index;
      try {
        row.onBindItem?.(index, data);
        row.onSelectItem?.(index === this.selected);
      } catch (error) {
        // One broken row must not take the others along.
        director.report(error);
      }
    }
    node.emit(RowEvent.Visible, index, data, this);
    if (node.layout instanceof Layout) node.layout.settleNow();
    this.busy = outer;
    this.measureLine(Math.floor(index / this.perLine));
  }
  private measureLine(line: number): void {
    let size = 0;
    for (let i = line * this.perLine; i < (line + 1) * this.perLine; i++) {
      const node = this.cells.get(i)?.node;
      if (node) size = Math.max(size, this.horizontal ? node.width : node.height);
    }
    const isAhead = this.lines.startOf(line) < this.axis.offset - 0.01;
    const grown = this.lines.setSize(line, size);
    if (grown && isAhead) this.axis.shift(grown);
  }

  // --- showing

  /** Binds what has come into sight and lets go of what left it. True when anything changed. */
  private fill(): boolean {
    const { lines, axis, cells, perLine } = this;
    const first = this.virtual ? lines.lineAt(axis.offset) : 0;
    const isIn = (line: number): boolean => line < lines.count && (!this.virtual || lines.startOf(line) < axis.offset + this.windowLength);
    let changed = false;
    for (const cell of cells.values()) {
      const line = Math.floor(cell.index / perLine);
      if (line >= first && isIn(line)) continue;
      this.recycle(cell);
      changed = true;
    }
    for (let line = first; isIn(line); line++) {
      const end = Math.min(this.data.length, (line + 1) * perLine);
      for (let index = line * perLine; index < end; index++) {
        if (cells.has(index)) continue;
        const cell = this.pool.take(this.templateOf(index));
        cell.index = index;
        cells.set(index, cell);
        this.bind(cell);
        changed = true;
      }
    }
    return changed;
  }
  /** Rows that come in may have other sizes than was guessed, and make room for more. */
  private layOut(): void {
    if (this.busy || !this.isRunning) return;
    this.busy = true;
    const { content, lines } = this;
    for (let round = 0; round < 8; round++) {
      content.setSize(this.horizontal ? lines.total : this.breadth, this.horizontal ? this.breadth : lines.total);
      super.resized();
      if (!this.fill()) break;
    }
    for (const cell of this.cells.values()) this.put(cell);
    this.busy = false;
  }
  private put({ node, index }: Cell): void {
    const { content, lines, perLine } = this;
    const gap = this.cellGap ?? this.gap;
    const own = this.horizontal ? node.height : node.width;
    const block = perLine === 1 ? own : perLine * this.cellBreadth + (perLine - 1) * gap;
    const across = (this.breadth - block) / 2 + (index % perLine) * (this.cellBreadth + gap);
    const along = lines.startOf(Math.floor(index / perLine));
    const left = content.left + (this.horizontal ? along : across);
    const top = content.bottom + content.height - (this.horizontal ? across : along);
    const bottom = this.upward ? content.bottom + along : top - node.height;
    node.setPosition(left - node.left, bottom - node.bottom);
  }
}

/** The list that a row's node, or anything inside it, belongs to. */
export function listOf(node: Node): ListView | null {
  for (let n: Node | null = node; n; n = n.parent) {
    const list = n.getComponent(ListView);
    if (list) return list;
  }
  return null;
}
