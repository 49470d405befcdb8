import { screen } from '#engine/screen';
import { topInset } from '../views/SafeAreaComponent';
import { MapCover } from './MapCover';

/** Where the middle of a thing stands over the map: `top` below the upper edge or the device's notch, `x` from the middle of the screen. */
export interface Spot {
  readonly top: number;
  readonly x: number;
}

/** Whether a thing of that size would hide nothing there that anybody wants to see. */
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
