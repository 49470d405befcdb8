import { isFightOn } from '#battle/units/core/isFightOn';
import { stopTweens, tween } from '#engine/animation/tween';
import { Pin, type PinEdges } from '#engine/layout/pin';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import { screen } from '#engine/screen';
import type { Label } from '#engine/widgets/label';
import { GameMapManager } from '#map/core/GameMapManager';
import { areaOf } from '#ui/helpers/areaOf';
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

interface Spot {
  /** From the upper edge, and from the middle of the screen. */
  readonly top: number;
  readonly x: number;
  /** How many times its own size the name is shown in. */
  readonly times: number;
  /** Of the dusk behind it. */
  readonly width: number;
}
/** Half of what may lie on nothing. */
const LAND = { width: 130, height: 46 };
/** Above the team on a wide screen; on a phone below the task's card, or beside it where heroes stand higher. */
const landSpots = (): readonly Spot[] =>
  screen.width > screen.height
    ? [{ top: 174, x: 0, times: largestWindow(), width: 480 }]
    : [
        { top: 432, x: 0, times: 1, width: 480 },
        { top: 322, x: 142, times: 0.76, width: 300 },
      ];
function isFree({ top, x, times }: Spot): boolean {
  const [middle, height] = [screen.width / 2 + x, screen.height - topInset() - top];
  const [width, half] = [LAND.width * times, LAND.height * times];
  return MapCover.isFreeGround({ left: middle - width, right: middle + width, bottom: height - half, top: height + half });
}

const RISE = 100;
/** A large name would rise through the heroes' faces. */
const LAND_RISE = 24;
/** Seconds between two looks at what a large name lies on. */
const LOOK = 0.1;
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
/** Beside the stick of a wide screen: from the lower edge, and from the middle of the screen. */
const [BESIDE_STICK_FOOT, BESIDE_STICK] = [150, 430];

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
    const rise = spot ? LAND_RISE : RISE;
    this.rise.scale = times;
    this.rise.y = -rise * times;
    const edges = spot ? { top: spot.top, x: spot.x } : this.placeOf(place);
    this.line.need(Pin).set({ top: undefined, bottom: undefined, x: undefined, ...edges });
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
    tween(moving).to(0.5, { y: rise }, 'sineOut').start();
    tween(moving)
      .to(0.5, { opacity: 255 }, 'sineOut')
      .delay(duration > 0 ? duration : 1)
      .to(0.5, { opacity: 0 })
      .call(() => this.close())
      .start();
  }
  /** A land's name goes with its map, and as soon as a fight begins or a hero runs beneath it; a chief's, when he himself is there. */
  private isInTheWay(): boolean {
    if (this.isCall) return this.tipOpacity.opacity === 255 && MapCover.hidesChief(areaOf(this.band));
    return this.landCover.active && (!GameMapManager.Instance.CurMapView || isFightOn() || MapCover.hidesHero(areaOf(this.landCover)));
  }
  private giveWay(): void {
    if (!this.isInTheWay()) return;
    this.landCover.active = this.isCall = false;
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
