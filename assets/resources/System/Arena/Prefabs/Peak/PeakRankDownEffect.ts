import { track } from '#engine/animation/track';
import { free } from '#kit/node';
import { aura, auraRiseTracks, playerOn } from '#resources/Common/shows/show';

/** Light behind a hero whose rank has risen. `PeakRankUpEffect` plays in front of the hero. */
export default () => {
  const light = free({}, aura(320, 'gold'));
  return playerOn(light, { Down: { tracks: [...auraRiseTracks(0.1), track('', 'opacity', [0, 255], [1.4, 255], [1.8, 0])] } });
};
