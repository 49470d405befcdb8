import type { Plain } from '#protocol/message';
import { pb } from '#protocol/pb';
import type { Player } from '../Player';
import { ensure, ensureCount } from '../refuse';
import { firstStock } from './firstStock';

const { PROP_ID, PROP_TYPE, TASK_TYPE, ERR_CODE } = pb;

/** Loot or costs in the tables' formats: one entry, a list, or nothing. */
export type Amounts = Plain<pb.Loot> | readonly Plain<pb.Loot>[] | null | undefined;

/** A player's countable items. */
export class Inventory {
  readonly counts: Map<number, number>;
  private lastUpdate = 0;

  constructor(player: Player) {
    this.counts = firstStock(player.isSettled);
  }

  count(id: number): number {
    return this.counts.get(id) ?? 0;
  }
  /** Changes a count without notifying the client or tasks. */
  add(id: number, delta: number): void {
    this.counts.set(id, this.count(id) + delta);
  }
  list(): Plain<pb.PropInfo>[] {
    return [...this.counts].map(([PropID, Count]) => ({ PropID, Count }));
  }
  /** Returns the time (ms) for a record of changes. Clients ignore a record that isn't newer than the last one. */
  stamp(nowMS: number): number {
    return (this.lastUpdate = Math.max(nowMS, this.lastUpdate + 1));
  }
}

/** The tasks that count gathered resources, by item. */
const gatheringTasks = new Map<number, pb.TASK_TYPE>([
  [PROP_ID.PROP_ID_WOOD, TASK_TYPE.TASK_TYPE_GATHER_WOOD_MATERIAL],
  [PROP_ID.PROP_ID_MINE, TASK_TYPE.TASK_TYPE_GATHER_MINE_MATERIAL],
]);

/** Takes the costs, multiplied by `times`. Refuses the request if the player can't pay them all. */
export function pay(player: Player, costs: Amounts, times: number): Plain<pb.Reward> {
  const due = sumAmounts(multiply(costs, times));
  for (const [id, amount] of due) ensure(player.count(id) >= amount, ERR_CODE.ERR_CODE_PROP_NOT_ENOUGH);
  for (const [id, amount] of due) player.part(Inventory).add(id, -amount);
  for (const [id, amount] of due) player.did(TASK_TYPE.TASK_TYPE_CONSUME_PROP, { id, amount });
  return recordChanges(player, due, -1);
}

/** Adds the loot to the player's items, and returns the changes. Loot with a maker, such as equipment, is created by it. */
export function give(player: Player, loots: readonly Plain<pb.Loot>[]): Plain<pb.Reward> {
  const { makers } = player.server.peer.handlers;
  const pieces: Plain<pb.Reward> = {};
  const counted: Plain<pb.Loot>[] = [];
  for (const loot of loots) {
    const type = loot.PropType ?? PROP_TYPE.PROP_TYPE_INIT;
    const make = makers.get(type);
    if (make) counted.push(...(make(loot, pieces, player) ?? []));
    else if (type < PROP_TYPE.PROP_TYPE_ATTRIBUTE_EQUIPMENT) counted.push(loot);
  }
  const gained = sumAmounts(counted);
  for (const [id, amount] of gained) player.part(Inventory).add(id, amount);
  for (const [id, amount] of gained) {
    player.did(TASK_TYPE.TASK_TYPE_GAIN_PROP_COUNT, { id, amount });
    const gathering = gatheringTasks.get(id);
    if (gathering) player.did(gathering, { id, amount });
  }
  // Created last, so that the reply has the counts after all listeners.
  return { ...pieces, ...recordChanges(player, gained, 1) };
}

/** Changes a count for items that are only stored elsewhere or taken back. Tasks don't count this. */
export function changeCount(player: Player, id: number, delta: number): Plain<pb.Reward> {
  ensure(player.count(id) + delta >= 0, ERR_CODE.ERR_CODE_PROP_NOT_ENOUGH);
  player.part(Inventory).add(id, delta);
  return recordChanges(player, new Map([[id, delta]]), 1);
}

/** Removes all points that belong to one run of an activity. The client fetches its stock again when the next run starts. */
export function removePoints(player: Player, id: number): void {
  player.part(Inventory).add(id, -player.count(id));
}

export function multiply(amounts: Amounts, times: number): Plain<pb.Loot>[] {
  ensureCount(times);
  return [amounts ?? []].flat().map(one => {
    const Value = one.Value ?? 0;
    ensure(Value >= 0, ERR_CODE.ERR_CODE_SERVER_BAD_PARAM);
    return { ...one, Value: Value * times };
  });
}

/** Combines amounts of the same item. If a record had two, the client would use only the first. */
function sumAmounts(amounts: readonly Plain<pb.Loot>[]): Map<number, number> {
  const byId = new Map<number, number>();
  for (const { PropID, Value } of amounts) if (PropID && Value) byId.set(PropID, (byId.get(PropID) ?? 0) + Value);
  return byId;
}

/** Returns the new counts in the form of a reply. */
function recordChanges(player: Player, amounts: ReadonlyMap<number, number>, sign: 1 | -1): Plain<pb.Reward> {
  const inventory = player.part(Inventory);
  return {
    PropInfos: [...amounts].map(([PropID, amount]) => ({ PropID, Count: inventory.count(PropID), DeltaCount: sign * amount })),
    UpdateTimeMS: inventory.stamp(player.server.peer.now()),
  };
}
