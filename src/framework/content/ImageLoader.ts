import type { Part } from '#engine/parts';
import type { SpriteFrame } from '#engine/picture';
import type { Sprite } from '#engine/widgets/sprite';
import { BaseComponent } from '../base/BaseComponent';
import { remotePictures } from './RemotePictures';

/** Shows a picture from the network on a sprite; until it is there, and when it doesn't come, the default one. */
export class ImageLoader extends BaseComponent {
  renderSprite?: Part<Sprite>;
  /** The address to begin with. */
  remoteUrl = '';
  defaultSpriteFrame: SpriteFrame | null = null;

  get url(): string {
    return this.remoteUrl;
  }
  set url(url: string) {
    if (url === this.remoteUrl) return;
    this.leave();
    this.remoteUrl = url;
    this.fetch();
  }

  get render(): Sprite | undefined {
    return this.renderSprite;
  }
  set render(sprite: Sprite | undefined) {
    this.show(null);
    this.renderSprite = sprite;
    const frame = remotePictures.frameOf(this.remoteUrl);
    if (frame) this.show(frame);
  }

  override onLoad(): void {
    if (this.defaultSpriteFrame) this.show(null);
    this.fetch();
  }
  /** Not `onDestroy`: the node may never have been active. */
  override release(): void {
    super.release();
    this.leave();
    this.renderSprite = undefined;
  }

  /** Otherwise it is still on its way, or will never come. */
  get hasPicture(): boolean {
    return remotePictures.frameOf(this.remoteUrl) !== null;
  }

  /** @internal Null shows the default. */
  show(frame: SpriteFrame | null): void {
    const sprite = this.renderSprite;
    if (!this.isValid || !sprite?.isValid) return;
    // What stood in for it, and is still being loaded, must not cover it.
    if (frame) sprite.targetFramePath = '';
    sprite.frame = frame ?? this.defaultSpriteFrame;
  }

  private fetch(): void {
    if (this.remoteUrl) remotePictures.request(this.remoteUrl, this);
  }
  private leave(): void {
    if (this.remoteUrl) remotePictures.cancel(this.remoteUrl, this);
  }
}
