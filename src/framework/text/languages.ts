/**
 * All texts of the current language, by key. Filled by the launch, corrected after login. The object is never replaced, so it may be
 * stored. Constants that read texts while their file is loaded must use `fakeMap`, since the texts come later.
 */
export const languages: Record<string, string> = {};

/** The text of a key; undefined if there is none. */
export function languageRawGet(key: string): string | undefined {
  return Object.hasOwn(languages, key) ? languages[key] : undefined;
}

/** Texts with the keys "prefix_1", "prefix_2" and so on, up to the first that is missing or empty. */
export function languageGroup(prefix: string, start = 1): string[] {
  const texts: string[] = [];
  for (let i = start; languageRawGet(`${prefix}_${i}`); i++) texts.push(languages[`${prefix}_${i}`]!);
  return texts;
}

/** A map that is built at its first read, when the texts are loaded. */
export function fakeMap<K, V>(builder: () => Iterable<readonly [K, V]>): { get(key: K): V | undefined } {
  let map: Map<K, V> | undefined;
  return { get: key => (map ??= new Map(builder())).get(key) };
}
