/*
 * Runs a ranked arena where players and simulated fighters trade places on a season's ladder. The
 * ladder holds the order of the roles and the locks on targets, and is shared by all; PeakFeuds
 * holds what one player needs to know about their rivals. An attack takes two requests:
 * startAttack checks, charges and locks the target, then completeAttack unlocks it, swaps the
 * ranks and records the reports. Due prizes are mailed as time passes and whenever a player with
 * an arena asks for the season's info.
 */
import { peakPrizes } from '#content/arena/arenas';
import { goods } from '#content/items/items';
import { amount } from '#content/shop/goods';
import { buildings } from '#content/world';
import type { Plain } from '#protocol/message';
import { pb } from '#protocol/pb';
import { attackers, boardEntryOf, briefInfoOf, chooseLineUps, defenders, type Fighter, fighterOf, roleIDOf } from '../arena/fighters';
import { briefReports, endFight, fileReports, type Report, richReport, startFight } from '../arena/fights';
import { inventReport, joinArena } from '../arena/history';
import { ladderOf, rankOn, ranksInSight } from '../arena/ladder';
import { ArenaPrizes, hasFoughtToday, mailDuePrizes, noteFight, type PrizeRules, settleSeason } from '../arena/prizes';
import { isResting, leagueOf, peakSeason, peakStatusEnd, restOf } from '../arena/seasons';
import type { GameServer } from '../GameServer';
import type { Handlers } from '../Handlers';
import { Player } from '../Player';
import { ensure, refuse } from '../refuse';
import { enterRankBoard } from '../rules/rankBoards';
import { lineUpIn } from '../rules/Team';
import { row, rows } from '../tables';
import { isBuilt } from '../world/Explored';

const { ERR_CODE, PEAK_ARENA_STATUS_TYPE: Status, RED_DOT_TYPE: Dot } = pb;
const { PEAK_ARENA_USER_FIGHT_TYPE_IDLE: IDLE, PEAK_ARENA_USER_FIGHT_TYPE_BE_FIGHTED: BE_FIGHTED } = pb.PEAK_ARENA_USER_FIGHT_TYPE;
const ARENA = pb.ARENA_TYPE.ARENA_TYPE_PEAK;
const MAP = pb.MAP_TYPE.MAP_TYPE_PEAK_ARENA;
const FREE_ATTACKS = 3;
/** Seconds that a target stays locked beyond the time limit of the fight. */
const LOCK_MARGIN = 30;
/** Seconds after a fight during which the attacker can't attack the same target again. */
const PROTECTION_SECONDS = 180;

const freeAttacks = (player: Player) => player.counter('free peak attacks', 'day');
const boughtAttacks = (player: Player) => player.counter('bought peak attacks', 'day');
/**
 * The rounds repeat. With 4 prize sets, seasons 1 to 4 have rounds 1 to 4 and season 5 has round 1
 * again. Season 0 counts as round 1.
 */
const roundOf = (season: number): number => 1 + (Math.max(0, season - 1) % peakPrizes.length);
/**
 * The moment when the fighting phase ends. Prizes and late fights are both judged by it.
 */
const settlementOf = (server: GameServer, season: number): number => peakStatusEnd(server, season, Status.PEAK_ARENA_STATUS_INPROGRESS);

const prizeRules: PrizeRules = {
  arena: ARENA,
  name: '巅峰竞技场',
  // The season is already over in the very second of the settlement.
  isOver: (player, season) => player.now >= settlementOf(player.server, season),
  placingOf: (player, season) => ({ RankIndex: rankOn(ladderOf(player.server, season), player.roleID) }),
  dayTiers: () => rows('PeakArenaPerDayReward'),
  seasonTiers: season => rows('PeakArenaSeasonReward').filter(tier => tier.SeasonRewardRoundID === roundOf(season)),
};

/** A player's fights with others in one season. */
class PeakFeuds {
  /** Ids of roles that have taken the player's rank, the latest first. */
  foes: string[] = [];
  /** Lost ranks that the player hasn't been shown. */
  news: Plain<pb.PeakArenaBeFightedInfo>[] = [];
  /** When the player can attack a role again (Unix seconds), by role id. */
  readonly spared = new Map<string, number>();
}

/**
 * Describes a fighter as this viewer sees them. Rank and lock come from the shared ladder, while
 * revenge and protection come from the viewer's own feuds.
 */
function entryOf(viewer: Player, season: number, fighter: Fighter): Plain<pb.PeakArenaRankInfo> {
  const ladder = ladderOf(viewer.server, season);
  const feuds = viewer.part(PeakFeuds, season);
  const roleID = roleIDOf(fighter);
  // A lock whose time has passed is shown as idle, so nothing has to remove it.
  const BeAttackUnlockTime = ladder.locks.get(roleID) ?? 0;
  return {
    ...boardEntryOf(fighter, MAP),
    ...(BeAttackUnlockTime > viewer.now ? { FightStatus: BE_FIGHTED, BeAttackUnlockTime } : { FightStatus: IDLE }),
    RankIndex: rankOn(ladder, roleID),
    IsRevenge: feuds.foes.includes(roleID),
    SelfFightDefTime: feuds.spared.get(roleID),
  };
}

function entriesAt(viewer: Player, season: number, ranks: readonly number[]): Plain<pb.PeakArenaRankInfo>[] {
  const { order } = ladderOf(viewer.server, season);
  // Ranks start at 1, so rank 1 is order[0]. Ranks beyond the end are skipped: on a ladder of two,
  // the ranks 1, 2 and 3 give two entries.
  return ranks.flatMap(rank => (rank <= order.length ? entryOf(viewer, season, fighterOf(leagueOf(viewer.server), order[rank - 1])) : []));
}

/**
 * Decides both what the player is shown and whom they can attack, since startAttack checks the
 * target against the same ranks. The foes are passed along for revenge.
 */
function visibleRanks(player: Player, season: number): number[] {
  const ladder = ladderOf(player.server, season);
  return ranksInSight(ladder, rankOn(ladder, player.roleID), player.part(PeakFeuds, season).foes);
}

/** Returns the season whose ladder is shown. It is the previous one until the current season has a ladder. */
function shownSeason(server: GameServer): number {
  const { id, status } = peakSeason(server);
  // The comparison relies on the status values ascending in the order of the season's phases.
  // Before season 1 has a ladder, the result is 0.
  return status < Status.PEAK_ARENA_STATUS_COMPETED ? Math.max(0, id - 1) : id;
}

/**
 * Stores the reports of a fight. A defender who has lost the rank also gets a notice and may take revenge. The ranks are those before the
 * fight.
 */
function recordFight(season: number, attacker: Fighter, defender: Fighter, [own, theirs]: readonly [number, number], report: Report): void {
  // A smaller rank is better, so only a win against someone higher up swaps. If rank 5 beats rank
  // 3, the attacker goes to 3 and the defender to 5; if rank 5 beats rank 7, both stay.
  const hasSwapped = report.IsWin && theirs < own;
  const effect = (from: number, other: number) => ({
    PreRankIndex: from,
    AfterRankIndex: hasSwapped ? other : from,
    TargetPreRankIndex: other,
    TargetAfterRankIndex: hasSwapped ? from : other,
  });
  // The effect is worked out once from each side, with the ranks exchanged, so that each report
  // begins with its owner's rank.
  fileReports({ arena: ARENA, season, report, attacker: [attacker, effect(own, theirs)], defender: [defender, effect(theirs, own)] });
  // Simulated fighters have no red dots or feuds, so the rest is for real players only.
  if (!(defender instanceof Player)) return;
  // The dot lights up after any attack on the player, even one that didn't cost them the rank.
  defender.setRedDot(Dot.RED_DOT_TYPE_PEAK_ARENA_BE_FIGHTED_REPORT_ICON, 1);
  if (!hasSwapped) return;
  const feuds = defender.part(PeakFeuds, season);
  const { RevengeTargetCount, BeAttackedTipNum } = row('PeakArenaConst');
  // A set keeps the first of two equal ids, so a repeated attacker moves to the front: A attacking
  // someone with foes B, A, C leaves A, B, C. The oldest foes drop out at the limit.
  feuds.foes = [...new Set([roleIDOf(attacker), ...feuds.foes])].slice(0, RevengeTargetCount);
  // The attacker's old rank is the one that the defender has now fallen to.
  feuds.news = [{ BeFightedBriefUserInfo: briefInfoOf(attacker), RankIndex: own }, ...feuds.news].slice(0, BeAttackedTipNum);
}

/** Creates a settled player's history: one rank won, one attack lost, and one defence lost. */
function inventHistory(player: Player, season: number): void {
  settleSeason(player, prizeRules, season - 1);
  const { order } = ladderOf(player.server, season);
  const rank = order.indexOf(player.roleID) + 1;
  // The fights lead up to the player's present rank. For rank 10, the player wins rank 8 from rank
  // 12, fails against rank 7, and is then pushed from 8 back to 10. Each opponent is the one who
  // holds the matching rank now: 12, 7 and 8.
  const past = [
    { isAttacking: true, isWin: true, hoursAgo: 8, ranks: [rank + 2, rank - 2], opponent: rank + 2 },
    { isAttacking: true, isWin: false, hoursAgo: 6, ranks: [rank - 2, rank - 3], opponent: rank - 3 },
    { isAttacking: false, isWin: false, hoursAgo: 2, ranks: [rank, rank - 2], opponent: rank - 2 },
  ] as const;
  // The opponents reach from three ranks above to two below, so all of them must exist. Rank 4 is
  // the highest that gets a history, with opponents at 6, 1 and 2.
  for (const fight of rank > 3 && rank + 2 <= order.length ? past : []) {
    const opponent = fighterOf(leagueOf(player.server), order[fight.opponent - 1]);
    const [attacker, defender] = fight.isAttacking ? [player, opponent] : [opponent, player];
    // A fight with a real player is left out, as it would put an invented report and a lost rank
    // into that player's own records.
    if (!(opponent instanceof Player)) recordFight(season, attacker, defender, fight.ranks, inventReport(player, MAP, opponent, fight));
  }
}

function seasonInfo(player: Player): Plain<pb.PeakArenaSeasonInfo> {
  const { server } = player;
  const { id, status, statusEnd } = peakSeason(server);
  // Before the first season, or without a built arena, the client only learns when the current
  // status ends.
  if (!id || !isBuilt(player, buildings.arena)) return { SeasonStatusTime: statusEnd };
  mailDuePrizes(player, prizeRules);
  // The invented history can add lost ranks to the feuds, so it has to come before the entry and
  // the notices are read.
  if (joinArena(player, MAP)) inventHistory(player, id);
  const own = entryOf(player, id, player);
  const rest = restOf(player.now);
  const prizes = player.part(ArenaPrizes, ARENA);
  // Being listed and opening the arena before the settlement is enough to mark the season as due.
  // No fight is needed.
  if (own.RankIndex && !prizeRules.isOver(player, id)) prizes.dueSeason = id;
  const { lastResult } = prizes;
  // While the previous season's ladder is still the one shown, the targets are its top three, not
  // the ranks around the player.
  return {
    SeasonID: id,
    SeasonStatus: status,
    SeasonStatusTime: statusEnd,
    SeasonRewardRoundID: roundOf(id),
    PerDayRestingStartTime: rest.start,
    PerDayRestingEndTime: rest.end,
    SelfRankInfo: own,
    LastSelfSeasonListed: !!own.RankIndex,
    FightStartTime: peakStatusEnd(server, id, Status.PEAK_ARENA_STATUS_COMPETED),
    SelfAttackUnitIDs: lineUpIn(player, MAP),
    FreeAttackTimes: freeAttacks(player).left(FREE_ATTACKS),
    BuyCostTimes: boughtAttacks(player).value,
    BuyRemainAttackTimes: boughtAttacks(player).left(row('PeakArenaConst').BuyCostMaxNum),
    DailyParticipate: hasFoughtToday(player, prizeRules),
    TargetRankInfos: shownSeason(server) === id ? entriesAt(player, id, visibleRanks(player, id)) : entriesAt(player, id - 1, [1, 2, 3]),
    BeFightedInfos: player.part(PeakFeuds, id).news,
    LastSeasonResultInfo: lastResult && { ...lastResult, TopUserRankInfos: entriesAt(player, lastResult.LastSeasonID, [1, 2, 3]) },
  };
}

// --- a fight

/**
 * Locks a role against other attackers until this time; 0 unlocks it. All players of the league are notified, since they may see the role
 * on the ladder.
 */
export function lock(server: GameServer, season: number, RoleID: string, until: number): void {
  const { locks } = ladderOf(server, season);
  if (until) locks.set(RoleID, until);
  else locks.delete(RoleID);
  for (const player of leagueOf(server).flatMap(({ players }) => players))
    player.push(pb.BroadcastPeakArenaTargetStatusChange, { RoleID, ChangeType: until ? BE_FIGHTED : IDLE, BeAttackUnlockTime: until });
}

function payForAttack(player: Player): Plain<pb.Reward> {
  const coupon = pb.PROP_ID.PROP_ID_PEAK_ARENA_ATTACK_COUPON;
  // A coupon is used up first and doesn't count towards the day's bought attacks.
  if (player.count(coupon)) return player.pay([amount(coupon, 1)]);
  const bought = boughtAttacks(player);
  // The purchase is counted before its price is looked up, so the first one of the day is priced
  // by the range that contains 1.
  bought.take(row('PeakArenaConst').BuyCostMaxNum);
  const price = rows('PeakArenaBuyCost').find(
    ({ BuyTimesRange: range }) => range && range.Min <= bought.value && bought.value <= range.Max,
  );
  // A count that no range covers is refused, so a gap in the table doesn't make an attack free.
  return player.pay(price?.Costs ?? refuse(ERR_CODE.ERR_CODE_CONFIG_NOT_FOUND));
}

/**
 * All checks come before anything is taken, so a refused request doesn't use up a free attack or a
 * payment.
 */
function startAttack(player: Player, request: pb.StartAttackPeakArenaTargetReq): Plain<pb.StartAttackPeakArenaTargetRsp> {
  const { server, now } = player;
  const { id, status } = peakSeason(server);
  ensure(request.SeasonID === id && status === Status.PEAK_ARENA_STATUS_INPROGRESS && !isResting(now), ERR_CODE.ERR_CODE_PEAK_ARENA_CLOSE);
  const ladder = ladderOf(server, id);
  const feuds = player.part(PeakFeuds, id);
  const roleID = request.TargetRoleID;
  const own = rankOn(ladder, player.roleID);
  const theirs = rankOn(ladder, roleID);
  // The request carries the ranks that the client showed. If another fight has moved either role
  // since then, the attack is refused and the client has to refresh.
  ensure(own === request.SelfRank && theirs === request.TargetRank, ERR_CODE.ERR_CODE_PEAK_ARENA_RANK_NOT_MATCH);
  // An unlisted role has rank 0, so an attacker without a rank is refused. The protection after an
  // earlier fight must have run out too.
  ensure(own && own !== theirs && visibleRanks(player, id).includes(theirs) && (feuds.spared.get(roleID) ?? 0) <= now);
  ensure((ladder.locks.get(roleID) ?? 0) <= now, ERR_CODE.ERR_CODE_PEAK_ARENA_IS_LOCK);
  if (request.IsFree) freeAttacks(player).take(FREE_ATTACKS);
  const Rewards = request.IsFree ? [] : [payForAttack(player)];
  const target = fighterOf(leagueOf(server), roleID);
  const fight = startFight(player, ARENA, id, target, attackers(player, MAP), defenders(target, MAP));
  // If the fight can last 90 seconds, the target is locked for 120. The lock expires by itself
  // when the attacker never completes the fight.
  lock(server, id, roleID, now + fight.TotalBattleTime + LOCK_MARGIN);
  feuds.news = [];
  return { ...fight, Rewards, FreeAttackTimes: freeAttacks(player).left(FREE_ATTACKS) };
}

function completeAttack(player: Player, request: pb.CompleteAttackPeakArenaTargetReq): Plain<pb.CompleteAttackPeakArenaTargetRsp> {
  const { server, now } = player;
  const { fight, report } = endFight(player, ARENA, request);
  const { season, roleID } = fight;
  // The target is unlocked before the season is checked, so a fight that ends too late doesn't
  // leave it locked.
  lock(server, season, roleID, 0);
  // A fight completed after the settlement moves no ranks and brings no reward or report. The
  // answer is returned rather than refused because it also carries the end time.
  if (prizeRules.isOver(player, season))
    return {
      Head: { Code: ERR_CODE.ERR_CODE_PEAK_ARENA_COMPLETE_OVER_SEASON_FIGHT_TIME },
      InvalidFightEndTime: settlementOf(server, season),
    };

  const ladder = ladderOf(server, season);
  const feuds = player.part(PeakFeuds, season);
  // The ranks are read again, since other fights may have moved both roles after this one started.
  const own = rankOn(ladder, player.roleID);
  const theirs = rankOn(ladder, roleID);
  // If the target has fallen below the attacker in the meantime, a win changes nothing on the
  // ladder.
  if (report.IsWin && theirs < own) [ladder.order[theirs - 1], ladder.order[own - 1]] = [player.roleID, roleID];
  // Any win settles the revenge, even one that doesn't swap the ranks.
  if (report.IsWin) feuds.foes = feuds.foes.filter(foe => foe !== roleID);
  // The protection starts after a defeat as well as after a win.
  feuds.spared.set(roleID, now + PROTECTION_SECONDS);
  // Gets the ranks from before the swap and decides by the same condition whether there was one.
  // Both conditions must stay alike, or the reports won't match the ladder.
  recordFight(season, player, fighterOf(leagueOf(server), roleID), [own, theirs], report);
  noteFight(player, prizeRules, season);
  return {
    Rewards: [player.give([amount(goods.peakMedal.id, report.IsWin ? 20 : 10)])],
    SelfUserRankInfo: entryOf(player, season, player),
  };
}

/** Lights the red dot once a day, if the player can fight. Who isn't listed can't open reports either, so their red dot goes out. */
function remind(player: Player): void {
  const { id, status } = peakSeason(player.server);
  // The counter is 0 only until the dot is first lit on a day. It isn't raised while the player
  // can't fight, so the reminder can still come later the same day.
  const reminders = player.counter('peak arena reminders', 'day');
  const isListed = rankOn(ladderOf(player.server, id), player.roleID) > 0;
  if (!isListed) player.setRedDot(Dot.RED_DOT_TYPE_PEAK_ARENA_BE_FIGHTED_REPORT_ICON, 0);
  if (!isListed || status !== Status.PEAK_ARENA_STATUS_INPROGRESS) player.setRedDot(Dot.RED_DOT_TYPE_PEAK_ARENA_CAN_FIGHT, 0);
  else if (!reminders.value++) player.setRedDot(Dot.RED_DOT_TYPE_PEAK_ARENA_CAN_FIGHT, 1);
}

function boardScore(server: GameServer, fighter: Fighter) {
  const place = rankOn(ladderOf(server, shownSeason(server)), roleIDOf(fighter));
  // An unlisted fighter yields 0 instead of an entry. The board's place comes from the ladder, and
  // the defence power is only the value shown beside it.
  return place && { place, value: boardEntryOf(fighter, MAP).DefPower };
}
enterRankBoard(pb.USER_RANK_TYPE.USER_RANK_TYPE_ARENA_PEAK, {
  isAcross: true,
  scoreOfPlayer: player => boardScore(player.server, player),
  scoreOfSimulated: (simulated, server) => boardScore(server, simulated),
});

export default (handlers: Handlers): void => {
  // A season of 0 in the request means the current one.
  const seasonIn = (player: Player, asked: number): number => asked || peakSeason(player.server).id;

  // Prizes are mailed here too, so they arrive even if the player doesn't open the arena.
  handlers.onTimePassed(player => {
    mailDuePrizes(player, prizeRules);
    remind(player);
  });
  handlers.on(pb.GetPeakArenaInfoReq, (_, { player }) => ({ SeasonInfo: seasonInfo(player) }));
  handlers.on(pb.StartAttackPeakArenaTargetReq, (request, { player }) => startAttack(player, request));
  handlers.on(pb.CompleteAttackPeakArenaTargetReq, (request, { player }) => completeAttack(player, request));

  // Uses the shown season, so that the rank agrees with the ladder the player is looking at.
  handlers.on(pb.GetPeakArenaTargetInfoReq, ({ TargetRoleID }, { player }) => ({
    TargetInfo: entryOf(player, shownSeason(player.server), fighterOf(leagueOf(player.server), TargetRoleID)),
  }));
  handlers.on(pb.SetPeakArenaHeroTeamReq, (request, { player }) => {
    ensure(isBuilt(player, buildings.arena), ERR_CODE.ERR_NOT_CONDITION);
    return chooseLineUps(player, MAP, request);
  });

  handlers.on(pb.GetPeakArenaBriefReportListInfoReq, ({ SeasonID, IsAttacking }, { player }) => {
    const season = seasonIn(player, SeasonID);
    // The player sees the lost ranks in these reports, so the notices are no longer needed.
    if (!IsAttacking) player.part(PeakFeuds, season).news = [];
    return { BriefArenaReportInfos: briefReports(player, ARENA, season, IsAttacking) };
  });
  handlers.on(pb.GetPeakArenaRichReportInfoReq, ({ ArenaReportID }, { player }) => ({
    RichArenaReportInfo: richReport(player, ARENA, ArenaReportID),
  }));
};
