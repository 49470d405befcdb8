/*
 * Turns an item's number into a shape, a colour and a sign, and has the ware painter draw them.
 * Items named in the protocol get their look from words in that name; the others get it from a
 * table by number or, failing that, from the number itself. Blessings and chests skip this and
 * take turns through short lists. The tables are searched from the top, so their order is part of
 * the result.
 */
import { type Drawing, registerPictures } from '#engine/picture';
import type { Shade } from '#kit/theme';
import { pb } from '#protocol/pb';
import { chance, pick } from '../brush/chance';
import { icon } from '../icons/icon';
import type { IconName } from '../icons/names';
import { things } from '../land/things';
import { type WareShape, ware } from '../scenes/wares';
import { squareIcon } from './compose';
import { memberNames, numberIn, pickByNumber } from './members';

/** Currencies, materials, potions, scrolls and chests. */

type Look = Parameters<typeof ware>;

/**
 * These colours are shared by the tables below, so changing one recolours named and unnamed items
 * alike. They must stand above the tables, which read them while the module loads.
 */
const gold = '#f6c040';
const green = '#4cc86c';
const blue = '#4c9cf0';
const purple = '#a85ce8';
const red = '#e84c44';
const amber = '#f08c28';
const pink = '#f078b0';
const teal = '#34c0b4';
const steel = '#9ca8bc';

/** The looks of items, by a word in an item's name in the protocol. The first match counts. */
const kindLooks: readonly (readonly [word: string, ...Look])[] = [
  ['EXCLUSIVE_CHEST', 'key', red],
  ['COIN', 'coin'],
  ['STORE', 'coin'],
  ['DIAMOND', 'jewel', purple],
  ['GEM', 'jewel', '#3cd890'],
  ['VIP_EXP', 'medal', gold, 'crown'],
  ['EXP', 'book', blue],
  ['MEAT', 'meat'],
  ['WOOD', 'logs'],
  ['COLOR_MINE', 'ore', '#f8a8e8'],
  ['RED_MINE', 'ore', red],
  ['MINE', 'ore', blue],
  ['STONE', 'stone'],
  ['SUMMON_TICKET', 'egg'],
  ['ROPE', 'scale', green, 'vine-whip'],
  ['MAGATAMA', 'fang', teal],
  ['DRAGON_NEST', 'ticket', red, 'dragon-head'],
  ['BADGE', 'medal', '#d08c50'],
  ['PRESTIGE', 'medal'],
  ['Reputation', 'medal', '#d0d8e4'],
  ['SCORE', 'star'],
  ['POINT', 'star'],
  ['QIXI_LOTTERY', 'lantern', pink],
  ['', 'ticket'],
];
/** Colours and signs by feature, found by words in an item's name. They serve the looks that have no colour or sign of their own. */
const featureLooks: readonly (readonly [word: RegExp, colour: string, sign?: IconName])[] = [
  [/POISON/, green, 'poison-bottle'],
  [/BLEED|BLOOD/, red, 'heart-drop'],
  [/BURN|FIRE/, amber, 'fire'],
  [/FROZEN/, '#6cd0f4', 'snowflake-1'],
  [/DARK|DRAK/, '#6448a8', 'moon'],
  [/PARALYSIS|ELEC/, purple, 'lightning-trio'],
  [/PHYSICAL|_DEF_/, steel, 'round-shield'],
  [/HOLY/, gold, 'sun'],
  [/STAR_STONE/, blue, 'stars-stack'],
  [/AWAKE/, pink, 'eyeball'],
  [/BLESSING/, '#e8dcf8', 'angel-wings'],
  [/LUCKY_STONE/, teal, 'clover'],
  [/TICKET_BLUE/, blue],
  [/TICKET_PURPLE/, purple],
  [/TICKET_ORANGE/, amber],
  [/PEAK_ARENA/, purple, 'laurels-trophy'],
  [/ARENA/, red, 'crossed-swords'],
  [/TOWER/, blue, 'white-tower'],
  [/TEMPLE/, amber, 'greek-temple'],
  [/PUB_UP/, '#6cd0f4', 'beer-stein'],
  [/GUILD/, green, 'griffin-symbol'],
  [/SUMMER_MELON/, teal, 'sailboat'],
  [/FOREST/, green, 'oak'],
  [/MAGIC/, purple, 'crystal-ball'],
  [/CRAZY/, red, 'balloons'],
  [/TURNTABLE/, amber, 'cartwheel'],
  [/QIXI/, pink, 'hearts'],
  [/WEEKLY/, blue],
  [/ACHIEVEMENT/, purple],
  [/NEWSERVER/, red, 'flying-flag'],
];
/**
 * Maps numbers to names without the prefix. A number missing here sends the item to the numbered
 * looks.
 */
const propNames = memberNames(pb.PROP_ID, 'PROP_ID_');

/** Items without a name in the protocol. */
const numberedLooks: Readonly<Record<number, Look>> = {
  9: ['ticket', teal, 'pencil'],
  10: ['ticket', gold, 'beer-stein'],
  52: ['scale', red],
  99: ['ticket', green, 'two-coins'],
  102: ['handLamp'],
  103: ['medal', blue, 'hourglass'],
  114: ['fang', '#fff4dc'],
  116: ['jewel', red],
  130: ['medal', amber, 'balloons'],
  171: ['medal', purple, 'greek-temple'],
  172: ['medal', red, 'swords-emblem'],
  201: ['ore', steel],
  131: ['stone', '#f08c3c', 'anvil'],
  132: ['ore', '#c46cf0', 'sparkles'],
  203: ['stone', steel, 'triquetra'],
  204: ['stone', amber, 'dragon-orb'],
  10004: ['coin', teal, 'sailboat'],
  40001: ['scroll', blue],
  40002: ['scroll', purple],
  40003: ['scroll', gold],
  40101: ['stone', blue, 'magic-portal'],
  91101: ['medal', purple],
  702001: ['medal', red, 'laurels-trophy'],
};

/**
 * The order matters: an unnamed item's number picks its colour by position, so inserting a colour
 * shifts the others.
 */
const colours = [red, blue, green, purple, amber, teal, pink, gold];
/** The shapes of potions and scrolls, by the ten thousands of their numbers. */
const familyShapes: Readonly<Record<number, WareShape>> = { 3: 'potion', 4: 'scroll' };
/**
 * Used for unnamed items that have neither an entry of their own nor a family.
 */
const plainShapes: readonly WareShape[] = ['jewel', 'stone', 'ore', 'book', 'medal', 'scale', 'key'];

/**
 * Gives the arguments for `ware`. The number is that of the item, and 0 stands for a picture's
 * name without digits.
 */
function lookOf(number: number): Look {
  const name = propNames.get(number);
  if (name === undefined) {
    const family = familyShapes[Math.floor(number / 10_000)];
    // An entry of its own wins over the family, so 40101 is a stone although its ten thousands say
    // scroll. Without an entry, 30005 has family 3 and becomes a potion; its remainder 5 picks the
    // fifth colour, amber. A remainder of 0 picks the last colour, gold.
    return numberedLooks[number] ?? [family ?? pick(plainShapes, chance(number)), pickByNumber(colours, `${number % 10_000}`)];
  }
  // The search always succeeds, because the last word is empty and every name includes it.
  // Narrower words must stand before wider ones: VIP_EXP before EXP, and RED_MINE before MINE.
  const [, shape, ...own] = kindLooks.find(([word]) => name.includes(word))!;
  // The patterns must stay without the g flag, as `test` would then remember a position between
  // calls. PEAK_ARENA stands before ARENA for the same reason of order.
  const [, ...home] = featureLooks.find(([word]) => word.test(name)) ?? [];
  // Own details replace the feature's as a whole: a kind with only a colour gets no sign from the
  // feature. LUCKY_STONE has the kind STONE without details, so it becomes a stone in teal with a
  // clover.
  return [shape, ...(own.length > 0 ? own : home)] as Look;
}

const goodsPicture = (name: string): Drawing => ware(...lookOf(numberIn(name) ?? 0));

/**
 * Blessing 1 takes the first pair and 10 the last; 11 begins again with the lotus.
 */
const blessingSigns: readonly (readonly [IconName, Shade])[] = [
  ['lotus-flower', 'buttonGreen'],
  ['fire', 'amber'],
  ['big-wave', 'silver'],
  ['feather', 'paper'],
  ['rose', 'red'],
  ['lantern-flame', 'gold'],
  ['checked-shield', 'silver'],
  ['lyre', 'paper'],
  ['moon', 'platinum'],
  ['heraldic-sun', 'gold'],
];

const chests = [things.chestWood, things.chestBlue, things.chestGold, things.chestPurple, things.chestGreen, things.chestRed];

/** Chests of neighbouring numbers look different. */
export const chestPicture = (name: string) => pickByNumber(chests, name);

// The same recipe serves currencies, props and the shop, so an item looks the same in all three.
registerPictures('System/Currency', goodsPicture);
registerPictures('System/Props/Textures/PropIcon', goodsPicture);
registerPictures('System/BlessIcon/Icon', name => icon(...pickByNumber(blessingSigns, name)));
registerPictures('System/ChestIcon', name => squareIcon(chestPicture(name)));
registerPictures('System/Shop/Textures/prop', goodsPicture);
