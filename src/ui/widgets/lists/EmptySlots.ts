import { Component } from '#engine/component';
import { Node, NodeEvent } from '#engine/node';
import type { Part } from '#engine/parts';
import type { ListView } from '#engine/widgets/listView';

type Grid = Pick<ListView, 'content' | 'window' | 'columns' | 'gap' | 'cellGap' | 'padStart' | 'numItems'>;

/** Adds empty slots to a grid, up to the end of the last row and at least as far as the visible area. They scroll with the entries. */
export class EmptySlots extends Component {
  list!: Part<Grid>;
  slotPrefab!: Part<() => Node>;
  /** Width and height of a cell, in pixels. */
  cellSize = 0;
  private readonly container = new Node('slots');
  private filledForCount = -1;

  override onLoad(): void {
    this.list.content.add(this.container, 0);
    this.list.window.on(NodeEvent.SizeChanged, this.fill, this);
  }
  /** Checked every frame, since lists don't report changes. */
  override lateUpdate(): void {
    if (this.list.numItems !== this.filledForCount) this.fill();
  }
  override onDestroy(): void {
    this.list.window?.off(NodeEvent.SizeChanged, this.fill, this);
  }

  private fill(): void {
    const { container, cellSize } = this;
    const { window, gap, cellGap = gap, padStart, numItems } = this.list;
    this.filledForCount = numItems;
    const columns = this.list.columns || Math.max(1, Math.floor((window.width + cellGap + 0.5) / (cellSize + cellGap)));
    const rows = Math.max(Math.ceil(numItems / columns), Math.ceil((window.height - padStart) / (cellSize + gap)));
    const count = Math.max(0, columns * rows - numItems);
    while (container.children.length < count) container.add(this.slotPrefab());
    for (const [i, slot] of container.children.entries()) {
      slot.active = i < count;
      if (!slot.active) continue;
      const index = numItems + i;
      const across = (index % columns) - (columns - 1) / 2;
      const row = Math.floor(index / columns);
      slot.setPosition(across * (cellSize + cellGap), -padStart - cellSize / 2 - row * (cellSize + gap));
    }
  }
}
