/*
 * Answers requests about the maps: what a player has opened, what can be opened, and what the
 * client reports from the field. Explored holds the opened units and is read by the login data,
 * the world info and the task counts, so opening a unit shows up in all of them. Opening checks
 * the story, the team level and earlier openings before it changes anything. Kills are booked for
 * rewards here, while battle reports are merely checked for form.
 */
import { gunzipSync } from 'fflate';
import { maps } from '#content/world';
import type { Plain } from '#protocol/message';
import { pb } from '#protocol/pb';
import { hasGuildBuilding } from '../guild/Guilds';
import type { Handlers } from '../Handlers';
import type { Player } from '../Player';
import { ensure } from '../refuse';
import { teamLevelOf } from '../rules/itemUse';
import { Team } from '../rules/Team';
import { row } from '../tables';
import { areaUnits } from '../world/areaUnits';
import { bookKills } from '../world/bookKills';
import { dropLimitsOf } from '../world/dropLimits';
import { Explored, unitTypeByTask } from '../world/Explored';
import { Hunt } from '../world/Hunt';
import { Story } from './tasks';

const { FUNCTION_UNIT_TYPE: Type, ERR_CODE } = pb;

const worldInfoOf = (player: Player, mapID: number): Plain<pb.WorldInfo> => ({
  CurrentMapID: mapID,
  FunctionUnitInfos: player.part(Explored).infosOf(mapID),
});

export default (handlers: Handlers): void => {
  // Lets tasks count the units that are open on the home map, with one measure for each task type
  // in the table.
  for (const [task, type] of unitTypeByTask)
    handlers.measure(task, (player, wanted) => {
      const open = player.part(Explored).idsOf(maps.homeland.id, type);
      // An empty list of wanted ids stands for any unit. With units 3, 5 and 8 open, an empty list
      // counts 3, and a list of 5 and 9 counts 1.
      return open.filter(id => !wanted.length || wanted.includes(id)).length;
    });

  // Players always start on the home map.
  handlers.onLogin((info, player) => {
    player.part(Hunt).booked.clear();
    const levels = [...player.part(Explored).buildingLevels];
    info.WorldInfo = worldInfoOf(player, maps.homeland.id);
    info.BuildInfo = { FunctionBuildingItemInfos: levels.map(([UnitID, BuildingLevel]) => ({ UnitID, BuildingLevel })) };
    // Spreads the existing UserPropInfo first, so that fields already set on it are kept.
    info.UserPropInfo = { ...info.UserPropInfo, WorldSoftControlInfo: dropLimitsOf(player) };
  });
  handlers.on(pb.GetWorldInfoReq, ({ MapID }, { player }) => ({ WorldInfo: worldInfoOf(player, MapID) }));
  // Returns an entry for every map, including those where the player has no matching units.
  handlers.on(pb.GetExploreFunctionInfoReq, ({ FunctionUnitTypes }, { player }) => ({
    WordInfos: Object.values(maps).map(({ id }) => ({
      CurrentMapID: id,
      FunctionUnitInfos: player.part(Explored).infosOf(id, FunctionUnitTypes),
    })),
  }));
  handlers.on(pb.GetWorldSoftCtlReq, (_, { player }) => ({ Info: dropLimitsOf(player) }));
  handlers.on(pb.GetWorldMapAreaInfoReq, (request, { player }) => ({ WorldUnitInfos: areaUnits(player, request) }));

  handlers.on(pb.ExploreFunctionUnitReq, ({ MapType, MapID, FunctionType, UnitID }, { player }) => {
    // Guild buildings open automatically with the guild's level. This request comes from clients that haven't updated it yet.
    if (MapType === pb.MAP_TYPE.MAP_TYPE_GUILD) return hasGuildBuilding(player, { id: UnitID }) ? {} : ERR_CODE.ERR_CODE_FEATURE_LOCKED;
    // Chests are refused here, as is any map type other than the world.
    ensure(MapType === pb.MAP_TYPE.MAP_TYPE_WORLD && FunctionType !== Type.FUNCTION_UNIT_TYPE_CHEST);
    const { Cost, Rewards, MainTaskID, TeamLevel } = row('FunctionUnit', { MapID, FunctionType, UnitID });
    const explored = player.part(Explored);
    // A unit opens only once. Without this check, a repeated request would pay the cost and give
    // the rewards again.
    ensure(!explored.idsOf(MapID, FunctionType).includes(UnitID), ERR_CODE.ERR_CODE_ALREADY_CLAIMED);
    // The unit's main task must be claimed and the team level reached. Both failures give the same
    // code, so the client can't tell them apart by the reply.
    ensure(player.part(Story).hasClaimed(MainTaskID) && teamLevelOf(player) >= TeamLevel, ERR_CODE.ERR_CODE_FEATURE_LOCKED);
    explored.add(MapID, FunctionType, UnitID);
    // Opening a unit of this type also adds its hero to the team, looked up by map and unit.
    if (FunctionType === Type.FUNCTION_UNIT_TYPE_DEATH_HERO)
      player.part(Team).takeAlong(row('FunctionDeathHero', { MapID, UnitID }).HeroUnitID);
    // The cost is paid before the rewards are given, so the rewards can't help to cover it.
    return { Rewards: [player.pay(Cost), player.give(Rewards)] };
  });

  handlers.on(pb.SyncWorldInfoReq, ({ SyncWorldInfo }, { player }) => {
    ensure(SyncWorldInfo, ERR_CODE.ERR_CODE_SERVER_BAD_PARAM);
    // Book the kills before building the reply, so that the team level and drop limits in it
    // include any change they cause.
    const Rewards = [bookKills(player, SyncWorldInfo.SyncStruckDownInfos)];
    // Always include the level, since an earlier reply with a new level may have been lost.
    return { Rewards, TeamLevel: teamLevelOf(player), ChangeSoftInfo: dropLimitsOf(player) };
  });
  // The server doesn't simulate the battle. It only checks that the report is readable and not empty.
  handlers.on(pb.SyncWorldBattleResultReq, ({ SyncBattleResultInfo }) => {
    ensure(pb.SyncBattleResultInfo.decode(gunzipSync(SyncBattleResultInfo)).CheckUnitIndexes.length, ERR_CODE.ERR_CODE_BATTLE_CHECK_ERROR);
    return {};
  });
};
