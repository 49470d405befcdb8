import type { SceneryName } from '#art/land/scenery/scenery';
import { pb } from '#protocol/pb';
import { looks } from '../looks';
import type { Terms, Thing } from './plan';
import type { Point } from './shapes';

/** Functions that describe the things in a zone. */

interface Known {
  id: number;
}

export const stands = (name: SceneryName, ...places: readonly Point[]): Thing[] => places.map(at => ({ kind: 'scenery', name, at }));
/** Mirrored scenery. A mirrored fence runs along y. */
export const turned = (name: SceneryName, ...places: readonly Point[]): Thing[] =>
  places.map(at => ({ kind: 'scenery', name, at, mirrored: true }));

export const inRow = ([x, y]: Point, [stepX, stepY]: Point, count: number): Point[] =>
  Array.from({ length: count }, (_, i) => [x + stepX * i, y + stepY * i]);
export const inRing = ([x, y]: Point, radius: number, count: number, from = 0.5): Point[] =>
  Array.from({ length: count }, (_, i) => {
    const angle = ((i + from) / count) * Math.PI * 2;
    return [x + Math.cos(angle) * radius, y + Math.sin(angle) * radius];
  });

/** A named point. With `spread`, units are placed at random on a square of so many tiles. */
export const point = (name: string, at?: Point, spread?: number): Thing => ({ kind: 'point', name, at, spread });
const numbered =
  (name: string) =>
  (at?: Point): Thing => ({ kind: 'point', name, numbered: true, at });
/** A place where the server puts a chest. */
export const chestPoint = numbered('chest');
/** A place where the server puts a unit of its own. */
export const serverPoint = numbered('server');
export const serverPoints: readonly Thing[] = [chestPoint(), chestPoint(), serverPoint()];

export const pack = ({ id }: Known, at?: Point, count = 3): Thing => ({ kind: 'monster', unit: id, count, at });
export const packs = (...monsters: readonly Known[]): Thing[] => monsters.map(monster => pack(monster));
/** Monsters in groups of two, for players who have just begun. */
export const pairs = (...monsters: readonly Known[]): Thing[] => monsters.map(monster => pack(monster, undefined, 2));
/** A single monster. `number` is for monsters that the code finds by their point. */
export const single = ({ id }: Known, at: Point, number?: number): Thing => ({ kind: 'monster', unit: id, count: 1, at, number });
/** Trees, ores or animals close together, each on a point of its own. */
export const cluster = ({ id }: Known, count: number, at?: Point): Thing => ({ kind: 'material', unit: id, count, at });

export const goalOf = (thing: Thing, ...tasks: readonly Known[]): Thing => ({ ...thing, tasks });

const Type = pb.FUNCTION_UNIT_TYPE;
const functionUnit =
  (type: pb.FUNCTION_UNIT_TYPE, look?: Known) =>
  ({ id }: Known, at: Point, terms?: Terms): Thing => ({ kind: 'function', type, unit: id, look: look?.id ?? id, at, terms });

export const building = functionUnit(Type.FUNCTION_UNIT_TYPE_BUILDING);
export const mistLamp = functionUnit(Type.FUNCTION_UNIT_TYPE_MISTY, looks.mist);
export const teleport = functionUnit(Type.FUNCTION_UNIT_TYPE_TELEPORTATION, looks.teleport);
export const circle = functionUnit(Type.FUNCTION_UNIT_TYPE_TELEPORTATION_CIRCLE, looks.circle);
export const fallenHero = functionUnit(Type.FUNCTION_UNIT_TYPE_DEATH_HERO, looks.fallenHero);
export const deposit = functionUnit(Type.FUNCTION_UNIT_TYPE_SPECIAL_MATERIAL, looks.deposit);
