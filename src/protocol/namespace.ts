import { commandNames } from './commandNames';
import { decodeMessage } from './decode';
import { writeMessage } from './encode';
import { DELIMITED, type Field, MESSAGE, type MessageType, WIRE_TYPES } from './fields';
import { frequentReaders, frequentWriters } from './gen/frequent.gen';
import type { KnownMessageClass, MessageClass } from './message';
import { Writer } from './writer';

const NO_BYTES = new Uint8Array(0);
/** Type indices of integers whose values below 128 take a single byte. */
const INTEGERS = [1, 2, 5, 6];
const INITIAL = [null, 0, 0, false, '', 0, 0, NO_BYTES, 0, 0, 0, 0, 0, 0, 0, 0, null, '0', '0'];

export interface Command {
  readonly number: number;
  readonly name: string;
}

/** What a request does on the server: reads data, changes data, or only reports something. */
export type RequestKind = 'ASKS' | 'ACTS' | 'TELLS';
const KINDS: Record<string, RequestKind> = { '!': 'ACTS', '~': 'TELLS' };

/**
 * Builds the classes and enumerations of a protocol namespace, each at its first use. A line of the texts describes one member:
 *
 *     PropInfo PropID,Count:5,Name:4,Costs*Cost,Marks@12*1,Texts%4:4
 *     HeartBeatReq~1200=GAME_CMD_HEARTBEAT_REQ
 *     #MAP_TYPE _INIT,_WORLD,_TOWER=7
 *
 * Fields: ":" stands before the type, "*" before the type of a list's elements. A type is a scalar's index or a message; without one the
 * field is an int32. "%" stands before the key type of a map, "@" before a field number that doesn't follow the previous one.
 *
 * Commands: the number follows "=", or in requests that act "!" and in those that tell "~". A name follows only if it can't be derived from
 * the message's.
 *
 * Enumerations: members count up from 0, and "_" stands for the enumeration's name.
 */
export class Namespace {
  /** Message classes and enumerations by name, each built at its first use to keep the start fast. */
  readonly members: Record<string, unknown>;
  private readonly lines = new Map<string, string>();
  /** Names of the messages that have a command. */
  private readonly messagesWithCommand: string[] = [];
  private readonly types = new Map<string, MessageType>();
  private readonly outer: Namespace | null;
  private knownCommands: Map<string, Command> | undefined;

  /** `outer` supplies messages that `texts` doesn't describe. */
  constructor(texts: readonly string[], outer: Namespace | null = null) {
    this.outer = outer;
    for (const text of texts) {
      for (const line of text.split('\n')) {
        const [, name, command] = /^#?(\w*)([=!~]?)/.exec(line) as unknown as [string, string, string];
        if (name !== '') this.lines.set(name, line);
        if (command !== '') this.messagesWithCommand.push(name);
      }
    }
    this.members = Object.create(
      new Proxy(Object.create(null), {
        get: (_, name) => this.build(name as string),
        has: (_, name) => this.lines.has(name as string),
        ownKeys: () => [...this.lines.keys()],
        getOwnPropertyDescriptor: () => ({ enumerable: true, configurable: true }),
      }),
    );
  }

  /** The names of all messages, without enumerations. */
  get messageNames(): string[] {
    return [...this.lines.keys()].filter(name => !this.lines.get(name)!.startsWith('#'));
  }

  /** Commands by message. Replies are left out: a reply's command is its request's plus one. */
  get commands(): ReadonlyMap<string, Command> {
    this.knownCommands ??= this.readCommands();
    return this.knownCommands;
  }

  kindOf(request: string): RequestKind {
    return KINDS[this.lines.get(request)?.[request.length] ?? ''] ?? 'ASKS';
  }

  type(name: string): MessageType {
    const known = this.types.get(name);
    if (known) return known;
    const line = this.lines.get(name);
    if (line !== undefined) return this.buildType(name, line.slice(line.indexOf(' ') + 1));
    if (this.outer) return this.outer.type(name);
    throw new Error(`The protocol has no message "${name}"`);
  }

  /** Adds a member that is not in the texts. */
  add(name: string, value: unknown): void {
    Object.defineProperty(this.members, name, { value, enumerable: true });
  }

  private build(name: string): unknown {
    const line = this.lines.get(name);
    if (line === undefined) return undefined;
    const value = line.startsWith('#') ? parseEnum(name, line.slice(line.indexOf(' ') + 1)) : this.type(name).Class;
    this.add(name, value);
    return value;
  }

  private readCommands(): Map<string, Command> {
    const names = commandNames(this.messagesWithCommand);
    const commands = new Map<string, Command>();
    this.messagesWithCommand.forEach((message, i) => {
      const line = this.lines.get(message)!;
      const [number, name = names[i]!] = line.slice(message.length + 1, line.indexOf(' ')).split('=') as [string, string?];
      commands.set(message, { number: Number(number), name });
    });
    return commands;
  }

  private buildType(name: string, description: string): MessageType {
    const type = createType(name);
    // Registered before its fields are parsed, since messages may contain each other.
    this.types.set(name, type);
    let number = 0;
    for (const text of description === '' ? [] : description.split(',')) {
      const field = this.parseField(text, number + 1, type.containers.length);
      number = field.number;
      type.fields.push(field);
      type.byTag[field.tag] = field;
      // Senders may also write a packed list's numbers one by one, each with a tag.
      const single = (number << 3) | WIRE_TYPES[field.type]!;
      if (field.packed) type.byTag[single] = { ...field, packed: false, tag: single };
      if (field.bit !== 0) type.containers.push(field);
      else Object.defineProperty(type.Class.prototype, field.name, { value: field.initial, writable: true });
      type.allBits |= field.bit;
    }
    type.read = frequentReaders[name]?.(type) ?? null;
    type.write = frequentWriters[name]?.(type) ?? null;
    return type;
  }

  private parseField(text: string, next: number, containers: number): Field {
    const [, name, at, key, kind, of = '1'] = /^(\w+)(?:@(\d+))?(?:%(\d+))?(?:([:*])(\w+))?$/.exec(text)!;
    const message = Number.isNaN(Number(of)) ? this.type(of) : null;
    const type = message ? MESSAGE : Number(of);
    const number = at ? Number(at) : next;
    const repeated = kind === '*';
    const mapKey = key ? Number(key) : 0;
    const packed = repeated && WIRE_TYPES[type] !== DELIMITED;
    return {
      name: name!,
      number,
      type,
      message,
      repeated,
      packed,
      mapKey,
      tag: ((number << 3) | (packed || mapKey ? DELIMITED : WIRE_TYPES[type]!)) >>> 0,
      isInteger: !packed && !mapKey && INTEGERS.includes(type),
      bit: repeated || mapKey ? 1 << containers : 0,
      initial: INITIAL[type],
    };
  }
}

function createType(name: string): MessageType {
  const containers: Field[] = [];
  const Class = class {
    static readonly typeName = name;

    static encode(message: object, writer = new Writer()): Writer {
      writeMessage(type, message as Record<string, unknown>, writer);
      return writer;
    }

    static decode(bytes: Uint8Array, inPlace = false): object {
      return decodeMessage(type, bytes, inPlace);
    }

    constructor(fields?: object) {
      for (const { name, mapKey } of containers) (this as Record<string, unknown>)[name] = mapKey === 0 ? [] : Object.create(null);
      if (fields) fill(type, this as Record<string, unknown>, fields as Record<string, unknown>);
    }
  };
  function Blank() {}
  Blank.prototype = Class.prototype;
  const type: MessageType = {
    name,
    Class: Class as unknown as MessageClass,
    Blank: Blank as unknown as new () => object,
    fields: [],
    byTag: [],
    containers,
    allBits: 0,
    read: null,
    write: null,
  };
  return type;
}

function fill(type: MessageType, target: Record<string, unknown>, given: Record<string, unknown>): void {
  for (const { name, message, repeated, mapKey } of type.fields) {
    const value = given[name];
    if (value === undefined || !Object.hasOwn(given, name)) continue;
    const element = (item: unknown) =>
      message && item && !(item instanceof message.Class) ? new (message.Class as KnownMessageClass<object>)(item) : item;
    if (repeated) target[name] = (value as unknown[]).map(element);
    else if (mapKey === 0) target[name] = element(value);
    else for (const [key, item] of Object.entries(value as object)) (target[name] as Record<string, unknown>)[key] = element(item);
  }
}

/** Parses an enumeration. It builds the object by `JSON.parse`, since such objects are faster to read than ones built member by member. */
function parseEnum(name: string, description: string): Record<string, number> {
  let next = 0;
  const members = description.split(',').map(text => {
    const [member, value] = text.split('=') as [string, string?];
    if (value !== undefined) next = Number(value);
    return `"${member.startsWith('_') ? name + member : member}":${next++}`;
  });
  return JSON.parse(`{${members.join()}}`);
}
