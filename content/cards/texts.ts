/*
 * Supplies the texts of the cards, the piggy bank, the group purchase and the daily savings. Names
 * and numbers that the offers hold are taken from there, so that texts and tables agree.
 */
import type { Texts } from '../texts';
import { CARD_DAYS, groupPacks, monthCards, permanentCard } from './offers';

/**
 * Keys of goods end in the string that the tables pass to `purchase`, so the three purchases of a
 * month card share one name. Privileges are numbered from 1 by their place in the offer, the order
 * that `PermanentCardPrivilege` follows too.
 */
export default {
  ...Object.fromEntries(monthCards.map(({ Type, name }) => [`monthcard_name_${Type}`, name])),
  ...Object.fromEntries(monthCards.map(({ Type, name }) => [`purchase_goods_name_month_card_${Type}`, name])),
  monthcard_tittle_name: '月卡福利',
  monthcard_desc: `一次购买，连续${CARD_DAYS}天领好礼`,
  monthcard_day_tittle: '每日领取',
  monthcard_mail_desc: '每日奖励通过邮件发放',
  month_card_label_1: '限时特惠',
  month_card_discount_left_time: '特惠剩余{0}',

  purchase_goods_name_permanent_card: '终身卡',
  permanent_card_purchase_reward: '购买立得',
  ...Object.fromEntries(
    permanentCard.privileges.map(([what, value], i) => [
      `permanent_card_privilege_desc_${i + 1}`,
      `${what} <color=#D6115C>${value}</color>`,
    ]),
  ),

  purchase_goods_name_piggy_bank: '金猪存钱罐',
  piggy_bank_get_reward_confirm: '金猪还没有存满，现在只能取出已存入的部分。确定要领取吗？',
  piggy_bank_help_title: '金猪存钱罐',
  piggy_bank_help_desc:
    '活动期间消耗招募券，金猪就会存入钻石，存满为止。\n购买金猪后，可以随时取出已存入的钻石。\n取出之后会换上一只更大的金猪，直到最后一只。',

  ...Object.fromEntries(groupPacks.map(({ id, name }) => [`purchase_goods_name_${id}`, name])),
  group_buy_pack_buy_first_tips: '购买该礼包后才能领取',
  group_buy_pack_server_list: '与{0}等区服一同拼团',
  group_buy_pack_server_title: '参与区服',
  group_buy_pack_server_content: '以下区服的购买次数合并计算：\n{0}',

  daily_saving_total_day: '累计{0}天',
} satisfies Texts;
