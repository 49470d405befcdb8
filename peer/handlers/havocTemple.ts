/*
 * Runs the levels of the temple activity, from challenge to settlement. A challenge checks that
 * the level is open, creates a run and takes the cost; respawn and completion then work on that
 * stored run, and completion takes level and schedule from it rather than from the request.
 * TempleProgress is kept per schedule, so another schedule starts from zero. A victory raises this
 * progress, which in turn decides what openLevel allows next.
 */
import {
  templeBosses,
  templeLevel,
  templeLoots,
  templeMists,
  templeMonsterLevel,
  templePosts,
  templeRooms,
  topTempleLevel,
} from '#content/eventModes/temple';
import { modeMaps } from '#content/world';
import { pb } from '#protocol/pb';
import type { Handlers } from '../Handlers';
import { modeMonster } from '../modes/monsters';
import { recover } from '../modes/recovery';
import { bossesStruck, newRun, type Run, respawn, runInfo, setTeam, teamInfo } from '../modes/timedModes';
import type { Player } from '../Player';
import { ensure } from '../refuse';
import { setRankValue } from '../rules/activityBoards';
import { clearBoard } from '../rules/rankRewards';
import { Team } from '../rules/Team';

const { ERR_CODE, TASK_TYPE, ACTIVITY_TYPE } = pb;
const ActivityType = ACTIVITY_TYPE.ACTIVITY_TYPE_HAVOC_TEMPLE;
const MAP = pb.MAP_TYPE.MAP_TYPE_HAVOC_TEMPLE;
const tickets = { propID: pb.PROP_ID.PROP_ID_HAVOC_TEMPLE_ATTACK_COUPON, most: 5, seconds: 4 * 3600 };
const bossIDs = templeBosses.map(({ id }) => id);

/** A player's progress in one run of the activity. */
export class TempleProgress {
  /**
   * Highest completed level. 0 means none, which leaves just level 1 open.
   */
  passed = 0;
  /** The shortest time, in seconds, in which the highest completed level was won. */
  bestTime = 0;
}
/** The player's latest run in the temple. */
class TempleVisit {
  /**
   * Null until the first challenge. Each challenge replaces it, so a completion report is compared
   * with the token of the newest run.
   */
  run: Run | null = null;
}

const scheduleOf = (player: Player): number => player.activities.get({ ActivityType }).ScheduleID;
/**
 * One level above the highest completed one, capped at the top: 0 passed gives level 1, and a
 * player who has passed the top level can still repeat it.
 */
const highestOpen = ({ passed }: TempleProgress): number => Math.min(topTempleLevel, passed + 1);

/**
 * Refuses levels outside 1 to highestOpen. The flag for templeLevel is true for a level not yet
 * won: with 3 passed, level 4 gets true, level 3 gets false and level 5 is refused.
 */
function openLevel(progress: TempleProgress, level: number) {
  ensure(level >= 1 && level <= highestOpen(progress), ERR_CODE.ERR_NOT_CONDITION);
  return templeLevel(level, level > progress.passed);
}

function monstersOf(level: number) {
  // The set describes each kind once, even if it guards several rooms. The boss test below
  // compares object identity, so guards have to refer to the very objects in templeBosses.
  const kinds = new Set(templeRooms.flatMap(({ guards }) => guards.map(([monster]) => monster)));
  const asBoss = { UnitType: pb.MONSTER_UNIT_TYPE.MONSTER_UNIT_TYPE_BOSS };
  return [...kinds].map(kind => modeMonster(kind, templeMonsterLevel(level), templeBosses.includes(kind) ? asBoss : {}));
}

function recordVictory(player: Player, { scheduleID, level }: Run, seconds: number) {
  const progress = player.part(TempleProgress, scheduleID);
  // Has to be read before the assignment below raises passed, after which it would be false for
  // every victory.
  const isFirst = level > progress.passed;
  // A higher level replaces the time even if it took longer; the same level needs a shorter time.
  // With level 3 won in 90 seconds, winning it in 80 stores 80, and winning level 4 in 200 stores
  // 4 and 200. Winning level 2 changes neither progress nor rank, but still gives its loot.
  if (isFirst || (level === progress.passed && seconds < progress.bestTime)) {
    Object.assign(progress, { passed: level, bestTime: seconds });
    setRankValue(player, pb.USER_RANK_TYPE.USER_RANK_TYPE_HAVOC_TEMPLE, level, seconds);
  }
  if (isFirst && level < topTempleLevel) player.setRedDot(pb.RED_DOT_TYPE.RED_DOT_TYPE_ACTIVITY_HAVOC_TEMPLE_PLAY_MAX_LEVEL, 1);
  return player.give(templeLoots(level, isFirst));
}

/** Gives the rewards of a run. The request's two "totals" are the numbers of kills. */
function settleRun(player: Player, run: Run, request: pb.CompleteHavocTempleReq) {
  const { BossTotalCount: bosses, MonsterTotalCount: monsters } = request;
  // A run is won only with every boss killed. Fewer kills still count for the tasks below, but
  // give no loot.
  const isWon = bosses === bossIDs.length;
  const isPossible =
    bosses >= 0 && bosses <= bossIDs.length && monsters >= 0 && monsters <= (templeLevel(run.level, false).MonsterTotalCount ?? 0);
  // Both counts must lie within the level's limits, where a missing monster total means 0. A
  // claimed victory must also agree with the bosses struck in the battle data; a defeat isn't
  // compared with them.
  ensure(isPossible && (!isWon || bossesStruck(request.SyncBattleInfoBuf, bossIDs) === bosses), ERR_CODE.ERR_CODE_BATTLE_CHECK_ERROR);
  player.did(TASK_TYPE.TASK_TYPE_KILL_HAVOC_TEMPLE_BOSS, { amount: bosses });
  player.did(TASK_TYPE.TASK_TYPE_KILL_HAVOC_TEMPLE_MONSTER, { amount: monsters });
  // A defeat gives an empty list, not null, so that the completion handler regards the run as
  // settled.
  return isWon ? [recordVictory(player, run, request.BattleTime)] : [];
}

export default (handlers: Handlers): void => {
  handlers.activity(ActivityType, { runs: 'event' });
  handlers.activity(ACTIVITY_TYPE.ACTIVITY_TYPE_HAVOC_TEMPLE_RANK, {
    runs: 'event',
    clear: player => clearBoard(player, pb.USER_RANK_TYPE.USER_RANK_TYPE_HAVOC_TEMPLE),
  });
  handlers.measure(TASK_TYPE.TASK_TYPE_ARRIVE_HAVOC_TEMPLE_LEVEL, player => {
    // Outside the activity the measure is 0. Within it, the highest open level counts, not the
    // highest won: 3 passed gives 4, unless the top is reached.
    const running = player.activities.find({ ActivityType });
    return running ? highestOpen(player.part(TempleProgress, running.ScheduleID)) : 0;
  });

  handlers.on(pb.GetHavocTempleActivityInfoReq, (_, { player }) => {
    const progress = player.part(TempleProgress, scheduleOf(player));
    const MaxLevelInfo = openLevel(progress, highestOpen(progress));
    return { HavocTempleInfo: { ...teamInfo(player, MAP), MaxLevelInfo }, PropInfos: [recover(player, tickets).CouponInfo] };
  });
  handlers.on(pb.GetHavocTempleLevelInfoReq, ({ LevelIndex }, { player }) => ({
    HavocTempleLevelInfo: openLevel(player.part(TempleProgress, scheduleOf(player)), LevelIndex),
  }));
  handlers.on(pb.SetHavocTempleHeroTeamReq, ({ AttackHeroUnitIDs }, { player }) => setTeam(player, MAP, AttackHeroUnitIDs));

  handlers.on(pb.ChallengeHavocTempleReq, ({ LevelIndex }, { player }) => {
    const { StartTime, ScheduleID } = player.activities.get({ ActivityType });
    // A level without a TeamLevel gets 0 and so demands nothing of the team.
    const { TeamLevel = 0, Cost } = openLevel(player.part(TempleProgress, ScheduleID), LevelIndex);
    ensure(player.now >= StartTime && player.part(Team).level >= TeamLevel, ERR_CODE.ERR_NOT_CONDITION);
    recover(player, tickets);
    const run = (player.part(TempleVisit).run = newRun(player, ScheduleID, LevelIndex));
    player.did(TASK_TYPE.TASK_TYPE_CHALLENGE_HAVOC_TEMPLE);
    const temple = { MonsterArea: templePosts, MonsterAttr: monstersOf(LevelIndex), Mists: templeMists };
    return { Rewards: [player.pay(Cost)], HavocTempleInfo: { ...runInfo(player, run, MAP, modeMaps.havocTemple.id), ...temple } };
  });

  handlers.on(pb.RespawnHavocTempleReq, ({ MapToken }, { player }) => respawn(player, player.part(TempleVisit).run, MapToken));

  handlers.on(pb.CompleteHavocTempleReq, (request, { player }) => {
    const { run } = player.part(TempleVisit);
    ensure(run && run.token === request.MapToken, ERR_CODE.ERR_CODE_SERVER_BAD_PARAM);
    // Decided before the next line fills run.rewards; afterwards even a first report would look
    // like a repeated one.
    const Head = run.rewards ? { Code: ERR_CODE.ERR_CODE_DUNGEON_COMPLETED } : undefined;
    // Settles at most once per run. A repeated report gets the stored rewards again, without
    // further task progress or loot.
    run.rewards ??= settleRun(player, run, request);
    // Read after settlement, so a level opened by this victory is already included. The run's own
    // schedule is used, since the current one may differ by now.
    const progress = player.part(TempleProgress, run.scheduleID);
    // Winning level 3 for the first time opens level 4, which is sent. After a defeat on the
    // highest open level, or at the top level, there is no next level to show.
    const NextLevelInfo = run.level < highestOpen(progress) ? openLevel(progress, run.level + 1) : null;
    return { ...(Head && { Head }), Rewards: run.rewards, CurrentLevelInfo: openLevel(progress, run.level), NextLevelInfo };
  });
};
