/** The normal arena's points and ranks. */
import type { GameServer } from '../GameServer';
import { Player } from '../Player';
import { type Fighter, fightersOn, roleIDOf } from './fighters';
import { normalSeason } from './seasons';

/** A fighter's result in one season so far. */
export interface Standing {
  readonly points: number;
  readonly wins: number;
  readonly losses: number;
}

const initialStanding: Standing = { points: 1000, wins: 0, losses: 0 };
/** A settled player's standing in the seasons up to the role's creation. */
const settledStanding: Standing = { points: 1480, wins: 26, losses: 9 };

/** Standings of a season by role. Only those that fights have changed are stored. */
class ArenaStandings {
  readonly byRole = new Map<string, Standing>();
}

/** Returns a fighter's standing; before the first fight of a season, the one to begin with. */
export function standingOf(server: GameServer, season: number, fighter: Fighter): Standing {
  const known = server.part(ArenaStandings, season).byRole.get(roleIDOf(fighter));
  if (known) return known;
  if (fighter instanceof Player)
    return fighter.isSettled && season <= normalSeason(server, fighter.createdAt).id ? settledStanding : initialStanding;
  const points = initialStanding.points + Math.round(2.6 * Math.sqrt(fighter.power));
  return { points, wins: fighter.level, losses: Math.ceil(fighter.level / 3) };
}

/** Changes a fighter's standing after a fight. */
export function recordResult(server: GameServer, season: number, fighter: Fighter, change: number, hasWon: boolean): void {
  const { points, wins, losses } = standingOf(server, season, fighter);
  const standing = { points: Math.max(1, points + change), wins: wins + Number(hasWon), losses: losses + Number(!hasWon) };
  server.part(ArenaStandings, season).byRole.set(roleIDOf(fighter), standing);
}

/** Returns the points that count for the ranking; 0 for players without a fight, who aren't ranked. */
export function rankedPoints(server: GameServer, season: number, fighter: Fighter): number {
  const { points, wins, losses } = standingOf(server, season, fighter);
  return wins + losses ? points : 0;
}

/** All ranked players, the best first. */
export const ranking = (server: GameServer, season: number): Fighter[] =>
  fightersOn([server])
    .map(fighter => ({ fighter, points: rankedPoints(server, season, fighter) }))
    .filter(({ points }) => points > 0)
    .sort((a, b) => b.points - a.points)
    .map(({ fighter }) => fighter);

/** Points that the winner gains and the loser loses. An underdog's victory counts for more. */
export function pointChanges(winner: number, loser: number): { gain: number; loss: number } {
  const gain = 25 + Math.max(-15, Math.min(15, Math.round((loser - winner) / 20)));
  return { gain, loss: Math.floor(gain / 2) };
}
