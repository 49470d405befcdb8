/*
 * Turns the authored tables into the binary files that the content server offers, after checking
 * each row against the protocol's schema. Additions are first merged into their base table; then
 * each table's columns, unique values, references and texts are checked, and its rows are encoded
 * if that found nothing. Mistakes are collected in the shared problems instead of thrown, so the
 * caller must look there before it uses the result. Reference targets are gathered once and shared
 * by all tables of a run.
 */
import type { Table, TableKey } from '#content/table';
import * as world from '#content/world';
import { ConfigTables } from '#framework/lists/ConfigTables';
import { type Field, MESSAGE, type MessageType, SCALARS } from '#protocol/fields';
import { gameProtocol } from '#protocol/pb';
import type { Problems } from './problems';
import type { Source } from './sources';

type Row = Record<string, unknown>;

/** A table's file name on the content server, without extension. A variant for a test group has the group's name after "#". */
const nameOf = ({ key, variant }: Table) => (variant === undefined ? key : `${key}#${variant}`);

/** Encodes all tables. Tables without rows are included, since a missing one would stop the launch. */
export function encodeTables(
  sources: readonly Source<Table>[],
  textKeys: { has(key: string): boolean },
  problems: Problems,
): Map<string, Uint8Array> {
  const encoded = new Map<string, Uint8Array>();
  const known = new Set<string>(Object.keys(ConfigTables));
  const targets = new Targets(sources);
  // Additions are merged by now, so a name that comes up twice means two base files.
  for (const source of withAdditions(sources, problems)) {
    const { file, value: table } = source;
    const name = nameOf(table);
    if (!known.has(table.key)) {
      problems.add(file, `there is no table "${table.key}"`);
      continue;
    }
    if (encoded.has(`${name}.bytes`)) problems.add(file, `the table "${name}" is defined twice`);
    // The list is shared, so comparing its length before and after shows whether this table added
    // a mistake. If so, its rows never reach the encoder, and an empty entry keeps the name taken
    // for the duplicate check and the filling below.
    const before = problems.list.length;
    checkRows(source, targets, textKeys, problems);
    encoded.set(`${name}.bytes`, problems.list.length === before ? encode(table.key, table.rows) : new Uint8Array());
  }
  // A variant does not stand in for its base: with only "Key#group" defined, "Key" still gets a
  // file without rows.
  for (const key of known) if (!encoded.has(`${key}.bytes`)) encoded.set(`${key}.bytes`, encode(key as TableKey, []));
  return encoded;
}

function withAdditions(sources: readonly Source<Table>[], problems: Problems): Source<Table>[] {
  // Copies each source, because merging replaces its value and the caller's objects must stay as
  // they are.
  const own = sources.filter(({ value }) => !value.isAddition).map(source => ({ ...source }));
  for (const { file, value: added } of sources.filter(({ value }) => value.isAddition)) {
    const base = own.find(({ value }) => nameOf(value) === nameOf(added));
    // The base's unique, refs and texts apply to the joined rows. Messages count through them
    // under the base's file: after 10 base rows, the first added row is row 11.
    if (base) base.value = { ...base.value, rows: [...base.value.rows, ...added.rows] };
    else problems.add(file, `no file defines the table "${added.key}" that it adds to`);
  }
  return own;
}

/** The content of a table without rows: an unknown field, which decoders skip. An empty file would count as a failed download. */
const NO_ROWS = new Uint8Array([0x78, 0]);

const encode = (key: TableKey, rows: readonly object[]) =>
  rows.length === 0
    ? NO_ROWS
    : gameProtocol
        .type(key)
        .Class.encode({ Ary: rows } as object)
        .finish();

/**
 * The schema comes first: without a message type for the rows there is nothing to compare them
 * with, so the table gets one message and no row checks.
 */
function checkRows(
  { file, value: table }: Source<Table>,
  targets: Targets,
  textKeys: { has(key: string): boolean },
  problems: Problems,
): void {
  const ary = gameProtocol.type(table.key).fields.find(field => field.name === 'Ary');
  if (!ary?.message) {
    problems.add(file, `the schema of "${table.key}" has no rows in "Ary"`);
    return;
  }
  const seen = new Map<unknown, number>();
  // A misspelt path would find no values in any row, and its check would pass unnoticed. Hence the
  // paths themselves are checked against the schema.
  for (const path of [table.unique, ...Object.keys(table.refs ?? {}), ...Object.keys(table.texts ?? {})]) {
    if (path !== undefined && !hasColumn(ary.message, path.split('.'))) problems.add(file, `there is no column "${path}" to check`);
  }
  table.rows.forEach((row, index) => {
    const place = `${file}, row ${index + 1}${label(row as Row)}`;
    checkMessage(ary.message!, row as Row, '', (column, what) => problems.add(`${place}, column ${column}`, what));
    if (table.unique !== undefined) {
      const value = (row as Row)[table.unique];
      // The map keeps the latest row of a value: if rows 2, 5 and 9 share one, row 5 points to 2
      // and row 9 to 5. Omitted values count as equal, too.
      if (seen.has(value)) problems.add(`${place}, column ${table.unique}`, `${value} stands in row ${seen.get(value)} too`);
      seen.set(value, index + 1);
    }
    for (const [column, target] of Object.entries(table.refs ?? {})) {
      for (const value of valuesAt(row, column.split('.'))) {
        // 0, an empty string and an omitted value mean "no reference" and are skipped.
        if (value && !targets.has(target, value)) problems.add(`${place}, column ${column}`, `${value} is not in ${target}`);
      }
    }
    for (const [column, prefix] of Object.entries(table.texts ?? {})) {
      for (const value of valuesAt(row, column.split('.'))) {
        // The text's key is the prefix and the value joined: "item_" and 12 need the text
        // "item_12".
        if (value && !textKeys.has(`${prefix}${value}`)) problems.add(`${place}, column ${column}`, `there is no text "${prefix}${value}"`);
      }
    }
  });
}

/** Names a row by its first column, which is easier to find than a row number. */
function label(row: Row): string {
  const [first] = Object.entries(row);
  return first && typeof first[1] !== 'object' ? ` (${first[0]} ${first[1]})` : '';
}

/**
 * Follows the path through nested message types, so a path that goes on below a scalar field gives
 * false.
 */
function hasColumn(type: MessageType, [name, ...inner]: string[]): boolean {
  const field = type.fields.find(candidate => candidate.name === name);
  if (!field) return false;
  return inner.length === 0 || (field.message !== null && hasColumn(field.message, inner));
}

/** Returns all values of a column, including those in lists and nested records. */
function valuesAt(value: unknown, path: string[]): unknown[] {
  // Lists use up no part of the path: Effects.ID on { Effects: [{ ID: 1 }, { ID: 2 }] } gives [1,
  // 2].
  if (Array.isArray(value)) return value.flatMap(entry => valuesAt(entry, path));
  if (path.length === 0) return [value];
  if (value === null || typeof value !== 'object') return [];
  return valuesAt((value as Row)[path[0]!], path.slice(1));
}

type Report = (column: string, what: string) => void;

/**
 * Calls itself through checkField and checkValue for nested records. The path grows on the way, so
 * that a message can name a column like "Effects[0].ID".
 */
function checkMessage(type: MessageType, row: Row, path: string, report: Report): void {
  for (const [name, value] of Object.entries(row)) {
    const column = path + name;
    const field = type.fields.find(candidate => candidate.name === name);
    // An unknown name is reported even if its value is undefined, while a known column may be left
    // empty.
    if (!field) report(column, `${type.name} has no such column`);
    else if (value !== undefined && value !== null) checkField(field, value, column, report);
  }
}

function checkField(field: Field, value: unknown, column: string, report: Report): void {
  // Maps are handled before lists, as their entries are read from a plain record and labelled by
  // key instead of index.
  if (field.mapKey !== 0) {
    for (const [key, entry] of Object.entries(value as Row)) checkValue(field, entry, `${column}[${key}]`, report);
  } else if (!field.repeated) checkValue(field, value, column, report);
  else if (!Array.isArray(value)) report(column, `expected a list, not ${show(value)}`);
  else for (const [index, entry] of value.entries()) checkValue(field, entry, `${column}[${index}]`, report);
}

function checkValue(field: Field, value: unknown, column: string, report: Report): void {
  if (field.type === MESSAGE) {
    if (value !== null && typeof value === 'object' && !Array.isArray(value))
      checkMessage(field.message!, value as Row, `${column}.`, report);
    else report(column, `expected a record, not ${show(value)}`);
    return;
  }
  const scalar = SCALARS[field.type]!;
  if (!fits(scalar, value)) report(column, `expected ${scalar}, not ${show(value)}`);
}

/**
 * The 64-bit types end at the largest integer that a number holds exactly. Integer types without
 * an entry get the safe range on both sides.
 */
const LIMITS: Record<string, [number, number]> = {
  int32: [-(2 ** 31), 2 ** 31 - 1],
  sint32: [-(2 ** 31), 2 ** 31 - 1],
  sfixed32: [-(2 ** 31), 2 ** 31 - 1],
  uint32: [0, 2 ** 32 - 1],
  fixed32: [0, 2 ** 32 - 1],
  uint64: [0, Number.MAX_SAFE_INTEGER],
  fixed64: [0, Number.MAX_SAFE_INTEGER],
};

function fits(scalar: string, value: unknown): boolean {
  if (scalar === 'string') return typeof value === 'string';
  if (scalar === 'bool') return typeof value === 'boolean';
  if (scalar === 'bytes') return value instanceof Uint8Array;
  if (scalar === 'double' || scalar === 'float') return typeof value === 'number' && !Number.isNaN(value);
  // Both limits are included: a uint32 takes 4294967295, but neither 4294967296 nor -1.
  const [least, most] = LIMITS[scalar] ?? [Number.MIN_SAFE_INTEGER, Number.MAX_SAFE_INTEGER];
  return Number.isInteger(value) && (value as number) >= least && (value as number) <= most;
}

const show = (value: unknown) => (typeof value === 'string' ? `"${value}"` : String(JSON.stringify(value)));

/** The values that columns may refer to. They are collected from a table or a list of the sample world when they are first needed. */
class Targets {
  private readonly sets = new Map<string, Set<string>>();
  private readonly sources: readonly Source<Table>[];

  constructor(sources: readonly Source<Table>[]) {
    this.sources = sources;
  }

  has(target: string, value: unknown): boolean {
    let set = this.sets.get(target);
    // Values are compared as strings, so the number 5 and the key "5" are the same target.
    if (!set) this.sets.set(target, (set = new Set(this.gather(target).map(String))));
    return set.has(String(value));
  }

  /**
   * "Table.Column" collects a column from all sources with that key, variants and additions
   * included. A name without a dot takes the ids of a list in the world module. An unknown name
   * gives an empty set, so each reference to it is reported.
   */
  private gather(target: string): unknown[] {
    const [key, ...column] = target.split('.');
    if (column.length === 0)
      return Object.values((world as unknown as Record<string, Record<string, { id: number }>>)[key!] ?? {}).map(({ id }) => id);
    return this.sources.filter(({ value }) => value.key === key).flatMap(({ value }) => valuesAt(value.rows, column));
  }
}
