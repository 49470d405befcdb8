import type { Asset } from '#engine/assets/asset';
import { Component } from '#engine/component';
import { Logger } from '../log/Logger';
import { nameClass } from './classNames';

/** Assets that nobody holds any more. They stay until the next release of memory, in case somebody asks for them again. */
const pending = new Set<Asset>();
const logger = new Logger('AutoReleaseAssets');

/** Holds the assets that the components of its node loaded, as long as the node lives. */
export class AutoReleaseAssets extends Component {
  /** How often each asset is held. Rows of a list load the same few icons again and again. */
  private holds: Map<Asset, number> | null = new Map();

  addAutoReleaseAsset(asset: Asset): void {
    if (!this.holds) return;
    asset.addRef();
    this.holds.set(asset, (this.holds.get(asset) ?? 0) + 1);
  }

  /** Gives back one hold on an asset. */
  releaseAsset(asset: Asset): void {
    const count = this.holds?.get(asset);
    if (!count) return;
    if (count > 1) this.holds?.set(asset, count - 1);
    else this.holds?.delete(asset);
    letGo(asset);
  }

  /** In place of `onDestroy`, which doesn't come for a node that was never active. */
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

/** Frees the assets that were let go and that nobody has taken since. */
export function ReleaseAllAssets(): void {
  const before = pending.size;
  for (const asset of pending) {
    if (asset.refCount > 0) continue;
    pending.delete(asset);
    asset.release();
  }
  logger.info('ReleaseAllAssets >> ', before, ' | ', pending.size);
}
