import { woodForBuilding } from '#content/formulas';
import { item, wood } from '#content/items/loots';
import type { Terms, Zone } from '../plan/plan';

export const lantern = item(102, 1);

/** The terms of a unit that costs wood, and can be opened once the task is claimed. */
export const after = (task: { id: number }, price = woodForBuilding): Terms => ({ MainTaskID: task.id, Cost: [wood(price)] });

/** The cell of an area: a square of 20 tiles, so large that the screen never shows an area that isn't loaded. Roads meet on the borders. */
export const cell = (column: number, row: number, columns = 1): Zone['cell'] => ({
  at: [Math.round(column * 20), Math.round(row * 20)],
  size: [columns * 20, 20],
});
