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
/** The outpost that opens by itself. Outposts are the teleports of the first set of places. */
const outpost = { PlaceSetID: 1, UnitID: 2 };
const MAX_UNLOCK_RETRY = 10;
const logger = new Logger('UnlockOutpostPlainUtils');

type Progress = (done: number, total: number, what: string) => void;

/** Opens the first outpost for a player who has left the island, without asking and without a show. */
export class UnlockOutpostPlainUtils {
  /** How many outposts are still to be opened. Once it is 0, nothing is tried any more. */
  static islockAllTeleports = 1;

  /** Tries again and again. However often it is called, one loop runs. */
  static readonly UnlockAllTeleport = onePress(async () => {
    for (let runs = 0; UnlockOutpostPlainUtils.islockAllTeleports !== 0; runs++) {
      if (runs === MAX_UNLOCK_RETRY) return logger.warn('the outposts stay locked');
      await Utility.waitSeconds(1);
      await UnlockOutpostPlainUtils.unlockAllTeleports();
      await Utility.waitSeconds(0.1);
    }
  });

  /** One try. It acts only on an outpost's own map: on another the same id is another teleport. */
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

  /** Has the teleport on the map take its open look. False if its unit hasn't been seen yet: it will find itself open. */
  static refreshTeleportUnitOnScene(unitID: number, showTip = false): boolean {
    const unit = teleportsOnMap().find(one => one.UnitID === unitID && one.isLoad());
    return !!unit?.applyRemoteUnlock(showTip);
  }
}

function lockedOutposts(world: WorldMapManager): TeleportData[] {
  const all = [...TeleportModule.Instance.teleportDataMap.values()].flatMap(ofMap => ofMap.get(outpost.UnitID) ?? []);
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
