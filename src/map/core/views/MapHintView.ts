/*
 * Plays one clip per showing and closes the view when that clip finishes; a fight merely fades the
 * node out, without closing it here.
 */
import { type ClipAnimation, ClipAnimationEvent } from '#engine/animation/clipAnimation';
import { tween } from '#engine/animation/tween';
import type { Part } from '#engine/parts';
import { EventEnum } from '#framework/lists/EventEnum';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    MapHintView: MapHintView;
  }
}

/** Tells of a chest nearby, and goes by itself, or as soon as a fight begins. */
export class MapHintView extends BaseUIComponent {
  itemAnimation!: Part<ClipAnimation>;

  override onLoad(): void {
    this.addEvent(EventEnum.EYES_ON_MAP, (_isOnMap, isFight) => {
      if (isFight) tween(this.node).to(0.2, { opacity: 0 }).start();
    });
  }
  override onShow(): void {
    // An earlier fight may have left the node at opacity 0, and without this reset the next hint
    // would play unseen.
    this.node.opacity = 255;
    this.itemAnimation.once(ClipAnimationEvent.Finished, this.close, this);
    this.itemAnimation.play();
  }
}
