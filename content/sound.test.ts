import { expect, it } from 'vitest';
import { secondsOf, type Tone } from '#engine/audio/audioClip';
import { synthesize } from '#engine/audio/synthesize';
import { type SoundRecipe, sound, tune } from './sound';
import scenes from './sounds/Scene';

const sampleRate = 44100;

const tonesOf = (recipe: SoundRecipe): Tone[] =>
  'notes' in recipe ? recipe.notes.map(n => n.tone) : 'tone' in recipe ? [recipe.tone] : [];

/** The pitch of each wave, as it is heard. */
function pitches(tone: Tone): number[] {
  const samples = synthesize({ notes: [{ at: 0, tone }], seconds: secondsOf(tone), sampleRate });
  const rises = [...samples.keys()].filter(i => samples[i - 1] < 0 && samples[i] >= 0);
  return rises.slice(1).map((rise, i) => sampleRate / (rise - rises[i]));
}

it('lets a falling sound fall to its end', () => {
  const heard = pitches(tonesOf(sound({ pitch: 330, release: 0.5, slide: -3 }))[0]);
  expect(heard.at(-1)).toBe(Math.min(...heard));
  expect(heard.at(-1)).toBeLessThan(150);
});

it('keeps every note of the village tune in tune to its end', () => {
  for (const tone of tonesOf(scenes.home_bgm)) expect(pitches(tone).at(-2)! / tone[2]!).toBeCloseTo(1, 1);
});

it('holds a note over the beats that follow it', () => {
  const notes = tonesOf(tune(60, [{ notes: 'a4 - - a4 .', beats: 1, voice: { sustain: 0.5, release: 0.25 } }]));
  expect(notes.map(secondsOf)).toEqual([2.75, 0.75]);
});
