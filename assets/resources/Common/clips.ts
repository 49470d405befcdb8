import { Clip } from '#engine/animation/clip';
import { track } from '#engine/animation/track';

/** Windows pop in and out; full-screen views fade. */
export const popIn = new Clip({
  name: 'popIn',
  tracks: [track('', 'scale', [0, 0.82], [0.22, 1, 'backOut']), track('', 'opacity', [0, 0], [0.1, 255])],
});
export const popOut = new Clip({
  name: 'popOut',
  tracks: [track('', 'scale', [0, 1], [0.12, 0.88, 'sineIn']), track('', 'opacity', [0, 255], [0.12, 0])],
});
export const fadeIn = new Clip({ name: 'fadeIn', tracks: [track('', 'opacity', [0, 0], [0.16, 255])] });
export const fadeOut = new Clip({ name: 'fadeOut', tracks: [track('', 'opacity', [0, 255], [0.12, 0])] });
/** Fades in after a delay, so that a short wait shows no loading screen. */
export const fadeInLate = new Clip({ name: 'fadeInLate', tracks: [track('', 'opacity', [0, 0], [0.25, 0], [0.45, 255])] });
