import { type Asset, nameOf } from './asset';

/** Makes or fetches a bundle's assets. */
export interface AssetSource {
  /** Returns undefined if the path isn't this source's. Throws if the path is, but can't be loaded. */
  load(path: string): Asset | undefined | Promise<Asset | undefined>;
  /** Fetches what `load` will need. Resolves to true if no other source can have the path. */
  preload?(path: string): Promise<boolean>;
}

export const mainBundle = 'resources';
export const idOf = (path: string, bundle: string): string => (bundle === mainBundle ? path : `${bundle}:${path}`);

/** A bundle's assets by path. A loaded asset stays until it is released. */
export class Bundle {
  readonly name: string;
  private readonly sources: AssetSource[] = [];
  private readonly loaded = new Map<string, Asset>();
  private readonly loading = new Map<string, Promise<Asset>>();

  constructor(name: string) {
    this.name = name;
  }

  /** Adds a source. Sources are tried in the order in which they were added. */
  addSource(source: AssetSource): void {
    this.sources.push(source);
  }

  /** Returns an asset if it is already loaded, or null. */
  get(path: string): Asset | null {
    return this.loaded.get(path) ?? null;
  }

  /** Rejects if there is no such asset. */
  load(path: string): Promise<Asset> {
    const known = this.loaded.get(path);
    if (known) return Promise.resolve(known);
    const underway = this.loading.get(path);
    if (underway) return underway;
    const work = this.find(path).finally(() => this.loading.delete(path));
    this.loading.set(path, work);
    return work;
  }

  async preload(path: string): Promise<void> {
    for (const source of this.sources) if (await source.preload?.(path)) return;
  }

  /** Adds an asset that was created elsewhere. */
  keep(path: string, asset: Asset): void {
    asset.id ||= idOf(path, this.name);
    asset.name ||= nameOf(path);
    // A prefab file exports the same object for the whole session. Loading it after a release makes it valid again.
    asset.isValid = true;
    this.loaded.set(path, asset);
    asset.onRelease = () => {
      if (this.loaded.get(path) === asset) this.loaded.delete(path);
    };
    asset.onLoaded?.();
  }

  releaseAll(): void {
    for (const asset of [...this.loaded.values()]) asset.release();
  }

  private async find(path: string): Promise<Asset> {
    for (const source of this.sources) {
      const asset = await source.load(path);
      if (!asset) continue;
      const known = this.loaded.get(path);
      if (known) return known;
      this.keep(path, asset);
      return asset;
    }
    throw new Error(`the bundle "${this.name}" has no asset "${path}": it, or the bundle.ts of its folder, is missing`);
  }
}
