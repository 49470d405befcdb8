/*
 * Turns the texts of the schema files into the texts of TypeScript files, and leaves reading and
 * writing them to the caller. All files are parsed first, grouped by their base names, and the
 * kind of each declared name is noted in one shared map. Only then are commands checked and texts
 * written, because a field may refer to something that a later file declares. Each subsystem gets
 * types and a compact description, and messages marked as frequent also get readers and writers of
 * their own. A broken rule throws, so the caller gets either all files or none.
 */
import protobuf from 'protobufjs';
import { commandNames } from '#protocol/commandNames';
import { INT64_TEXT, SCALARS, UINT64_TEXT, WIRE_TYPES } from '#protocol/fields';

/** The protocol's packages, with the names that the program uses for them. */
const NAMESPACES: Record<string, string> = {
  'gameserver.base.proto': 'base_pb',
  'gameserver.midplat.proto': 'midplat_pb',
  'gameserver.kx.proto': 'pb',
};

/** The mark before a command's number, for each kind of request. */
const KIND_MARKS: Record<string, string> = { ASKS: '=', ACTS: '!', TELLS: '~' };

/** The declarations of one subsystem: its messages and its table rows, from all schema files of that name. */
interface Part {
  /**
   * Becomes part of a file name and of the exported constant's name, so it has to be fit for an
   * identifier.
   */
  readonly name: string;
  /**
   * Comes from the first file of this name. Files that share a name have to share their package,
   * too.
   */
  readonly namespace: string;
  readonly sources: string[];
  readonly messages: protobuf.Type[];
  readonly enums: protobuf.Enum[];
}

/** Generates the files by name, from the schema files by path: one file for each subsystem, and one that joins them. */
export function generateFiles(schema: ReadonlyMap<string, string>): Map<string, string> {
  const parts = new Map<string, Part>();
  const kinds = new Map<string, 'message' | 'enum'>();
  for (const [path, text] of schema) {
    const { namespace, members } = parse(path, text);
    // Drops the folder and the ending: "tables/hero.proto" and "hero.proto" both give "hero" and
    // end up in the same part.
    const name = path.replace(/^.*\/|\.proto$/g, '');
    const part = parts.get(name) ?? { name, namespace, sources: [], messages: [], enums: [] };
    parts.set(name, part);
    part.sources.push(path);
    for (const member of members) {
      // The namespace belongs to the key, so two packages may use the same name, but one package
      // can't declare it twice, not even in different files.
      const key = `${namespace}.${member.name}`;
      if (kinds.has(key)) throw new Error(`${path}: "${member.name}" is declared already`);
      kinds.set(key, member instanceof protobuf.Type ? 'message' : 'enum');
      if (member instanceof protobuf.Type) part.messages.push(member);
      else if (member instanceof protobuf.Enum) part.enums.push(member);
    }
  }
  // Has to see the messages of all parts at once, since two subsystems could claim the same
  // number.
  checkCommands([...parts.values()].filter(({ namespace }) => namespace === 'pb').flatMap(({ messages }) => messages));
  const files = new Map<string, string>();
  for (const part of parts.values()) files.set(`${part.name}.gen.ts`, new PartWriter(part, kinds).write());
  files.set('all.gen.ts', joinParts([...parts.values()]));
  files.set(
    'frequent.gen.ts',
    writeReaders(
      [...parts.values()].flatMap(part => part.messages),
      type => kinds.get(`pb.${type}`) === 'enum',
    ),
  );
  return files;
}

/** Generates special readers for the messages that the schema marks as frequent. */
function writeReaders(messages: readonly protobuf.Type[], isEnum: (type: string) => boolean): string {
  const frequent = messages.filter(message => message.options?.['(frequent)']);
  for (const { name, fieldsArray } of frequent) {
    // The generated writers don't support maps, and can't tell empty bytes from unset ones.
    const unfit = fieldsArray.find(field => field.map || (field.type === 'bytes' && !field.repeated));
    if (unfit) throw new Error(`${name}.${unfit.name}: a frequent message can't hold maps or bytes`);
  }
  return `// Made by scripts/protocol/generate.ts from the messages marked as frequent.
import { parts } from '../decode';
import { writing } from '../encode';
import type { MessageType } from '../fields';

const { more, tag, int32, int64, bool, inner, elements, skip } = parts;
const { isSet, field } = writing;

export const frequentReaders: Record<string, (type: MessageType) => NonNullable<MessageType['read']>> = {
${frequent.map(message => writeReader(message, isEnum)).join('')}};

export const frequentWriters: Record<string, (type: MessageType) => NonNullable<MessageType['write']>> = {
${frequent.map(message => writeWriter(message, isEnum)).join('')}};
`;
}

/**
 * Generates the writer of a frequent message. A truthy value must have been set, since defaults are falsy. Only for other values the writer
 * checks whether they were set.
 */
function writeWriter({ name, fieldsArray }: protobuf.Type, isEnum: (type: string) => boolean): string {
  // Gives two lines for each field: one fetches the value, the other writes it if it has to be
  // sent.
  const lines = fieldsArray.flatMap((field, i) => {
    const type = isEnum(field.type) ? 'int32' : field.type;
    const isMessage = scalarIndex(type) < 0;
    // The tag as it stands on the wire, the field's number above three bits for the wire type. An
    // int32 with number 3 gives 3 * 8 + 0 = 24.
    const tag = (field.id << 3) | (isMessage ? 2 : WIRE_TYPES[scalarIndex(type)]!);
    // Single plain integers and enumerations are written in place, without a call of `field`.
    // Everything else goes through `fields[i]`, which relies on the type listing its fields in the
    // same order as here.
    const direct = !field.repeated && !isText(field) && (type === 'int32' || type === 'int64');
    const wasSet = `isSet(m, '${field.name}', v)`;
    // An empty list is not written at all. A number kept as text may be "0", which is truthy in
    // JavaScript, so there only `isSet` can decide.
    const condition = field.repeated ? '(v as unknown[] | undefined)?.length' : isMessage ? 'v' : isText(field) ? wasSet : `v || ${wasSet}`;
    const write = direct ? `{ w.uint32(${tag}); w.${type}(v as number); }` : `field(fields[${i}]!, v, w);`;
    return [`v = m.${field.name};`, `if (${condition}) ${write}`];
  });
  return `${[`${name}: ({ fields }) => (m, w) => {`, 'let v: unknown;', ...lines, '},'].join('\n')}\n`;
}

/**
 * Generates a loop that reads a tag and switches on it. Tags that match no case go to `skip`, so
 * unknown fields don't stop the reading.
 */
function writeReader({ name, fieldsArray }: protobuf.Type, isEnum: (type: string) => boolean): string {
  const lists = fieldsArray.filter(field => field.repeated);
  const cases = fieldsArray.flatMap(field => {
    // Enumerations are read as int32, whose index is 1. Messages have a negative index and, like
    // strings, wire type 2, a length followed by content.
    const index = isEnum(field.type) ? 1 : typeIndex(field);
    const wire = index < 0 ? 2 : WIRE_TYPES[index]!;
    // Each list has its own bit in `found`. For a single field `indexOf` gives -1 and the bit is
    // meaningless, but it isn't used there.
    const bit = 1 << lists.indexOf(field);
    const read =
      { 1: 'int32()', 3: 'bool()', 5: 'int64()' }[index] ??
      (index < 0 ? `inner(byTag[t]!, m.${field.name}, end, depth)` : 'parts.value(byTag[t]!, end, depth)');
    const of = (type: number) => `        case ${(field.id << 3) | type}:`;
    // An int32 list with number 4 gets the cases 34 (packed) and 32 (single). For strings and
    // messages both are the same, and the set drops one. The bit tells whether the list has begun:
    // the first run passes null to start a new one, later runs pass what was read so far.
    return field.repeated
      ? // A list of numbers may be packed into one run, or come as single values.
        [
          ...new Set([of(2), of(wire)]),
          `m.${field.name} = elements(byTag[t]!, found & ${bit} ? m.${field.name} : null, end, depth);`,
          `found |= ${bit};`,
          'break;',
        ]
      : [of(wire), `m.${field.name} = ${read};`, 'break;'];
  });
  // Lists that never came get an empty array at the end, a new one for each message, so that
  // filling one can't change another.
  const body = [
    `${name}: ({ Blank, byTag }) => (end, depth) => {`,
    `const m = new Blank() as Record<string, unknown> & { ${lists.map(field => `${field.name}: unknown[]`).join('; ')} };`,
    ...(lists.length > 0 ? ['let found = 0;'] : []),
    'while (more(end)) {',
    'const t = tag();',
    'switch (t) {',
    ...cases.map(line => line.trim()),
    'default:',
    'skip(t, end, depth);',
    '}',
    '}',
    ...lists.map((field, i) => `if (!(found & ${1 << i})) m.${field.name} = [];`),
    'return m;',
    '},',
  ];
  return `${body.join('\n')}\n`;
}

function parse(path: string, text: string) {
  try {
    // `keepCase` leaves field names as the schema spells them, where protobufjs would turn them
    // into camel case. The other option makes it keep ordinary comments too, which end up in the
    // generated types.
    const { package: packageName = '', root } = protobuf.parse(text, { keepCase: true, alternateCommentMode: true });
    const namespace = NAMESPACES[packageName];
    if (!namespace) throw new Error(`unknown package "${packageName}"`);
    return { namespace, members: (root.lookup(packageName) as protobuf.Namespace).nestedArray };
  } catch (error) {
    // Also catches the error thrown above for an unknown package, so that each message names the
    // file.
    throw new Error(`${path}: ${(error as Error).message}`);
  }
}

function joinParts(parts: readonly Part[]): string {
  const lines = ['// Made by scripts/protocol/generate.ts.'];
  for (const { name } of parts) lines.push(`import { ${name}Text } from './${name}.gen';`);
  // A package without any parts still gets its empty list, so the set of exported names stays the
  // same.
  for (const namespace of Object.values(NAMESPACES)) {
    const texts = parts.filter(part => part.namespace === namespace).map(({ name }) => `  ${name}Text,`);
    lines.push('', `export const ${namespace}_texts = [`, ...texts, '];');
  }
  return `${lines.join('\n')}\n`;
}

/** Generates a subsystem's file: types for the compiler, and a compact description from which the classes are made at run time. */
class PartWriter {
  private readonly part: Part;
  /**
   * Has to be complete before `write` is called, since fields may refer to other parts.
   */
  private readonly kinds: ReadonlyMap<string, 'message' | 'enum'>;

  constructor(part: Part, kinds: ReadonlyMap<string, 'message' | 'enum'>) {
    this.part = part;
    this.kinds = kinds;
  }

  write(): string {
    const { name, namespace, sources, messages, enums } = this.part;
    const lines = [
      `// Made by scripts/protocol/generate.ts from ${sources.map(source => `schema/${source}`).join(' and ')}.`,
      this.importTypes(),
      '',
    ];
    if (enums.length > 0) lines.push('declare namespace enums {', ...enums.flatMap(declareEnum), '}', '');
    // Extends the namespace and the interfaces of an existing module. The compiler merges what the
    // separate files add, so each subsystem brings only its own members.
    lines.push(`declare module '../${namespace}' {`, `  namespace ${namespace} {`);
    for (const { name } of enums) lines.push(`    type ${name} = enums.${name};`);
    for (const message of messages) lines.push(...this.declareMessage(message));
    lines.push('  }', '  interface ProtocolMembers {');
    for (const { name } of enums) lines.push(`    readonly ${name}: EnumOf<typeof enums.${name}>;`);
    for (const { name } of messages) lines.push(`    readonly ${name}: KnownMessageClass<${namespace}.${name}>;`);
    lines.push('  }');
    const commands = messages.flatMap(commandsOf);
    // The numbers are written as literal types, so the compiler knows the exact number behind each
    // command.
    if (commands.length > 0) lines.push('  interface Commands {', ...commands.map(([name, n]) => `    readonly ${name}: ${n};`), '  }');
    lines.push('}', '', `export const ${name}Text = \``);
    for (const member of enums) lines.push(describeEnum(member));
    for (const message of messages) lines.push(this.describeMessage(message));
    return `${lines.join('\n')}\`;\n`;
  }

  private importTypes(): string {
    const { messages, enums } = this.part;
    const names = [
      enums.length > 0 && 'EnumOf',
      messages.length > 0 && 'KnownMessageClass',
      messages.some(message => this.replyOf(message)) && 'Request',
    ];
    return `import type { ${names.filter(Boolean).join(', ')} } from '../message';`;
  }

  /** The name of the reply, if the message is a request. */
  private replyOf({ name }: protobuf.Type): string | null {
    // "LoginReq" leads to "LoginRsp", if the same package declares it. A name without that ending
    // stays unchanged, which is why equality means no request.
    const reply = name.replace(/Req$/, 'Rsp');
    return reply !== name && this.kinds.has(`${this.part.namespace}.${reply}`) ? reply : null;
  }

  private declareMessage(message: protobuf.Type): string[] {
    const reply = this.replyOf(message);
    const lines = [...comment(message.comment, '    '), `    interface ${message.name}${reply ? ` extends Request<${reply}>` : ''} {`];
    for (const field of message.fieldsArray) lines.push(...comment(field.comment, '      '), `      ${field.name}: ${this.typeOf(field)};`);
    return [...lines, '    }'];
  }

  private typeOf(field: protobuf.Field): string {
    const { namespace, name } = this.reference(field);
    const kind = this.kinds.get(`${namespace}.${name}`);
    // A type of another package is named through an inline import, so the file needs no further
    // import lines.
    const own = namespace === this.part.namespace ? name : `import('../${namespace}').${namespace}.${name}`;
    const element = kind ? own : isText(field) ? 'string' : scalarType(field.type);
    if (field instanceof protobuf.MapField) return `Record<string, ${element}>`;
    if (field.repeated) return `${element}[]`;
    // Only a single message can be null. Lists, maps, enumerations and scalars have returned or
    // are left without it.
    return kind === 'message' ? `${element} | null` : element;
  }

  /** Describes a message in one line, as `Namespace` reads it. */
  private describeMessage(message: protobuf.Type): string {
    const lists = message.fieldsArray.filter(field => field.repeated || field instanceof protobuf.MapField);
    // The generated readers keep one bit for each list in a 32-bit integer. Shifts wrap around at
    // 32, so a 33rd list would share the bit of the first.
    if (lists.length > 32) throw new Error(`${message.name}: has more than 32 lists and maps`);
    let last = 0;
    const fields = message.fieldsArray.map(field => {
      // A number is written only where it doesn't follow the one before. Fields a, b and c with
      // the numbers 1, 2 and 5, an int32, a bool and a list of int32, become "a,b:3,c@5*1".
      const at = field.id === last + 1 ? '' : `@${field.id}`;
      last = field.id;
      const key = field instanceof protobuf.MapField ? `%${scalarIndex(field.keyType)}` : '';
      const { namespace, name } = this.reference(field);
      const kind = this.kinds.get(`${namespace}.${name}`);
      const type = kind === 'message' ? name : kind === 'enum' ? 1 : typeIndex(field);
      const suffix = field.repeated ? `*${type}` : type === 1 ? '' : `:${type}`;
      return `${field.name}${at}${key}${suffix}`;
    });
    const command = message.options?.['(cmd)'];
    const name = message.options?.['(cmd_name)'];
    const label = command === undefined ? '' : `${kindMark(message)}${command}${name === undefined ? '' : `=${name}`}`;
    return `${message.name}${label} ${fields.join(',')}`;
  }

  /** The message or enumeration that a field's type refers to, in its own package or another one. Not for scalars. */
  private reference(field: protobuf.Field): { namespace: string; name: string } {
    // Splits at the last dot: ".gameserver.base.proto.Item" gives the package and "Item". A plain
    // name belongs to the part's own package.
    const [, packageName, name] = /^(?:\.?(.+)\.)?(\w+)$/.exec(field.type)!;
    const namespace = packageName === undefined ? this.part.namespace : NAMESPACES[packageName];
    const known = namespace !== undefined && this.kinds.has(`${namespace}.${name}`);
    // A scalar passes with its own name, for which `kinds` has no entry; callers recognize it by
    // that. Types nested inside a message aren't in `kinds`, so a reference to one fails here.
    if (!known && scalarIndex(field.type) < 1)
      throw new Error(`${this.part.name}: ${field.parent?.name}.${field.name} has no type "${field.type}"`);
    return { namespace: namespace!, name: name! };
  }
}

function declareEnum({ name, values }: protobuf.Enum): string[] {
  return [`  enum ${name} {`, ...Object.entries(values).map(([member, value]) => `    ${member} = ${value},`), '  }'];
}

/**
 * Leaves out what can be inferred. Color with Color_Red = 0, Color_Blue = 1 and Color_Gold = 5
 * becomes "#Color _Red,_Blue,_Gold=5"; the underscore that remains shows that the name was
 * shortened.
 */
function describeEnum({ name, values }: protobuf.Enum): string {
  let next = 0;
  const members = Object.entries(values).map(([member, value]) => {
    const short = member.startsWith(`${name}_`) ? member.slice(name.length) : member;
    const text = value === next ? short : `${short}=${value}`;
    next = value + 1;
    return text;
  });
  return `#${name} ${members.join(',')}`;
}

/** The commands of a message, with their numbers. A request also has its reply's, which is the next number. */
function commandsOf(message: protobuf.Type): [string, number][] {
  const number = message.options?.['(cmd)'] as number | undefined;
  if (number === undefined) return [];
  const name = (message.options?.['(cmd_name)'] as string | undefined) ?? commandNames([message.name])[0]!;
  return name.endsWith('_REQ')
    ? [
        [name, number],
        [name.replace(/REQ$/, 'RSP'), number + 1],
      ]
    : [[name, number]];
}

/** The highest number of requests and replies. Pushes have higher numbers. */
const LAST_REQUEST = 50_000;

/** Checks that all numbers differ, since client and server identify messages by them. */
function checkCommands(messages: readonly protobuf.Type[]): void {
  const owners = new Map<number, string>();
  // Proposes the even number above the highest one in use, so that a request's reply can take the
  // odd one after it: both 1006 and 1007 lead to 1008. Gaps further down are not offered.
  const nextFree = (isPush: boolean): number => {
    const taken = messages.flatMap(commandsOf).map(([, number]) => number);
    return 2 * Math.floor(Math.max(...taken.filter(number => number > LAST_REQUEST === isPush)) / 2 + 1);
  };
  for (const message of messages) {
    const { name } = message;
    const commands = commandsOf(message);
    if (!commands.length && name.endsWith('Req'))
      throw new Error(`${name}: a request needs a command. Write "option (cmd) = ${nextFree(false)};", the next free number.`);
    // Includes the number of a request's reply, so a message that claims the number after a
    // request's is refused as well.
    for (const [, number] of commands) {
      const owner = owners.get(number);
      if (owner) {
        const next = nextFree(number > LAST_REQUEST);
        throw new Error(`${name}: the command ${number} belongs to ${owner} already. The next free number is ${next}.`);
      }
      owners.set(number, name);
    }
  }
}

/**
 * Only requests have to state their kind. All other messages get the same mark as a request that
 * ASKS.
 */
function kindMark({ name, options }: protobuf.Type): string {
  if (!name.endsWith('Req')) return '=';
  const kind = options?.['(kind)'] as string | undefined;
  const mark = kind && KIND_MARKS[kind];
  if (mark) return mark;
  const found = kind ? `"${kind}" is no kind of request` : "doesn't say what it does on the server";
  throw new Error(
    `${name}: ${found}. Write "option (kind) = ACTS;" beside its command if it costs, gives, moves or changes something there, else ASKS or TELLS (options.proto).`,
  );
}

function comment(text: string | null, indent: string): string[] {
  return text ? [`${indent}/** ${text.replaceAll('\n', ' ')} */`] : [];
}

/**
 * Gives -1 for names of messages and enumerations, and callers take a negative index as the sign
 * of a message. They have to sort out enumerations first.
 */
function scalarIndex(type: string): number {
  return SCALARS.indexOf(type as (typeof SCALARS)[number]);
}

const isText = (field: protobuf.Field): boolean => field.options?.['jstype'] === 'JS_STRING';

/**
 * A 64-bit number that is to be read as text has an index of its own, so the description alone
 * tells the two readings apart.
 */
function typeIndex(field: protobuf.Field): number {
  if (!isText(field)) return scalarIndex(field.type);
  if (!/^u?int64$/.test(field.type)) throw new Error(`${field.parent?.name}.${field.name}: only int64 and uint64 are read as texts`);
  return field.type === 'int64' ? INT64_TEXT : UINT64_TEXT;
}

function scalarType(type: string): string {
  return type === 'string' ? 'string' : type === 'bool' ? 'boolean' : type === 'bytes' ? 'Uint8Array' : 'number';
}
