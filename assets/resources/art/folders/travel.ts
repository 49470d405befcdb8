import { buildings, maps } from '#content/world';
import { type Drawing, type Quad, registerPictures } from '#engine/picture';
import { chance } from '../brush/chance';
import { INK } from '../brush/colours';
import { down, radial } from '../brush/pen';
import { scalable } from '../brush/scalable';
import { boundsOf, paintQuads } from '../figures/flatten';
import { bridge, compass, crossings, mountain, type Rock, type Spot, winding } from '../land/chartSigns';
import { landmarkQuads, landmarks } from '../land/landmarks/landmarks';
import { type SceneryName, sceneryOf, sceneryQuads } from '../land/scenery/scenery';
import { fir } from '../scenes/layers';
import { bannerPicture } from '../scenes/scenes';
import { theme } from '../scenes/themes';
import { words } from './compose';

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

type Sight = keyof typeof buildings | SceneryName;
interface Region {
  /** Its coast is another for each seed. */
  readonly seed: number;
  readonly land: readonly [string, string];
  readonly river: readonly Spot[];
  /** Where the road leads, one after the other: to teleports, which stand there as entries of the list, and to what is only seen. */
  readonly road: readonly (readonly [...Spot, sight?: Sight, name?: string])[];
  readonly groves: readonly (readonly [growth: readonly SceneryName[], ...Spot])[];
  readonly rock: Rock;
  /** Summits stay below the tabs, which on wide and on short screens lie over the upper edge. */
  readonly mountains: readonly (readonly [...Spot, size: number])[];
}
const regions: Readonly<Record<string, Region | undefined>> = {
  '1/bg/1': {
    seed: 540,
    land: ['#68c048', '#c0e060'],
    river: [
      [450, 380],
      [385, 540],
      [425, 760],
      [340, 930],
      [390, 1200],
    ],
    road: [
      [520, 670],
      [480, 1030, 'loggingCamp', '伐木场'],
      [200, 880],
      [270, 650, 'guildGate', '主城'],
    ],
    groves: [
      [['oak', 'lime', 'bush'], 130, 740],
      [['fir', 'spruce'], 600, 500],
      [['cherry', 'appleTree', 'roseBush'], 130, 560],
      [['wheat', 'wheat', 'scarecrow', 'wheat', 'hay'], 250, 1010],
      [['mossRock', 'rock', 'berryBush'], 600, 830],
      [['birch', 'bush', 'logs'], 590, 960],
      [['roseBush', 'bush', 'berryBush'], 320, 810],
      [['oak', 'bush', 'lime', 'elm'], 250, 1110],
    ],
    rock: 'snow',
    mountains: [
      [172, 500, 0.75],
      [232, 484, 1],
      [292, 512, 0.7],
      [516, 502, 0.85],
      [572, 484, 1],
    ],
  },
  '1/bg/2': {
    seed: 220,
    land: ['#e08c54', '#8cc850'],
    river: [
      [420, 380],
      [330, 560],
      [400, 740],
      [350, 900],
      [345, 1010],
      [320, 1200],
    ],
    road: [
      [260, 900],
      [460, 1060],
      [540, 750, 'knightStatue', '苔石遗迹'],
      [210, 460],
    ],
    groves: [
      [['willow', 'reeds', 'willow'], 130, 760],
      [['darkFir', 'deadTree'], 615, 950],
      [['lavaSpires', 'charredTree', 'lavaRock'], 510, 500],
      [['tombstone', 'graveCross', 'tombstone', 'deadTree', 'graveCross'], 580, 1070],
      [['brokenWall', 'mossRock', 'brokenColumn'], 615, 660],
      [['reeds', 'fern', 'signpost', 'reeds'], 150, 1020],
      [['roseBush', 'fern', 'bush'], 250, 660],
      [['spruce', 'fir', 'bush'], 455, 900],
      [['elm', 'oak', 'bush'], 230, 1110],
    ],
    rock: 'lava',
    mountains: [
      [474, 490, 0.9],
      [546, 484, 0.95],
      [606, 512, 0.8],
    ],
  },
  far: {
    seed: 360,
    land: ['#f0bc58', '#a0c84c'],
    river: [
      [520, 380],
      [450, 560],
      [500, 820],
      [380, 960],
      [420, 1200],
    ],
    road: [
      [570, 1000, 'column', '断柱遗迹'],
      [360, 760],
      [180, 600, 'knightStatue', '骑士石像'],
    ],
    groves: [
      [['maple', 'elm', 'bush'], 130, 860],
      [['palm', 'palm', 'fern'], 250, 1060],
      [['elm', 'lime'], 590, 620],
      [['dryTuft', 'mossRock', 'dryTuft'], 340, 520],
      [['palm', 'fern', 'palm'], 600, 820],
    ],
    rock: 'sand',
    mountains: [
      [302, 506, 0.7],
      [366, 500, 0.85],
      [576, 494, 1],
      [616, 532, 0.75],
    ],
  },
};

const quadsOf = (name: Sight): readonly Quad[] =>
  name in buildings
    ? landmarkQuads(landmarks.get(buildings[name as keyof typeof buildings].id)!, 'Idle', 0)
    : sceneryQuads(sceneryOf(name as SceneryName), 0);

/** By map and teleport: what one finds there. */
const sights: Readonly<Record<string, Sight | undefined>> = {
  '1/2': 'ranch',
  '1/3': 'mine',
  '1/4': 'forestShop',
  '1/5': 'crypt',
  '1/14': 'dragonNest',
  [`${maps.farLand.id}/1`]: 'expedition',
};
/** As large as it fits, on the picture's foot. */
const sight = (name: Sight): Drawing => ({
  width: 230,
  height: 170,
  bleed: 6,
  draw(c, width, height) {
    const quads = quadsOf(name);
    const { left, right, top, bottom } = boundsOf(quads);
    const size = Math.min(width / (right - left), height / (bottom - top));
    c.translate(width / 2 - ((left + right) / 2) * size, height - bottom * size);
    c.scale(size, size);
    paintQuads(c, quads);
  },
});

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

/** On a wide screen the land is wide, too: all lies farther apart across it and closer together upwards, but nothing is squeezed. */
const chart = ({ seed, land, river, road, groves, rock, mountains }: Region): Drawing => ({
  width: 720,
  height: 1280,
  letters: road.map(([, , , name]) => (name ? words(name).letters : '')).join(''),
  draw(c) {
    const { a, d } = c.getTransform();
    const unit = Math.sqrt(a * d);
    c.scale(unit / a, unit / d);
    const spread = ([x, y]: Spot): Spot => [(x * a) / unit, (y * d) / unit];
    c.lineJoin = c.lineCap = 'round';
    const stroke = (colour: string, lineWidth: number): void => {
      c.strokeStyle = colour;
      c.lineWidth = lineWidth;
      c.stroke();
    };
    const island = () => {
      c.beginPath();
      for (let turn = 0; turn < 2 * Math.PI; turn += Math.PI / 60) {
        const reach =
          (1 + 0.05 * Math.sin(5 * turn + seed) + 0.025 * Math.sin(11 * turn)) /
          (Math.abs(Math.cos(turn)) ** 3 + Math.abs(Math.sin(turn)) ** 3) ** (1 / 3);
        c.lineTo(...spread([360 + 312 * reach * Math.cos(turn), 775 + 385 * reach * Math.sin(turn)]));
      }
      c.closePath();
    };
    const random = chance(seed);
    for (let i = 0; i < 60; i++) {
      const [x, y] = spread([720 * random(), 1280 * random()]);
      c.beginPath();
      c.moveTo(x - 16, y);
      c.quadraticCurveTo(x - 8, y - 9, x, y);
      c.quadraticCurveTo(x + 8, y - 9, x + 16, y);
      stroke('#ffffff38', 3);
    }
    compass(c, ...spread([662, 1138]));
    // The land stands out of the water: below its beach one sees the bank.
    for (const [colour, lineWidth, drop] of [
      ['#ffffff28', 74, 8],
      ['#ffffff50', 46, 10],
      [INK, 28, 14],
      ['#a87844', 22, 14],
      [INK, 28, 0],
      ['#f0dca4', 22, 0],
    ] as const) {
      c.save();
      c.translate(0, drop);
      island();
      c.restore();
      stroke(colour, lineWidth);
    }
    c.fillStyle = down(c, land, 400, 1160);
    c.fill();
    c.save();
    c.clip();
    stroke('#1c482c30', 60);
    for (let i = 0; i < 26; i++) {
      c.beginPath();
      c.ellipse(...spread([720 * random(), 400 + 780 * random()]), 40 + 70 * random(), 14 + 22 * random(), 0, 0, 2 * Math.PI);
      c.fillStyle = i % 2 ? '#ffffa81c' : '#1c482c1c';
      c.fill();
    }
    for (let i = 0; i < 90; i++) {
      const [x, y] = spread([720 * random(), 400 + 780 * random()]);
      c.beginPath();
      for (const lean of [-5, 0, 5]) {
        c.moveTo(x + lean / 2, y);
        c.lineTo(x + lean, y - 8 + Math.abs(lean) / 2);
      }
      stroke('#1c482c60', 2.5);
    }
    const trace = (line: readonly Spot[]): void => {
      c.beginPath();
      for (const spot of line) c.lineTo(...spot);
    };
    const water = winding(river.map(spread));
    trace(water);
    for (const [colour, lineWidth] of [
      ['#1c482c40', 48],
      ['#f0dca4', 40],
      ['#3c94d0', 32],
      ['#7ccaf0', 20],
    ] as const)
      stroke(colour, lineWidth);
    c.restore();

    const stops = road.map(([x, y, thing, name]) => ({ thing, spot: spread([x, y]), name }));
    for (const [x, y, size] of mountains.toSorted((a, b) => a[1] - b[1])) mountain(c, rock, spread([x, y]), size);
    const way = winding(stops.map(({ spot }) => spot));
    trace(way);
    stroke('#7c5428', 22);
    stroke('#f4d898', 15);
    for (const crossing of crossings(way, water)) bridge(c, crossing, 84);

    const trees = groves.flatMap(([growth, ...spot]) =>
      Array.from({ length: 5 }, (_, i): [SceneryName, number, number, number] => {
        const turn = i * 2.4 + random() * 0.6;
        const [x, y] = spread(spot);
        return [growth[i % growth.length], x + 15 * i * Math.cos(turn), y + 8 * i * Math.sin(turn), 0.36 + 0.2 * random()];
      }),
    );
    const show = (things: readonly (readonly [Sight, ...Spot, size: number])[]) => {
      for (const [name, x, y, size] of things.toSorted((a, b) => a[2] - b[2]))
        paintQuads(
          c,
          quadsOf(name).map(quad => ({ ...quad, corners: quad.corners.map((value, k) => value * size + (k % 2 ? -y : x)) })),
        );
    };
    const sizeOf = (thing: string, name?: string): number => (thing in buildings ? 0.42 : 0.7) * (name ? 0.8 : 1);
    show([...trees, ...stops.flatMap(({ thing, spot, name }) => (thing ? [[thing, ...spot, sizeOf(thing, name)] as const] : []))]);
    for (const { spot, name } of stops) {
      if (!name) continue;
      const [x, y] = spot;
      const sign = words(name);
      c.save();
      c.translate(x - sign.width / 2, y + 12);
      sign.draw(c, sign.width, sign.height);
      c.restore();
    }
  },
});

/** White, to be tinted: hills with firs that go on where they end, for a land that passes by. */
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
  return region ? chart(region) : (views[path] ?? farView);
});
