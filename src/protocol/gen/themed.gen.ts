// Made by scripts/protocol/generate.ts from schema/tables/themed.proto and schema/themed.proto.
import type { MessageClass, Request } from '../message';

/**
 * This augments the module '../pb': the namespace and the two interfaces inside merge with
 * whatever that module already declares under the same names. All of it is type information that
 * disappears on compilation, so the one thing this file leaves at run time is themedText at the
 * bottom. A relative path in a module declaration is accepted only because the file is itself a
 * module, through its top-level import and export; in a plain script TypeScript would reject it.
 */
declare module '../pb' {
  // Declarations in this ambient namespace are exported without the export keyword, which is why
  // Members can refer to them as pb.DragonBoatPack and so on. They come in three runs: 23 tables
  // with a Row type each, 27 request and response pairs, then 5 types with no partner. That makes
  // 46 + 54 + 5 = 105 names, and the same 105 appear in the same order in Members and in
  // themedText.
  namespace pb {
    // The table types share one layout: a wrapper whose single field Ary holds the rows, with the
    // row type named after the wrapper plus Row. Ary is not declared nullable, unlike Head in the
    // responses further down, so by type a table without rows is an empty array and callers may
    // loop over it without a null test.
    interface DragonBoatLotteryBoxReward {
      Ary: DragonBoatLotteryBoxRewardRow[];
    }
    // No columns are declared for this row, and its line in themedText has nothing after the name
    // either. Reading a named column through this type is therefore a compile error. TypeScript
    // compares types by shape, so an interface with no members also accepts any value except null
    // and undefined; a mistaken assignment to a row type will not be reported here.
    interface DragonBoatLotteryBoxRewardRow {
    }
    // Names in this group begin with one another: DragonBoatLotteryFloor is also the start of
    // DragonBoatLotteryFloorRow and of DragonBoatLotteryFloorRewardReq. Search, rename and match
    // on the whole name, because a prefix match would take in the row type and an unrelated
    // request.
    interface DragonBoatLotteryFloor {
      Ary: DragonBoatLotteryFloorRow[];
    }
    interface DragonBoatLotteryFloorRow {
    }
    interface DragonBoatLotteryPreview {
      Ary: DragonBoatLotteryPreviewRow[];
    }
    interface DragonBoatLotteryPreviewRow {
    }
    interface DragonBoatPack {
      Ary: DragonBoatPackRow[];
    }
    interface DragonBoatPackRow {
    }
    // This wrapper and DragonBoatServerRankReward differ in name but not in shape, since both hold
    // an array of member-less rows. The compiler would accept one where the other is expected, so
    // picking the right table rests on using the right name.
    interface DragonBoatSelfRankReward {
      Ary: DragonBoatSelfRankRewardRow[];
    }
    interface DragonBoatSelfRankRewardRow {
    }
    interface DragonBoatServerRankReward {
      Ary: DragonBoatServerRankRewardRow[];
    }
    interface DragonBoatServerRankRewardRow {
    }
    interface DragonBoatTask {
      Ary: DragonBoatTaskRow[];
    }
    interface DragonBoatTaskRow {
    }
    // The four EnergyForest tables match the last four DragonBoat ones by suffix: Pack,
    // SelfRankReward, ServerRankReward and Task. DragonBoat has three further Lottery tables;
    // EnergyForest has none, although lottery requests for it are declared below.
    interface EnergyForestPack {
      Ary: EnergyForestPackRow[];
    }
    interface EnergyForestPackRow {
    }
    interface EnergyForestSelfRankReward {
      Ary: EnergyForestSelfRankRewardRow[];
    }
    interface EnergyForestSelfRankRewardRow {
    }
    interface EnergyForestServerRankReward {
      Ary: EnergyForestServerRankRewardRow[];
    }
    interface EnergyForestServerRankRewardRow {
    }
    interface EnergyForestTask {
      Ary: EnergyForestTaskRow[];
    }
    interface EnergyForestTaskRow {
    }
    interface HavocTempleActivityPack {
      Ary: HavocTempleActivityPackRow[];
    }
    interface HavocTempleActivityPackRow {
    }
    interface HavocTempleActivityTask {
      Ary: HavocTempleActivityTaskRow[];
    }
    interface HavocTempleActivityTaskRow {
    }
    // The spelling Activty belongs to this name and to the FundPurchase table after it, and it is
    // repeated in Members and in themedText. The Pack and Task tables above use Activity, so a
    // search for that word misses these two. Changing the spelling in one place alone would break
    // the match between the three.
    interface HavocTempleActivtyFundList {
      Ary: HavocTempleActivtyFundListRow[];
    }
    interface HavocTempleActivtyFundListRow {
    }
    interface HavocTempleActivtyFundPurchase {
      Ary: HavocTempleActivtyFundPurchaseRow[];
    }
    interface HavocTempleActivtyFundPurchaseRow {
    }
    interface QiXiPack {
      Ary: QiXiPackRow[];
    }
    interface QiXiPackRow {
    }
    interface QiXiTask {
      Ary: QiXiTaskRow[];
    }
    interface QiXiTaskRow {
    }
    // QiXi occurs only in table names. The requests about a wish lottery are called
    // GetWishLotteryInfoReq, WishLotteryPlayReq and the like, without that prefix, so searching
    // for QiXi will not lead to them.
    interface QiXiWishLottery {
      Ary: QiXiWishLotteryRow[];
    }
    interface QiXiWishLotteryRow {
    }
    interface QiXiWishLotteryRound {
      Ary: QiXiWishLotteryRoundRow[];
    }
    interface QiXiWishLotteryRoundRow {
    }
    interface ThreeKingdomsFundList {
      Ary: ThreeKingdomsFundListRow[];
    }
    interface ThreeKingdomsFundListRow {
    }
    interface ThreeKingdomsFundPurchase {
      Ary: ThreeKingdomsFundPurchaseRow[];
    }
    interface ThreeKingdomsFundPurchaseRow {
    }
    interface ThreeKingdomsPack {
      Ary: ThreeKingdomsPackRow[];
    }
    interface ThreeKingdomsPackRow {
    }
    interface ThreeKingdomsTask {
      Ary: ThreeKingdomsTaskRow[];
    }
    interface ThreeKingdomsTaskRow {
    }
    // Requests declare no fields of their own and inherit what Request provides. The type argument
    // is what ties a request to its answer: here it names ChooseEnergyForestGrandRewardRsp. Each
    // request in this block names the response with the same stem, and that pairing must be kept
    // when one is added, because the responses have identical shapes and the compiler would not
    // notice a swapped one.
    interface ChooseEnergyForestGrandRewardReq extends Request<ChooseEnergyForestGrandRewardRsp> {
    }
    interface ChooseEnergyForestGrandRewardRsp {
      /**
       * Head may be null, so under strict null checks code has to test it before reading anything
       * from it. RspHead is not declared in this block; the name is resolved from outside it. The
       * field stands for a single message, written Head:RspHead in themedText, in contrast to the
       * starred form used for arrays.
       */
      Head: RspHead | null;
    }
    interface DragonBoatLotteryFloorRewardReq extends Request<DragonBoatLotteryFloorRewardRsp> {
    }
    interface DragonBoatLotteryFloorRewardRsp {
      Head: RspHead | null;
    }
    interface DragonBoatLotteryNextFloorReq extends Request<DragonBoatLotteryNextFloorRsp> {
    }
    interface DragonBoatLotteryNextFloorRsp {
      Head: RspHead | null;
    }
    interface DragonBoatLotteryPlayReq extends Request<DragonBoatLotteryPlayRsp> {
    }
    interface DragonBoatLotteryPlayRsp {
      Head: RspHead | null;
    }
    interface EnergyForestLotteryFreeRefreshReq extends Request<EnergyForestLotteryFreeRefreshRsp> {
    }
    interface EnergyForestLotteryFreeRefreshRsp {
      Head: RspHead | null;
    }
    // EnergyForestLotteryReq and EnergyForestLotteryFreeRefreshReq are separate messages with
    // their own responses and codes, 5410 and 5408. The shorter name is not a base type of the
    // longer one.
    interface EnergyForestLotteryReq extends Request<EnergyForestLotteryRsp> {
    }
    interface EnergyForestLotteryRsp {
      Head: RspHead | null;
    }
    interface GetDragonBoatLotteryInfoReq extends Request<GetDragonBoatLotteryInfoRsp> {
    }
    interface GetDragonBoatLotteryInfoRsp {
      Head: RspHead | null;
    }
    interface GetEnergyForestDrawedRewardInfoReq extends Request<GetEnergyForestDrawedRewardInfoRsp> {
    }
    interface GetEnergyForestDrawedRewardInfoRsp {
      Head: RspHead | null;
    }
    interface GetEnergyForestLotteryInfoReq extends Request<GetEnergyForestLotteryInfoRsp> {
    }
    interface GetEnergyForestLotteryInfoRsp {
      Head: RspHead | null;
    }
    interface GetEnergyForestStageRewardReq extends Request<GetEnergyForestStageRewardRsp> {
    }
    interface GetEnergyForestStageRewardRsp {
      Head: RspHead | null;
    }
    // Six HavocTemple requests start here: fund info and reward, pack free reward and info, then
    // task info and reward. The ThreeKingdoms group repeats the same six in the same order, so a
    // change to one group is easy to compare with the other.
    interface GetHavocTempleFundActivityInfoReq extends Request<GetHavocTempleFundActivityInfoRsp> {
    }
    interface GetHavocTempleFundActivityInfoRsp {
      Head: RspHead | null;
    }
    interface GetHavocTempleFundActivityRewardReq extends Request<GetHavocTempleFundActivityRewardRsp> {
    }
    interface GetHavocTempleFundActivityRewardRsp {
      Head: RspHead | null;
    }
    interface GetHavocTemplePackFreeRewardReq extends Request<GetHavocTemplePackFreeRewardRsp> {
    }
    interface GetHavocTemplePackFreeRewardRsp {
      Head: RspHead | null;
    }
    interface GetHavocTemplePackInfoReq extends Request<GetHavocTemplePackInfoRsp> {
    }
    interface GetHavocTemplePackInfoRsp {
      Head: RspHead | null;
    }
    interface GetHavocTempleTaskInfoReq extends Request<GetHavocTempleTaskInfoRsp> {
    }
    interface GetHavocTempleTaskInfoRsp {
      Head: RspHead | null;
    }
    interface GetHavocTempleTaskRewardReq extends Request<GetHavocTempleTaskRewardRsp> {
    }
    interface GetHavocTempleTaskRewardRsp {
      Head: RspHead | null;
    }
    interface GetThreeKingdomsFundActivityInfoReq extends Request<GetThreeKingdomsFundActivityInfoRsp> {
    }
    interface GetThreeKingdomsFundActivityInfoRsp {
      Head: RspHead | null;
    }
    interface GetThreeKingdomsFundActivityRewardReq extends Request<GetThreeKingdomsFundActivityRewardRsp> {
    }
    interface GetThreeKingdomsFundActivityRewardRsp {
      Head: RspHead | null;
    }
    interface GetThreeKingdomsPackFreeRewardReq extends Request<GetThreeKingdomsPackFreeRewardRsp> {
    }
    interface GetThreeKingdomsPackFreeRewardRsp {
      Head: RspHead | null;
    }
    interface GetThreeKingdomsPackInfoReq extends Request<GetThreeKingdomsPackInfoRsp> {
    }
    interface GetThreeKingdomsPackInfoRsp {
      Head: RspHead | null;
    }
    interface GetThreeKingdomsTaskInfoReq extends Request<GetThreeKingdomsTaskInfoRsp> {
    }
    interface GetThreeKingdomsTaskInfoRsp {
      Head: RspHead | null;
    }
    interface GetThreeKingdomsTaskRewardReq extends Request<GetThreeKingdomsTaskRewardRsp> {
    }
    interface GetThreeKingdomsTaskRewardRsp {
      Head: RspHead | null;
    }
    interface GetWishLotteryInfoReq extends Request<GetWishLotteryInfoRsp> {
    }
    interface GetWishLotteryInfoRsp {
      Head: RspHead | null;
    }
    interface GetWishLotteryLuckRankReq extends Request<GetWishLotteryLuckRankRsp> {
    }
    interface GetWishLotteryLuckRankRsp {
      Head: RspHead | null;
    }
    interface GetWishLotteryRoundsInfoReq extends Request<GetWishLotteryRoundsInfoRsp> {
    }
    interface GetWishLotteryRoundsInfoRsp {
      Head: RspHead | null;
    }
    interface WishLotteryLikeReq extends Request<WishLotteryLikeRsp> {
    }
    interface WishLotteryLikeRsp {
      Head: RspHead | null;
    }
    interface WishLotteryPlayReq extends Request<WishLotteryPlayRsp> {
    }
    interface WishLotteryPlayRsp {
      Head: RspHead | null;
    }
    // This message does not extend Request and has no matching Rsp type, so no reply type is tied
    // to it. It still has a command code, 50015, which sets it apart from the four types that
    // follow.
    interface BroadcastWishLotteryRankChange {
    }
    // From here to the end of the namespace the types have neither a Request base nor a command
    // code. They are known by name only, through Members and themedText, and Commands has no entry
    // for them.
    interface HavocTemplePackInfo {
    }
    interface HavocTempleTaskConfig {
    }
    interface HavocTempleTaskItem {
    }
    interface WishLotteryRankItem {
    }
  }
  // Maps each message name to the class type for that message. The key, the pb interface and the
  // name at the start of the themedText line are the same word, and a new message needs all three.
  // Being an interface, this only promises that the members exist and creates no objects. Because
  // interfaces merge, declaring one of these keys again elsewhere with a different type is a
  // compile error.
  interface Members {
    readonly DragonBoatLotteryBoxReward: MessageClass<pb.DragonBoatLotteryBoxReward>;
    readonly DragonBoatLotteryBoxRewardRow: MessageClass<pb.DragonBoatLotteryBoxRewardRow>;
    readonly DragonBoatLotteryFloor: MessageClass<pb.DragonBoatLotteryFloor>;
    readonly DragonBoatLotteryFloorRow: MessageClass<pb.DragonBoatLotteryFloorRow>;
    readonly DragonBoatLotteryPreview: MessageClass<pb.DragonBoatLotteryPreview>;
    readonly DragonBoatLotteryPreviewRow: MessageClass<pb.DragonBoatLotteryPreviewRow>;
    readonly DragonBoatPack: MessageClass<pb.DragonBoatPack>;
    readonly DragonBoatPackRow: MessageClass<pb.DragonBoatPackRow>;
    readonly DragonBoatSelfRankReward: MessageClass<pb.DragonBoatSelfRankReward>;
    readonly DragonBoatSelfRankRewardRow: MessageClass<pb.DragonBoatSelfRankRewardRow>;
    readonly DragonBoatServerRankReward: MessageClass<pb.DragonBoatServerRankReward>;
    readonly DragonBoatServerRankRewardRow: MessageClass<pb.DragonBoatServerRankRewardRow>;
    readonly DragonBoatTask: MessageClass<pb.DragonBoatTask>;
    readonly DragonBoatTaskRow: MessageClass<pb.DragonBoatTaskRow>;
    readonly EnergyForestPack: MessageClass<pb.EnergyForestPack>;
    readonly EnergyForestPackRow: MessageClass<pb.EnergyForestPackRow>;
    readonly EnergyForestSelfRankReward: MessageClass<pb.EnergyForestSelfRankReward>;
    readonly EnergyForestSelfRankRewardRow: MessageClass<pb.EnergyForestSelfRankRewardRow>;
    readonly EnergyForestServerRankReward: MessageClass<pb.EnergyForestServerRankReward>;
    readonly EnergyForestServerRankRewardRow: MessageClass<pb.EnergyForestServerRankRewardRow>;
    readonly EnergyForestTask: MessageClass<pb.EnergyForestTask>;
    readonly EnergyForestTaskRow: MessageClass<pb.EnergyForestTaskRow>;
    readonly HavocTempleActivityPack: MessageClass<pb.HavocTempleActivityPack>;
    readonly HavocTempleActivityPackRow: MessageClass<pb.HavocTempleActivityPackRow>;
    readonly HavocTempleActivityTask: MessageClass<pb.HavocTempleActivityTask>;
    readonly HavocTempleActivityTaskRow: MessageClass<pb.HavocTempleActivityTaskRow>;
    readonly HavocTempleActivtyFundList: MessageClass<pb.HavocTempleActivtyFundList>;
    readonly HavocTempleActivtyFundListRow: MessageClass<pb.HavocTempleActivtyFundListRow>;
    readonly HavocTempleActivtyFundPurchase: MessageClass<pb.HavocTempleActivtyFundPurchase>;
    readonly HavocTempleActivtyFundPurchaseRow: MessageClass<pb.HavocTempleActivtyFundPurchaseRow>;
    readonly QiXiPack: MessageClass<pb.QiXiPack>;
    readonly QiXiPackRow: MessageClass<pb.QiXiPackRow>;
    readonly QiXiTask: MessageClass<pb.QiXiTask>;
    readonly QiXiTaskRow: MessageClass<pb.QiXiTaskRow>;
    readonly QiXiWishLottery: MessageClass<pb.QiXiWishLottery>;
    readonly QiXiWishLotteryRow: MessageClass<pb.QiXiWishLotteryRow>;
    readonly QiXiWishLotteryRound: MessageClass<pb.QiXiWishLotteryRound>;
    readonly QiXiWishLotteryRoundRow: MessageClass<pb.QiXiWishLotteryRoundRow>;
    readonly ThreeKingdomsFundList: MessageClass<pb.ThreeKingdomsFundList>;
    readonly ThreeKingdomsFundListRow: MessageClass<pb.ThreeKingdomsFundListRow>;
    readonly ThreeKingdomsFundPurchase: MessageClass<pb.ThreeKingdomsFundPurchase>;
    readonly ThreeKingdomsFundPurchaseRow: MessageClass<pb.ThreeKingdomsFundPurchaseRow>;
    readonly ThreeKingdomsPack: MessageClass<pb.ThreeKingdomsPack>;
    readonly ThreeKingdomsPackRow: MessageClass<pb.ThreeKingdomsPackRow>;
    readonly ThreeKingdomsTask: MessageClass<pb.ThreeKingdomsTask>;
    readonly ThreeKingdomsTaskRow: MessageClass<pb.ThreeKingdomsTaskRow>;
    /**
     * The tables end above and the requests begin. Both halves of a pair have their own entry, so
     * a response class can be reached by name in the same way as its request.
     */
    readonly ChooseEnergyForestGrandRewardReq: MessageClass<pb.ChooseEnergyForestGrandRewardReq>;
    readonly ChooseEnergyForestGrandRewardRsp: MessageClass<pb.ChooseEnergyForestGrandRewardRsp>;
    readonly DragonBoatLotteryFloorRewardReq: MessageClass<pb.DragonBoatLotteryFloorRewardReq>;
    readonly DragonBoatLotteryFloorRewardRsp: MessageClass<pb.DragonBoatLotteryFloorRewardRsp>;
    readonly DragonBoatLotteryNextFloorReq: MessageClass<pb.DragonBoatLotteryNextFloorReq>;
    readonly DragonBoatLotteryNextFloorRsp: MessageClass<pb.DragonBoatLotteryNextFloorRsp>;
    readonly DragonBoatLotteryPlayReq: MessageClass<pb.DragonBoatLotteryPlayReq>;
    readonly DragonBoatLotteryPlayRsp: MessageClass<pb.DragonBoatLotteryPlayRsp>;
    readonly EnergyForestLotteryFreeRefreshReq: MessageClass<pb.EnergyForestLotteryFreeRefreshReq>;
    readonly EnergyForestLotteryFreeRefreshRsp: MessageClass<pb.EnergyForestLotteryFreeRefreshRsp>;
    readonly EnergyForestLotteryReq: MessageClass<pb.EnergyForestLotteryReq>;
    readonly EnergyForestLotteryRsp: MessageClass<pb.EnergyForestLotteryRsp>;
    readonly GetDragonBoatLotteryInfoReq: MessageClass<pb.GetDragonBoatLotteryInfoReq>;
    readonly GetDragonBoatLotteryInfoRsp: MessageClass<pb.GetDragonBoatLotteryInfoRsp>;
    readonly GetEnergyForestDrawedRewardInfoReq: MessageClass<pb.GetEnergyForestDrawedRewardInfoReq>;
    readonly GetEnergyForestDrawedRewardInfoRsp: MessageClass<pb.GetEnergyForestDrawedRewardInfoRsp>;
    readonly GetEnergyForestLotteryInfoReq: MessageClass<pb.GetEnergyForestLotteryInfoReq>;
    readonly GetEnergyForestLotteryInfoRsp: MessageClass<pb.GetEnergyForestLotteryInfoRsp>;
    readonly GetEnergyForestStageRewardReq: MessageClass<pb.GetEnergyForestStageRewardReq>;
    readonly GetEnergyForestStageRewardRsp: MessageClass<pb.GetEnergyForestStageRewardRsp>;
    readonly GetHavocTempleFundActivityInfoReq: MessageClass<pb.GetHavocTempleFundActivityInfoReq>;
    readonly GetHavocTempleFundActivityInfoRsp: MessageClass<pb.GetHavocTempleFundActivityInfoRsp>;
    readonly GetHavocTempleFundActivityRewardReq: MessageClass<pb.GetHavocTempleFundActivityRewardReq>;
    readonly GetHavocTempleFundActivityRewardRsp: MessageClass<pb.GetHavocTempleFundActivityRewardRsp>;
    readonly GetHavocTemplePackFreeRewardReq: MessageClass<pb.GetHavocTemplePackFreeRewardReq>;
    readonly GetHavocTemplePackFreeRewardRsp: MessageClass<pb.GetHavocTemplePackFreeRewardRsp>;
    readonly GetHavocTemplePackInfoReq: MessageClass<pb.GetHavocTemplePackInfoReq>;
    readonly GetHavocTemplePackInfoRsp: MessageClass<pb.GetHavocTemplePackInfoRsp>;
    readonly GetHavocTempleTaskInfoReq: MessageClass<pb.GetHavocTempleTaskInfoReq>;
    readonly GetHavocTempleTaskInfoRsp: MessageClass<pb.GetHavocTempleTaskInfoRsp>;
    readonly GetHavocTempleTaskRewardReq: MessageClass<pb.GetHavocTempleTaskRewardReq>;
    readonly GetHavocTempleTaskRewardRsp: MessageClass<pb.GetHavocTempleTaskRewardRsp>;
    readonly GetThreeKingdomsFundActivityInfoReq: MessageClass<pb.GetThreeKingdomsFundActivityInfoReq>;
    readonly GetThreeKingdomsFundActivityInfoRsp: MessageClass<pb.GetThreeKingdomsFundActivityInfoRsp>;
    readonly GetThreeKingdomsFundActivityRewardReq: MessageClass<pb.GetThreeKingdomsFundActivityRewardReq>;
    readonly GetThreeKingdomsFundActivityRewardRsp: MessageClass<pb.GetThreeKingdomsFundActivityRewardRsp>;
    readonly GetThreeKingdomsPackFreeRewardReq: MessageClass<pb.GetThreeKingdomsPackFreeRewardReq>;
    readonly GetThreeKingdomsPackFreeRewardRsp: MessageClass<pb.GetThreeKingdomsPackFreeRewardRsp>;
    readonly GetThreeKingdomsPackInfoReq: MessageClass<pb.GetThreeKingdomsPackInfoReq>;
    readonly GetThreeKingdomsPackInfoRsp: MessageClass<pb.GetThreeKingdomsPackInfoRsp>;
    readonly GetThreeKingdomsTaskInfoReq: MessageClass<pb.GetThreeKingdomsTaskInfoReq>;
    readonly GetThreeKingdomsTaskInfoRsp: MessageClass<pb.GetThreeKingdomsTaskInfoRsp>;
    readonly GetThreeKingdomsTaskRewardReq: MessageClass<pb.GetThreeKingdomsTaskRewardReq>;
    readonly GetThreeKingdomsTaskRewardRsp: MessageClass<pb.GetThreeKingdomsTaskRewardRsp>;
    readonly GetWishLotteryInfoReq: MessageClass<pb.GetWishLotteryInfoReq>;
    readonly GetWishLotteryInfoRsp: MessageClass<pb.GetWishLotteryInfoRsp>;
    readonly GetWishLotteryLuckRankReq: MessageClass<pb.GetWishLotteryLuckRankReq>;
    readonly GetWishLotteryLuckRankRsp: MessageClass<pb.GetWishLotteryLuckRankRsp>;
    readonly GetWishLotteryRoundsInfoReq: MessageClass<pb.GetWishLotteryRoundsInfoReq>;
    readonly GetWishLotteryRoundsInfoRsp: MessageClass<pb.GetWishLotteryRoundsInfoRsp>;
    readonly WishLotteryLikeReq: MessageClass<pb.WishLotteryLikeReq>;
    readonly WishLotteryLikeRsp: MessageClass<pb.WishLotteryLikeRsp>;
    readonly WishLotteryPlayReq: MessageClass<pb.WishLotteryPlayReq>;
    readonly WishLotteryPlayRsp: MessageClass<pb.WishLotteryPlayRsp>;
    /**
     * The remaining entries are the broadcast and the four types without a code, which closes the
     * list in the same order as the namespace.
     */
    readonly BroadcastWishLotteryRankChange: MessageClass<pb.BroadcastWishLotteryRankChange>;
    readonly HavocTemplePackInfo: MessageClass<pb.HavocTemplePackInfo>;
    readonly HavocTempleTaskConfig: MessageClass<pb.HavocTempleTaskConfig>;
    readonly HavocTempleTaskItem: MessageClass<pb.HavocTempleTaskItem>;
    readonly WishLotteryRankItem: MessageClass<pb.WishLotteryRankItem>;
  }
  // The values are literal types, not plain number, so the compiler knows the exact code behind
  // each constant. Redeclaring a name with another number in a merged block is an error, but two
  // different names sharing one number would pass unnoticed, so uniqueness has to be kept when
  // codes are assigned.
  interface Commands {
    /**
     * Requests take even codes and each response takes the next one: 5400 is the request here and
     * 5401 its response. The 27 pairs fill 5400 to 5453 without gaps, the last request being 5452.
     * They follow the order of the interfaces, which is alphabetical by request name.
     */
    readonly GAME_CMD_CHOOSE_ENERGY_FOREST_GRAND_REWARD_REQ: 5400;
    readonly GAME_CMD_CHOOSE_ENERGY_FOREST_GRAND_REWARD_RSP: 5401;
    readonly GAME_CMD_DRAGON_BOAT_LOTTERY_FLOOR_REWARD_REQ: 5402;
    readonly GAME_CMD_DRAGON_BOAT_LOTTERY_FLOOR_REWARD_RSP: 5403;
    readonly GAME_CMD_DRAGON_BOAT_LOTTERY_NEXT_FLOOR_REQ: 5404;
    readonly GAME_CMD_DRAGON_BOAT_LOTTERY_NEXT_FLOOR_RSP: 5405;
    /**
     * Most constants follow from the message name: a capital starts a new word and GAME_CMD_ goes
     * in front. DragonBoatLotteryPlayReq would give DRAGON_BOAT by that rule, yet the constant has
     * DRAGONBOAT as one word. That is why its line in themedText, and no other, spells the
     * constant out after the code.
     */
    readonly GAME_CMD_DRAGONBOAT_LOTTERY_PLAY_REQ: 5406;
    readonly GAME_CMD_DRAGONBOAT_LOTTERY_PLAY_RSP: 5407;
    readonly GAME_CMD_ENERGY_FOREST_LOTTERY_FREE_REFRESH_REQ: 5408;
    readonly GAME_CMD_ENERGY_FOREST_LOTTERY_FREE_REFRESH_RSP: 5409;
    readonly GAME_CMD_ENERGY_FOREST_LOTTERY_REQ: 5410;
    readonly GAME_CMD_ENERGY_FOREST_LOTTERY_RSP: 5411;
    readonly GAME_CMD_GET_DRAGON_BOAT_LOTTERY_INFO_REQ: 5412;
    readonly GAME_CMD_GET_DRAGON_BOAT_LOTTERY_INFO_RSP: 5413;
    readonly GAME_CMD_GET_ENERGY_FOREST_DRAWED_REWARD_INFO_REQ: 5414;
    readonly GAME_CMD_GET_ENERGY_FOREST_DRAWED_REWARD_INFO_RSP: 5415;
    readonly GAME_CMD_GET_ENERGY_FOREST_LOTTERY_INFO_REQ: 5416;
    readonly GAME_CMD_GET_ENERGY_FOREST_LOTTERY_INFO_RSP: 5417;
    readonly GAME_CMD_GET_ENERGY_FOREST_STAGE_REWARD_REQ: 5418;
    readonly GAME_CMD_GET_ENERGY_FOREST_STAGE_REWARD_RSP: 5419;
    readonly GAME_CMD_GET_HAVOC_TEMPLE_FUND_ACTIVITY_INFO_REQ: 5420;
    readonly GAME_CMD_GET_HAVOC_TEMPLE_FUND_ACTIVITY_INFO_RSP: 5421;
    readonly GAME_CMD_GET_HAVOC_TEMPLE_FUND_ACTIVITY_REWARD_REQ: 5422;
    readonly GAME_CMD_GET_HAVOC_TEMPLE_FUND_ACTIVITY_REWARD_RSP: 5423;
    readonly GAME_CMD_GET_HAVOC_TEMPLE_PACK_FREE_REWARD_REQ: 5424;
    readonly GAME_CMD_GET_HAVOC_TEMPLE_PACK_FREE_REWARD_RSP: 5425;
    readonly GAME_CMD_GET_HAVOC_TEMPLE_PACK_INFO_REQ: 5426;
    readonly GAME_CMD_GET_HAVOC_TEMPLE_PACK_INFO_RSP: 5427;
    readonly GAME_CMD_GET_HAVOC_TEMPLE_TASK_INFO_REQ: 5428;
    readonly GAME_CMD_GET_HAVOC_TEMPLE_TASK_INFO_RSP: 5429;
    readonly GAME_CMD_GET_HAVOC_TEMPLE_TASK_REWARD_REQ: 5430;
    readonly GAME_CMD_GET_HAVOC_TEMPLE_TASK_REWARD_RSP: 5431;
    /**
     * The ThreeKingdoms codes run parallel to the HavocTemple ones at a distance of 12: fund info
     * is 5420 there and 5432 here, and task reward is 5430 there and 5442 here.
     */
    readonly GAME_CMD_GET_THREE_KINGDOMS_FUND_ACTIVITY_INFO_REQ: 5432;
    readonly GAME_CMD_GET_THREE_KINGDOMS_FUND_ACTIVITY_INFO_RSP: 5433;
    readonly GAME_CMD_GET_THREE_KINGDOMS_FUND_ACTIVITY_REWARD_REQ: 5434;
    readonly GAME_CMD_GET_THREE_KINGDOMS_FUND_ACTIVITY_REWARD_RSP: 5435;
    readonly GAME_CMD_GET_THREE_KINGDOMS_PACK_FREE_REWARD_REQ: 5436;
    readonly GAME_CMD_GET_THREE_KINGDOMS_PACK_FREE_REWARD_RSP: 5437;
    readonly GAME_CMD_GET_THREE_KINGDOMS_PACK_INFO_REQ: 5438;
    readonly GAME_CMD_GET_THREE_KINGDOMS_PACK_INFO_RSP: 5439;
    readonly GAME_CMD_GET_THREE_KINGDOMS_TASK_INFO_REQ: 5440;
    readonly GAME_CMD_GET_THREE_KINGDOMS_TASK_INFO_RSP: 5441;
    readonly GAME_CMD_GET_THREE_KINGDOMS_TASK_REWARD_REQ: 5442;
    readonly GAME_CMD_GET_THREE_KINGDOMS_TASK_REWARD_RSP: 5443;
    readonly GAME_CMD_GET_WISH_LOTTERY_INFO_REQ: 5444;
    readonly GAME_CMD_GET_WISH_LOTTERY_INFO_RSP: 5445;
    readonly GAME_CMD_GET_WISH_LOTTERY_LUCK_RANK_REQ: 5446;
    readonly GAME_CMD_GET_WISH_LOTTERY_LUCK_RANK_RSP: 5447;
    readonly GAME_CMD_GET_WISH_LOTTERY_ROUNDS_INFO_REQ: 5448;
    readonly GAME_CMD_GET_WISH_LOTTERY_ROUNDS_INFO_RSP: 5449;
    readonly GAME_CMD_WISH_LOTTERY_LIKE_REQ: 5450;
    readonly GAME_CMD_WISH_LOTTERY_LIKE_RSP: 5451;
    readonly GAME_CMD_WISH_LOTTERY_PLAY_REQ: 5452;
    readonly GAME_CMD_WISH_LOTTERY_PLAY_RSP: 5453;
    /**
     * The broadcast stands apart from the paired codes. It has no response code beside it, and its
     * prefix is BROADCAST_CMD_, with the leading Broadcast of the message name not repeated after
     * it.
     */
    readonly BROADCAST_CMD_WISH_LOTTERY_RANK_CHANGE: 50015;
  }
}

/**
 * A run-time copy of the schema, one message per line. The name comes first, optionally followed
 * by =code and then =constant; after a space come the fields, where Ary*DragonBoatPackRow is an
 * array and Head:RspHead a single message. Responses carry no code here: 5401 appears in Commands,
 * while the text gives only 5400 for the request. Lines without fields still end in a space, which
 * an editor that trims trailing blanks would remove. The literal opens with a line break, so
 * splitting it on line breaks yields an empty first entry.
 */
export const themedText = `
DragonBoatLotteryBoxReward Ary*DragonBoatLotteryBoxRewardRow
DragonBoatLotteryBoxRewardRow 
DragonBoatLotteryFloor Ary*DragonBoatLotteryFloorRow
DragonBoatLotteryFloorRow 
DragonBoatLotteryPreview Ary*DragonBoatLotteryPreviewRow
DragonBoatLotteryPreviewRow 
DragonBoatPack Ary*DragonBoatPackRow
DragonBoatPackRow 
DragonBoatSelfRankReward Ary*DragonBoatSelfRankRewardRow
DragonBoatSelfRankRewardRow 
DragonBoatServerRankReward Ary*DragonBoatServerRankRewardRow
DragonBoatServerRankRewardRow 
DragonBoatTask Ary*DragonBoatTaskRow
DragonBoatTaskRow 
EnergyForestPack Ary*EnergyForestPackRow
EnergyForestPackRow 
EnergyForestSelfRankReward Ary*EnergyForestSelfRankRewardRow
EnergyForestSelfRankRewardRow 
EnergyForestServerRankReward Ary*EnergyForestServerRankRewardRow
EnergyForestServerRankRewardRow 
EnergyForestTask Ary*EnergyForestTaskRow
EnergyForestTaskRow 
HavocTempleActivityPack Ary*HavocTempleActivityPackRow
HavocTempleActivityPackRow 
HavocTempleActivityTask Ary*HavocTempleActivityTaskRow
HavocTempleActivityTaskRow 
HavocTempleActivtyFundList Ary*HavocTempleActivtyFundListRow
HavocTempleActivtyFundListRow 
HavocTempleActivtyFundPurchase Ary*HavocTempleActivtyFundPurchaseRow
HavocTempleActivtyFundPurchaseRow 
QiXiPack Ary*QiXiPackRow
QiXiPackRow 
QiXiTask Ary*QiXiTaskRow
QiXiTaskRow 
QiXiWishLottery Ary*QiXiWishLotteryRow
QiXiWishLotteryRow 
QiXiWishLotteryRound Ary*QiXiWishLotteryRoundRow
QiXiWishLotteryRoundRow 
ThreeKingdomsFundList Ary*ThreeKingdomsFundListRow
ThreeKingdomsFundListRow 
ThreeKingdomsFundPurchase Ary*ThreeKingdomsFundPurchaseRow
ThreeKingdomsFundPurchaseRow 
ThreeKingdomsPack Ary*ThreeKingdomsPackRow
ThreeKingdomsPackRow 
ThreeKingdomsTask Ary*ThreeKingdomsTaskRow
ThreeKingdomsTaskRow 
ChooseEnergyForestGrandRewardReq=5400 
ChooseEnergyForestGrandRewardRsp Head:RspHead
DragonBoatLotteryFloorRewardReq=5402 
DragonBoatLotteryFloorRewardRsp Head:RspHead
DragonBoatLotteryNextFloorReq=5404 
DragonBoatLotteryNextFloorRsp Head:RspHead
DragonBoatLotteryPlayReq=5406=GAME_CMD_DRAGONBOAT_LOTTERY_PLAY_REQ 
DragonBoatLotteryPlayRsp Head:RspHead
EnergyForestLotteryFreeRefreshReq=5408 
EnergyForestLotteryFreeRefreshRsp Head:RspHead
EnergyForestLotteryReq=5410 
EnergyForestLotteryRsp Head:RspHead
GetDragonBoatLotteryInfoReq=5412 
GetDragonBoatLotteryInfoRsp Head:RspHead
GetEnergyForestDrawedRewardInfoReq=5414 
GetEnergyForestDrawedRewardInfoRsp Head:RspHead
GetEnergyForestLotteryInfoReq=5416 
GetEnergyForestLotteryInfoRsp Head:RspHead
GetEnergyForestStageRewardReq=5418 
GetEnergyForestStageRewardRsp Head:RspHead
GetHavocTempleFundActivityInfoReq=5420 
GetHavocTempleFundActivityInfoRsp Head:RspHead
GetHavocTempleFundActivityRewardReq=5422 
GetHavocTempleFundActivityRewardRsp Head:RspHead
GetHavocTemplePackFreeRewardReq=5424 
GetHavocTemplePackFreeRewardRsp Head:RspHead
GetHavocTemplePackInfoReq=5426 
GetHavocTemplePackInfoRsp Head:RspHead
GetHavocTempleTaskInfoReq=5428 
GetHavocTempleTaskInfoRsp Head:RspHead
GetHavocTempleTaskRewardReq=5430 
GetHavocTempleTaskRewardRsp Head:RspHead
GetThreeKingdomsFundActivityInfoReq=5432 
GetThreeKingdomsFundActivityInfoRsp Head:RspHead
GetThreeKingdomsFundActivityRewardReq=5434 
GetThreeKingdomsFundActivityRewardRsp Head:RspHead
GetThreeKingdomsPackFreeRewardReq=5436 
GetThreeKingdomsPackFreeRewardRsp Head:RspHead
GetThreeKingdomsPackInfoReq=5438 
GetThreeKingdomsPackInfoRsp Head:RspHead
GetThreeKingdomsTaskInfoReq=5440 
GetThreeKingdomsTaskInfoRsp Head:RspHead
GetThreeKingdomsTaskRewardReq=5442 
GetThreeKingdomsTaskRewardRsp Head:RspHead
GetWishLotteryInfoReq=5444 
GetWishLotteryInfoRsp Head:RspHead
GetWishLotteryLuckRankReq=5446 
GetWishLotteryLuckRankRsp Head:RspHead
GetWishLotteryRoundsInfoReq=5448 
GetWishLotteryRoundsInfoRsp Head:RspHead
WishLotteryLikeReq=5450 
WishLotteryLikeRsp Head:RspHead
WishLotteryPlayReq=5452 
WishLotteryPlayRsp Head:RspHead
BroadcastWishLotteryRankChange=50015 
HavocTemplePackInfo 
HavocTempleTaskConfig 
HavocTempleTaskItem 
WishLotteryRankItem `;
