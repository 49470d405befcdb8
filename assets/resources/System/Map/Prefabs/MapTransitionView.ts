import { Skeleton } from '#engine/animation/skeleton';
import { type Track, type TrackKey, track } from '#engine/animation/track';
import { attach, column, edges, node, shield } from '#kit/node';
import { label, sprite } from '#kit/show';
import { gap } from '#kit/theme';
import { MapTransitionView } from '#map/core/views/MapTransitionView';
import { hold, playerOn } from '#resources/Common/shows/show';

const fade = (name: string, ...keys: TrackKey<number>[]): Track => track(name, 'opacity', ...keys);

/** A veil falls, and a compass turns on it while the map loads. */
const veiled = (veil: 'night' | 'light'): Skeleton =>
  new Skeleton({
    appear: { tracks: [fade(veil, [0, 0], [0.3, 255, 'sineInOut']), fade('sign', [0.1, 0], [0.3, 255, 'sineInOut'])] },
    idle: {
      tracks: [
        hold(veil, 'opacity', 255),
        hold('sign', 'opacity', 255),
        track('sign/compass', 'angle', [0, 0], [0.5, 18, 'sineInOut'], [1.3, -18, 'sineInOut'], [1.8, 0, 'sineInOut']),
      ],
    },
    disappear: { tracks: [fade(veil, [0, 255], [0.3, 0, 'sineInOut']), fade('sign', [0, 255], [0.2, 0, 'sineInOut'])] },
  });

export default () => {
  const skeletonDatList = [veiled('night'), veiled('light')];
  const veils = node({ pin: edges }, [
    node({ name: 'night', pin: edges, bg: 'plain', tint: 'night', opacity: 0 }),
    node({ name: 'light', pin: edges, bg: 'plain', tint: 'sky', opacity: 0 }),
    column({ name: 'sign', pin: {}, gap: gap.m, opacity: 0 }, [
      sprite('glow', 620, 620, { tint: 'sky', opacity: 110, pin: { top: -210 } }),
      sprite('rays', 520, 520, { tint: 'gold', opacity: 120, pin: { top: -160 } }),
      sprite('icon/compass/gold', 200, 200, { name: 'compass' }),
      label('正在前往……', { look: 'title', size: 'title' }),
    ]),
  ]);
  const transitionSpine = playerOn(veils, skeletonDatList[0].animations);
  return attach(shield(node({ pin: edges }, [veils])), MapTransitionView, { transitionSpine, skeletonDatList });
};
