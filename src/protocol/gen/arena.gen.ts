// Made by scripts/protocol/generate.ts from schema/arena.proto and schema/tables/arena.proto.
import type { MessageClass, Request } from '../message';

/**
 * Adds to the same namespace, Members and Commands as activities.gen.ts does. Interface merging
 * allows this as long as a property declared twice has the same type; a command name with two
 * different numbers is a compile error. Nothing in this block exists at run time.
 */
declare module '../pb' {
  namespace pb {
    interface CompleteAttackArenaTargetReq extends Request<CompleteAttackArenaTargetRsp> {
    }
    // The responses here have Head as their only field, which makes them the same type to the
    // compiler, since TypeScript compares shapes and not names. Passing a
    // CompleteAttackArenaTargetRsp where a GetArenaInfoRsp is expected raises no error, so the
    // right class has to be picked by hand.
    interface CompleteAttackArenaTargetRsp {
      Head: RspHead | null;
    }
    interface CompleteAttackPeakArenaTargetReq extends Request<CompleteAttackPeakArenaTargetRsp> {
    }
    interface CompleteAttackPeakArenaTargetRsp {
      Head: RspHead | null;
    }
    interface GetArenaBriefReportListInfoReq extends Request<GetArenaBriefReportListInfoRsp> {
    }
    interface GetArenaBriefReportListInfoRsp {
      Head: RspHead | null;
    }
    interface GetArenaInfoReq extends Request<GetArenaInfoRsp> {
    }
    interface GetArenaInfoRsp {
      Head: RspHead | null;
    }
    interface GetArenaRichReportInfoReq extends Request<GetArenaRichReportInfoRsp> {
    }
    interface GetArenaRichReportInfoRsp {
      Head: RspHead | null;
    }
    interface GetPeakArenaBriefReportListInfoReq extends Request<GetPeakArenaBriefReportListInfoRsp> {
    }
    interface GetPeakArenaBriefReportListInfoRsp {
      Head: RspHead | null;
    }
    interface GetPeakArenaInfoReq extends Request<GetPeakArenaInfoRsp> {
    }
    interface GetPeakArenaInfoRsp {
      Head: RspHead | null;
    }
    // The plain and the peak arena have separate messages, even where the shapes are equal. This
    // request is paired with GetPeakArenaRichReportInfoRsp and not with GetArenaRichReportInfoRsp,
    // although the compiler would take either as the response's shape.
    interface GetPeakArenaRichReportInfoReq extends Request<GetPeakArenaRichReportInfoRsp> {
    }
    interface GetPeakArenaRichReportInfoRsp {
      Head: RspHead | null;
    }
    interface GetPeakArenaTargetInfoReq extends Request<GetPeakArenaTargetInfoRsp> {
    }
    interface GetPeakArenaTargetInfoRsp {
      Head: RspHead | null;
    }
    interface RefreshArenaTargetReq extends Request<RefreshArenaTargetRsp> {
    }
    interface RefreshArenaTargetRsp {
      Head: RspHead | null;
    }
    interface SetArenaHeroTeamReq extends Request<SetArenaHeroTeamRsp> {
    }
    interface SetArenaHeroTeamRsp {
      Head: RspHead | null;
    }
    interface SetPeakArenaHeroTeamReq extends Request<SetPeakArenaHeroTeamRsp> {
    }
    interface SetPeakArenaHeroTeamRsp {
      Head: RspHead | null;
    }
    interface StartAttackArenaTargetReq extends Request<StartAttackArenaTargetRsp> {
    }
    interface StartAttackArenaTargetRsp {
      Head: RspHead | null;
    }
    interface StartAttackPeakArenaTargetReq extends Request<StartAttackPeakArenaTargetRsp> {
    }
    interface StartAttackPeakArenaTargetRsp {
      Head: RspHead | null;
    }
    // Has neither fields nor Head, so its encoded body is empty and the command number is all that
    // it tells. What has changed must be learned in another way, as nothing can be read from the
    // message itself.
    interface BroadcastPeakArenaTargetStatusChange {
    }
    // The name is spelled alike in the interface, in Members and in arenaText, and the row's name
    // builds on it. Changing it in one place only would separate the type from the message that
    // the text describes.
    interface ArenaDayRewward {
      Ary: ArenaDayRewwardRow[];
    }
    // Rows without fields still count. For a list of two such rows, writeList writes the tag
    // twice, each time followed by an inner message of length zero, so the number of rows is kept
    // although they hold nothing.
    interface ArenaDayRewwardRow {
    }
    interface ArenaEnemyHeroUnit {
      Ary: ArenaEnemyHeroUnitRow[];
    }
    interface ArenaEnemyHeroUnitRow {
    }
    interface ArenaNormalConst {
      Ary: ArenaNormalConstRow[];
    }
    interface ArenaNormalConstRow {
    }
    interface ArenaSeasonReward {
      Ary: ArenaSeasonRewardRow[];
    }
    interface ArenaSeasonRewardRow {
    }
    interface PeakArenaBuyCost {
      Ary: PeakArenaBuyCostRow[];
    }
    interface PeakArenaBuyCostRow {
    }
    // A table like the others, despite its name: the values would come as rows in Ary, not as
    // properties of this object. An empty Ary is left out by the encoder, so an empty table takes
    // no bytes.
    interface PeakArenaConst {
      Ary: PeakArenaConstRow[];
    }
    interface PeakArenaConstRow {
    }
    interface PeakArenaEnemyHeroUnit {
      Ary: PeakArenaEnemyHeroUnitRow[];
    }
    interface PeakArenaEnemyHeroUnitRow {
    }
    interface PeakArenaPerDayReward {
      Ary: PeakArenaPerDayRewardRow[];
    }
    interface PeakArenaPerDayRewardRow {
    }
    interface PeakArenaSeasonReward {
      Ary: PeakArenaSeasonRewardRow[];
    }
    interface PeakArenaSeasonRewardRow {
    }
  }
  // Lists the row types as well as the tables and messages, so each interface above has its class
  // here. An entry whose interface is missing fails to compile, but an interface without an entry
  // goes unnoticed until its class is used.
  interface Members {
    readonly CompleteAttackArenaTargetReq: MessageClass<pb.CompleteAttackArenaTargetReq>;
    readonly CompleteAttackArenaTargetRsp: MessageClass<pb.CompleteAttackArenaTargetRsp>;
    readonly CompleteAttackPeakArenaTargetReq: MessageClass<pb.CompleteAttackPeakArenaTargetReq>;
    readonly CompleteAttackPeakArenaTargetRsp: MessageClass<pb.CompleteAttackPeakArenaTargetRsp>;
    readonly GetArenaBriefReportListInfoReq: MessageClass<pb.GetArenaBriefReportListInfoReq>;
    readonly GetArenaBriefReportListInfoRsp: MessageClass<pb.GetArenaBriefReportListInfoRsp>;
    readonly GetArenaInfoReq: MessageClass<pb.GetArenaInfoReq>;
    readonly GetArenaInfoRsp: MessageClass<pb.GetArenaInfoRsp>;
    readonly GetArenaRichReportInfoReq: MessageClass<pb.GetArenaRichReportInfoReq>;
    readonly GetArenaRichReportInfoRsp: MessageClass<pb.GetArenaRichReportInfoRsp>;
    readonly GetPeakArenaBriefReportListInfoReq: MessageClass<pb.GetPeakArenaBriefReportListInfoReq>;
    readonly GetPeakArenaBriefReportListInfoRsp: MessageClass<pb.GetPeakArenaBriefReportListInfoRsp>;
    readonly GetPeakArenaInfoReq: MessageClass<pb.GetPeakArenaInfoReq>;
    readonly GetPeakArenaInfoRsp: MessageClass<pb.GetPeakArenaInfoRsp>;
    readonly GetPeakArenaRichReportInfoReq: MessageClass<pb.GetPeakArenaRichReportInfoReq>;
    readonly GetPeakArenaRichReportInfoRsp: MessageClass<pb.GetPeakArenaRichReportInfoRsp>;
    readonly GetPeakArenaTargetInfoReq: MessageClass<pb.GetPeakArenaTargetInfoReq>;
    readonly GetPeakArenaTargetInfoRsp: MessageClass<pb.GetPeakArenaTargetInfoRsp>;
    readonly RefreshArenaTargetReq: MessageClass<pb.RefreshArenaTargetReq>;
    readonly RefreshArenaTargetRsp: MessageClass<pb.RefreshArenaTargetRsp>;
    readonly SetArenaHeroTeamReq: MessageClass<pb.SetArenaHeroTeamReq>;
    readonly SetArenaHeroTeamRsp: MessageClass<pb.SetArenaHeroTeamRsp>;
    readonly SetPeakArenaHeroTeamReq: MessageClass<pb.SetPeakArenaHeroTeamReq>;
    readonly SetPeakArenaHeroTeamRsp: MessageClass<pb.SetPeakArenaHeroTeamRsp>;
    readonly StartAttackArenaTargetReq: MessageClass<pb.StartAttackArenaTargetReq>;
    readonly StartAttackArenaTargetRsp: MessageClass<pb.StartAttackArenaTargetRsp>;
    readonly StartAttackPeakArenaTargetReq: MessageClass<pb.StartAttackPeakArenaTargetReq>;
    readonly StartAttackPeakArenaTargetRsp: MessageClass<pb.StartAttackPeakArenaTargetRsp>;
    readonly BroadcastPeakArenaTargetStatusChange: MessageClass<pb.BroadcastPeakArenaTargetStatusChange>;
    readonly ArenaDayRewward: MessageClass<pb.ArenaDayRewward>;
    readonly ArenaDayRewwardRow: MessageClass<pb.ArenaDayRewwardRow>;
    readonly ArenaEnemyHeroUnit: MessageClass<pb.ArenaEnemyHeroUnit>;
    readonly ArenaEnemyHeroUnitRow: MessageClass<pb.ArenaEnemyHeroUnitRow>;
    readonly ArenaNormalConst: MessageClass<pb.ArenaNormalConst>;
    readonly ArenaNormalConstRow: MessageClass<pb.ArenaNormalConstRow>;
    readonly ArenaSeasonReward: MessageClass<pb.ArenaSeasonReward>;
    readonly ArenaSeasonRewardRow: MessageClass<pb.ArenaSeasonRewardRow>;
    readonly PeakArenaBuyCost: MessageClass<pb.PeakArenaBuyCost>;
    readonly PeakArenaBuyCostRow: MessageClass<pb.PeakArenaBuyCostRow>;
    readonly PeakArenaConst: MessageClass<pb.PeakArenaConst>;
    readonly PeakArenaConstRow: MessageClass<pb.PeakArenaConstRow>;
    readonly PeakArenaEnemyHeroUnit: MessageClass<pb.PeakArenaEnemyHeroUnit>;
    readonly PeakArenaEnemyHeroUnitRow: MessageClass<pb.PeakArenaEnemyHeroUnitRow>;
    readonly PeakArenaPerDayReward: MessageClass<pb.PeakArenaPerDayReward>;
    readonly PeakArenaPerDayRewardRow: MessageClass<pb.PeakArenaPerDayRewardRow>;
    readonly PeakArenaSeasonReward: MessageClass<pb.PeakArenaSeasonReward>;
    readonly PeakArenaSeasonRewardRow: MessageClass<pb.PeakArenaSeasonRewardRow>;
  }
  // Requests have even numbers from 4600 to 4626, and each response has the next odd one. The
  // distance between a plain command and its peak counterpart isn't constant: GET_ARENA_INFO_REQ
  // is 4606 and GET_PEAK_ARENA_INFO_REQ 4612, six apart, but SET_ARENA_HERO_TEAM_REQ is 4620 and
  // its counterpart 4622. One can't be calculated from the other.
  interface Commands {
    readonly GAME_CMD_COMPLETE_ATTACK_ARENA_TARGET_REQ: 4600;
    readonly GAME_CMD_COMPLETE_ATTACK_ARENA_TARGET_RSP: 4601;
    readonly GAME_CMD_COMPLETE_ATTACK_PEAK_ARENA_TARGET_REQ: 4602;
    readonly GAME_CMD_COMPLETE_ATTACK_PEAK_ARENA_TARGET_RSP: 4603;
    readonly GAME_CMD_GET_ARENA_BRIEF_REPORT_LIST_INFO_REQ: 4604;
    readonly GAME_CMD_GET_ARENA_BRIEF_REPORT_LIST_INFO_RSP: 4605;
    readonly GAME_CMD_GET_ARENA_INFO_REQ: 4606;
    readonly GAME_CMD_GET_ARENA_INFO_RSP: 4607;
    readonly GAME_CMD_GET_ARENA_RICH_REPORT_INFO_REQ: 4608;
    readonly GAME_CMD_GET_ARENA_RICH_REPORT_INFO_RSP: 4609;
    readonly GAME_CMD_GET_PEAK_ARENA_BRIEF_REPORT_LIST_INFO_REQ: 4610;
    readonly GAME_CMD_GET_PEAK_ARENA_BRIEF_REPORT_LIST_INFO_RSP: 4611;
    readonly GAME_CMD_GET_PEAK_ARENA_INFO_REQ: 4612;
    readonly GAME_CMD_GET_PEAK_ARENA_INFO_RSP: 4613;
    readonly GAME_CMD_GET_PEAK_ARENA_RICH_REPORT_INFO_REQ: 4614;
    readonly GAME_CMD_GET_PEAK_ARENA_RICH_REPORT_INFO_RSP: 4615;
    readonly GAME_CMD_GET_PEAK_ARENA_TARGET_INFO_REQ: 4616;
    readonly GAME_CMD_GET_PEAK_ARENA_TARGET_INFO_RSP: 4617;
    readonly GAME_CMD_REFRESH_ARENA_TARGET_REQ: 4618;
    readonly GAME_CMD_REFRESH_ARENA_TARGET_RSP: 4619;
    readonly GAME_CMD_SET_ARENA_HERO_TEAM_REQ: 4620;
    readonly GAME_CMD_SET_ARENA_HERO_TEAM_RSP: 4621;
    readonly GAME_CMD_SET_PEAK_ARENA_HERO_TEAM_REQ: 4622;
    readonly GAME_CMD_SET_PEAK_ARENA_HERO_TEAM_RSP: 4623;
    readonly GAME_CMD_START_ATTACK_ARENA_TARGET_REQ: 4624;
    readonly GAME_CMD_START_ATTACK_ARENA_TARGET_RSP: 4625;
    readonly GAME_CMD_START_ATTACK_PEAK_ARENA_TARGET_REQ: 4626;
    readonly GAME_CMD_START_ATTACK_PEAK_ARENA_TARGET_RSP: 4627;
    /**
     * Broadcasts are numbered in a range of their own, shared between the modules: 50007 belongs
     * to activities.gen.ts. They have no response, so the rule of the next odd number doesn't
     * apply, and the number after this one isn't its answer.
     */
    readonly BROADCAST_CMD_PEAK_ARENA_TARGET_STATUS_CHANGE: 50008;
  }
}

/**
 * The run-time counterpart of the declarations above, in the same notation as activitiesText. The
 * compiler doesn't compare the two, so a field added to an interface alone would type-check, yet
 * the text wouldn't describe it. Response lines carry no number: CompleteAttackArenaTargetReq has
 * `=4600`, while 4601 appears only in Commands. RspHead is used here without a line of its own, so
 * this text can't be resolved alone. The spaces at the ends of lines without fields are part of
 * the string.
 */
export const arenaText = `
CompleteAttackArenaTargetReq=4600 
CompleteAttackArenaTargetRsp Head:RspHead
CompleteAttackPeakArenaTargetReq=4602 
CompleteAttackPeakArenaTargetRsp Head:RspHead
GetArenaBriefReportListInfoReq=4604 
GetArenaBriefReportListInfoRsp Head:RspHead
GetArenaInfoReq=4606 
GetArenaInfoRsp Head:RspHead
GetArenaRichReportInfoReq=4608 
GetArenaRichReportInfoRsp Head:RspHead
GetPeakArenaBriefReportListInfoReq=4610 
GetPeakArenaBriefReportListInfoRsp Head:RspHead
GetPeakArenaInfoReq=4612 
GetPeakArenaInfoRsp Head:RspHead
GetPeakArenaRichReportInfoReq=4614 
GetPeakArenaRichReportInfoRsp Head:RspHead
GetPeakArenaTargetInfoReq=4616 
GetPeakArenaTargetInfoRsp Head:RspHead
RefreshArenaTargetReq=4618 
RefreshArenaTargetRsp Head:RspHead
SetArenaHeroTeamReq=4620 
SetArenaHeroTeamRsp Head:RspHead
SetPeakArenaHeroTeamReq=4622 
SetPeakArenaHeroTeamRsp Head:RspHead
StartAttackArenaTargetReq=4624 
StartAttackArenaTargetRsp Head:RspHead
StartAttackPeakArenaTargetReq=4626 
StartAttackPeakArenaTargetRsp Head:RspHead
BroadcastPeakArenaTargetStatusChange=50008 
ArenaDayRewward Ary*ArenaDayRewwardRow
ArenaDayRewwardRow 
ArenaEnemyHeroUnit Ary*ArenaEnemyHeroUnitRow
ArenaEnemyHeroUnitRow 
ArenaNormalConst Ary*ArenaNormalConstRow
ArenaNormalConstRow 
ArenaSeasonReward Ary*ArenaSeasonRewardRow
ArenaSeasonRewardRow 
PeakArenaBuyCost Ary*PeakArenaBuyCostRow
PeakArenaBuyCostRow 
PeakArenaConst Ary*PeakArenaConstRow
PeakArenaConstRow 
PeakArenaEnemyHeroUnit Ary*PeakArenaEnemyHeroUnitRow
PeakArenaEnemyHeroUnitRow 
PeakArenaPerDayReward Ary*PeakArenaPerDayRewardRow
PeakArenaPerDayRewardRow 
PeakArenaSeasonReward Ary*PeakArenaSeasonRewardRow
PeakArenaSeasonRewardRow `;
