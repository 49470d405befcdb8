import { maps } from '#content/world';
import { type Drawing, registerPictures } from '#engine/picture';
import { chance } from '../brush/chance';
import { radial } from '../brush/pen';
import { scalable } from '../brush/scalable';
import { boundsOf, paintQuads } from '../figures/flatten';
import { chart, type Sight, sightQuads } from '../land/chart/chart';
import { regions } from '../land/chart/regions';
import { fir } from '../scenes/layers';
import { bannerPicture } from '../scenes/scenes';
import { theme } from '../scenes/themes';

/** The list of teleports: a view of each place, and the chart that they lie on. */

/** The views of places, by map and teleport. */
const placeViews: Readonly<Record<string, Drawing | undefined>> = {
  '1/fog_map_02': bannerPicture(theme('meadow', '#4c9ce8', 'slime')),
  '1/fog_map_03': bannerPicture(theme('cavern', '#5cb4f0', 'bat')),
  '1/fog_map_04': bannerPicture(theme('sea', '#3c9ce8', 'slime-blue')),
  '1/fog_map_05': bannerPicture(theme('night', '#6c5cc8', 'skeleton')),
  '1/fog_map_14': bannerPicture(theme('volcano', '#c82c2c', 'dragon')),
};
const farView = bannerPicture(theme('forest', '#e8a02c', 'golem'));

/** What one finds at each place, by map and teleport. */
const sights: Readonly<Record<string, Sight | undefined>> = {
  '1/2': 'ranch',
  '1/3': 'mine',
  '1/4': 'forestShop',
  '1/5': 'crypt',
  '1/14': 'dragonNest',
  [`${maps.farLand.id}/1`]: 'expedition',
};
/** A sight as large as it fits, on the picture's foot. */
const sight = (name: Sight): Drawing => ({
  width: 230,
  height: 170,
  bleed: 6,
  draw(c, width, height) {
    const quads = sightQuads(name);
    const { left, right, top, bottom } = boundsOf(quads);
    const size = Math.min(width / (right - left), height / (bottom - top));
    c.translate(width / 2 - ((left + right) / 2) * size, height - bottom * size);
    c.scale(size, size);
    paintQuads(c, quads);
  },
});

/** The sea around the charts, as wide as the screen is. */
const sea: Drawing = {
  width: 360,
  height: 640,
  smooth: true,
  draw(c, width, height) {
    c.fillStyle = radial(c, width / 2, height * 0.6, height * 0.6, ['#58b0dc', '#2c6ca8', '#16233f']);
    c.fillRect(0, 0, width, height);
  },
};

/** White hills with firs, to be tinted. Copies join without a seam, for a land that passes by. */
const ridge = scalable({
  width: 640,
  height: 260,
  draw(c, width, height) {
    const turn = (x: number): number => (2 * Math.PI * x) / width;
    const top = (x: number): number => 120 + 24 * Math.sin(turn(x)) + 9 * Math.sin(3 * turn(x) + 1);
    const random = chance(12);
    for (let x = 0; x < width; x += 34 + random() * 40) {
      const size = 0.6 + random() * 0.7;
      for (const place of [x - width, x, x + width]) fir(c, place, top(x) + 8, size, '#ffffff');
    }
    c.beginPath();
    for (let x = 0; x <= width; x += 8) c.lineTo(x, top(x));
    c.lineTo(width, height);
    c.lineTo(0, height);
    c.fillStyle = '#ffffff';
    c.fill();
  },
});

registerPictures('System/Teleport/Textures', path => {
  if (path === 'sea') return sea;
  if (path === 'ridge') return ridge;
  if (path.startsWith('sight/')) return sight(sights[path.slice('sight/'.length)] ?? 'summonPortal');
  const region = regions[path];
  return region ? chart(region) : (placeViews[path] ?? farView);
});
