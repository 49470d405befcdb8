import { chance } from '#art/brush/chance';
import { INK } from '#art/brush/colours';
import { clipped, down, ellipse, finish, stroke } from '#art/brush/pen';
import { paintQuads } from '#art/figures/flatten';
import { words } from '#art/folders/compose';
import { buildings } from '#content/world';
import type { Ctx, Drawing, Quad } from '#engine/picture';
import { landmarkQuads, landmarks } from '../landmarks/landmarks';
import { type SceneryName, sceneryOf, sceneryQuads } from '../scenery/scenery';
import { bridge, compass, crossings, mountain, type Rock, type Spot, winding } from './signs';

/** A building or a piece of scenery, as one sees it from afar. */
export type Sight = keyof typeof buildings | SceneryName;

export const sightQuads = (name: Sight): readonly Quad[] =>
  name in buildings
    ? landmarkQuads(landmarks.get(buildings[name as keyof typeof buildings].id)!, 'Idle', 0)
    : sceneryQuads(sceneryOf(name as SceneryName), 0);

/** A land on a sheet of 720 by 1280. */
export interface Region {
  /** Shapes the coast: each seed has another one. */
  readonly seed: number;
  readonly land: readonly [string, string];
  readonly river: readonly Spot[];
  /** The places along the road, in order. Places without a sight hold the teleports of the list; the others are scenery. */
  readonly road: readonly (readonly [...Spot, sight?: Sight, name?: string])[];
  readonly groves: readonly (readonly [growth: readonly SceneryName[], ...Spot])[];
  readonly rock: Rock;
  /** Summits stay below the tabs, which on wide and on short screens lie over the upper edge. */
  readonly mountains: readonly (readonly [...Spot, size: number])[];
}

/**
 * The paper of a chart. On a wide screen the land is wide, too: `spread` puts things farther apart across it and closer together upwards,
 * but nothing is squeezed.
 */
interface Sheet {
  readonly c: Ctx;
  readonly random: () => number;
  spread(spot: Spot): Spot;
}
function sheetOf(c: Ctx, seed: number): Sheet {
  const { a, d } = c.getTransform();
  const unit = Math.sqrt(a * d);
  c.scale(unit / a, unit / d);
  c.lineCap = 'round';
  return { c, random: chance(seed), spread: ([x, y]) => [(x * a) / unit, (y * d) / unit] };
}

function waves({ c, random, spread }: Sheet): void {
  for (let i = 0; i < 60; i++) {
    const [x, y] = spread([720 * random(), 1280 * random()]);
    c.beginPath();
    c.moveTo(x - 16, y);
    c.quadraticCurveTo(x - 8, y - 9, x, y);
    c.quadraticCurveTo(x + 8, y - 9, x + 16, y);
    finish(c, { line: '#ffffff38', width: 3 });
  }
}

/** Traces the coast, a rounded box with bays, and leaves it as the current path. */
function coast({ c, spread }: Sheet, seed: number): void {
  c.beginPath();
  for (let turn = 0; turn < 2 * Math.PI; turn += Math.PI / 60) {
    const reach =
      (1 + 0.05 * Math.sin(5 * turn + seed) + 0.025 * Math.sin(11 * turn)) /
      (Math.abs(Math.cos(turn)) ** 3 + Math.abs(Math.sin(turn)) ** 3) ** (1 / 3);
    c.lineTo(...spread([360 + 312 * reach * Math.cos(turn), 775 + 385 * reach * Math.sin(turn)]));
  }
  c.closePath();
}
/** Paints the land, with a bank between its beach and the water. */
function island(sheet: Sheet, { seed, land }: Region): void {
  const { c } = sheet;
  for (const [line, width, drop] of [
    ['#ffffff28', 74, 8],
    ['#ffffff50', 46, 10],
    [INK, 28, 14],
    ['#a87844', 22, 14],
    [INK, 28, 0],
    ['#f0dca4', 22, 0],
  ] as const) {
    c.save();
    c.translate(0, drop);
    coast(sheet, seed);
    c.restore();
    finish(c, { line, width });
  }
  finish(c, { fill: down(c, land, 400, 1160) });
}

/** Hollows, light patches and tufts. */
function turf({ c, random, spread }: Sheet): void {
  const anywhere = (): Spot => spread([720 * random(), 400 + 780 * random()]);
  for (let i = 0; i < 26; i++)
    ellipse(c, ...anywhere(), 40 + 70 * random(), 14 + 22 * random(), { fill: i % 2 ? '#ffffa81c' : '#1c482c1c' });
  for (let i = 0; i < 90; i++) {
    const [x, y] = anywhere();
    c.beginPath();
    for (const lean of [-5, 0, 5]) {
      c.moveTo(x + lean / 2, y);
      c.lineTo(x + lean, y - 8 + Math.abs(lean) / 2);
    }
    finish(c, { line: '#1c482c60', width: 2.5 });
  }
}

const river = (c: Ctx, water: readonly Spot[]): void => {
  for (const [colour, width] of [
    ['#1c482c40', 48],
    ['#f0dca4', 40],
    ['#3c94d0', 32],
    ['#7ccaf0', 20],
  ] as const)
    stroke(c, water.flat(), colour, width);
};
function road(c: Ctx, way: readonly Spot[], water: readonly Spot[]): void {
  stroke(c, way.flat(), '#7c5428', 22);
  stroke(c, way.flat(), '#f4d898', 15);
  for (const crossing of crossings(way, water)) bridge(c, crossing, 84);
}

type Thing = readonly [name: Sight, x: number, y: number, size: number];

/** What grows in the groves: five things around each spot. */
const growthOf = ({ groves }: Region, { random, spread }: Sheet): Thing[] =>
  groves.flatMap(([growth, ...spot]) =>
    Array.from({ length: 5 }, (_, i): Thing => {
      const turn = i * 2.4 + random() * 0.6;
      const [x, y] = spread(spot);
      return [growth[i % growth.length], x + 15 * i * Math.cos(turn), y + 8 * i * Math.sin(turn), 0.36 + 0.2 * random()];
    }),
  );
/** The sights along the road. Those with a name are smaller, since it stands below them. */
const sightsOf = ({ road }: Region, { spread }: Sheet): Thing[] =>
  road.flatMap(([x, y, sight, name]) => (sight ? [[sight, ...spread([x, y]), (sight in buildings ? 0.42 : 0.7) * (name ? 0.8 : 1)]] : []));

function show(c: Ctx, things: readonly Thing[]): void {
  for (const [name, x, y, size] of things.toSorted((a, b) => a[2] - b[2]))
    paintQuads(
      c,
      sightQuads(name).map(quad => ({ ...quad, corners: quad.corners.map((value, i) => value * size + (i % 2 ? -y : x)) })),
    );
}
/** The size of names of mere sights, as a share of those of places that one travels to. */
const SIGHT_NAME_SCALE = 0.75;
function nameSights({ c, spread }: Sheet, { road }: Region): void {
  for (const [x, y, , name] of road) {
    if (!name) continue;
    const [middle, foot] = spread([x, y]);
    const sign = words(name);
    c.save();
    c.translate(middle - (SIGHT_NAME_SCALE * sign.width) / 2, foot + 12);
    c.scale(SIGHT_NAME_SCALE, SIGHT_NAME_SCALE);
    sign.draw(c, sign.width, sign.height);
    c.restore();
  }
}

export const chart = (region: Region): Drawing => ({
  width: 720,
  height: 1280,
  letters: region.road.map(([, , , name]) => (name ? words(name).letters : '')).join(''),
  draw(c) {
    const sheet = sheetOf(c, region.seed);
    const { spread } = sheet;
    const water = winding(region.river.map(spread));
    const way = winding(region.road.map(([x, y]) => spread([x, y])));
    waves(sheet);
    compass(c, ...spread([662, 1138]));
    island(sheet, region);
    clipped(c, () => {
      finish(c, { line: '#1c482c30', width: 60 });
      turf(sheet);
      river(c, water);
    });
    for (const [x, y, size] of region.mountains.toSorted((a, b) => a[1] - b[1])) mountain(c, region.rock, spread([x, y]), size);
    road(c, way, water);
    show(c, [...growthOf(region, sheet), ...sightsOf(region, sheet)]);
    nameSights(sheet, region);
  },
});
