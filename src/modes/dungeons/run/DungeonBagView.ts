/*
 * Draws the props dropped so far in a run as a grid of cells. When the view opens, the grid reads
 * the module's dropped props, splits them into cells, pads these to whole rows and hands each to a
 * cell view. The contents are read only on opening, which is enough while the floor stands still.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { RowTemplate } from '#engine/widgets/listRow';
import { BaseComponent } from '#framework/base/BaseComponent';
import type { BasePropData } from '#items/records/BasePropData';
import type { PropItemView } from '#items/widget/PropItemView';
import { GameMapManager } from '#map/GameMapManager';
import { markEquipment } from '#modes/core/RewardGrid';
import { DungeonCenterModule } from '#modes/dungeons/DungeonCenterModule';
import { ReusedRows } from '#ui/helpers/ReusedRows';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { cellsOf } from '../loot';
import { currentFloor } from './DungeonMapManager';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    DungeonBagView: DungeonBagView;
  }
}

/**
 * Should agree with the columns that content lays out, or the padding will not end at the edge of
 * a row.
 */
const COLUMNS = 5;

/** A cell of the bag, with a prop or empty. */
export class DungeonBagGridItemView extends BaseComponent {
  propItemView!: Part<PropItemView>;
  bg!: Part<Node>;

  setData(prop: BasePropData | undefined): void {
    this.bg.active = !prop;
    this.propItemView.setNodeActive(!!prop);
    if (!prop) return;
    // A prop for which isAttr() holds is shown without its count.
    void this.propItemView.setPropItemView(prop, { disableEquipControl: true, disableRuneControl: true, disableCountNum: prop.isAttr() });
    markEquipment(this.propItemView, prop);
  }
}

/** Everything that has dropped in this run. Empty cells fill up the last row. */
export class DungeonBagGrid extends BaseComponent {
  content!: Part<Node>;
  bagGridItemPrefab!: Part<RowTemplate>;
  emptyNode!: Part<Node>;

  show(): void {
    const held = cellsOf(DungeonCenterModule.Instance.getDroppedPropMap());
    // Rounds up to whole rows: 7 props make 10 cells, and at() gives undefined for the last 3,
    // which are drawn empty. With no props there are no cells, and emptyNode shows instead.
    const cells = Array.from({ length: Math.ceil(held.length / COLUMNS) * COLUMNS }, (_, i) => held.at(i));
    new ReusedRows(this.content, this.bagGridItemPrefab, DungeonBagGridItemView).fill(cells, (cell, prop) => cell.setData(prop));
    this.emptyNode.active = !held.length;
  }
}

/** Shows the run's bag. The floor is paused while the view is open. */
export class DungeonBagView extends BaseUIComponent {
  grid!: Part<DungeonBagGrid>;

  override onShow(): void {
    GameMapManager.Instance.pauseMapView();
    this.grid.show();
  }

  override onClose(): void {
    // There may be no current floor by the time the view closes, and then there is nothing to
    // resume.
    currentFloor()?.resumeFloor();
  }
}
