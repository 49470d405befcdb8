import type { Coat } from '#art/land/ground/coats';
import { type AnyGround, coatsOf, type GroundName, remains } from '#art/land/ground/grounds';
import { BARE, FULL } from '#art/land/ground/outline';
import { groundTileName } from '#art/land/ground/tiles';
import { FAR, Field, type Size } from './Field';
import { noise, type Point, randomAt } from './shapes';
import type { Terrain } from './Terrain';
import { deeps, type Liquid, shores, type Theme, vapours } from './themes';
import { wallsOf } from './walls';

/** The names of the pictures on a layer, by tile. */
export type Pictures = (string | undefined)[];

const VARIANTS = 12;
/** Variants of the tiles of narrow grounds, which are all alike. */
const ROAD_VARIANTS = 4;
/** How far the border between two floors winds, in tiles. */
const WINDING = 0.9;
/** A road's depth in the middle of its last tile. */
const ROAD_END = 0.1;
/** How far a floor may come into the zones of others, in tiles. */
const INTRUSION = WINDING + 0.8;
const steps = [-4, -3, -2, -1, 0, 1, 2, 3, 4];
/** Steps to all corners within four tiles, the nearest first. Two floors blend where both lie within these steps. */
const around: readonly Point[] = steps
  .flatMap(x => steps.map(y => [x, y] as const))
  .filter(step => Math.hypot(...step) <= 4)
  .sort((one, other) => Math.hypot(...one) - Math.hypot(...other));

interface PlacedTile {
  x: number;
  y: number;
  picture: string;
}

/** Collects the ground's coats of paint from the lowest up, and distributes them over as few layers as possible. */
class Stack {
  private readonly size: Size;
  private readonly coats: PlacedTile[][] = [];
  /** For each tile, the index of the last coat that covers it completely. */
  private readonly floors: Uint16Array;

  constructor(size: Size) {
    this.size = size;
    this.floors = new Uint16Array(size.width * size.height);
  }

  lay(ground: AnyGround, field: Field, isWanted: (x: number, y: number, kind: Coat['kind']) => boolean = () => true): void {
    const { width, height } = this.size;
    const own = (coatsOf(ground) ?? []).map(({ kind }) => ({ kind, number: this.coats.push([]) - 1 }));
    for (let y = 0; y < height; y++)
      for (let x = 0; x < width; x++) {
        const code = field.code(x, y);
        if (code === BARE) continue;
        own.forEach(({ kind, number }, coat) => {
          if (kind === (code === FULL ? 'border' : 'inner') || !isWanted(x, y, kind)) return;
          if (kind === 'cover' && code === FULL) this.floors[x + y * width] = number;
          const variants = kind === 'cover' ? 1 : code === FULL ? VARIANTS : kind === 'pattern' ? ROAD_VARIANTS : 1;
          const variant = Math.floor(randomAt(x, y, coat) * variants);
          this.coats[number].push({ x, y, picture: groundTileName(ground, coat, code, variant) });
        });
      }
  }

  /** Adds one coat. `groundAt` returns a tile's ground, or undefined to leave it out. */
  layCoat(field: Field, groundAt: (x: number, y: number) => AnyGround | undefined): void {
    const coat: PlacedTile[] = [];
    for (let y = 0; y < this.size.height; y++)
      for (let x = 0; x < this.size.width; x++) {
        const code = field.code(x, y);
        const ground = code === BARE ? undefined : groundAt(x, y);
        if (ground) coat.push({ x, y, picture: groundTileName(ground, 0, code, Math.floor(randomAt(x, y) * ROAD_VARIANTS)) });
      }
    this.coats.push(coat);
  }

  /** The layers from the lowest up, without hidden pictures. A picture is only put above others that it may touch. */
  layers(): Pictures[] {
    const { width, height } = this.size;
    const layers: Pictures[] = [];
    const heights = new Uint8Array(width * height);
    const heightAround = ({ x, y }: PlacedTile) => {
      let most = 0;
      for (let v = Math.max(0, y - 1); v <= Math.min(height - 1, y + 1); v++)
        for (let u = Math.max(0, x - 1); u <= Math.min(width - 1, x + 1); u++) most = Math.max(most, heights[u + v * width]);
      return most;
    };
    this.coats.forEach((coat, number) => {
      const seen = coat.filter(({ x, y }) => this.floors[x + y * width] <= number);
      const levels = seen.map(heightAround);
      seen.forEach(({ x, y, picture }, i) => {
        (layers[levels[i]] ??= new Array(width * height))[x + y * width] = picture;
        heights[x + y * width] = levels[i] + 1;
      });
    });
    return layers;
  }
}

/** The pictures of the open water beyond the map, for each of the lowest layers. */
export function openWater(liquid: Liquid): string[][] {
  const ground = deeps[liquid] ?? liquid;
  return (coatsOf(ground) ?? []).flatMap(({ kind }, coat) =>
    kind === 'border' ? [] : [Array.from({ length: kind === 'cover' ? 1 : VARIANTS }, (_, i) => groundTileName(ground, coat, FULL, i))],
  );
}

/** Everything that lies flat, from the sea up to the tops of the cliffs. */
export function groundLayers(terrain: Terrain, beyond: Liquid): Pictures[] {
  const { size, land, water, open, heights, regions } = terrain;
  const stack = new Stack(size);
  const field = (depthAt: Parameters<typeof Field.of>[1]) => Field.of(size, depthAt);
  const themeAt = (x: number, y: number) => terrain.regionAt(x, y).theme;
  const allThemes = [...new Set(regions.map(({ theme }) => theme))];
  const each = <T>(choose: (theme: Theme) => T | undefined) => [...new Set(allThemes.map(choose))].filter(one => one !== undefined);
  type Choice = (theme: Theme) => GroundName | undefined;
  type Depth = Parameters<typeof Field.of>[1];
  /** Returns a function that finds a spot's ground. Where the zone's theme has none, that is the nearest zone's. */
  const groundFinder = (choose: Choice) => {
    const all = each(choose).map(ground => [ground, terrain.reachOf(({ theme }) => choose(theme) === ground)] as const);
    const columns = size.width + 1;
    const grounds = Array.from(land.depths, (_, i) => {
      const nearest = all.reduce((best, one) => (best && best[1][i] >= one[1][i] ? best : one), all.at(0));
      return choose(themeAt(i % columns, Math.floor(i / columns))) ?? nearest?.[0];
    });
    const within = (value: number, end: number) => Math.max(0, Math.min(end, Math.round(value)));
    return (x: number, y: number) => grounds[within(x, size.width) + within(y, size.height) * columns];
  };
  /** Lays each ground within the zones whose theme has it. */
  const layByTheme = (choose: Choice, depthAt: Depth) => {
    for (const ground of each(choose)) {
      const own = terrain.reachOf(({ theme }) => choose(theme) === ground);
      const others = terrain.reachOf(({ theme }) => choose(theme) !== ground);
      stack.lay(
        ground,
        field((i, x, y) => Math.min((own[i] - others[i]) / 2, depthAt(i, x, y))),
      );
    }
  };
  /**
   * Spreads the themes' grounds so that every spot has one. Each ground covers the earlier ones, up to a winding border about halfway
   * between the zones. `retreat` moves the border back by so many tiles.
   */
  const joined = (choose: Choice, depthAt: Depth, retreat = 0): [GroundName, Field][] => {
    const below = new Float32Array(land.depths.length).fill(-2 * FAR);
    const groundAt = groundFinder(choose);
    const covers = each(choose).map((ground, order) => {
      const own = terrain.reachOf(({ theme }) => choose(theme) === ground);
      const cover = field((i, x, y) => {
        const nearest = around.find(([u, v]) => groundAt(x + u, y + v) === ground) ?? [FAR, FAR];
        const lead = (own[i] - below[i]) / 2 + noise(x, y, 2.2, 3) * WINDING;
        return Math.min(order ? lead - retreat : lead, INTRUSION + retreat - Math.hypot(...nearest));
      });
      own.forEach((reach, i) => {
        below[i] = Math.max(below[i], reach);
      });
      return [ground, cover.depths] as const;
    });
    // Winding borders may leave gaps. There, the ground of the spot's own zone is used.
    for (let i = 0; covers.length && i < below.length; i++) {
      if (covers.some(([, depths]) => depths[i] > 0)) continue;
      const own = groundAt(i % (size.width + 1), Math.floor(i / (size.width + 1)));
      const [, depths] = covers.find(([ground]) => ground === own) ?? covers[0];
      depths[i] = 0.5;
    }
    return covers.map(([ground, depths], order) => {
      const above = covers.slice(order + 1);
      // Each ground ends a little below the ones that cover it. Otherwise it would shine through where these fade out at the land's edge.
      const hiddenAt = (i: number) => Math.max(-FAR, ...above.map(([, cover]) => cover[i]));
      return [ground, field((i, x, y) => Math.min(depths[i], 0.4 - hiddenAt(i), depthAt(i, x, y)))];
    });
  };
  /** Lays walkable ground. It has a crisp outline, and soft borders between two kinds. */
  const layFloors = (choose: Choice, { depths }: Field, retreat = 0) => {
    const groundAt = groundFinder(choose);
    const covers = joined(choose, i => depths[i], retreat);
    const floors = covers.map(([ground, cover]) => [ground, field(i => Math.min(cover.depths[i], depths[i] - 0.6))] as const);
    const whole = field(i => depths[i]);
    const isMeeting = (ground: GroundName) => (x: number, y: number) => {
      const floorsAround = around.map(([u, v]) => groundAt(x + u, y + v));
      return floorsAround.includes(ground) && floorsAround.some(other => other !== ground);
    };
    const isEdge = (x: number, y: number) => whole.at(x + 0.5, y + 0.5) < 1.7;
    for (const [ground] of floors) stack.lay(ground, whole, (x, y, kind) => kind !== 'inner' && groundAt(x, y) === ground);
    if (floors.length > 1) {
      // Near the edge there is no room for a wide border. A narrow one hides the outlines of tiles.
      for (const [ground, { depths: own }] of covers) {
        const depth = field(i => Math.min(own[i], depths[i] - 0.22));
        stack.lay(`~~${ground}`, depth, (x, y) => isEdge(x, y) && isMeeting(ground)(x, y));
      }
      floors.forEach(([ground, { depths: own }], order) => {
        // The first floor lies below all others. The others reach a little further, or the first would shine through at their edges.
        const depth = field(i => own[i] + (order ? 0.2 : 0));
        stack.lay(`~${ground}`, depth, isMeeting(ground));
      });
    }
    // Details on a floor follow the visible floor, not the zone.
    const seenAt = (x: number, y: number) => floors.findLast(([, floor]) => floor.at(x, y) > 0)?.[0] ?? groundAt(x, y);
    for (const [ground] of floors) stack.lay(ground, whole, (x, y, kind) => kind === 'inner' && seenAt(x + 0.5, y + 0.5) === ground);
  };

  const beaches = terrain.joined(zone => zone.beaches);
  stack.lay(
    beyond,
    field(() => 1),
  );
  const deep = deeps[beyond];
  if (deep)
    stack.lay(
      deep,
      field((i, x, y) => noise(x, y, 4, 21) * 1.4 - land.depths[i] - 3.4),
    );
  if (beyond === 'sea')
    for (const [ground, depth] of joined(
      theme => theme.shallows,
      (i, x, y) => Math.max(land.at(x - 0.3, y - 0.3), beaches.depths[i]) + 0.9,
      1.5,
    ))
      stack.lay(ground, depth);
  for (const liquid of each(theme => theme.liquid).filter(liquid => liquid !== beyond)) {
    const pools = terrain.joined((zone, { theme }) => (theme.liquid === liquid ? zone.water : undefined));
    stack.lay(
      liquid,
      field(i => pools.depths[i] + 0.9),
    );
  }
  const liquidAt = (x: number, y: number) => (water.at(x + 0.5, y + 0.5) > -0.9 ? themeAt(x, y).liquid : beyond);
  for (const liquid of new Set([beyond, ...each(theme => theme.liquid)]))
    stack.lay(shores[liquid], land, (x, y) => liquidAt(x, y) === liquid);
  stack.lay('beach', beaches);
  for (const bank of each(theme => theme.bank)) stack.lay(bank, land, (x, y) => themeAt(x, y).bank === bank);
  layFloors(theme => theme.floor, land);

  // Soft grounds spread over half a tile beyond their outline, and must not hang over a bank.
  const inland = (i: number) => land.depths[i] - 0.75;
  for (const patch of [0, 1])
    layByTheme(
      theme => theme.patches[patch],
      (i, x, y) => Math.min(inland(i), (noise(x, y, 3.2, 4 + patch) - 0.12) * 2),
    );
  layByTheme(
    theme => theme.thicket.ground,
    i => Math.min(inland(i), -open.depths[i] - 0.45),
  );
  const roads = each(theme => theme.road).map(road => {
    const { depths } = terrain.joined((zone, { theme }) => (theme.road === road ? zone.roads : undefined));
    return [road, field(i => Math.min(depths[i], land.depths[i] - 0.3))] as const;
  });
  // Where one road continues as another, both blend, and bits of each lie on the other.
  roads.forEach(([road, own], order) => {
    const isContinued = (x: number, y: number) => roads.some(([other, theirs]) => other !== road && theirs.at(x + 0.5, y + 0.5) > -0.25);
    // A road lies above the earlier ones, but leaves their ends visible.
    const open = field(i => Math.min(own.depths[i], ...roads.slice(0, order).map(([, { depths }]) => 0.35 - depths[i])));
    stack.lay(`~~${road}`, open, isContinued);
    stack.lay(road, open, (x, y, kind) => kind === 'pattern' || !isContinued(x, y));
  });
  roads.forEach(([road, own], order) => {
    const stepAt = (x: number, y: number) => {
      const above = roads.findLastIndex(([other, theirs]) => other !== road && theirs.at(x + 0.5, y + 0.5) > -0.5);
      return remains.find(step => step === Math.ceil(ROAD_END + (above < order ? 0.8 : 0.2) - own.at(x + 0.5, y + 0.5)));
    };
    const others = roads.filter(([other]) => other !== road).map(([, { depths }]) => depths);
    stack.layCoat(
      field(i => Math.max(-FAR, ...others.map(depths => depths[i]))),
      (x, y) => {
        const step = stepAt(x, y);
        return step && `${road}+${step}`;
      },
    );
  });
  for (const { zone, origin, extent } of regions)
    for (const [ground, ...shapes] of zone.paint ?? []) {
      const { depths } = new Field(size).add(shapes, origin, extent);
      stack.lay(
        ground,
        field(i => Math.min(depths[i], land.depths[i] - 0.3)),
      );
    }
  for (const [liquid, vapour] of Object.entries(vapours)) stack.lay(vapour, land, (x, y) => liquidAt(x, y) === liquid);
  stack.lay('planks', terrain.bridges);
  stack.lay('posts', terrain.bridges, (x, y) => land.at(x + 0.5, y + 0.5) < 0);

  const faces = each(theme => theme.cliffs?.face);
  const faceAt = groundFinder(theme => theme.cliffs?.face);
  // A wall has the same stone throughout, whatever zones it passes.
  const stones: Pictures = [];
  for (const wall of wallsOf(heights)) {
    const near = wall.map(([x, y]) => faceAt(x, y));
    const commonest = faces.map(face => [near.filter(one => one === face).length, face] as const).sort(([a], [b]) => b - a)[0][1];
    for (const [x, y] of wall) stones[x + y * size.width] = commonest;
  }
  for (const face of faces) stack.lay(face, heights, (x, y) => stones[x + y * size.width] === face);
  // The top of a cliff extends to its zone's end, so that trees don't stand on another zone's bare rock.
  layFloors(theme => theme.cliffs?.top, heights, 0.8);
  const shadow = field((i, x, y) => -terrain.walk.depths[i] - (themeAt(x, y).thicket.shadowFrom ?? 2 * FAR));
  stack.lay('shadow', shadow);
  return stack.layers();
}
