/*
 * Gathers the Chinese texts of recharge events, ranking races, bans and the server celebration
 * into one object. Texts that belong to an activity or a ranking are listed by the names of enum
 * members, so they stay tied to `pb` rather than to bare numbers. The recharge help has two such
 * lists, titles and descriptions, with the same five activity types; a new type needs an entry in
 * both. Placeholders are filled by position, so the countdowns need days, hours, minutes and
 * seconds in that order.
 */
import { pb } from '#protocol/pb';
import { enumFamily, family, type Texts } from '../texts';

/**
 * Ends the help of four of the five recharge types, after a line break. The type that adds up a
 * single day leaves it out: its progress and rewards reset at midnight, so a promise about the end
 * of the event wouldn't fit, and its text asks players to claim in time instead.
 */
const rewardsOnce = '每档奖励只能领取一次，活动结束后，未领取的奖励会通过邮件发放。';

/** Texts that all activities share: recharge, boards, pop-ups. */
export const activityTexts: Texts = {
  activity_closed: '活动已结束',
  activity_pay_day: '已达成 {0}/{1} 天',
  first_pay_reward: '可领取',
  ...family('accumulate_recharge_', {
    single_day: '单日充值满',
    over_amount: '元',
    accord_day_receive: '按天数领取',
    super_gift: '超值好礼',
    gift: '丰厚奖励',
    total_in_day: '今日累计充值',
    total_in_activity: '活动期间累计充值',
    accord_amount_receive: '按金额领取',
    consume_in_day: '今日累计消耗钻石',
    consume_in_activity: '活动期间累计消耗钻石',
    accord_consume_receive: '按消耗领取',
    gem_in_day: '今日累计购买钻石',
    gem_in_activity: '活动期间累计购买钻石',
    accord_gem_receive: '按数量领取',
  }),
  ...enumFamily('accumulate_recharge_help_tittle_', pb.ACTIVITY_TYPE, {
    ACTIVITY_TYPE_ACCUMULATE_RECHARGE_DAILY: '连日充值',
    ACTIVITY_TYPE_ACCUMULATE_RECHARGE_TOTAL: '累计充值',
    ACTIVITY_TYPE_ACCUMULATE_RECHARGE_CONSUME: '消费返礼',
    ACTIVITY_TYPE_ACCUMULATE_RECHARGE_DAILY_ACCUMULATE: '今日累充',
    ACTIVITY_TYPE_ACCUMULATE_RECHARGE_GEN: '钻石回馈',
  }),
  ...enumFamily('accumulate_recharge_help_desc_', pb.ACTIVITY_TYPE, {
    ACTIVITY_TYPE_ACCUMULATE_RECHARGE_DAILY: `一天之内充值达到指定金额，即记为达成一天，无需连续。\n${rewardsOnce}`,
    ACTIVITY_TYPE_ACCUMULATE_RECHARGE_TOTAL: `活动期间的全部充值都会累计，使用紫钻或代金券的购买不计入。\n${rewardsOnce}`,
    ACTIVITY_TYPE_ACCUMULATE_RECHARGE_CONSUME: `活动期间在任何地方消耗的钻石都会累计。\n${rewardsOnce}`,
    ACTIVITY_TYPE_ACCUMULATE_RECHARGE_DAILY_ACCUMULATE: '当天的充值都会累计。\n进度与奖励每天零点重置，请及时领取。',
    ACTIVITY_TYPE_ACCUMULATE_RECHARGE_GEN: `在钻石商店购得的钻石都会累计，首充加赠的部分不计入。\n${rewardsOnce}`,
  }),

  rush_rank_left_time: '剩余{0}天{1}时{2}分{3}秒',
  rush_rank_settle_time: '结算中，剩余{0}天{1}时{2}分{3}秒',
  ...enumFamily('rush_rank_title_', pb.USER_RANK_TYPE, {
    USER_RANK_TYPE_BOSS_FIRST_KILL: '首领冲榜',
    USER_RANK_TYPE_ARENA: '竞技冲榜',
    USER_RANK_TYPE_INFTOWER: '高塔冲榜',
  }),
  score_rank: '冲榜排名',
  reward_rank: '排行奖励',
  rank_hint_not_arrive: '暂时未入榜，请继续努力',
  rank_my_reward: '我的奖励',
  rank_no_reward: '暂无奖励',
  help_tittle_common_rank_self: '排行规则',
  help_desc_common_rank_self: '按活动期间取得的成绩排名。\n排名实时更新。\n活动结束后进入结算，按最终排名发放奖励。',
  rank_itemDesc_5: '第{0}关',
  three_kingdoms_score_detail_tip: '积分详情',
  three_kingdoms_pass_score_name: '通关积分',
  three_kingdoms_reward_score_name: '奖励积分',

  common_ban_standalone_tips: '您的角色因违反游戏规定，暂时无法参与多人玩法，解除时间：\n{0}',
  common_ban_rank_tips: '您的角色因违反游戏规定，暂时不会出现在排行榜上，解除时间：\n{0}',
  common_date_type_total: 'YYYY-MM-DD HH:mm',
  common_goto_follow: '前往关注',
  common_goto_follow_get_reward: '扫码关注后即可领取奖励',
  server_100_preview_title: '百服庆典',
  server_100_preview_check_detail: '查看详情',
  server_100_help_content: '第一百个服务器即将开启，感谢每一位冒险者的一路相伴！\n\n各项庆典活动的时间与奖励，请留意游戏内公告。',
};
