/*
 * Describes the ways to get items and holds the patterns that tie them to items. `GetWay` tests an
 * item's `source` against every entry and copies the number, jump, pages and unlocking task of
 * those that match, in the order of this list. The texts take their names and descriptions from
 * the same entries. One source can match several ways: "击败怪物、副本" gives both 野外探索 and 召唤门, and
 * "龙舟活动" gives the task, the pack and the fund.
 */
import type { ThemeName } from '#art/scenes/themes';
import { tasks } from '#content/world';
import { pb } from '#protocol/pb';

/**
 * `W` supplies the numbers of the paid ways at the end of the list, and `Store` the page numbers
 * that the shop's `pages` refer to.
 */
const { GET_WAY_TYPE: W, JUMP_TYPE: J, STORE_FIRST_TYPE: Store } = pb;

/**
 * A way without `sources` would still get its texts but never appear in `GetWay`. `sources` must
 * not carry the `g` flag, since `test` would then resume from its last match and skip items;
 * `besides` needs the flag, so that `replace` removes every occurrence. For example, "巅峰竞技场" is
 * emptied for the way 竞技场 and matches 巅峰竞技场 alone. Page words are looked up in the whole source:
 * "每日商店" opens the daily page, while a bare "商店" matches the way but gives no page number.
 */
export interface Way {
  /** The number in the keys of the way's texts. The protocol names only the ways that cost money. */
  type: number;
  /**
   * Becomes the text `get_way_type_name_` plus `type`, so way 9 is shown as 野外探索. `GetWay` refers
   * to this text by the number alone, so `type` must be unique in the list.
   */
  name: string;
  /**
   * Becomes the text under `get_way_type_desc_`, with the same number as the name.
   */
  desc: string;
  /**
   * Only the type is imported, so the list doesn't load the art at run time, yet a misspelt theme
   * fails the type check. Ways may share a theme, as 专属装备 and 分解装备 share "forge".
   */
  theme: ThemeName;
  /** Matches the `source` of items that come this way. */
  sources?: RegExp;
  /**
   * Matches words of a `source` that mean another way. Not a look-behind in `sources`, since the regular expressions of older phones don't
   * know those.
   */
  besides?: RegExp;
  /**
   * Left out where there is no screen to open, as for 野外探索 and 自然恢复; their `JumpType` is then
   * undefined. Two ways may have the same jump: both towers use `JUMP_TYPE_TRIAL_TOWER`, and
   * neither adds a page number.
   */
  jump?: pb.JUMP_TYPE;
  /** The number of the page that opens, by a word of the item's `source`. */
  pages?: Readonly<Record<string, number>>;
  /** The task that unlocks the way. */
  after?: { id: number };
}

/** The ways to get items, in the guide's order. Free ones come first. */
export const ways: readonly Way[] = [
  { type: 9, name: '野外探索', theme: 'tasks', desc: '在大陆上采集材料、击败怪物', sources: /怪物|野外|树木|矿脉/ },
  { type: 10, name: '资源建筑', theme: 'piggyBank', desc: '定时领取建筑的产出', sources: /牧场|伐木场|矿场/, after: tasks.recruit },
  {
    type: 8,
    name: '任务',
    theme: 'signIn',
    desc: '完成任务和成就，领取奖励',
    sources: /任务|成就/,
    besides: /(公会|神殿)任务/g,
    jump: J.JUMP_TYPE_DAILY_TASK,
    after: tasks.passTeleport,
  },
  { type: 7, name: '酒馆招募', theme: 'recruit', desc: '在酒馆中招募英雄', sources: /招募/, jump: J.JUMP_TYPE_PUB, after: tasks.openPub },
  {
    type: 6,
    name: '召唤门',
    theme: 'dungeon',
    desc: '在副本中击败怪物，有机会获得',
    sources: /副本/,
    jump: J.JUMP_TYPE_DUNGEON_CENTER,
    after: tasks.drawDaemon,
  },
  {
    type: 28,
    name: '试炼之塔',
    theme: 'tower',
    desc: '攀登高塔，领取每层的奖励',
    sources: /试炼之塔/,
    jump: J.JUMP_TYPE_TRIAL_TOWER,
    after: tasks.beatStoneKing,
  },
  {
    type: 11,
    name: '元素之塔',
    theme: 'elementTower',
    desc: '挑战对应的元素塔',
    sources: /之塔/,
    besides: /试炼之塔/g,
    jump: J.JUMP_TYPE_TRIAL_TOWER,
    after: tasks.beatStoneKing,
  },
  {
    type: 12,
    name: '女神祝福',
    theme: 'goddess',
    desc: '向女神祈求祝福',
    sources: /女神祝福/,
    jump: J.JUMP_TYPE_GODDESS_BLESS,
    after: tasks.refineGear,
  },
  {
    type: 13,
    name: '公会任务',
    theme: 'guild',
    desc: '完成公会的每日任务',
    sources: /公会任务/,
    jump: J.JUMP_TYPE_GUILD_TASK,
    after: tasks.openGuildGate,
  },
  {
    type: 14,
    name: '公会首领',
    theme: 'guildBoss',
    desc: '与公会成员一起挑战首领',
    sources: /公会首领/,
    jump: J.JUMP_TYPE_GUILD_HALIDOM,
    after: tasks.openGuildGate,
  },
  {
    type: 15,
    name: '龙巢',
    theme: 'dragonNest',
    desc: '挑战龙巢中的巨龙',
    sources: /龙巢/,
    jump: J.JUMP_TYPE_DRAGON_NEST,
    after: tasks.beatCaptain,
  },
  {
    type: 29,
    name: '竞技场',
    theme: 'arena',
    desc: '挑战对手，领取排名奖励',
    sources: /竞技场/,
    besides: /巅峰竞技场/g,
    jump: J.JUMP_TYPE_ARENA,
    after: tasks.enterDungeon,
  },
  {
    type: 16,
    name: '巅峰竞技场',
    theme: 'peakArena',
    desc: '在赛季中取得名次',
    sources: /巅峰竞技场/,
    jump: J.JUMP_TYPE_PEAK_ARENA,
    after: tasks.enterDungeon,
  },
  {
    type: 17,
    name: '专属装备',
    theme: 'forge',
    desc: '开启专属装备宝箱',
    sources: /专属装备/,
    jump: J.JUMP_TYPE_EXCLUSIVE_EQUIPMENT,
    after: tasks.reachNorthland,
  },
  {
    type: 30,
    name: '分解装备',
    theme: 'forge',
    desc: '在背包中分解多余的装备',
    sources: /分解/,
    jump: J.JUMP_TYPE_BAG,
    after: tasks.clearFields,
  },
  { type: 18, name: '自然恢复', theme: 'community', desc: '会随时间慢慢恢复', sources: /随时间恢复/ },
  {
    type: 19,
    name: '活动',
    theme: 'holiday',
    desc: '参与限时活动',
    sources: /(^|、)活动/,
    jump: J.JUMP_TYPE_ACTIVITY_CENTER,
    after: tasks.beatChief,
  },
  { type: 20, name: '龙舟任务', theme: 'dragonBoat', desc: '完成龙舟活动的任务', sources: /龙舟活动/, jump: J.JUMP_TYPE_DRAGON_BOAT_TASK },
  {
    type: 31,
    name: '神殿任务',
    theme: 'havocTemple',
    desc: '完成混乱神殿的任务',
    sources: /神殿任务/,
    jump: J.JUMP_TYPE_HAVOC_TEMPLE_TASK,
  },
  {
    type: 21,
    name: '三国任务',
    theme: 'threeKingdoms',
    desc: '完成三国活动的任务',
    sources: /三国活动/,
    jump: J.JUMP_TYPE_THREE_KINGDOM_TASK,
  },
  {
    type: 22,
    name: '森林任务',
    theme: 'energyForest',
    desc: '完成能量森林的任务',
    sources: /能量森林/,
    jump: J.JUMP_TYPE_ENERGYFOREST_TASK,
  },
  {
    type: 23,
    name: '魔法任务',
    theme: 'magicLottery',
    desc: '完成魔法扭蛋的任务',
    sources: /魔法扭蛋/,
    jump: J.JUMP_TYPE_MAGIC_CAPSULE_TASK,
  },
  {
    type: 24,
    name: '狂欢任务',
    theme: 'crazyLottery',
    desc: '完成狂欢夺宝的任务',
    sources: /狂欢夺宝/,
    jump: J.JUMP_TYPE_CRAZY_LOTTERY_TASK,
  },
  {
    type: 25,
    name: '转盘任务',
    theme: 'turntable',
    desc: '完成幸运转盘的任务',
    sources: /幸运转盘/,
    jump: J.JUMP_TYPE_LUCKY_TURNTABLE_TASK,
  },
  { type: 26, name: '七夕任务', theme: 'wishes', desc: '完成七夕活动的任务', sources: /七夕活动/, jump: J.JUMP_TYPE_QIXI_TASK },
  {
    type: 27,
    name: '守护灵召唤',
    theme: 'daemons',
    desc: '孵化守护灵之蛋',
    sources: /守护灵召唤/,
    jump: J.JUMP_TYPE_DAEMON_DRAW,
    after: tasks.climbTower,
  },
  {
    type: 32,
    name: '黑市',
    theme: 'blackMarket',
    desc: '在黑市的各家店铺中兑换',
    sources: /黑市/,
    jump: J.JUMP_TYPE_BLACK_MARKET,
    after: tasks.beatStoneKing,
  },

  {
    type: W.GET_WAY_TYPE_SHOP,
    name: '商店',
    theme: 'shop',
    desc: '在商店中购买',
    sources: /商店/,
    jump: J.JUMP_TYPE_SHOP,
    pages: {
      每日商店: Store.STORE_FIRST_TYPE_DAILY,
      礼包商店: Store.STORE_FIRST_TYPE_SPECIAL_OFFER_GIFT,
      紫钻商店: Store.STORE_FIRST_TYPE_PURPLE_DIAMOND,
    },
    after: tasks.recruit,
  },
  {
    type: W.GET_WAY_TYPE_HAVOC_TEMPLE_FUND,
    name: '混乱神殿基金',
    theme: 'havocTemple',
    desc: '购买基金后领取',
    sources: /神殿基金/,
    jump: J.JUMP_TYPE_HAVOC_TEMPLE_FUND,
  },
  {
    type: W.GET_WAY_TYPE_THREE_KINGDOM_FUND,
    name: '三国基金',
    theme: 'threeKingdoms',
    desc: '购买基金后领取',
    sources: /三国活动/,
    jump: J.JUMP_TYPE_THREE_KINGDOM_FUND,
  },
  {
    type: W.GET_WAY_TYPE_DRAGON_BOAT_PACK,
    name: '龙舟礼包',
    theme: 'packs',
    desc: '购买龙舟礼包',
    sources: /龙舟活动/,
    jump: J.JUMP_TYPE_DRAGON_BOAT_PACK,
  },
  {
    type: W.GET_WAY_TYPE_DRAGON_BOAT_FUND,
    name: '龙舟基金',
    theme: 'funds',
    desc: '购买基金后领取',
    sources: /龙舟活动/,
    jump: J.JUMP_TYPE_DRAGON_BOAT_FUND,
  },
];
