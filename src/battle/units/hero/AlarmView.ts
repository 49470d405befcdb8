import { screen } from '#engine/screen';
import { readViewBox, type ViewBox } from '#engine/tiled/viewBox';
import { findService } from '#framework/services';
import { pb } from '#protocol/pb';
import { displayHeight, MapCover } from '#ui/helpers/MapCover';
import { isShortPhone } from '#ui/views/extraHeight';
import { HeroBubbleView } from './HeroBubbleView';

/** Pixels from the middle of a wide screen to the band's right end. There it stands at the left of the stick, below those who fight. */
const STICK = 140;
/** The band's height above the bottom of a wide screen. */
const WIDE_LINE = 232;
/**
 * The band's distance from the top of a phone's screen: under a fight's display and the map's first icons. The thumb lies at the bottom.
 */
const LINE = displayHeight + 20;
const view: ViewBox = { left: 0, bottom: 0, right: 0, top: 0 };
let current: AlarmView | null = null;

const isInWorld = (): boolean => !!findService('GameMapManager')?.checkCurrentMapType(pb.MAP_TYPE.MAP_TYPE_WORLD);
/**
 * The middle of the band on a phone, as a share of the screen's width. On a short one it lies at the left edge, since the head of a mode's
 * boss reaches up to the line.
 */
const middleOnPhone = (): number => (isShortPhone() && !isInWorld() ? 0 : 0.5);

/** Ends the alarm, whoever cries it. */
export function endAlarm(): void {
  if (current?.isValid) current.node.active = false;
  current = null;
}

/** An alarm in the midst of a fight: a band across the screen, where it covers no fighter. A new one takes the place of the last. */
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
  /** Never outdated, since an alarm ends with the danger. */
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
    const line = view.bottom + ratio * (isWide ? WIDE_LINE : height - safeInsets.top - MapCover.drop - LINE);
    const middle = isWide
      ? (view.left + view.right) / 2 - ratio * STICK - half
      : view.left + Math.max(half, middleOnPhone() * (view.right - view.left));
    node.setPosition(middle - unit.x - over.x, line - unit.y - over.y);
  }
}
