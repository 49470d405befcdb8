import { onTestFinished, vi } from 'vitest';
import type { ConfigRow } from '#framework/config/ConfigModule';
import type { ConfigTables } from '#framework/lists/ConfigTables';
import { rows } from '#peer/tables';
import type { EnterOptions } from '../play/Game';

/**
 * Makes the peer play with other rows of a table until the test ends. Enter the game with the returned options, so that the client reads
 * them, too.
 */
export function withRows<K extends ConfigTables>(
  table: K,
  change: (rows: readonly ConfigRow<K>[]) => readonly ConfigRow<K>[],
): Pick<EnterOptions, 'prepare'> {
  const shared = rows(table) as ConfigRow<K>[];
  const original = [...shared];
  shared.splice(0, Infinity, ...change(original));
  onTestFinished(() => void shared.splice(0, Infinity, ...original));
  return {
    prepare({ services: { ConfigModule } }) {
      const read = ConfigModule.getConfigAry.bind(ConfigModule);
      vi.spyOn(ConfigModule, 'getConfigAry').mockImplementation(key => (key === (table as string) ? shared : read(key)) as never);
    },
  };
}
