/*
 * Holds the wording of the exclusive equipment and its chest. Names of pieces and skills come from
 * the relics, and skill descriptions from the skill kits, so these follow their data; the labels
 * of the views are written out here.
 */
import { pb } from '#protocol/pb';
import { allRelicSkills } from '../skills/kits/relics';
import { enumFamily, family, named, type Texts } from '../texts';
import { allRelics, relics } from './relics';

/**
 * A relic without a `skillName`, such as the charm, yields an empty list and so gets no skill name
 * key. The chest's quality names run from 3 to 7 because its stages 1 to 5 map to quality by
 * adding 2.
 */
export default {
  ...named('exclusive_prop_name_', relics),
  ...family(
    'exclusive_equip_skill_name_',
    Object.fromEntries(allRelics.flatMap(({ id, skillName }) => (skillName ? [[id, skillName]] : []))),
  ),
  ...family('exclusive_equip_skill_desc_', Object.fromEntries(allRelicSkills.map(({ id, text }) => [id, text]))),
  common_max_quality: '已是最高品质',
  exclusive_empty_tips: '守护灵、助战英雄和专属装备的加成会显示在这里',
  ...family('exclusive_equip_', {
    btn_name: '专属装备',
    tittle: '专属装备',
    tittle_name: '专属强化',
    change_desc: '<color=#9C4C08>{0}</color>正由<color=#2a6fc4>{1}</color>佩戴，要换过来吗？',
    empty_tip: '还没有专属装备，可从公会的专属宝箱中获得',
    skill_level_desc: '技能等级 {0}',
    skill_stage: '突破后 {0}级',
    stage_up_name: '突破',
    unlock: '生效',
    upgrade_level_tip: '突破至{0}级后可升级',
    upgrade_stage_tip: '等级达到{0}后可突破',
    chest_rate: '升级成功率 {0}%',
  }),
  ...family('exclusive_chest_', {
    tittle_name: '专属宝箱',
    current_level: '当前等级：',
    next_level: '下一等级：',
    level_success: '宝箱升级成功！',
    level_fail: '升级失败，幸运值提高了',
  }),
  ...family('exclusive_chest_quality_name_', { 3: '稀有宝箱', 4: '史诗宝箱', 5: '传说宝箱', 6: '神话宝箱', 7: '至尊宝箱' }),
  ...enumFamily('exclusive_chest_name_', pb.ATTR_COND_TYPE, {
    ATTR_COND_TYPE_HERO_ALL: '通用装备',
    ATTR_COND_TYPE_POSITION: '职业装备',
    ATTR_COND_TYPE_HERO_UNIT_ID: '英雄专属',
  }),
} satisfies Texts;
