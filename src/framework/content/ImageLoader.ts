import type { Part } from '#engine/parts';
import type { SpriteFrame } from '#engine/picture';
import type { Sprite } from '#engine/widgets/sprite';
import { BaseComponent } from '../base/BaseComponent';
import { remotePictures } from './RemotePictures';

/** Shows a picture from the network on a sprite. The default picture shows until it is there, and when it doesn't come. */
export class ImageLoader extends BaseComponent {
  renderSprite?: Part<Sprite>;
  /** The address to load at the start. */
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
  /** In place of `onDestroy`, which doesn't come for a node that was never active. */
  override release(): void {
    super.release();
    this.leave();
    this.renderSprite = undefined;
  }

  /** False while the picture is on its way, or when it will never come. */
  get hasPicture(): boolean {
    return remotePictures.frameOf(this.remoteUrl) !== null;
  }

  /** @internal Shows the picture, or the default one for null. */
  show(frame: SpriteFrame | null): void {
    const sprite = this.renderSprite;
    if (!this.isValid || !sprite?.isValid) return;
    // The default picture may still be loading, and must not cover this one when it arrives.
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
