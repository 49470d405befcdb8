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
 * `aside`: leaves the top to somebody's head. The line stands at the foot of a phone, and on wide screens beside the mode's display, or
 * beside the stick if the display is in the corners. `feet`: below the feet of the one whom it names. `land`: large, on free ground before
 * the team that arrives.
 */
type TipPlace = 'aside' | 'feet' | 'land';

export interface FunctionTip {
  readonly tip: string;
  readonly subTip?: string;
  readonly subTipColor?: number;
  /** Seconds for which it stays. */
  readonly duration?: number;
  /** Without one, the line stands between the top bar and the icons, or below a mode's display. */
  readonly place?: TipPlace;
}

interface LandSpot extends Spot {
  /** How many times its own size the name is shown. */
  readonly times: number;
  /** The width of the dusk behind the name. */
  readonly width: number;
}
/** Half the size of the part of a land's name that must not cover anything. */
const LAND = { width: 130, height: 46 };
/** Pixels from the screen's lower edge up to a land's name at the stick. */
const STICK = 290;
/**
 * Places for a land's name, the best first: above the team on a wide screen; on a phone below the task's card, or beside it where heroes
 * stand higher, or else at the stick.
 */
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
/** Seconds between two looks at whether a call covers a chief. */
const LOOK = 0.1;
/** Half the height of a phone's band, whose middle lies on its place. */
const HALF_HEIGHT = 24;
/** Pixels from the screen's lower edge up to a line below the stick. */
const FOOT = 190;
/** Pixels from a mode's display down to a line at somebody's feet: he stands between them. */
const FEET = 76;
/** Pixels from the screen's upper edge down to a line between what a mode shows in the corners. */
const TOP = 66;
/** Pixels from the screen's upper edge down to a line beside the display. */
const BESIDE_TOP = 52;
/** Pixels from the screen's middle to a line beside the display. */
const BESIDE = 574;
/** Pixels from a wide screen's lower edge up to a line beside the stick. */
const BESIDE_STICK_FOOT = 150;
/** Pixels from the screen's middle to a line beside the stick. */
const BESIDE_STICK = 430;

/** A line that rises over the map and goes by itself: the name of a place, or what was unlocked. */
export class FunctionTipsView extends BaseUIComponent {
  tipLabel!: Part<Label>;
  subTipLabel!: Part<Label>;
  band!: Part<Node>;
  /** Shown in place of the band, for the name of a land. */
  land!: Part<Node>;
  landLabel!: Part<Label>;
  landCover!: Part<Node>;
  /** The part that fades and rises. */
  tipOpacity!: Part<Node>;
  /** Holds `tipOpacity` as far below its place as it rises, and as large as windows are. */
  rise!: Part<Node>;
  /** The place where the text comes to rest. */
  line!: Part<Node>;
  /** True while a chief calls the team: the line tells his name. */
  private isCall = false;

  override onLoad(): void {
    // Where the name comes to rest: who speaks there gives way from the first moment on.
    this.landCover.y = RISE;
    this.schedule(() => this.giveWay(), LOOK);
  }
  override onShow({ tip, subTip = '', subTipColor = 0xffffff, duration = 0, place }: FunctionTip): void {
    const moving = this.tipOpacity;
    // The name of the last land must not count as something in the way.
    this.landCover.active = false;
    const spot = place === 'land' ? landSpots().find(isFree) : undefined;
    // Beside a display there is no room for a larger line.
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
  /** A chief's call goes as soon as it would cover the chief himself. */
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
