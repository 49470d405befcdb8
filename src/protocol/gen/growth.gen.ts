// Made by scripts/protocol/generate.ts from schema/growth.proto and schema/tables/growth.proto.
import type { MessageClass, Request } from '../message';

/**
 * Adds types to the existing '../pb' module instead of declaring a new one, which works because
 * the import above makes this file a module itself. The whole block is erased on compilation.
 * Changing it alters what callers may write in TypeScript, while the run-time content is
 * growthText at the end, so the two have to be changed together.
 */
declare module '../pb' {
  // Declarations in this ambient block count as exported without the export keyword. The namespace
  // merges with pb as declared elsewhere, which is why RspHead can be used below without an
  // import. Two interfaces of the same name would merge silently instead of clashing, so a message
  // name has to be unique in the whole namespace and not just here.
  namespace pb {
    // A request declares no member of its own. What it adds is the type argument, which ties it to
    // its answer. Naming another existing response here would still compile, and callers would
    // then work with the wrong answer type, so the argument must keep the same stem as the
    // request.
    interface ActivateIllustratedGroupAttrReq extends Request<ActivateIllustratedGroupAttrRsp> {
    }
    interface ActivateIllustratedGroupAttrRsp {
      /**
       * Head may be null but is not optional, so with strict null checks a caller has to test it
       * before reading from it. growthText writes the same field as Head:RspHead, where the colon
       * stands for a single value.
       */
      Head: RspHead | null;
    }
    // This name differs from the request above by the word Attr alone, and both are declared
    // alike, so their shapes give the compiler nothing to catch a mix-up with. The command number
    // separates them: 4802 here, 4800 for the Attr request.
    interface ActivateIllustratedGroupReq extends Request<ActivateIllustratedGroupRsp> {
    }
    interface ActivateIllustratedGroupRsp {
      Head: RspHead | null;
    }
    interface DaemonSummonReq extends Request<DaemonSummonRsp> {
    }
    interface DaemonSummonRsp {
      Head: RspHead | null;
    }
    // The request pairs stand in alphabetical order and the command numbers climb with them.
    // DaemonSummonReq precedes this one because R sorts before S, which gives 4804 and then 4806.
    // Neighbouring numbers therefore show neighbouring names, not necessarily related actions.
    interface DaemonSummonScoreExchangeReq extends Request<DaemonSummonScoreExchangeRsp> {
    }
    interface DaemonSummonScoreExchangeRsp {
      Head: RspHead | null;
    }
    interface DaemonUpgradeStarReq extends Request<DaemonUpgradeStarRsp> {
    }
    interface DaemonUpgradeStarRsp {
      Head: RspHead | null;
    }
    interface ElementAwakeLightAllReq extends Request<ElementAwakeLightAllRsp> {
    }
    interface ElementAwakeLightAllRsp {
      Head: RspHead | null;
    }
    interface ElementAwakeUpgradeReq extends Request<ElementAwakeUpgradeRsp> {
    }
    interface ElementAwakeUpgradeRsp {
      Head: RspHead | null;
    }
    // The opposite action is UnEquipDaemonReq, a message of its own at the end of the pairs, with
    // 4854 against 4814 here. There is no shared message with a flag, so a change that concerns
    // both directions has to be made in both places, each with its Members, Commands and
    // growthText entries.
    interface EquipDaemonReq extends Request<EquipDaemonRsp> {
    }
    interface EquipDaemonRsp {
      Head: RspHead | null;
    }
    interface GetDaemonSummonInfoReq extends Request<GetDaemonSummonInfoRsp> {
    }
    interface GetDaemonSummonInfoRsp {
      Head: RspHead | null;
    }
    interface GetElementAwakeInfoReq extends Request<GetElementAwakeInfoRsp> {
    }
    interface GetElementAwakeInfoRsp {
      Head: RspHead | null;
    }
    // Easily confused with GoddessBlessingInfo further down. This pair has command numbers, 4820
    // and 4821, and the response carries a Head. The other is a table with rows and has no number.
    // The leading Get and the Req or Rsp ending tell them apart.
    interface GetGoddessBlessingInfoReq extends Request<GetGoddessBlessingInfoRsp> {
    }
    interface GetGoddessBlessingInfoRsp {
      Head: RspHead | null;
    }
    interface GetGoddessBuildingInfoReq extends Request<GetGoddessBuildingInfoRsp> {
    }
    interface GetGoddessBuildingInfoRsp {
      Head: RspHead | null;
    }
    interface GetIllustratedAttrInfoReq extends Request<GetIllustratedAttrInfoRsp> {
    }
    interface GetIllustratedAttrInfoRsp {
      Head: RspHead | null;
    }
    interface GetIllustratedCollectInfoReq extends Request<GetIllustratedCollectInfoRsp> {
    }
    interface GetIllustratedCollectInfoRsp {
      Head: RspHead | null;
    }
    interface GetIllustratedMainInfoReq extends Request<GetIllustratedMainInfoRsp> {
    }
    interface GetIllustratedMainInfoRsp {
      Head: RspHead | null;
    }
    interface GetIllustratedProgressRewardReq extends Request<GetIllustratedProgressRewardRsp> {
    }
    interface GetIllustratedProgressRewardRsp {
      Head: RspHead | null;
    }
    // Only the word Total separates this pair from the one above. Neither request declares a field
    // of its own, so the choice of message is all that these types let a sender express: 4832
    // here, 4830 above.
    interface GetIllustratedTotalProgressRewardReq extends Request<GetIllustratedTotalProgressRewardRsp> {
    }
    interface GetIllustratedTotalProgressRewardRsp {
      Head: RspHead | null;
    }
    interface GetSkillAwakeInfoReq extends Request<GetSkillAwakeInfoRsp> {
    }
    interface GetSkillAwakeInfoRsp {
      Head: RspHead | null;
    }
    interface GetUserGoddessBlessingConfigReq extends Request<GetUserGoddessBlessingConfigRsp> {
    }
    interface GetUserGoddessBlessingConfigRsp {
      Head: RspHead | null;
    }
    interface GoddessBlessingEquipReq extends Request<GoddessBlessingEquipRsp> {
    }
    interface GoddessBlessingEquipRsp {
      Head: RspHead | null;
    }
    interface GoddessBlessingSummonReq extends Request<GoddessBlessingSummonRsp> {
    }
    interface GoddessBlessingSummonRsp {
      Head: RspHead | null;
    }
    interface GoddessBlessingUpgradeReq extends Request<GoddessBlessingUpgradeRsp> {
    }
    interface GoddessBlessingUpgradeRsp {
      Head: RspHead | null;
    }
    // GoddessUpgrade is also the name of a table further down, with GoddessUpgradeRow as its row.
    // Rsp and Row differ by two letters and both exist, so a slip between them names a valid type
    // and is reported only where a member such as Head is used.
    interface GoddessUpgradeReq extends Request<GoddessUpgradeRsp> {
    }
    interface GoddessUpgradeRsp {
      Head: RspHead | null;
    }
    interface SkillAwakeLightAllReq extends Request<SkillAwakeLightAllRsp> {
    }
    interface SkillAwakeLightAllRsp {
      Head: RspHead | null;
    }
    interface SkillAwakeUpgradeReq extends Request<SkillAwakeUpgradeRsp> {
    }
    interface SkillAwakeUpgradeRsp {
      Head: RspHead | null;
    }
    interface StoreIllustratedItemReq extends Request<StoreIllustratedItemRsp> {
    }
    interface StoreIllustratedItemRsp {
      Head: RspHead | null;
    }
    interface TakeOutIllustratedItemReq extends Request<TakeOutIllustratedItemRsp> {
    }
    interface TakeOutIllustratedItemRsp {
      Head: RspHead | null;
    }
    interface UnEquipDaemonReq extends Request<UnEquipDaemonRsp> {
    }
    interface UnEquipDaemonRsp {
      Head: RspHead | null;
    }
    // From here on the messages are tables: a wrapper whose single field Ary lists the rows,
    // followed by a row type with the wrapper's name plus Row. They do not extend Request, have no
    // Head and have no command number, so they are found by name and not through Commands.
    interface AuxiliaryIllustrated {
      /**
       * Unlike Head, the list is not nullable, so the type promises an array even for a table
       * without rows. growthText shows the difference with a star, as in
       * Ary*AuxiliaryIllustratedRow, where a single value has a colon.
       */
      Ary: AuxiliaryIllustratedRow[];
    }
    // An interface without members accepts any value except null and undefined, so rows of
    // different tables are interchangeable to the compiler. A new column has to be declared here
    // and also listed after the name on the row's line in growthText, as the type alone adds
    // nothing at run time.
    interface AuxiliaryIllustratedRow {
    }
    interface DaemonConfig {
      Ary: DaemonConfigRow[];
    }
    interface DaemonConfigRow {
    }
    interface DaemonSummonLevel {
      Ary: DaemonSummonLevelRow[];
    }
    interface DaemonSummonLevelRow {
    }
    interface EquipmentIllustrated {
      Ary: EquipmentIllustratedRow[];
    }
    interface EquipmentIllustratedRow {
    }
    interface GoddessBlessingInfo {
      Ary: GoddessBlessingInfoRow[];
    }
    interface GoddessBlessingInfoRow {
    }
    interface GoddessBlessingSummonCost {
      Ary: GoddessBlessingSummonCostRow[];
    }
    interface GoddessBlessingSummonCostRow {
    }
    interface GoddessEquipmentGrid {
      Ary: GoddessEquipmentGridRow[];
    }
    interface GoddessEquipmentGridRow {
    }
    interface GoddessResonance {
      Ary: GoddessResonanceRow[];
    }
    interface GoddessResonanceRow {
    }
    interface GoddessUpgrade {
      Ary: GoddessUpgradeRow[];
    }
    interface GoddessUpgradeRow {
    }
    interface HeroIllustrated {
      Ary: HeroIllustratedRow[];
    }
    interface HeroIllustratedRow {
    }
    // The table shares its stem with ActivateIllustratedGroupReq, but no type connects the two. A
    // change to the row shape leaves the request and its response as they are.
    interface IllustratedGroup {
      Ary: IllustratedGroupRow[];
    }
    interface IllustratedGroupRow {
    }
    interface IllustratedTotalProgress {
      Ary: IllustratedTotalProgressRow[];
    }
    interface IllustratedTotalProgressRow {
    }
    // This table and IllustratedTotalProgress have separate row types although both rows are
    // declared alike. Keeping them apart means that a column can be added to one without changing
    // the other.
    interface IllustratedTypeProgress {
      Ary: IllustratedTypeProgressRow[];
    }
    interface IllustratedTypeProgressRow {
    }
    interface IllustratedUnlock {
      Ary: IllustratedUnlockRow[];
    }
    interface IllustratedUnlockRow {
    }
    interface MonsterIllustrated {
      Ary: MonsterIllustratedRow[];
    }
    interface MonsterIllustratedRow {
    }
  }
  // Gives each message name the type of the class that stands for it. Nothing is created here: a
  // key without a line of the same name in growthText would let code compile against a class which
  // that text does not describe. The readonly modifier stops assignments in TypeScript and has no
  // effect at run time.
  interface Members {
    /**
     * The key names the class, and the type argument names the interface of its instances. The
     * compiler does not compare the two names, so a key paired with another message's interface is
     * accepted. Both halves of the line have to be kept equal by hand or by the generator.
     */
    readonly ActivateIllustratedGroupAttrReq: MessageClass<pb.ActivateIllustratedGroupAttrReq>;
    readonly ActivateIllustratedGroupAttrRsp: MessageClass<pb.ActivateIllustratedGroupAttrRsp>;
    readonly ActivateIllustratedGroupReq: MessageClass<pb.ActivateIllustratedGroupReq>;
    readonly ActivateIllustratedGroupRsp: MessageClass<pb.ActivateIllustratedGroupRsp>;
    readonly DaemonSummonReq: MessageClass<pb.DaemonSummonReq>;
    readonly DaemonSummonRsp: MessageClass<pb.DaemonSummonRsp>;
    readonly DaemonSummonScoreExchangeReq: MessageClass<pb.DaemonSummonScoreExchangeReq>;
    readonly DaemonSummonScoreExchangeRsp: MessageClass<pb.DaemonSummonScoreExchangeRsp>;
    readonly DaemonUpgradeStarReq: MessageClass<pb.DaemonUpgradeStarReq>;
    readonly DaemonUpgradeStarRsp: MessageClass<pb.DaemonUpgradeStarRsp>;
    readonly ElementAwakeLightAllReq: MessageClass<pb.ElementAwakeLightAllReq>;
    readonly ElementAwakeLightAllRsp: MessageClass<pb.ElementAwakeLightAllRsp>;
    readonly ElementAwakeUpgradeReq: MessageClass<pb.ElementAwakeUpgradeReq>;
    readonly ElementAwakeUpgradeRsp: MessageClass<pb.ElementAwakeUpgradeRsp>;
    readonly EquipDaemonReq: MessageClass<pb.EquipDaemonReq>;
    readonly EquipDaemonRsp: MessageClass<pb.EquipDaemonRsp>;
    readonly GetDaemonSummonInfoReq: MessageClass<pb.GetDaemonSummonInfoReq>;
    readonly GetDaemonSummonInfoRsp: MessageClass<pb.GetDaemonSummonInfoRsp>;
    readonly GetElementAwakeInfoReq: MessageClass<pb.GetElementAwakeInfoReq>;
    readonly GetElementAwakeInfoRsp: MessageClass<pb.GetElementAwakeInfoRsp>;
    readonly GetGoddessBlessingInfoReq: MessageClass<pb.GetGoddessBlessingInfoReq>;
    readonly GetGoddessBlessingInfoRsp: MessageClass<pb.GetGoddessBlessingInfoRsp>;
    readonly GetGoddessBuildingInfoReq: MessageClass<pb.GetGoddessBuildingInfoReq>;
    readonly GetGoddessBuildingInfoRsp: MessageClass<pb.GetGoddessBuildingInfoRsp>;
    readonly GetIllustratedAttrInfoReq: MessageClass<pb.GetIllustratedAttrInfoReq>;
    readonly GetIllustratedAttrInfoRsp: MessageClass<pb.GetIllustratedAttrInfoRsp>;
    readonly GetIllustratedCollectInfoReq: MessageClass<pb.GetIllustratedCollectInfoReq>;
    readonly GetIllustratedCollectInfoRsp: MessageClass<pb.GetIllustratedCollectInfoRsp>;
    readonly GetIllustratedMainInfoReq: MessageClass<pb.GetIllustratedMainInfoReq>;
    readonly GetIllustratedMainInfoRsp: MessageClass<pb.GetIllustratedMainInfoRsp>;
    readonly GetIllustratedProgressRewardReq: MessageClass<pb.GetIllustratedProgressRewardReq>;
    readonly GetIllustratedProgressRewardRsp: MessageClass<pb.GetIllustratedProgressRewardRsp>;
    readonly GetIllustratedTotalProgressRewardReq: MessageClass<pb.GetIllustratedTotalProgressRewardReq>;
    readonly GetIllustratedTotalProgressRewardRsp: MessageClass<pb.GetIllustratedTotalProgressRewardRsp>;
    readonly GetSkillAwakeInfoReq: MessageClass<pb.GetSkillAwakeInfoReq>;
    readonly GetSkillAwakeInfoRsp: MessageClass<pb.GetSkillAwakeInfoRsp>;
    readonly GetUserGoddessBlessingConfigReq: MessageClass<pb.GetUserGoddessBlessingConfigReq>;
    readonly GetUserGoddessBlessingConfigRsp: MessageClass<pb.GetUserGoddessBlessingConfigRsp>;
    readonly GoddessBlessingEquipReq: MessageClass<pb.GoddessBlessingEquipReq>;
    readonly GoddessBlessingEquipRsp: MessageClass<pb.GoddessBlessingEquipRsp>;
    readonly GoddessBlessingSummonReq: MessageClass<pb.GoddessBlessingSummonReq>;
    readonly GoddessBlessingSummonRsp: MessageClass<pb.GoddessBlessingSummonRsp>;
    readonly GoddessBlessingUpgradeReq: MessageClass<pb.GoddessBlessingUpgradeReq>;
    readonly GoddessBlessingUpgradeRsp: MessageClass<pb.GoddessBlessingUpgradeRsp>;
    readonly GoddessUpgradeReq: MessageClass<pb.GoddessUpgradeReq>;
    readonly GoddessUpgradeRsp: MessageClass<pb.GoddessUpgradeRsp>;
    readonly SkillAwakeLightAllReq: MessageClass<pb.SkillAwakeLightAllReq>;
    readonly SkillAwakeLightAllRsp: MessageClass<pb.SkillAwakeLightAllRsp>;
    readonly SkillAwakeUpgradeReq: MessageClass<pb.SkillAwakeUpgradeReq>;
    readonly SkillAwakeUpgradeRsp: MessageClass<pb.SkillAwakeUpgradeRsp>;
    readonly StoreIllustratedItemReq: MessageClass<pb.StoreIllustratedItemReq>;
    readonly StoreIllustratedItemRsp: MessageClass<pb.StoreIllustratedItemRsp>;
    readonly TakeOutIllustratedItemReq: MessageClass<pb.TakeOutIllustratedItemReq>;
    readonly TakeOutIllustratedItemRsp: MessageClass<pb.TakeOutIllustratedItemRsp>;
    readonly UnEquipDaemonReq: MessageClass<pb.UnEquipDaemonReq>;
    readonly UnEquipDaemonRsp: MessageClass<pb.UnEquipDaemonRsp>;
    /**
     * Tables and rows have classes just as the requests and responses do. The 28 pairs give 56
     * entries, and 15 tables with their rows give 30, so this interface holds 86. growthText has
     * the same number of message lines, which makes a quick check after a change.
     */
    readonly AuxiliaryIllustrated: MessageClass<pb.AuxiliaryIllustrated>;
    readonly AuxiliaryIllustratedRow: MessageClass<pb.AuxiliaryIllustratedRow>;
    readonly DaemonConfig: MessageClass<pb.DaemonConfig>;
    readonly DaemonConfigRow: MessageClass<pb.DaemonConfigRow>;
    readonly DaemonSummonLevel: MessageClass<pb.DaemonSummonLevel>;
    readonly DaemonSummonLevelRow: MessageClass<pb.DaemonSummonLevelRow>;
    readonly EquipmentIllustrated: MessageClass<pb.EquipmentIllustrated>;
    readonly EquipmentIllustratedRow: MessageClass<pb.EquipmentIllustratedRow>;
    readonly GoddessBlessingInfo: MessageClass<pb.GoddessBlessingInfo>;
    readonly GoddessBlessingInfoRow: MessageClass<pb.GoddessBlessingInfoRow>;
    readonly GoddessBlessingSummonCost: MessageClass<pb.GoddessBlessingSummonCost>;
    readonly GoddessBlessingSummonCostRow: MessageClass<pb.GoddessBlessingSummonCostRow>;
    readonly GoddessEquipmentGrid: MessageClass<pb.GoddessEquipmentGrid>;
    readonly GoddessEquipmentGridRow: MessageClass<pb.GoddessEquipmentGridRow>;
    readonly GoddessResonance: MessageClass<pb.GoddessResonance>;
    readonly GoddessResonanceRow: MessageClass<pb.GoddessResonanceRow>;
    readonly GoddessUpgrade: MessageClass<pb.GoddessUpgrade>;
    readonly GoddessUpgradeRow: MessageClass<pb.GoddessUpgradeRow>;
    readonly HeroIllustrated: MessageClass<pb.HeroIllustrated>;
    readonly HeroIllustratedRow: MessageClass<pb.HeroIllustratedRow>;
    readonly IllustratedGroup: MessageClass<pb.IllustratedGroup>;
    readonly IllustratedGroupRow: MessageClass<pb.IllustratedGroupRow>;
    readonly IllustratedTotalProgress: MessageClass<pb.IllustratedTotalProgress>;
    readonly IllustratedTotalProgressRow: MessageClass<pb.IllustratedTotalProgressRow>;
    readonly IllustratedTypeProgress: MessageClass<pb.IllustratedTypeProgress>;
    readonly IllustratedTypeProgressRow: MessageClass<pb.IllustratedTypeProgressRow>;
    readonly IllustratedUnlock: MessageClass<pb.IllustratedUnlock>;
    readonly IllustratedUnlockRow: MessageClass<pb.IllustratedUnlockRow>;
    readonly MonsterIllustrated: MessageClass<pb.MonsterIllustrated>;
    readonly MonsterIllustratedRow: MessageClass<pb.MonsterIllustratedRow>;
  }
  // The numbers are literal types, so a lookup yields exactly 4800 and not just number, and the
  // compiler can reject a comparison with a different literal. These are still types without
  // run-time content. The request numbers are written a second time in growthText, and both copies
  // must agree.
  interface Commands {
    /**
     * The key is the message name split at its capitals, put in upper case and joined with
     * underscores after GAME_CMD_. ActivateIllustratedGroupAttrReq becomes
     * ACTIVATE_ILLUSTRATED_GROUP_ATTR_REQ. No type ties the key to the message, so a misspelled
     * key is not reported here.
     */
    readonly GAME_CMD_ACTIVATE_ILLUSTRATED_GROUP_ATTR_REQ: 4800;
    /**
     * A response is numbered one above its request, here 4800 + 1. growthText gives the number on
     * the request line alone and leaves the Rsp line without one, so breaking this rule would make
     * a response number impossible to derive from the text. In this range requests are even and
     * responses odd.
     */
    readonly GAME_CMD_ACTIVATE_ILLUSTRATED_GROUP_ATTR_RSP: 4801;
    readonly GAME_CMD_ACTIVATE_ILLUSTRATED_GROUP_REQ: 4802;
    readonly GAME_CMD_ACTIVATE_ILLUSTRATED_GROUP_RSP: 4803;
    readonly GAME_CMD_DAEMON_SUMMON_REQ: 4804;
    readonly GAME_CMD_DAEMON_SUMMON_RSP: 4805;
    readonly GAME_CMD_DAEMON_SUMMON_SCORE_EXCHANGE_REQ: 4806;
    readonly GAME_CMD_DAEMON_SUMMON_SCORE_EXCHANGE_RSP: 4807;
    readonly GAME_CMD_DAEMON_UPGRADE_STAR_REQ: 4808;
    readonly GAME_CMD_DAEMON_UPGRADE_STAR_RSP: 4809;
    readonly GAME_CMD_ELEMENT_AWAKE_LIGHT_ALL_REQ: 4810;
    readonly GAME_CMD_ELEMENT_AWAKE_LIGHT_ALL_RSP: 4811;
    readonly GAME_CMD_ELEMENT_AWAKE_UPGRADE_REQ: 4812;
    readonly GAME_CMD_ELEMENT_AWAKE_UPGRADE_RSP: 4813;
    readonly GAME_CMD_EQUIP_DAEMON_REQ: 4814;
    readonly GAME_CMD_EQUIP_DAEMON_RSP: 4815;
    readonly GAME_CMD_GET_DAEMON_SUMMON_INFO_REQ: 4816;
    readonly GAME_CMD_GET_DAEMON_SUMMON_INFO_RSP: 4817;
    readonly GAME_CMD_GET_ELEMENT_AWAKE_INFO_REQ: 4818;
    readonly GAME_CMD_GET_ELEMENT_AWAKE_INFO_RSP: 4819;
    readonly GAME_CMD_GET_GODDESS_BLESSING_INFO_REQ: 4820;
    readonly GAME_CMD_GET_GODDESS_BLESSING_INFO_RSP: 4821;
    readonly GAME_CMD_GET_GODDESS_BUILDING_INFO_REQ: 4822;
    readonly GAME_CMD_GET_GODDESS_BUILDING_INFO_RSP: 4823;
    readonly GAME_CMD_GET_ILLUSTRATED_ATTR_INFO_REQ: 4824;
    readonly GAME_CMD_GET_ILLUSTRATED_ATTR_INFO_RSP: 4825;
    readonly GAME_CMD_GET_ILLUSTRATED_COLLECT_INFO_REQ: 4826;
    readonly GAME_CMD_GET_ILLUSTRATED_COLLECT_INFO_RSP: 4827;
    readonly GAME_CMD_GET_ILLUSTRATED_MAIN_INFO_REQ: 4828;
    readonly GAME_CMD_GET_ILLUSTRATED_MAIN_INFO_RSP: 4829;
    readonly GAME_CMD_GET_ILLUSTRATED_PROGRESS_REWARD_REQ: 4830;
    readonly GAME_CMD_GET_ILLUSTRATED_PROGRESS_REWARD_RSP: 4831;
    readonly GAME_CMD_GET_ILLUSTRATED_TOTAL_PROGRESS_REWARD_REQ: 4832;
    readonly GAME_CMD_GET_ILLUSTRATED_TOTAL_PROGRESS_REWARD_RSP: 4833;
    readonly GAME_CMD_GET_SKILL_AWAKE_INFO_REQ: 4834;
    readonly GAME_CMD_GET_SKILL_AWAKE_INFO_RSP: 4835;
    readonly GAME_CMD_GET_USER_GODDESS_BLESSING_CONFIG_REQ: 4836;
    readonly GAME_CMD_GET_USER_GODDESS_BLESSING_CONFIG_RSP: 4837;
    readonly GAME_CMD_GODDESS_BLESSING_EQUIP_REQ: 4838;
    readonly GAME_CMD_GODDESS_BLESSING_EQUIP_RSP: 4839;
    readonly GAME_CMD_GODDESS_BLESSING_SUMMON_REQ: 4840;
    readonly GAME_CMD_GODDESS_BLESSING_SUMMON_RSP: 4841;
    readonly GAME_CMD_GODDESS_BLESSING_UPGRADE_REQ: 4842;
    readonly GAME_CMD_GODDESS_BLESSING_UPGRADE_RSP: 4843;
    readonly GAME_CMD_GODDESS_UPGRADE_REQ: 4844;
    readonly GAME_CMD_GODDESS_UPGRADE_RSP: 4845;
    readonly GAME_CMD_SKILL_AWAKE_LIGHT_ALL_REQ: 4846;
    readonly GAME_CMD_SKILL_AWAKE_LIGHT_ALL_RSP: 4847;
    readonly GAME_CMD_SKILL_AWAKE_UPGRADE_REQ: 4848;
    readonly GAME_CMD_SKILL_AWAKE_UPGRADE_RSP: 4849;
    readonly GAME_CMD_STORE_ILLUSTRATED_ITEM_REQ: 4850;
    readonly GAME_CMD_STORE_ILLUSTRATED_ITEM_RSP: 4851;
    readonly GAME_CMD_TAKE_OUT_ILLUSTRATED_ITEM_REQ: 4852;
    readonly GAME_CMD_TAKE_OUT_ILLUSTRATED_ITEM_RSP: 4853;
    /**
     * UnEquip is split at both capitals, which gives UN_EQUIP and not UNEQUIP. This is the 28th
     * request, and 4800 + 27 * 2 = 4854, so the range has no gaps up to its last response, 4855.
     */
    readonly GAME_CMD_UN_EQUIP_DAEMON_REQ: 4854;
    readonly GAME_CMD_UN_EQUIP_DAEMON_RSP: 4855;
  }
}

/**
 * The run-time counterpart of the types above, one message per line: the name, for a request an
 * equals sign and its number, then a space and any fields. A colon marks a single value and a star
 * a list. Messages without fields keep the space after the name, so an editor that trims line ends
 * would change the text. It opens with a line break, so splitting at line breaks gives an empty
 * first entry.
 */
export const growthText = `
ActivateIllustratedGroupAttrReq=4800 
ActivateIllustratedGroupAttrRsp Head:RspHead
ActivateIllustratedGroupReq=4802 
ActivateIllustratedGroupRsp Head:RspHead
DaemonSummonReq=4804 
DaemonSummonRsp Head:RspHead
DaemonSummonScoreExchangeReq=4806 
DaemonSummonScoreExchangeRsp Head:RspHead
DaemonUpgradeStarReq=4808 
DaemonUpgradeStarRsp Head:RspHead
ElementAwakeLightAllReq=4810 
ElementAwakeLightAllRsp Head:RspHead
ElementAwakeUpgradeReq=4812 
ElementAwakeUpgradeRsp Head:RspHead
EquipDaemonReq=4814 
EquipDaemonRsp Head:RspHead
GetDaemonSummonInfoReq=4816 
GetDaemonSummonInfoRsp Head:RspHead
GetElementAwakeInfoReq=4818 
GetElementAwakeInfoRsp Head:RspHead
GetGoddessBlessingInfoReq=4820 
GetGoddessBlessingInfoRsp Head:RspHead
GetGoddessBuildingInfoReq=4822 
GetGoddessBuildingInfoRsp Head:RspHead
GetIllustratedAttrInfoReq=4824 
GetIllustratedAttrInfoRsp Head:RspHead
GetIllustratedCollectInfoReq=4826 
GetIllustratedCollectInfoRsp Head:RspHead
GetIllustratedMainInfoReq=4828 
GetIllustratedMainInfoRsp Head:RspHead
GetIllustratedProgressRewardReq=4830 
GetIllustratedProgressRewardRsp Head:RspHead
GetIllustratedTotalProgressRewardReq=4832 
GetIllustratedTotalProgressRewardRsp Head:RspHead
GetSkillAwakeInfoReq=4834 
GetSkillAwakeInfoRsp Head:RspHead
GetUserGoddessBlessingConfigReq=4836 
GetUserGoddessBlessingConfigRsp Head:RspHead
GoddessBlessingEquipReq=4838 
GoddessBlessingEquipRsp Head:RspHead
GoddessBlessingSummonReq=4840 
GoddessBlessingSummonRsp Head:RspHead
GoddessBlessingUpgradeReq=4842 
GoddessBlessingUpgradeRsp Head:RspHead
GoddessUpgradeReq=4844 
GoddessUpgradeRsp Head:RspHead
SkillAwakeLightAllReq=4846 
SkillAwakeLightAllRsp Head:RspHead
SkillAwakeUpgradeReq=4848 
SkillAwakeUpgradeRsp Head:RspHead
StoreIllustratedItemReq=4850 
StoreIllustratedItemRsp Head:RspHead
TakeOutIllustratedItemReq=4852 
TakeOutIllustratedItemRsp Head:RspHead
UnEquipDaemonReq=4854 
UnEquipDaemonRsp Head:RspHead
AuxiliaryIllustrated Ary*AuxiliaryIllustratedRow
AuxiliaryIllustratedRow 
DaemonConfig Ary*DaemonConfigRow
DaemonConfigRow 
DaemonSummonLevel Ary*DaemonSummonLevelRow
DaemonSummonLevelRow 
EquipmentIllustrated Ary*EquipmentIllustratedRow
EquipmentIllustratedRow 
GoddessBlessingInfo Ary*GoddessBlessingInfoRow
GoddessBlessingInfoRow 
GoddessBlessingSummonCost Ary*GoddessBlessingSummonCostRow
GoddessBlessingSummonCostRow 
GoddessEquipmentGrid Ary*GoddessEquipmentGridRow
GoddessEquipmentGridRow 
GoddessResonance Ary*GoddessResonanceRow
GoddessResonanceRow 
GoddessUpgrade Ary*GoddessUpgradeRow
GoddessUpgradeRow 
HeroIllustrated Ary*HeroIllustratedRow
HeroIllustratedRow 
IllustratedGroup Ary*IllustratedGroupRow
IllustratedGroupRow 
IllustratedTotalProgress Ary*IllustratedTotalProgressRow
IllustratedTotalProgressRow 
IllustratedTypeProgress Ary*IllustratedTypeProgressRow
IllustratedTypeProgressRow 
IllustratedUnlock Ary*IllustratedUnlockRow
IllustratedUnlockRow 
MonsterIllustrated Ary*MonsterIllustratedRow
MonsterIllustratedRow `;
