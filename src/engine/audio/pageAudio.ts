import { BackgroundSynthesizer } from './backgroundSynthesizer';
import { WebAudioOutput } from './webAudio';

const gestures = ['pointerdown', 'touchend', 'keydown'] as const;

/** Sounds through the browser. It stays silent until the player's first touch, as browsers demand. */
export function openPageAudio(): WebAudioOutput {
  const context = new AudioContext({ sampleRate: 44100 });
  const unlock = (): void => {
    void context.resume();
    for (const type of gestures) window.removeEventListener(type, unlock, true);
  };
  for (const type of gestures) window.addEventListener(type, unlock, true);
  return new WebAudioOutput(context, new BackgroundSynthesizer());
}
