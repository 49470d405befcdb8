/*
 * Scans the TypeScript sources as plain text, without parsing them, and compares each use of a
 * text with the known keys. Tests are left out, and messages carry file and line.
 */
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { filesBelow } from '../filesBelow';

/** Matches `languages.some_key`, `languages['some_key']`, and the prefix in languages[`some_family_${number}`]. */
const USE = /\blanguages(?:\.(\w+)|\[(?:'(\w+)'|`(\w+)\$\{))/g;
/** Matches `?? ''` after a text. */
const HIDDEN = /\blanguages(?:\.\w+|\[[^\]]+\]) \?\? ''/g;

/** Returns a message for each use of a missing text, and for each `?? ''` that would hide one. */
export function findMissingTexts(root: string, folders: readonly string[], keys: readonly string[]): string[] {
  const known = new Set(keys);
  const missing: string[] = [];
  for (const folder of folders) {
    for (const name of filesBelow(join(root, folder))) {
      if (!name.endsWith('.ts') || name.endsWith('.test.ts')) continue;
      const file = `${folder}/${name}`;
      const code = readFileSync(join(root, file), 'utf8');
      const lineOf = (index: number): number => code.slice(0, index).split('\n').length;
      // Reported whether or not the text exists, so one expression can also get a second message
      // below.
      for (const { index } of code.matchAll(HIDDEN))
        missing.push(`${file}:${lineOf(index)}: there is no need for "?? ''", which hides a missing text: to probe, call languageRawGet`);
      for (const { 1: member, 2: literal, 3: family, index } of code.matchAll(USE)) {
        const key = member ?? literal;
        // A computed key is known only by its beginning, so one key with that prefix is enough:
        // languages[`quest_${id}`] passes if "quest_1" exists.
        if (key === undefined ? keys.some(one => one.startsWith(family!)) : known.has(key)) continue;
        missing.push(`${file}:${lineOf(index)}: there is no text "${key ?? `${family}…`}": write it in content/<subsystem>/texts.ts`);
      }
    }
  }
  return missing;
}
