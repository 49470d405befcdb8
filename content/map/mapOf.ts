import { hash } from '#art/brush/chance';
import type { TiledMapData, TiledObject, TileLayerData } from '#engine/tiled/mapData';
import { pb } from '#protocol/pb';
import type { TaskId } from '../world';

const TILE = { width: 200, height: 120 };

/** A kind of thing that stands on the map: its ground, and what it is. */
export type Thing = { ground: string } & (
  | { picture: string; unitID: number }
  | { group: 'monsterLayer' | 'materialLayer' | 'otherObjectLayer' | 'taskObjectLayer'; point: string }
);

export interface MapPlan {
  /** One character for each tile. */
  plan: string;
  /** Pictures of the ground by character; one of several is chosen for each tile. */
  ground: Record<string, string[]>;
  /** Characters that nobody can walk on. */
  blocked: string;
  things: Record<string, Thing>;
  /** Middle of every named place, by its number: a tile belongs to the nearest. */
  places: Record<number, [x: number, y: number]>;
  /** Where main tasks take place; the code finds the way there. */
  tasks?: { [Id in TaskId]?: [x: number, y: number] };
}

interface MapObject extends TiledObject {
  /** Name by which the code finds the object. */
  pointID?: string;
}

/** Drawn above the ground, in this order. Units stand on the "unitLayer"; the others can be painted on. */
const upperLayers = ['surfaceLayer', 'decorateLayer', 'unitLayer', 'mistShadowLayer', 'mistLayer', 'blockLayer'];

/** Tasks, monsters and materials are loaded by areas of so many tiles a side. */
const AREA = 10;

/** Flag tiles paint numbers: the first of them stands two before the number 1. */
const FLAGS = { name: 'FlagImage', firstGid: 1001 };

/** Draws up a map from a plan in letters. */
export function mapOf({ plan, ground, blocked, things, places, tasks = {} }: MapPlan): TiledMapData {
  const rows = plan.trim().split('\n');
  const width = rows[0]!.length;
  const uneven = rows.findIndex(row => row.length !== width);
  if (uneven >= 0) throw new Error(`Row ${uneven + 1} of the map is ${rows[uneven]!.length} tiles wide, not ${width}`);
  const letters = [...rows.join('')];

  const images = [...new Set(Object.values(ground).flat())];
  const pictures = Object.values(things).flatMap(thing => ('picture' in thing ? [thing] : []));
  const firstPicture = images.length + 1;
  const groups = Object.fromEntries(
    ['staticLayer', 'monsterLayer', 'materialLayer', 'taskObjectLayer', 'otherObjectLayer', 'blockObjectLayer'].map(name => [
      name,
      [] as MapObject[],
    ]),
  );
  const counts = new Map<string, number>();
  let lastId = 0;
  const place = (group: string, index: number, more: Partial<MapObject>) => {
    const [x, y] = [(index % width) * TILE.height, Math.floor(index / width) * TILE.height];
    groups[group]!.push({ id: ++lastId, x, y, width: TILE.height, height: TILE.height, visible: true, ...more });
  };

  const floor = letters.map((letter, index) => {
    const thing = things[letter];
    const choice = ground[thing?.ground ?? letter];
    if (!choice) throw new Error(`The map has "${letter}" in row ${Math.floor(index / width) + 1}, which stands for nothing`);
    if (thing && 'picture' in thing) place('staticLayer', index, { gid: firstPicture + pictures.indexOf(thing) });
    else if (thing) {
      const number = (counts.get(thing.point) ?? 0) + 1;
      counts.set(thing.point, number);
      place(thing.group, index, { pointID: `${thing.point}${number}` });
    }
    // A fixed mixture that shows no pattern.
    return images.indexOf(choice[hash(`${index}`) % choice.length]!) + 1;
  });
  for (const [id, [x, y]] of Object.entries(tasks)) {
    if (blocked.includes(letters[x + y * width]!)) throw new Error(`Nobody can reach the task ${id} at (${x}, ${y})`);
    place('taskObjectLayer', x + y * width, { pointID: `task${id}` });
  }
  for (const { from, length } of runs(letters, width, blocked)) place('blockObjectLayer', from, { width: length * TILE.height });

  const paint = (numberAt: (x: number, y: number) => number) =>
    letters.map((_, index) => FLAGS.firstGid + 2 + numberAt(index % width, Math.floor(index / width)));
  const layer = (name: string, data: number[], visible = true): TileLayerData => ({ name, visible, data });
  const tileset = (name: string, firstGid: number, paths: string[]) => ({
    name,
    firstGid,
    tileWidth: TILE.width,
    tileHeight: TILE.height,
    images: paths.map(path => `${path}.png`),
  });
  const areasInARow = Math.ceil(width / AREA);
  return {
    width,
    height: rows.length,
    tileWidth: TILE.width,
    tileHeight: TILE.height,
    tilesets: [
      tileset('GroundImage', 1, images),
      tileset(
        'StaticImage',
        firstPicture,
        pictures.map(({ picture }) => `TestTiledImageSet/${picture}`),
      ),
      tileset(FLAGS.name, FLAGS.firstGid, []),
    ],
    layers: [
      layer('groundLayer', floor),
      ...upperLayers.map(name => layer(name, new Array<number>(letters.length).fill(0))),
      layer(
        'areaLayer',
        paint((x, y) => 1 + Math.floor(x / AREA) + Math.floor(y / AREA) * areasInARow),
        false,
      ),
      layer(
        'worldAreaLayer',
        paint((x, y) => nearest(places, x, y)),
        false,
      ),
    ],
    groups: Object.entries(groups).map(([name, objects]) => ({ name, objects })),
    tileProperties: Object.fromEntries(
      pictures.map(({ unitID }, index) => [
        firstPicture + index,
        { unitID, unitCategory: pb.UNIT_CATEGORY.UNIT_CATEGORY_STATIC, unitType: 0 },
      ]),
    ),
    staticImages: Object.fromEntries(pictures.map(({ unitID, picture }) => [unitID, { imageName: `../${picture}.png` }])),
  };
}

/** Stretches of a row that are blocked: a few long boxes in place of many small ones. */
function runs(letters: readonly string[], width: number, blocked: string): { from: number; length: number }[] {
  const found: { from: number; length: number }[] = [];
  letters.forEach((letter, index) => {
    if (!blocked.includes(letter)) return;
    const last = found.at(-1);
    if (last && last.from + last.length === index && index % width !== 0) last.length++;
    else found.push({ from: index, length: 1 });
  });
  return found;
}

function nearest(places: MapPlan['places'], x: number, y: number): number {
  const distances = Object.entries(places).map(([id, [px, py]]) => ({ id: Number(id), distance: Math.hypot(px - x, py - y) }));
  return distances.reduce((best, next) => (next.distance < best.distance ? next : best)).id;
}
