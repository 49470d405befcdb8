import type { SceneryName } from '#art/land/scenery/scenery';
import { mapOf } from '#content/map/mapOf';
import type { Thing, Zone } from '#content/map/plan/plan';
import { disc, type Point, rect, type Shape } from '#content/map/plan/shapes';
import { mistLamp, point, stands } from '#content/map/plan/things';
import { guardPoint, type TempleRoom, templeBosses, templeGrid, templeRooms } from '../temple';

/** The tiles from room to room, walls included. */
const CELL = 12;
/** The near edge of a room's floor, in tiles. */
const NEAR = 2;
/** The far edge of a room's floor, in tiles. */
const FAR = 10;
/** The middle of a room, in tiles. */
const MID = 6;

function cellOf(area: number): Point {
  const y = templeGrid.findIndex(line => line.includes(area));
  return [templeGrid[y].indexOf(area), y];
}

function wayTo(from: TempleRoom, to: TempleRoom): Point {
  const here = cellOf(from.area);
  const there = cellOf(to.area);
  return [there[0] - here[0], there[1] - here[1]];
}

/** A point in a room, from the room's middle: `ahead` tiles along a way, and `aside` tiles to its side. */
const along = ([x, y]: Point, ahead: number, aside = 0): Point => [MID + x * ahead + y * aside, MID + y * ahead + x * aside];

/** The passage into the next room. It reaches beyond the cell, where the other room's half continues it. */
function passage(way: Point, half = 1.5): Shape {
  const a = along(way, 0, -half);
  const b = along(way, 8, half);
  return rect(Math.min(a[0], b[0]), Math.min(a[1], b[1]), Math.max(a[0], b[0]), Math.max(a[1], b[1]));
}

const corners: readonly Point[] = [
  [2.6, 2.6],
  [9.4, 2.6],
  [2.6, 9.4],
  [9.4, 9.4],
];
const alongBackWalls: readonly Point[] = [
  [2.5, 4],
  [4, 2.5],
  [2.5, 8],
  [8, 2.5],
];
/** Scenery along the back walls, which tells the rooms apart. */
const furniture: readonly SceneryName[] = ['column', 'brokenColumn', 'knightStatue', 'amethyst', 'menhir', 'tombstone'];

/** The team's starting point. A phone shows the first guards from here, and the lamp that opens the way on. */
const start: Point = [5.2, 6.5];
const firstGuards: Point = [7.4, 5.7];

function zoneOf(room: TempleRoom, i: number): Zone {
  const { area, guards } = room;
  const before: TempleRoom | undefined = templeRooms[i - 1];
  const next: TempleRoom | undefined = templeRooms[i + 1];
  const back = before && wayTo(room, before);
  const on = next && wayTo(room, next);
  // The guards face the door by which the team comes.
  const inwards: Point = back ? [-back[0], -back[1]] : [1, 0];
  const isThrone = guards.some(([monster]) => templeBosses.includes(monster));
  const things: Thing[] = [
    ...guards.map(([, count], nth) => {
      const place = before ? along(inwards, 1.2, nth ? 1.6 : -1.6) : firstGuards;
      return point(`monster${guardPoint(area, nth)}`, count > 1 ? place : along(inwards, 0.6), count > 1 ? 1.4 : 0);
    }),
    ...stands(isThrone ? 'redMedallion' : 'blueMedallion', [MID, MID]),
    ...stands('brazier', ...corners),
    ...stands('torch', [NEAR + 0.1, 3.2], [3.2, NEAR + 0.1], [NEAR + 0.1, 8.8], [8.8, NEAR + 0.1]),
    ...stands(isThrone ? 'redFlag' : furniture[i % furniture.length], ...alongBackWalls),
  ];
  if (!before) things.push(point('DungeonPoint1', start));
  if (next && on) things.push(mistLamp({ id: next.area }, along(on, 3.2, 2)));
  const paving = isThrone ? [] : [[i % 2 ? 'oldPaving' : 'cobbles', disc(MID, MID, 2.6)] as const];
  // The carpet shows the way on, and lies before every throne.
  const carpet = [...(isThrone ? [rect(MID - 2.75, MID - 2.75, MID + 2.75, MID + 2.75)] : []), ...(on ? [passage(on, 0.75)] : [])];
  const [x, y] = cellOf(area);
  return {
    area,
    cell: { at: [x * CELL, y * CELL], size: [CELL, CELL] },
    land: [rect(NEAR, NEAR, FAR, FAR), ...[back, on].flatMap(way => (way ? passage(way) : []))],
    paint: [...paving, ['carpet', ...carpet]],
    mist: before && { id: area },
    scatter: 0.3,
    things,
  };
}

export default mapOf({ size: [4 * CELL, 4 * CELL], theme: 'temple', zones: templeRooms.map(zoneOf) });
