/**
 * All texts of the chosen language by key. Filled during the launch and patched after the login, never replaced: whoever holds it
 * sees the texts. Constants that pair ids with texts are made before that and go through `fakeMap`.
 */
export const languages: Record<string, string> = {};

/** For a text that need not be there. */
export function languageRawGet(key: string): string | undefined {
  return Object.hasOwn(languages, key) ? languages[key] : undefined;
}

/** The texts of "prefix_1", "prefix_2" … up to the first that is missing or empty. */
export function languageGroup(prefix: string, start = 1): string[] {
  const texts: string[] = [];
  for (let i = start; languageRawGet(`${prefix}_${i}`); i++) texts.push(languages[`${prefix}_${i}`]!);
  return texts;
}

/** A map whose pairs are built at the first look, when the texts are there. */
export function fakeMap<K, V>(builder: () => Iterable<readonly [K, V]>): { get(key: K): V | undefined } {
  let map: Map<K, V> | undefined;
  return { get: key => (map ??= new Map(builder())).get(key) };
}
