import { ConfigTables } from '#framework/lists/ConfigTables';
import { rows } from '../../peer/tables';

/** The rows of all tables but the skipped ones. */
export const tablesBut = (...skipped: ConfigTables[]): object[] =>
  Object.values(ConfigTables).flatMap((key): readonly object[] => (skipped.includes(key) ? [] : rows(key)));

/** Collects the numbers of all fields with this name, at any depth. With `below`, only inside a field whose name matches it. */
export function numbersIn(data: unknown, field: string, below?: RegExp): number[] {
  if (typeof data !== 'object' || !data) return [];
  return Object.entries(data).flatMap(([key, value]) => {
    if (key === field && typeof value === 'number') return value && !below ? value : [];
    return numbersIn(value, field, below?.test(key) ? undefined : below);
  });
}
