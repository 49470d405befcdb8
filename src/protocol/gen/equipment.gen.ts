// Made by scripts/protocol/generate.ts from schema/equipment.proto and schema/tables/equipment.proto.
import type { MessageClass, Request } from '../message';

/**
 * Adds the equipment messages and tables to the pb module in three parts that must agree: the pb
 * namespace gives the shape of each message, Members a class under the same name, and Commands the
 * numeric ids. All of that is erased at compile time. The one runtime value is equipmentText,
 * which repeats the names, fields and request ids as plain text, so the compiler can't notice when
 * it drifts from the types. A schema change has to reach both halves, which a hand edit easily
 * misses.
 */
declare module '../pb' {
  namespace pb {
    interface DismantleEquipmentReq extends Request<DismantleEquipmentRsp> {
      /**
       * Plain number array, written PIDs*1 in equipmentText. The type allows an empty list and
       * repeated PIDs, so a caller that wants neither has to filter before building the request.
       */
      PIDs: number[];
    }
    // Head is nullable here and in the other responses, because a single nested message is typed
    // with null while arrays and scalars are not. Under strict null checks code has to test Head
    // before reading it, but can loop over Rewards directly.
    interface DismantleEquipmentRsp {
      Head: RspHead | null;
      Rewards: Reward[];
    }
    interface BatchIdentifyEquipmentReq extends Request<BatchIdentifyEquipmentRsp> {
      IsAll: boolean;
    }
    // The batch reply holds an array where IdentifyEquipmentRsp holds one nullable object, so a
    // shared handler has to drop a null and wrap the single result before treating both alike.
    interface BatchIdentifyEquipmentRsp {
      Head: RspHead | null;
      EquipmentPropInfos: EquipmentPropInfo[];
    }
    interface IdentifyEquipmentReq extends Request<IdentifyEquipmentRsp> {
      PID: number;
    }
    interface IdentifyEquipmentRsp {
      Head: RspHead | null;
      /**
       * Field and type share a name, which is legal because property names and type names don't
       * collide. In equipmentText this becomes EquipmentPropInfo:EquipmentPropInfo, with the field
       * on the left and the message type on the right.
       */
      EquipmentPropInfo: EquipmentPropInfo | null;
    }
    // Declares no fields of its own, so whatever it has comes from Request. Its text entry is the
    // name, the id 3206 and an empty field list. The same pattern holds for the requests below,
    // down to SetLuckyRefineGridSuccessRateReq.
    interface DoRefineReq extends Request<DoRefineRsp> {
    }
    interface DoRefineRsp {
      Head: RspHead | null;
    }
    interface EquipEnchantAffixListReq extends Request<EquipEnchantAffixListRsp> {
    }
    interface EquipEnchantAffixListRsp {
      Head: RspHead | null;
    }
    interface EquipEnchantReq extends Request<EquipEnchantRsp> {
    }
    interface EquipEnchantRsp {
      Head: RspHead | null;
    }
    interface EquipEnchantSubmitReq extends Request<EquipEnchantSubmitRsp> {
    }
    interface EquipEnchantSubmitRsp {
      Head: RspHead | null;
    }
    interface GetEnchantEquipInfoReq extends Request<GetEnchantEquipInfoRsp> {
    }
    interface GetEnchantEquipInfoRsp {
      Head: RspHead | null;
    }
    interface GetLuckyRefineGridRateInfoReq extends Request<GetLuckyRefineGridRateInfoRsp> {
    }
    interface GetLuckyRefineGridRateInfoRsp {
      Head: RspHead | null;
    }
    interface GetRefineGridInfoReq extends Request<GetRefineGridInfoRsp> {
    }
    interface GetRefineGridInfoRsp {
      Head: RspHead | null;
    }
    interface GetRefineInfoReq extends Request<GetRefineInfoRsp> {
    }
    interface GetRefineInfoRsp {
      Head: RspHead | null;
    }
    interface LockEquipmentReq extends Request<LockEquipmentRsp> {
    }
    interface LockEquipmentRsp {
      Head: RspHead | null;
    }
    interface PickUpEquipmentReq extends Request<PickUpEquipmentRsp> {
    }
    interface PickUpEquipmentRsp {
      Head: RspHead | null;
    }
    interface RefineOverloadSpeedUpReq extends Request<RefineOverloadSpeedUpRsp> {
    }
    interface RefineOverloadSpeedUpRsp {
      Head: RspHead | null;
    }
    interface SetLuckyRefineGridSuccessRateReq extends Request<SetLuckyRefineGridSuccessRateRsp> {
    }
    interface SetLuckyRefineGridSuccessRateRsp {
      Head: RspHead | null;
    }
    // Both identify responses return this record, and it nests the preview, refine and affix types
    // below. Only PreviewInfo and EquipentRefineBeforeInfo can be null; for the lists the type
    // offers an empty array, not null.
    interface EquipmentPropInfo {
      /**
       * PID and PropID are both plain numbers, so the compiler won't catch one passed for the
       * other. The dismantle and identify requests take PIDs, whereas EquipmentLanguageRow carries
       * a PropID.
       */
      PID: number;
      PropID: number;
      /**
       * Enum fields such as Position and PropQuality appear in equipmentText as bare names,
       * exactly like number fields, so the enum is known only on the type side.
       */
      Position: EQUIPMENT_POS;
      PropQuality: PROP_QUALITY;
      ResID: number;
      PropCategoryID: number;
      RequiredLevel: number;
      EquipmentLevel: number;
      EquipmentSetIDs: number[];
      Power: number;
      IsIdentify: boolean;
      IsLock: boolean;
      IsWear: boolean;
      Count: number;
      PreviewInfo: EquipmentPreviewInfo | null;
      BaseAttrInfos: AttrInfo[];
      AffixAttrInfos: AffixAttrInfo[];
      EnchantAffixList: AffixAttrInfo[];
      /**
       * A number on its own: the type doesn't tie it to EnchantAffixList.length, so don't derive
       * one from the other.
       */
      EnchantAffixCount: number;
      EquipentRefineBeforeInfo: EquipmentRefineBeforeInfo | null;
      AffixMaxCount: number;
      IsShowStableAffix: boolean;
    }
    interface EquipmentPreviewInfo {
      EquipmentLevelRange: RangeInfo | null;
      BaseEquipAttrInfos: AttrPreviewInfo[];
      AffixEquipAttrInfos: AttrPreviewInfo[];
    }
    // Repeats two lists of EquipmentPropInfo with the same names and types, so code that reads
    // just BaseAttrInfos and AffixAttrInfos can accept either object.
    interface EquipmentRefineBeforeInfo {
      BaseAttrInfos: AttrInfo[];
      AffixAttrInfos: AffixAttrInfo[];
    }
    interface AttrPreviewInfo {
      Index: number;
      AffixQuality: PROP_QUALITY;
      AttrConditionInfos: AttrConditionInfo[];
      AttrType: ATTR_TYPE;
      ValueRange: RangeInfo | null;
      GrowUpRange: RangeInfo | null;
    }
    // Wraps an AttrInfo to attach a quality to it. The inner AttrInfo can be null while
    // AffixQuality is still set, so test it for each element before reading an attribute.
    interface AffixAttrInfo {
      AttrInfo: AttrInfo | null;
      AffixQuality: PROP_QUALITY;
    }
    // Pairs a count with the attributes that go with it. EquipmentSetRow holds a list of these,
    // and nothing in the type fixes their order by CompleteCount, so sort or scan instead of
    // relying on position.
    interface EquipmentSetBonusInfo {
      CompleteCount: number;
      BonusAttrInfos: AttrInfo[];
    }
    // Table wrapper, a pattern the other tables here share: the message holds one array named Ary,
    // and the rows have a separate Row type. The array has no key, so finding a row takes a scan
    // or an index built by the caller, and the type doesn't rule out duplicates.
    interface EquipmentCategory {
      Ary: EquipmentCategoryRow[];
    }
    interface EquipmentCategoryRow {
    }
    interface EquipmentEnchant {
      Ary: EquipmentEnchantRow[];
    }
    interface EquipmentEnchantRow {
    }
    interface EquipmentEnchantFilter {
      Ary: EquipmentEnchantFilterRow[];
    }
    interface EquipmentEnchantFilterRow {
    }
    interface EquipmentLanguage {
      Ary: EquipmentLanguageRow[];
    }
    interface EquipmentLanguageRow {
      PropID: number;
      LanguageKey: string;
      /**
       * Written LanguageParams*4 in the text, against LanguageKey:4. The star marks a list, the
       * colon a single value, and 4 goes with string in both.
       */
      LanguageParams: string[];
    }
    interface EquipmentSet {
      Ary: EquipmentSetRow[];
    }
    interface EquipmentSetRow {
      EquipmentSetID: number;
      LanguageKey: string;
      EquipmentSetBonusInfos: EquipmentSetBonusInfo[];
    }
    interface LuckyRefineRate {
      Ary: LuckyRefineRateRow[];
    }
    interface LuckyRefineRateRow {
    }
    interface RefineConst {
      Ary: RefineConstRow[];
    }
    interface RefineConstRow {
    }
  }
  // Merges into the Members interface of the pb module. The property name and the type argument
  // must be the same message; a mismatched pair would still compile and hand callers the wrong
  // shape. The readonly modifier stops assignment at compile time only.
  interface Members {
    readonly DismantleEquipmentReq: MessageClass<pb.DismantleEquipmentReq>;
    readonly DismantleEquipmentRsp: MessageClass<pb.DismantleEquipmentRsp>;
    readonly BatchIdentifyEquipmentReq: MessageClass<pb.BatchIdentifyEquipmentReq>;
    readonly BatchIdentifyEquipmentRsp: MessageClass<pb.BatchIdentifyEquipmentRsp>;
    readonly IdentifyEquipmentReq: MessageClass<pb.IdentifyEquipmentReq>;
    readonly IdentifyEquipmentRsp: MessageClass<pb.IdentifyEquipmentRsp>;
    readonly DoRefineReq: MessageClass<pb.DoRefineReq>;
    readonly DoRefineRsp: MessageClass<pb.DoRefineRsp>;
    readonly EquipEnchantAffixListReq: MessageClass<pb.EquipEnchantAffixListReq>;
    readonly EquipEnchantAffixListRsp: MessageClass<pb.EquipEnchantAffixListRsp>;
    readonly EquipEnchantReq: MessageClass<pb.EquipEnchantReq>;
    readonly EquipEnchantRsp: MessageClass<pb.EquipEnchantRsp>;
    readonly EquipEnchantSubmitReq: MessageClass<pb.EquipEnchantSubmitReq>;
    readonly EquipEnchantSubmitRsp: MessageClass<pb.EquipEnchantSubmitRsp>;
    readonly GetEnchantEquipInfoReq: MessageClass<pb.GetEnchantEquipInfoReq>;
    readonly GetEnchantEquipInfoRsp: MessageClass<pb.GetEnchantEquipInfoRsp>;
    readonly GetLuckyRefineGridRateInfoReq: MessageClass<pb.GetLuckyRefineGridRateInfoReq>;
    readonly GetLuckyRefineGridRateInfoRsp: MessageClass<pb.GetLuckyRefineGridRateInfoRsp>;
    readonly GetRefineGridInfoReq: MessageClass<pb.GetRefineGridInfoReq>;
    readonly GetRefineGridInfoRsp: MessageClass<pb.GetRefineGridInfoRsp>;
    readonly GetRefineInfoReq: MessageClass<pb.GetRefineInfoReq>;
    readonly GetRefineInfoRsp: MessageClass<pb.GetRefineInfoRsp>;
    readonly LockEquipmentReq: MessageClass<pb.LockEquipmentReq>;
    readonly LockEquipmentRsp: MessageClass<pb.LockEquipmentRsp>;
    readonly PickUpEquipmentReq: MessageClass<pb.PickUpEquipmentReq>;
    readonly PickUpEquipmentRsp: MessageClass<pb.PickUpEquipmentRsp>;
    readonly RefineOverloadSpeedUpReq: MessageClass<pb.RefineOverloadSpeedUpReq>;
    readonly RefineOverloadSpeedUpRsp: MessageClass<pb.RefineOverloadSpeedUpRsp>;
    readonly SetLuckyRefineGridSuccessRateReq: MessageClass<pb.SetLuckyRefineGridSuccessRateReq>;
    readonly SetLuckyRefineGridSuccessRateRsp: MessageClass<pb.SetLuckyRefineGridSuccessRateRsp>;
    readonly EquipmentPropInfo: MessageClass<pb.EquipmentPropInfo>;
    readonly EquipmentPreviewInfo: MessageClass<pb.EquipmentPreviewInfo>;
    readonly EquipmentRefineBeforeInfo: MessageClass<pb.EquipmentRefineBeforeInfo>;
    readonly AttrPreviewInfo: MessageClass<pb.AttrPreviewInfo>;
    readonly AffixAttrInfo: MessageClass<pb.AffixAttrInfo>;
    readonly EquipmentSetBonusInfo: MessageClass<pb.EquipmentSetBonusInfo>;
    readonly EquipmentCategory: MessageClass<pb.EquipmentCategory>;
    readonly EquipmentCategoryRow: MessageClass<pb.EquipmentCategoryRow>;
    readonly EquipmentEnchant: MessageClass<pb.EquipmentEnchant>;
    readonly EquipmentEnchantRow: MessageClass<pb.EquipmentEnchantRow>;
    readonly EquipmentEnchantFilter: MessageClass<pb.EquipmentEnchantFilter>;
    readonly EquipmentEnchantFilterRow: MessageClass<pb.EquipmentEnchantFilterRow>;
    readonly EquipmentLanguage: MessageClass<pb.EquipmentLanguage>;
    readonly EquipmentLanguageRow: MessageClass<pb.EquipmentLanguageRow>;
    readonly EquipmentSet: MessageClass<pb.EquipmentSet>;
    readonly EquipmentSetRow: MessageClass<pb.EquipmentSetRow>;
    readonly LuckyRefineRate: MessageClass<pb.LuckyRefineRate>;
    readonly LuckyRefineRateRow: MessageClass<pb.LuckyRefineRateRow>;
    readonly RefineConst: MessageClass<pb.RefineConst>;
    readonly RefineConstRow: MessageClass<pb.RefineConstRow>;
  }
  // Each id is its own literal type, so comparing against one can narrow a variable in a switch.
  // Requests are even and each response is its request plus one: DoRefine is 3206 and 3207. The
  // block runs from 3200 to 3229 without gaps, which is 30 ids for 15 pairs.
  interface Commands {
    readonly GAME_CMD_DISMANTLE_EQUIPMENT_REQ: 3200;
    readonly GAME_CMD_DISMANTLE_EQUIPMENT_RSP: 3201;
    readonly GAME_CMD_BATCH_IDENTIFY_EQUIPMENT_REQ: 3202;
    readonly GAME_CMD_BATCH_IDENTIFY_EQUIPMENT_RSP: 3203;
    readonly GAME_CMD_IDENTIFY_EQUIPMENT_REQ: 3204;
    readonly GAME_CMD_IDENTIFY_EQUIPMENT_RSP: 3205;
    readonly GAME_CMD_DO_REFINE_REQ: 3206;
    readonly GAME_CMD_DO_REFINE_RSP: 3207;
    readonly GAME_CMD_EQUIP_ENCHANT_AFFIX_LIST_REQ: 3208;
    readonly GAME_CMD_EQUIP_ENCHANT_AFFIX_LIST_RSP: 3209;
    readonly GAME_CMD_EQUIP_ENCHANT_REQ: 3210;
    readonly GAME_CMD_EQUIP_ENCHANT_RSP: 3211;
    readonly GAME_CMD_EQUIP_ENCHANT_SUBMIT_REQ: 3212;
    readonly GAME_CMD_EQUIP_ENCHANT_SUBMIT_RSP: 3213;
    readonly GAME_CMD_GET_ENCHANT_EQUIP_INFO_REQ: 3214;
    readonly GAME_CMD_GET_ENCHANT_EQUIP_INFO_RSP: 3215;
    readonly GAME_CMD_GET_LUCKY_REFINE_GRID_RATE_INFO_REQ: 3216;
    readonly GAME_CMD_GET_LUCKY_REFINE_GRID_RATE_INFO_RSP: 3217;
    readonly GAME_CMD_GET_REFINE_GRID_INFO_REQ: 3218;
    readonly GAME_CMD_GET_REFINE_GRID_INFO_RSP: 3219;
    readonly GAME_CMD_GET_REFINE_INFO_REQ: 3220;
    readonly GAME_CMD_GET_REFINE_INFO_RSP: 3221;
    readonly GAME_CMD_LOCK_EQUIPMENT_REQ: 3222;
    readonly GAME_CMD_LOCK_EQUIPMENT_RSP: 3223;
    readonly GAME_CMD_PICK_UP_EQUIPMENT_REQ: 3224;
    readonly GAME_CMD_PICK_UP_EQUIPMENT_RSP: 3225;
    readonly GAME_CMD_REFINE_OVERLOAD_SPEED_UP_REQ: 3226;
    readonly GAME_CMD_REFINE_OVERLOAD_SPEED_UP_RSP: 3227;
    readonly GAME_CMD_SET_LUCKY_REFINE_GRID_SUCCESS_RATE_REQ: 3228;
    readonly GAME_CMD_SET_LUCKY_REFINE_GRID_SUCCESS_RATE_RSP: 3229;
  }
}

/**
 * One message per line: the name, an equals sign and id for requests, a space, then
 * comma-separated fields. A colon gives a field's type and a star marks a list, each followed by a
 * message name or a code; a bare name is a number or enum. So IsAll:3 matches the boolean above
 * and PIDs*1 matches number[]. Responses carry no id. Messages without fields end in a space, so
 * trimming whitespace changes the string.
 */
export const equipmentText = `
DismantleEquipmentReq=3200 PIDs*1
DismantleEquipmentRsp Head:RspHead,Rewards*Reward
BatchIdentifyEquipmentReq=3202 IsAll:3
BatchIdentifyEquipmentRsp Head:RspHead,EquipmentPropInfos*EquipmentPropInfo
IdentifyEquipmentReq=3204 PID
IdentifyEquipmentRsp Head:RspHead,EquipmentPropInfo:EquipmentPropInfo
DoRefineReq=3206 
DoRefineRsp Head:RspHead
EquipEnchantAffixListReq=3208 
EquipEnchantAffixListRsp Head:RspHead
EquipEnchantReq=3210 
EquipEnchantRsp Head:RspHead
EquipEnchantSubmitReq=3212 
EquipEnchantSubmitRsp Head:RspHead
GetEnchantEquipInfoReq=3214 
GetEnchantEquipInfoRsp Head:RspHead
GetLuckyRefineGridRateInfoReq=3216 
GetLuckyRefineGridRateInfoRsp Head:RspHead
GetRefineGridInfoReq=3218 
GetRefineGridInfoRsp Head:RspHead
GetRefineInfoReq=3220 
GetRefineInfoRsp Head:RspHead
LockEquipmentReq=3222 
LockEquipmentRsp Head:RspHead
PickUpEquipmentReq=3224 
PickUpEquipmentRsp Head:RspHead
RefineOverloadSpeedUpReq=3226 
RefineOverloadSpeedUpRsp Head:RspHead
SetLuckyRefineGridSuccessRateReq=3228 
SetLuckyRefineGridSuccessRateRsp Head:RspHead
EquipmentPropInfo PID,PropID,Position,PropQuality,ResID,PropCategoryID,RequiredLevel,EquipmentLevel,EquipmentSetIDs*1,Power,IsIdentify:3,IsLock:3,IsWear:3,Count,PreviewInfo:EquipmentPreviewInfo,BaseAttrInfos*AttrInfo,AffixAttrInfos*AffixAttrInfo,EnchantAffixList*AffixAttrInfo,EnchantAffixCount,EquipentRefineBeforeInfo:EquipmentRefineBeforeInfo,AffixMaxCount,IsShowStableAffix:3
EquipmentPreviewInfo EquipmentLevelRange:RangeInfo,BaseEquipAttrInfos*AttrPreviewInfo,AffixEquipAttrInfos*AttrPreviewInfo
EquipmentRefineBeforeInfo BaseAttrInfos*AttrInfo,AffixAttrInfos*AffixAttrInfo
AttrPreviewInfo Index,AffixQuality,AttrConditionInfos*AttrConditionInfo,AttrType,ValueRange:RangeInfo,GrowUpRange:RangeInfo
AffixAttrInfo AttrInfo:AttrInfo,AffixQuality
EquipmentSetBonusInfo CompleteCount,BonusAttrInfos*AttrInfo
EquipmentCategory Ary*EquipmentCategoryRow
EquipmentCategoryRow 
EquipmentEnchant Ary*EquipmentEnchantRow
EquipmentEnchantRow 
EquipmentEnchantFilter Ary*EquipmentEnchantFilterRow
EquipmentEnchantFilterRow 
EquipmentLanguage Ary*EquipmentLanguageRow
EquipmentLanguageRow PropID,LanguageKey:4,LanguageParams*4
EquipmentSet Ary*EquipmentSetRow
EquipmentSetRow EquipmentSetID,LanguageKey:4,EquipmentSetBonusInfos*EquipmentSetBonusInfo
LuckyRefineRate Ary*LuckyRefineRateRow
LuckyRefineRateRow 
RefineConst Ary*RefineConstRow
RefineConstRow `;
