import { pb } from '#protocol/pb';
import type { Row } from '../table';
import { maps } from '../world';

/** Shorthands for the tasks of story and boards. */

export type Deed = keyof typeof pb.TASK_TYPE extends `TASK_TYPE_${infer Name}` ? Name : never;
export type Loots = NonNullable<Row<'MainTask'>['Loot']>;

/** A task's target columns: the kind and number of deeds, and the ids in `about` that they are limited to. */
export const asks = (deed: Deed, TargetValue = 1, ...about: readonly { id: number }[]) => ({
  TaskType: pb.TASK_TYPE[`TASK_TYPE_${deed}`],
  TaskParams: about.map(({ id }) => id),
  TargetValue,
});

/** The columns of a task's place. `point` is a building, or a story task whose goal the map marks. */
export const at = (PlaceID: number, point: { id: number }, map: { id: number } = maps.homeland) => ({
  MapID: map.id,
  PlaceID,
  AreaPointID: point.id,
});
export const inVillage = (building: { id: number }) => at(8, building);

export interface Goal {
  readonly id: number;
  /** The task's text. `{0}` is the target number. */
  readonly text: string;
}
