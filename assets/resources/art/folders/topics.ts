import type { Shade } from '../../kit/theme';
import type { IconName } from '../icons/names';

/** What menus, shops and activities are about: a word of their protocol name, how it is written, its icon. */
export interface Topic {
  readonly key: string;
  readonly word: string;
  readonly icon: IconName;
  readonly tone: Shade;
}

const topic = (key: string, word: string, icon: IconName, tone: Shade): Topic => ({ key, word, icon, tone });

/** Longer keys first: the first one that fits counts. */
const events = [
  topic('HAVOC_TEMPLE', '神殿', 'greek-temple', 'silver'),
  topic('THREE_KINGDOMS', '三国', 'swords-emblem', 'red'),
  topic('DRAGON_BOAT', '龙舟', 'sea-dragon', 'buttonGreen'),
  topic('ENERGY_FOREST', '森林', 'tree-growth', 'buttonGreen'),
  topic('MAGIC_LOTTERY', '魔法', 'crystal-ball', 'purple'),
  topic('CRAZY_LOTTERY', '狂欢', 'balloons', 'red'),
  topic('LUCKY_TURNTABLE', '转盘', 'cartwheel', 'gold'),
  topic('QIXI', '七夕', 'hearts', 'red'),
  topic('DRAGON_NEST', '龙巢', 'dragon-head', 'red'),
  topic('PEAK_ARENA', '巅峰', 'laurels-trophy', 'gold'),
  topic('ARENA_PEAK', '巅峰', 'laurels-trophy', 'gold'),
  topic('ARENA', '竞技', 'arena', 'gold'),
  topic('PVP', '竞技', 'arena', 'gold'),
  topic('INFTOWER', '高塔', 'white-tower', 'silver'),
  topic('TOWER', '高塔', 'white-tower', 'silver'),
  topic('GUILD', '公会', 'griffin-symbol', 'gold'),
  topic('PUBUP', '招募', 'beer-stein', 'amber'),
  topic('PUB', '酒馆', 'beer-stein', 'amber'),
  topic('CHAPTER', '冒险', 'treasure-map', 'paper'),
  topic('CAMPAGIN', '冒险', 'treasure-map', 'paper'),
  topic('REFINE', '精炼', 'anvil', 'steel'),
  topic('GROWTH', '成长', 'upgrade', 'buttonGreen'),
  topic('NEW_SERVER', '新服', 'flying-flag', 'red'),
  topic('HOLIDAY', '节日', 'balloons', 'red'),
  topic('BOSS', '首领', 'daemon-skull', 'red'),
  topic('POWER', '战力', 'crossed-swords', 'gold'),
];

const offers = [
  topic('MONTH_CARD', '月卡', 'key-card', 'gold'),
  topic('PERMANENT_CARD', '终身卡', 'key-card', 'platinum'),
  topic('PURPLE_DIAMOND', '紫钻', 'cut-diamond', 'purple'),
  topic('PIGGY_BANK', '金猪', 'piggy-bank', 'gold'),
  topic('RECHARGE', '累充', 'gold-bar', 'gold'),
  topic('HOT_SALE', '热卖', 'fire', 'amber'),
  topic('SPECIAL_OFFER', '特惠', 'price-tag', 'red'),
  topic('NEWBIE', '新手', 'present', 'buttonGreen'),
  topic('NEWER', '新手', 'present', 'buttonGreen'),
  topic('STARTER', '首充', 'present', 'red'),
  topic('NOVICE', '新手', 'calendar', 'buttonGreen'),
  topic('LIMIT_PACKAGE', '限时礼包', 'hourglass', 'amber'),
  topic('ADVENTURE_TREASURE', '冒险宝藏', 'open-treasure-chest', 'gold'),
  topic('HERO_SUPPLY', '英雄补给', 'visored-helm', 'silver'),
  topic('CUSTOM', '自选', 'vote', 'blue'),
  topic('HAPPY_DAY', '庆典', 'balloons', 'red'),
  topic('SERVER_100', '百日', 'balloons', 'purple'),
  topic('INVITE', '邀请', 'three-friends', 'blue'),
  topic('COMMUNITY', '社区', 'three-friends', 'buttonGreen'),
  topic('COMMENT', '评价', 'stars-stack', 'gold'),
  topic('GUIDE', '攻略', 'spell-book', 'purple'),
  topic('FEED_BACK', '反馈', 'pencil', 'paper'),
  topic('DAILY_PICK', '每日精选', 'stars-stack', 'amber'),
  topic('SEVER_RANK', '跨服榜', 'podium', 'gold'),
  topic('SELF_RANK', '个人榜', 'ribbon-medal', 'silver'),
  topic('LOTTERY', '抽奖', 'ticket', 'purple'),
  topic('SIGN', '签到', 'calendar', 'paper'),
  topic('TASK', '任务', 'scroll-unfurled', 'paper'),
  topic('FUND', '基金', 'gold-stack', 'gold'),
  topic('PACK', '礼包', 'present', 'red'),
  topic('STORE', '商店', 'shop', 'gold'),
  topic('RANK', '排行', 'podium', 'gold'),
  topic('VIP', '贵族', 'crown', 'gold'),
  topic('DAILY', '每日', 'sun', 'amber'),
  topic('GEM', '钻石', 'cut-diamond', 'buttonGreen'),
  topic('RANDOM', '随机', 'card-random', 'purple'),
  topic('SYS', '系统', 'cog', 'silver'),
  topic('ACT', '活动', 'balloons', 'amber'),
];

/** What a name of the protocol speaks of: an event, an offer, or both, as in "dragon boat" and "sign-in". */
export function topicOf(name: string): Topic | undefined {
  const event = events.find(({ key }) => name.includes(key));
  const offer = offers.find(({ key }) => name.replace(event?.key ?? ' ', '').includes(key));
  if (event && offer) return { ...offer, tone: event.tone, word: event.word + offer.word };
  return event ?? offer;
}
