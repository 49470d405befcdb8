/** What the contact sheets show. */
import { figureOf } from '../../assets/resources/art/figures/cast';
import { bursts } from '../../assets/resources/art/figures/effects/bursts';
import { projectiles } from '../../assets/resources/art/figures/effects/projectiles';
import { paintQuads } from '../../assets/resources/art/figures/flatten';
import { heroes } from '../../assets/resources/art/figures/heroes';
import { monsters } from '../../assets/resources/art/figures/monsters';
import { nature } from '../../assets/resources/art/figures/nature/nature';
import { portrait } from '../../assets/resources/art/figures/portrait';
import type { Puppet } from '../../assets/resources/art/figures/puppet';
import { icon } from '../../assets/resources/art/icons/icon';
import { commonIcons } from '../../assets/resources/art/icons/names';
import { ui } from '../../assets/resources/art/ui/ui';
import type { Drawing } from '../../src/engine/picture';

export interface Entry {
  name: string;
  drawing: Drawing;
  width?: number;
  height?: number;
}
export interface Sheet {
  name: string;
  entries: Entry[];
  ground?: string;
  /** Without names below the pictures. */
  bare?: boolean;
}

const named = (drawings: Readonly<Record<string, Drawing>>): Entry[] =>
  Object.entries(drawings).map(([name, drawing]) => ({ name, drawing }));

/** Sliced pictures are shown larger, as windows use them. */
const stretched = (entries: Entry[]): Entry[] =>
  entries.map(entry => (entry.drawing.inset ? { ...entry, width: entry.drawing.width * 1.6, height: entry.drawing.height * 1.15 } : entry));

/** A frame of a figure with room around it for what it swings. */
function frame(puppet: Puppet, clip: string, time: number, room = 26): Drawing {
  const [width, height] = [puppet.width + 2 * room, puppet.height + room];
  return {
    width,
    height,
    draw(c) {
      c.translate(width / 2, height - puppet.height / 2 - (puppet.centred ? room / 2 : 6));
      paintQuads(c, figureOf(puppet).quads(clip, time));
    },
  };
}
const frames = (puppets: Readonly<Record<string, Puppet>>, clip: string, share: number): Entry[] =>
  Object.entries(puppets).map(([name, puppet]) => ({ name, drawing: frame(puppet, clip, Math.round(puppet.clips[clip].frames * share)) }));

/** A clip frame by frame. */
const strip = (name: string, puppet: Puppet, clip: string, count = 9): Entry[] =>
  Array.from({ length: count }, (_, i) => {
    const time = Math.round((puppet.clips[clip].frames * i) / (puppet.clips[clip].loop ? count : count - 1));
    return { name: `${name}.${clip} ${time}`, drawing: frame(puppet, clip, time, 14) };
  });

const tones = ['gold', 'silver', 'red', 'blue', 'buttonGreen', 'purple', 'paper'] as const;

const ground = '#7db24e';

export const sheets: Record<string, () => Sheet> = {
  ui: () => ({ name: 'ui', entries: stretched(named(ui)) }),
  icons: () => ({ name: 'icons', entries: commonIcons.map((name, i) => ({ name, drawing: icon(name, tones[i % tones.length]) })) }),
  cast: () => ({
    name: 'cast',
    entries: [...frames(heroes, 'Idle', 0), ...frames(monsters, 'Idle', 0), ...frames(nature, 'Idle', 0)],
    ground,
  }),
  portraits: () => ({
    name: 'portraits',
    entries: Object.entries({ ...heroes, ...monsters }).map(([name, member]) => ({ name, drawing: portrait(member) })),
  }),
  effects: () => ({
    name: 'effects',
    entries: [...frames(projectiles, 'Play', 0), ...frames(bursts, 'Play', 0.3), ...frames(bursts, 'Play', 0.6)],
    ground,
  }),
  clips: () => ({
    name: 'clips',
    entries: [
      ...(['Move', 'Attack', 'Hit', 'Die', 'GatherOre'] as const).flatMap(clip => strip('knight', heroes.knight, clip)),
      ...(['archer', 'mage', 'rogue', 'dragon-king', 'moon-goddess'] as const).flatMap(name => strip(name, heroes[name], 'Attack')),
      ...(['wolf', 'slime', 'bat', 'golem'] as const).flatMap(name => strip(name, monsters[name], 'Attack')),
      ...strip('oak', nature.oak, 'Die'),
      ...strip('dragon', monsters.dragon, 'Attack', 6),
    ],
    ground,
  }),
};
