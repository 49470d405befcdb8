import type { Asset } from '#engine/assets/asset';
import { mainBundle } from '#engine/assets/bundle';
import { ResManager } from './ResManager';

/** What the assets of a group are for. Any text names a group too. */
export const ResModule = { TiledMap: 0, StaticRes: 1, AnimRes: 2, UnitAnimateAsset: 3, RecordList: 4, UnitSpine: 5 } as const;
export type ResGroup = number | string;

/** The group of one unit's animations. */
export const UnitAnimateModule = (a: number | string, b: number | string): string => `${ResModule.UnitAnimateAsset}_${a}_${b}`;

/** Seconds between giving back an asset and its release, and milliseconds between two releases. */
const DELAY = 10;
const PACE = 2;

/** Assets that come and go in bulk: each group holds one reference for every entry. */
class ResMgr {
  private readonly groups = new Map<ResGroup, Asset[]>();

  /** With one reference added: the group's, or the caller's when there is no group. */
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
   * Gives back what the group holds. Assets that nobody else holds then go after `delay` seconds, one by one from `index` on; the answer
   * is the next group's `index`.
   */
  clear(group: ResGroup, delay = DELAY, index = 0): number {
    const assets = this.groups.get(group) ?? [];
    this.groups.delete(group);
    return giveBack(assets, delay, index);
  }
  /** The same for one reference. */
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

/** One timer for them all: a team's animations are thousands of pictures. */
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
