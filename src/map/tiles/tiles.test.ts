/*
 * Tests the map view with a small map built in memory, covering coordinates, named objects, mist,
 * see-through buildings, blocking and scenery. Before each test, a scene with a camera and a real
 * view is set up, and only the asset loader is replaced. Time stands still unless a test moves it:
 * `director.tick` runs the engine, and the fake timers run delays and pending loads. The expected
 * numbers follow from the map data, so changing one means recalculating the other.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { BaseUnit } from '#battle/units/core/BaseUnit';
import { JsonAsset } from '#engine/assets/dataAsset';
import { PictureFrame } from '#engine/assets/picture';
import { Camera, Canvas } from '#engine/canvas';
import { director } from '#engine/director';
import { Node } from '#engine/node';
import { endScene, openScene } from '#engine/scene';
import { CoverFader } from '#engine/tiled/CoverFader';
import { TileBits, type TiledMapData } from '#engine/tiled/mapData';
import { TiledMap } from '#engine/tiled/tiledMap';
import { ResManager } from '#framework/content/ResManager';
import { pb } from '#protocol/pb';
import { BaseUnitSaveData } from '../areas/BaseUnitSaveData';
import { BaseMapView } from '../BaseMapView';
import { BaseTiledMapView } from './BaseTiledMapView';
import { thirdCellKey } from './blockPolygons';
import { StaticUnit } from './StaticUnit';
import { TiledLayerEx } from './TiledLayerEx';

/**
 * Tiles along each edge of the map. The index of a tile in a layer's data is x + y * SIDE, so `2 +
 * SIDE` is tile (2, 1).
 */
const SIDE = 30;
/** The y of the map's upper corner. */
const TOP = SIDE * 60;
const MIST = 101;
/**
 * The area layers use ids of this tileset. The tests below expect 1004 to mean area 1, and 1005
 * area 2.
 */
const FLAGS = 1001;
/**
 * Tile id of the scenery object. `tileProperties` leads from it to unit 77, and `staticImages`
 * from there to `tree.png`.
 */
const TREE = 500;

/**
 * Returns new data for each load, since the view changes it: positions are converted in place, and
 * cleared mist is written into the layers. Objects use 120 units per tile on both axes, so a
 * third-cell is 40 units long. The object at (250, 130) is therefore on tile (2, 1), at the local
 * position x = (250 - 130) * 100 / 120 = 100 and y = TOP - (250 + 130) / 2 = TOP - 190.
 */
function mapData(): TiledMapData {
  const layer = (name: string, tiles: Record<number, number> = {}) => ({
    name,
    visible: !/[aA]reaLayer/.test(name),
    data: Array.from({ length: SIDE ** 2 }, (_, i) => tiles[i] ?? 0),
  });
  const set = (name: string, firstGid: number) => ({ name, firstGid, tileWidth: 200, tileHeight: 120, images: [] });
  const object = (id: number, x: number, y: number, more = {}) => ({ id, x, y, width: 0, height: 0, visible: true, ...more });
  const triangle = [
    [0, 0],
    [200, 0],
    [0, 200],
  ].map(([x, y]) => ({ x, y }));
  return {
    width: SIDE,
    height: SIDE,
    tileWidth: 200,
    tileHeight: 120,
    tilesets: [set('MistImage', MIST), set('FlagImage', FLAGS)],
    layers: [
      layer('unitLayer'),
      layer('mistShadowLayer'),
      layer('mistLayer', { 5: MIST + 3, 6: MIST + 11, 7: MIST + 8 }),
      layer('blockLayer', { 9: 1 }),
      layer('areaLayer', { [2 + SIDE]: 1005 }),
      layer('mistAreaLayer', { 5: 1004, 6: 1004, 7: 1005 }),
    ],
    groups: [
      { name: 'staticLayer', objects: [object(1, 250, 130, { gid: (TREE | TileBits.Horizontal) >>> 0, resCount: 3 })] },
      {
        name: 'monsterLayer',
        objects: [object(2, 0, 0, { pointID: 'twice' }), object(3, 240, 120, { pointID: 'pack', width: 120, height: 120 })],
      },
      { name: 'otherObjectLayer', objects: [object(4, 250, 130, { pointID: 'twice' })] },
      { name: 'blockObjectLayer', objects: [object(5, 400, 400, { width: 10, height: 10 }), object(6, 810, 810, { points: triangle })] },
    ],
    tileProperties: { [TREE]: { unitID: 77 } },
    staticImages: { 77: { imageName: '../tree.png' } },
  };
}

let view: BaseMapView;
let eye: Node;
let loads: string[];

beforeEach(async () => {
  vi.useFakeTimers();
  loads = [];
  // A request without a path is answered with the map. Other paths are recorded in `loads`, so
  // that tests can check what was requested and in which order.
  vi.spyOn(ResManager, 'loadAssetByPath').mockImplementation(async path => {
    if (!path) return new JsonAsset(mapData());
    loads.push(path);
    return new PictureFrame(path, { width: 100, height: 100 });
  });
  const scene = openScene();
  eye = scene.add(new Node('Camera'));
  const canvas = new Node('Canvas');
  canvas.addComponent(Canvas, { camera: eye.addComponent(Camera), fit: false });
  const root = scene.add(canvas).add(new Node('MapView'));
  const tileMap = root.add(new Node('TileMap'));
  // Must be set before the map loads, because the tests need layers that can take units and
  // scenery.
  tileMap.addComponent(TiledMap).layerType = TiledLayerEx;
  tileMap.addComponent(BaseTiledMapView);
  view = root.addComponent(BaseMapView);
  // Both run together, because a timer that loading waits for fires only while the fake clock
  // advances.
  await Promise.all([view.LoadMapView(1), vi.advanceTimersByTimeAsync(100)]);
});
afterEach(() => {
  // The table of loaded frames belongs to the module and outlives the view. Without this, the next
  // test would find the tree's frames there and record no loads. It comes before `endScene`, while
  // the layers still exist.
  view.ReleaseStaticRes(0);
  endScene();
  vi.useRealTimers();
  vi.restoreAllMocks();
});

it('converts between positions, tiles and third-cells', () => {
  // A tile's position is its centre: x = (3 - 5) * 100, and y is (3 + 5 + 1) * 60 below the upper
  // corner.
  expect(view.localPosFromTilePos(3, 5)).toEqual({ x: -200, y: TOP - 540 });
  expect(view.tilePosFromLocalPos({ x: -200, y: TOP - 540 })).toEqual({ x: 3, y: 5 });
  expect(view.tileTriplePosFromLocalPos(view.localPosFromTileTriplePos(17, 40))).toEqual({ x: 17, y: 40 });
  // One pixel above the upper corner must round down to -1. Rounding towards zero would give tile
  // (0, 0), which is on the map.
  expect(view.tilePosFromLocalPos(0, TOP + 1)).toEqual({ x: -1, y: -1 });
});

it('finds objects with their area; a point stays, and an area gives ever new points inside', () => {
  const place = (name: string) => ({ x: view.getTileObjectPosByName(name)!.x, y: view.getTileObjectPosByName(name)!.y });
  // Two layers have an object of this name, and the later one is found.
  expect(view.getTileObjectByName('twice')).toMatchObject({ id: 4, tilePosX: 2, tilePosY: 1, areaID: 2 });
  // Asks repeatedly, because a second conversion of the same object would move the point.
  expect([place('twice'), place('twice')]).toEqual(new Array(2).fill({ x: 100, y: TOP - 190 }));
  const one = view.getTileObjectPosByName('pack')!;
  const other = view.getTileObjectPosByName('pack')!;
  expect(one).not.toEqual(other);
  // The object covers exactly tile (2, 1), from 240 to 360 and from 120 to 240, so this holds for
  // whichever random point comes out.
  expect(view.tilePosFromLocalPos(one)).toEqual({ x: 2, y: 1 });
  // Column 32 is off the map, but its plain index equals that of tile (2, 1), which has an area.
  // Without a check of the range, the result would be 2.
  expect([view.getAreaIDWithTilePos(0, 0), view.getAreaIDWithTilePos(2 + SIDE, 0)]).toEqual([0, 0]);
});

it('gives mist its shadow, and clears both by area', () => {
  const tiles = (name: string) => view.TileMap!.getLayer(name)!.source.data.slice(5, 8);
  // The slots 3 and 11 of the mist share the shadow 18, while slot 8 gets 16.
  expect(tiles('mistShadowLayer')).toEqual([MIST + 18, MIST + 18, MIST + 16]);
  // Tiles 5 and 6 belong to area 1. Tile 7 belongs to area 2 and keeps its mist and its shadow.
  view.clearMistArea(1, true);
  expect([tiles('mistLayer'), tiles('mistShadowLayer')]).toEqual([
    [0, 0, MIST + 8],
    [0, 0, MIST + 16],
  ]);
});

it('shows a hero through the building before him, but a chest stays solid', () => {
  const { UNIT_CATEGORY_HERO, UNIT_CATEGORY_FUNCTION } = pb.UNIT_CATEGORY;
  const { FUNCTION_UNIT_TYPE_BUILDING, FUNCTION_UNIT_TYPE_CHEST } = pb.FUNCTION_UNIT_TYPE;
  const stand = (_category: number, _unitType: number, y: number) => {
    // The known size lets `addUnit` link the unit without creating a node. The box reaches from
    // the foot to 120 above it.
    const spriteConfig = { name: 'Sprite', x: 0, y: 60, w: 120, h: 120 };
    const unit = Object.assign(new BaseUnit(), { _category, _unitType, spriteConfig, StartPos: { x: 0, y } });
    (view.TileMap!.getLayer('unitLayer') as TiledLayerEx).addUnit(unit);
    return unit.tiledUserData!;
  };
  // Puts the hero at `y` and then one unit of each type at 0, which is in front of him. An opacity
  // below 1 means that he shows through.
  const seenThrough = (y: number, ...types: number[]) => {
    const coverFader = new CoverFader();
    coverFader.updateWatched([stand(UNIT_CATEGORY_HERO, 0, y)]);
    director.tick(1);
    coverFader.begin();
    return types.map(type => coverFader.opacityOf(stand(UNIT_CATEGORY_FUNCTION, type, 0)) < 1);
  };
  expect(seenThrough(40, FUNCTION_UNIT_TYPE_BUILDING, FUNCTION_UNIT_TYPE_CHEST)).toEqual([true, false]);
  // At this distance, only the sails or the smoke of a building would cover the hero.
  expect(seenThrough(65, FUNCTION_UNIT_TYPE_BUILDING)).toEqual([false]);
});

describe('blocks', () => {
  it('widens a small rectangle to a cell, whose three neighbours it touches', () => {
    // The rectangle of 10 by 10 at (400, 400) grows to 40 by 40, so its corners lie in the cells
    // 10 and 11 of both axes. Corners in a vertex's cell count as inside, which makes cell (10,
    // 10) completely covered and leaves it without `posIndex`. The other three are only touched.
    const near = [...view.getTripleTileBlockPosMap()].flatMap(([key, polygons]) =>
      polygons.filter(({ id }) => id === 5).map(polygon => [key, !!polygon.posIndex]),
    );
    expect(near).toEqual([
      [thirdCellKey(10, 10), false],
      [thirdCellKey(10, 11), true],
      [thirdCellKey(11, 10), true],
      [thirdCellKey(11, 11), true],
    ]);
  });

  // Positions are in object coordinates. The triangle's long side runs where the offsets from
  // (810, 810) add up to 200. At 850 they add up to 80, which is inside. At 918 they add up to
  // 216, which is outside, but the cell from 880 to 920 is still touched, so only the coarse check
  // blocks.
  it.each([
    ['inside a polygon', 850, 850, false, true, { isBlock: true, isTileTriple: true }],
    ['beside a polygon, in a cell that it touches', 918, 918, false, true, { isBlock: false, isTileTriple: true }],
    ['on a blocked tile', 9.5 * 120, 60, false, true, { isBlock: true, isTileTriple: false }],
    ['in mist, for a hero', 5.5 * 120, 60, true, false, { isBlock: true, isTileTriple: false }],
    ['in mist, for a monster', 5.5 * 120, 60, false, false, { isBlock: false, isTileTriple: true }],
    ['off the map', -10, 60, false, true, { isBlock: true, isTileTriple: false }],
  ])('%s', (_, x, y, mistBlocks, coarse, exact) => {
    const at = view.objectToLocal({ x, y });
    expect(view.checkBlockAtLocalPos(at)).toBe(coarse);
    expect(view.checkHeroBlockAtLocalPos(at, mistBlocks)).toMatchObject(exact);
    // A polygon is remembered only if it is what blocks, not for a blocked tile, mist or the map's
    // edge.
    expect(!!view._blockPoly).toBe(exact.isBlock && exact.isTileTriple);
  });
});

describe('scenery', () => {
  function tree(x: number): StaticUnit {
    const record = new BaseUnitSaveData(1, pb.MAP_TYPE.MAP_TYPE_WORLD);
    const [object] = view.getImageLayerObjects(1, 2);
    // Replaced before the record is initialised, so that trees made from the same map object can
    // stand at different places.
    vi.spyOn(record, 'initPos').mockImplementation(() => record.setPos(x, 0));
    record.initWithTiledObject(pb.UNIT_CATEGORY.UNIT_CATEGORY_STATIC, object);
    const unit = new StaticUnit(record, { x: 0, y: 50, w: 100, h: 100 });
    view.addStaticUnit(unit);
    return unit;
  }
  // Moves the engine and the timers by the same 20 ms. The asynchronous advance also lets pending
  // loads finish.
  async function frame(): Promise<void> {
    director.tick(0.02);
    await vi.advanceTimersByTimeAsync(20);
  }

  it('shares one load of its frames, the first one last, and is ready before it comes into view', async () => {
    const seen = tree(0);
    const near = tree(600);
    const far = tree(2000);
    await frame();
    // Three requests for three frames, although two trees need them, since both wait for the same
    // promise.
    expect(loads).toEqual(['_2', '_1', ''].map(k => `Main/Map/TestTiledImageSet/tree${k}/spriteFrame`));
    // The picture is 100 by 100 with its centre at the tree's position (0, 0), hence -50 for both
    // edges.
    expect(seen.tiledUserData?.renderData).toMatchObject({ left: -50, bottom: -50, mirrorX: true, mirrorY: false });
    expect([near.frames, near.tiledUserData?.renderData, far.frames]).toEqual([seen.frames, null, null]);
  });

  it('keeps under memory pressure only what is on screen, and loads the rest again', async () => {
    const seen = tree(0);
    const near = tree(600);
    await frame();
    view.ReleaseStaticRes(0.1);
    expect(near.frames).toBeNull();
    // Goes well past the delay of 0.1 seconds, after which released pictures are gone. The visible
    // tree's frames were registered again, so they must survive.
    await vi.advanceTimersByTimeAsync(500);
    expect(seen.tiledUserData?.renderData?.frame.isValid).toBe(true);
    // Moves the camera so that the two trees swap roles. The second one asks for its frames again
    // and gets those that the first one kept.
    eye.x = 600;
    await frame();
    expect([seen.tiledUserData?.renderData, near.tiledUserData?.renderData?.frame.isValid]).toEqual([null, true]);
  });
});
