import { Component } from '#engine/component';
import { Node, NodeEvent } from '#engine/node';
import type { Part } from '#engine/parts';
import type { ListView } from '#engine/widgets/listView';

type Grid = Pick<ListView, 'content' | 'window' | 'columns' | 'gap' | 'cellGap' | 'padStart' | 'numItems'>;

/**
 * Fills a grid with empty slots behind its last entry, in whole lines and as far as the window reaches. A few entries then stand on a
 * shelf, not in a void. The slots scroll along.
 */
export class EmptySlots extends Component {
  list!: Part<Grid>;
  slotPrefab!: Part<() => Node>;
  /** The width and height of the grid's cells. */
  cellSize = 0;
  private readonly shelf = new Node('slots');
  private entries = -1;

  override onLoad(): void {
    this.list.content.add(this.shelf, 0);
    this.list.window.on(NodeEvent.SizeChanged, this.fill, this);
  }
  /** Checked in each frame, since a list doesn't say that entries came or went. */
  override lateUpdate(): void {
    if (this.list.numItems !== this.entries) this.fill();
  }
  override onDestroy(): void {
    this.list.window?.off(NodeEvent.SizeChanged, this.fill, this);
  }

  private fill(): void {
    const { shelf, cellSize } = this;
    const { window, gap, cellGap = gap, padStart, numItems } = this.list;
    this.entries = numItems;
    const columns = this.list.columns || Math.max(1, Math.floor((window.width + cellGap + 0.5) / (cellSize + cellGap)));
    const lines = Math.max(Math.ceil(numItems / columns), Math.ceil((window.height - padStart) / (cellSize + gap)));
    const count = Math.max(0, columns * lines - numItems);
    while (shelf.children.length < count) shelf.add(this.slotPrefab());
    for (const [i, slot] of shelf.children.entries()) {
      slot.active = i < count;
      if (!slot.active) continue;
      const place = numItems + i;
      const across = (place % columns) - (columns - 1) / 2;
      const down = Math.floor(place / columns);
      slot.setPosition(across * (cellSize + cellGap), -padStart - cellSize / 2 - down * (cellSize + gap));
    }
  }
}
