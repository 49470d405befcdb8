import { type Drawing, registerPictures } from '#engine/picture';
import type { Shade } from '#kit/theme';
import { pb } from '#protocol/pb';
import { chance, pick } from '../brush/chance';
import { icon } from '../icons/icon';
import type { IconName } from '../icons/names';
import { gemGround, on } from './compose';
import { inTurn, memberNames, numberIn } from './members';

/** Skills, attributes and elements. */

interface PowerLook {
  readonly outline: IconName;
  readonly tone: Shade;
}

/** By words in the names of attributes; the first that fits counts. */
const attributes: readonly (readonly [word: string, outline: IconName, tone: Shade])[] = [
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
  ['EVA', 'dodging', 'silver'],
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
  const [, outline, tone] = attributes.find(([word]) => name.includes(word)) ?? (['', 'upgrade', 'gold'] as const);
  return { outline, tone };
}

/** What belongs together: the ground's colours, the sign's colour and the signs. */
const schools: readonly (readonly [ground: readonly string[], tone: Shade, signs: readonly IconName[]])[] = [
  [['#ff9a5a', '#c8371e', '#6a1410'], 'gold', ['fireball', 'burning-meteor', 'fire-ring', 'fire-shield', 'fire-wave', 'explosion-rays']],
  [['#8fdcf7', '#2f78d0', '#163a7a'], 'silver', ['ice-bolt', 'ice-shield', 'ice-spear', 'frozen-orb', 'snowflake-1', 'big-wave']],
  [
    ['#c9a5ff', '#7a3fd0', '#2f1566'],
    'gold',
    ['lightning-arc', 'lightning-storm', 'chain-lightning', 'lightning-trio', 'hypersonic-bolt', 'star-swirl'],
  ],
  [['#c4ee7a', '#4f9a2c', '#1f4a16'], 'paper', ['poison-cloud', 'snake-bite', 'poison-gas', 'vine-whip', 'thorny-vine', 'spider-web']],
  [['#ffe9a0', '#e0982c', '#8a4a10'], 'paper', ['healing', 'healing-shield', 'heart-plus', 'holy-symbol', 'sunbeams', 'aura']],
  [
    ['#ff9a8a', '#b3261e', '#4a0f14'],
    'silver',
    ['sword-slice', 'sword-spin', 'crossed-slashes', 'quick-slash', 'claw-slashes', 'spinning-blades', 'bleeding-wound'],
  ],
  [
    ['#b8c4d4', '#5b6d88', '#28344a'],
    'gold',
    ['magic-shield', 'edged-shield', 'earth-crack', 'falling-rocks', 'punch-blast', 'mighty-force', 'rally-the-troops'],
  ],
  [
    ['#a58ad0', '#4b2f7a', '#1c1036'],
    'platinum',
    ['death-skull', 'bat-wing', 'moon-claws', 'wolf-howl', 'daggers', 'skull-crossed-bones', 'tornado'],
  ],
  [
    ['#a8e8c0', '#2f8f7a', '#124a48'],
    'gold',
    ['arrow-cluster', 'arrow-flights', 'bowman', 'bullseye', 'whirlwind', 'arrow-wings', 'sprint'],
  ],
];

/** Skills with neighbouring numbers belong to the same school: a hero's own hang together. */
function skill(name: string): Drawing {
  const number = numberIn(name) ?? 0;
  const [ground, tone, signs] = pick(schools, chance(Math.floor(number / 10) + 7));
  return on(gemGround(ground), icon(signs[number % signs.length], tone), 0.74);
}

/** The sign of an attribute, by its number. */
export const attributeIcon = (name: string): Drawing => {
  const { outline, tone } = attributeLook(numberIn(name) ?? 1);
  return icon(outline, tone);
};

const heroTypes: readonly PowerLook[] = [
  { outline: 'muscle-up', tone: 'red' },
  { outline: 'sprint', tone: 'buttonGreen' },
  { outline: 'brain', tone: 'blue' },
];

/** Strips behind an enemy's attributes. */
const strips: Readonly<Record<number, readonly string[]>> = {
  2: ['#e8705c', '#a8322a'],
  3: ['#f0b04a', '#b0691c'],
  4: ['#a8b8c8', '#5b6d88'],
  5: ['#7fc4ee', '#2f6fb4'],
  6: ['#b48af2', '#6a3fb0'],
  7: ['#9ad060', '#4a8a2a'],
};

registerPictures('System/SkillIcon', skill);
registerPictures('System/AttrIcon', attributeIcon);
registerPictures('System/UI/HeroTypeIcon', name => {
  const { outline, tone } = inTurn(heroTypes, name);
  return icon(outline, tone);
});
registerPictures('System/AttrBg', name => ({
  ...gemGround(strips[numberIn(name) ?? 1] ?? ['#5577ad', '#2c4675']),
  inset: [20, 20, 20, 20],
}));
