import { type Field, INT64_TEXT, MESSAGE, type MessageType, UINT64_TEXT, WIRE_TYPES } from './fields';
import type { Writer } from './writer';

const isOwn = Object.prototype.hasOwnProperty;

type Values = Record<string, unknown>;

/** Writes the fields that were set, in the order of their declaration. */
export function writeMessage(type: MessageType, message: Values, writer: Writer): void {
  if (type.write !== null) {
    type.write(message, writer);
    return;
  }
  const { fields } = type;
  const start = writer.length;
  let next = 0;
  // Fast path for messages whose fields were set in that order: one pass over the object's own properties.
  for (const name in message) {
    const value = message[name];
    if (isEmpty(value)) continue;
    const passed = next;
    while (next < fields.length && fields[next]!.name !== name) next++;
    const field = fields[next++];
    if (field === undefined || (typeof value === 'object' && isAnySet(fields, passed, next - 1, message))) {
      writer.length = start;
      writeInOrder(type, message, writer);
      return;
    }
    writeField(field, value, writer);
  }
}

/** Functions that the generated writers of frequent messages call. */
export const writing = {
  /** Whether the field was set, even to its default value. */
  isSet: (message: object, name: string, value: unknown): boolean => value !== undefined && value !== null && isOwn.call(message, name),
  field: writeField,
};

/**
 * Whether any of the skipped fields is set after all, so that the order is wrong. Checked before a large value is written, which would be
 * written twice.
 */
function isAnySet(fields: readonly Field[], from: number, to: number, message: Values): boolean {
  for (let i = from; i < to; i++) {
    const { name } = fields[i]!;
    if (isOwn.call(message, name) && !isEmpty(message[name])) return true;
  }
  return false;
}

/** Writes a message whose fields were set in another order, or which has properties that are no fields. */
function writeInOrder(type: MessageType, message: Values, writer: Writer): void {
  for (const field of type.fields) {
    const value = isOwn.call(message, field.name) ? message[field.name] : null;
    if (!isEmpty(value)) writeField(field, value, writer);
  }
}

const isEmpty = (value: unknown) => value === undefined || value === null || (Array.isArray(value) && value.length === 0);

function writeField(field: Field, value: unknown, writer: Writer): void {
  if (field.repeated) writeList(field, value as unknown[], writer);
  else if (field.mapKey !== 0) writeMap(field, value as Values, writer);
  else {
    writer.uint32(field.tag);
    writeValue(field, value, writer);
  }
}

function writeList(field: Field, list: readonly unknown[], writer: Writer): void {
  if (field.packed) {
    writer.uint32(field.tag);
    const start = writer.open();
    for (let i = 0; i < list.length; i++) writeScalar(field.type, list[i], writer);
    writer.close(start);
    return;
  }
  for (let i = 0; i < list.length; i++) {
    writer.uint32(field.tag);
    writeValue(field, list[i], writer);
  }
}

function writeMap(field: Field, map: Values, writer: Writer): void {
  for (const key of Object.keys(map)) {
    writer.uint32(field.tag);
    const start = writer.open();
    writer.uint32((1 << 3) | WIRE_TYPES[field.mapKey]!);
    writeScalar(field.mapKey, mapKey(field.mapKey, key), writer);
    writer.uint32((2 << 3) | WIRE_TYPES[field.type]!);
    writeValue(field, map[key], writer);
    writer.close(start);
  }
}

/** Converts a property name back to the map's key type. */
function mapKey(type: number, key: string): unknown {
  return type === 4 ? key : type === 3 ? key === 'true' : Number(key);
}

function writeValue(field: Field, value: unknown, writer: Writer): void {
  if (field.type !== MESSAGE) {
    writeScalar(field.type, value, writer);
    return;
  }
  const start = writer.open();
  writeMessage(field.message!, value as Values, writer);
  writer.close(start);
}

function writeScalar(type: number, value: unknown, writer: Writer): void {
  switch (type) {
    case 1:
      writer.int32(value as number);
      break;
    case 2:
      writer.uint32((value as number) >>> 0);
      break;
    case 3:
      writer.uint32(value ? 1 : 0);
      break;
    case 4:
      writer.string(value as string);
      break;
    case 5:
      writer.int64(value as number);
      break;
    case 6:
      writer.uint64(value as number);
      break;
    case 7:
      writer.run(value as Uint8Array);
      break;
    case 8:
      writer.double(value as number);
      break;
    case 9:
      writer.float(value as number);
      break;
    case 10:
      writer.sint32(value as number);
      break;
    case 11:
    case 12:
      writer.fixed32(value as number);
      break;
    case 13:
      writer.sint64(value as number);
      break;
    case INT64_TEXT:
    case UINT64_TEXT:
      writer.text64(value as string, type === INT64_TEXT);
      break;
    default:
      writer.fixed64(value as number, type !== 14);
      break;
  }
}
