import { Layout } from '../layout/layout';
import { type Node, NodeEvent } from '../node';
import { LineSizes } from './lineSizes';
import { RowEvent, type RowTemplate } from './listRow';
import { type Cell, RowPool } from './rowPool';
import { ScrollView } from './scrollView';

/** The number of cells that fit beside each other. */
const countFitting = (room: number, cell: number, gap: number): number => Math.floor((room + gap + 0.5) / (cell + gap));

/**
 * Shows the entries of an array: as rows, as columns with `horizontal`, or as a grid with `columns`. Only entries in sight have nodes,
 * unless `virtual` is off. Rows are bound at once, and may change their height while they are.
 */
export abstract class RowScroller<T> extends ScrollView {
  /** Returns the index of the template for an entry. */
  chooseTemplate: ((data: T, index: number) => number) | null = null;
  /** The number of cells in a line; 0 for as many as there is room for. */
  columns = 1;
  /** The least breadth of a row. Where two or more fit, rows stand beside each other. */
  minBreadth = Number.POSITIVE_INFINITY;
  gap = 0;
  /** The gap between the cells of one line; `gap` when absent. */
  cellGap: number | undefined;
  padStart = 0;
  padEnd = 0;
  /** False creates the rows of all entries at once, not only of those in sight. */
  virtual = true;

  protected data: readonly T[] = [];
  protected readonly lines = new LineSizes();
  protected readonly cells = new Map<number, Cell>();
  protected perLine = 1;
  /** True while the list is about to jump, so that no rows are bound for the old position. */
  protected isJumping = false;
  private readonly pool = new RowPool(this);
  private cellBreadth = 0;
  private shownBreadth = 0;
  private needsRebuild = false;
  private isUpdating = false;

  /** Fills a row with the entry at the index. */
  protected abstract bindRow(node: Node, index: number, data: T): void;
  /** Called when a row's nodes were created. The row is then reused for many entries. */
  protected abstract rowMade(cell: Cell): void;

  get templates(): readonly RowTemplate[] {
    return this.pool.templates;
  }
  /** Sets the templates. This has to come before the first data. */
  set templates(templates: readonly RowTemplate[]) {
    this.pool.templates = templates;
  }

  protected get axis() {
    return this.horizontal ? this.axisX : this.axisY;
  }
  protected get windowLength(): number {
    return this.horizontal ? this.window.width : this.window.height;
  }
  private get breadth(): number {
    return this.horizontal ? this.window.height : this.window.width;
  }
  /** @internal The breadth of a row that takes all the room there is. */
  get rowBreadth(): number {
    const count = this.data.length === 1 ? 1 : this.maxPerLine;
    return (this.breadth - (count - 1) * (this.cellGap ?? this.gap)) / count;
  }
  private get maxPerLine(): number {
    return Math.max(1, countFitting(this.breadth, this.minBreadth, this.cellGap ?? this.gap));
  }

  // --- binding

  override onLoad(): void {
    if (this.horizontal) this.vertical = false;
    super.onLoad();
  }
  override onEnable(): void {
    super.onEnable();
    if (this.needsRebuild) this.rebuild();
  }
  override update(dt: number): void {
    if (this.needsRebuild) this.rebuild();
    super.update(dt);
  }
  protected override resized(): void {
    super.resized();
    if (this.isUpdating || !this.data.length) return;
    if (this.breadth === this.shownBreadth) this.layOut();
    else this.rebuild();
  }
  protected override scrolled(): void {
    if (!this.isUpdating && this.fill()) this.layOut();
  }

  /** Reads the array again and binds the shown rows. */
  protected rebuild(): void {
    // If a row asks for a rebuild while it is being bound, that waits for the next frame.
    this.needsRebuild = !this.isRunning || this.isUpdating;
    if (this.needsRebuild) return;
    // Measured first. Otherwise a window that only now gets its size would have every row bound twice.
    this.isUpdating = true;
    this.measure();
    this.isUpdating = false;
    const { lines, data, cells } = this;
    this.shownBreadth = this.breadth;
    lines.gap = this.gap;
    lines.padStart = this.padStart;
    lines.padEnd = this.padEnd;
    this.findColumns();
    lines.resize(Math.ceil(data.length / this.perLine), this.guessLineSize);
    for (const cell of cells.values()) if (cell.index >= data.length || cell.template !== this.templateOf(cell.index)) this.recycle(cell);
    // Rows that stay are bound again, in their places.
    for (const cell of cells.values()) {
      this.pool.stretch(cell);
      this.bind(cell);
    }
    this.layOut();
  }
  /** Called after `by` entries were inserted at an index, or removed if `by` is negative. */
  protected moved(index: number, by: number): void {
    const wasAlone = this.data.length - by === 1 && this.maxPerLine > 1;
    if (!this.isRunning || this.isUpdating || this.perLine !== 1 || !this.cells.size || wasAlone) {
      this.rebuild();
      return;
    }
    const { lines, axis, cells } = this;
    const before = lines.total;
    const isAhead = index < lines.count && lines.startOf(index) < axis.offset;
    lines.splice(index, Math.max(0, -by), Math.max(0, by), this.guessLineSize);
    if (isAhead) axis.shift(lines.total - before);
    const cellsAfter = [...cells.values()].filter(c => c.index >= index);
    for (const cell of cellsAfter) if (cell.index < index - by) this.recycle(cell);
    for (const cell of cellsAfter) cells.delete(cell.index);
    const kept = cellsAfter.filter(c => c.index >= index - by);
    for (const cell of kept) cells.set((cell.index += by), cell);
    for (const cell of kept) this.bind(cell);
    this.layOut();
  }

  private templateOf(index: number): number {
    return this.chooseTemplate ? this.chooseTemplate(this.data[index], index) : 0;
  }
  private readonly guessLineSize = (line: number): number => this.pool.lengthOf(this.templateOf(line * this.perLine));
  private findColumns(): void {
    this.perLine = this.columns || 1;
    const isList = this.columns === 1;
    if ((isList && this.breadth < 2 * this.minBreadth) || !this.data.length) return;
    this.cellBreadth = this.breadthOf(this.templateOf(0));
    const cell = isList ? Math.max(this.cellBreadth, this.minBreadth) : this.cellBreadth;
    if (isList || !this.columns) this.perLine = Math.max(1, countFitting(this.breadth, cell, this.cellGap ?? this.gap));
  }
  /** The breadth of a template's rows. It is read from a shown row if there is one, to save making a row that may never be used. */
  private breadthOf(template: number): number {
    const shown = [...this.cells.values()].find(cell => cell.template === template);
    const sample = shown ?? this.pool.take(template);
    this.pool.stretch(sample);
    if (!shown) this.pool.release(sample);
    return this.horizontal ? sample.node.height : sample.node.width;
  }
  /** @internal */
  onMade(cell: Cell): void {
    cell.node.on(NodeEvent.SizeChanged, () => {
      if (this.isUpdating || this.cells.get(cell.index) !== cell) return;
      this.measureLine(Math.floor(cell.index / this.perLine));
      this.layOut();
    });
    this.rowMade(cell);
  }
  private recycle(cell: Cell): void {
    this.cells.delete(cell.index);
    cell.node.emit(RowEvent.Hidden, cell.index, this.data[cell.index], this);
    this.pool.release(cell);
  }

  protected bind({ node, index }: Cell): void {
    const outer = this.isUpdating;
    this.isUpdating = true;
    this.bindRow(node, index, this.data[index]);
    if (node.layout instanceof Layout) node.layout.settleNow();
    this.isUpdating = outer;
    this.measureLine(Math.floor(index / this.perLine));
  }
  private measureLine(line: number): void {
    let size = 0;
    for (let i = line * this.perLine; i < (line + 1) * this.perLine; i++) {
      const node = this.cells.get(i)?.node;
      if (node) size = Math.max(size, this.horizontal ? node.width : node.height);
    }
    const isAhead = this.lines.startOf(line) < this.axis.offset - 0.01;
    const growth = this.lines.setSize(line, size);
    if (growth && isAhead) this.axis.shift(growth);
  }

  // --- showing

  /** Binds rows that have come into sight and releases those that have left it. Returns whether anything changed. */
  private fill(): boolean {
    if (this.isJumping) return false;
    const { lines, axis, cells, perLine } = this;
    const first = this.virtual ? lines.lineAt(axis.offset) : 0;
    const isVisible = (line: number): boolean =>
      line < lines.count && (!this.virtual || lines.startOf(line) < axis.offset + this.windowLength);
    let changed = false;
    for (const cell of cells.values()) {
      const line = Math.floor(cell.index / perLine);
      if (line >= first && isVisible(line)) continue;
      this.recycle(cell);
      changed = true;
    }
    for (let line = first; isVisible(line); line++) {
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
  /** Measures and places the rows in sight. Those that come in may be smaller than was guessed, and leave room for more. */
  protected layOut(): void {
    if (this.isUpdating || !this.isRunning) return;
    this.isUpdating = true;
    const { content, lines } = this;
    try {
      for (let round = 0; round < 8; round++) {
        content.setSize(this.horizontal ? lines.total : this.breadth, this.horizontal ? this.breadth : lines.total);
        super.resized();
        if (!this.fill()) break;
      }
      for (const cell of this.cells.values()) this.placeCell(cell);
    } finally {
      this.isUpdating = false;
    }
  }
  private placeCell({ node, index }: Cell): void {
    const { content, lines, perLine } = this;
    const gap = this.cellGap ?? this.gap;
    const nodeBreadth = this.horizontal ? node.height : node.width;
    const lineBreadth = perLine === 1 ? nodeBreadth : perLine * this.cellBreadth + (perLine - 1) * gap;
    const across = (this.breadth - lineBreadth) / 2 + (index % perLine) * (this.cellBreadth + gap);
    const along = lines.startOf(Math.floor(index / perLine));
    const left = content.left + (this.horizontal ? along : across);
    const top = content.bottom + content.height - (this.horizontal ? across : along);
    const bottom = this.upward ? content.bottom + along : top - node.height;
    node.setPosition(left - node.left, bottom - node.bottom);
  }
}
