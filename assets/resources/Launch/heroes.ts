import { Figure } from '#art/figures/figure';
import { heroes } from '#art/figures/heroes';
import type { Member } from '#art/figures/member';
import { monsters } from '#art/figures/monsters';
import { standingClip } from '#art/figures/puppet';
import { pictureCount, pictureTime } from '#art/figures/timing';
import type { Node } from '#engine/node';
import { screen } from '#engine/screen';
import { attach, free } from '#kit/node';
import { sprite } from '#kit/show';
import { Flipbook } from '#launch/view/Flipbook';
import { BothLooks } from '#ui/views/BothLooks';

/**
 * The heroes on the launch screen. Positions count from the middle of the land's upper edge; the server panel begins below the heroes'
 * feet.
 */
const party = [
  { name: 'rogue', x: -288, y: -464, size: 1.12 },
  { name: 'frost-queen', x: 292, y: -464, size: 1.12 },
  { name: 'archer', x: -150, y: -488, size: 1.72 },
  { name: 'mage', x: 150, y: -488, size: 1.72 },
  { name: 'knight', x: 0, y: -506, size: 2 },
] as const satisfies readonly { name: keyof typeof heroes; x: number; y: number; size: number }[];

/** The dragon that joins the heroes where the window is wide. */
const beast = { name: 'dragon', x: 640, y: -548, size: 1.25 } as const;
/** The width from which the dragon has room. */
const wide = 1500;

function figure(name: string, member: Member, x: number, y: number, size: number): Flipbook {
  const [width, height] = [member.width * size, member.height * size];
  const puppet = new Figure({ ...member, scale: member.scale * size, width, height });
  const motion = standingClip(member);
  const clip = member.clips[motion];
  const step = pictureTime(clip);
  const frames = Array.from({ length: pictureCount(clip) }, (_, i) => ({
    name,
    id: `launch/${name}/${i}`,
    width,
    height,
    quads: () => puppet.quads(motion, i * step),
    isValid: true,
  }));
  const shown = sprite(frames[0], width, height);
  shown.node.setAnchor(0.5, 0);
  shown.node.setPosition(x, y);
  // All look towards the middle.
  shown.node.scaleX = x < 0 ? -1 : 1;
  return attach(shown, Flipbook, { frames, seconds: step / 60 });
}

/** All figures of the launch screen. They are added once the screen can be used. */
export function launchHeroes(): Node {
  const made = party.map(({ name, x, y, size }) => figure(name, heroes[name], x, y, size));
  const { node: dragon } = figure(beast.name, monsters.dragon, beast.x, beast.y, beast.size);
  return attach(free({ name: 'party' }, [dragon, ...made]), BothLooks, {
    arrange() {
      dragon.active = screen.width > wide;
    },
  }).node;
}
