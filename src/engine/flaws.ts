/** Reports faults that the game survives, such as a missing clip or a picture that had to be guessed. Tests replace `report`. */
export const flaws = { report: (what: string): void => console.warn(what) };

const told = new Set<string>();

/** Reports a flaw, each text only once. */
export function tellFlaw(what: string): void {
  if (told.has(what)) return;
  told.add(what);
  flaws.report(what);
}
