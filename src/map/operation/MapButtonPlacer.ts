import { tween } from '#engine/animation/tween';
import type { Node, Point } from '#engine/node';
import type { Part } from '#engine/parts';
import { screen } from '#engine/screen';
import { areaOf } from '#ui/helpers/areaOf';
import { GivesWay } from '#ui/helpers/GivesWay';
import { MapCover } from '#ui/helpers/MapCover';

const STEP = 20;
/** Maximum downward offset of a button in pixels. Any lower, the button would cover the team. */
const MAX_DROP = 260;
/** Horizontal offsets in pixels. Any farther, the button would be beside its building. */
const SIDE_OFFSETS = [0, 40, -40, 80, -80];
/** The central share of the button's width and height that must be free. The menu may cover the rim. */
const FREE_SHARE = 0.35;

/** Downward offset in pixels beyond which an offset to the side is better, since the button might cover the next building's. */
const SMALL_DROP = 160;
const costOf = ({ x, y }: Readonly<Point>): number => Math.abs(x) + Math.abs(y) + (x || y < -SMALL_DROP ? MAX_DROP : 0);
/** All offsets, in order of preference. */
const offsets = SIDE_OFFSETS.flatMap(x =>
  Array.from({ length: MAX_DROP / STEP + 1 }, (_, i): Readonly<Point> => ({ x, y: -i * STEP })),
).sort((a, b) => costOf(a) - costOf(b));
/** Offsets by the pixels that a button must first move horizontally to be on the screen. */
const offsetsByShift = new Map([[0, offsets]]);
function findOffsets(shift: number): readonly Readonly<Point>[] {
  const found = offsetsByShift.get(shift) ?? offsets.map(({ x, y }) => ({ x: x + shift, y }));
  offsetsByShift.set(shift, found);
  return found;
}

/** Pixels between a button and the screen's edge. */
const SCREEN_MARGIN = 8;

/** Moves a map button that the menu covers: down its building or to the side. Also keeps its text on the screen. */
export class MapButtonPlacer extends GivesWay<Readonly<Point>> {
  face!: Part<Node>;
  protected state = offsets[0];

  protected findState(): Readonly<Point> {
    const offered = findOffsets(this.shiftOntoScreen(0));
    const [{ x: home }] = offered;
    return offered.find(place => (place.x === home || !this.shiftOntoScreen(place.x)) && this.isFree(place)) ?? offered[0];
  }
  private isFree({ x, y }: Readonly<Point>): boolean {
    const { node, face } = this;
    const half = FREE_SHARE * face.width;
    const rise = FREE_SHARE * face.height;
    const middle = node.height - face.height / 2 + y;
    return !MapCover.overlaps(areaOf(node.parent!, { left: x - half, right: x + half, bottom: middle - rise, top: middle + rise }));
  }
  /**
   * Returns the horizontal offset that brings the button onto the screen, in whole steps. It is limited to half the button's width, since
   * the unit itself may be off-screen.
   */
  private shiftOntoScreen(x: number): number {
    const { node, face } = this;
    const half = face.width / 2;
    const { left, right } = areaOf(node.parent!, { left: x - half, right: x + half, bottom: 0, top: 1 });
    const over = Math.max(0, SCREEN_MARGIN - left) - Math.max(0, right + SCREEN_MARGIN - screen.width);
    const steps = Math.ceil((Math.abs(over) * face.width) / (right - left || 1) / STEP);
    return Math.sign(over) * Math.min(steps * STEP, half);
  }
  protected show({ x, y }: Readonly<Point>): void {
    tween(this.node).to(0.15, { x, y }).start();
  }
}
