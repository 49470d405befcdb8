/*
 * Holds the texts of the fights against the guild's boss, from choosing teams and buffs to results
 * and rankings.
 */
import { family } from '#content/texts';
import { monsters } from '#content/world';

/**
 * `dungeon_continue` stands outside the family because its key lacks the `guild_boss_` prefix. The
 * boss's name is read from the world's monsters, so renaming him there changes it here too. The
 * numbered placeholders must keep their meaning when a text is reworded, though their order in the
 * sentence may change.
 */
export default {
  dungeon_continue: '继续挑战',
  ...family('guild_boss_', {
    name_1: monsters.guildBoss.name,
    difficulty_desc: '难度{0} 第{1}阶段',
    season_open_time: '赛季{0}后开启',
    season_settle_time: '赛季{0}后结算',
    season_public_time: '排名公示中 {0}',
    passed: '本赛季的首领已全部击败',
    challenge_in_cd: '刚换了公会，明天才能挑战',
    player_challenging: '{0}正在挑战首领',
    can_not_challenge: '今日次数已用完，或挑战尚未解锁',
    not_select_team: '赛季开启后才能调整阵容',
    select_team_tittle: '讨伐阵容',

    hero_up: '英雄加成',
    hero_up_tips: '仅在难度{0}第{1}阶段有效',
    add_buff_tip: '加成对三支队伍都有效，首领进入下一阶段后重置',
    max_level: '已满级',
    add: '添加',
    add_success: '加成已添加',
    add_failed: '添加失败',
    upgrade: '升级',
    upgrade_success: '加成已升级',
    upgrade_failed: '升级失败',

    battle_tip: '第{0}队出战',
    battle_sub_tip: '后备队伍：{0}支',
    exit_desc: '现在结束挑战，将按已造成的伤害结算，待命的队伍不再出战。',
    exit: '结束挑战',

    reward_tab_title1: '击败奖励',
    reward_tab_title2: '个人排名',
    reward_tab_title3: '公会排名',
    reward_kill_title: '击败难度{0}第{1}阶段的首领',
    reward_kill_btn1: '未参与',
    reward_kill_btn2: '未达成',
    reward_kill_no_join: '首领倒下时，你还没有加入公会',
    reward_kill_no_arrive: '公会还没有击败这个阶段的首领',
    rank_damage_title: '挑战记录',
    rank_damage_kill_tip: '{0} {1} 击败',
  }),
};
