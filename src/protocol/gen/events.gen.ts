// Made by scripts/protocol/generate.ts from schema/events.proto and schema/tables/events.proto.
import type { MessageClass, Request } from '../message';

/**
 * Registers the messages and tables of three events, DragonNest, HavocTemple and ThreeKingdoms, on
 * the pb module. The compiler merges these interfaces with the ones other modules add, and they
 * leave nothing behind at runtime; the exported eventsText is the sole value. A message goes by
 * one name throughout: ChallengeDragonNestReq is an interface, a member, a line of the text and,
 * in upper case with underscores, a command id. Renaming it means changing all four together.
 */
declare module '../pb' {
  namespace pb {
    // Takes its properties from Request, as the other event requests do, since none of them
    // declares a field. The type argument is what sets one request apart from the next here, so it
    // must name the response with the same stem.
    interface ChallengeDragonNestReq extends Request<ChallengeDragonNestRsp> {
    }
    // Every event response is just a nullable Head, so the 22 types have the same structure. The
    // compiler will accept a CompleteDragonNestRsp where this one is wanted, so a mix-up between
    // replies doesn't show as a type error.
    interface ChallengeDragonNestRsp {
      Head: RspHead | null;
    }
    interface ChallengeHavocTempleReq extends Request<ChallengeHavocTempleRsp> {
    }
    interface ChallengeHavocTempleRsp {
      Head: RspHead | null;
    }
    interface ChallengeThreeKingdomsReq extends Request<ChallengeThreeKingdomsRsp> {
    }
    interface ChallengeThreeKingdomsRsp {
      Head: RspHead | null;
    }
    // Together with RefreshThreeKingdomsBuff and GetThreeKingdomsBuffInfo this makes up the buff
    // messages, which exist for ThreeKingdoms alone. They are separate pairs with request ids
    // 5206, 5232 and 5228, and no type here states the order in which they have to be sent.
    interface ChooseThreeKingdomsBuffReq extends Request<ChooseThreeKingdomsBuffRsp> {
    }
    interface ChooseThreeKingdomsBuffRsp {
      Head: RspHead | null;
    }
    // Complete and Challenge each come in three versions, one per event, so code shared between
    // events has to pick the pair by event. Neither declares a field that would link a Complete
    // request to an earlier Challenge.
    interface CompleteDragonNestReq extends Request<CompleteDragonNestRsp> {
    }
    interface CompleteDragonNestRsp {
      Head: RspHead | null;
    }
    interface CompleteHavocTempleReq extends Request<CompleteHavocTempleRsp> {
    }
    interface CompleteHavocTempleRsp {
      Head: RspHead | null;
    }
    interface CompleteThreeKingdomsReq extends Request<CompleteThreeKingdomsRsp> {
    }
    interface CompleteThreeKingdomsRsp {
      Head: RspHead | null;
    }
    // Only DragonNest has an EnterNext pair, and it is also the one event of the three without a
    // Respawn pair, so a flow written for all of them has to branch here.
    interface EnterNextDragonNestReq extends Request<EnterNextDragonNestRsp> {
    }
    interface EnterNextDragonNestRsp {
      Head: RspHead | null;
    }
    interface GetDragonNestInfoReq extends Request<GetDragonNestInfoRsp> {
    }
    interface GetDragonNestInfoRsp {
      Head: RspHead | null;
    }
    interface GetDragonNestRichReportInfoReq extends Request<GetDragonNestRichReportInfoRsp> {
    }
    interface GetDragonNestRichReportInfoRsp {
      Head: RspHead | null;
    }
    interface GetDragonNestStageRewardReq extends Request<GetDragonNestStageRewardRsp> {
    }
    interface GetDragonNestStageRewardRsp {
      Head: RspHead | null;
    }
    // The info requests don't line up by name across events: HavocTemple has ActivityInfo and
    // LevelInfo, ThreeKingdoms has ActivityInfo, BuffInfo and MonsterRoundInfo, and DragonNest has
    // a plain Info. Building a name from an event and a fixed suffix therefore fails for some of
    // them.
    interface GetHavocTempleActivityInfoReq extends Request<GetHavocTempleActivityInfoRsp> {
    }
    interface GetHavocTempleActivityInfoRsp {
      Head: RspHead | null;
    }
    interface GetHavocTempleLevelInfoReq extends Request<GetHavocTempleLevelInfoRsp> {
    }
    interface GetHavocTempleLevelInfoRsp {
      Head: RspHead | null;
    }
    interface GetThreeKingdomsActivityInfoReq extends Request<GetThreeKingdomsActivityInfoRsp> {
    }
    interface GetThreeKingdomsActivityInfoRsp {
      Head: RspHead | null;
    }
    interface GetThreeKingdomsBuffInfoReq extends Request<GetThreeKingdomsBuffInfoRsp> {
    }
    interface GetThreeKingdomsBuffInfoRsp {
      Head: RspHead | null;
    }
    interface GetThreeKingdomsMonsterRoundInfoReq extends Request<GetThreeKingdomsMonsterRoundInfoRsp> {
    }
    interface GetThreeKingdomsMonsterRoundInfoRsp {
      Head: RspHead | null;
    }
    interface RefreshThreeKingdomsBuffReq extends Request<RefreshThreeKingdomsBuffRsp> {
    }
    interface RefreshThreeKingdomsBuffRsp {
      Head: RspHead | null;
    }
    interface RespawnHavocTempleReq extends Request<RespawnHavocTempleRsp> {
    }
    interface RespawnHavocTempleRsp {
      Head: RspHead | null;
    }
    interface RespawnThreeKingdomsReq extends Request<RespawnThreeKingdomsRsp> {
    }
    interface RespawnThreeKingdomsRsp {
      Head: RspHead | null;
    }
    interface SetDragonNestTeamReq extends Request<SetDragonNestTeamRsp> {
    }
    interface SetDragonNestTeamRsp {
      Head: RspHead | null;
    }
    // The stem has Hero in it, unlike SetDragonNestTeam and SetThreeKingdomsTeam, and the command
    // id name follows suit. A name put together from the pattern of the other two would match
    // nothing.
    interface SetHavocTempleHeroTeamReq extends Request<SetHavocTempleHeroTeamRsp> {
    }
    interface SetHavocTempleHeroTeamRsp {
      Head: RspHead | null;
    }
    interface SetThreeKingdomsTeamReq extends Request<SetThreeKingdomsTeamRsp> {
    }
    interface SetThreeKingdomsTeamRsp {
      Head: RspHead | null;
    }
    // Both the wrapper and its row need their own entry in Members and in eventsText, because the
    // text refers to the row by name, as in Ary*DragonNestConstRow.
    interface DragonNestConst {
      Ary: DragonNestConstRow[];
    }
    // Declares no members, and its text line is just the name followed by a space. An empty
    // interface accepts almost any non-null value, so the compiler doesn't check what goes into
    // these rows.
    interface DragonNestConstRow {
    }
    interface DragonNestSeasonRankReward {
      Ary: DragonNestSeasonRankRewardRow[];
    }
    interface DragonNestSeasonRankRewardRow {
    }
    interface ThreeKingdomsConst {
      Ary: ThreeKingdomsConstRow[];
    }
    interface ThreeKingdomsConstRow {
    }
    interface ThreeKingdomsOverLimit {
      Ary: ThreeKingdomsOverLimitRow[];
    }
    interface ThreeKingdomsOverLimitRow {
    }
    // Rank rewards sit in separate tables per event, and the DragonNest one has Season in its name
    // while this one doesn't. HavocTemple has no table among the five here.
    interface ThreeKingdomsRankReward {
      Ary: ThreeKingdomsRankRewardRow[];
    }
    interface ThreeKingdomsRankRewardRow {
    }
  }
  // Runs in step with the namespace, one line for each interface above. An interface without a
  // line here would still be usable as a type, but reading a member of that name through Members
  // would not compile.
  interface Members {
    readonly ChallengeDragonNestReq: MessageClass<pb.ChallengeDragonNestReq>;
    readonly ChallengeDragonNestRsp: MessageClass<pb.ChallengeDragonNestRsp>;
    readonly ChallengeHavocTempleReq: MessageClass<pb.ChallengeHavocTempleReq>;
    readonly ChallengeHavocTempleRsp: MessageClass<pb.ChallengeHavocTempleRsp>;
    readonly ChallengeThreeKingdomsReq: MessageClass<pb.ChallengeThreeKingdomsReq>;
    readonly ChallengeThreeKingdomsRsp: MessageClass<pb.ChallengeThreeKingdomsRsp>;
    readonly ChooseThreeKingdomsBuffReq: MessageClass<pb.ChooseThreeKingdomsBuffReq>;
    readonly ChooseThreeKingdomsBuffRsp: MessageClass<pb.ChooseThreeKingdomsBuffRsp>;
    readonly CompleteDragonNestReq: MessageClass<pb.CompleteDragonNestReq>;
    readonly CompleteDragonNestRsp: MessageClass<pb.CompleteDragonNestRsp>;
    readonly CompleteHavocTempleReq: MessageClass<pb.CompleteHavocTempleReq>;
    readonly CompleteHavocTempleRsp: MessageClass<pb.CompleteHavocTempleRsp>;
    readonly CompleteThreeKingdomsReq: MessageClass<pb.CompleteThreeKingdomsReq>;
    readonly CompleteThreeKingdomsRsp: MessageClass<pb.CompleteThreeKingdomsRsp>;
    readonly EnterNextDragonNestReq: MessageClass<pb.EnterNextDragonNestReq>;
    readonly EnterNextDragonNestRsp: MessageClass<pb.EnterNextDragonNestRsp>;
    readonly GetDragonNestInfoReq: MessageClass<pb.GetDragonNestInfoReq>;
    readonly GetDragonNestInfoRsp: MessageClass<pb.GetDragonNestInfoRsp>;
    readonly GetDragonNestRichReportInfoReq: MessageClass<pb.GetDragonNestRichReportInfoReq>;
    readonly GetDragonNestRichReportInfoRsp: MessageClass<pb.GetDragonNestRichReportInfoRsp>;
    readonly GetDragonNestStageRewardReq: MessageClass<pb.GetDragonNestStageRewardReq>;
    readonly GetDragonNestStageRewardRsp: MessageClass<pb.GetDragonNestStageRewardRsp>;
    readonly GetHavocTempleActivityInfoReq: MessageClass<pb.GetHavocTempleActivityInfoReq>;
    readonly GetHavocTempleActivityInfoRsp: MessageClass<pb.GetHavocTempleActivityInfoRsp>;
    readonly GetHavocTempleLevelInfoReq: MessageClass<pb.GetHavocTempleLevelInfoReq>;
    readonly GetHavocTempleLevelInfoRsp: MessageClass<pb.GetHavocTempleLevelInfoRsp>;
    readonly GetThreeKingdomsActivityInfoReq: MessageClass<pb.GetThreeKingdomsActivityInfoReq>;
    readonly GetThreeKingdomsActivityInfoRsp: MessageClass<pb.GetThreeKingdomsActivityInfoRsp>;
    readonly GetThreeKingdomsBuffInfoReq: MessageClass<pb.GetThreeKingdomsBuffInfoReq>;
    readonly GetThreeKingdomsBuffInfoRsp: MessageClass<pb.GetThreeKingdomsBuffInfoRsp>;
    readonly GetThreeKingdomsMonsterRoundInfoReq: MessageClass<pb.GetThreeKingdomsMonsterRoundInfoReq>;
    readonly GetThreeKingdomsMonsterRoundInfoRsp: MessageClass<pb.GetThreeKingdomsMonsterRoundInfoRsp>;
    readonly RefreshThreeKingdomsBuffReq: MessageClass<pb.RefreshThreeKingdomsBuffReq>;
    readonly RefreshThreeKingdomsBuffRsp: MessageClass<pb.RefreshThreeKingdomsBuffRsp>;
    readonly RespawnHavocTempleReq: MessageClass<pb.RespawnHavocTempleReq>;
    readonly RespawnHavocTempleRsp: MessageClass<pb.RespawnHavocTempleRsp>;
    readonly RespawnThreeKingdomsReq: MessageClass<pb.RespawnThreeKingdomsReq>;
    readonly RespawnThreeKingdomsRsp: MessageClass<pb.RespawnThreeKingdomsRsp>;
    readonly SetDragonNestTeamReq: MessageClass<pb.SetDragonNestTeamReq>;
    readonly SetDragonNestTeamRsp: MessageClass<pb.SetDragonNestTeamRsp>;
    readonly SetHavocTempleHeroTeamReq: MessageClass<pb.SetHavocTempleHeroTeamReq>;
    readonly SetHavocTempleHeroTeamRsp: MessageClass<pb.SetHavocTempleHeroTeamRsp>;
    readonly SetThreeKingdomsTeamReq: MessageClass<pb.SetThreeKingdomsTeamReq>;
    readonly SetThreeKingdomsTeamRsp: MessageClass<pb.SetThreeKingdomsTeamRsp>;
    /**
     * Tables are listed as messages like the rest, but they have no counterpart in Commands and no
     * id in eventsText, as they are neither requests nor responses.
     */
    readonly DragonNestConst: MessageClass<pb.DragonNestConst>;
    readonly DragonNestConstRow: MessageClass<pb.DragonNestConstRow>;
    readonly DragonNestSeasonRankReward: MessageClass<pb.DragonNestSeasonRankReward>;
    readonly DragonNestSeasonRankRewardRow: MessageClass<pb.DragonNestSeasonRankRewardRow>;
    readonly ThreeKingdomsConst: MessageClass<pb.ThreeKingdomsConst>;
    readonly ThreeKingdomsConstRow: MessageClass<pb.ThreeKingdomsConstRow>;
    readonly ThreeKingdomsOverLimit: MessageClass<pb.ThreeKingdomsOverLimit>;
    readonly ThreeKingdomsOverLimitRow: MessageClass<pb.ThreeKingdomsOverLimitRow>;
    readonly ThreeKingdomsRankReward: MessageClass<pb.ThreeKingdomsRankReward>;
    readonly ThreeKingdomsRankRewardRow: MessageClass<pb.ThreeKingdomsRankRewardRow>;
  }
  // Ids follow the alphabetical order of the message names and are not grouped by event.
  // DragonNest requests sit at 5200, 5208, 5214, 5216, 5218, 5220 and 5238, so a range check can't
  // pick out one event. The 44 ids from 5200 to 5243 have no gaps and don't touch the equipment
  // block, which ends at 3229.
  interface Commands {
    readonly GAME_CMD_CHALLENGE_DRAGON_NEST_REQ: 5200;
    readonly GAME_CMD_CHALLENGE_DRAGON_NEST_RSP: 5201;
    readonly GAME_CMD_CHALLENGE_HAVOC_TEMPLE_REQ: 5202;
    readonly GAME_CMD_CHALLENGE_HAVOC_TEMPLE_RSP: 5203;
    readonly GAME_CMD_CHALLENGE_THREE_KINGDOMS_REQ: 5204;
    readonly GAME_CMD_CHALLENGE_THREE_KINGDOMS_RSP: 5205;
    readonly GAME_CMD_CHOOSE_THREE_KINGDOMS_BUFF_REQ: 5206;
    readonly GAME_CMD_CHOOSE_THREE_KINGDOMS_BUFF_RSP: 5207;
    readonly GAME_CMD_COMPLETE_DRAGON_NEST_REQ: 5208;
    readonly GAME_CMD_COMPLETE_DRAGON_NEST_RSP: 5209;
    readonly GAME_CMD_COMPLETE_HAVOC_TEMPLE_REQ: 5210;
    readonly GAME_CMD_COMPLETE_HAVOC_TEMPLE_RSP: 5211;
    readonly GAME_CMD_COMPLETE_THREE_KINGDOMS_REQ: 5212;
    readonly GAME_CMD_COMPLETE_THREE_KINGDOMS_RSP: 5213;
    readonly GAME_CMD_ENTER_NEXT_DRAGON_NEST_REQ: 5214;
    readonly GAME_CMD_ENTER_NEXT_DRAGON_NEST_RSP: 5215;
    readonly GAME_CMD_GET_DRAGON_NEST_INFO_REQ: 5216;
    readonly GAME_CMD_GET_DRAGON_NEST_INFO_RSP: 5217;
    readonly GAME_CMD_GET_DRAGON_NEST_RICH_REPORT_INFO_REQ: 5218;
    readonly GAME_CMD_GET_DRAGON_NEST_RICH_REPORT_INFO_RSP: 5219;
    readonly GAME_CMD_GET_DRAGON_NEST_STAGE_REWARD_REQ: 5220;
    readonly GAME_CMD_GET_DRAGON_NEST_STAGE_REWARD_RSP: 5221;
    readonly GAME_CMD_GET_HAVOC_TEMPLE_ACTIVITY_INFO_REQ: 5222;
    readonly GAME_CMD_GET_HAVOC_TEMPLE_ACTIVITY_INFO_RSP: 5223;
    readonly GAME_CMD_GET_HAVOC_TEMPLE_LEVEL_INFO_REQ: 5224;
    readonly GAME_CMD_GET_HAVOC_TEMPLE_LEVEL_INFO_RSP: 5225;
    readonly GAME_CMD_GET_THREE_KINGDOMS_ACTIVITY_INFO_REQ: 5226;
    readonly GAME_CMD_GET_THREE_KINGDOMS_ACTIVITY_INFO_RSP: 5227;
    readonly GAME_CMD_GET_THREE_KINGDOMS_BUFF_INFO_REQ: 5228;
    readonly GAME_CMD_GET_THREE_KINGDOMS_BUFF_INFO_RSP: 5229;
    /**
     * As an example of the numbering, 5230 is 30 above the start, and two ids per pair make that
     * 15 pairs before this one. The response is one more, 5231, so an even id is a request and an
     * odd one a response throughout this block.
     */
    readonly GAME_CMD_GET_THREE_KINGDOMS_MONSTER_ROUND_INFO_REQ: 5230;
    readonly GAME_CMD_GET_THREE_KINGDOMS_MONSTER_ROUND_INFO_RSP: 5231;
    readonly GAME_CMD_REFRESH_THREE_KINGDOMS_BUFF_REQ: 5232;
    readonly GAME_CMD_REFRESH_THREE_KINGDOMS_BUFF_RSP: 5233;
    readonly GAME_CMD_RESPAWN_HAVOC_TEMPLE_REQ: 5234;
    readonly GAME_CMD_RESPAWN_HAVOC_TEMPLE_RSP: 5235;
    readonly GAME_CMD_RESPAWN_THREE_KINGDOMS_REQ: 5236;
    readonly GAME_CMD_RESPAWN_THREE_KINGDOMS_RSP: 5237;
    readonly GAME_CMD_SET_DRAGON_NEST_TEAM_REQ: 5238;
    readonly GAME_CMD_SET_DRAGON_NEST_TEAM_RSP: 5239;
    readonly GAME_CMD_SET_HAVOC_TEMPLE_HERO_TEAM_REQ: 5240;
    readonly GAME_CMD_SET_HAVOC_TEMPLE_HERO_TEAM_RSP: 5241;
    readonly GAME_CMD_SET_THREE_KINGDOMS_TEAM_REQ: 5242;
    readonly GAME_CMD_SET_THREE_KINGDOMS_TEAM_RSP: 5243;
  }
}

/**
 * Uses the same line format as equipmentText. Requests have their id after an equals sign, such as
 * RespawnHavocTempleReq=5234, while responses have none, so 5235 appears only in Commands. The
 * string begins with a newline and ends without one, so appending it straight after another such
 * text still keeps the lines apart. Changing a request id means editing both this text and
 * Commands, since the compiler doesn't compare the two.
 */
export const eventsText = `
ChallengeDragonNestReq=5200 
ChallengeDragonNestRsp Head:RspHead
ChallengeHavocTempleReq=5202 
ChallengeHavocTempleRsp Head:RspHead
ChallengeThreeKingdomsReq=5204 
ChallengeThreeKingdomsRsp Head:RspHead
ChooseThreeKingdomsBuffReq=5206 
ChooseThreeKingdomsBuffRsp Head:RspHead
CompleteDragonNestReq=5208 
CompleteDragonNestRsp Head:RspHead
CompleteHavocTempleReq=5210 
CompleteHavocTempleRsp Head:RspHead
CompleteThreeKingdomsReq=5212 
CompleteThreeKingdomsRsp Head:RspHead
EnterNextDragonNestReq=5214 
EnterNextDragonNestRsp Head:RspHead
GetDragonNestInfoReq=5216 
GetDragonNestInfoRsp Head:RspHead
GetDragonNestRichReportInfoReq=5218 
GetDragonNestRichReportInfoRsp Head:RspHead
GetDragonNestStageRewardReq=5220 
GetDragonNestStageRewardRsp Head:RspHead
GetHavocTempleActivityInfoReq=5222 
GetHavocTempleActivityInfoRsp Head:RspHead
GetHavocTempleLevelInfoReq=5224 
GetHavocTempleLevelInfoRsp Head:RspHead
GetThreeKingdomsActivityInfoReq=5226 
GetThreeKingdomsActivityInfoRsp Head:RspHead
GetThreeKingdomsBuffInfoReq=5228 
GetThreeKingdomsBuffInfoRsp Head:RspHead
GetThreeKingdomsMonsterRoundInfoReq=5230 
GetThreeKingdomsMonsterRoundInfoRsp Head:RspHead
RefreshThreeKingdomsBuffReq=5232 
RefreshThreeKingdomsBuffRsp Head:RspHead
RespawnHavocTempleReq=5234 
RespawnHavocTempleRsp Head:RspHead
RespawnThreeKingdomsReq=5236 
RespawnThreeKingdomsRsp Head:RspHead
SetDragonNestTeamReq=5238 
SetDragonNestTeamRsp Head:RspHead
SetHavocTempleHeroTeamReq=5240 
SetHavocTempleHeroTeamRsp Head:RspHead
SetThreeKingdomsTeamReq=5242 
SetThreeKingdomsTeamRsp Head:RspHead
DragonNestConst Ary*DragonNestConstRow
DragonNestConstRow 
DragonNestSeasonRankReward Ary*DragonNestSeasonRankRewardRow
DragonNestSeasonRankRewardRow 
ThreeKingdomsConst Ary*ThreeKingdomsConstRow
ThreeKingdomsConstRow 
ThreeKingdomsOverLimit Ary*ThreeKingdomsOverLimitRow
ThreeKingdomsOverLimitRow 
ThreeKingdomsRankReward Ary*ThreeKingdomsRankRewardRow
ThreeKingdomsRankRewardRow `;
