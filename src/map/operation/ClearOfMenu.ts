import { tween } from '#engine/animation/tween';
import type { Node, Point } from '#engine/node';
import type { Part } from '#engine/parts';
import { screen } from '#engine/screen';
import { areaOf } from '#ui/helpers/areaOf';
import { GivesWay } from '#ui/helpers/GivesWay';
import { MapCover } from '#ui/helpers/MapCover';

const STEP = 20;
/** Pixels that a button comes down at most. Farther down it would stand on the team. */
const DEEPEST = 260;
/** Pixels to a side. Farther out the button would leave its building. */
const ASIDE = [0, 40, -40, 80, -80];
/** The part of the button's face that has to be free around its middle, as a share of width and height. The rim may be covered. */
const SHARE = 0.35;

/** Pixels down. Farther down the button may lie on the next building's, so a place at its side is better. */
const NEAR = 160;
const worth = ({ x, y }: Readonly<Point>): number => Math.abs(x) + Math.abs(y) + (x || y < -NEAR ? DEEPEST : 0);
/** All places to try, the best first. */
const places = ASIDE.flatMap(x => Array.from({ length: DEEPEST / STEP + 1 }, (_, i): Readonly<Point> => ({ x, y: -i * STEP }))).sort(
  (a, b) => worth(a) - worth(b),
);
/** `places` for a button that must first come so many pixels into the screen. */
const placesFrom = new Map([[0, places]]);
function findPlaces(inwards: number): readonly Readonly<Point>[] {
  const found = placesFrom.get(inwards) ?? places.map(({ x, y }) => ({ x: x + inwards, y }));
  placesFrom.set(inwards, found);
  return found;
}

/** Pixels that a button keeps from the screen's edge. */
const RIM = 8;

/** Moves a map's button out from under the menu: as far down its building as it must, or aside. Its words end on the screen. */
export class ClearOfMenu extends GivesWay<Readonly<Point>> {
  face!: Part<Node>;
  protected state = places[0];

  protected choose(): Readonly<Point> {
    const offered = findPlaces(this.intoScreen(0));
    const [{ x: home }] = offered;
    return offered.find(place => (place.x === home || !this.intoScreen(place.x)) && this.isFree(place)) ?? offered[0];
  }
  private isFree({ x, y }: Readonly<Point>): boolean {
    const { node, face } = this;
    const half = SHARE * face.width;
    const rise = SHARE * face.height;
    const middle = node.height - face.height / 2 + y;
    return !MapCover.liesOver(areaOf(node.parent!, { left: x - half, right: x + half, bottom: middle - rise, top: middle + rise }));
  }
  /**
   * Pixels that the button has to go aside to be on the screen, in whole steps. At most half its width, since the unit may be beyond the
   * edge itself.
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
