import { buildings } from '#content/world';
import { type Ctx, type Drawing, registerPictures } from '#engine/picture';
import { chance } from '../brush/chance';
import { INK } from '../brush/colours';
import { down, radial } from '../brush/pen';
import { scalable } from '../brush/scalable';
import { paintQuads } from '../figures/flatten';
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

type Spot = readonly [x: number, y: number];
interface Region {
  readonly land: readonly [string, string];
  /**
   * What one sees from afar, in the order in which the road leads there, with its name. Where one can travel to, the teleport's card hangs
   * above or below, and names it.
   */
  readonly road: readonly (readonly [keyof typeof buildings | SceneryName, ...Spot, name?: string])[];
  readonly groves: readonly (readonly [growth: readonly SceneryName[], ...Spot])[];
}
const regions: Readonly<Record<string, Region | undefined>> = {
  '1/bg/1': {
    land: ['#74bc48', '#b4d858'],
    road: [
      ['mine', 540, 840],
      ['loggingCamp', 440, 1030, '伐木场'],
      ['ranch', 205, 1082],
      ['guildGate', 270, 650, '主城'],
    ],
    groves: [
      [['oak', 'lime', 'bush'], 150, 730],
      [['fir', 'spruce'], 590, 560],
      [['cherry', 'appleTree', 'roseBush'], 400, 490],
    ],
  },
  '1/bg/2': {
    land: ['#b87c54', '#84b458'],
    road: [
      ['forestShop', 220, 1070],
      ['crypt', 480, 962],
      ['knightStatue', 540, 750, '苔石遗迹'],
      ['dragonNest', 235, 680],
    ],
    groves: [
      [['willow', 'reeds', 'willow'], 120, 820],
      [['darkFir', 'deadTree'], 615, 960],
      [['lavaSpires', 'charredTree', 'lavaRock'], 440, 520],
    ],
  },
  far: {
    land: ['#e8b858', '#98bc4c'],
    road: [
      ['expedition', 360, 990],
      ['column', 560, 760, '断柱遗迹'],
      ['knightStatue', 230, 610, '骑士石像'],
    ],
    groves: [
      [['maple', 'elm', 'bush'], 130, 860],
      [['palm', 'palm', 'fern'], 560, 1050],
      [['elm', 'lime'], 400, 540],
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

/** A line through all spots that bends before and after each. */
function wind(c: Ctx, spots: readonly Spot[]): void {
  c.beginPath();
  c.moveTo(...spots[0]);
  for (let i = 1; i < spots.length; i++) {
    const [before, from, to, after] = [spots[i - 2] ?? spots[i - 1], spots[i - 1], spots[i], spots[i + 1] ?? spots[i]];
    const bend = (at: Spot, ahead: Spot, behind: Spot): Spot => [at[0] + (ahead[0] - behind[0]) / 5, at[1] + (ahead[1] - behind[1]) / 5];
    c.bezierCurveTo(...bend(from, to, before), ...bend(to, from, after), ...to);
  }
}

/** On a wide screen the land is wide, too: all lies farther apart across it and closer together upwards, but nothing is squeezed. */
const chart = ({ land, road, groves }: Region): Drawing => ({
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
          (1 + 0.05 * Math.sin(5 * turn + road[0][1]) + 0.025 * Math.sin(11 * turn)) /
          (Math.abs(Math.cos(turn)) ** 3 + Math.abs(Math.sin(turn)) ** 3) ** (1 / 3);
        c.lineTo(...spread([360 + 312 * reach * Math.cos(turn), 775 + 385 * reach * Math.sin(turn)]));
      }
      c.closePath();
    };
    island();
    for (const [colour, lineWidth] of [
      ['#ffffff28', 70],
      ['#ffffff50', 44],
      [INK, 28],
      ['#f0dca4', 22],
    ] as const)
      stroke(colour, lineWidth);
    c.fillStyle = down(c, land, 400, 1160);
    c.fill();
    const random = chance(road[0][1]);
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
    c.restore();

    const stops = road.map(([thing, x, y, name]) => ({ thing, spot: spread([x, y]), name }));
    wind(
      c,
      stops.map(({ spot }) => spot),
    );
    stroke('#7c5428', 22);
    stroke('#f4d898', 15);

    const trees = groves.flatMap(([growth, ...spot]) =>
      Array.from({ length: 5 }, (_, i): [SceneryName, number, number, number] => {
        const turn = i * 2.4 + random() * 0.6;
        const [x, y] = spread(spot);
        return [growth[i % growth.length], x + 15 * i * Math.cos(turn), y + 8 * i * Math.sin(turn), 0.36 + 0.2 * random()];
      }),
    );
    const show = (things: readonly (readonly [keyof typeof buildings | SceneryName, ...Spot, size: number])[]) => {
      for (const [name, x, y, size] of things.toSorted((a, b) => a[2] - b[2])) {
        const quads =
          name in buildings
            ? landmarkQuads(landmarks.get(buildings[name as keyof typeof buildings].id)!, 'Idle', 0)
            : sceneryQuads(sceneryOf(name as SceneryName), 0);
        paintQuads(
          c,
          quads.map(quad => ({ ...quad, corners: quad.corners.map((value, k) => value * size + (k % 2 ? -y : x)) })),
        );
      }
    };
    const sizeOf = (thing: string, name?: string): number => (thing in buildings ? 0.42 : 0.7) * (name ? 0.8 : 1);
    show([...trees, ...stops.map(({ thing, spot, name }) => [thing, ...spot, sizeOf(thing, name)] as const)]);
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
  const region = regions[path];
  return region ? chart(region) : (views[path] ?? farView);
});
