import type { Part } from '#engine/parts';
import type { SpriteFrame } from '#engine/picture';
import type { Sprite } from '#engine/widgets/sprite';
import { BaseComponent } from '../base/BaseComponent';
import { remotePictures } from './RemotePictures';

/** Loads a remote picture into a sprite. Shows the default picture while loading and after a failure. */
export class ImageLoader extends BaseComponent {
  renderSprite?: Part<Sprite>;
  /** URL of the picture. Set `url` to change it while the component runs. */
  remoteUrl = '';
  defaultSpriteFrame: SpriteFrame | null = null;

  get url(): string {
    return this.remoteUrl;
  }
  set url(url: string) {
    if (url === this.remoteUrl) return;
    this.cancelRequest();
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
  /** Used instead of `onDestroy`, which isn't called for a node that was never active. */
  override release(): void {
    super.release();
    this.cancelRequest();
    this.renderSprite = undefined;
  }

  /** Whether the remote picture has loaded. */
  get hasPicture(): boolean {
    return remotePictures.frameOf(this.remoteUrl) !== null;
  }

  /** @internal Shows the picture, or the default picture for null. */
  show(frame: SpriteFrame | null): void {
    const sprite = this.renderSprite;
    if (!this.isValid || !sprite?.isValid) return;
    // Otherwise a default picture that is still loading would replace this one.
    if (frame) sprite.targetFramePath = '';
    sprite.frame = frame ?? this.defaultSpriteFrame;
  }

  private fetch(): void {
    if (this.remoteUrl) remotePictures.request(this.remoteUrl, this);
  }
  private cancelRequest(): void {
    if (this.remoteUrl) remotePictures.cancel(this.remoteUrl, this);
  }
}
