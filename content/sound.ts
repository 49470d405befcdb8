import type { SoundRecipe, Tone } from '#engine/audio/audioClip';

export type { SoundRecipe };
/** What a file `sounds/<Folder>.ts` exports: the clips of the folder by name. */
export type Sounds = Record<string, SoundRecipe>;

const WAVES = ['sine', 'triangle', 'saw', 'tan', 'noise', 'square'] as const;

/** A sound's parameters. Times are in seconds, `pitch` is in hertz. */
export interface Voice {
  pitch: number;
  wave?: (typeof WAVES)[number];
  volume?: number;
  attack?: number;
  decay?: number;
  sustain?: number;
  release?: number;
  /** Loudness after the decay. */
  sustainVolume?: number;
  /** The shape of the wave: below 1 fuller, above 1 thinner. */
  curve?: number;
  /** The change of pitch, in 500 hertz a second. A fall is slowed if it would end below a third of the pitch. */
  slide?: number;
  slideChange?: number;
  jump?: number;
  jumpTime?: number;
  repeat?: number;
  noise?: number;
  /** How many times a second the pitch swings down to nothing and back: a warble, not a vibrato. */
  modulation?: number;
  crush?: number;
  echo?: number;
  tremolo?: number;
  /** The filter's pitch: only lower sounds pass it, or only higher ones if it is negative. */
  filter?: number;
}

/**
 * Converts a voice to the synthesiser's list of numbers. A low-pass filter is minus half the pitch there. Randomness is left out, so that a
 * clip always sounds the same.
 */
function toneOf(v: Voice): Tone {
  const { volume = 1, attack = 0, sustain = 0, release = 0.1, curve = 1, slide = 0, slideChange = 0, jump = 0, jumpTime = 0 } = v;
  const { repeat = 0, noise = 0, modulation = 0, crush = 0, echo = 0, sustainVolume = 1, decay = 0, tremolo = 0, filter = 0 } = v;
  const wave = WAVES.indexOf(v.wave ?? 'sine');
  // The steepest fall that is allowed. A pitch that falls past zero would be heard rising again.
  const steepest = (v.pitch + Math.min(jump, 0)) / 750 / (repeat || attack + decay + sustain + release);
  const beginning = [
    volume,
    0,
    v.pitch,
    attack,
    sustain,
    release,
    wave,
    curve,
    Math.max(slide, -round(steepest)),
    slideChange,
    jump,
    jumpTime,
  ];
  return [...beginning, repeat, noise, modulation, crush, echo, sustainVolume, decay, tremolo, -filter / 2];
}

export const sound = (voice: Voice): SoundRecipe => ({ tone: toneOf(voice) });

/** Makes the sounds "name_01" to "name_<count>": variations of one voice, some higher and shorter, others lower and longer. */
export function series(name: string, count: number, voice: Voice): Sounds {
  const steps = [1, 1.16, 0.86, 1.32, 0.74, 1.08, 0.93, 1.24, 0.8, 1.42, 0.68];
  return Object.fromEntries(
    Array.from({ length: count }, (_, index) => {
      const step = steps[index % steps.length]!;
      const { pitch, release = 0.1 } = voice;
      return [`${name}_${String(index + 1).padStart(2, '0')}`, sound({ ...voice, pitch: pitch * step, release: release / step })];
    }),
  );
}

/** One voice of a tune. `notes` are notes with their octave ("a3", "c#5"), "-" to let the last one ring and "." to be silent. */
export interface Part {
  notes: string;
  voice: Omit<Voice, 'pitch'>;
  /** Length of one note in beats. */
  beats: number;
}

const SEMITONES: Record<string, number> = { c: -9, d: -7, e: -5, f: -4, g: -2, a: 0, b: 2 };

function pitchOf(note: string): number {
  const [, letter, sharp, octave] = /^([a-g])(#?)(\d)$/.exec(note) ?? [];
  if (letter === undefined) throw new Error(`"${note}" is no note`);
  return 440 * 2 ** ((SEMITONES[letter]! + (sharp ? 1 : 0)) / 12 + Number(octave) - 4);
}

function holdsAfter(notes: readonly string[], index: number): number {
  let holds = 0;
  while (notes[index + holds + 1] === '-') holds++;
  return holds;
}
/** A voice that is held for a while. Wind instruments stay even, while struck ones fade more slowly. */
function heldFor(voice: Part['voice'], seconds: number): Part['voice'] {
  const { sustain, release = 0.1 } = voice;
  return sustain ? { ...voice, sustain: round(sustain + seconds) } : { ...voice, release: round(release + seconds) };
}

type Tune = Extract<SoundRecipe, { notes: readonly unknown[] }>;

/** Several tunes that follow each other as one. */
export function medley(...tunes: readonly Tune[]): Tune {
  let seconds = 0;
  const notes = tunes.flatMap(part => {
    const begin = seconds;
    seconds = round(begin + part.seconds);
    return part.notes.map(({ at, tone }) => ({ at: round(begin + at), tone }));
  });
  return { notes, seconds };
}

/** A tune that loops. Shorter parts repeat until the longest ends. */
export function tune(beatsPerMinute: number, parts: readonly Part[]): Tune {
  const beat = 60 / beatsPerMinute;
  const voices = parts.map(part => ({ ...part, list: part.notes.trim().split(/\s+/) }));
  const beats = Math.max(...voices.map(({ list, beats: length }) => list.length * length));
  const notes = voices.flatMap(({ list, voice, beats: length }) =>
    Array.from({ length: Math.round(beats / length) }, (_, index) => ({
      at: round(index * length * beat),
      note: list[index % list.length]!,
      held: holdsAfter(list, index % list.length) * length * beat,
    }))
      .filter(({ note }) => note !== '.' && note !== '-')
      .map(({ at, note, held }) => ({ at, tone: toneOf({ ...heldFor(voice, held), pitch: round(pitchOf(note)) }) })),
  );
  return { notes, seconds: round(beats * beat) };
}

const round = (value: number) => Math.round(value * 1000) / 1000;
