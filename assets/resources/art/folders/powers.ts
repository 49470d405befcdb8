/*
 * Turns the number in a picture's name into an attribute's sign, a hero type's sign or the ground
 * behind an enemy's attribute. An attribute's number leads to its name in the protocol, and the
 * first word of `attributeSigns` within that name decides outline and tone. `attributeIcon` is
 * exported because runes show the same signs. Attributes and strips take a name without a number
 * as number 1.
 */
import { type Drawing, registerPictures } from '#engine/picture';
import type { Shade } from '#kit/theme';
import { pb } from '#protocol/pb';
import { icon } from '../icons/icon';
import type { IconName } from '../icons/names';
import { gemGround } from './compose';
import { memberNames, numberIn, pickByNumber } from './members';

/** Attributes and elements. */

interface PowerLook {
  readonly outline: IconName;
  readonly tone: Shade;
}

/** The signs of attributes, by a word in their names. The first match counts. */
const attributeSigns: readonly (readonly [word: string, outline: IconName, tone: Shade])[] = [
  ['POISON', 'poison-cloud', 'buttonGreen'],
  ['FIRE', 'fire', 'amber'],
  ['FROZEN', 'snowflake-1', 'blue'],
  ['ELEC', 'lightning-trio', 'purple'],
  ['DARK', 'death-skull', 'purple'],
  ['BLOOD_STEAL', 'heart-drop', 'red'],
  ['BLOOD', 'bleeding-wound', 'red'],
  ['HEALING', 'healing', 'buttonGreen'],
  ['CRIT_DMG', 'explosion-rays', 'amber'],
  ['CRIT', 'bullseye', 'red'],
  ['EVA', 'wingfoot', 'silver'],
  ['HIT', 'eye-target', 'gold'],
  ['BLOCK', 'shield-reflect', 'steel'],
  ['REDU', 'edged-shield', 'blue'],
  ['ASPD', 'quick-slash', 'gold'],
  ['MSPD', 'sprint', 'buttonGreen'],
  ['HP', 'hearts', 'red'],
  ['TOUGHNESS', 'round-shield', 'bronze'],
  ['ATK', 'broadsword', 'gold'],
  ['EXP', 'spell-book', 'blue'],
  ['CD', 'stopwatch', 'silver'],
  ['MEMBER', 'three-friends', 'gold'],
  ['DMG', 'crossed-swords', 'red'],
];
const attributeNames = memberNames(pb.ATTR_TYPE, 'ATTR_TYPE_');

function attributeLook(type: number): PowerLook {
  const name = attributeNames.get(type) ?? '';
  // The order of the table decides here: BLOOD_STEAL also contains BLOOD, and CRIT_DMG contains
  // both CRIT and DMG, so the more specific words must stay in front. A name with none of the
  // words gets the golden upgrade sign.
  const [, outline, tone] = attributeSigns.find(([word]) => name.includes(word)) ?? (['', 'upgrade', 'gold'] as const);
  return { outline, tone };
}

/** The sign of an attribute, by its number. */
export const attributeIcon = (name: string): Drawing => {
  const { outline, tone } = attributeLook(numberIn(name) ?? 1);
  return icon(outline, tone);
};

const heroTypes: readonly PowerLook[] = [
  { outline: 'muscle-up', tone: 'red' },
  { outline: 'sprint', tone: 'buttonGreen' },
  { outline: 'pointy-hat', tone: 'blue' },
];

/** The colours of the strips behind an enemy's attributes. */
const stripColours: Readonly<Record<number, readonly string[]>> = {
  2: ['#e8705c', '#a8322a'],
  3: ['#f0b04a', '#b0691c'],
  4: ['#a8b8c8', '#5b6d88'],
  5: ['#7fc4ee', '#2f6fb4'],
  6: ['#b48af2', '#6a3fb0'],
  7: ['#9ad060', '#4a8a2a'],
};

registerPictures('System/AttrIcon', attributeIcon);
registerPictures('System/UI/HeroTypeIcon', name => {
  const { outline, tone } = pickByNumber(heroTypes, name);
  return icon(outline, tone);
});
// Numbers outside 2 to 7 get the blue pair, and so does a name without a number. The spread puts
// the ground's own fields into a new object, so the inset doesn't change what `gemGround`
// returned.
registerPictures('System/AttrBg', name => ({
  ...gemGround(stripColours[numberIn(name) ?? 1] ?? ['#5577ad', '#2c4675']),
  inset: [20, 20, 20, 20],
}));
