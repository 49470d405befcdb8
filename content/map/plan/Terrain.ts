import { FAR, Field, type Size } from './Field';
import type { MapPlan, Zone } from './plan';
import { noise, type Point, type Shape, smoothMax } from './shapes';
import { type Theme, themes } from './themes';

/** Tiles around a plan. With the margin inside the plan, they keep the map's edge out of sight on the widest screen. */
export const RIM = 9;
/** How many tiles of land fill the corner where the coasts of two zones meet. */
const BAY = 5;
/** How far heroes can step off a road, in tiles. */
const VERGE = 0.9;

/** How far inland the shore still has an effect, in tiles. */
const SHORE = 1.2;
/** The least size of a plateau, in corners of tiles. */
const SMALLEST_PLATEAU = 12;

/** Groups of connected corners that `isChosen` accepts. */
function patches({ size, depths }: Field, isChosen: (i: number) => boolean): number[][] {
  const stride = size.width + 1;
  const seen = new Uint8Array(depths.length);
  const found: number[][] = [];
  for (let start = 0; start < depths.length; start++) {
    if (seen[start] || !isChosen(start)) continue;
    const patch = [start];
    seen[start] = 1;
    // The patch grows while this loop goes through it.
    for (const i of patch)
      for (const next of [i - stride, i + stride, i % stride ? i - 1 : -1, (i + 1) % stride ? i + 1 : -1]) {
        if (next < 0 || next >= depths.length || seen[next] || !isChosen(next)) continue;
        seen[next] = 1;
        patch.push(next);
      }
    found.push(patch);
  }
  return found;
}

/** A zone as it lies on the map. */
export interface Region {
  zone: Zone;
  theme: Theme;
  origin: Point;
  extent: Point;
  /** How deep a spot lies inside the zone's land, roads and bridges. */
  reach: Field;
}

/** The joined shapes of all zones: land, cliffs and walkable ground. It also knows which zone owns each spot. */
export class Terrain {
  readonly size: Size;
  readonly regions: readonly Region[];
  readonly roads: Field;
  readonly water: Field;
  readonly bridges: Field;
  /** Land that the zones want to be walkable, before water is cut out. */
  readonly open: Field;
  readonly land: Field;
  readonly walk: Field;
  /** The tops of cliffs. */
  readonly heights: Field;
  /** The region that owns each corner. */
  private readonly owners: Region[] = [];

  constructor(plan: MapPlan) {
    const size = (this.size = { width: plan.size[0] + 2 * RIM, height: plan.size[1] + 2 * RIM });
    this.regions = plan.zones.map(zone => {
      const { at, size: extent } = zone.cell ?? { at: [0, 0], size: plan.size };
      const origin = [at[0] + RIM, at[1] + RIM] as const;
      const reach = new Field(size).add(zone.land, origin, extent).add(zone.roads, origin, extent, VERGE).add(zone.bridges, origin, extent);
      return { zone, theme: themes[zone.theme ?? plan.theme], origin, extent, reach };
    });
    const nearest = Field.of(size, i => {
      let owner = this.regions[0];
      for (const region of this.regions) if (region.reach.depths[i] > owner.reach.depths[i]) owner = region;
      this.owners[i] = owner;
      return owner.reach.depths[i];
    });
    this.roads = this.joined(zone => zone.roads);
    const water = (this.water = this.joined(zone => zone.water));
    const bridges = (this.bridges = this.joined(zone => zone.bridges));
    const thickets = this.joined(zone => zone.thickets);
    const open = (this.open = Field.of(size, i => Math.min(nearest.depths[i], -thickets.depths[i])));
    const { isBuilt } = themes[plan.theme];
    const land = (this.land = Field.of(size, (i, x, y) => {
      let depth = -FAR;
      for (const { reach, theme } of this.regions)
        if (reach.depths[i] > -FAR || theme.margin === Infinity)
          depth = smoothMax(depth, reach.depths[i] + Math.min(theme.margin, 2 * FAR), isBuilt ? 0 : BAY);
      return Math.min(depth + (isBuilt ? 0 : noise(x, y, 3.4, 1) * 0.8), -water.depths[i]);
    }));
    if (!isBuilt) this.fillHollows();
    this.walk = Field.of(size, i => Math.max(Math.min(open.depths[i], land.depths[i] - 0.12), bridges.depths[i] - 0.1));
    const feet = Field.of(size, (i, x, y) => {
      const { cliffs } = this.owners[i].theme;
      if (!cliffs) return -1;
      return Math.min(
        -nearest.depths[i] - cliffs.from,
        land.depths[i] - (isBuilt ? 0.05 : 0.7),
        (noise(x, y, 7, 2) + cliffs.share * 2 - 1) * 3 + 0.01,
      );
    });
    // A cliff hangs from its top, one tile up the screen from its foot. Both must lie outside walkable ground.
    this.heights = Field.of(size, (i, x, y) => Math.min(feet.depths[i], feet.at(x + 1, y + 1)));
    if (!isBuilt) this.levelMounds();
  }

  /** Fills small pools of sea between the coasts of several zones. Inland water exists only where a plan names it. */
  private fillHollows(): void {
    const { land, water } = this;
    const isLow = (i: number) => land.depths[i] < SHORE;
    const isOpen = (i: number) => water.depths[i] > -SHORE || land.depths[i] <= -FAR / 2;
    for (const hollow of patches(land, isLow)) if (!hollow.some(isOpen)) for (const i of hollow) land.depths[i] = SHORE;
  }
  /** Removes small plateaus, since a cliff around a few steps of grass looks like a mistake. */
  private levelMounds(): void {
    const { heights } = this;
    for (const mound of patches(heights, i => heights.depths[i] > 0))
      if (mound.length < SMALLEST_PLATEAU) for (const i of mound) heights.depths[i] = -0.5;
  }

  /** Joins the chosen shapes of all zones into one field. */
  joined(shapesOf: (zone: Zone, region: Region) => readonly Shape[] | undefined): Field {
    const field = new Field(this.size);
    for (const region of this.regions) field.add(shapesOf(region.zone, region), region.origin, region.extent);
    return field;
  }

  /** The region that owns a spot. Beyond the map, that of the nearest edge. */
  regionAt(x: number, y: number): Region {
    const { width, height } = this.size;
    const [column, row] = [Math.max(0, Math.min(width, Math.round(x))), Math.max(0, Math.min(height, Math.round(y)))];
    return this.owners[column + row * (width + 1)];
  }

  /** How deep each corner lies inside the nearest of the chosen zones. Negative outside them. */
  reachOf(isChosen: (region: Region) => boolean): Float32Array {
    const { depths } = new Field(this.size);
    for (const region of this.regions)
      if (isChosen(region)) for (let i = 0; i < depths.length; i++) depths[i] = Math.max(depths[i], region.reach.depths[i]);
    return depths;
  }
}
