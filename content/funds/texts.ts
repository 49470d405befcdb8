/*
 * Collects the texts of the funds, the treasure pass and the hero supply in one record. The fund
 * texts are derived from the list of funds, so a new fund gets its texts from its own entry.
 */
import type { Texts } from '../texts';
import { funds } from './funds';

/**
 * Each fund gives five keys, built from its type, key or name key. If two funds share one of
 * these, the later text replaces the earlier.
 */
export default {
  ...Object.fromEntries(
    funds.flatMap(({ type, key, name: [nameKey, name], motto, level }) => [
      [`fund_${nameKey}_name`, name],
      [`purchase_goods_name_fund_${type}`, name],
      [`fund_${type}`, level],
      [`fund_view_title_${key}`, motto],
      [`fund_multiple_tips_${key}`, '{0}% 超值返利'],
    ]),
  ),
  fund_pay_title_tips: '购买{0}立即可领',
  fund_pay_title_tips1: '{0}累计可得',
  fund_activity_none_tips: '暂时没有可参与的基金',

  purchase_goods_name_adventure_treasure: '高级宝藏',
  adventure_treasure_normal_text: '普通宝藏',
  adventure_treasure_high_text: '高级宝藏',
  adventure_treasure_unlock_high_text: '解锁高级宝藏',
  adventure_treasure_buy_level_name: '购买等级',
  adventure_treasure_buy_level: '升至{0}级，可领取以下奖励',
  adventure_treasure_task_name: '完成每日任务获得徽章',
  adventure_treasure_go_name: '前往',
  error_code_10001: '暂无可领取的奖励',

  purchase_goods_name_hero_supply: '英雄补给',
  activity_hero_supply_pay_tip: '补给已开通，记得每天来领取',
  activity_hero_supply_not_pay_tip: '开通后，已到天数的补给可以立即补领',
} satisfies Texts;
