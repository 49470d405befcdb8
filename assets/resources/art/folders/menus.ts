import { reportFlaw } from '#engine/flaws';
import { registerPictures } from '#engine/picture';
import { pb } from '#protocol/pb';
import { hash } from '../brush/chance';
import { laterIcons } from '../icons/names';
import { words } from './compose';
import { memberNames, numberIn } from './members';
import { signPicture } from './signs';
import { nameOf, type Topic, topic, topicOf } from './topics';

/** Icons and written names of the bottom tabs, of activities and of buildings. */

/** The protocol's names for the numbers of tabs, by folder. */
const namesByFolder: Readonly<Record<string, ReadonlyMap<number, string>>> = {
  Activity: memberNames(pb.ACTIVITY_TYPE, 'ACTIVITY_TYPE_'),
  Shop: memberNames(pb.STORE_FIRST_TYPE, 'STORE_FIRST_TYPE_'),
  BlackMarket: memberNames(pb.BLACK_MARKET_FIRST_TYPE, 'BLACK_MARKET_FIRST_TYPE_'),
  Rank: memberNames(pb.USER_RANK_TYPE, 'USER_RANK_TYPE_'),
};

const goddessTopics: readonly Topic[] = [
  topic('GODDESS', 'angel-outfit', 'platinum'),
  topic('EQUIPMENT', 'breastplate', 'silver'),
  topic('BLESSING', 'holy-symbol', 'gold'),
  topic('RUNE', 'rune-stone', 'purple'),
];

/** The topics of tabs that are found by the names of their pictures. */
const namedTopics: readonly (readonly [RegExp, Topic])[] = [
  [/2002$/, topic('PAYING_DAYS', 'calendar', 'gold')],
  [/shop/, topic('STORE', 'shop', 'gold')],
  [/geren/, topic('SELF_RANK', 'ribbon-medal', 'silver')],
  [/kuafu/, topic('SEVER_RANK', 'podium', 'gold')],
  [/element/, topic('ELEMENT', 'evil-tower', 'purple')],
  [/crystal/, topic('CRYSTAL', 'crystal-cluster', 'purple')],
];

/** Returns the topic of a tab. A tab without a topic gets a guessed icon. */
function findTopic(name: string): Topic {
  const [folder] = name.split('/');
  const number = numberIn(name);
  const known = number === undefined ? undefined : namesByFolder[folder]?.get(number);
  const found = (known && topicOf(known)) || namedTopics.find(([pattern]) => pattern.test(name))?.[1];
  if (found) return found;
  if (known)
    reportFlaw(
      `the tab ${known} has a guessed sign and no name: give it a topic in assets/resources/art/folders/topics.ts and its text "topic_…"`,
    );
  if (folder === 'Goddess') return goddessTopics[(number ?? 0) % goddessTopics.length];
  return topic('ACT', laterIcons[hash(name) % laterIcons.length], 'gold');
}

const tabSign = (name: string) => {
  const { icon: outline, tone } = findTopic(name);
  return signPicture(`${outline}/${tone}`);
};

registerPictures('System/BottomIcon/Icon', tabSign);
registerPictures('System/BottomIcon/Name', name => words(nameOf(findTopic(name))));
