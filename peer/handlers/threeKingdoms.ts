/*
 * Runs the Three Kingdoms battle mode, from starting a run through buff offers to the final
 * report. startRun stores the run in FieldVisit, and the later requests work on that same run
 * until settleRun checks the client's report and pays. A settled run stays in place with its
 * rewards, so that a repeated report gets the same answer. Lasting records such as the best score
 * and the tickets are in FieldProgress, one for each schedule of the activity, and feed the
 * ranking and the task measures.
 */
import { fieldLoots, roundsOf, scoreForTicket, topFieldLevel } from '#content/eventModes/battlefield';
import { modeMaps } from '#content/world';
import { pb } from '#protocol/pb';
import type { Handlers } from '../Handlers';
import {
  drawOffer,
  FieldProgress,
  type FieldRun,
  FieldVisit,
  fieldLevel,
  magatama,
  type Offer,
  offerInfo,
  REFRESHES,
  refreshPrice,
  roundInfos,
} from '../modes/battlefield';
import { recover } from '../modes/recovery';
import { bossesStruck, newRun, respawn, runInfo, setTeam, teamInfo } from '../modes/timedModes';
import { isClosed } from '../operator/closures';
import type { Player } from '../Player';
import { ensure } from '../refuse';
import { activityBoard, setRankValue } from '../rules/activityBoards';
import { clearBoard } from '../rules/rankRewards';
import { lineUpIn, Team } from '../rules/Team';

const { ERR_CODE, TASK_TYPE, ACTIVITY_TYPE } = pb;
const ActivityType = ACTIVITY_TYPE.ACTIVITY_TYPE_THREE_KINGDOMS;
const MAP = pb.MAP_TYPE.MAP_TYPE_THREE_KING_DOMS;
const BOARD = pb.USER_RANK_TYPE.USER_RANK_TYPE_THREE_KINGDOMS;

/**
 * 0 stands for a player without a rank.
 */
const rankOf = (player: Player): number => activityBoard(player, BOARD).self.RankIndex ?? 0;

/**
 * Also returns a run that is already settled. Callers that need a running battle must check
 * `rewards` themselves, as openOffer does.
 */
function runOf(player: Player): FieldRun {
  const { run } = player.part(FieldVisit);
  ensure(run, ERR_CODE.ERR_NOT_CONDITION);
  return run;
}

/** Returns the running battle and its offer of buffs. Refuses the request if there is nothing to choose. */
function openOffer(player: Player, round: number): [FieldRun, Offer] {
  const run = runOf(player);
  // The round must match the latest offer, so an offer from an earlier round can't be used once a
  // newer one is drawn.
  ensure(!run.rewards && run.offer?.round === round && !run.offer.isTaken, ERR_CODE.ERR_NOT_CONDITION);
  return [run, run.offer];
}

function startRun(player: Player) {
  const { StartTime, ScheduleID } = player.activities.get({ ActivityType });
  const visit = player.part(FieldVisit);
  const progress = player.part(FieldProgress, ScheduleID);
  const level = fieldLevel(player, progress);
  ensure(player.now >= StartTime && player.part(Team).level >= level.TeamLevel, ERR_CODE.ERR_NOT_CONDITION);
  ensure(!isClosed(player, 'kingdoms'));
  recover(player, magatama);
  // Counted at the start, so lost and abandoned runs also add to the ticket part of the rank value
  // in settleRun.
  progress.tickets++;
  const fielded = level.ThreeKingdomsUpHeroInfos.filter(({ UnitID }) => lineUpIn(player, MAP).includes(UnitID));
  // Rates are in ten-thousandths and are summed before rounding down. With a base score of 1000
  // and two fielded heroes at 500 and 1000, the bonus is 150 and the run is worth 1150.
  const bonus = Math.floor((level.BaseScore * fielded.reduce((sum, { AddScoreRate }) => sum + AddScoreRate, 0)) / 10_000);
  // A plan stored in the visit takes precedence over the level's usual rounds. Repeated levels
  // score 0, so they can't raise the best score.
  const run: FieldRun = {
    ...newRun(player, ScheduleID, level.LevelIndex),
    isRepeat: level.IsRepeatChallenge,
    rounds: visit.plan ?? roundsOf(level.LevelIndex),
    score: level.IsRepeatChallenge ? 0 : level.BaseScore + bonus,
    buffs: new Map(),
    offer: null,
  };
  // Replaces any earlier run, even an unsettled one, together with its buffs and offer.
  visit.run = run;
  // Only the first five rounds are sent along. The client asks for others with
  // GetThreeKingdomsMonsterRoundInfoReq.
  const rounds = { TotalRound: run.rounds.length, MonsterRoundInfo: roundInfos(run, [1, 2, 3, 4, 5]) };
  return { Rewards: [player.pay(level.Cost)], ThreeKingdomsInfo: { ...runInfo(player, run, MAP, modeMaps.threeKingdoms.id), ...rounds } };
}

/**
 * Checks a battle report: kills can't exceed the monsters that have appeared, and a victory requires all of them and matching statistics.
 */
function isPlausible(player: Player, run: FieldRun, report: pb.CompleteThreeKingdomsReq): boolean {
  // Includes the reported round itself, since its monsters may already have appeared. A negative
  // round gives no waves.
  const waves = run.rounds.slice(0, Math.max(0, report.Round)).flatMap(round => round.waves);
  const bossWaves = waves.filter(({ monster }) => monster.rank === 'boss');
  const [all, bosses] = [waves, bossWaves].map(some => some.reduce((sum, { count }) => sum + count, 0));
  // Monsters not reported as killed, bosses and others apart, so that too many of one kind can't
  // be offset by too few of the other. Of 2 bosses and 30 others, a report of 1 and 25 leaves 1
  // and 5.
  const left = [bosses - report.BossTotalCount, all - bosses - report.MonsterTotalCount];
  // A round beyond the last needs its own check, because the slice above would silently stop at
  // the end. The minimum catches both negative counts and counts above what has appeared.
  if (report.Round > run.rounds.length || Math.min(report.BossTotalCount, report.MonsterTotalCount, ...left) < 0) return false;
  // A defeat may leave monsters over, so the checks above are enough for it.
  if (!report.IsWin) return true;
  // A victory must reach the last round, and by the server's clock every wave must have been due.
  // `second` counts from the start of the run.
  const hasLasted = report.Round === run.rounds.length && waves.every(({ second }) => run.startedAt + second <= player.now);
  return (
    hasLasted &&
    !left.some(Boolean) &&
    bossesStruck(
      report.SyncBattleInfoBuf,
      bossWaves.map(({ monster }) => monster.id),
    ) === bosses
  );
}

function settleRun(player: Player, run: FieldRun, report: pb.CompleteThreeKingdomsReq) {
  ensure(isPlausible(player, run, report), ERR_CODE.ERR_CODE_BATTLE_CHECK_ERROR);
  // Uses the schedule in which the run began, not the one that is active when the report arrives.
  const progress = player.part(FieldProgress, run.scheduleID);
  // Rises after a defeat too, unlike the passed level and the best score, which need a victory.
  progress.bestRound = Math.max(progress.bestRound, report.Round);
  if (report.IsWin) Object.assign(progress, { passed: run.level, bestScore: Math.max(progress.bestScore, run.score) });
  // Must follow the update of bestScore above, or the ranking would lag one run behind.
  setRankValue(player, BOARD, progress.bestScore, scoreForTicket * progress.tickets);
  player.did(TASK_TYPE.TASK_TYPE_COMPLETE_THREE_KINGDOMS);
  player.did(TASK_TYPE.TASK_TYPE_KILL_THREE_KINGDOMS_BOSS, { amount: report.BossTotalCount });
  player.did(TASK_TYPE.TASK_TYPE_KILL_THREE_KINGDOMS_MONSTER, { amount: report.MonsterTotalCount });
  const { WinLoots, LoseLoots } = fieldLoots(run.level, run.isRepeat);
  return [player.give(report.IsWin ? WinLoots : LoseLoots)];
}

function enterOffers(handlers: Handlers): void {
  handlers.on(pb.GetThreeKingdomsBuffInfoReq, ({ Round }, { player }) => {
    const run = runOf(player);
    // Rounds count from 1, the array from 0.
    ensure(run.rounds[Round - 1]?.hasOffer, ERR_CODE.ERR_CODE_SERVER_BAD_PARAM);
    // Draws only for a round later than the current offer's. Asking again for the same round
    // returns the same offer, so a player can't get a free redraw.
    if (Round > (run.offer?.round ?? 0)) run.offer = drawOffer(player, run, Round, 0);
    return { BuffInfo: offerInfo(openOffer(player, Round)[1]) };
  });

  handlers.on(pb.RefreshThreeKingdomsBuffReq, ({ Round, RefreshTimes }, { player }) => {
    const [run, offer] = openOffer(player, Round);
    // The client sends how many refreshes it believes are left. If REFRESHES were 3 and one was
    // used, it must send 2. A repeated request has an outdated number and is refused instead of
    // being charged twice.
    ensure(RefreshTimes > 0 && RefreshTimes === REFRESHES - offer.refreshes, ERR_CODE.ERR_CODE_LIMIT_REACHED);
    run.offer = drawOffer(player, run, Round, offer.refreshes + 1);
    // The price comes from the former offer, thus from the number of refreshes made before this
    // one.
    return { Rewards: [player.pay(refreshPrice(offer))], BuffInfo: offerInfo(run.offer) };
  });

  handlers.on(pb.ChooseThreeKingdomsBuffReq, ({ Round, BuffInfo }, { player }) => {
    const [run, offer] = openOffer(player, Round);
    // Without BuffInfo, the first item is chosen.
    const BuffItem = offer.items.find(({ BuffID }) => !BuffInfo || BuffID === BuffInfo.BuffID);
    ensure(BuffItem, ERR_CODE.ERR_CODE_SERVER_BAD_PARAM);
    offer.isTaken = true;
    // Keyed by group, so a later choice from the same group replaces the level instead of adding a
    // second buff.
    run.buffs.set(BuffItem.GroupID, BuffItem.BuffLevel);
    return { BuffItem };
  });
}

/** Lights the fight button's red dot once a day. */
function remind(player: Player): void {
  const calls = player.counter('calls to the battlefield', 'day');
  // While the activity isn't available, the day's reminder isn't used up, so the dot can still
  // light later that day.
  if (calls.value || !player.activities.find({ ActivityType })) return;
  calls.value = 1;
  player.setRedDot(pb.RED_DOT_TYPE.RED_DOT_TYPE_THREE_KINGDOMS, 1);
}

export default (handlers: Handlers): void => {
  handlers.activity(ActivityType, { runs: 'event' });
  handlers.activity(ACTIVITY_TYPE.ACTIVITY_TYPE_THREE_KINGDOMS_RANK, { runs: 'event', clear: player => clearBoard(player, BOARD) });
  handlers.onTimePassed(remind);
  // Makes a measure for one record. It gives 0 when the activity isn't found, since records belong
  // to a schedule.
  const best = (record: 'bestScore' | 'bestRound') => (player: Player) => {
    const running = player.activities.find({ ActivityType });
    return running ? player.part(FieldProgress, running.ScheduleID)[record] : 0;
  };
  handlers.measure(TASK_TYPE.TASK_TYPE_THREE_KINGDOMS_GET_SCORE, best('bestScore'));
  handlers.measure(TASK_TYPE.TASK_TYPE_THREE_KINGDOMS_ROUND, best('bestRound'));

  handlers.on(pb.GetThreeKingdomsActivityInfoReq, (_, { player }) => {
    const progress = player.part(FieldProgress, player.activities.get({ ActivityType }).ScheduleID);
    const ThreeKingdomsInfo = {
      ...teamInfo(player, MAP),
      CurLevelInfo: fieldLevel(player, progress),
      IsClose: isClosed(player, 'kingdoms'),
      HighestScore: progress.bestScore,
      CurrentRankIndex: rankOf(player),
      IsMax: Number(progress.passed >= topFieldLevel),
      TotalChallengeTicket: progress.tickets,
    };
    return { ThreeKingdomsInfo, PropInfos: [recover(player, magatama).CouponInfo] };
  });
  handlers.on(pb.SetThreeKingdomsTeamReq, ({ AttackHeroUnitIDs }, { player }) => setTeam(player, MAP, AttackHeroUnitIDs));
  handlers.on(pb.ChallengeThreeKingdomsReq, (_, { player }) => startRun(player));
  handlers.on(pb.GetThreeKingdomsMonsterRoundInfoReq, ({ Round }, { player }) => ({ MonsterRoundInfo: roundInfos(runOf(player), Round) }));
  handlers.on(pb.RespawnThreeKingdomsReq, ({ MapToken }, { player }) => respawn(player, runOf(player), MapToken));
  enterOffers(handlers);

  handlers.on(pb.CompleteThreeKingdomsReq, (report, { player }) => {
    const run = runOf(player);
    // Must be worked out before the next line, which fills in the rewards and would make every
    // first report look like a repeated one.
    const Head = run.rewards ? { Code: ERR_CODE.ERR_CODE_DUNGEON_COMPLETED } : undefined;
    // Settles a run once. A repeated report gets the stored rewards in the reply, but nothing is
    // given or counted again.
    run.rewards ??= settleRun(player, run, report);
    const progress = player.part(FieldProgress, run.scheduleID);
    return {
      ...(Head && { Head }),
      Rewards: run.rewards,
      LevelInfo: fieldLevel(player, progress),
      CurLevelScore: report.IsWin ? run.score : 0,
      HighestScore: progress.bestScore,
      CurrentRankIndex: rankOf(player),
    };
  });
};
