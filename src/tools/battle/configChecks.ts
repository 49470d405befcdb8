/*
 * Walks the battle's tables row by row and logs each reference or setting that breaks a rule,
 * leaving the tables as they are. One pass runs for each table, and no pass uses a result of
 * another, so their order only decides the order of the log. The passes settle what belongs to a
 * row itself, such as triggers and target counts, and leave lookups of other rows mostly to the
 * shared reference checks. Findings don't stop a pass, so one run lists them all.
 */
import { ConfigModule } from '#framework/config/ConfigModule';
import { ConfigTables } from '#framework/lists/ConfigTables';
import { pb } from '#protocol/pb';
import { checkBuff } from './buffChecks';
import {
  checkBuffIDExists,
  checkCreature,
  checkPassiveSkillIDExists,
  checkSkillID,
  checkSkillIDExists,
  skillFinding,
  tables,
} from './references';

const { SKILL_AI_TYPE: AI } = pb;

/** Logs all invalid references and settings in the battle's tables. */
export function checkAll(): void {
  checkHeroSkillConfig();
  checkMonsterSkillConfig(ConfigTables.MonsterAttribute);
  checkMonsterSkillConfig(ConfigTables.SummonDungeonMonsterAttr);
  checkSkillConfig();
  checkPassiveSkillConfig();
  checkBuffConfig();
}

function checkHeroSkillConfig(): void {
  // A table that can't be had counts as empty here and in the other passes, so it gives no finding
  // of its own.
  for (const hero of ConfigModule.getConfigAry(ConfigTables.HeroList) ?? []) {
    for (const { SkillID, SkillIndex, PassiveSkillID } of [...hero.HeroSkills, ...hero.HeroAwakeSkills]) {
      checkSkillID(hero.UnitID, SkillID, SkillIndex, true);
      // Zero stands for no passive skill and isn't looked up.
      if (PassiveSkillID) checkPassiveSkillIDExists(PassiveSkillID);
    }
  }
}

function checkMonsterSkillConfig(table: 'MonsterAttribute' | 'SummonDungeonMonsterAttr'): void {
  for (const { UnitID, SkillIDs, PassiveSkillIDs, DisableBeSurround } of ConfigModule.getConfigAry(table) ?? []) {
    // Positions are passed on counted from 1, though checkSkillID uses them just for heroes.
    // DisableBeSurround turns on its test against skills in the normal attack slot.
    for (const [i, id] of SkillIDs.entries()) checkSkillID(UnitID, id, i + 1, false, DisableBeSurround);
    for (const id of PassiveSkillIDs) checkPassiveSkillIDExists(id);
  }
}

function checkSkillConfig(): void {
  for (const skill of ConfigModule.getConfigAry(ConfigTables.UnitSkillList) ?? []) {
    checkSkillKind(skill);
    for (const effect of skill.Effect) checkEffect(skill, effect);
  }
}

function checkSkillKind({ SkillID: id, SkillAIType: type }: pb.UnitSkillListRow): void {
  if (type === AI.SKILL_AI_TYPE_CHARGE || type === AI.SKILL_AI_TYPE_CONTINUOUS_CHARGE) {
    if (!tables().getSkillChargeConfig(id)) skillFinding(`蓄力技能[${id}]没有在 UnitSkillCharge 中配置`);
  } else if (type === AI.SKILL_AI_TYPE_MULTIPLE_CHARGE) {
    const charges = tables().getSkillMultipleChargeConfig(id);
    if (!charges) skillFinding('多重蓄力未在 UnitSkillMultipleCharge 中配置：', id);
    // When the configuration is missing, the loop runs over an empty list, so the skill gets one
    // finding and no follow-up errors.
    for (const { StartCreature, ChargeSkillID } of charges ?? []) {
      checkCreature(StartCreature);
      checkSkillIDExists(ChargeSkillID, '多重蓄力的蓄力');
    }
  } else if (type === AI.SKILL_AI_TYPE_CIRCLE_ROTATION && !tables().getSkillCircleRotationConfig(id))
    skillFinding('圆形旋转未在 UnitSkillCircleRotation 中配置');
}

function checkEffect({ SkillID: id, SkillAIType: type }: pb.UnitSkillListRow, effect: pb.SkillEffectConfig): void {
  const { Trigger, Target, Hitting, Healing } = effect;
  // An effect is started either by the animation or by a timed loop, which needs both TriggerTimes
  // and ChanneledTimes. TriggerTimes 3 with ChanneledTimes 0 is logged, and so is an effect with
  // no Trigger at all.
  if (Trigger?.IsAnimationTrigger) {
    if (type === AI.SKILL_AI_TYPE_DAMAGE_AREA) skillFinding(`区域技能的isAnimationTrigger 必须配置为 0； 技能ID:${id}`);
  } else if (!(Trigger?.TriggerTimes && Trigger.ChanneledTimes))
    skillFinding(`未配置时间循环的技能效果，isAnimationTrigger 必须配置为 1； 技能ID:${id}`);
  // A missing target gives the same message as a MaxCount of 0.
  if (!Target || Target.MaxCount <= 0) skillFinding(`效果最大数量必须大于0；技能ID:${id}`);
  if (Hitting && Healing) skillFinding('同一技能效果不能即造成伤害，又治疗；技能ID:', id);
  for (const creature of effect.CreatureUnits) checkCreature(creature);
  for (const buffID of effect.BuffIDs) checkBuffIDExists(buffID, `技能[${id}]的`);
  for (const extra of effect.ExtraAttrIDs) if (!tables().getSkillExtraAttrConfig(extra)) skillFinding(`额外属性 ID 不存在:${extra}`);
  // Effects that don't hit, or whose id is 0, have no such row to look for.
  const behead = Hitting?.BeheadConfigID;
  if (behead && !tables().getSkillBeheadConfig(behead)) skillFinding(`斩杀 ID 不存在:${behead}`);
}

function checkPassiveSkillConfig(): void {
  for (const { BuffIDs } of ConfigModule.getConfigAry(ConfigTables.UnitPassiveSkillList) ?? [])
    for (const id of BuffIDs) checkBuffIDExists(id, '被动技能');
}

function checkBuffConfig(): void {
  for (const buff of ConfigModule.getConfigAry(ConfigTables.UnitBuffList) ?? []) checkBuff(buff);
}
