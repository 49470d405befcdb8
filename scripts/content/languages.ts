import type { Texts } from '#content/texts';
import { literalKeyPrefix } from '#framework/text/layoutTexts';
import { joinSources } from './join';
import type { Problems } from './problems';
import type { TextSource } from './sources';
import { toTaiwan } from './toTaiwan';

export const LANGUAGES = ['zh_cn', 'zh_tw', 'zh_cn_overseas'] as const;
export type Language = (typeof LANGUAGES)[number];

/** Joins the base language's texts from all files, and reports faulty translations. */
export function joinTexts(sources: readonly TextSource[], problems: Problems): Map<string, string> {
  const texts = joinSources(sources, 'the text', problems);
  for (const { file, value, overrides } of sources) {
    for (const [key, text] of Object.entries(value)) {
      if (typeof text !== 'string') problems.add(file, `the text "${key}" is no text`);
    }
    for (const [language, others] of Object.entries(overrides)) {
      for (const [key, text] of Object.entries(others ?? {})) {
        if (!texts.has(key)) problems.add(file, `${language} has the text "${key}", which the base language lacks`);
        else if (placeholders(text) !== placeholders(texts.get(key)!)) {
          problems.add(file, `${language} fills "${key}" with other values than the base language`);
        }
      }
    }
  }
  return texts;
}

/**
 * Adds literal texts from prefabs and code that have no key yet, under generated keys. They are then translated like all others, and the
 * title font contains their characters.
 */
export function withLiterals(texts: ReadonlyMap<string, string>, literals: readonly string[]): Map<string, string> {
  const known = new Set(texts.values());
  // Filled-in texts are recognised only under generated keys, so a text with placeholders always gets one.
  const more = literals.filter(text => !known.has(text) || placeholders(text));
  return new Map([...texts, ...more.map((text, i) => [literalKeyPrefix + i, text] as const)]);
}

const placeholders = (text: string) => [...new Set(text.match(/\{\d+\}/g))].sort().join();

/**
 * Makes the texts of all languages, with the same keys. A text without a written translation is taken from the base language; for `zh_tw`
 * it is converted to Taiwan's words and characters.
 */
export function makeLanguages(base: ReadonlyMap<string, string>, sources: readonly TextSource[]): Record<Language, Texts> {
  const byHand = (language: 'zh_tw' | 'zh_cn_overseas'): Texts => Object.assign({}, ...sources.map(({ overrides }) => overrides[language]));
  const zh_cn = Object.fromEntries([...base].sort(([a], [b]) => (a < b ? -1 : 1)));
  return {
    zh_cn,
    zh_tw: { ...allToTaiwan(zh_cn), ...byHand('zh_tw') },
    zh_cn_overseas: { ...zh_cn, ...byHand('zh_cn_overseas') },
  };
}

const allToTaiwan = (texts: Texts): Texts => Object.fromEntries(Object.entries(texts).map(([key, text]) => [key, toTaiwan(text)]));
