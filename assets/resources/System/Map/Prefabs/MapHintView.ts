import { Clip } from '#engine/animation/clip';
import { ClipAnimation } from '#engine/animation/clipAnimation';
import { track } from '#engine/animation/track';
import { attach, free, row } from '#kit/node';
import { label, sprite } from '#kit/show';
import { gap } from '#kit/theme';
import { MapHintView } from '#map/core/views/MapHintView';

const passBy = new Clip({
  name: 'MapHintView_appear',
  tracks: [track('', 'scale', [0, 0.5], [0.3, 1, 'backOut']), track('', 'opacity', [0, 0], [0.15, 255], [1.7, 255], [2, 0])],
});

export default () => {
  const band = row({ w: 600, h: 96, bg: 'bandGold', justify: 'center', gap: gap.m }, [
    sprite('icon/chest/gold', 64),
    label('附近出现了宝箱！', { look: 'rim', size: 34 }),
  ]);
  const itemAnimation = attach(band, ClipAnimation, { clips: [passBy], defaultClip: passBy });
  // Below the team: above it, the name of the place may be rising.
  band.y = -150;
  return attach(free({}, [band]), MapHintView, { itemAnimation });
};
