/*
 * Runs the summon and scroll dungeons, together with the portal building that gives access to
 * them. Entering either kind takes a payment, draws the loot and starts the player's single
 * `DungeonRun`; later requests must present its token to move through the floors, respawn and
 * finally collect the loot. Completing a summon dungeon raises the passed level of its difficulty,
 * which, together with the portal's level, decides what can be entered next. Passed dungeons can
 * also be swept for loot a limited number of times a day.
 */
import { dungeonFloors, sweepsADay } from '#content/dungeons/dungeons';
import { goods } from '#content/items/items';
import { buildings } from '#content/world';
import type { ConfigRow } from '#framework/config/ConfigModule';
import type { Plain } from '#protocol/message';
import { pb } from '#protocol/pb';
import type { Call, Handlers } from '../Handlers';
import { type AnyDungeon, DungeonRun, drawLoots, floorInfo, levelOf } from '../modes/DungeonRun';
import { recover } from '../modes/recovery';
import type { Player } from '../Player';
import { ensure } from '../refuse';
import { Team } from '../rules/Team';
import { row, rows } from '../tables';
import { isBuilt } from '../world/Explored';

const { ERR_CODE, TASK_TYPE, DUNGEON_DIFFICULTY_TYPE: Difficulty } = pb;
const {
  DUNGEON_DIFFICULTY_TYPE_NORMAL: NORMAL,
  DUNGEON_DIFFICULTY_TYPE_ELITE: ELITE,
  DUNGEON_DIFFICULTY_TYPE_NIGHTMARE: NIGHTMARE,
} = Difficulty;
const stoneRecovery = { propID: goods.summonStone.id, most: 6, seconds: 3 * 3600 };

type SummonDungeon = ConfigRow<'SummonDungeonList'>;
type RunKey = { DungeonID: number; DungeonToken: string };

/** The player's portal to the dungeons. Its level limits their levels. */
export class SummonPortal {
  level = 1;
  /**
   * The time at which the running upgrade ends, or 0 if there is none.
   */
  upgradeEnd = 0;
  /** The highest completed level, by difficulty. */
  readonly passed = new Map<number, number>();

  constructor({ isSettled }: Player) {
    if (!isSettled) return;
    this.level = 2;
    // Nightmare has no entry, which counts as level 0.
    this.passed.set(NORMAL, 9).set(ELITE, 3);
  }
}

/** Returns the player's current portal. Refuses the request if it hasn't been rebuilt. */
function portalOf(player: Player): SummonPortal {
  ensure(isBuilt(player, buildings.summonPortal), ERR_CODE.ERR_NOT_CONDITION);
  const portal = player.part(SummonPortal);
  // No timer finishes an upgrade; it takes effect when the portal is next read here. At level 2
  // with an `upgradeEnd` of 100, a call at time 100 gives level 3. Code that needs the level must
  // therefore come through this function.
  if (portal.upgradeEnd && portal.upgradeEnd <= player.now) Object.assign(portal, { level: portal.level + 1, upgradeEnd: 0 });
  return portal;
}

const sweeps = (player: Player, difficulty: number) => player.counter(`dungeon sweeps ${difficulty}`, 'day');
const passedOf = (player: Player, difficulty: number): number => player.part(SummonPortal).passed.get(difficulty) ?? 0;
/**
 * One number per difficulty is enough, since passing level 9 counts as passing all levels below
 * it.
 */
const hasPassed = (player: Player, dungeon: SummonDungeon): boolean => passedOf(player, dungeon.DungeonDifficulty) >= levelOf(dungeon);

/** Returns the highest level that the portal allows, even if the player has not got that far; 0 if the difficulty is locked. */
function openLevel(player: Player, difficulty: pb.DUNGEON_DIFFICULTY_TYPE): number {
  // A difficulty without a gate dungeon is open from the start.
  const gate = row('SummonDungeonList', { DungeonDifficulty: difficulty }).CompleteDungeonID;
  if (gate && !hasPassed(player, row('SummonDungeonList', { DungeonID: gate }))) return 0;
  const level = row('SummonPortalBuilding', { Level: portalOf(player).level });
  // The ranges must stand in the order of the difficulty numbers, which start at 1. A missing
  // range counts as locked.
  return [level.UnlockNormalLvRange, level.UnlockEliteLvRange, level.UnlockNightmareLvRange][difficulty - 1]?.Max ?? 0;
}

function buildingInfo(player: Player): Plain<pb.SummonPortalBuildingInfo> {
  const { level, upgradeEnd } = portalOf(player);
  const UnlockDungeonItems = [NORMAL, ELITE, NIGHTMARE].map(difficulty => ({
    DungeonDifficulty: difficulty,
    MaxPassLevel: passedOf(player, difficulty),
    MaxDungeonLevel: openLevel(player, difficulty),
    SweepInfo: { TotalSweepCount: sweepsADay, RemainSweepCount: sweeps(player, difficulty).left(sweepsADay) },
  }));
  return { BuildingLevel: level, LevelUpEndTime: upgradeEnd, UnlockDungeonItems };
}

function enterBuilding(handlers: Handlers): void {
  handlers.on(pb.GetSummonPortalBuildingInfoReq, (_, { player }) => ({
    SummonPortalBuildingInfo: buildingInfo(player),
    PropInfos: [recover(player, stoneRecovery).CouponInfo],
  }));

  handlers.on(pb.UpgradeSummonPortalBuildingReq, (_, { player }) => {
    const portal = portalOf(player);
    const next = row('SummonPortalBuilding', { Level: portal.level + 1 });
    // Only one upgrade can run at a time, as `upgradeEnd` holds a single time.
    ensure(!portal.upgradeEnd && player.part(Team).level >= next.TeamLevel, ERR_CODE.ERR_NOT_CONDITION);
    portal.upgradeEnd = player.now + next.UpgradeTime;
    return { Rewards: [player.pay(next.UpgradeCost)], SummonPortalBuildingInfo: buildingInfo(player) };
  });

  handlers.on(pb.SpeedUpSummonPortalUpgradeReq, (_, { player }) => {
    const portal = portalOf(player);
    ensure(portal.upgradeEnd, ERR_CODE.ERR_NOT_CONDITION);
    const { SpeedUpPropID, SpeedUpTime } = row('BuildingConst');
    // Each started unit of time costs a whole item: with 250 left and units of 60, the price is 5.
    // The remaining time is positive here, because `portalOf` has already finished an upgrade that
    // was due.
    const paid = player.pay({ PropID: SpeedUpPropID, Value: Math.ceil((portal.upgradeEnd - player.now) / SpeedUpTime) });
    // The level isn't raised here. `buildingInfo` reads the portal again, finds the upgrade due
    // and completes it, so the reply already shows the new level.
    portal.upgradeEnd = player.now;
    return { Rewards: [paid], SummonPortalBuildingInfo: buildingInfo(player) };
  });
}

// --- runs of both kinds of dungeons

function beginRun(player: Player, dungeon: AnyDungeon): Plain<pb.DungeonRunInfo> {
  const loots = drawLoots(player, dungeon);
  const run = player.part(DungeonRun);
  // This replaces an unfinished run along with its loot, whichever kind it was. A null reward
  // marks the run as not completed.
  Object.assign(run, { token: `${dungeon.DungeonID}-${run.number}`, floor: 1, respawns: 0, loots, reward: null });
  // The task counts at the entrance, whether or not the run is ever completed.
  player.did(TASK_TYPE.TASK_TYPE_CHALLENGE_DUNGEON);
  const DungeonFloorInfo = floorInfo(player, dungeon);
  return {
    DungeonID: dungeon.DungeonID,
    DungeonMapID: DungeonFloorInfo.MapID,
    DungeonToken: run.token,
    TotalFloorCount: dungeonFloors.length,
    DungeonFloorInfo,
  };
}

/** Returns the player's run and its table row. Dungeon ids are unique across both tables. */
function runOf(player: Player, { DungeonID, DungeonToken }: RunKey): [DungeonRun, AnyDungeon] {
  const run = player.part(DungeonRun);
  // Comparing only the tokens would let a request combine a valid token with another dungeon's id.
  // For dungeon 101 and run number 7, the token must be 101-7.
  ensure(DungeonToken === run.token && run.token === `${DungeonID}-${run.number}`, ERR_CODE.ERR_CODE_SERVER_BAD_PARAM);
  return [run, rows('ScrollDungeonList').find(one => one.DungeonID === DungeonID) ?? row('SummonDungeonList', { DungeonID })];
}

function nextFloor(request: RunKey & { FloorIndex: number }, { player }: Call) {
  const [run, dungeon] = runOf(player, request);
  // A repeated request for the current floor gets its info again and leaves the respawn count
  // alone.
  if (request.FloorIndex === run.floor)
    return { Head: { Code: ERR_CODE.ERR_CODE_DUNGEON_ENTERED }, DungeonFloorInfo: floorInfo(player, dungeon) };
  // Floors can't be skipped, and there is none after the last.
  ensure(request.FloorIndex === run.floor + 1 && run.floor < dungeonFloors.length, ERR_CODE.ERR_CODE_SERVER_BAD_PARAM);
  // Respawns are counted per floor, so their limit and price start over here.
  Object.assign(run, { floor: request.FloorIndex, respawns: 0 });
  return { DungeonFloorInfo: floorInfo(player, dungeon) };
}

/** Ends a run on the last floor, and gives its loot. A repeated request gets the same reward without giving it again. */
function completeRun(request: RunKey, { player }: Call) {
  const [run, dungeon] = runOf(player, request);
  if (run.reward) return { Head: { Code: ERR_CODE.ERR_CODE_DUNGEON_COMPLETED }, Rewards: [run.reward] };
  ensure(run.floor === dungeonFloors.length, ERR_CODE.ERR_NOT_CONDITION);
  // Only summon dungeons have a level range, so scroll dungeons leave the progress alone. The
  // second check keeps it from falling: after level 9, completing level 4 again changes nothing.
  if ('DungeonLevelRange' in dungeon && !hasPassed(player, dungeon))
    player.part(SummonPortal).passed.set(dungeon.DungeonDifficulty, levelOf(dungeon));
  // The stored reward is what a repeated request gets back.
  run.reward = player.give(run.loots);
  return { Rewards: [run.reward] };
}

/** The client's `RespawnTimes` counts both defeats and respawns, so it is 1 for the first respawn and 3 for the second. */
function respawnTeam(request: RunKey & { RespawnTimes: number }, { player }: Call) {
  const [run, { RespawnConfig: terms }] = runOf(player, request);
  // Gives 1, 3, 5 and so on, as each further respawn follows another defeat.
  const times = 2 * run.respawns++ + 1;
  ensure(terms && !run.reward && request.RespawnTimes === times && times <= terms.RespawnTimes, ERR_CODE.ERR_CODE_LIMIT_REACHED);
  // The surcharge grows with `times`, not with the number of respawns. With a cost of 10 and an
  // increase of 5, the first respawn costs 15 and the second 25.
  const price = { ...terms.Cost[0], Value: terms.Cost[0].Value + times * terms.IncreaseValue };
  return { Rewards: [player.pay(price)], RespawnInfo: { ID: times, RespawnTime: player.now } };
}

function payStones(player: Player, dungeon: SummonDungeon): Plain<pb.Reward> {
  // Recovery is applied first, so that stones regained since the last look can be spent.
  recover(player, stoneRecovery);
  return player.pay(dungeon.Cost);
}

export default (handlers: Handlers): void => {
  enterBuilding(handlers);

  handlers.on(pb.EnterSummonDungeonReq, ({ DungeonID }, { player }) => {
    const dungeon = row('SummonDungeonList', { DungeonID });
    const lowest = dungeon.DungeonLevelRange?.Min ?? 1;
    ensure(
      lowest <= Math.min(openLevel(player, dungeon.DungeonDifficulty), passedOf(player, dungeon.DungeonDifficulty) + 1),
      ERR_CODE.ERR_NOT_CONDITION,
    );
    // The payment is evaluated first, so a refused one doesn't replace the current run.
    return { Rewards: [payStones(player, dungeon)], SummonDungeonInfo: beginRun(player, dungeon) };
  });
  handlers.on(pb.EnterSummonDungeonNextFloorReq, nextFloor);
  // `completeRun` is evaluated before the building info, which therefore includes a newly passed
  // level.
  handlers.on(pb.CompleteSummonDungeonReq, (request, call) => ({
    ...completeRun(request, call),
    SummonPortalBuildingInfo: buildingInfo(call.player),
  }));
  handlers.on(pb.RespawnSummonDungeonReq, respawnTeam);

  handlers.on(pb.EnterScrollDungeonReq, ({ DungeonID }, { player }) => {
    // Called for its check that the portal has been rebuilt; the portal's level doesn't matter for
    // scrolls.
    portalOf(player);
    const dungeon = row('ScrollDungeonList', { DungeonID });
    return { Rewards: [player.pay({ PropID: dungeon.PropID, Value: 1 })], ScrollDungeonInfo: beginRun(player, dungeon) };
  });
  handlers.on(pb.EnterScrollDungeonNextFloorReq, nextFloor);
  handlers.on(pb.CompleteScrollDungeonReq, completeRun);
  handlers.on(pb.RespawnScrollDungeonReq, respawnTeam);

  handlers.on(pb.SummonDungeonSweepReq, ({ DungeonID, RemainSweepCount }, { player }) => {
    const dungeon = row('SummonDungeonList', { DungeonID });
    ensure(hasPassed(player, dungeon), ERR_CODE.ERR_NOT_CONDITION);
    const done = sweeps(player, dungeon.DungeonDifficulty);
    const refusal = (Code: pb.ERR_CODE) => ({ Head: { Code }, SummonPortalBuildingInfo: buildingInfo(player) });
    if (!done.left(sweepsADay)) return refusal(ERR_CODE.ERR_CODE_DUNGEON_SWEEP_NOT_ENOUGH);
    // The client sends the number of sweeps it believes are left. If it repeats a request with 3
    // after the count has dropped to 2, it gets the current numbers instead of paying for a second
    // sweep.
    if (done.left(sweepsADay) !== RemainSweepCount) return refusal(ERR_CODE.ERR_CODE_DUNGEON_ALREADY_SWEEP);
    done.take(sweepsADay);
    player.did(TASK_TYPE.TASK_TYPE_CHALLENGE_DUNGEON);
    return {
      Rewards: [payStones(player, dungeon), player.give(drawLoots(player, dungeon))],
      SummonPortalBuildingInfo: buildingInfo(player),
    };
  });
};
