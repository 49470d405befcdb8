import { flexOf } from '../layout/flex';
import { Layout } from '../layout/layout';
import type { Node } from '../node';
import { makeRow, type RowTemplate } from './listRow';

export interface Cell {
  readonly node: Node;
  readonly template: number;
  /** True for a row that has no breadth of its own and takes the list's. */
  readonly stretches: boolean;
  /** The index of the entry that the row shows. */
  index: number;
}

/** A list's rows, including those that wait for reuse. */
export class RowPool {
  templates: readonly RowTemplate[] = [];
  private readonly unused: Cell[][] = [];
  private readonly lengths: (number | undefined)[] = [];
  private readonly list: { horizontal: boolean; rowBreadth: number; columns: number; content: Node; onMade(cell: Cell): void };

  constructor(list: RowPool['list']) {
    this.list = list;
  }

  take(template: number): Cell {
    const cell = this.unused[template]?.pop() ?? this.make(template);
    this.stretch(cell);
    cell.node.active = true;
    return cell;
  }
  release(cell: Cell): void {
    cell.node.active = false;
    this.unused[cell.template] ??= [];
    this.unused[cell.template].push(cell);
  }
  /** The length of a fresh row in the direction of scrolling. */
  lengthOf(template: number): number {
    if (this.lengths[template] === undefined) this.release(this.take(template));
    return this.lengths[template]!;
  }

  stretch({ node, stretches }: Cell): void {
    if (!stretches) return;
    if (this.list.horizontal) node.height = this.list.rowBreadth;
    else node.width = this.list.rowBreadth;
  }
  private make(template: number): Cell {
    if (!this.templates[template]) throw new Error(`a list has no row template ${template}`);
    const node = makeRow(this.templates[template]);
    const { list } = this;
    const flex = flexOf(node);
    const stretches = list.columns === 1 && !(list.horizontal ? flex.fixedHeight : flex.fixedWidth);
    if (stretches && list.horizontal) flex.fixedHeight = true;
    else if (stretches) flex.fixedWidth = true;
    const cell: Cell = { node, template, stretches, index: -1 };
    this.stretch(cell);
    list.content.add(node);
    if (node.layout instanceof Layout) node.layout.settleNow();
    this.lengths[template] ??= list.horizontal ? node.width : node.height;
    list.onMade(cell);
    return cell;
  }
}
