import { tween } from '#engine/animation/tween';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import { GivesWay } from '#ui/helpers/GivesWay';
import { areaOf, MapCover } from '#ui/helpers/MapCover';

const STEP = 20;
/** Farther down it would stand on the team. */
const DEEPEST = 260;
/** Of the face's width and height, from its middle: its rim may be covered. */
const SHARE = 0.35;

/** A map's button that would appear under the menu comes down its building as far as it must. */
export class ClearOfMenu extends GivesWay<number> {
  face!: Part<Node>;
  protected state = 0;

  protected choose(): number {
    const { node, face } = this;
    const [half, rise] = [SHARE * face.width, SHARE * face.height];
    for (let down = 0; down <= DEEPEST; down += STEP) {
      const middle = node.height - face.height / 2 - down;
      const area = areaOf(node.parent!, { left: -half, right: half, bottom: middle - rise, top: middle + rise });
      if (!MapCover.liesOver(area)) return down;
    }
    return 0;
  }
  protected show(down: number): void {
    tween(this.node).to(0.15, { y: -down }).start();
  }
}
