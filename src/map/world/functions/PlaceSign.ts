import { tween } from '#engine/animation/tween';
import { Component } from '#engine/component';
import { nodeToScreen } from '#engine/input/touch';
import { screen } from '#engine/screen';
import { MapCover } from '#ui/helpers/MapCover';

/** Seconds between two looks. */
const PACE = 0.2;
/** Of the plate's width and height; long names leave little of it free. */
const across = [-0.3, 0, 0.3];
const upAndDown = [-0.35, 0.35];

/** A building's name or mark on the map. It hides while the menu would cover half of it. */
export class PlaceSign extends Component {
  private wait = 0;
  private isHidden = false;

  override update(dt: number): void {
    this.wait -= dt;
    if (this.wait > 0) return;
    this.wait = PACE;
    const isCovered = this.isCovered();
    if (isCovered === this.isHidden) return;
    this.isHidden = isCovered;
    tween(this.node)
      .to(0.15, { opacity: isCovered ? 0 : 255 })
      .start();
  }
  private isCovered(): boolean {
    const { width, height } = this.node;
    const middle = nodeToScreen(this.node, 0, 0);
    if (middle.x < 0 || middle.x > screen.width || middle.y < 0 || middle.y > screen.height) return this.isHidden;
    for (const x of across) for (const y of upAndDown) if (MapCover.lies(this.node, x * width, y * height)) return true;
    return false;
  }
}
