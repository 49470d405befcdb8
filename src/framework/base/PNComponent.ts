import type { Asset } from '#engine/assets/asset';
import type { PictureFrame } from '#engine/assets/picture';
import { Component, type ComponentType } from '#engine/component';
import type { Sprite } from '#engine/widgets/sprite';
import type { Logger } from '../log/Logger';
import { services } from '../services';
import { AutoReleaseAssets } from './AutoReleaseAssets';
import { loggerOf } from './classNames';

/** A component that shows a sprite frame. `targetFramePath` holds the path requested last. */
export type FrameTarget = Pick<Sprite, 'isValid' | 'frame' | 'targetFramePath'>;

/** Base class of components that log and load assets. Loaded assets are kept until the node is destroyed. */
export abstract class PNComponent extends Component {
  autoReleaseAssets: AutoReleaseAssets | null = null;

  get logger(): Logger {
    return loggerOf(this.constructor);
  }

  async loadAssetByPath<A extends Asset = Asset>(path: string, bundle = 'resources'): Promise<A> {
    const asset = await services.ResManager.loadAssetByPath<A>(path, bundle);
    this.addAutoReleaseAsset(asset);
    return asset;
  }

  async loadAssetByUUID<A extends Asset = Asset>(uuid: string): Promise<A> {
    const asset = await services.ResManager.loadAssetByUUID<A>(uuid);
    this.addAutoReleaseAsset(asset);
    return asset;
  }

  getOrAddComponent<C extends Component>(type: ComponentType<C>): C {
    return this.node.getOrAdd(type);
  }

  /** Keeps an asset that other code has loaded until the node is destroyed. */
  addAutoReleaseAsset(asset: Asset): void {
    if (!this.isValid) return;
    this.autoReleaseAssets ??= this.node.getOrAdd(AutoReleaseAssets);
    this.autoReleaseAssets.addAutoReleaseAsset(asset);
  }

  releaseAsset(asset: Asset): void {
    this.node.getComponent(AutoReleaseAssets)?.releaseAsset(asset);
  }

  /** Loads a picture and shows it. Resolves to false if the sprite was destroyed or got another path meanwhile, so the last call wins. */
  async setSpriteFrame(sprite: FrameTarget, path: string): Promise<boolean> {
    if (!path || !sprite?.isValid) return false;
    const full = path.endsWith('/spriteFrame') ? path : `${path}/spriteFrame`;
    sprite.targetFramePath = full;
    const frame = await this.loadAssetByPath<PictureFrame>(full);
    if (!frame || !sprite.isValid || sprite.targetFramePath !== full) return false;
    sprite.frame = frame;
    return true;
  }
}
