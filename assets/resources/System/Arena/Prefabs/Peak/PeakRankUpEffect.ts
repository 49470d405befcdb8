import { track } from '#engine/animation/track';
import { free } from '#kit/node';
import { label, sprite } from '#kit/show';
import { at, blast, blastTracks, playerOn } from '#resources/Common/shows/show';

/** Sparks and a rising notice in front of a hero whose rank has risen. */
export default () => {
  const news = free({ name: 'news', opacity: 0 }, [at(0, 46, sprite('rise', 56)), label('排名提升', { look: 'gold', size: 32 })]);
  const tracks = [
    ...blastTracks(0.3, 340),
    track('news', 'y', [0.3, -30], [1.8, 40, 'cubicOut']),
    track('news', 'opacity', [0.3, 0], [0.5, 255], [1.5, 255], [1.8, 0]),
  ];
  return playerOn(free({}, [...blast(340, 'gold'), news]), { Up: { tracks } });
};
