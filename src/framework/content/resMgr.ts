import type { Asset } from '#engine/assets/asset';
import { mainBundle } from '#engine/assets/bundle';
import { ResManager } from './ResManager';

/** The groups of assets, by what they are for. Any text can name a group, too. */
export const ResModule = { TiledMap: 0, StaticRes: 1, AnimRes: 2, UnitAnimateAsset: 3, RecordList: 4, UnitSpine: 5 } as const;
export type ResGroup = number | string;

/** The group of a unit's animations. */
export const UnitAnimateModule = (a: number | string, b: number | string): string => `${ResModule.UnitAnimateAsset}_${a}_${b}`;

/** Seconds between giving back an asset and its release. */
const DELAY = 10;
/** Milliseconds between two releases. */
const PACE = 2;

/** Loads and frees assets in bulk. Each group holds one reference for every entry. */
class ResMgr {
  private readonly groups = new Map<ResGroup, Asset[]>();

  /** Loads an asset and adds a reference: the group's, or without a group the caller's. */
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
   * Gives back the references of a group. Assets that nobody else holds are released after `delay` seconds, one by one from `index` on.
   * Returns the next group's `index`.
   */
  clear(group: ResGroup, delay = DELAY, index = 0): number {
    const assets = this.groups.get(group) ?? [];
    this.groups.delete(group);
    return giveBack(assets, delay, index);
  }
  /** Gives back a single reference in the same way. */
  unloadAsset(asset: Asset, delay = DELAY, index = 0): number {
    return giveBack([asset], delay, index);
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

/** Releases assets later. One timer serves them all, since a team's animations are thousands of pictures. */
function giveBack(assets: readonly Asset[], delay: number, index: number): number {
  const unheld = assets.filter(asset => asset.decRef(false).refCount <= 0);
  const release = (turn: number): void => {
    const asset = unheld[turn];
    if (turn + 1 < unheld.length) setTimeout(release, PACE, turn + 1);
    if (asset.refCount === 0 && asset.isValid) asset.release();
  };
  if (unheld.length) setTimeout(release, delay * 1000 + PACE * index, 0);
  return index + unheld.length;
}

export const resMgr = new ResMgr();
