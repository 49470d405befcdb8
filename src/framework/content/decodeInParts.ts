import type { MessageClass } from '#protocol/message';
import type { Pause } from '../util/pauses';

/** Bytes decoded in one go. Slow devices manage this within a frame. */
const partSize = 16 * 1024;

/**
 * Decodes a long message in parts, with pauses between them. A message may be cut between any two fields: decoding the parts and joining
 * the results gives the same message.
 */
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

/** Merges a part into the message: lists are appended, other fields replaced. */
function join<T extends object>(whole: T, part: T): void {
  for (const [name, value] of Object.entries(part)) {
    const list = (whole as Record<string, unknown>)[name];
    if (!Array.isArray(value)) (whole as Record<string, unknown>)[name] = value;
    else if (Array.isArray(list)) for (const item of value) list.push(item);
  }
}

/**
 * Returns the end of the next part: the first field boundary after `partSize` bytes. If a field is neither message nor text, the rest of
 * the message is one part.
 */
function partEnd(bytes: Uint8Array, begin: number): number {
  let at = begin;
  while (at - begin < partSize) {
    const isLengthDelimited = at < bytes.length && (bytes[at]! & 0x87) === 2;
    if (!isLengthDelimited) return bytes.length;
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
