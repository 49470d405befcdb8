import type { Texts } from '../texts';

/** Texts shown before the main screen: notices, agreements, servers, updates, blocked words. */
export default {
  common_login_failed: '登录失败，请重试',
  common_connect_customer_service: '联系客服',
  common_ban_account_tips: '您的账号因违反游戏规定已被封禁，解封时间：\n{0}',
  common_ban_role_tips: '该角色因违反游戏规定已被封禁，解封时间：\n{0}\n您可以选择其他服务器继续游戏。',
  common_update_version_force_tips: '发现新版本，更新后才能继续游戏',
  common_update_version_prompt_tips: '发现新版本，建议更新后再进入游戏',

  notice_title: '公告',
  notice_empty: '暂无公告',
  age_label_title: '适龄提示',
  age_label_detail_desc:
    '1. 本游戏是一款以收集英雄、探索大陆为主题的策略游戏，适合年满12周岁及以上的用户使用，建议未成年人在家长监护下游戏。\n' +
    '2. 游戏内容基于架空的奇幻世界，画面明快，不会与现实生活相混淆。\n' +
    '3. 游戏中有聊天和公会等社交功能，交流内容会经过过滤。\n' +
    '4. 请合理安排时间，适度游戏，注意休息。',
  privacy_policy_view_title: '温馨提示',
  privacy_policy_view_content:
    '欢迎来到晨曦大陆！在开始冒险之前，请您仔细阅读《隐私政策》和《用户协议》。\n' +
    '点击“同意并开始”，即表示您已阅读并接受以上内容；如果您选择拒绝，将无法继续使用本游戏。',
  privacy_policy_view_agreement_btn: '同意并开始',
  privacy_policy_view_reject_btn: '拒绝并退出',
  privacy_policy_btn_txt: '《隐私政策》',
  user_agreement_btn_txt: '《用户协议》',
  privacy_policy_reject_confirm_tips: '拒绝后将无法进入游戏，确定要退出吗？',
  setting_panel_privacy_policy: '隐私政策',
  setting_panel_user_agreement: '用户协议',

  server_list_title: '选择服务器',
  server_list_my_roles: '我的角色',
  server_list_recommend: '推荐服务器',
  server_item_name: '{0}{1}服',
  server_user_level: '{0}级',
  server_status_1: '流畅',
  server_status_2: '爆满',
  server_status_3: '维护中',
  server_change_confirm: '切换服务器需要重新进入游戏，确定要切换吗？',

  hotupdate_tile: '资源更新',
  promptUpdateResources: '发现新的资源，大小为{0}，是否立即更新？',
  hotupdate_failed: '资源更新失败，\n请检查网络和存储空间后重试',
  hotupdate_retry: '重试',
  promptRestartForNewVersion: '新版本已经准备好，需要重启游戏',
  updateTitle: '版本更新',
  updateAction: '立即更新',
  skipAction: '跳过',
  updateFailedRestartRequired: '更新失败，请重启游戏后再试',

  blocked_words: '内容包含敏感词，请修改后再试',
  blocked_words2: '文字检查尚未就绪，请稍后再试',
  blocked_guild_name_words: '公会名称包含敏感词，请修改后再试',
  blocked_guild_notice_words: '公会公告包含敏感词，请修改后再试',
} satisfies Texts;
