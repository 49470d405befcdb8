import { Component } from '#engine/component';
import { Node, NodeEvent } from '#engine/node';
import type { Part } from '#engine/parts';
import type { ListView } from '#engine/widgets/listView';

type Grid = Pick<ListView, 'content' | 'window' | 'columns' | 'gap' | 'cellGap' | 'padStart'>;

/** Lies beneath the cells of a grid, a slot at each place of its first window: a few entries then stand on a shelf, not in a void. */
export class EmptySlots extends Component {
  list!: Part<Grid>;
  slotPrefab!: Part<() => Node>;
  /** Of the grid's cells, which are square. */
  cellSize = 0;
  private readonly shelf = new Node('slots');

  override onLoad(): void {
    this.list.content.add(this.shelf, 0);
    this.list.window.on(NodeEvent.SizeChanged, this.fill, this);
    this.fill();
  }
  override onDestroy(): void {
    this.list.window?.off(NodeEvent.SizeChanged, this.fill, this);
  }

  private fill(): void {
    const { shelf, cellSize } = this;
    const { window, gap, cellGap = gap, padStart } = this.list;
    const fitting = (room: number, between: number): number => Math.floor((room + between + 0.5) / (cellSize + between));
    const columns = this.list.columns || fitting(window.width, cellGap);
    const count = columns * fitting(window.height - padStart, gap);
    while (shelf.children.length < count) shelf.add(this.slotPrefab());
    for (const [i, slot] of shelf.children.entries()) {
      slot.active = i < count;
      if (!slot.active) continue;
      const [across, down] = [(i % columns) - (columns - 1) / 2, Math.floor(i / columns)];
      slot.setPosition(across * (cellSize + cellGap), -padStart - cellSize / 2 - down * (cellSize + gap));
    }
  }
}
