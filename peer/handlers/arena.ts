/*
 * Runs the normal arena: the season page, the offered opponents, the attacks and their reports.
 * `seasonInfo` builds the page and, on the way, mails due prizes, joins the player and draws
 * opponents if needed. An attack takes two requests: `startAttack` checks the offer, takes the
 * price and begins the fight, and `completeAttack` scores it in the season that the fight carries.
 * Offers are kept for each player in `ArenaOffers`, while points and rankings come from the
 * standings that the players of a server share.
 */
import { arenaRivalPower } from '#content/formulas';
import { amount } from '#content/shop/goods';
import { buildings } from '#content/world';
import type { Plain } from '#protocol/message';
import { pb } from '#protocol/pb';
import {
  attackers,
  boardEntryOf,
  briefInfoOf,
  chooseLineUps,
  defenders,
  type Fighter,
  fighterOf,
  highestRate,
  roleIDOf,
  totalPower,
} from '../arena/fighters';
import { briefReports, endFight, fileReports, richReport, startFight } from '../arena/fights';
import { inventReport, joinArena } from '../arena/history';
import { ArenaPrizes, hasFoughtToday, mailDuePrizes, noteFight, type PrizeRules, settleSeason } from '../arena/prizes';
import { isResting, normalSeason, restOf } from '../arena/seasons';
import { pointChanges, rankedPoints, ranking, recordResult, standingOf } from '../arena/standings';
import { luckOf } from '../equipment/Armoury';
import type { Handlers } from '../Handlers';
import { Player } from '../Player';
import { ensure, refuse } from '../refuse';
import { enterRankBoard } from '../rules/rankBoards';
import { lineUpIn } from '../rules/Team';
import { row, rows } from '../tables';
import { isBuilt } from '../world/Explored';

const { ERR_CODE, PROP_ID: P, ATTR_TYPE: A } = pb;
const ARENA = pb.ARENA_TYPE.ARENA_TYPE_NORMAL;
const MAP = pb.MAP_TYPE.MAP_TYPE_ARENA;
const FREE_ATTACKS = 5;
const FREE_REFRESHES = 3;
const TARGETS_OFFERED = 4;
/** Greatest number of real players among the offered opponents. */
const REAL_TARGETS = 2;

const freeAttacks = (player: Player) => player.counter('free arena attacks', 'day');
const freeRefreshes = (player: Player) => player.counter('free arena refreshes', 'day');
const seasonOf = (player: Player): number => normalSeason(player.server).id;

const prizeRules: PrizeRules = {
  arena: ARENA,
  name: '竞技场',
  // A season is over as soon as a later one is current, so its prizes aren't due while it still
  // runs.
  isOver: (player, season) => season < seasonOf(player),
  // `indexOf` gives -1 for a player outside the ranking, so a `RankIndex` of 0 means unranked and
  // the best player has 1.
  placingOf: (player, season) => ({
    RankIndex: ranking(player.server, season).indexOf(player) + 1,
    RankPoint: standingOf(player.server, season, player).points,
  }),
  dayTiers: () => rows('ArenaDayRewward'),
  seasonTiers: () => rows('ArenaSeasonReward'),
};

// --- opponents

class ArenaOffers {
  draws = 0;
  /**
   * The season of the last draw. `targetInfos` draws again when it differs from the current one,
   * so offers don't carry over.
   */
  season = 0;
  /** The offered opponents. `power` is the team power of a simulated player. */
  targets: { roleID: string; power: number }[] = [];
}

/** Chooses opponents with similar points, the strongest first. Simulated players are scaled to about the player's power. */
function drawTargets(player: Player): void {
  const { server } = player;
  const offers = player.part(ArenaOffers);
  const season = seasonOf(player);
  // The count goes up before it is used, so the first draw is number 1 and each later draw has a
  // number of its own.
  const luck = luckOf(player, 'arena targets', ++offers.draws);
  const pointsOf = (fighter: Fighter): number => standingOf(server, season, fighter).points;
  // The random part, weighted with 150, lets slightly more distant fighters in. Say `luck` gives
  // 0.9 for a fighter 20 points away and 0.1 for one 100 away: their distances are 155 and 115, so
  // the second is preferred.
  const near = (fighters: readonly Fighter[], count: number): Fighter[] =>
    fighters
      .map(fighter => ({ fighter, distance: Math.abs(pointsOf(fighter) - pointsOf(player)) + 150 * luck() }))
      .sort((a, b) => a.distance - b.distance)
      .slice(0, count)
      .map(({ fighter }) => fighter);
  const others = server.players.filter(other => other !== player && isBuilt(other, buildings.arena));
  const real = near(others, REAL_TARGETS);
  const { least, most } = arenaRivalPower;
  const own = boardEntryOf(player, MAP).Power;
  offers.season = season;
  // Simulated players fill the places that real ones leave: one real player means three simulated.
  // After sorting, power falls evenly from `most` to `least`. With an own power of 1000 and, say,
  // factors of 1.2 and 0.9, the four places get 1200, 1100, 1000 and 900.
  offers.targets = [...real, ...near(server.simulatedPlayers, TARGETS_OFFERED - real.length)]
    .sort((a, b) => pointsOf(b) - pointsOf(a))
    .map((fighter, i) => ({ roleID: roleIDOf(fighter), power: Math.round(own * (most - ((most - least) * i) / (TARGETS_OFFERED - 1))) }));
}

/**
 * The choice of opponents stays as drawn, but their points and line-ups are looked up on each
 * call.
 */
function targetInfos(player: Player): Plain<pb.ArenaTargetInfo>[] {
  const { server } = player;
  if (player.part(ArenaOffers).season !== seasonOf(player)) drawTargets(player);
  return player.part(ArenaOffers).targets.map(({ roleID, power }) => {
    const fighter = fighterOf([server], roleID);
    const RankPoint = standingOf(server, seasonOf(player), fighter).points;
    return {
      BriefUserInfo: briefInfoOf(fighter),
      RankPoint,
      Power: totalPower(defenders(fighter, MAP, power)),
      IsRobot: !(fighter instanceof Player),
    };
  });
}

// --- the season

function rankInfo({ server }: Player, season: number, fighter: Fighter): Plain<pb.ArenaUserRankInfo> {
  const { points: RankPoint, wins: WinTimes, losses: LoseTimes } = standingOf(server, season, fighter);
  const { DefendUnitIDs: _, ...strength } = boardEntryOf(fighter, MAP);
  return { ...strength, RankPoint, WinTimes, LoseTimes, RankIndex: ranking(server, season).indexOf(fighter) + 1 };
}

/**
 * Files up to eight reports against simulated players, from 9 hours ago to 2 hours ago. The
 * remainders vary them: the player defends at `i` 1, 4 and 7, and loses at 1 and 5. The season
 * before is settled first.
 */
function inventHistory(player: Player, season: number): void {
  settleSeason(player, prizeRules, season - 1);
  for (const [i, opponent] of player.server.simulatedPlayers.slice(10, 18).entries()) {
    const fight = { isAttacking: i % 3 !== 1, isWin: i % 4 !== 1, hoursAgo: 9 - i };
    const { gain, loss } = pointChanges(
      standingOf(player.server, season, player).points,
      standingOf(player.server, season, opponent).points,
    );
    const own = [player, { ResultRankPoint: fight.isWin ? gain : -loss }] as const;
    const theirs = [opponent, {}] as const;
    // `fileReports` wants the attacker and the defender, so the two sides swap places when the
    // player defends.
    const [attacker, defender] = fight.isAttacking ? [own, theirs] : [theirs, own];
    fileReports({ arena: ARENA, season, report: inventReport(player, MAP, opponent, fight), attacker, defender });
  }
}

function seasonInfo(player: Player): Plain<pb.ArenaSeasonInfo> {
  const { id, start, end } = normalSeason(player.server);
  const isOpen = isBuilt(player, buildings.arena);
  const rest = restOf(player.now);
  // This comes before `dueSeason` is set to the current season below, which would otherwise
  // overwrite a past season whose prizes are still to be mailed.
  mailDuePrizes(player, prizeRules);
  // Joining precedes `rankInfo`, so that `own` already shows what joining changes.
  if (isOpen && joinArena(player, MAP)) inventHistory(player, id);
  const own = rankInfo(player, id, player);
  // An unranked player has index 0 and gets no season to be rewarded for.
  if (own.RankIndex) player.part(ArenaPrizes, ARENA).dueSeason = id;
  return {
    SeasonID: id,
    ArenaType: ARENA,
    // The client considers a season started only after this time, so set it a second earlier.
    SeasonStartTime: start - 1,
    SeasonEndTime: end,
    RestignEndTime: rest.start,
    PerDayEndTime: rest.end,
    SelfArenaRankInfo: own,
    DailyRank: own.RankIndex,
    TopArenaRankInfos: ranking(player.server, id)
      .slice(0, 3)
      .map(fighter => rankInfo(player, id, fighter)),
    ArenaTargetInfos: isOpen ? targetInfos(player) : [],
    AttackingUnitIDs: lineUpIn(player, MAP),
    DefensiveUnitIDs: boardEntryOf(player, MAP).DefendUnitIDs,
    FreeAttackTimes: freeAttacks(player).left(FREE_ATTACKS),
    FreeRefreshTimes: freeRefreshes(player).left(FREE_REFRESHES),
    IsPlayToday: hasFoughtToday(player, prizeRules),
    LastSeasonResultInfo: player.part(ArenaPrizes, ARENA).lastResult,
  };
}

function ensureOpen(player: Player, season: number): void {
  // The season must match too, so a page that the client loaded last season can't start a fight in
  // this one.
  ensure(isBuilt(player, buildings.arena) && season === seasonOf(player) && !isResting(player.now), ERR_CODE.ERR_NOT_CONDITION);
}

// --- a fight

function startAttack(
  player: Player,
  { SeasonID, TargetRoleID, IsFree }: pb.StartAttackArenaTargetReq,
): Plain<pb.StartAttackArenaTargetRsp> {
  ensureOpen(player, SeasonID);
  // Only opponents on the current offer can be attacked, and the offer also supplies the power for
  // `defenders`.
  const offer = player.part(ArenaOffers).targets.find(({ roleID }) => roleID === TargetRoleID) ?? refuse(ERR_CODE.ERR_CODE_DATA_NOT_FOUND);
  const coupon = P.PROP_ID_NORMAL_ARENA_ATTACK_COUPON;
  // A coupon is used before gems. For a free attack the price is worked out but not charged.
  const price = player.count(coupon) ? amount(coupon, 1) : amount(P.PROP_ID_GEM, row('ArenaNormalConst').AttackTargetGen);
  if (IsFree) freeAttacks(player).take(FREE_ATTACKS);
  const Rewards = IsFree ? [] : [player.pay([price])];
  const target = fighterOf([player.server], TargetRoleID);
  const fight = startFight(player, ARENA, SeasonID, target, attackers(player, MAP), defenders(target, MAP, offer.power));
  player.did(pb.TASK_TYPE.TASK_TYPE_ARENA_JOIN_TIMES);
  // New opponents are drawn when the fight starts, not when it ends. The fight was set up from the
  // old offer above, so the order matters.
  drawTargets(player);
  return { ...fight, Rewards, FreeAttackTimes: freeAttacks(player).left(FREE_ATTACKS), NewArenaTargetInfos: targetInfos(player) };
}

function completeAttack(player: Player, request: pb.CompleteAttackArenaTargetReq): Plain<pb.CompleteAttackArenaTargetRsp> {
  const { server } = player;
  const { fight, report } = endFight(player, ARENA, request);
  const { season } = fight;
  const isWin = report.IsWin;
  const target = fighterOf([server], fight.roleID);
  // Both totals are read before `recordResult` runs, so the two changes rest on the points from
  // before this result.
  const [own, theirs] = [player, target].map(fighter => standingOf(server, season, fighter).points);
  // The winner's points go first, whichever side that is.
  const { gain, loss } = isWin ? pointChanges(own, theirs) : pointChanges(theirs, own);
  // A gain of 20 with a rate of 0.1 becomes 22, and a loss of 10 with a rate of 0.25 becomes -8.
  // `Math.max` stops a rate above 1 from turning a loss into a gain.
  const ownChange = isWin
    ? Math.round(gain * (1 + highestRate(fight.own, A.ATTR_TYPE_ARENA_ATTACKER_WIN_POINT_ADD_RATE)))
    : -Math.round(loss * Math.max(0, 1 - highestRate(fight.own, A.ATTR_TYPE_ARENA_ATTACKER_LOSE_POINT_REDU_RATE)));
  // The defender gains or loses the smaller share, since defenders can't choose their fights.
  const theirChange = isWin ? -loss : loss;
  // Recorded before the reply is built, since `rankInfo` at the end reads the new points and rank
  // from the standings.
  recordResult(server, season, player, ownChange, isWin);
  recordResult(server, season, target, theirChange, !isWin);
  fileReports({
    arena: ARENA,
    season,
    report,
    attacker: [player, { ResultRankPoint: ownChange }],
    defender: [target, { ResultRankPoint: theirChange }],
  });
  noteFight(player, prizeRules, season);
  const loots = [amount(P.PROP_ID_Reputation, isWin ? 20 : 10), amount(P.PROP_ID_COIN, isWin ? 200 : 100)];
  return { Rewards: [player.give(loots)], ArenaUserRankInfo: rankInfo(player, season, player) };
}

// Runs once, when the module is loaded, and not with the handlers below. A simulated player's
// score needs the server as an argument, while a real player carries it.
enterRankBoard(pb.USER_RANK_TYPE.USER_RANK_TYPE_ARENA, {
  scoreOfPlayer: player => rankedPoints(player.server, seasonOf(player), player),
  scoreOfSimulated: (simulated, server) => rankedPoints(server, normalSeason(server).id, simulated),
});

export default (handlers: Handlers): void => {
  // The season page mails due prizes as well. This covers players who don't open it.
  handlers.onTimePassed(player => mailDuePrizes(player, prizeRules));
  handlers.on(pb.GetArenaInfoReq, (_, { player }) => ({ ArenaSeasonInfo: seasonInfo(player) }));
  handlers.on(pb.StartAttackArenaTargetReq, (request, { player }) => startAttack(player, request));
  handlers.on(pb.CompleteAttackArenaTargetReq, (request, { player }) => completeAttack(player, request));

  handlers.on(pb.RefreshArenaTargetReq, ({ SeasonID, IsFree }, { player }) => {
    ensureOpen(player, SeasonID);
    if (IsFree) freeRefreshes(player).take(FREE_REFRESHES);
    const Rewards = IsFree ? [] : [player.pay([amount(P.PROP_ID_GEM, row('ArenaNormalConst').RefreshTargetGen)])];
    // `targetInfos` in the reply reads the stored offer, so the draw has to come first.
    drawTargets(player);
    return { Rewards, FreeRefreshTimes: freeRefreshes(player).left(FREE_REFRESHES), ArenaTargetUserInfos: targetInfos(player) };
  });

  handlers.on(pb.SetArenaHeroTeamReq, (request, { player }) => {
    // Unlike attacks, this needs just the building, so line-ups can also be changed during the
    // rest period.
    ensure(isBuilt(player, buildings.arena), ERR_CODE.ERR_NOT_CONDITION);
    return chooseLineUps(player, MAP, request);
  });

  handlers.on(pb.GetArenaBriefReportListInfoReq, ({ SeasonID, IsAttacking }, { player }) => ({
    BriefArenaReportInfos: briefReports(player, ARENA, SeasonID, IsAttacking),
  }));
  handlers.on(pb.GetArenaRichReportInfoReq, ({ ArenaReportID }, { player }) => ({
    RichArenaReportInfo: richReport(player, ARENA, ArenaReportID),
  }));
};
