import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import type { Logger } from '#framework/log/Logger';
import { waitCallback } from '#framework/util/waits';
import type { HotUpdateManager } from '#launch/update/HotUpdateManager';
import type { pb } from '#protocol/pb';

interface HotUpdate {
  manager: HotUpdateManager;
  info: pb.ClientHotInfo | null | undefined;
  cdnRoot: string | undefined;
  logger: Logger;
  showRatio(ratio: number): void;
}

/**
 * Updates the files of a native build. Returns true if the game has to restart. If an optional update fails, the launch continues without
 * it.
 */
export async function hotUpdate({ manager, info, cdnRoot, logger, showRatio }: HotUpdate): Promise<boolean> {
  if (!info) return false;
  if (!cdnRoot) {
    logger.info('no root of updates');
    return false;
  }
  manager.setCDNRoot(`${cdnRoot}/cdn`);
  manager.setRemoteManifestMD5(info.MainifestMD5);
  try {
    if (!(await persist(() => manager.checkUpdate(), info.IsForce))) return false;
    if (!(await confirm(manager.getUpdateSizeText(), info.IsForce))) return false;
    const isDone = await persist(() => manager.startUpdate(showRatio).then(() => true), info.IsForce);
    if (!isDone) return false;
    await ask(EventEnum.APP_HOT_UPDATE_SUCCESS);
    return true;
  } catch (error) {
    logger.error('hot update failed:', error);
    return false;
  }
}

/** Runs a step of an update. If it fails in a forced update, runs it again when the player presses retry. Otherwise returns false. */
async function persist(step: () => Promise<boolean>, isForced: boolean): Promise<boolean> {
  for (;;) {
    try {
      return await step();
    } catch {
      // The manager has already told the player the reason.
      if (!isForced) return false;
      await ask(EventEnum.APP_HOT_UPDATE_RETRY);
    }
  }
}
function ask(event: number): Promise<unknown> {
  const [answer, callback] = waitCallback();
  EventManager.Instance.emit(event, callback);
  return answer;
}
function confirm(size: string, isForced: boolean): Promise<boolean> {
  return new Promise(resolve =>
    EventManager.Instance.emit(
      EventEnum.APP_HOT_UPDATE_CONFIRM,
      size,
      isForced,
      () => resolve(true),
      () => resolve(false),
    ),
  );
}
