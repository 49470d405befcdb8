import { track } from '#engine/animation/track';
import { fixSize } from '#engine/layout/flex';
import { screen } from '#engine/screen';
import { attach, edges, free, node } from '#kit/node';
import { label } from '#kit/show';
import { at, aura, blast, blastTracks, playerOn } from '#resources/Common/shows/show';
import { FeatureUnlockView } from '#tasks/unlock/FeatureUnlockView';
import { BothLooks } from '#ui/views/BothLooks';

/** The light around the icon. It has faded when the icon leaves. */
const burst = [
  ...['ground', 'glow', 'rays'].map(name => track(name, 'opacity', [0, 0], [0.2, 255], [1.2, 255], [1.45, 0])),
  track('rays', 'scale', [0, 0.6], [0.4, 2, 'cubicOut']),
  track('rays', 'angle', [0, 0], [1.45, 40]),
  ...blastTracks(0.1, 520),
];

export default () => {
  // Title and name are read over a busy village, so they stand on a ground.
  const ground = node({ name: 'ground', h: 560, bg: 'band', opacity: 0 });
  const unlockSpine = playerOn(free({}, [ground, ...aura(520, 'gold'), ...blast(520, 'gold')]), { idle: { tracks: burst } });
  const titleLabel = label('', { look: 'gold', size: 68, opacity: 0 });
  const nameLabel = label('', { look: 'title', size: 60, opacity: 0 });
  const iconNode = free({ w: 0, h: 0 });
  const root = free({ pin: edges }, [at(0, 18, unlockSpine), at(0, 220, titleLabel), at(0, -180, nameLabel), iconNode]);
  // The ground's ends fade out of sight.
  attach(root, BothLooks, { arrange: () => fixSize(ground, screen.width + 480) });
  return attach(root, FeatureUnlockView, { titleLabel, nameLabel, iconNode, unlockSpine });
};
