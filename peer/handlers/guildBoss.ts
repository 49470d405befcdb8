/*
 * Runs the guild boss, which the members of a guild fight one at a time and whose damage adds up
 * in a shared hunt. A fight starts with a check and a possible payment, reserves the boss in
 * hunt.fighter and notes its terms in OpenTitanFight. Heartbeats keep the reservation, and the
 * report turns the battle data into damage, rewards and a free boss. If the fighter falls silent,
 * the passing of time releases the boss. Guild members are told when the boss is taken or freed,
 * and ranking rewards go out by mail after the season.
 */
import { titanLevels, titanRules } from '#content/guildBoss/levels';
import { amount } from '#content/shop/goods';
import { buildings, modeMaps, monsters } from '#content/world';
import type { Plain } from '#protocol/message';
import { pb } from '#protocol/pb';
import { readFight } from '../bosses/fights';
import { endOfFights, mailSeasonReward, noteFought, seasonOf, takeEndedSeason } from '../bosses/seasons';
import {
  allFights,
  damageOf,
  fighterOf,
  healthOf,
  huntOf,
  isCleared,
  levelOf,
  rankOfGuild,
  rankOfHunter,
  strikeTitan,
  type TitanHunt,
} from '../bosses/TitanHunt';
import { answerTitanBoards } from '../bosses/titanBoards';
import { answerTitanSpoils, heldBuffs } from '../bosses/titanSpoils';
import type { GameServer } from '../GameServer';
import type { Guild } from '../guild/Guild';
import { guildOf, hasGuildBuilding, membershipOf } from '../guild/Guilds';
import { memberProgress } from '../guild/guildInfos';
import { announce } from '../guild/members';
import type { Handlers } from '../Handlers';
import { modeMonster, placement } from '../modes/monsters';
import { isClosed } from '../operator/closures';
import type { Player } from '../Player';
import { ensure } from '../refuse';
import { richHero, teamPower } from '../rules/heroInfos';
import { lineUpIn } from '../rules/Team';
import { rows } from '../tables';

const { GUILD_BOSS_CHALLENGE_TYPE: Challenge, ERR_CODE } = pb;
const { MAP_TYPE_GUILD_BOSS } = pb.MAP_TYPE;
const { freeFights, paidFights, roundSeconds } = titanRules;
const titan = monsters.guildBoss;
const MODE = 'guild boss';

class TitanFightsToday {
  static readonly lasts = 'day';
  /**
   * Counts free and paid fights together, from the start of each fight and not from its report.
   */
  count = 0;
  /** The guild for which the player has fought today. A player can't fight for two guilds on one day. */
  guildID = '';
}
/** The running fight, which hasn't been reported yet. */
class OpenTitanFight {
  /**
   * The terms at the start decide how the report is judged: the season selects the hunt, the level
   * shows whether the boss is still the same, and the heroes are those whose damage is read.
   */
  fight: { guildID: string; season: number; level: number; heroes: number[] } | null = null;
}

/** Returns the player's three line-ups. By default, the first is the world's line-up. Each hero appears only once. */
function lineUpsOf(player: Player): number[][] {
  const lineUps = [0, 1, 2].map(index => lineUpIn(player, MAP_TYPE_GUILD_BOSS, undefined, index));
  // The earlier line-up keeps a hero. From [1, 2], [2, 3] and [3, 4] this makes [1, 2], [3] and
  // [4].
  return lineUps.map((ids, index) => ids.filter(id => !lineUps.slice(0, index).flat().includes(id)));
}

/** Tells whether the player can fight now, and otherwise why not. */
function challengeTypeOf(player: Player, guild: Guild, hunt: TitanHunt): pb.GUILD_BOSS_CHALLENGE_TYPE {
  const { count, guildID } = player.part(TitanFightsToday);
  // The order of the checks decides which reason the client sees: first a closed season, a missing
  // building, a finished hunt or no fights left, then a fight for another guild today, and last
  // another member at the boss.
  const isOpen = seasonOf(player.server).isFighting && hasGuildBuilding(player, buildings.guildGame) && !isCleared(hunt);
  if (!isOpen || count >= freeFights + paidFights) return Challenge.GUILD_BOSS_CHALLENGE_NOT;
  if (count && guildID !== guild.id) return Challenge.GUILD_BOSS_CHALLENGE_CD;
  // If nobody holds the boss, the player's own id stands in, so it counts as free. It also counts
  // as free for the player who holds it himself, so he can start again after losing his game.
  const isTaken = (fighterOf(player.server, hunt) ?? player.roleID) !== player.roleID;
  return isTaken ? Challenge.GUILD_BOSS_CHALLENGE_IN_PROGRESS : Challenge.GUILD_BOSS_CHALLENGE_CAN;
}

const challengeInfo = (player: Player, guild: Guild, hunt: TitanHunt): Plain<pb.GuildBossChallengeInfo> => ({
  RoleID: fighterOf(player.server, hunt),
  ChallengeType: challengeTypeOf(player, guild, hunt),
  AttackTimes: Math.max(0, freeFights - player.part(TitanFightsToday).count),
  RemainBlood: healthOf(hunt),
  TotalBlood: titanLevels[levelOf(hunt)].hp,
  BossUnitID: titan.id,
});

function bossInfo(player: Player): Plain<pb.GuildBossInfo> {
  const { server, roleID } = player;
  const guild = guildOf(player);
  const { phase, phaseEndsAt } = seasonOf(server);
  const IsClose = !guild || isClosed(player, 'titan');
  const SeasonInfo = { Status: pb.GUILD_BOSS_STATUS_TYPE[`GUILD_BOSS_STATUS_${phase}`], StatusTime: phaseEndsAt, IsClose };
  // Without a guild there is no hunt to describe, so the client gets only the season.
  if (!guild) return { SeasonInfo };
  const hunt = huntOf(server, guild);
  const { name, loots } = titanLevels[levelOf(hunt)];
  return {
    SeasonInfo,
    ChallengeInfo: challengeInfo(player, guild, hunt),
    CurHeroCount: lineUpsOf(player).flat().length,
    RankInfo: { SelfRankIndex: rankOfHunter(server, roleID), GuildRankIndex: rankOfGuild(server, guild) },
    LevelInfo: {
      DifficultInfo: { ...name, IsMax: isCleared(hunt) },
      HeroBuffInfos: heldBuffs(player),
      Loots: loots,
      Cost: titanRules.price,
      DungeonType: pb.GUILD_BOSS_DUNGEON_TYPE.GUILD_BOSS_DUNGEON_TYPE_NORMAL,
    },
  };
}

const notifyMembers = (server: GameServer, guild: Guild, actor?: Player): void =>
  announce(server, guild, pb.BroadcastGuildBossStatusChange, {}, actor);

function startTitanFight(player: Player): Plain<pb.GuildBossChallengeRsp> {
  const { server, roleID, now } = player;
  const { guild } = membershipOf(player);
  const hunt = huntOf(server, guild);
  const before = challengeInfo(player, guild, hunt);
  const lineUps = lineUpsOf(player);
  // This case is answered with data and not refused, so the client learns who is fighting. The
  // other obstacles are refused below, among them a line-up without heroes.
  if (before.ChallengeType === Challenge.GUILD_BOSS_CHALLENGE_IN_PROGRESS)
    return { Head: { Code: ERR_CODE.ERR_CODE_GUILD_BOSS_IN_PROGRESS }, ChallengeInfo: before };
  ensure(before.ChallengeType === Challenge.GUILD_BOSS_CHALLENGE_CAN && lineUps.flat().length && !isClosed(player, 'titan'));

  const today = player.part(TitanFightsToday);
  // The count is compared before it rises. With 2 free fights, counts 0 and 1 cost nothing and
  // count 2 is paid. The upper limit has already been checked by challengeTypeOf.
  const Rewards = today.count++ < freeFights ? [] : [player.pay(titanRules.price)];
  today.guildID = guild.id;
  // Reserves the boss. From here on other members get the in-progress answer until the fight is
  // reported or the player has been silent for too long.
  hunt.fighter = { roleID, heardAt: now };
  player.part(OpenTitanFight).fight = { guildID: guild.id, season: seasonOf(server).number, level: levelOf(hunt), heroes: lineUps.flat() };
  notifyMembers(server, guild, player);
  const { monsterLevel, hp } = titanLevels[levelOf(hunt)];
  const BossInfo = {
    MapID: modeMaps.guildBoss.id,
    MapToken: `${roleID}-${now}`,
    MapStartPointID: 1,
    MonsterArea: [placement(titan, 1)],
    MonsterAttr: [modeMonster(titan, monsterLevel, { Hp: hp, ...titanRules.bars })],
    HeroInfos: lineUps.map((ids, LineupIndex) => ({
      LineupIndex,
      BattleTime: roundSeconds,
      HeroInfos: ids.map(id => richHero(player, id)),
    })),
  };
  // Calculated again, because the count and the fighter have changed since the first one.
  return { BossInfo, Rewards, ChallengeInfo: challengeInfo(player, guild, hunt) };
}

function completeTitanFight(player: Player, { BattleTime, SyncBattleInfoBuf }: pb.GuildBossCompleteReq): Plain<pb.GuildBossCompleteRsp> {
  const { server, roleID, now } = player;
  const { guild } = membershipOf(player);
  const open = player.part(OpenTitanFight);
  // Without a running fight the left side is undefined and the request is refused. As the fight is
  // cleared below, a second report of the same fight ends here too.
  ensure(open.fight?.guildID === guild.id, ERR_CODE.ERR_NOT_CONDITION);
  const { season, level, heroes } = open.fight;
  // Uses the season in which the fight began, since the report may arrive after the next one has
  // started.
  const hunt = huntOf(server, guild, season);
  // If the player was disconnected for too long, another member may have killed the boss.
  const hp = hunt.kills.length === level ? healthOf(hunt) : 0;
  const { damage, lines } = readFight(player, SyncBattleInfoBuf, heroes, { id: titan.id, hp });
  // Stays 0 for a report in time. Otherwise it holds the end of the season's fights, which the
  // client receives as InvalidFightEndTime.
  const lateSince = now < endOfFights(server, season) ? 0 : endOfFights(server, season);
  // The time comes from the client, so it is kept between 0 and the length of three rounds, one
  // for each line-up.
  const seconds = Math.max(0, Math.min(BattleTime, 3 * roundSeconds));
  const fight =
    hp && !lateSince
      ? strikeTitan(guild, hunt, { roleID, damage, lines, seconds, time: now, power: teamPower(player, heroes) })
      : undefined;
  if (fight) noteFought(player, MODE, season);
  open.fight = null;
  // After a long silence another member may hold the boss, and his reservation must stay.
  if (hunt.fighter?.roleID === roleID) hunt.fighter = null;
  notifyMembers(server, guild, player);

  const RewardRate = fight?.isKill ? titanRules.lastBlowRate : 1;
  // Rounds up, so 2500 damage at 1000 per point gives 3 points.
  const score = amount(pb.PROP_ID.PROP_ID_GUILD_BOSS_CHALLENGE_SCORE, Math.ceil(damage / titanRules.damagePerScore));
  return {
    CurrentDamage: damage,
    TotalDamage: damageOf(allFights(server, season).filter(one => one.roleID === roleID)),
    RewardRate,
    Rewards: damage ? [player.give([...titanLevels[level].loots, score], RewardRate)] : [],
    BossInfo: bossInfo(player),
    InvalidFightEndTime: lateSince,
  };
}

/** Keeps the boss for the player's running fight. A game that was silent for too long takes it again if it is free. */
function holdTitan(player: Player): void {
  const { server, roleID, now } = player;
  const guild = guildOf(player);
  const { fight } = player.part(OpenTitanFight);
  if (!guild || fight?.guildID !== guild.id) return;
  const hunt = huntOf(server, guild, fight.season);
  const fighter = fighterOf(server, hunt);
  // Stops if someone else has the boss or if it was killed meanwhile. Then the reservation isn't
  // renewed, though the player can still report his fight.
  if ((fighter ?? roleID) !== roleID || hunt.kills.length !== fight.level) return;
  hunt.fighter = { roleID, heardAt: now };
  // The members need a message only if the boss had become free. Ordinary heartbeats change
  // nothing for them.
  if (!fighter) notifyMembers(server, guild, player);
}
/** Tells the members of the player's guild when the boss is free because the fighter's game has been silent for too long. */
function releaseTitan(player: Player): void {
  const { server } = player;
  const guild = guildOf(player);
  if (!guild) return;
  const hunt = huntOf(server, guild);
  if (!hunt.fighter || fighterOf(server, hunt)) return;
  // Clearing the entry makes the message go out once, although this runs for every member as time
  // passes.
  hunt.fighter = null;
  notifyMembers(server, guild);
}

function mailSeasonRewards(player: Player): void {
  const { server, roleID } = player;
  const season = takeEndedSeason(player, MODE);
  // Compared with undefined, so that a season numbered 0 would still count.
  if (season === undefined) return;
  mailSeasonReward(player, '公会首领个人排名', rankOfHunter(server, roleID, season), rows('GuildBossSelfRankReward'));
  // Uses the guild the player belongs to when the mail is made.
  mailSeasonReward(player, '公会首领公会排名', rankOfGuild(server, guildOf(player), season), rows('GuildBossServerRankReward'));
}

memberProgress.set(pb.GUILD_MEMBER_INFO_TYPE.GUILD_MEMBER_INFO_TYPE_BOSS, {
  building: buildings.guildGame,
  of: ({ player }, _guild, server) =>
    seasonOf(server).isFighting ? [Math.min(freeFights, player?.part(TitanFightsToday).count ?? 0), freeFights] : undefined,
});

export default (handlers: Handlers): void => {
  handlers.on(pb.GetGuildBossInfoReq, (_, { player }) => ({ BossInfo: bossInfo(player) }));
  handlers.on(pb.GuildBossChallengeReq, (_, { player }) => startTitanFight(player));
  handlers.on(pb.GuildBossCompleteReq, (request, { player }) => completeTitanFight(player, request));
  handlers.on(pb.GuildBossHeartBeatReq, (_, { player }) => {
    holdTitan(player);
    return {};
  });
  handlers.onTimePassed(releaseTitan);
  handlers.onTimePassed(mailSeasonRewards);
  answerTitanSpoils(handlers);
  answerTitanBoards(handlers);
};
