import { isOfficer } from '#modes/guild/core/GuildConst';
import type { MessageClass, Plain } from '#protocol/message';
import { pb } from '#protocol/pb';
import { huntOf } from '../bosses/TitanHunt';
import type { GameServer } from '../GameServer';
import type { Player } from '../Player';
import { ensure } from '../refuse';
import { row } from '../tables';
import { recordTrend } from './Chronicle';
import { type Guild, newSeat, type Seat, Title } from './Guild';
import { Guilds, guildsOf, guildWith, isFull, playersIn } from './Guilds';
import { lightUpgrade } from './levels';
import { personOf } from './people';

// Membership changes, for real and simulated players. The caller has checked the permissions. `actor` receives the reply instead of a push.

const { GUILD_TRENDS_TYPE: Trend, ERR_CODE } = pb;

/** Sends a push to the guild's players. */
export function announce<T extends object>(server: GameServer, guild: Guild, type: MessageClass<T>, body: Plain<T>, actor?: Player): void {
  for (const player of playersIn(server, guild)) if (player !== actor) player.push(type, body);
}
const nameOf = (server: GameServer, { roleID }: Seat): string => personOf(server, roleID).name;

/** True if the guild accepts members, and the player is strong enough for it. */
export function meetsTerms(server: GameServer, { settings }: Guild, roleID: string): boolean {
  const { level, power } = personOf(server, roleID);
  return settings.IsAllowJoin !== pb.GUILD_JOIN_TYPE.GUILD_JOIN_TYPE_CLOSE && level >= settings.TeamLevel && power >= settings.JoinMinPower;
}

/** Adds an application, and notifies the guild's officers. */
export function applyToGuild(server: GameServer, guild: Guild, roleID: string): void {
  if (guild.applications.has(roleID)) return;
  ensure(guild.applications.size < row('GuildConst').ApplyListCount, ERR_CODE.ERR_CODE_GUILD_APPLY_FULL);
  guild.applications.set(roleID, server.now);
  for (const seat of guild.seats) if (isOfficer(seat.title)) personOf(server, seat.roleID).player?.push(pb.BroadcastApplyJoinGuild, {});
}
export function withdrawApplications(server: GameServer, roleID: string): void {
  for (const guild of guildsOf(server)) guild.applications.delete(roleID);
}

/** Adds a player to the guild, and withdraws the player's applications to all guilds. */
export function admitMember(server: GameServer, guild: Guild, roleID: string, actor?: Player): void {
  ensure(!guildWith(server, roleID), ERR_CODE.ERR_CODE_JOIN_GUILD_IS_IN_GUILD);
  ensure(!isFull(guild), ERR_CODE.ERR_CODE_GUILD_FULL);
  const seat = newSeat(roleID, server.now);
  recordTrend(server, guild, Trend.GUILD_TRENDS_TYPE_JOIN, nameOf(server, seat));
  guild.seats.push(seat);
  withdrawApplications(server, roleID);
  announce(server, guild, pb.BroadcastJoinGuild, {}, actor);
  lightUpgrade(server, guild);
}

/**
 * Changes a member's title. A president who appoints a successor becomes a member. All members are notified, since clients learn their own
 * title only by this push.
 */
export function appointMember(server: GameServer, guild: Guild, president: Seat, seat: Seat, title: pb.GUILD_MEM_TITLE): void {
  if (title === seat.title) return;
  const names = [nameOf(server, president), nameOf(server, seat)];
  if (title === Title.member) recordTrend(server, guild, Trend.GUILD_TRENDS_TYPE_DEL_AUTHORIZE, ...names, seat.title);
  else recordTrend(server, guild, Trend.GUILD_TRENDS_TYPE_AUTHORIZE, ...names, title);
  seat.title = title;
  if (title === Title.president) {
    president.title = Title.member;
    guild.handedOverAt = server.now;
  }
  announce(server, guild, pb.BroadcastAppointGuild, {});
}

export function kickMember(server: GameServer, guild: Guild, officer: Seat, seat: Seat, actor?: Player): void {
  recordTrend(server, guild, Trend.GUILD_TRENDS_TYPE_KICK, nameOf(server, officer), nameOf(server, seat));
  announce(server, guild, pb.BroadcastKickGuild, { User: personOf(server, seat.roleID).brief }, actor);
  unseat(server, guild, seat);
}

/** Removes a member who leaves by choice. A guild without members is dissolved. */
export function leaveGuild(server: GameServer, guild: Guild, seat: Seat): void {
  recordTrend(server, guild, Trend.GUILD_TRENDS_TYPE_QUIT, nameOf(server, seat));
  unseat(server, guild, seat);
  announce(server, guild, pb.BroadcastQuitGuild, {});
  const guilds = server.part(Guilds);
  guilds.leftAt.set(seat.roleID, server.now);
  if (guild.seats.length) return;
  guilds.all = guilds.all.filter(one => one !== guild);
  guilds.dissolved.push(guild);
}

function unseat(server: GameServer, guild: Guild, seat: Seat): void {
  // Simulates the past evenings while the member still counts for them.
  huntOf(server, guild);
  guild.seats = guild.seats.filter(one => one !== seat);
  const { player } = personOf(server, seat.roleID);
  player?.setRedDot(pb.RED_DOT_TYPE.RED_DOT_TYPE_GUILD_UPGRADE, 0);
  player?.setRedDot(pb.RED_DOT_TYPE.RED_DOT_TYPE_GUILD_DAILY_TASK, 0);
  player?.setRedDot(pb.RED_DOT_TYPE.RED_DOT_TYPE_UNIVERSAL_STORE_GUILD, 0);
}
