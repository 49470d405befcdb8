/*
 * Pairs the bus events for a delivered purchase and a new day, one pair for each kind of event,
 * and declares what they carry. A pack module gets one pair through its rules and emits both
 * events from it, while the pack page listens to `paid`.
 */
import { EventEnum } from '#framework/lists/EventEnum';
import type { pb } from '#protocol/pb';

declare module '#framework/bus/Events' {
  // Merges with the bus's own interface. The activity type is the only argument, and pages compare
  // it with their own to ignore other activities' events.
  interface Events {
    [EventEnum.COMMON_ACTIVITY_COLLECTION_PAY_COMPLETE_REFRESH]: [type: pb.ACTIVITY_TYPE];
    [EventEnum.COMMON_ACTIVITY_COLLECTION_CROSS_DAY_REFRESH]: [type: pb.ACTIVITY_TYPE];
    [EventEnum.HAVOC_TMEPLE_PAY_COMPLETE_REFRESH]: [type: pb.ACTIVITY_TYPE];
    [EventEnum.HAVOC_TMEPLE_CROSS_DAY_REFRESH]: [type: pb.ACTIVITY_TYPE];
    [EventEnum.THREE_KINGDOMS_PAY_COMPLETE_REFRESH]: [type: pb.ACTIVITY_TYPE];
    [EventEnum.THREE_KINGDOMS_CROSS_DAY_REFRESH]: [type: pb.ACTIVITY_TYPE];
  }
}

/** The events that announce a delivered purchase or a new day, for festivals and for each mode. */
export const businessEvents = {
  festival: {
    paid: EventEnum.COMMON_ACTIVITY_COLLECTION_PAY_COMPLETE_REFRESH,
    newDay: EventEnum.COMMON_ACTIVITY_COLLECTION_CROSS_DAY_REFRESH,
  },
  havocTemple: { paid: EventEnum.HAVOC_TMEPLE_PAY_COMPLETE_REFRESH, newDay: EventEnum.HAVOC_TMEPLE_CROSS_DAY_REFRESH },
  threeKingdoms: { paid: EventEnum.THREE_KINGDOMS_PAY_COMPLETE_REFRESH, newDay: EventEnum.THREE_KINGDOMS_CROSS_DAY_REFRESH },
} as const;
export type BusinessEvents = (typeof businessEvents)[keyof typeof businessEvents];
