/*
 * Renders sound recipes to samples and checks what would be heard: pitch, length, noisiness and
 * loudness. Recipes are first reduced to tones. Pitches are then read from zero crossings at
 * 44,100 samples a second, while loudness goes through filters at 48,000, the rate their factors
 * are made for. A changed number in a sound table can therefore fail a test here although no code
 * has changed.
 */
import { expect, it } from 'vitest';
import { secondsOf, type Tone } from '#engine/audio/audioClip';
import { synthesize } from '#engine/audio/synthesize';
import { type SoundRecipe, sound, tune } from './sound';
import heroes from './sounds/Hero';
import scenes from './sounds/Scene';
import skills from './sounds/Skill';

/**
 * Divides evenly by 100, so `measure` gets windows of exactly 441 samples.
 */
const sampleRate = 44100;

const tonesOf = (recipe: SoundRecipe): Tone[] =>
  'notes' in recipe ? recipe.notes.map(n => n.tone) : 'tone' in recipe ? [recipe.tone] : [];

/** The pitch of each wave of a tone in hertz, measured between rising zero crossings. */
function pitches(tone: Tone): number[] {
  const samples = synthesize({ notes: [{ at: 0, tone }], seconds: secondsOf(tone), sampleRate });
  // At index 0 the sample before is undefined, which compares as false, so the start of a tone is
  // not a crossing.
  const rises = [...samples.keys()].filter(i => samples[i - 1] < 0 && samples[i] >= 0);
  // The slice shifts the indices by one, so `rises[i]` is the crossing before `rise`. Crossings
  // 100 samples apart give 441 hertz.
  return rises.slice(1).map((rise, i) => sampleRate / (rise - rises[i]));
}

it('lets a falling sound fall to its end', () => {
  // A slide of -3 would take 330 hertz below zero within half a second. `toneOf` limits it to 330
  // / 750 / 0.5 = 0.88, a fall of 220 hertz that ends at 110.
  const waves = pitches(tonesOf(sound({ pitch: 330, release: 0.5, slide: -3 }))[0]);
  expect(waves.at(-1)).toBe(Math.min(...waves));
  expect(waves.at(-1)).toBeLessThan(150);
});

it('keeps every note of the village tune in tune to its end', () => {
  // Equal tones share a map key, so each combination of pitch and length is synthesised once.
  const different = new Map(tonesOf(scenes.home_bgm).map(tone => [`${tone}`, tone])).values();
  // Index 2 of a tone is its pitch. The last wave but one may be off by less than 5 %.
  for (const tone of different) expect(pitches(tone).at(-2)! / tone[2]!).toBeCloseTo(1, 1);
});

it('holds a note over the beats that follow it', () => {
  // At 60 beats a minute the two holds add 2 seconds to the sustain: 2.5 + 0.25 = 2.75. The second
  // a4 is followed by a rest and keeps 0.5 + 0.25.
  const notes = tonesOf(tune(60, [{ notes: 'a4 - - a4 .', beats: 1, voice: { sustain: 0.5, release: 0.25 } }]));
  expect(notes.map(secondsOf)).toEqual([2.75, 0.75]);
});

it('plays the village tune for a minute and a half, each third about equally loud', () => {
  const { notes, seconds } = scenes.home_bgm;
  expect(seconds).toBeGreaterThan(90);
  const samples = synthesize({ notes, seconds, sampleRate: 11025 });
  // These are equal stretches of time, not the medley's three tunes, which last about 22, 53 and
  // 37 seconds.
  const third = Math.floor(samples.length / 3);
  const thirds = [0, 1, 2].map(i => samples.slice(i * third, (i + 1) * third));
  // Mean power in decibels. The limit of 3 below is a factor of about two.
  const loudness = thirds.map(part => 10 * Math.log10(part.reduce((sum, sample) => sum + sample ** 2, 0) / third));
  expect(Math.max(...loudness) - Math.min(...loudness)).toBeLessThan(3);
  // Over a million samples are too many to spread into `Math.max` as arguments.
  expect(samples.reduce((peak, sample) => Math.max(peak, Math.abs(sample)), 0)).toBeLessThan(0.7);
});

/** Measures a sound: its median pitch, the seconds with more than 1 % of its peak power, and the relative spread of its pitch. */
function measure(recipe: SoundRecipe): { pitch: number; seconds: number; noise: number } {
  const [tone] = tonesOf(recipe);
  const samples = synthesize({ notes: [{ at: 0, tone }], seconds: secondsOf(tone), sampleRate });
  const step = sampleRate / 100;
  const power = Array.from({ length: Math.ceil(samples.length / step) }, (_, i) =>
    samples.slice(i * step, (i + 1) * step).reduce((sum, sample) => sum + sample ** 2, 0),
  );
  // A hundredth of the peak is 20 decibels down. Quiet windows between loud ones are dropped too,
  // so gaps do not add to the length.
  const loud = power.filter(one => one > Math.max(...power) / 100);
  const waves = pitches(tone).sort((a, b) => a - b);
  const at = (share: number) => waves[Math.floor(share * (waves.length - 1))];
  // Quartiles of 90 and 110 around a median of 100 give a noise of 0.2.
  return { pitch: at(0.5), seconds: loud.length / 100, noise: (at(0.75) - at(0.25)) / at(0.5) };
}

it('makes slashes high and short, heavy blows dull, and magic long and clear', () => {
  const all = (names: RegExp) => Object.entries(skills).flatMap(([name, recipe]) => (names.test(name) ? [measure(recipe)] : []));
  const slashes = all(/^(slash|sword|stab|scratch)_/);
  const heavy = all(/^(punch|pound)_/);
  const magic = all(/^(bullet|bell|heal|buff|freeze)_/);
  type Measured = (typeof magic)[number];
  const sorted = (sounds: readonly Measured[], key: keyof Measured) => sounds.map(sound => sound[key]).sort((a, b) => a - b);
  const lowest = (sounds: readonly Measured[], key: keyof Measured) => sorted(sounds, key)[0];
  const highest = (sounds: readonly Measured[], key: keyof Measured) => sorted(sounds, key).at(-1)!;
  // Comparing one group's lowest with the other's highest makes the rule hold for each pair of
  // sounds. A group without a match yields undefined or NaN and fails.
  expect(lowest(magic, 'pitch') / highest(heavy, 'pitch')).toBeGreaterThan(1.25);
  expect(lowest(slashes, 'pitch') / highest(magic, 'pitch')).toBeGreaterThan(4);
  expect(lowest(magic, 'seconds')).toBeGreaterThan(highest(slashes, 'seconds'));
  // Magic is judged by its median here, so a single noisy spell does not fail the test.
  for (const dull of [slashes, heavy]) expect(lowest(dull, 'noise')).toBeGreaterThan(2 * sorted(magic, 'noise')[magic.length >> 1]);
});

/** A filter of the second order: its factors for the last three samples that came in, then for the last two that went out. */
type Filter = readonly [number, number, number, number, number];

/** How ITU-R BS.1770 models the ear, at 48,000 samples a second. */
const ear: Filter[] = [
  [1.53512485958697, -2.69169618940638, 1.19839281085285, -1.69065929318241, 0.73248077421585],
  [1, -2, 1, -1.99004745483398, 0.99007225036621],
];
/** A phone's speaker, which plays next to nothing below 500 hertz. */
const speaker: Filter[] = [
  [0.95477455, -1.90954911, 0.95477455, -1.90750307, 0.91159514],
  [0.95477455, -1.90954911, 0.95477455, -1.90750307, 0.91159514],
];

function passed(samples: Float32Array, [b0, b1, b2, a1, a2]: Filter): Float32Array {
  const out = new Float32Array(samples.length);
  for (let i = 0; i < out.length; i++) {
    // Samples before the start count as silence. Earlier output is fed back in, so the loop has to
    // run forwards.
    const before = b1 * (samples[i - 1] ?? 0) + b2 * (samples[i - 2] ?? 0) - a1 * (out[i - 1] ?? 0) - a2 * (out[i - 2] ?? 0);
    out[i] = b0 * samples[i] + before;
  }
  return out;
}

/** A sound's samples, 48,000 a second. */
const samplesOf = (recipe: SoundRecipe): Float32Array =>
  'notes' in recipe
    ? synthesize({ ...recipe, sampleRate: 48000 })
    : synthesize({ notes: tonesOf(recipe).map(tone => ({ at: 0, tone })), seconds: secondsOf(tonesOf(recipe)[0]), sampleRate: 48000 });

/** The loudness of the loudest stretch of so many samples, in LUFS. */
function loudness(samples: Float32Array, span: number, filters: readonly Filter[] = ear): number {
  const heard = filters.reduce(passed, samples);
  let power = 0;
  let most = 0;
  for (let i = 0; i < heard.length; i++) {
    // The window slides: the newest sample's power enters and that of `span` samples ago leaves.
    // `span` must be a whole number, or the lookup finds nothing and no power ever leaves.
    power += heard[i] ** 2 - (heard[i - span] ?? 0) ** 2;
    most = Math.max(most, power);
  }
  // A sound shorter than `span` is still divided by all of it, so a steady one of half that length
  // reads 3 decibels lower than a full one.
  return 10 * Math.log10(most / span) - 0.691;
}

// Sounds out of bounds are listed with their loudness, so a failure names them.
it('makes all blows about equally loud, and heals and buffs a little louder', () => {
  const off = (names: RegExp, least: number, most: number) =>
    Object.entries({ ...skills, ...heroes })
      .filter(([name]) => names.test(name))
      .map(([name, recipe]) => [name, loudness(samplesOf(recipe), 0.4 * 48000)] as const)
      .filter(([, lufs]) => lufs < least || lufs > most);
  expect(off(/^(bite|hit|pound|punch|scratch|slash|stab|swing|sword)_/, -26.5, -21.5)).toEqual([]);
  expect(off(/^(heal|buff)_/, -19, -17)).toEqual([]);
});

it('makes all tunes about equally loud, on a phone, too', () => {
  const tunes = Object.values(scenes).map(samplesOf);
  for (const filters of [ear, [...speaker, ...ear]]) {
    // With a span as long as the tune, the window never drops a sample and the result is the mean
    // over the whole tune.
    const loud = tunes.map(samples => loudness(samples, samples.length, filters));
    expect(Math.max(...loud) - Math.min(...loud)).toBeLessThan(4);
  }
});
