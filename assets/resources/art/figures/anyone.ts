/*
 * Turns a seed into a person or a beast. Both generators feed one stream from `chance` into a row
 * of `pick` calls, so the result hangs on the order and number of those calls: a draw put in
 * between shifts what follows it for existing seeds. `anyPerson` settles the whole look at once,
 * while `anyBeast` chooses an entry of `kinds` whose callback draws colours when it is run.
 */
import { chance, pick } from '../brush/chance';
import { bat } from './beasts/bat';
import { boar } from './beasts/boar';
import { dragon } from './beasts/dragon';
import { ghost } from './beasts/ghost';
import { golem } from './beasts/golem';
import { hound } from './beasts/hound';
import { serpent } from './beasts/serpent';
import { sheep } from './beasts/sheep';
import { slime } from './beasts/slime';
import { spider } from './beasts/spider';
import { treant } from './beasts/treant';
import { batClips } from './clips/bat';
import { serpentClips, spiderClips } from './clips/crawlers';
import { dragonClips } from './clips/dragon';
import { golemClips } from './clips/golem';
import { houndClips } from './clips/hound';
import { slimeClips } from './clips/slime';
import type { Strike } from './clips/strikes';
import { beast, type Member, someone } from './member';
import type { PersonLook } from './people/look';

/** Generates figures for ids without a drawing of their own. The same id always gets the same figure. */

const cloths = ['#c23b3b', '#3d6fc4', '#4f9a47', '#6a4ba3', '#e0892c', '#2f8f8f', '#eef3fb', '#4a4f63'];
const hairColours = ['#7a4a22', '#f2b63c', '#3a2b52', '#c8541e', '#e8e2da', '#d66a9a', '#2f5a50'];
const skins = ['#fbdcb8', '#f2c9a0', '#d9a173', '#a56a44'];
const magics = ['#ff8a2c', '#58c7f2', '#8fe84a', '#d479ff'];
const irises = ['#5b8fd6', '#4f9a47', '#d8641e', '#c07af0'];

/**
 * Main weapons that are not listed fall back to 'slash' in `anyPerson`: a staff casts, a sword
 * slashes.
 */
const strikeWith: Partial<Record<NonNullable<PersonLook['main']>, Strike>> = { staff: 'cast', dagger: 'twin' };

export function anyPerson(seed: number): Member {
  const random = chance(seed);
  const archer = random() < 0.16;
  // An archer skips this pick, so its stream goes straight on to `body`. The staff fills two of
  // the seven places.
  const main = archer ? undefined : pick(['sword', 'axe', 'spear', 'hammer', 'staff', 'staff', 'dagger'] as const, random);
  // The fields are evaluated in the order written, and those that call `pick` use up the stream as
  // they go, so reordering them gives existing seeds another look. `off` draws nothing for a bow
  // or for the second dagger.
  const look: PersonLook = {
    body: pick(['plate', 'tunic', 'robe', 'fur'] as const, random),
    head: pick(
      ['none', 'helm', 'hood', 'circlet', 'crown', 'cap', 'fox', 'band', 'horns', 'spikes', 'dragon', 'moon', 'straw'] as const,
      random,
    ),
    hair: pick(['short', 'spiky', 'long', 'tail'] as const, random),
    main,
    off: archer ? 'bow' : main === 'dagger' ? 'dagger' : pick(['shield', 'book', 'flame', 'buckler', undefined] as const, random),
    cloth: pick(cloths, random),
    under: '#5a4a44',
    trim: pick(['#f0b93c', '#e2493b', '#4fa5e0', '#c99a62'], random),
    skin: pick(skins, random),
    hairColour: pick(hairColours, random),
    magic: pick(magics, random),
    eyes: pick(irises, random),
    cape: pick([undefined, '#d8402f', '#3b5fa0'], random),
    brow: pick(['calm', 'bold'] as const, random),
  };
  return someone(archer ? 'shoot' : ((main && strikeWith[main]) ?? 'slash'), look);
}

const furs = ['#7a88a3', '#a5482e', '#5b5468', '#d8b070', '#e8ecf4', '#6a8a5a', '#8a5a40', '#3f4a6a'];
const brights = ['#57b94a', '#3f9fe0', '#e2493b', '#f0b93c', '#a56bf0', '#ee8fc0', '#3fc0b0', '#e8772c'];

/**
 * The callbacks given to `beast` pick their colours when they run, not when the entry is called. A
 * second run with the same `random` would go on in the stream and could get other colours.
 * Changing the order or length of this list can give existing seeds another kind.
 */
const kinds: readonly ((random: () => number) => Member)[] = [
  random => beast(() => slime(pick(brights, random), { crown: random() < 0.4 }), slimeClips, 62, 52),
  random => beast(() => hound(pick(furs, random), pick(['#f2e6d0', '#dfe6ee'], random), pick(brights, random)), houndClips, 74, 66),
  random => beast(() => bat(pick(brights, random), pick(furs, random)), batClips, 70, 88, 0.9),
  random => beast(() => golem(pick(furs, random), pick(brights, random), pick(magics, random)), golemClips, 112, 104),
  random => beast(() => boar(pick(furs, random), '#d8907a'), houndClips, 70, 56),
  random => beast(() => sheep(pick(['#fff6e6', '#ffd9ee', '#d8f0ff', '#e8ffd8'], random), pick(furs, random)), houndClips, 70, 60),
  random => beast(() => spider(pick(furs, random), pick(brights, random)), spiderClips, 84, 60),
  random => beast(() => serpent(pick(brights, random), '#f2e2a0'), serpentClips, 70, 80),
  random => beast(() => ghost(pick(['#dfe6fb', '#ffe6f4', '#e0fbe8'], random), pick(magics, random)), batClips, 60, 88),
  random => beast(() => treant('#8a5f3a', pick(brights, random), pick(magics, random)), golemClips, 96, 118, 0.75),
  random => {
    // Picked outside the callback, so `hide` stays fixed for the member and comes before `web` in
    // the stream.
    const hide = pick(brights, random);
    return beast(
      () => dragon({ hide, belly: '#f4dca0', web: pick(brights, random), horn: '#f6e9cb', eyes: '#ffd93c' }),
      dragonClips,
      250,
      330,
      0.34,
    );
  },
];

/** Generates a beast from a seed. `pieces` restarts the random numbers, so that every figure of one seed looks the same. */
export function anyBeast(seed: number): Member {
  const make = () => {
    // The kind is chosen first, and its colours come from what follows in the same stream.
    const random = chance(seed);
    return pick(kinds, random)(random);
  };
  const member = make();
  // `pieces` must stand after the spread to replace the member's own. The first member supplies
  // the remaining fields, and each call makes a new one with a fresh stream.
  return { ...member, pieces: () => make().pieces() };
}
