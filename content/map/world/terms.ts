import { woodForBuilding } from '#content/formulas';
import { pb } from '#protocol/pb';
import type { Terms, Zone } from '../plan/plan';

const { PROP_ID } = pb;
const goods = (PropID: number) => (Value: number) => ({ PropType: pb.PROP_TYPE.PROP_TYPE_CONSUME_CURRENCY, PropID, Value });

export const wood = goods(PROP_ID.PROP_ID_WOOD);
export const meat = goods(PROP_ID.PROP_ID_MEAT);
export const redOre = goods(PROP_ID.PROP_ID_RED_MINE);
export const lantern = goods(102)(1);

/** The terms of a unit that costs wood, and can be opened once the task is claimed. */
export const after = (task: { id: number }, price = woodForBuilding): Terms => ({ MainTaskID: task.id, Cost: [wood(price)] });

/** The cell of an area: a square of 20 tiles, so large that the screen never shows an area that isn't loaded. Roads meet on the borders. */
export const cell = (column: number, row: number, columns = 1): Zone['cell'] => ({
  at: [Math.round(column * 20), Math.round(row * 20)],
  size: [columns * 20, 20],
});
