/*
 * Wording for the pack windows and the names of their purchases. The `purchase_goods_name_` keys
 * end in the same names that the pack tables hand to `purchase`, so rename both together.
 */
import type { Texts } from '../texts';

export default {
  first_pay_btn_reward: '领取',
  first_pay_btn_next_day: '明日再来',
  first_pay_jump_recharge: '前往充值',
  first_pay_recharge_tip: '累计充值 {0}/{1} 元',
  first_pay_get_in_feature: '第{0}天',
  first_pay_claimed: '已领取',
  limit_package_dialog_txt: '正缺这些吧？我都替你备好了！',
  limit_package_desc: '购买即可获得',
  limit_package_countdown_desc: '剩余时间：',
  multi_package_left_time: '{0}天 {1}:{2}:{3}',
  multi_package_has_buy_tips: '这一档已经领过了',
  multi_package_cant_buy_tips: '请先领取前面的礼包',
  purchase_goods_name_first_pay: '首充礼包',
  purchase_goods_name_limit_package: '限时礼包',
  purchase_goods_name_multi_package: '连环礼包第{0}档',
} satisfies Texts;
