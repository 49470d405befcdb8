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

/** 64-bit identifiers, `[jstype = JS_STRING]` in the schema: decimal texts, since a number holds only 53 bits. */
export const INT64_TEXT = 17;
export const UINT64_TEXT = 18;

/** Wire type by scalar index, of messages and of identifiers. */
export const WIRE_TYPES = [-1, 0, 0, 0, 2, 0, 0, 2, 1, 5, 0, 5, 5, 0, 1, 1, 2, 0, 0];

export const VARINT = 0;
export const FIXED64 = 1;
export const DELIMITED = 2;
export const FIXED32 = 5;

export interface Field {
  readonly name: string;
  readonly number: number;
  /** A scalar's index or `MESSAGE`; of a map that of its values. */
  readonly type: number;
  /** The message type that the field holds, if any. */
  readonly message: MessageType | null;
  readonly repeated: boolean;
  /** Whether its elements stand in one run. */
  readonly packed: boolean;
  /** The scalar index of a map's keys; 0 if the field is no map. */
  readonly mapKey: number;
  /** What stands before the value on the wire: number and wire type. */
  readonly tag: number;
  /** Whether a value below 128 is written as that one byte. */
  readonly isInteger: boolean;
  /** Of a list or map its own bit within the message, else 0. */
  readonly bit: number;
  /** What an unset field reads as; lists and maps are made for each message. */
  readonly initial: unknown;
}

export interface MessageType {
  readonly name: string;
  readonly Class: MessageClass;
  /** Makes an instance without its lists and maps. */
  readonly Blank: new () => object;
  /** In order of declaration, in which they are written. */
  readonly fields: Field[];
  readonly byTag: (Field | undefined)[];
  /** The lists and maps among the fields. */
  readonly containers: Field[];
  /** The bits of all of them. */
  allBits: number;
  /** Reader and writer of its own, which frequent messages have. */
  read: ((end: number, depth: number) => object) | null;
  write: ((message: Record<string, unknown>, writer: Writer) => void) | null;
}
