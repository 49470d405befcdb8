import { tween } from '#engine/animation/tween';
import { nodeToScreen } from '#engine/input/touch';
import type { Node } from '#engine/node';
import { screen } from '#engine/screen';
import { nowhere } from '#ui/helpers/areaOf';
import { GivesWay } from '#ui/helpers/GivesWay';
import { MapCover } from '#ui/helpers/MapCover';

/** Pixels by which the signs may move farther out, or in. The first that fits is taken. */
const STEPS = [0, 30, -30, 60, -60, 90, -90, 120, 160, 200];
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
export class BeyondHeroes extends GivesWay<number> {
  protected state = 0;
  /** True if the signs point at something near: farther out they would lie beyond it. */
  isBound = false;

  /** Signs that are shown again fade in at the right place, and don't move there first. */
  override onEnable(): void {
    this.state = 0;
    this.state = this.node.x = this.choose();
    this.node.opacity = 0;
    this.show(this.state);
  }
  protected choose(): number {
    if (this.isBound) return 0;
    return this.findFree(false) ?? this.findFree(true) ?? 0;
  }
  protected show(step: number): void {
    tween(this.node).to(0.2, { x: step, opacity: 255 }).start();
  }
  /** The first free step. The signs stay where they are for as long as that will do. */
  private findFree(mayHide: boolean): number | undefined {
    const isFree = (step: number): boolean =>
      this.node.children.every(sign => !sign.active || isFreeAt(this.node.parent!, sign.x + step, mayHide));
    return isFree(this.state) ? this.state : STEPS.find(isFree);
  }
}

/** Whether a sign has room at this distance from the team. With `mayHide` it may lie over heroes, chiefs and chests. */
function isFreeAt(line: Node, distance: number, mayHide: boolean): boolean {
  const { x: teamX, y: teamY } = nodeToScreen(line, 0, 0, team);
  const { x, y } = nodeToScreen(line, distance, 0, place);
  const half = (HALF * Math.hypot(x - teamX, y - teamY)) / distance;
  Object.assign(area, { left: x - half, right: x + half, bottom: y - half, top: y + half });
  const isInSight = area.left > 0 && area.right < screen.width && area.bottom > 0 && area.top < screen.height;
  if (!isInSight || MapCover.liesOver(area)) return false;
  return mayHide || !(MapCover.hidesHero(area) || MapCover.hidesChief(area) || MapCover.hidesChest(area));
}
