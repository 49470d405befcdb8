import { clickable } from '#kit/buttons';
import { attach, column, edges, node, stack } from '#kit/node';
import { label, sprite } from '#kit/show';
import { ARROW_PICTURE_ANGLE, MapElementView, outward } from '#map/core/operation/MapElementView';
import { at } from '#resources/Common/shows/show';
import { SeeThrough } from '#ui/helpers/SeeThrough';
import { controlPicture } from '../pictures';

export default () => {
  const imgArrow = sprite(controlPicture('wayArrow'), 84, 72);
  imgArrow.node.angle = ARROW_PICTURE_ANGLE;
  const chestNode = stack({ w: 68, h: 68, bg: 'disc' }, [sprite('icon/chest/gold', 44)]);
  attach(chestNode, SeeThrough, {});
  const arrowRotation = node({}, [imgArrow, at(...outward(164), chestNode)]);
  const chestParentNode = node({ name: 'Arrow', hidden: true }, [arrowRotation]);
  const dungeonTeleportBtn = clickable(
    column({ name: 'dungeonTeleportBtn', hidden: true }, [
      stack({ w: 104, h: 104, bg: 'discBlue' }, [sprite('icon/magic-portal/silver', 66)]),
      label('下一层', { look: 'rim' }),
    ]),
  );
  const root = node({ name: 'MapElementView', pin: edges }, [chestParentNode, dungeonTeleportBtn]);
  return attach(root, MapElementView, { chestParentNode, imgArrow, chestNode, arrowRotation, dungeonTeleportBtn });
};
