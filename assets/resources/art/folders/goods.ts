import { type Drawing, registerPictures } from '#engine/picture';
import type { Shade } from '#kit/theme';
import { pb } from '#protocol/pb';
import { chance, pick } from '../brush/chance';
import { icon } from '../icons/icon';
import type { IconName } from '../icons/names';
import { things } from '../land/things';
import { fitted } from './compose';
import { inTurn, memberNames, numberIn } from './members';

/** Currencies, materials, potions, scrolls and chests. */

type Look = readonly [icon: IconName, tone: Shade];

/** By words in the protocol's names of items; the first that fits counts. */
const looks: readonly (readonly [word: string, ...Look])[] = [
  ['GUILD_COIN', 'two-coins', 'buttonGreen'],
  ['EXCLUSIVE_CHEST_COIN', 'skeleton-key', 'gold'],
  ['COIN', 'two-coins', 'gold'],
  ['PURPLE_DIAMOND', 'cut-diamond', 'purple'],
  ['GEM', 'cut-diamond', 'buttonGreen'],
  ['VIP_EXP', 'crown', 'gold'],
  ['EXP', 'spell-book', 'blue'],
  ['MEAT', 'meat', 'buttonRed'],
  ['WOOD', 'log', 'wood'],
  ['RED_MINE', 'ore', 'red'],
  ['COLOR_MINE', 'ore', 'platinum'],
  ['MINE', 'ore', 'blue'],
  ['STAR_STONE', 'stars-stack', 'purple'],
  ['AWAKE_STONE', 'fire-gem', 'amber'],
  ['BLESSING_STONE', 'holy-symbol', 'platinum'],
  ['LUCKY_STONE', 'clover', 'buttonGreen'],
  ['POISON', 'poison-bottle', 'buttonGreen'],
  ['BLEED', 'bleeding-wound', 'red'],
  ['BLOOD', 'bleeding-wound', 'red'],
  ['BURN', 'fire', 'amber'],
  ['FIRE', 'fire', 'amber'],
  ['FROZEN', 'snowflake-1', 'blue'],
  ['DARK', 'death-skull', 'purple'],
  ['DRAK', 'death-skull', 'purple'],
  ['PARALYSIS', 'lightning-trio', 'purple'],
  ['ELEC', 'lightning-trio', 'blue'],
  ['PHYSICAL', 'round-shield', 'steel'],
  ['DEF', 'round-shield', 'bronze'],
  ['HOLY', 'sunbeams', 'gold'],
  ['SUMMON_TICKET_BLUE', 'big-egg', 'blue'],
  ['SUMMON_TICKET_PURPLE', 'big-egg', 'purple'],
  ['SUMMON_TICKET', 'big-egg', 'amber'],
  ['PEAK_ARENA', 'ticket', 'purple'],
  ['ARENA', 'ticket', 'red'],
  ['TOWER', 'ticket', 'blue'],
  ['TEMPLE', 'ticket', 'amber'],
  ['PUB_UP_TICKET', 'ticket', 'gold'],
  ['MAGATAMA', 'yin-yang', 'red'],
  ['DRAGON_NEST', 'dragon-head', 'red'],
  ['ROPE', 'vine-whip', 'buttonGreen'],
  ['BADGE', 'medal', 'bronze'],
  ['PRESTIGE', 'ribbon-medal', 'gold'],
  ['Reputation', 'ribbon-medal', 'silver'],
  ['LOTTERY', 'ticket', 'platinum'],
  ['SCORE', 'stars-stack', 'gold'],
  ['STORE', 'two-coins', 'purple'],
  ['POINT', 'stars-stack', 'blue'],
];
const names = memberNames(pb.PROP_ID, 'PROP_ID_');

/** Items that code knows by number. */
const numbered: Readonly<Record<number, Look>> = {
  6: ['piggy-bank', 'gold'],
  10: ['beer-stein', 'gold'],
  99: ['banknote', 'buttonGreen'],
  10004: ['skeleton-key', 'purple'],
};

const kinds: readonly IconName[] = [
  'coins',
  'gold-bar',
  'emerald',
  'gems',
  'crystal-growth',
  'crystal-cluster',
  'fire-gem',
  'rupee',
  'minerals',
  'stone-pile',
  'wheat',
  'bread',
  'honey-jar',
  'cheese-wedge',
  'roast-chicken',
  'fish-cooked',
  'mushrooms',
  'herbs-bundle',
  'feather',
  'animal-hide',
  'dragon-orb',
  'ticket',
  'two-coins',
  'tied-scroll',
  'scroll-quill',
  'spell-book',
  'potion-ball',
  'health-potion',
  'magic-potion',
  'square-bottle',
  'round-potion',
  'bubbling-flask',
  'lantern-flame',
  'magic-lamp',
  'crystal-ball',
  'rune-stone',
  'stone-tablet',
  'gears',
  'powder-bag',
  'knapsack',
  'big-egg',
  'clover',
  'rose',
  'lotus-flower',
  'horseshoe',
  'compass',
  'spyglass',
  'medal',
  'ribbon-medal',
  'trophy-cup',
  'holy-grail',
  'jeweled-chalice',
  'stopwatch',
  'moon',
  'sun',
  'heart-wings',
];
const tones: readonly Shade[] = ['gold', 'silver', 'bronze', 'red', 'blue', 'purple', 'amber', 'buttonGreen', 'platinum', 'steel'];

/** Numbers of potions and scrolls begin with what they are. */
const families: Readonly<Record<number, readonly IconName[]>> = {
  3: ['potion-ball', 'health-potion', 'magic-potion', 'square-bottle', 'round-potion', 'bubbling-flask'],
  4: ['tied-scroll', 'scroll-quill', 'treasure-map', 'stone-tablet'],
};

function lookOf(number: number): Look | undefined {
  const name = names.get(number);
  const known = name && looks.find(([word]) => name.includes(word));
  return numbered[number] ?? (known ? [known[1], known[2]] : undefined);
}

/** Any item: those of the protocol by their name, the others always the same for the same number. */
function goodsPicture(name: string): Drawing {
  const number = numberIn(name) ?? 0;
  const look = lookOf(number);
  if (look) return icon(...look);
  const random = chance(number * 17 + 5);
  const family = number >= 10_000 && number < 100_000 ? families[Math.floor(number / 10_000)] : undefined;
  return icon(pick(family ?? kinds, random), pick(tones, random));
}

const chests = [things.chestWood, things.chestBlue, things.chestGold, things.chestPurple, things.chestGreen, things.chestRed];

/** Chests of neighbouring numbers look different. */
export const chestPicture = (name: string) => inTurn(chests, name);

registerPictures('System/Currency', goodsPicture);
registerPictures('System/Props/Textures/PropIcon', goodsPicture);
registerPictures('System/BlessIcon/Icon', name => icon('angel-wings', tones[(numberIn(name) ?? 0) % tones.length]));
registerPictures('System/ChestIcon', name => fitted(chestPicture(name)));
registerPictures('System/Shop/Textures/prop', goodsPicture);
registerPictures('System/Shop/Textures/diamond', name => {
  const heaps: readonly IconName[] = ['cut-diamond', 'gems', 'crystal-cluster', 'open-treasure-chest'];
  return icon(heaps[Math.min(heaps.length, Math.max(1, numberIn(name) ?? 1)) - 1], 'buttonGreen');
});
