import { tween } from '#engine/animation/tween';
import { Component } from '#engine/component';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import { MapCover } from '#ui/helpers/MapCover';

/** Seconds between two looks. */
const PACE = 0.2;
const STEP = 20;
/** Farther down it would stand on the team. */
const DEEPEST = 260;
/** Of the face's width and height. */
const across = [-0.35, 0, 0.35];
const upAndDown = [-0.35, 0.35];

/** A map's button that would appear under the menu comes down its building as far as it must. */
export class ClearOfMenu extends Component {
  face!: Part<Node>;
  private wait = 0;
  private down = 0;

  override update(dt: number): void {
    this.wait -= dt;
    if (this.wait > 0) return;
    this.wait = PACE;
    const down = this.neededDepth();
    if (down === this.down) return;
    this.down = down;
    tween(this.node).to(0.15, { y: -down }).start();
  }
  private neededDepth(): number {
    for (let down = 0; down <= DEEPEST; down += STEP) if (!this.isCovered(down)) return down;
    return 0;
  }
  private isCovered(down: number): boolean {
    const { node, face } = this;
    const middle = node.height - face.height / 2 - down;
    for (const x of across)
      for (const y of upAndDown) if (MapCover.lies(node.parent!, x * face.width, middle + y * face.height)) return true;
    return false;
  }
}
