import { stopTweens, tween } from '#engine/animation/tween';
import { Pin, type PinEdges } from '#engine/layout/pin';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import { screen } from '#engine/screen';
import type { Label } from '#engine/widgets/label';
import { MapCover } from '#ui/helpers/MapCover';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { largestWindow } from '#ui/views/WindowSize';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    FunctionTipsView: FunctionTipsView;
  }
}

export interface FunctionTip {
  readonly tip: string;
  readonly subTip?: string;
  readonly subTipColor?: number;
  /** Seconds for which it stays. */
  readonly duration?: number;
  /** Below a mode's display somebody has his head: it stands at the foot of a phone, and beside the display on wide screens, or in its middle. */
  readonly isLow?: boolean;
  /** Below the display also where that leaves the middle free: somebody has his head there, whom it names. */
  readonly isBelow?: boolean;
}

const RISE = 100;
/** Of a phone's band, which lies around its place. */
const HALF_HEIGHT = 24;
/** From the lower edge, below the stick. */
const FOOT = 190;
/** Whom it names stands below the display, and it below him. */
const FEET = 76;
/** From the upper edge, between what a mode shows in the corners. */
const TOP = 66;
/** Beside the display: from the upper edge, and from the middle of the screen. */
const [BESIDE_TOP, BESIDE] = [52, 574];

/** A line that rises over the map and goes by itself: the name of a place, or what was unlocked. */
export class FunctionTipsView extends BaseUIComponent {
  tipLabel!: Part<Label>;
  subTipLabel!: Part<Label>;
  /** The band, which fades and rises. */
  tipOpacity!: Part<Node>;
  /** Holds the band, as far below its place as it rises, and as large as windows are. */
  rise!: Part<Node>;
  /** Where it comes to rest. */
  line!: Part<Node>;

  override onShow({ tip, subTip = '', subTipColor = 0xffffff, duration = 0, isLow = false, isBelow = false }: FunctionTip): void {
    const band = this.tipOpacity;
    // Beside a display there is no room for more.
    const isBeside = isLow && !MapCover.isMiddleFree;
    const times = isBeside ? 1 : largestWindow();
    this.rise.scale = times;
    this.rise.y = -RISE * times;
    this.line.need(Pin).set({ top: undefined, bottom: undefined, x: undefined, ...this.placeOf(isBeside, isBelow) });
    this.tipLabel.string = tip;
    this.subTipLabel.string = subTip;
    this.subTipLabel.colour = subTipColor;
    this.subTipLabel.node.active = !!subTip;
    stopTweens(band);
    band.opacity = band.y = 0;
    tween(band).to(0.5, { y: RISE }, 'sineOut').start();
    tween(band)
      .to(0.5, { opacity: 255 }, 'sineOut')
      .delay(duration > 0 ? duration : 1)
      .to(0.5, { opacity: 0 })
      .call(() => this.close())
      .start();
  }

  private placeOf(isBeside: boolean, isBelow: boolean): PinEdges {
    if (MapCover.isMiddleFree && !isBelow) return { top: TOP };
    // Between the top bar and the icons, or below the display of a mode: nobody fights there.
    if (!isBeside) return { top: MapCover.topHeight + (isBelow ? FEET : 2) + HALF_HEIGHT * (largestWindow() - 1) };
    if (screen.height > screen.width) return { bottom: FOOT };
    return { top: BESIDE_TOP, x: -BESIDE };
  }
}
