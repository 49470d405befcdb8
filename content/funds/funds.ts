import { type Festival, festivals } from '#activities/collection/festivals';
import { FESTIVAL_DAYS } from '#content/festivals/places';
import { stageOf } from '#content/world';
import { pb } from '#protocol/pb';
import { goods } from '../items/items';
import type { Deed } from '../tasks/goals';

const { ACTIVITY_TYPE: T, RED_DOT_TYPE: Dot, PROP_ID } = pb;

/** A fund of the sample world. Its `ActivityID` is its type. */
export interface FundPlan {
  readonly type: pb.ACTIVITY_TYPE;
  readonly dot: pb.RED_DOT_TYPE;
  /**
   * The number in the paths of the fund's pictures and the keys of its texts. It equals the type where the client builds them from that.
   */
  readonly key: number;
  /** The last part of the name's text key, and the name. */
  readonly name: readonly [key: string, text: string];
  readonly motto: string;
  /** The text of a level's condition. */
  readonly level: string;
  readonly yuan: number;
  /** The deed that the fund counts, and the item that it is about. */
  readonly counts: readonly [deed: Deed | 'STORY_TASK' | 'TOWER_FLOOR', about?: number];
  /** The counts that each level needs. A fund with more than one list has rounds. */
  readonly rounds: readonly (readonly number[])[];
  /** The item that the fund gives besides gems, and the free amount of the first level. */
  readonly prize: readonly [id: number, amount: number];
  /** The number of deeds that the settled player has done in his first month. */
  readonly headStart?: number;
  /** When the fund opens. An event returns, so a fund that counts the deeds of a lifetime can't be one. */
  readonly runs: 'newcomer' | 'settled' | 'event';
  readonly days: number;
}

/** The numbers that fill a level's text. */
export const levelParams = ({ counts: [deed] }: FundPlan, count: number): number[] =>
  deed === 'STORY_TASK' ? stageOf(Math.max(1, count)) : [count];

const forAll = { runs: 'newcomer', days: 90 } as const;
const forSettled = { runs: 'settled', days: 30 } as const;

const festivalFund = ({ members, dots, score, ticket }: Festival, name: FundPlan['name'], key: number = members.fund): FundPlan => ({
  type: members.fund,
  dot: dots.fund,
  name,
  key,
  motto: '积分越高，奖励越丰厚',
  level: '{0}分',
  yuan: 68,
  runs: 'event',
  days: FESTIVAL_DAYS,
  counts: ['OWN_PROP_COUNT', score],
  rounds: [[10, 30, 60, 100, 150, 200, 300, 400]],
  prize: [ticket, 1],
});

export const funds: readonly FundPlan[] = [
  {
    type: T.ACTIVITY_TYPE_GROWTH_FUND,
    dot: Dot.RED_DOT_TYPE_UNIVERSAL_FUND_GROWTH,
    key: 3,
    ...forAll,
    name: ['grow_up', '成长基金'],
    motto: '队伍每一次成长都有回报',
    level: '队伍{0}级',
    yuan: 68,
    counts: ['TEAM_LEVEL'],
    rounds: [[5, 10, 15, 20, 25, 30, 40, 50, 60, 70]],
    prize: [PROP_ID.PROP_ID_COIN, 2000],
  },
  {
    type: T.ACTIVITY_TYPE_FUND_CHAPTER,
    dot: Dot.RED_DOT_TYPE_UNIVERSAL_FUND_CHAPTER,
    key: 2,
    ...forAll,
    name: ['chapter', '主线基金'],
    motto: '推进主线，一路领钻石',
    level: '主线{0}-{1}',
    yuan: 30,
    counts: ['STORY_TASK'],
    rounds: [
      [10, 12, 15, 18, 21, 23, 25],
      [27, 29, 31, 33, 35, 37, 38],
    ],
    prize: [PROP_ID.PROP_ID_STAR_STONE, 5],
  },
  {
    type: T.ACTIVITY_TYPE_FUND_HERO_PUB,
    dot: Dot.RED_DOT_TYPE_UNIVERSAL_FUND_HERO_PUB,
    key: 1,
    ...forAll,
    name: ['hero', '招募基金'],
    motto: '招募越多，返还越多',
    level: '招募{0}次',
    yuan: 98,
    headStart: 45,
    counts: ['PUB_RECRUIT_HERO'],
    rounds: [
      [10, 20, 40, 60, 80, 100, 150, 200],
      [250, 300, 350, 400, 450, 500, 550, 600],
    ],
    prize: [goods.pubTicket.id, 1],
  },
  {
    type: T.ACTIVITY_TYPE_FUND_TOWER,
    dot: Dot.RED_DOT_TYPE_UNIVERSAL_FUND_TOWER,
    key: 4,
    ...forSettled,
    name: ['tower', '高塔基金'],
    motto: '步步登高，层层有礼',
    level: '通过{0}层',
    yuan: 68,
    counts: ['TOWER_FLOOR'],
    rounds: [[68, 70, 72, 75, 80, 85, 90, 95]],
    prize: [PROP_ID.PROP_ID_AWAKE_STONE, 2],
  },
  {
    type: T.ACTIVITY_TYPE_FUND_ARENA,
    dot: Dot.RED_DOT_TYPE_UNIVERSAL_FUND_ARENA,
    key: 5,
    ...forSettled,
    name: ['arena', '竞技基金'],
    motto: '无论胜负，出战就有奖',
    level: '挑战{0}次',
    yuan: 30,
    headStart: 12,
    counts: ['ARENA_JOIN_TIMES'],
    rounds: [[5, 10, 20, 30, 45, 60, 80, 100]],
    prize: [PROP_ID.PROP_ID_NORMAL_ARENA_ATTACK_COUPON, 1],
  },
  {
    type: T.ACTIVITY_TYPE_FUND_REFINE,
    dot: Dot.RED_DOT_TYPE_UNIVERSAL_FUND_REFINE,
    key: 6,
    ...forSettled,
    name: ['refine', '精炼基金'],
    motto: '千锤百炼，材料管够',
    level: '精炼{0}次',
    yuan: 68,
    headStart: 8,
    counts: ['EQUIP_REFINE_TIMES'],
    rounds: [[10, 20, 35, 50, 75, 100, 150, 200]],
    prize: [goods.refineStone.id, 20],
  },
  {
    type: T.ACTIVITY_TYPE_FUND_PUBUP,
    dot: Dot.RED_DOT_TYPE_UNIVERSAL_FUND_PUBUP,
    key: T.ACTIVITY_TYPE_FUND_PUBUP,
    name: ['up_pub', '限定基金'],
    motto: '使用限定招募券，再返招募券',
    level: '用券{0}张',
    yuan: 128,
    runs: 'settled',
    days: 7,
    counts: ['CONSUME_PROP', PROP_ID.PROP_ID_HERO_PUB_UP_TICKET],
    rounds: [[5, 10, 20, 30, 50, 70, 90, 120]],
    prize: [PROP_ID.PROP_ID_HERO_PUB_UP_TICKET, 1],
  },
  festivalFund(festivals.dragonBoat, ['dragon', '龙舟基金'], 7),
  festivalFund(festivals.energyForest, ['forest', '森林基金'], 8),
  festivalFund(festivals.magicLottery, ['magic', '魔法基金']),
  festivalFund(festivals.crazyLottery, ['crazy', '狂欢基金']),
  festivalFund(festivals.luckyTurntable, ['3092', '转盘基金']),
  festivalFund(festivals.qiXi, ['3102', '七夕基金']),
];

/** Rounds count from 1; a fund without any has round 0. */
export const roundNumber = (fund: FundPlan, index: number): number => (fund.rounds.length > 1 ? index + 1 : 0);
