/*
 * Holds the texts of recruiting. The chances and the guarantee in the help are computed from
 * pools.ts, so they follow when the odds change.
 */
import { family, type Texts } from '../texts';
import { betsForSureHero, odds, rateUp } from './pools';

/**
 * The keys must be the qualities in `odds`, since each name stands beside the rate with the same
 * number.
 */
const names = { 2: '普通英雄', 3: '蓝色英雄', 4: '紫色英雄', 5: '金色英雄', 6: '红色英雄' };
/** The number of the help's row for the heroes whose rate is up. */
const FEATURED = 7;
/**
 * Scales the odds to the given share of cards. At 90, quality 3 shows 38 * 90 / 100 = 34.2%.
 */
const rates = (share: number) =>
  Object.fromEntries(Object.entries(odds).map(([quality, percent]) => [quality, `${(percent * share) / 100}%`]));
const rules = '每次招募从在座的英雄中随机请走一位，获得卡片上的碎片；首次获得时英雄加入队伍。倍数越高，花费和碎片越多。';

/**
 * The featured heroes take 10% in row 7, a number no quality uses, and the other rows share the
 * remaining 90%, so the list still adds up to 100%.
 */
export default {
  pub_get_hero: '招募成功',
  pub_click_skip_anim: '点击跳过',
  pub_skip_recruit_anim_tip: '以后都跳过招募动画吗？可以在设置中随时改回。',
  pub_bet_text: '{0}倍招募',
  pub_bet_max_text: '最大',
  pub_give_up: '放弃',
  pub_give_up_high_quality: '还有金色或更好的英雄在座，确定要换一批吗？',
  pub_recruit_tips_text: '从在座的英雄中随机招募一位',
  pub_bonus_tip_1: '再招募{0}次，必有金色或更好的英雄到来',

  pub_refresh_desc: '后换一批',
  pub_refresh_confirm_title: '换一批',
  pub_refresh_text: '不再等待，立刻请来三位新的英雄？',
  pub_up_recruit_remain_refresh: '今日还可刷新{0}次',

  pub_up_recruit_title: '限定招募',
  pub_up_recruit_lucky_tip: '幸运值满后，心愿英雄必定到来',
  common_lucky_value: '幸运值',

  pub_recruit_auto_mode: '自动招募',
  pub_recruit_auto_exit_tip: '要停止自动招募吗？',
  pub_recruit_auto_no_has_tip: '获得自动招募特权后可以使用',
  pub_recruit_exit_in_pool: '已有符合条件的英雄在座',
  pub_auto_recruit_reach_today_up: '今日的自动招募次数已用完',
  pub_auto_recruit_reach_popup_tip: '你想要的英雄来了，快去招募吧！',
  pub_auto_recruit_button_name: '去看看',

  pub_recruit_rate: '招募说明',
  pub_recruit_text: '常规招募的出现概率',
  pub_recruit_content_tips: `${rules}\n每招募${betsForSureHero}次（按倍数计），下一批中必有金色或更好的英雄。`,
  pub_up_help_title_text: '限定招募的出现概率',
  pub_up_help_content_tips: `${rules}\n每次招募都会获得积分和幸运值；幸运值满后，下一批中必有心愿英雄。`,
  ...family('pub_recruit_hero_', names),
  ...family('pub_recruit_hero_rate_', rates(100)),
  ...family('pub_up_recruit_hero_', { ...names, [FEATURED]: '本期限定英雄' }),
  ...family('pub_up_help_hero_rate_', { ...rates(100 - rateUp.percent), [FEATURED]: `${rateUp.percent}%` }),
} satisfies Texts;
