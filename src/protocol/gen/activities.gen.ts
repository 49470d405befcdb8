// Made by scripts/protocol/generate.ts from schema/activities.proto and schema/tables/activities.proto.
import type { MessageClass, Request } from '../message';

/**
 * Merges into the module '../pb' for the type checker only. The import above is type-only too, so
 * at run time this module holds nothing but activitiesText. Interfaces of an ambient namespace are
 * exported without the keyword. Names that have no declaration here, such as RspHead, Reward and
 * ACTIVITY_TYPE, resolve through the merged namespace. Two interfaces of the same name don't clash
 * but join into one, so a message name must stay unique across the modules that extend pb.
 */
declare module '../pb' {
  namespace pb {
    // The type argument ties the request to its response. The request has no fields in
    // activitiesText, so its encoded body is empty.
    interface GetActivityInfoListReq extends Request<GetActivityInfoListRsp> {
    }
    interface GetActivityInfoListRsp {
      /**
       * Inner messages are typed with null and lists are not, since a list that holds nothing is
       * an empty array. Code that reads a response has to check Head first, but can loop over
       * ActivityInfos directly.
       */
      Head: RspHead | null;
      ActivityInfos: ActivityInfo[];
    }
    interface ClaimActivityOfficialGuideRewardReq extends Request<ClaimActivityOfficialGuideRewardRsp> {
    }
    interface ClaimActivityOfficialGuideRewardRsp {
      Head: RspHead | null;
      Reward: Reward[];
    }
    interface GetAccumulatedRechargeActivityInfosReq extends Request<GetAccumulatedRechargeActivityInfosRsp> {
    }
    interface GetAccumulatedRechargeActivityInfosRsp {
      Head: RspHead | null;
    }
    interface GetAccumulatedRechargeActivityRewardReq extends Request<GetAccumulatedRechargeActivityRewardRsp> {
    }
    interface GetAccumulatedRechargeActivityRewardRsp {
      Head: RspHead | null;
    }
    interface GetActRushRankInfoReq extends Request<GetActRushRankInfoRsp> {
    }
    interface GetActRushRankInfoRsp {
      Head: RspHead | null;
    }
    interface GetActivityOfficialGuideInfoReq extends Request<GetActivityOfficialGuideInfoRsp> {
    }
    interface GetActivityOfficialGuideInfoRsp {
      Head: RspHead | null;
      RewardStatus: AVAILABLE_TYPE;
      Loots: Loot[];
    }
    interface GetRankInfoReq extends Request<GetRankInfoRsp> {
    }
    interface GetRankInfoRsp {
      Head: RspHead | null;
    }
    interface GetTotalAccumulatedRechargeActivityStatusInfosReq extends Request<GetTotalAccumulatedRechargeActivityStatusInfosRsp> {
    }
    interface GetTotalAccumulatedRechargeActivityStatusInfosRsp {
      Head: RspHead | null;
    }
    interface GetUniversalActTaskInfoReq extends Request<GetUniversalActTaskInfoRsp> {
    }
    interface GetUniversalActTaskInfoRsp {
      Head: RspHead | null;
    }
    // The order of the fields matters for speed when writeMessage has no generated writer. If
    // ActivityType, TriggerEvent and Params are set in this order, one pass is enough. If Params
    // is set first, its index is 2, and isAnySet finds the two skipped fields set, so the message
    // goes to writeInOrder before the list is written. The bytes come out in declared order either
    // way.
    interface TriggerActivityReq extends Request<TriggerActivityRsp> {
      ActivityType: ACTIVITY_TYPE;
      TriggerEvent: ACT_MANUAL_TRIGGER_EVENT;
      /**
       * An empty list is skipped by the encoder, so the receiver can't tell it from a list that
       * was never set.
       */
      Params: number[];
    }
    interface TriggerActivityRsp {
      Head: RspHead | null;
      ActivityInfos: ActivityInfo[];
    }
    interface UniversalTaskRewardReq extends Request<UniversalTaskRewardRsp> {
    }
    interface UniversalTaskRewardRsp {
      Head: RspHead | null;
    }
    // Extends no Request and has no Head, since it answers nothing. It carries the same list as
    // GetActivityInfoListRsp and TriggerActivityRsp, so a change to ActivityInfo affects all
    // three.
    interface BroadcastActivityInfo {
      ActivityInfos: ActivityInfo[];
    }
    interface ActivityInfo {
      ScheduleID: number;
      /**
       * The four times are int64 on the wire (`:5` in activitiesText) but plain numbers here, so
       * they are exact only up to 2^53 - 1. An identifier that may exceed this needs type 17 or
       * 18, which keeps it as a decimal string.
       */
      StartTime: number;
      EndTime: number;
      ResID: number;
      ActivityType: ACTIVITY_TYPE;
      ActivityID: number;
      PreviewTime: number;
      CloseTime: number;
      UserTag: number;
    }
    // The tables share one shape: a message whose only field, Ary, lists the rows. Here the data
    // lies two levels deeper, as Ary[i].ScheduleInfo.ScheduleID, and ScheduleInfo can be null in
    // any row.
    interface ActivityCyclicitySchedule {
      Ary: ActivityCyclicityScheduleRow[];
    }
    interface ActivityCyclicityScheduleRow {
      ScheduleInfo: ActivityScheduleInfo | null;
    }
    interface ActivityScheduleInfo {
      ScheduleID: number;
    }
    interface ActivityInfoConfig {
      Ary: ActivityInfoConfigRow[];
    }
    interface ActivityInfoConfigRow {
      ActivityType: ACTIVITY_TYPE;
      ActivityEnter: ACT_ENTER_TYPE;
      PosIndex: number;
      /**
       * Both versions are strings, so `<` would compare them character by character and put '1.10'
       * before '1.9'. They have to be split into numbers before they are compared.
       */
      MinVersion: string;
      MaxVersion: string;
      /**
       * The field has the same name as its type. In activitiesText the part before the colon is
       * the field and the part after it the message.
       */
      ActivityConditionInfo: ActivityConditionInfo | null;
    }
    interface ActivityConditionInfo {
      TeamLevel: number;
      MainTaskID: number;
      LogicType: number;
    }
    interface AutoPopup {
      Ary: AutoPopupRow[];
    }
    // A row without fields. TypeScript accepts any value but null and undefined for an empty
    // interface, so the compiler won't notice when rows of another table are passed here.
    interface AutoPopupRow {
    }
    interface AutoPopupGroup {
      Ary: AutoPopupGroupRow[];
    }
    interface AutoPopupGroupRow {
    }
    interface HavocTempleActivityRankReward {
      Ary: HavocTempleActivityRankRewardRow[];
    }
    interface HavocTempleActivityRankRewardRow {
    }
    interface RushRankArenaReward {
      Ary: RushRankArenaRewardRow[];
    }
    interface RushRankArenaRewardRow {
    }
    interface RushRankBossFirstKillReward {
      Ary: RushRankBossFirstKillRewardRow[];
    }
    interface RushRankBossFirstKillRewardRow {
    }
    interface RushRankTrialTowerReward {
      Ary: RushRankTrialTowerRewardRow[];
    }
    interface RushRankTrialTowerRewardRow {
    }
    interface UniversalRankReward {
      Ary: UniversalRankRewardRow[];
    }
    interface UniversalRankRewardRow {
    }
  }
  // The value side of the interfaces above: `pb.ActivityInfo` as a type is the shape of a message,
  // while the member of that name is its class. Each key has to match both the interface and the
  // name that starts a line of activitiesText.
  interface Members {
    readonly GetActivityInfoListReq: MessageClass<pb.GetActivityInfoListReq>;
    readonly GetActivityInfoListRsp: MessageClass<pb.GetActivityInfoListRsp>;
    readonly ClaimActivityOfficialGuideRewardReq: MessageClass<pb.ClaimActivityOfficialGuideRewardReq>;
    readonly ClaimActivityOfficialGuideRewardRsp: MessageClass<pb.ClaimActivityOfficialGuideRewardRsp>;
    readonly GetAccumulatedRechargeActivityInfosReq: MessageClass<pb.GetAccumulatedRechargeActivityInfosReq>;
    readonly GetAccumulatedRechargeActivityInfosRsp: MessageClass<pb.GetAccumulatedRechargeActivityInfosRsp>;
    readonly GetAccumulatedRechargeActivityRewardReq: MessageClass<pb.GetAccumulatedRechargeActivityRewardReq>;
    readonly GetAccumulatedRechargeActivityRewardRsp: MessageClass<pb.GetAccumulatedRechargeActivityRewardRsp>;
    readonly GetActRushRankInfoReq: MessageClass<pb.GetActRushRankInfoReq>;
    readonly GetActRushRankInfoRsp: MessageClass<pb.GetActRushRankInfoRsp>;
    readonly GetActivityOfficialGuideInfoReq: MessageClass<pb.GetActivityOfficialGuideInfoReq>;
    readonly GetActivityOfficialGuideInfoRsp: MessageClass<pb.GetActivityOfficialGuideInfoRsp>;
    readonly GetRankInfoReq: MessageClass<pb.GetRankInfoReq>;
    readonly GetRankInfoRsp: MessageClass<pb.GetRankInfoRsp>;
    readonly GetTotalAccumulatedRechargeActivityStatusInfosReq: MessageClass<pb.GetTotalAccumulatedRechargeActivityStatusInfosReq>;
    readonly GetTotalAccumulatedRechargeActivityStatusInfosRsp: MessageClass<pb.GetTotalAccumulatedRechargeActivityStatusInfosRsp>;
    readonly GetUniversalActTaskInfoReq: MessageClass<pb.GetUniversalActTaskInfoReq>;
    readonly GetUniversalActTaskInfoRsp: MessageClass<pb.GetUniversalActTaskInfoRsp>;
    readonly TriggerActivityReq: MessageClass<pb.TriggerActivityReq>;
    readonly TriggerActivityRsp: MessageClass<pb.TriggerActivityRsp>;
    readonly UniversalTaskRewardReq: MessageClass<pb.UniversalTaskRewardReq>;
    readonly UniversalTaskRewardRsp: MessageClass<pb.UniversalTaskRewardRsp>;
    readonly BroadcastActivityInfo: MessageClass<pb.BroadcastActivityInfo>;
    readonly ActivityInfo: MessageClass<pb.ActivityInfo>;
    readonly ActivityCyclicitySchedule: MessageClass<pb.ActivityCyclicitySchedule>;
    readonly ActivityCyclicityScheduleRow: MessageClass<pb.ActivityCyclicityScheduleRow>;
    readonly ActivityScheduleInfo: MessageClass<pb.ActivityScheduleInfo>;
    readonly ActivityInfoConfig: MessageClass<pb.ActivityInfoConfig>;
    readonly ActivityInfoConfigRow: MessageClass<pb.ActivityInfoConfigRow>;
    readonly ActivityConditionInfo: MessageClass<pb.ActivityConditionInfo>;
    readonly AutoPopup: MessageClass<pb.AutoPopup>;
    readonly AutoPopupRow: MessageClass<pb.AutoPopupRow>;
    readonly AutoPopupGroup: MessageClass<pb.AutoPopupGroup>;
    readonly AutoPopupGroupRow: MessageClass<pb.AutoPopupGroupRow>;
    readonly HavocTempleActivityRankReward: MessageClass<pb.HavocTempleActivityRankReward>;
    readonly HavocTempleActivityRankRewardRow: MessageClass<pb.HavocTempleActivityRankRewardRow>;
    readonly RushRankArenaReward: MessageClass<pb.RushRankArenaReward>;
    readonly RushRankArenaRewardRow: MessageClass<pb.RushRankArenaRewardRow>;
    readonly RushRankBossFirstKillReward: MessageClass<pb.RushRankBossFirstKillReward>;
    readonly RushRankBossFirstKillRewardRow: MessageClass<pb.RushRankBossFirstKillRewardRow>;
    readonly RushRankTrialTowerReward: MessageClass<pb.RushRankTrialTowerReward>;
    readonly RushRankTrialTowerRewardRow: MessageClass<pb.RushRankTrialTowerRewardRow>;
    readonly UniversalRankReward: MessageClass<pb.UniversalRankReward>;
    readonly UniversalRankRewardRow: MessageClass<pb.UniversalRankRewardRow>;
  }
  // The numbers are literal types, which lets the compiler tell one command from another, but they
  // create no values. A response's number is its request's plus one: TriggerActivityReq is 4218
  // and TriggerActivityRsp 4219. The text below repeats only the numbers of requests and of the
  // broadcast, so those must agree in both places.
  interface Commands {
    readonly GAME_CMD_GET_ACTIVITY_INFO_LIST_REQ: 4200;
    readonly GAME_CMD_GET_ACTIVITY_INFO_LIST_RSP: 4201;
    readonly GAME_CMD_CLAIM_ACTIVITY_OFFICIAL_GUIDE_REWARD_REQ: 4202;
    readonly GAME_CMD_CLAIM_ACTIVITY_OFFICIAL_GUIDE_REWARD_RSP: 4203;
    readonly GAME_CMD_GET_ACCUMULATED_RECHARGE_ACTIVITY_INFOS_REQ: 4204;
    readonly GAME_CMD_GET_ACCUMULATED_RECHARGE_ACTIVITY_INFOS_RSP: 4205;
    readonly GAME_CMD_GET_ACCUMULATED_RECHARGE_ACTIVITY_REWARD_REQ: 4206;
    readonly GAME_CMD_GET_ACCUMULATED_RECHARGE_ACTIVITY_REWARD_RSP: 4207;
    readonly GAME_CMD_GET_ACT_RUSH_RANK_INFO_REQ: 4208;
    readonly GAME_CMD_GET_ACT_RUSH_RANK_INFO_RSP: 4209;
    readonly GAME_CMD_GET_ACTIVITY_OFFICIAL_GUIDE_INFO_REQ: 4210;
    readonly GAME_CMD_GET_ACTIVITY_OFFICIAL_GUIDE_INFO_RSP: 4211;
    readonly GAME_CMD_GET_RANK_INFO_REQ: 4212;
    readonly GAME_CMD_GET_RANK_INFO_RSP: 4213;
    readonly GAME_CMD_GET_TOTAL_ACCUMULATED_RECHARGE_ACTIVITY_STATUS_INFOS_REQ: 4214;
    readonly GAME_CMD_GET_TOTAL_ACCUMULATED_RECHARGE_ACTIVITY_STATUS_INFOS_RSP: 4215;
    readonly GAME_CMD_GET_UNIVERSAL_ACT_TASK_INFO_REQ: 4216;
    readonly GAME_CMD_GET_UNIVERSAL_ACT_TASK_INFO_RSP: 4217;
    readonly GAME_CMD_TRIGGER_ACTIVITY_REQ: 4218;
    readonly GAME_CMD_TRIGGER_ACTIVITY_RSP: 4219;
    readonly GAME_CMD_UNIVERSAL_TASK_REWARD_REQ: 4220;
    readonly GAME_CMD_UNIVERSAL_TASK_REWARD_RSP: 4221;
    readonly BROADCAST_CMD_ACTIVITY_INFO: 50007;
  }
}

/**
 * One message per line: its name, `=` and the command number if the line has one, a space, then
 * the fields in the order of the interface. `:` gives a field's type and `*` makes it a list; what
 * follows is a message name or an index into SCALARS, so `MinVersion:4` is a string and `Params*1`
 * a list of int32. A bare name is a number or an enum. The string starts with a line break, and
 * lines without fields end in a space, which an editor that trims lines would remove.
 */
export const activitiesText = `
GetActivityInfoListReq=4200 
GetActivityInfoListRsp Head:RspHead,ActivityInfos*ActivityInfo
ClaimActivityOfficialGuideRewardReq=4202 
ClaimActivityOfficialGuideRewardRsp Head:RspHead,Reward*Reward
GetAccumulatedRechargeActivityInfosReq=4204 
GetAccumulatedRechargeActivityInfosRsp Head:RspHead
GetAccumulatedRechargeActivityRewardReq=4206 
GetAccumulatedRechargeActivityRewardRsp Head:RspHead
GetActRushRankInfoReq=4208 
GetActRushRankInfoRsp Head:RspHead
GetActivityOfficialGuideInfoReq=4210 
GetActivityOfficialGuideInfoRsp Head:RspHead,RewardStatus,Loots*Loot
GetRankInfoReq=4212 
GetRankInfoRsp Head:RspHead
GetTotalAccumulatedRechargeActivityStatusInfosReq=4214 
GetTotalAccumulatedRechargeActivityStatusInfosRsp Head:RspHead
GetUniversalActTaskInfoReq=4216 
GetUniversalActTaskInfoRsp Head:RspHead
TriggerActivityReq=4218 ActivityType,TriggerEvent,Params*1
TriggerActivityRsp Head:RspHead,ActivityInfos*ActivityInfo
UniversalTaskRewardReq=4220 
UniversalTaskRewardRsp Head:RspHead
BroadcastActivityInfo=50007 ActivityInfos*ActivityInfo
ActivityInfo ScheduleID,StartTime:5,EndTime:5,ResID,ActivityType,ActivityID,PreviewTime:5,CloseTime:5,UserTag
ActivityCyclicitySchedule Ary*ActivityCyclicityScheduleRow
ActivityCyclicityScheduleRow ScheduleInfo:ActivityScheduleInfo
ActivityScheduleInfo ScheduleID
ActivityInfoConfig Ary*ActivityInfoConfigRow
ActivityInfoConfigRow ActivityType,ActivityEnter,PosIndex,MinVersion:4,MaxVersion:4,ActivityConditionInfo:ActivityConditionInfo
ActivityConditionInfo TeamLevel,MainTaskID,LogicType
AutoPopup Ary*AutoPopupRow
AutoPopupRow 
AutoPopupGroup Ary*AutoPopupGroupRow
AutoPopupGroupRow 
HavocTempleActivityRankReward Ary*HavocTempleActivityRankRewardRow
HavocTempleActivityRankRewardRow 
RushRankArenaReward Ary*RushRankArenaRewardRow
RushRankArenaRewardRow 
RushRankBossFirstKillReward Ary*RushRankBossFirstKillRewardRow
RushRankBossFirstKillRewardRow 
RushRankTrialTowerReward Ary*RushRankTrialTowerRewardRow
RushRankTrialTowerRewardRow 
UniversalRankReward Ary*UniversalRankRewardRow
UniversalRankRewardRow `;
