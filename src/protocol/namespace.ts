import { commandName } from './commandName';
import { decodeMessage } from './decode';
import { writeMessage } from './encode';
import { type Field, MESSAGE, type MessageType, WIRE_TYPES } from './fields';
import { Writer } from './writer';

const NO_BYTES = new Uint8Array(0);
const INITIAL = [null, 0, 0, false, '', 0, 0, NO_BYTES, 0, 0, 0, 0, 0, 0, 0, 0, null];

/**
 * Builds the classes and enumerations of a protocol namespace from its compact description, each when it is first
 * asked for. One line describes one member:
 *
 *     PropInfo PropID,Count:5,Name:4,Costs*Cost,Marks@12*1,Texts%4:4
 *     HeartBeatReq=1200=GAME_CMD_HEARTBEAT_REQ
 *     #MAP_TYPE _INIT,_WORLD,_TOWER=7
 *
 * A field is an int32 unless ":" or, for lists, "*" names another type: a scalar's index or a message. "%" stands before
 * the key type of a map, "@" before a number that doesn't follow the last one. "=" gives a message's command, by name too
 * where it isn't that of the message. Members of an enumeration count up from 0; "_" stands for the enumeration's name.
 */
export class Namespace {
  /** Members by name: message classes and enumerations. */
  readonly members: Record<string, unknown> = {};
  /** Commands by message; a request's stands for its reply's too, the next number. */
  readonly commands = new Map<string, { number: number; name: string }>();
  private readonly descriptions = new Map<string, string>();
  private readonly types = new Map<string, MessageType>();
  private readonly outer: Namespace | null;

  /** Messages that the texts don't describe are looked up in `outer`. */
  constructor(texts: readonly string[], outer: Namespace | null = null) {
    this.outer = outer;
    for (const text of texts) {
      for (const line of text.split('\n')) if (line !== '') this.addMember(line);
    }
  }

  get messageNames(): Iterable<string> {
    return this.descriptions.keys();
  }

  type(name: string): MessageType {
    const known = this.types.get(name);
    if (known) return known;
    const description = this.descriptions.get(name);
    if (description === undefined) {
      if (this.outer) return this.outer.type(name);
      throw new Error(`The protocol has no message "${name}"`);
    }
    return this.buildType(name, description);
  }

  commandNumbers(): Record<string, number> {
    const numbers: Record<string, number> = {};
    for (const { number, name } of this.commands.values()) {
      numbers[name] = number;
      if (name.endsWith('_REQ')) numbers[name.replace(/REQ$/, 'RSP')] = number + 1;
    }
    return numbers;
  }

  private addMember(line: string): void {
    const space = line.indexOf(' ');
    const description = line.slice(space + 1);
    if (line.startsWith('#')) {
      const name = line.slice(1, space);
      this.define(name, () => parseEnum(name, description));
      return;
    }
    const [name, number, command] = line.slice(0, space).split('=') as [string, string?, string?];
    this.descriptions.set(name, description);
    if (number) this.commands.set(name, { number: Number(number), name: command ?? commandName(name) });
    this.define(name, () => this.type(name).Class);
  }

  /** Adds a member that is built when it is first read. */
  define(name: string, build: () => unknown): void {
    const { members } = this;
    Object.defineProperty(members, name, {
      enumerable: true,
      configurable: true,
      get: () => {
        const value = build();
        Object.defineProperty(members, name, { value, enumerable: true });
        return value;
      },
    });
  }

  private buildType(name: string, description: string): MessageType {
    const type = createType(name);
    // Entered before its fields are read, since messages may hold each other.
    this.types.set(name, type);
    let number = 0;
    for (const text of description === '' ? [] : description.split(',')) {
      const field = this.parseField(text, number + 1);
      number = field.number;
      type.fields.push(field);
      type.byNumber[number] = field;
      if (field.repeated || field.mapKey !== 0) type.containers.push(field);
      else type.Class.prototype[field.name] = field.initial;
    }
    return type;
  }

  private parseField(text: string, next: number): Field {
    const [, name, at, key, kind, of = '1'] = /^(\w+)(?:@(\d+))?(?:%(\d+))?(?:([:*])(\w+))?$/.exec(text)!;
    const message = Number.isNaN(Number(of)) ? this.type(of) : null;
    const type = message ? MESSAGE : Number(of);
    const number = at ? Number(at) : next;
    const repeated = kind === '*';
    const mapKey = key ? Number(key) : 0;
    const packed = repeated && WIRE_TYPES[type] !== 2;
    const tag = ((number << 3) | (packed || mapKey ? 2 : WIRE_TYPES[type]!)) >>> 0;
    return { name: name!, number, type, message, repeated, packed, mapKey, tag, initial: INITIAL[type] };
  }
}

function createType(name: string): MessageType {
  const fields: Field[] = [];
  const Class = class {
    static readonly typeName = name;

    static encode(message: object, writer = new Writer()): Writer {
      writeMessage(type, message as Record<string, unknown>, writer);
      return writer;
    }

    static decode(bytes: Uint8Array): object {
      return decodeMessage(type, bytes);
    }

    constructor() {
      for (let i = 0; i < containers.length; i++) {
        const field = containers[i]!;
        (this as Record<string, unknown>)[field.name] = field.repeated ? [] : Object.create(null);
      }
    }
  };
  const containers: Field[] = [];
  const type: MessageType = { name, fields, containers, byNumber: [], Class: Class as unknown as MessageType['Class'] };
  return type;
}

function parseEnum(name: string, description: string): Record<string, number> {
  const members: Record<string, number> = {};
  let next = 0;
  for (const text of description.split(',')) {
    const [member, value] = text.split('=') as [string, string?];
    if (value !== undefined) next = Number(value);
    members[member.startsWith('_') ? name + member : member] = next++;
  }
  return members;
}
