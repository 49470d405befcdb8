import type { Plain } from '#protocol/message';
import { pb } from '#protocol/pb';
import type { GameServer } from '../GameServer';
import { rows } from '../tables';
import { type Guild, Title } from './Guild';
import { personOf } from './people';

const { GUILD_TRENDS_TYPE: Type } = pb;
const TRENDS_KEPT = 100;

type Trend = Plain<pb.GuildTrend>;

/** A guild's log, the newest entry first. It is stored apart from the guild, since nearly every request reads the guilds. */
class Chronicle {
  trends: Trend[] | null = null;
}

const trend = (TrendsType: pb.GUILD_TRENDS_TYPE, TrendTime: number, params: readonly (string | number)[]): Trend => ({
  TrendsType,
  TrendTime,
  TrendParam: params.map(String),
});

export function trendsOf(server: GameServer, guild: Guild): Trend[] {
  return (server.part(Chronicle, guild.id).trends ??= inventTrends(server, guild));
}
/**
 * Adds an entry to the guild's log. Call this before the change: the first call creates entries for the guild's present state, which would
 * otherwise contain the change already.
 */
export function recordTrend(server: GameServer, guild: Guild, type: pb.GUILD_TRENDS_TYPE, ...params: (string | number)[]): void {
  const trends = trendsOf(server, guild);
  if (trends.unshift(trend(type, server.now, params)) > TRENDS_KEPT) trends.pop();
}

/** Creates log entries that explain the guild's initial state. */
function inventTrends(server: GameServer, guild: Guild): Trend[] {
  const seats = guild.seats.map(seat => ({ ...seat, name: personOf(server, seat.roleID).name }));
  const founder = seats.find(({ title }) => title === Title.president)?.name ?? '';
  const arrivals = seats.flatMap(({ name, title, joinedAt }) => [
    trend(title === Title.president ? Type.GUILD_TRENDS_TYPE_CREATE : Type.GUILD_TRENDS_TYPE_JOIN, joinedAt, [name]),
    ...(title === Title.vice ? [trend(Type.GUILD_TRENDS_TYPE_AUTHORIZE, joinedAt, [founder, name, title])] : []),
  ]);
  const tasks = rows('GuildUpTask').filter(({ TaskID }) => guild.donated.has(TaskID));
  const donations = [...tasks, ...tasks].map(({ MaxDonation, Cost }, i) =>
    trend(Type.GUILD_TRENDS_TYPE_DONATE, server.now - 4000 - i * 31_000, [seats[i % seats.length].name, MaxDonation, Cost?.PropID ?? 0]),
  );
  return [...donations, ...arrivals.reverse()];
}
