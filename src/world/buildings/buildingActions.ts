/*
 * Maps each building type to what a tap on the open building does, mostly showing a view.
 * FunctionBuildingUnit looks up the entry by type and passes its unit id; the town's shortcuts use
 * the same table unless they bring their own action. Entries that depend on a guild, an event or a
 * start time go through the functions below the table, which check the current state first and may
 * show a tip or another view instead.
 */
import { UnitObjectPointPrefix } from '#battle/units/core/UnitConst';
import { GameTime } from '#framework/clock/GameTime';
import { services } from '#framework/services';
import { languages } from '#framework/text/languages';
import { GameMapManager } from '#map/GameMapManager';
import { pb } from '#protocol/pb';
import { tell } from '#ui/helpers/tell';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';

const B = pb.FUNCTION_BUILDING_TYPE;
const GODDESS_EQUIPMENT_PAGE = 1;
const GUILD_TASKS_TAB = 3;
/**
 * The point's name is the prefix for teleportation circles followed by the circle's digits. It
 * belongs to the map with this id, so the two must be changed together.
 */
const expedition = { mapID: 104030101, point: `${UnitObjectPointPrefix.TeleportationCircle}400501001` };

/**
 * A function rather than a constant, so the controller is looked up at the tap and not while this
 * module loads.
 */
const views = () => GameViewCtrl.Instance;
/**
 * Three building types share this action, so the unit id has to tell the view which building was
 * tapped.
 */
const showResources = (unitID: number) => views().showResourceBuildingView(unitID);

/** For each building type, what a tap on the open building does. Buildings without an entry do nothing. */
export const buildingActions: Readonly<Partial<Record<pb.FUNCTION_BUILDING_TYPE, (unitID: number) => unknown>>> = {
  [B.FUNCTION_BUILDING_TYPE_PUB]: () => views().showPubMainView(),
  [B.FUNCTION_BUILDING_TYPE_TRAINING]: () => views().showTrainingGroundView(),
  [B.FUNCTION_BUILDING_TYPE_GOLD_MINE]: showResources,
  [B.FUNCTION_BUILDING_TYPE_MINE]: showResources,
  [B.FUNCTION_BUILDING_TYPE_LOGGING_CAMP]: showResources,
  [B.FUNCTION_BUILDING_TYPE_SUMMON_PORTAL]: () => views().showDungeonCenterView(),
  [B.FUNCTION_BUILDING_TYPE_GODDESS]: () => views().showGoddessMainView(GODDESS_EQUIPMENT_PAGE),
  [B.FUNCTION_BUILDING_TYPE_ARENA]: () => services.ArenaModule.openArenaMainView(),
  [B.FUNCTION_BUILDING_TYPE_TRIAL_POWER]: () => views().showTowerView(pb.TOWER_TYPE.TOWER_TYPE_TRIAL),
  [B.FUNCTION_BUILDING_TYPE_GUARDIAN]: () => views().showDaemonDrawView(),
  [B.FUNCTION_BUILDING_TYPE_TASK_BOARD]: () => views().showTasksBoardView(),
  [B.FUNCTION_BUILDING_TYPE_DRAGON_NEST]: openDragonNest,
  [B.FUNCTION_BUILDING_TYPE_EQUIP_ENCHANT]: () => views().showEquipEnchantMainView(),
  [B.FUNCTION_BUILDING_TYPE_GUILD]: goToGuild,
  [B.FUNCTION_BUILDING_TYPE_GUILD_HALL]: openGuildHall,
  [B.FUNCTION_BUILDING_TYPE_GUILD_GAME]: openGuildBoss,
  // Shows the same view as the task board, but passes the guild's tab.
  [B.FUNCTION_BUILDING_TYPE_GUILD_TASK]: () => views().showTasksBoardView(GUILD_TASKS_TAB),
  [B.FUNCTION_BUILDING_TYPE_GUILD_SHOP]: openGuildShop,
  [B.FUNCTION_BUILDING_TYPE_GUILD_RESEARCH]: () => services.ExclusiveEquipmentModule.openChestView(),
  [B.FUNCTION_BUILDING_TYPE_FOREST_SHOP]: openForestShop,
  // Takes the current team's heroes along to the world map and places them at the expedition's
  // point.
  [B.FUNCTION_BUILDING_TYPE_EXPEDITION]: () =>
    GameMapManager.Instance.onChangeMapView(
      expedition.mapID,
      pb.MAP_TYPE.MAP_TYPE_WORLD,
      services.TeamModule.getCurTeamHeroAry(),
      expedition.point,
    ),
};

async function openDragonNest(): Promise<void> {
  // The module is asked at each tap, because an unlocked building doesn't mean that the event is
  // running.
  if (await services.DragonNestModule.dragonNestIsStart()) await views().showDragonNestPlayMainView();
  else tell(languages.activity_not_open);
}

/** Opens the guild's town, or the search for a guild if the player has none. */
export async function goToGuild(): Promise<void> {
  const guild = services.GuildModule;
  // Checked here too, since this function is exported and can be called without a building's own
  // lock check.
  if (!guild.IsOpen) return tell(languages.common_tip_coming_soon);
  // Local data may not yet know about a guild that the player has joined, so it is fetched before
  // the second check decides. A player already known as a member skips the request.
  if (!guild.Data.IsJoinedGuild) await guild.getGuildInfo();
  if (guild.Data.IsJoinedGuild) await guild.enterGuildMap();
  else await views().showGuildSearchView();
}

async function openGuildHall(): Promise<unknown> {
  // Unlike goToGuild(), this trusts the local data when it says there is no guild. For members,
  // the guild's data is fetched again before the hall is shown.
  if (!services.GuildModule.Data.IsJoinedGuild) return views().showGuildSearchView();
  await services.GuildModule.getGuildInfo();
  return views().showGuildHallView();
}

async function openGuildBoss(): Promise<void> {
  const boss = services.GuildBossModule;
  // The order matters: IsClose is read only after the boss data has been loaded successfully. A
  // failed load gives the same tip as a closed event.
  if ((await boss.initGuildBossData()) && !boss.Data.IsClose) await views().showGuildBossPlayMainView();
  else tell(languages.activity_not_open);
}

export function isGuildShopOpen(): boolean {
  const store = services.ActivityModule.Data.getActivityDataByActivityType(pb.ACTIVITY_TYPE.ACTIVITY_TYPE_UNIVERSAL_STORE_GUILD);
  // A store without activity data counts as closed, and so does one that is complete.
  return !!store && !store.isComplete();
}
async function openGuildShop(): Promise<void> {
  // While the shop is closed, a tap shows neither a view nor a tip.
  if (!isGuildShopOpen()) return;
  await views().showBlackMarketView({ specifyShowFirstTypes: [pb.BLACK_MARKET_FIRST_TYPE.BLACK_MARKET_FIRST_TYPE_GUILD] });
}

async function openForestShop(): Promise<void> {
  // The activity's type is asked for first, because the data with its times is stored under that
  // type.
  const type = services.ActivityEnergyForestEntranceModule.Data.getEntranceActivityType();
  const forest = services.ActivityModule.Data.getActivityDataByActivityType(type);
  // One reading of the clock serves both comparisons, and both bounds belong to the open time.
  // With a start of 100 and a close of 200, 99 shows the preview, 100 and 200 open the main view,
  // and 201 gives the offline tip.
  const now = GameTime.getGameTime();
  if (!forest) tell(languages.activity_without);
  else if (now < forest.starTime) await views().showActivityEnergyForestPreviewView();
  else if (now > forest.closeTime) tell(languages.common_activity_offline);
  else await views().showActivityEnergyForestEntranceMainView();
}
