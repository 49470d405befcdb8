/*
 * Drives audio sources by ticking the director by hand and checks what they ask of the audio
 * output. Before each test a recording output replaces the silent one and writes starts, volume
 * changes and stops into `heard`, so the expectations compare calls and their order. Clips end by
 * ticked time alone, since the fake voices never report an end.
 */
import { afterEach, beforeEach, expect, it } from 'vitest';
import { director } from '../director';
import { Node } from '../node';
import { endScene, openScene } from '../scene';
import { AudioClip } from './audioClip';
import { type AudioOutput, audioOutput, useAudioOutput } from './audioOutput';
import { AudioSource } from './audioSource';

const click = new AudioClip({ tone: [1, 0, 200, 0.1, 0.2, 0.3] }, 'audios/Common/click');
const tune = new AudioClip({ notes: [{ at: 0, tone: [] }], seconds: 2 });
/**
 * Read before a test swaps the output: the import is a live binding and would later give the
 * recorder.
 */
const silent = audioOutput;
let heard: string[];
let node: Node;
const make = (clip: AudioClip, loop = false): AudioSource => node.addComponent(AudioSource, { clip, loop });
const run = (seconds: number): void => {
  for (let n = Math.round(seconds * 10); n > 0; n--) director.tick(0.1);
};

beforeEach(() => {
  heard = [];
  node = openScene().add(new Node());
  const output: AudioOutput = {
    start: (clip, at) => {
      heard.push(`start ${clip.name || 'tune'} ${at.toFixed(1)}`);
      return { setVolume: v => heard.push(`volume ${v}`), stop: () => heard.push('stop') };
    },
  };
  useAudioOutput(output);
});
afterEach(() => {
  endScene();
  useAudioOutput(silent);
});

it('ends after the length that its numbers give, and then rings out', () => {
  const source = make(click);
  source.onEnded(() => heard.push('ended'));
  source.play();
  run(0.5);
  expect(source.playing).toBe(true);
  // The clip lasts 0.1 + 0.2 + 0.3 = 0.6 seconds. Two ticks leave room for sums of 0.1 that fall
  // just short of it.
  run(0.2);
  expect([source.playing, source.currentTime]).toEqual([false, 0]);
  // No "stop" is heard, because at its end the source lets go of the voice without stopping it.
  expect(heard).toEqual(['start click 0.0', 'ended']);
});

it('goes on where it was paused, loops, and takes volume and position while it plays', () => {
  const source = make(tune, true);
  source.play();
  run(0.5);
  source.pause();
  run(1);
  source.play();
  source.volume = 0.5;
  source.currentTime = 1.5;
  // 1.5 + 1 passes the length of 2 and wraps to 0.5. The voice is kept, so no further start is
  // heard.
  run(1);
  expect(source.currentTime).toBeCloseTo(0.5);
  expect(heard).toEqual(['start tune 0.0', 'stop', 'start tune 0.5', 'volume 0.5', 'stop', 'start tune 1.5']);
});

it('lets no more sound than there are channels, and frees them with the node', () => {
  const many = Array.from({ length: AudioSource.maxAudioChannel + 2 }, () => make(click));
  for (const source of many) source.play();
  expect(heard).toHaveLength(AudioSource.maxAudioChannel);
  // The two sources without a channel still keep their position, so they count as playing too.
  expect(many.every(s => s.playing)).toBe(true);
  node.destroy();
  expect(heard.filter(h => h === 'stop')).toHaveLength(AudioSource.maxAudioChannel);
});
