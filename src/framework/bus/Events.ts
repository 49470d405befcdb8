import type { Listener } from '#engine/emitter';

/**
 * What each event of the bus carries. The file that emits one enters it, and emitters and listeners are then held to it:
 *
 *     declare module '#framework/bus/Events' {
 *       interface Events { [EventEnum.UI_OPEN]: [form: ViewForm] }
 *     }
 */
// biome-ignore lint/suspicious/noEmptyInterface: every emitter adds its entry
export interface Events {}

/** The arguments of an event. One that nobody has entered takes anything. */
export type ArgsOf<T extends number> = [T] extends [keyof Events]
  ? Events[T]
  : [a?: unknown, b?: unknown, c?: unknown, d?: unknown, e?: unknown];
export type ListenerTo<T extends number> = Listener & ([T] extends [keyof Events] ? (...args: Events[T]) => void : unknown);
