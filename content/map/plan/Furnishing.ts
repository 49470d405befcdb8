import { chance, pick } from '#art/brush/chance';
import { tileWidth } from '#art/land/ground/outline';
import { landmarks } from '#art/land/landmarks/landmarks';
import { type SceneryName, sceneryOf } from '#art/land/scenery/scenery';
import { pb } from '#protocol/pb';
import type { Field } from './Field';
import type { Thing } from './plan';
import { noise, type Point } from './shapes';
import type { Region, Terrain } from './Terrain';

export type PointGroup = 'monsterLayer' | 'materialLayer' | 'taskObjectLayer' | 'otherObjectLayer';
export type FunctionThing = Extract<Thing, { kind: 'function' }>;

const groupOf = (name: string): PointGroup =>
  (['monsterLayer', 'materialLayer', 'taskObjectLayer'] as const).find(group => name.startsWith(group.replace(/(Object)?Layer/, ''))) ??
  'otherObjectLayer';

/** The side of the square on which a pack stands, in tiles. */
const PACK = 1.3;
/** Tiles between the trees or ores of a cluster. */
const SPACING = 0.95;
/** The least distance of monsters from a place where a team arrives or rests, in tiles. */
const MONSTER_DISTANCE = 3.6;

/** The spots of a thing. A cluster winds outwards from its middle; everything else has one spot. */
function spotsOf(thing: Thing, [x, y]: Point): Point[] {
  if (thing.kind !== 'material' || thing.count === 1) return [[x, y]];
  return Array.from({ length: thing.count }, (_, i) => {
    const angle = i * 2.4 + x;
    const reach = SPACING * Math.sqrt(i * 0.5 + 0.3);
    return [x + Math.cos(angle) * reach, y + Math.sin(angle) * reach];
  });
}

interface TakenPoint {
  at: Point;
  radius: number;
  repelsMonsters?: boolean;
}

/** Places a plan's things on its terrain, and scatters small scenery. All positions are in the map's coordinates. */
export class Furnishing {
  readonly scenery: { name: SceneryName; at: Point; mirrored: boolean }[] = [];
  readonly units: FunctionThing[] = [];
  readonly points: { group: PointGroup; name: string; at: Point; spread: number }[] = [];
  readonly placements: { kind: 'monster' | 'material'; area: number; point: number; unit: number; count: number }[] = [];
  readonly solids: { at: Point; size: Point }[] = [];
  private readonly inlays: Point[] = [];
  private readonly taken: TakenPoint[] = [];
  private readonly terrain: Terrain;
  private readonly mapId: number;
  private readonly painted: Field;
  private readonly lastNumbers = new Map<number, number>();

  constructor(terrain: Terrain, mapId: number) {
    this.terrain = terrain;
    this.mapId = mapId;
    this.painted = terrain.joined(zone => [...(zone.paint ?? []).flatMap(([, ...shapes]) => shapes), ...(zone.bridges ?? [])]);
    for (const region of terrain.regions) {
      const [left, top] = region.origin;
      const random = chance(left * 100 + top);
      const things = region.zone.things ?? [];
      for (const thing of things) if (thing.at) this.put(thing, [left + thing.at[0], top + thing.at[1]], region);
      for (const thing of things) if (!thing.at) this.put(thing, this.freestPoint(region, thing, random), region);
      this.scatterScenery(region, random);
    }
  }

  /** The distance to the nearest thing, in tiles. `leastRadius` is the least radius of things where a team arrives or rests. */
  clearanceAt(x: number, y: number, leastRadius = 0): number {
    let least = Infinity;
    for (const { at, radius, repelsMonsters } of this.taken) {
      const [dx, dy] = [at[0] - x, at[1] - y];
      if (dx < 6 && dx > -6)
        least = Math.min(least, Math.sqrt(dx * dx + dy * dy) - (repelsMonsters ? Math.max(radius, leastRadius) : radius));
    }
    return least;
  }

  private put(thing: Thing, at: Point, region: Region): void {
    let goal = at;
    switch (thing.kind) {
      case 'scenery':
        this.addScenery(thing.name, at, thing.mirrored);
        break;
      case 'point':
        this.addPoint(thing.numbered ? `${thing.name}${this.nextNumber(region)}` : thing.name, at, thing.spread);
        this.taken.push({ at, radius: 0.6 + (thing.spread ?? 0) / 2, repelsMonsters: thing.name.startsWith('Teleport') });
        break;
      case 'monster':
        this.addPlacement(thing, at, region, thing.count, thing.count > 1 ? PACK : 0);
        break;
      case 'material':
        for (const spot of spotsOf(thing, at)) this.addPlacement(thing, spot, region, 1, 0);
        break;
      case 'function':
        goal = this.addUnit({ ...thing, at });
    }
    for (const { id } of thing.tasks ?? []) this.addPoint(`task${id}`, goal);
  }

  /** Adds a function unit. Returns the spot before its door. */
  private addUnit(unit: FunctionThing): Point {
    const [x, y] = unit.at;
    const { open, arrival = 0 } = landmarks.get(unit.look) ?? {};
    const size = open?.solid;
    const half = (size?.[0] ?? 0) / 2;
    const door = [x + half + 0.35, y + half + 0.35] as const;
    this.units.push(unit);
    if (size) this.solids.push({ at: unit.at, size });
    this.taken.push({ at: unit.at, radius: Math.max(1, half * 1.3 + 0.6), repelsMonsters: true }, { at: door, radius: 0.5 });
    // The unit's position is where the team arrives. Its picture stands beside that.
    if (arrival) this.taken.push({ at: [x - arrival / tileWidth, y + arrival / tileWidth], radius: 1.5 });
    if (unit.type === pb.FUNCTION_UNIT_TYPE.FUNCTION_UNIT_TYPE_BUILDING) this.addPoint(`task${unit.unit}`, door);
    return door;
  }

  private addScenery(name: SceneryName, at: Point, mirrored = false): void {
    const { solid, flat = 0 } = sceneryOf(name);
    if (flat) this.inlays.push(at);
    this.scenery.push({ name, at: [at[0] - flat, at[1] - flat], mirrored });
    if (solid) this.solids.push({ at, size: mirrored ? [solid[1], solid[0]] : solid });
    this.taken.push({ at, radius: solid ? Math.max(...solid) * 0.7 + 0.1 : 0.2 });
  }

  private addPoint(name: string, at: Point, spread = 0): void {
    this.points.push({ group: groupOf(name), name, at, spread });
  }

  private addPlacement(
    { kind, unit, number }: Extract<Thing, { unit: number; count: number }>,
    at: Point,
    region: Region,
    count: number,
    spread: number,
  ): void {
    const point = number === undefined ? this.nextNumber(region) : this.pointId(region, number);
    this.addPoint(`${kind}${point}`, at, spread);
    this.placements.push({ kind, area: region.zone.area, point, unit, count });
    this.taken.push({ at, radius: 0.45 + spread * 0.6 });
  }

  /**
   * The id of a numbered point. It contains only the last three digits of the map's id, since it would otherwise exceed the protocol's
   * integers.
   */
  private pointId({ zone }: Region, number: number): number {
    return (this.mapId % 1000) * 1_000_000 + zone.area * 1000 + number;
  }
  /** The next free number in the area, from 101 on. Lower numbers are given by hand. */
  private nextNumber(region: Region): number {
    const number = (this.lastNumbers.get(region.zone.area) ?? 100) + 1;
    this.lastNumbers.set(region.zone.area, number);
    return this.pointId(region, number);
  }

  private randomPoint({ origin, extent }: Region, random: () => number): Point {
    return [origin[0] + random() * extent[0], origin[1] + random() * extent[1]];
  }

  private freestPoint(region: Region, thing: Thing, random: () => number): Point {
    const { walk, roads } = this.terrain;
    const isMonster = thing.kind === 'monster';
    const roomAt = ([x, y]: Point) => {
      if (walk.at(x, y) < (isMonster ? 1.3 : 0.7)) return -Infinity;
      // Monsters may stand on a road, but nothing may grow there.
      const offRoad = isMonster ? 1.2 - roads.at(x, y) : -Math.max(roads.at(x, y), this.painted.at(x, y));
      return Math.min(this.clearanceAt(x, y, isMonster ? MONSTER_DISTANCE : 0), offRoad);
    };
    let best: { at: Point; room: number } | undefined;
    for (let i = 0; i < 400; i++) {
      const at = this.randomPoint(region, random);
      if (walk.at(...at) < 0 || this.terrain.regionAt(...at) !== region) continue;
      const room = Math.min(...spotsOf(thing, at).map(roomAt));
      if (room > (best?.room ?? -Infinity)) best = { at, room };
    }
    if (!best) throw new Error(`Area ${region.zone.area} has no room for a ${thing.kind}`);
    return best.at;
  }

  /** Scatters small scenery in clusters, mostly towards the edges, and ripples off the shore. */
  private scatterScenery(region: Region, random: () => number): void {
    const { walk, roads, land, bridges } = this.terrain;
    const { zone, theme, extent } = region;
    for (let i = 0; i < extent[0] * extent[1] * 3.2 * (zone.scatter ?? 1); i++) {
      const [x, y] = this.randomPoint(region, random);
      const depth = walk.at(x, y);
      if (depth < 0.15 || this.terrain.regionAt(x, y) !== region) continue;
      if (this.inlays.some(middle => Math.hypot(middle[0] - x, middle[1] - y) < 1.8)) continue;
      const name = pick(theme.scatter, random);
      const clear = sceneryOf(name).solid ? 0.9 : 0.22;
      if (random() > 0.2 + noise(x, y, 1.9, 7) * 0.55 + (depth < 1.2 ? 0.15 : 0)) continue;
      if (Math.min(-roads.at(x, y), -this.painted.at(x, y), this.clearanceAt(x, y), depth + 0.1) > clear)
        this.addScenery(name, [x, y], false);
    }
    if (theme.liquid !== 'sea') return;
    for (let i = 0; i < extent[0] * extent[1] * 0.5; i++) {
      const [x, y] = this.randomPoint(region, random);
      if (land.at(x, y) < -1.1 && bridges.at(x, y) < -1 && walk.at(x, y) > -5 && this.clearanceAt(x, y) > 0.7)
        this.addScenery('ripple', [x, y]);
    }
  }
}
