/**
 * The names that the game's code uses as globals. The build binds them to these exports, in libraries, too. Nothing is written to the
 * host's own global object, since some hosts don't allow that.
 */
import { host, names } from './host';
import { RecordedPath } from './paths';
import { Address, Utf8Decoder, Utf8Encoder } from './texts';

const began = Date.now();
let last = 0;
let setBack = 0;
/**
 * A clock in milliseconds that doesn't go back when the player sets the device's clock back. The host's own has different units on
 * different devices.
 */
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
/** The global object. It can be written to even if the host's own can't, and also has what other scripts have put into that. */
const world: typeof timers = Object.create(names.global, Object.getOwnPropertyDescriptors(own));

type Timer = keyof typeof timers;
const through =
  <T extends Timer>(name: T) =>
  (...args: Parameters<(typeof timers)[T]>) =>
    (world[name] as (...args: unknown[]) => number | void)(...args);
const [beginTimeout, endTimeout, beginInterval, endInterval] = (
  ['setTimeout', 'clearTimeout', 'setInterval', 'clearInterval'] as const
).map(through);

/** Calls back in the next frame with the time of `clock`, since not every host gives the time, nor in the same unit. */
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
/** Stands in for `AudioContext`: the synthesizer's library opens one that nobody uses. */
class Silence {}

// No name in this file may be one of the host's, since the build declares those before this code.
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
