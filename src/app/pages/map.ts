import { chance } from '#art/brush/chance';
import { figureOf, puppetByName } from '#art/figures/cast';
import '#art/folders/land';
import { pictureAt } from '#engine/assets/picture';
import { director } from '#engine/director';
import { Node } from '#engine/node';
import type { SpriteFrame } from '#engine/picture';
import type { TiledMapData } from '#engine/tiled/mapData';
import type { TiledLayer } from '#engine/tiled/tiledLayer';
import { TiledMap } from '#engine/tiled/tiledMap';
import { TiledRecord } from '#engine/tiled/tiledRecord';
import { Sprite } from '#engine/widgets/sprite';
import { openEmptyCanvas } from './scene';

const query = new URLSearchParams(globalThis.location?.search);
const tiles = Number(query.get('tiles') ?? 40);
const walkers = Number(query.get('units') ?? 200);

const land = (name: string): SpriteFrame => pictureAt(`Art/land/${name}`);
const random = chance(5);

const images = ['grass1', 'grass2', 'grass3', 'grass4', 'path1', 'path2', 'water1'];
function mapData(): TiledMapData {
  const ground = Array.from({ length: tiles * tiles }, (_, i) => {
    const x = i % tiles;
    const y = Math.floor(i / tiles);
    if (Math.abs(x - y - 3) < 2) return 5 + Math.floor(random() * 2);
    return Math.hypot(x - tiles / 2 + 4, y - tiles / 2 - 4) < 2.5 ? 7 : 1 + Math.floor(random() * 4);
  });
  return {
    width: tiles,
    height: tiles,
    tileWidth: 200,
    tileHeight: 120,
    tilesets: [{ name: 'GroundImage', firstGid: 1, tileWidth: 200, tileHeight: 120, images }],
    layers: [
      { name: 'groundLayer', visible: true, data: ground },
      { name: 'unitLayer', visible: true, data: ground.map(() => 0) },
    ],
    groups: [],
    tileProperties: {},
    staticImages: {},
  };
}

function stand(layer: TiledLayer, name: string, x: number, y: number, mirrored: boolean): void {
  const frame = land(name);
  const record = new TiledRecord(layer);
  record.setPosition(x, y);
  record.setSpriteRect(0, frame.height / 2, frame.width, frame.height);
  record.onShow = () => {
    record.getRender(frame).mirrorX = mirrored;
  };
  layer.link(record);
}

const kinds = ['knight', 'archer', 'mage', 'wolf', 'slime', 'goblin', 'skeleton', 'golem'];

class Walker {
  readonly node = new Node();
  private readonly sprite = this.node.add(new Node('Sprite')).addComponent(Sprite);
  private readonly frames: SpriteFrame[] = [];
  private readonly clip: { frames: number };
  private readonly speed = 30 + random() * 50;
  private way = random() < 0.5 ? -1 : 1;
  private time = random() * 60;

  constructor(layer: TiledLayer, i: number, x: number, y: number) {
    const name = kinds[i % kinds.length];
    const puppet = puppetByName(name)!;
    this.clip = puppet.clips.Move;
    for (let at = 0; at < this.clip.frames; at += 2)
      this.frames.push({
        name,
        id: `${name}${at}`,
        width: puppet.width,
        height: puppet.height,
        isValid: true,
        quads: () => figureOf(puppet).quads('Move', at),
      });
    this.sprite.node.setSize(puppet.width, puppet.height);
    this.sprite.node.setAnchor(0.5, 0);
    const record = new TiledRecord(layer);
    this.node.setPosition(x, y);
    layer.node.add(this.node);
    record.node = this.node;
    layer.link(record);
    if (i % 9 === 0) this.sprite.node.view.glow(256 * 200 + 1, 256 * 40 + 0.4, 256 * 30 + 0.4);
    if (i % 9 === 4) this.sprite.node.view.glow(0.6, 0.9, 2.2);
  }

  step(dt: number, reach: number): void {
    const { node } = this;
    this.time = (this.time + dt * 60) % this.clip.frames;
    if (Math.abs(node.x) > reach) this.way = -Math.sign(node.x);
    node.setPosition(node.x + this.way * this.speed * dt, node.y + Math.sin(this.time / 20 + this.speed) * 12 * dt);
    node.setScale(-this.way, 1);
    this.sprite.frame = this.frames[Math.floor(this.time / 2) % this.frames.length];
  }
}

/** An isometric map with 200 walking units: `&tiles=`, `&units=` and `&scroll` change it. */
export function map(): void {
  const canvas = openEmptyCanvas();
  const eye = director.scene!.child('Camera')!;
  const ground = canvas.add(new Node('TileMap'));
  const tiled = ground.addComponent(TiledMap, { data: mapData() });
  for (const layer of tiled.layers)
    layer.loadTileMapImage = (tileset, slot) => tiled.setTileImage(tileset, slot, land(tileset.images[slot]));
  const units = tiled.getLayer('unitLayer')!;
  stand(units, 'castle', 150, 260, false);
  stand(units, 'house', -220, -330, false);
  const reach = Math.min(tiled.grid.contentWidth / 2, 4000);
  for (let i = 0; i < tiles * tiles * 0.15; i++) {
    const x = (random() - 0.5) * tiled.grid.contentWidth;
    const y = (random() - 0.5) * tiled.grid.contentHeight;
    if (Math.abs(x) / tiled.grid.contentWidth + Math.abs(y) / tiled.grid.contentHeight < 0.48)
      stand(units, ['pine', 'oak', 'stone', 'bush', 'flowers'][i % 5], x, y, i % 2 === 0);
  }
  const all = Array.from({ length: walkers }, (_, i) => new Walker(units, i, (random() - 0.5) * 700, (random() - 0.5) * 1250));
  director.addSystem({
    name: 'walkers',
    priority: 1,
    update: dt => all.forEach(w => void w.step(Math.min(dt, 0.05), Math.min(reach, 380))),
  });
  if (query.has('scroll'))
    director.addSystem({ name: 'eye', priority: 0, update: dt => eye.setPosition(eye.x + 300 * dt, eye.y + 100 * dt) });
}
