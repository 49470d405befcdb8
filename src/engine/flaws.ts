/** What the game gets over but nobody meant: a missing clip, a picture that had to be guessed. Tests take the report over. */
export const flaws = { report: (what: string): void => console.warn(what) };

const told = new Set<string>();

/** Each only once. */
export function tellFlaw(what: string): void {
  if (told.has(what)) return;
  told.add(what);
  flaws.report(what);
}
