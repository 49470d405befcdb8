/*
 * Writes background music as named notes, played by the instruments defined first. `part` binds an
 * instrument to its notes, `tune` turns parts into timed tones, and `medley` joins three tunes
 * into home_bgm. The longest part sets a tune's length and shorter ones repeat under it: the bass
 * of heaven_bgm has 16 beats, so it starts again and is cut off at 24.
 */
import { medley, type Part, type Sounds, tune, type Voice } from '../sound';

type Instrument = Omit<Voice, 'pitch'>;
/**
 * Without a sustain, a held note gets a longer release instead. One hold of half a beat at 104
 * beats a minute makes it 0.5 + 0.288 = 0.788 seconds.
 */
const pluck: Instrument = { wave: 'triangle', volume: 0.35, release: 0.5, decay: 0.08, sustainVolume: 0.5 };
/**
 * The sustain must not be zero, or `heldFor` would stretch the fading release rather than the even
 * middle of a note.
 */
const flute: Instrument = { wave: 'sine', volume: 0.4, attack: 0.06, sustain: 0.25, release: 0.35, tremolo: 0.08, repeat: 0.19 };
const bass: Instrument = { wave: 'triangle', volume: 0.45, sustain: 0.15, release: 0.4, curve: 0.8 };
const horn: Instrument = { wave: 'saw', volume: 0.14, attack: 0.05, sustain: 0.25, release: 0.25, filter: 900 };
/**
 * A bell sounds for 1.2 seconds, while the bells of heaven_bgm start 0.455 seconds apart, so their
 * notes overlap.
 */
const bells: Instrument = { wave: 'sine', volume: 0.25, release: 1.1, decay: 0.1, sustainVolume: 0.4 };
/**
 * The slide is limited by each note's pitch: a2, at 110 hertz, gets -0.917 and falls to about 37
 * hertz.
 */
const drum: Instrument = { wave: 'sine', volume: 0.7, release: 0.16, slide: -4 };

/**
 * The strings become one list, so a "-" that opens one would hold the last note of the string
 * before. `beats` only spaces the notes: a bass note of four beats still ends after 0.55 seconds.
 */
const part = (voice: Instrument, beats: number, ...notes: string[]): Part => ({ voice, beats, notes: notes.join(' ') });

/** Music of the scenes, mostly on the five notes of an old scale. */
export default {
  // Three moods: by day, at dusk, and a feast.
  home_bgm: medley(
    tune(88, [
      part(flute, 1, 'e5 - d5 c5 a4 - g4 a4', 'c5 - d5 e5 d5 - - .', 'e5 - g5 e5 d5 c5 a4 -', 'g4 a4 c5 d5 c5 - - .'),
      part(pluck, 0.5, 'c4 g4 e4 g4 a3 e4 c4 e4', 'f3 c4 a3 c4 g3 d4 b3 d4'),
      part(bass, 4, 'c3 a2 f2 g2'),
    ]),
    tune(72, [
      part(flute, 2, 'e5 - c5 - a4 - g4 .', 'e5 - a4 c5 d5 - - .', 'c5 - a4 - e5 - d5 .', 'g4 - c5 a4 g4 - - .'),
      part(bells, 1, 'a4 e5 c5 e5 f4 c5 a4 c5', 'g4 e5 c5 e5 g4 d5 b4 d5'),
      part(bass, 4, 'a2 f2 c3 g2'),
    ]),
    tune(104, [
      part(
        { ...pluck, volume: 0.45 },
        0.5,
        ...['c5 e5 g5 e5 c5 - g4 -', 'a4 c5 e5 c5 a4 - e4 -', 'a4 c5 a5 g5 f5 - c5 -', 'g4 d5 g5 d5 b4 - - .'],
        ...['c5 - e5 g5 e5 - c5 -', 'e5 - a5 e5 c5 - a4 -', 'c5 a4 c5 f5 a5 - g5 f5', 'd5 - b4 d5 g4 - - .'],
      ),
      part(flute, 2, '. . . .', '. . . .', 'g5 - e5 -', 'a5 - g5 -', 'e5 - c5 -', 'a4 - b4 -', '. . . .', '. . . .'),
      part({ ...pluck, volume: 0.3, release: 0.12 }, 0.5, 'c4 . g4 g4 . g4 c4 .'),
      part(bass, 2, 'c3 g2 a2 e2 f2 c3 g2 d3'),
    ]),
  ),
  taoyuan_bgm: tune(76, [
    part(flute, 1, 'g5 - e5 d5 e5 - - .', 'd5 - c5 a4 c5 - - .', 'a4 c5 d5 e5 g5 - e5 -', 'd5 - e5 d5 c5 - - .'),
    part(bells, 0.5, 'c5 . g4 . e4 . g4 . a4 . e4 . c4 . e4 .'),
    part(bass, 4, 'c3 a2'),
  ]),
  arena_bgm: tune(132, [
    part({ ...horn, volume: 0.28 }, 1, 'a4 - a4 c5 d5 - c5 a4', 'e5 - d5 c5 d5 - - .', 'a4 - a4 c5 d5 e5 g5 -', 'e5 d5 c5 d5 a4 - - .'),
    part(drum, 0.5, 'a2 . a2 a2 . a2 e3 .'),
    part({ ...bass, volume: 0.3 }, 0.5, 'a2 a2 e3 a2 f2 f2 c3 f2', 'g2 g2 d3 g2 a2 a2 e3 a2'),
  ]),
  dungeon_bgm: tune(72, [
    part({ ...bells, volume: 1.3 }, 1, 'a4 . c5 . e5 - d#5 -', 'd5 . a4 . c5 - b4 -', 'a4 . e4 . g4 - f4 -', 'e4 . . . e4 - - .'),
    part({ ...bass, volume: 0.3 }, 2, 'a2 a2 f2 e2'),
    part({ ...drum, volume: 0.5 }, 2, 'a2 . . e2'),
  ]),
  chamber_bgm: tune(96, [
    part(pluck, 0.5, 'd5 f5 a5 f5 c5 e5 g5 e5', 'a#4 d5 f5 d5 a4 c#5 e5 c#5'),
    part(flute, 2, 'a5 g5 f5 e5 d5 - e5 -'),
    part(bass, 4, 'd3 c3 a#2 a2'),
  ]),
  heaven_bgm: tune(66, [
    part(bells, 0.5, 'c5 e5 g5 b5 g5 e5 b4 d5', 'g5 a5 g5 d5 a4 c5 e5 g5', 'e5 c5 f4 a4 c5 e5 c5 a4'),
    part(flute, 2, 'g5 - e5 - d5 - c5 - e5 - d5 -'),
    part(bass, 4, 'c3 g2 a2 f2'),
  ]),
} satisfies Sounds;
