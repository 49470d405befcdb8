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
/** Twice as wide as a phone. A wider window is covered from edge to edge. */
const leastWidth = 1500;
/** So far each lid reaches over the middle: shut, their arches leave no gap. */
const overlap = 340;
const lids = [
  ['upper', 1],
  ['lower', -1],
] as const;

function lid(name: string, side: number): Node {
  const node = at(0, -side * overlap, sprite(pictureAt('System/Novice/Textures/lid'), leastWidth, lidHeight, { name }), [0.5, 0]);
  node.scaleY = side;
  return node;
}

/** A blink, and then wide open. */
function opening(name: string, side: number): Track[] {
  const y = (lift: number): number => side * (lift - overlap);
  return [
    track(name, 'y', [0.3, y(0)], [0.9, y(200), 'sineOut'], [1.2, y(30), 'sineIn'], [1.4, y(30)], [2.4, y(1100), 'sineInOut']),
    track(name, 'opacity', [2, 255], [2.4, 0]),
  ];
}

export default () => {
  const made = lids.map(([name, side]) => lid(name, side));
  const eye = free({}, made);
  const eyeSpine = playerOn(eye, { open: { tracks: lids.flatMap(([name, side]) => opening(name, side)) } });
  const root = shield(free({ pin: edges }, [eyeSpine]));
  attach(root, BothLooks, {
    arrange() {
      for (const one of made) one.width = Math.max(leastWidth, 1.3 * screen.width);
    },
  });
  return attach(root, EyeTransitionView, { eyeSpine });
};
