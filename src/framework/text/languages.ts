/**
 * All texts of the chosen language by key. The launch fills the record and the login patches it, but it is never replaced, so it can be
 * kept. Constants that pair ids with texts are made before it is filled, and go through `fakeMap`.
 */
export const languages: Record<string, string> = {};

/** A text that may be missing. */
export function languageRawGet(key: string): string | undefined {
  return Object.hasOwn(languages, key) ? languages[key] : undefined;
}

/** The texts of "prefix_1", "prefix_2" and so on, up to the first one that is missing or empty. */
export function languageGroup(prefix: string, start = 1): string[] {
  const texts: string[] = [];
  for (let i = start; languageRawGet(`${prefix}_${i}`); i++) texts.push(languages[`${prefix}_${i}`]!);
  return texts;
}

/** A map whose pairs are built when it is first read, since the texts are loaded by then. */
export function fakeMap<K, V>(builder: () => Iterable<readonly [K, V]>): { get(key: K): V | undefined } {
  let map: Map<K, V> | undefined;
  return { get: key => (map ??= new Map(builder())).get(key) };
}
