import { findService } from '#framework/services';
import { waitUntil } from '#framework/util/waits';
import { commandMap } from './commands';
import { NetworkManager } from './NetworkManager';

declare module '#framework/services' {
  interface Services {
    rereadStock(): Promise<void>;
  }
}

/** A module, as far as its requests are concerned. */
export interface Asker {
  readAnew(): unknown;
}

const POLL_MS = 200;

/** After a deed that went out in vain: the server may have carried it out all the same. On a closed line this waits for the opening. */
export async function readAnew(command: number, module: Asker): Promise<void> {
  const isOpen = (): boolean => NetworkManager.Instance.isOpen();
  if (!isOpen()) await waitUntil(isOpen, 0, POLL_MS);
  const Reply = commandMap.get(command + 1);
  const changesHeroes = !!Reply && 'ChangeHeroInfo' in new Reply();
  // The server counts deeds for the story's task.
  void findService('MainTaskModule')?.data.checkTaskFinish();
  // Pieces of gear are stock, too.
  const records = new Set([module, findService('EquipmentModule'), findService('RuneModule')]);
  await Promise.all([
    findService('rereadStock')?.(),
    changesHeroes && findService('TeamModule')?.rereadHeroes(),
    ...[...records].map(record => record?.readAnew()),
  ]);
  // What they show may be another module's.
  await findService('GameUIManager')?.askAgain();
}
