/*
 * Holds the texts about maps, places, teleports and buildings. Names that already exist in the
 * world's data are taken from there, and the rest are written out. Keys are put together from ids,
 * so they have to agree with the ids that the map tables use.
 */
import { family, type Texts } from '../texts';
import { buildings, fallenHeroes, maps, teleports } from '../world';
import { looks } from './looks';

/**
 * The position decides the number, so add names at the end only. 主城 is the eighth entry and gets
 * number 8, which the village zone uses for its part behind the quay. Removing an unused name
 * would shift all that follow.
 */
const places = [
  '晨星岛',
  '城南码头',
  '风车山坡',
  '橡树林',
  '旧矿坑',
  '燃烧的山丘',
  '东岸滩头',
  '主城',
  '酒馆街',
  '训练场',
  '河谷渡口',
  '麦浪平原',
  '哥布林营地',
  '苔石遗迹',
  '蝙蝠洞窟',
  '雾沼',
  '铁矿山口',
  '赤晶矿脉',
  '骷髅墓园',
  '鹿鸣谷',
  '瀑布悬崖',
  '黄金沙湾',
  '古战场',
  '巨石阵',
  '竞技场',
  '通天塔',
  '龙脊山',
  '北境法阵',
];
/**
 * Northland counts from 1 again. The map's id in the key keeps these apart from the homeland's.
 */
const northPlaces = ['霜门关', '冰湖', '雪松林', '狼嚎谷', '冰晶矿场', '极光高地', '冻土哨站', '巨人阶梯', '霜龙之巢'];

/** Makes texts of place names. A key ends in the map's id and the place's number, from 1 on. */
const numbered = (map: number, names: readonly string[]) => Object.fromEntries(names.map((name, index) => [`${map}_${index + 1}`, name]));

/**
 * The place sets 1, 2 and 100 are the PlaceSetID values of FunctionTeleportation. The dragon
 * ridge's key is built from its own id, since numbered can only count on from 1 without gaps.
 */
export default {
  map_load_failed_back: '地图加载失败，队伍已回到原处。请检查网络后再试。',
  map_load_failed_restart: '地图加载失败，请检查网络后重新进入游戏。',
  ...family('map_place_name_', {
    ...numbered(maps.homeland.id, places),
    ...numbered(maps.northland.id, northPlaces),
    ...numbered(maps.treasureCave.id, [maps.treasureCave.name]),
    ...numbered(maps.farLand.id, [maps.farLand.name]),
  }),
  ...family('map_place_set_name_', { 1: '主城一带', 2: '河谷与龙脊', 100: maps.farLand.name }),
  ...family('function_name_teleport_', {
    ...numbered(maps.homeland.id, ['主城', '风车山坡', '铁矿山口', '河谷渡口', '骷髅墓园']),
    [`${maps.homeland.id}_${teleports.dragonRidge.id}`]: '龙脊山',
    ...numbered(maps.northland.id, ['霜门关']),
    ...numbered(maps.farLand.id, ['远征营地']),
  }),
  ...family('landmark_name_', {
    ...Object.fromEntries(Object.values(buildings).map(({ id, name }) => [id, name])),
    [looks.teleport.id]: '传送阵',
  }),
  ...family(
    'hurtting_hero_name_',
    Object.fromEntries(Object.values(fallenHeroes).map(({ id, hero }) => [`${maps.homeland.id}_${id}`, `受伤的${hero.name}`])),
  ),
  ...family('function_name_building_', {
    pub: '酒馆',
    training: '训练场',
    gold_mine: buildings.ranch.name,
    logging_camp: '伐木场',
    mine: '矿场',
    guild_storage: buildings.guildStorage.name,
    guild_shop: buildings.guildShop.name,
    guild_research: buildings.guildResearch.name,
    guild_task: buildings.guildTask.name,
    guild_pray: buildings.guildPray.name,
    guild_hall: buildings.guildHall.name,
    guild_auction: buildings.guildAuction.name,
    guild_cooking: buildings.guildCooking.name,
    guild_game: buildings.guildGame.name,
  }),
  ...family('dungeon_difficulty_', { normal: '普通', elite: '精英', nightmare: '噩梦' }),
  ...family('scroll_dungeon_name_', { 1: '沉没遗迹', 2: '幽暗洞窟', 3: '龙骨荒原' }),
  function_unlock_btn_desc: '再完成{0}个主线任务后解锁',
  havoc_temple_mist_unlock_btn_desc: '击败附近的守卫后驱散迷雾',
  task_toast_desc: '目标位于{0}，请先前往那里',
} satisfies Texts;
