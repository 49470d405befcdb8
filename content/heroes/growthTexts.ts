/*
 * Generates texts whose keys end in an attribute's number or a task's id, the same values that the
 * table rows hold. A talent attribute added in growth.ts therefore gets its texts here without
 * further work.
 */
import { pb } from '#protocol/pb';
import type { Texts } from '../texts';
import { breakTasks } from './breakTasks';
import { talentAttributes } from './growth';

const { ATTR_TYPE, ADVANCED_TRAINING_FUNC_TYPE } = pb;

/**
 * Basic training also raises flat attack and hp, which no talent does, so these two need training
 * texts but no talent texts.
 */
const trainedAttributes = [
  ...Object.values(talentAttributes),
  { AttrType: ATTR_TYPE.ATTR_TYPE_ATK_VALUE, name: '基础攻击' },
  { AttrType: ATTR_TYPE.ATTR_TYPE_HP_VALUE, name: '基础生命' },
];
/**
 * Ends the keys of the node that adds a place to the line-up. That node has no attribute whose
 * number could be used.
 */
const teamSizeTraining = ADVANCED_TRAINING_FUNC_TYPE.ADVANCED_TRAINING_FUNC_TYPE_TEAM_MEMBER_COUNT;

/** The texts of talents, training and the team's level breaks, generated from their table rows. */
export const growthTexts: Texts = Object.fromEntries([
  ...Object.values(talentAttributes).flatMap(({ AttrType, name }) => [
    [`hero_level_desc_${AttrType}`, `${name} +{0}`],
    [`hero_star_desc_${AttrType}`, `${name} +{0}`],
    [`team_level_break_view_attr_extra_${AttrType}`, `全队${name}`],
    [`advanced_upgrade_title_${AttrType}`, `${name}精通`],
    [`advanced_upgrade_desc_${AttrType}`, `全队${name} +{0}`],
  ]),
  ...trainedAttributes.flatMap(({ AttrType, name }) => [
    [`upgrade_title_${AttrType}`, `${name}训练`],
    [`upgrade_desc_${AttrType}`, `全队${name} +{0}`],
  ]),
  [`advanced_upgrade_title_${teamSizeTraining}`, '扩充队伍'],
  [`advanced_upgrade_desc_${teamSizeTraining}`, '可上阵的英雄 +{0}'],
  ...breakTasks.map(({ TaskID, text }) => [`team_level_break_tasks_desc_${TaskID}`, text]),
]);
