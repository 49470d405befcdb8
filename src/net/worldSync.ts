import { PNContext } from '#framework/async/PNContext';
import { WorldSyncStatus } from '#framework/lists/MainConst';
import type { pb } from '#protocol/pb';

/** The player's actions on the world map that the server doesn't know yet. */
export interface WorldSynchronisation {
  getSyncStatus(): WorldSyncStatus;
  isSyncingWorld(): boolean;
  isLastSyncSuccess(): boolean;
  /** Creates the report of all pending actions. Null if there are none, or if a report is already running. */
  getSyncWorldInfoReq(): pb.SyncWorldInfoReq | null;
  /** Handles the result of a report. `ok` is false if the server refused it or didn't reply. */
  completeSyncWorldInfo(request: pb.SyncWorldInfoReq, reply: pb.SyncWorldInfoRsp | null, ok: boolean): void;
  resetSyncTimer(): void;
  /** True if the stock contains drops that no report has included yet. */
  hasUnreportedDrops(): boolean;
}

type SendReport = (request: pb.SyncWorldInfoReq) => Promise<pb.SyncWorldInfoRsp | null>;

const POLL_SECONDS = 0.05;

/** The end of the running report, by world. All callers share one promise, so that they continue in the order of their calls. */
const endings = new WeakMap<WorldSynchronisation, Promise<void>>();

function waitForSync(world: WorldSynchronisation): Promise<void> {
  const wait = async (): Promise<void> => {
    do await PNContext.Instance.waitSeconds(POLL_SECONDS);
    while (world.isSyncingWorld());
    endings.delete(world);
  };
  if (!endings.has(world)) endings.set(world, wait());
  return endings.get(world)!;
}

/** Reports pending actions to the server. Resolves to true if the server then knows all of them. */
export async function flushWorld(world: WorldSynchronisation, send: SendReport): Promise<boolean> {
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
      await waitForSync(world);
      return world.isLastSyncSuccess();
    default:
      return false;
  }
}

/** Sends pending drops ahead of a request, without waiting for the reply, so that the request can spend them. */
export function reportDrops(world: WorldSynchronisation, send: SendReport): true | Promise<true> {
  const tell = (): true => {
    if (world.hasUnreportedDrops()) void flushWorld(world, send);
    return true;
  };
  // If the running report fails, its drops are left for the next one.
  return world.isSyncingWorld() ? flushWorld(world, send).then(tell) : tell();
}
