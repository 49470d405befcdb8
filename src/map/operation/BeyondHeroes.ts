import { tween } from '#engine/animation/tween';
import { nodeToScreen } from '#engine/input/touch';
import type { Node, Point } from '#engine/node';
import { screen } from '#engine/screen';
import { nowhere } from '#ui/helpers/areaOf';
import { GivesWay } from '#ui/helpers/GivesWay';
import { MapCover } from '#ui/helpers/MapCover';

/** Pixels by which the signs may move farther out, or in. The first that fits is taken. */
const STEPS = [0, 30, -30, 60, -60, 90, -90, 120, 160, 200];
/** Pixels by which they may also move to one side of the line to their goal: from there they still point the way. */
const ASIDE = 90;
const spots: readonly Readonly<Point>[] = [0, ASIDE, -ASIDE].flatMap(y => STEPS.map(x => ({ x, y })));
const [onLine] = spots;
/** Pixels from the middle of a sign to where it would hide a face. */
const HALF = 46;

/** Scratch points and area, reused by every search so that it allocates nothing. */
const team = { x: 0, y: 0 };
const place = { x: 0, y: 0 };
const area = nowhere();

/**
 * Moves the signs that go round the team off faces and chests, and out from under the menu. If both can't be had, they only keep clear of
 * the menu.
 */
export class BeyondHeroes extends GivesWay<Readonly<Point>> {
  protected state = onLine;
  /** True if the signs point at something near: farther out they would lie beyond it. */
  isBound = false;

  /** Signs that are shown again fade in at the right place, and don't move there first. */
  override onEnable(): void {
    this.state = onLine;
    this.state = this.choose();
    this.node.setPosition(this.state.x, this.state.y);
    this.node.opacity = 0;
    this.show(this.state);
  }
  protected choose(): Readonly<Point> {
    if (this.isBound) return onLine;
    return this.findFree(false) ?? this.findFree(true) ?? onLine;
  }
  protected show({ x, y }: Readonly<Point>): void {
    tween(this.node).to(0.2, { x, y, opacity: 255 }).start();
  }
  /** The first free spot. The signs stay where they are for as long as that will do. */
  private findFree(mayHide: boolean): Readonly<Point> | undefined {
    const isFree = ({ x, y }: Readonly<Point>): boolean =>
      this.node.children.every(sign => !sign.active || isFreeAt(this.node.parent!, sign.x + x, y, mayHide));
    return isFree(this.state) ? this.state : spots.find(isFree);
  }
}

/** Whether a sign has room at this distance from the team, and so far aside. With `mayHide` it may lie over heroes, chiefs and chests. */
function isFreeAt(line: Node, distance: number, aside: number, mayHide: boolean): boolean {
  const { x: teamX, y: teamY } = nodeToScreen(line, 0, 0, team);
  const { x, y } = nodeToScreen(line, distance, aside, place);
  const half = (HALF * Math.hypot(x - teamX, y - teamY)) / Math.hypot(distance, aside);
  Object.assign(area, { left: x - half, right: x + half, bottom: y - half, top: y + half });
  const isInSight = area.left > 0 && area.right < screen.width && area.bottom > 0 && area.top < screen.height;
  if (!isInSight || MapCover.liesOver(area)) return false;
  return mayHide || !(MapCover.hidesHero(area) || MapCover.hidesChief(area) || MapCover.hidesChest(area));
}
