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
import { maxWindowScale } from '#ui/views/WindowSize';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    FunctionTipsView: FunctionTipsView;
  }
}

/**
 * `aside`: below the stick on phones, and at the left on wide screens, so that it covers nobody at the top. `feet`: below the feet of the
 * unit that the text names. `land`: the large name of a land, at a free place near the arriving team.
 */
type TipPlace = 'aside' | 'feet' | 'land';

export interface FunctionTip {
  readonly tip: string;
  readonly subTip?: string;
  readonly subTipColor?: number;
  /** Seconds for which the text is visible. */
  readonly duration?: number;
  /** By default, the text is between the top bar and the icons, or below a mode's display. */
  readonly place?: TipPlace;
}

interface LandSpot extends Spot {
  /** Scale of the name. */
  readonly scale: number;
  /** Width of the dark background behind the name. */
  readonly width: number;
}
/** Half the size of the area in which a land's name must not cover anything. */
const LAND_HALF_SIZE = { width: 130, height: 46 };
/** Pixels from the screen's lower edge to a land's name near the stick. */
const LAND_AT_STICK = 290;
/**
 * Positions for a land's name, the preferred first. On wide screens: above the team. On phones: below the task's card, beside it, or near
 * the stick.
 */
const landSpots = (): readonly LandSpot[] =>
  screen.width > screen.height
    ? [{ top: 174, x: 0, scale: maxWindowScale(), width: 480 }]
    : [
        { top: 432, x: 0, scale: 1, width: 480 },
        { top: 322, x: 142, scale: 0.76, width: 300 },
        { top: screen.height - topInset() - LAND_AT_STICK, x: 0, scale: 1, width: 480 },
      ];
const isFree = (spot: LandSpot): boolean => isFreeSpot(spot, LAND_HALF_SIZE.width * spot.scale, LAND_HALF_SIZE.height * spot.scale);

const RISE = 100;
/** Seconds between two checks whether a chief's call covers the chief. */
const CHECK_INTERVAL = 0.1;
/** Half the height in pixels of the band behind the text. */
const HALF_HEIGHT = 24;
/** Pixels from the screen's lower edge to a text below the stick. */
const BELOW_STICK = 190;
/** Pixels from a mode's display down to a text at a unit's feet. The unit stands in between. */
const AT_FEET = 76;
/** Pixels from the screen's upper edge to a text between a mode's displays in the corners. */
const BETWEEN_CORNERS = 66;
/** Pixels from the screen's upper edge to a text beside a mode's display. */
const BESIDE_TOP = 52;
/** Pixels from the middle of the screen to a text beside a mode's display. */
const BESIDE = 574;
/** Pixels from a wide screen's lower edge to a text beside the stick. */
const BESIDE_STICK_FOOT = 150;
/** Pixels from the middle of the screen to a text beside the stick. */
const BESIDE_STICK = 430;

/** A short text that rises over the map and disappears by itself, like the name of a place or of an unlocked feature. */
export class FunctionTipsView extends BaseUIComponent {
  tipLabel!: Part<Label>;
  subTipLabel!: Part<Label>;
  band!: Part<Node>;
  /** The background for the name of a land, shown instead of `band`. */
  land!: Part<Node>;
  landLabel!: Part<Label>;
  landCover!: Part<Node>;
  /** The part that fades and rises. */
  tipOpacity!: Part<Node>;
  /** Parent of `tipOpacity`. It sits as far below the final position as the text rises, and has the scale of the windows. */
  rise!: Part<Node>;
  /** The final position of the text. */
  line!: Part<Node>;
  /** True while a chief's call is shown. */
  private isCall = false;

  override onLoad(): void {
    // Placed where the name stops, so that speech bubbles there give way from the start.
    this.landCover.y = RISE;
    this.schedule(() => this.giveWay(), CHECK_INTERVAL);
  }
  override onShow({ tip, subTip = '', subTipColor = 0xffffff, duration = 0, place }: FunctionTip): void {
    const moving = this.tipOpacity;
    // Otherwise the previous land's name would count as covered space.
    this.landCover.active = false;
    const spot = place === 'land' ? landSpots().find(isFree) : undefined;
    // There is no room for a larger text beside a display.
    const isBeside = place === 'aside' && !MapCover.isMiddleFree;
    const scale = spot?.scale ?? (isBeside ? 1 : maxWindowScale());
    this.rise.scale = scale;
    this.rise.y = -RISE * scale;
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
  /** Closes a chief's call as soon as it would cover the chief. */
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
      if (screen.height > screen.width) return { bottom: BELOW_STICK };
      return MapCover.isMiddleFree ? { bottom: BESIDE_STICK_FOOT, x: -BESIDE_STICK } : { top: BESIDE_TOP, x: -BESIDE };
    }
    if (MapCover.isMiddleFree && place !== 'feet') return { top: BETWEEN_CORNERS };
    // Nobody fights in this part of the screen.
    return { top: MapCover.topHeight + (place === 'feet' ? AT_FEET : 2) + HALF_HEIGHT * (maxWindowScale() - 1) };
  }
}
