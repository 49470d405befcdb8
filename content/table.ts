import type { ConfigTables } from '#framework/lists/ConfigTables';
import type { MessageClass, Plain } from '#protocol/message';
import type { ProtocolMembers } from '#protocol/pb';
import type * as world from './world';

export type TableKey = keyof typeof ConfigTables;
type RowMessage<K extends TableKey> = K extends keyof ProtocolMembers
  ? ProtocolMembers[K] extends MessageClass<infer Table>
    ? Table extends { Ary: (infer Row)[] }
      ? Row
      : never
    : never
  : never;

/** A row as the protocol's schema describes it; columns left out read as 0, "" or an empty list. */
export type Row<K extends TableKey> = Plain<RowMessage<K>>;

/** What a column may refer to: a column of another table, or a list of the sample world. */
export type Target = `${TableKey}.${string}` | keyof typeof world;

export interface Checks {
  /** Columns (inner ones as "Infos.UnlockTaskID") that name a row of another table. 0 and "" stand for none. */
  refs?: Record<string, Target>;
  /** Columns that end a text's key, each with the key's beginning. */
  texts?: Record<string, string>;
  /** A column in which every value must be unique. */
  unique?: string;
}

export interface Table extends Checks {
  key: TableKey;
  /** The name of a test group whose players get this table in place of the usual one. */
  variant?: string;
  rows: readonly object[];
  /** True if the rows are appended to those of the table's own file. */
  isAddition?: boolean;
}

/** Checks that the items in columns of loot or prices exist: `refs: itemsIn('Loot', 'Cost')`. */
export const itemsIn = (...columns: string[]): Record<string, Target> =>
  Object.fromEntries(columns.map(column => [`${column}.PropID`, 'PropList.PropID']));

/** Makes what a file `tables/<Key>.ts` exports. */
export function table<K extends TableKey>(key: K, rows: readonly Row<K>[], checks: Checks & { variant?: string } = {}): Table {
  return { key, rows: rows as readonly object[], ...checks };
}

/** Adds a feature's rows to a table that many features share. The checks of the table's own file apply. */
export function moreRows<K extends TableKey>(key: K, rows: readonly Row<K>[]): Table {
  return { key, rows: rows as readonly object[], isAddition: true };
}
