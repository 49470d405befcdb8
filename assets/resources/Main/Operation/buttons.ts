/*
 * Builds the buttons that stand over units on the map, looked up by prefab name. Each entry makes
 * its own face and hands it to one shared function, which adds the tail, the placer, the clips and
 * the item component. The clips reach their target through the node name "pin", so that name must
 * stay the same in both places.
 */
import { Clip } from '#engine/animation/clip';
import { ClipAnimation } from '#engine/animation/clipAnimation';
import { track } from '#engine/animation/track';
import type { PrefabFunction } from '#engine/assets/prefab';
import type { Node } from '#engine/node';
import type { Props } from '#engine/parts';
import { clickable, overMap } from '#kit/buttons';
import { unlockCost } from '#kit/itemCounters';
import { attach, column, node, row, stack } from '#kit/node';
import { rich, sprite } from '#kit/show';
import { gap } from '#kit/theme';
import { MapButtonItem } from '#map/operation/MapButtonItem';
import { MapButtonPlacer } from '#map/operation/MapButtonPlacer';
import { SeeThrough } from '#ui/helpers/SeeThrough';
import { controlPicture } from './pictures';

/**
 * Appearing takes 0.28 seconds with a slight overshoot, disappearing 0.16. Both act on the pin, so
 * the root's scale and opacity stay free.
 */
const clips = (prefix: string): Clip[] => [
  new Clip({
    name: `${prefix}_appear`,
    tracks: [track('pin', 'scale', [0, 0.2], [0.28, 1, 'backOut']), track('pin', 'opacity', [0, 0], [0.1, 255])],
  }),
  new Clip({
    name: `${prefix}_disappear`,
    tracks: [track('pin', 'scale', [0, 1], [0.16, 0.3, 'sineIn']), track('pin', 'opacity', [0, 255], [0.16, 0])],
  }),
];

/** A map button: a face above a tail that points at the unit. */
function pinned(face: Node, clipPrefix: string, parts: Omit<Props<MapButtonItem>, 'button' | 'animation'> = {}): MapButtonItem {
  face.name = 'button';
  // The negative gap slides the tail 5 units under or over the face's edge, so no slit shows
  // between them.
  const sign = column({ gap: -5 }, [face, sprite(controlPicture('tail'), 30, 20)]);
  const pin = column({ name: 'pin' }, [sign]);
  // With the anchor at the bottom middle, the button grows out of the tail's end and not out of
  // its own centre.
  pin.setAnchor(0.5, 0);
  attach(pin, MapButtonPlacer, { face });
  // The button fades while it covers a fighter's face. A price stays opaque, since a faded one looks as if the player couldn't pay it.
  if (!parts.propCost1) attach(sign, SeeThrough, { faintOpacity: 90 });
  // A body comes before the pin and so lies beneath it. Only BuildingButton02 has one.
  const root = node({ name: 'MapButton' }, [parts.body, pin]);
  const animation = attach(root, ClipAnimation, { clips: clips(clipPrefix) });
  return attach(root, MapButtonItem, { button: overMap(clickable(face)), animation, ...parts });
}

export const buttons: Readonly<Record<string, PrefabFunction | undefined>> = {
  BuildingButton01: () => pinned(stack({ w: 92, h: 92, bg: 'discGold' }, [sprite('icon/click/paper', 54)]), 'BuildingButton'),
  BuildingButton02() {
    const propCost1 = unlockCost({ hidden: true });
    const propCost2 = unlockCost({ hidden: true });
    const face = row({ bg: 'night', pad: [10, 16], gap: gap.s }, [
      stack({ w: 60, h: 60, bg: 'discGreen' }, [sprite('icon/key/paper', 36)]),
      column({ align: 'start' }, [propCost1, propCost2]),
    ]);
    // A second touch area, 220 by 210. Its anchor at the top middle makes it hang from the root's
    // position downwards.
    const body = overMap(clickable(node({ name: 'body', w: 220, h: 210, hidden: true })));
    body.node.setAnchor(0.5, 1);
    body.target = face;
    return pinned(face, 'BuildingButton02', { propCost1, propCost2, body });
  },
  BuildingButton03() {
    const unlockDesc = rich('', { look: 'rim', size: 'small' });
    // The clips carry the BuildingButton02 prefix here too, so both buttons share clip names.
    return pinned(row({ bg: 'night', pad: [12, 16], gap: gap.s }, [sprite('lock', 34), unlockDesc]), 'BuildingButton02', { unlockDesc });
  },
};
