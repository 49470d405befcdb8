/** The boards and reports of the guild boss. */
import { titanLevels } from '#content/guildBoss/levels';
import type { Plain } from '#protocol/message';
import { pb } from '#protocol/pb';
import type { GameServer } from '../GameServer';
import { guildOf, guildsOf } from '../guild/Guilds';
import { briefGuildInfo } from '../guild/guildInfos';
import { personOf } from '../guild/people';
import type { Handlers } from '../Handlers';
import { isLockedOut, isUnranked } from '../operator/bans';
import type { Player } from '../Player';
import { refuse } from '../refuse';
import { inventHeroReports } from './fights';
import { allFights, healthOf, huntOf, levelOf, rankedGuilds, rankedHunters, type TitanFight, type TitanHunt } from './TitanHunt';

const { ERR_CODE_DATA_NOT_FOUND } = pb.ERR_CODE;
const BOARD_SIZE = 100;

/**
 * Ranks follow the order of rankedHunters, starting at 1. The player's own entry is looked up in
 * the full list, before the cut to BOARD_SIZE: someone ranked 140th still gets SelfRankInfo,
 * though RankInfos stops at 100. A player without an entry gets an empty object.
 */
export function hunterBoard({ server, roleID: own }: Player): Plain<pb.GetRankInfoRsp> {
  const entries = rankedHunters(server).map(({ roleID, damage }, i) => {
    const { brief, heroID } = personOf(server, roleID);
    return { BriefUserInfo: brief, HeroUnitID: heroID, RankIndex: i + 1, RankValue: damage };
  });
  return { RankInfos: entries.slice(0, BOARD_SIZE), SelfRankInfo: entries.find(({ BriefUserInfo }) => BriefUserInfo.RoleID === own) ?? {} };
}

/**
 * The id comes from the client's request, so an id that matches no guild ends in a refusal before
 * huntOf is reached.
 */
const huntByID = (server: GameServer, id: string): TitanHunt =>
  huntOf(server, guildsOf(server).find(guild => guild.id === id) ?? refuse(ERR_CODE_DATA_NOT_FOUND));

const briefReport = ({ id, damage, level, seconds }: TitanFight): Plain<pb.BriefGuildBossReportInfo> => ({
  ReportID: id,
  Damage: damage,
  DifficultInfo: titanLevels[level].name,
  BattleTime: seconds,
});

export function answerTitanBoards(handlers: Handlers): void {
  handlers.on(pb.GetGuildRankListReq, (_, { player }) => {
    const entries = rankedGuilds(player.server).map(({ guild, hunt, damage }, i) => {
      const { name, hp } = titanLevels[levelOf(hunt)];
      // Rounding up keeps a living titan above zero: 1 health of 1000 is 0.1 percent and is shown
      // as 1. Only a health of 0 gives 0.
      const GuildBossRankParam = { DifficultInfo: name, RemainBloodPercent: Math.ceil((100 * healthOf(hunt)) / hp) };
      return { Rank: i + 1, BriefGuildInfo: briefGuildInfo(guild), RankScore: damage, GuildBossRankParam };
    });
    // Searched before the cut below, so a guild beyond the board's end still sees its own rank.
    const own = entries.find(({ BriefGuildInfo }) => BriefGuildInfo.GuildID === guildOf(player)?.id);
    return { GuildRankItemInfos: entries.slice(0, BOARD_SIZE), SelfGildRankIItemInfo: own ?? {} };
  });

  handlers.on(pb.GetGuildBossGuildRankDifficultListReq, ({ GuildID }, { player }) => {
    // The set compares objects by identity. This removes duplicates because each level has a
    // single name object in titanLevels. Insertion order is kept and then reversed: fights at
    // levels 0, 0, 1, 2 give the names of 2, 1, 0.
    const fought = new Set(huntByID(player.server, GuildID).fights.map(({ level }) => titanLevels[level].name));
    return { DifficultInfos: [...fought].reverse() };
  });

  handlers.on(pb.GetGuildBossGuildRankReportInfoReq, ({ GuildID, DifficultyID, StageID }, { player: { server } }) => {
    const { fights, kills } = huntByID(server, GuildID);
    // An unknown pair of difficulty and stage gives -1. No fight or kill has that level, so the
    // reply is an empty list without a time, not a refusal.
    const level = titanLevels.findIndex(({ name }) => name.DifficultyID === DifficultyID && name.StageID === StageID);
    // filter returns a new array, so sorting it leaves the order of the hunt's own fights alone.
    // The same holds for the list of a single player's fights below.
    const best = fights.filter(fight => fight.level === level).sort((a, b) => b.damage - a.damage);
    const ReportInfo = best.map(fight => {
      const { brief, player, power } = personOf(server, fight.roleID);
      return {
        ...briefReport(fight),
        UserInfo: brief,
        Power: player ? fight.power : power,
        IsBan: !!player && (isUnranked(player) || isLockedOut(player)),
      };
    });
    return { ReportInfo, StruckDownTime: kills[level]?.time };
  });

  handlers.on(pb.GetGuildBossSelfRankReportInfoReq, ({ RoleID }, { player: { server } }) => {
    const { brief, power } = personOf(server, RoleID);
    const latest = allFights(server)
      .filter(({ roleID }) => roleID === RoleID)
      .sort((a, b) => b.time - a.time);
    return { ReportInfo: latest.map(briefReport), UserInfo: brief, Power: power };
  });

  handlers.on(pb.GetGuildBossRichReportInfoReq, ({ ReportID, RoleID }, { player: { server } }) => {
    // Both ids must belong to the same fight. A valid report id with another player's RoleID is
    // refused.
    const fight = allFights(server).find(({ id, roleID }) => id === ReportID && roleID === RoleID) ?? refuse(ERR_CODE_DATA_NOT_FOUND);
    const { simulated } = personOf(server, RoleID);
    // For simulated players the hero lines are made up from the fight's damage when the report is
    // opened. Real players get the lines stored with the fight.
    const HeroInfos = simulated ? inventHeroReports(simulated, fight.damage) : fight.lines;
    return {
      ReportInfo: {
        DifficultInfo: titanLevels[fight.level].name,
        BattleTime: fight.seconds,
        ReportTime: fight.time,
        IsWin: fight.isKill,
        HeroInfos,
      },
    };
  });
}
