/*
 * Holds the wording of the temple and the battlefield, along with a few texts under common keys.
 * Most keys are a family's prefix plus a short name; the temple's special attributes use the
 * enum's value instead. The names and mottos of the battlefield's buffs are not written here but
 * drawn from the offer groups, so a new group gets its texts by itself.
 */
import { family } from '#content/texts';
import { pb } from '#protocol/pb';
import { offerGroups } from './buffs';

/**
 * Computed keys keep the attribute texts in step with the protocol's numbers.
 */
const A = pb.ATTR_TYPE;
/**
 * Shared by both modes, so a change here shows in the temple and on the battlefield. {0} takes the
 * attribute and {1} the amount.
 */
const enemyTip = '<b>敌方{0}提升<color=#EC4C48>{1}</color></b>';
/**
 * The offer's keys count from 1, as `GroupID` does: the first group, 锋刃, is name_1 and desc_1, and
 * its buffs start at 9111. Reordering the groups therefore moves texts and buff ids together. In a
 * description the motto fills the first line, and {0} on the second is left for the bonus.
 */
export default {
  common_leave_refresh_times: '剩余刷新次数：{0}',
  common_dec_time_name: '{0}秒后自动选择',
  common_pass_score: '通关积分',
  ...family('havoc_temple_', {
    tittle: '混乱神殿',
    level_name: '混乱神殿',
    pass_desc: '击败所有首领即可通关',
    diff_name: '当前层数',
    difficulty_name: '层数：',
    first_name: '首通奖励',
    first_pass_desc: '首次通关奖励更丰厚',
    fight_btn_name: '挑战',
    select_team_tittle: '神殿阵容',
    team_level_lock_tip: '队伍等级达到<color=#FFD76A>{0}级</color>后可以挑战',
    fight_power_tip: '队伍战力低于推荐战力，仍要挑战吗？',
    up_hero_desc: '<b>上阵后获得：</b>',
    enemy_attr_tip: enemyTip,
    leave_desc: '现在退出将视为<color=#EC4C48>挑战失败</color>，挑战券不会返还。确定退出吗？',
    pass_time: '通关用时',
    respawn_times: '剩余复活次数：<color=#8FDC55>{0}</color>',
  }),
  ...family('havoc_temple_special_attr_', {
    [A.ATTR_TYPE_POISON_DMG_VALUE]: '敌方造成的中毒效果更强',
    [A.ATTR_TYPE_FIRE_DMG_VALUE]: '敌方造成的灼烧效果更强',
    [A.ATTR_TYPE_ANTI_FIRE_DMG_VALUE]: '敌方受到的灼烧效果减弱',
    [A.ATTR_TYPE_FROZEN_DMG_VALUE]: '敌方造成的冰冻效果更强',
    [A.ATTR_TYPE_ANTI_FROZEN_DMG_VALUE]: '敌方受到的冰冻效果减弱',
    [A.ATTR_TYPE_ELEC_DMG_VALUE]: '敌方造成的雷电效果更强',
    [A.ATTR_TYPE_ANTI_ELEC_DMG_VALUE]: '敌方受到的雷电效果减弱',
    [A.ATTR_TYPE_BLOOD_DMG_VALUE]: '敌方造成的流血效果更强',
  }),
  ...Object.fromEntries(
    offerGroups.flatMap(({ name, motto }, i) => [
      [`three_kingdoms_buff_addition_name_${i + 1}`, name],
      [`three_kingdoms_buff_addition_desc_${i + 1}`, `${motto}\n<b><color=#24703A>{0}</color></b>`],
    ]),
  ),
  ...family('three_kingdoms_', {
    level_name: '三国战场',
    pass_desc: '守住阵地，消灭每一轮来袭的敌人',
    fight_btn_name: '挑战',
    select_team_tittle: '战场阵容',
    fight_power_tip: '敌军来势汹汹，队伍战力低于推荐战力。仍要出战吗？',
    level_score_text: '本关积分',
    repeat_reward_tittle: '重复挑战奖励',
    crossed_max_level_name: '已通关全部难度',
    up_hero_desc: '<b>上阵后获得：</b>',
    score_up_tip: '通关积分+',
    enemy_attr_tip: enemyTip,
    team_attr_tip: '<b>全队{0}提升<color=#349147>{1}</color></b>',
    leave_desc: '现在退出将视为<color=#EC4C48>挑战失败</color>，勾玉不会返还。确定退出吗？',
    warning_middle: '敌人已达{0}名，达到{1}名将会失守！',
    warning_kill: '敌人已达{0}名，快消灭他们！',
    warning_fail: '敌人不少于{0}名，{1}秒后失守！',
    battle_time: '战斗用时',
    battle_error: '战斗数据校验失败，本次挑战无效。',
    pause_over_time_tip: '离开游戏的时间过长，本次挑战已经结束。',
  }),
};
