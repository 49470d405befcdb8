import { Asset } from '../assets/asset';
import type { AssetSource } from '../assets/bundle';

/** A tone as ZzFX's list of numbers. A number that is left out takes its default. */
export type Tone = readonly (number | undefined)[];

export interface Note {
  readonly at: number;
  readonly tone: Tone;
}

/** How a sound is made: from ZzFX's numbers, or from a file. `seconds` is its length, after which a tune loops. */
export type SoundRecipe =
  | { readonly tone: Tone }
  | { readonly notes: readonly Note[]; readonly seconds: number }
  | { readonly file: string; readonly seconds: number };

export class AudioClip extends Asset {
  readonly recipe: SoundRecipe;
  /** The length in seconds. */
  readonly duration: number;

  constructor(recipe: SoundRecipe, id = '') {
    super(id);
    this.recipe = recipe;
    this.duration = 'tone' in recipe ? secondsOf(recipe.tone) : recipe.seconds;
  }
}

/** Each time's index in ZzFX's list, and its default in seconds. */
const times = { attack: [3, 0], sustain: [4, 0], release: [5, 0.1], delay: [16, 0], decay: [18, 0] } as const;
export function secondsOf(tone: Tone): number {
  return Object.values(times).reduce((sum, [at, byDefault]) => sum + (tone[at] ?? byDefault), 0);
}

/** Makes the source of all clips below a folder. `find` returns a clip's recipe. */
export function soundSource(folder: string, find: (path: string) => SoundRecipe | undefined): AssetSource {
  return {
    load(path) {
      const recipe = path.startsWith(folder) ? find(path) : undefined;
      return recipe && new AudioClip(recipe, path);
    },
  };
}
