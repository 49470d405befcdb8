/*
 * Loads the shown frame again by its id, each time the component is enabled and at each refresh
 * event while it stays enabled.
 */
import type { PictureFrame } from '#engine/assets/picture';
import { Component } from '#engine/component';
import { Sprite } from '#engine/widgets/sprite';
import { EventManager } from '../bus/EventManager';
import { EventEnum } from '../lists/EventEnum';
import { services } from '../services';

/** Reloads the sprite's frame, so that redirects made after the first load take effect. */
export class SpriteFrameUUIDOverrideRefresher extends Component {
  override onEnable(): void {
    this.refreshFrame();
    EventManager.Instance.on(EventEnum.UUID_OVERRIDE_REFRESH, this.refreshFrame, this);
  }
  override onDisable(): void {
    const bus: EventManager | null = EventManager.Instance;
    bus?.off(EventEnum.UUID_OVERRIDE_REFRESH, this.refreshFrame, this);
  }

  async refreshFrame(): Promise<void> {
    const sprite = this.node.getComponent(Sprite);
    const shown = sprite?.frame;
    // Without a frame there is no id to load.
    if (!sprite || !shown) return;
    const frame = await services.ResManager.loadAssetByUUID<PictureFrame>(shown.id);
    // During loading the sprite may be destroyed or get another frame, which the late result must
    // not replace.
    if (sprite.isValid && sprite.frame === shown) sprite.frame = frame;
  }
}
