import { Logger } from '#framework/log/Logger';
import { services } from '#framework/services';
import { Utility } from '#framework/util/Utility';
import { GameMapManager } from '#map/GameMapManager';
import { GameNetService } from '#net/GameNetService';
import { pb } from '#protocol/pb';
import { TaskCenterModule } from '#tasks/core/TaskCenterModule';
import { onePress } from '#ui/helpers/onePress';
import { takeQuietly } from '../functions/FunctionUnit';
import type { WorldMapManager } from '../WorldMapManager';
import { FunctionTeleportUnit } from './FunctionTeleportUnit';
import { type TeleportData, TeleportModule } from './TeleportModule';

const { FUNCTION_UNIT_TYPE_TELEPORTATION: TELEPORT } = pb.FUNCTION_UNIT_TYPE;
/** The outpost that is unlocked automatically. Each map may have one, since unit ids are only unique within a map. */
const outpost = { PlaceSetID: 1, UnitID: 2 };
const MAX_UNLOCK_RETRY = 10;
const logger = new Logger('UnlockOutpostPlainUtils');

type Progress = (done: number, total: number, what: string) => void;

/** Unlocks the outposts for players who have left the tutorial's island. Shows no question and no animation. */
export class UnlockOutpostPlainUtils {
  /** The number of outposts that are still locked; 1 before the first check, so that it runs. At 0, no more requests are sent. */
  static islockAllTeleports = 1;

  /** Tries to unlock the outposts, up to `MAX_UNLOCK_RETRY` times. Calls during a running loop are ignored. */
  static readonly UnlockAllTeleport = onePress(async () => {
    for (let runs = 0; UnlockOutpostPlainUtils.islockAllTeleports !== 0; runs++) {
      if (runs === MAX_UNLOCK_RETRY) return logger.warn('the outposts stay locked');
      await Utility.waitSeconds(1);
      await UnlockOutpostPlainUtils.unlockAllTeleports();
      await Utility.waitSeconds(0.1);
    }
  });

  /** Tries once to unlock the outposts on the current map. */
  static async unlockAllTeleports(progress?: Progress): Promise<void> {
    if (UnlockOutpostPlainUtils.islockAllTeleports === 0) return;
    const world = GameMapManager.Instance.WorldMapManager;
    if (!world?.MapView) return logger.warn('no world map is shown');
    const locked = lockedOutposts(world);
    UnlockOutpostPlainUtils.islockAllTeleports = locked.length;
    if (!GameNetService.Instance.isOpen()) return logger.info('the line is down');
    let done = 0;
    for (const teleport of locked) {
      if (teleport.MapID !== world.MapID || !(await unlockTeleportUnit(world, teleport))) continue;
      UnlockOutpostPlainUtils.islockAllTeleports--;
      progress?.(++done, locked.length, '传送阵');
      await Utility.waitSeconds(0.2);
    }
  }

  /** Shows an unlocked teleport as open. Returns false if it is still locked, or not loaded on the current map. */
  static refreshTeleportUnitOnScene(unitID: number, showTip = false): boolean {
    const unit = teleportsOnMap().find(one => one.UnitID === unitID && one.isLoad());
    return !!unit?.applyRemoteUnlock(showTip);
  }
}

function lockedOutposts(world: WorldMapManager): TeleportData[] {
  const all = [...TeleportModule.Instance.teleportDataMap.values()].flatMap(teleportsByUnit => teleportsByUnit.get(outpost.UnitID) ?? []);
  const isOpen = ({ Unlock, MapID, UnitID }: TeleportData) => Unlock || (MapID === world.MapID && world.isFunctionUnlock(TELEPORT, UnitID));
  return all.filter(teleport => teleport.PlaceSetID === outpost.PlaceSetID && !isOpen(teleport));
}

async function unlockTeleportUnit(world: WorldMapManager, teleport: TeleportData): Promise<boolean> {
  const { MapID, UnitID } = teleport;
  if (!services.MainTaskModule.isCompleteTaskId(world.getFunctionAttrConfig(TELEPORT, UnitID)?.MainTaskID ?? 0)) {
    logger.warn(`outpost ${UnitID} waits for its task`);
    return false;
  }
  const reply = await world.sendUnlockFunctionReq(TELEPORT, UnitID);
  if (reply?.Head?.Code !== 0) {
    logger.warn(`outpost ${UnitID} wasn't opened:`, reply?.Head?.Code, reply?.Head?.Msg);
    return false;
  }
  takeQuietly(reply.Rewards);
  teleport.Unlock = true;
  if (world.MapID !== MapID) return true;
  world.setFunctionUnlock(TELEPORT, UnitID);
  if (!UnlockOutpostPlainUtils.refreshTeleportUnitOnScene(UnitID)) TaskCenterModule.Instance.updateBuildTelePortation(UnitID);
  return true;
}

export const teleportsOnMap = (): FunctionTeleportUnit[] =>
  GameMapManager.Instance.CurMapView?.getUnitList().filter(unit => unit instanceof FunctionTeleportUnit) ?? [];
