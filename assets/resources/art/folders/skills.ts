/*
 * Draws a skill's icon as a sign on the coloured ground of its school. On loading,
 * `heroSkillIcons` is filled from the heroes' ids and `heroSigns`, with skill numbers as keys.
 * `skillIcon` reads the number in a picture's name and looks there first. For other skills it
 * derives the school from the number without its last digit, and the sign from the whole number.
 */
import { heroes } from '#content/world';
import { type Drawing, registerPictures } from '#engine/picture';
import type { Shade } from '#kit/theme';
import { chance, pick } from '../brush/chance';
import { icon } from '../icons/icon';
import type { IconName } from '../icons/names';
import { gemGround, placeOn } from './compose';
import { numberIn } from './members';

/** Skills that belong together: the ground's colours, the sign's colour and the signs. */
type School = readonly [ground: readonly string[], tone: Shade, signs: readonly IconName[]];

/**
 * `satisfies` checks every school and still keeps the exact keys, so that `heroSigns` can accept
 * just these names. The order of the schools matters as well: skills without a hero pick from the
 * list of values, so a new or moved school can change their looks.
 */
const schools = {
  fire: [
    ['#ff9a5a', '#c8371e', '#6a1410'],
    'gold',
    ['fireball', 'burning-meteor', 'fire-ring', 'fire-shield', 'fire-wave', 'explosion-rays'],
  ],
  frost: [['#8fdcf7', '#2f78d0', '#163a7a'], 'silver', ['ice-bolt', 'ice-shield', 'ice-spear', 'frozen-orb', 'snowflake-1', 'big-wave']],
  storm: [
    ['#c9a5ff', '#7a3fd0', '#2f1566'],
    'gold',
    ['lightning-arc', 'lightning-storm', 'chain-lightning', 'lightning-trio', 'hypersonic-bolt', 'star-swirl'],
  ],
  poison: [
    ['#c4ee7a', '#4f9a2c', '#1f4a16'],
    'paper',
    ['poison-cloud', 'snake-bite', 'poison-gas', 'vine-whip', 'thorny-vine', 'spider-web'],
  ],
  holy: [['#ffe9a0', '#e0982c', '#8a4a10'], 'paper', ['healing', 'healing-shield', 'heart-plus', 'holy-symbol', 'sunbeams', 'aura']],
  blood: [
    ['#ff9a8a', '#b3261e', '#4a0f14'],
    'silver',
    ['sword-slice', 'sword-spin', 'crossed-slashes', 'quick-slash', 'claw-slashes', 'spinning-blades', 'bleeding-wound'],
  ],
  steel: [
    ['#b8c4d4', '#5b6d88', '#28344a'],
    'gold',
    ['magic-shield', 'edged-shield', 'earth-crack', 'falling-rocks', 'punch-blast', 'mighty-force', 'rally-the-troops'],
  ],
  shadow: [
    ['#a58ad0', '#4b2f7a', '#1c1036'],
    'platinum',
    ['death-skull', 'bat-wing', 'moon-claws', 'wolf-howl', 'daggers', 'skull-crossed-bones', 'tornado'],
  ],
  wind: [
    ['#a8e8c0', '#2f8f7a', '#124a48'],
    'gold',
    ['arrow-cluster', 'arrow-flights', 'bowman', 'bullseye', 'whirlwind', 'arrow-wings', 'sprint'],
  ],
} satisfies Record<string, School>;

/** The school of each hero, and the signs of his two skills and his passive. */
const heroSigns: Record<keyof typeof heroes, readonly [keyof typeof schools, IconName, IconName, IconName]> = {
  herder: ['poison', 'poison-cloud', 'thorny-vine', 'poison-gas'],
  militia: ['steel', 'sword-slice', 'spears', 'rally-the-troops'],
  miner: ['steel', 'punch-blast', 'earth-crack', 'shield-reflect'],
  archer: ['wind', 'arrow-cluster', 'arrow-wings', 'bullseye'],
  knight: ['holy', 'magic-shield', 'sunbeams', 'heart-wings'],
  mage: ['fire', 'fire-ring', 'burning-meteor', 'explosion-rays'],
  priest: ['holy', 'heart-plus', 'healing', 'healing-shield'],
  rogue: ['shadow', 'daggers', 'death-skull', 'dodging'],
  berserker: ['blood', 'bleeding-wound', 'sword-spin', 'heart-drop'],
  frostQueen: ['frost', 'frozen-orb', 'snowflake-1', 'ice-spear'],
  stormSage: ['storm', 'chain-lightning', 'lightning-storm', 'lightning-arc'],
  dragonKing: ['fire', 'trident', 'dragon-head', 'fire-wave'],
  moonGoddess: ['shadow', 'moon-claws', 'angel-wings', 'moon'],
};

/** The icons of heroes' skills by skill id. The id joins the digits 6, the hero's id, 10, and the skill's place from 1. */
const heroSkillIcons = new Map(
  Object.entries(heroes).flatMap(([key, { id }]) => {
    // The first item is the school and the remaining three are signs, whose order gives the
    // skill's place. These signs needn't be in the school's own list: the miner's `shield-reflect`
    // isn't among those of steel.
    const [school, ...signs] = heroSigns[key as keyof typeof heroes];
    // A hero with the id 12 gets the keys 612101, 612102 and 612103. The joined digits are made a
    // number because `skillIcon` looks them up as one.
    return signs.map((sign, place) => [Number(`6${id}10${place + 1}`), { school: schools[school], sign }] as const);
  }),
);

/** The icon of a skill. For skills that belong to no hero, neighbouring numbers share a school. */
function skillIcon(name: string): Drawing {
  // A name without a number counts as 0, which gives the seed 7 below and, unless 0 is a known
  // skill, the first sign of the school.
  const number = numberIn(name) ?? 0;
  const known = heroSkillIcons.get(number);
  // Dropping the last digit keeps tens together: 1230 to 1239 all give the seed 123 + 7 = 130.
  const [ground, tone, signs] = known?.school ?? pick<School>(Object.values(schools), chance(Math.floor(number / 10) + 7));
  // A hero's skill has its own sign, but ground and tone come from its school. For others the
  // remainder keeps the index within the list: 1234 in a school of six signs leaves 4 and gets the
  // fifth. Neighbours in the same ten therefore differ until the list starts again.
  return placeOn(gemGround(ground), icon(known?.sign ?? signs[number % signs.length], tone), 0.74);
}

registerPictures('System/SkillIcon', skillIcon);
