/*
 * Joins the sound files into one record and compares it with AudioNames in both directions, so
 * unused clips and missing ones are both reported.
 */
import { basename } from 'node:path';
import type { SoundRecipe, Sounds } from '#content/sound';
import { AudioNames } from '#framework/lists/AudioNames';
import type { Problems } from './problems';
import type { Source } from './sources';

/** Joins all clips by their paths, "audios/<Folder>/<name>". */
export function joinSounds(sources: readonly Source<Sounds>[], problems: Problems): Record<string, SoundRecipe> {
  const clips: Record<string, SoundRecipe> = {};
  const wanted = new Set<string>(Object.values(AudioNames));
  for (const { file, value } of sources) {
    for (const [name, recipe] of Object.entries(value)) {
      // The folder comes from the file's name: a clip "hit" in Hero.ts becomes "audios/Hero/hit".
      const path = `audios/${basename(file, '.ts')}/${name}`;
      if (!wanted.has(path)) problems.add(file, `nobody plays the sound "${path}"`);
      clips[path] = recipe;
    }
  }
  // Runs after all files are joined, since any of them may supply the path.
  for (const path of wanted) if (!(path in clips)) problems.add('content/sounds', `the sound "${path}" is missing`);
  return clips;
}
