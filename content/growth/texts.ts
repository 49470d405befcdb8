import { family, type Texts } from '../texts';
import { everyBlessing } from './blessings';
import { everyDaemon, LIMITED_LEVEL_TIME, summonLevels } from './daemons';

const daemonTexts: Texts = {
  ...family('daemon_name_', Object.fromEntries(everyDaemon.map(({ kind, name }) => [kind, name]))),
  ...family('daemon_desc_', Object.fromEntries(everyDaemon.map(({ kind, desc }) => [kind, desc]))),
  daemon_btn_name: '守护灵',
  daemon_deployed_title: '守护灵出战',
  daemon_deployed_btn: '出战',
  daemon_change_tips: '{0}正在守护{1}',
  daemon_cultivate_btn: '培养',
  daemon_cultivate_title: '守护灵培养',
  daemon_cultivate_upgrade_btn: '升星',
  daemon_cultivate_tips1: '尚未出战',
  daemon_cultivate_tips2: '正在守护',
  daemon_reach_max_star_level: '已达当前最高星级',
  daemon_upgrade_fail: '升星失败，请重试',

  ...family('daemon_draw_summon_level_', Object.fromEntries(summonLevels.map(({ name }, i) => [i + 1, name]))),
  ...family(
    'daemon_draw_summon_rate_',
    Object.fromEntries(
      summonLevels.flatMap(({ odds }, i) => Object.entries(odds).map(([quality, percent]) => [`${i + 1}_${quality}`, `${percent}%`])),
    ),
  ),
  ...family('daemon_draw_quality_', {
    3: '<color=#2a6fc4>蓝色守护灵</color>',
    4: '<color=#8336c8>紫色守护灵</color>',
    5: '<color=#c96a10>橙色守护灵</color>',
    6: '<color=#c52e22>红色守护灵</color>',
  }),
  daemon_draw_desc: '每{0}积分可兑换一只随机橙色守护灵',
  daemon_draw_summon_times: '召唤{0}次',
  daemon_draw_tips: '选择一位英雄，让<color=#ffd76a>守护灵</color>随其出战',
  daemon_draw_help_title: '召唤概率',
  daemon_draw_help_top_tip: `每次召唤有${summonLevels[0].rise}%的几率开启更高一级的召唤，持续<color=#c96a10>${LIMITED_LEVEL_TIME / 60}分钟</color>。召唤券不足时可以使用钻石。`,
  daemon_draw_help_bottom_tip: '召唤等级越高，获得的积分越多。每{0}积分可兑换一只随机橙色守护灵。',
};

export default {
  ...daemonTexts,
  ...family('goddess_bless_name_', Object.fromEntries(everyBlessing.map(({ id, name }) => [id, `${name}祝福`]))),
  goddess_bless_pickup_first: '请先佩戴一个祝福',
  goddess_bless_active_first: '请先合成该祝福',
  common_own_name: '已拥有{0}',
  illustrated_active_attr: '激活成功',
  illustrated_get_attr: '获得属性',
} satisfies Texts;
