import { backend } from '../backend';
import { Component, type ComponentType } from '../component';
import { DirectorEvent, director } from '../director';
import { Node } from '../node';
import type { SpriteFrame } from '../picture';
import { Isometry } from './isometry';
import type { TiledMapData, TiledObject, Tileset } from './mapData';
import { TiledLayer } from './tiledLayer';

interface TileImage {
  readonly tileset: Tileset;
  readonly slot: number;
  frame: SpriteFrame | null;
}

/** Copies the parts of the data that may change. Copying everything would take long, since a world has a hundred thousand tiles. */
function copyOf(data: TiledMapData): TiledMapData {
  const layers = data.layers.map(layer => ({ ...layer, data: layer.data.slice() }));
  const groups = data.groups.map(group => ({ ...group, objects: group.objects.map(copyOfObject) }));
  return { ...data, layers, groups };
}
function copyOfObject(object: TiledObject): TiledObject {
  const { points } = object;
  return points ? { ...object, points: points.map(point => ({ ...point })) } : { ...object };
}

/** An isometric map. Setting its data builds one node for each visible layer, in drawing order, and gives the node the map's size. */
export class TiledMap extends Component {
  grid = new Isometry({ width: 0, height: 0, tileWidth: 0, tileHeight: 0 });
  layers: TiledLayer[] = [];
  /** The class of its layers. */
  layerType: ComponentType<TiledLayer> = TiledLayer;
  private _data: TiledMapData | null = null;
  /** The images by tile number. */
  private images: (TileImage | undefined)[] = [];

  /** A copy of the data that was set, since the game clears tiles and moves objects, while the asset may be used again. */
  get data(): TiledMapData | null {
    return this._data;
  }
  set data(data: TiledMapData | null) {
    this._data = data && copyOf(data);
    if (this.node) this.build();
  }

  override onAttach(): void {
    if (this._data) this.build();
  }
  override onEnable(): void {
    director.on(DirectorEvent.AfterUpdate, this.updateTileMapCulling, this);
  }
  override onDisable(): void {
    director.off(DirectorEvent.AfterUpdate, this.updateTileMapCulling, this);
  }

  getLayer(name: string): TiledLayer | null {
    return this.layers.find(layer => layer.layerName === name) ?? null;
  }

  /** Updates which records are in view. This also happens once a frame. */
  updateTileMapCulling(): void {
    for (const layer of this.layers) if (layer.isRunning) layer.updateCulling();
  }

  /** Draws all layers again. Call it after changes to their tile numbers. */
  rebuildLayers(): void {
    for (const layer of this.layers) layer.setUserNodeDirty();
  }

  /** Sets a tile's image when it has loaded, or null when it was released. */
  setTileImage(tileset: Tileset, slot: number, frame: SpriteFrame | null): void {
    const image = this.images[tileset.firstGid + slot];
    if (image) image.frame = frame;
    // Images load before they come into view, so there is time to paint them ahead.
    if (frame) backend.prepaint(frame);
    this.rebuildLayers();
  }

  /** @internal Returns a tile's image. Requests a missing one, and returns null meanwhile. */
  tileFrame(gid: number, layer: TiledLayer): SpriteFrame | null {
    const image = this.images[gid];
    if (!image) return null;
    if (!image.frame?.isValid) layer.loadTileMapImage(image.tileset, image.slot, true);
    return image.frame;
  }

  private build(): void {
    for (const layer of this.layers) layer.node.destroy();
    this.layers = [];
    this.images = [];
    const data = this._data;
    if (!data) return;
    this.grid = new Isometry(data);
    this.node.setSize(this.grid.contentWidth, this.grid.contentHeight);
    for (const tileset of data.tilesets)
      for (let slot = 0; slot < tileset.images.length; slot++) this.images[tileset.firstGid + slot] = { tileset, slot, frame: null };
    for (const source of data.layers) {
      if (!source.visible) continue;
      const node = new Node(source.name);
      node.setSize(this.node.width, this.node.height);
      this.layers.push(node.addComponent(this.layerType, { map: this, source }));
      this.node.add(node);
    }
  }
}
