import { PictureFrame } from '#engine/assets/picture';
import type { Node } from '#engine/node';
import type { Drawing } from '#engine/picture';
import { attach, free, node } from '#kit/node';
import { sprite } from '#kit/show';
import { Scenery } from '#launch/view/Scenery';
import { cloud, dusk, landscape, sky, sunlight } from './landscape';

/** Where clouds stand, from the middle and above the land, and their sizes. */
const clouds = [
  [-300, 70, 0.8],
  [250, 20, 0.62],
  [420, 150, 1.1],
  [-620, 170, 1.2],
  [-90, 190, 0.55],
  [800, 60, 0.9],
] as const;

/** A frame for a picture that only the launch screen shows. */
export const launchFrame = (name: string, drawing: Drawing): PictureFrame => new PictureFrame(`launch/${name}`, { ...drawing, drawing });
const painted = (name: string, drawing: Drawing): Node => sprite(launchFrame(name, drawing), drawing.width, drawing.height).node;

/** The picture behind everything, which reaches all edges of the screen. */
export function scenery(): Scenery {
  const parts = {
    sky: painted('sky', sky),
    sun: painted('sun', sunlight),
    clouds: drifting(),
    land: sprite(null, 0),
    dusk: painted('dusk', dusk),
    heroes: node({}),
  };
  const root = node({ name: 'scenery' }, Object.values(parts));
  return attach(root, Scenery, { ...parts, paintLand: landscape, loadHeroes: async () => (await import('../heroes')).launchHeroes() });
}
function drifting(): Node {
  const frame = launchFrame('cloud', cloud);
  const made = clouds.map(([x, y, size]) => {
    const { node } = sprite(frame, cloud.width, cloud.height, { scale: size, opacity: 225 });
    node.setPosition(x, y);
    return node;
  });
  return free({}, made);
}
