import type { MessageClass } from './message';
import type { Writer } from './writer';

/** The scalar types by the index that field tables use for them; 0 is no type. */
export const SCALARS = [
  '',
  'int32',
  'uint32',
  'bool',
  'string',
  'int64',
  'uint64',
  'bytes',
  'double',
  'float',
  'sint32',
  'fixed32',
  'sfixed32',
  'sint64',
  'fixed64',
  'sfixed64',
] as const;

/** The type of a field that holds a message. */
export const MESSAGE = 16;

/** The type of 64-bit identifiers, `[jstype = JS_STRING]` in the schema. They are decimal texts, since a number holds only 53 bits. */
export const INT64_TEXT = 17;
export const UINT64_TEXT = 18;

/** The wire type for each scalar index, then for messages and identifiers. */
export const WIRE_TYPES = [-1, 0, 0, 0, 2, 0, 0, 2, 1, 5, 0, 5, 5, 0, 1, 1, 2, 0, 0];

export const VARINT = 0;
export const FIXED64 = 1;
export const DELIMITED = 2;
export const FIXED32 = 5;

export interface Field {
  readonly name: string;
  readonly number: number;
  /** A scalar's index or `MESSAGE`; for a map, that of its values. */
  readonly type: number;
  /** The message type that the field holds, if any. */
  readonly message: MessageType | null;
  readonly repeated: boolean;
  /** Whether the elements of a list stand in one run. */
  readonly packed: boolean;
  /** The scalar index of a map's keys; 0 if the field is no map. */
  readonly mapKey: number;
  /** The field's number and wire type, as they stand before its value. */
  readonly tag: number;
  /** Whether a value below 128 is written as that one byte. */
  readonly isInteger: boolean;
  /** The bit of a list or map within the message's `allBits`; 0 for other fields. */
  readonly bit: number;
  /** What the field reads as when it is unset. Lists and maps are made for each message. */
  readonly initial: unknown;
}

export interface MessageType {
  readonly name: string;
  readonly Class: MessageClass;
  /** Makes an instance without its lists and maps. */
  readonly Blank: new () => object;
  /** The fields in the order in which they are declared and written. */
  readonly fields: Field[];
  readonly byTag: (Field | undefined)[];
  /** The lists and maps among the fields. */
  readonly containers: Field[];
  /** The bits of all lists and maps. */
  allBits: number;
  /** The reader that was generated for a frequent message; null for the others. */
  read: ((end: number, depth: number) => object) | null;
  write: ((message: Record<string, unknown>, writer: Writer) => void) | null;
}
