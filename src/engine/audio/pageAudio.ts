import { BackgroundSynthesizer } from './backgroundSynthesizer';
import { WebAudioOutput } from './webAudio';

const gestures = ['pointerdown', 'touchend', 'keydown'] as const;

/**
 * Sounds through the browser. It stays silent until the player's first touch, as browsers demand: not the touch's beginning counts, but its
 * end. A call silences it again, until the next touch.
 */
export function openPageAudio(): WebAudioOutput {
  const context = new AudioContext({ sampleRate: 44100 });
  const resume = (): void => {
    // If the browser refuses, the next touch tries again.
    if (context.state !== 'running') context.resume().catch(() => {});
  };
  for (const type of gestures) window.addEventListener(type, resume, true);
  return new WebAudioOutput(context, new BackgroundSynthesizer());
}
