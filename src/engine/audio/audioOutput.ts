import type { AudioClip } from './audioClip';

/** One clip that sounds. */
export interface Voice {
  setVolume(volume: number): void;
  stop(): void;
}
export interface AudioOutput {
  /** From `at` seconds on. */
  start(clip: AudioClip, at: number, loop: boolean, volume: number): Voice;
}

const silence: Voice = { setVolume() {}, stop() {} };

/** Silent until the entry point brings the host's own. */
export let audioOutput: AudioOutput = { start: () => silence };
export function useAudioOutput(output: AudioOutput): void {
  audioOutput = output;
}
