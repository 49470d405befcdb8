import { clickable } from '#kit/buttons';
import { attach, column, edges, node, stack } from '#kit/node';
import { label, sprite } from '#kit/show';
import { ARROW_PICTURE_ANGLE, MapElementView } from '#map/core/operation/MapElementView';
import { at } from '#resources/Common/shows/show';
import { controlPicture } from '../pictures';

const turn = (ARROW_PICTURE_ANGLE * Math.PI) / 180;
const outward = (distance: number): [number, number] => [Math.cos(turn) * distance, Math.sin(turn) * distance];

export default () => {
  const imgArrow = sprite(controlPicture('wayArrow'), 84, 72);
  imgArrow.node.angle = ARROW_PICTURE_ANGLE;
  const chestNode = stack({ w: 68, h: 68, bg: 'disc' }, [sprite('icon/chest/gold', 44)]);
  const arrowRotation = node({}, [at(...outward(262), imgArrow), at(...outward(186), chestNode)]);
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
