import type { Node } from '#engine/node';
import { UnitToward } from '../units/core/UnitConst';

/** Turns a picture, drawn facing left, by mirroring it. Its size and the mirroring of the other axis are taken from `like`. */
export function faceToward(node: Node, toward: UnitToward, like = node): void {
  const across = toward === UnitToward.Up || toward === UnitToward.Down ? like.scaleX : Math.abs(like.scaleX);
  const up = toward === UnitToward.Left || toward === UnitToward.Right ? like.scaleY : Math.abs(like.scaleY);
  node.setScale(toward === UnitToward.Right ? -across : across, toward === UnitToward.Up ? -up : up);
}
