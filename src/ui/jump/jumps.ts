/*
 * Holds the table that links each jump type to the conditions and the function for opening its
 * target. The rows only state their conditions: `JumpUtils.isOpen` tests them in the order
 * building, feature, activity, `check`, and shows a toast for the first that fails.
 * `JumpUtils.jumpTo` then closes the pop-ups and calls `open` with the jump's arguments. A type
 * without a row passes the test and opens nothing, so a new target needs a row here. Rows differ
 * in how they hand on arguments: some spread them, others pass the whole list as one array, as the
 * view's method expects.
 */
import { services } from '#framework/services';
import { languages } from '#framework/text/languages';
import { pb } from '#protocol/pb';
import type { ShowArgs } from '#ui/lists/ViewFacade';
import type { ViewLayer } from '#ui/lists/ViewLayer';
import { type ViewFormName, ViewForms } from '../lists/ViewForms';
import { GameUIManager } from '../views/GameUIManager';
import { GameViewCtrl } from '../views/GameViewCtrl';
import { COMMON_ACTIVITY_COLLECTION_TYPE } from './COMMON_ACTIVITY_COLLECTION_TYPE';

/** A jump target and its conditions. */
export interface Jump {
  /** Building that must exist on the world map. */
  readonly building?: pb.FUNCTION_BUILDING_TYPE;
  /**
   * Feature that the player must have unlocked.
   */
  readonly feature?: pb.FEATURE_UNLOCK_TYPE;
  /** Activity that must be running. */
  readonly activity?: pb.ACTIVITY_TYPE;
  /**
   * Further condition that needs asynchronous work. It is asked last, only when the others hold;
   * false gives the same toast as a locked feature.
   */
  readonly check?: () => Promise<boolean>;
  // biome-ignore lint/suspicious/noExplicitAny: each place knows its own arguments, which come from tables
  readonly open: (...args: any[]) => unknown;
}

/** Arguments of a jump to the recruitment view. */
interface PubOptions {
  /**
   * These fields are passed on by position, in an order that `showPub` fixes.
   */
  closeCallback?: () => void;
  layer?: ViewLayer;
  scheduleID?: number;
  onshowCallback?: () => void;
}

/**
 * Read once, when this module is loaded, whereas the members of `services` are looked up at each
 * jump.
 */
const game = GameViewCtrl.Instance;
/**
 * Short names for the enums, which the table below repeats in nearly every row.
 */
const J = pb.JUMP_TYPE;
const A = pb.ACTIVITY_TYPE;
const B = pb.FUNCTION_BUILDING_TYPE;
const F = pb.FEATURE_UNLOCK_TYPE;
const C = COMMON_ACTIVITY_COLLECTION_TYPE;

/** Wraps `open` so that it shows a toast instead while payment is closed. */
const paid =
  (open: Jump['open']): Jump['open'] =>
  (...args) =>
    services.PlayerUtils.isJumpPayClose(true) ? undefined : open(...args);
/**
 * Returns a function that ignores the jump's own arguments. The view gets only those fixed in the
 * table, while the form itself is looked up at the time of the jump.
 */
const view =
  (form: ViewFormName, ...args: unknown[]) =>
  () =>
    GameUIManager.Instance.showView(ViewForms[form], ...args);
/**
 * One view serves the happy days of several events, not just that of the dragon boat festival, so
 * it must be told which activity to show.
 */
const holiday = (activity: pb.ACTIVITY_TYPE) => view('DragonBoatHolidayView', activity);
/** Opens the page of an event that sells its packs. */
const packs = (collection: COMMON_ACTIVITY_COLLECTION_TYPE) => () => services.CommonActivityCollectionEntranceModule.jump(collection, 2);
/**
 * Without a page the module gets undefined. The rows test the main activity even when they open
 * one of its pages, such as the tasks or the fund.
 */
const havoc = (page?: pb.ACTIVITY_TYPE) => () => services.HavocTempleModule.openHavoc(page);
/**
 * Works like `havoc`: the rows require the main activity, and the page is optional.
 */
const kingdoms = (page?: pb.ACTIVITY_TYPE) => () => services.ThreeKingDomsModule.openView(page);
/** Opens a page of the dragon boat festival: fund (0), tasks (1) or packs (2). */
const dragonBoat = (page: number) => () => game.showActivityDragonBoatBussinessMainView(page);
/**
 * Does nothing without an item. The pop-ups are already closed by then, since `jumpTo` closes them
 * before it calls `open`.
 */
const heroDetail = (item?: ShowArgs<'HeroDetailView'>[0]): unknown => item && game.showHeroDetailView(item);
/** Index of the guild's tab in `TasksBoardView`. */
const guildTasks = 3;

/**
 * Fills in what a jump leaves out. A jump without arguments opens the gem page with null for the
 * other four; one with a page only replaces the first value.
 */
function showShopView(...[page, ...others]: ShowArgs<'ShopView'>): unknown {
  // These defaults replace undefined only, so the controller gets null for an omitted argument.
  // The page below uses `??` and therefore also falls back when it is null.
  const [layer = null, profile = null, closed = null, closedWith = null] = others;
  return game.showShopView(page ?? pb.STORE_FIRST_TYPE.STORE_FIRST_TYPE_GEM, layer, profile, closed, closedWith);
}
/**
 * Takes the jump's first argument as an object and unpacks it into positional arguments.
 */
function showPub(options?: PubOptions): unknown {
  if (!options) return game.showPubMainView();
  return game.showPubMainView(options.closeCallback, options.layer, options.scheduleID, options.onshowCallback);
}
/** Moves the camera to a building. The map is paused during the movement. */
function showBuilding(unitID?: number): void {
  const { GameMapManager } = services;
  // A missing id or 0 gives no point, so the function ends below without touching the map.
  const point = unitID ? services.CommonGetWayModule.getTaskPointInfo(unitID) : null;
  // Must come before the pause. The map is resumed only by the callback of the camera movement, so
  // returning after `pauseMapView` would leave it paused.
  if (!point?.pos || !GameMapManager.WorldMapManager) return;
  GameMapManager.pauseMapView();
  // The area is passed along with the position, as both come from the same point.
  GameMapManager.WorldMapManager.cameraMoveToLocalPos(point.pos, point.areaID, () => GameMapManager.resumeMapView());
}
/**
 * Opens the arena in its peak form while a season runs, and otherwise a preview with the season's
 * status and time.
 */
async function showPeakArena(): Promise<void> {
  const { PeakArenaModule } = services;
  if (await PeakArenaModule.peakSeasonIsStart()) await game.showArenaMainView(pb.ARENA_TYPE.ARENA_TYPE_PEAK);
  else await game.showPeakArenaPreviewView(PeakArenaModule.Data.getSeasonStatus(), PeakArenaModule.Data.getSeasonStatusTime(), () => {});
}
/**
 * Whether the guild boss is available is only known after its data has been requested, so the view
 * waits for that. The table row tests just the building; a refusal here therefore comes after the
 * pop-ups have been closed, unlike one from `isOpen`, which leaves them open.
 */
async function showGuildHalidom(): Promise<void> {
  if (await services.GuildBossModule.initGuildBossData()) await game.showGuildBossPlayMainView();
  else await game.showToast(languages.activity_not_open);
}

/** All jump targets by type. The types come from tables and buttons. */
export const jumpMap: ReadonlyMap<pb.JUMP_TYPE, Jump> = new Map<pb.JUMP_TYPE, Jump>([
  [J.JUMP_TYPE_SHOP, { feature: F.FEATURE_UNLOCK_TYPE_STORE, open: paid(showShopView) }],
  [
    J.JUMP_TYPE_WELFARE_CENTER,
    { feature: F.FEATURE_UNLOCK_TYPE_WELFARE_CENTER, open: paid((...args) => game.showWelfareCenterMainView(...args)) },
  ],
  [
    J.JUMP_TYPE_ACTIVITY_CENTER,
    { feature: F.FEATURE_UNLOCK_TYPE_ACTIVITY_CENTER, open: paid((...args) => game.showActivityCenterMainView(...args)) },
  ],
  [J.JUMP_TYPE_BAG, { feature: F.FEATURE_UNLOCK_TYPE_BAG, open: (...args) => game.showBagMainView(args) }],
  [J.JUMP_TYPE_RANK, { feature: F.FEATURE_UNLOCK_TYPE_RANK, open: () => game.showRankMainView() }],
  [J.JUMP_TYPE_DAILY_TASK, { feature: F.FEATURE_UNLOCK_TYPE_TASK_BOARD, open: (...args) => game.showTasksBoardView(args) }],
  [J.JUMP_TYPE_BLACK_MARKET, { feature: F.FEATURE_UNLOCK_TYPE_BLACK_MARKET, open: (options = null) => game.showBlackMarketView(options) }],

  [J.JUMP_TYPE_DUNGEON_CENTER, { building: B.FUNCTION_BUILDING_TYPE_SUMMON_PORTAL, open: (...args) => game.showDungeonCenterView(args) }],
  [J.JUMP_TYPE_DAEMON_DRAW, { building: B.FUNCTION_BUILDING_TYPE_GUARDIAN, open: (...args) => game.showDaemonDrawView(args) }],
  [J.JUMP_TYPE_ARENA, { building: B.FUNCTION_BUILDING_TYPE_ARENA, open: () => services.ArenaModule.openArenaMainView() }],
  [J.JUMP_TYPE_BUILDING, { open: showBuilding }],
  [J.JUMP_TYPE_PUB, { building: B.FUNCTION_BUILDING_TYPE_PUB, open: showPub }],
  [J.JUMP_TYPE_GODDESS_BLESS, { building: B.FUNCTION_BUILDING_TYPE_GODDESS, open: (...args) => game.showGoddessMainView(args) }],
  [J.JUMP_TYPE_TRIAL_TOWER, { building: B.FUNCTION_BUILDING_TYPE_TRIAL_POWER, open: (...args) => game.showTowerView(args) }],

  [J.JUMP_TYPE_HERO_UPGRADE_LEVEL, { feature: F.FEATURE_UNLOCK_TYPE_HEROMANAGE, open: heroDetail }],
  [J.JUMP_TYPE_HERO_UPGRADE_STAR, { feature: F.FEATURE_UNLOCK_TYPE_HERO_UPGRADE_STAR, open: heroDetail }],
  [J.JUMP_TYPE_HERO_UPGRADE_AWAKE, { feature: F.FEATURE_UNLOCK_TYPE_HERO_AWAKE, open: heroDetail }],

  [J.JUMP_TYPE_HAVOC_TEMPLE_DUNGEON, { activity: A.ACTIVITY_TYPE_HAVOC_TEMPLE, open: havoc() }],
  [J.JUMP_TYPE_HAVOC_TEMPLE_TASK, { activity: A.ACTIVITY_TYPE_HAVOC_TEMPLE, open: havoc(A.ACTIVITY_TYPE_HAVOC_TEMPLE_TASK) }],
  [J.JUMP_TYPE_HAVOC_TEMPLE_FUND, { activity: A.ACTIVITY_TYPE_HAVOC_TEMPLE, open: paid(havoc(A.ACTIVITY_TYPE_HAVOC_TEMPLE_FUND)) }],
  [J.JUMP_TYPE_PEAK_ARENA, { check: () => services.PeakArenaModule.peakSeasonIsStart(), open: showPeakArena }],
  [J.JUMP_TYPE_THREE_KINGDOM_TASK, { activity: A.ACTIVITY_TYPE_THREE_KINGDOMS, open: kingdoms(A.ACTIVITY_TYPE_THREE_KINGDOMS_TASK) }],
  [J.JUMP_TYPE_THREE_KINGDOM_FUND, { activity: A.ACTIVITY_TYPE_THREE_KINGDOMS, open: paid(kingdoms(A.ACTIVITY_TYPE_THREE_KINGDOMS_FUND)) }],
  [J.JUMP_TYPE_THREE_KINGDOM, { activity: A.ACTIVITY_TYPE_THREE_KINGDOMS, open: kingdoms() }],
  [J.JUMP_TYPE_DRAGON_NEST, { check: () => services.DragonNestModule.dragonNestIsStart(), open: () => game.showDragonNestPlayMainView() }],

  [J.JUMP_TYPE_DRAGON_BOAT_FUND, { activity: A.ACTIVITY_TYPE_FUND_DRAGON_BOAT, open: paid(dragonBoat(0)) }],
  [J.JUMP_TYPE_DRAGON_BOAT_TASK, { activity: A.ACTIVITY_TYPE_DRAGON_BOAT_TASK, open: dragonBoat(1) }],
  [J.JUMP_TYPE_DRAGON_BOAT_PACK, { activity: A.ACTIVITY_TYPE_DRAGON_BOAT_PACK, open: paid(dragonBoat(2)) }],
  [
    J.JUMP_TYPE_DRAGON_BOAT_HAPPY_DAY,
    { activity: A.ACTIVITY_TYPE_DRAGON_BOAT_HAPPY_DAY, open: holiday(A.ACTIVITY_TYPE_DRAGON_BOAT_HAPPY_DAY) },
  ],
  [J.JUMP_TYPE_DRAGON_BOAT_LOTTERY, { activity: A.ACTIVITY_TYPE_DRAGON_BOAT_LOTTERY, open: view('DragonBoatFestivalLotteryView') }],
  [J.JUMP_TYPE_ENERGYFOREST_TASK, { activity: A.ACTIVITY_TYPE_ENERGY_FOREST_TASK, open: holiday(A.ACTIVITY_TYPE_ENERGY_FOREST_HAPPY_DAY) }],
  [
    J.JUMP_TYPE_CRAZY_LOTTERY_TASK,
    { activity: A.ACTIVITY_TYPE_CRAZY_LOTTERY_HAPPY_DAY, open: holiday(A.ACTIVITY_TYPE_CRAZY_LOTTERY_HAPPY_DAY) },
  ],
  [J.JUMP_TYPE_CRAZY_LOTTERY_PACK, { open: packs(C.COMMON_ACTIVITY_COLLECTION_TYPE_CRAZY_LOTTERY) }],
  [
    J.JUMP_TYPE_MAGIC_CAPSULE_TASK,
    { activity: A.ACTIVITY_TYPE_MAGIC_LOTTERY_HAPPY_DAY, open: holiday(A.ACTIVITY_TYPE_MAGIC_LOTTERY_HAPPY_DAY) },
  ],
  [J.JUMP_TYPE_MAGIC_CAPSULE_PACK, { open: packs(C.COMMON_ACTIVITY_COLLECTION_TYPE_MAGIC_LOTTERY) }],
  [J.JUMP_TYPE_LUCKY_TURNTABLE_TASK, { open: holiday(A.ACTIVITY_TYPE_LUCKY_TURNTABLE_HAPPY_DAY) }],
  [J.JUMP_TYPE_LUCKY_TURNTABLE_PACK, { open: packs(C.COMMON_ACTIVITY_COLLECTION_TYPE_LUCKY_TURNTABLE) }],
  [J.JUMP_TYPE_QIXI_TASK, { open: holiday(A.ACTIVITY_TYPE_QIXI_HAPPY_DAY) }],
  [J.JUMP_TYPE_QIXI_PACK, { open: packs(C.COMMON_ACTIVITY_COLLECTION_TYPE_QIXI) }],

  [J.JUMP_TYPE_GUILD_TASK, { open: () => game.showTasksBoardView(guildTasks) }],
  // Guild scores have no view.
  [J.JUMP_TYPE_GUILD_SCORE, { open: () => {} }],
  [J.JUMP_TYPE_GUILD_HALIDOM, { building: B.FUNCTION_BUILDING_TYPE_GUILD_GAME, open: showGuildHalidom }],
  [J.JUMP_TYPE_EXCLUSIVE_EQUIPMENT, { open: () => services.ExclusiveEquipmentModule.openChestView() }],
]);
