/**
 * Who and what the sample world consists of. Tables of every subsystem refer to these ids,
 * so a row that names something else doesn't compile.
 */

/** Names are texts of the base language; the build makes the keys that show them. */
interface Named {
  id: number;
  name: string;
}

/** `figure` names the drawing; `quality` counts from 1 (gray) to 7 (platinum). The id's second digit follows the quality. */
export interface WorldHero extends Named {
  quality: 2 | 3 | 4 | 5 | 6;
  figure: string;
  title: string;
}

export const heroes = {
  militia: { id: 81001, name: '阿木', title: '村口民兵', quality: 2, figure: 'militia' },
  herder: { id: 81002, name: '小满', title: '牧羊少女', quality: 2, figure: 'herder' },
  knight: { id: 82001, name: '罗恩', title: '晨星骑士', quality: 3, figure: 'knight' },
  archer: { id: 82002, name: '青禾', title: '林间游侠', quality: 3, figure: 'archer' },
  miner: { id: 82003, name: '铁锤巴索', title: '矿山好汉', quality: 3, figure: 'miner' },
  mage: { id: 83001, name: '绯月', title: '烈焰术士', quality: 4, figure: 'mage' },
  priest: { id: 83002, name: '瑟琳', title: '圣泉祭司', quality: 4, figure: 'priest' },
  rogue: { id: 83003, name: '夜鸦', title: '暗影刺客', quality: 4, figure: 'rogue' },
  berserker: { id: 84001, name: '格鲁姆', title: '霜原狂战', quality: 5, figure: 'berserker' },
  frostQueen: { id: 84002, name: '凛雪', title: '寒霜女王', quality: 5, figure: 'frost-queen' },
  stormSage: { id: 84003, name: '雷鸣子', title: '九霄雷尊', quality: 5, figure: 'storm-sage' },
  dragonKing: { id: 85001, name: '敖烬', title: '焚天龙君', quality: 6, figure: 'dragon-king' },
  moonGoddess: { id: 85002, name: '望舒', title: '月华神女', quality: 6, figure: 'moon-goddess' },
} as const satisfies Record<string, WorldHero>;

export interface WorldMonster extends Named {
  resId: number;
  figure: string;
}

/** A monster's picture paths bear its `resId`, which is its id plus 100000 (400000 for bosses). */
export const monsters = {
  slime: { id: 8000101, resId: 8100101, name: '碧波史莱姆', figure: 'slime' },
  wolf: { id: 8000201, resId: 8100201, name: '灰背狼', figure: 'wolf' },
  bat: { id: 8000301, resId: 8100301, name: '洞窟蝙蝠', figure: 'bat' },
  goblin: { id: 8000401, resId: 8100401, name: '哥布林劫匪', figure: 'goblin' },
  skeleton: { id: 8000501, resId: 8100501, name: '骷髅卫兵', figure: 'skeleton' },
  golem: { id: 8000601, resId: 8100601, name: '苔石巨像', figure: 'golem' },
  fireDragon: { id: 8003301, resId: 8403301, name: '赤焰巨龙', figure: 'dragon' },
  frostDragon: { id: 8003302, resId: 8403302, name: '冰霜巨龙', figure: 'dragon' },
  venomDragon: { id: 8003303, resId: 8403303, name: '剧毒巨龙', figure: 'dragon' },
  guildBoss: { id: 8004301, resId: 8404301, name: '远古泰坦', figure: 'golem' },
} as const satisfies Record<string, WorldMonster>;

/** Trees, ore and animals that give materials. */
export const materials = {
  oak: { id: 20001, resId: 1001001, name: '橡树' },
  pine: { id: 20002, resId: 1001002, name: '雪松' },
  ironOre: { id: 20011, resId: 1002001, name: '铁矿' },
  redOre: { id: 20012, resId: 1002002, name: '赤晶矿' },
  sheep: { id: 20021, resId: 1003001, name: '绵羊' },
  boar: { id: 20022, resId: 1003002, name: '野猪' },
} as const satisfies Record<string, Named & { resId: number }>;

export const maps = {
  homeland: { id: 1, name: '晨曦大陆' },
  northland: { id: 2, name: '霜落北境' },
} as const satisfies Record<string, Named>;

/** The main quest. The first six take place on a small island of the first map, the seventh leaves it. */
export const tasks = {
  meetElder: { id: 1001, name: '岛上的求救声' },
  chopWood: { id: 1002, name: '砍些木头' },
  repairCamp: { id: 1003, name: '修好营地' },
  driveOutWolves: { id: 1004, name: '赶走狼群' },
  firstRecruit: { id: 1005, name: '第一位同伴' },
  fireDragon: { id: 1006, name: '燃烧的山丘' },
  sailAway: { id: 1007, name: '扬帆起航' },
  foundCity: { id: 1008, name: '立足大陆' },
  openMine: { id: 1009, name: '开采铁矿' },
  trainTeam: { id: 1010, name: '磨砺队伍' },
  clearCave: { id: 1011, name: '清剿洞窟' },
  openArena: { id: 1012, name: '竞技场的战书' },
} as const satisfies Record<string, Named>;

export type TaskId = (typeof tasks)[keyof typeof tasks]['id'];
