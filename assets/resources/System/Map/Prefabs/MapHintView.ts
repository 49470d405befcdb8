/*
 * Builds the short notice that a chest is near, hung from the top edge. MapHintView gets the
 * animation and the line on which the band hangs.
 */
import { Clip } from '#engine/animation/clip';
import { ClipAnimation } from '#engine/animation/clipAnimation';
import { track } from '#engine/animation/track';
import { attach, edges, free, row } from '#kit/node';
import { label, sprite } from '#kit/show';
import { gap } from '#kit/theme';
import { MapHintView } from '#map/views/MapHintView';
import { MapCover } from '#ui/helpers/MapCover';

/**
 * The band springs from half to full size in 0.3 seconds, is opaque from 0.15 to 1.7 and has faded
 * out at 2.
 */
const passBy = new Clip({
  name: 'MapHintView_appear',
  tracks: [track('', 'scale', [0, 0.5], [0.3, 1, 'backOut']), track('', 'opacity', [0, 0], [0.15, 255], [1.7, 255], [2, 0])],
});

export default () => {
  const band = row({ w: 246, h: 38, bg: 'bandGold', justify: 'center', gap: gap.s }, [
    sprite('icon/chest/gold', 30),
    label('附近出现了宝箱！', { look: 'rim', size: 22 }),
  ]);
  // Heroes' speech bubbles keep clear of the hint.
  attach(band, MapCover, {});
  const itemAnimation = attach(band, ClipAnimation, { clips: [passBy], defaultClip: passBy });
  const line = free({ w: 0, h: 0, pin: { top: 0 } }, [band]);
  return attach(free({ pin: edges }, [line]), MapHintView, { itemAnimation, line });
};
