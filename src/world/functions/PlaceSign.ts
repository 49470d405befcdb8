import { tween } from '#engine/animation/tween';
import { areaOf } from '#ui/helpers/areaOf';
import { GivesWay } from '#ui/helpers/GivesWay';
import { MapCover } from '#ui/helpers/MapCover';

/** Of the plate's width and height, from its middle: long names leave little of it free. */
const [ASIDE, RISE] = [0.3, 0.35];

/** A building's name or mark on the map. It hides while the menu would cover it. */
export class PlaceSign extends GivesWay<boolean> {
  protected state = false;

  protected choose(): boolean {
    const { width, height } = this.node;
    const [half, rise] = [ASIDE * width, RISE * height];
    return MapCover.liesOver(areaOf(this.node, { left: -half, right: half, bottom: -rise, top: rise }));
  }
  protected show(isCovered: boolean): void {
    tween(this.node)
      .to(0.15, { opacity: isCovered ? 0 : 255 })
      .start();
  }
}
