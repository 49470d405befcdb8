import { Logger } from '#framework/log/Logger';
import { loadTracks } from '#framework/util/loadTracks';

const logger = new Logger('UnitTables');

/** Fills the tables from a data asset. Each of its tracks is a list of [key, value] pairs for one table. */
export async function fillTables(path: string, tables: readonly Map<number, unknown>[]): Promise<void> {
  const tracks = await loadTracks<[key: number, value: unknown][]>(path);
  if (tracks.length > tables.length) logger.warn(`${path} has ${tracks.length} tracks; only ${tables.length} are read`);
  for (const [i, table] of tables.entries()) for (const [key, value] of tracks[i] ?? []) table.set(key, value);
}
