import { mistTiles, thicketSpots, thickets, thicketTileName } from '#art/land/ground/tiles';
import type { Furnishing } from './Furnishing';
import type { Pictures } from './groundLayers';
import { noise, type Point, randomAt } from './shapes';
import type { Terrain } from './Terrain';

/** Evaluates a function at the middle of each tile. */
export const byTile = <T>({ size }: Terrain, valueAt: (x: number, y: number) => T): T[] =>
  Array.from({ length: size.width * size.height }, (_, i) => valueAt((i % size.width) + 0.5, Math.floor(i / size.width) + 0.5));

const VARIANTS = 9;
/** How far inside a wood it is dark, in tiles. */
const DARK = 1.5;
/** The share of giant trees in the dark. */
const GIANTS = 0.05;
/** Steps to spots around a tile. If one of them belongs to another zone, the trees of both zones mix here. */
const mingled: readonly Point[] = [
  [2, 0],
  [-2, 0],
  [0, 2],
  [0, -2],
];

/** The layer of woods and rocks where nobody walks. They are tiles and not units, so that they don't depend on which areas are loaded. */
export function thicketLayer(terrain: Terrain, furnishing: Furnishing): Pictures {
  const { walk, land, heights, bridges } = terrain;
  const isOnFace = (x: number, y: number) => heights.at(x, y) < 0.25 && [0, 0.5, 1].some(up => heights.at(x - up, y - up) > -0.15);

  const growthAt = (x: number, y: number) => {
    const { theme } = terrain.regionAt(x, y);
    const others = mingled.map(([u, v]) => terrain.regionAt(x + u, y + v).theme).filter(other => other !== theme);
    // No tree grows on bare rock.
    const guest = theme.thicket.ground && randomAt(x, y, 40) < 0.3 ? others.find(other => other.thicket.ground) : undefined;
    return { theme: guest ?? theme, isBorder: others.length > 0 };
  };

  return byTile(terrain, (middleX, middleY) => {
    if (land.at(middleX, middleY) < 0) return undefined;
    const [left, top] = [middleX - 0.5, middleY - 0.5];
    const { zone, origin } = terrain.regionAt(left, top);
    const { theme, isBorder } = growthAt(left, top);
    const crop = zone.crops?.find(([, shape]) => shape(middleX - origin[0], middleY - origin[1]) > 0)?.[0];
    const filling = thicketSpots.map(([u, v], spot) => {
      const [x, y] = [left + u, top + v];
      const depth = -walk.at(x, y);
      if (crop) return 'l';
      if (depth < 0.12 || land.at(x, y) < 0.3 || bridges.at(x, y) > -0.8 || isOnFace(x, y)) return '-';
      const isEdge = depth < 0.9 && heights.at(x, y) < 0;
      if (depth < 3 && furnishing.clearanceAt(x, y) < 0.25) return '-';
      if (
        randomAt(left, top, spot + 20) >
        (isEdge && theme.thicket.density ? 0.9 : theme.thicket.density + noise(x, y, 3, 8) * 0.3 * theme.thicket.density)
      )
        return '-';
      // Nothing tall stands right in front of walkable ground, since it would hide the heroes.
      const wouldHide = walk.at(x - 0.8, y - 0.8) > 0;
      const isSide = spot === 1 || spot === 2;
      if (isSide && !wouldHide && depth > 0.3) {
        if (depth > (theme.thicket.shadowFrom ?? Infinity)) return 'd';
        const inside = Math.min(depth, land.at(x, y));
        if (inside < DARK || heights.at(x, y) > -1) return 't';
        return randomAt(left, top, spot + 30) < GIANTS && walk.at(x - 2, y - 2) < 0 ? 'g' : 'd';
      }
      return isSide || isEdge ? 'l' : '-';
    });
    if (filling.every(letter => letter === '-')) return undefined;
    const kind = crop ?? theme.thicket.kind;
    const clumps = isBorder ? 1 : thickets[kind].tall.length;
    const clump = Math.min(clumps - 1, Math.floor(Math.abs(noise(left, top, 3.6, 12)) * 1.6 * clumps));
    return thicketTileName(kind, clump, filling.join(''), Math.floor(randomAt(left, top, 9) * VARIANTS));
  });
}

/** How far a mist reaches beyond its zone's land, in tiles. */
const MIST_REACH = 3.4;

/** The id of the mist on each tile, and the picture to show there. */
export function mistLayers(terrain: Terrain): { ids: number[]; pictures: (number | undefined)[] } {
  const ids = byTile(terrain, (x, y) => {
    const { zone, origin, reach } = terrain.regionAt(x, y);
    if (!zone.mist) return 0;
    return (zone.mist.shape?.(x - origin[0], y - origin[1]) ?? reach.at(x, y) + MIST_REACH) > 0 ? zone.mist.id : 0;
  });
  const { width } = terrain.size;
  const pictures = ids.map((id, i) => {
    if (!id) return undefined;
    const choice = [i - 1, i + 1, i - width, i + width].every(beside => ids[beside] === id) ? mistTiles.thick : mistTiles.thin;
    return choice[Math.floor(randomAt(i, 0, 10) * choice.length)];
  });
  return { ids, pictures };
}
