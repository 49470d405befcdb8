import { buildings } from '#content/world';
import { type Drawing, type Quad, registerPictures } from '#engine/picture';
import { chance } from '../brush/chance';
import { INK } from '../brush/colours';
import { down, radial } from '../brush/pen';
import { paintQuads } from '../figures/flatten';
import { landmarkQuads, landmarks } from '../land/landmarks/landmarks';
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
  /** What grows in the groves, and where those stand. */
  readonly growth: readonly SceneryName[];
  readonly groves: readonly Spot[];
  /** From the landing through the teleports to its end, from the chart's upper left. */
  readonly road: readonly Spot[];
  readonly landmarks: readonly (readonly [keyof typeof buildings, ...Spot])[];
}
const regions: Readonly<Record<string, Region | undefined>> = {
  '1/bg/1': {
    land: ['#b4d474', '#dce49c'],
    growth: ['oak', 'fir', 'oak', 'bush'],
    groves: [
      [150, 600],
      [570, 500],
      [590, 990],
      [180, 1040],
    ],
    road: [
      [420, 1080],
      [200, 880],
      [520, 670],
      [330, 540],
    ],
    landmarks: [
      ['guildGate', 430, 1080],
      ['tower', 330, 560],
      ['ranch', 400, 860],
      ['mine', 600, 830],
    ],
  },
  '1/bg/2': {
    land: ['#c8a488', '#b8cc8c'],
    growth: ['fir', 'deadTree', 'rock'],
    groves: [
      [560, 520],
      [300, 720],
      [150, 640],
      [600, 880],
    ],
    road: [
      [110, 1050],
      [260, 900],
      [460, 1060],
      [540, 700],
      [210, 460],
    ],
    landmarks: [
      ['dragonNest', 400, 570],
      ['loggingCamp', 400, 850],
      ['forestShop', 110, 1060],
    ],
  },
  far: {
    land: ['#e8d898', '#c8cc84'],
    growth: ['maple', 'elm', 'maple', 'bush'],
    groves: [
      [560, 560],
      [150, 700],
      [600, 900],
      [200, 1000],
    ],
    road: [
      [300, 1090],
      [480, 960],
      [360, 760],
      [250, 570],
    ],
    landmarks: [
      ['expedition', 300, 1100],
      ['goddess', 240, 590],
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

const chart = ({ land, growth, groves, road, landmarks: places }: Region): Drawing => ({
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

    c.beginPath();
    c.moveTo(...road[0]);
    for (const [i, [x, y]] of road.slice(1).entries()) c.quadraticCurveTo(road[i][0], y, x, y);
    stroke('#8a683c80', 20);
    stroke('#fff0c8', 14);

    const random = chance(growth.length);
    const at = (quads: readonly Quad[], [x, y]: Spot, size: number): Quad[] =>
      quads.map(quad => ({ ...quad, corners: quad.corners.map((value, k) => value * size + (k % 2 ? -y : x)) }));
    const trees = groves.flatMap(([x, y]) =>
      Array.from({ length: 6 }, (_, i): [Spot, Quad[], number] => {
        const turn = (i * Math.PI) / 3 + random();
        const quads = sceneryQuads(sceneryOf(growth[i % growth.length]), 0);
        return [[x + 44 * Math.cos(turn), y + 24 * Math.sin(turn)], quads, 0.36 + 0.14 * random()];
      }),
    );
    const houses = places.map(([name, x, y]): [Spot, Quad[], number] => [
      [x, y],
      landmarkQuads(landmarks.get(buildings[name].id)!, 'Idle', 0),
      0.42,
    ]);
    for (const [spot, quads, size] of [...trees, ...houses].sort(([a], [b]) => a[1] - b[1])) paintQuads(c, at(quads, spot, size));
  },
});

registerPictures('System/Teleport/Textures', path => {
  if (path === 'sea') return sea;
  const region = regions[path];
  return region ? chart(region) : (views[path] ?? farView);
});
