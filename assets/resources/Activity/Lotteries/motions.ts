import { Clip, type ClipData, WrapMode } from '#engine/animation/clip';
import { ClipAnimation } from '#engine/animation/clipAnimation';
import type { SkeletonPlayer } from '#engine/animation/skeletonPlayer';
import { type Track, track } from '#engine/animation/track';
import { attach, type Box, type Child, free } from '#kit/node';
import type { Colour } from '#kit/theme';
import { aura, auraRiseTracks, blast, blastTracks, cued, playerOn } from '#resources/Common/shows/show';

/** Adds animation clips to a piece; the first is the default. */
export function animated(piece: Child & object, ...data: ClipData[]): ClipAnimation {
  const clips = data.map(one => new Clip(one));
  return attach(piece, ClipAnimation, { clips, defaultClip: clips[0] });
}
export const loop = (name: string, ...tracks: Track[]): ClipData => ({ name, tracks, wrapMode: WrapMode.Loop });

/** Plays the tracks in a loop while the piece is shown. */
export function restless(piece: Child & object, ...tracks: Track[]): ClipAnimation {
  const player = animated(piece, loop('idle', ...tracks));
  player.playOnLoad = true;
  return player;
}

export const popUp = (name = 'appear'): ClipData => ({
  name,
  tracks: [track('', 'scale', [0, 0.2], [0.3, 1, 'backOut']), track('', 'opacity', [0, 0], [0.12, 255])],
});
export const bobbing = (node: string, by: number, seconds = 2): Track =>
  track(node, 'y', [0, -by], [seconds / 2, by, 'sineInOut'], [seconds, -by, 'sineInOut']);

/**
 * A single burst of light, hidden until it is played. A `grand` burst leaves its rays visible for a moment. Each animation raises `event`
 * as the light fades.
 */
export function burst(
  size: number,
  animations: Readonly<Record<string, 'plain' | 'grand'>>,
  options: Box & { event?: string; light?: Colour } = {},
): SkeletonPlayer {
  const { event, light = 'gold', ...box } = options;
  // The light dims early, so that it doesn't hide the prize.
  const fading = ['glow', 'rays'].map(name => track(name, 'opacity', [0, 0], [0.15, 220], [0.4, 100], [0.9, 80], [1.1, 0]));
  const motions = {
    plain: { cues: [0.5], tracks: blastTracks(0.05, size) },
    grand: {
      cues: [0.9],
      tracks: [...blastTracks(0.05, size), ...auraRiseTracks(0).filter(({ property }) => property !== 'opacity'), ...fading],
    },
  };
  const named = Object.entries(animations).map(([name, kind]) => [name, cued(motions[kind], ...(event ? [event] : []))]);
  return playerOn(
    free({ w: 1, h: 1, hidden: true, ...box }, () => [...aura(size, light), ...blast(size, light)]),
    Object.fromEntries(named),
  );
}

/** A prefab of a burst, which is made when it is needed. */
export const sparks = (size: number, kind: 'plain' | 'grand') => () => burst(size, { Anim: kind }, { hidden: false }).node;
