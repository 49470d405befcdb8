/*
 * Gathers the texts of daemons, awakening and blessings into one record. Names and numbers that
 * the game data already holds are read from there, and the fixed phrases stand beside them. Each
 * derived key ends in the number by which its subject is known, such as a daemon's kind, an
 * attribute's type or an element's id. Placeholders like {0} stay in the texts as they are.
 */
import { type Element, elements } from '#content/world';
import { family, type Texts } from '../texts';
import { elementTracks, nodeNames } from './awakening';
import { everyBlessing } from './blessings';
import { everyDaemon, LIMITED_LEVEL_TIME, summonLevels } from './daemons';

/**
 * The rate keys join the summoning level and the quality: `1_3` reads 75% and `3_3` reads 0%, so a
 * quality that cannot appear still has a text. The help text takes its chance from the first
 * level, 6%, which the second level shares, and turns 1800 seconds into 30 minutes. Both follow
 * the data when it changes.
 */
const daemonTexts: Texts = {
  ...family('daemon_name_', Object.fromEntries(everyDaemon.map(({ kind, name }) => [kind, name]))),
  ...family('daemon_desc_', Object.fromEntries(everyDaemon.map(({ kind, desc }) => [kind, desc]))),
  daemon_btn_name: '守护灵',
  daemon_deployed_title: '守护灵出战',
  daemon_deployed_btn: '出战',
  daemon_change_tips: '{0}正在守护{1}',
  daemon_cultivate_btn: '培养',
  daemon_cultivate_title: '守护灵培养',
  daemon_cultivate_upgrade_btn: '升星',
  daemon_cultivate_tips1: '尚未出战',
  daemon_cultivate_tips2: '正在守护',
  daemon_reach_max_star_level: '已达当前最高星级',
  daemon_upgrade_fail: '升星失败，请重试',

  ...family('daemon_draw_summon_level_', Object.fromEntries(summonLevels.map(({ name }, i) => [i + 1, name]))),
  ...family(
    'daemon_draw_summon_rate_',
    Object.fromEntries(
      summonLevels.flatMap(({ odds }, i) => Object.entries(odds).map(([quality, percent]) => [`${i + 1}_${quality}`, `${percent}%`])),
    ),
  ),
  ...family('daemon_draw_quality_', {
    3: '<color=#2a6fc4>蓝色守护灵</color>',
    4: '<color=#8336c8>紫色守护灵</color>',
    5: '<color=#9C4C08>金色守护灵</color>',
    6: '<color=#c52e22>红色守护灵</color>',
  }),
  daemon_draw_desc: '每{0}积分可兑换一只随机金色守护灵',
  daemon_draw_summon_times: '召唤{0}次',
  daemon_draw_tips: '选择一位英雄，让<color=#ffd76a>守护灵</color>随其出战',
  daemon_draw_help_title: '召唤概率',
  daemon_draw_help_top_tip: `每次召唤有${summonLevels[0].rise}%的概率开启更高一级的召唤，持续<color=#9C4C08>${LIMITED_LEVEL_TIME / 60}分钟</color>。召唤券不足时可以使用钻石。`,
  daemon_draw_help_bottom_tip: '召唤等级越高，获得的积分越多。每{0}积分可兑换一只随机金色守护灵。',
};

/** The elements' names by number. Heroes, towers and stones go by the same numbers. */
const elementNames: Texts = Object.fromEntries(
  Object.entries(elementTracks).map(([element, { name }]) => [elements[element as Element].id, name]),
);

/**
 * In `${name}{0}` only the first part is filled in here; {0} has no dollar sign and stays a
 * placeholder. The titles and descriptions of nodes share the keys of `nodeNames`, so an attribute
 * newly used in a track needs a name there to get both. `elementNames` must be declared above this
 * constant, because it is read as soon as the module loads.
 */
const awakeningTexts: Texts = {
  ...family('element_awake_tittle_', nodeNames),
  ...family('element_awake_desc_', Object.fromEntries(Object.entries(nodeNames).map(([type, name]) => [type, `${name}{0}`]))),
  ...family('hero_feature_', elementNames),
  ...family('element_awake_feature_tittle_', Object.fromEntries(Object.entries(elementNames).map(([id, name]) => [id, `${name}系`]))),
  element_awake_feature_tittle: '元素觉醒',
  element_awake_skill_tittle: '技能觉醒',
  element_awake_level_attr: '觉醒属性',
  element_awake_feature_level_text: '{0}觉醒 {1}级',
  element_awake_skill_level_text: '技能觉醒 {0}级',
  element_awake_feature_level_tip: '元素觉醒达到<color=#ffd76a>{0}级</color>时，点亮本级全部属性',
  element_awake_skill_level_tip: '技能觉醒达到<color=#ffd76a>{0}级</color>时，点亮本级全部属性',
  element_awake_light_all_name: '点亮本级全部属性',
  element_awake_light_error_tip: '该属性现在无法点亮',
  element_awake_light_failed_tip: '点亮失败，请重试',
  element_awake_locked_tip: '{0}名同系英雄觉醒至{1}阶后解锁',
  element_awake_skill_locked_tip: '{0}名同系英雄的技能觉醒达到{1}级后解锁',
  element_awake_condition_tip: '需要觉醒{0}阶的同系英雄{1}名',
  element_awake_skill_condition_tip: '需要技能觉醒{0}级的同系英雄{1}名',
  element_awake_effect_feature_tip: '对觉醒{1}阶的{0}系英雄生效',
  element_awake_effect_skill_tip: '对技能觉醒{0}级的英雄生效',
};

/**
 * The blessing names use the prefix that the blessing table gives for its ids, so the two must
 * change together. When a key occurs twice, the later entry wins.
 */
export default {
  ...daemonTexts,
  ...awakeningTexts,
  ...family('goddess_bless_name_', Object.fromEntries(everyBlessing.map(({ id, name }) => [id, `${name}祝福`]))),
  goddess_bless_summon_times: '祈求{0}次',
  goddess_bless_pickup_first: '请先佩戴一个祝福',
  goddess_bless_active_first: '请先合成该祝福',
  common_own_name: '已拥有{0}',
  illustrated_active_attr: '激活成功',
  illustrated_get_attr: '获得属性',
} satisfies Texts;
