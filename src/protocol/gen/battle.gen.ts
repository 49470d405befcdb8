// Made by scripts/protocol/generate.ts from schema/battle.proto and schema/tables/battle.proto.
import type { MessageClass } from '../message';

declare module '../pb' {
  namespace pb {
    interface AttrInfo {
      AttrType: ATTR_TYPE;
      Value: number;
      Conditions: AttrConditionInfo[];
    }
    interface AttrConditionInfo {
      ConditionType: ATTR_COND_TYPE;
      Value: number;
    }
    interface AttrShow {
      Ary: AttrShowRow[];
    }
    interface AttrShowRow {
      AttrType: ATTR_TYPE;
      IsShow: boolean;
      Level: number;
      ShowType: ATTR_SHOW_TYPE;
      ValueType: ATTR_VALUE_TYPE;
    }
    interface BulletAttribute {
      Ary: BulletAttributeRow[];
    }
    interface BulletAttributeRow {
    }
    interface DamageAreaAttribute {
      Ary: DamageAreaAttributeRow[];
    }
    interface DamageAreaAttributeRow {
    }
    interface InfoDisplayAttribute {
      Ary: InfoDisplayAttributeRow[];
    }
    interface InfoDisplayAttributeRow {
    }
    interface MaterialAttribute {
      Ary: MaterialAttributeRow[];
    }
    interface MaterialAttributeRow {
    }
    interface MonsterAttribute {
      Ary: MonsterAttributeRow[];
    }
    interface MonsterAttributeRow {
    }
    interface SummonAttribute {
      Ary: SummonAttributeRow[];
    }
    interface SummonAttributeRow {
    }
    interface TriggerSkillAttribute {
      Ary: TriggerSkillAttributeRow[];
    }
    interface TriggerSkillAttributeRow {
    }
    interface UnitBuffAttr {
      Ary: UnitBuffAttrRow[];
    }
    interface UnitBuffAttrRow {
    }
    interface UnitBuffControl {
      Ary: UnitBuffControlRow[];
    }
    interface UnitBuffControlRow {
    }
    interface UnitBuffDot {
      Ary: UnitBuffDotRow[];
    }
    interface UnitBuffDotRow {
    }
    interface UnitBuffHot {
      Ary: UnitBuffHotRow[];
    }
    interface UnitBuffHotRow {
    }
    interface UnitBuffList {
      Ary: UnitBuffListRow[];
    }
    interface UnitBuffListRow {
    }
    interface UnitBuffSkill {
      Ary: UnitBuffSkillRow[];
    }
    interface UnitBuffSkillRow {
    }
    interface UnitBuffState {
      Ary: UnitBuffStateRow[];
    }
    interface UnitBuffStateRow {
    }
    interface UnitBuffStateList {
      Ary: UnitBuffStateListRow[];
    }
    interface UnitBuffStateListRow {
    }
    interface UnitConst {
      Ary: UnitConstRow[];
    }
    interface UnitConstRow {
    }
    interface UnitElemental {
      Ary: UnitElementalRow[];
    }
    interface UnitElementalRow {
    }
    interface UnitPassiveSkillList {
      Ary: UnitPassiveSkillListRow[];
    }
    interface UnitPassiveSkillListRow {
    }
    interface UnitSkillBehead {
      Ary: UnitSkillBeheadRow[];
    }
    interface UnitSkillBeheadRow {
    }
    interface UnitSkillCharge {
      Ary: UnitSkillChargeRow[];
    }
    interface UnitSkillChargeRow {
    }
    interface UnitSkillCircleRotation {
      Ary: UnitSkillCircleRotationRow[];
    }
    interface UnitSkillCircleRotationRow {
    }
    interface UnitSkillConst {
      Ary: UnitSkillConstRow[];
    }
    interface UnitSkillConstRow {
    }
    interface UnitSkillExtraAttr {
      Ary: UnitSkillExtraAttrRow[];
    }
    interface UnitSkillExtraAttrRow {
    }
    interface UnitSkillInspire {
      Ary: UnitSkillInspireRow[];
    }
    interface UnitSkillInspireRow {
    }
    interface UnitSkillList {
      Ary: UnitSkillListRow[];
    }
    interface UnitSkillListRow {
    }
    interface UnitSkillMultipleCharge {
      Ary: UnitSkillMultipleChargeRow[];
    }
    interface UnitSkillMultipleChargeRow {
    }
  }
  interface Members {
    readonly AttrInfo: MessageClass<pb.AttrInfo>;
    readonly AttrConditionInfo: MessageClass<pb.AttrConditionInfo>;
    readonly AttrShow: MessageClass<pb.AttrShow>;
    readonly AttrShowRow: MessageClass<pb.AttrShowRow>;
    readonly BulletAttribute: MessageClass<pb.BulletAttribute>;
    readonly BulletAttributeRow: MessageClass<pb.BulletAttributeRow>;
    readonly DamageAreaAttribute: MessageClass<pb.DamageAreaAttribute>;
    readonly DamageAreaAttributeRow: MessageClass<pb.DamageAreaAttributeRow>;
    readonly InfoDisplayAttribute: MessageClass<pb.InfoDisplayAttribute>;
    readonly InfoDisplayAttributeRow: MessageClass<pb.InfoDisplayAttributeRow>;
    readonly MaterialAttribute: MessageClass<pb.MaterialAttribute>;
    readonly MaterialAttributeRow: MessageClass<pb.MaterialAttributeRow>;
    readonly MonsterAttribute: MessageClass<pb.MonsterAttribute>;
    readonly MonsterAttributeRow: MessageClass<pb.MonsterAttributeRow>;
    readonly SummonAttribute: MessageClass<pb.SummonAttribute>;
    readonly SummonAttributeRow: MessageClass<pb.SummonAttributeRow>;
    readonly TriggerSkillAttribute: MessageClass<pb.TriggerSkillAttribute>;
    readonly TriggerSkillAttributeRow: MessageClass<pb.TriggerSkillAttributeRow>;
    readonly UnitBuffAttr: MessageClass<pb.UnitBuffAttr>;
    readonly UnitBuffAttrRow: MessageClass<pb.UnitBuffAttrRow>;
    readonly UnitBuffControl: MessageClass<pb.UnitBuffControl>;
    readonly UnitBuffControlRow: MessageClass<pb.UnitBuffControlRow>;
    readonly UnitBuffDot: MessageClass<pb.UnitBuffDot>;
    readonly UnitBuffDotRow: MessageClass<pb.UnitBuffDotRow>;
    readonly UnitBuffHot: MessageClass<pb.UnitBuffHot>;
    readonly UnitBuffHotRow: MessageClass<pb.UnitBuffHotRow>;
    readonly UnitBuffList: MessageClass<pb.UnitBuffList>;
    readonly UnitBuffListRow: MessageClass<pb.UnitBuffListRow>;
    readonly UnitBuffSkill: MessageClass<pb.UnitBuffSkill>;
    readonly UnitBuffSkillRow: MessageClass<pb.UnitBuffSkillRow>;
    readonly UnitBuffState: MessageClass<pb.UnitBuffState>;
    readonly UnitBuffStateRow: MessageClass<pb.UnitBuffStateRow>;
    readonly UnitBuffStateList: MessageClass<pb.UnitBuffStateList>;
    readonly UnitBuffStateListRow: MessageClass<pb.UnitBuffStateListRow>;
    readonly UnitConst: MessageClass<pb.UnitConst>;
    readonly UnitConstRow: MessageClass<pb.UnitConstRow>;
    readonly UnitElemental: MessageClass<pb.UnitElemental>;
    readonly UnitElementalRow: MessageClass<pb.UnitElementalRow>;
    readonly UnitPassiveSkillList: MessageClass<pb.UnitPassiveSkillList>;
    readonly UnitPassiveSkillListRow: MessageClass<pb.UnitPassiveSkillListRow>;
    readonly UnitSkillBehead: MessageClass<pb.UnitSkillBehead>;
    readonly UnitSkillBeheadRow: MessageClass<pb.UnitSkillBeheadRow>;
    readonly UnitSkillCharge: MessageClass<pb.UnitSkillCharge>;
    readonly UnitSkillChargeRow: MessageClass<pb.UnitSkillChargeRow>;
    readonly UnitSkillCircleRotation: MessageClass<pb.UnitSkillCircleRotation>;
    readonly UnitSkillCircleRotationRow: MessageClass<pb.UnitSkillCircleRotationRow>;
    readonly UnitSkillConst: MessageClass<pb.UnitSkillConst>;
    readonly UnitSkillConstRow: MessageClass<pb.UnitSkillConstRow>;
    readonly UnitSkillExtraAttr: MessageClass<pb.UnitSkillExtraAttr>;
    readonly UnitSkillExtraAttrRow: MessageClass<pb.UnitSkillExtraAttrRow>;
    readonly UnitSkillInspire: MessageClass<pb.UnitSkillInspire>;
    readonly UnitSkillInspireRow: MessageClass<pb.UnitSkillInspireRow>;
    readonly UnitSkillList: MessageClass<pb.UnitSkillList>;
    readonly UnitSkillListRow: MessageClass<pb.UnitSkillListRow>;
    readonly UnitSkillMultipleCharge: MessageClass<pb.UnitSkillMultipleCharge>;
    readonly UnitSkillMultipleChargeRow: MessageClass<pb.UnitSkillMultipleChargeRow>;
  }
}

export const battleText = `
AttrInfo AttrType,Value:5,Conditions*AttrConditionInfo
AttrConditionInfo ConditionType,Value
AttrShow Ary*AttrShowRow
AttrShowRow AttrType,IsShow:3,Level,ShowType,ValueType
BulletAttribute Ary*BulletAttributeRow
BulletAttributeRow 
DamageAreaAttribute Ary*DamageAreaAttributeRow
DamageAreaAttributeRow 
InfoDisplayAttribute Ary*InfoDisplayAttributeRow
InfoDisplayAttributeRow 
MaterialAttribute Ary*MaterialAttributeRow
MaterialAttributeRow 
MonsterAttribute Ary*MonsterAttributeRow
MonsterAttributeRow 
SummonAttribute Ary*SummonAttributeRow
SummonAttributeRow 
TriggerSkillAttribute Ary*TriggerSkillAttributeRow
TriggerSkillAttributeRow 
UnitBuffAttr Ary*UnitBuffAttrRow
UnitBuffAttrRow 
UnitBuffControl Ary*UnitBuffControlRow
UnitBuffControlRow 
UnitBuffDot Ary*UnitBuffDotRow
UnitBuffDotRow 
UnitBuffHot Ary*UnitBuffHotRow
UnitBuffHotRow 
UnitBuffList Ary*UnitBuffListRow
UnitBuffListRow 
UnitBuffSkill Ary*UnitBuffSkillRow
UnitBuffSkillRow 
UnitBuffState Ary*UnitBuffStateRow
UnitBuffStateRow 
UnitBuffStateList Ary*UnitBuffStateListRow
UnitBuffStateListRow 
UnitConst Ary*UnitConstRow
UnitConstRow 
UnitElemental Ary*UnitElementalRow
UnitElementalRow 
UnitPassiveSkillList Ary*UnitPassiveSkillListRow
UnitPassiveSkillListRow 
UnitSkillBehead Ary*UnitSkillBeheadRow
UnitSkillBeheadRow 
UnitSkillCharge Ary*UnitSkillChargeRow
UnitSkillChargeRow 
UnitSkillCircleRotation Ary*UnitSkillCircleRotationRow
UnitSkillCircleRotationRow 
UnitSkillConst Ary*UnitSkillConstRow
UnitSkillConstRow 
UnitSkillExtraAttr Ary*UnitSkillExtraAttrRow
UnitSkillExtraAttrRow 
UnitSkillInspire Ary*UnitSkillInspireRow
UnitSkillInspireRow 
UnitSkillList Ary*UnitSkillListRow
UnitSkillListRow 
UnitSkillMultipleCharge Ary*UnitSkillMultipleChargeRow
UnitSkillMultipleChargeRow `;
