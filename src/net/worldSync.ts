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
  /** Whether the stock shows what no report has told yet. */
  hasUntoldDrops(): boolean;
}

type SendReport = (request: pb.SyncWorldInfoReq) => Promise<pb.SyncWorldInfoRsp | null>;

const POLL_SECONDS = 0.05;

/** The end of the report under way, by world. All who wait for it go on together, in the order in which they came. */
const endings = new WeakMap<WorldSynchronisation, Promise<void>>();

function endOfSync(world: WorldSynchronisation): Promise<void> {
  const wait = async (): Promise<void> => {
    do await PNContext.Instance.waitSeconds(POLL_SECONDS);
    while (world.isSyncingWorld());
    endings.delete(world);
  };
  if (!endings.has(world)) endings.set(world, wait());
  return endings.get(world)!;
}

/** Reports what the server doesn't know yet. True when it then knows all of it. */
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
      await endOfSync(world);
      return world.isLastSyncSuccess();
    default:
      return false;
  }
}

/** Reports drops right ahead of a deed, which doesn't wait for the answer: what fell a moment ago can be spent. */
export function tellDrops(world: WorldSynchronisation, send: SendReport): true | Promise<true> {
  const tell = (): true => {
    if (world.hasUntoldDrops()) void flushWorld(world, send);
    return true;
  };
  // An earlier report may fail, and would leave its drops to the next.
  return world.isSyncingWorld() ? flushWorld(world, send).then(tell) : tell();
}
