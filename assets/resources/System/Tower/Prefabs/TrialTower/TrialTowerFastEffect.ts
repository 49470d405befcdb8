/*
 * Plays a two-second rush up the tower: a column of equal storey pictures slides down while a
 * golden glow swells, then the column fades out.
 */
import { track } from '#engine/animation/track';
import { pictureAt } from '#engine/assets/picture';
import { free } from '#kit/node';
import { sprite } from '#kit/show';
import { at, playerOn } from '#resources/Common/shows/show';
import { storeySize } from '#resources/System/Tower/storey';

const { w, h } = storeySize;
const STOREY_COUNT = 11;
/** The storeys above and below the middle that cover the tallest screen. */
const SPARE_STOREYS = 2;

/** The storeys rush past. */
export default () => {
  const storeys = Array.from({ length: STOREY_COUNT }, (_, i) =>
    at(0, (i - SPARE_STOREYS) * h, sprite(pictureAt('System/Tower/Textures/Storey/0'), w, h)),
  );
  // The way is (11 - 1 - 4) * 430 = 2580 down, which brings storey 8 to the middle and leaves
  // storeys 9 and 10 above it.
  const tracks = [
    track('tower', 'y', [0, 0], [1.8, -(STOREY_COUNT - 1 - 2 * SPARE_STOREYS) * h, 'cubicInOut']),
    track('tower', 'opacity', [1.8, 255], [2, 0]),
    track('glow', 'opacity', [0, 0], [0.9, 200], [1.8, 0]),
  ];
  return playerOn(free({}, [free({ name: 'tower' }, storeys), sprite('glow', 700, 1600, { name: 'glow', tint: 'gold' })]), {
    idle: { tracks },
  });
};
