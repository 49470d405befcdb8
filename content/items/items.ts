/*
 * Assembles the list of items from several sources: the protocol's currencies, summon tickets, the
 * clips of heroes, blessings and relics, named goods and titles. Clips and titles are derived from
 * the content they belong to, so new heroes, relics, blessings or titles bring their items along.
 * The parts are built while the module loads and joined at the end in `items`. Other content
 * refers to single items through `goods` and to hero clips through `clipOf`, not through the list.
 */
import { everyBlessing, fragmentOf } from '#content/growth/blessings';
import { pb } from '#protocol/pb';
import { allRelics, clipOfRelic } from '../exclusive/relics';
import { allTitles } from '../social/titles';
import { heroes, type WorldHero } from '../world';

/** One consumable item. The table `PropList` and the texts are both made from this list. */
export interface Item {
  /**
   * Must be unique across the sources joined in `items`. Currencies take theirs from the
   * protocol's enum, goods write them out, and the rest compute or copy them.
   */
  id: number;
  /**
   * Relic clips bear the plain name of their relic, while hero clips and blessing fragments add a
   * suffix.
   */
  name: string;
  /**
   * May hold a placeholder such as `{0}`, as the experience potions do for the most extra
   * experience they give.
   */
  desc: string;
  /** Where to get the item. Shown in its tip. */
  source?: string;
  /**
   * A value of `PROP_TYPE`. It doesn't tell whether an item has a `pile`: the pub ticket and the
   * refine stone are both of the currency type, but just the ticket has one.
   */
  type: number;
  /**
   * A value of `PROP_QUALITY`. Clips take it from their hero, relic or blessing.
   */
  quality: number;
  /** The largest pile in the bag. Items without it are currencies, which the top bar and costs show. */
  pile?: number;
  /** The team level from which the item can be used. */
  level?: number;
  /** The number of the icon, where it differs from the id. */
  icon?: number;
}

const { PROP_ID, PROP_TYPE, PROP_QUALITY } = pb;
/**
 * Short names for the tables below. They are read while the module loads, so they have to be
 * declared before `currencies` and `goods`.
 */
const {
  PROP_QUALITY_WHITE: white,
  PROP_QUALITY_BLUE: blue,
  PROP_QUALITY_PURPLE: purple,
  PROP_QUALITY_GOLD: gold,
  PROP_QUALITY_RED: red,
} = PROP_QUALITY;

/**
 * Order matters more than the types show: name, description and source are all strings, so the
 * compiler won't notice if two of them are swapped.
 */
type Line = [name: string, quality: number, desc: string, source?: string];

/**
 * Matches each enum key with this prefix and takes it out of `currencies`. Other keys, apart from
 * `PROP_ID_INIT`, must have a line there, or the record doesn't compile. A new summon ticket isn't
 * demanded in this way and has to be added to `summonTickets` by hand.
 */
type SummonTicket = `PROP_ID_DAEMON_SUMMON_TICKET_${string}`;

/** Items that the protocol names. */
const currencies: Record<Exclude<keyof typeof PROP_ID, 'PROP_ID_INIT' | SummonTicket>, Line> = {
  PROP_ID_COIN: ['金币', white, '大陆通行的货币，升级和购买都离不开它。', '击败怪物、完成任务、每日商店'],
  PROP_ID_GEM: ['钻石', gold, '珍贵的绿色钻石，可以在商店中换取稀有物品。', '每日任务、成就、商店'],
  PROP_ID_EXP: ['队伍经验', blue, '积累足够的经验，队伍就能升级。', '击败怪物、完成任务'],
  PROP_ID_MEAT: ['肉', white, '英雄们的口粮，用于提升英雄等级。', '猎取野外的动物、牧场'],
  PROP_ID_WOOD: ['木材', white, '结实的木材，用于建造和升级建筑。', '砍伐树木、伐木场'],
  PROP_ID_MINE: ['蓝晶矿', blue, '泛着蓝光的矿石，用于训练场的基础训练。', '开采矿脉、矿场'],
  PROP_ID_RED_MINE: ['赤晶矿', purple, '炽热的红色矿石，用于训练场的进阶训练。', '开采赤晶矿脉'],
  PROP_ID_COLOR_MINE: ['彩晶矿', gold, '流光溢彩的稀有矿石，女神的高阶晋升离不开它。', '远征之地的矿脉、副本'],
  PROP_ID_STAR_STONE: ['升星石', purple, '蕴含星光的石头，用于英雄升星。', '每日商店、黑市'],
  PROP_ID_AWAKE_STONE: ['觉醒石', gold, '唤醒英雄潜能的石头。', '每日商店、黑市'],
  PROP_ID_BLESSING_STONE: ['祝福石', purple, '献给女神，可以祈求祝福的碎片。', '黑市、竞技场赛季奖励'],
  PROP_ID_Reputation: ['声誉', blue, '竞技场上赢来的名声，可在竞技商店中兑换物品。', '竞技场'],
  PROP_ID_PRESTIGE: ['试炼勋章', blue, '登塔者的凭证，可在高塔商店中兑换物品。', '试炼之塔、竞技场赛季奖励'],
  PROP_ID_PURPLE_DIAMOND: ['紫钻', red, '稀有的紫色钻石，可购买特别礼包。', '紫钻商店'],
  PROP_ID_VIP_EXP: ['VIP经验', gold, '提升VIP等级。', '商店'],
  PROP_ID_GUILD_COIN: ['公会币', blue, '可在公会商店中兑换物品。', '公会任务、公会首领'],
  PROP_ID_GUILD_BOSS_CHALLENGE_SCORE: ['首领积分', purple, '挑战公会首领获得的积分。', '公会首领'],
  PROP_ID_DAILY_TASK_POINT: ['每日活跃度', white, '完成每日任务获得，可领取阶段奖励。', '每日任务'],
  PROP_ID_WEEKLY_TASK_POINT: ['每周活跃度', blue, '完成每周任务获得，可领取阶段奖励。', '每周任务'],
  PROP_ID_ACHIEVEMENT_TASK_POINT: ['成就点', purple, '记录冒险中的每一个里程碑。', '成就'],
  PROP_ID_NEWSERVER_TASK_POINT: ['新服积分', blue, '新服活动期间的积分。', '新服活动'],
  PROP_ID_ADVENTURE_BADGE: ['冒险徽章', purple, '提升冒险宝藏的等级。', '每日任务'],
  PROP_ID_NORMAL_ARENA_ATTACK_COUPON: ['竞技场挑战券', blue, '挑战竞技场对手时使用。', '每日商店、黑市'],
  PROP_ID_PEAK_ARENA_ATTACK_COUPON: ['巅峰挑战券', purple, '挑战巅峰竞技场对手时使用。', '巅峰竞技场'],
  PROP_ID_TRIAL_TOWER_ATTACK_COUPON: ['试炼塔挑战券', blue, '挑战试炼之塔时使用。', '随时间恢复'],
  PROP_ID_HAVOC_TEMPLE_ATTACK_COUPON: ['神殿挑战券', purple, '进入混乱神殿时使用。', '随时间恢复、神殿任务、神殿基金'],
  PROP_ID_THREE_KINGDOMS_MAGATAMA: ['三国勾玉', purple, '进入三国战场时使用。', '随时间恢复、三国活动'],
  PROP_ID_DRAGON_NEST: ['龙巢令牌', purple, '挑战龙巢时使用。', '随时间恢复'],
  PROP_ID_ELEMENT_TOWER_FROZEN_ATTACK: ['冰之塔挑战券', blue, '挑战冰之塔时使用。', '随时间恢复'],
  PROP_ID_ELEMENT_TOWER_BLOOD_ATTACK: ['血之塔挑战券', blue, '挑战血之塔时使用。', '随时间恢复'],
  PROP_ID_ELEMENT_TOWER_ELEC_ATTACK: ['雷之塔挑战券', blue, '挑战雷之塔时使用。', '随时间恢复'],
  PROP_ID_ELEMENT_TOWER_DEF_ATTACK: ['岩之塔挑战券', blue, '挑战岩之塔时使用。', '随时间恢复'],
  PROP_ID_ELEMENT_TOWER_DRAK_ATTACK: ['暗之塔挑战券', blue, '挑战暗之塔时使用。', '随时间恢复'],
  PROP_ID_ELEMENT_TOWER_POISON_ATTACK: ['毒之塔挑战券', blue, '挑战毒之塔时使用。', '随时间恢复'],
  PROP_ID_ELEMENT_TOWER_FIRE_ATTACK: ['火之塔挑战券', blue, '挑战火之塔时使用。', '随时间恢复'],
  PROP_ID_HERO_FEATURE_POISON_STONE: ['剧毒元素石', purple, '用于剧毒系英雄的元素觉醒。', '毒之塔'],
  PROP_ID_HERO_FEATURE_BLEED_STONE: ['鲜血元素石', purple, '用于鲜血系英雄的元素觉醒。', '血之塔'],
  PROP_ID_HERO_FEATURE_BURN_STONE: ['烈焰元素石', purple, '用于烈焰系英雄的元素觉醒。', '火之塔'],
  PROP_ID_HERO_FEATURE_FROZEN_STONE: ['寒冰元素石', purple, '用于寒冰系英雄的元素觉醒。', '冰之塔'],
  PROP_ID_HERO_FEATURE_DARK_STONE: ['暗影元素石', purple, '用于暗影系英雄的元素觉醒。', '暗之塔'],
  PROP_ID_HERO_FEATURE_PARALYSIS_STONE: ['雷霆元素石', purple, '用于雷霆系英雄的元素觉醒。', '雷之塔'],
  PROP_ID_HERO_FEATURE_PHYSICAL_STONE: ['坚岩元素石', purple, '用于坚岩系英雄的元素觉醒。', '岩之塔'],
  PROP_ID_HERO_FEATURE_HOLY_STONE: ['圣光元素石', purple, '用于圣光系英雄的元素觉醒。', '黑市'],
  PROP_ID_EXCLUSIVE_CHEST_COIN: ['专属宝箱币', gold, '激活、升级专属装备宝箱时使用。', '副本'],
  PROP_ID_REFINE_LUCKY_STONE: ['幸运石', gold, '精炼时加入，可提高成功率。', '礼包商店、黑市'],
  PROP_ID_HERO_PUB_UP_TICKET: ['限定招募券', gold, '在限定招募中招募英雄。', '礼包商店、黑市'],
  PROP_ID_HERO_PUB_UP_POINT: ['限定招募积分', purple, '在招募商店中兑换英雄碎片等物品。', '限定招募'],
  PROP_ID_SUMMER_MELON_LOTTERY: ['龙舟券', purple, '龙舟活动的抽奖券。', '龙舟活动'],
  PROP_ID_SUMMER_MELON_SCORE: ['龙舟积分', purple, '龙舟活动的积分。', '龙舟活动'],
  PROP_ID_ENERGY_FOREST_LOTTERY: ['森林露珠', purple, '能量森林的抽奖券。', '能量森林'],
  PROP_ID_ENERGY_FOREST_SCORE: ['森林积分', purple, '能量森林的积分。', '能量森林'],
  PROP_ID_ENERGY_FOREST_ROPE: ['藤绳', purple, '在森林商店中兑换物品。', '能量森林'],
  PROP_ID_MAGIC_LOTTERY_LOTTERY: ['魔法券', purple, '魔法扭蛋的抽奖券。', '魔法扭蛋'],
  PROP_ID_MAGIC_LOTTERY_SCORE: ['魔法积分', purple, '魔法扭蛋的积分。', '魔法扭蛋'],
  PROP_ID_MAGIC_LOTTERY_STORE: ['魔法兑换币', purple, '在魔法商店中兑换物品。', '魔法扭蛋'],
  PROP_ID_CRAZY_LOTTERY_LOTTERY: ['狂欢券', purple, '狂欢夺宝的抽奖券。', '狂欢夺宝'],
  PROP_ID_CRAZY_LOTTERY_SCORE: ['狂欢积分', purple, '狂欢夺宝的积分。', '狂欢夺宝'],
  PROP_ID_CRAZY_LOTTERY_STORE: ['狂欢兑换币', purple, '在狂欢商店中兑换物品。', '狂欢夺宝'],
  PROP_ID_LUCKY_TURNTABLE_LOTTERY: ['转盘券', purple, '幸运转盘的抽奖券。', '幸运转盘'],
  PROP_ID_LUCKY_TURNTABLE_SCORE: ['转盘积分', purple, '幸运转盘的积分。', '幸运转盘'],
  PROP_ID_LUCKY_TURNTABLE_STORE: ['转盘兑换币', purple, '在幸运商店中兑换物品。', '幸运转盘'],
  PROP_ID_QIXI_LOTTERY: ['许愿花灯', purple, '七夕许愿时使用。', '七夕活动'],
  PROP_ID_QIXI_SCORE: ['七夕积分', purple, '七夕活动的积分。', '七夕活动'],
  PROP_ID_QIXI_STORE: ['七夕兑换币', purple, '在七夕商店中兑换物品。', '七夕活动'],
};

/**
 * Takes one pair from `Object.entries`, the enum's key and its line, and spreads the line into
 * named fields. An entry of `currencies` thus gets no `pile`, `level` or `icon`.
 */
const currency = ([key, [name, quality, desc, source]]: [string, Line]): Item => {
  // `Object.entries` widens keys to `string`, hence the cast. It holds because the type of
  // `currencies` admits just keys of this enum.
  const id = PROP_ID[key as keyof typeof PROP_ID];
  return { id, name, quality, desc, source, type: PROP_TYPE.PROP_TYPE_CONSUME_CURRENCY };
};

/**
 * The tickets differ in key, name and quality and share the rest. `as const` keeps each key as a
 * literal, without which `PROP_ID[key]` would not type-check.
 */
const summonTickets: Item[] = (
  [
    ['PROP_ID_DAEMON_SUMMON_TICKET_BLUE', '蓝色召唤券', blue],
    ['PROP_ID_DAEMON_SUMMON_TICKET_PURPLE', '紫色召唤券', purple],
    ['PROP_ID_DAEMON_SUMMON_TICKET_ORANGE', '金色召唤券', gold],
  ] as const
).map(([key, name, quality]) => ({
  id: PROP_ID[key],
  name,
  quality,
  desc: '可以召唤一枚守护灵之蛋。',
  source: '试炼之塔',
  type: PROP_TYPE.PROP_TYPE_CONSUME_DAEMON_SUMMON_TICKET,
  pile: 999,
}));

/** The item id of a hero's clips. The first digit marks the kind, the rest is the hero's id. */
export const clipOf = (hero: WorldHero) => 700_000 + hero.id;

/**
 * One item for each hero. Since the id is offset by 700000, `icon` has to name the hero's own id:
 * hero 12 has the item 700012 and the icon 12. This runs at load and calls `clipOf`, so that
 * constant must stay above it.
 */
const heroClips: Item[] = Object.values<WorldHero>(heroes).map(hero => ({
  id: clipOf(hero),
  name: `${hero.name}碎片`,
  quality: hero.quality,
  desc: `首次获得即可招募${hero.title}${hero.name}，多余的用于升级和升星。`,
  source: '酒馆招募',
  type: PROP_TYPE.PROP_TYPE_CONSUME_HERO_CLIP,
  icon: hero.id,
  pile: 9999,
}));

/**
 * The id comes from `clipOfRelic`, which the handbook's page of relics uses too, so an entry there
 * points to the item made here. The icon is that of the relic itself.
 */
const relicClips: Item[] = allRelics.map(relic => ({
  id: clipOfRelic(relic),
  name: relic.name,
  quality: relic.quality,
  desc: '首次获得即可佩戴，多余的用于突破。',
  source: '专属装备宝箱',
  type: PROP_TYPE.PROP_TYPE_CONSUME_EXCLUSIVE_EQUIP_CLIP,
  icon: relic.id,
  pile: 999,
}));

/**
 * Built like the clips, with `fragmentOf` for the id, as on the handbook's page of blessings. The
 * blessing's name goes into both the name and the description, so renaming a blessing changes its
 * fragment as well.
 */
const blessingFragments: Item[] = everyBlessing.map(blessing => ({
  id: fragmentOf(blessing),
  name: `${blessing.name}祝福碎片`,
  quality: blessing.quality,
  desc: `收集足够的碎片，可以合成${blessing.name}祝福或为其升级。`,
  source: '女神祝福',
  type: PROP_TYPE.PROP_TYPE_CONSUME_GODDESS_BLESSING_CLIP,
  icon: blessing.id,
}));

/**
 * Shorthand for rows of `goods`, some of which spell the same value out. It must be declared above
 * `goods`, which reads it at load. There, `satisfies` checks each row as an `Item` but keeps the
 * exact keys, so a misspelt `goods.name` elsewhere fails to compile.
 */
const currencyType = PROP_TYPE.PROP_TYPE_CONSUME_CURRENCY;

/** Items of the sample world that other tables refer to by name. */
export const goods = {
  pubTicket: {
    id: 10,
    name: '招募券',
    quality: purple,
    desc: '在酒馆中招募一位英雄。',
    source: '每日任务、每日商店、黑市',
    type: PROP_TYPE.PROP_TYPE_CONSUME_CURRENCY,
    pile: 999,
  },
  refineStone: { id: 131, name: '精炼石', quality: blue, desc: '精炼装备格时使用。', source: '分解装备、礼包商店', type: currencyType },
  enchantDust: {
    id: 132,
    name: '附魔晶尘',
    quality: purple,
    desc: '为女神装备附魔时使用。',
    source: '分解女神装备、礼包商店',
    type: currencyType,
  },
  holidayPoint: { id: 130, name: '欢庆积分', quality: purple, desc: '积攒起来，开启七日欢庆的宝箱。', type: currencyType },
  templeSeal: {
    id: 171,
    name: '神殿印记',
    quality: purple,
    desc: '积攒起来，领取神殿基金的奖励。',
    source: '神殿任务',
    type: currencyType,
  },
  warMerit: { id: 172, name: '战功', quality: purple, desc: '积攒起来，领取三国基金的奖励。', source: '三国活动', type: currencyType },
  renameCard: { id: 9, name: '改名卡', quality: purple, desc: '可以修改一次名字。', source: '每日商店', type: currencyType, pile: 99 },
  hourglass: {
    id: 103,
    name: '加速沙漏',
    quality: blue,
    desc: '让建筑的升级提前5分钟完成。',
    source: '野外的宝箱',
    type: currencyType,
    pile: 999,
  },
  /** Marks that a monster leaves a chest, in its loot. Nobody ever owns this item. */
  monsterChest: {
    id: 8000,
    name: '首领宝箱',
    quality: gold,
    desc: '精英和首领倒下后留下的宝箱。',
    type: PROP_TYPE.PROP_TYPE_MAP_UNIT_CHEST,
  },
  lantern: { id: 102, name: '提灯', quality: blue, desc: '灯火能驱散岛上的迷雾。', type: currencyType },
  dragonScale: { id: 52, name: '龙鳞', quality: purple, desc: '可在龙巢商店中兑换物品。', source: '龙巢', type: currencyType },
  dragonFang: {
    id: 114,
    name: '龙牙',
    quality: gold,
    desc: '巨龙脱落的尖牙，可在龙巢商店中兑换物品。',
    source: '龙巢',
    type: currencyType,
    pile: 999,
  },
  dragonHeart: {
    id: 116,
    name: '龙心晶',
    quality: red,
    desc: '仍在发烫的结晶，可在龙巢商店中兑换物品。',
    source: '龙巢',
    type: currencyType,
    pile: 999,
  },
  titanShard: {
    id: 201,
    name: '泰坦碎岩',
    quality: blue,
    desc: '从泰坦身上敲下的石块，可用来购买首领战的加成。',
    source: '公会首领',
    type: currencyType,
    pile: 999,
  },
  titanRune: {
    id: 203,
    name: '泰坦刻石',
    quality: purple,
    desc: '刻着远古文字，可在公会商店中兑换物品。',
    source: '公会首领',
    type: currencyType,
    pile: 999,
  },
  titanCore: {
    id: 204,
    name: '泰坦之核',
    quality: gold,
    desc: '泰坦的力量之源，可在公会商店中兑换物品。',
    source: '公会首领',
    type: currencyType,
    pile: 999,
  },
  peakMedal: { id: 91101, name: '巅峰勋章', quality: gold, desc: '可在巅峰商店中兑换物品。', source: '巅峰竞技场', type: currencyType },
  peakLaurel: {
    id: 702001,
    name: '王者桂冠',
    quality: red,
    desc: '只授予赛季的强者，可在巅峰商店中兑换物品。',
    source: '巅峰竞技场',
    type: currencyType,
    pile: 999,
  },
  voucher: { id: 99, name: '代金券', quality: gold, desc: '购买礼包时可以抵扣。', type: PROP_TYPE.PROP_TYPE_CONSUME_CURRENCY },
  dragonBoatCoin: {
    id: 10004,
    name: '龙舟兑换币',
    quality: purple,
    desc: '在龙舟商店中兑换物品。',
    source: '龙舟活动',
    type: PROP_TYPE.PROP_TYPE_CONSUME_CURRENCY,
  },
  woodenChest: {
    id: 20001,
    name: '木质宝箱',
    quality: white,
    desc: '打开后随机获得一份材料。',
    source: '每日任务',
    type: PROP_TYPE.PROP_TYPE_CONSUME_RANDOM_CHEST,
    pile: 99,
  },
  supplyChest: {
    id: 20002,
    name: '补给宝箱',
    quality: blue,
    desc: '打开后获得箱中的全部物品。',
    source: '每周任务',
    type: PROP_TYPE.PROP_TYPE_CONSUME_SELECT_ALL_CHEST,
    pile: 99,
  },
  heroChest: {
    id: 20003,
    name: '英雄自选宝箱',
    quality: gold,
    desc: '打开后可以挑选想要的英雄碎片。',
    source: '活动、黑市',
    type: PROP_TYPE.PROP_TYPE_CONSUME_CHOICE_CHEST,
    pile: 99,
    level: 5,
  },
  minorExpPotion: {
    id: 30001,
    name: '灵感药剂',
    quality: blue,
    desc: '在野外击败怪物时多得一半经验，最多额外获得{0}点。',
    source: '每日商店',
    type: PROP_TYPE.PROP_TYPE_CONSUME_BUFF,
    pile: 99,
  },
  expPotion: {
    id: 30002,
    name: '智慧药剂',
    quality: purple,
    desc: '在野外击败怪物时获得双倍经验，最多额外获得{0}点。',
    source: '礼包商店、黑市',
    type: PROP_TYPE.PROP_TYPE_CONSUME_BUFF,
    pile: 99,
    level: 3,
  },
  summonStone: {
    id: 40101,
    name: '召唤石',
    quality: blue,
    desc: '在召唤门进入副本时使用。',
    source: '随时间恢复',
    type: PROP_TYPE.PROP_TYPE_CONSUME_DUNGEON_SUMMON_STONE,
    pile: 99,
  },
  cavernScroll: {
    id: 40002,
    name: '洞窟卷轴',
    quality: purple,
    desc: '墨迹里藏着通往幽暗洞窟的路。',
    source: '精英副本',
    type: PROP_TYPE.PROP_TYPE_CONSUME_DUNGEON_SCROLL,
    pile: 99,
  },
  dragonScroll: {
    id: 40003,
    name: '龙骨卷轴',
    quality: gold,
    desc: '以龙骨为轴，指向荒原的深处。',
    source: '噩梦副本',
    type: PROP_TYPE.PROP_TYPE_CONSUME_DUNGEON_SCROLL,
    pile: 99,
  },
  dungeonScroll: {
    id: 40001,
    name: '遗迹卷轴',
    quality: blue,
    desc: '记载着一处遗迹的入口，使用后可以前往探索。',
    source: '普通副本',
    type: PROP_TYPE.PROP_TYPE_CONSUME_DUNGEON_SCROLL,
    pile: 99,
  },
} satisfies Record<string, Item>;

/**
 * Picks four fields by name, so anything else that a title holds stays out of the item. The item's
 * id is the title's own id, without an offset.
 */
const titleItems = allTitles.map(({ id, name, desc, quality }) => ({ id, name, desc, quality, type: PROP_TYPE.PROP_TYPE_ATTRIBUTE_TITLE }));

/**
 * Joins the sources in a fixed order and doesn't merge equal ids: two sources with the same id
 * would leave two items in the list. `Object.values<Item>` treats the rows of `goods` as plain
 * items, since their exact types differ in which optional fields they have.
 */
export const items: Item[] = [
  ...Object.entries(currencies).map(currency),
  ...summonTickets,
  ...heroClips,
  ...blessingFragments,
  ...relicClips,
  ...Object.values<Item>(goods),
  ...titleItems,
];
