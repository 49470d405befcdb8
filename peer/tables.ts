import type { ConfigRow } from '#framework/config/ConfigModule';
import type { ConfigTables } from '#framework/lists/ConfigTables';
import type { MessageClass } from '#protocol/message';
import { pb } from '#protocol/pb';
import { ContentFiles } from './content/ContentFiles';
import { refuseMissing } from './refuse';

const tables = new Map<ConfigTables, readonly object[]>();

/** Returns a table's rows from the clients' configuration file. The rows are shared, so never change them. */
export function rows<K extends ConfigTables>(key: K): readonly ConfigRow<K>[] {
  let table = tables.get(key);
  if (!table) tables.set(key, (table = readTable(key)));
  return table as ConfigRow<K>[];
}

/** Returns the first row with these values. Refuses the request if there is none. */
export function row<K extends ConfigTables>(key: K, values: Partial<ConfigRow<K>> = {}): ConfigRow<K> {
  const columns = Object.keys(values) as (keyof ConfigRow<K>)[];
  return rows(key).find(one => columns.every(column => one[column] === values[column])) ?? refuseMissing(key, JSON.stringify(values));
}

function readTable(key: ConfigTables): object[] {
  const files = new ContentFiles();
  const names = JSON.parse(new TextDecoder().decode(files.get(`config_md5_${files.configMD5}.json`).body)) as Record<string, string>;
  const type: MessageClass<{ Ary: object[] }> = pb[key];
  return type.decode(files.get(names[`${key}.bytes`]).body).Ary;
}
