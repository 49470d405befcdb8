/*
 * Converts guilds and their seats into the protocol's messages, from the brief form up to the full
 * one with all members. The larger forms are built from the smaller, so a field added to the brief
 * form reaches list entries and a player's own guild too. Member details are read from personOf at
 * each call, while title, join time and coins come from the seat. The map at the end starts empty
 * and is filled by the guild activities.
 */
import type { Plain } from '#protocol/message';
import { pb } from '#protocol/pb';
import type { GameServer } from '../GameServer';
import type { Player } from '../Player';
import type { Guild, Seat } from './Guild';
import { guildOf, seatIn } from './Guilds';
import { coinsToday, Donations, isExpFull } from './levels';
import { type Person, personOf } from './people';

export const briefGuildInfo = (guild: Guild): Plain<pb.BriefGuildInfo> => ({
  GuildID: guild.id,
  GuildName: guild.name,
  StyleResID: guild.settings.StyleResID,
  EmblemResID: guild.settings.EmblemResID,
  GuildLevel: guild.level,
  MemberCount: guild.seats.length,
  GuildExp: guild.exp,
  Full: isExpFull(guild),
});

function memberInfo(server: GameServer, seat: Seat): Plain<pb.GuildMember> {
  const { brief, level, power, heroID, isOnline, seenAt, player } = personOf(server, seat.roleID);
  const { Name, Avatar, AvatarUrl, AvatarFrameID, UserTitleID, ServerID, ServerName } = brief;
  // The seat counts coins earned in this guild, Donations those earned today in any guild. Their
  // difference is what a player earned elsewhere before joining: 50 in all with 20 here leaves 30.
  // Simulated members get 0, as they have no Donations.
  const TodayGuildCoin = coinsToday(server, seat);
  return {
    RoleID: seat.roleID,
    Name,
    Avatar,
    AvatarUrl,
    AvatarFrameID,
    UserTitleID,
    ServerID,
    ServerName,
    Level: level,
    Power: power,
    HeroUnitID: heroID,
    IsOnline: isOnline,
    LastLoginTime: seenAt,
    MemTitle: seat.title,
    JoinTime: seat.joinedAt,
    CurGuildCoin: seat.coins,
    TodayGuildCoin,
    TodayHistoryGuildCoin: player ? player.part(Donations).coins - TodayGuildCoin : 0,
  };
}

export function richGuildInfo(server: GameServer, guild: Guild): Plain<pb.RichGuildInfo> {
  // Style and emblem are left out here because the brief form already carries them.
  const { IsAllowJoin, TeamLevel, JoinMinPower, GuildNotice } = guild.settings;
  return {
    BriefGuildInfo: briefGuildInfo(guild),
    IsAllowJoin,
    TeamLevel,
    JoinMinPower,
    GuildNotice,
    IsFreeRename: !guild.isRenamed,
    Members: guild.seats.map(seat => memberInfo(server, seat)),
  };
}

/**
 * Depends on the player who asks: the status is set only if this role has an open application to
 * the guild.
 */
export const listEntry = ({ server, roleID }: Player, guild: Guild): Plain<pb.GuildListEntry> => ({
  GuildInfo: richGuildInfo(server, guild),
  ApplyStatus: guild.applications.has(roleID) ? pb.GUILD_APPLY_STATUS.GUILD_APPLY_STATUS_APPLIED : undefined,
});

/** Returns the player's guild and membership; both are missing if the player has no guild. */
export function ownGuildInfo(player: Player): Plain<pb.GetGuildInfoRsp> {
  // This lookup can change the guild: a settled player's first call takes a seat in the home guild
  // if there is room.
  const guild = guildOf(player);
  if (!guild) return {};
  const User = { GuildID: guild.id, GuildName: guild.name, MemTitle: seatIn(guild, player.roleID)?.title };
  return { Guild: richGuildInfo(player.server, guild), User };
}

/** Returns a member's progress today; undefined if the member can't take part. */
type Progress = (member: Person, guild: Guild, server: GameServer) => readonly [done: number, all: number] | undefined;
/** Columns of the members' progress list. Each guild activity adds its own, with the building that it requires. */
export const memberProgress = new Map<pb.GUILD_MEMBER_INFO_TYPE, { building: { id: number }; of: Progress }>();
