/*
 * Defines the monsters by pairing a drawing and its colours with a set of clips and a size.
 * Animals, golems and the like go through `beast`, armed figures on two legs through `someone`.
 * Stronger kinds wrap such a member in `elite`, `boss`, `withRegalia` or `leader`, so a change to
 * a shared look or member also reaches the kinds built on it. Drawings are handed over as
 * functions, so `beast` itself builds no pieces.
 */
import { bat } from './beasts/bat';
import { dragon } from './beasts/dragon';
import type { DragonColours } from './beasts/dragonSpine';
import { ghost } from './beasts/ghost';
import { golem } from './beasts/golem';
import { hound } from './beasts/hound';
import { serpent } from './beasts/serpent';
import { slime } from './beasts/slime';
import { spider } from './beasts/spider';
import { treant } from './beasts/treant';
import { batClips } from './clips/bat';
import { serpentClips, spiderClips } from './clips/crawlers';
import { dragonClips } from './clips/dragon';
import { golemClips } from './clips/golem';
import { houndClips } from './clips/hound';
import { slimeClips } from './clips/slime';
import { beast, type Member, someone } from './member';
import type { PersonLook } from './people/look';
import { regalia, withRegalia } from './regalia';
import { boss, elite } from './variants';

/**
 * Dragons share their clips and a box of 250 by 330, and differ in colours and `form`. `beast`
 * sets no `isBoss`, so the flag is added after the spread. The type of `form` is read off the
 * second parameter of `dragon` and follows it when that changes.
 */
const dragonKind = (colours: DragonColours, form?: Parameters<typeof dragon>[1]): Member => ({
  ...beast(() => dragon(colours, form), dragonClips, 250, 330),
  isBoss: true,
});

/** Enlarges the drawing of a leader, so that the player sees it in a melee. The unit's box keeps its size. */
const leader = (member: Member, times: number): Member => ({ ...member, scale: member.scale * times });

/**
 * Used twice: as `golem-lava` and as the base of `stone-king`, so new colours or a new size here
 * change both. With scale 1.15 the box is 128.8 by 119.6.
 */
const lavaGolem = beast(() => golem('#6a5450', '#c8461e', '#ffb02e', 'lava'), golemClips, 112, 104, 1.15);

/**
 * The chief spreads this look and overrides parts of it. What he doesn't name, such as `under`,
 * `eyes` and `hairColour`, comes from here.
 */
const goblinLook: PersonLook = {
  body: 'tunic',
  head: 'none',
  main: 'club',
  off: 'buckler',
  cloth: '#a5703c',
  under: '#6a4a34',
  trim: '#c99a62',
  skin: '#8cc152',
  goblin: true,
  brow: 'bold',
  eyes: '#ffcf3c',
  hairColour: '#3d5a1e',
};
/**
 * The captain builds on this look too, and keeps its body, skin and cloth colours.
 */
const skeletonLook: PersonLook = {
  body: 'bones',
  head: 'none',
  main: 'rusty',
  off: 'buckler',
  cloth: '#7a4a7a',
  under: '#5a4a5a',
  trim: '#888888',
  skin: '#f1e8d0',
};
/**
 * The demon and the demon lord wear this very object, so they can't differ in look without a copy.
 * It names no `off`, unlike the goblin's and the skeleton's.
 */
const demonLook: PersonLook = {
  body: 'fur',
  head: 'fiend',
  main: 'trident',
  cloth: '#3a2040',
  under: '#3a2040',
  trim: '#f0b93c',
  skin: '#d8483a',
  goblin: true,
  brow: 'bold',
  gaze: 'sharp',
  mouth: 'stern',
  eyes: '#ffd23c',
  wings: '#7a2a5a',
};

/**
 * `satisfies` checks the entries against `Member` and still keeps the exact keys in the type.
 * Sizes multiply: a goblin of 0.86 gets the scale 0.86 * 1.1 = 0.946, and so a box of about 60.5
 * by 81.4. Clips are shared across species: treants move by `golemClips` and ghosts by `batClips`,
 * so an edit to those motions shows on them as well. Where `leader` is used it stands outermost,
 * and multiplies the scale that `elite` or `boss` has returned.
 */
export const monsters = {
  slime: beast(() => slime('#57b94a'), slimeClips, 62, 52),
  'slime-blue': leader(
    elite(
      beast(() => slime('#3f9fe0', { crown: true }), slimeClips, 62, 52),
      'water',
      2,
    ),
    1.6,
  ),
  wolf: beast(() => hound('#7a88a3', '#dfe6ee', '#ffc83c'), houndClips, 74, 66),
  'wolf-red': beast(() => hound('#a5482e', '#f2cfa6', '#ffe05a', 'spines'), houndClips, 74, 66, 1.05),
  'wolf-snow': beast(() => hound('#8fb4d8', '#f4f9ff', '#2f7fe0', 'ruff'), houndClips, 74, 66, 1.1),
  bat: beast(() => bat('#7a5cb8', '#4f3a86'), batClips, 70, 88, 0.9),
  'bat-frost': beast(() => bat('#5a9fdc', '#2f5ea8'), batClips, 70, 88, 0.95),
  goblin: someone('slash', goblinLook, 0.86),
  skeleton: someone('slash', skeletonLook, 0.92),
  golem: beast(() => golem('#9a978f', '#6fae45', '#4fd6e8'), golemClips, 112, 104, 1.08),
  'golem-ice': beast(() => golem('#6f9cc8', '#eef8ff', '#7ff0ff', 'ice'), golemClips, 112, 104, 1.15),
  'golem-lava': lavaGolem,
  spider: beast(() => spider('#4a3a5e', '#ff5a3c'), spiderClips, 84, 60),
  treant: beast(() => treant('#8a5f3a', '#5faa46', '#d8ff6a'), golemClips, 96, 118),
  ghost: beast(() => ghost('#dfe6fb', '#5fe8e0'), batClips, 60, 88),
  serpent: beast(() => serpent('#3f9a7a', '#f2e2a0'), serpentClips, 70, 80),
  demon: someone('thrust', demonLook),
  'goblin-chief': leader(
    elite(
      someone('slash', {
        ...goblinLook,
        body: 'fur',
        head: 'horns',
        main: 'cleaver',
        off: 'shield',
        skin: '#6fa844',
        cloth: '#a3281e',
        trim: '#e8dcc0',
        gaze: 'sharp',
        sign: 'scar',
      }),
      'blood',
    ),
    1.5,
  ),
  'skeleton-captain': leader(
    elite(someone('slash', { ...skeletonLook, head: 'helm', main: 'sword', off: 'shield', cape: '#4b2a7a', eyes: '#c07af0' }), 'dark'),
    1.5,
  ),
  'elder-tree': elite(
    beast(() => treant('#6a5040', '#4f8f3a', '#ffb43c'), golemClips, 96, 118),
    'leaf',
    1.7,
  ),
  'spider-queen': leader(
    elite(
      beast(() => spider('#4a2a5e', '#b8f03c'), spiderClips, 84, 60),
      'poison',
      2.4,
    ),
    1.25,
  ),
  'demon-lord': boss(someone('thrust', demonLook), 'fire', 2),
  'stone-king': leader(boss(lavaGolem, 'fire', 1.7, regalia.stoneKing), 1.25),
  'wolf-lord': leader(
    boss(
      beast(() => hound('#d4e4f6', '#ffffff', '#3fb4ff'), houndClips, 74, 66),
      'frost',
      2.5,
      regalia.wolfLord,
    ),
    1.25,
  ),
  titan: boss(
    beast(() => golem('#b89a62', '#3fa890', '#5ff0e0'), golemClips, 112, 104),
    'holy',
    3.2,
    regalia.titan,
  ),
  dragon: withRegalia(
    dragonKind({ hide: '#cf3f33', belly: '#f4c777', web: '#f08a3c', horn: '#f6e9cb', eyes: '#ffd93c' }),
    regalia.fireDragon,
  ),
  'dragon-frost': withRegalia(
    dragonKind({ hide: '#3f7fc4', belly: '#e4f2fb', web: '#7fc4ee', horn: '#f2f8ff', eyes: '#d8f6ff' }, 'bladed'),
    regalia.frostDragon,
  ),
  'dragon-venom': withRegalia(
    dragonKind({ hide: '#4f8a3a', belly: '#e6dc8a', web: '#a5c43a', horn: '#e9e2c0', eyes: '#ffe14a' }, 'stinging'),
    regalia.venomDragon,
  ),
} satisfies Record<string, Member>;
