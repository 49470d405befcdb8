// Made by scripts/protocol/generate.ts from schema/items.proto and schema/tables/items.proto.
import type { MessageClass, Request } from '../message';

/**
 * Merges into the same pb namespace, Members and Commands as the heroes declarations, so both sets
 * of names share one space and a message name must be unique across them. Two pb interfaces with
 * the same name would not replace each other but combine their fields into one type. MAP_TYPE,
 * used by BuffInfo below, is the same enum type the hero line-up requests use.
 */
declare module '../pb' {
  namespace pb {
    interface GetPropInfoReq extends Request<GetPropInfoRsp> {
      /**
       * Enum fields get no kind in the text: PropCategory and PropType stand there bare, just like
       * plain numeric fields such as ChestPropID. The enum type exists in the TypeScript
       * declaration alone.
       */
      PropCategory: PROP_CATEGORY;
      PropType: PROP_TYPE;
    }
    // Items come back split over three lists by kind, so a caller that wants all of them has to
    // read all three. GetBagPagePropInfoRsp has exactly the same shape, and one handler can
    // therefore process both replies.
    interface GetPropInfoRsp {
      Head: RspHead | null;
      PropInfos: PropInfo[];
      EquipmentPropInfos: EquipmentPropInfo[];
      RunePropInfos: GoddessRunePropInfo[];
    }
    interface GetChestPreviewReq extends Request<GetChestPreviewRsp> {
      ChestPropID: number;
    }
    interface GetChestPreviewRsp {
      Head: RspHead | null;
      Loots: Loot[];
    }
    // Takes a list of Index and Num pairs where the other two open requests take a single Num.
    // Choosing two of entry 0 and one of entry 3 is written as [{Index: 0, Num: 2}, {Index: 3,
    // Num: 1}].
    interface OpenChoiceChestReq extends Request<OpenChoiceChestRsp> {
      ChestPropID: number;
      ChoiceItems: ChoiceChestItem[];
    }
    interface OpenChoiceChestRsp {
      Head: RspHead | null;
      Rewards: Reward[];
    }
    interface OpenRandomChestReq extends Request<OpenRandomChestRsp> {
      ChestPropID: number;
      Num: number;
    }
    interface OpenRandomChestRsp {
      Head: RspHead | null;
      Rewards: Reward[];
    }
    // Has the same fields as OpenRandomChestReq, and their replies match too, so the type checker
    // treats the two as interchangeable. What separates them is the command number, 2006 against
    // 2008.
    interface OpenSelectAllChestReq extends Request<OpenSelectAllChestRsp> {
      ChestPropID: number;
      Num: number;
    }
    interface OpenSelectAllChestRsp {
      Head: RspHead | null;
      Rewards: Reward[];
    }
    interface GetLootRewardPreviewReq extends Request<GetLootRewardPreviewRsp> {
      /**
       * The name Loots occurs at two depths: here it lists PreviewLoot groups, and each group has
       * its own Loots of type Loot. The first single loot is therefore Loots[0].Loots[0].
       */
      Loots: PreviewLoot[];
    }
    interface GetLootRewardPreviewRsp {
      Head: RspHead | null;
      /**
       * This is a list despite the singular name, written PreviewReward*PreviewReward in the text.
       * Each entry holds a further list, Rewards.
       */
      PreviewReward: PreviewReward[];
    }
    interface GetBuffInfoReq extends Request<GetBuffInfoRsp> {
    }
    interface GetBuffInfoRsp {
      Head: RspHead | null;
      MaxBuffCount: number;
      BuffInfos: BuffInfo[];
    }
    interface UseBuffPropReq extends Request<UseBuffPropRsp> {
      PropID: number;
      Index: number;
    }
    // Returns a BuffInfos list of the same type as GetBuffInfoRsp but without MaxBuffCount, so a
    // caller that needs that limit has to keep it from the earlier reply or ask again.
    interface UseBuffPropRsp {
      Head: RspHead | null;
      Rewards: Reward[];
      BuffInfos: BuffInfo[];
    }
    interface GetBuffPropInfoReq extends Request<GetBuffPropInfoRsp> {
      PropID: number;
    }
    // The configuration is a single message that may be null, whereas the limits are a list in
    // which each entry has its own level range. Check the two separately, since the type allows
    // limits to be present while BuffPropConfig is null.
    interface GetBuffPropInfoRsp {
      Head: RspHead | null;
      BuffPropConfig: BuffPropConfig | null;
      BuffPropLimitConfigAry: BuffPropLimitConfig[];
    }
    // Reads AvailableNum for one ActivityID. PackQuickExchangeReq then sends the same ActivityID
    // with a Num, and its reply reports the count under another name, RemainNum.
    interface GetPackQuickExchangeInfoReq extends Request<GetPackQuickExchangeInfoRsp> {
      ActivityID: number;
    }
    interface GetPackQuickExchangeInfoRsp {
      Head: RspHead | null;
      AvailableNum: number;
    }
    interface PackQuickExchangeReq extends Request<PackQuickExchangeRsp> {
      ActivityID: number;
      Num: number;
    }
    interface PackQuickExchangeRsp {
      Head: RspHead | null;
      RemainNum: number;
      Rewards: Reward[];
    }
    // Bag data is read in two steps. This request has no parameters and its reply gives the counts
    // for each page; the contents of one page come from GetBagPagePropInfoReq, selected by the
    // BagPageType found in those entries.
    interface GetBagInfoReq extends Request<GetBagInfoRsp> {
    }
    interface GetBagInfoRsp {
      Head: RspHead | null;
      UserBagInfo: UserBagInfo | null;
    }
    interface GetBagPagePropInfoReq extends Request<GetBagPagePropInfoRsp> {
      BagPageType: BAG_PAGE_TYPE;
    }
    interface GetBagPagePropInfoRsp {
      Head: RspHead | null;
      PropInfos: PropInfo[];
      EquipmentPropInfos: EquipmentPropInfo[];
      RunePropInfos: GoddessRunePropInfo[];
    }
    interface UnlockBagGridReq extends Request<UnlockBagGridRsp> {
      BagPageType: BAG_PAGE_TYPE;
      /**
       * A nested message, so it can be null, unlike the enum beside it. BagGridRow pairs the same
       * BagPageType and RangeInfo types with a Cost list, which makes that table the place to look
       * up the price of a range.
       */
      RangeInfo: RangeInfo | null;
    }
    interface UnlockBagGridRsp {
      Head: RspHead | null;
      GridCount: number;
      Rewards: Reward[];
    }
    interface PropInfo {
      PropID: number;
      Count: number;
      DeltaCount: number;
      Expiretime: number;
    }
    // Shares PropType, PropID and Value with Cost, but the two are not interchangeable: Cost lacks
    // PropQuality and ResID, and Loot lacks Discount. A helper for both should accept just the
    // three common fields.
    interface Loot {
      PropType: PROP_TYPE;
      PropID: number;
      Value: number;
      PropQuality: PROP_QUALITY;
      ResID: number;
    }
    interface Cost {
      PropType: PROP_TYPE;
      PropID: number;
      Value: number;
      Discount: number;
    }
    // Replies carry a list of these, and each one again holds three lists, so collecting the gains
    // takes two levels of loops. With two rewards holding 2 and 3 PropInfos, the result is 5
    // entries, and the equipment and rune lists still have to be read.
    interface Reward {
      PropInfos: PropInfo[];
      EquipmentPropInfos: EquipmentPropInfo[];
      RunePropInfos: GoddessRunePropInfo[];
      UpdateTimeMS: number;
    }
    // Used for bag grids in UnlockBagGridReq and BagGridRow and for team levels in
    // BuffPropLimitConfig, so a change here reaches all three. The type does not enforce that Min
    // is at most Max.
    interface RangeInfo {
      Min: number;
      Max: number;
    }
    interface ChoiceChestItem {
      Index: number;
      Num: number;
    }
    interface PreviewLoot {
      Loots: Loot[];
      PosIndex: number;
    }
    // PosIndex is the one field this shares with PreviewLoot, which makes it the link between a
    // group sent and the rewards returned. It stands first here and last in PreviewLoot, and the
    // text lines keep that difference in order.
    interface PreviewReward {
      PosIndex: number;
      Rewards: Reward[];
    }
    // StartTime and EndTime carry :5 in the text, while BuffPropConfig.DurationTime is bare,
    // although all three are number here. No unit is stated for any of them, so confirm the units
    // before adding a duration to a start time.
    interface BuffInfo {
      BuffID: number;
      BuffTypeID: number;
      StartTime: number;
      EndTime: number;
      SourceID: number;
      MapTypes: MAP_TYPE[];
      UpLimit: number;
      UpCount: number;
    }
    interface BuffPropConfig {
      PropID: number;
      BuffID: number;
      BuffTypeID: number;
      DurationTime: number;
    }
    interface BuffPropLimitConfig {
      TeamLevelRange: RangeInfo | null;
      UpLimit: number;
    }
    interface UserBagInfo {
      UserBagPageInfos: UserBagPageInfo[];
    }
    interface UserBagPageInfo {
      BagPageType: BAG_PAGE_TYPE;
      PropCount: number;
      GridCount: number;
    }
    // A nested entry of GetWayRow, not a table row itself. UnlockTaskID appears both here and on
    // the row, so reading one does not give the other.
    interface GetWayInfo {
      UnlockTaskID: number;
      GetWayType: GET_WAY_TYPE;
      JumpType: JUMP_TYPE;
      JumpParmas: number[];
    }
    interface BagGrid {
      Ary: BagGridRow[];
    }
    interface BagGridRow {
      BagPageType: BAG_PAGE_TYPE;
      Level: number;
      Index: number;
      RangeInfo: RangeInfo | null;
      /**
       * A list under a singular name; the corresponding field in PackQuickExchangeRow is called
       * Costs. An unlock can therefore have several cost entries, and reading Cost[0] alone would
       * miss the rest.
       */
      Cost: Cost[];
    }
    interface ChestPropConst {
      Ary: ChestPropConstRow[];
    }
    interface ChestPropConstRow {
      BatchOpenMax: number;
    }
    interface GetWay {
      Ary: GetWayRow[];
    }
    interface GetWayRow {
      PropType: PROP_TYPE;
      PropID: number;
      UnlockTaskID: number;
      Infos: GetWayInfo[];
    }
    interface MonsterCard {
      Ary: MonsterCardRow[];
    }
    interface MonsterCardRow {
      MonsterCardPropID: number;
      /**
       * Uses the same PROP_QUALITY enum that Loot and PropListRow expose as PropQuality, so code
       * that reads quality from several types has to handle both field names.
       */
      Quality: PROP_QUALITY;
      MonsterUintID: number;
    }
    interface PackQuickExchange {
      Ary: PackQuickExchangeRow[];
    }
    // Keyed by ActivityID like the exchange requests. AvailableNum also appears in
    // GetPackQuickExchangeInfoRsp, but that one arrives in a reply and this one is table data, so
    // do not assume they are equal.
    interface PackQuickExchangeRow {
      ActivityID: number;
      AvailableNum: number;
      Loots: Loot[];
      Costs: Cost[];
    }
    interface PropList {
      Ary: PropListRow[];
    }
    // Shows the kinds side by side in its text line: booleans such as InBag:3, strings such as
    // NameKey:4, string lists such as NameParams*4, and numbers either bare or with :5 as in
    // Max:5. Each displayed text is a key plus its own parameter list, so NameParams belongs with
    // NameKey and must not be used with DescKey.
    interface PropListRow {
      PropID: number;
      PropCategory: PROP_CATEGORY;
      PropType: PROP_TYPE;
      InBag: boolean;
      PropQuality: PROP_QUALITY;
      ResID: number;
      Max: number;
      MaxPile: number;
      IsSync: boolean;
      IsRelease: boolean;
      Version: number;
      TeamLevel: number;
      NameKey: string;
      NameParams: string[];
      DescKey: string;
      DescParams: string[];
      SourceKey: string;
      SourceParams: string[];
    }
    interface PropShowConditionList {
      Ary: PropShowConditionListRow[];
    }
    interface PropShowConditionListRow {
      PropID: number;
      Value: number;
    }
  }
  // Nested messages such as Loot and RangeInfo are listed next to the requests and tables, so they
  // too can be looked up by name. Entries are readonly, which stops typed code from swapping a
  // class after setup.
  interface Members {
    readonly GetPropInfoReq: MessageClass<pb.GetPropInfoReq>;
    readonly GetPropInfoRsp: MessageClass<pb.GetPropInfoRsp>;
    readonly GetChestPreviewReq: MessageClass<pb.GetChestPreviewReq>;
    readonly GetChestPreviewRsp: MessageClass<pb.GetChestPreviewRsp>;
    readonly OpenChoiceChestReq: MessageClass<pb.OpenChoiceChestReq>;
    readonly OpenChoiceChestRsp: MessageClass<pb.OpenChoiceChestRsp>;
    readonly OpenRandomChestReq: MessageClass<pb.OpenRandomChestReq>;
    readonly OpenRandomChestRsp: MessageClass<pb.OpenRandomChestRsp>;
    readonly OpenSelectAllChestReq: MessageClass<pb.OpenSelectAllChestReq>;
    readonly OpenSelectAllChestRsp: MessageClass<pb.OpenSelectAllChestRsp>;
    readonly GetLootRewardPreviewReq: MessageClass<pb.GetLootRewardPreviewReq>;
    readonly GetLootRewardPreviewRsp: MessageClass<pb.GetLootRewardPreviewRsp>;
    readonly GetBuffInfoReq: MessageClass<pb.GetBuffInfoReq>;
    readonly GetBuffInfoRsp: MessageClass<pb.GetBuffInfoRsp>;
    readonly UseBuffPropReq: MessageClass<pb.UseBuffPropReq>;
    readonly UseBuffPropRsp: MessageClass<pb.UseBuffPropRsp>;
    readonly GetBuffPropInfoReq: MessageClass<pb.GetBuffPropInfoReq>;
    readonly GetBuffPropInfoRsp: MessageClass<pb.GetBuffPropInfoRsp>;
    readonly GetPackQuickExchangeInfoReq: MessageClass<pb.GetPackQuickExchangeInfoReq>;
    readonly GetPackQuickExchangeInfoRsp: MessageClass<pb.GetPackQuickExchangeInfoRsp>;
    readonly PackQuickExchangeReq: MessageClass<pb.PackQuickExchangeReq>;
    readonly PackQuickExchangeRsp: MessageClass<pb.PackQuickExchangeRsp>;
    readonly GetBagInfoReq: MessageClass<pb.GetBagInfoReq>;
    readonly GetBagInfoRsp: MessageClass<pb.GetBagInfoRsp>;
    readonly GetBagPagePropInfoReq: MessageClass<pb.GetBagPagePropInfoReq>;
    readonly GetBagPagePropInfoRsp: MessageClass<pb.GetBagPagePropInfoRsp>;
    readonly UnlockBagGridReq: MessageClass<pb.UnlockBagGridReq>;
    readonly UnlockBagGridRsp: MessageClass<pb.UnlockBagGridRsp>;
    readonly PropInfo: MessageClass<pb.PropInfo>;
    readonly Loot: MessageClass<pb.Loot>;
    readonly Cost: MessageClass<pb.Cost>;
    readonly Reward: MessageClass<pb.Reward>;
    readonly RangeInfo: MessageClass<pb.RangeInfo>;
    readonly ChoiceChestItem: MessageClass<pb.ChoiceChestItem>;
    readonly PreviewLoot: MessageClass<pb.PreviewLoot>;
    readonly PreviewReward: MessageClass<pb.PreviewReward>;
    readonly BuffInfo: MessageClass<pb.BuffInfo>;
    readonly BuffPropConfig: MessageClass<pb.BuffPropConfig>;
    readonly BuffPropLimitConfig: MessageClass<pb.BuffPropLimitConfig>;
    readonly UserBagInfo: MessageClass<pb.UserBagInfo>;
    readonly UserBagPageInfo: MessageClass<pb.UserBagPageInfo>;
    readonly GetWayInfo: MessageClass<pb.GetWayInfo>;
    readonly BagGrid: MessageClass<pb.BagGrid>;
    readonly BagGridRow: MessageClass<pb.BagGridRow>;
    readonly ChestPropConst: MessageClass<pb.ChestPropConst>;
    readonly ChestPropConstRow: MessageClass<pb.ChestPropConstRow>;
    readonly GetWay: MessageClass<pb.GetWay>;
    readonly GetWayRow: MessageClass<pb.GetWayRow>;
    readonly MonsterCard: MessageClass<pb.MonsterCard>;
    readonly MonsterCardRow: MessageClass<pb.MonsterCardRow>;
    readonly PackQuickExchange: MessageClass<pb.PackQuickExchange>;
    readonly PackQuickExchangeRow: MessageClass<pb.PackQuickExchangeRow>;
    readonly PropList: MessageClass<pb.PropList>;
    readonly PropListRow: MessageClass<pb.PropListRow>;
    readonly PropShowConditionList: MessageClass<pb.PropShowConditionList>;
    readonly PropShowConditionListRow: MessageClass<pb.PropShowConditionListRow>;
  }
  // Runs from 2000 to 2027 without gaps, clear of the hero range that starts at 2600. Since both
  // files merge into one Commands interface, new numbers have to be unique across both.
  interface Commands {
    readonly GAME_CMD_GET_PROP_INFO_REQ: 2000;
    readonly GAME_CMD_GET_PROP_INFO_RSP: 2001;
    readonly GAME_CMD_GET_CHEST_PREVIEW_REQ: 2002;
    readonly GAME_CMD_GET_CHEST_PREVIEW_RSP: 2003;
    readonly GAME_CMD_OPEN_CHOICE_CHEST_REQ: 2004;
    readonly GAME_CMD_OPEN_CHOICE_CHEST_RSP: 2005;
    readonly GAME_CMD_OPEN_RANDOM_CHEST_REQ: 2006;
    readonly GAME_CMD_OPEN_RANDOM_CHEST_RSP: 2007;
    readonly GAME_CMD_OPEN_SELECT_ALL_CHEST_REQ: 2008;
    readonly GAME_CMD_OPEN_SELECT_ALL_CHEST_RSP: 2009;
    readonly GAME_CMD_GET_LOOT_REWARD_PREVIEW_REQ: 2010;
    readonly GAME_CMD_GET_LOOT_REWARD_PREVIEW_RSP: 2011;
    readonly GAME_CMD_GET_BUFF_INFO_REQ: 2012;
    readonly GAME_CMD_GET_BUFF_INFO_RSP: 2013;
    readonly GAME_CMD_USE_BUFF_PROP_REQ: 2014;
    readonly GAME_CMD_USE_BUFF_PROP_RSP: 2015;
    readonly GAME_CMD_GET_BUFF_PROP_INFO_REQ: 2016;
    readonly GAME_CMD_GET_BUFF_PROP_INFO_RSP: 2017;
    readonly GAME_CMD_GET_PACK_QUICK_EXCHANGE_INFO_REQ: 2018;
    readonly GAME_CMD_GET_PACK_QUICK_EXCHANGE_INFO_RSP: 2019;
    readonly GAME_CMD_PACK_QUICK_EXCHANGE_REQ: 2020;
    readonly GAME_CMD_PACK_QUICK_EXCHANGE_RSP: 2021;
    readonly GAME_CMD_GET_BAG_INFO_REQ: 2022;
    readonly GAME_CMD_GET_BAG_INFO_RSP: 2023;
    readonly GAME_CMD_GET_BAG_PAGE_PROP_INFO_REQ: 2024;
    readonly GAME_CMD_GET_BAG_PAGE_PROP_INFO_RSP: 2025;
    readonly GAME_CMD_UNLOCK_BAG_GRID_REQ: 2026;
    readonly GAME_CMD_UNLOCK_BAG_GRID_RSP: 2027;
  }
}

/**
 * Uses the same line format as heroesText, with one message per line and request numbers equal to
 * those in Commands, such as GetPropInfoReq=2000. Types like EquipmentPropInfo and
 * GoddessRunePropInfo are referred to by name without a line of their own here, so this text
 * cannot be resolved in isolation. Field spellings such as JumpParmas match the interfaces letter
 * for letter and must stay in step with them.
 */
export const itemsText = `
GetPropInfoReq=2000 PropCategory,PropType
GetPropInfoRsp Head:RspHead,PropInfos*PropInfo,EquipmentPropInfos*EquipmentPropInfo,RunePropInfos*GoddessRunePropInfo
GetChestPreviewReq=2002 ChestPropID
GetChestPreviewRsp Head:RspHead,Loots*Loot
OpenChoiceChestReq=2004 ChestPropID,ChoiceItems*ChoiceChestItem
OpenChoiceChestRsp Head:RspHead,Rewards*Reward
OpenRandomChestReq=2006 ChestPropID,Num
OpenRandomChestRsp Head:RspHead,Rewards*Reward
OpenSelectAllChestReq=2008 ChestPropID,Num
OpenSelectAllChestRsp Head:RspHead,Rewards*Reward
GetLootRewardPreviewReq=2010 Loots*PreviewLoot
GetLootRewardPreviewRsp Head:RspHead,PreviewReward*PreviewReward
GetBuffInfoReq=2012 
GetBuffInfoRsp Head:RspHead,MaxBuffCount,BuffInfos*BuffInfo
UseBuffPropReq=2014 PropID,Index
UseBuffPropRsp Head:RspHead,Rewards*Reward,BuffInfos*BuffInfo
GetBuffPropInfoReq=2016 PropID
GetBuffPropInfoRsp Head:RspHead,BuffPropConfig:BuffPropConfig,BuffPropLimitConfigAry*BuffPropLimitConfig
GetPackQuickExchangeInfoReq=2018 ActivityID
GetPackQuickExchangeInfoRsp Head:RspHead,AvailableNum
PackQuickExchangeReq=2020 ActivityID,Num
PackQuickExchangeRsp Head:RspHead,RemainNum,Rewards*Reward
GetBagInfoReq=2022 
GetBagInfoRsp Head:RspHead,UserBagInfo:UserBagInfo
GetBagPagePropInfoReq=2024 BagPageType
GetBagPagePropInfoRsp Head:RspHead,PropInfos*PropInfo,EquipmentPropInfos*EquipmentPropInfo,RunePropInfos*GoddessRunePropInfo
UnlockBagGridReq=2026 BagPageType,RangeInfo:RangeInfo
UnlockBagGridRsp Head:RspHead,GridCount,Rewards*Reward
PropInfo PropID,Count:5,DeltaCount:5,Expiretime:5
Loot PropType,PropID,Value:5,PropQuality,ResID
Cost PropType,PropID,Value:5,Discount
Reward PropInfos*PropInfo,EquipmentPropInfos*EquipmentPropInfo,RunePropInfos*GoddessRunePropInfo,UpdateTimeMS:5
RangeInfo Min,Max
ChoiceChestItem Index,Num
PreviewLoot Loots*Loot,PosIndex
PreviewReward PosIndex,Rewards*Reward
BuffInfo BuffID,BuffTypeID,StartTime:5,EndTime:5,SourceID,MapTypes*1,UpLimit,UpCount
BuffPropConfig PropID,BuffID,BuffTypeID,DurationTime
BuffPropLimitConfig TeamLevelRange:RangeInfo,UpLimit
UserBagInfo UserBagPageInfos*UserBagPageInfo
UserBagPageInfo BagPageType,PropCount,GridCount
GetWayInfo UnlockTaskID,GetWayType,JumpType,JumpParmas*1
BagGrid Ary*BagGridRow
BagGridRow BagPageType,Level,Index,RangeInfo:RangeInfo,Cost*Cost
ChestPropConst Ary*ChestPropConstRow
ChestPropConstRow BatchOpenMax
GetWay Ary*GetWayRow
GetWayRow PropType,PropID,UnlockTaskID,Infos*GetWayInfo
MonsterCard Ary*MonsterCardRow
MonsterCardRow MonsterCardPropID,Quality,MonsterUintID
PackQuickExchange Ary*PackQuickExchangeRow
PackQuickExchangeRow ActivityID,AvailableNum,Loots*Loot,Costs*Cost
PropList Ary*PropListRow
PropListRow PropID,PropCategory,PropType,InBag:3,PropQuality,ResID,Max:5,MaxPile:5,IsSync:3,IsRelease:3,Version,TeamLevel,NameKey:4,NameParams*4,DescKey:4,DescParams*4,SourceKey:4,SourceParams*4
PropShowConditionList Ary*PropShowConditionListRow
PropShowConditionListRow PropID,Value`;
