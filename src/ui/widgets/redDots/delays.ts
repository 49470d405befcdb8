import { ConfigModule } from '#framework/config/ConfigModule';
import { ConfigTables } from '#framework/lists/ConfigTables';

/** Reads a number of seconds from `ClientConstConfig`; undefined if the column is missing. */
export function secondsOf(column: string): number | undefined {
  const row = ConfigModule.getConfigObj(ConfigTables.ClientConstConfig) as Readonly<Record<string, unknown>> | undefined;
  const seconds = row?.[column];
  return typeof seconds === 'number' ? seconds : undefined;
}
