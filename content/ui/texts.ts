import { family, type Texts } from '../texts';
import { help } from './help';

/** The view system itself: top bar, lists, titles of shared windows. */
export default {
  rank_not_onlist: '未上榜',
  ...help,
  resources_has_full: '资源已满，请先使用一些再来收集',
  resources_not_full: '储存上限：{0}',
  team_level_txt: '{0}级',
  level_txt: 'Lv.',

  common_less_team_tip: '当前上阵英雄不足，是否继续战斗？',
  common_less_team_btn_change: '调整阵容',
  common_less_team_btn_continue: '继续战斗',

  activity_not_open: '活动尚未开启',
  activity_without: '当前没有正在进行的活动',
  arena_rsp_null_tip: '竞技场暂时无法进入',
  arena_open_tip: '竞技场将在{0}后开启',

  hero_attr_info_title: '英雄属性',
  goddess_tittle_name: '女神属性',
  rune_attr_first_tittle_name: '基础属性',
  rune_attr_second_tittle_name: '特殊属性',
  rune_attr_thrid_tittle_name: '专精属性',

  ...family('star_desc_', { 1: '铜星{0}', 2: '银星{0}', 3: '金星{0}', 4: '紫星{0}', 5: '红星{0}', 6: '彩星{0}' }),
} satisfies Texts;
