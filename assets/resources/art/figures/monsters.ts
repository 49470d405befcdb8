import { bat } from './beasts/bat';
import { dragon } from './beasts/dragon';
import type { DragonColours } from './beasts/dragonSpine';
import { golem } from './beasts/golem';
import { hound } from './beasts/hound';
import { slime } from './beasts/slime';
import { batClips } from './clips/bat';
import { dragonClips } from './clips/dragon';
import { golemClips } from './clips/golem';
import { houndClips } from './clips/hound';
import { slimeClips } from './clips/slime';
import { beast, type Member, someone } from './member';

const dragonKind = (colours: DragonColours): Member => beast(() => dragon(colours), dragonClips, 250, 330);

export const monsters = {
  slime: beast(() => slime('#57b94a'), slimeClips, 62, 52),
  'slime-blue': beast(() => slime('#3f9fe0', { crown: true }), slimeClips, 62, 52, 1.15),
  wolf: beast(() => hound('#7a88a3', '#dfe6ee', '#ffc83c'), houndClips, 74, 66),
  'wolf-red': beast(() => hound('#a5482e', '#f2cfa6', '#ffe05a'), houndClips, 74, 66, 1.05),
  bat: beast(() => bat('#7a5cb8', '#4f3a86'), batClips, 70, 88, 0.9),
  goblin: someone(
    'slash',
    {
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
    },
    0.86,
  ),
  skeleton: someone(
    'slash',
    { body: 'bones', head: 'none', main: 'rusty', off: 'buckler', cloth: '#7a4a7a', under: '#5a4a5a', trim: '#888888', skin: '#f1e8d0' },
    0.92,
  ),
  golem: beast(() => golem('#9a978f', '#6fae45', '#4fd6e8'), golemClips, 112, 104, 1.08),
  'golem-lava': beast(() => golem('#6a5450', '#c8461e', '#ffb02e'), golemClips, 112, 104, 1.15),
  dragon: dragonKind({ hide: '#cf3f33', belly: '#f4c777', web: '#f08a3c', horn: '#f6e9cb', eyes: '#ffd93c' }),
  'dragon-frost': dragonKind({ hide: '#3f7fc4', belly: '#e4f2fb', web: '#7fc4ee', horn: '#f2f8ff', eyes: '#d8f6ff' }),
  'dragon-venom': dragonKind({ hide: '#4f8a3a', belly: '#e6dc8a', web: '#a5c43a', horn: '#e9e2c0', eyes: '#ffe14a' }),
} satisfies Record<string, Member>;
