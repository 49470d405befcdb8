import { type ClipAnimation, ClipAnimationEvent } from '#engine/animation/clipAnimation';
import { pin } from '#engine/layout/pin';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import { screen } from '#engine/screen';
import { isFreeSpot, type Spot } from '#ui/helpers/isFreeSpot';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { topInset } from '#ui/views/SafeAreaComponent';
import { maxWindowScale } from '#ui/views/WindowSize';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    MapHintView: MapHintView;
  }
}

/**
 * Places for the hint, in order of preference. On wide screens it is beside the name of the place; on phones beside the task card, below
 * it, or below the stick.
 */
const spots = (): readonly Spot[] =>
  screen.width > screen.height
    ? [
        { top: 174, x: -430 },
        { top: 174, x: 430 },
      ]
    : [
        { top: 333, x: 150 },
        { top: 397, x: 0 },
        { top: screen.height - topInset() - 190, x: 0 },
      ];

/** Pixels at both ends of the band that stay free of text. */
const FADE = 16;

/** Announces a chest nearby, and closes by itself. */
export class MapHintView extends BaseUIComponent {
  itemAnimation!: Part<ClipAnimation>;
  line!: Part<Node>;

  override onShow(): void {
    const { node: band } = this.itemAnimation;
    // Exclude the hint itself from the search for free places.
    band.active = false;
    const all = spots();
    const times = maxWindowScale();
    const [halfWidth, halfHeight] = [(band.width / 2 - FADE) * times, (band.height / 2) * times];
    const { top, x } = all.find(spot => isFreeSpot(spot, halfWidth, halfHeight)) ?? all[0];
    band.active = true;
    pin(this.line, { top: top + topInset(), x });
    this.line.scale = times;
    this.itemAnimation.once(ClipAnimationEvent.Finished, this.close, this);
    this.itemAnimation.play();
  }
}
