import { PictureFrame } from '../../../../src/engine/assets/picture';
import type { Node } from '../../../../src/engine/node';
import type { Drawing } from '../../../../src/engine/picture';
import { Scenery } from '../../../../src/launch/view/Scenery';
import { attach, node } from '../../kit/node';
import { sprite } from '../../kit/show';
import { dusk, landscape, sky, sunlight } from './landscape';

const painted = (name: string, drawing: Drawing): Node =>
  sprite(new PictureFrame(`launch/${name}`, { ...drawing, drawing }), drawing.width, drawing.height).node;

/** Behind everything, to all edges of the screen. */
export function scenery(): Node {
  const parts = {
    sky: painted('sky', sky),
    sun: painted('sun', sunlight),
    land: sprite(null, 0),
    heroes: node({}),
    dusk: painted('dusk', dusk),
  };
  parts.sun.scale = 8;
  const root = node({ name: 'scenery' }, [parts.sky, parts.sun, parts.land, parts.heroes, parts.dusk]);
  return attach(root, Scenery, { ...parts, paintLand: landscape, loadHeroes: async () => (await import('../heroes')).launchHeroes() }).node;
}
