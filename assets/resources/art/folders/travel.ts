import { type Drawing, type Quad, registerPictures } from '#engine/picture';
import { chance } from '../brush/chance';
import { INK } from '../brush/colours';
import { down, radial } from '../brush/pen';
import { paintQuads } from '../figures/flatten';
import { type SceneryName, sceneryOf, sceneryQuads } from '../land/scenery/scenery';
import { bannerPicture } from '../scenes/scenes';
import { theme } from '../scenes/themes';

/** The list of teleports: a view of each place, and the chart that they lie on. */

/** By map and teleport. */
const views: Readonly<Record<string, Drawing | undefined>> = {
  '1/fog_map_02': bannerPicture(theme('meadow', '#4c9ce8', 'slime')),
  '1/fog_map_03': bannerPicture(theme('cavern', '#5cb4f0', 'bat')),
  '1/fog_map_04': bannerPicture(theme('sea', '#3c9ce8', 'slime-blue')),
  '1/fog_map_05': bannerPicture(theme('night', '#6c5cc8', 'skeleton')),
  '1/fog_map_14': bannerPicture(theme('volcano', '#c82c2c', 'dragon')),
};
const farView = bannerPicture(theme('forest', '#e8a02c', 'golem'));

type Spot = readonly [x: number, y: number];
interface Region {
  readonly land: readonly [string, string];
  readonly growth: readonly SceneryName[];
  /** Through the teleports, from the chart's upper left. */
  readonly road: readonly Spot[];
}
const regions: Readonly<Record<string, Region | undefined>> = {
  '1/bg/1': {
    land: ['#9cc85c', '#c8d878'],
    growth: ['oak', 'oak', 'fir', 'bush', 'rock'],
    road: [
      [420, 1130],
      [200, 880],
      [520, 670],
      [330, 440],
    ],
  },
  '1/bg/2': {
    land: ['#b08468', '#8cb468'],
    growth: ['fir', 'deadTree', 'rock', 'rock'],
    road: [
      [90, 1080],
      [260, 900],
      [460, 1060],
      [540, 700],
      [210, 460],
    ],
  },
  far: {
    land: ['#d4c878', '#a8b060'],
    growth: ['maple', 'maple', 'elm', 'column', 'mossRock', 'bush'],
    road: [
      [300, 1130],
      [480, 960],
      [360, 760],
      [200, 520],
    ],
  },
};

/** Around the charts, as wide as the screen is. */
const sea: Drawing = {
  width: 360,
  height: 640,
  smooth: true,
  draw(c, width, height) {
    c.fillStyle = radial(c, width / 2, height * 0.6, height * 0.6, ['#58b0dc', '#2c6ca8', '#16233f']);
    c.fillRect(0, 0, width, height);
  },
};

const chart = ({ land, growth, road }: Region): Drawing => ({
  width: 720,
  height: 1280,
  draw(c) {
    c.lineJoin = c.lineCap = 'round';
    const stroke = (colour: string, lineWidth: number): void => {
      c.strokeStyle = colour;
      c.lineWidth = lineWidth;
      c.stroke();
    };
    const onIsland = (turn: number, share: number): Spot => {
      const reach =
        (share * (1 + 0.05 * Math.sin(5 * turn + growth.length) + 0.025 * Math.sin(11 * turn))) /
        (Math.abs(Math.cos(turn)) ** 3 + Math.abs(Math.sin(turn)) ** 3) ** (1 / 3);
      return [360 + 312 * reach * Math.cos(turn), 775 + 385 * reach * Math.sin(turn)];
    };
    c.beginPath();
    for (let i = 0; i < 120; i++) c.lineTo(...onIsland((i * Math.PI) / 60, 1));
    c.closePath();
    for (const [colour, lineWidth] of [
      ['#ffffff28', 70],
      ['#ffffff50', 44],
      [INK, 28],
      ['#f0dca4', 22],
    ] as const)
      stroke(colour, lineWidth);
    c.fillStyle = down(c, land, 400, 1160);
    c.fill();

    const random = chance(growth.length);
    const spots = Array.from({ length: 110 }, () => onIsland(random() * 2 * Math.PI, 0.93 * Math.sqrt(random())));
    const plantAt = ([x, y]: Spot, i: number): Quad[] =>
      sceneryQuads(sceneryOf(growth[i % growth.length]), 0).map(quad => ({
        ...quad,
        corners: quad.corners.map((value, k) => value * 0.36 + (k % 2 ? -y : x)),
      }));
    paintQuads(c, spots.sort((a, b) => a[1] - b[1]).flatMap(plantAt));
    c.beginPath();
    c.moveTo(...road[0]);
    for (const [i, [x, y]] of road.slice(1).entries()) c.quadraticCurveTo(road[i][0], y, x, y);
    stroke('#7a5a34', 22);
    stroke('#f0dca4', 16);
    c.setLineDash([10, 14]);
    stroke('#c8442c', 5);
    c.setLineDash([]);
  },
});

registerPictures('System/Teleport/Textures', path => {
  if (path === 'sea') return sea;
  const region = regions[path];
  return region ? chart(region) : (views[path] ?? farView);
});
