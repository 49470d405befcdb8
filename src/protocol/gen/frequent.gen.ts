// Made by scripts/protocol/generate.ts from the messages marked as frequent.
import { parts } from '../decode';
import type { MessageType } from '../fields';

const { more, tag, int32, int64, bool, value, elements, skip } = parts;

export const frequent: Record<string, (type: MessageType) => (end: number, depth: number) => object> = {
AttrInfo: ({ Blank, byTag }) => (end, depth) => {
const m = new Blank() as Record<string, unknown> & { Conditions: unknown[] };
let found = 0;
while (more(end)) {
const t = tag();
switch (t) {
case 8:
m.AttrType = int32();
break;
case 16:
m.Value = int64();
break;
case 26:
m.Conditions = elements(byTag[t]!, found & 1 ? m.Conditions : null, end, depth);
found |= 1;
break;
default:
skip(t, end, depth);
}
}
if (!(found & 1)) m.Conditions = [];
return m;
},
AttrConditionInfo: ({ Blank, byTag }) => (end, depth) => {
const m = new Blank() as Record<string, unknown> & {  };
while (more(end)) {
const t = tag();
switch (t) {
case 8:
m.ConditionType = int32();
break;
case 16:
m.Value = int32();
break;
default:
skip(t, end, depth);
}
}
return m;
},
EquipmentPropInfo: ({ Blank, byTag }) => (end, depth) => {
const m = new Blank() as Record<string, unknown> & { EquipmentSetIDs: unknown[]; BaseAttrInfos: unknown[]; AffixAttrInfos: unknown[]; EnchantAffixList: unknown[] };
let found = 0;
while (more(end)) {
const t = tag();
switch (t) {
case 8:
m.PID = int32();
break;
case 16:
m.PropID = int32();
break;
case 24:
m.Position = int32();
break;
case 32:
m.PropQuality = int32();
break;
case 40:
m.ResID = int32();
break;
case 48:
m.PropCategoryID = int32();
break;
case 56:
m.RequiredLevel = int32();
break;
case 64:
m.EquipmentLevel = int32();
break;
case 74:
case 72:
m.EquipmentSetIDs = elements(byTag[t]!, found & 1 ? m.EquipmentSetIDs : null, end, depth);
found |= 1;
break;
case 80:
m.Power = int32();
break;
case 88:
m.IsIdentify = bool();
break;
case 96:
m.IsLock = bool();
break;
case 104:
m.IsWear = bool();
break;
case 112:
m.Count = int32();
break;
case 122:
m.PreviewInfo = value(byTag[t]!, end, depth);
break;
case 130:
m.BaseAttrInfos = elements(byTag[t]!, found & 2 ? m.BaseAttrInfos : null, end, depth);
found |= 2;
break;
case 138:
m.AffixAttrInfos = elements(byTag[t]!, found & 4 ? m.AffixAttrInfos : null, end, depth);
found |= 4;
break;
case 146:
m.EnchantAffixList = elements(byTag[t]!, found & 8 ? m.EnchantAffixList : null, end, depth);
found |= 8;
break;
case 152:
m.EnchantAffixCount = int32();
break;
case 162:
m.EquipentRefineBeforeInfo = value(byTag[t]!, end, depth);
break;
case 168:
m.AffixMaxCount = int32();
break;
case 176:
m.IsShowStableAffix = bool();
break;
default:
skip(t, end, depth);
}
}
if (!(found & 1)) m.EquipmentSetIDs = [];
if (!(found & 2)) m.BaseAttrInfos = [];
if (!(found & 4)) m.AffixAttrInfos = [];
if (!(found & 8)) m.EnchantAffixList = [];
return m;
},
AffixAttrInfo: ({ Blank, byTag }) => (end, depth) => {
const m = new Blank() as Record<string, unknown> & {  };
while (more(end)) {
const t = tag();
switch (t) {
case 10:
m.AttrInfo = value(byTag[t]!, end, depth);
break;
case 16:
m.AffixQuality = int32();
break;
default:
skip(t, end, depth);
}
}
return m;
},
PropInfo: ({ Blank, byTag }) => (end, depth) => {
const m = new Blank() as Record<string, unknown> & {  };
while (more(end)) {
const t = tag();
switch (t) {
case 8:
m.PropID = int32();
break;
case 16:
m.Count = int64();
break;
case 24:
m.DeltaCount = int64();
break;
case 32:
m.Expiretime = int64();
break;
default:
skip(t, end, depth);
}
}
return m;
},
BattleLogInfo: ({ Blank, byTag }) => (end, depth) => {
const m = new Blank() as Record<string, unknown> & {  };
while (more(end)) {
const t = tag();
switch (t) {
case 10:
m.BattleBaseLogInfo = value(byTag[t]!, end, depth);
break;
case 18:
m.BattleActionLogInfo = value(byTag[t]!, end, depth);
break;
case 26:
m.BattleBuffLogInfo = value(byTag[t]!, end, depth);
break;
case 34:
m.BattleValueLogInfo = value(byTag[t]!, end, depth);
break;
case 42:
m.BattleDebugLogInfo = value(byTag[t]!, end, depth);
break;
case 50:
m.BattleFeatureLogInfo = value(byTag[t]!, end, depth);
break;
default:
skip(t, end, depth);
}
}
return m;
},
BattleBaseLogInfo: ({ Blank, byTag }) => (end, depth) => {
const m = new Blank() as Record<string, unknown> & {  };
while (more(end)) {
const t = tag();
switch (t) {
case 8:
m.LogIndex = int32();
break;
case 16:
m.LogSrvTime = int64();
break;
case 24:
m.LogTime = int64();
break;
case 32:
m.SourceUnitIndex = int32();
break;
case 40:
m.SourceUnitID = int32();
break;
case 48:
m.TargetUnitIndex = int32();
break;
case 56:
m.TargetUnitID = int32();
break;
case 64:
m.RandomSeed = int32();
break;
default:
skip(t, end, depth);
}
}
return m;
},
BattleValueLogInfo: ({ Blank, byTag }) => (end, depth) => {
const m = new Blank() as Record<string, unknown> & {  };
while (more(end)) {
const t = tag();
switch (t) {
case 8:
m.InitialDamage = int64();
break;
case 16:
m.Damage = int64();
break;
case 24:
m.Healing = int64();
break;
case 32:
m.BloodSteal = int64();
break;
default:
skip(t, end, depth);
}
}
return m;
},
};
