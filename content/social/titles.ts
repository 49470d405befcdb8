import { pb } from '#protocol/pb';

const { ATTR_TYPE_ATK_PERCENT: attack, ATTR_TYPE_HP_PERCENT: health, ATTR_TYPE_CRIT_RATE: critical } = pb.ATTR_TYPE;
const { PROP_QUALITY_BLUE: blue, PROP_QUALITY_PURPLE: purple, PROP_QUALITY_GOLD: gold, PROP_QUALITY_RED: red } = pb.PROP_QUALITY;

/** A player's title. It is also an item: both tables and the texts are made from this list. */
export interface Title {
  id: number;
  name: string;
  quality: number;
  desc: string;
  source: string;
  /** Days until the title ends. Permanent unless said. */
  days?: number;
  /** Bonuses to the team's attributes, of 10000. */
  bonuses: readonly (readonly [type: pb.ATTR_TYPE, value: number])[];
  /** The team level that gives the title. */
  level?: number;
}

export const titles = {
  wanderer: {
    id: 60001,
    name: '初露锋芒',
    quality: blue,
    desc: '城里的孩子已经叫得出你的名字。',
    source: '队伍达到10级',
    level: 10,
    bonuses: [[attack, 100]],
  },
  pathfinder: {
    id: 60002,
    name: '破雾先锋',
    quality: purple,
    desc: '你走过的地方，迷雾不再回来。',
    source: '队伍达到30级',
    level: 30,
    bonuses: [
      [attack, 200],
      [health, 200],
    ],
  },
  legend: {
    id: 60003,
    name: '晨曦传说',
    quality: red,
    desc: '酒馆里的每一首歌都在讲你的故事。',
    source: '队伍达到60级',
    level: 60,
    bonuses: [
      [attack, 500],
      [health, 500],
      [critical, 200],
    ],
  },
  guest: {
    id: 60004,
    name: '远方来客',
    quality: purple,
    desc: '城里人为新朋友编的花环。',
    source: '城主的来信',
    days: 7,
    bonuses: [[health, 300]],
  },
  champion: {
    id: 60005,
    name: '一方霸主',
    quality: gold,
    desc: '在这片土地上，没有人不知道你的队伍。',
    source: '战力榜的最终成就',
    days: 30,
    bonuses: [
      [attack, 400],
      [critical, 100],
    ],
  },
  climber: {
    id: 60006,
    name: '登云之人',
    quality: gold,
    desc: '从塔顶望下去，云都在脚边。',
    source: '高塔榜的最终成就',
    bonuses: [
      [attack, 300],
      [health, 300],
    ],
  },
  patron: {
    id: 60007,
    name: '永恒之约',
    quality: red,
    desc: '月神记得每一个与她立约的人。',
    source: '终身卡',
    bonuses: [
      [attack, 200],
      [health, 200],
    ],
  },
} as const satisfies Record<string, Title>;

export const allTitles: readonly Title[] = Object.values(titles);
