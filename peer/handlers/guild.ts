/*
 * Answers the guild requests: searching, founding and joining, then management by officers and the
 * president, then what members can see and do. Handlers first establish the player's membership
 * and title, check the request against the server's guilds, and leave changes of membership to the
 * functions in guild/members. State lives in the server's Guilds part and in each guild's seats,
 * settings and applications. Replies are built from that state after the change, so the client
 * gets the new situation. The module also adds the daily tasks to memberProgress, the shared
 * registry from which the member details are made.
 */
import { buildings } from '#content/world';
import { CommonConst } from '#framework/text/CommonConst';
import {
  GUILD_EMBLEM_RES_COUNT,
  GUILD_STYLE_RES_COUNT,
  GuildFindType,
  isGuildName,
  isOfficer,
  MAX_VICE_PRESIDENTS,
  outranks,
} from '#modes/guild/core/GuildConst';
import { pb } from '#protocol/pb';
import type { GameServer } from '../GameServer';
import { trendsOf } from '../guild/Chronicle';
import { type Guild, newGuild, newSeat, type Settings, Title } from '../guild/Guild';
import { buildingsAt, Guilds, guildLevelOf, guildOf, guildsOf, guildWith, isFull, membershipOf, seatIn } from '../guild/Guilds';
import { listEntry, memberProgress, ownGuildInfo, richGuildInfo } from '../guild/guildInfos';
import { simulateGuild } from '../guild/life';
import { admitMember, applyToGuild, appointMember, kickMember, leaveGuild, meetsTerms, withdrawApplications } from '../guild/members';
import { LastLogin, personOf } from '../guild/people';
import type { Handlers } from '../Handlers';
import type { Player } from '../Player';
import { ensure, refuse } from '../refuse';
import { vipLevelOf } from '../rules/vip';
import { row } from '../tables';
import { asReadBy, keepAsTyped } from '../translate';
import { groupsOf } from '../world/Explored';
import { GUILD_TASKS_A_DAY, guildTasksDone } from './taskBoards';
import { ensureFeature } from './tasks';

const { ERR_CODE, GUILD_APPLY_RESULT: Result, GUILD_JOIN_TYPE: Join, GUILD_MEMBER_INFO_STATUS: Status } = pb;
const PAGE = 7;
/** Seconds before a new president can appoint a successor. */
const HAND_OVER_WAIT = 3600;

const gems = (Value: number) => ({ PropID: pb.PROP_ID.PROP_ID_GEM, Value });
/**
 * Looks only among the guilds of the given server, so an id from elsewhere is refused as not
 * found.
 */
const guildByID = (server: GameServer, id: string): Guild =>
  guildsOf(server).find(one => one.id === id) ?? refuse(ERR_CODE.ERR_CODE_DATA_NOT_FOUND);
/** A refusal that tells the seconds to wait. */
const waitReply = (Code: pb.ERR_CODE, CDTime: number) => ({ Head: { Code }, CDTime });

/** Returns the player's guild and membership. Refuses the request if the player's title doesn't have the right. */
function officeOf(player: Player, hasRight: (title: pb.GUILD_MEM_TITLE) => boolean) {
  const membership = membershipOf(player);
  ensure(hasRight(membership.seat.title), ERR_CODE.ERR_CODE_GUILD_NO_RIGHT);
  return membership;
}
const presidencyOf = (player: Player) => officeOf(player, title => title === Title.president);

/** Seconds until a player who has left a guild can join another. */
function waitToEnter(player: Player): number {
  ensureFeature(player, pb.FEATURE_UNLOCK_TYPE.FEATURE_UNLOCK_TYPE_GUILD_SYSTEM);
  ensure(!guildOf(player));
  // A result of zero or less means that the player may enter. If he left at 1000 with a wait of
  // 600, he gets 400 at 1200 and 0 at 1600. Callers must test the result themselves, because a
  // remaining wait is returned and not refused here.
  return (player.server.part(Guilds).leftAt.get(player.roleID) ?? 0) + row('GuildConst').LeaveJoinCD - player.now;
}

function checkedName(player: Player, name: string): string {
  ensure(isGuildName(name) && name.length <= CommonConst.MaxGuildNameLength, ERR_CODE.ERR_CODE_USER_INFO_NAME_INVALID);
  // Names are compared exactly, so two names that differ only in case count as different.
  ensure(!guildsOf(player.server).some(guild => guild.name === name), ERR_CODE.ERR_CODE_USER_INFO_NAME_REPEATED);
  return keepAsTyped(player, name);
}
function checkedSettings(
  player: Player,
  { IsAllowJoin, TeamLevel, JoinMinPower, StyleResID, EmblemResID, GuildNotice }: Settings,
): Settings {
  // Style and emblem ids start at 1 and include the count itself.
  const isLogo = StyleResID >= 1 && StyleResID <= GUILD_STYLE_RES_COUNT && EmblemResID >= 1 && EmblemResID <= GUILD_EMBLEM_RES_COUNT;
  const areTerms = Object.values(Join).includes(IsAllowJoin) && TeamLevel >= 0 && JoinMinPower >= 0;
  ensure(isLogo && areTerms && GuildNotice.length <= CommonConst.MaxGuildNoticeLength, ERR_CODE.ERR_CODE_SERVER_BAD_PARAM);
  // Builds a new object from the known fields, because callers pass the whole request and its
  // other fields must not end up in the guild's settings.
  return { IsAllowJoin, TeamLevel, JoinMinPower, StyleResID, EmblemResID, GuildNotice: keepAsTyped(player, GuildNotice) };
}

function enterSearch(handlers: Handlers): void {
  handlers.on(pb.GetGuildInfoByIDReq, ({ GuildID }, { player }) => ({ Guild: listEntry(player, guildByID(player.server, GuildID)) }));
  // Pages through all guilds as a ring, starting at `ActiveIndex`, the newest first. The request's second index isn't needed.
  handlers.on(pb.GetGuildListReq, ({ CanJoin, ActiveIndex }, { player }) => {
    const { server, roleID } = player;
    const all = guildsOf(server)
      .filter(guild => !CanJoin || (!isFull(guild) && meetsTerms(server, guild, roleID)))
      .sort((a, b) => b.foundedAt - a.foundedAt);
    // An index outside the list starts again at the newest guild. This can happen when the list
    // has become shorter since the last page.
    const first = ActiveIndex > 0 && ActiveIndex < all.length ? ActiveIndex : 0;
    // With 10 guilds and a start at 8, the ring gives 8, 9, 0, 1, 2, 3, 4, and the next page
    // starts at (8 + 7) % 10 = 5. Cutting at PAGE after joining both parts keeps a short list from
    // showing a guild twice.
    const page = [...all.slice(first), ...all.slice(0, first)].slice(0, PAGE);
    // An empty list returns index 0, since a remainder by zero would be NaN.
    return { Guild: page.map(guild => listEntry(player, guild)), ActiveIndex: all.length && (first + page.length) % all.length };
  });
  handlers.on(pb.FindGuildReq, ({ FindType, Name }, { player }) => {
    // An id must match exactly. A name matches on any part, ignoring case, and is compared as the
    // searching player reads it, which may be a translation.
    const fits = ({ id, name }: Guild) =>
      FindType === GuildFindType.ID ? id === Name : asReadBy(player, name).toLowerCase().includes(Name.toLowerCase());
    return {
      Guild: guildsOf(player.server)
        .filter(fits)
        .map(guild => listEntry(player, guild)),
    };
  });

  handlers.on(pb.CreateGuildReq, (request, { player }) => {
    const { server, roleID, now } = player;
    const wait = waitToEnter(player);
    if (wait > 0) return waitReply(ERR_CODE.ERR_CODE_CREATE_GUILD_IS_IN_CD, wait);
    const { CreateCost, CreateVipLevel } = row('GuildConst');
    ensure(vipLevelOf(player) >= CreateVipLevel);
    const guilds = server.part(Guilds);
    // Ids come from a counter on the server and not from the number of guilds, so a guild that
    // disappears doesn't free its id for another.
    const guild = newGuild(
      String(++guilds.lastID),
      checkedName(player, request.GuildName),
      checkedSettings(player, request),
      now,
      server.day,
    );
    // The founder's seat and the guild must be in place before the reply, because ownGuildInfo
    // gets only the player and has to find the guild through him.
    guild.seats.push(newSeat(roleID, now, Title.president));
    guilds.all.push(guild);
    withdrawApplications(server, roleID);
    return { Rewards: [player.pay(gems(CreateCost))], ...ownGuildInfo(player) };
  });
  handlers.on(pb.JoinGuildReq, ({ GuildID }, { player }) => {
    const { server, roleID } = player;
    const wait = waitToEnter(player);
    if (wait > 0) return waitReply(ERR_CODE.ERR_CODE_JOIN_GUILD_IN_CD, wait);
    const guild = guildByID(server, GuildID);
    ensure(meetsTerms(server, guild, roleID));
    ensure(!isFull(guild), ERR_CODE.ERR_CODE_GUILD_FULL);
    // A guild that asks for applications only notes the request, and an officer decides later in
    // GuildApplyResultReq. Otherwise the player becomes a member at once and gets the guild's data
    // with the reply.
    if (guild.settings.IsAllowJoin === Join.GUILD_JOIN_TYPE_APPLY) {
      applyToGuild(server, guild, roleID);
      return { Result: Result.GUILD_APPLY_RESULT_APPLYING };
    }
    admitMember(server, guild, roleID, player);
    return { Result: Result.GUILD_APPLY_RESULT_OK, ...ownGuildInfo(player) };
  });
}

function enterManagement(handlers: Handlers): void {
  handlers.on(pb.EditGuildReq, (request, { player }) => {
    const { guild } = presidencyOf(player);
    guild.settings = checkedSettings(player, request);
    return { Guild: richGuildInfo(player.server, guild) };
  });
  handlers.on(pb.RenameGuildReq, ({ GuildName }, { player }) => {
    const { guild } = presidencyOf(player);
    // The first renaming is free. The price applies once isRenamed is set, and it is never reset
    // here.
    const Rewards = guild.isRenamed ? [player.pay(gems(row('GuildConst').RenameCost))] : [];
    guild.name = checkedName(player, GuildName);
    guild.isRenamed = true;
    return { Rewards, Guild: richGuildInfo(player.server, guild) };
  });

  // All members' clients send this at login, so members without the right get an empty list instead of an error.
  handlers.on(pb.GetGuildApplyInfoReq, (_, { player }) => {
    const guild = guildOf(player);
    // The guild is tested first, so the title is looked up only for a player who has one. The map
    // is copied into pairs of role id and time for the reply.
    const applications = guild && isOfficer(membershipOf(player).seat.title) ? [...guild.applications] : [];
    return {
      RichApplyList: applications.map(([RoleID, ApplyTime]) => {
        const { brief, level, power } = personOf(player.server, RoleID);
        return { RoleID, ApplyTime, UserInfo: brief, TeamLevel: level, Power: power, Result: Result.GUILD_APPLY_RESULT_APPLYING };
      }),
    };
  });
  handlers.on(pb.GuildApplyResultReq, (request, { player }) => {
    const { server } = player;
    const { guild } = officeOf(player, isOfficer);
    ensure(request.GuildID === guild.id, ERR_CODE.ERR_CODE_GUILD_NO_RIGHT);
    // The applicant may have joined a guild since applying, through another application or by
    // founding one.
    ensure(!guildWith(server, request.RoleID), ERR_CODE.ERR_CODE_JOIN_GUILD_IS_IN_GUILD);
    // The application is removed whichever way the officer decides. Accepting needs one that was
    // still waiting, so nobody is admitted without having applied, while rejecting one that is
    // already gone does no harm.
    const wasWaiting = guild.applications.delete(request.RoleID);
    if (request.Result === Result.GUILD_APPLY_RESULT_OK) {
      ensure(wasWaiting, ERR_CODE.ERR_CODE_DATA_NOT_FOUND);
      admitMember(server, guild, request.RoleID, player);
    }
    return { Guild: richGuildInfo(server, guild) };
  });

  handlers.on(pb.AppointGuildReq, ({ TargetRoleID, MemTitle }, { player }) => {
    const { guild, seat } = presidencyOf(player);
    const target = seatIn(guild, TargetRoleID) ?? refuse(ERR_CODE.ERR_CODE_DATA_NOT_FOUND);
    // The president can't change his own title. He gives it up only by naming another member
    // president.
    ensure(target !== seat && Object.values(Title).some(title => title === MemTitle), ERR_CODE.ERR_CODE_SERVER_BAD_PARAM);
    // The target is left out of the count, so giving a vice president the same title again isn't
    // refused when all places are taken.
    const otherVices = guild.seats.filter(one => one !== target && one.title === Title.vice);
    ensure(MemTitle !== Title.vice || otherVices.length < MAX_VICE_PRESIDENTS);
    // The wait concerns only the presidency. After a handover at 1000, the next is possible from
    // 4600 on, while other titles can be given at any time.
    const wait = guild.handedOverAt + HAND_OVER_WAIT - player.now;
    if (MemTitle === Title.president && wait > 0) return waitReply(ERR_CODE.ERR_CODE_APPOINT_GUILD_IN_CD, wait);
    appointMember(player.server, guild, seat, target, MemTitle);
    return { Guild: richGuildInfo(player.server, guild) };
  });
  handlers.on(pb.KickGuildMemberReq, ({ TargetRoleID }, { player }) => {
    const { guild, seat } = officeOf(player, isOfficer);
    const target = seatIn(guild, TargetRoleID) ?? refuse(ERR_CODE.ERR_CODE_DATA_NOT_FOUND);
    // Being an officer isn't enough: the player's title must also outrank that of the member to be
    // removed.
    ensure(outranks(seat.title, target.title), ERR_CODE.ERR_CODE_GUILD_NO_RIGHT);
    kickMember(player.server, guild, seat, target, player);
    return { Guild: richGuildInfo(player.server, guild) };
  });
  handlers.on(pb.DeleteGuildReq, (_, { player }) => {
    const { guild, seat } = presidencyOf(player);
    // The filter makes a copy of the seats, so the loop doesn't depend on the list that shrinks as
    // members are removed. The president goes last, when he is alone, which is also the condition
    // for his leaving in QuitGuildReq.
    for (const other of guild.seats.filter(one => one !== seat)) kickMember(player.server, guild, seat, other, player);
    leaveGuild(player.server, guild, seat);
    return {};
  });
}

function enterMembership(handlers: Handlers): void {
  handlers.on(pb.GetGuildInfoReq, (_, { player }) => ownGuildInfo(player));
  handlers.on(pb.GetGuildMapInfoReq, (_, { player }) => {
    // The buildings follow from the guild's level alone, and each open one is reported at level 1.
    const open = buildingsAt(guildLevelOf(player));
    return {
      FunctionUnitInfos: [{ FunctionType: pb.FUNCTION_UNIT_TYPE.FUNCTION_UNIT_TYPE_BUILDING, UnitIDGroups: groupsOf(open) }],
      FunctionBuildingItemInfos: open.map(UnitID => ({ UnitID, BuildingLevel: 1 })),
    };
  });
  handlers.on(pb.GetGuildTrendsReq, ({ GuildID }, { player }) => {
    const { guild } = membershipOf(player);
    ensure(GuildID === guild.id, ERR_CODE.ERR_CODE_GUILD_NO_RIGHT);
    return { TrendsInfo: trendsOf(player.server, guild) };
  });
  handlers.on(pb.GetGuildMemberDetailInfoReq, (_, { player }) => {
    const { server } = player;
    const { guild } = membershipOf(player);
    const detailsOf = (roleID: string) =>
      [...memberProgress].map(([InfoType, { building, of }]) => {
        // The registry decides which kinds of progress appear. A kind is locked until the guild's
        // level opens its building, and the progress function isn't called before that. If it
        // returns nothing, the activity can't be done at present. Otherwise its pair of done and
        // possible is copied into the reply.
        if (!buildingsAt(guild.level).includes(building.id)) return { InfoType, InfoStatus: Status.GUILD_MEMBER_INFO_STATUS_LOCK };
        const progress = of(personOf(server, roleID), guild, server);
        if (!progress) return { InfoType, InfoStatus: Status.GUILD_MEMBER_INFO_STATUS_UNABLE };
        return { InfoType, InfoStatus: Status.GUILD_MEMBER_INFO_STATUS_UNLOCK, Progress: [...progress] };
      });
    // Sorts a copy by ascending title value, so the stored order of the seats stays as it is.
    const seats = guild.seats.toSorted((a, b) => a.title - b.title);
    return { MemberInfo: seats.map(({ roleID }) => ({ RoleID: roleID, MemberDetailInfo: detailsOf(roleID) })) };
  });
  handlers.on(pb.QuitGuildReq, (_, { player }) => {
    const { guild, seat } = membershipOf(player);
    // A president must hand over the title or remove the others first. Only the last member can
    // leave as president.
    ensure(seat.title !== Title.president || guild.seats.length === 1);
    leaveGuild(player.server, guild, seat);
    return {};
  });
}

memberProgress.set(pb.GUILD_MEMBER_INFO_TYPE.GUILD_MEMBER_INFO_TYPE_DAILY_TASK, {
  building: buildings.guildTask,
  // A member without a player object gets a made-up number that stays the same all day and grows
  // by one each day until it wraps to 0. If there were 5 tasks, UID 1003 on day 20 would give 1023
  // % 6 = 3, so 3 of 5. The divisor is one higher than the number of tasks so that all of them can
  // be done.
  of: ({ player, brief }, _, { day }) =>
    player ? guildTasksDone(player) : [(Number(brief.UID) + day) % (GUILD_TASKS_A_DAY + 1), GUILD_TASKS_A_DAY],
});

export default (handlers: Handlers): void => {
  handlers.onTimePassed(simulateGuild);
  handlers.onLogin((_, player) => {
    player.part(LastLogin).time = player.now;
  });
  enterSearch(handlers);
  enterManagement(handlers);
  enterMembership(handlers);
};
