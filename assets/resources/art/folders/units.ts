import { type PictureRecipe, registerPictures } from '#engine/picture';
import { hash } from '../brush/chance';
import { figureOf, puppetByName } from '../figures/cast';
import { bursts } from '../figures/effects/bursts';
import type { Puppet } from '../figures/puppet';
import { pictureTime } from '../figures/record';
import { type UnitKind, unitPicture } from '../figures/units';
import { things } from '../land/things';
import { chestPicture } from './goods';
import { numberIn } from './members';

/** Pictures of units: ".../85001/Animation/Attack/01/Hero85001_Attack01_7" is the eighth picture of that hero's attack. */

interface Motion {
  id: number;
  motion: string;
  index: number;
  picture: number;
}

function read(name: string): Motion | undefined {
  const parts = name.match(/^(\d+)\/Animation\/(\w+)\/(\d+)\/.*_(\d+)$/);
  return parts ? { id: Number(parts[1]), motion: parts[2], index: Number(parts[3]), picture: Number(parts[4]) } : undefined;
}

const figure =
  (kind: UnitKind): PictureRecipe =>
  name => {
    const { id, motion, index, picture } = read(name) ?? { id: numberIn(name) ?? 0, motion: 'Idle', index: 1, picture: 0 };
    return unitPicture(kind, id, motion, index, picture);
  };

const frameOf = (puppet: Puppet, picture: number) => ({
  width: Math.round(puppet.width),
  height: Math.round(puppet.height),
  quads: () => figureOf(puppet).quads(puppet.clips.Play ? 'Play' : 'Idle', picture * pictureTime),
});

/** "hit/3" or any other name: an effect at one of its moments. */
const effects = Object.values(bursts);
const effect: PictureRecipe = name => {
  const [first] = name.split('/');
  const puppet = puppetByName(first) ?? effects[(read(name)?.id ?? hash(first)) % effects.length];
  return frameOf(puppet, read(name)?.picture ?? numberIn(name) ?? 0);
};

for (const kind of ['Hero', 'Monster', 'Material', 'Bullet'] as const) registerPictures(`Main/Unit/Textures/${kind}`, figure(kind));
registerPictures('Main/Unit/Textures', effect);
registerPictures('Main/Unit/Textures/InfoDisplay', () => things.bannerRed);
registerPictures('Main/Unit/Textures/Loot', name => ((read(name)?.id ?? numberIn(name) ?? 0) % 2 ? things.sack : chestPicture(name)));
