/*
 * Compares what a buff claims to be with what its effects do, and reports contradictions.
 * `checkBuff` sends each effect through `checkEffect`, which finds the row in the table for the
 * effect's type and returns whether the effect harms or controls its unit. Rows for states are
 * also searched for unknown IDs and incomplete fields on the way. The collected answers are
 * finally held against the buff's type and subtype, so one buff can cause several findings.
 */
import { pb } from '#protocol/pb';
import { buffFinding, tables } from './references';

const { ATTR_TYPE: A, UNIT_BUFF_EFFECT: EFFECT, UNIT_BUFF_STATE: S } = pb;

/** How an effect affects the unit that has it. */
interface EffectOnUnit {
  readonly harms: boolean;
  readonly controls?: boolean;
}

/**
 * Reducing one of these counts as control. Reducing another attribute is merely harmful or, for
 * the cooldown, helpful.
 */
const controlAttributes: readonly pb.ATTR_TYPE[] = [
  A.ATTR_TYPE_MSPD_VALUE,
  A.ATTR_TYPE_MSPD_PERCENT,
  A.ATTR_TYPE_ASPD_VALUE,
  A.ATTR_TYPE_ASPD_PERCENT,
  A.ATTR_TYPE_HIT_RATE,
];

function attributeNature({ AttrInfo }: pb.UnitBuffAttrRow): EffectOnUnit {
  // A row without `AttrInfo` is judged by the defaults of a new message. A value of 0 doesn't
  // count as a reduction.
  const { AttrType, Value } = AttrInfo ?? new pb.AttrInfo();
  const isReduction = Value < 0;
  // The sign is read the other way round for cooldowns, since a shorter one helps: -20 is harmless
  // there, but harms with any other attribute.
  return {
    harms: AttrType === A.ATTR_TYPE_SKILL_CD_PERCENT ? !isReduction : isReduction,
    controls: isReduction && controlAttributes.includes(AttrType),
  };
}

/**
 * The result is judged by truthiness, so an ID or amount of 0 and the missing first entry of an
 * empty list all count as not configured.
 */
type Requirement = readonly [name: string, isComplete: (state: pb.UnitBuffStateRow) => unknown];
/**
 * Shared by several states. The continuous chain also calls this check, through `chain[1]`, after
 * testing its own fields.
 */
const chain: Requirement = ['受击技能/连锁技能', s => s.SkillIDList[0] && s.SkillSpotTypeList[0]];
const requirements: Partial<Record<pb.UNIT_BUFF_STATE, Requirement>> = {
  [S.UNIT_BUFF_STATE_UNDYING]: ['不朽', s => s.ResIDs[0] && (s.Hp || s.HpPercent)],
  [S.UNIT_BUFF_STATE_SHIELD]: ['护盾', s => s.Hp || s.HpPercent],
  [S.UNIT_BUFF_STATE_TRANSFORM]: ['变身', s => s.Index],
  [S.UNIT_BUFF_STATE_CHANGE_SKILL]: ['换技能', s => s.SkillIDList[0] || s.SkillIDList[1]],
  [S.UNIT_BUFF_STATE_IMMUNITY_BUFF]: ['免疫Buff', s => s.BuffSubTypeList[0]],
  [S.UNIT_BUFF_STATE_LOST_HP]: ['背水', s => s.HpPercent && s.BuffIDList[0]],
  [S.UNIT_BUFF_STATE_CONTINUOUS_CHAIN_SKILL]: ['连续连锁技能', s => s.Interval && s.Times && chain[1](s)],
  [S.UNIT_BUFF_STATE_DEATH_SKILL]: ['死亡技能', s => s.SkillIDList[0]],
  [S.UNIT_BUFF_STATE_CHAIN_SKILL]: chain,
  [S.UNIT_BUFF_STATE_BE_HIT_SKILL]: chain,
  [S.UNIT_BUFF_STATE_BULLET_CHAIN_SKILL]: chain,
  [S.UNIT_BUFF_STATE_BUFF_CHAIN_SKILL]: ['Buff连锁技能', s => s.SkillIDList[0] && s.ElementalTypeList[0]],
};

function checkState(state: pb.UnitBuffStateRow, buff: pb.UnitBuffListRow): EffectOnUnit {
  const kind = state.BuffState;
  // These two kinds may hold 0 in their skill list. For a skill change, [0, 5] passes: the 0 is
  // tolerated, the 5 must exist in the table, and one of the first two entries is enough to be
  // complete.
  const mayBeEmpty = kind === S.UNIT_BUFF_STATE_CHANGE_SKILL || kind === S.UNIT_BUFF_STATE_SHIELD;
  for (const id of state.SkillIDList)
    if (!tables().getSkillConfig(id) && !(id === 0 && mayBeEmpty)) buffFinding(`Buff状态中的技能ID不存在:${id}`);
  for (const id of state.BuffIDList) if (!tables().getBuffConfig(id)) buffFinding(`Buff状态中的BuffID不存在:${id}`);
  // Kinds without a requirement leave both names undefined, and the test for completeness is
  // skipped.
  const [name, isComplete] = requirements[kind] ?? [];
  if (isComplete && !isComplete(state)) buffFinding(`${name}状态配置不全；BuffEffectID:`, state.BuffEffectID);
  if (kind === S.UNIT_BUFF_STATE_UNDYING && buff.Effects.length > 1) buffFinding('不朽状态需要单独结算；不能与其他效果在同一Buff中.');
  const isSilence = kind === S.UNIT_BUFF_STATE_SILENCE;
  // Silence is the only state that counts as harmful, so any other state inside a debuff leads to
  // a finding in `checkBuff`.
  return { harms: isSilence, controls: isSilence };
}

/** Checks an effect, and returns how it affects its unit. Returns undefined if its table row is missing or its kind isn't checked. */
function checkEffect({ BuffEffectID: id, BuffEffectType: type }: pb.BuffEffectConfig, buff: pb.UnitBuffListRow): EffectOnUnit | undefined {
  // The same ID is looked up in a different table for each type. This helper reports a missing row
  // in one place and calls `natureOf` only with a row that exists.
  const natureIfFound = <Row>(name: string, row: Row | undefined, natureOf: (row: Row) => EffectOnUnit): EffectOnUnit | undefined => {
    if (!row) buffFinding(`${name}效果ID不存在:${id}`);
    return row ? natureOf(row) : undefined;
  };
  switch (type) {
    case EFFECT.UNIT_BUFF_EFFECT_ATTR_BUFF:
      return natureIfFound('增益属性', tables().getBuffAttrConfig(id), attributeNature);
    case EFFECT.UNIT_BUFF_EFFECT_DOT:
      return natureIfFound('DOT', tables().getBuffDotConfig(id), () => ({ harms: true }));
    case EFFECT.UNIT_BUFF_EFFECT_HOT:
      return natureIfFound('HOT', tables().getBuffHotConfig(id), () => ({ harms: false }));
    case EFFECT.UNIT_BUFF_EFFECT_STATE:
      return natureIfFound('状态', tables().getBuffStateConfig(id), state => checkState(state, buff));
    default:
      return undefined;
  }
}

export function checkBuff(buff: pb.UnitBuffListRow): void {
  // Effects that can't be judged become an empty array, which `flatMap` drops, so they don't
  // affect the comparisons below.
  const natures = buff.Effects.flatMap(effect => {
    // Developers' consoles show only errors of loggers.
    if (effect.Duration > buff.Duration) console.warn(`[Buff] Buff效果的持续时间高于Buff的持续时间；BuffID:${buff.BuffID}`);
    return checkEffect(effect, buff) ?? [];
  });
  const isDebuff = buff.BuffType === pb.UNIT_BUFF_TYPE.UNIT_BUFF_TYPE_DEBUFF;
  const isControl = buff.BuffSubType === pb.UNIT_BUFF_SUB_TYPE.UNIT_BUFF_SUB_TYPE_CONTROL;
  // A single effect that disagrees with the type is enough. If no effect could be judged, this
  // reports nothing.
  if (natures.some(({ harms }) => harms !== isDebuff)) buffFinding('Buff的增益/减益类型错误；BuffID:', buff.BuffID);
  // One controlling effect requires the control subtype, and the subtype requires at least one
  // such effect. A buff marked as control without any judged effect is therefore reported.
  if (natures.some(({ controls }) => controls) !== isControl) buffFinding('Buff子类型错误；BuffID:', buff.BuffID);
}
