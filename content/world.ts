/**
 * The people, monsters and things of the sample world. The tables of all subsystems refer to these ids, so a wrong name doesn't compile.
 * Strengths and prices are in `formulas.ts`.
 */
import type { heroes as heroFigures } from '#art/figures/heroes';
import type { monsters as monsterFigures } from '#art/figures/monsters';
import { pb } from '#protocol/pb';

/** Names are texts of the base language. The build makes their text keys. */
interface Named {
  id: number;
  name: string;
}

// --- heroes

export type Role = 'tank' | 'fighter' | 'assassin' | 'shooter' | 'mage' | 'support';
export type Element = 'poison' | 'bleed' | 'burn' | 'frozen' | 'dark' | 'paralysis' | 'physical' | 'holy';

/** `figure` names the drawing; `quality` counts from 1 (grey) to 7 (platinum). The second digit of the id follows the quality. */
export interface WorldHero extends Named {
  quality: 2 | 3 | 4 | 5 | 6;
  figure: keyof typeof heroFigures;
  title: string;
  role: Role;
  element: Element;
}

/** A hero's `ResID` is its id. The tutorial knows militia, archer and knight by number; the miner is the default avatar. */
export const heroes = {
  herder: { id: 81002, name: '小满', title: '牧羊少女', quality: 2, figure: 'herder', role: 'shooter', element: 'poison' },
  militia: { id: 81003, name: '阿木', title: '城门民兵', quality: 2, figure: 'militia', role: 'fighter', element: 'physical' },
  miner: { id: 82001, name: '老砧', title: '矿山好汉', quality: 3, figure: 'miner', role: 'tank', element: 'physical' },
  archer: { id: 82002, name: '青禾', title: '林间游侠', quality: 3, figure: 'archer', role: 'shooter', element: 'bleed' },
  knight: { id: 82006, name: '卫朔', title: '晨星骑士', quality: 3, figure: 'knight', role: 'tank', element: 'holy' },
  mage: { id: 83001, name: '绯月', title: '烈焰术士', quality: 4, figure: 'mage', role: 'mage', element: 'burn' },
  priest: { id: 83002, name: '泉音', title: '圣泉祭司', quality: 4, figure: 'priest', role: 'support', element: 'holy' },
  rogue: { id: 83003, name: '乌檀', title: '暗影刺客', quality: 4, figure: 'rogue', role: 'assassin', element: 'dark' },
  berserker: { id: 84001, name: '屠岩', title: '霜原狂战', quality: 5, figure: 'berserker', role: 'fighter', element: 'bleed' },
  frostQueen: { id: 84002, name: '凛雪', title: '寒霜女王', quality: 5, figure: 'frost-queen', role: 'mage', element: 'frozen' },
  stormSage: { id: 84003, name: '闻霆', title: '九霄雷尊', quality: 5, figure: 'storm-sage', role: 'mage', element: 'paralysis' },
  dragonKing: { id: 85001, name: '敖烬', title: '焚天龙君', quality: 6, figure: 'dragon-king', role: 'fighter', element: 'burn' },
  moonGoddess: { id: 85002, name: '皎辞', title: '月华神女', quality: 6, figure: 'moon-goddess', role: 'support', element: 'holy' },
} as const satisfies Record<string, WorldHero>;

const { HERO_POSITION: Position, HERO_ATTRIBUTE_TYPE: Attribute, HERO_FEATURE: Feature } = pb;

/** The protocol's number for each role, and the attribute that goes with it. */
export const roles = {
  tank: { id: Position.HERO_POSITION_TANK, attribute: Attribute.HERO_ATTRIBUTE_TYPE_STR },
  fighter: { id: Position.HERO_POSITION_FIGHTER, attribute: Attribute.HERO_ATTRIBUTE_TYPE_STR },
  assassin: { id: Position.HERO_POSITION_ASSASSIN, attribute: Attribute.HERO_ATTRIBUTE_TYPE_AGI },
  shooter: { id: Position.HERO_POSITION_SHOOTER, attribute: Attribute.HERO_ATTRIBUTE_TYPE_AGI },
  mage: { id: Position.HERO_POSITION_MAGE, attribute: Attribute.HERO_ATTRIBUTE_TYPE_INT },
  support: { id: Position.HERO_POSITION_SUPPORT, attribute: Attribute.HERO_ATTRIBUTE_TYPE_INT },
} as const satisfies Record<Role, { id: pb.HERO_POSITION; attribute: pb.HERO_ATTRIBUTE_TYPE }>;

export const elements = {
  poison: { id: Feature.HERO_FEATURE_POISON },
  bleed: { id: Feature.HERO_FEATURE_BLEED },
  burn: { id: Feature.HERO_FEATURE_BURN },
  frozen: { id: Feature.HERO_FEATURE_FROZEN },
  dark: { id: Feature.HERO_FEATURE_DARK },
  paralysis: { id: Feature.HERO_FEATURE_PARALYSIS },
  physical: { id: Feature.HERO_FEATURE_PHYSICAL },
  holy: { id: Feature.HERO_FEATURE_HOLY },
} as const satisfies Record<Element, { id: pb.HERO_FEATURE }>;

// --- monsters and materials

export type Rank = 'normal' | 'elite' | 'boss' | 'guildBoss';

export interface WorldMonster extends Named {
  resId: number;
  figure: keyof typeof monsterFigures;
  rank: Rank;
}

/** A monster's picture paths bear its `resId`, which is its id plus 100000 (400000 for bosses). */
export const monsters = {
  // The next three live in the village until its mist is lifted.
  villageSlime: { id: 8000001, resId: 8100001, name: '雾中史莱姆', figure: 'slime', rank: 'normal' },
  villageWolf: { id: 8000002, resId: 8100002, name: '雾中野狼', figure: 'wolf', rank: 'normal' },
  villageGoblin: { id: 8000003, resId: 8100003, name: '雾中哥布林', figure: 'goblin', rank: 'normal' },
  slime: { id: 8000101, resId: 8100101, name: '碧波史莱姆', figure: 'slime', rank: 'normal' },
  slimeKing: { id: 8000102, resId: 8100102, name: '沼泽史莱姆王', figure: 'slime-blue', rank: 'elite' },
  wolf: { id: 8000201, resId: 8100201, name: '灰背狼', figure: 'wolf', rank: 'normal' },
  redWolf: { id: 8000202, resId: 8100202, name: '余烬赤狼', figure: 'wolf-red', rank: 'normal' },
  snowWolf: { id: 8000203, resId: 8100203, name: '雪原狼', figure: 'wolf-snow', rank: 'normal' },
  bat: { id: 8000301, resId: 8100301, name: '洞窟蝙蝠', figure: 'bat', rank: 'normal' },
  frostBat: { id: 8000302, resId: 8100302, name: '霜翼蝙蝠', figure: 'bat-frost', rank: 'normal' },
  goblin: { id: 8000401, resId: 8100401, name: '哥布林劫匪', figure: 'goblin', rank: 'normal' },
  chief: { id: 8000402, resId: 8100402, name: '劫匪头目', figure: 'goblin-chief', rank: 'elite' },
  /** Placed by the server, in changing areas. */
  wanderer: { id: 8000403, resId: 8100403, name: '寻宝哥布林', figure: 'goblin', rank: 'normal' },
  skeleton: { id: 8000501, resId: 8100501, name: '骷髅卫兵', figure: 'skeleton', rank: 'normal' },
  captain: { id: 8000502, resId: 8100502, name: '墓园骷髅队长', figure: 'skeleton-captain', rank: 'elite' },
  golem: { id: 8000601, resId: 8100601, name: '苔石巨像', figure: 'golem', rank: 'normal' },
  iceGolem: { id: 8000602, resId: 8100602, name: '冰晶巨像', figure: 'golem-ice', rank: 'normal' },
  // The next three lead the floors of dungeons, and appear nowhere else.
  elderTree: { id: 8000701, resId: 8100701, name: '盘根树妖', figure: 'elder-tree', rank: 'elite' },
  spiderQueen: { id: 8000801, resId: 8100801, name: '毒牙蛛后', figure: 'spider-queen', rank: 'elite' },
  demonLord: { id: 8002302, resId: 8402302, name: '焚渊魔将', figure: 'demon-lord', rank: 'boss' },
  islandSlime: { id: 8001101, resId: 8101101, name: '潮滩史莱姆', figure: 'slime', rank: 'normal' },
  stoneKing: { id: 8002301, resId: 8402301, name: '熔心石王', figure: 'stone-king', rank: 'boss' },
  wolfLord: { id: 8002303, resId: 8402303, name: '镜霜狼主', figure: 'wolf-lord', rank: 'boss' },
  fireDragon: { id: 8003301, resId: 8403301, name: '赤焰巨龙', figure: 'dragon', rank: 'boss' },
  frostDragon: { id: 8003302, resId: 8403302, name: '冰霜巨龙', figure: 'dragon-frost', rank: 'boss' },
  venomDragon: { id: 8003303, resId: 8403303, name: '剧毒巨龙', figure: 'dragon-venom', rank: 'boss' },
  guildBoss: { id: 8004301, resId: 8404301, name: '远古泰坦', figure: 'titan', rank: 'guildBoss' },
  /** Drives the newcomer off the island. Nobody can fight it. */
  chaser: { id: 8006303, resId: 8406303, name: '苏醒的石王', figure: 'stone-king', rank: 'boss' },
} as const satisfies Record<string, WorldMonster>;

/** Trees, ore and animals that give materials. */
export const materials = {
  oak: { id: 20001, resId: 1001001, name: '橡树' },
  pine: { id: 20002, resId: 1001002, name: '雪松' },
  ironOre: { id: 20011, resId: 1002001, name: '铁矿' },
  redOre: { id: 20012, resId: 1002002, name: '赤晶矿' },
  /** Placed by the server. */
  goldVein: { id: 20013, resId: 1002003, name: '金矿脉' },
  colorOre: { id: 20014, resId: 1002004, name: '彩晶矿' },
  sheep: { id: 20021, resId: 1003001, name: '绵羊' },
  boar: { id: 20022, resId: 1003002, name: '野猪' },
} as const satisfies Record<string, Named & { resId: number }>;

// --- maps and what stands on them

/** Maps of the open world. */
export const maps = {
  homeland: { id: 1, name: '晨曦大陆' },
  northland: { id: 2, name: '霜落北境' },
  treasureCave: { id: 101010101, name: '藏宝洞' },
  farLand: { id: 104030101, name: '远征之地' },
} as const satisfies Record<string, Named>;

/** Maps of the battle modes. Ids count by kind of map, so arena and guild both have a map 1. Both kinds of dungeon share theirs. */
export const modeMaps = {
  ruins: { id: 201010101, name: '沉没遗迹' },
  cavern: { id: 201010102, name: '幽暗洞窟' },
  wasteland: { id: 201010103, name: '龙骨荒原' },
  trialTower: { id: 204010101, name: '试炼之塔' },
  /** The first of the seven element towers' maps. */
  elementTower: { id: 204020101, name: '元素之塔' },
  /** The map of the fifth element tower. The trial tower uses it, too. */
  darkTower: { id: 204060101, name: '暗之塔' },
  arena: { id: 1, name: '竞技场' },
  guild: { id: 1, name: '公会领地' },
  guildBoss: { id: 203010101, name: '泰坦祭坛' },
  dragonNest: { id: 2070101, name: '龙巢' },
  threeKingdoms: { id: 206020101, name: '三国战场' },
  havocTemple: { id: 206010101, name: '混乱神殿' },
} as const satisfies Record<string, Named>;

const Building = pb.FUNCTION_BUILDING_TYPE;

export const buildings = {
  goddess: { id: 4000001, name: '女神像', type: Building.FUNCTION_BUILDING_TYPE_GODDESS },
  training: { id: 4000002, name: '训练场', type: Building.FUNCTION_BUILDING_TYPE_TRAINING },
  pub: { id: 4000003, name: '酒馆', type: Building.FUNCTION_BUILDING_TYPE_PUB },
  taskBoard: { id: 4000004, name: '任务板', type: Building.FUNCTION_BUILDING_TYPE_TASK_BOARD },
  guardian: { id: 4000005, name: '守护灵祭坛', type: Building.FUNCTION_BUILDING_TYPE_GUARDIAN },
  /** The protocol calls it a gold mine. Its yield is capped like meat, so it produces meat. */
  ranch: { id: 4000006, name: '牧场', type: Building.FUNCTION_BUILDING_TYPE_GOLD_MINE },
  loggingCamp: { id: 4000007, name: '伐木场', type: Building.FUNCTION_BUILDING_TYPE_LOGGING_CAMP },
  mine: { id: 4000008, name: '矿场', type: Building.FUNCTION_BUILDING_TYPE_MINE },
  summonPortal: { id: 4000009, name: '召唤门', type: Building.FUNCTION_BUILDING_TYPE_SUMMON_PORTAL },
  guildGate: { id: 4000010, name: '公会', type: Building.FUNCTION_BUILDING_TYPE_GUILD },
  // 4000011 is taken: it is the icon of a mist.
  arena: { id: 4000012, name: '竞技场', type: Building.FUNCTION_BUILDING_TYPE_ARENA },
  tower: { id: 4000013, name: '试炼之塔', type: Building.FUNCTION_BUILDING_TYPE_TRIAL_POWER },
  forestShop: { id: 4000014, name: '林间小店', type: Building.FUNCTION_BUILDING_TYPE_FOREST_SHOP },
  expedition: { id: 4000015, name: '远征营地', type: Building.FUNCTION_BUILDING_TYPE_EXPEDITION },
  enchanting: { id: 4000017, name: '附魔坊', type: Building.FUNCTION_BUILDING_TYPE_EQUIP_ENCHANT },
  dragonNest: { id: 4000018, name: '龙巢', type: Building.FUNCTION_BUILDING_TYPE_DRAGON_NEST },
  guildStorage: { id: 4000019, name: '公会仓库', type: Building.FUNCTION_BUILDING_TYPE_GUILD_STORAGE },
  guildShop: { id: 4000020, name: '公会商店', type: Building.FUNCTION_BUILDING_TYPE_GUILD_SHOP },
  guildResearch: { id: 4000021, name: '专属装备', type: Building.FUNCTION_BUILDING_TYPE_GUILD_RESEARCH },
  guildTask: { id: 4000022, name: '公会任务', type: Building.FUNCTION_BUILDING_TYPE_GUILD_TASK },
  guildPray: { id: 4000023, name: '祈愿台', type: Building.FUNCTION_BUILDING_TYPE_GUILD_PRAY },
  guildHall: { id: 4000024, name: '公会大厅', type: Building.FUNCTION_BUILDING_TYPE_GUILD_HALL },
  guildAuction: { id: 4000025, name: '拍卖行', type: Building.FUNCTION_BUILDING_TYPE_GUILD_AUCTION },
  guildCooking: { id: 4000026, name: '公会厨房', type: Building.FUNCTION_BUILDING_TYPE_GUILD_COOKING },
  guildGame: { id: 4000027, name: '公会挑战', type: Building.FUNCTION_BUILDING_TYPE_GUILD_GAME },
} as const satisfies Record<string, Named & { type: pb.FUNCTION_BUILDING_TYPE }>;

// Buildings and other units of the first map. Each kind has its own ids. The code knows the ids of the island, the village and the
// teleports 1, 2 and 14.

export const mists = {
  village: { id: 5 },
  pass: { id: 6 },
  caves: { id: 8 },
  island: { id: 10 },
  ruins: { id: 11 },
  graveyard: { id: 13 },
} as const;

export const teleports = {
  home: { id: 1 },
  fields: { id: 2 },
  pass: { id: 3 },
  ferry: { id: 4 },
  graveyard: { id: 5 },
  dragonRidge: { id: 14 },
} as const;

/** The only teleport of `farLand`. */
export const farLandTeleport = { id: 1 } as const;

export const circles = {
  offIsland: { id: 1 },
  toNorthland: { id: 2 },
  toTreasureCave: { id: 10 },
} as const;

export const fallenHeroes = {
  first: { id: 1, hero: heroes.militia },
  second: { id: 2, hero: heroes.archer },
  third: { id: 3, hero: heroes.miner },
} as const;

// --- the story

/** The main quest, in its order. A newcomer starts at `openPub`; the seven tasks before it are about the island, and count as done. */
export const tasks = {
  firstRescue: { id: 1001, name: '岛上的求救声' },
  islandSlimes: { id: 1002, name: '潮滩上的史莱姆' },
  islandWood: { id: 1003, name: '砍些木头' },
  secondRescue: { id: 1004, name: '另一位落难者' },
  islandMist: { id: 1005, name: '点亮提灯' },
  leaveIsland: { id: 1006, name: '逃离晨星岛' },
  villageMist: { id: 1007, name: '雾中的主城' },
  openPub: { id: 1008, name: '重开酒馆' },
  clearFields: { id: 1009, name: '清理麦田' },
  chopWood: { id: 1010, name: '囤积木材' },
  levelHeroes: { id: 1011, name: '磨砺同伴' },
  passMist: { id: 1012, name: '山口的迷雾' },
  passTeleport: { id: 1013, name: '山口传送阵' },
  digOre: { id: 1014, name: '开采蓝晶' },
  openTraining: { id: 1015, name: '修复训练场' },
  basicTraining: { id: 1016, name: '基础训练' },
  advancedTraining: { id: 1017, name: '进阶训练' },
  recruit: { id: 1018, name: '新的同伴' },
  raiseHeroes: { id: 9910, name: '同伴的晚餐' },
  openLoggingCamp: { id: 1019, name: '建起伐木场' },
  beatChief: { id: 1020, name: '劫匪头目' },
  rescueMiner: { id: 1021, name: '被困的矿工' },
  cavesMist: { id: 1022, name: '洞窟的迷雾' },
  ferryTeleport: { id: 1023, name: '渡口传送阵' },
  wakeGoddess: { id: 1024, name: '唤醒女神像' },
  beatSlimeKing: { id: 1025, name: '沼泽之王' },
  ruinsMist: { id: 1026, name: '遗迹的迷雾' },
  growTeam: { id: 1027, name: '整装待发' },
  beatStoneKing: { id: 1028, name: '再会石王' },
  climbTower: { id: 1029, name: '初登试炼塔' },
  drawDaemon: { id: 1030, name: '守护灵之蛋' },
  enterDungeon: { id: 1031, name: '门后的世界' },
  joinArena: { id: 1032, name: '竞技场的战书' },
  refineGear: { id: 1033, name: '千锤百炼' },
  openGuildGate: { id: 1034, name: '志同道合' },
  beatCaptain: { id: 1035, name: '墓园的号角' },
  reachNorthland: { id: 1036, name: '通往北境' },
  beatWolfLord: { id: 1037, name: '镜中的狼影' },
} as const satisfies Record<string, Named>;

/**
 * The first id for tasks that are inserted later. Players' progress and the client's guides refer to ids, so existing ones never change.
 */
export const addedTasks = 9900;
/** The ids of all tasks, in the story's order. */
export const taskIDs: readonly number[] = Object.values(tasks).map(({ id }) => id);

/** The chapter and stage that funds and rankings call the nth task. A chapter has ten. */
export const stageOf = (nth: number): [chapter: number, stage: number] => [Math.ceil(nth / 10), ((nth - 1) % 10) + 1];

export type TaskId = (typeof tasks)[keyof typeof tasks]['id'];
