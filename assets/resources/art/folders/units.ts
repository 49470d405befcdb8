import { workers } from '#content/map/looks';
import { type PictureRecipe, registerPictures } from '#engine/picture';
import { pictureOf, puppetByName } from '../figures/cast';
import { pictureTime } from '../figures/timing';
import { type UnitKind, unitPicture } from '../figures/units';
import { things } from '../land/things';
import { chestPicture } from './goods';
import { numberIn } from './members';

/** Pictures of units: ".../1001001/Animation/Die/01/Material1001001_Die01_7" is the eighth picture of that tree's fall. */

interface Motion {
  id: number;
  motion: string;
  picture: number;
}

/** Returns the unit, motion and picture number that a path names. */
function readMotion(name: string): Motion | undefined {
  const parts = name.match(/^(\d+)\/Animation\/(\w+)\/(\d+)\/.*_(\d+)$/);
  return parts ? { id: Number(parts[1]), motion: parts[2], picture: Number(parts[4]) } : undefined;
}

const unitRecipe =
  (kind: UnitKind): PictureRecipe =>
  name => {
    const { id, motion, picture } = readMotion(name) ?? { id: numberIn(name) ?? 0, motion: 'Idle', picture: 0 };
    return unitPicture(kind, id, motion, picture);
  };

// Paths like "knight/Attack/14" or "ring.frost/Play/6" show a figure or an effect at a frame of a clip.
registerPictures('Cast', path => {
  const [name, clip, time] = path.split('/');
  const puppet = puppetByName(name);
  return puppet?.clips[clip] && pictureOf(puppet, clip, Number(time));
});

for (const kind of ['Hero', 'Monster', 'Material', 'Bullet'] as const) registerPictures(`Main/Unit/Textures/${kind}`, unitRecipe(kind));
// A worker's "Idle/01" shows him at rest, his "Idle/02" at work.
registerPictures('Main/Unit/Textures/Static', name => {
  const asked = readMotion(name);
  const worker = workers.find(({ id }) => id === asked?.id);
  const puppet = worker && puppetByName(worker.figure);
  const clip = worker && name.includes('/02/') ? worker.work : 'Idle';
  return asked && puppet && pictureOf(puppet, clip, asked.picture * pictureTime(puppet.clips[clip]));
});
registerPictures('Main/Unit/Textures/InfoDisplay', () => things.bannerRed);
registerPictures('Main/Unit/Textures/Loot', name => ((readMotion(name)?.id ?? numberIn(name) ?? 0) % 2 ? things.sack : chestPicture(name)));
