import { type ClipAnimation, ClipAnimationEvent } from '#engine/animation/clipAnimation';
import type { Part } from '#engine/parts';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    MapHintView: MapHintView;
  }
}

/** Tells of a chest nearby, and goes by itself. */
export class MapHintView extends BaseUIComponent {
  itemAnimation!: Part<ClipAnimation>;

  override onShow(): void {
    this.itemAnimation.once(ClipAnimationEvent.Finished, this.close, this);
    this.itemAnimation.play();
  }
}
