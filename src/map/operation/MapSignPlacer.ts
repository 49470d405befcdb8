import { tween } from '#engine/animation/tween';
import { nodeToScreen } from '#engine/input/touch';
import type { Node, Point } from '#engine/node';
import { screen } from '#engine/screen';
import { emptyArea } from '#ui/helpers/areaOf';
import { GivesWay } from '#ui/helpers/GivesWay';
import { MapCover } from '#ui/helpers/MapCover';

/** Offsets in pixels along the line to the target, in order of preference. */
const LINE_OFFSETS = [0, 30, -30, 60, -60, 90, -90, 120, 160, 200];
/** Sideways offset in pixels. A sign this far from the line still points in the right direction. */
const SIDE_OFFSET = 90;
const offsets: readonly Readonly<Point>[] = [0, SIDE_OFFSET, -SIDE_OFFSET].flatMap(y => LINE_OFFSETS.map(x => ({ x, y })));
const [noOffset] = offsets;
/** Half the size of a sign in pixels. */
const HALF_SIZE = 46;

/** Scratch values, reused by every search. */
const team = { x: 0, y: 0 };
const place = { x: 0, y: 0 };
const area = emptyArea();

/**
 * Moves the arrow and the chest sign around the team, so that they cover neither the menu nor units and chests. If that is impossible, they
 * only avoid the menu.
 */
export class MapSignPlacer extends GivesWay<Readonly<Point>> {
  protected state = noOffset;
  /** True if the target is near. The signs then keep their distance, since they would otherwise be beyond the target. */
  isBound = false;

  /** Places the signs at once when they appear, and only fades them in. */
  override onEnable(): void {
    this.state = noOffset;
    this.state = this.findState();
    this.node.setPosition(this.state.x, this.state.y);
    this.node.opacity = 0;
    this.show(this.state);
  }
  protected findState(): Readonly<Point> {
    if (this.isBound) return noOffset;
    return this.findFree(false) ?? this.findFree(true) ?? noOffset;
  }
  protected show({ x, y }: Readonly<Point>): void {
    tween(this.node).to(0.2, { x, y, opacity: 255 }).start();
  }
  /** Returns the first free offset. The current one is preferred. With `mayHide`, units and chests may be covered. */
  private findFree(mayHide: boolean): Readonly<Point> | undefined {
    const isFree = ({ x, y }: Readonly<Point>): boolean =>
      this.node.children.every(sign => !sign.active || isFreeAt(this.node.parent!, sign.x + x, y, mayHide));
    return isFree(this.state) ? this.state : offsets.find(isFree);
  }
}

/**
 * True if a sign is on the screen and covers nothing at this offset from the team. With `mayHide`, it may cover heroes, bosses and chests.
 */
function isFreeAt(line: Node, distance: number, aside: number, mayHide: boolean): boolean {
  const { x: teamX, y: teamY } = nodeToScreen(line, 0, 0, team);
  const { x, y } = nodeToScreen(line, distance, aside, place);
  const half = (HALF_SIZE * Math.hypot(x - teamX, y - teamY)) / Math.hypot(distance, aside);
  Object.assign(area, { left: x - half, right: x + half, bottom: y - half, top: y + half });
  const isInSight = area.left > 0 && area.right < screen.width && area.bottom > 0 && area.top < screen.height;
  if (!isInSight || MapCover.overlaps(area)) return false;
  return mayHide || !(MapCover.hidesHero(area) || MapCover.hidesChief(area) || MapCover.hidesChest(area));
}
