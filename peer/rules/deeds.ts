import type { pb } from '#protocol/pb';
import type { Period } from '../calendar';
import type { Player } from '../Player';

/** An action of the player that tasks count. `id` is the unit, item or hero that it concerns, or 0. */
export interface Deed {
  type: pb.TASK_TYPE;
  id: number;
  amount: number;
}

/** The columns that all task tables contain. */
export interface TaskRow {
  readonly TaskType: pb.TASK_TYPE;
  readonly TaskParams?: readonly number[];
}

/** A player's counted actions in one period. */
class Deeds {
  /** Counted amounts, by action type and then by id. */
  readonly amounts = new Map<number, Map<number, number>>();

  add({ type, id, amount }: Deed): void {
    const byId = this.amounts.get(type) ?? new Map<number, number>();
    this.amounts.set(type, byId.set(id, (byId.get(id) ?? 0) + amount));
  }
  /** Returns the progress of a task. Without parameters, a task counts all ids. */
  sum({ TaskType, TaskParams = [] }: TaskRow): number {
    let sum = 0;
    for (const [id, amount] of this.amounts.get(TaskType) ?? []) if (!TaskParams.length || TaskParams.includes(id)) sum += amount;
    return sum;
  }
}

const periods: readonly Period[] = ['day', 'week', 'month', 'ever'];
const deedsOf = (player: Player, period: Period): Deeds => player.part(Deeds, period, period);

/** Counts an action for all periods, and calls the listeners. */
export function countDeed(player: Player, deed: Deed): void {
  if (deed.amount <= 0) return;
  for (const period of periods) deedsOf(player, period).add(deed);
  for (const listener of player.server.peer.handlers.deedListeners) listener(deed, player);
}

/** Returns a task's progress in a period, or since its count was `since`. Tasks about the player's state ignore `since`. */
export function progressOf(player: Player, task: TaskRow, since: Period | number): number {
  const measure = player.server.peer.handlers.measures.get(task.TaskType);
  if (measure) return measure(player, task.TaskParams ?? []);
  return typeof since === 'number' ? deedsOf(player, 'ever').sum(task) - since : deedsOf(player, since).sum(task);
}
