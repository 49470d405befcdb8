import { pb } from '#protocol/pb';
import { enumFamily, type Texts } from '../texts';

/**
 * Trouble with the connection and refusals of the server. Whatever has no text here fails without a toast;
 * the code for a service that doesn't exist must stay without one, since modules ask for services that come later.
 */
export default {
  common_net_error: '网络连接异常，请检查网络后重试',
  common_srv_close_other_login_tips: '您的账号已在其他设备登录，如非本人操作，请及时修改密码',
  common_srv_close_srv_update_tips: '服务器正在更新维护，请稍后再来',
  common_srv_close_token_invalid_tips: '登录状态已失效，请重新登录',
  common_srv_close_ban_tips: '您的账号已被封禁，如有疑问请联系客服',

  ...enumFamily('error_code_', pb.ERR_CODE, {
    ERR_CODE_SERVER_DECODE: '数据解析失败，请重试',
    ERR_CODE_SERVER_ENCODE: '数据处理失败，请重试',
    ERR_CODE_SERVER_NETWORK: '服务器网络异常，请稍后再试',
    ERR_CODE_SERVER_DATABASE: '服务器繁忙，请稍后再试',
    ERR_CODE_SERVER_AUTH: '身份验证失败，请重新登录',
    ERR_CODE_SERVER_BAD_PARAM: '请求有误',
    ERR_CODE_SERVER_BUSY: '服务器繁忙，请稍后再试',
    ERR_CODE_SERVER_CMD_NOT_REGISTER: '该功能暂未开放',
    ERR_CODE_SERVER_INTERNAL_UNKNOWN: '服务器开小差了，请稍后再试',
    ERR_CODE_DATA_NOT_FOUND: '没有找到相关数据',
    ERR_CODE_CONFIG_NOT_FOUND: '配置不存在',
    ERR_CODE_CONFIG_INCORRECT: '配置有误',
    ERR_CODE_FREQ_LIMIT: '操作过于频繁，请稍后再试',
    ERR_CODE_CONCURRENCY: '上一个操作还未完成，请稍候',
    ERR_CODE_SRV_STOPPED: '服务器维护中',
    ERR_CODE_USER_BANNED: '账号已被封禁',
    ERR_CODE_USER_INFO_NAME_INVALID: '名字中含有不可使用的字符',
    ERR_CODE_USER_INFO_NAME_REPEATED: '这个名字已经有人使用了',
    ERR_CODE_AD_REWARD_NOT_CONDITION: '暂时无法领取该奖励',
    ERR_CODE_BATTLE_CHECK_ERROR: '战斗数据异常，本次结果无效',
    ERR_CODE_CHEST_ClAIMED: '宝箱已被领取',
    ERR_CODE_HERO_AWAKE_CONDITION_ERROR: '尚未满足英雄觉醒条件',
    ERR_CODE_ELEMENT_AWAKE_CONDITION_ERROR: '尚未满足元素觉醒条件',
    ERR_CODE_SKILL_AWAKE_CONDITION_ERROR: '尚未满足技能觉醒条件',
    ERR_CODE_EQUIP_ENCHANT_LAST_NO_SUBMIT: '请先处理上一次的附魔结果',
    ERR_CODE_DUNGEON_COMPLETED: '该副本已经完成',
    ERR_CODE_DUNGEON_ENTERED: '已经进入过该副本',
    ERR_CODE_DUNGEON_ALREADY_SWEEP: '该副本已经扫荡过了',
    ERR_CODE_DUNGEON_SWEEP_NOT_ENOUGH: '扫荡次数不足',
    ERR_CODE_ARENA_COMPLETE_ATTACK_TARGET_NOT_FOUND: '对手已经离开，请重新选择',
    ERR_CODE_PEAK_ARENA_CLOSE: '巅峰竞技场尚未开启',
    ERR_CODE_PEAK_ARENA_IS_LOCK: '对手正在战斗中，请稍后再试',
    ERR_CODE_PEAK_ARENA_RANK_NOT_MATCH: '对手排名已变化，请刷新后再试',
    ERR_CODE_PEAK_ARENA_COMPLETE_OVER_SEASON_FIGHT_TIME: '赛季已经结束，本场战斗不计入排名',
    ERR_CODE_CREATE_GUILD_IS_IN_CD: '离开公会不久，暂时无法创建公会',
    ERR_CODE_JOIN_GUILD_IN_CD: '离开公会不久，暂时无法加入公会',
    ERR_CODE_JOIN_GUILD_IS_IN_GUILD: '对方已经加入了公会',
    ERR_CODE_APPOINT_GUILD_IN_CD: '该职位刚刚变动过，请稍后再任命',
    ERR_CODE_GUILD_BOSS_IN_PROGRESS: '公会首领正在战斗中',
    ERR_CODE_GUILD_TODAY_LIMIT_DONATE_COUNT: '今日捐献次数已用完',
    ERR_CODE_GUILD_UP_TASK_IS_FULL: '该任务已经完成，无需再捐献',
    ERR_CODE_GUILD_UPGRADE: '公会正在升级',
  }),
} satisfies Texts;
