import { stopTweens, tween } from '#engine/animation/tween';
import { type PinEdges, pin } from '#engine/layout/pin';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import { screen } from '#engine/screen';
import type { Label } from '#engine/widgets/label';
import { areaOf } from '#ui/helpers/areaOf';
import { isFreeSpot, type Spot } from '#ui/helpers/isFreeSpot';
import { MapCover } from '#ui/helpers/MapCover';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { topInset } from '#ui/views/SafeAreaComponent';
import { largestWindow } from '#ui/views/WindowSize';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    FunctionTipsView: FunctionTipsView;
  }
}

/**
 * `aside`: at the top somebody has his head, so it stands at the foot of a phone, and on wide screens beside the mode's display, or beside the
 * stick where that is in the corners. `feet`: below the feet of him whom it names. `land`: large, wherever free ground lies before who arrives.
 */
type TipPlace = 'aside' | 'feet' | 'land';

export interface FunctionTip {
  readonly tip: string;
  readonly subTip?: string;
  readonly subTipColor?: number;
  /** Seconds for which it stays. */
  readonly duration?: number;
  /** Between the top bar and the icons, or below a mode's display, if not told otherwise. */
  readonly place?: TipPlace;
}

interface LandSpot extends Spot {
  /** How many times its own size the name is shown in. */
  readonly times: number;
  /** Of the dusk behind it. */
  readonly width: number;
}
/** Half of what may lie on nothing. */
const LAND = { width: 130, height: 46 };
/** From the lower edge. */
const STICK = 290;
/** Above the team on a wide screen; on a phone below the task's card, or beside it where heroes stand higher, or else at the stick. */
const landSpots = (): readonly LandSpot[] =>
  screen.width > screen.height
    ? [{ top: 174, x: 0, times: largestWindow(), width: 480 }]
    : [
        { top: 432, x: 0, times: 1, width: 480 },
        { top: 322, x: 142, times: 0.76, width: 300 },
        { top: screen.height - topInset() - STICK, x: 0, times: 1, width: 480 },
      ];
const isFree = (spot: LandSpot): boolean => isFreeSpot(spot, LAND.width * spot.times, LAND.height * spot.times);

const RISE = 100;
/** Seconds between two looks at whom a call lies on. */
const LOOK = 0.1;
/** Of a phone's band, which lies around its place. */
const HALF_HEIGHT = 24;
/** From the lower edge, below the stick. */
const FOOT = 190;
/** Whom it names stands below the display, and it below him. */
const FEET = 76;
/** From the upper edge, between what a mode shows in the corners. */
const TOP = 66;
/** The place beside the display: the distance from the screen's upper edge. */
const BESIDE_TOP = 52;
/** Its distance from the middle of the screen. */
const BESIDE = 574;
/** The place beside the stick of a wide screen: the distance from the screen's lower edge. */
const BESIDE_STICK_FOOT = 150;
/** Its distance from the middle of the screen. */
const BESIDE_STICK = 430;

/** A line that rises over the map and goes by itself: the name of a place, or what was unlocked. */
export class FunctionTipsView extends BaseUIComponent {
  tipLabel!: Part<Label>;
  subTipLabel!: Part<Label>;
  band!: Part<Node>;
  /** In place of the band. */
  land!: Part<Node>;
  landLabel!: Part<Label>;
  landCover!: Part<Node>;
  /** What fades and rises. */
  tipOpacity!: Part<Node>;
  /** Holds it, as far below its place as it rises, and as large as windows are. */
  rise!: Part<Node>;
  /** Where it comes to rest. */
  line!: Part<Node>;
  /** A chief calls the team, whose name it tells. */
  private isCall = false;

  override onLoad(): void {
    this.schedule(() => this.giveWay(), LOOK);
  }
  override onShow({ tip, subTip = '', subTipColor = 0xffffff, duration = 0, place }: FunctionTip): void {
    const moving = this.tipOpacity;
    // The name of the last land is in nobody's way.
    this.landCover.active = false;
    const spot = place === 'land' ? landSpots().find(isFree) : undefined;
    // Beside a display there is no room for more.
    const isBeside = place === 'aside' && !MapCover.isMiddleFree;
    const times = spot?.times ?? (isBeside ? 1 : largestWindow());
    this.rise.scale = times;
    this.rise.y = -RISE * times;
    const { top, bottom, x }: PinEdges = spot ?? this.placeOf(place);
    pin(this.line, { top: top === undefined ? top : top + topInset(), bottom, x });
    this.land.active = this.landCover.active = !!spot;
    if (spot) this.land.width = spot.width;
    this.band.active = !spot;
    this.isCall = place === 'feet';
    this.tipLabel.string = this.landLabel.string = tip;
    this.subTipLabel.string = subTip;
    this.subTipLabel.colour = subTipColor;
    this.subTipLabel.node.active = !!subTip;
    stopTweens(moving);
    moving.opacity = moving.y = 0;
    tween(moving).to(0.5, { y: RISE }, 'sineOut').start();
    tween(moving)
      .to(0.5, { opacity: 255 }, 'sineOut')
      .delay(duration > 0 ? duration : 1)
      .to(0.5, { opacity: 0 })
      .call(() => this.close())
      .start();
  }
  /** A chief's call goes as soon as he himself is there. */
  private giveWay(): void {
    if (!this.isCall || this.tipOpacity.opacity < 255 || !MapCover.hidesChief(areaOf(this.band))) return;
    this.isCall = false;
    stopTweens(this.tipOpacity);
    tween(this.tipOpacity)
      .to(0.2, { opacity: 0 })
      .call(() => this.close())
      .start();
  }

  private placeOf(place?: TipPlace): PinEdges {
    if (place === 'aside') {
      if (screen.height > screen.width) return { bottom: FOOT };
      return MapCover.isMiddleFree ? { bottom: BESIDE_STICK_FOOT, x: -BESIDE_STICK } : { top: BESIDE_TOP, x: -BESIDE };
    }
    if (MapCover.isMiddleFree && place !== 'feet') return { top: TOP };
    // Between the top bar and the icons, or below the display of a mode: nobody fights there.
    return { top: MapCover.topHeight + (place === 'feet' ? FEET : 2) + HALF_HEIGHT * (largestWindow() - 1) };
  }
}
