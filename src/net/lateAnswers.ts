import { findService } from '#framework/services';
import type { pb } from '#protocol/pb';

/** By reply, and by the rewards, heroes and other parts in it: when and on which map it was asked for. */
const asked = new WeakMap<object, { readonly time: number; readonly map: unknown }>();

/** They go by two names. */
export function rewardsOf(reply: { Rewards?: unknown; Reward?: unknown }): readonly pb.Reward[] {
  return [reply.Rewards, reply.Reward].find(Array.isArray) ?? [];
}

export function markLate(reply: object, map: unknown, time = Date.now()): void {
  for (const part of [reply, ...Object.values(reply)]) if (part instanceof Object) asked.set(part, { time, map });
}

/** For a reply, or a part of it: covers had been lifted before it came, so the player may be anywhere by now. */
export const isLate = (answer: object): boolean => asked.has(answer);

/** Late, and what has been heard since that time may be newer. */
export const isLateSince = (answer: object, time: number): boolean => (asked.get(answer)?.time ?? Infinity) <= time;

/** Late, and the player is on another map: the reply must not lead him away from there. */
export const findsPlayerElsewhere = (answer: object): boolean =>
  isLate(answer) && asked.get(answer)?.map !== findService('GameMapManager')?.CurMapManager;
