import { pb } from '#protocol/pb';
import { items } from '../items/items';
import type { Row } from '../table';
import { maps } from '../world';

/** What the tasks of story and boards are written with. */

export type Deed = keyof typeof pb.TASK_TYPE extends `TASK_TYPE_${infer Name}` ? Name : never;
export type Loots = NonNullable<Row<'MainTask'>['Loot']>;

/** The columns that say what a task asks for: so many deeds, about one of `about` if any are named. */
export const asks = (deed: Deed, TargetValue = 1, ...about: readonly { id: number }[]) => ({
  TaskType: pb.TASK_TYPE[`TASK_TYPE_${deed}`],
  TaskParams: about.map(({ id }) => id),
  TargetValue,
});

/** The columns that say where a task is done. `point` is a building, or a story task whose goal the map marks. */
export const at = (PlaceID: number, point: { id: number }, map: { id: number } = maps.homeland) => ({
  MapID: map.id,
  PlaceID,
  AreaPointID: point.id,
});
export const inVillage = (building: { id: number }) => at(8, building);

export const item = (PropID: number, Value = 1) => ({ PropType: items.find(({ id }) => id === PropID)?.type, PropID, Value });

export interface Goal {
  readonly id: number;
  /** `{0}` is the number asked for. */
  readonly text: string;
}
