import { findService } from '#framework/services';
import type { pb } from '#protocol/pb';

/** The time and the map of the request, for each late reply and for the rewards, heroes and other objects in it. */
const origins = new WeakMap<object, { readonly time: number; readonly map: unknown }>();

/** A reply's rewards. The field is called `Rewards` or `Reward`. */
export function rewardsOf(reply: { Rewards?: unknown; Reward?: unknown }): readonly pb.Reward[] {
  return [reply.Rewards, reply.Reward].find(Array.isArray) ?? [];
}

export function markLate(reply: object, map: unknown, time = Date.now()): void {
  for (const part of [reply, ...Object.values(reply)]) if (part instanceof Object) origins.set(part, { time, map });
}

/** True for a late reply or a part of it. The player could act again before it arrived, and may be anywhere. */
export const isLate = (answer: object): boolean => origins.has(answer);

/** True for a late reply to a request from before `time`. Data received since then may be newer. */
export const isLateSince = (answer: object, time: number): boolean => (origins.get(answer)?.time ?? Infinity) <= time;

/** True for a late reply if the player has moved to another map. The reply must not lead the player away from there. */
export const findsPlayerElsewhere = (answer: object): boolean =>
  isLate(answer) && origins.get(answer)?.map !== findService('GameMapManager')?.CurMapManager;
