import { findService } from '#framework/services';
import type { pb } from '#protocol/pb';

/** By reply, and by the rewards in it: the map on which it was asked for. */
const askedOn = new WeakMap<object, unknown>();

/** They go by two names. */
export function rewardsOf(reply: { Rewards?: unknown; Reward?: unknown }): readonly pb.Reward[] {
  return [reply.Rewards, reply.Reward].find(Array.isArray) ?? [];
}

export function markLate(reply: object, map: unknown): void {
  askedOn.set(reply, map);
  askedOn.set(rewardsOf(reply), map);
}

/** For a reply, or its rewards: covers had been lifted before it came, so the player may be anywhere by now. */
export const isLate = (answer: object): boolean => askedOn.has(answer);

/** Late, and the player is on another map: the reply must not lead him away from there. */
export const findsPlayerElsewhere = (answer: object): boolean =>
  isLate(answer) && askedOn.get(answer) !== findService('GameMapManager')?.CurMapManager;
