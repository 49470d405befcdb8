import { findService } from '#framework/services';
import { waitUntil } from '#framework/util/waits';
import type { PieceRecord } from '#items/contracts';
import type { pb } from '#protocol/pb';
import { commandMap } from './commands';
import { NetworkManager } from './NetworkManager';

declare module '#framework/services' {
  interface Services {
    rereadStock(): Promise<pb.Reward>;
  }
}

/** A module, as far as its requests are concerned. */
export interface Asker {
  readAnew(): unknown;
}

const POLL_MS = 200;

/**
 * After a deed that went out in vain: the server may have carried it out all the same. On a closed line this waits for the opening. What has
 * come is shown if no other answer will; `map` is where the player earned it. True when there was something.
 */
export async function readAnew(command: number, module: Asker, isLast: boolean, map: unknown): Promise<boolean> {
  const isOpen = (): boolean => NetworkManager.Instance.isOpen();
  if (!isOpen()) await waitUntil(isOpen, 0, POLL_MS);
  const Reply = commandMap.get(command + 1);
  const reply = Reply ? new Reply() : {};
  const changesHeroes = 'ChangeHeroInfo' in reply || 'HeroPowerInfo' in reply;
  // Pieces of gear are stock, too.
  const gear = [findService('EquipmentModule'), findService('RuneModule')];
  const records = new Set([module, ...gear]);
  // The server counts deeds for the story's task, but tells of it only after a report of the drops, which may go unanswered as well.
  const story = findService('MainTaskModule');
  if (story !== module) void story?.readAnew();
  const [gained] = await Promise.all([
    findService('rereadStock')?.(),
    changesHeroes && findService('TeamModule')?.rereadHeroes(),
    ...[...records].map(record => record?.readAnew()),
  ]);
  // What they show may be another module's.
  await findService('GameUIManager')?.askAgain();
  const rewards = findService('RewardManager');
  if (!gained || !rewards) return false;
  if (!isLast) void rewards.checkRewardHeros(gained);
  const pieces = gear.flatMap((module): readonly PieceRecord[] => module?.Data.records.found ?? []);
  return isLast && rewards.showFound(gained, pieces, map);
}
