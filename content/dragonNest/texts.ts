/*
 * Gives the dragon nest its interface texts. The type names follow the order of `dragons`,
 * numbered from 1, so moving a dragon in that list also moves its name to another key.
 */
import { family } from '#content/texts';
import { modeMaps } from '#content/world';
import { dragons } from './levels';

/**
 * Keep `{0}` and `{1}`: they mark where values go.
 */
export default {
  ...family('dragon_nest_dungeon_type_name_', Object.fromEntries(dragons.map(({ monster }, i) => [i + 1, monster.name]))),
  ...family('dragon_nest_', {
    level_name: modeMaps.dragonNest.name,
    pass_desc: '在限定时间内尽量重创巨龙',
    slain: '击败巨龙',
    reward_stage: '最佳进度',
    next_level: '下一难度',
    can_claim_reward: '请先领取本难度的进度奖励',
    select_team_tittle: '屠龙阵容',
    season_reward_tip: '赛季结算后，奖励按排名通过邮件发放',
    up_hero_desc: '<b><color=#5B6C77>在龙巢中获得：</color></b>',
    enemy_attr_tip: '<b><color=#5B6C77>巨龙的{0}提升</color><color=#EC4C48>{1}</color></b>',
    leave_desc: '现在退出，将按<color=#EC4C48>已造成的伤害</color>结算本次挑战。确定退出吗？',
  }),
};
