/*
 * Draws a gloved hand as a picture and animates it as a tapping pointer. The picture is registered
 * once when the module loads; glovedHand places it with the fingertip on the node's origin, and
 * finger adds a ripple and loops both. The tracks find their targets by the sprite names "hand"
 * and "ripple".
 */
import type { Draw } from '#art/brush/brush';
import { box, limb, soft } from '#art/brush/shapes';
import { standing } from '#art/land/solid';
import type { SkeletonPlayer } from '#engine/animation/skeletonPlayer';
import { track } from '#engine/animation/track';
import { pictureAt } from '#engine/assets/picture';
import { registerPictures } from '#engine/picture';
import { type Box, free } from '#kit/node';
import { sprite } from '#kit/show';
import { at, emblemFrame, playerOn } from '#resources/Common/shows/show';

const glove = '#fffaf0';

/** A white glove that points straight up. */
const hand: Draw = b => {
  b.fill(limb(-18, -30, -29, -45, 7, 6), glove, { shade: 2 });
  b.fill(limb(-11, -48, -11, -82, 7.5, 6.5), glove, { shade: 2.5 });
  // The folded fingers go from the farthest (x 22, top -48) to the nearest (x 2, top -56), so each
  // nearer one overlaps its neighbour.
  for (const i of [2, 1, 0]) b.fill(limb(2 + 10 * i, -40, 2 + 10 * i, -56 + 4 * i, 6), glove, { shade: 2 });
  b.mark(soft([-17, -52, 0, -48, 27, -42, 22, -20, -16, -20]), glove);
  b.fill(soft([-20, -40, -4, -44, 26, -42, 28, -26, 19, -12, -12, -12, -22, -26]), glove, { shade: 4, line: 0 });
  b.fill(box(-17, -16, 40, 14, 5), '#3f8ed8', { shade: 3 });
};
registerPictures('System/Novice/Finger', () => standing(76, 92, hand));

/** A hand whose fingertip is at the node's position. */
export function glovedHand(): ReturnType<typeof at> {
  // The anchor is the fingertip in the drawing: 0.36 × 76 ≈ 27 from the left, which is x -11 from
  // the middle, and 0.96 × 92 ≈ 88 up. Changes to the pointing finger must change it too, or taps
  // land beside the target.
  const made = at(0, 0, sprite(pictureAt('System/Novice/Finger/up'), 76, 92, { name: 'hand' }), [0.36, 0.96]);
  made.angle = 28;
  return made;
}

/** Taps its position again and again. */
export function finger(options: Box = {}): SkeletonPlayer {
  const ripple = sprite(emblemFrame('halo'), 110, 110, { name: 'ripple', tint: 'gold', opacity: 0 });
  // The hand lands at 0.3, rests until 0.45 and is back at its start at 0.9, so the loop has no
  // jump. The ripple starts at 0.28, just before contact.
  const tracks = [
    track('hand', 'x', [0, 18], [0.3, 0, 'sineIn'], [0.45, 0], [0.9, 18, 'sineInOut']),
    track('hand', 'y', [0, -28], [0.3, 0, 'sineIn'], [0.45, 0], [0.9, -28, 'sineInOut']),
    track('hand', 'scale', [0, 1.1], [0.3, 0.96], [0.45, 0.96], [0.9, 1.1]),
    track('ripple', 'opacity', [0.28, 0], [0.32, 255], [0.85, 0]),
    track('ripple', 'scale', [0.28, 0.2], [0.85, 1.2, 'cubicOut']),
  ];
  // The options come last, so a caller can override the zero size.
  const player = playerOn(free({ w: 0, h: 0, ...options }, [ripple, glovedHand()]), { idle: { tracks } });
  player.animation = 'idle';
  return player;
}
