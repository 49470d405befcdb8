/**
 * What the game's code takes for global. The build binds the bare names, in libraries too, to what is exported here: nothing is written
 * to the host's own global object, which some hosts don't allow.
 */
import { host, names } from './host';
import { RecordedPath } from './paths';
import { Address, Utf8Decoder, Utf8Encoder } from './texts';

const began = Date.now();
let last = 0;
let setBack = 0;
/** Milliseconds; it doesn't follow a player who sets the clock back. The host's own counts in units that differ between devices. */
const clock = {
  now(): number {
    const now = Date.now() - began;
    if (now < last) setBack += last - now;
    last = now;
    return now + setBack;
  },
};
const device = { userAgent: '' };

// Browsers refuse these functions as methods of any object but the window, so they are called bare.
const { setTimeout: wait, clearTimeout: stopWaiting, setInterval: repeat, clearInterval: stopRepeating } = names;
const { requestAnimationFrame: onFrame, cancelAnimationFrame: offFrame } = names;
const timers = {
  setTimeout: (callback: () => void, delay?: number) => wait(callback, delay),
  clearTimeout: (handle?: number) => stopWaiting(handle),
  setInterval: (callback: () => void, delay?: number) => repeat(callback, delay),
  clearInterval: (handle?: number) => stopRepeating(handle),
};
const own = { ...timers, performance: clock, navigator: device, ...(names.wx ? { wx: host } : { tt: host }) };
/** Can be written to, also where the host's own can't. What scripts of others have put into that is found here too. */
const world: typeof timers = Object.create(names.global, Object.getOwnPropertyDescriptors(own));

type Timer = keyof typeof timers;
const through =
  <T extends Timer>(name: T) =>
  (...args: Parameters<(typeof timers)[T]>) =>
    (world[name] as (...args: unknown[]) => number | void)(...args);
const [beginTimeout, endTimeout, beginInterval, endInterval] = (
  ['setTimeout', 'clearTimeout', 'setInterval', 'clearInterval'] as const
).map(through);

/** Not every host tells the time with its frames, nor in the same units. */
const askForFrame = (callback: (now: number) => void): number => onFrame(() => callback(clock.now()));
const dropFrame = (request: number): void => offFrame(request);
const soon = (task: () => void): void => void Promise.resolve().then(task);

class Aborter {
  readonly signal = { aborted: false, onabort: null as (() => void) | null };

  abort(): void {
    if (this.signal.aborted) return;
    this.signal.aborted = true;
    this.signal.onabort?.();
  }
}
/** The synthesizer's library opens an output of its own, which nobody uses. */
class Silence {}

// No name of this file's own may be one of the host's: what the build puts before it would mean that.
export {
  Aborter as AbortController,
  Address as URL,
  askForFrame as requestAnimationFrame,
  beginInterval as setInterval,
  beginTimeout as setTimeout,
  clock as performance,
  device as navigator,
  dropFrame as cancelAnimationFrame,
  endInterval as clearInterval,
  endTimeout as clearTimeout,
  RecordedPath as Path2D,
  Silence as AudioContext,
  soon as queueMicrotask,
  Utf8Decoder as TextDecoder,
  Utf8Encoder as TextEncoder,
  world as globalThis,
};
