import { findService } from '#framework/services';
import type { pb } from '#protocol/pb';

/** When and on which map a late reply was asked for, by the reply itself and by the rewards, heroes and other parts in it. */
const asked = new WeakMap<object, { readonly time: number; readonly map: unknown }>();

/** The rewards of a reply, which go by two names. */
export function rewardsOf(reply: { Rewards?: unknown; Reward?: unknown }): readonly pb.Reward[] {
  return [reply.Rewards, reply.Reward].find(Array.isArray) ?? [];
}

export function markLate(reply: object, map: unknown, time = Date.now()): void {
  for (const part of [reply, ...Object.values(reply)]) if (part instanceof Object) asked.set(part, { time, map });
}

/** True for a late reply, or a part of it. The covers had been lifted before it came, so the player may be anywhere by now. */
export const isLate = (answer: object): boolean => asked.has(answer);

/** True for a late reply that was asked for before `time`: what has been heard since may be newer. */
export const isLateSince = (answer: object, time: number): boolean => (asked.get(answer)?.time ?? Infinity) <= time;

/** True for a late reply if the player is on another map, from where it must not lead him away. */
export const findsPlayerElsewhere = (answer: object): boolean =>
  isLate(answer) && asked.get(answer)?.map !== findService('GameMapManager')?.CurMapManager;
