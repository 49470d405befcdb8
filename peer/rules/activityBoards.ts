import type { Plain } from '#protocol/message';
import { pb } from '#protocol/pb';
import { briefOf } from '../handlers/player';
import type { Player } from '../Player';
import { rankingOf } from './rankBoards';
import type { SimulatedPlayer } from './simulatedPlayers';
import { Team } from './Team';

const R = pb.USER_RANK_TYPE;
type Entry = Plain<pb.ActivityRankEntry> & { RankValue: number };

const BOARD_SIZE = 100;
/** Activity rankings that use the values of permanent rankings. */
const permanentRankings: readonly pb.USER_RANK_TYPE[] = [R.USER_RANK_TYPE_ARENA, R.USER_RANK_TYPE_INFTOWER];

/** The player's values in activity rankings. */
export class RankValues {
  readonly byType = new Map<pb.USER_RANK_TYPE, { RankValue: number; Param1: number }>();
}
export const rankValueOf = (player: Player, type: pb.USER_RANK_TYPE): number => player.part(RankValues).byType.get(type)?.RankValue ?? 0;
export function setRankValue(player: Player, type: pb.USER_RANK_TYPE, RankValue: number, Param1 = 0): void {
  player.part(RankValues).byType.set(type, { RankValue, Param1 });
}

/** Simulated players' values. Rankings that aren't listed use an event score. */
const simulatedValues: { readonly [type: number]: ((simulated: SimulatedPlayer) => [value: number, param1?: number]) | undefined } = {
  [R.USER_RANK_TYPE_BOSS_FIRST_KILL]: ({ power }) => [power],
  [R.USER_RANK_TYPE_HAVOC_TEMPLE]: ({ level, barePower }) => [Math.ceil(level / 4), 300 + (barePower % 600)],
  [R.USER_RANK_TYPE_THREE_KINGDOMS]: ({ level, barePower }) => [Math.round(barePower / 10), level * 10],
};
const byValue = (a: Entry, b: Entry): number => b.RankValue - a.RankValue;
const byParam = (a: Entry, b: Entry): number => (b.Param1 ?? 0) - (a.Param1 ?? 0);
/** Rankings with a second value: a time for the temple, and another score for the battlefield. */
const orderOf: { readonly [type: number]: typeof byValue | undefined } = {
  [R.USER_RANK_TYPE_HAVOC_TEMPLE]: (a, b) => byValue(a, b) || byParam(b, a),
  [R.USER_RANK_TYPE_THREE_KINGDOMS]: (a, b) => byValue(a, b) + byParam(a, b),
};
const isServerRanking = (type: pb.USER_RANK_TYPE): boolean =>
  Object.entries(R).some(([name, value]) => value === type && name.endsWith('_SERVER'));

function entryOf(player: Player, type: pb.USER_RANK_TYPE): Entry {
  const reached = player.part(RankValues).byType.get(type);
  return { BriefUserInfo: briefOf(player), HeroUnitID: player.part(Team).leader, RankValue: 0, ...reached };
}

function simulatedEntries(player: Player, type: pb.USER_RANK_TYPE): Entry[] {
  const entries = player.server.simulatedPlayers.map(simulated => {
    const [RankValue, Param1] = simulatedValues[type]?.(simulated) ?? [Math.round(simulated.barePower / 100) * 5];
    return { BriefUserInfo: simulated.brief, HeroUnitID: simulated.team[0].hero.id, RankValue, Param1 };
  });
  if (!isServerRanking(type)) return entries;
  // Each entry represents a different server.
  return entries
    .filter((_, i) => i % 5 === 0)
    .map((entry, i) => ({ ...entry, BriefUserInfo: { ...entry.BriefUserInfo, ServerName: '', ServerIndex: 11 + i } }));
}

/** Returns an activity's ranking with the server's players and simulated ones. Players without a value have no rank. */
export function activityBoard(player: Player, type: pb.USER_RANK_TYPE): { self: Entry; entries: Entry[] } {
  const self = entryOf(player, type);
  const roles = player.server.players.map(role => (role === player ? self : entryOf(role, type)));
  // In a ranking of servers, the player's entry has the sum of all roles on the server.
  if (isServerRanking(type)) self.RankValue = roles.reduce((sum, { RankValue }) => sum + RankValue, 0);
  const all = [...simulatedEntries(player, type), ...(isServerRanking(type) ? [self] : roles)];
  if (permanentRankings.includes(type)) {
    const values = new Map(rankingOf(player.server, type).map(({ BriefUserInfo, RankValue }) => [BriefUserInfo.UID, RankValue]));
    for (const entry of all) entry.RankValue = values.get(entry.BriefUserInfo?.UID) ?? 0;
  }
  const entries = all.filter(({ RankValue }) => RankValue > 0).sort(orderOf[type] ?? byValue);
  for (const [i, entry] of entries.entries()) entry.RankIndex = entry.Rank = i + 1;
  return { self, entries: entries.slice(0, BOARD_SIZE) };
}
