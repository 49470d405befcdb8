import { DELIMITED, FIXED32, FIXED64, type Field, INT64_TEXT, MESSAGE, type MessageType, UINT64_TEXT, VARINT, WIRE_TYPES } from './fields';
import { ProtocolError, type ProtocolFault } from './message';

type Values = Record<string, unknown>;

const TWO_32 = 4294967296;
const MAX_DEPTH = 64;
const NOTHING = new Uint8Array(0);

// The source and the read position. Decoding is synchronous and calls no outside code, so all messages share them. Reading past the end
// yields `undefined`, and the message is then refused as truncated.
let bytes: Uint8Array = NOTHING;
let at = 0;
const float = new DataView(new ArrayBuffer(8));

/** Whether byte fields are views into the source instead of copies. */
let inPlace = false;

export function decodeMessage(type: MessageType, source: Uint8Array, isInPlace: boolean): object {
  bytes = source;
  at = 0;
  inPlace = isInPlace;
  try {
    return readMessage(type, source.length, 0);
  } catch (error) {
    throw error instanceof Fault ? new ProtocolError(error.fault, type.name) : error;
  } finally {
    bytes = NOTHING;
  }
}

class Fault {
  readonly fault: ProtocolFault;

  constructor(fault: ProtocolFault) {
    this.fault = fault;
  }
}

function readMessage(type: MessageType, end: number, depth: number): Values {
  if (depth > MAX_DEPTH) throw new Fault('too deep');
  if (type.read !== null) return type.read(end, depth) as Values;
  const message = new type.Blank() as Values;
  const { byTag } = type;
  /** Bits of the lists and maps read so far. */
  let found = 0;
  // Fast path for tags and numbers of one byte. All else is read through the shared position `at`.
  const source = bytes;
  let pos = at;
  while (pos < end) {
    let tag = source[pos++]!;
    if (tag > 127) {
      at = pos - 1;
      tag = uint32();
      pos = at;
    }
    const field = byTag[tag];
    if (field?.isInteger && source[pos]! < 128) {
      message[field.name] = source[pos++];
      continue;
    }
    at = pos;
    if (field === undefined) skip(tag, end, depth);
    else if (field.bit === 0)
      message[field.name] = field.message === null ? readScalar(field.type, end) : readInner(field, message[field.name], end, depth);
    else {
      readContainer(field, message, (found & field.bit) !== 0, end, depth);
      found |= field.bit;
    }
    pos = at;
  }
  at = pos;
  if (pos !== end) throw new Fault('truncated');
  if (found !== type.allBits) addContainers(type, message, found);
  return message;
}

/**
 * Functions that the generated readers of frequent messages call. Generated readers have one line for each field, which JavaScript engines
 * optimise better.
 */
export const parts = {
  more(end: number): boolean {
    if (at > end) throw new Fault('truncated');
    return at < end;
  },
  tag: uint32,
  int32: (): number => uint32() | 0,
  int64: (): number => varint64(true),
  bool: (): boolean => varint64(false) !== 0,
  value: readValue,
  inner: readInner,
  /** Reads more elements of a list and appends them to `list`, which is null before the first elements. */
  elements(field: Field, list: unknown[] | null, end: number, depth: number): unknown[] {
    const more = field.packed ? readPacked(field, dataEnd(end)) : readElements(field, end, depth);
    if (list === null) return more;
    for (const element of more) list.push(element);
    return list;
  },
  skip,
};

/** Reads elements of a list or one entry of a map. The elements and entries of a field may be scattered over the message. */
function readContainer(field: Field, message: Values, hasContainer: boolean, end: number, depth: number): void {
  if (field.mapKey !== 0) {
    if (!hasContainer) message[field.name] = Object.create(null);
    readEntry(field, message[field.name] as Values, dataEnd(end), depth + 1);
    return;
  }
  const list = field.packed ? readPacked(field, dataEnd(end)) : readElements(field, end, depth);
  if (!hasContainer) message[field.name] = list;
  else for (const element of list) (message[field.name] as unknown[]).push(element);
}

function readValue(field: Field, end: number, depth: number): unknown {
  return field.message === null ? readScalar(field.type, end) : readMessage(field.message, dataEnd(end), depth + 1);
}

/** Reads an inner message. If the field occurs more than once, the message is merged into `former`. */
function readInner(field: Field, former: unknown, end: number, depth: number): Values {
  const piece = readMessage(field.message!, dataEnd(end), depth + 1);
  return former === null ? piece : merge(field.message!, former as Values, piece);
}

function merge(type: MessageType, whole: Values, piece: Values): Values {
  for (const { name, repeated, mapKey, message } of type.fields) {
    if (!Object.hasOwn(piece, name)) continue;
    if (repeated) for (const element of piece[name] as unknown[]) (whole[name] as unknown[]).push(element);
    else if (mapKey !== 0) Object.assign(whole[name] as Values, piece[name]);
    else whole[name] = message && whole[name] ? merge(message, whole[name] as Values, piece[name] as Values) : piece[name];
  }
  return whole;
}

/** Reads consecutive elements of a list. The first element's tag has already been read. */
function readElements(field: Field, end: number, depth: number): unknown[] {
  const count = countElements(field.tag, end);
  if (count === 1) return [readValue(field, end, depth)];
  const list = new Array<unknown>(count);
  list[0] = readValue(field, end, depth);
  for (let i = 1; i < count; i++) {
    uint32();
    list[i] = readValue(field, end, depth);
  }
  return list;
}

/** Counts consecutive elements, so that the list is allocated at its final size. */
function countElements(tag: number, end: number): number {
  if ((tag & 7) !== DELIMITED) return 1;
  const start = at;
  let count = 0;
  do {
    at = dataEnd(end);
    count++;
  } while (at < end && uint32() === tag);
  at = start;
  return count;
}

/** Reads a packed list: numbers without tags between them. */
function readPacked(field: Field, end: number): unknown[] {
  const list = new Array<unknown>(countNumbers(field.type, end));
  for (let i = 0; i < list.length; i++) list[i] = readScalar(field.type, end);
  if (at !== end) throw new Fault('truncated');
  return list;
}

function countNumbers(type: number, end: number): number {
  if (WIRE_TYPES[type] !== VARINT) return Math.ceil((end - at) / (WIRE_TYPES[type] === FIXED32 ? 4 : 8));
  let count = 0;
  for (let i = at; i < end; i++) if (bytes[i]! < 128) count++;
  return count;
}

/** Adds empty lists and maps for those that the source didn't contain. */
function addContainers(type: MessageType, message: Values, found: number): void {
  const { containers } = type;
  for (let i = 0; i < containers.length; i++) {
    const field = containers[i]!;
    if ((found & field.bit) === 0) message[field.name] = field.mapKey === 0 ? [] : Object.create(null);
  }
}

function readEntry(field: Field, map: Values, end: number, depth: number): void {
  let key: unknown = field.mapKey === 4 ? '' : 0;
  let value: unknown;
  while (at < end) {
    const tag = uint32();
    if (tag === ((1 << 3) | WIRE_TYPES[field.mapKey]!)) key = readScalar(field.mapKey, end);
    else if (tag === ((2 << 3) | WIRE_TYPES[field.type]!)) {
      value = field.type === MESSAGE ? readMessage(field.message!, dataEnd(end), depth + 1) : readScalar(field.type, end);
    } else skip(tag, end, depth);
  }
  if (at !== end) throw new Fault('truncated');
  map[String(key)] = value ?? (field.message ? new field.message.Class() : field.initial);
}

function readScalar(type: number, end: number): unknown {
  switch (type) {
    case 1:
      return uint32() | 0;
    case 2:
      return uint32();
    case 3:
      return varint64(false) !== 0;
    case 4:
      return string(dataEnd(end));
    case 5:
      return varint64(true);
    case 6:
      return varint64(false);
    case 7: {
      const last = dataEnd(end);
      const value = inPlace ? bytes.subarray(at, last) : bytes.slice(at, last);
      at = last;
      return value;
    }
    case 8:
      float.setUint32(0, fixed32(), true);
      float.setUint32(4, fixed32(), true);
      return float.getFloat64(0, true);
    case 9:
      float.setUint32(0, fixed32(), true);
      return float.getFloat32(0, true);
    case 10: {
      const value = uint32();
      return (value >>> 1) ^ -(value & 1);
    }
    case 11:
      return fixed32();
    case 12:
      return fixed32() | 0;
    case 13:
      return zigzag64();
    case 14:
      return fixed32() + fixed32() * TWO_32;
    case INT64_TEXT:
      return text64(true);
    case UINT64_TEXT:
      return text64(false);
    default:
      return fixed32() + (fixed32() | 0) * TWO_32;
  }
}

/** Reads a length, and returns the position where the data of that length ends. */
function dataEnd(end: number): number {
  const length = uint32();
  if (length > end - at) throw new Fault('truncated');
  return at + length;
}

function skip(tag: number, end: number, depth: number): void {
  if (tag >>> 3 === 0) throw new Fault('malformed');
  switch (tag & 7) {
    case VARINT:
      varint64(false);
      break;
    case FIXED64:
      at += 8;
      break;
    case DELIMITED:
      at = dataEnd(end);
      break;
    case 3:
      skipGroup(tag, end, depth + 1);
      break;
    case FIXED32:
      at += 4;
      break;
    default:
      throw new Fault('malformed');
  }
}

function skipGroup(start: number, end: number, depth: number): void {
  if (depth > MAX_DEPTH) throw new Fault('too deep');
  while (at < end) {
    const tag = uint32();
    if (tag === start + 1) return;
    skip(tag, end, depth);
  }
  throw new Fault('truncated');
}

function uint32(): number {
  let byte = bytes[at++]!;
  if (byte < 128) return byte;
  let value = byte & 127;
  byte = bytes[at++]!;
  value |= (byte & 127) << 7;
  if (byte < 128) return value;
  byte = bytes[at++]!;
  value |= (byte & 127) << 14;
  if (byte < 128) return value;
  byte = bytes[at++]!;
  value |= (byte & 127) << 21;
  if (byte < 128) return value;
  byte = bytes[at++]!;
  value |= byte << 28;
  // The remaining bytes of a negative number hold its upper 32 bits, which are dropped.
  for (let i = 0; !(byte < 128); i++) {
    if (i === 5) throw overlong();
    byte = bytes[at++]!;
  }
  return value >>> 0;
}

/** The upper half of the last 64-bit number read. `varintHalves` returns the lower half. */
let high = 0;

function varintHalves(): number {
  high = 0;
  let byte = bytes[at++]!;
  let low = byte & 127;
  if (byte < 128) return low;
  byte = bytes[at++]!;
  low |= (byte & 127) << 7;
  if (byte < 128) return low;
  byte = bytes[at++]!;
  low |= (byte & 127) << 14;
  if (byte < 128) return low;
  byte = bytes[at++]!;
  low |= (byte & 127) << 21;
  if (byte < 128) return low;
  byte = bytes[at++]!;
  low = (low | (byte << 28)) >>> 0;
  high = (byte & 127) >>> 4;
  for (let shift = 3; !(byte < 128); shift += 7) {
    if (shift > 31) throw overlong();
    byte = bytes[at++]!;
    high |= (byte & 127) << shift;
  }
  return low;
}

function varint64(signed: boolean): number {
  const low = varintHalves();
  return high === 0 ? low : low + (signed ? high | 0 : high >>> 0) * TWO_32;
}

function text64(signed: boolean): string {
  const low = varintHalves();
  return String(high === 0 ? low : (BigInt(signed ? high | 0 : high >>> 0) << 32n) + BigInt(low));
}

function zigzag64(): number {
  const low = varintHalves();
  const magnitude = (((low >>> 1) | (high << 31)) >>> 0) + (high >>> 1) * TWO_32;
  return low & 1 ? -magnitude - 1 : magnitude;
}

function overlong(): Fault {
  return new Fault(at > bytes.length ? 'truncated' : 'malformed');
}

function fixed32(): number {
  const value = (bytes[at]! | (bytes[at + 1]! << 8) | (bytes[at + 2]! << 16) | (bytes[at + 3]! << 24)) >>> 0;
  at += 4;
  return value;
}

function string(end: number): string {
  let text = '';
  while (at < end) {
    const code = bytes[at]!;
    if (code < 0x80) {
      text += String.fromCharCode(code);
      at++;
      continue;
    }
    // Fast path for three bytes, the size of nearly all Chinese characters.
    const second = bytes[at + 1]! ^ 0x80;
    const third = bytes[at + 2]! ^ 0x80;
    if (code > 0xe0 && code < 0xf0 && code !== 0xed && second < 0x40 && third < 0x40 && at + 3 <= end) {
      text += String.fromCharCode(((code & 15) << 12) | (second << 6) | third);
      at += 3;
    } else text += String.fromCodePoint(codePoint(end));
  }
  return text;
}

/** Reads one character of UTF-8. Invalid bytes become the replacement character. */
function codePoint(end: number): number {
  const first = bytes[at++]!;
  if (first < 0xc2 || first > 0xf4) return 0xfffd;
  const more = first >= 0xf0 ? 3 : first >= 0xe0 ? 2 : 1;
  let code = first & (0x3f >> more);
  for (let i = 0; i < more; i++) {
    const byte = at < end ? bytes[at]! : 0;
    if ((byte & 0xc0) !== 0x80) return 0xfffd;
    code = (code << 6) | (byte & 0x3f);
    at++;
  }
  const smallest = more === 1 ? 0x80 : more === 2 ? 0x800 : 0x10000;
  return code < smallest || code > 0x10ffff || (code >= 0xd800 && code < 0xe000) ? 0xfffd : code;
}
