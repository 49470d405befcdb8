import type { Listener } from '#engine/emitter';

/**
 * Argument types of the bus events. The file that emits an event declares its arguments, which the compiler then checks:
 *
 *     declare module '#framework/bus/Events' {
 *       interface Events { [EventEnum.UI_OPEN]: [form: ViewForm] }
 *     }
 */
// biome-ignore lint/suspicious/noEmptyInterface: every emitter adds its entry
export interface Events {}

/** The arguments of an event. Events without a declaration accept any. */
export type ArgsOf<T extends number> = [T] extends [keyof Events]
  ? Events[T]
  : [a?: unknown, b?: unknown, c?: unknown, d?: unknown, e?: unknown];
export type ListenerTo<T extends number> = Listener & ([T] extends [keyof Events] ? (...args: Events[T]) => void : unknown);
