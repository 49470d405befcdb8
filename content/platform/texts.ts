import type { Texts } from '../texts';

/** Hosts, subscriptions, advertisements, entries on the desktop and phone numbers. */
export default {
  subscribe_remind_title: '订阅提醒',
  subscribe_remind_content: '请勾选“总是保持以上选择”，这样就不会错过招募、签到和爬塔的提醒啦！',
  add_to_mini_game_go_to_claim: '前往添加',
  add_to_side_bar_next_day: '明日再来',
  function_chest_ad_reward_title: '视频奖励',
  share_screen_recording_tips: '精彩时刻已录制完成，要分享给好友吗？',
  auth_popup_content: '允许游戏使用您的昵称和头像吗？',
  pay_fail_tip: '支付未完成，请稍后再试',

  bind_success: '绑定成功',
  bind_fail: '验证码错误，绑定失败',
  vcode_has_send: '验证码已发送',
  has_bind_phone: '您已绑定过手机号',
  please_input_right_phone_number: '请输入正确的手机号',
  please_input_phone_number: '请输入手机号',
  please_input_vcode: '请输入验证码',
  input_phone_number: '输入手机号…',
  send: '发送',
} satisfies Texts;
