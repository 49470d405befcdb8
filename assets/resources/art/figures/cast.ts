import { bursts } from './effects/bursts';
import { projectiles } from './effects/projectiles';
import { Figure } from './figure';
import { heroes } from './heroes';
import type { Member } from './member';
import { monsters } from './monsters';
import { nature } from './nature/nature';
import type { Puppet } from './puppet';

export const members: Readonly<Record<string, Member>> = { ...heroes, ...monsters, ...nature };
const puppets: Readonly<Record<string, Puppet>> = { ...members, ...projectiles, ...bursts };

const figures = new Map<Puppet, Figure>();

/** One figure serves all who look alike. */
export function figureOf(puppet: Puppet): Figure {
  let figure = figures.get(puppet);
  if (!figure) {
    figure = new Figure(puppet);
    figures.set(puppet, figure);
  }
  return figure;
}

export const puppetByName = (name: string): Puppet | undefined => puppets[name];
