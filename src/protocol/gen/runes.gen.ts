// Made by scripts/protocol/generate.ts from schema/runes.proto and schema/tables/runes.proto.
import type { MessageClass, Request } from '../message';

/**
 * The augmentation takes effect for the type checker as soon as this file is part of the program;
 * nothing has to import it for the types to be visible through '../pb'. If an interface here
 * shares its name with one declared elsewhere in pb, the two merge into one, and a field they both
 * declare must have the same type in each.
 */
declare module '../pb' {
  namespace pb {
    interface DismantleGoddessRuneReq extends Request<DismantleGoddessRuneRsp> {
      /**
       * One request can carry several ids, and the type also allows an empty array. In runesText
       * the field is PIDs*1, where the star marks a list, just as it does in Rewards*Reward; a
       * plain number field such as PID is written there with its name alone.
       */
      PIDs: number[];
    }
    interface DismantleGoddessRuneRsp {
      Head: RspHead | null;
      /**
       * This is the one reply in the block with a field beside Head. By its type the list is never
       * null, unlike Head, so it can be looped over without a null test, but a loop that runs zero
       * times does not tell whether the request succeeded.
       */
      Rewards: Reward[];
    }
    interface ActiveExclusiveEquipmentUpgradeChestReq extends Request<ActiveExclusiveEquipmentUpgradeChestRsp> {
    }
    interface ActiveExclusiveEquipmentUpgradeChestRsp {
      Head: RspHead | null;
    }
    interface EquipExclusiveEquipmentReq extends Request<EquipExclusiveEquipmentRsp> {
    }
    interface EquipExclusiveEquipmentRsp {
      Head: RspHead | null;
    }
    interface GetExclusiveEquipmentBagInfoReq extends Request<GetExclusiveEquipmentBagInfoRsp> {
    }
    interface GetExclusiveEquipmentBagInfoRsp {
      Head: RspHead | null;
    }
    interface GetExclusiveEquipmentInfoReq extends Request<GetExclusiveEquipmentInfoRsp> {
    }
    interface GetExclusiveEquipmentInfoRsp {
      Head: RspHead | null;
    }
    interface GetExclusiveEquipmentPreviewInfoReq extends Request<GetExclusiveEquipmentPreviewInfoRsp> {
    }
    interface GetExclusiveEquipmentPreviewInfoRsp {
      Head: RspHead | null;
    }
    interface GetExclusiveEquipmentUpgradeChestInfoReq extends Request<GetExclusiveEquipmentUpgradeChestInfoRsp> {
    }
    interface GetExclusiveEquipmentUpgradeChestInfoRsp {
      Head: RspHead | null;
    }
    interface GetExclusiveEquipmentUpgradeInfoReq extends Request<GetExclusiveEquipmentUpgradeInfoRsp> {
    }
    interface GetExclusiveEquipmentUpgradeInfoRsp {
      Head: RspHead | null;
    }
    interface GetGoddessRuneInfoReq extends Request<GetGoddessRuneInfoRsp> {
    }
    interface GetGoddessRuneInfoRsp {
      Head: RspHead | null;
    }
    // Types are compared by shape. LockGoddessRuneRsp and PickUpGoddessRuneRsp both hold just a
    // Head, so the compiler takes one where the other is wanted and will not report a mix-up
    // between them. What keeps such messages apart is the name used as key in Members and the
    // command number, not the type.
    interface LockGoddessRuneReq extends Request<LockGoddessRuneRsp> {
    }
    interface LockGoddessRuneRsp {
      Head: RspHead | null;
    }
    interface OpenExclusiveEquipmentUpgradeChestReq extends Request<OpenExclusiveEquipmentUpgradeChestRsp> {
    }
    interface OpenExclusiveEquipmentUpgradeChestRsp {
      Head: RspHead | null;
    }
    interface PickUpGoddessRuneReq extends Request<PickUpGoddessRuneRsp> {
    }
    interface PickUpGoddessRuneRsp {
      Head: RspHead | null;
    }
    interface PreviewExclusiveEquipmentSkillReq extends Request<PreviewExclusiveEquipmentSkillRsp> {
    }
    interface PreviewExclusiveEquipmentSkillRsp {
      Head: RspHead | null;
    }
    interface SurmountExclusiveEquipmentReq extends Request<SurmountExclusiveEquipmentRsp> {
    }
    interface SurmountExclusiveEquipmentRsp {
      Head: RspHead | null;
    }
    interface SynthesisGoddessRuneReq extends Request<SynthesisGoddessRuneRsp> {
    }
    interface SynthesisGoddessRuneRsp {
      Head: RspHead | null;
    }
    // The capital E inside UnEquip matters to the spelling of the command: each capital starts a
    // new word there, so UnEquipExclusiveEquipmentReq goes with
    // GAME_CMD_UN_EQUIP_EXCLUSIVE_EQUIPMENT_REQ, not with a name that starts with UNEQUIP.
    interface UnEquipExclusiveEquipmentReq extends Request<UnEquipExclusiveEquipmentRsp> {
    }
    interface UnEquipExclusiveEquipmentRsp {
      Head: RspHead | null;
    }
    interface UpgradeExclusiveEquipmentLevelReq extends Request<UpgradeExclusiveEquipmentLevelRsp> {
    }
    interface UpgradeExclusiveEquipmentLevelRsp {
      Head: RspHead | null;
    }
    interface UpgradeExclusiveEquipmentUpgradeChestReq extends Request<UpgradeExclusiveEquipmentUpgradeChestRsp> {
    }
    interface UpgradeExclusiveEquipmentUpgradeChestRsp {
      Head: RspHead | null;
    }
    // The fields stand in the same order here and on the GoddessRunePropInfo line of runesText.
    // That line gives no field numbers, so its order is the only thing it says about the position
    // of a field, and moving a field in one place alone would put the two out of step.
    interface GoddessRunePropInfo {
      PID: number;
      PropID: number;
      /**
       * The enum types PROP_QUALITY, ATTR_TYPE and RUNE_TYPE exist for the type checker only. In
       * runesText PropQuality, PrimaryAttrType and RuneType are bare names, written exactly like
       * the number fields PID and Count, so the text does not show that a field is limited to the
       * members of an enum.
       */
      PropQuality: PROP_QUALITY;
      ResID: number;
      PropCategoryID: number;
      /**
       * The three boolean fields, IsLock, IsWear and IsShowStableAffix, are the ones written with
       * :3 in runesText. Changing one of them to a number here without changing its suffix there
       * would leave the type and the text in disagreement, and the compiler would not notice,
       * since it does not look inside the string.
       */
      IsLock: boolean;
      IsWear: boolean;
      Count: number;
      PrimaryAttrType: ATTR_TYPE;
      RuneType: RUNE_TYPE;
      Power: number;
      /**
       * A single nested message can be null, as Head can, so PreviewInfo needs a test before use.
       * The two lists below it are typed as arrays without null, so having no entries shows up as
       * length 0 instead.
       */
      PreviewInfo: RunePreviewInfo | null;
      /**
       * AttrInfo and AffixAttrInfo are different types, so the base and affix lists cannot be
       * assumed to share a row shape when they are joined or shown together. Both names resolve
       * through the merged pb namespace.
       */
      BaseAttrInfos: AttrInfo[];
      AffixAttrInfos: AffixAttrInfo[];
      IsShowStableAffix: boolean;
    }
    // With no fields declared, this type accepts any value except null and undefined, so the
    // compiler does not catch a wrong object being assigned to it. Reading a data field from it
    // still fails to compile. The same holds for the other empty message and row types in this
    // block.
    interface RunePreviewInfo {
    }
    interface ExclusiveEquipmentBaseInfo {
    }
    interface GoddessPickUpRuneInfo {
    }
    // Tables come in pairs: an outer message whose one field, Ary, holds the rows, and a row type
    // named after it with Row added. The outer line in runesText names its row type after the
    // star, as in Ary*ExEquipUpgradeChestConstRow, so the row's name has to match there as well.
    interface ExEquipUpgradeChestConst {
      Ary: ExEquipUpgradeChestConstRow[];
    }
    interface ExEquipUpgradeChestConstRow {
    }
    interface ExEquipUpgradeChestPoolLevel {
      Ary: ExEquipUpgradeChestPoolLevelRow[];
    }
    interface ExEquipUpgradeChestPoolLevelRow {
    }
    interface ExclusiveEquipmentList {
      Ary: ExclusiveEquipmentListRow[];
    }
    interface ExclusiveEquipmentListRow {
    }
    interface GoddessRuneCategory {
      Ary: GoddessRuneCategoryRow[];
    }
    interface GoddessRuneCategoryRow {
    }
    interface GoddessRuneLattice {
      Ary: GoddessRuneLatticeRow[];
    }
    interface GoddessRuneLatticeRow {
    }
    interface GoddessRunePageAttr {
      Ary: GoddessRunePageAttrRow[];
    }
    interface GoddessRunePageAttrRow {
    }
    interface GoddessRunePlate {
      Ary: GoddessRunePlateRow[];
    }
    interface GoddessRunePlateRow {
    }
    interface GoddessRuneSynthesisWeight {
      Ary: GoddessRuneSynthesisWeightRow[];
    }
    interface GoddessRuneSynthesisWeightRow {
    }
    // This is a table of rows and not the type of the RuneType field in GoddessRunePropInfo, which
    // is the enum RUNE_TYPE. The two cannot be used in place of each other in spite of the close
    // names.
    interface GoddessRuneType {
      Ary: GoddessRuneTypeRow[];
    }
    interface GoddessRuneTypeRow {
    }
  }
  // Interfaces of the same name merge, so these keys join the ones that other declarations add to
  // Members. A key declared twice with a different type is a compile error. The entries only
  // describe classes: nothing in this block creates them, so a key with no class behind it at run
  // time would still pass the type checker.
  interface Members {
    readonly DismantleGoddessRuneReq: MessageClass<pb.DismantleGoddessRuneReq>;
    readonly DismantleGoddessRuneRsp: MessageClass<pb.DismantleGoddessRuneRsp>;
    readonly ActiveExclusiveEquipmentUpgradeChestReq: MessageClass<pb.ActiveExclusiveEquipmentUpgradeChestReq>;
    readonly ActiveExclusiveEquipmentUpgradeChestRsp: MessageClass<pb.ActiveExclusiveEquipmentUpgradeChestRsp>;
    readonly EquipExclusiveEquipmentReq: MessageClass<pb.EquipExclusiveEquipmentReq>;
    readonly EquipExclusiveEquipmentRsp: MessageClass<pb.EquipExclusiveEquipmentRsp>;
    readonly GetExclusiveEquipmentBagInfoReq: MessageClass<pb.GetExclusiveEquipmentBagInfoReq>;
    readonly GetExclusiveEquipmentBagInfoRsp: MessageClass<pb.GetExclusiveEquipmentBagInfoRsp>;
    readonly GetExclusiveEquipmentInfoReq: MessageClass<pb.GetExclusiveEquipmentInfoReq>;
    readonly GetExclusiveEquipmentInfoRsp: MessageClass<pb.GetExclusiveEquipmentInfoRsp>;
    readonly GetExclusiveEquipmentPreviewInfoReq: MessageClass<pb.GetExclusiveEquipmentPreviewInfoReq>;
    readonly GetExclusiveEquipmentPreviewInfoRsp: MessageClass<pb.GetExclusiveEquipmentPreviewInfoRsp>;
    readonly GetExclusiveEquipmentUpgradeChestInfoReq: MessageClass<pb.GetExclusiveEquipmentUpgradeChestInfoReq>;
    readonly GetExclusiveEquipmentUpgradeChestInfoRsp: MessageClass<pb.GetExclusiveEquipmentUpgradeChestInfoRsp>;
    readonly GetExclusiveEquipmentUpgradeInfoReq: MessageClass<pb.GetExclusiveEquipmentUpgradeInfoReq>;
    readonly GetExclusiveEquipmentUpgradeInfoRsp: MessageClass<pb.GetExclusiveEquipmentUpgradeInfoRsp>;
    readonly GetGoddessRuneInfoReq: MessageClass<pb.GetGoddessRuneInfoReq>;
    readonly GetGoddessRuneInfoRsp: MessageClass<pb.GetGoddessRuneInfoRsp>;
    readonly LockGoddessRuneReq: MessageClass<pb.LockGoddessRuneReq>;
    readonly LockGoddessRuneRsp: MessageClass<pb.LockGoddessRuneRsp>;
    readonly OpenExclusiveEquipmentUpgradeChestReq: MessageClass<pb.OpenExclusiveEquipmentUpgradeChestReq>;
    readonly OpenExclusiveEquipmentUpgradeChestRsp: MessageClass<pb.OpenExclusiveEquipmentUpgradeChestRsp>;
    readonly PickUpGoddessRuneReq: MessageClass<pb.PickUpGoddessRuneReq>;
    readonly PickUpGoddessRuneRsp: MessageClass<pb.PickUpGoddessRuneRsp>;
    readonly PreviewExclusiveEquipmentSkillReq: MessageClass<pb.PreviewExclusiveEquipmentSkillReq>;
    readonly PreviewExclusiveEquipmentSkillRsp: MessageClass<pb.PreviewExclusiveEquipmentSkillRsp>;
    readonly SurmountExclusiveEquipmentReq: MessageClass<pb.SurmountExclusiveEquipmentReq>;
    readonly SurmountExclusiveEquipmentRsp: MessageClass<pb.SurmountExclusiveEquipmentRsp>;
    readonly SynthesisGoddessRuneReq: MessageClass<pb.SynthesisGoddessRuneReq>;
    readonly SynthesisGoddessRuneRsp: MessageClass<pb.SynthesisGoddessRuneRsp>;
    readonly UnEquipExclusiveEquipmentReq: MessageClass<pb.UnEquipExclusiveEquipmentReq>;
    readonly UnEquipExclusiveEquipmentRsp: MessageClass<pb.UnEquipExclusiveEquipmentRsp>;
    readonly UpgradeExclusiveEquipmentLevelReq: MessageClass<pb.UpgradeExclusiveEquipmentLevelReq>;
    readonly UpgradeExclusiveEquipmentLevelRsp: MessageClass<pb.UpgradeExclusiveEquipmentLevelRsp>;
    readonly UpgradeExclusiveEquipmentUpgradeChestReq: MessageClass<pb.UpgradeExclusiveEquipmentUpgradeChestReq>;
    readonly UpgradeExclusiveEquipmentUpgradeChestRsp: MessageClass<pb.UpgradeExclusiveEquipmentUpgradeChestRsp>;
    /**
     * From here down the keys belong to messages with no entry in Commands and no = number in
     * runesText. They are known by name alone, so they cannot be looked up by a command number.
     */
    readonly GoddessRunePropInfo: MessageClass<pb.GoddessRunePropInfo>;
    readonly RunePreviewInfo: MessageClass<pb.RunePreviewInfo>;
    readonly ExclusiveEquipmentBaseInfo: MessageClass<pb.ExclusiveEquipmentBaseInfo>;
    readonly GoddessPickUpRuneInfo: MessageClass<pb.GoddessPickUpRuneInfo>;
    readonly ExEquipUpgradeChestConst: MessageClass<pb.ExEquipUpgradeChestConst>;
    readonly ExEquipUpgradeChestConstRow: MessageClass<pb.ExEquipUpgradeChestConstRow>;
    readonly ExEquipUpgradeChestPoolLevel: MessageClass<pb.ExEquipUpgradeChestPoolLevel>;
    readonly ExEquipUpgradeChestPoolLevelRow: MessageClass<pb.ExEquipUpgradeChestPoolLevelRow>;
    readonly ExclusiveEquipmentList: MessageClass<pb.ExclusiveEquipmentList>;
    readonly ExclusiveEquipmentListRow: MessageClass<pb.ExclusiveEquipmentListRow>;
    readonly GoddessRuneCategory: MessageClass<pb.GoddessRuneCategory>;
    readonly GoddessRuneCategoryRow: MessageClass<pb.GoddessRuneCategoryRow>;
    readonly GoddessRuneLattice: MessageClass<pb.GoddessRuneLattice>;
    readonly GoddessRuneLatticeRow: MessageClass<pb.GoddessRuneLatticeRow>;
    readonly GoddessRunePageAttr: MessageClass<pb.GoddessRunePageAttr>;
    readonly GoddessRunePageAttrRow: MessageClass<pb.GoddessRunePageAttrRow>;
    readonly GoddessRunePlate: MessageClass<pb.GoddessRunePlate>;
    readonly GoddessRunePlateRow: MessageClass<pb.GoddessRunePlateRow>;
    readonly GoddessRuneSynthesisWeight: MessageClass<pb.GoddessRuneSynthesisWeight>;
    readonly GoddessRuneSynthesisWeightRow: MessageClass<pb.GoddessRuneSynthesisWeightRow>;
    readonly GoddessRuneType: MessageClass<pb.GoddessRuneType>;
    readonly GoddessRuneTypeRow: MessageClass<pb.GoddessRuneTypeRow>;
  }
  // Merging gives a partial guard on the numbers. The same command name declared elsewhere with
  // another number does not compile, but two different names with the same number do, so keeping
  // the values distinct is not something the type checker ensures.
  interface Commands {
    /**
     * Requests are even and replies odd throughout this list, and each pair is adjacent: 5000 with
     * 5001, up to 5034 with 5035. The pairs follow the order of the interfaces above.
     */
    readonly GAME_CMD_DISMANTLE_GODDESS_RUNE_REQ: 5000;
    readonly GAME_CMD_DISMANTLE_GODDESS_RUNE_RSP: 5001;
    readonly GAME_CMD_ACTIVE_EXCLUSIVE_EQUIPMENT_UPGRADE_CHEST_REQ: 5002;
    readonly GAME_CMD_ACTIVE_EXCLUSIVE_EQUIPMENT_UPGRADE_CHEST_RSP: 5003;
    readonly GAME_CMD_EQUIP_EXCLUSIVE_EQUIPMENT_REQ: 5004;
    readonly GAME_CMD_EQUIP_EXCLUSIVE_EQUIPMENT_RSP: 5005;
    readonly GAME_CMD_GET_EXCLUSIVE_EQUIPMENT_BAG_INFO_REQ: 5006;
    readonly GAME_CMD_GET_EXCLUSIVE_EQUIPMENT_BAG_INFO_RSP: 5007;
    readonly GAME_CMD_GET_EXCLUSIVE_EQUIPMENT_INFO_REQ: 5008;
    readonly GAME_CMD_GET_EXCLUSIVE_EQUIPMENT_INFO_RSP: 5009;
    readonly GAME_CMD_GET_EXCLUSIVE_EQUIPMENT_PREVIEW_INFO_REQ: 5010;
    readonly GAME_CMD_GET_EXCLUSIVE_EQUIPMENT_PREVIEW_INFO_RSP: 5011;
    readonly GAME_CMD_GET_EXCLUSIVE_EQUIPMENT_UPGRADE_CHEST_INFO_REQ: 5012;
    readonly GAME_CMD_GET_EXCLUSIVE_EQUIPMENT_UPGRADE_CHEST_INFO_RSP: 5013;
    readonly GAME_CMD_GET_EXCLUSIVE_EQUIPMENT_UPGRADE_INFO_REQ: 5014;
    readonly GAME_CMD_GET_EXCLUSIVE_EQUIPMENT_UPGRADE_INFO_RSP: 5015;
    readonly GAME_CMD_GET_GODDESS_RUNE_INFO_REQ: 5016;
    readonly GAME_CMD_GET_GODDESS_RUNE_INFO_RSP: 5017;
    readonly GAME_CMD_LOCK_GODDESS_RUNE_REQ: 5018;
    readonly GAME_CMD_LOCK_GODDESS_RUNE_RSP: 5019;
    readonly GAME_CMD_OPEN_EXCLUSIVE_EQUIPMENT_UPGRADE_CHEST_REQ: 5020;
    readonly GAME_CMD_OPEN_EXCLUSIVE_EQUIPMENT_UPGRADE_CHEST_RSP: 5021;
    readonly GAME_CMD_PICK_UP_GODDESS_RUNE_REQ: 5022;
    readonly GAME_CMD_PICK_UP_GODDESS_RUNE_RSP: 5023;
    readonly GAME_CMD_PREVIEW_EXCLUSIVE_EQUIPMENT_SKILL_REQ: 5024;
    readonly GAME_CMD_PREVIEW_EXCLUSIVE_EQUIPMENT_SKILL_RSP: 5025;
    readonly GAME_CMD_SURMOUNT_EXCLUSIVE_EQUIPMENT_REQ: 5026;
    readonly GAME_CMD_SURMOUNT_EXCLUSIVE_EQUIPMENT_RSP: 5027;
    readonly GAME_CMD_SYNTHESIS_GODDESS_RUNE_REQ: 5028;
    readonly GAME_CMD_SYNTHESIS_GODDESS_RUNE_RSP: 5029;
    readonly GAME_CMD_UN_EQUIP_EXCLUSIVE_EQUIPMENT_REQ: 5030;
    readonly GAME_CMD_UN_EQUIP_EXCLUSIVE_EQUIPMENT_RSP: 5031;
    readonly GAME_CMD_UPGRADE_EXCLUSIVE_EQUIPMENT_LEVEL_REQ: 5032;
    readonly GAME_CMD_UPGRADE_EXCLUSIVE_EQUIPMENT_LEVEL_RSP: 5033;
    readonly GAME_CMD_UPGRADE_EXCLUSIVE_EQUIPMENT_UPGRADE_CHEST_REQ: 5034;
    readonly GAME_CMD_UPGRADE_EXCLUSIVE_EQUIPMENT_UPGRADE_CHEST_RSP: 5035;
  }
}

/**
 * Each line is a message name, an optional = and number, a space, and then fields parted by
 * commas. Take three fields of GoddessRunePropInfo: Count is a plain number,
 * PreviewInfo:RunePreviewInfo is one nested message, and BaseAttrInfos*AttrInfo is a list of them.
 * The string opens with a newline, so splitting it by lines gives an empty first entry. The space
 * after the name stays even when no fields follow, as on the RunePreviewInfo line, so an editor
 * that trims line ends would change the value of this string.
 */
export const runesText = `
DismantleGoddessRuneReq=5000 PIDs*1
DismantleGoddessRuneRsp Head:RspHead,Rewards*Reward
ActiveExclusiveEquipmentUpgradeChestReq=5002 
ActiveExclusiveEquipmentUpgradeChestRsp Head:RspHead
EquipExclusiveEquipmentReq=5004 
EquipExclusiveEquipmentRsp Head:RspHead
GetExclusiveEquipmentBagInfoReq=5006 
GetExclusiveEquipmentBagInfoRsp Head:RspHead
GetExclusiveEquipmentInfoReq=5008 
GetExclusiveEquipmentInfoRsp Head:RspHead
GetExclusiveEquipmentPreviewInfoReq=5010 
GetExclusiveEquipmentPreviewInfoRsp Head:RspHead
GetExclusiveEquipmentUpgradeChestInfoReq=5012 
GetExclusiveEquipmentUpgradeChestInfoRsp Head:RspHead
GetExclusiveEquipmentUpgradeInfoReq=5014 
GetExclusiveEquipmentUpgradeInfoRsp Head:RspHead
GetGoddessRuneInfoReq=5016 
GetGoddessRuneInfoRsp Head:RspHead
LockGoddessRuneReq=5018 
LockGoddessRuneRsp Head:RspHead
OpenExclusiveEquipmentUpgradeChestReq=5020 
OpenExclusiveEquipmentUpgradeChestRsp Head:RspHead
PickUpGoddessRuneReq=5022 
PickUpGoddessRuneRsp Head:RspHead
PreviewExclusiveEquipmentSkillReq=5024 
PreviewExclusiveEquipmentSkillRsp Head:RspHead
SurmountExclusiveEquipmentReq=5026 
SurmountExclusiveEquipmentRsp Head:RspHead
SynthesisGoddessRuneReq=5028 
SynthesisGoddessRuneRsp Head:RspHead
UnEquipExclusiveEquipmentReq=5030 
UnEquipExclusiveEquipmentRsp Head:RspHead
UpgradeExclusiveEquipmentLevelReq=5032 
UpgradeExclusiveEquipmentLevelRsp Head:RspHead
UpgradeExclusiveEquipmentUpgradeChestReq=5034 
UpgradeExclusiveEquipmentUpgradeChestRsp Head:RspHead
GoddessRunePropInfo PID,PropID,PropQuality,ResID,PropCategoryID,IsLock:3,IsWear:3,Count,PrimaryAttrType,RuneType,Power,PreviewInfo:RunePreviewInfo,BaseAttrInfos*AttrInfo,AffixAttrInfos*AffixAttrInfo,IsShowStableAffix:3
RunePreviewInfo 
ExclusiveEquipmentBaseInfo 
GoddessPickUpRuneInfo 
ExEquipUpgradeChestConst Ary*ExEquipUpgradeChestConstRow
ExEquipUpgradeChestConstRow 
ExEquipUpgradeChestPoolLevel Ary*ExEquipUpgradeChestPoolLevelRow
ExEquipUpgradeChestPoolLevelRow 
ExclusiveEquipmentList Ary*ExclusiveEquipmentListRow
ExclusiveEquipmentListRow 
GoddessRuneCategory Ary*GoddessRuneCategoryRow
GoddessRuneCategoryRow 
GoddessRuneLattice Ary*GoddessRuneLatticeRow
GoddessRuneLatticeRow 
GoddessRunePageAttr Ary*GoddessRunePageAttrRow
GoddessRunePageAttrRow 
GoddessRunePlate Ary*GoddessRunePlateRow
GoddessRunePlateRow 
GoddessRuneSynthesisWeight Ary*GoddessRuneSynthesisWeightRow
GoddessRuneSynthesisWeightRow 
GoddessRuneType Ary*GoddessRuneTypeRow
GoddessRuneTypeRow `;
