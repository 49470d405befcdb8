import { type Drawing, type PictureRecipe, registerPictures } from '#engine/picture';
import { hash } from '../brush/chance';
import { figureOf, puppetByName } from '../figures/cast';
import { buildings } from '../land/buildings';
import { things } from '../land/things';
import { tiles } from '../land/tiles';

/** Maps name their pictures by the last part of the path. */

const drawings: Readonly<Record<string, Drawing>> = { ...tiles, ...buildings, ...things };
const grounds = Object.values(tiles);

/** Plants, rocks and animals stand still here; as units they move. */
function still(name: string): ReturnType<PictureRecipe> {
  const puppet = puppetByName(name);
  if (!puppet) return undefined;
  const clip = puppet.clips.Idle ? 'Idle' : 'Play';
  return { width: Math.round(puppet.width), height: Math.round(puppet.height), quads: () => figureOf(puppet).quads(clip, 0) };
}

export const landPicture: PictureRecipe = path => {
  const name = path.slice(path.lastIndexOf('/') + 1);
  return drawings[name] ?? still(name) ?? grounds[hash(name) % grounds.length];
};

registerPictures('Main/Map', landPicture);
registerPictures('Art/land', landPicture);
