/*
 * Builds the loading overlay: a veil, and a small card with a turning hourglass above a line of
 * tips. The skeleton animates the nodes of `figure` by name, and the view gets its player together
 * with the clips for opening and closing.
 */
import { Skeleton } from '#engine/animation/skeleton';
import { SkeletonPlayer } from '#engine/animation/skeletonPlayer';
import { track } from '#engine/animation/track';
import { attach, column, edges, node, shield, stack } from '#kit/node';
import { label, sprite } from '#kit/show';
import { gap } from '#kit/theme';
import { fadeInLate, fadeOut } from '#resources/Common/clips';
import { UILoading } from '#ui/popups/UILoading';

/** The sand runs through, then the glass is turned over. */
const skeleton = new Skeleton({
  Idle: {
    tracks: [
      track('glass', 'angle', [0, 0], [0.9, 0], [1.4, -180, 'backInOut']),
      track('rays', 'angle', [0, 0], [1.4, 45]),
      track('glow', 'opacity', [0, 120], [0.7, 220, 'sineInOut'], [1.4, 120, 'sineInOut']),
    ],
  },
});

export default () => {
  // The names must match the tracks of `skeleton`, which finds its nodes by them. The glow's
  // opacity comes from its track, between 120 and 220, while the rays keep their 90.
  const figure = stack({ w: 150, h: 150 }, [
    sprite('glow', 150, 150, { name: 'glow', tint: 'gold' }),
    sprite('rays', 140, 140, { name: 'rays', opacity: 90 }),
    sprite('icon/hourglass', 76, 76, { name: 'glass' }),
  ]);
  const loadingSpine = attach(figure, SkeletonPlayer, { skeleton });
  const tips = label('', { look: 'rim', colour: 'cream' });
  const veil = node({ pin: edges, bg: 'plain', tint: 'night', opacity: 110 });
  const root = column({ pin: edges, justify: 'center' }, [
    veil,
    column({ bg: 'glass', pad: [16, 32, 24, 32], gap: gap.s }, [figure, tips]),
  ]);
  // `fadeInLate` stays at opacity 0 for 0.25 seconds and is full at 0.45, so a wait that ends
  // sooner hardly shows.
  return attach(shield(root), UILoading, { loadingSpine, tips, openAnimation: fadeInLate, closeAnimation: fadeOut });
};
