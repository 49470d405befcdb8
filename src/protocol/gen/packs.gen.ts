// Made by scripts/protocol/generate.ts from schema/packs.proto and schema/tables/packs.proto.
import type { MessageClass, Request } from '../message';

/**
 * A message here is joined by its name across up to four places: the interface in pb, the entry in
 * Members, the key in Commands and the line in packsText. The compiler links the first two through
 * MessageClass, but it cannot read the text, so a rename or a new field that misses one of them is
 * not reported. Two families share the file: request and response pairs, which have command
 * numbers, and tables made of an Ary of rows, which have none.
 */
declare module '../pb' {
  namespace pb {
    // The type argument is what ties a request to its answer: code that is generic over Request
    // can infer BuyAdventureTreasureActivityLevelRsp from the request alone. The pairing is
    // written out by hand of the generator on each request, so it does not depend on the two names
    // looking alike.
    interface BuyAdventureTreasureActivityLevelReq extends Request<BuyAdventureTreasureActivityLevelRsp> {
    }
    // Head is declared nullable, so under strict null checks a caller has to deal with null before
    // reading anything from it. The same holds for the other responses in this file.
    interface BuyAdventureTreasureActivityLevelRsp {
      Head: RspHead | null;
    }
    // The command key follows from the name by splitting at capitals and adding GAME_CMD:
    // ChooseCustomGiftPackRewardReq gives GAME_CMD_CHOOSE_CUSTOM_GIFT_PACK_REWARD_REQ, number
    // 5802. Renaming the message therefore also means renaming its key.
    interface ChooseCustomGiftPackRewardReq extends Request<ChooseCustomGiftPackRewardRsp> {
    }
    interface ChooseCustomGiftPackRewardRsp {
      Head: RspHead | null;
    }
    // As declared here, the requests of this file have the same shape as one another, because
    // their response types also match. TypeScript compares shapes and not names, so passing this
    // request where GetAdventureTreasureActivityRewardReq is expected compiles. What tells them
    // apart is the command number, 5804 against 5806.
    interface GetAdventureTreasureActivityInfoReq extends Request<GetAdventureTreasureActivityInfoRsp> {
    }
    interface GetAdventureTreasureActivityInfoRsp {
      Head: RspHead | null;
    }
    interface GetAdventureTreasureActivityRewardReq extends Request<GetAdventureTreasureActivityRewardRsp> {
    }
    interface GetAdventureTreasureActivityRewardRsp {
      Head: RspHead | null;
    }
    // The answer to this request, 5808, is number 5809. The request for the pack's information is
    // a separate message with its own pair, 5810 and 5811.
    interface GetCustomGiftPackFreeRewardReq extends Request<GetCustomGiftPackFreeRewardRsp> {
    }
    interface GetCustomGiftPackFreeRewardRsp {
      Head: RspHead | null;
    }
    interface GetCustomGiftPackInfoReq extends Request<GetCustomGiftPackInfoRsp> {
    }
    interface GetCustomGiftPackInfoRsp {
      Head: RspHead | null;
    }
    // Nothing in the types links this exchange to the DailySaving and DailySavingConst tables
    // further down. They share part of a name, but no field of one refers to the other.
    interface GetDailySavingActivityInfoReq extends Request<GetDailySavingActivityInfoRsp> {
    }
    interface GetDailySavingActivityInfoRsp {
      Head: RspHead | null;
    }
    interface GetDailySavingActivityRewardReq extends Request<GetDailySavingActivityRewardRsp> {
    }
    interface GetDailySavingActivityRewardRsp {
      Head: RspHead | null;
    }
    // GroupPackStage below is a table and has no command number; this request is the message that
    // has one, 5816. Searching for the shorter name finds both.
    interface GetGroupPackStageRewardReq extends Request<GetGroupPackStageRewardRsp> {
    }
    interface GetGroupPackStageRewardRsp {
      Head: RspHead | null;
    }
    // Easy to confuse with GetHeroSupplyInfoRewardReq, whose name merely adds Reward before the
    // suffix. They are separate exchanges: this one uses 5818 and 5819, the other 5820 and 5821.
    interface GetHeroSupplyInfoReq extends Request<GetHeroSupplyInfoRsp> {
    }
    interface GetHeroSupplyInfoRsp {
      Head: RspHead | null;
    }
    interface GetHeroSupplyInfoRewardReq extends Request<GetHeroSupplyInfoRewardRsp> {
    }
    interface GetHeroSupplyInfoRewardRsp {
      Head: RspHead | null;
    }
    interface GetLimitPackageActivityInfoReq extends Request<GetLimitPackageActivityInfoRsp> {
    }
    interface GetLimitPackageActivityInfoRsp {
      Head: RspHead | null;
    }
    // This exchange is spelled MonthCard, while the related-looking tables below are spelled
    // MouthlyCard. A search for one spelling does not find the other.
    interface GetMonthCardInfoReq extends Request<GetMonthCardInfoRsp> {
    }
    interface GetMonthCardInfoRsp {
      Head: RspHead | null;
    }
    // The words MultiGroupPack, MultiPack and MultiStageGiftPack mark three separate sets of
    // messages. This request is 5826, GetMultiPackInfoReq is 5830 and GetMultiStageGiftPackInfoReq
    // is 5834, so check the whole name before picking a command.
    interface GetMultiGroupPackInfoReq extends Request<GetMultiGroupPackInfoRsp> {
    }
    interface GetMultiGroupPackInfoRsp {
      Head: RspHead | null;
    }
    interface GetMultiPackFreeRewardReq extends Request<GetMultiPackFreeRewardRsp> {
    }
    interface GetMultiPackFreeRewardRsp {
      Head: RspHead | null;
    }
    interface GetMultiPackInfoReq extends Request<GetMultiPackInfoRsp> {
    }
    interface GetMultiPackInfoRsp {
      Head: RspHead | null;
    }
    // The longest names here still follow the same rule for keys: each capital starts a new word,
    // so this becomes GAME_CMD_GET_MULTI_STAGE_GIFT_PACK_FREE_REWARD_REQ, number 5832.
    interface GetMultiStageGiftPackFreeRewardReq extends Request<GetMultiStageGiftPackFreeRewardRsp> {
    }
    interface GetMultiStageGiftPackFreeRewardRsp {
      Head: RspHead | null;
    }
    interface GetMultiStageGiftPackInfoReq extends Request<GetMultiStageGiftPackInfoRsp> {
    }
    interface GetMultiStageGiftPackInfoRsp {
      Head: RspHead | null;
    }
    interface GetPermanentCardInfoReq extends Request<GetPermanentCardInfoRsp> {
    }
    interface GetPermanentCardInfoRsp {
      Head: RspHead | null;
    }
    // Information and reward are two exchanges, 5838 and 5840, each with its own response type.
    // Both responses declare just Head, so the compiler accepts either in place of the other.
    interface GetPiggyBankInfoReq extends Request<GetPiggyBankInfoRsp> {
    }
    interface GetPiggyBankInfoRsp {
      Head: RspHead | null;
    }
    interface GetPiggyBankRewardReq extends Request<GetPiggyBankRewardRsp> {
    }
    interface GetPiggyBankRewardRsp {
      Head: RspHead | null;
    }
    interface GetStarterPackInfoReq extends Request<GetStarterPackInfoRsp> {
    }
    interface GetStarterPackInfoRsp {
      Head: RspHead | null;
    }
    interface GetStarterPackRewardReq extends Request<GetStarterPackRewardRsp> {
    }
    interface GetStarterPackRewardRsp {
      Head: RspHead | null;
    }
    // The answer to this request is GetUniversalFundInfoRsp. UniversalFundInfo without the prefix
    // and suffix is a different thing, a table with rows, declared near the end of this namespace.
    interface GetUniversalFundInfoReq extends Request<GetUniversalFundInfoRsp> {
    }
    interface GetUniversalFundInfoRsp {
      Head: RspHead | null;
    }
    // This name has no leading Get, unlike the other reward requests of this file, and the key
    // follows it: GAME_CMD_UNIVERSAL_FUND_REWARD_REQ, number 5848. Adding Get by habit gives a key
    // that Commands does not declare.
    interface UniversalFundRewardReq extends Request<UniversalFundRewardRsp> {
    }
    interface UniversalFundRewardRsp {
      Head: RspHead | null;
    }
    // Neither a request, a response nor a table: it has no command number and no Ary. It still has
    // an entry in Members and a line in packsText like the rest.
    interface MultiPackItemInfo {
    }
    // Tables come in two parts: a holder whose one field is Ary, and a row type named after the
    // holder with Row added. In packsText this is written Ary*AdventureTreasureRow, where the star
    // marks an array and the name after it gives the type of its elements.
    interface AdventureTreasure {
      Ary: AdventureTreasureRow[];
    }
    // An interface without fields accepts any value except null and undefined, so the compiler
    // does not notice when rows of another table are passed here. Reading a column does fail to
    // compile until that column is declared, and a declared column also needs its name on the
    // matching line of packsText.
    interface AdventureTreasureRow {
    }
    // Const is part of the name, not a modifier: this table has the same holder and row shape as
    // the others, and Ary can be reassigned as far as the type is concerned.
    interface AdventureTreasureConst {
      Ary: AdventureTreasureConstRow[];
    }
    interface AdventureTreasureConstRow {
    }
    interface AdventureTreasurePurchase {
      Ary: AdventureTreasurePurchaseRow[];
    }
    interface AdventureTreasurePurchaseRow {
    }
    // The table is named CustomGiftPackage, whereas the requests above say CustomGiftPack. One
    // name is the beginning of the other, so a plain text search for the shorter one also returns
    // this table.
    interface CustomGiftPackage {
      Ary: CustomGiftPackageRow[];
    }
    interface CustomGiftPackageRow {
    }
    interface DailyPicks {
      Ary: DailyPicksRow[];
    }
    interface DailyPicksRow {
    }
    // DailyPicksBuyAll begins with the name of the table before it but has its own row type. Since
    // both row types are empty, swapping their arrays would not be reported.
    interface DailyPicksBuyAll {
      Ary: DailyPicksBuyAllRow[];
    }
    interface DailyPicksBuyAllRow {
    }
    interface DailySaving {
      Ary: DailySavingRow[];
    }
    interface DailySavingRow {
    }
    interface DailySavingConst {
      Ary: DailySavingConstRow[];
    }
    interface DailySavingConstRow {
    }
    // GroupPack and GroupPackStage are separate holders. No field connects a row of one to rows of
    // the other, so the types give no key for looking up a stage from a pack.
    interface GroupPack {
      Ary: GroupPackRow[];
    }
    interface GroupPackRow {
    }
    interface GroupPackStage {
      Ary: GroupPackStageRow[];
    }
    interface GroupPackStageRow {
    }
    interface HeroSupply {
      Ary: HeroSupplyRow[];
    }
    interface HeroSupplyRow {
    }
    // The row type is HeroSupplyPurchaseRow, not HeroSupplyRow. The Ary element type has to agree
    // with the name after the star in packsText, and the compiler checks only the interface side.
    interface HeroSupplyPurchase {
      Ary: HeroSupplyPurchaseRow[];
    }
    interface HeroSupplyPurchaseRow {
    }
    interface HotSalePack {
      Ary: HotSalePackRow[];
    }
    interface HotSalePackRow {
    }
    interface LimitPackage {
      Ary: LimitPackageRow[];
    }
    interface LimitPackageRow {
    }
    // MouthlyCard is the exact identifier in the interface, in Members and in packsText. Changing
    // the spelling in just one of them breaks the match by name between the types and the text.
    interface MouthlyCard {
      Ary: MouthlyCardRow[];
    }
    interface MouthlyCardRow {
    }
    interface MouthlyCardPurchase {
      Ary: MouthlyCardPurchaseRow[];
    }
    interface MouthlyCardPurchaseRow {
    }
    interface MultiStageGiftPack {
      Ary: MultiStageGiftPackRow[];
    }
    interface MultiStageGiftPackRow {
    }
    // Res is not the response suffix, which is Rsp in this file. This is a table like its
    // neighbours, with an Ary and a row type, and it has no command number.
    interface MultiStageGiftPackRes {
      Ary: MultiStageGiftPackResRow[];
    }
    interface MultiStageGiftPackResRow {
    }
    // The inner capital in NewBieGift matters, since property names and the names in the text are
    // case-sensitive.
    interface NewBieGift {
      Ary: NewBieGiftRow[];
    }
    interface NewBieGiftRow {
    }
    interface PermanentCard {
      Ary: PermanentCardRow[];
    }
    interface PermanentCardRow {
    }
    interface PermanentCardConst {
      Ary: PermanentCardConstRow[];
    }
    interface PermanentCardConstRow {
    }
    // Three tables begin with PermanentCard: the plain one, Const and Privilege. Each has its own
    // row type, so a new column belongs on the row of the table that holds it and is not shared
    // with the other two.
    interface PermanentCardPrivilege {
      Ary: PermanentCardPrivilegeRow[];
    }
    interface PermanentCardPrivilegeRow {
    }
    interface PurpleDiamondPack {
      Ary: PurpleDiamondPackRow[];
    }
    interface PurpleDiamondPackRow {
    }
    interface SpecialOfferDayGift {
      Ary: SpecialOfferDayGiftRow[];
    }
    interface SpecialOfferDayGiftRow {
    }
    // The day and week tables are declared apart, with no common base type. Code meant to serve
    // both needs a union or a generic parameter, and a column added to one does not appear on the
    // other.
    interface SpecialOfferWeekGift {
      Ary: SpecialOfferWeekGiftRow[];
    }
    interface SpecialOfferWeekGiftRow {
    }
    interface UniversalFund {
      Ary: UniversalFundRow[];
    }
    interface UniversalFundRow {
    }
    // Despite the ending Info, this is a table and not the body of GetUniversalFundInfoRsp, which
    // declares no field of this type.
    interface UniversalFundInfo {
      Ary: UniversalFundInfoRow[];
    }
    interface UniversalFundInfoRow {
    }
    interface UniversalFundPurchase {
      Ary: UniversalFundPurchaseRow[];
    }
    interface UniversalFundPurchaseRow {
    }
  }
  // Members merges with the interface of the same name in ../pb, as do the Members blocks of the
  // sibling generated files. If two blocks declare one name with different types, the compiler
  // reports an error, so message names have to be unique across those files.
  interface Members {
    /**
     * Each entry maps a runtime name to a MessageClass for the interface of the same name in pb.
     * The readonly mark blocks assignment through this type at compile time only; it does not
     * freeze the object.
     */
    readonly BuyAdventureTreasureActivityLevelReq: MessageClass<pb.BuyAdventureTreasureActivityLevelReq>;
    readonly BuyAdventureTreasureActivityLevelRsp: MessageClass<pb.BuyAdventureTreasureActivityLevelRsp>;
    readonly ChooseCustomGiftPackRewardReq: MessageClass<pb.ChooseCustomGiftPackRewardReq>;
    readonly ChooseCustomGiftPackRewardRsp: MessageClass<pb.ChooseCustomGiftPackRewardRsp>;
    readonly GetAdventureTreasureActivityInfoReq: MessageClass<pb.GetAdventureTreasureActivityInfoReq>;
    readonly GetAdventureTreasureActivityInfoRsp: MessageClass<pb.GetAdventureTreasureActivityInfoRsp>;
    readonly GetAdventureTreasureActivityRewardReq: MessageClass<pb.GetAdventureTreasureActivityRewardReq>;
    readonly GetAdventureTreasureActivityRewardRsp: MessageClass<pb.GetAdventureTreasureActivityRewardRsp>;
    readonly GetCustomGiftPackFreeRewardReq: MessageClass<pb.GetCustomGiftPackFreeRewardReq>;
    readonly GetCustomGiftPackFreeRewardRsp: MessageClass<pb.GetCustomGiftPackFreeRewardRsp>;
    readonly GetCustomGiftPackInfoReq: MessageClass<pb.GetCustomGiftPackInfoReq>;
    readonly GetCustomGiftPackInfoRsp: MessageClass<pb.GetCustomGiftPackInfoRsp>;
    readonly GetDailySavingActivityInfoReq: MessageClass<pb.GetDailySavingActivityInfoReq>;
    readonly GetDailySavingActivityInfoRsp: MessageClass<pb.GetDailySavingActivityInfoRsp>;
    readonly GetDailySavingActivityRewardReq: MessageClass<pb.GetDailySavingActivityRewardReq>;
    readonly GetDailySavingActivityRewardRsp: MessageClass<pb.GetDailySavingActivityRewardRsp>;
    readonly GetGroupPackStageRewardReq: MessageClass<pb.GetGroupPackStageRewardReq>;
    readonly GetGroupPackStageRewardRsp: MessageClass<pb.GetGroupPackStageRewardRsp>;
    readonly GetHeroSupplyInfoReq: MessageClass<pb.GetHeroSupplyInfoReq>;
    readonly GetHeroSupplyInfoRsp: MessageClass<pb.GetHeroSupplyInfoRsp>;
    readonly GetHeroSupplyInfoRewardReq: MessageClass<pb.GetHeroSupplyInfoRewardReq>;
    readonly GetHeroSupplyInfoRewardRsp: MessageClass<pb.GetHeroSupplyInfoRewardRsp>;
    readonly GetLimitPackageActivityInfoReq: MessageClass<pb.GetLimitPackageActivityInfoReq>;
    readonly GetLimitPackageActivityInfoRsp: MessageClass<pb.GetLimitPackageActivityInfoRsp>;
    readonly GetMonthCardInfoReq: MessageClass<pb.GetMonthCardInfoReq>;
    readonly GetMonthCardInfoRsp: MessageClass<pb.GetMonthCardInfoRsp>;
    readonly GetMultiGroupPackInfoReq: MessageClass<pb.GetMultiGroupPackInfoReq>;
    readonly GetMultiGroupPackInfoRsp: MessageClass<pb.GetMultiGroupPackInfoRsp>;
    readonly GetMultiPackFreeRewardReq: MessageClass<pb.GetMultiPackFreeRewardReq>;
    readonly GetMultiPackFreeRewardRsp: MessageClass<pb.GetMultiPackFreeRewardRsp>;
    readonly GetMultiPackInfoReq: MessageClass<pb.GetMultiPackInfoReq>;
    readonly GetMultiPackInfoRsp: MessageClass<pb.GetMultiPackInfoRsp>;
    readonly GetMultiStageGiftPackFreeRewardReq: MessageClass<pb.GetMultiStageGiftPackFreeRewardReq>;
    readonly GetMultiStageGiftPackFreeRewardRsp: MessageClass<pb.GetMultiStageGiftPackFreeRewardRsp>;
    readonly GetMultiStageGiftPackInfoReq: MessageClass<pb.GetMultiStageGiftPackInfoReq>;
    readonly GetMultiStageGiftPackInfoRsp: MessageClass<pb.GetMultiStageGiftPackInfoRsp>;
    readonly GetPermanentCardInfoReq: MessageClass<pb.GetPermanentCardInfoReq>;
    readonly GetPermanentCardInfoRsp: MessageClass<pb.GetPermanentCardInfoRsp>;
    readonly GetPiggyBankInfoReq: MessageClass<pb.GetPiggyBankInfoReq>;
    readonly GetPiggyBankInfoRsp: MessageClass<pb.GetPiggyBankInfoRsp>;
    readonly GetPiggyBankRewardReq: MessageClass<pb.GetPiggyBankRewardReq>;
    readonly GetPiggyBankRewardRsp: MessageClass<pb.GetPiggyBankRewardRsp>;
    readonly GetStarterPackInfoReq: MessageClass<pb.GetStarterPackInfoReq>;
    readonly GetStarterPackInfoRsp: MessageClass<pb.GetStarterPackInfoRsp>;
    readonly GetStarterPackRewardReq: MessageClass<pb.GetStarterPackRewardReq>;
    readonly GetStarterPackRewardRsp: MessageClass<pb.GetStarterPackRewardRsp>;
    readonly GetUniversalFundInfoReq: MessageClass<pb.GetUniversalFundInfoReq>;
    readonly GetUniversalFundInfoRsp: MessageClass<pb.GetUniversalFundInfoRsp>;
    readonly UniversalFundRewardReq: MessageClass<pb.UniversalFundRewardReq>;
    readonly UniversalFundRewardRsp: MessageClass<pb.UniversalFundRewardRsp>;
    /**
     * From here on the entries have no counterpart in Commands. They are reached by class, not by
     * command number.
     */
    readonly MultiPackItemInfo: MessageClass<pb.MultiPackItemInfo>;
    /**
     * Holder and row each get an entry of their own, so the 28 tables account for 56 entries down
     * to the end of this block.
     */
    readonly AdventureTreasure: MessageClass<pb.AdventureTreasure>;
    readonly AdventureTreasureRow: MessageClass<pb.AdventureTreasureRow>;
    readonly AdventureTreasureConst: MessageClass<pb.AdventureTreasureConst>;
    readonly AdventureTreasureConstRow: MessageClass<pb.AdventureTreasureConstRow>;
    readonly AdventureTreasurePurchase: MessageClass<pb.AdventureTreasurePurchase>;
    readonly AdventureTreasurePurchaseRow: MessageClass<pb.AdventureTreasurePurchaseRow>;
    readonly CustomGiftPackage: MessageClass<pb.CustomGiftPackage>;
    readonly CustomGiftPackageRow: MessageClass<pb.CustomGiftPackageRow>;
    readonly DailyPicks: MessageClass<pb.DailyPicks>;
    readonly DailyPicksRow: MessageClass<pb.DailyPicksRow>;
    readonly DailyPicksBuyAll: MessageClass<pb.DailyPicksBuyAll>;
    readonly DailyPicksBuyAllRow: MessageClass<pb.DailyPicksBuyAllRow>;
    readonly DailySaving: MessageClass<pb.DailySaving>;
    readonly DailySavingRow: MessageClass<pb.DailySavingRow>;
    readonly DailySavingConst: MessageClass<pb.DailySavingConst>;
    readonly DailySavingConstRow: MessageClass<pb.DailySavingConstRow>;
    readonly GroupPack: MessageClass<pb.GroupPack>;
    readonly GroupPackRow: MessageClass<pb.GroupPackRow>;
    readonly GroupPackStage: MessageClass<pb.GroupPackStage>;
    readonly GroupPackStageRow: MessageClass<pb.GroupPackStageRow>;
    readonly HeroSupply: MessageClass<pb.HeroSupply>;
    readonly HeroSupplyRow: MessageClass<pb.HeroSupplyRow>;
    readonly HeroSupplyPurchase: MessageClass<pb.HeroSupplyPurchase>;
    readonly HeroSupplyPurchaseRow: MessageClass<pb.HeroSupplyPurchaseRow>;
    readonly HotSalePack: MessageClass<pb.HotSalePack>;
    readonly HotSalePackRow: MessageClass<pb.HotSalePackRow>;
    readonly LimitPackage: MessageClass<pb.LimitPackage>;
    readonly LimitPackageRow: MessageClass<pb.LimitPackageRow>;
    readonly MouthlyCard: MessageClass<pb.MouthlyCard>;
    readonly MouthlyCardRow: MessageClass<pb.MouthlyCardRow>;
    readonly MouthlyCardPurchase: MessageClass<pb.MouthlyCardPurchase>;
    readonly MouthlyCardPurchaseRow: MessageClass<pb.MouthlyCardPurchaseRow>;
    readonly MultiStageGiftPack: MessageClass<pb.MultiStageGiftPack>;
    readonly MultiStageGiftPackRow: MessageClass<pb.MultiStageGiftPackRow>;
    readonly MultiStageGiftPackRes: MessageClass<pb.MultiStageGiftPackRes>;
    readonly MultiStageGiftPackResRow: MessageClass<pb.MultiStageGiftPackResRow>;
    readonly NewBieGift: MessageClass<pb.NewBieGift>;
    readonly NewBieGiftRow: MessageClass<pb.NewBieGiftRow>;
    readonly PermanentCard: MessageClass<pb.PermanentCard>;
    readonly PermanentCardRow: MessageClass<pb.PermanentCardRow>;
    readonly PermanentCardConst: MessageClass<pb.PermanentCardConst>;
    readonly PermanentCardConstRow: MessageClass<pb.PermanentCardConstRow>;
    readonly PermanentCardPrivilege: MessageClass<pb.PermanentCardPrivilege>;
    readonly PermanentCardPrivilegeRow: MessageClass<pb.PermanentCardPrivilegeRow>;
    readonly PurpleDiamondPack: MessageClass<pb.PurpleDiamondPack>;
    readonly PurpleDiamondPackRow: MessageClass<pb.PurpleDiamondPackRow>;
    readonly SpecialOfferDayGift: MessageClass<pb.SpecialOfferDayGift>;
    readonly SpecialOfferDayGiftRow: MessageClass<pb.SpecialOfferDayGiftRow>;
    readonly SpecialOfferWeekGift: MessageClass<pb.SpecialOfferWeekGift>;
    readonly SpecialOfferWeekGiftRow: MessageClass<pb.SpecialOfferWeekGiftRow>;
    readonly UniversalFund: MessageClass<pb.UniversalFund>;
    readonly UniversalFundRow: MessageClass<pb.UniversalFundRow>;
    readonly UniversalFundInfo: MessageClass<pb.UniversalFundInfo>;
    readonly UniversalFundInfoRow: MessageClass<pb.UniversalFundInfoRow>;
    readonly UniversalFundPurchase: MessageClass<pb.UniversalFundPurchase>;
    readonly UniversalFundPurchaseRow: MessageClass<pb.UniversalFundPurchaseRow>;
  }
  // The block runs without gaps from 5800 to 5849, which makes 25 pairs: requests are even and
  // each response is the next odd number. For example, GET_HERO_SUPPLY_INFO is 5818 for the
  // request and 5819 for the response. A pair inserted in the middle would shift the numbers after
  // it, which changes the meaning of commands already agreed with the other end.
  interface Commands {
    /**
     * The types are literal numbers and not plain number, so code can tell commands apart at
     * compile time, and comparing a command with the wrong literal is an error. The declaration
     * itself assigns no value at runtime.
     */
    readonly GAME_CMD_BUY_ADVENTURE_TREASURE_ACTIVITY_LEVEL_REQ: 5800;
    readonly GAME_CMD_BUY_ADVENTURE_TREASURE_ACTIVITY_LEVEL_RSP: 5801;
    readonly GAME_CMD_CHOOSE_CUSTOM_GIFT_PACK_REWARD_REQ: 5802;
    readonly GAME_CMD_CHOOSE_CUSTOM_GIFT_PACK_REWARD_RSP: 5803;
    readonly GAME_CMD_GET_ADVENTURE_TREASURE_ACTIVITY_INFO_REQ: 5804;
    readonly GAME_CMD_GET_ADVENTURE_TREASURE_ACTIVITY_INFO_RSP: 5805;
    readonly GAME_CMD_GET_ADVENTURE_TREASURE_ACTIVITY_REWARD_REQ: 5806;
    readonly GAME_CMD_GET_ADVENTURE_TREASURE_ACTIVITY_REWARD_RSP: 5807;
    readonly GAME_CMD_GET_CUSTOM_GIFT_PACK_FREE_REWARD_REQ: 5808;
    readonly GAME_CMD_GET_CUSTOM_GIFT_PACK_FREE_REWARD_RSP: 5809;
    readonly GAME_CMD_GET_CUSTOM_GIFT_PACK_INFO_REQ: 5810;
    readonly GAME_CMD_GET_CUSTOM_GIFT_PACK_INFO_RSP: 5811;
    readonly GAME_CMD_GET_DAILY_SAVING_ACTIVITY_INFO_REQ: 5812;
    readonly GAME_CMD_GET_DAILY_SAVING_ACTIVITY_INFO_RSP: 5813;
    readonly GAME_CMD_GET_DAILY_SAVING_ACTIVITY_REWARD_REQ: 5814;
    readonly GAME_CMD_GET_DAILY_SAVING_ACTIVITY_REWARD_RSP: 5815;
    readonly GAME_CMD_GET_GROUP_PACK_STAGE_REWARD_REQ: 5816;
    readonly GAME_CMD_GET_GROUP_PACK_STAGE_REWARD_RSP: 5817;
    readonly GAME_CMD_GET_HERO_SUPPLY_INFO_REQ: 5818;
    readonly GAME_CMD_GET_HERO_SUPPLY_INFO_RSP: 5819;
    readonly GAME_CMD_GET_HERO_SUPPLY_INFO_REWARD_REQ: 5820;
    readonly GAME_CMD_GET_HERO_SUPPLY_INFO_REWARD_RSP: 5821;
    readonly GAME_CMD_GET_LIMIT_PACKAGE_ACTIVITY_INFO_REQ: 5822;
    readonly GAME_CMD_GET_LIMIT_PACKAGE_ACTIVITY_INFO_RSP: 5823;
    readonly GAME_CMD_GET_MONTH_CARD_INFO_REQ: 5824;
    readonly GAME_CMD_GET_MONTH_CARD_INFO_RSP: 5825;
    readonly GAME_CMD_GET_MULTI_GROUP_PACK_INFO_REQ: 5826;
    readonly GAME_CMD_GET_MULTI_GROUP_PACK_INFO_RSP: 5827;
    readonly GAME_CMD_GET_MULTI_PACK_FREE_REWARD_REQ: 5828;
    readonly GAME_CMD_GET_MULTI_PACK_FREE_REWARD_RSP: 5829;
    readonly GAME_CMD_GET_MULTI_PACK_INFO_REQ: 5830;
    readonly GAME_CMD_GET_MULTI_PACK_INFO_RSP: 5831;
    readonly GAME_CMD_GET_MULTI_STAGE_GIFT_PACK_FREE_REWARD_REQ: 5832;
    readonly GAME_CMD_GET_MULTI_STAGE_GIFT_PACK_FREE_REWARD_RSP: 5833;
    readonly GAME_CMD_GET_MULTI_STAGE_GIFT_PACK_INFO_REQ: 5834;
    readonly GAME_CMD_GET_MULTI_STAGE_GIFT_PACK_INFO_RSP: 5835;
    readonly GAME_CMD_GET_PERMANENT_CARD_INFO_REQ: 5836;
    readonly GAME_CMD_GET_PERMANENT_CARD_INFO_RSP: 5837;
    readonly GAME_CMD_GET_PIGGY_BANK_INFO_REQ: 5838;
    readonly GAME_CMD_GET_PIGGY_BANK_INFO_RSP: 5839;
    readonly GAME_CMD_GET_PIGGY_BANK_REWARD_REQ: 5840;
    readonly GAME_CMD_GET_PIGGY_BANK_REWARD_RSP: 5841;
    readonly GAME_CMD_GET_STARTER_PACK_INFO_REQ: 5842;
    readonly GAME_CMD_GET_STARTER_PACK_INFO_RSP: 5843;
    readonly GAME_CMD_GET_STARTER_PACK_REWARD_REQ: 5844;
    readonly GAME_CMD_GET_STARTER_PACK_REWARD_RSP: 5845;
    readonly GAME_CMD_GET_UNIVERSAL_FUND_INFO_REQ: 5846;
    readonly GAME_CMD_GET_UNIVERSAL_FUND_INFO_RSP: 5847;
    /**
     * The last pair. Another pair continuing the sequence would take 5850 and 5851.
     */
    readonly GAME_CMD_UNIVERSAL_FUND_REWARD_REQ: 5848;
    readonly GAME_CMD_UNIVERSAL_FUND_REWARD_RSP: 5849;
  }
}

/**
 * The runtime counterpart of the types above, one message per line. Requests carry their number,
 * as in GetPiggyBankInfoReq=5838; their responses carry none, though Commands lists 5839. A line
 * without fields still ends in the space that separates name from fields, including the very last
 * one, so trimming trailing whitespace changes the string. The string also opens with a line
 * break, so splitting it at line breaks yields an empty first item.
 */
export const packsText = `
BuyAdventureTreasureActivityLevelReq=5800 
BuyAdventureTreasureActivityLevelRsp Head:RspHead
ChooseCustomGiftPackRewardReq=5802 
ChooseCustomGiftPackRewardRsp Head:RspHead
GetAdventureTreasureActivityInfoReq=5804 
GetAdventureTreasureActivityInfoRsp Head:RspHead
GetAdventureTreasureActivityRewardReq=5806 
GetAdventureTreasureActivityRewardRsp Head:RspHead
GetCustomGiftPackFreeRewardReq=5808 
GetCustomGiftPackFreeRewardRsp Head:RspHead
GetCustomGiftPackInfoReq=5810 
GetCustomGiftPackInfoRsp Head:RspHead
GetDailySavingActivityInfoReq=5812 
GetDailySavingActivityInfoRsp Head:RspHead
GetDailySavingActivityRewardReq=5814 
GetDailySavingActivityRewardRsp Head:RspHead
GetGroupPackStageRewardReq=5816 
GetGroupPackStageRewardRsp Head:RspHead
GetHeroSupplyInfoReq=5818 
GetHeroSupplyInfoRsp Head:RspHead
GetHeroSupplyInfoRewardReq=5820 
GetHeroSupplyInfoRewardRsp Head:RspHead
GetLimitPackageActivityInfoReq=5822 
GetLimitPackageActivityInfoRsp Head:RspHead
GetMonthCardInfoReq=5824 
GetMonthCardInfoRsp Head:RspHead
GetMultiGroupPackInfoReq=5826 
GetMultiGroupPackInfoRsp Head:RspHead
GetMultiPackFreeRewardReq=5828 
GetMultiPackFreeRewardRsp Head:RspHead
GetMultiPackInfoReq=5830 
GetMultiPackInfoRsp Head:RspHead
GetMultiStageGiftPackFreeRewardReq=5832 
GetMultiStageGiftPackFreeRewardRsp Head:RspHead
GetMultiStageGiftPackInfoReq=5834 
GetMultiStageGiftPackInfoRsp Head:RspHead
GetPermanentCardInfoReq=5836 
GetPermanentCardInfoRsp Head:RspHead
GetPiggyBankInfoReq=5838 
GetPiggyBankInfoRsp Head:RspHead
GetPiggyBankRewardReq=5840 
GetPiggyBankRewardRsp Head:RspHead
GetStarterPackInfoReq=5842 
GetStarterPackInfoRsp Head:RspHead
GetStarterPackRewardReq=5844 
GetStarterPackRewardRsp Head:RspHead
GetUniversalFundInfoReq=5846 
GetUniversalFundInfoRsp Head:RspHead
UniversalFundRewardReq=5848 
UniversalFundRewardRsp Head:RspHead
MultiPackItemInfo 
AdventureTreasure Ary*AdventureTreasureRow
AdventureTreasureRow 
AdventureTreasureConst Ary*AdventureTreasureConstRow
AdventureTreasureConstRow 
AdventureTreasurePurchase Ary*AdventureTreasurePurchaseRow
AdventureTreasurePurchaseRow 
CustomGiftPackage Ary*CustomGiftPackageRow
CustomGiftPackageRow 
DailyPicks Ary*DailyPicksRow
DailyPicksRow 
DailyPicksBuyAll Ary*DailyPicksBuyAllRow
DailyPicksBuyAllRow 
DailySaving Ary*DailySavingRow
DailySavingRow 
DailySavingConst Ary*DailySavingConstRow
DailySavingConstRow 
GroupPack Ary*GroupPackRow
GroupPackRow 
GroupPackStage Ary*GroupPackStageRow
GroupPackStageRow 
HeroSupply Ary*HeroSupplyRow
HeroSupplyRow 
HeroSupplyPurchase Ary*HeroSupplyPurchaseRow
HeroSupplyPurchaseRow 
HotSalePack Ary*HotSalePackRow
HotSalePackRow 
LimitPackage Ary*LimitPackageRow
LimitPackageRow 
MouthlyCard Ary*MouthlyCardRow
MouthlyCardRow 
MouthlyCardPurchase Ary*MouthlyCardPurchaseRow
MouthlyCardPurchaseRow 
MultiStageGiftPack Ary*MultiStageGiftPackRow
MultiStageGiftPackRow 
MultiStageGiftPackRes Ary*MultiStageGiftPackResRow
MultiStageGiftPackResRow 
NewBieGift Ary*NewBieGiftRow
NewBieGiftRow 
PermanentCard Ary*PermanentCardRow
PermanentCardRow 
PermanentCardConst Ary*PermanentCardConstRow
PermanentCardConstRow 
PermanentCardPrivilege Ary*PermanentCardPrivilegeRow
PermanentCardPrivilegeRow 
PurpleDiamondPack Ary*PurpleDiamondPackRow
PurpleDiamondPackRow 
SpecialOfferDayGift Ary*SpecialOfferDayGiftRow
SpecialOfferDayGiftRow 
SpecialOfferWeekGift Ary*SpecialOfferWeekGiftRow
SpecialOfferWeekGiftRow 
UniversalFund Ary*UniversalFundRow
UniversalFundRow 
UniversalFundInfo Ary*UniversalFundInfoRow
UniversalFundInfoRow 
UniversalFundPurchase Ary*UniversalFundPurchaseRow
UniversalFundPurchaseRow `;
