import type { Coat } from '#art/land/ground/coats';
import { type AnyGround, coatsOf, type GroundName, pavedGrounds } from '#art/land/ground/grounds';
import { BARE, FULL } from '#art/land/ground/outline';
import { groundTileName } from '#art/land/ground/tiles';
import { FAR, Field, type Size } from './Field';
import { dice, noise, type Point } from './shapes';
import type { Terrain } from './Terrain';
import { type Liquid, shores, type Theme, vapours } from './themes';

/** Names of pictures by tile. */
export type Pictures = (string | undefined)[];

const VARIANTS = 12;
/** By how many tiles the border between two floors winds. */
const WINDING = 0.9;
/** How far a floor may come into the zones of others. */
const INTRUSION = WINDING + 0.8;
const steps = [-3, -2, -1, 0, 1, 2, 3];
/** Floors meet where another lies so near; the nearest corner comes first. */
const around: readonly Point[] = steps
  .flatMap(x => steps.map(y => [x, y] as const))
  .filter(step => Math.hypot(...step) <= 3)
  .sort((one, other) => Math.hypot(...one) - Math.hypot(...other));

interface Laid {
  x: number;
  y: number;
  picture: string;
}

/** Coats from the lowest up, and the layers that they need. */
class Stack {
  private readonly size: Size;
  private readonly coats: Laid[][] = [];
  /** By tile, the last coat that hides all of it. */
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
          const variant = code === FULL && kind !== 'cover' ? Math.floor(dice(x, y, coat) * VARIANTS) : 0;
          this.coats[number].push({ x, y, picture: groundTileName(ground, coat, code, variant) });
        });
      }
  }

  /** As few as will do: what is hidden is left out, and a picture only has to lie above those that it may touch. */
  layers(): Pictures[] {
    const { width, height } = this.size;
    const layers: Pictures[] = [];
    const heights = new Uint8Array(width * height);
    const heightAround = ({ x, y }: Laid) => {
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

/** What lies outside the map, for each of the lowest layers: the open water's pictures, coat by coat. */
export const openWater = (liquid: Liquid): string[][] =>
  (coatsOf(liquid) ?? []).flatMap(({ kind }, coat) =>
    kind === 'border' ? [] : [Array.from({ length: kind === 'cover' ? 1 : VARIANTS }, (_, i) => groundTileName(liquid, coat, FULL, i))],
  );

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
  /** A ground within the zones whose theme has it. */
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
  /** One of these lies everywhere: each covers those before it up to where its own zones are nearer, and a little more or less. */
  const joined = (choose: Choice, depthAt: Depth): [GroundName, Field][] => {
    const below = new Float32Array(land.depths.length).fill(-2 * FAR);
    const covers = each(choose).map(ground => {
      const own = terrain.reachOf(({ theme }) => choose(theme) === ground);
      const cover = field((i, x, y) => {
        const nearest = around.find(([u, v]) => choose(themeAt(x + u, y + v)) === ground) ?? [FAR, FAR];
        return Math.min((own[i] - below[i]) / 2 + noise(x, y, 2.2, 3) * WINDING, INTRUSION - Math.hypot(...nearest));
      });
      own.forEach((reach, i) => {
        below[i] = Math.max(below[i], reach);
      });
      return [ground, cover.depths] as const;
    });
    return covers.map(([ground, depths], order) => {
      const above = covers.slice(order + 1);
      // It ends below those that cover it, or it would shine through where they fade out at the land's edge.
      const hiddenAt = (i: number) => Math.max(-FAR, ...above.map(([, cover]) => cover[i]));
      return [ground, field((i, x, y) => Math.min(depths[i], 0.4 - hiddenAt(i), depthAt(i, x, y)))];
    });
  };
  /** Ground to stand on: crisp where it ends, and soft where it meets another. */
  const layFloors = (choose: Choice, { depths }: Field) => {
    const floors = joined(choose, i => depths[i] - 0.6);
    const whole = field(i => depths[i]);
    const isMeeting = (ground: GroundName) => (x: number, y: number) => {
      const floorsAround = around.map(([u, v]) => choose(themeAt(x + u, y + v)));
      return floorsAround.includes(ground) && floorsAround.some(other => other !== ground);
    };
    for (const [ground] of floors) stack.lay(ground, whole, (x, y, kind) => kind !== 'inner' && choose(themeAt(x, y)) === ground);
    if (floors.length > 1)
      floors.forEach(([ground, { depths: own }], order) => {
        // The first lies below all others: they reach further, or it would shine through at their edges.
        const depth = field(i => own[i] + (order ? 0.2 : 0));
        stack.lay(`~${ground}`, depth, isMeeting(ground));
      });
    // What lies on a floor goes where that floor is seen, not where its zone is.
    const seenAt = (x: number, y: number) => floors.findLast(([, floor]) => floor.at(x, y) > 0)?.[0] ?? choose(themeAt(x, y));
    for (const [ground] of floors) stack.lay(ground, whole, (x, y, kind) => kind === 'inner' && seenAt(x + 0.5, y + 0.5) === ground);
  };

  const beaches = terrain.joined(zone => zone.beaches);
  stack.lay(
    beyond,
    field(() => 1),
  );
  if (beyond === 'sea')
    for (const [ground, depth] of joined(
      theme => theme.shallows,
      (i, x, y) => Math.max(land.at(x - 0.3, y - 0.3), beaches.depths[i]) + 0.9,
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

  // Soft grounds spread a good half tile beyond their outline, and must not hang over a bank.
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
  // Where a road goes on as another, it melts into that.
  for (const [road, own] of roads) {
    const others = roads.filter(([other]) => other !== road).map(([, other]) => other);
    const goesOn = (x: number, y: number) => others.some(other => other.at(x + 0.5, y + 0.5) > -0.25);
    stack.lay(`~${road}`, own, goesOn);
    stack.lay(road, own, (x, y, kind) => kind === 'pattern' || !goesOn(x, y));
  }
  for (const [road, own] of roads.filter(([road]) => pavedGrounds.includes(road)))
    for (const [other, theirs] of roads)
      if (other !== road) stack.lay(road, theirs, (x, y, kind) => kind === 'pattern' && Math.abs(own.at(x + 0.5, y + 0.5) + 0.4) < 0.7);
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

  const usual = allThemes.find(theme => theme.cliffs)?.cliffs;
  const cliffsOf = (theme: Theme) => theme.cliffs ?? usual;
  // A cliff that reaches into a zone without any keeps its stone.
  const faces = each(theme => theme.cliffs?.face).map(face => ({
    face,
    reach: terrain.reachOf(({ theme }) => theme.cliffs?.face === face),
  }));
  const nearestFace = (i: number) => faces.reduce((best, one) => (one.reach[i] > best.reach[i] ? one : best)).face;
  for (const { face } of faces) stack.lay(face, heights, (x, y) => nearestFace(x + y * (size.width + 1)) === face);
  layFloors(theme => cliffsOf(theme)?.top, heights);
  return stack.layers();
}
