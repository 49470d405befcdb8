import { tween } from '#engine/animation/tween';
import type { Node, Point } from '#engine/node';
import type { Part } from '#engine/parts';
import { screen } from '#engine/screen';
import { areaOf } from '#ui/helpers/areaOf';
import { GivesWay } from '#ui/helpers/GivesWay';
import { MapCover } from '#ui/helpers/MapCover';

const STEP = 20;
/** Maximum downward offset of a button in pixels. Any lower, the button would cover the team. */
const DEEPEST = 260;
/** Horizontal offsets in pixels. Any farther, the button would be beside its building. */
const ASIDE = [0, 40, -40, 80, -80];
/** The central share of the button's width and height that must be free. The menu may cover the rim. */
const SHARE = 0.35;

/** Downward offset in pixels beyond which an offset to the side is better, since the button might cover the next building's. */
const NEAR = 160;
const worth = ({ x, y }: Readonly<Point>): number => Math.abs(x) + Math.abs(y) + (x || y < -NEAR ? DEEPEST : 0);
/** All offsets, in order of preference. */
const places = ASIDE.flatMap(x => Array.from({ length: DEEPEST / STEP + 1 }, (_, i): Readonly<Point> => ({ x, y: -i * STEP }))).sort(
  (a, b) => worth(a) - worth(b),
);
/** Offsets by the pixels that a button must first move horizontally to be on the screen. */
const placesFrom = new Map([[0, places]]);
function findPlaces(inwards: number): readonly Readonly<Point>[] {
  const found = placesFrom.get(inwards) ?? places.map(({ x, y }) => ({ x: x + inwards, y }));
  placesFrom.set(inwards, found);
  return found;
}

/** Pixels between a button and the screen's edge. */
const RIM = 8;

/** Moves a map button that the menu covers: down its building or to the side. Also keeps its text on the screen. */
export class ClearOfMenu extends GivesWay<Readonly<Point>> {
  face!: Part<Node>;
  protected state = places[0];

  protected findState(): Readonly<Point> {
    const offered = findPlaces(this.intoScreen(0));
    const [{ x: home }] = offered;
    return offered.find(place => (place.x === home || !this.intoScreen(place.x)) && this.isFree(place)) ?? offered[0];
  }
  private isFree({ x, y }: Readonly<Point>): boolean {
    const { node, face } = this;
    const half = SHARE * face.width;
    const rise = SHARE * face.height;
    const middle = node.height - face.height / 2 + y;
    return !MapCover.overlaps(areaOf(node.parent!, { left: x - half, right: x + half, bottom: middle - rise, top: middle + rise }));
  }
  /**
   * Returns the horizontal offset that brings the button onto the screen, in whole steps. It is limited to half the button's width, since
   * the unit itself may be off-screen.
   */
  private intoScreen(x: number): number {
    const { node, face } = this;
    const half = face.width / 2;
    const { left, right } = areaOf(node.parent!, { left: x - half, right: x + half, bottom: 0, top: 1 });
    const over = Math.max(0, RIM - left) - Math.max(0, right + RIM - screen.width);
    const steps = Math.ceil((Math.abs(over) * face.width) / (right - left || 1) / STEP);
    return Math.sign(over) * Math.min(steps * STEP, half);
  }
  protected show({ x, y }: Readonly<Point>): void {
    tween(this.node).to(0.15, { x, y }).start();
  }
}
