import { tween } from '#engine/animation/tween';
import { areaOf } from '#ui/helpers/areaOf';
import { GivesWay } from '#ui/helpers/GivesWay';
import { MapCover } from '#ui/helpers/MapCover';

/** Half the width of the area that the menu must not cover, as a share of the sign's width. */
const HALF_WIDTH = 0.3;
/** Half the height of the area that the menu must not cover, as a share of the sign's height. */
const HALF_HEIGHT = 0.35;

/** A building's name or mark on the map. It hides while the menu would cover it. */
export class PlaceSign extends GivesWay<boolean> {
  protected state = false;

  protected findState(): boolean {
    const { width, height } = this.node;
    const half = HALF_WIDTH * width;
    const rise = HALF_HEIGHT * height;
    return MapCover.overlaps(areaOf(this.node, { left: -half, right: half, bottom: -rise, top: rise }));
  }
  protected show(isCovered: boolean): void {
    tween(this.node)
      .to(0.15, { opacity: isCovered ? 0 : 255 })
      .start();
  }
}
