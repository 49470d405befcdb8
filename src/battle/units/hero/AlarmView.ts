import { screen } from '#engine/screen';
import { readViewBox, type ViewBox } from '#engine/tiled/viewBox';
import { findService } from '#framework/services';
import { pb } from '#protocol/pb';
import { MapCover, modeDisplayHeight } from '#ui/helpers/MapCover';
import { isShortPhone } from '#ui/views/extraHeight';
import { HeroBubbleView } from './HeroBubbleView';

/** Pixels from the middle of a wide screen to the band's right end, so that the band stays left of the stick. */
const STICK_MARGIN = 140;
/** Pixels from the bottom of a wide screen to the band. */
const WIDE_BAND_BOTTOM = 232;
/** Pixels from the top of a phone's screen to the band, below a mode's display and the first icons. */
const PHONE_BAND_TOP = modeDisplayHeight + 20;
const view: ViewBox = { left: 0, bottom: 0, right: 0, top: 0 };
let current: AlarmView | null = null;

const isInWorld = (): boolean => !!findService('GameMapManager')?.checkCurrentMapType(pb.MAP_TYPE.MAP_TYPE_WORLD);
/**
 * Returns the band's centre on a phone as a share of the screen's width. On a short phone the band is at the left edge, except on the world
 * map, since a mode's boss may reach up to it.
 */
const middleOnPhone = (): number => (isShortPhone() && !isInWorld() ? 0 : 0.5);

/** Hides the alarm that is on show. */
export function endAlarm(): void {
  if (current?.isValid) current.node.active = false;
  current = null;
}

/** A warning during a fight, as a band across the screen. A new one replaces the previous one. */
export class AlarmView extends HeroBubbleView {
  override showBubble(text: string, duration: number, delay: number): void {
    if (current !== this) endAlarm();
    current = this;
    super.showBubble(text, duration, delay);
  }
  protected override fit(text: string): string {
    this.ground.width = 120 + 28 * text.length;
    return text;
  }
  /** Always false, since `endAlarm` hides the band when the danger is over. */
  protected override isOutdated(): boolean {
    return false;
  }
  protected override keepClear(): void {
    const { node } = this;
    const over = node.parent;
    const unit = node.parent?.parent;
    if (!over || !unit?.parent || !readViewBox(unit.parent, view)) return;
    const { width, height, safeInsets } = screen;
    const isWide = width > height;
    const half = this.ground.width / 2;
    const ratio = (view.top - view.bottom) / height;
    const bandY = view.bottom + ratio * (isWide ? WIDE_BAND_BOTTOM : height - safeInsets.top - MapCover.displayOffset - PHONE_BAND_TOP);
    const bandX = isWide
      ? (view.left + view.right) / 2 - ratio * STICK_MARGIN - half
      : view.left + Math.max(half, middleOnPhone() * (view.right - view.left));
    node.setPosition(bandX - unit.x - over.x, bandY - unit.y - over.y);
  }
}
