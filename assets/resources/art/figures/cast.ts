import { effectPuppet } from './effects/shapes';
import { Figure } from './figure';
import { heroes } from './heroes';
import { markers } from './markers';
import type { Member } from './member';
import { monsters } from './monsters';
import { nature } from './nature/nature';
import { type Puppet, standingClip } from './puppet';

export const members: Readonly<Record<string, Member>> = { ...heroes, ...monsters, ...nature, ...markers };

const puppets = new Map<string, Puppet | undefined>(Object.entries(members));
const figures = new Map<Puppet, Figure>();

/** Returns the figure of a puppet. All units with the same puppet share it. */
export function figureOf(puppet: Puppet): Figure {
  let figure = figures.get(puppet);
  if (!figure) {
    figure = new Figure(puppet);
    figures.set(puppet, figure);
  }
  return figure;
}

/** A member of the cast, or an effect such as "ring.frost". */
export function puppetByName(name: string): Puppet | undefined {
  if (!puppets.has(name)) puppets.set(name, effectPuppet(name));
  return puppets.get(name);
}

/** The size of a puppet's sprite. A figure stands on the box's lower edge, an effect lies around its middle. */
export const boxOf = ({ width, height }: Puppet) => ({ width: Math.round(width), height: Math.round(height) });

/** Returns the picture of a clip at one moment, as a sprite frame needs it. */
export const pictureOf = (puppet: Puppet, clip: string, time: number) => ({
  ...boxOf(puppet),
  quads: () => figureOf(puppet).quads(clip, time),
});

/** The quads of a figure for pictures that don't move. */
export const standing = (puppet: Puppet) => figureOf(puppet).quads(standingClip(puppet), 0);

/** Path of the picture that shows a member of the cast at one moment of a clip. */
export const picturePath = (name: string, clip: string, time: number): string => `Cast/${name}/${clip}/${time}`;
