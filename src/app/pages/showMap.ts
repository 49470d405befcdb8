/*
 * Draws a map's tiles, then places still pictures on its unit layer from three sources: objects in
 * the map data, landmarks from `units`, and groups of monsters or materials from `placements`. All
 * of them convert tile coordinates with the same `placeOf` and are linked through `stand`. The
 * caller gets the tiled map and a function that moves the view to a tile.
 */
import '#art/folders/all';
import { landmarkStand, landmarks } from '#art/land/landmarks/landmarks';
import type { DrawnMap, MapObject } from '#content/map/mapOf';
import { staticLayouts } from '#content/map/unitLayouts';
import { materials, monsters } from '#content/world';
import { pictureAt } from '#engine/assets/picture';
import { Node, type Point } from '#engine/node';
import { TileFlip } from '#engine/tiled/mapData';
import { TiledMap } from '#engine/tiled/tiledMap';
import { TiledRecord } from '#engine/tiled/tiledRecord';

const resIds = new Map<number, number>([...Object.values(monsters), ...Object.values(materials)].map(({ id, resId }) => [id, resId]));
const rises = new Map(staticLayouts.map(([id, [sprite]]) => [id, sprite.y]));

/** A whole map with all that stands on it, without the game: for looking at a plan while drawing it. */
export function showMap(canvas: Node, { data, units, placements }: DrawnMap, { mist = true, locked = false } = {}) {
  const tiled = canvas.add(new Node('TileMap')).addComponent(TiledMap, { data });
  const picture = (file: string) => pictureAt(`Main/Map/${file.replace('.png', '')}`);
  for (const layer of tiled.layers)
    layer.loadTileMapImage = (tileset, slot) => tiled.setTileImage(tileset, slot, picture(tileset.images[slot]));
  tiled.getLayer('mistLayer')!.node.active = mist;

  const { grid } = tiled;
  // Isometric projection: a step in x goes right and down, a step in y left and down. Tile (3, 1)
  // lies 2 half widths right of the corner and 4 half heights below it.
  const placeOf = (x: number, y: number): Point => ({
    x: grid.cornerX + (x - y) * grid.halfWidth,
    y: grid.cornerY - (x + y) * grid.halfHeight,
  });
  const layer = tiled.getLayer('unitLayer')!;
  /** `rise` is how far the picture's middle lies above its foot. */
  const stand = (path: string, foot: Point, rise?: number, mirrored = false) => {
    const frame = pictureAt(path);
    const record = new TiledRecord(layer);
    record.setPosition(foot.x, foot.y);
    record.setSpriteRect(0, rise ?? frame.height / 2, frame.width, frame.height);
    record.onShow = () => {
      record.getRender(frame).mirrorX = mirrored;
    };
    layer.link(record);
  };

  const objects: MapObject[] = data.groups.flatMap(group => group.objects);
  for (const { gid = 0, x, y } of objects) {
    // The mask removes the flip flags from the tile number. Objects whose tile has no unitID give
    // NaN here, find no rise and are skipped.
    const id = Number(data.tileProperties[gid & TileFlip.Number]?.unitID);
    const rise = rises.get(id);
    if (rise === undefined) continue;
    // Object coordinates are in pixels, and both axes are divided by the tile's height to get
    // tiles.
    const middle = placeOf(x / data.tileHeight, y / data.tileHeight);
    const path = `Main/Map/TestTiledImageSet/${data.staticImages[id].imageName.slice(3, -4)}`;
    // The foot is lowered by the same rise that lifts the picture, so the picture's middle stays
    // on the object's place. A number above the mask carries a flip flag.
    stand(path, { x: middle.x, y: middle.y - rise }, rise, gid > TileFlip.Number);
  }
  for (const { look, at } of units) {
    const { height, below } = landmarkStand(landmarks.get(look)!);
    stand(`Main/Unit/Textures/Function/${look}/Animation/${locked ? 'Lock' : 'Idle'}/01/_3`, placeOf(...at), height / 2 - below);
  }
  for (const { kind, point, unit, count } of placements) {
    const { x, y, width } = objects.find(({ pointID }) => pointID === `${kind}${point}`)!;
    for (let i = 0; i < count; i++) {
      // Spreads the units over a square without randomness, so each call gives the same picture:
      // the offsets are (0, 0), (0.45, 0.8), (0.9, 0.6) and so on, as shares of the width.
      const place = placeOf((x + width * ((i * 0.45) % 1)) / data.tileHeight, (y + width * ((i * 0.8) % 1)) / data.tileHeight);
      stand(`Main/Unit/Textures/${kind === 'monster' ? 'Monster' : 'Material'}/${resIds.get(unit)}/Animation/Idle/01/_0`, place);
    }
  }

  /** Tiles count from the map's upper corner, rim included. */
  const lookAt = (x: number, y: number, zoom = 1): Point => {
    const place = placeOf(x, y);
    tiled.node.setScale(zoom, zoom);
    // The offset grows with the zoom, because scaling also moves the place away from the node's
    // origin: (100, −50) at zoom 2 needs (−200, 100).
    tiled.node.setPosition(-place.x * zoom, -place.y * zoom);
    return place;
  };
  return { tiled, lookAt };
}
