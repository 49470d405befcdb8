// Made by scripts/protocol/generate.ts from schema/guild.proto and schema/tables/guild.proto.
import type { MessageClass, Request } from '../message';

/**
 * Extends the same '../pb' module as growth.gen.ts, and the augmentations of both files add up.
 * They take effect for the whole program once this file is part of the compilation, even in code
 * that does not import it. At run time only guildText remains, so an edit to the types needs the
 * matching edit there.
 */
declare module '../pb' {
  // RspHead and BriefUserInfo are used below but not declared in this block; they resolve through
  // the merge with the rest of pb. If one of them is renamed, the compiler reports the uses here,
  // but the same names inside guildText are plain characters and have to be changed separately.
  namespace pb {
    // The body is empty, so through this type a caller sees just what Request provides. A field
    // added here also belongs on the line AppointGuildReq=4400 in guildText, after the space.
    // Otherwise the type promises a member that the run-time description does not list.
    interface AppointGuildReq extends Request<AppointGuildRsp> {
    }
    interface AppointGuildRsp {
      /**
       * Every response in this block has this one field and no other, so a check of Head can be
       * written once against a type that has just Head. It has to handle null, which the type
       * allows.
       */
      Head: RspHead | null;
    }
    interface BuyGuildBossHeroBuffReq extends Request<BuyGuildBossHeroBuffRsp> {
    }
    interface BuyGuildBossHeroBuffRsp {
      Head: RspHead | null;
    }
    // Its informational counterpart is GetGuildBossStruckDownRewardInfoReq, far below because the
    // pairs are sorted by name and that one starts with Get. The numbers are just as far apart,
    // 4404 here and 4428 there, so a change to this feature has to be looked for in two places.
    interface ClaimGuildBossStruckDownRewardReq extends Request<ClaimGuildBossStruckDownRewardRsp> {
    }
    interface ClaimGuildBossStruckDownRewardRsp {
      Head: RspHead | null;
    }
    interface CreateGuildReq extends Request<CreateGuildRsp> {
    }
    interface CreateGuildRsp {
      Head: RspHead | null;
    }
    // Deleting a guild, quitting it and removing a member are three separate requests: 4408, 4460
    // and 4458. Quit and Kick have a broadcast with a similar name in this block, while Delete has
    // none, so code that follows membership through these broadcasts gets no message type for a
    // deletion from here.
    interface DeleteGuildReq extends Request<DeleteGuildRsp> {
    }
    interface DeleteGuildRsp {
      Head: RspHead | null;
    }
    interface EditGuildReq extends Request<EditGuildRsp> {
    }
    interface EditGuildRsp {
      Head: RspHead | null;
    }
    interface FindGuildReq extends Request<FindGuildRsp> {
    }
    interface FindGuildRsp {
      Head: RspHead | null;
    }
    interface GetGuildApplyInfoReq extends Request<GetGuildApplyInfoRsp> {
    }
    interface GetGuildApplyInfoRsp {
      Head: RspHead | null;
    }
    // The rank requests differ in the middle of long names. GuildRankDifficultList is 4416,
    // GuildRankReportInfo is 4418 and SelfRankReportInfo is 4426. Their responses are declared
    // alike, so taking the wrong one of the three is not noticed by the compiler.
    interface GetGuildBossGuildRankDifficultListReq extends Request<GetGuildBossGuildRankDifficultListRsp> {
    }
    interface GetGuildBossGuildRankDifficultListRsp {
      Head: RspHead | null;
    }
    interface GetGuildBossGuildRankReportInfoReq extends Request<GetGuildBossGuildRankReportInfoRsp> {
    }
    interface GetGuildBossGuildRankReportInfoRsp {
      Head: RspHead | null;
    }
    interface GetGuildBossHeroBuffBuyInfoReq extends Request<GetGuildBossHeroBuffBuyInfoRsp> {
    }
    interface GetGuildBossHeroBuffBuyInfoRsp {
      Head: RspHead | null;
    }
    interface GetGuildBossInfoReq extends Request<GetGuildBossInfoRsp> {
    }
    interface GetGuildBossInfoRsp {
      Head: RspHead | null;
    }
    interface GetGuildBossRichReportInfoReq extends Request<GetGuildBossRichReportInfoRsp> {
    }
    interface GetGuildBossRichReportInfoRsp {
      Head: RspHead | null;
    }
    interface GetGuildBossSelfRankReportInfoReq extends Request<GetGuildBossSelfRankReportInfoRsp> {
    }
    interface GetGuildBossSelfRankReportInfoRsp {
      Head: RspHead | null;
    }
    interface GetGuildBossStruckDownRewardInfoReq extends Request<GetGuildBossStruckDownRewardInfoRsp> {
    }
    interface GetGuildBossStruckDownRewardInfoRsp {
      Head: RspHead | null;
    }
    // Sorted ahead of GetGuildInfoReq because B comes before R, so the more specific request has
    // the lower number, 4430 against 4432. The two stand side by side in Members, Commands and
    // guildText too, where one is easily edited in place of the other.
    interface GetGuildInfoByIDReq extends Request<GetGuildInfoByIDRsp> {
    }
    interface GetGuildInfoByIDRsp {
      Head: RspHead | null;
    }
    interface GetGuildInfoReq extends Request<GetGuildInfoRsp> {
    }
    interface GetGuildInfoRsp {
      Head: RspHead | null;
    }
    interface GetGuildListReq extends Request<GetGuildListRsp> {
    }
    interface GetGuildListRsp {
      Head: RspHead | null;
    }
    interface GetGuildMapInfoReq extends Request<GetGuildMapInfoRsp> {
    }
    interface GetGuildMapInfoRsp {
      Head: RspHead | null;
    }
    interface GetGuildMemberDetailInfoReq extends Request<GetGuildMemberDetailInfoRsp> {
    }
    interface GetGuildMemberDetailInfoRsp {
      Head: RspHead | null;
    }
    interface GetGuildRankListReq extends Request<GetGuildRankListRsp> {
    }
    interface GetGuildRankListRsp {
      Head: RspHead | null;
    }
    interface GetGuildTrendsReq extends Request<GetGuildTrendsRsp> {
    }
    interface GetGuildTrendsRsp {
      Head: RspHead | null;
    }
    // Three things share the stem GuildUpTask: this pair, the GuildUpTaskDonate pair and the table
    // GuildUpTask with its rows. The table has no command number, so 4444 and 4454 always refer to
    // the requests.
    interface GetGuildUpTaskReq extends Request<GetGuildUpTaskRsp> {
    }
    interface GetGuildUpTaskRsp {
      Head: RspHead | null;
    }
    interface GuildApplyResultReq extends Request<GuildApplyResultRsp> {
    }
    interface GuildApplyResultRsp {
      Head: RspHead | null;
    }
    // Challenge, heartbeat and completion are independent requests as far as these types go.
    // Nothing here expresses that one has to precede another or how often one is sent, so a caller
    // that needs a sequence has to keep that state itself.
    interface GuildBossChallengeReq extends Request<GuildBossChallengeRsp> {
    }
    interface GuildBossChallengeRsp {
      Head: RspHead | null;
    }
    interface GuildBossCompleteReq extends Request<GuildBossCompleteRsp> {
    }
    interface GuildBossCompleteRsp {
      Head: RspHead | null;
    }
    interface GuildBossHeartBeatReq extends Request<GuildBossHeartBeatRsp> {
    }
    interface GuildBossHeartBeatRsp {
      Head: RspHead | null;
    }
    interface GuildUpTaskDonateReq extends Request<GuildUpTaskDonateRsp> {
    }
    interface GuildUpTaskDonateRsp {
      Head: RspHead | null;
    }
    interface JoinGuildReq extends Request<JoinGuildRsp> {
    }
    interface JoinGuildRsp {
      Head: RspHead | null;
    }
    interface KickGuildMemberReq extends Request<KickGuildMemberRsp> {
    }
    interface KickGuildMemberRsp {
      Head: RspHead | null;
    }
    interface QuitGuildReq extends Request<QuitGuildRsp> {
    }
    interface QuitGuildRsp {
      Head: RspHead | null;
    }
    interface RenameGuildReq extends Request<RenameGuildRsp> {
    }
    interface RenameGuildRsp {
      Head: RspHead | null;
    }
    // The broadcasts do not extend Request and name no response, so nothing in these types links
    // them to an answer, and there is no Head to test for an outcome. Code written for the Req and
    // Rsp pairs therefore cannot treat them as either half of a pair.
    interface BroadcastJoinGuild {
    }
    interface BroadcastAppointGuild {
    }
    interface BroadcastKickGuild {
      /**
       * The one field declared among the six broadcasts. It can be null, so a handler has to test
       * it before reading the user. In guildText this message has the only line that carries both
       * a number and a field.
       */
      User: BriefUserInfo | null;
    }
    interface BroadcastQuitGuild {
    }
    interface BroadcastApplyJoinGuild {
    }
    interface BroadcastGuildBossStatusChange {
    }
    // This type and the next have no command number, no Head and no Ary, so they are neither half
    // of a request pair nor a table wrapper. In guildText each is a bare name followed by a space.
    interface GuildBossDifficultInfo {
    }
    interface GuildBossHeroBuffInfo {
    }
    // Start of the tables, each a wrapper with the list Ary and a row type of its own.
    // GuildBossConst and GuildConst differ by one word and both exist, so a slip between them
    // compiles while their rows are declared alike.
    interface GuildBossConst {
      Ary: GuildBossConstRow[];
    }
    // As long as the row types are empty, a list of one fits where a list of another is expected.
    // The first required field added to a row ends that for it, and assignments that compiled
    // before may then be reported.
    interface GuildBossConstRow {
    }
    interface GuildBossSelfRankReward {
      Ary: GuildBossSelfRankRewardRow[];
    }
    interface GuildBossSelfRankRewardRow {
    }
    // Server and Self separate this table from the one above. Each wrapper refers to its own row
    // type, so when a table is copied as a pattern the name inside Ary has to be changed as well,
    // both here and in guildText.
    interface GuildBossServerRankReward {
      Ary: GuildBossServerRankRewardRow[];
    }
    interface GuildBossServerRankRewardRow {
    }
    interface GuildConst {
      Ary: GuildConstRow[];
    }
    interface GuildConstRow {
    }
    interface GuildFunctionUnit {
      Ary: GuildFunctionUnitRow[];
    }
    interface GuildFunctionUnitRow {
    }
    interface GuildHeroPoint {
      Ary: GuildHeroPointRow[];
    }
    interface GuildHeroPointRow {
    }
    interface GuildLevel {
      Ary: GuildLevelRow[];
    }
    interface GuildLevelRow {
    }
    interface GuildUpTask {
      Ary: GuildUpTaskRow[];
    }
    interface GuildUpTaskRow {
    }
  }
  // This interface merges with the Members of growth.gen.ts, so the classes of both files share
  // one flat set of names. A key that occurs twice is accepted if its type is identical and is an
  // error if it differs, so a message name cannot be reused for something else in another file.
  interface Members {
    /**
     * The type argument needs the pb prefix because this interface stands outside the namespace.
     * Inside it, the same name is written without a prefix, as in the extends clauses above.
     */
    readonly AppointGuildReq: MessageClass<pb.AppointGuildReq>;
    readonly AppointGuildRsp: MessageClass<pb.AppointGuildRsp>;
    readonly BuyGuildBossHeroBuffReq: MessageClass<pb.BuyGuildBossHeroBuffReq>;
    readonly BuyGuildBossHeroBuffRsp: MessageClass<pb.BuyGuildBossHeroBuffRsp>;
    readonly ClaimGuildBossStruckDownRewardReq: MessageClass<pb.ClaimGuildBossStruckDownRewardReq>;
    readonly ClaimGuildBossStruckDownRewardRsp: MessageClass<pb.ClaimGuildBossStruckDownRewardRsp>;
    readonly CreateGuildReq: MessageClass<pb.CreateGuildReq>;
    readonly CreateGuildRsp: MessageClass<pb.CreateGuildRsp>;
    readonly DeleteGuildReq: MessageClass<pb.DeleteGuildReq>;
    readonly DeleteGuildRsp: MessageClass<pb.DeleteGuildRsp>;
    readonly EditGuildReq: MessageClass<pb.EditGuildReq>;
    readonly EditGuildRsp: MessageClass<pb.EditGuildRsp>;
    readonly FindGuildReq: MessageClass<pb.FindGuildReq>;
    readonly FindGuildRsp: MessageClass<pb.FindGuildRsp>;
    readonly GetGuildApplyInfoReq: MessageClass<pb.GetGuildApplyInfoReq>;
    readonly GetGuildApplyInfoRsp: MessageClass<pb.GetGuildApplyInfoRsp>;
    readonly GetGuildBossGuildRankDifficultListReq: MessageClass<pb.GetGuildBossGuildRankDifficultListReq>;
    readonly GetGuildBossGuildRankDifficultListRsp: MessageClass<pb.GetGuildBossGuildRankDifficultListRsp>;
    readonly GetGuildBossGuildRankReportInfoReq: MessageClass<pb.GetGuildBossGuildRankReportInfoReq>;
    readonly GetGuildBossGuildRankReportInfoRsp: MessageClass<pb.GetGuildBossGuildRankReportInfoRsp>;
    readonly GetGuildBossHeroBuffBuyInfoReq: MessageClass<pb.GetGuildBossHeroBuffBuyInfoReq>;
    readonly GetGuildBossHeroBuffBuyInfoRsp: MessageClass<pb.GetGuildBossHeroBuffBuyInfoRsp>;
    readonly GetGuildBossInfoReq: MessageClass<pb.GetGuildBossInfoReq>;
    readonly GetGuildBossInfoRsp: MessageClass<pb.GetGuildBossInfoRsp>;
    readonly GetGuildBossRichReportInfoReq: MessageClass<pb.GetGuildBossRichReportInfoReq>;
    readonly GetGuildBossRichReportInfoRsp: MessageClass<pb.GetGuildBossRichReportInfoRsp>;
    readonly GetGuildBossSelfRankReportInfoReq: MessageClass<pb.GetGuildBossSelfRankReportInfoReq>;
    readonly GetGuildBossSelfRankReportInfoRsp: MessageClass<pb.GetGuildBossSelfRankReportInfoRsp>;
    readonly GetGuildBossStruckDownRewardInfoReq: MessageClass<pb.GetGuildBossStruckDownRewardInfoReq>;
    readonly GetGuildBossStruckDownRewardInfoRsp: MessageClass<pb.GetGuildBossStruckDownRewardInfoRsp>;
    readonly GetGuildInfoByIDReq: MessageClass<pb.GetGuildInfoByIDReq>;
    readonly GetGuildInfoByIDRsp: MessageClass<pb.GetGuildInfoByIDRsp>;
    readonly GetGuildInfoReq: MessageClass<pb.GetGuildInfoReq>;
    readonly GetGuildInfoRsp: MessageClass<pb.GetGuildInfoRsp>;
    readonly GetGuildListReq: MessageClass<pb.GetGuildListReq>;
    readonly GetGuildListRsp: MessageClass<pb.GetGuildListRsp>;
    readonly GetGuildMapInfoReq: MessageClass<pb.GetGuildMapInfoReq>;
    readonly GetGuildMapInfoRsp: MessageClass<pb.GetGuildMapInfoRsp>;
    readonly GetGuildMemberDetailInfoReq: MessageClass<pb.GetGuildMemberDetailInfoReq>;
    readonly GetGuildMemberDetailInfoRsp: MessageClass<pb.GetGuildMemberDetailInfoRsp>;
    readonly GetGuildRankListReq: MessageClass<pb.GetGuildRankListReq>;
    readonly GetGuildRankListRsp: MessageClass<pb.GetGuildRankListRsp>;
    readonly GetGuildTrendsReq: MessageClass<pb.GetGuildTrendsReq>;
    readonly GetGuildTrendsRsp: MessageClass<pb.GetGuildTrendsRsp>;
    readonly GetGuildUpTaskReq: MessageClass<pb.GetGuildUpTaskReq>;
    readonly GetGuildUpTaskRsp: MessageClass<pb.GetGuildUpTaskRsp>;
    readonly GuildApplyResultReq: MessageClass<pb.GuildApplyResultReq>;
    readonly GuildApplyResultRsp: MessageClass<pb.GuildApplyResultRsp>;
    readonly GuildBossChallengeReq: MessageClass<pb.GuildBossChallengeReq>;
    readonly GuildBossChallengeRsp: MessageClass<pb.GuildBossChallengeRsp>;
    readonly GuildBossCompleteReq: MessageClass<pb.GuildBossCompleteReq>;
    readonly GuildBossCompleteRsp: MessageClass<pb.GuildBossCompleteRsp>;
    readonly GuildBossHeartBeatReq: MessageClass<pb.GuildBossHeartBeatReq>;
    readonly GuildBossHeartBeatRsp: MessageClass<pb.GuildBossHeartBeatRsp>;
    readonly GuildUpTaskDonateReq: MessageClass<pb.GuildUpTaskDonateReq>;
    readonly GuildUpTaskDonateRsp: MessageClass<pb.GuildUpTaskDonateRsp>;
    readonly JoinGuildReq: MessageClass<pb.JoinGuildReq>;
    readonly JoinGuildRsp: MessageClass<pb.JoinGuildRsp>;
    readonly KickGuildMemberReq: MessageClass<pb.KickGuildMemberReq>;
    readonly KickGuildMemberRsp: MessageClass<pb.KickGuildMemberRsp>;
    readonly QuitGuildReq: MessageClass<pb.QuitGuildReq>;
    readonly QuitGuildRsp: MessageClass<pb.QuitGuildRsp>;
    readonly RenameGuildReq: MessageClass<pb.RenameGuildReq>;
    readonly RenameGuildRsp: MessageClass<pb.RenameGuildRsp>;
    /**
     * The class key keeps Broadcast at the front, as the interface does. The key in Commands is
     * formed differently: the word becomes the prefix BROADCAST_CMD_ and is not repeated, so
     * BroadcastJoinGuild goes with BROADCAST_CMD_JOIN_GUILD.
     */
    readonly BroadcastJoinGuild: MessageClass<pb.BroadcastJoinGuild>;
    readonly BroadcastAppointGuild: MessageClass<pb.BroadcastAppointGuild>;
    readonly BroadcastKickGuild: MessageClass<pb.BroadcastKickGuild>;
    readonly BroadcastQuitGuild: MessageClass<pb.BroadcastQuitGuild>;
    readonly BroadcastApplyJoinGuild: MessageClass<pb.BroadcastApplyJoinGuild>;
    readonly BroadcastGuildBossStatusChange: MessageClass<pb.BroadcastGuildBossStatusChange>;
    readonly GuildBossDifficultInfo: MessageClass<pb.GuildBossDifficultInfo>;
    readonly GuildBossHeroBuffInfo: MessageClass<pb.GuildBossHeroBuffInfo>;
    /**
     * Eight tables and their rows fill the last 16 entries. With 64 for the pairs, 6 broadcasts
     * and the 2 Info messages before them, the interface holds 88, which is also the number of
     * message lines in guildText. A difference between the two counts after a change points to a
     * forgotten entry.
     */
    readonly GuildBossConst: MessageClass<pb.GuildBossConst>;
    readonly GuildBossConstRow: MessageClass<pb.GuildBossConstRow>;
    readonly GuildBossSelfRankReward: MessageClass<pb.GuildBossSelfRankReward>;
    readonly GuildBossSelfRankRewardRow: MessageClass<pb.GuildBossSelfRankRewardRow>;
    readonly GuildBossServerRankReward: MessageClass<pb.GuildBossServerRankReward>;
    readonly GuildBossServerRankRewardRow: MessageClass<pb.GuildBossServerRankRewardRow>;
    readonly GuildConst: MessageClass<pb.GuildConst>;
    readonly GuildConstRow: MessageClass<pb.GuildConstRow>;
    readonly GuildFunctionUnit: MessageClass<pb.GuildFunctionUnit>;
    readonly GuildFunctionUnitRow: MessageClass<pb.GuildFunctionUnitRow>;
    readonly GuildHeroPoint: MessageClass<pb.GuildHeroPoint>;
    readonly GuildHeroPointRow: MessageClass<pb.GuildHeroPointRow>;
    readonly GuildLevel: MessageClass<pb.GuildLevel>;
    readonly GuildLevelRow: MessageClass<pb.GuildLevelRow>;
    readonly GuildUpTask: MessageClass<pb.GuildUpTask>;
    readonly GuildUpTaskRow: MessageClass<pb.GuildUpTaskRow>;
  }
  // Two separate ranges are used: 4400 to 4463 for the pairs and 50009 to 50014 for the
  // broadcasts. The first ends below the 4800 at which growth.gen.ts begins. Since these
  // interfaces merge, only the keys are checked for conflicts. Two different keys with the same
  // number would compile, so uniqueness of the numbers has to be kept deliberately.
  interface Commands {
    readonly GAME_CMD_APPOINT_GUILD_REQ: 4400;
    /**
     * The response takes the number after its request, 4400 and then 4401. guildText has
     * AppointGuildReq=4400 but no number on the AppointGuildRsp line, so this interface is where
     * the response number is written out.
     */
    readonly GAME_CMD_APPOINT_GUILD_RSP: 4401;
    readonly GAME_CMD_BUY_GUILD_BOSS_HERO_BUFF_REQ: 4402;
    readonly GAME_CMD_BUY_GUILD_BOSS_HERO_BUFF_RSP: 4403;
    readonly GAME_CMD_CLAIM_GUILD_BOSS_STRUCK_DOWN_REWARD_REQ: 4404;
    readonly GAME_CMD_CLAIM_GUILD_BOSS_STRUCK_DOWN_REWARD_RSP: 4405;
    readonly GAME_CMD_CREATE_GUILD_REQ: 4406;
    readonly GAME_CMD_CREATE_GUILD_RSP: 4407;
    readonly GAME_CMD_DELETE_GUILD_REQ: 4408;
    readonly GAME_CMD_DELETE_GUILD_RSP: 4409;
    readonly GAME_CMD_EDIT_GUILD_REQ: 4410;
    readonly GAME_CMD_EDIT_GUILD_RSP: 4411;
    readonly GAME_CMD_FIND_GUILD_REQ: 4412;
    readonly GAME_CMD_FIND_GUILD_RSP: 4413;
    readonly GAME_CMD_GET_GUILD_APPLY_INFO_REQ: 4414;
    readonly GAME_CMD_GET_GUILD_APPLY_INFO_RSP: 4415;
    readonly GAME_CMD_GET_GUILD_BOSS_GUILD_RANK_DIFFICULT_LIST_REQ: 4416;
    readonly GAME_CMD_GET_GUILD_BOSS_GUILD_RANK_DIFFICULT_LIST_RSP: 4417;
    readonly GAME_CMD_GET_GUILD_BOSS_GUILD_RANK_REPORT_INFO_REQ: 4418;
    readonly GAME_CMD_GET_GUILD_BOSS_GUILD_RANK_REPORT_INFO_RSP: 4419;
    readonly GAME_CMD_GET_GUILD_BOSS_HERO_BUFF_BUY_INFO_REQ: 4420;
    readonly GAME_CMD_GET_GUILD_BOSS_HERO_BUFF_BUY_INFO_RSP: 4421;
    readonly GAME_CMD_GET_GUILD_BOSS_INFO_REQ: 4422;
    readonly GAME_CMD_GET_GUILD_BOSS_INFO_RSP: 4423;
    readonly GAME_CMD_GET_GUILD_BOSS_RICH_REPORT_INFO_REQ: 4424;
    readonly GAME_CMD_GET_GUILD_BOSS_RICH_REPORT_INFO_RSP: 4425;
    readonly GAME_CMD_GET_GUILD_BOSS_SELF_RANK_REPORT_INFO_REQ: 4426;
    readonly GAME_CMD_GET_GUILD_BOSS_SELF_RANK_REPORT_INFO_RSP: 4427;
    readonly GAME_CMD_GET_GUILD_BOSS_STRUCK_DOWN_REWARD_INFO_REQ: 4428;
    readonly GAME_CMD_GET_GUILD_BOSS_STRUCK_DOWN_REWARD_INFO_RSP: 4429;
    /**
     * ID counts as one word in the key, BY_ID, although both letters are capitals. Splitting at
     * every capital would give BY_I_D, which is not a key here, so code that builds keys from
     * message names has to keep a run of capitals together.
     */
    readonly GAME_CMD_GET_GUILD_INFO_BY_ID_REQ: 4430;
    readonly GAME_CMD_GET_GUILD_INFO_BY_ID_RSP: 4431;
    readonly GAME_CMD_GET_GUILD_INFO_REQ: 4432;
    readonly GAME_CMD_GET_GUILD_INFO_RSP: 4433;
    readonly GAME_CMD_GET_GUILD_LIST_REQ: 4434;
    readonly GAME_CMD_GET_GUILD_LIST_RSP: 4435;
    readonly GAME_CMD_GET_GUILD_MAP_INFO_REQ: 4436;
    readonly GAME_CMD_GET_GUILD_MAP_INFO_RSP: 4437;
    readonly GAME_CMD_GET_GUILD_MEMBER_DETAIL_INFO_REQ: 4438;
    readonly GAME_CMD_GET_GUILD_MEMBER_DETAIL_INFO_RSP: 4439;
    readonly GAME_CMD_GET_GUILD_RANK_LIST_REQ: 4440;
    readonly GAME_CMD_GET_GUILD_RANK_LIST_RSP: 4441;
    readonly GAME_CMD_GET_GUILD_TRENDS_REQ: 4442;
    readonly GAME_CMD_GET_GUILD_TRENDS_RSP: 4443;
    readonly GAME_CMD_GET_GUILD_UP_TASK_REQ: 4444;
    readonly GAME_CMD_GET_GUILD_UP_TASK_RSP: 4445;
    readonly GAME_CMD_GUILD_APPLY_RESULT_REQ: 4446;
    readonly GAME_CMD_GUILD_APPLY_RESULT_RSP: 4447;
    readonly GAME_CMD_GUILD_BOSS_CHALLENGE_REQ: 4448;
    readonly GAME_CMD_GUILD_BOSS_CHALLENGE_RSP: 4449;
    readonly GAME_CMD_GUILD_BOSS_COMPLETE_REQ: 4450;
    readonly GAME_CMD_GUILD_BOSS_COMPLETE_RSP: 4451;
    readonly GAME_CMD_GUILD_BOSS_HEART_BEAT_REQ: 4452;
    readonly GAME_CMD_GUILD_BOSS_HEART_BEAT_RSP: 4453;
    readonly GAME_CMD_GUILD_UP_TASK_DONATE_REQ: 4454;
    readonly GAME_CMD_GUILD_UP_TASK_DONATE_RSP: 4455;
    readonly GAME_CMD_JOIN_GUILD_REQ: 4456;
    readonly GAME_CMD_JOIN_GUILD_RSP: 4457;
    readonly GAME_CMD_KICK_GUILD_MEMBER_REQ: 4458;
    readonly GAME_CMD_KICK_GUILD_MEMBER_RSP: 4459;
    readonly GAME_CMD_QUIT_GUILD_REQ: 4460;
    readonly GAME_CMD_QUIT_GUILD_RSP: 4461;
    readonly GAME_CMD_RENAME_GUILD_REQ: 4462;
    /**
     * The 32 pairs fill their range without gaps: the last request is 4400 + 31 * 2 = 4462, and
     * this response follows it. A pair inserted in the alphabetical middle with consecutive
     * numbering would shift each later number, which both sides of a connection would then have to
     * adopt together.
     */
    readonly GAME_CMD_RENAME_GUILD_RSP: 4463;
    /**
     * Broadcast numbers rise by one per message because there is no response to leave room for.
     * The rule that a request number plus one is its answer holds for the GAME_CMD_ keys alone:
     * 50010 is another broadcast and not the reply to 50009. Odd or even carries no meaning here,
     * and the order is not alphabetical.
     */
    readonly BROADCAST_CMD_JOIN_GUILD: 50009;
    readonly BROADCAST_CMD_APPOINT_GUILD: 50010;
    readonly BROADCAST_CMD_KICK_GUILD: 50011;
    readonly BROADCAST_CMD_QUIT_GUILD: 50012;
    readonly BROADCAST_CMD_APPLY_JOIN_GUILD: 50013;
    readonly BROADCAST_CMD_GUILD_BOSS_STATUS_CHANGE: 50014;
  }
}

/**
 * The run-time description that goes with the types above. BroadcastKickGuild=50011
 * User:BriefUserInfo reads as name, number and one single-value field, while GuildLevel
 * Ary*GuildLevelRow has no number and a list of rows. Rsp lines carry no number either. Whatever
 * stands between the backticks is content, including the line break at the start and the space at
 * the end of lines without fields, so notes cannot be placed inside.
 */
export const guildText = `
AppointGuildReq=4400 
AppointGuildRsp Head:RspHead
BuyGuildBossHeroBuffReq=4402 
BuyGuildBossHeroBuffRsp Head:RspHead
ClaimGuildBossStruckDownRewardReq=4404 
ClaimGuildBossStruckDownRewardRsp Head:RspHead
CreateGuildReq=4406 
CreateGuildRsp Head:RspHead
DeleteGuildReq=4408 
DeleteGuildRsp Head:RspHead
EditGuildReq=4410 
EditGuildRsp Head:RspHead
FindGuildReq=4412 
FindGuildRsp Head:RspHead
GetGuildApplyInfoReq=4414 
GetGuildApplyInfoRsp Head:RspHead
GetGuildBossGuildRankDifficultListReq=4416 
GetGuildBossGuildRankDifficultListRsp Head:RspHead
GetGuildBossGuildRankReportInfoReq=4418 
GetGuildBossGuildRankReportInfoRsp Head:RspHead
GetGuildBossHeroBuffBuyInfoReq=4420 
GetGuildBossHeroBuffBuyInfoRsp Head:RspHead
GetGuildBossInfoReq=4422 
GetGuildBossInfoRsp Head:RspHead
GetGuildBossRichReportInfoReq=4424 
GetGuildBossRichReportInfoRsp Head:RspHead
GetGuildBossSelfRankReportInfoReq=4426 
GetGuildBossSelfRankReportInfoRsp Head:RspHead
GetGuildBossStruckDownRewardInfoReq=4428 
GetGuildBossStruckDownRewardInfoRsp Head:RspHead
GetGuildInfoByIDReq=4430 
GetGuildInfoByIDRsp Head:RspHead
GetGuildInfoReq=4432 
GetGuildInfoRsp Head:RspHead
GetGuildListReq=4434 
GetGuildListRsp Head:RspHead
GetGuildMapInfoReq=4436 
GetGuildMapInfoRsp Head:RspHead
GetGuildMemberDetailInfoReq=4438 
GetGuildMemberDetailInfoRsp Head:RspHead
GetGuildRankListReq=4440 
GetGuildRankListRsp Head:RspHead
GetGuildTrendsReq=4442 
GetGuildTrendsRsp Head:RspHead
GetGuildUpTaskReq=4444 
GetGuildUpTaskRsp Head:RspHead
GuildApplyResultReq=4446 
GuildApplyResultRsp Head:RspHead
GuildBossChallengeReq=4448 
GuildBossChallengeRsp Head:RspHead
GuildBossCompleteReq=4450 
GuildBossCompleteRsp Head:RspHead
GuildBossHeartBeatReq=4452 
GuildBossHeartBeatRsp Head:RspHead
GuildUpTaskDonateReq=4454 
GuildUpTaskDonateRsp Head:RspHead
JoinGuildReq=4456 
JoinGuildRsp Head:RspHead
KickGuildMemberReq=4458 
KickGuildMemberRsp Head:RspHead
QuitGuildReq=4460 
QuitGuildRsp Head:RspHead
RenameGuildReq=4462 
RenameGuildRsp Head:RspHead
BroadcastJoinGuild=50009 
BroadcastAppointGuild=50010 
BroadcastKickGuild=50011 User:BriefUserInfo
BroadcastQuitGuild=50012 
BroadcastApplyJoinGuild=50013 
BroadcastGuildBossStatusChange=50014 
GuildBossDifficultInfo 
GuildBossHeroBuffInfo 
GuildBossConst Ary*GuildBossConstRow
GuildBossConstRow 
GuildBossSelfRankReward Ary*GuildBossSelfRankRewardRow
GuildBossSelfRankRewardRow 
GuildBossServerRankReward Ary*GuildBossServerRankRewardRow
GuildBossServerRankRewardRow 
GuildConst Ary*GuildConstRow
GuildConstRow 
GuildFunctionUnit Ary*GuildFunctionUnitRow
GuildFunctionUnitRow 
GuildHeroPoint Ary*GuildHeroPointRow
GuildHeroPointRow 
GuildLevel Ary*GuildLevelRow
GuildLevelRow 
GuildUpTask Ary*GuildUpTaskRow
GuildUpTaskRow `;
