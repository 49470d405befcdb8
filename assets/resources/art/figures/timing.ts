import type { Clip } from './puppet';

/** Sixtieths of a second that each picture of a clip is shown. Slow loops need only half as many pictures. */
export const pictureTime = ({ loop, frames }: Clip): number => (loop && frames >= 120 ? 4 : 2);

export const lastFrame = (clip: Clip): number => (clip.loop ? clip.frames - 1 : clip.frames);
export const pictureCount = (clip: Clip): number => Math.floor(lastFrame(clip) / pictureTime(clip)) + 1;

/** The frame whose picture is visible at `frame`. */
export const shownAt = (clip: Clip, frame: number): number => frame - (frame % pictureTime(clip));

export const framesBetween = (first: number, last: number): number[] => Array.from({ length: last - first + 1 }, (_, i) => first + i);

/** A clip as it is played: with its pauses, repeats and events. */
export interface Motion {
  /** The name of the puppet's clip. */
  readonly clip: string;
  /** For each sixtieth of a second, the frame of the clip. */
  readonly frames: readonly number[];
  readonly events: readonly (readonly [at: number, name: string, ...parameters: (number | string)[]])[];
}

/** A clip that is played from beginning to end. */
export const plainMotion = (name: string, clip: Clip, events: Motion['events'] = []): Motion => ({
  clip: name,
  frames: framesBetween(0, lastFrame(clip)),
  events,
});
