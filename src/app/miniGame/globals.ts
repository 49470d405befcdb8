/**
 * Replacements for global objects and functions. The build makes the game and its libraries use these exports, since some hosts don't allow
 * changes to their own global object.
 */
import { host, names } from './host';
import { RecordedPath } from './paths';
import { Address, Utf8Decoder, Utf8Encoder } from './texts';

const startTime = Date.now();
let last = 0;
let correction = 0;
/**
 * A clock in milliseconds that never goes back, even if the player sets back the device's clock. The host's own clock has different units
 * on different devices.
 */
const clock = {
  now(): number {
    const now = Date.now() - startTime;
    if (now < last) correction += last - now;
    last = now;
    return now + correction;
  },
};
const device = { userAgent: '' };

// Browsers throw if these functions are called as methods of any object but the window, so they are called directly.
const { setTimeout: wait, clearTimeout: stopWaiting, setInterval: repeat, clearInterval: stopRepeating } = names;
const { requestAnimationFrame: onFrame, cancelAnimationFrame: offFrame } = names;
const timers = {
  setTimeout: (callback: () => void, delay?: number) => wait(callback, delay),
  clearTimeout: (handle?: number) => stopWaiting(handle),
  setInterval: (callback: () => void, delay?: number) => repeat(callback, delay),
  clearInterval: (handle?: number) => stopRepeating(handle),
};
const own = { ...timers, performance: clock, navigator: device, ...(names.wx ? { wx: host } : { tt: host }) };
/** The global object for the game. It is writable even if the host's isn't, and inherits everything from the host's. */
const globalObject: typeof timers = Object.create(names.global, Object.getOwnPropertyDescriptors(own));

type Timer = keyof typeof timers;
const callGlobal =
  <T extends Timer>(name: T) =>
  (...args: Parameters<(typeof timers)[T]>) =>
    (globalObject[name] as (...args: unknown[]) => number | void)(...args);
const [beginTimeout, endTimeout, beginInterval, endInterval] = (
  ['setTimeout', 'clearTimeout', 'setInterval', 'clearInterval'] as const
).map(callGlobal);

/** Calls back in the next frame. Passes the time of `clock`, since some hosts pass none, or use other units. */
const askForFrame = (callback: (now: number) => void): number => onFrame(() => callback(clock.now()));
const dropFrame = (request: number): void => offFrame(request);
const runSoon = (task: () => void): void => void Promise.resolve().then(task);

class Aborter {
  readonly signal = { aborted: false, onabort: null as (() => void) | null };

  abort(): void {
    if (this.signal.aborted) return;
    this.signal.aborted = true;
    this.signal.onabort?.();
  }
}
/** Replaces `AudioContext`, since the synthesizer's library creates one without using it. */
class Silence {}

// Exports under other names, since nothing in this file may be declared with the name of a host's global: the build declares those first.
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
  globalObject as globalThis,
  RecordedPath as Path2D,
  runSoon as queueMicrotask,
  Silence as AudioContext,
  Utf8Decoder as TextDecoder,
  Utf8Encoder as TextEncoder,
};
