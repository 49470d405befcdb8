/*
 * Tests a tiled map as a whole, without a window: each test gets a fresh scene with a camera, a
 * canvas and a map of 40 by 40 tiles. Layers are rendered into a painter that writes down each
 * call as a string, so what is drawn, in which order and how clear, is compared as a list of
 * names. Loading and show or hide callbacks need `director.tick` to run first, while many drawing
 * checks render straight after a change. The tests share the `let` variables, which are set anew
 * before each one.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { Painter, View } from '../backend';
import { Camera, Canvas } from '../canvas';
import { director } from '../director';
import { Node } from '../node';
import type { SpriteFrame } from '../picture';
import { endScene, openScene } from '../scene';
import { TileBits, type TiledMapData } from './mapData';
import type { TiledLayer } from './tiledLayer';
import { TiledMap } from './tiledMap';
import { TiledRecord } from './tiledRecord';

const size = 40;
const tile = { tileWidth: 200, tileHeight: 120 };
/**
 * A frame made here has no `quads`, so no upright boxes are found for it and a tile that shows it
 * stays solid, whoever stands behind it.
 */
const frame = (name: string): SpriteFrame => ({ name, id: name, width: 200, height: 120, isValid: true });

let eye: Node;
let map: TiledMap;
let ground: TiledLayer;
let units: TiledLayer;
/**
 * Names of the node views made by `unit`. The painter is given only a view, so this is its way
 * back to a name.
 */
let views: Map<View, string>;

/**
 * Builds new arrays on each call, because tests write into `data` of the layers. Tile 1 shows the
 * only image, 0 is empty, and 1005 belongs to the set without images, so it marks cells but draws
 * nothing.
 */
function data(): TiledMapData {
  const layer = (name: string, tile: number, visible = true) => ({ name, visible, data: new Array<number>(size * size).fill(tile) });
  return {
    width: size,
    height: size,
    ...tile,
    tilesets: [
      { ...tile, name: 'GroundImage', firstGid: 1, images: ['grass'] },
      { ...tile, name: 'FlagImage', firstGid: 1001, images: [] },
    ],
    layers: [layer('groundLayer', 1), layer('unitLayer', 0), layer('blockLayer', 1005), layer('areaLayer', 1005, false)],
    groups: [],
    tileProperties: {},
    staticImages: {},
  };
}

beforeEach(() => {
  views = new Map();
  const scene = openScene();
  eye = scene.add(new Node('Camera'));
  const camera = eye.addComponent(Camera);
  const canvas = new Node('Canvas');
  canvas.addComponent(Canvas, { camera, fit: false });
  scene.add(canvas);
  map = canvas.add(new Node('TileMap')).addComponent(TiledMap, { data: data() });
  ground = map.getLayer('groundLayer')!;
  units = map.getLayer('unitLayer')!;
});
afterEach(endScene);

/** Draws a layer, and returns the names of what was drawn, in order. */
function drawn(layer: TiledLayer): string[] {
  const names: string[] = [];
  const painter: Painter = {
    view: view => names.push(views.get(view)!),
    // A faded picture gives two entries, the second being the reciprocal that undoes the first:
    // 0.30 is followed by 1 / 0.3 = 3.33.
    fade: share => names.push(`fade ${share.toFixed(2)}`),
    drawRaised: () => {},
    picture: (frame, left, bottom, _width, _height, mirrorX, mirrorY) =>
      names.push(`${frame.name} ${left},${bottom}${mirrorX ? ' mirrored' : ''}${mirrorY ? ' upside down' : ''}`),
  };
  layer.render(painter);
  return names;
}

/** A record with a name. Without a window all node views are the same, and can't be told apart. */
function unit(name: string, x: number, y: number, { floor = false, top = false, back = 0 } = {}): TiledRecord {
  // The view is copied to get an object of its own as the key in `views`. With the shared one,
  // each new unit would overwrite the name of the one before.
  const node = new Node(name);
  const view = { ...node.view };
  Object.assign(node, { view });
  views.set(view, name);
  node.setPosition(x, y);
  units.node.add(node);
  const record = new TiledRecord(units);
  record.node = node;
  record.isFloor = floor;
  record.back = back;
  if (top) units.linkOnTop(record);
  else units.link(record);
  return record;
}

test('what lies on the floor comes first, then the rows from back to front, then what is on top in the order of adding', () => {
  units.source.data[20 + 20 * size] = 1;
  map.setTileImage(map.data!.tilesets[0], 0, frame('tree'));
  // By depth the bullet at y = 500 would come first of all, and the loot at -400 after the front
  // unit. Their places in the list show that neither takes part in the sorting by rows.
  unit('bullet', 0, 500, { top: true });
  unit('label', 0, -500, { top: true });
  unit('front', 0, -200);
  unit('before the tree', 0, -61);
  unit('behind the tree', 0, -59);
  unit('loot', 0, -400, { floor: true });
  unit('back', 0, 300);
  director.tick(0);
  expect(drawn(units)).toEqual(['loot', 'back', 'behind the tree', 'tree -100,-120', 'before the tree', 'front', 'bullet', 'label']);
});

test('a unit that walks is drawn where it now stands, also among those of its own row', () => {
  const a = unit('a', 0, 10);
  unit('b', 50, 5);
  unit('c', 80, 0);
  director.tick(0);
  expect(drawn(units)).toEqual(['a', 'b', 'c']);
  // Both 10 and 3 give row 38, where b stands at 5, so only the sorting within the row can swap
  // them. At -300 the row becomes 44, behind which nothing else is left to draw.
  a.node!.setPosition(0, 3);
  expect(drawn(units)).toEqual(['b', 'a', 'c']);
  a.node!.setPosition(0, -300);
  expect(drawn(units)).toEqual(['b', 'c', 'a']);
  a.isActive = false;
  expect(drawn(units)).toEqual(['b', 'c']);
});

test("who fights beside a giant is drawn before him, and who has gone round him isn't", () => {
  // `back` moves the giant's depth from 0 to 80. A hero at 50 is still before that, and one at 100
  // is behind it, though both are above the giant's own y.
  unit('giant', 0, 0, { back: 80 });
  const hero = unit('hero', 60, 50);
  director.tick(0);
  expect(drawn(units)).toEqual(['giant', 'hero']);
  hero.node!.setPosition(60, 100);
  expect(drawn(units)).toEqual(['hero', 'giant']);
});

test('who is watched is seen through what stands before him, which is solid again when he has left', () => {
  const hero = unit('hero', 0, 100);
  hero.isWatched = true;
  const tower = unit('tower', 20, 20);
  tower.isCover = true;
  unit('walker', 0, 40);
  const after = (seconds: number) => {
    director.tick(seconds);
    return drawn(units);
  };
  // Lets the layer note the current time, so that the next draw fades by its own tick only: 0.03
  // of 0.3 seconds is a step of 0.1, from 1 to 0.90.
  after(0);
  expect(after(0.03)).toEqual(['hero', 'walker', 'fade 0.90', 'tower', 'fade 1.11']);
  // The step would be 0.4 / 0.3 = 1.33, but it is cut to what is left, so the opacity stops at
  // 0.30. The walker stays solid because it is not a cover.
  expect(after(0.4)).toEqual(['hero', 'walker', 'fade 0.30', 'tower', 'fade 3.33']);
  hero.node!.setPosition(300, 100);
  expect(after(0.4)).toEqual(['hero', 'walker', 'tower']);
  // The hero is visible beside the top of the picture.
  hero.node!.setPosition(160, 200);
  expect(after(0.4)).toEqual(['hero', 'walker', 'tower']);
});

test('who is watched is seen through a tree on a tile before him, the clearer the deeper he stands in it', () => {
  units.source.data[20 + 20 * size] = 1;
  // Four corners as x, y pairs, measured from the middle of the picture's lower edge, here (0,
  // -120). They give one upright box from -40 to 40 across and from 20 to 180 up.
  const corners = [-40, 180, 40, 180, 40, 20, -40, 20];
  map.setTileImage(map.data!.tilesets[0], 0, {
    ...frame('tree'),
    quads: () => [{ drawing: { width: 80, height: 160, draw: () => {} }, corners }],
  });
  const hero = unit('hero', 0, -40);
  hero.isWatched = true;
  const at = (x: number, y: number) => {
    hero.node!.setPosition(x, y);
    director.tick(0);
    return drawn(units).filter(name => name !== 'hero');
  };
  const tree = 'tree -100,-120';
  // The chest is at -40 + 45 + 120 = 125 in the picture, 40 from the nearest side. With 12 for the
  // shoulders that is 52, more than the soft edge of 24, so the tree is fully clear.
  expect(at(0, -40)).toEqual(['fade 0.30', tree, 'fade 3.33']);
  // On the box's edge only the 12 pixels of the shoulders count: 12 / 24 is half the way, and 1 -
  // 0.7 * 0.5 = 0.65. At x = 60 the depth is -8, which counts as 0.
  expect(at(40, -40)).toEqual(['fade 0.65', tree, 'fade 1.54']);
  expect(at(60, -40)).toEqual([tree]);
  // Here the hero is in row 40 like the tree, hence before it, and only tiles of later rows can
  // hide him.
  expect(at(0, -100)).toEqual([tree]);
});

test('a record loads once when it first comes into view, and hears of coming and going', () => {
  const record = new TiledRecord(units);
  const loadRes = vi.fn();
  record.loadRes = loadRes;
  record.setPosition(2000, 0);
  // The rectangle is the offset of its middle and its size, so the record spans 1950 to 2050. A
  // view that reaches 360 to each side misses it from 0 and meets it from 1700.
  record.setSpriteRect(0, 50, 100, 100);
  units.link(record);
  director.tick(0);
  expect(loadRes).not.toHaveBeenCalled();
  eye.setPosition(1700, 0);
  director.tick(0);
  eye.setPosition(0, 0);
  director.tick(0);
  eye.setPosition(1700, 0);
  director.tick(0);
  expect(loadRes).toHaveBeenCalledTimes(1);

  const seen: string[] = [];
  record.onShow = () => seen.push('show');
  record.onHide = () => seen.push('hide');
  record.loadRes = null;
  director.tick(0);
  expect(record.isTiledNodeShow).toBe(true);
  eye.setPosition(0, 0);
  director.tick(0);
  // A second tick out of view must not report `hide` again.
  director.tick(0);
  expect(seen).toEqual(['show', 'hide']);
});

test('what is nearest to the middle of the view loads first', () => {
  const loaded: number[] = [];
  for (const x of [300, -40, -200, 120]) {
    const record = new TiledRecord(units);
    record.loadRes = () => loaded.push(x);
    record.setPosition(x, x);
    units.link(record);
  }
  director.tick(0);
  expect(loaded).toEqual([-40, 120, -200, 300]);
});

test('a destroyed record is gone, and its node moves on without it', () => {
  const record = unit('a', 0, 0);
  const node = record.node!;
  record.destroy();
  // Destroying twice must do no harm: the count below has to be 0, not -1.
  record.destroy();
  node.setPosition(0, 100);
  director.tick(0);
  expect(drawn(units)).toEqual([]);
  expect(units.records.count).toBe(0);
});

test('a picture without a node is drawn at its place, mirrored as told', () => {
  const record = new TiledRecord(units);
  record.setPosition(100, 20);
  record.setSpriteRect(0, 40, 60, 80);
  units.link(record);
  record.getRender(frame('stone')).mirrorX = true;
  director.tick(0);
  // Left is 100 - 60 / 2 = 70, and bottom is 20 + 40 - 80 / 2 = 20.
  expect(drawn(units)).toEqual(['stone 70,20 mirrored']);
  record.removeRender();
  expect(drawn(units)).toEqual([]);
});

/**
 * Whether a point lies on one of the diamonds. Its distances from the middle, as shares of half
 * the width and half the height, may add up to 1; the little extra allows for rounding on shared
 * edges.
 */
const covers = (tiles: number[][], x: number, y: number): boolean =>
  tiles.some(([left, bottom]) => Math.abs(x - left - 100) / 100 + Math.abs(y - bottom - 60) / 60 <= 1.001);

test('wherever the camera looks, tiles cover the whole view and little more', () => {
  map.setTileImage(map.data!.tilesets[0], 0, frame('grass'));
  for (const [x, y] of [
    [0, 0],
    [333, -471],
    [-1999.5, 60],
    [50, 1500],
  ]) {
    eye.setPosition(x, y);
    const tiles = drawn(ground).map(t => t.split(' ')[1].split(',').map(Number));
    // A view of 720 by 1280 has the area of about 77 diamonds of 12000 square pixels, so the limit
    // leaves room for those cut by its edges.
    expect(tiles.length).toBeLessThan(160);
    for (let px = x - 360; px <= x + 360; px += 40)
      for (let py = y - 640; py <= y + 640; py += 40) {
        // Skips points outside the map, which is itself a diamond reaching 4000 to the sides and
        // 2400 up and down.
        if (Math.abs(px) / 4000 + Math.abs(py) / 2400 > 1) continue;
        expect(covers(tiles, px, py), `${px}, ${py}`).toBe(true);
      }
  }
});

test('a layer that has tiles for beyond the map covers the view at its corners and far outside, each place once', () => {
  Object.assign(ground.source, { beyond: [1] });
  map.setTileImage(map.data!.tilesets[0], 0, frame('sea'));
  for (const [x, y] of [
    [-3950, 10],
    [33, 2400],
    [-9000, -7001],
  ]) {
    eye.setPosition(x, y);
    const names = drawn(ground);
    // A name contains the place, so a repeated one would mean a tile drawn twice.
    expect(new Set(names).size).toBe(names.length);
    const tiles = names.map(t => t.split(' ')[1].split(',').map(Number));
    for (let px = x - 360; px <= x + 360; px += 40)
      for (let py = y - 640; py <= y + 640; py += 40) expect(covers(tiles, px, py), `${px}, ${py}`).toBe(true);
  }
});

test('images are asked for until they are there; the upper bits mirror them', () => {
  const asked = vi.fn();
  ground.loadTileMapImage = asked;
  expect(drawn(ground)).toEqual([]);
  expect(asked).toHaveBeenCalledWith(map.data!.tilesets[0], 0, true);
  asked.mockClear();
  ground.source.data.fill(0);
  // Added rather than combined with `|`, which would turn the number negative, as bitwise
  // operators yield signed 32-bit values.
  ground.source.data[20 + 20 * size] = 1 + TileBits.Horizontal;
  map.setTileImage(map.data!.tilesets[0], 0, frame('grass'));
  expect(drawn(ground)).toEqual(['grass -100,-120 mirrored']);
  expect(asked).not.toHaveBeenCalled();
  expect(drawn(map.getLayer('blockLayer')!)).toEqual([]);
});

test('the map has the size of its tiles, and its tiles can be asked for', () => {
  expect([map.node.width, map.node.height]).toEqual([8000, 4800]);
  expect(map.node.children.map(layer => layer.name)).toEqual(['groundLayer', 'unitLayer', 'blockLayer']);
  // Places outside the map give 0, like empty cells.
  expect([map.getLayer('blockLayer')!.getTileGIDAt(3, 4), ground.getTileGIDAt(-1, 0), ground.getTileGIDAt(0, size)]).toEqual([1005, 0, 0]);
});

test('what the game changes on a map is not there when the same asset is shown again', () => {
  const object = { id: 1, x: 0, y: 0, width: 0, height: 0, visible: true, points: [{ x: 0, y: 0 }] };
  const asset = { ...data(), groups: [{ name: 'paths', objects: [object] }] };
  map.data = asset;
  map.getLayer('groundLayer')!.source.data[0] = 0;
  // Writes to a nested point too, so a shallow copy of the asset's objects would not pass.
  const own = map.data!.groups[0].objects[0];
  own.x = own.points![0].x = 7;
  expect([map.data!.layers[0].data[0], asset.layers[0].data[0]]).toEqual([0, 1]);
  expect([object.x, object.points[0].x]).toEqual([0, 0]);
  map.data = asset;
  expect(map.getLayer('groundLayer')!.getTileGIDAt(0, 0)).toBe(1);
});

test('tells a record anew that it is in view after it was off the layer or lost its picture, whatever another one throws', () => {
  const report = vi.spyOn(director, 'report').mockImplementation(() => {});
  const failing = new TiledRecord(units);
  const record = new TiledRecord(units);
  failing.onShow = () => {
    throw new Error('no picture');
  };
  const onShow = (record.onShow = vi.fn(() => void record.getRender(frame('tree'))));
  for (const one of [failing, record]) units.link(one);
  // Each change is followed by one tick. Losing the picture or being linked again brings another
  // `onShow`; being unlinked brings none and clears the flag.
  const changes = [() => {}, () => record.removeRender(), () => units.unlink(record), () => units.link(record)];
  const seen = changes.map(change => {
    change();
    director.tick(0);
    return [onShow.mock.calls.length, record.isTiledNodeShow];
  });
  expect(seen.join(' ')).toBe('1,true 2,true 2,false 3,true');
  // Four ticks but one report: the record whose callback threw is not told again while it stays in
  // view.
  expect(report).toHaveBeenCalledOnce();
  report.mockRestore();
});
