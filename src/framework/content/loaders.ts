import type { Asset } from '#engine/assets/asset';
import { ResManager } from './ResManager';

/** Base class of loaders for a single asset or table. */
export abstract class AbstractLoader<T> {
  protected abstract _load(): Promise<T>;

  get(): Promise<T> {
    return this._load();
  }
}

/** Loads an asset by its path. */
export class AssetLoader<A extends Asset = Asset> extends AbstractLoader<A> {
  private readonly path: string;

  constructor(path: string) {
    super();
    this.path = path;
  }
  protected _load(): Promise<A> {
    return ResManager.loadAssetByPath<A>(this.path);
  }
}

/** Loads a configuration table. */
export class ConfigLoader extends AbstractLoader<object | null> {
  private readonly key: string;

  constructor(key: string) {
    super();
    this.key = key;
  }
  protected _load(): Promise<object | null> {
    return ResManager.loadProto(this.key);
  }
}
