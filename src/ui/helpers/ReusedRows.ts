import type { Component, ComponentType } from '#engine/component';
import type { Node } from '#engine/node';
import { makeRow, type RowTemplate } from '#engine/widgets/listRow';

/** A short list of rows without scrolling. Rows are created when needed, reused by index, and hidden when superfluous. */
export class ReusedRows<Row extends Component> {
  private readonly rows: Row[] = [];
  private readonly make: () => Row;
  private count = 0;

  constructor(container: Node, template: RowTemplate, type: ComponentType<Row>) {
    this.make = () => container.add(makeRow(template)).need(type);
  }

  get shown(): readonly Row[] {
    return this.rows.slice(0, this.count);
  }

  fill<T>(items: readonly T[], bind: (row: Row, item: T, index: number) => void): void {
    this.count = items.length;
    while (this.rows.length < items.length) this.rows.push(this.make());
    this.rows.forEach((row, i) => {
      row.node.active = i < items.length;
      if (i < items.length) bind(row, items[i], i);
    });
  }
}
