import { languages } from '#framework/text/languages';
import type { Shade } from '#kit/theme';
import type { IconName } from '../icons/names';

/** What menus, shops and activities are about. */
export interface Topic {
  /** Words in names of the protocol. They also end the keys of the texts "topic_…". */
  readonly keys: readonly string[];
  readonly icon: IconName;
  readonly tone: Shade;
}

export const topic = (key: string, icon: IconName, tone: Shade): Topic => ({ keys: [key], icon, tone });

/** A topic's name in the player's language. */
export const nameOf = ({ keys }: Topic): string => keys.map(key => languages[`topic_${key}`]).join('');

/** The topics of events. Longer keys stand first, since the first match counts. */
const events = [
  topic('HAVOC_TEMPLE', 'greek-temple', 'silver'),
  topic('THREE_KINGDOMS', 'swords-emblem', 'red'),
  topic('DRAGON_BOAT', 'sea-dragon', 'buttonGreen'),
  topic('ENERGY_FOREST', 'tree-growth', 'buttonGreen'),
  topic('MAGIC_LOTTERY', 'crystal-ball', 'purple'),
  topic('CRAZY_LOTTERY', 'balloons', 'red'),
  topic('LUCKY_TURNTABLE', 'cartwheel', 'gold'),
  topic('QIXI', 'hearts', 'red'),
  topic('DRAGON_NEST', 'dragon-head', 'red'),
  topic('PEAK_ARENA', 'laurels-trophy', 'gold'),
  topic('ARENA_PEAK', 'laurels-trophy', 'gold'),
  topic('ARENA', 'arena', 'gold'),
  topic('PVP', 'arena', 'gold'),
  topic('INFTOWER', 'white-tower', 'silver'),
  topic('TOWER', 'white-tower', 'silver'),
  topic('GUILD', 'griffin-symbol', 'gold'),
  topic('PUBUP', 'beer-stein', 'amber'),
  topic('PUB', 'beer-stein', 'amber'),
  topic('CHAPTER', 'treasure-map', 'paper'),
  topic('CAMPAGIN', 'treasure-map', 'paper'),
  topic('REFINE', 'anvil', 'steel'),
  topic('GROWTH', 'upgrade', 'buttonGreen'),
  topic('NEW_SERVER', 'flying-flag', 'red'),
  topic('HOLIDAY', 'balloons', 'red'),
  topic('BOSS', 'daemon-skull', 'red'),
  topic('POWER', 'crossed-swords', 'gold'),
];

/** The topics of offers and other pages, in the same order. An event's name may contain one of these, too. */
const offers = [
  topic('MONTH_CARD', 'key-card', 'gold'),
  topic('PERMANENT_CARD', 'key-card', 'platinum'),
  topic('PURPLE_DIAMOND', 'cut-diamond', 'purple'),
  topic('PIGGY_BANK', 'piggy-bank', 'gold'),
  topic('DAILY_SAVING', 'two-coins', 'gold'),
  topic('RECHARGE', 'gold-bar', 'gold'),
  topic('HOT_SALE', 'fire', 'amber'),
  topic('SPECIAL_OFFER', 'price-tag', 'red'),
  topic('NEWBIE', 'present', 'buttonGreen'),
  topic('NEWER', 'present', 'buttonGreen'),
  topic('STARTER', 'present', 'red'),
  topic('NOVICE', 'calendar', 'buttonGreen'),
  topic('LIMIT_PACKAGE', 'hourglass', 'amber'),
  topic('ADVENTURE_TREASURE', 'open-treasure-chest', 'gold'),
  topic('HERO_SUPPLY', 'visored-helm', 'silver'),
  topic('CUSTOM', 'vote', 'blue'),
  topic('HAPPY_DAY', 'balloons', 'red'),
  topic('SERVER_100', 'balloons', 'purple'),
  topic('INVITE', 'three-friends', 'blue'),
  topic('COMMUNITY', 'three-friends', 'buttonGreen'),
  topic('COMMENT', 'stars-stack', 'gold'),
  topic('GUIDE', 'spell-book', 'purple'),
  topic('FEED_BACK', 'pencil', 'paper'),
  topic('DAILY_PICK', 'stars-stack', 'amber'),
  topic('SEVER_RANK', 'podium', 'gold'),
  topic('SELF_RANK', 'ribbon-medal', 'silver'),
  topic('LOTTERY', 'ticket', 'purple'),
  topic('SIGN_COIN', 'two-coins', 'gold'),
  topic('SIGN_HERO', 'visored-helm', 'purple'),
  topic('SIGN', 'calendar', 'paper'),
  topic('TASK', 'scroll-unfurled', 'paper'),
  topic('FUND', 'gold-stack', 'gold'),
  topic('PACK', 'present', 'red'),
  topic('STORE', 'shop', 'gold'),
  topic('RANK', 'podium', 'gold'),
  topic('VIP', 'crown', 'gold'),
  topic('DAILY', 'sun', 'amber'),
  topic('GEM', 'cut-diamond', 'buttonGreen'),
  topic('RANDOM', 'card-random', 'purple'),
  topic('SYS', 'white-tower', 'silver'),
  topic('ACT', 'balloons', 'amber'),
];

/** Returns the topic of a name in the protocol: an event, an offer, or both, as in "dragon boat" and "sign-in". */
export function topicOf(name: string): Topic | undefined {
  const event = events.find(({ keys: [key] }) => name.includes(key));
  const rest = event ? name.replace(event.keys[0], '') : name;
  const offer = offers.find(({ keys: [key] }) => rest.includes(key));
  if (event && offer) return { icon: offer.icon, tone: event.tone, keys: [...event.keys, ...offer.keys] };
  return event ?? offer;
}
