// Made by scripts/protocol/generate.ts from the messages marked as frequent.
import { parts } from '../decode';
import { writing } from '../encode';
import type { MessageType } from '../fields';

/**
 * The readers take no buffer argument, so the read position is state held on the decode side and
 * shared by the functions below. That makes call order part of the format: tag() first, then one
 * call that consumes exactly what that tag announces.
 */
const { more, tag, int32, int64, bool, value, elements, skip } = parts;
const { isSet, field } = writing;

/**
 * Each entry works in two stages. The outer function keeps Blank and byTag of a message type in a
 * closure, and the function it returns decodes one message up to end. The keys are the same eight
 * as in frequentWriters.
 */
export const frequentReaders: Record<string, (type: MessageType) => NonNullable<MessageType['read']>> = {
AttrInfo: ({ Blank, byTag }) => (end, depth) => {
const m = new Blank() as Record<string, unknown> & { Conditions: unknown[] };
// One bit per list field, set once this call has stored a list. Asking the bit instead of
// m.Conditions keeps the result independent of what a new Blank holds there.
let found = 0;
while (more(end)) {
const t = tag();
switch (t) {
// The case labels are whole protobuf tags, field number times 8 plus wire type: 8 is field 1 as a
// varint, 16 is field 2 as a varint, 26 is field 3 length-delimited (3 * 8 + 2).
case 8:
m.AttrType = int32();
break;
case 16:
m.Value = int64();
break;
case 26:
// A repeated field can arrive in several pieces. The first passes null, later ones pass the list
// collected so far, because the property is assigned anew each time.
m.Conditions = elements(byTag[t]!, found & 1 ? m.Conditions : null, end, depth);
found |= 1;
break;
default:
// An unlisted tag must still be consumed, or the next tag() would start inside its payload. A
// listed field with another wire type lands here too, such as tag 10 for field 1.
skip(t, end, depth);
}
}
// A list absent from the input becomes a new array for this message, so readers can iterate
// without a null check and messages do not share one array.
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
// Tag 16 also stands for Value in AttrInfo, where it is read as int64. Both widths are varints, so
// the tag cannot tell them apart and the reader has to know.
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
// Four lists use the bits 1, 2, 4 and 8. If found ends as 5, EquipmentSetIDs and AffixAttrInfos
// were read, and the other two receive empty arrays after the loop.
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
// Field 9 is accepted in both encodings: 74 is a packed run, 72 a single varint element. They
// share bit 1, so a mix of the two continues one list.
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
// A nested message has no fallback after the loop, unlike the lists. Without tag 122 the property
// stays as Blank set it up.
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
// Fields 1 to 6 are all length-delimited, hence tags 10 to 50 in steps of 8. Reading one part does
// not clear another, so several can be present together.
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

/**
 * Writers pick descriptors by position, which is the field number minus one in these messages:
 * fields[2] is field 3, Conditions.
 */
export const frequentWriters: Record<string, (type: MessageType) => NonNullable<MessageType['write']>> = {
AttrInfo: ({ fields }) => (m, w) => {
let v: unknown;
v = m.AttrType;
// A truthy value is written at once. Only falsy ones such as 0 or undefined reach isSet, since
// truthiness cannot separate a zero that was set from a missing field. The tag goes out first
// because the reader chooses its case by it.
if (v || isSet(m, 'AttrType', v)) { w.uint32(8); w.int32(v as number); }
v = m.Value;
if (v || isSet(m, 'Value', v)) { w.uint32(16); w.int64(v as number); }
v = m.Conditions;
// Undefined, null and empty lists write nothing, and the reader turns that absence back into an
// empty array.
if ((v as unknown[] | undefined)?.length) field(fields[2]!, v, w);
},
AttrConditionInfo: ({ fields }) => (m, w) => {
let v: unknown;
v = m.ConditionType;
if (v || isSet(m, 'ConditionType', v)) { w.uint32(8); w.int32(v as number); }
v = m.Value;
if (v || isSet(m, 'Value', v)) { w.uint32(16); w.int32(v as number); }
},
EquipmentPropInfo: ({ fields }) => (m, w) => {
let v: unknown;
v = m.PID;
if (v || isSet(m, 'PID', v)) { w.uint32(8); w.int32(v as number); }
v = m.PropID;
if (v || isSet(m, 'PropID', v)) { w.uint32(16); w.int32(v as number); }
v = m.Position;
if (v || isSet(m, 'Position', v)) { w.uint32(24); w.int32(v as number); }
v = m.PropQuality;
if (v || isSet(m, 'PropQuality', v)) { w.uint32(32); w.int32(v as number); }
v = m.ResID;
if (v || isSet(m, 'ResID', v)) { w.uint32(40); w.int32(v as number); }
v = m.PropCategoryID;
if (v || isSet(m, 'PropCategoryID', v)) { w.uint32(48); w.int32(v as number); }
v = m.RequiredLevel;
if (v || isSet(m, 'RequiredLevel', v)) { w.uint32(56); w.int32(v as number); }
v = m.EquipmentLevel;
if (v || isSet(m, 'EquipmentLevel', v)) { w.uint32(64); w.int32(v as number); }
v = m.EquipmentSetIDs;
// The choice between packed and single elements is left to field(). The reader above takes either.
if ((v as unknown[] | undefined)?.length) field(fields[8]!, v, w);
v = m.Power;
if (v || isSet(m, 'Power', v)) { w.uint32(80); w.int32(v as number); }
v = m.IsIdentify;
// No tag is written here for booleans, so field() has to take it from the descriptor.
if (v || isSet(m, 'IsIdentify', v)) field(fields[10]!, v, w);
v = m.IsLock;
if (v || isSet(m, 'IsLock', v)) field(fields[11]!, v, w);
v = m.IsWear;
if (v || isSet(m, 'IsWear', v)) field(fields[12]!, v, w);
v = m.Count;
if (v || isSet(m, 'Count', v)) { w.uint32(112); w.int32(v as number); }
v = m.PreviewInfo;
// An empty object is truthy, so a nested message without any set field is still written.
if (v) field(fields[14]!, v, w);
v = m.BaseAttrInfos;
if ((v as unknown[] | undefined)?.length) field(fields[15]!, v, w);
v = m.AffixAttrInfos;
if ((v as unknown[] | undefined)?.length) field(fields[16]!, v, w);
v = m.EnchantAffixList;
if ((v as unknown[] | undefined)?.length) field(fields[17]!, v, w);
v = m.EnchantAffixCount;
if (v || isSet(m, 'EnchantAffixCount', v)) { w.uint32(152); w.int32(v as number); }
v = m.EquipentRefineBeforeInfo;
if (v) field(fields[19]!, v, w);
v = m.AffixMaxCount;
if (v || isSet(m, 'AffixMaxCount', v)) { w.uint32(168); w.int32(v as number); }
v = m.IsShowStableAffix;
if (v || isSet(m, 'IsShowStableAffix', v)) field(fields[21]!, v, w);
},
AffixAttrInfo: ({ fields }) => (m, w) => {
let v: unknown;
v = m.AttrInfo;
if (v) field(fields[0]!, v, w);
v = m.AffixQuality;
if (v || isSet(m, 'AffixQuality', v)) { w.uint32(16); w.int32(v as number); }
},
PropInfo: ({ fields }) => (m, w) => {
let v: unknown;
v = m.PropID;
if (v || isSet(m, 'PropID', v)) { w.uint32(8); w.int32(v as number); }
v = m.Count;
if (v || isSet(m, 'Count', v)) { w.uint32(16); w.int64(v as number); }
v = m.DeltaCount;
if (v || isSet(m, 'DeltaCount', v)) { w.uint32(24); w.int64(v as number); }
v = m.Expiretime;
if (v || isSet(m, 'Expiretime', v)) { w.uint32(32); w.int64(v as number); }
},
BattleLogInfo: ({ fields }) => (m, w) => {
let v: unknown;
v = m.BattleBaseLogInfo;
if (v) field(fields[0]!, v, w);
v = m.BattleActionLogInfo;
if (v) field(fields[1]!, v, w);
v = m.BattleBuffLogInfo;
if (v) field(fields[2]!, v, w);
v = m.BattleValueLogInfo;
if (v) field(fields[3]!, v, w);
v = m.BattleDebugLogInfo;
if (v) field(fields[4]!, v, w);
v = m.BattleFeatureLogInfo;
if (v) field(fields[5]!, v, w);
},
BattleBaseLogInfo: ({ fields }) => (m, w) => {
let v: unknown;
v = m.LogIndex;
if (v || isSet(m, 'LogIndex', v)) { w.uint32(8); w.int32(v as number); }
v = m.LogSrvTime;
if (v || isSet(m, 'LogSrvTime', v)) { w.uint32(16); w.int64(v as number); }
v = m.LogTime;
if (v || isSet(m, 'LogTime', v)) { w.uint32(24); w.int64(v as number); }
v = m.SourceUnitIndex;
if (v || isSet(m, 'SourceUnitIndex', v)) { w.uint32(32); w.int32(v as number); }
v = m.SourceUnitID;
if (v || isSet(m, 'SourceUnitID', v)) { w.uint32(40); w.int32(v as number); }
v = m.TargetUnitIndex;
if (v || isSet(m, 'TargetUnitIndex', v)) { w.uint32(48); w.int32(v as number); }
v = m.TargetUnitID;
if (v || isSet(m, 'TargetUnitID', v)) { w.uint32(56); w.int32(v as number); }
v = m.RandomSeed;
if (v || isSet(m, 'RandomSeed', v)) { w.uint32(64); w.int32(v as number); }
},
BattleValueLogInfo: ({ fields }) => (m, w) => {
let v: unknown;
v = m.InitialDamage;
if (v || isSet(m, 'InitialDamage', v)) { w.uint32(8); w.int64(v as number); }
v = m.Damage;
if (v || isSet(m, 'Damage', v)) { w.uint32(16); w.int64(v as number); }
v = m.Healing;
if (v || isSet(m, 'Healing', v)) { w.uint32(24); w.int64(v as number); }
v = m.BloodSteal;
if (v || isSet(m, 'BloodSteal', v)) { w.uint32(32); w.int64(v as number); }
},
};
