import type { MessageClass } from '#protocol/message';
import type { Pause } from '../util/pauses';

/** The number of bytes that decode well within a frame on a slow device. */
const partSize = 16 * 1024;

/** Decodes a long message a run of fields at a time. Messages that follow each other are one message, so it may be cut between any two. */
export async function decodeInParts<T extends object>(type: MessageClass<T>, bytes: Uint8Array, pause: Pause): Promise<T> {
  let end = partEnd(bytes, 0);
  const whole = type.decode(bytes.subarray(0, end));
  while (end < bytes.length) {
    await pause();
    const begin = end;
    end = partEnd(bytes, begin);
    join(whole, type.decode(bytes.subarray(begin, end)));
  }
  return whole;
}

/** Joins two parts: lists grow, every other field is replaced. */
function join<T extends object>(whole: T, part: T): void {
  for (const [name, value] of Object.entries(part)) {
    const list = (whole as Record<string, unknown>)[name];
    if (!Array.isArray(value)) (whole as Record<string, unknown>)[name] = value;
    else if (Array.isArray(list)) for (const item of value) list.push(item);
  }
}

/** Where the first field after `partSize` bytes begins. From the first field on that is no row or text, all the rest is one part. */
function partEnd(bytes: Uint8Array, begin: number): number {
  let at = begin;
  while (at - begin < partSize) {
    const isRun = at < bytes.length && (bytes[at]! & 0x87) === 2;
    if (!isRun) return bytes.length;
    let length = 0;
    let factor = 1;
    let byte: number;
    do {
      byte = bytes[++at] ?? 0;
      length += (byte & 127) * factor;
      factor *= 128;
    } while (byte > 127);
    at += 1 + length;
  }
  return Math.min(at, bytes.length);
}
