import { type Track, track } from '#engine/animation/track';
import { pictureAt } from '#engine/assets/picture';
import type { Node } from '#engine/node';
import { screen } from '#engine/screen';
import { attach, edges, free, shield } from '#kit/node';
import { sprite } from '#kit/show';
import { at, playerOn } from '#resources/Common/shows/show';
import { EyeTransitionView } from '#tasks/tutorial/EyeTransitionView';
import { BothLooks } from '#ui/views/BothLooks';

const lidHeight = 1400;
/** The least width of the lids, twice that of a phone. In a wider window they grow. */
const minWidth = 1500;
/** How far each lid reaches over the middle, so that their arches leave no gap when the eye is shut. */
const overlap = 340;
const lids = [
  ['upper', 1],
  ['lower', -1],
] as const;

function lid(name: string, side: number): Node {
  const node = at(0, -side * overlap, sprite(pictureAt('System/Novice/Textures/lid'), minWidth, lidHeight, { name }), [0.5, 0]);
  node.scaleY = side;
  return node;
}

/** The tracks of a lid that blinks and then opens wide. */
function opening(name: string, side: number): Track[] {
  const y = (lift: number): number => side * (lift - overlap);
  return [
    track(name, 'y', [0.3, y(0)], [0.9, y(200), 'sineOut'], [1.2, y(30), 'sineIn'], [1.4, y(30)], [2.4, y(1100), 'sineInOut']),
    track(name, 'opacity', [2, 255], [2.4, 0]),
  ];
}

export default () => {
  const lidNodes = lids.map(([name, side]) => lid(name, side));
  const eye = free({}, lidNodes);
  const eyeSpine = playerOn(eye, { open: { tracks: lids.flatMap(([name, side]) => opening(name, side)) } });
  const root = shield(free({ pin: edges }, [eyeSpine]));
  attach(root, BothLooks, {
    arrange() {
      for (const node of lidNodes) node.width = Math.max(minWidth, 1.3 * screen.width);
    },
  });
  return attach(root, EyeTransitionView, { eyeSpine });
};
