import type { Node } from '../../../src/engine/node';
import { Flipbook } from '../../../src/launch/view/Flipbook';
import { Figure } from '../art/figures/figure';
import { heroes } from '../art/figures/heroes';
import { pictureCount, pictureTime } from '../art/figures/record';
import { attach, type Child, free } from '../kit/node';
import { sprite } from '../kit/show';

/** Who greets the player: where each stands, from the middle of the land's upper edge, and how large. */
const party = [
  { name: 'rogue', x: -262, y: -470, size: 1.75 },
  { name: 'frost-queen', x: 262, y: -470, size: 1.75 },
  { name: 'archer', x: -150, y: -505, size: 2 },
  { name: 'mage', x: 150, y: -505, size: 2 },
  { name: 'knight', x: 0, y: -540, size: 2.35 },
] as const satisfies readonly { name: keyof typeof heroes; x: number; y: number; size: number }[];

function hero({ name, x, y, size }: (typeof party)[number]): Child {
  const member = heroes[name];
  const [width, height] = [member.width * size, member.height * size];
  const figure = new Figure({ ...member, scale: member.scale * size, width, height });
  const frames = Array.from({ length: pictureCount(member.clips.Idle) }, (_, i) => ({
    name,
    id: `launch/${name}/${i}`,
    width,
    height,
    quads: () => figure.quads('Idle', i * pictureTime),
    isValid: true,
  }));
  const shown = sprite(frames[0], width, height);
  shown.node.setAnchor(0.5, 0);
  shown.node.setPosition(x, y);
  // All look towards the middle.
  if (x < 0) shown.node.scaleX = -1;
  return attach(shown, Flipbook, { frames, seconds: pictureTime / 60 });
}

/** Comes after the screen can be used. */
export const launchHeroes = (): Node => free({ name: 'party' }, party.map(hero));
