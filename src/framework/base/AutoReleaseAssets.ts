import type { Asset } from '../../engine/assets/asset';
import { Component } from '../../engine/component';
import { Logger } from '../log/Logger';
import { nameComponent } from './classNames';

/** Assets that nobody holds any more; they wait for the next memory release, in case somebody asks again. */
const pending = new Set<Asset>();
const logger = new Logger('AutoReleaseAssets');

/** Holds the assets that the components of its node loaded, as long as the node lives. */
export class AutoReleaseAssets extends Component {
  private assets: Asset[] | null = [];

  addAutoReleaseAsset(asset: Asset): void {
    if (!this.assets) return;
    asset.addRef();
    this.assets.push(asset);
  }

  /** Gives back one hold, the latest. */
  releaseAsset(asset: Asset): void {
    const at = this.assets?.lastIndexOf(asset) ?? -1;
    if (at < 0) return;
    this.assets?.splice(at, 1);
    letGo(asset);
  }

  /** Not `onDestroy`: the node may never have been active. */
  override release(): void {
    super.release();
    const { assets } = this;
    this.assets = null;
    for (let i = (assets?.length ?? 0) - 1; i >= 0; i--) letGo(assets![i]);
  }
}
nameComponent('pn.AutoReleaseAssets', AutoReleaseAssets);

function letGo(asset: Asset): void {
  if (asset.refCount > 0 || asset.isValid) asset.decRef(false);
  if (asset.refCount <= 0) pending.add(asset);
}

/** Frees the assets that were let go and that nobody took up since. */
export function ReleaseAllAssets(): void {
  const before = pending.size;
  for (const asset of pending) {
    if (asset.refCount > 0) continue;
    pending.delete(asset);
    asset.release();
  }
  logger.info('ReleaseAllAssets >> ', before, ' | ', pending.size);
}
