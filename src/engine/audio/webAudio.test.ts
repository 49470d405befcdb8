/*
 * Checks when the output really starts a source and when it drops the request. The tests set the
 * clock of a fake audio context by hand, and the synthesizer delivers nothing until `made` is
 * called. Sources start in promise callbacks, so a test awaits `settled` before it counts them.
 */
import { expect, it } from 'vitest';
import { AudioClip } from './audioClip';
import type { Samples } from './synthesize';
import { WebAudioOutput } from './webAudio';

const click = new AudioClip({ tone: [] }, 'click');
const tune = new AudioClip({ notes: [], seconds: 10 }, 'tune');

/** An output whose clock and synthesiser are ours. `heard` is how many sources have started. */
function open() {
  const audio = { now: 0, heard: 0, made: () => {} };
  const made = new Promise<void>(done => {
    audio.made = done;
  });
  const node = { connect() {}, disconnect() {}, start: () => audio.heard++, stop() {} };
  const context = {
    state: 'running',
    get currentTime() {
      return audio.now;
    },
    createDynamicsCompressor: () => ({ threshold: {}, knee: {}, ratio: {}, connect() {} }),
    createGain: () => ({ ...node, gain: {} }),
    createBufferSource: () => ({ ...node }),
    createBuffer: () => ({ copyToChannel() {} }),
  };
  const synthesizer = { sampleRate: 44100, make: () => made.then(() => new Float32Array(1) as Samples) };
  const output = new WebAudioOutput(context as unknown as AudioContext, synthesizer);
  // A timer fires only after the pending promise callbacks have run.
  const settled = () => new Promise(done => setTimeout(done));
  return { audio, settled, play: (clip: AudioClip) => output.start(clip, 0, clip === tune, 1) };
}

it('ten copies of an effect in one moment sound like one', async () => {
  const { audio, settled, play } = open();
  audio.made();
  for (let i = 0; i < 10; i++) play(click);
  // 0.05 lies beyond the 0.045 seconds in which copies are dropped, so the next one starts: two in
  // all.
  audio.now = 0.05;
  const second = play(click);
  await settled();
  expect(audio.heard).toBe(2);
  // The same source begins anew.
  second.stop();
  // The clock still stands at 0.05, so without the stop this copy would be dropped.
  play(click);
  await settled();
  expect(audio.heard).toBe(3);
});

it('leaves out an effect that was made too late, but not music', async () => {
  const { audio, settled, play } = open();
  play(click);
  play(tune);
  // 0.3 seconds exceed the 0.2 that an effect may wait, so only the looped tune starts.
  audio.now = 0.3;
  audio.made();
  await settled();
  expect(audio.heard).toBe(1);
});
