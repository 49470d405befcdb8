import { ConfigModule, type ConfigRow } from '#framework/config/ConfigModule';
import type { ConfigTables } from '#framework/lists/ConfigTables';

/** Groups a table's rows by a key. Keeps the table's order. */
export function rowsBy<K extends ConfigTables>(table: K, keyOf: (row: ConfigRow<K>) => number): Map<number, ConfigRow<K>[]> {
  const groups = new Map<number, ConfigRow<K>[]>();
  for (const row of ConfigModule.getConfigAry(table) ?? []) {
    const group = groups.get(keyOf(row));
    if (group) group.push(row);
    else groups.set(keyOf(row), [row]);
  }
  return groups;
}
