import type { Plain } from '#protocol/message';
import type { pb } from '#protocol/pb';
import type { Player } from '../Player';
import { Hunt, rowOf } from './Hunt';
import { bonusLootsOf } from './luck';
import { wanderersOf } from './wanderers';

/** Number of future kills for which loot is drawn in advance. */
const KILLS_AHEAD = 5;

/** Returns an area's units that the server respawns. Living units are included, since the client doesn't respawn units that are missing. */
export function areaUnits(player: Player, { MapID, Units }: pb.GetWorldMapAreaInfoReq): Plain<pb.WorldUnitInfo>[] {
  const wanderers = wanderersOf(player, MapID);
  const units = new Map(Units.map(({ UnitID, UnitCategory }) => [UnitID, UnitCategory]));
  for (const { UnitID, UnitCategory } of wanderers.values()) units.set(UnitID, UnitCategory);
  return [...units]
    .filter(([id, category]) => rowOf(category, id)?.IsSrvRefresh)
    .map(([id, category]) => ({ ...unitInfo(player, category, id), ...wanderers.get(id) }));
}

function unitInfo(player: Player, UnitCategory: pb.UNIT_CATEGORY, UnitID: number): Plain<pb.WorldUnitInfo> {
  const { deaths, booked } = player.part(Hunt);
  const death = deaths.get(UnitID);
  const next = (booked.get(UnitID)?.upTo ?? 0) + 1;
  return {
    UnitID,
    UnitCategory,
    ...(death && death.respawnTime > player.now && { RespawnTime: death.respawnTime, BeforeStruckDownInfos: death.places }),
    UnitStruckDownLoot: Array.from({ length: KILLS_AHEAD }, (_, i) => ({
      StruckDownIndex: next + i,
      DropLoots: bonusLootsOf(player, UnitID, next + i),
    })),
  };
}
