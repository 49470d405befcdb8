import { services } from '#framework/services';
import { waitUntil } from '#framework/util/waits';
import { findsPlayerElsewhere, isLate } from '#net/lateAnswers';
import { pb } from '#protocol/pb';

const POLL_MS = 1000;

/**
 * Whether a reply may be shown now. A late one waits until no tutorial is running and the player is on the map of the request or on the
 * world map. Otherwise it could interrupt a fight.
 */
export function isQuietFor(answer: object): boolean {
  if (!isLate(answer)) return true;
  const isAway = findsPlayerElsewhere(answer) && !services.GameMapManager.checkCurrentMapType(pb.MAP_TYPE.MAP_TYPE_WORLD);
  return !isAway && !services.NoviceModule.isPlayingNovice();
}

export async function untilQuietFor(answer: object): Promise<void> {
  if (!isQuietFor(answer)) await waitUntil(() => isQuietFor(answer), 0, POLL_MS);
}
