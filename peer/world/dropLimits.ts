import type { Plain } from '#protocol/message';
import { pb } from '#protocol/pb';
import { midnight } from '../calendar';
import type { Player } from '../Player';
import type { Counter } from '../rules/Counter';

const { PROP_ID } = pb;
/** Daily limits for drops on the world maps, by item id. */
const limits = new Map<number, number>([
  [PROP_ID.PROP_ID_GEM, 300],
  [PROP_ID.PROP_ID_RED_MINE, 3000],
]);
const DEFAULT_LIMIT = 10_000_000;

const droppedToday = (player: Player, propID: number): Counter => player.counter(`world drop ${propID}`, 'day');

/** Counts drops towards the daily limit. Returns the number that can still be given. */
export function takeDrops(player: Player, propID: number, count: number): number {
  const counter = droppedToday(player, propID);
  const allowed = Math.min(count, counter.left(limits.get(propID) ?? DEFAULT_LIMIT));
  counter.value += allowed;
  return allowed;
}

export const dropLimitsOf = (player: Player): Plain<pb.WorldSoftCtrlInfo> => ({
  Switch: 1,
  NextRefreshTime: midnight(player.now, 1),
  PropIDInfos: [...limits].map(([PropID, limit]) => ({ PropID, RemainNum: droppedToday(player, PropID).left(limit) })),
  DefaultLimit: DEFAULT_LIMIT,
  OffPropIDs: [PROP_ID.PROP_ID_EXP],
});
