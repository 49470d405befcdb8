import { type GroundName, grounds } from '#art/land/ground/grounds';
import { BARE, FULL } from '#art/land/ground/outline';
import { groundTileName } from '#art/land/ground/tiles';
import { Field, type Size } from './Field';
import { dice, noise } from './shapes';
import type { Terrain } from './Terrain';
import { type Liquid, shores, type Theme } from './themes';

/** Names of pictures by tile. */
export type Pictures = (string | undefined)[];

const VARIANTS = 12;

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

  lay(ground: GroundName, field: Field, isHere: (x: number, y: number) => boolean = () => true): void {
    const { width, height } = this.size;
    const own = grounds[ground].map(({ kind }) => ({ kind, number: this.coats.push([]) - 1 }));
    for (let y = 0; y < height; y++)
      for (let x = 0; x < width; x++) {
        const code = field.code(x, y);
        if (code === BARE || !isHere(x, y)) continue;
        own.forEach(({ kind, number }, coat) => {
          if (kind === (code === FULL ? 'border' : 'inner')) return;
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
  grounds[liquid].flatMap(({ kind }, coat) =>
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
  const territories = new Map(allThemes.map(theme => [theme, terrain.territory(region => region.theme === theme).depths]));
  /** A ground within the zones whose theme has it; `grow` lets it reach below its neighbours. */
  const layByTheme = (choose: (theme: Theme) => GroundName | undefined, depthAt: Parameters<typeof Field.of>[1], grow = 0) => {
    for (const ground of each(choose)) {
      const own = allThemes.filter(theme => choose(theme) === ground).map(theme => territories.get(theme)!);
      const depth = (i: number, x: number, y: number) => {
        let within = -Infinity;
        for (const territory of own) within = Math.max(within, territory[i] + grow);
        return within < -3 ? within : Math.min(within + noise(x, y, 2.5, 3) * grow * 0.5, depthAt(i, x, y));
      };
      stack.lay(ground, field(depth));
    }
  };

  const beaches = terrain.joined(zone => zone.beaches);
  stack.lay(
    beyond,
    field(() => 1),
  );
  if (beyond === 'sea')
    stack.lay(
      'shallows',
      field((i, x, y) => Math.max(land.at(x - 0.3, y - 0.3), beaches.depths[i]) + 0.9),
    );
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
  layByTheme(
    theme => theme.floor,
    i => land.depths[i],
    0.9,
  );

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
  for (const road of each(theme => theme.road)) {
    const { depths } = terrain.joined((zone, { theme }) => (theme.road === road ? zone.roads : undefined));
    stack.lay(
      road,
      field(i => Math.min(depths[i], land.depths[i] - 0.3)),
    );
  }
  for (const { zone, origin, extent } of regions)
    for (const [ground, ...shapes] of zone.paint ?? []) {
      const { depths } = new Field(size).add(shapes, origin, extent);
      stack.lay(
        ground,
        field(i => Math.min(depths[i], land.depths[i] - 0.3)),
      );
    }
  stack.lay('heat', land, (x, y) => liquidAt(x, y) === 'lava');
  stack.lay('planks', terrain.bridges);
  stack.lay('posts', terrain.bridges, (x, y) => land.at(x + 0.5, y + 0.5) < 0);

  const cliffsAt = (x: number, y: number) => themeAt(x, y).cliffs ?? allThemes.find(theme => theme.cliffs)?.cliffs;
  for (const face of each(theme => theme.cliffs?.face)) stack.lay(face, heights, (x, y) => cliffsAt(x, y)?.face === face);
  layByTheme(
    theme => theme.cliffs?.top,
    i => heights.depths[i],
    1.5,
  );
  return stack.layers();
}
