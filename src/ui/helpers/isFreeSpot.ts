import { screen } from '#engine/screen';
import { topInset } from '../views/SafeAreaComponent';
import { MapCover } from './MapCover';

/** A position on the screen: `top` is the distance from the upper edge or the device's notch, `x` that from the middle. */
export interface Spot {
  readonly top: number;
  readonly x: number;
}

/** Whether a thing of this size at this position would cover nothing important on the map. */
export function isFreeSpot({ top, x }: Spot, halfWidth: number, halfHeight: number): boolean {
  const middle = screen.width / 2 + x;
  const height = screen.height - topInset() - top;
  return MapCover.isFreeGround({
    left: middle - halfWidth,
    right: middle + halfWidth,
    bottom: height - halfHeight,
    top: height + halfHeight,
  });
}
