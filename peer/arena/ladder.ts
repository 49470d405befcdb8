/** The peak arena's ladder. Each season has one, shared by the servers of a league. */
import { pb } from '#protocol/pb';
import type { GameServer } from '../GameServer';
import { row } from '../tables';
import { fightersOn, roleIDOf } from './fighters';
import { leagueOf, normalSeason, peakStatusEnd } from './seasons';
import { rankedPoints } from './standings';

export class PeakLadder {
  /** Role ids by rank, from rank 1. */
  readonly order: string[] = [];
  /** Roles that have been placed or rejected. Each is considered only once. */
  readonly judged = new Set<string>();
  /** Roles that are being attacked, with the latest end of the fight (Unix seconds). */
  readonly locks = new Map<string, number>();
}

/**
 * Returns a season's ladder. It is empty until the qualification ends; then the best players of the normal arena are placed by their
 * points.
 */
export function ladderOf(server: GameServer, season: number): PeakLadder {
  const league = leagueOf(server);
  const ladder = league[0].part(PeakLadder, season);
  const closedAt = peakStatusEnd(server, season, pb.PEAK_ARENA_STATUS_TYPE.PEAK_ARENA_STATUS_COMPETING);
  if (season < 1 || server.now < closedAt || ladder.judged.size === fightersOn(league).length) return ladder;

  const { ShortlistedPoint, ShortlistedRank } = row('PeakArenaConst');
  const candidates = league
    .flatMap(home => {
      const qualifying = normalSeason(home, closedAt - 1).id;
      return fightersOn([home]).map(fighter => ({ roleID: roleIDOf(fighter), points: rankedPoints(home, qualifying, fighter) }));
    })
    .sort((a, b) => b.points - a.points);
  for (const [place, { roleID, points }] of candidates.entries()) {
    if (ladder.judged.has(roleID)) continue;
    ladder.judged.add(roleID);
    if (place < ShortlistedRank && points >= ShortlistedPoint) ladder.order.splice(place, 0, roleID);
  }
  return ladder;
}

/** The role's rank; 0 if it isn't listed. */
export const rankOn = (ladder: PeakLadder, roleID: string): number => ladder.order.indexOf(roleID) + 1;

/**
 * Returns the ranks that a player sees and can challenge: the top three, some above and below the player, and those of players who have
 * beaten this one.
 */
export function ranksInSight(ladder: PeakLadder, own: number, foes: readonly string[]): number[] {
  const { TargetHigherCount, TargetLowerCount } = row('PeakArenaConst');
  // An odd step alternates even and odd ranks, which the client shows on different sides.
  const step = own > 30 ? 3 : 1;
  const above = Array.from({ length: TargetHigherCount }, (_, i) => own - 1 - i * step);
  const below = Array.from({ length: TargetLowerCount }, (_, i) => own + 1 + i);
  const ranks = own ? [1, 2, 3, ...above, own, ...below, ...foes.map(roleID => rankOn(ladder, roleID))] : [1, 2, 3, 4, 5, 6, 7, 8, 9, 10];
  return [...new Set(ranks)].filter(rank => rank >= 1 && rank <= ladder.order.length).sort((a, b) => a - b);
}
