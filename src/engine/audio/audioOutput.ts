import type { AudioClip } from './audioClip';

/** One clip that is sounding. */
export interface Voice {
  setVolume(volume: number): void;
  stop(): void;
}
export interface AudioOutput {
  /** Starts a clip `at` seconds from its beginning. */
  start(clip: AudioClip, at: number, loop: boolean, volume: number): Voice;
}

/** A clip that nobody hears. */
export const silence: Voice = { setVolume() {}, stop() {} };

/** The output of all sounds. It is silent until the entry point sets the host's own. */
export let audioOutput: AudioOutput = { start: () => silence };
export function useAudioOutput(output: AudioOutput): void {
  audioOutput = output;
}
