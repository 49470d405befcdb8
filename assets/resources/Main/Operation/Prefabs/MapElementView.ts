/*
 * Builds a full-screen layer with two hidden children: a turning sign with an arrow and a chest,
 * and a button that leads to the next level. The view gets direct references to both and to the
 * nodes inside the sign.
 */
import { clickable } from '#kit/buttons';
import { attach, column, edges, node, stack } from '#kit/node';
import { label, sprite } from '#kit/show';
import { ARROW_PICTURE_ANGLE, MapElementView } from '#map/operation/MapElementView';
import { MapSignPlacer } from '#map/operation/MapSignPlacer';
import { at } from '#resources/Common/shows/show';
import { controlPicture } from '../pictures';

export default () => {
  const imgArrow = sprite(controlPicture('wayArrow'), 84, 72);
  const chestNode = stack({ w: 68, h: 68, bg: 'disc' }, [sprite('icon/chest/gold', 44)]);
  const signs = attach(node({}, [imgArrow, at(164, 0, chestNode)]), MapSignPlacer, {});
  const way = node({}, [signs]);
  // The picture's own angle sits on a separate node, so turning arrowRotation leaves it untouched.
  way.angle = ARROW_PICTURE_ANGLE;
  const arrowRotation = node({}, [way]);
  const chestParentNode = node({ name: 'Arrow', hidden: true }, [arrowRotation]);
  // The negative anchor set below puts the lower edge 0.65 of the column's height above the
  // button's position.
  const dungeonTeleportBtn = clickable(
    column({ name: 'dungeonTeleportBtn', hidden: true, gap: 4 }, [
      stack({ w: 112, h: 112, bg: 'discBlue' }, [sprite('icon/magic-portal/silver', 72)]),
      stack({ h: 38, pad: [0, 18], bg: 'night' }, [label('下一层', { look: 'gold', size: 26 })]),
    ]),
  );
  // Draws the button above its position, where a hero may stand.
  dungeonTeleportBtn.node.setAnchor(0.5, -0.65);
  const root = node({ name: 'MapElementView', pin: edges }, [chestParentNode, dungeonTeleportBtn]);
  return attach(root, MapElementView, { chestParentNode, imgArrow, chestNode, arrowRotation, signs, dungeonTeleportBtn });
};
