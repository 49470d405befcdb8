/*
 * Holds the Chinese texts of the sign-in, bounty and invitation views. The bounty descriptions
 * come from the board itself and the invitation hint quotes the name of a main task, so both
 * follow changes made in those places.
 */
import { pb } from '#protocol/pb';
import { enumFamily, type Texts } from '../texts';
import { tasks } from '../world';
import { bountyBoard } from './boards';

/**
 * The generated keys must keep the prefix that the `NewServerTaskAct` table names for its
 * `TaskID`, or the tasks lose their descriptions. The login task of day 2 has the id 2 * 100 + 0 +
 * 1 = 201, so its key is `bounty_tasks_desc_201`.
 */
export default {
  ...Object.fromEntries(bountyBoard.tasks.map(({ TaskID, text }) => [`bounty_tasks_desc_${TaskID}`, text])),
  bounty_task_lock_tips: '这一天的任务尚未开启',
  novice_sign_day_title: '第{0}天',

  sign_activity_title: '第{0}天',
  sign_activity_sign: '签到',
  sign_activity_tomorrow: '明日再来',
  sign_activity_finish: '已全部领取',
  fund_left_time: '剩余时间：',
  ...enumFamily('SignActivityTitle1_', pb.ACTIVITY_TYPE, { ACTIVITY_TYPE_SIGN_COIN: '金币签到', ACTIVITY_TYPE_SIGN_HERO: '英雄签到' }),
  ...enumFamily('SignActivityTitle2_', pb.ACTIVITY_TYPE, {
    ACTIVITY_TYPE_SIGN_COIN: '天天登录，金币越领越多',
    ACTIVITY_TYPE_SIGN_HERO: '累计登录，强力英雄带回家',
  }),

  daily_sign_sign: '签到',
  daily_sign_onemoretime: '再领一次',
  daily_sign_tomorrow: '明日再来',
  daily_sign_again_content: '今日任意充值一笔，即可再领一次签到奖励。是否前往商店？',

  common_settlement_time: '结算中 {0}',
  ...enumFamily('new_server_activites_', pb.ACTIVITY_TYPE, {
    ACTIVITY_TYPE_NOVICE_SIGN: '登录七日，领取传说英雄',
    ACTIVITY_TYPE_NEW_SERVER_TASK: '完成七日悬赏，赢取寒霜女王',
    ACTIVITY_TYPE_DAILY_SAVING: '每日充值储蓄，好礼天天不断',
    ACTIVITY_TYPE_NEWER_PACK: '新手专享礼包，限时抢购',
    ACTIVITY_TYPE_DISCOUNT_MONTH_CARD: '月卡限时特惠，天天领钻石',
    ACTIVITY_TYPE_RANK_FIRST_KILL_BOSS: '率队击败首领，名扬全服',
    ACTIVITY_TYPE_RANK_ARENA_SCORE: '竞技场上冲榜，争夺第一',
    ACTIVITY_TYPE_RANK_TOWER: '勇攀试炼之塔，登顶领赏',
  }),

  invite_friend_title: '成功邀请{0}位好友',
  invite_friend_go_invite: '去邀请',
  invite_friend_left_time: '剩余时间：{0}天{1}时{2}分',
  invite_friend_middle_tip: `● 被邀请人需完成“${tasks.openPub.name}”的主线任务`,
  activity_end: '活动已结束',
} satisfies Texts;
