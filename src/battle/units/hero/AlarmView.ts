import { screen } from '#engine/screen';
import { readViewBox, type ViewBox } from '#engine/tiled/viewBox';
import { findService } from '#framework/services';
import { pb } from '#protocol/pb';
import { displayHeight } from '#ui/helpers/MapCover';
import { isShortPhone } from '#ui/views/extraHeight';
import { HeroBubbleView } from './HeroBubbleView';

/** Pixels of a wide screen above its bottom, between those who fight and the stick. */
const WIDE_LINE = 330;
/** On a phone there is no room between them, and the thumb lies below. From the top: under a fight's display, and the map's first icons. */
const LINE = displayHeight + 20;
const view: ViewBox = { left: 0, bottom: 0, right: 0, top: 0 };
let current: AlarmView | null = null;

const isInWorld = (): boolean => !!findService('GameMapManager')?.checkCurrentMapType(pb.MAP_TYPE.MAP_TYPE_WORLD);
/**
 * Where its middle stands in a mode, as a share of the screen. On a short phone the head of the boss reaches up to the line, but not to the
 * left edge. On a wide screen archers stand where the line is in the world, and nobody at the left of the display.
 */
function middleInMode(isWide: boolean): number {
  if (isWide) return 0.26;
  return isShortPhone() ? 0 : 0.5;
}

/** Whoever cries it. */
export function endAlarm(): void {
  if (current?.isValid) current.node.active = false;
  current = null;
}

/** What everybody has to hear in the midst of a fight: a band across the screen, where it covers no fighter. The latest counts. */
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
  /** The danger ends it. */
  protected override isOutdated(): boolean {
    return false;
  }
  protected override keepClear(): void {
    const { node } = this;
    const [over, unit] = [node.parent, node.parent?.parent];
    if (!over || !unit?.parent || !readViewBox(unit.parent, view)) return;
    const { width, height, safeInsets } = screen;
    const [isWide, inWorld] = [width > height, isInWorld()];
    const above = isWide && inWorld ? WIDE_LINE : height - safeInsets.top - LINE;
    const line = view.bottom + (above * (view.top - view.bottom)) / height;
    const share = inWorld ? 0.5 : middleInMode(isWide);
    const middle = view.left + Math.max(this.ground.width / 2, share * (view.right - view.left));
    node.setPosition(middle - unit.x - over.x, line - unit.y - over.y);
  }
}
