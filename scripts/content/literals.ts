import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { filesBelow } from '../filesBelow';

const chinese = /\p{Script=Han}/u;
/** Matches strings and comments. Comments are included so that a quote in one doesn't start a string. */
const token = /\/\/.*|\/\*[\s\S]*?\*\/|'((?:\\.|[^'\\\n])*)'|"((?:\\.|[^"\\\n])*)"|`((?:\\.|[^`\\\n])*)`/g;
const inserted = /\$\{((?:[^{}]|\{[^{}]*\})*)\}/g;
const escapes: Readonly<Record<string, string>> = { n: '\n', t: '\t' };

/** Returns the Chinese texts in a source file. Expressions in template strings become "{0}", "{1}" and so on. */
export function literalsIn(code: string): string[] {
  if (!chinese.test(code)) return [];
  const found: string[] = [];
  for (const [, single, double, template] of code.matchAll(token)) {
    let place = 0;
    const pattern = template?.replace(inserted, (_, expression: string) => {
      found.push(...literalsIn(expression));
      return `{${place++}}`;
    });
    const text = (single ?? double ?? pattern ?? '').replace(/\\(.)/g, (_, letter: string) => escapes[letter] ?? letter);
    if (chinese.test(text)) found.push(text);
  }
  return found;
}

/** Returns the Chinese texts in all prefabs and in all code of the client, each once. */
export function readLiterals(root: string): string[] {
  const files = ['src', 'assets'].flatMap(folder =>
    filesBelow(join(root, folder))
      .filter(name => /(?<!\.test|\.testing|\.gen)\.ts$/.test(name) && !name.startsWith('app/pages'))
      .map(name => join(root, folder, name)),
  );
  return [...new Set(files.flatMap(file => literalsIn(readFileSync(file, 'utf8'))))].sort();
}
