import './noAudioContext';
import { ZZFX } from 'zzfx';
import type { Note } from './audioClip';

export interface Score {
  readonly notes: readonly Note[];
  readonly seconds: number;
  readonly sampleRate: number;
}

/** What reaches over the end sounds on at the beginning: tunes loop without a gap. */
export function synthesize({ notes, seconds, sampleRate }: Score): Float32Array<ArrayBuffer> {
  const mixed = new Float32Array(Math.max(1, Math.ceil(seconds * sampleRate)));
  // A tune has few different notes.
  const built = new Map<string, number[]>();
  for (const { at, tone } of notes) {
    const samples = built.get(`${tone}`) ?? ZZFX.buildSamples.apply({ sampleRate, volume: 0.3 }, [...tone]);
    built.set(`${tone}`, samples);
    const from = Math.round(at * sampleRate);
    for (let i = 0; i < samples.length; i++) mixed[(from + i) % mixed.length] += samples[i];
  }
  return mixed;
}
