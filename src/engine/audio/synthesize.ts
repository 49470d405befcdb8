import './noAudioContext';
import { ZZFX } from 'zzfx';
import type { Note } from './audioClip';

export type Samples = Float32Array<ArrayBuffer>;
export interface Score {
  readonly notes: readonly Note[];
  readonly seconds: number;
  readonly sampleRate: number;
}
/** Makes the sound of a score without holding up frames. */
export interface Synthesizer {
  readonly sampleRate: number;
  make(score: Score): Promise<Samples>;
}

/** Makes the whole sound at once. Notes that last beyond its end sound on at its beginning, so that tunes loop without a gap. */
export function synthesize(score: Score): Samples {
  const notes = synthesizeByNotes(score);
  for (;;) {
    const { done, value } = notes.next();
    if (done) return value;
  }
}

/** Like `synthesize`, but yields after each note that it had to make. */
export function* synthesizeByNotes({ notes, seconds, sampleRate }: Score): Generator<void, Samples> {
  const mixed = new Float32Array(Math.max(1, Math.ceil(seconds * sampleRate)));
  // The notes made so far. A tune has few different ones.
  const built = new Map<string, number[]>();
  for (const { at, tone } of notes) {
    const key = `${tone}`;
    const known = built.get(key);
    const samples = known ?? ZZFX.buildSamples.apply({ sampleRate, volume: 0.3 }, [...tone]);
    built.set(key, samples);
    const from = Math.round(at * sampleRate);
    for (let i = 0; i < samples.length; i++) mixed[(from + i) % mixed.length] += samples[i];
    if (!known) yield;
  }
  return mixed;
}
