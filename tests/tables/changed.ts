import { onTestFinished, vi } from 'vitest';
import type { ConfigRow } from '#framework/config/ConfigModule';
import type { ConfigTables } from '#framework/lists/ConfigTables';
import { rows } from '#peer/tables';
import type { EnterOptions } from '../play/Game';

type Changes = { readonly [K in ConfigTables]?: (rows: readonly ConfigRow<K>[]) => readonly object[] };

/** Makes the peer play with other tables until the test ends. Enter the game with the returned options, so that the client reads them, too. */
export function withTables(changes: Changes): Pick<EnterOptions, 'prepare'> {
  for (const [key, change] of Object.entries(changes) as [ConfigTables, (rows: readonly object[]) => readonly object[]][]) {
    const shared = rows(key) as object[];
    const original = [...shared];
    shared.splice(0, Infinity, ...change(original));
    onTestFinished(() => void shared.splice(0, Infinity, ...original));
  }
  return {
    prepare({ services: { ConfigModule } }) {
      const read = ConfigModule.getConfigAry.bind(ConfigModule);
      vi.spyOn(ConfigModule, 'getConfigAry').mockImplementation(key => (key in changes ? rows(key) : read(key)) as never);
    },
  };
}
