/*
 * Gathers the wording for locked functions, chests, resource buildings and teleports, and adds
 * three families of texts derived from the world's monsters and the heroes' remarks. The derived
 * entries follow their source lists, so a new elite monster or saying gets its text without an
 * edit here.
 */
import { family, type Texts } from '../texts';
import { maps, monsters } from '../world';
import { sayings } from './remarks';

/**
 * Monsters of other ranks get neither a challenge text nor a slain text.
 */
const famed = Object.values(monsters).filter(({ rank }) => rank === 'elite' || rank === 'boss');

/**
 * The sayings are numbered from 1, just as the HeroBubble table computes its `TextIDs` with
 * `indexOf` + 1. Both sides must count alike, or heroes would speak the wrong lines.
 */
export default {
  function_unlock_need_task_tip: '再完成{0}个主线任务后才能解锁',
  function_unlock_near_tips: '等同伴们走近些再试试',
  function_away_tip: '再走近些',
  feature_unlock_failed_with_combat: '战斗中无法操作',
  function_dragon_nest_unlock_btn_desc: '{0}天后开放',
  function_dragon_nest_unlock_need_task_tip: '还要再等{0}天才会开放',
  function_guild_building_unlock_btn_desc: '公会{0}级解锁',
  function_guild_building_unlock_tip: '公会达到{0}级后才能解锁',
  function_deathHero_unlock_tip: '救援成功！',
  function_mist_unlock_tip: '迷雾散去了',
  function_special_material_unlock_tip: '开采完成！',
  function_teleport_unlock_tip: '传送阵已激活',

  function_chest_reach_max: '今天的宝箱开完了',
  function_chest_already_claimed: '这个宝箱已经开过了',

  resource_building_upgrading: '（升级中）',
  resource_building_max_level: '已达到最高等级',
  resource_building_output_unit: '{0}/小时',
  resource_building_reach_max: '已经装满，走近即可收取',
  resource_building_need_time: '{0}后装满',
  team_level_need_desc: '队伍达到{0}级后可以升级',

  function_teleport_locked: `激活${maps.northland.name}深处的传送法阵后开放`,
  teleportation_point_unlock: '这座传送阵还没有激活',
  dragon_nest_tip: '龙巢已开启',
  world_back_home_tips: '确定要离开这里，返回主城吗？',

  ...family('monster_challenge_', Object.fromEntries(famed.map(({ id, name }) => [id, `走过去，挑战${name}！`]))),
  ...family('monster_slain_', Object.fromEntries(famed.map(({ id, name }) => [id, `击败${name}！`]))),
  ...family('hero_bubble_', Object.fromEntries(sayings.map((text, i) => [i + 1, text]))),
} satisfies Texts;
