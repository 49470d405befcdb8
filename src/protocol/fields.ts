import type { MessageClass } from './message';
import type { Writer } from './writer';

/** Scalar types. Field tables refer to a type by its index here; index 0 is unused. */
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

/** Type index of fields that hold a message. */
export const MESSAGE = 16;

/** Type index of 64-bit identifiers, `[jstype = JS_STRING]` in the schema. They are decimal strings, since a number holds only 53 bits. */
export const INT64_TEXT = 17;
export const UINT64_TEXT = 18;

/** Wire types by type index. */
export const WIRE_TYPES = [-1, 0, 0, 0, 2, 0, 0, 2, 1, 5, 0, 5, 5, 0, 1, 1, 2, 0, 0];

export const VARINT = 0;
export const FIXED64 = 1;
export const DELIMITED = 2;
export const FIXED32 = 5;

export interface Field {
  readonly name: string;
  readonly number: number;
  /** Type index. For a map, the type of its values. */
  readonly type: number;
  /** The type of the inner message; null for scalars. */
  readonly message: MessageType | null;
  readonly repeated: boolean;
  /** Whether a list's numbers are written without tags between them. */
  readonly packed: boolean;
  /** Type index of a map's keys; 0 if the field is no map. */
  readonly mapKey: number;
  /** The field's number and wire type, written before each value. */
  readonly tag: number;
  /** Whether values below 128 take a single byte. */
  readonly isInteger: boolean;
  /** The field's bit in `allBits`; 0 if it is neither list nor map. */
  readonly bit: number;
  /** The default value. Lists and maps have none, since each message gets its own. */
  readonly initial: unknown;
}

export interface MessageType {
  readonly name: string;
  readonly Class: MessageClass;
  /** Constructor that leaves out the empty lists and maps, for the decoder. */
  readonly Blank: new () => object;
  /** The fields, in order of declaration. */
  readonly fields: Field[];
  readonly byTag: (Field | undefined)[];
  /** The fields that are lists or maps. */
  readonly containers: Field[];
  /** The bits of all `containers`, joined. */
  allBits: number;
  /** The generated reader of a frequent message; null for other messages. */
  read: ((end: number, depth: number) => object) | null;
  write: ((message: Record<string, unknown>, writer: Writer) => void) | null;
}
