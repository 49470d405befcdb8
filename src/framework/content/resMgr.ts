import type { Asset } from '#engine/assets/asset';
import { mainBundle } from '#engine/assets/bundle';
import { ResManager } from './ResManager';

/** Groups of assets that are released together. Any string can name a group, too. */
export const ResModule = { TiledMap: 0, StaticRes: 1, AnimRes: 2, UnitAnimateAsset: 3, RecordList: 4, UnitSpine: 5 } as const;
export type ResGroup = number | string;

/** The group of a unit's animations. */
export const UnitAnimateModule = (a: number | string, b: number | string): string => `${ResModule.UnitAnimateAsset}_${a}_${b}`;

/** Seconds to wait before releasing unused assets, in case they are needed again. */
const RELEASE_DELAY = 10;
/** Milliseconds between two releases, so that they don't block a frame. */
const RELEASE_INTERVAL = 2;

/** Loads and releases assets by group. A group holds a reference for each of its entries. */
class ResMgr {
  private readonly groups = new Map<ResGroup, Asset[]>();

  /** Loads an asset and adds a reference. It belongs to the group, or to the caller if there is none. */
  async loadAssetByPath<A extends Asset = Asset>(path: string, group?: ResGroup | null, bundle = mainBundle): Promise<A> {
    return this.hold(await ResManager.loadAssetByPath<A>(path, bundle), group);
  }
  async loadAssetByUUID<A extends Asset = Asset>(uuid: string, group?: ResGroup | null): Promise<A> {
    return this.hold(await ResManager.loadAssetByUUID<A>(uuid), group);
  }
  push(asset: Asset, group: ResGroup): void {
    this.hold(asset, group);
  }

  /**
   * Drops a group's references. After `delay` seconds, assets without references are released one by one. `index` is the number of releases
   * already planned, and delays these further. Returns the new number.
   */
  clear(group: ResGroup, delay = RELEASE_DELAY, index = 0): number {
    const assets = this.groups.get(group) ?? [];
    this.groups.delete(group);
    return releaseLater(assets, delay, index);
  }
  /** Drops a single reference, with the same delay as `clear`. */
  unloadAsset(asset: Asset, delay = RELEASE_DELAY, index = 0): number {
    return releaseLater([asset], delay, index);
  }

  private hold<A extends Asset>(asset: A, group?: ResGroup | null): A {
    asset.addRef();
    if (group === undefined || group === null) return asset;
    const assets = this.groups.get(group);
    if (assets) assets.push(asset);
    else this.groups.set(group, [asset]);
    return asset;
  }
}

/** Releases assets later, in a chain of time-outs: a team's animations can be thousands of pictures. */
function releaseLater(assets: readonly Asset[], delay: number, index: number): number {
  const unheld = assets.filter(asset => asset.decRef(false).refCount <= 0);
  const release = (i: number): void => {
    const asset = unheld[i];
    if (i + 1 < unheld.length) setTimeout(release, RELEASE_INTERVAL, i + 1);
    if (asset.refCount === 0 && asset.isValid) asset.release();
  };
  if (unheld.length) setTimeout(release, delay * 1000 + RELEASE_INTERVAL * index, 0);
  return index + unheld.length;
}

export const resMgr = new ResMgr();
