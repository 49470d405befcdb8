import type { Asset } from '#engine/assets/asset';
import { Component } from '#engine/component';
import { Logger } from '../log/Logger';
import { nameClass } from './classNames';

/** Assets without references. They are freed only by the next `ReleaseAllAssets`, since they may be loaded again before. */
const pending = new Set<Asset>();
const logger = new Logger('AutoReleaseAssets');

/** Holds references to the assets that its node's components loaded, until the node is destroyed. */
export class AutoReleaseAssets extends Component {
  /** Number of references held for each asset. List rows load the same icons repeatedly. */
  private holds: Map<Asset, number> | null = new Map();

  addAutoReleaseAsset(asset: Asset): void {
    if (!this.holds) return;
    asset.addRef();
    this.holds.set(asset, (this.holds.get(asset) ?? 0) + 1);
  }

  /** Releases one reference to an asset. */
  releaseAsset(asset: Asset): void {
    const count = this.holds?.get(asset);
    if (!count) return;
    if (count > 1) this.holds?.set(asset, count - 1);
    else this.holds?.delete(asset);
    letGo(asset);
  }

  /** Used instead of `onDestroy`, which isn't called for a node that was never active. */
  override release(): void {
    super.release();
    const { holds } = this;
    this.holds = null;
    if (holds) for (const [asset, count] of holds) for (let i = 0; i < count; i++) letGo(asset);
  }
}
nameClass('pn.AutoReleaseAssets', AutoReleaseAssets);

function letGo(asset: Asset): void {
  if (asset.refCount > 0 || asset.isValid) asset.decRef(false);
  if (asset.refCount <= 0) pending.add(asset);
}

/** Frees the assets that still have no references. */
export function ReleaseAllAssets(): void {
  const before = pending.size;
  for (const asset of pending) {
    if (asset.refCount > 0) continue;
    pending.delete(asset);
    asset.release();
  }
  logger.info('ReleaseAllAssets >> ', before, ' | ', pending.size);
}
