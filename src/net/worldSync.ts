import { PNContext } from '#framework/async/PNContext';
import { WorldSyncStatus } from '#framework/lists/MainConst';
import type { pb } from '#protocol/pb';

/** What the player did on the world map and the server doesn't know yet. */
export interface WorldSynchronisation {
  getSyncStatus(): WorldSyncStatus;
  isSyncingWorld(): boolean;
  isLastSyncSuccess(): boolean;
  getSyncWorldInfoReq(): pb.SyncWorldInfoReq | null;
  completeSyncWorldInfo(request: pb.SyncWorldInfoReq, reply: pb.SyncWorldInfoRsp | null, ok: boolean): void;
  resetSyncTimer(): void;
}

const POLL_SECONDS = 0.05;

/** True when the server knows all of it. */
export async function flushWorld(
  world: WorldSynchronisation,
  send: (request: pb.SyncWorldInfoReq) => Promise<pb.SyncWorldInfoRsp | null>,
): Promise<boolean> {
  switch (world.getSyncStatus()) {
    case WorldSyncStatus.NULL:
      return true;
    case WorldSyncStatus.ENABLE: {
      const request = world.getSyncWorldInfoReq();
      if (!request) return true;
      world.resetSyncTimer();
      const reply = await send(request);
      const ok = reply?.Head?.Code === 0;
      world.completeSyncWorldInfo(request, reply, ok);
      return ok;
    }
    case WorldSyncStatus.SYNCING:
      while (world.isSyncingWorld()) await PNContext.Instance.waitSeconds(POLL_SECONDS);
      return world.isLastSyncSuccess();
    default:
      return false;
  }
}
