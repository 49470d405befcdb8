import type { Asset } from '#engine/assets/asset';
import { Component } from '#engine/component';
import { Logger } from '../log/Logger';
import { nameClass } from './classNames';

/** Assets without references. They are freed only by the next `ReleaseAllAssets`, since they may be loaded again before. */
const unreferenced = new Set<Asset>();
const logger = new Logger('AutoReleaseAssets');

/** Holds references to the assets that its node's components loaded, until the node is destroyed. */
export class AutoReleaseAssets extends Component {
  /** Number of references held for each asset. List rows load the same icons repeatedly. */
  private referenceCounts: Map<Asset, number> | null = new Map();

  addAutoReleaseAsset(asset: Asset): void {
    if (!this.referenceCounts) return;
    asset.addRef();
    this.referenceCounts.set(asset, (this.referenceCounts.get(asset) ?? 0) + 1);
  }

  /** Releases one reference to an asset. */
  releaseAsset(asset: Asset): void {
    const count = this.referenceCounts?.get(asset);
    if (!count) return;
    if (count > 1) this.referenceCounts?.set(asset, count - 1);
    else this.referenceCounts?.delete(asset);
    dropReference(asset);
  }

  /** Used instead of `onDestroy`, which isn't called for a node that was never active. */
  override release(): void {
    super.release();
    const { referenceCounts } = this;
    this.referenceCounts = null;
    if (referenceCounts) for (const [asset, count] of referenceCounts) for (let i = 0; i < count; i++) dropReference(asset);
  }
}
nameClass('pn.AutoReleaseAssets', AutoReleaseAssets);

function dropReference(asset: Asset): void {
  if (asset.refCount > 0 || asset.isValid) asset.decRef(false);
  if (asset.refCount <= 0) unreferenced.add(asset);
}

/** Frees the assets that still have no references. */
export function ReleaseAllAssets(): void {
  const before = unreferenced.size;
  for (const asset of unreferenced) {
    if (asset.refCount > 0) continue;
    unreferenced.delete(asset);
    asset.release();
  }
  logger.info('ReleaseAllAssets >> ', before, ' | ', unreferenced.size);
}
