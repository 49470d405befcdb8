/*
 * Turns the fields of a part into JSON text and back. Values that JSON can't express are replaced
 * by records whose `$` names their kind and whose `of` holds their content; reading finds these
 * records and builds the values again. What neither form covers is refused on writing, rather than
 * lost.
 */
import type { KnownMessageClass } from '#protocol/message';
import { gameProtocol } from '#protocol/pb';

/** Converts a part's fields to JSON. Maps, sets, Infinity and messages are supported. */
export function writeFields(part: object, name: string): string {
  return JSON.stringify(packFields(part, name));
}
export function readFields(text: string): object {
  // The reviver gets inner values before outer ones, so `of` is already restored when its record
  // is unpacked: a map of sets receives real sets.
  return JSON.parse(text, (_, value: unknown) => (isTagged(value) ? unpack(value) : value)) as object;
}

type Tagged =
  | { $: 'Map'; of: [unknown, unknown][] }
  | { $: 'Set'; of: unknown[] }
  | { $: 'Number' | 'BigInt'; of: string }
  | { $: 'Message'; type: string; of: object };

const isTagged = (value: unknown): value is Tagged => typeof value === 'object' && value !== null && '$' in value;

function packFields(record: object, path: string): object {
  return Object.fromEntries(Object.entries(record).map(([key, value]) => [key, pack(value, `${path}.${key}`)]));
}

function pack(value: unknown, path: string): unknown {
  if (typeof value === 'number' && !Number.isFinite(value)) return { $: 'Number', of: String(value) };
  if (typeof value === 'bigint') return { $: 'BigInt', of: String(value) };
  // Functions aren't returned here, so that they reach the error below; JSON would drop them
  // silently.
  if (value === null || (typeof value !== 'object' && typeof value !== 'function')) return value;
  if (Array.isArray(value)) return value.map(element => pack(element, path));
  if (value instanceof Map || value instanceof Set) return { $: value.constructor.name, of: pack([...value], path) };
  const type = value.constructor;
  if (type === Object) return packFields(value, path);
  if ('typeName' in type) return { $: 'Message', type: type.typeName, of: packFields(value, path) };
  throw new Error(`${path} holds a ${type.name}, which can't be saved: parts hold records, lists, maps, sets and messages only`);
}

function unpack(value: Tagged): unknown {
  switch (value.$) {
    case 'Map':
      return new Map(value.of);
    case 'Set':
      return new Set(value.of);
    case 'Number':
      return Number(value.of);
    case 'BigInt':
      return BigInt(value.of);
    case 'Message':
      return new (gameProtocol.members[value.type] as KnownMessageClass<object>)(value.of);
  }
}
