/*
 * Supplies the Chinese texts for attributes, their targets and conditions, and buffs. Names that
 * follow a pattern are generated from an element or a skill, the rest are written out, and all
 * meet in `labels`. From `labels` come the descriptions, and both sets go through `enumFamily`
 * with the attribute enum under their own prefixes. The label prefix is the one that the
 * `AttrShow` table names for its `AttrType` column.
 */
import { pb } from '#protocol/pb';
import { enumFamily, family, type Texts } from '../texts';

/**
 * The keys are parts of enum names and must be spelled as there. A key that the enum doesn't know
 * would lose all nine of its texts without an error, because the filter below drops every name
 * that isn't in `ATTR_TYPE`. `FIRE` makes `ATTR_TYPE_FIRE_ATK_VALUE` with the text "火属性攻击".
 */
const element = { POISON: '毒', BLOOD: '血', FIRE: '火', FROZEN: '冰', ELEC: '雷', DARK: '暗' } as const;

/** Texts for the attributes of the elements. Not every element has each attribute. */
const elemental: Texts = Object.fromEntries(
  Object.entries(element)
    .flatMap(
      ([name, word]) =>
        [
          [`ATTR_TYPE_${name}_ATK_VALUE`, `${word}属性攻击`],
          [`ATTR_TYPE_${name}_ATK_PERCENT`, `${word}属性攻击加成`],
          [`ATTR_TYPE_${name}_DMG_VALUE`, `${word}属性伤害`],
          [`ATTR_TYPE_${name}_DMG_INCR_RATE`, `${word}属性增伤`],
          [`ATTR_TYPE_${name}_DMG_REDU_RATE`, `${word}属性减伤`],
          [`ATTR_TYPE_ANTI_${name}_DMG_VALUE`, `${word}属性抗性`],
          [`ATTR_TYPE_SKILL_NORMAL_${name}_ATK_RATE`, `普攻${word}属性伤害`],
          [`ATTR_TYPE_SKILL_ONE_${name}_ATK_RATE`, `一技能${word}属性伤害`],
          [`ATTR_TYPE_SKILL_TWO_${name}_ATK_RATE`, `二技能${word}属性伤害`],
        ] as const,
    )
    .filter(([name]) => name in pb.ATTR_TYPE),
);

/**
 * The keys complete the enum names, and the words open the labels: `ONE` gives
 * `ATTR_TYPE_SKILL_ONE_DMG_INCR_RATE` the text "一技能增伤".
 */
const skills = { NORMAL: '普攻', ONE: '一技能', TWO: '二技能' } as const;
/**
 * Three skills with eight attributes each make 24 texts. Unlike the elemental ones they pass no
 * filter, so every name made here goes on into `labels` and to `enumFamily`. A pattern added here
 * should therefore exist for all three skills.
 */
const perSkill: Texts = Object.fromEntries(
  Object.entries(skills).flatMap(([name, word]) => [
    [`ATTR_TYPE_SKILL_${name}_DMG_INCR_RATE`, `${word}增伤`],
    [`ATTR_TYPE_SKILL_${name}_DMG_REDU_RATE`, `${word}减伤`],
    [`ATTR_TYPE_BLOOD_STEAL_SHIELD_SKILL_${name}_RATE`, `${word}吸血护盾概率`],
    [`ATTR_TYPE_BLOOD_STEAL_SHIELD_SKILL_${name}_VALUE`, `${word}吸血护盾`],
    [`ATTR_TYPE_BLOOD_STEAL_SHIELD_SKILL_${name}_CD_REDU_RATE`, `${word}吸血护盾冷却缩减`],
    [`ATTR_TYPE_HIGH_CRIT_SKILL_${name}_RATE`, `${word}会心概率`],
    [`ATTR_TYPE_HIGH_CRIT_SKILL_${name}_VALUE`, `${word}会心伤害`],
    [`ATTR_TYPE_HIGH_CRIT_SKILL_${name}_CD_REDU_RATE`, `${word}会心冷却缩减`],
  ]),
);

/**
 * The generated texts come first, so that a key written out below would replace a generated one of
 * the same name. A label added here also gets a description, so it has to read well in front of
 * "提升".
 */
const labels: Texts = {
  ...elemental,
  ...perSkill,
  ATTR_TYPE_ATK_VALUE: '攻击',
  ATTR_TYPE_ATK_PERCENT: '攻击加成',
  ATTR_TYPE_HP_VALUE: '生命',
  ATTR_TYPE_HP_PERCENT: '生命加成',
  ATTR_TYPE_ASPD_VALUE: '攻击速度',
  ATTR_TYPE_ASPD_PERCENT: '攻速加成',
  ATTR_TYPE_MSPD_VALUE: '移动速度',
  ATTR_TYPE_MSPD_PERCENT: '移速加成',
  ATTR_TYPE_CRIT_RATE: '暴击率',
  ATTR_TYPE_CRIT_DMG_RATE: '暴击伤害',
  ATTR_TYPE_ANTI_CRIT_RATE: '抗暴率',
  ATTR_TYPE_ANTI_CRIT_DMG_RATE: '暴伤减免',
  ATTR_TYPE_HIT_RATE: '命中率',
  ATTR_TYPE_EVA_RATE: '闪避率',
  ATTR_TYPE_BLOCK_RATE: '格挡率',
  ATTR_TYPE_BLOCK_VALUE: '格挡值',
  ATTR_TYPE_ANTI_BLOCK_RATE: '破挡率',
  ATTR_TYPE_ANTI_BLOCK_VALUE: '破挡值',
  ATTR_TYPE_BLOOD_STEAL_RATE: '吸血概率',
  ATTR_TYPE_BLOOD_STEAL_VALUE: '吸血',
  ATTR_TYPE_ANTI_BLOOD_STEAL_RATE: '抗吸血概率',
  ATTR_TYPE_ANTI_BLOOD_STEAL_VALUE: '抗吸血',
  ATTR_TYPE_DMG_INCR_RATE: '伤害加成',
  ATTR_TYPE_DMG_REDU_RATE: '伤害减免',
  ATTR_TYPE_FINAL_DMG_RATE: '最终伤害',
  ATTR_TYPE_ELEMENTAL_DMG_INCR_RATE: '元素增伤',
  ATTR_TYPE_ELEMENTAL_DMG_REDU_RATE: '元素减伤',
  ATTR_TYPE_HP_PROPORTION_DMG_REDU_RATE: '百分比伤害减免',
  ATTR_TYPE_HEALING_EXTRA_RATE: '治疗效果',
  ATTR_TYPE_BE_HEALING_EXTRA_RATE: '受疗加成',
  ATTR_TYPE_SKILL_CD_PERCENT: '技能冷却缩减',
  ATTR_TYPE_EXP_PERCENT: '经验加成',
  ATTR_TYPE_MPOWER: '魔力',
  ATTR_TYPE_TEAM_MEMBER: '上阵人数',
  ATTR_TYPE_TOUGHNESS_ONE: '韧性',
  ATTR_TYPE_TOUGHNESS_TWO: '坚韧',
  ATTR_TYPE_REAL_DMG_RATE: '真实伤害概率',
  ATTR_TYPE_REAL_DMG_VALUE: '真实伤害',
  ATTR_TYPE_REAL_DMG_CD_REDU_RATE: '真实伤害冷却缩减',
  ATTR_TYPE_BLOCK_ATTACK_RATE: '格挡反击概率',
  ATTR_TYPE_BLOCK_ATTACK_VALUE: '格挡反击',
  ATTR_TYPE_BLOCK_ATTACK_CD_REDU_RATE: '格挡反击冷却缩减',
  ATTR_TYPE_EVA_HEALING_RATE: '闪避治疗概率',
  ATTR_TYPE_EVA_HEALING_VALUE: '闪避治疗',
  ATTR_TYPE_EVA_HEALING_CD_REDU_RATE: '闪避治疗冷却缩减',
  ATTR_TYPE_ARENA_ALL_DMG_ADD_RATE: '竞技场增伤',
  ATTR_TYPE_ARENA_ALL_DMG_REDU_RATE: '竞技场减伤',
  ATTR_TYPE_ARENA_ALL_HEALING_EXTRA_RATE: '竞技场治疗加成',
  ATTR_TYPE_ARENA_ATTACKER_DMG_ADD_RATE: '竞技场进攻增伤',
  ATTR_TYPE_ARENA_ATTACKER_DMG_REDU_RATE: '竞技场进攻减伤',
  ATTR_TYPE_ARENA_ATTACKER_HEALING_EXTRA_RATE: '竞技场进攻治疗加成',
  ATTR_TYPE_ARENA_ATTACKER_WIN_POINT_ADD_RATE: '竞技场进攻胜利积分加成',
  ATTR_TYPE_ARENA_ATTACKER_LOSE_POINT_REDU_RATE: '竞技场进攻失败积分减免',
  ATTR_TYPE_AREMA_ATTACKER_TIME_ADD_RATE: '竞技场进攻时间延长',
  ATTR_TYPE_ARENA_DEFENDER_DMG_ADD_RATE: '竞技场防守增伤',
  ATTR_TYPE_ARENA_DEFENDER_DMG_REDU_RATE: '竞技场防守减伤',
  ATTR_TYPE_ARENA_DEFENDER_HEALING_EXTRA_RATE: '竞技场防守治疗加成',
  ATTR_TYPE_ARENA_DEFENDER_TIME_REDU_RATE: '竞技场防守时间缩短',
};
/**
 * The braces have no dollar sign, so `{0}` stays in the text as a placeholder for the amount.
 * "暴击率" becomes "暴击率提升{0}".
 */
const descriptions: Texts = Object.fromEntries(Object.entries(labels).map(([name, label]) => [name, `${label}提升{0}`]));

/** Attributes and whom they apply to. */
export default {
  common_enemy_add: '敌方获得强化',
  ...enumFamily('attr_type_label_', pb.ATTR_TYPE, labels),
  ...enumFamily('attr_type_desc_', pb.ATTR_TYPE, descriptions),

  attr_target_type_all: '全体英雄',
  attr_condition_hero_star: '{0}星英雄',
  attr_condition_hero_level: '{0}级英雄',
  attr_condition_hero_quality: '{0}英雄',
  attr_condition_hero_awake: '觉醒{0}阶英雄',
  awakening_btn_txt: '觉醒',
  common_only_name: '仅限',
  common_adapter_name: '生效',
  common_adapter_tip: '佩戴时生效',

  ...family('buff_prop_type_', {
    1: '攻击提升',
    2: '生命提升',
    3: '经验提升',
    4: '采集提升',
    5: '移速提升',
    6: '金币提升',
  }),
} satisfies Texts;
