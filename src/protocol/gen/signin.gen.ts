// Made by scripts/protocol/generate.ts from schema/signin.proto and schema/tables/signin.proto.
import type { MessageClass, Request } from '../message';

/**
 * Adds the sign-in and activity messages to the types of '../pb' and exports a compact text that
 * describes the same messages at run time. The declare block merges into that module's namespace
 * pb and its Members and Commands interfaces, and it is erased on compilation, so signinText is
 * what remains in the emitted JavaScript. A request therefore appears in four places: its shape in
 * pb, its class in Members, its number in Commands and its line in the text. The compiler does not
 * compare the text with the types, so a change to one has to be matched in the others.
 */
declare module '../pb' {
  namespace pb {
    // The type argument pairs the request with its reply. Naming the wrong Rsp here would still
    // compile, because the replies in this block all have the same shape. The body is empty
    // because the request adds no fields of its own, which agrees with its line in signinText,
    // where nothing follows GetDailySignInfoReq=6000.
    interface GetDailySignInfoReq extends Request<GetDailySignInfoRsp> {
    }
    interface GetDailySignInfoRsp {
      /**
       * Nullable, so code must handle null before it reads anything from Head. RspHead needs no
       * import, because namespace pb merges with its other declarations and the name resolves
       * inside the merged namespace.
       */
      Head: RspHead | null;
    }
    interface GetDailySignRewardReq extends Request<GetDailySignRewardRsp> {
    }
    interface GetDailySignRewardRsp {
      Head: RspHead | null;
    }
    interface GetHolidaySignInfoReq extends Request<GetHolidaySignInfoRsp> {
    }
    interface GetHolidaySignInfoRsp {
      Head: RspHead | null;
    }
    interface GetHolidaySignRewardReq extends Request<GetHolidaySignRewardRsp> {
    }
    interface GetHolidaySignRewardRsp {
      Head: RspHead | null;
    }
    interface GetHolidayTaskActInfoReq extends Request<GetHolidayTaskActInfoRsp> {
    }
    interface GetHolidayTaskActInfoRsp {
      Head: RspHead | null;
    }
    interface GetInviteActInfoReq extends Request<GetInviteActInfoRsp> {
    }
    interface GetInviteActInfoRsp {
      Head: RspHead | null;
    }
    interface GetNewServerTaskActInfoReq extends Request<GetNewServerTaskActInfoRsp> {
    }
    interface GetNewServerTaskActInfoRsp {
      Head: RspHead | null;
    }
    interface GetNoviceSignInfoReq extends Request<GetNoviceSignInfoRsp> {
    }
    interface GetNoviceSignInfoRsp {
      Head: RspHead | null;
    }
    interface GetNoviceSignRewardReq extends Request<GetNoviceSignRewardRsp> {
    }
    interface GetNoviceSignRewardRsp {
      Head: RspHead | null;
    }
    interface GetSignRewardActInfoReq extends Request<GetSignRewardActInfoRsp> {
    }
    interface GetSignRewardActInfoRsp {
      Head: RspHead | null;
    }
    // Reading an activity and taking its reward are separate exchanges: this pair is 6020 and
    // 6021, while the info pair of the same activity is 6008 and 6009. The numbers follow the
    // alphabetical order of the request names, so the messages of one activity need not be
    // neighbours.
    interface HolidayTaskActRewardReq extends Request<HolidayTaskActRewardRsp> {
    }
    interface HolidayTaskActRewardRsp {
      Head: RspHead | null;
    }
    interface HolidayTaskActStageRewardReq extends Request<HolidayTaskActStageRewardRsp> {
    }
    // Has the same shape as HolidayTaskActRewardRsp, so the type checker accepts either where the
    // other is expected. The message number is what keeps the two replies apart.
    interface HolidayTaskActStageRewardRsp {
      Head: RspHead | null;
    }
    interface InviteActRewardReq extends Request<InviteActRewardRsp> {
    }
    interface InviteActRewardRsp {
      Head: RspHead | null;
    }
    interface NewServerTaskActRewardReq extends Request<NewServerTaskActRewardRsp> {
    }
    interface NewServerTaskActRewardRsp {
      Head: RspHead | null;
    }
    interface NewServerTaskActStageRewardReq extends Request<NewServerTaskActStageRewardRsp> {
    }
    interface NewServerTaskActStageRewardRsp {
      Head: RspHead | null;
    }
    interface SignRewardActRewardReq extends Request<SignRewardActRewardRsp> {
    }
    interface SignRewardActRewardRsp {
      Head: RspHead | null;
    }
    // The rows sit in a field of a message instead of being a bare array, so a row is reached
    // through Ary. Unlike Head, Ary is not nullable, and code may loop over it without a null
    // check as far as these types go.
    interface DailySign {
      Ary: DailySignRow[];
    }
    // With no members declared, this type accepts any value except null and undefined under strict
    // null checks, and reading a column from it is a compile error. The other empty row types are
    // interchangeable with it, so the compiler will not notice rows of one table being passed as
    // rows of another.
    interface DailySignRow {
    }
    interface HolidaySign {
      Ary: HolidaySignRow[];
    }
    interface HolidaySignRow {
    }
    interface HolidayTaskAct {
      Ary: HolidayTaskActRow[];
    }
    interface HolidayTaskActRow {
    }
    interface HolidayTaskSkin {
      Ary: HolidayTaskSkinRow[];
    }
    interface HolidayTaskSkinRow {
    }
    interface NewServerTaskAct {
      Ary: NewServerTaskActRow[];
    }
    interface NewServerTaskActRow {
    }
    interface NoviceSign {
      Ary: NoviceSignRow[];
    }
    interface NoviceSignRow {
      /**
       * The one column declared among the row types of this block. In signinText it is the bare
       * name Day with no suffix, which goes with the type number.
       */
      Day: number;
    }
    interface SignActCoin {
      Ary: SignActCoinRow[];
    }
    interface SignActCoinRow {
    }
    interface SignActHero {
      Ary: SignActHeroRow[];
    }
    interface SignActHeroRow {
    }
  }
  // Maps a message name to the type of its class, not of a message: Members.DailySign is
  // MessageClass<pb.DailySign>, whereas pb.DailySign is one decoded value. Declarations of this
  // interface merge, so a name that is declared twice must have the identical type both times or
  // compilation fails.
  interface Members {
    /**
     * The pb prefix is needed because Members stands beside the namespace, not inside it.
     */
    readonly GetDailySignInfoReq: MessageClass<pb.GetDailySignInfoReq>;
    readonly GetDailySignInfoRsp: MessageClass<pb.GetDailySignInfoRsp>;
    readonly GetDailySignRewardReq: MessageClass<pb.GetDailySignRewardReq>;
    readonly GetDailySignRewardRsp: MessageClass<pb.GetDailySignRewardRsp>;
    readonly GetHolidaySignInfoReq: MessageClass<pb.GetHolidaySignInfoReq>;
    readonly GetHolidaySignInfoRsp: MessageClass<pb.GetHolidaySignInfoRsp>;
    readonly GetHolidaySignRewardReq: MessageClass<pb.GetHolidaySignRewardReq>;
    readonly GetHolidaySignRewardRsp: MessageClass<pb.GetHolidaySignRewardRsp>;
    readonly GetHolidayTaskActInfoReq: MessageClass<pb.GetHolidayTaskActInfoReq>;
    readonly GetHolidayTaskActInfoRsp: MessageClass<pb.GetHolidayTaskActInfoRsp>;
    readonly GetInviteActInfoReq: MessageClass<pb.GetInviteActInfoReq>;
    readonly GetInviteActInfoRsp: MessageClass<pb.GetInviteActInfoRsp>;
    readonly GetNewServerTaskActInfoReq: MessageClass<pb.GetNewServerTaskActInfoReq>;
    readonly GetNewServerTaskActInfoRsp: MessageClass<pb.GetNewServerTaskActInfoRsp>;
    readonly GetNoviceSignInfoReq: MessageClass<pb.GetNoviceSignInfoReq>;
    readonly GetNoviceSignInfoRsp: MessageClass<pb.GetNoviceSignInfoRsp>;
    readonly GetNoviceSignRewardReq: MessageClass<pb.GetNoviceSignRewardReq>;
    readonly GetNoviceSignRewardRsp: MessageClass<pb.GetNoviceSignRewardRsp>;
    readonly GetSignRewardActInfoReq: MessageClass<pb.GetSignRewardActInfoReq>;
    readonly GetSignRewardActInfoRsp: MessageClass<pb.GetSignRewardActInfoRsp>;
    readonly HolidayTaskActRewardReq: MessageClass<pb.HolidayTaskActRewardReq>;
    readonly HolidayTaskActRewardRsp: MessageClass<pb.HolidayTaskActRewardRsp>;
    readonly HolidayTaskActStageRewardReq: MessageClass<pb.HolidayTaskActStageRewardReq>;
    readonly HolidayTaskActStageRewardRsp: MessageClass<pb.HolidayTaskActStageRewardRsp>;
    readonly InviteActRewardReq: MessageClass<pb.InviteActRewardReq>;
    readonly InviteActRewardRsp: MessageClass<pb.InviteActRewardRsp>;
    readonly NewServerTaskActRewardReq: MessageClass<pb.NewServerTaskActRewardReq>;
    readonly NewServerTaskActRewardRsp: MessageClass<pb.NewServerTaskActRewardRsp>;
    readonly NewServerTaskActStageRewardReq: MessageClass<pb.NewServerTaskActStageRewardReq>;
    readonly NewServerTaskActStageRewardRsp: MessageClass<pb.NewServerTaskActStageRewardRsp>;
    readonly SignRewardActRewardReq: MessageClass<pb.SignRewardActRewardReq>;
    readonly SignRewardActRewardRsp: MessageClass<pb.SignRewardActRewardRsp>;
    readonly DailySign: MessageClass<pb.DailySign>;
    readonly DailySignRow: MessageClass<pb.DailySignRow>;
    readonly HolidaySign: MessageClass<pb.HolidaySign>;
    readonly HolidaySignRow: MessageClass<pb.HolidaySignRow>;
    readonly HolidayTaskAct: MessageClass<pb.HolidayTaskAct>;
    readonly HolidayTaskActRow: MessageClass<pb.HolidayTaskActRow>;
    readonly HolidayTaskSkin: MessageClass<pb.HolidayTaskSkin>;
    readonly HolidayTaskSkinRow: MessageClass<pb.HolidayTaskSkinRow>;
    readonly NewServerTaskAct: MessageClass<pb.NewServerTaskAct>;
    readonly NewServerTaskActRow: MessageClass<pb.NewServerTaskActRow>;
    readonly NoviceSign: MessageClass<pb.NoviceSign>;
    readonly NoviceSignRow: MessageClass<pb.NoviceSignRow>;
    readonly SignActCoin: MessageClass<pb.SignActCoin>;
    readonly SignActCoinRow: MessageClass<pb.SignActCoinRow>;
    readonly SignActHero: MessageClass<pb.SignActHero>;
    readonly SignActHeroRow: MessageClass<pb.SignActHeroRow>;
  }
  // The types are number literals, so a wrong constant is caught when it is compared with or
  // assigned to a known one. Merging rejects the same key with two different numbers, but two
  // different keys that share a number pass unnoticed.
  interface Commands {
    readonly GAME_CMD_GET_DAILY_SIGN_INFO_REQ: 6000;
    /**
     * A reply is numbered one above its request, here 6000 + 1 = 6001. The same step holds for
     * every pair down to 6030 and 6031.
     */
    readonly GAME_CMD_GET_DAILY_SIGN_INFO_RSP: 6001;
    readonly GAME_CMD_GET_DAILY_SIGN_REWARD_REQ: 6002;
    readonly GAME_CMD_GET_DAILY_SIGN_REWARD_RSP: 6003;
    readonly GAME_CMD_GET_HOLIDAY_SIGN_INFO_REQ: 6004;
    readonly GAME_CMD_GET_HOLIDAY_SIGN_INFO_RSP: 6005;
    readonly GAME_CMD_GET_HOLIDAY_SIGN_REWARD_REQ: 6006;
    readonly GAME_CMD_GET_HOLIDAY_SIGN_REWARD_RSP: 6007;
    readonly GAME_CMD_GET_HOLIDAY_TASK_ACT_INFO_REQ: 6008;
    readonly GAME_CMD_GET_HOLIDAY_TASK_ACT_INFO_RSP: 6009;
    readonly GAME_CMD_GET_INVITE_ACT_INFO_REQ: 6010;
    readonly GAME_CMD_GET_INVITE_ACT_INFO_RSP: 6011;
    readonly GAME_CMD_GET_NEW_SERVER_TASK_ACT_INFO_REQ: 6012;
    readonly GAME_CMD_GET_NEW_SERVER_TASK_ACT_INFO_RSP: 6013;
    readonly GAME_CMD_GET_NOVICE_SIGN_INFO_REQ: 6014;
    readonly GAME_CMD_GET_NOVICE_SIGN_INFO_RSP: 6015;
    readonly GAME_CMD_GET_NOVICE_SIGN_REWARD_REQ: 6016;
    readonly GAME_CMD_GET_NOVICE_SIGN_REWARD_RSP: 6017;
    readonly GAME_CMD_GET_SIGN_REWARD_ACT_INFO_REQ: 6018;
    readonly GAME_CMD_GET_SIGN_REWARD_ACT_INFO_RSP: 6019;
    readonly GAME_CMD_HOLIDAY_TASK_ACT_REWARD_REQ: 6020;
    readonly GAME_CMD_HOLIDAY_TASK_ACT_REWARD_RSP: 6021;
    readonly GAME_CMD_HOLIDAY_TASK_ACT_STAGE_REWARD_REQ: 6022;
    readonly GAME_CMD_HOLIDAY_TASK_ACT_STAGE_REWARD_RSP: 6023;
    readonly GAME_CMD_INVITE_ACT_REWARD_REQ: 6024;
    readonly GAME_CMD_INVITE_ACT_REWARD_RSP: 6025;
    readonly GAME_CMD_NEW_SERVER_TASK_ACT_REWARD_REQ: 6026;
    readonly GAME_CMD_NEW_SERVER_TASK_ACT_REWARD_RSP: 6027;
    readonly GAME_CMD_NEW_SERVER_TASK_ACT_STAGE_REWARD_REQ: 6028;
    readonly GAME_CMD_NEW_SERVER_TASK_ACT_STAGE_REWARD_RSP: 6029;
    readonly GAME_CMD_SIGN_REWARD_ACT_REWARD_REQ: 6030;
    readonly GAME_CMD_SIGN_REWARD_ACT_REWARD_RSP: 6031;
  }
}

/**
 * Holds one message per line: the name, an optional =number, a space, then the fields separated by
 * commas. Name:Type is a single nested message and Name*Type a list, so DailySign Ary*DailySignRow
 * corresponds to Ary: DailySignRow[]. A message without fields keeps the space after its name, and
 * the string starts with a line break, so splitting it into lines yields an empty first entry.
 * Replies have no number here: 6001 appears in Commands but not in the text.
 */
export const signinText = `
GetDailySignInfoReq=6000 
GetDailySignInfoRsp Head:RspHead
GetDailySignRewardReq=6002 
GetDailySignRewardRsp Head:RspHead
GetHolidaySignInfoReq=6004 
GetHolidaySignInfoRsp Head:RspHead
GetHolidaySignRewardReq=6006 
GetHolidaySignRewardRsp Head:RspHead
GetHolidayTaskActInfoReq=6008 
GetHolidayTaskActInfoRsp Head:RspHead
GetInviteActInfoReq=6010 
GetInviteActInfoRsp Head:RspHead
GetNewServerTaskActInfoReq=6012 
GetNewServerTaskActInfoRsp Head:RspHead
GetNoviceSignInfoReq=6014 
GetNoviceSignInfoRsp Head:RspHead
GetNoviceSignRewardReq=6016 
GetNoviceSignRewardRsp Head:RspHead
GetSignRewardActInfoReq=6018 
GetSignRewardActInfoRsp Head:RspHead
HolidayTaskActRewardReq=6020 
HolidayTaskActRewardRsp Head:RspHead
HolidayTaskActStageRewardReq=6022 
HolidayTaskActStageRewardRsp Head:RspHead
InviteActRewardReq=6024 
InviteActRewardRsp Head:RspHead
NewServerTaskActRewardReq=6026 
NewServerTaskActRewardRsp Head:RspHead
NewServerTaskActStageRewardReq=6028 
NewServerTaskActStageRewardRsp Head:RspHead
SignRewardActRewardReq=6030 
SignRewardActRewardRsp Head:RspHead
DailySign Ary*DailySignRow
DailySignRow 
HolidaySign Ary*HolidaySignRow
HolidaySignRow 
HolidayTaskAct Ary*HolidayTaskActRow
HolidayTaskActRow 
HolidayTaskSkin Ary*HolidayTaskSkinRow
HolidayTaskSkinRow 
NewServerTaskAct Ary*NewServerTaskActRow
NewServerTaskActRow 
NoviceSign Ary*NoviceSignRow
NoviceSignRow Day
SignActCoin Ary*SignActCoinRow
SignActCoinRow 
SignActHero Ary*SignActHeroRow
SignActHeroRow `;
